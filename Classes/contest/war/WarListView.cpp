/*
 * Fills a sliding panel with one of two lists that WarLogic keeps; kind is fixed at construction
 * and decides which. updataView builds the title layer and the list box when they are missing,
 * then redraws the title and has the list refreshed. The list box asks back for count, size and
 * cells, and these answers read entries() afresh, so the rows aren't copied into a second list
 * here. Taps on a row's button go on to the delegate.
 */
#include "contest/war/WarListView.h"

#include "app/NumberTexts.h"
#include "app/TextTools.h"
#include "contest/war/WarLogic.h"
#include "ui/ui.h"

namespace {

constexpr Color headInk{52, 27, 0}, ink{50, 26, 0};
enum Swipe { anyWay, toTheRight, toTheLeft };

// These x positions follow the columns of addRank (24, 102, 202 and 286), so a column and its head
// have to be moved together.
constexpr struct {
  const char* text;
  float x;
} columnHeads[] = {{"排名", 30}, {"勇名", 100}, {"昵称", 196}, {"等级", 284}};

std::string nameOf(const Enemy& player) { return oneLine(beginningOf(player.nickname(), 60)); }

// The sign of the fame is dropped, as iswin alone chooses between gain and loss: a lost fight with
// -12 reads as a loss of 12, and with 0 the fame isn't mentioned. Widening to 64 bits before abs
// keeps the smallest 32-bit number from overflowing.
std::string whatHappened(const Enemy& record) {
  const std::string attack = "玩家 " + nameOf(record) + " 挑战你";
  const int64_t fame = std::abs(int64_t{record.lostcouragevalue()});
  if (record.iswin())
    return attack + "，我方将士众志成城，成功将其击退" + (fame ? "，增加" + std::to_string(fame) + "勇名！" : "！");
  if (!fame) return attack + ",我方将士顽强抵抗，仍然落败！";
  return attack + "，我方将士顽强抵抗，仍然落败，减少" + std::to_string(fame) + " 勇名！";
}

}  // namespace

WarListView::WarListView(Kind kind, Weak<ProtocalWarView> delegate) : kind(kind), delegate(delegate) {
  setDirection(kind == records);
  setTitlePath(kind == records ? "war/ZBN_bg_logo02.png" : "war/ZBN_bg_logo03.png");
  setIsCommonMoveViewTouchRemove(true);
  initUi();
}

void WarListView::updataView() {
  if (!list) {
    titleBarLayer = place(getBg(), make<Node>(), {18, 412});
    list = place(getBg(), make<ShopList>(), {14, 10});
    list->SetListBoxClip({0, 0}, {424, 400});
    list->setPlayCartoon(false);
    list->setDelegate(this);
    list->setIsTouchRemove(true);
    list->setTouchRemoveDirection(kind == records ? toTheLeft : toTheRight);
    list->setListBoxClassDelegate(this);
  }
  updataTitleBar();
  list->UpdataInf();
  // This is set on every update, so a ranking that was empty at first goes back to toTheLeft once
  // its entries have come.
  const bool noListToSwipe = kind == ranking && entries().empty();
  setTouchRemoveCommonMoveViewDirection(noListToSwipe ? anyWay : toTheLeft);
}

void WarListView::updataTitleBar() {
  titleBarLayer->removeAllChildren();
  if (kind == records)
    place(titleBarLayer, makeText("最近" + std::to_string(entries().size()) + "条记录", 16, headInk), {227, 17});
  else
    for (const auto& [text, x] : columnHeads) place(titleBarLayer, makeText(text, 16, headInk), {x, 18});
}

const std::vector<Enemy>& WarListView::entries() const {
  return kind == records ? WarLogic::getInstance()->getRecords() : WarLogic::getInstance()->getRanking();
}

int WarListView::getCellCount(ShopList*) { return static_cast<int>(entries().size()); }

Size WarListView::getCellSize(ShopList*) { return kind == records ? Size{442, 100} : Size{420, 68}; }

void WarListView::addCell(int index, Layer* cell, ShopList*) {
  // An index beyond the end leaves the cell empty instead of reading past the vector.
  if (index >= std::ssize(entries())) return;
  kind == records ? addRecord(entries()[index], index, cell) : addRank(entries()[index], index, cell);
}

void WarListView::addRecord(const Enemy& record, int index, Layer* cell) {
  Sprite* row = place(cell, makePicture("Team/ZR_ui_ban_02.png"), {0, -6}, {0, 0});
  place(row, makeText(ageOf(record.fighttime()), 16, headInk), {360, 28});
  place(row, CCLabelSTF::labelWithString(whatHappened(record), {260, 2}, {0, 0}, "Arial", 16), {30, 56}, {0, 0.5f})
      ->setColor(ink);
  if (record.boxtype() < goldChest || record.boxtype() > woodChest) return;

  // The record is captured by value: a new reply replaces the vector behind entries(), and a
  // reference into it would dangle by the time of the tap.
  const auto avenge = [this, record] {
    if (delegate) delegate->gotoWarBack(record);
  };
  auto* revenge = Buttons::create(ButtonKind::crimson, Caption::fightBack, {this, avenge});
  // Without a revenge to take the button stays in view but disabled; WarLogic clears this flag
  // once a revenge is won.
  revenge->setEnabled(record.isbeatback());
  revenge->setPosition(360, 60);
  list->addMenuChild(revenge, index);
}

void WarListView::addRank(const Enemy& player, int index, Layer* cell) {
  Sprite* row = place(cell, makePicture("war/ZBN_bg_02.png"), {0, -12}, {0, 0});
  // width is the room handed to fitWidth. The nickname, centred on 202 with 120 of room, spans 142
  // to 262 and so ends before the level's column, which begins at 266.
  const auto addColumn = [row](const std::string& text, float x, float anchorX, float width) {
    fitWidth(place(row, makeText(text, 16, ink), {x, 41}, {anchorX, 0.5f}), width);
  };
  addColumn(std::to_string(player.orderno()), 24, 0, 56);
  addColumn(std::to_string(player.couragevalue()), 102, 0.5f, 64);
  addColumn(nameOf(player), 202, 0.5f, 120);
  addColumn(std::to_string(player.lv()), 286, 0.5f, 40);

  const auto look = [this, player] {
    if (delegate) delegate->gotoLookTeam(player.userid(), player.nickname());
  };
  auto* lineup = Buttons::create(ButtonKind::crimson, Caption::lineup, {this, look});
  lineup->setPosition(362, 29);
  list->addMenuChild(lineup, index);
}
