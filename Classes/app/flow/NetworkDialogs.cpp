#include "app/flow/NetworkDialogs.h"

#include "app/flow/StateManager.h"
#include "app/TextTools.h"
#include "engine/Modal.h"
#include "ui/Buttons.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

namespace {

constexpr int spinnerPriority = -500, buttonPriority = -350;

Size design() { return {static_cast<float>(VarnelScreenWidth), static_cast<float>(VarnelScreenHeight)}; }

// At the login screens these may be the first to use the shared sheet.
Sprite* addToMiddle(Node* parent, const char* picture) {
  stateManager::getInstance()->loadShareUI();
  return place(parent, makePicture(picture), {design().width / 2, design().height / 2});
}

// A server's text may be of any length: it becomes wider, smaller and at last shorter until it fits above the button.
Node* makeNotice(const std::string& text, float width) {
  constexpr float widest = 400, highest = 130, largest = 23, smallest = 16;
  size_t bytes = std::min<size_t>(text.size(), 600);
  for (float size = largest;;) {
    auto* label = CCLabelSTF::labelWithString(beginningOf(text, bytes), {width, size == largest ? 10.f : 4.f},
                                              {0.5f, 0}, "Marker Felt", size);
    label->setColor(yellow);
    if (label->getContentSize().height <= highest) return label;
    if (width < widest)
      width = widest;
    else if (size > smallest)
      --size;
    else
      bytes = bytes * 9 / 10;
  }
}

}  // namespace

LoadingClass::LoadingClass() {
  setContentSize(design());
  setTouchPriority(spinnerPriority);
  setTouchEnabled(true);
  makeModal(this);
  // A wait that the player notices darkens the screen: nothing on it answers.
  auto* shade = place(this, make<ColorLayer>(Color4{0, 0, 0, 0}, design()), {0, 0});
  shade->run(act::sequence(act::delay(0.5f), act::fadeTo(0.3f, 130)));
  wheel = addToMiddle(this, "SH_zz_loding.png");
  schedule(&LoadingClass::turn, 0.1f);
}

void LoadingClass::turn(float) { wheel->setRotation(std::fmod(wheel->getRotation() + 30, 360.f)); }

NetworkNoticeBase::NetworkNoticeBase(const std::string& text, float textWidth, std::function<void()> tapped) {
  setContentSize(design());
  setTouchPriority(buttonPriority + 1);  // what lies in the dark below it waits
  setTouchEnabled(true);
  makeModal(this);
  addChild(make<ColorLayer>(Color4{0, 0, 0, 150}, design()), -1);
  Sprite* panel = addToMiddle(this, "SH_UI_aban_04c.png");
  if (text.empty()) return;

  const float middle = panel->getContentSize().width / 2;
  const auto press = [this, tapped = std::move(tapped)] {
    removeFromParent();
    tapped();
  };
  place(panel, Buttons::create(ButtonKind::green, Caption::networkOk, {this, press}, buttonPriority), {middle, 32},
        {0.5f, 0});
  place(panel, makeNotice(text, textWidth), {middle, 155}, {0.5f, 0.5f}, 1);
}
