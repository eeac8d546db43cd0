/*
 * Tests what a player sees when rewards are handed out: a list, a panel for a single reward, or a
 * choice of boxes, priced or free. show() puts up a DropBoxInfo with a callback that counts the
 * shows seen to their end and may start the next one. Where a box is bought, the test plays the
 * server: it takes the request, checks it and answers. The card and shop tables are loaded first,
 * because rewards are given as ids.
 */
#include <gmock/gmock.h>

#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "protos/Msg.pb.h"
#include "shop/ShopLogic.h"
#include "support/GameStage.h"
#include "support/Requests.h"
#include "task/DropCtr.h"
#include "task/TaskResultView.h"

namespace {

class DropTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    ReadCardConfig::getInstance()->createCardConfig();
    ReadShopConfig::getInstance()->createShopConfig();
    // Exactly the price of the middle box in boxes(): 10 can be paid, 11 cannot.
    Player::getInstance()->setGoldCount(10);
  }
  static DropBoxInfo dropOf(const std::string& rewards) {
    DropBoxInfo info;
    info.set_awardlist(rewards);
    return info;
  }
  void show(const DropBoxInfo& info, const std::string& title = "") {
    const auto seen = [this] {
      ++shows;
      // next is emptied before it runs. It calls show() in turn, and the end of that second show
      // would otherwise start a third.
      if (auto again = std::exchange(next, nullptr)) again();
    };
    showDrop(info, {.title = title, .then = seen});
    pass(1);
  }
  void show(const std::string& rewards, const std::string& title = "") { show(dropOf(rewards), title); }
  static DropBoxInfo boxes() {
    DropBoxInfo info;
    info.set_bctype(7);
    info.set_bcvalues("seven");
    for (const int price : {11, 10, 0}) {
      BoxInfo* box = info.add_boxlist();
      box->set_id(500 + price);
      box->set_name("宝箱" + std::to_string(price));
      box->set_isfree(price == 0);
      box->set_gold(price);
    }
    return info;
  }
  static DropCtr& drop() { return *DropCtr::getInstance(); }

  int shows = 0;               // that he has seen to their end
  std::function<void()> next;  // begins at the end of the first
  Requests requests;
};

TEST_F(DropTest, ShowsAListACardOrTheDetails) {
  // A purchase turns a single general into his details page, but not a list or a prop. The last
  // two rows must still give a panel with 继续 on it, so that he can get on.
  struct {
    const char* rewards;
    bool asList, purchase;
    int type;
    const char* shown;
  } const cases[] = {
      {"8-0-500|6-1001-3", false, false, DropCtr::rewardList, "宝箱内容"},
      {"6-1001-3", true, false, DropCtr::stringList, "宝箱内容"},
      {"6-1001-3", false, false, DropCtr::singleReward, "小还丹 X3"},
      {"1-1003-1-1", false, false, DropCtr::singleReward, "Lv.1"},
      {"8-0-500", false, true, DropCtr::rewardList, "宝箱内容"},
      {"6-1001-3", false, true, DropCtr::singleReward, "小还丹 X3"},
      {"1-1003-1-1", false, true, DropCtr::singleReward, "武将详情"},
      {"9999-1", false, false, DropCtr::singleReward, "继续"},
      {"1-4711-1", false, false, DropCtr::singleReward, "继续"},
  };
  for (const auto& [rewards, asList, purchase, type, shown] : cases) {
    SCOPED_TRACE(rewards);
    asList ? void(showRewardList(rewards)) : void(showDrop(dropOf(rewards), {.opensDetails = purchase}));
    pass(1);
    EXPECT_EQ(drop().getUiType(), type);
    EXPECT_TRUE(find(shown));
    removeCurrentScreen();
    step();
  }
}

TEST_F(DropTest, TheNextShowMayBeginAtTheEndOfTheLast) {
  next = [this] { show("6-1001-1|6-1002-1"); };
  show("8-0-500|6-1001-3", "第一次");
  EXPECT_TRUE(find("第一次"));
  tap("确定");
  pass(1);
  EXPECT_FALSE(find("第一次"));
  EXPECT_TRUE(find("宝箱内容"));
  tap("确定");
  step();
  EXPECT_EQ(shows, 2);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(DropTest, AShowThatIsLeftHandsNothingToTheNext) {
  show("8-0-500|6-1001-3", "扫荡奖励");
  removeCurrentScreen();
  // Shown without a callback or title. Those of the show he left must not reach it: the default
  // title stands, and confirming it counts nothing.
  showDrop(dropOf("8-0-500|6-1001-3"));
  pass(1);
  EXPECT_TRUE(find("宝箱内容"));
  tap("确定");
  EXPECT_EQ(shows, 0);
}

TEST_F(DropTest, APropHasDetailsAndMoneyHasNone) {
  show("6-1001-3");
  tap("查看");
  pass(1);
  EXPECT_EQ(shows, 0);
  tap("关闭");
  EXPECT_EQ(shows, 1);
  show("8-0-500");
  // With money the tap opens no details: the panel has to stay as it is.
  tap(90, 240);
  EXPECT_TRUE(find("查看") && find("银币 500"));
}

TEST_F(DropTest, AGeneralIsRevealedWithHisOwnStar) {
  auto* panel = TaskResultView::create();
  panel->setInfo({.id = 1003, .type = rewardGeneral, .level = 1, .star = 7});
  panel->initUi();
  g_gameMidBg->addChild(panel);
  pass(1);
  ASSERT_TRUE(find("SH_UI_obj_11p.png"));
  EXPECT_EQ(find("SH_UI_obj_11p.png")->getChildren().front()->describe(), "7");
}

TEST_F(DropTest, ABoxIsBoughtAndShown) {
  show(boxes());
  EXPECT_EQ(drop().getUiType(), DropCtr::boxChoice);

  drop().boxViewSelectedId(nullptr, 511);  // too dear
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("宝箱11"));
  tap("返回");  // instead of a payment

  // His 10 gold are just enough. The request repeats the type and values of the DropBoxInfo along
  // with the box's id.
  drop().boxViewSelectedId(nullptr, 510);
  const MsgRequest asked = requests.take(cmd::buyDropBox);
  EXPECT_EQ(asked.bcid(), 510);
  EXPECT_EQ(asked.bctype(), 7);
  EXPECT_EQ(asked.bcvalues(), "seven");

  MsgResponse reply;
  // Status 2 makes the client send the request again by itself; with status 0 further down the
  // awards are shown.
  reply.set_getboxstatus(2);
  requests.answer(reply);
  requests.take(cmd::buyDropBox);  // tried again
  requests.answer(0, "服务器繁忙");
  EXPECT_TRUE(find("服务器繁忙"));
  pass(2.2);
  EXPECT_TRUE(find("宝箱10"));

  tap("打开");  // the free one
  EXPECT_EQ(requests.take(cmd::buyDropBox).bcid(), 500);
  reply.set_getboxstatus(0);
  reply.set_awardlist("6-1001-3");
  requests.answer(reply);
  pass(1);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1001), 3);
  // The prop is in the bag already, but the show isn't over until he taps on.
  EXPECT_EQ(shows, 0);
  tap("继续");
  step();
  EXPECT_EQ(shows, 1);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(DropTest, AnEmptyBoxEndsTheShow) {
  show(boxes());
  tap("打开");
  // A reply without awards leaves nothing to show, so the show has to end here; otherwise he would
  // be left with the box.
  requests.answer(MsgResponse());
  step();
  EXPECT_EQ(shows, 1);
  EXPECT_FALSE(find("打开"));
}

TEST_F(DropTest, ABareStringIsShownAsAList) {
  EXPECT_FALSE(showRewardList(""));
  EXPECT_TRUE(showRewardList("6-1001-3", {.title = "扫荡奖励"}));
  pass(1);
  EXPECT_TRUE(find("扫荡奖励"));
  EXPECT_TRUE(find("小还丹"));
}

}  // namespace
