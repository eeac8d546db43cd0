/*
 * Compares the host's offer with the local record and works out what is still to be fetched. Both
 * texts go through parsJson; the plan's constructor then sorts the offered packages into doneList
 * and downloadList and moves the mandatory ones to the front. writeLocalDownInfo turns doneList
 * into the next record, which readLocalDownInfo reads back.
 */
#include "login/UpdatePlan.h"

#include <algorithm>

#include "engine/Files.h"
#include "engine/Installed.h"
#include "engine/Settings.h"
#include "login/JsonFields.h"

namespace {

constexpr const char* recordKey = "RES_LOCAL_DATA";
constexpr size_t mostPackages = 2000;  // planning takes the square of their number

}  // namespace

// Packages are appended to downResUrl, so parse into a fresh object. Text that is no JSON object
// returns false and changes nothing.
bool UpdateResJson::parsJson(const std::string& text) {
  const auto root = json::parseObject(text);
  if (!root) return false;
  version = json::text(*root, "version");
  httpList = json::texts(*root, "httpList", "httpInfo");
  for (const Json::Value& package : json::objects(*root, "downResUrl"))
    downResUrl.push_back(
        {json::number(package, "id"), json::text(package, "Url"), json::number(package, "updateType")});
  // Exactly 2000 packages still pass; with 2001 every field is emptied and the text counts as
  // unreadable.
  if (downResUrl.size() <= mostPackages) return true;
  *this = {};
  return false;
}

UpdateResJson readLocalDownInfo() {
  UpdateResJson record;
  // Then all come again, in their order: a later one replaces files of an earlier.
  if (engine::installed::isWhole(engine::files::writablePath() + "Resources"))
    record.parsJson(engine::settings::getText(recordKey));
  return record;
}

UpdatePlan::UpdatePlan(const UpdateResJson& offer, const UpdateResJson& record) : version(offer.version) {
  for (const auto& package : offer.downResUrl) {
    // Ids that only the record has are dropped here, since the loop goes over the offer alone.
    const auto times = std::ranges::count(record.downResUrl, package.id, &CheckUpdateDownInfo::id);
    doneList.insert(doneList.end(), times, package.id);
    if (times == 0) downloadList.push_back(package);
  }
  selectRes();
}

// After pass i, place i holds a mandatory package if one was left from there on. Update types 1,
// 2, 0 become 0, 2, 1.
void UpdatePlan::selectRes() {
  for (size_t i = 0; i < downloadList.size(); ++i) {
    if (!downloadList[i].isOptional()) continue;
    for (size_t j = i + 1; j < downloadList.size(); ++j)
      if (!downloadList[j].isOptional()) std::swap(downloadList[i], downloadList[j]);
  }
}

void UpdatePlan::writeLocalDownInfo() const {
  Json::Value record(Json::objectValue);
  // The host gets the version back only when everything of this plan has been installed, and nothing else.
  record["version"] = doneList.size() == downloadList.size() ? version : "";
  // The array comes into being with its first id; without one the record has no downResUrl at all.
  for (const int id : doneList) record["downResUrl"].append(Json::Value(Json::objectValue))["id"] = id;
  Json::StreamWriterBuilder writer;
  writer["indentation"] = "";
  engine::settings::setText(recordKey, Json::writeString(writer, record) + "\n");
  engine::settings::flush();
}
