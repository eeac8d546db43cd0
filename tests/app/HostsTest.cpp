/*
 * Checks that host names resolve to the addresses in the package, that a name may resolve to
 * nothing, and that a stored setting wins over the package.
 */
#include "app/Hosts.h"
#include "support/Stage.h"

using namespace engine;

namespace {

using HostsTest = Stage;

TEST_F(HostsTest, ThePackageNamesThemAndASettingGoesFirst) {
  for (const std::string number : {"1", "2", "3"}) {
    EXPECT_TRUE(hostAddress("UPDATE_BASE_URL" + number).ends_with("/ServerReq4UpRes.s"));
    EXPECT_TRUE(hostAddress("SERVER_LIST_BASE_URL" + number).ends_with("/ServerReq4servList.s"));
  }
  EXPECT_TRUE(http::isWebUrl(hostAddress("IMAGE_HOST_BASE_URL")));
  EXPECT_EQ(hostAddress("UPDATE_TEST_BASE_URL"), "");

  // The same name was read above, so an earlier result must not stick.
  settings::setText("IMAGE_HOST_BASE_URL", "http://pictures.example/");
  EXPECT_EQ(hostAddress("IMAGE_HOST_BASE_URL"), "http://pictures.example/");
}

}  // namespace
