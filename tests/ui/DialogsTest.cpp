// The player's bars follow his numbers; the amount dialog counts while a finger is down.
#include <gmock/gmock.h>

#include "data/EventHub.h"
#include "data/Player.h"
#include "data/tables/ReadShopConfig.h"
#include "support/GameStage.h"
#include "ui/CommonDialogView.h"
#include "ui/CommonMultBuyView.h"
#include "ui/TitleBars.h"

using testing::ElementsAre;

namespace {

// Acts as the delegate of both dialogs and writes down what they report, in order, in heard. The
// button handlers remove the dialog themselves, and the tests expect that removal to show up as
// "gone" right after the button's own entry.
class DialogsTest : public GameStage, public Object, public ProtocalCommonMultBuyView, public ProtocalCommonDialogView {
 protected:
  void exchangeBtnClick(commonMultBuyView* sender) override {
    heard.push_back("buy " + std::to_string(sender->getExchangeNum()));
    sender->removeFromParent();
  }
  void commonMultBuyViewDismiss(commonMultBuyView*) override { heard.push_back("gone"); }
  void commonDialogViewMidHandler(commonDialogView* sender) override {
    heard.push_back("yes");
    sender->removeFromParent();
  }
  void commonDialogViewDismiss(commonDialogView*) override { heard.push_back("gone"); }

  std::vector<std::string> heard;
};

TEST_F(DialogsTest, BarsFollowThePlayer) {
  Player* player = Player::getInstance();
  // The maximum is set before the bar exists and the current value after it, so "7/12" joins a
  // number from before the bar with one from after.
  player->setCourageMax(12);
  const Ref<PlayerInfoBar> bar = PlayerInfoBar::create();
  g_gameMidBg->addChild(bar);
  player->setCourageCur(7);
  player->setGoldCount(4321);
  player->setVipLevel(99);
  EventHub::getInstance()->pushEvent("PLAYER_VIP_CHANGE");
  EXPECT_TRUE(find("7/12"));
  EXPECT_TRUE(find("4321"));
  EXPECT_TRUE(find("SH_UI_VIP_02m.png"));

  bar->removeFromParent();
  g_gameMidBg->addChild(PlayerInfoBar::create(2));
  player->setCourageCur(8);  // which this one doesn't show, and the other no longer hears
  EventHub::getInstance()->pushEvent("PERSONAL_PAY_VALUE", 86);
  EXPECT_TRUE(find("86"));
  EXPECT_FALSE(find("8/12"));
}

TEST_F(DialogsTest, AHeldFingerCountsFasterAndFaster) {
  ReadShopConfig::getInstance()->createShopConfig();
  const int item = ReadShopConfig::getInstance()->getJXL_PROP_ID();
  auto* view = make<commonMultBuyView>(item, 5, rewardGold, 300);
  view->setDelegate(this);
  g_gameMidBg->addChild(view);
  step(30);
  const Vec2 minus{200, 390}, plus{375, 390}, beside{290, 390};
  // At zero the minus does nothing, and neither does a touch between the two buttons.
  tap(minus.x, minus.y);
  tap(beside.x, beside.y);
  EXPECT_EQ(view->getExchangeNum(), 0);

  auto& touches = Director::get().touches();
  touches.began(0, plus);
  // Read before a frame has passed: the touch itself counts the first one. The second comes
  // between frames 30 and 50, the third by frame 70, hence 1, 1, 2, 3.
  std::vector<int> counts{view->getExchangeNum()};
  for (const int frames : {30, 20, 20}) {
    step(frames);
    counts.push_back(view->getExchangeNum());
  }
  EXPECT_THAT(counts, ElementsAre(1, 1, 2, 3));
  step(60);
  // Sixty frames at one count in two add about 30 to the 3 reached so far; the tolerance leaves
  // room for the change of pace.
  EXPECT_NEAR(view->getExchangeNum(), 31, 3);  // every other frame
  touches.cancelled(0);
  // Taken after the cancel. The second that follows must not add to it, or the number bought would
  // differ.
  const int chosen = view->getExchangeNum();
  pass(1);
  tap("兑换");
  EXPECT_THAT(heard, ElementsAre("buy " + std::to_string(chosen), "gone"));
}

TEST_F(DialogsTest, MessagesCloseByButtonTouchOrThemselves) {
  const auto open = [this](ButtonKind button) {
    auto* view = make<commonDialogView>();
    view->setDelegate(this);
    view->setTip("营房已满");
    view->setMidBtn(button, Caption::ok);
    view->initUI();
    g_gameMidBg->addChild(view);
    step(2);
    heard.clear();
  };
  open(ButtonKind::green);
  tap(5, 5);  // beside it
  pass(5);
  EXPECT_TRUE(heard.empty());
  tap("确定");
  EXPECT_THAT(heard, ElementsAre("yes", "gone"));
  // Without a button the dialog goes by a touch beside it or by itself within a second, while the
  // one with a button has just outlasted both.
  open(ButtonKind::none);
  tap(5, 5);
  EXPECT_THAT(heard, ElementsAre("gone"));
  open(ButtonKind::none);
  pass(1);
  EXPECT_THAT(heard, ElementsAre("gone"));
}

}  // namespace
