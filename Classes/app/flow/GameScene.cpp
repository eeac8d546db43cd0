/*
 * Builds the node tree of the game below g_gameLayer, points the shared globals at it, and
 * installs the callbacks through which lower code reaches tip boxes, the player's numbers and the
 * two bars. buildGameScene() runs at each login; releaseGameScene() empties the layer and clears
 * the pointers to its children. The scene and the layer themselves are held by kept() until the
 * next build replaces them.
 */
#include "app/flow/GameScene.h"

#include "app/flow/StateManager.h"
#include "app/SceneBars.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "message/NoticeBar.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"
#include "team/BtmButtons.h"
#include "ui/CommonTipBox.h"
#include "ui/NetSprite.h"

namespace {

// What the globals point to after the scene has left the stage.
struct Kept {
  Ref<VarnelGameSence> scene;
  Ref<Layer> layer;
};
// Made with new and never deleted, so no destructor touches the nodes while the process ends.
Kept& kept() {
  static auto* nodes = new Kept;
  return *nodes;
}

void listenToLowerFloors() {
  tellRefusal = [](const std::string& why) { CommonTipBox::showCommonTipBox(why); };
  askForNumbers = [] {
    if (!Player::peekInstance()) return;  // he is logging out
    // A lost reply may have told of a new level.
    PlayerLogic::getInstance()->refreshNumbers({CCDataCenter::peekInstance(), &CCDataCenter::playerValueUpdate});
    ShopLogic::getInstance()->setNeedUpdateBag(1);
    ShopLogic::getInstance()->requestBagListIfNeedEmpty();
  };
  // The callbacks of the bars read the global at each call instead of capturing the node. They may
  // therefore stay installed after a logout, when the pointer is null, and serve the new bar after
  // the next login.
  g_sceneBars.showNotices = [](bool visible) {
    if (g_noticeBar) g_noticeBar->setVisible(visible);
  };
  g_sceneBars.showBottom = [](bool visible) {
    if (g_btmButton) g_btmButton->setVisible(visible);
  };
  g_sceneBars.selectBottom = [](int index) {
    if (g_btmButton) g_btmButton->setSelectIdx(index);
  };
}

}  // namespace

void buildGameScene() {
  stateManager::getInstance()->loadShareUI();  // widgets of every screen
  const Size design{static_cast<float>(VarnelScreenWidth), static_cast<float>(VarnelScreenHeight)};
  g_gameScene = make<VarnelGameSence>();
  g_gameLayer = addDesignLayer(g_gameScene);
  // Lets go of the pair from the previous login; by now the globals point to the new one.
  kept() = {g_gameScene, g_gameLayer};

  // The black sheet lies lowest at -103 and the picture above it at -102; the middle layer and the
  // bottom bar share -100.
  g_gameLayer->addChild(make<ColorLayer>(Color4{0, 0, 0, 255}, design), -103, 99);
  g_gameMidSprite = NetSprite::create("BG_01.png");
  g_gameMidSprite->setPosition(design.width / 2, design.height / 2);
  g_gameLayer->addChild(g_gameMidSprite, -102, 100);
  g_gameMidBg = make<Layer>();
  g_gameLayer->addChild(g_gameMidBg, -100, 100);

  g_btmButton = make<BtmButtons>(0);
  g_btmButton->setBtmAction(CCDataCenter::getInstance());
  g_btmButton->setAnchorPoint(0.5f, 0);
  g_btmButton->setPosition(design.width / 2, 0);
  g_gameLayer->addChild(g_btmButton, -100, 102);
  listenToLowerFloors();
}

void releaseGameScene() {
  // The layer is null if no game scene was ever built. The pointers below don't own their nodes
  // and would dangle after the removal, so they are cleared at once.
  if (g_gameLayer) g_gameLayer->removeAllChildren();
  g_gameMidSprite = nullptr;
  g_gameMidBg = nullptr;
  g_btmButton = nullptr;
  g_noticeBar = nullptr;
  g_WSceneSprite = nullptr;
}
