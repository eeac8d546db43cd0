// The screens around a battle: the formation and the windows that tell how it ended.
#include <gmock/gmock.h>

#include "engine/Settings.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLineupLayer.h"
#include "fight/FightLogic.h"
#include "fight/GrabDialogs.h"
#include "support/GameStage.h"
#include "support/Requests.h"
#include "ui/BottomBar.h"

using testing::ElementsAre;

namespace {

class FightScreensTest : public GameStage,
                         public Object,
                         public ProtocolFightAssignLayer,
                         public ProtocolgrabFailDialogLayer,
                         public ProtocolgrabSucccessDialogLayer {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    hideBottomBar(g_gameLayer);
  }
  // The fixture implements the delegate of every screen shown here, so one template serves them
  // all. The stage holds the screen, and the pointer returned is good only until it is removed.
  template <class Screen>
  Screen* show(Screen* screen) {
    screen->setDelegate(this);
    g_gameMidBg->addChild(screen);
    step(30);
    return screen;
  }
  void closeFightAssignLayer() override { heard.push_back("close"); }
  void fightClikCallback(Object*) override { heard.push_back("fight"); }
  void fightAssignLayerDismiss(Object*) override { heard.push_back("gone"); }
  void grabAgainCallback(Object*) override { heard.push_back("again"); }
  // Takes the dialog off the stage while its button is still being handled, so the dialog has to
  // outlast that call.
  void closeClikCallback() override { g_gameMidBg->removeAllChildren(); }  // in the dialog's own handler
  void grabFailDialogLayerDismiss(Object*) override { heard.push_back("gone"); }
  void grabSucccessRePlayFight(Object*) override { heard.push_back("replay"); }
  void grabSucccessDialogLayerDismiss(Object*) override { heard.push_back("gone"); }

  std::vector<std::string> heard;
};

TEST_F(FightScreensTest, GeneralsAreDraggedAbout) {
  Requests requests;
  TeamResponse reply;
  for (int place : {1, 2}) {
    Team* team = reply.add_teams();
    team->mutable_general()->set_cardid(10 + place);
    team->set_x(1);
    team->set_y(place);
  }
  FightLogic::getInstance()->teamRequest();
  requests.answer(reply);
  // The hint is switched on, so that the test can see the first successful drag switch it off.
  settings::setBool("ISSHOWFINGER", true);
  auto* grid = make<FightLineupLayer>();
  g_gameMidBg->addChild(grid);
  grid->setPosition(50, 100);
  step();
  const auto generals = [] {
    std::vector<int> ids;
    for (int i = 0; i < gridSize; ++i) {
      const CardGeneral* general = FightLogic::getInstance()->getGeneral(i);
      ids.push_back(general ? general->cardid() : 0);
    }
    return ids;
  };
  // The middle of a cell on the stage, with index 0 at the upper left. Index 4 is the second
  // column of the second line: x = 118 + 118 = 236, y = 316 - 132 = 184.
  const auto at = [](int index) { return Vec2{118 + 118.f * (index % 3), 316 - 132.f * (index / 3)}; };

  // Neither drag may change anything, and the arrow of the hint has to survive both.
  drag(at(2), at(0));       // nobody stands there
  drag(at(0), {240, 600});  // beside the board
  EXPECT_THAT(generals(), ElementsAre(11, 12, 0, 0, 0, 0));
  EXPECT_TRUE(find("MainLayer/Z_UI_jian_02.png"));
  // Dropped on somebody, a general changes places with him: 12, 11. The next drag takes 12 from
  // index 0 to the empty index 5.
  drag(at(0), at(1));
  drag(at(0), at(5));
  EXPECT_THAT(generals(), ElementsAre(0, 11, 0, 0, 0, 12));
  EXPECT_FALSE(find("MainLayer/Z_UI_jian_02.png"));
  EXPECT_FALSE(settings::getBool("ISSHOWFINGER"));

  auto& touches = Director::get().touches();
  // A cancelled touch puts the general back, even though he already hovers over another place.
  touches.began(0, at(1));
  touches.moved(0, at(4));
  touches.cancelled(0);
  EXPECT_THAT(generals(), ElementsAre(0, 11, 0, 0, 0, 12));
}

TEST_F(FightScreensTest, FormationTellsItsOwner) {
  FightAssignLayer* screen = show(make<FightAssignLayer>());
  // Both buttons only tell the owner. The screen stays up until it is removed below, so the taps
  // in between still find it.
  tap("出战");
  tap("返回");
  tap("war/ZB_UI_ban_03.png");  // a help text
  EXPECT_TRUE(find("根据将领的特点"));
  tap("确定");
  tap(300, 585);  // the dancers' switch
  // The default is true, so false can only come from a value that the switch has stored.
  EXPECT_FALSE(settings::getBool("WUJIISDISPLAYOPEN", true));
  screen->removeFromParent();
  EXPECT_THAT(heard, ElementsAre("fight", "close", "gone"));
}

TEST_F(FightScreensTest, ResultsMayBeRemovedByTheirOwnButtons) {
  // An unknown number must still give a window that opens and can be closed.
  static const Loot strange{-7};  // no such chip
  const std::pair<std::function<void()>, const char*> windows[] = {
      {[this] { show(make<grabFailDialogLayer>(grabFailDialogLayer::lost, "", strange)); }, "关闭"},
      {[this] {
         show(make<grabFailDialogLayer>(WarResult{-5, 2, 0}));
       },
       "关闭"},
      {[this] {
         show(make<grabSucccessDialogLayer>(WarResult{5, 99, 10}));
       },
       "关闭"},
      {[this] { show(make<grabSucccessDialogLayer>("", strange)); }, "确定"},
  };
  // The button leads to closeClikCallback(), which clears the stage; "gone" must then be heard
  // just once.
  for (const auto& [open, button] : windows) {
    heard.clear();
    open();
    tap(button);
    step();
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
    EXPECT_THAT(heard, ElementsAre("gone"));
  }
  show(make<grabFailDialogLayer>());
  tap("再战");
  // The order matters: the dialog has left before its owner hears that the player wants to fight
  // again.
  EXPECT_THAT(heard, ElementsAre("gone", "again"));
}

}  // namespace
