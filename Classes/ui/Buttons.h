// The standard button: the picture of a kind with a caption on it. The play script tests/play/gallery/buttons.play
// shows all kinds and captions with their names.
//
//   place(panel, Buttons::create(ButtonKind::green, Caption::ok, {this, &ShopView::buy}), {240, 40});
//
// Its position is its middle unless it is placed by another anchor. The handler gets the button: a row of a list
// recognises it by the tag or id that it has been given.
#pragma once

#include "ui/ButtonNames.h"
#include "ui/OwnCCMenu.h"

class Buttons : public OwnCCMenu {
 public:
  using Handler = Callback<Buttons*>;

  static Buttons* create(ButtonKind kind, Caption caption, Handler pressed, int priority = defaultPriority);
  // With pictures of its own, named as in makePicture(). An empty name: the normal one stays.
  static Buttons* create(const std::string& normal, const std::string& pressedPicture, Handler pressed,
                         int priority = defaultPriority);

  void addCaption(const std::string& picture);  // on the middle of its own pictures; none for an empty name

  // The same step by step.
  Buttons(ButtonKind kind, Caption caption);
  void setPriority(int priority) { setTouchPriority(priority); }  // counts from when it enters the scene
  int getPriority() const { return getTouchPriority(); }
  void initialize(Handler pressed);

  void setEnabled(bool enabled = true);  // a disabled one shows its grey picture and lets touches through
  void setDisabled() { setEnabled(false); }
  void setSelected(bool selected);  // shows the pressed picture; it can be tapped as before
  MenuItemSprite* getItem() const { return item_; }

 private:
  void build(Node* normal, Node* pressed, Node* disabled);
  ButtonKind kind_;
  Caption caption_;
  Handler pressed_;
  MenuItemSprite* item_ = nullptr;
};
