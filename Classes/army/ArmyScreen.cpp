/*
 * Holds what the guild's screens share: fitting texts, tips, and the bases for full screens and
 * dialogs. A screen may hide the node beneath it with cover() and shows it again when it exits. A
 * dialog builds its panel first, and its text area and buttons are then placed on that.
 */
#include "army/ArmyScreen.h"

#include "app/TextTools.h"
#include "ui/BottomBar.h"
#include "ui/CCLabelSTF.h"
#include "ui/CommonTipBox.h"
#include "ui/Notices.h"

std::string shownName(const std::string& name) { return beginningOf(oneLine(name), 30); }

static void joinLinesAfter(int lines, std::string& text) {
  for (char& letter : text)
    if (letter == '\n' && --lines <= 0) letter = ' ';
}

void showFitted(CCLabelSTF* label, const std::string& text, float height) {
  constexpr int mostLines = 8;
  constexpr float readable = 0.7f;
  std::string shown = beginningOf(text, 400);
  float scale = 0;
  // Each pass allows one line less until the text needs no scale below 0.7. At a height of 96, a
  // label 160 high gives 0.6 and another try, one 120 high gives 0.8 and ends it. With a single
  // line left, even a smaller scale is accepted.
  for (int lines = mostLines; lines > 0 && scale < readable; --lines) {
    joinLinesAfter(lines, shown);
    label->setString(shown);
    scale = height / std::max(height, label->getContentSize().height);
  }
  label->setScale(scale);
}

Node* makeLine(std::initializer_list<Node*> pieces) {
  auto* line = make<Node>();
  float x = 0;
  // Pieces 40 and 25 wide land at x 0 and 40, and the line becomes 65 wide. Its height is 0, so
  // they are centred on its y.
  for (Node* piece : pieces) x += place(line, piece, {x, 0}, {0, 0.5f})->getContentSize().width;
  line->setContentSize({x, 0});
  line->setAnchorPoint({0, 0});
  return line;
}

void showArmyTip(const std::string& text, int longer) {
  auto* box = make<CommonTipBox>();
  box->setTip(text);
  box->setOpenAnimi(true);
  box->setAutoCloseTick(longer);
  box->initUI();
  g_gameMidBg->addChild(box);
}

ArmyScreen::ArmyScreen() {
  showNotices(this);
  hideBottomBar(this);
}

void ArmyScreen::cover(Node* below) {
  below_ = below;
  if (below) below->setVisible(false);
}

void ArmyScreen::onExit() {
  BaseLayer::onExit();
  if (below_) below_->setVisible(true);
}

ArmyDialog::ArmyDialog(Height height, const std::string& title) {
  addBackdrop(this, 128);
  panel_ = place(this, makePicture(height == small ? "SH_UI_aban_04b.png" : "SH_UI_aban_04f.png"), {240, 400});
  const Vec2 top{panel_->getContentSize().width / 2, height == small ? 350.f : 642.f};
  ribbon_ = place(panel_, makePicture("SH_UI_aban_04a.png"), top, {0.5f, 0});
  if (!title.empty()) placeInMiddle(ribbon_, makePicture(title));
}

Sprite* ArmyDialog::addTextArea() {
  return place(panel_, makePicture("SH_UI_aban_04d.png"), {panel_->getContentSize().width / 2, 146}, {0.5f, 0});
}

void ArmyDialog::addButtons(ButtonKind ok, ButtonKind cancel, float y, Callback<> agreed) {
  const float width = panel_->getContentSize().width, margin = 36;
  // Without an `agreed` handler there is nothing to refuse, so this button stands alone in the
  // middle.
  auto* first = Buttons::create(ok, Caption::treasureOk, closing(agreed));
  if (agreed) {
    place(panel_, first, {margin, y}, {0, 0});
    place(panel_, Buttons::create(cancel, Caption::treasureCancel, closing()), {width - margin, y}, {1, 0});
  } else {
    place(panel_, first, {width / 2, y}, {0.5f, 0});
  }
}

Buttons::Handler ArmyDialog::closing(Callback<> first) {
  return {this, [this, first] {
            // The handler runs before the removal, which may free the dialog.
            first();
            removeFromParent();
          }};
}
