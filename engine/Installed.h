// What archives have brought into a folder, noted beside it with the sizes. So it shows when files have been cut or
// deleted since.
#pragma once

#include <string>
#include <vector>

namespace engine::installed {

bool note(const std::string& folder, const std::vector<std::string>& names);
bool isWhole(const std::string& folder);  // also of what was installed before there were notes

}  // namespace engine::installed
