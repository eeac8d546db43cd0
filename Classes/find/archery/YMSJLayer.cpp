/*
 * Draws the archery board from FindLogic and passes shots and choices on to the delegate. arrowId
 * holds the chosen kind; a change of it goes through updateBtnStatus() to resetDataAndFresh(),
 * which renews prizes, count and fee. The result of a shot comes in through showDoArrowAnimi(),
 * and when the flight is over showDoArrowAnimiEnd() shows the award or opens the box to choose
 * from. Until then isAnimi holds back further shots and taps on prizes.
 */
#include "find/archery/YMSJLayer.h"

#include "find/archery/YMSJBoxLayer.h"
#include "find/FindLogic.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/BottomBar.h"
#include "ui/Buttons.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"
#include "ui/RewardTile.h"

namespace {

constexpr Color brown{52, 26, 0};
enum AwardType { plainPrize = 1, rareBox = 2 };  // any other looks like the first and acts like the second

// In the order of ArrowKind, which starts at 1, so a kind's row is looks[kind - 1].
constexpr struct {
  ButtonKind button;
  float buttonX;
  const char *strip, *name;
  float nameX;
} looks[] = {{ButtonKind::goldenArrow, 316, "find/X_UI_BG_06_ban01c.png", "find/X_UI_zmtxt_04c.png", 312},
             {ButtonKind::silverArrow, 190, "find/X_UI_BG_06_ban01b.png", "find/X_UI_zmtxt_04b.png", 186},
             {ButtonKind::woodenArrow, 60, "find/X_UI_BG_06_ban01a.png", "find/X_UI_zmtxt_04a.png", 64}};

const Archery& arrows(int kind) { return FindLogic::getInstance()->getArchery(kind); }

// Looks from copper up to gold: with 0 copper, 2 silver and 1 gold shots left it gives silver.
// With none left, or no state yet, it falls back to copper.
int firstKind() {
  for (const int kind : {copperArrow, silverArrow, goldArrow})
    if (arrows(kind).archerynums() > 0) return kind;
  return copperArrow;
}

std::string awardOf(const ArcheryDrop& drop) {
  return drop.dropboxinfo().empty() ? "" : drop.dropboxinfo(0).awardlist();
}

// Null when the award can't be read as an item; showPrizes() then leaves the place empty.
Sprite* pictureOf(const ArcheryDrop& drop) {
  if (drop.awardtype() == rareBox) return ShopLogic::getBoxHeadImg(drop.imagetype(), drop.imagename(), 0);
  GIFTS_ITEM_INFO item;
  return ShopLogic::genGiftsItemInfo(awardOf(drop), 0, &item) ? makeRewardIcon(item) : nullptr;
}

// DropCtr is shared, so the delegate is cleared lest one set by an earlier user be called for this
// showing.
DropCtr* prepareDrop(const std::string& rewards) {
  DropBoxInfo info;
  info.set_awardlist(rewards);
  auto* drop = DropCtr::getInstance();
  drop->setDropInfo(info);
  drop->setDelegate(nullptr);
  return drop;
}

}  // namespace

YMSJLayer::YMSJLayer(Weak<ProtocolYMSJLayer> delegate) : delegate(delegate) {
  background = place(this, makePicture("find/X_UI_BG_06.png"), {240, 538}, {0.5f, 1});
  place(background, makePicture("find/X_UI_BG_06a.png"), bow);
  Node* controls = place(background, makePicture("find/X_UI_BG_06_ban02.png"), {240, 110}, {0.5f, 0});
  board = place(background, makePicture("find/X_UI_BG_06_ban03.png"), {240, 190}, {0.5f, 0});
  addTabs(controls);
  shotButton =
      place(controls, Buttons::create(ButtonKind::crimson, Caption::shoot, {this, &YMSJLayer::ymsjDoArrowClick}),
            {239, 20}, {0.5f, 0});
  feeLabel = place(controls, makeText("", 16, brown), {340, 45}, {0, 0.5f});
  // Comes last, because it fills the tabs, the board, the shot button and the fee label made
  // above.
  updateBtnStatus(firstKind());
}

void YMSJLayer::addTabs(Node* controls) {
  for (int kind = goldArrow; kind <= copperArrow; ++kind) {
    const auto& look = looks[kind - 1];
    Tab& tab = tabs[kind - 1];
    tab.strip = place(controls, makePicture(look.strip), {0, 278}, {0, 0});
    // The count hangs on the strip, and so is seen only on the chosen tab.
    tab.count = place(tab.strip, makeText("", 16, brown), {look.nameX, 18});
    place(tab.strip, makePicture(look.name), {look.nameX, 30}, {0.5f, 0});
    const auto choose = [this, kind] { updateBtnStatus(kind); };
    tab.button =
        place(controls, Buttons::create(look.button, Caption::none, {this, choose}), {look.buttonX, 298}, {0.5f, 0}, 1);
  }
}

// Needs a kind from 1 to 3, since it indexes tabs with kind - 1. firstKind() and the tab buttons
// give no other.
void YMSJLayer::updateBtnStatus(int kind) {
  arrowId = kind;
  for (const Tab& tab : tabs) {
    const bool isChosen = &tab == &tabs[kind - 1];
    tab.strip->setVisible(isChosen);
    tab.button->setVisible(!isChosen);
  }
  resetDataAndFresh();
}

void YMSJLayer::resetDataAndFresh() {
  showPrizes();
  updateViewArrowNumb();
  feeLabel->setString("花费:" + std::to_string(arrows(arrowId).coinvalue()));
  // Takes away the coin of the last refresh, which would otherwise stay under the new one.
  feeLabel->removeAllChildren();
  // Measured after the new text is set, since the coin stands 2 behind its end.
  const Size size = feeLabel->getContentSize();
  place(feeLabel, CommonSprite::genCoinSpByType(convertCommonTypeToCoinType(arrows(arrowId).cointype())),
        {size.width + 2, size.height / 2}, {0, 0.5f});
}

// Two rows of five.
void YMSJLayer::showPrizes() {
  board->removeAllChildren();
  // Goes together with the clearing of the board, or these pointers would lead to removed nodes.
  prizes = {};
  Node* menu = place(board, OwnCCMenu::menuWithItems({}), {0, 0});
  const auto& drops = arrows(arrowId).drops();
  for (int i = 0; i < std::min<int>(drops.size(), prizes.size()); ++i) {
    Sprite* picture = pictureOf(drops[i]);
    if (!picture) continue;
    auto* item = make<MenuItemSprite>(picture);
    // The tap gets its own copy of the drop, because a later reply may replace the message that
    // `drops` refers to.
    item->onTap({this, [this, drop = drops[i]] { ymsjItemClick(drop); }});
    item->setScale(0.8f);
    // Kept under the drop's own index, so that a shot finds its target by dropIndex even if others
    // have no picture. For i = 7 that is column 2 of the lower row: {227.5, 57}, with order 3.
    prizes[i] = place(menu, item, {53.5f + 87 * (i % 5), i < 5 ? 149.f : 57.f}, 10 - i);
  }
}

void YMSJLayer::updateViewArrowNumb() {
  const Archery& shots = arrows(arrowId);
  // An id outside 1 to 3 would index past the tabs; the label and the button then stay as they
  // are.
  if (shots.archeryid() < goldArrow || shots.archeryid() > copperArrow) return;
  tabs[shots.archeryid() - 1].count->setString("每日" + fraction(shots.archerynums(), shots.archerytotal()) + "次");
  shotButton->setEnabled(shots.archerynums() > 0);
}

// --- Taps

void YMSJLayer::ymsjDoArrowClick() {
  if (!isAnimi && delegate) delegate->ymsjDoArrowClick(arrowId);
}

void YMSJLayer::ymsjItemClick(const ArcheryDrop& drop) {
  if (isAnimi) return;
  // Without a callback the box can only be looked at. This is no choice, even if the same box
  // could be won.
  if (drop.awardtype() != plainPrize) return g_gameMidBg->addChild(make<YMSJBoxLayer>(drop));
  DropCtr* preview = prepareDrop(awardOf(drop));
  preview->setGiftsTitleSpPath("MainLayer/ZHU_UI_txt_b22a.png");
  preview->gotoShowDropInfo(true);
}

// --- What a shot has won

void YMSJLayer::showDoArrowAnimiEnd(int kind, int dropIndex) {
  // Released before the index is checked, so that a result without a valid prize doesn't leave the
  // taps blocked.
  isAnimi = false;
  // FindLogic has had the new count since the reply came; the label catches up only now, after the
  // flight.
  updateViewArrowNumb();
  if (dropIndex < 0 || dropIndex >= arrows(kind).drops_size()) return;
  const ArcheryDrop& drop = arrows(kind).drops(dropIndex);
  drop.awardtype() == plainPrize ? showAward(awardOf(drop)) : openChoice(drop, kind);
}

void YMSJLayer::showAward(const std::string& rewards) {
  DropCtr* drop = prepareDrop(rewards);
  drop->gotoShowDropInfo();
  hideBottomBar(drop->getView());
}

// Nobody knows any more which kind has hit it, so none is named.
void YMSJLayer::showLastDropView() {
  const ArcheryResponse& state = FindLogic::getInstance()->getYmsjInfo();
  // A plain prize needs no choice, so only another kind of last drop is opened. During a flight
  // the end of the shot opens its own box.
  if (!isAnimi && state.has_lastdrop() && state.lastdrop().awardtype() != plainPrize) openChoice(state.lastdrop(), 0);
}

void YMSJLayer::openChoice(const ArcheryDrop& box, int kind) {
  // The end of a shot and a fresh state from the server can both ask for the same box, so a second
  // one isn't opened.
  if (choice) return;
  // The box hangs on g_gameMidBg and not on this panel, so the callback holds the weak delegate
  // instead of `this` and checks it when the choice is made.
  const Callback<int> chosen = [delegate = delegate, kind](int bcid) {
    if (delegate) delegate->ymsjBoxSelectCallback(kind, bcid);
  };
  choice = place(g_gameMidBg, make<YMSJBoxLayer>(box, chosen), {0, 0});
}
