// Files of the package and of the writable folder. Names are relative and use "/".
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine::files {

// Set by the platform before anything is read.
void setPackagePath(const std::string& folder);
void setWritablePath(const std::string& folder);  // made when missing
std::string packagePath();                        // both end with "/"
std::string writablePath();

// The search path: the package first, then what was added, in that order.
void addSearchPath(const std::string& folder);
std::string fullPath(const std::string& name);  // absolute names as they are; "" when it is nowhere
bool exists(const std::string& name);

std::optional<std::string> read(const std::string& name);  // nothing when missing; an empty file is an empty text

// Whole or not at all; makes the folders on the way. Only what can't be replaced waits for the disk: the rest may be
// damaged when the device goes off.
enum Worth { precious, replaceable };
bool write(const std::string& path, std::string_view bytes, Worth worth = precious);
bool makeFolders(const std::string& path);
bool remove(const std::string& path);  // a folder with all that is in it

// Whether a name from outside may be used below a folder of ours: relative, plain, no "..", no backslash, no control
// characters.
bool isSafeName(std::string_view name);

}  // namespace engine::files
