// What the launcher reads from its hosts, and the record that it keeps.
#include <gtest/gtest.h>

#include <algorithm>
#include <climits>

#include "engine/Files.h"
#include "engine/Settings.h"
#include "login/SelectServersJson.h"
#include "login/UpdatePlan.h"
#include "support/TemporaryFolder.h"

using namespace engine;
using Ids = std::vector<int>;
using Texts = std::vector<std::string>;

namespace {

// Tests put raw text under this key and read it back, so the stored form itself is checked and not
// just what the reader makes of it.
constexpr const char* recordKey = "RES_LOCAL_DATA";

class LauncherDataTest : public testing::Test {
 protected:
  // The reload must follow the change of path: it drops what an earlier test left in memory and
  // reads from the new, empty folder.
  LauncherDataTest() {
    files::setWritablePath(folder.path);
    settings::reload();
  }
  static UpdateResJson offer(const std::vector<CheckUpdateDownInfo>& packages) { return {"12", packages, {}}; }
  // Keeps the order of the plan, because the tests compare the order of the downloads as well as
  // their choice.
  static Ids downloads(const UpdatePlan& plan) {
    Ids ids;
    for (const auto& package : plan.downloadList) ids.push_back(package.id);
    return ids;
  }
  TemporaryFolder folder;
};

TEST_F(LauncherDataTest, InstallsWhatTheRecordLacks) {
  // Of the offered 1, 2 and 3 the record has 1 and 3, so 2 is left to download. The recorded 9 is
  // not offered and drops out of the done list.
  settings::setText(recordKey, R"({"downResUrl":[{"id":1},{"id":3},{"id":9}],"version":"11"})");
  const UpdatePlan plan(offer({{1, "a"}, {2, "b"}, {3, "c"}}), readLocalDownInfo());
  EXPECT_EQ(readLocalDownInfo().version, "11");
  EXPECT_EQ(downloads(plan), Ids{2});
  EXPECT_EQ(plan.doneList, (Ids{1, 3}));

  settings::setText(recordKey, R"({"downResUrl":[{"id":)");  // damaged
  // A record that cannot be read counts as none, so both packages are fetched again.
  EXPECT_EQ(downloads({offer({{1, "a"}, {2, "b"}}), readLocalDownInfo()}), (Ids{1, 2}));
}

TEST_F(LauncherDataTest, MandatoryPackagesComeFirst) {
  // The third value is the update type: 1 and 2 both go behind the packages that leave it out. The
  // exact order counts: a stable partition would give 3, 4, 1, 2 and fail here.
  EXPECT_EQ(downloads({offer({{1, "", 1}, {2, "", 2}, {3}, {4}}), {}}), (Ids{4, 3, 1, 2}));
  EXPECT_EQ(downloads({offer({{1}, {2, "", 1}, {3}}), {}}), (Ids{1, 3, 2}));
}

TEST_F(LauncherDataTest, WritesTheRecordAsOthersReadIt) {
  UpdatePlan plan(offer({{3}, {5}}), {});
  const auto record = [&] {
    plan.writeLocalDownInfo();
    settings::reload();  // it is on the disk
    return settings::getText(recordKey);
  };
  // The version stays empty until the done list covers the offer: with nothing or only 3 done it
  // is "", with 3 and 5 done it is "12". A launch that breaks off thus never claims the new
  // version.
  EXPECT_EQ(record(), "{\"version\":\"\"}\n");
  plan.doneList = {3};
  EXPECT_EQ(record(), "{\"downResUrl\":[{\"id\":3}],\"version\":\"\"}\n");
  plan.doneList = {3, 5};
  EXPECT_EQ(record(), "{\"downResUrl\":[{\"id\":3},{\"id\":5}],\"version\":\"12\"}\n");
}

TEST_F(LauncherDataTest, UpdateOfferBearsWrongTypes) {
  // Valid JSON is not enough: a number, a list or null at the top is refused like broken text.
  for (const std::string bad : {"", "7", "[]", "null", "<html>", "{\"version\":"})
    EXPECT_FALSE(UpdateResJson().parsJson(bad)) << bad;
  EXPECT_FALSE(UpdateResJson().parsJson(std::string(100'000, '[')));  // nested too deeply to be read

  UpdateResJson json;
  // Entries that are no objects are dropped, while objects stay with defaults for members of a
  // wrong type. So the 5 leaves the host list, but the object whose httpInfo is a list remains as
  // an empty text.
  ASSERT_TRUE(json.parsJson(R"({"version":12, "httpList":[{"httpInfo":"http://a"}, 5, {"httpInfo":[]}], /* why */
                                "downResUrl":[1, "x", null, {"id":"3","Url":7,"updateType":1}, {"id":2}]})"));
  EXPECT_EQ(json.version, "");
  EXPECT_EQ(json.httpList, (Texts{"http://a", ""}));
  ASSERT_EQ(json.downResUrl.size(), 2u);
  // Nothing is converted: the id "3" is a text and gives 0, and the number 7 gives an empty
  // address.
  EXPECT_EQ(json.downResUrl[0].id, 0);
  EXPECT_EQ(json.downResUrl[0].url, "");
  EXPECT_TRUE(json.downResUrl[0].isOptional());
  EXPECT_EQ(json.downResUrl[1].id, 2);
  EXPECT_FALSE(json.downResUrl[1].isOptional());

  // A wrong type in place of a whole list does not fail the parse either.
  ASSERT_TRUE(UpdateResJson().parsJson(R"({"downResUrl":{"id":1},"httpList":"x"})"));
}

TEST_F(LauncherDataTest, AnEndlessOfferIsNone) {
  // The bare first entry lets the others begin with a comma, which makes 5,001 in all. The parse
  // must fail and also leave the list empty, so that no part of such an offer is used.
  std::string text = R"({"downResUrl":[{})";
  for (int i = 0; i < 5000; ++i) text += R"(,{"updateType":1})";
  UpdateResJson json;
  EXPECT_FALSE(json.parsJson(text + "]}"));
  EXPECT_TRUE(json.downResUrl.empty());
}

TEST_F(LauncherDataTest, ServerListBearsWrongTypes) {
  SelectServersJson json;
  ASSERT_TRUE(json.parsJson(R"({"servList":[
      {"REGIONID":"7","REGIONNAME":"桃园结义","REGIONIP":"127.0.0.1:7000","REGIONTYPE":"1","REGIONNOTE":"2","SERVTYPE":1,
       "BEGINTIME":4294967295,"REGIONURL":"a.example","REGIONPORT":"80","REGIONURLTYPE":1},
      7, ["REGIONID"],
      {"REGIONID":8,"REGIONNOTE":"0","SERVTYPE":"1","BEGINTIME":1e300,"REGIONURL":"a.example","REGIONURLTYPE":1}],
      "forum":[], "notice":{"noticeTitle":"公告","noticeData":5}})"));
  ASSERT_EQ(json.servList.size(), 2u);
  // The tuple holds references, so both names stand for the entries in the list without a copy.
  const auto& [whole, odd] = std::tie(json.servList[0], json.servList[1]);
  EXPECT_EQ(whole.regionName, "桃园结义");
  EXPECT_TRUE(whole.isMarked());
  EXPECT_EQ(whole.servType, 1);
  // 4294967295 is 2^32 - 1 and comes out as -1 in 32 signed bits, whereas 1e300 below fits no
  // integer and becomes 0.
  EXPECT_EQ(whole.beginTime, -1);
  EXPECT_EQ(whole.regionUrl, "a.example");
  EXPECT_EQ(odd.regionId, "");
  EXPECT_FALSE(odd.isMarked());
  EXPECT_EQ(odd.servType, 0);
  EXPECT_EQ(odd.beginTime, 0);
  EXPECT_EQ(odd.regionUrl, "");  // its port is missing
  // The type was 1 in the text, but it is reset together with the address.
  EXPECT_EQ(odd.regionUrlType, 0);
  EXPECT_EQ(json.forumUrl, "");
  EXPECT_EQ(json.noticeTitle, "公告");
  EXPECT_EQ(json.noticeData, "");

  for (const std::string bad : {"", "7", "[]", "<html>", R"({"servList":[{"ID":)"})
    EXPECT_FALSE(SelectServersJson().parsJson(bad)) << bad;
}

}  // namespace
