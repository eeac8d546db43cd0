// Rows of tabs and of buttons.
#include "Gallery.h"

namespace {

// Indexed without a check, so no row or strip here may have more than these seven entries.
const char* const words[] = {"武将", "装备", "宝物", "技能", "军团", "副本", "活动"};

class Tabs : public Layer, public TabButtonDelegate {
 public:
  Tabs() {
    add(7, {440, 64}, {20, 620});
    add(7, {440, 64}, {20, 500})->setActionTp(1);
    add(2, {440, 64}, {20, 380});
    // Narrower than the others: from 90 it takes 300, which leaves room for the buttons at 45 and
    // 435. It is kept in long_ because those buttons move its selection.
    long_ = add(7, {300, 64}, {90, 260});
    place(this, Buttons::create(ButtonKind::red, Caption::cancel, {this, [this] { step(long_->skipToPre()); }}),
          {45, 290});
    place(this, Buttons::create(ButtonKind::red, Caption::ok, {this, [this] { step(long_->skipToNext()); }}),
          {435, 290});
  }
  Node* getTabButtonTitle(int index, TabButton*) override { return makeText(words[index], 20, {170, 150, 120}); }
  Node* getTabButtonHiliTitle(int index, TabButton*) override { return makeText(words[index], 20, {255, 255, 0}); }
  // Told which tab was picked by its index, which is also the index of its word.
  void tabButtonAction(int index, TabButton*) override { say(std::string("picked ") + words[index]); }

 private:
  // The delegate is this object, still under construction. Its overrides already apply while the
  // constructor's body runs, so reload() can ask for titles; they need nothing but the words.
  TabButton* add(int count, Size view, Vec2 position) {
    auto* tabs = place(this, TabButton::createTab(count, 0, view, this), position);
    tabs->reload();
    return tabs;
  }
  // The skip has already happened when this runs, so getSelecedIdx() gives the new tab. At either
  // end the skip returns false and the selection isn't read.
  void step(bool moved) {
    say(moved ? std::string("now ") + words[long_->getSelecedIdx()] : "there is no further one");
  }
  TabButton* long_;
};
const Page tabs("tabs", [](Layer* page) { place(page, make<Tabs>(), {0, 0}); });

class Strips : public Layer, public MultiButtonsDelegate {
 public:
  Strips() {
    note(this, "acts when pressed, stays selected; the last is locked", {20, 755});
    // After the count and the alignment come the action type and whether the selection stays: 0
    // and 1 act on pressing and stay selected, while 1 and 0 below act on release and are marked
    // only while held.
    add(5, 0, 0, 1, {10, 0}, {240, 690});
    note(this, "acts when released, only marked while held", {20, 615});
    add(5, 0, 1, 0, {10, 0}, {240, 550});
    // The same mode as the first strip, but aligned as a column, with the gap of 24 in y instead
    // of x. Its three buttons never reach index 4, so none of them is locked.
    column_ = add(3, 1, 0, 1, {0, 24}, {240, 280});
  }
  Sprite* getMultiButtonsSprites(int index, MultiButtons* strip) override {
    // Index 4 gets another picture, matching getMultiButtonsCanSelect(), which refuses that index.
    auto* head = makePicture(index == 4 ? "SH_UI_05a.png" : "SH_UI_05b.png");
    const Size size = head->getContentSize();
    place(head, makeText(words[index], 20), {size.width / 2, size.height / 2});
    return head;
  }
  Sprite* getMultiButtonsHiSprite(MultiButtons*) override { return makePicture("SH_UI_06.png"); }
  bool getMultiButtonsCanSelect(int index, MultiButtons*) override { return index != 4; }
  void multiButtonsActionByCantSelect(int index, MultiButtons*) override { say("locked"); }
  void multiButtonsAction(int index, MultiButtons* strip) override {
    say(std::string("picked ") + words[index]);
    // The column alone gets an arrow, 70 to the right of the picked item's middle. It is a child
    // of the strip, so the item's rectangle can be used without conversion.
    if (strip == column_) place(strip, makeText("←", 30), strip->getItemRect(index).center() + Vec2{70, 0}, 0, 99);
  }

 private:
  // reload() comes before place(), which anchors the strip by its middle. In Tabs the order is the
  // other way round.
  MultiButtons* add(int count, int align, int actionType, int keep, Vec2 gap, Vec2 position) {
    auto* strip = MultiButtons::createMultiButtons(count, align, actionType, keep, gap, this);
    strip->reload();
    return place(this, strip, position, {0.5f, 0.5f});
  }
  MultiButtons* column_;
};
const Page strips("button strips", [](Layer* page) { place(page, make<Strips>(), {0, 0}); });

const Page threeTabs("three tabs", [](Layer* page) {
  // Rows of one to four tabs, one below the other: one tab stands at 750 - 100 = 650, four tabs at
  // 350.
  for (int count = 1; count <= 4; ++count) {
    auto* tabs = make<CommonTabLayer>();
    std::vector<CommonTabLayer::Label> labels(count, {"Team/ZR_ui_txt_a01.png", "Team/ZR_ui_txt_a02.png"});
    tabs->initUi(labels, {page, [](int index) { say("tab " + std::to_string(index)); }});
    place(page, tabs, {4, 750.f - count * 100});
  }
});

}  // namespace
