/*
 * Holds the globals of the game's scene, fits the 480 x 800 design into the window and keeps track
 * of who wants the notice bar shown. fitScreen has to run before addDesignLayer, which reads the
 * scale and margins it stores. The bars are worked through g_sceneBars, whose functions do nothing
 * until they are replaced.
 */
#include "app/SceneGlobals.h"

#include "app/SceneBars.h"

int VarnelScreenWidth = 0, VarnelScreenHeight = 0;
float VarnelScreenWidthScale = 0, VarnelScreenHeightScale = 0;
float VarnelScreenScaleX = 1, VarnelScreenScaleY = 1;
float VarnelScreenGamePosX = 0, VarnelScreenGamePosY = 0;

VarnelGameSence* g_gameScene = nullptr;
Layer* g_gameLayer = nullptr;
Sprite* g_gameMidSprite = nullptr;
Layer* g_gameMidBg = nullptr;
BtmButtons* g_btmButton = nullptr;
NoticeBar* g_noticeBar = nullptr;
Sprite* g_WSceneSprite = nullptr;
SceneBars g_sceneBars;

LoginSeversInfo g_loginSeversInfo;
int g_serversType = 0;
std::string g_loginTestAccontStr;

namespace {

constexpr int designWidth = 480, designHeight = 800;
constexpr float leastMargin = 0.01f;  // below it is rounding

float margin(float window, float picture) {
  const float half = (window - picture) / 2;
  return half < leastMargin ? 0 : half;
}

void addBar(Scene* scene, Size size, Vec2 anchor, Vec2 position) {
  auto* bar = make<ColorLayer>(Color4{0, 0, 0, 255}, size);
  // Makes the position apply to the anchor point, so that a bar can be set against the right or
  // upper edge.
  bar->setAnchorIgnored(false);
  bar->setAnchorPoint(anchor);
  bar->setPosition(position);
  scene->addChild(bar, 1);
}

struct NoticeState {
  const void* owner;
  bool visible;
};
// Works as a stack: the last entry decides, and closing a screen brings back the wish of the one
// below. Owners are only compared, never dereferenced.
std::vector<NoticeState> noticeStates;
constexpr const void* nobody = nullptr;  // owns the lowest entry, which shows the bar when all screens are closed

void applyNoticeState() { g_sceneBars.showNotices(noticeStates.back().visible); }

}  // namespace

void fitScreen(Size window) {
  VarnelScreenWidth = designWidth;
  VarnelScreenHeight = designHeight;
  VarnelScreenWidthScale = VarnelScreenHeightScale = 1;
  // The smaller ratio, so that the whole design fits. A window of 1080 x 1920 gives min(2.25, 2.4)
  // = 2.25, a picture 1800 high and margins of 60 above and below.
  const float scale = std::min(window.width / designWidth, window.height / designHeight);
  VarnelScreenScaleX = VarnelScreenScaleY = scale;
  VarnelScreenGamePosX = margin(window.width, scale * designWidth);
  VarnelScreenGamePosY = margin(window.height, scale * designHeight);
}

Layer* addDesignLayer(Scene* scene) {
  auto* layer = make<Layer>();
  layer->setScale(VarnelScreenScaleX, VarnelScreenScaleY);
  layer->setPosition(VarnelScreenGamePosX, VarnelScreenGamePosY);
  scene->addChild(layer);

  const Size window = Director::get().winSize();
  const Vec2 corner{window.width, window.height};
  // At most one margin is above 0, as the scale fills the window in the other direction. The bars
  // lie over the layer and hide what sticks out of the design.
  if (VarnelScreenGamePosX > 0) {
    addBar(scene, {VarnelScreenGamePosX, window.height}, {0, 0}, {0, 0});
    addBar(scene, {VarnelScreenGamePosX, window.height}, {1, 0}, {corner.x, 0});
  } else if (VarnelScreenGamePosY > 0) {
    addBar(scene, {window.width, VarnelScreenGamePosY}, {0, 0}, {0, 0});
    addBar(scene, {window.width, VarnelScreenGamePosY}, {0, 1}, {0, corner.y});
  }
  return layer;
}

void removeCurrentScreen() {
  if (g_gameMidBg) g_gameMidBg->removeAllChildren();
}

void selectBottomButton(int index) { g_sceneBars.selectBottom(index); }

void setNoticeBarState(const void* owner, bool visible) {
  // The lowest entry is added on first use, also after releaseNoticeBarStateStack, so that
  // applyNoticeState has an entry to read.
  if (noticeStates.empty()) noticeStates.push_back({nobody, true});
  noticeStates.push_back({owner, visible});
  applyNoticeState();
}

void resetNoticeBarState(const void* owner) {
  if (noticeStates.empty()) return;
  // Searches from the top and removes one entry, so an owner who has set the state twice must
  // reset it twice. Index 0 is left out to keep the lowest entry. If the owner lies further down,
  // the top entry still decides.
  for (size_t i = noticeStates.size() - 1; i > 0; --i)
    if (noticeStates[i].owner == owner) {
      noticeStates.erase(noticeStates.begin() + i);
      break;
    }
  applyNoticeState();
}

void releaseNoticeBarStateStack() { noticeStates.clear(); }
