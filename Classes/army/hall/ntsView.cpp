/*
 * Shows the guild's two texts in two panels of the same build, each with its own state of reading
 * or editing. A refresh brings the stored text into a panel that is being read and leaves one that
 * is being edited alone. Editing hands the panel's text to the owner, typed text comes back
 * through showTyped, and saving hands over whatever the panel holds by then.
 */
#include "army/hall/ntsView.h"

#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "ui/ui.h"

// One text with its buttons. The visibility of editing_ is the state itself, and setEditing keeps
// reading_ its opposite.
class ntsView::TextPanel : public Node {
 public:
  TextPanel(Weak<ProtocalJytView> owner, ArmyInput which, const char* title)
      : delegate_(std::move(owner)), which_(which) {
    constexpr Size box{416, 102};
    auto* frame = place(this, MBasicLayer::create(FrameStyle::window, 448, 206), {0, 0}, {0, 0});
    CommonSprite::addCloudTitle(frame, 115, 6);
    place(frame, makePicture(title), {224, 186});
    auto* paper =
        place(frame, MBasicLayer::create(FrameStyle::copper, box.width, box.height), {224, 113}, {0.5f, 0.5f});
    label_ = place(paper, CCLabelSTF::labelWithString("", {382, 2}, {0, 0}, "Arial", 20), {18, 83}, {0, 1});
    label_->setColor(hallBrown);

    reading_ = place(frame, make<Node>(), {0, 0});
    place(reading_, Buttons::create(ButtonKind::red, Caption::hallEdit, {this, &TextPanel::editClick}), {174, 6},
          {0, 0});
    // A tap on the paper edits too: this item without a picture has the paper's size and lies at
    // its position. It hangs on reading_, so it is hidden during editing.
    auto* tapArea = make<MenuItem>(Callback<MenuItem*>(this, &TextPanel::editClick));
    tapArea->setContentSize(box);
    place(reading_, OwnCCMenu::menuWithItems({tapArea}), paper->getPosition());

    editing_ = place(frame, make<Node>(), {0, 0});
    place(editing_, Buttons::create(ButtonKind::red, Caption::hallCancel, {this, &TextPanel::cancelClick}), {42, 6},
          {0, 0});
    place(editing_, Buttons::create(ButtonKind::orange, Caption::hallSave, {this, &TextPanel::saveClick}), {309, 6},
          {0, 0});
    setEditing(false);
  }

  void showStored() {
    const ArmyGroup& guild = ArmyLogic::getInstance()->getMyArmy();
    // Without this test a reply that arrives during editing would replace the unsaved text.
    if (!editing_->isVisible()) show(which_ == ArmyInput::notice ? guild.notice() : guild.manifesto());
  }

  void show(const std::string& text) {
    // text_ is what editing and saving use, so it keeps the whole text however the label is
    // fitted.
    text_ = text;
    showFitted(label_, text, 68);
  }

 private:
  void setEditing(bool editing) {
    editing_->setVisible(editing);
    reading_->setVisible(!editing);
  }

  void editClick() {
    setEditing(true);
    if (delegate_) delegate_->showJytInput(which_, text_);
  }

  void saveClick() {
    // Once editing has ended, the next refresh may show the stored text again; until then the
    // typed one stays in view.
    setEditing(false);
    if (delegate_) delegate_->toSaveText(which_, text_);
  }

  void cancelClick() {
    // This has to come first, since showStored does nothing while editing_ is visible.
    setEditing(false);
    showStored();
  }

  Weak<ProtocalJytView> delegate_;
  ArmyInput which_;
  std::string text_;
  CCLabelSTF* label_;
  Node *reading_, *editing_;  // the buttons of either state
};

ntsView::ntsView(Weak<ProtocalJytView> owner) {
  notice_ = place(this, make<TextPanel>(owner, ArmyInput::notice, "Army/JYT_ui_txtb_01.png"), {4, 218});
  manifesto_ = place(this, make<TextPanel>(owner, ArmyInput::manifesto, "Army/JYT_ui_txtb_02.png"), {4, 4});
}

void ntsView::updataView() {
  notice_->showStored();
  manifesto_->showStored();
}

// Goes straight to show, past the test for editing, because typed text arrives during just that
// state.
void ntsView::showTyped(ArmyInput which, const std::string& text) {
  (which == ArmyInput::notice ? notice_ : manifesto_)->show(text);
}
