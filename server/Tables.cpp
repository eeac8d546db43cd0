//   table 72 TEXT   the table has these contents from now on, "\n" ends a line; without a text those of the package
#include "server/Tables.h"

#include <filesystem>
#include <map>
#include <stdexcept>

#include "engine/Files.h"
#include "server/Server.h"

namespace server {
namespace {

std::map<std::string, std::string> changed;  // by number

// A table that has changed has another version, also when somebody has edited the package.
int versionOf(const std::string& contents) { return static_cast<int>(std::hash<std::string>()(contents) & 0x7fffffff); }

std::map<std::string, std::string> allTables() {
  std::map<std::string, std::string> tables = changed;
  std::error_code none;
  for (const auto& file : std::filesystem::directory_iterator(engine::files::packagePath() + "ConfigFile", none))
    tables.emplace(file.path().stem(), engine::files::read(file.path()).value_or(""));
  return tables;
}

void describe(ConfigData& entry, const std::string& number, const std::string& contents) {
  entry.set_csvid(number);
  entry.set_versiondate(20240101);
  entry.set_vcode(versionOf(contents));
}

const Answer tables(cmd::loadTables, [](Player&, const UserRequest& asked, UserResponse& answer) {
  const auto tables = allTables();
  for (const ConfigData& wanted : asked.configdata()) {
    const auto found = tables.find(wanted.csvid());
    if (found == tables.end()) continue;
    ConfigData& entry = *answer.add_configdata();
    describe(entry, found->first, found->second);
    entry.set_csvdata(found->second);
  }
});

const Word table("table", [](Server&, std::istream& words) {
  std::string number, contents;
  words >> number >> std::ws;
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

}  // namespace server
