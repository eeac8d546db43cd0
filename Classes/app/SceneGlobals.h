// What every screen stands on: the metrics of the 480 × 800 design area and the shared nodes of the game scene.
#pragma once

#include <string>

#include "engine/engine.h"

using namespace engine;

class BtmButtons;
class NoticeBar;

// Set once at launch. Screens lay themselves out in design points; only what must cover the whole device uses the
// scale and the margins.
extern int VarnelScreenWidth, VarnelScreenHeight;
extern float VarnelScreenWidthScale, VarnelScreenHeightScale;
extern float VarnelScreenScaleX, VarnelScreenScaleY;      // the uniform scale
extern float VarnelScreenGamePosX, VarnelScreenGamePosY;  // left and bottom margin in device pixels
void fitScreen(Size window);

// A layer in design points on a scene that fills the window, with black bars over the margins.
Layer* addDesignLayer(Scene* scene);

class VarnelGameSence : public Scene {};

// Null until the first login. A logout empties the scene and the layer and keeps them until the next login's come; the
// others become null as soon as their nodes go.
extern VarnelGameSence* g_gameScene;
extern Layer* g_gameLayer;       // scaled and shifted; everything of the game is below it, in design points
extern Sprite* g_gameMidSprite;  // the background picture
extern Layer* g_gameMidBg;       // holds the current screen, its pop-ups and tip boxes
extern BtmButtons* g_btmButton;  // the bottom bar; null at any time
extern NoticeBar* g_noticeBar;   // the scrolling notices; null at any time
extern Sprite* g_WSceneSprite;   // a picture of the whole scene, for screen effects
void removeCurrentScreen();      // with its pop-ups, for the next one

// The game server that the player chose.
struct LoginSeversInfo {
  std::string id, name, ip;
  int port = 0;
  std::string payRequestUrl, payNotifyUrl;
};
extern LoginSeversInfo g_loginSeversInfo;
extern int g_serversType;  // 1 hides the gift-code entry
extern std::string g_loginTestAccontStr;

// Screens hide or show the notice bar while they are open: the owner pushes on opening and resets on closing.
void setNoticeBarState(const void* owner, bool visible);
void resetNoticeBarState(const void* owner);
void releaseNoticeBarStateStack();

// Of the bottom bar, when there is one; -1 clears the selection. Whether it is shown: ui/BottomBar.h.
void selectBottomButton(int index);
