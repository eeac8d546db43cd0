/*
 * Decides by version which configuration tables to ask for, and stores those that come. Both
 * halves share two settings for each table, VERSIONDATE_ and VCODE_ with its id: storeTables
 * writes them, and changedTables compares them at the next login.
 */
#include "login/ConfigLogic.h"

#include <algorithm>

#include "data/tables/ReadNetSpriteConfig.h"
#include "data/tables/ReadSTRConfig.h"
#include "data/tables/StoredTables.h"
#include "engine/engine.h"
#include "login/ReadLoadingTipConfig.h"

using namespace engine;

namespace {

// Stored and compared in this one form, as a whole number without a fraction.
std::string dateOf(const ConfigData& table) { return std::to_string(static_cast<uint64_t>(table.versiondate())); }

bool isCurrent(const ConfigData& table) {
  const std::string& id = table.csvid();
  // Matching versions aren't enough: the table itself must pass hasCheckedTable, or it is asked
  // for again.
  return settings::getText("VERSIONDATE_" + id) == dateOf(table) && settings::getInt("VCODE_" + id) == table.vcode() &&
         hasCheckedTable(id);
}

// Its number becomes a file's name.
bool isTable(const std::string& id) {
  // One to nine digits: "101" passes, "../1" doesn't.
  return !id.empty() && id.size() < 10 && std::ranges::all_of(id, [](char c) { return c >= '0' && c <= '9'; });
}

}  // namespace

UserRequest ConfigLogic::changedTables(const UserResponse& login) {
  UserRequest request;
  for (const ConfigData& table : login.configdata())
    if (isTable(table.csvid()) && !isCurrent(table)) request.add_configdata()->set_csvid(table.csvid());
  return request;
}

void ConfigLogic::storeTables(const UserResponse& reply) {
  for (const ConfigData& table : reply.configdata()) {
    const std::string& id = table.csvid();
    // A table without data keeps its old file and version.
    if (!isTable(id) || table.csvdata().empty()) continue;
    // The version counts only once the file is there: otherwise the next login asks again.
    if (!storeTable(id, table.csvdata())) {
      log("table %s can't be stored", id.c_str());
      continue;
    }
    settings::setText("VERSIONDATE_" + id, dateOf(table));
    settings::setInt("VCODE_" + id, table.vcode());
  }
  settings::flush();
  // What the login screens have read already is read anew.
  Singleton<ReadLoadingTipConfig>::deleteInstance();
  Singleton<ReadNetSpriteConfig>::deleteInstance();
  Singleton<ReadSTRConfig>::deleteInstance();
}
