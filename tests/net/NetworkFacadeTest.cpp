// The network core's dialogs, as the player sees them.
#include "app/flow/GameScene.h"
#include "app/flow/NetworkFacade.h"
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "net/NetManager.h"
#include "support/Stage.h"
#include "ui/BaseLayer.h"
#include "ui/Layout.h"

namespace {

const char* const wheel = "SH_zz_loding.png";
const char* const retryText = "网络无法链接";

// The fixture makes itself NetManager's delegate, so when a dialog's button asks to leave the
// game, the request ends up in exitGame, and a test reads the chosen way from left.
class NetworkFacadeTest : public Stage, public NetManagerDelegate {
 protected:
  void SetUp() override {
    Stage::SetUp();
    fitScreen(Director::get().winSize());
    buildGameScene();
    NetManager::getInstance()->setDelegate(this);
    enter(inGame);
  }
  // NetManager outlives a test unless it is deleted and would keep a delegate that no longer
  // exists. All this goes before Stage takes down what lies beneath.
  void TearDown() override {
    stateManager::getInstance()->releaseGame();
    NetManager::deleteInstance();
    deleteLastingSingletons();
    Stage::TearDown();
  }
  // The pass gives the switch time to happen, so a test looks at the new scene and not at the old
  // one.
  void enter(EGameState state) {
    stateManager::getInstance()->switchToNextScene(state);
    pass(1);
  }
  // Touches a button of a screen that comes later.
  bool canTouchBelow() {
    // The button is added after whatever dialog is already up, so it is reached only if the dialog
    // lets touches through. It stays on the stage afterwards, and isTapped is not reset.
    auto* button = make<MenuItemLabel>(make<Label>("下一页", "", 40), Callback<MenuItem*>{[this] { isTapped = true; }});
    g_gameMidBg->addChild(make<Menu>(std::initializer_list<MenuItem*>{button}));
    pass(1);
    tap(Director::get().winSize().width / 2, Director::get().winSize().height / 2);
    return isTapped;
  }
  NetworkFacade& facade() { return *NetworkFacade::getInstance(); }

  // The core's way back to the login screens
  void ResetNetworkNotice() override { facade().ResetNetworkNotice(); }
  void exitGame(bool loginAgain) override { left = loginAgain ? "and logs in again" : "and stays there"; }
  std::string left;
  bool isTapped = false;
};

TEST_F(NetworkFacadeTest, SpinnerGivesWay) {
  facade().display(NetworkFacade::spinner);
  EXPECT_TRUE(find(wheel));
  // Adding cancel to a dialog's number takes that dialog back.
  facade().display(NetworkFacade::cancel + NetworkFacade::spinner);
  EXPECT_FALSE(find(wheel));

  facade().display(NetworkFacade::retry);
  // With the retry dialog already up, showing and cancelling the spinner must leave that dialog
  // alone.
  facade().display(NetworkFacade::spinner);
  facade().display(NetworkFacade::cancel + NetworkFacade::spinner);
  EXPECT_TRUE(find(retryText));
  EXPECT_FALSE(find(wheel));
  tap("确定");
  EXPECT_FALSE(find(retryText));
  EXPECT_EQ(left, "and logs in again");
  EXPECT_TRUE(NetManager::getInstance()->takeRestarted());
}

TEST_F(NetworkFacadeTest, ReconnectedPlayerGoesOn) {
  facade().display(NetworkFacade::reconnected);
  EXPECT_TRUE(find("主公，您的网速不给力哦"));
  shot("reconnected");
  EXPECT_FALSE(canTouchBelow());
  tap("确定");
  EXPECT_FALSE(find("主公"));
  // An empty left means that exitGame was not called: the button just closes the dialog.
  EXPECT_EQ(left, "");
}

TEST_F(NetworkFacadeTest, NothingBehindARefusalCanBeTouched) {
  facade().showTip("银币不足");
  EXPECT_FALSE(canTouchBelow());
  tap("确定");
  EXPECT_FALSE(find("银币不足"));
  // This is the button that canTouchBelow left behind. That it answers now shows that it was the
  // tip that held the touch back before.
  tap("下一页");
  EXPECT_TRUE(isTapped);
}

TEST_F(NetworkFacadeTest, DialogAndTipLieAboveEveryPopUp) {
  // An empty text is replaced by the stock one, which is looked for below.
  facade().showTip("");
  facade().display(NetworkFacade::reconnected);
  pass(1);
  auto* popUp = CommonTouchLayer::create();
  popUp->setTouchPriority(-351);
  addBackdrop(popUp);
  // The pop-up comes last and with a high z-order, so the taps reach the two buttons only if their
  // dialogs still lie above it.
  g_gameLayer->addChild(popUp, 30001);
  // Both dialogs have a button with this label. The first tap must hit the upper one, the
  // reconnection, and leave the tip for the second.
  tap("确定");
  EXPECT_FALSE(find("主公"));
  EXPECT_TRUE(find("网络不给力,请重试"));
  tap("确定");
  EXPECT_FALSE(find("网络不给力,请重试"));
}

TEST_F(NetworkFacadeTest, ErrorsStayUntilTheirButton) {
  // The %s has to appear as it is: used as a format, the text would ask for an argument that
  // nobody passes.
  facade().ShowError(-5, "服务器维护中 100%s");
  facade().display(NetworkFacade::retry);
  EXPECT_TRUE(find("服务器维护中 100%s"));
  // This error takes the place of the one shown and brings its own text, while neither the later
  // error nor the spinner takes its place.
  facade().ShowError(NetworkFacade::loggedInElsewhere, "");
  EXPECT_TRUE(find("检测到你的账号已在异地登录"));
  facade().ShowError(-5, "late");
  facade().display(NetworkFacade::spinner);
  EXPECT_FALSE(find("late"));
  tap("确定");
  EXPECT_EQ(left, "and stays there");
  // Nothing that was asked for in the meantime may come up once the error is closed.
  EXPECT_FALSE(find("确定"));
}

TEST_F(NetworkFacadeTest, ALongErrorStaysAboveItsButton) {
  for (const int characters : {72, 5000}) {
    // The first character differs from the rest so that find has something short to look for. The
    // texts are 73 and 5001 characters long.
    std::string text = "始";
    for (int i = 0; i < characters; ++i) text += "错";
    facade().ShowError(-characters, text);
    // The next line dereferences what is found, so the test has to stop here if there is nothing.
    ASSERT_TRUE(find("始"));
    EXPECT_LE(find("始")->getParent()->getContentSize().height, 130);
  }
}

TEST_F(NetworkFacadeTest, ErrorAtTheLoginOffersAnotherTry) {
  enter(atLogin);
  // In the game the same code shows the server's text; at the login it becomes the retry dialog,
  // whose button leads back to logging in.
  facade().ShowError(-5, "服务器维护中");
  EXPECT_TRUE(find(retryText));
  tap("确定");
  EXPECT_EQ(left, "and logs in again");
  facade().display(NetworkFacade::spinner);  // what follows is seen again
  EXPECT_TRUE(find(wheel));
}

TEST_F(NetworkFacadeTest, DialogsWaitForASceneAndFollowIt) {
  enter(returnInGame);  // has none
  facade().display(NetworkFacade::retry);
  // Without a scene the dialog is kept, not dropped: it appears with the next scene and moves on
  // to the one after it.
  EXPECT_FALSE(find(retryText));
  enter(inGame);
  EXPECT_TRUE(find(retryText));
  enter(atLogin);
  EXPECT_TRUE(find(retryText));
}

}  // namespace
