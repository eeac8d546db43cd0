/*
 * Remembers how large the files installed into a folder were, and tells later whether they are
 * still complete. note() adds to the list or replaces the sizes of names already there; isWhole()
 * compares the list with the disk. The list is text beside the folder, one size and name to a
 * line.
 */
#include "engine/Installed.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <sstream>

#include "engine/Files.h"
#include "engine/Texture.h"

namespace engine::installed {
namespace {

using Sizes = std::map<std::string, uintmax_t>;

std::string asFolder(const std::string& folder) { return folder.ends_with('/') ? folder : folder + '/'; }
// Both "maps" and "maps/" give "maps.list".
std::string notesOf(const std::string& folder) {
  return asFolder(folder).substr(0, asFolder(folder).size() - 1) + ".list";
}

Sizes read(const std::string& folder) {
  Sizes sizes;
  std::istringstream notes(files::read(notesOf(folder)).value_or(""));
  uintmax_t size;
  // Skips just the one blank after the size, so names may contain blanks.
  for (std::string name; notes >> size && std::getline(notes.ignore(), name);) sizes[name] = size;
  return sizes;
}

uintmax_t sizeOf(const std::string& path) {
  std::error_code missing;
  return std::filesystem::file_size(path, missing);  // no size is as large as that of a missing file
}

}  // namespace

bool note(const std::string& folder, const std::vector<std::string>& names) {
  Sizes sizes = read(folder);
  for (const std::string& name : names) sizes[name] = sizeOf(asFolder(folder) + name);
  std::ostringstream notes;
  for (const auto& [name, size] : sizes) notes << size << ' ' << name << '\n';
  return files::write(notesOf(folder), notes.str());
}

// A picture may have been replaced by a later one.
bool isWhole(const std::string& folder) {
  // Without notes there is nothing to compare, and the answer is yes.
  return std::ranges::all_of(read(folder), [&](const auto& file) {
    const std::string path = asFolder(folder) + file.first;
    return sizeOf(path) == file.second || Image::decode(files::read(path).value_or(""));
  });
}

}  // namespace engine::installed
