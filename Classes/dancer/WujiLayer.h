// One dancer's page: her figure, name, level and experience, and below them one of six panels.
//
//   invite ─▶ dancer ─▶ mood
//               ├─▶ giftChoice (before the first dance on this device) ─┐
//               └───────────────────────────────────────────────────────┴─▶ dancing ◀─▶ danceArt
//
// It checks what it can before it asks its delegate, and changes only with the result.
#pragma once

#include "app/SceneGlobals.h"
#include "dancer/WujiDelegates.h"
#include "dancer/WujiLogic.h"

class Buttons;

class WujiLayer : public Layer {
 public:
  WujiLayer(const Dancer& dancer, Weak<ProtocolWujiLayer> delegate);
  int64_t getDancerId() const { return info.dancerid(); }
  bool isDancing() const { return panelState == Panel::dancing; }
  bool stepBack();  // to the dancer panel; false: there is no way back but out
  void wyWuji();    // to the dance that runs, or to the panel that starts one; no button leads here

  // After a reply: her new record, then one of the others.
  void setDancerInfo(const Dancer& dancer);
  void wujiYQResult();     // invited
  void wujiZXWYResult();   // the dance has begun
  void wujiSHResult();     // flowers given
  void wujiSZResult();     // diamonds given
  void wujiWCWYResult();   // the dance has ended
  void wujiCMResult();     // mood raised
  void wujireXinResult();  // mood run out
  void backYQLayer();      // the reply was about another dancer

  bool touchBegan(const Touch&) override { return true; }  // a tap is its own: only a swipe turns the page

 private:
  enum class Panel { invite, dancer, giftChoice, danceArt, dancing, mood };
  enum class Gift { flowers, diamonds };
  enum Depth { figureZ = 0, topZ = 1, effectZ = 4, frameZ = 5, panelZ = 6 };

  // WujiLayer.cpp
  void showPanel(Panel state);  // anew, in place of the one before
  void showTopLayer();
  Sprite* addCostume(int number);  // counted from 1; null when she has no such
  void showYQLayer();
  void showWYCMLayer();
  void showcmLayer();
  void addTalents(float y, Color color);
  void addBonus(Vec2 position, float room);  // of her mood
  void addDaojishi();                        // the same, and how long it lasts
  void updateView(float = 0);
  void askWuji();
  void cm2Wuji();
  template <class... Args>
  void tell(void (ProtocolWujiLayer::*wish)(Args...), Args... args) const {
    if (delegate) (delegate.get()->*wish)(args...);
  }

  // WujiLayerDance.cpp
  void showwyFisrtsLayer();
  void showwyLayer();
  void showwyendLayer();
  void addDancesLeft();
  void addGiftTabs();
  void wy2Wuji();
  void tabYBZS(Gift chosen);
  void sfWuji();
  void szWuji();
  void showGiftTaken(const char* picture);

  // WujiLayerAnimations.cpp
  void beginTipsAnimation(const std::string& text, const std::string& value, float hold = 0);
  void beginSHAnimation(const char* picture);
  void showGrowth();  // a new level with its overlay and petals, and the new experience
  void beginUpExpAnimation();
  void beginBeautyAnimation();
  static void loadPetals();  // ahead, so that their first fall doesn't stutter
  void addParticles(const std::string& name, Vec2 position);

  Weak<ProtocolWujiLayer> delegate;
  DancerInfo info;
  DancerInfo shown;  // as the top bar has her: it follows a dance only after its banner
  int64_t moodEnd = 0;
  bool hasAskedForMood = false;  // since it ran out; the answer may have 0 seconds again, or leave her out
  Gift gift = Gift::flowers;
  int64_t promisedScore = 0;  // what the dancing panel says that the next gift will add

  Panel panelState = Panel::invite;
  Weak<Node> panel, topNode, upExLayer;
  Weak<Sprite> costume;
  int curClothesNo = 1;
  Weak<Node> leftCurtain, rightCurtain;
  Weak<Buttons> inviteButton;
  Weak<Label> countdownLabel;
};
