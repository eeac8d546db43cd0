//   table 72 TEXT   the table has these contents from now on, "\n" ends a line; without a text those of the package
#include "server/Tables.h"

#include <filesystem>
#include <map>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "engine/Files.h"
#include "server/Server.h"

namespace server {
namespace {

// Read by allTables but not by rowsOf, so what the server itself calculates follows the package.
std::map<std::string, std::string> changed;  // by number

// A table that has changed has another version, also when somebody has edited the package.
int versionOf(const std::string& contents) { return static_cast<int>(std::hash<std::string>()(contents) & 0x7fffffff); }

std::map<std::string, std::string> allTables() {
  // The changed tables go in first; emplace leaves existing keys alone, so a packaged file never
  // replaces one.
  std::map<std::string, std::string> tables = changed;
  // With the error code a missing folder yields no files instead of an exception.
  std::error_code none;
  for (const auto& file : std::filesystem::directory_iterator(engine::files::packagePath() + "ConfigFile", none))
    tables.emplace(file.path().stem(), engine::files::read(file.path()).value_or(""));
  return tables;
}

// Used for the list at login and for the contents, so both tell the same version of the same text.
void describe(ConfigData& entry, const std::string& number, const std::string& contents) {
  entry.set_csvid(number);
  entry.set_versiondate(20240101);
  entry.set_vcode(versionOf(contents));
}

const Answer tables(cmd::loadTables, [](Player&, const UserRequest& asked, UserResponse& answer) {
  const auto tables = allTables();
  for (const ConfigData& wanted : asked.configdata()) {
    const auto found = tables.find(wanted.csvid());
    // Numbers that nobody knows are left out of the answer.
    if (found == tables.end()) continue;
    ConfigData& entry = *answer.add_configdata();
    describe(entry, found->first, found->second);
    entry.set_csvdata(found->second);
  }
});

const Word table("table", [](Server&, std::istream& words) {
  std::string number, contents;
  words >> number >> std::ws;
  // Reads across line ends up to the end of the input. Spaces were skipped before, so a number
  // followed by blanks counts as without a text.
  std::getline(words, contents, '\0');
  if (number.empty()) throw std::invalid_argument("which table?");
  if (contents.empty())
    changed.erase(number);
  else
    changed[number] = contents;
});

}  // namespace

void listTables(UserResponse& login) {
  for (const auto& [number, contents] : allTables()) describe(*login.add_configdata(), number, contents);
}

const std::map<int, Cells>& rowsOf(int table) {
  static std::map<int, std::map<int, Cells>> all;
  // Each table is read once, and a later edit of its file is not noticed. References stay valid,
  // because a std::map doesn't move its entries. A file that can't be read leaves a table without
  // rows.
  const auto [found, isNew] = all.try_emplace(table);
  if (!isNew) return found->second;
  const std::string file = engine::files::packagePath() + "ConfigFile/" + std::to_string(table) + ".csv";
  std::istringstream lines(engine::files::read(file).value_or(""));
  const auto cellsOf = [](const std::string& line) {
    // Starts with one empty cell, so "a,,b" gives three, the second one empty.
    std::vector<std::string> cells(1);
    for (const char c : line) c == ',' ? void(cells.emplace_back()) : cells.back().push_back(c);
    return cells;
  };
  std::string line;
  std::getline(lines, line);
  std::getline(lines, line);
  // The first line is skipped and the second names the columns; of a name such as 21003 the
  // remainder 3 is the column.
  const auto columns = cellsOf(line);
  while (std::getline(lines, line)) {
    const auto cells = cellsOf(line);
    Cells row;
    for (size_t i = 0; i < std::min(cells.size(), columns.size()); ++i)
      row[std::atoi(columns[i].c_str()) % 1000] = cells[i];
    // Column 1 is the id. When it occurs twice, the later line wins.
    found->second[number(row, 1)] = row;
  }
  return found->second;
}

// Text that doesn't begin with a number also gives 0.
int number(const Cells& cells, int column) {
  const auto cell = cells.find(column);
  return cell == cells.end() ? 0 : std::atoi(cell->second.c_str());
}

}  // namespace server
