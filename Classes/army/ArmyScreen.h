// What the guild's screens and dialogs stand on.
#pragma once

#include "ui/BaseLayer.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

class CCLabelSTF;

constexpr const char* armyFont = bold;
constexpr Color armyBrown{82, 37, 10}, armyRed{227, 0, 46}, armySlate{59, 59, 100};
constexpr Color dialogRed{255, 138, 120}, dialogPurple{226, 164, 255};  // light enough for the dialogs' dark ground

// What players have written may be anything: a name is cut to one short line. A text is made small enough for its box;
// before it is too small to read, its last lines become one.
std::string shownName(const std::string& name);
void showFitted(CCLabelSTF* label, const std::string& text, float height);

Node* makeLine(std::initializer_list<Node*> pieces);        // side by side; placed by the middle of its left end
void showArmyTip(const std::string& text, int longer = 0);  // by so many seconds than other tips

// The handler of a button that only reports to a screen's owner:  tell(delegate_, &ProtocalJytView::toInputFee, post)
template <class Owner, class Operation, class... Values>
auto tell(const Weak<Owner>& owner, Operation operation, Values... values) {
  return [=] {
    if (owner) (owner.get()->*operation)(values...);
  };
}

// Whether a screen is there and no other has been opened over it: only then may the reply to its request open one.
inline bool isInFront(const Node* screen) { return screen && screen->isVisible(); }

// A whole screen: notices scroll, the bottom bar is away. One that is opened over another hides that until it goes.
//
//   jytView = openOver(armyInteriorView, make<JytView>(this));
class ArmyScreen : public BaseLayer {
 public:
  ArmyScreen();
  void cover(Node* below);
  void close() { removeFromParent(); }
  void onExit() override;

 private:
  Weak<Node> below_;
};

template <class Screen>
Screen* openOver(Node* below, Screen* screen) {
  screen->cover(below);
  return place(g_gameMidBg, screen, {0, 0});
}

// A panel with a title ribbon on the darkened screen; nothing behind it can be touched.
//
//   auto* dialog = make<ArmyDialog>(ArmyDialog::small, "Army/CJ_ui_txt_c02.png");
//   placeInMiddle(dialog->addTextArea(), makeText(…));
//   place(dialog->getPanel(), Buttons::create(…, dialog->closing({this, &ArmyCtr::confirm})), {56, 60}, {0, 0});
//   g_gameMidBg->addChild(dialog);
class ArmyDialog : public CommonTouchLayer {
 public:
  enum Height { small, tall };                          // 381 and 674; both are 467 wide
  ArmyDialog(Height height, const std::string& title);  // a picture; "" leaves the ribbon empty
  Sprite* getPanel() const { return panel_; }
  Sprite* getRibbon() const { return ribbon_; }
  Sprite* addTextArea();                            // of a small one: 400 × 176, above the buttons
  Buttons::Handler closing(Callback<> first = {});  // for a button that ends the dialog
  // Both close it. Without `agreed` there is only the first, in the middle.
  void addButtons(ButtonKind ok, ButtonKind cancel, float y, Callback<> agreed);

 private:
  Sprite *panel_, *ribbon_;
};

// The plain background as a layer.
class ArmyBgLayer : public Layer {
 public:
  ArmyBgLayer() { place(this, NetSprite::create("BG_01.png"), {0, 0}, {0, 0}); }
};
