/*
 * Draws the affairs screen from what ArmyLogic holds and sends taps to the delegate. The
 * constructor builds the fixed parts; the guild's figures and the rows of affairs are then filled
 * in by changeArmyGroupInfo() and updateView(), which the owner calls again after a reply. Both
 * read ArmyLogic anew, so the data must be stored before they are called. The list asks for its
 * rows through addRow(), which lets makeAffair() turn an index into a tile.
 */
#include "army/affairs/ArmyInternalView.h"

#include "app/NumberTexts.h"
#include "army/affairs/ArmyUpgradeDialog.h"
#include "army/ArmyClock.h"
#include "army/ArmyCommonView.h"
#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "ui/CommonPtLayer.h"
#include "ui/CommonSprite.h"
#include "ui/HeroBlood.h"
#include "ui/MBasicLayer.h"
#include "ui/TitleBars.h"

using std::to_string;

namespace {

constexpr int perRow = 3;

// What the guild has, and what its next level needs. Without a next level the bar is full.
std::pair<int, int> buildValuesOf(const ArmyLogic& guild) {
  const int built = guild.getMyArmy().armygroupproperty().armybuildvalue();
  return {built, guild.armyUpgrade ? guild.armyUpgrade->upgradebuildvalue() : built};
}

void addLock(Node* tile, const ArmyGroupInternal& affair) {
  const float middle = tile->getContentSize().width / 2;
  fitWidth(place(tile, makeText(shownName(affair.name()), 16, white, armyFont), {middle, 82}, {0.5f, 0}), 120);
  place(tile, makeText("军团" + to_string(affair.openlevel()) + "级开启", 14, yellow, armyFont), {middle, 7},
        {0.5f, 0});
}

void addState(Node* tile, const ArmyGroupInternal& affair) {
  Sprite* banner = place(tile, makePicture("Army/NWG_ui_ban_02.png"), {tile->getContentSize().width / 2, 3}, {0.5f, 0});
  Label* state = placeInMiddle(banner, makeText("今日内务已完成", 14, white, armyFont));
  // Nothing left today: the banner keeps its text, and there is neither a badge nor a countdown.
  if (affair.limitcount() <= 0) return;
  Sprite* badge = place(tile, makePicture("Army/NWG_ui_ban_03.png"), {109, 72}, {0.5f, 0});
  BitmapLabel* count = placeInMiddle(badge, make<BitmapLabel>(to_string(affair.limitcount()), "Font/coinNum.fnt"));
  count->setAnchorPoint(digitsAnchor(count, 0.5f, 9));
  fitWidth(count, 28);
  // The label shows the time left until the affair is ready, then the invitation to tap. The tile
  // isn't disabled while it runs; ArmyCtr::doInternalClick() turns such a tap down with a tip.
  countDown(state, ArmyLogic::getInstance()->getReadyTime(affair),
            [state](int64_t left) { state->setString(left > 0 ? clockText(left) : "点击进行内务"); });
}

}  // namespace

ArmyInternalView::ArmyInternalView(Weak<ProtocalArmyInternalView> delegate) : delegate_(std::move(delegate)) {
  place(this, PlayerInfoBar::create(), {0, 665}, {0, 0});
  place(this, Buttons::create(ButtonKind::red, Caption::back, {this, &ArmyScreen::close}), {12, 615}, {0, 0});
  Node* frame = place(this, CommonPtLayer::create(468, 610, "find/SH_UI_08.png", 0.7f), {6, 4}, {0, 0});
  Node* top = place(frame, MBasicLayer::create(FrameStyle::cream, 458, 158), {5, 446}, {0, 0});
  Node* information = placeInMiddle(top, MBasicLayer::create(FrameStyle::gold, 444, 144));
  // Without a guild the frame stays empty and the member pointers null, which is why the public
  // methods test them first.
  if (!ArmyLogic::getInstance()->myArmyGroup) return;
  addInformation(information);

  Node* panel = place(frame, MBasicLayer::create(FrameStyle::cream, 458, 340), {5, 102}, {0, 0});
  // addRow() reaches the list through internalList_, so rows are asked for by updateView(), once
  // the member is set.
  internalList_ = place(panel, make<ArmyList>(Size{446, 326}, 112, [this](int row, Layer*) { addRow(row); }), {6, 7});
  updateView();
  place(frame, make<ArmyCommonView>(), {5, 6}, {0, 0});
}

// --- The guild

void ArmyInternalView::addInformation(Node* panel) {
  const ArmyLogic* guild = ArmyLogic::getInstance();
  const std::string& badge = guild->getMyArmy().badge().name();
  place(panel, makePicture(badge.empty() ? "Army/CJ_ui_icon_01.png" : badge), {44, 105})->setScale(0.7f);
  place(panel, makeText("军团等级", 16, armySlate, armyFont), {84, 120}, {0, 0.5f});
  level_ = place(panel, makeText("", 16, armySlate, armyFont), {158, 120}, {0, 0.5f});
  const auto [built, needed] = buildValuesOf(*guild);
  expBuild_ = place(panel, HeroBlood::createWithNumb(0, 240, built, needed), {82, 92}, {0, 0.5f});
  donateBtn_ = place(
      panel,
      Buttons::create(ButtonKind::smallGreen, Caption::donate, tell(delegate_, &ProtocalArmyInternalView::donateClick)),
      {434, 106}, {1, 0.5f});
  donateBtn_->setEnabled(!guild->isLimitForDonate);

  Sprite* banner = place(panel, makePicture("Army/NWG_ui_ban_01.png"), {222, 6}, {0.5f, 0});
  outlook_ = place(banner, make<Node>(), {14, 33});
  upgradeBtn_ = place(banner,
                      Buttons::create(ButtonKind::smallGreen, Caption::guildUpgrade,
                                      tell(delegate_, &ProtocalArmyInternalView::upgradeArmyClick)),
                      {427, 33}, {1, 0.5f});
  // Fills the level and the lines, left empty above; the widgets it writes to must exist by now.
  changeArmyGroupInfo();
}

void ArmyInternalView::changeArmyGroupInfo() {
  // level_ stands for the other widgets of the panel too: addInformation() makes them together.
  if (!level_) return;
  const ArmyLogic* guild = ArmyLogic::getInstance();
  const ArmyGroupProperty& figures = guild->getMyArmy().armygroupproperty();
  const ArmyGroupUpgrade next = guild->armyUpgrade.value_or(ArmyGroupUpgrade());
  const bool canRise = figures.levelvalue() < figures.maxlevel();
  level_->setString("LV." + to_string(figures.levelvalue()));
  const auto [built, needed] = buildValuesOf(*guild);
  expBuild_->setNumb(built, needed);
  expBuild_->setPercent(built, needed, 0.3f);
  upgradeBtn_->setEnabled(canRise);

  // Without this, the old lines would stay under the new ones.
  outlook_->removeAllChildren();
  const auto addLine = [this](const std::string& text, Color color, float y) {
    fitWidth(place(outlook_, makeText(text, 16, color, armyFont), {0, y}, {0, 0.5f}), 320);
  };
  // At the top level one line sits in the middle; otherwise two lie 12 above and below it.
  if (!canRise) return addLine("军团已提升到最大等级", armySlate, 0);
  addLine("提升军团等级可以增加军团人数上限", armySlate, 12);
  addLine(ArmyUpgradeDialog::missingBuildValue(next, built), namePurple, -12);
}

void ArmyInternalView::endDonating() {
  if (donateBtn_) donateBtn_->setEnabled(false);
}

// --- The affairs

void ArmyInternalView::updateView() {
  // Rounded up: 6 affairs give (6 + 2) / 3 = 2 rows, 7 give 3, none gives 0.
  if (internalList_) internalList_->showInPlace((ArmyLogic::getInstance()->internalList.size() + perRow - 1) / perRow);
}

void ArmyInternalView::addRow(int row) {
  auto* menu = OwnCCMenu::menuWithItems({});
  // Of 7 affairs the last row asks for indexes 6, 7 and 8; makeAffair() returns null for those
  // past the end.
  for (int column = 0; column < perRow; ++column)
    place(menu, makeAffair(row * perRow + column), {5 + 153.f * column, 3}, {0, 0});
  internalList_->addMenuChild(menu, row);
}

MenuItem* ArmyInternalView::makeAffair(int index) {
  const ArmyGroupInternal* affair = entryAt(ArmyLogic::getInstance()->internalList, index);
  if (!affair) return nullptr;
  // An open affair without an icon name is shown as locked, too.
  const bool isUsable = affair->isopen() && !affair->iconname().empty();
  // tell() takes the affair by value, so the tile's handler keeps its own copy and doesn't depend
  // on the list entry, which a later reply may replace.
  auto* tile = make<MenuItemSprite>(makePicture(isUsable ? affair->iconname() : "Army/NWG_ui_icon_z01.png"), nullptr,
                                    nullptr, tell(delegate_, &ProtocalArmyInternalView::doInternalClick, *affair));
  tile->setEnabled(isUsable && affair->limitcount() > 0);
  isUsable ? addState(tile, *affair) : addLock(tile, *affair);
  return tile;
}
