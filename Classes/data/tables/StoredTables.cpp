/*
 * Keeps a table's file and its two settings in step: storeTable writes all three, and a table
 * counts as stored only while its flag is set and its bytes match the checksum, if there is one.
 */
#include "data/tables/StoredTables.h"

#include "engine/Files.h"
#include "engine/Settings.h"

using namespace engine;

namespace {

// FNV-1a
std::string checksum(const std::string& bytes) {
  uint64_t sum = 14695981039346656037u;
  // The cast keeps bytes above 127 from being sign-extended where char is signed.
  for (const char c : bytes) sum = (sum ^ static_cast<uint8_t>(c)) * 1099511628211u;
  return std::to_string(sum);
}

}  // namespace

std::string storedTablePath(const std::string& id) { return files::writablePath() + id + ".csv"; }

bool storeTable(const std::string& id, const std::string& bytes) {
  if (!files::write(storedTablePath(id), bytes, files::replaceable)) return false;
  // The settings follow the file, so a failed write leaves them as they were.
  settings::setBool("CSVID_" + id, true);
  settings::setText("CHECKSUM_" + id, checksum(bytes));
  return true;
}

bool hasStoredTable(const std::string& id) {
  if (!settings::getBool("CSVID_" + id)) return false;
  const auto bytes = files::read(storedTablePath(id));
  const std::string sum = settings::getText("CHECKSUM_" + id);
  return bytes && (sum.empty() || sum == checksum(*bytes));
}

bool hasCheckedTable(const std::string& id) {
  return !settings::getText("CHECKSUM_" + id).empty() && hasStoredTable(id);
}
