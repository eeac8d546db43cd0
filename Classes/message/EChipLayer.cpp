/*
 * Builds the screen on which the player picks what to fight for: a button for silver, and a list
 * with one row for each pattern that MessageLogic holds. For each chip in a row canTake decides
 * whether its frame is filled and can be pressed. A press goes to the screen's Delegate and does
 * not close the screen, which stays until its close button or its owner removes it.
 */
#include "message/EChipLayer.h"

#include "contest/ReadPatternConfig.h"
#include "contest/treasure/TreasureResult.h"
#include "message/MessageLogic.h"
#include "shop/ShopLogic.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

constexpr Color brown{81, 43, 17}, pale{230, 226, 178};

// A treasure may also need one of the player's cards, which nobody can take, and props, which count in his own bag.
bool canTake(const ChipConfig& chip) {
  // The range includes both its ends, and amounts are not even looked at for these types.
  if (chip.getChipType() >= rewardGeneral && chip.getChipType() <= rewardTreasure) return false;
  if (chip.getChipType() == rewardProp) return ShopLogic::getInstance()->getBagItemCountById(chip.getChipId()) > 0;
  return MessageLogic::getInstance()->getChipAmount(chip.getChipId()) > 0;
}

}  // namespace

class EChipLayer::EChipList : public ListBoxClass {
 public:
  explicit EChipList(EChipLayer* screen) : screen_(screen) {
    SetListBoxClip({0, 0}, {VarnelScreenWidth - 109.f, 306});
    // The number of rows is fixed here, so MessageLogic must have its patterns before the screen
    // is made.
    SetListBoxInf(vertical, static_cast<int>(patterns().size()), 110);
  }
  void ShowItems(int index, Layer* item) override {
    const PatternConfig& pattern = *patterns().at(index);
    place(item, makePicture("message/QB_ui_ban_01.png"), {0, 0}, {0, 0});
    place(item, makeText(resultOf(pattern).name, 20, brown, bold), {11, 69}, {0, 0});
    auto* menu = OwnCCMenu::menuWithItems({});
    for (int i = 0; i < pattern.getNeedChipNum(); ++i) {
      const auto* chip = ReadPatternConfig::getInstance()->getChipConfigById(pattern.getChipIdBuyIndex(i));
      // An id without a config leaves a hole: the places 8, 69, 130 follow from i, so the chips
      // after it don't move up.
      if (chip) place(menu, makeChip(*chip), {8.f + 61 * i, 11}, {0, 0});
    }
    addMenuChild(menu, index);
  }

 private:
  static const std::vector<PatternConfig*>& patterns() { return MessageLogic::getInstance()->getPatterns(); }

  MenuItem* makeChip(const ChipConfig& chip) {
    // The id is copied, since the press comes after chip has gone out of scope. Delegate is looked
    // up at the press, because the owner sets it only once the screen is built.
    const auto take = [this, id = chip.getChipId()] {
      if (screen_->Delegate) screen_->Delegate->chipsClikCallback(id);
    };
    auto* frame =
        make<MenuItemSprite>(makePicture("Pattern/BAO_BAN_02.png"), nullptr, nullptr, Callback<MenuItem*>{this, take});
    frame->setScale(0.6f);
    // Set before it is asked for below: a disabled frame gets no picture and stays empty.
    frame->setEnabled(canTake(chip));
    if (frame->isEnabled())
      placeInMiddle(frame, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(chip.getChipHeadImg(),
                                                                                      chip.getPictureFolder()));
    return frame;
  }
  EChipLayer* const screen_;
};

EChipLayer::EChipLayer() {
  showNotices(this);
  addBackdrop(this, 255);  // the box below would show where the bottom bar was
  Sprite* panel = place(this, makePicture("SH_UI_aban_04f.png"), {6, 63}, {0, 0});
  const float middle = panel->getContentSize().width / 2;
  placeInMiddle(place(panel, makePicture("SH_UI_aban_04a.png"), {middle, 642}, {0.5f, 0}),
                makePicture("message/QB_ui_txt_07.png"));

  place(panel, makeText("你可以：", 20, pale, bold), {51, 560}, {0, 0});
  auto* silver = Buttons::create("message/QB_ui_ban_02a.png", "message/QB_ui_ban_02b.png",
                                 {this, &EChipLayer::getMoneyClikCallback});
  silver->addCaption("message/QB_ui_txt_06.png");
  place(panel, silver, {285, 572});

  place(panel, makeText("你也可以直接点击碎片抢夺：", 20, pale, bold), {51, 510}, {0, 0});
  auto* frame = place(panel, MBasicLayer::create(FrameStyle::window, 392, 340), {middle, 155}, {0.5f, 0});
  place(frame, make<EChipList>(this), {10, 15});
  place(panel, Buttons::create(ButtonKind::red, Caption::close, {this, &EChipLayer::exitEChipLayer}), {middle, 60},
        {0.5f, 0});
}

void EChipLayer::getMoneyClikCallback() {
  if (Delegate) Delegate->getMoneyClikCallback();
}
