// A folder of its own for one test; gone afterwards.
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

class TemporaryFolder {
 public:
  TemporaryFolder() {
    path = std::filesystem::temp_directory_path() / "game-test.XXXXXX";
    path = std::string(mkdtemp(path.data())) + "/";
  }
  ~TemporaryFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;

  std::string path;  // ends with "/"
};
