// Buttons. A menu takes a touch only on a visible, enabled item of its own while it and all its ancestors are visible;
// moving off the item lets go, releasing over it taps it. Its touch handlers also work when its owner calls them by
// hand with the menu's own registration switched off.
#pragma once

#include "engine/Callback.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

namespace engine {

class MenuItem : public Node {
 public:
  explicit MenuItem(Callback<MenuItem*> tapped = {});
  void onTap(Callback<MenuItem*> tapped) { tapped_ = std::move(tapped); }
  virtual void setEnabled(bool enabled) { enabled_ = enabled; }
  bool isEnabled() const { return enabled_; }
  virtual void selected() { selected_ = true; }
  virtual void unselected() { selected_ = false; }
  bool isSelected() const { return selected_; }
  virtual void activate();  // what a tap does

 private:
  Callback<MenuItem*> tapped_;
  bool enabled_ = true, selected_ = false;
};

// Shows one of three nodes, each of any kind; without a pressed or disabled one the normal one stays. Has the size of
// the normal one. The same node may be given twice.
class MenuItemSprite : public MenuItem {
 public:
  MenuItemSprite(Node* normal, Node* pressed = nullptr, Node* disabled = nullptr, Callback<MenuItem*> tapped = {});
  void setNormal(Node* node);
  void setPressed(Node* node);
  void setDisabled(Node* node);
  Node* getNormal() const { return normal_; }
  Node* getPressed() const { return pressed_; }  // null when there is none of its own
  Node* getDisabled() const { return disabled_; }
  void setEnabled(bool enabled) override;
  void selected() override;
  void unselected() override;
  void setOpacity(int opacity) override;  // these two pass to the pictures
  void setColor(Color color) override;

 private:
  void replace(Ref<Node>& slot, Node* node);
  void choose();
  Ref<Node> normal_, pressed_, disabled_;
};

// A text that grows a little while pressed.
class MenuItemLabel : public MenuItem {
 public:
  explicit MenuItemLabel(Node* label, Callback<MenuItem*> tapped = {});
  Node* getLabel() const { return label_; }
  void selected() override;
  void unselected() override;

 private:
  Ref<Node> label_;
  float restScale_ = 1;
};

class Menu : public Layer {
 public:
  static constexpr int defaultPriority = -128;
  explicit Menu(std::initializer_list<MenuItem*> items = {});  // stands in the middle of the window until placed
  void alignVertically(float padding);
  void alignHorizontally(float padding);
  MenuItem* itemAt(const Touch& touch) const;  // the topmost that would take the touch
  MenuItem* activeItem() const { return active_; }

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;
  void onEnter() override;
  void onExit() override;

 private:
  void letGo();
  double opened_ = 0;     // when it came on the stage: a hasty touch (Touch.h) is too early for a while
  Ref<MenuItem> active_;  // pressed; stays so while the finger is beside it, but isn't shown as selected then
};

}  // namespace engine
