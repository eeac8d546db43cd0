// A package and a writable folder of the test's own, and tables written in a line or two.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>

#include "data/tables/ConfigTable.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Settings.h"
#include "support/TemporaryFolder.h"

class Tables : public testing::Test {
 protected:
  void SetUp() override {
    engine::files::setPackagePath(folder.path + "package");
    engine::files::setWritablePath(folder.path + "writable");
    engine::settings::reload();
    newCase();
  }

  // What the log says since the case began.
  void newCase() { engine::log("next case"); }
  std::string said() { return engine::recentLog().substr(engine::recentLog().rfind("next case")); }

  void package(int table, const std::string& text) { write("package/ConfigFile/", table, text); }
  void write(const std::string& where, int table, const std::string& text) {
    ASSERT_TRUE(engine::files::write(folder.path + where + std::to_string(table) + ".csv", text));
  }

  // A whole table: the positions of its columns, then its rows, a line each.
  void rows(int table, const std::vector<int>& columns, const std::string& lines) {
    std::string header = std::to_string(std::count(lines.begin(), lines.end(), '\n')) + "\n";
    for (const int column : columns)
      header += std::to_string(table * 1000 + column) + (column == columns.back() ? "\n" : ",");
    package(table, header + lines);
  }

  TemporaryFolder folder;
};
