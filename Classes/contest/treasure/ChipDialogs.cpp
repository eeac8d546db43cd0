/*
 * Two boxes about the chips of treasures. The first shows a chip with buttons for the ways to get
 * it; the second lists players who hold one, with a button to plunder each. What they show is read
 * from the logic singletons, and plundering is left to the caller through a callback or the
 * delegate. The list is filled on opening and again by refreshChipPlayerList().
 */
#include "contest/treasure/ChipDialogs.h"

#include "app/TextTools.h"
#include "contest/treasure/ChipPlayerListLogic.h"
#include "contest/treasure/PatternLogic.h"
#include "data/hub/CCDataCenter.h"
#include "data/tables/ReadCardConfig.h"
#include "ui/CardsUpdateLoad.h"

namespace {

// At 94 a row, the tops stand at 0 down to -376.
constexpr int mostRows = 5;
constexpr Color ink{53, 22, 0};

}  // namespace

// --- The chip

ChipDialogLayer::ChipDialogLayer(const ChipConfig& chip, Callback<> grab, Look look)
    : TreasureBox(fitting, 280, "", look == withChip ? chip.getChipName() : "") {
  // The plate is placed for either look; without the chip it stays empty.
  Sprite* plate = place(content, makeEntryPlate(), {200, 280}, {0.5f, 1});
  if (look == withChip) {
    place(plate, makeChipPicture(chip), {200, 108});
    const int owned = PatternLogic::getInstance()->getChipCount(chip);
    place(plate, makeBoldText("现拥有：" + std::to_string(owned), 16), {200, 40});
  }

  const auto add = [this](float x, ButtonKind kind, Caption caption, Callback<> pressed) {
    place(content, Buttons::create(kind, caption, {this, [pressed] { pressed(); }}), {x, 30});
  };
  add(68, ButtonKind::red, Caption::close, {this, &TreasureBox::close});
  // Each button has its fixed place, 132 apart, so a missing one leaves a gap and the others don't
  // move.
  if (chip.getIsGetWar()) add(200, ButtonKind::red, Caption::plunder, grab);
  // The campaign and the shop share the place at 332, and the campaign wins: a chip to be had from
  // both shows no way to the shop.
  if (chip.getIsGetMission())
    add(332, ButtonKind::red, Caption::toCampaign, [] { CCDataCenter::getInstance()->goToMission(); });
  else if (chip.getIsGetShop() && !chip.getIsGetPromotion())  // no screen leads to a promotion's chips
    add(332, ButtonKind::green, Caption::buy, [] { CCDataCenter::getInstance()->goToShop(); });
}

// --- Its holders

ChipPlayerList::ChipPlayerList(Weak<ProtocolChipPlayerList> owner) : delegate(std::move(owner)) {
  place(this, makeTitledPanel("Pattern/BAO_txt_08.png", 214), {5, 656}, {0, 1});
  // Rows have a node of their own, so a refresh can clear them without the panel and the buttons.
  rows = place(this, make<Node>(), {240, 608});
  const auto refresh = [this] {
    if (delegate) delegate->refreshClickCallBack();
  };
  place(this, Buttons::create(ButtonKind::green, Caption::boxBack, {this, [this] { removeFromParent(); }}), {73, 700});
  place(this, Buttons::create(ButtonKind::red, Caption::otherHolders, {this, refresh}), {407, 700});
  refreshChipPlayerList();
}

void ChipPlayerList::refreshChipPlayerList() {
  rows->removeAllChildren();
  const auto& holders = ChipPlayerListLogic::getInstance()->getChipPlayers();
  // Further holders are left out; with none, the panel is empty.
  for (int index = 0; index < mostRows && index < std::ssize(holders); ++index)
    place(rows, makeRow(holders[index]), {0, -94.f * index}, {0.5f, 1});
}

Node* ChipPlayerList::makeRow(const ChipPlayer& holder) {
  // May be null for an unknown id: the frame then stays empty and the name blank, but the row can
  // still be plundered.
  const GeneralConfig* general = ReadCardConfig::getInstance()->getGeneralConfigById(holder.generalid());
  Sprite* row = makePicture("Team/ZR_ui_ban_04.png");
  Sprite* frame = place(row, makePicture("SH_UI_05e.png"), {22, 11}, {0, 0});
  frame->setScale(0.8f);
  if (general)
    placeInMiddle(frame,
                  CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(general->getCardHeadImg(), "generals"));

  const auto write = [row](const std::string& text, float size, Color color, Vec2 left) {
    return place(row, makeBoldText(text, size, color), left, {0, 0.5f});
  };
  // Kept to 144 wide, so that from 104 it ends at 248, short of the level at 256.
  fitWidth(write(beginningOf(oneLine(holder.playername()), 36), 20, {113, 65, 39}, {104, 69}), 144);
  write("Lv." + std::to_string(holder.level()), 20, {179, 0, 0}, {256, 69});
  write("主将名：" + (general ? general->getCardName() : ""), 16, ink, {104, 43});
  write("平均等级：" + std::to_string(holder.avglevel()), 16, ink, {104, 21});
  // The holder is caught by value, since a refresh may replace the list that he came from.
  const auto grab = [this, holder] {
    if (delegate) delegate->listGrabClikCallback(holder);
  };
  place(row, Buttons::create(ButtonKind::crimson, Caption::plunder, {this, grab}), {378, 46});
  return row;
}

void ChipPlayerList::onExit() {
  CommonTouchLayer::onExit();
  // Told here and not in the back button, so the owner also hears of it when the list leaves the
  // screen in another way.
  if (delegate) delegate->chipPlayerListDismiss();
}
