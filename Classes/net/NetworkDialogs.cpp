/*
 * Builds two layers of the full design size: a turning wheel, and a dimmed panel with a text and
 * one button. Both centre their main sprite and get it from addShared, which loads the shared UI
 * first. The button's faces are made after the panel, when that has already happened.
 */
#include "net/NetworkDialogs.h"

#include "app/SceneGlobals.h"
#include "app/StateManager.h"

namespace {

constexpr int spinnerPriority = -500, buttonPriority = -350;
constexpr float textY = 155, buttonY = 32;
constexpr Color yellow{255, 255, 0};

Size design() { return {static_cast<float>(VarnelScreenWidth), static_cast<float>(VarnelScreenHeight)}; }

// A missing frame gives an empty sprite instead of null, so callers can use the result unchecked.
Sprite* addShared(Node* parent, const char* frame, Vec2 position) {
  stateManager::getInstance()->loadShareUI();
  Sprite* sprite = Sprite::fromFrame(frame);
  if (!sprite) sprite = make<Sprite>();
  sprite->setPosition(position);
  parent->addChild(sprite);
  return sprite;
}

Node* buttonFace(const char* frame) {
  Sprite* face = Sprite::fromFrame(frame);
  if (!face) return nullptr;
  if (Sprite* caption = Sprite::fromFile("MainLayer/Z_UI_txt_08.png")) {
    caption->setPosition(face->getContentSize().width / 2, face->getContentSize().height / 2);
    face->addChild(caption);
  }
  return face;
}

}  // namespace

LoadingClass::LoadingClass() {
  setContentSize(design());
  setTouchPriority(spinnerPriority);
  setTouchEnabled(true);
  wheel = addShared(this, "SH_zz_loding.png", {design().width / 2, design().height / 2});
  schedule(&LoadingClass::turn, 0.1f);
}

// Runs every 0.1 s, so a full turn takes 12 steps or 1.2 s; 330 + 30 wraps to 0.
void LoadingClass::turn(float) { wheel->setRotation(std::fmod(wheel->getRotation() + 30, 360.f)); }

NetworkNoticeBase::NetworkNoticeBase(const std::string& text, float textWidth, std::function<void()> tapped) {
  setContentSize(design());
  addChild(make<ColorLayer>(Color4{0, 0, 0, 150}, design()), -1);
  Sprite* panel = addShared(this, "SH_UI_aban_04c.png", {design().width / 2, design().height / 2});
  // Without a text there is neither label nor button, and tapped is dropped uncalled.
  if (text.empty()) return;

  const float middle = panel->getContentSize().width / 2;
  auto* label = make<Label>(text, "Marker Felt", 23, Size{textWidth, 0});
  label->setColor(yellow);
  label->setPosition(middle, textY);
  panel->addChild(label, 1);

  auto* button =
      make<MenuItemSprite>(buttonFace("SH_UI_29.png"), buttonFace("SH_UI_29a.png"), nullptr, std::move(tapped));
  button->setAnchorPoint(0.5f, 0);
  button->setPosition(middle, buttonY);
  auto* menu = make<Menu>(std::initializer_list<MenuItem*>{button});
  menu->setTouchPriority(buttonPriority);
  menu->setPosition(0, 0);
  panel->addChild(menu);
}
