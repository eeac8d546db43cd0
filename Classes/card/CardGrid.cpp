/*
 * Lays a source's cards out in rows of five inside a scrolling list and keeps marks over the
 * chosen ones. The grid holds no cards itself: its list callbacks read the source whenever they
 * are called, so the source has to be up to date before refresh(). A tap goes through tap() to the
 * source, which records the choice and then has showMarks() redraw the marks. CardListSource is a
 * source that answers from the shared CardListLogic.
 */
#include "card/CardGrid.h"

#include "card/CardCell.h"
#include "card/CardListLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"
#include "ui/TextView.h"

namespace {

// Marks carry the tags 100 to 104, one for each column, so that showMarks() can find them again
// within a row.
constexpr int columns = 5, firstMarkTag = 100;
constexpr float rowHeight = 102, sideMargin = 12, cellY = 1;
constexpr float cellScale = 0.74f, headSize = 88 * cellScale, nameHeight = 44 * cellScale;
constexpr Color brown{81, 43, 17};
constexpr const char* nothing =
    "报告主公，现在这里空空如也，您可以：\n1、到天下和副本跑跑任务\n2、到招贤里试试运气\n3、尝试整理一下排序规则";

Node* makeMoreArrow() {
  return AnimationLayer::create({"Card/QHS_ui_obj_01a.png", "Card/QHS_ui_obj_01b.png", "Card/QHS_ui_obj_01c.png",
                                 "Card/QHS_ui_obj_01d.png", "Card/QHS_ui_obj_01e.png"},
                                0.08f, {9, 29});
}

}  // namespace

// On the corner, so that the card can still be recognised.
Node* CardGridSource::makeMark() const {
  auto* mark = make<Node>();
  place(mark, makePicture("Card/JY_UI_obj_01.png"), {-22, 19})->setScale(0.62f);
  return mark;
}

// --- The cards of CardListLogic

static CardListLogic* listed() { return CardListLogic::getInstance(); }

int CardListSource::getCardCount() const { return listed()->getCardCount(); }
bool CardListSource::hasMoreCards() const { return listed()->getHasMore(); }
// Before a page has come, a count of zero only means that the cards are still awaited.
bool CardListSource::isKnownEmpty() const { return listed()->isLoaded() && getCardCount() == 0; }
// The card id has to be passed on again, as a request sends only the id it is given.
void CardListSource::moreTapped() { listed()->cardListRequest(listed()->getCardId()); }

MenuItem* CardListSource::makeCard(int index, Callback<MenuItem*> tapped) const {
  return listed()->isOfGenerals() ? makeCardCell(listed()->getGeneralList()[index], std::move(tapped))
                                  : makeCardCell(listed()->getEquipmentList()[index], std::move(tapped));
}

bool CardListSource::isCardChosen(int index) const {
  // A single choice is a position in the list, while several are remembered by card id.
  const bool isSingle = listed()->getCardSelectType() == CardListLogic::single;
  return isSingle ? index == listed()->getCardRadioIndex() : listed()->isCurIdSelected(index);
}

// --- The grid

CardGrid::CardGrid(Size window, CardGridSource* source) : source_(source) {
  setContentSize(window);
  list_ = make<ShopList>();
  list_->SetListBoxClip({0, 0}, {window.width, window.height});
  list_->setDelegate(this);
  place(this, list_, {0, 0});
  auto* text = make<TextView>(Size{400, 120});
  text->setText(nothing, 8, bold, 16, brown);
  emptyText_ = place(this, text, {window.width / 2, 0}, {0.5f, 0.5f});
  emptyText_->setVisible(false);
  arrows_ = place(this, make<Node>(), {0, 36});
  for (const float x : {-8.f, window.width - 10}) place(arrows_, makeMoreArrow(), {x, 0});
  arrows_->setVisible(false);
}

void CardGrid::refresh(bool stay) {
  emptyText_->setVisible(source_->isKnownEmpty() && !source_->hasMoreCards());
  const float free = getContentSize().height - (source_->hasMoreCards() ? rowHeight : 0);
  emptyText_->setPosition(getContentSize().width / 2, free / 2);
  // They stay hidden until the list reports its position to ChangePosInfoCallBack().
  arrows_->setVisible(false);
  if (stay)
    list_->UpdataMoreInf();
  else
    list_->UpdataInf();
}

// --- Rows

float CardGrid::cellX(int column) const {
  // Spreads the heads evenly between the margins. With a width of 446 a head is 65.12 wide, so the
  // columns lie 89.22 apart; the last begins at 368.88 and ends at 434, which is 12 short of the
  // edge.
  return sideMargin + column * (getContentSize().width - 2 * sideMargin - headSize) / (columns - 1);
}

Size CardGrid::getCellSize(ShopList*) { return {getContentSize().width, rowHeight}; }

int CardGrid::getCellCount(ShopList*) {
  // Rounds up to whole rows: 11 cards take three, and the row that asks for more makes four.
  // Without cards only that last row can remain.
  return (source_->getCardCount() + columns - 1) / columns + source_->hasMoreCards();
}

void CardGrid::addCell(int row, Layer* cell, ShopList* list) {
  auto* menu = OwnCCMenu::menuWithItems({});
  if (source_->hasMoreCards() && row == getCellCount(list) - 1) {
    const Callback<MenuItem*> more{this, [this] { source_->moreTapped(); }};
    place(menu, makeMoreButton(source_->getCardCount() > 0, more), {getContentSize().width / 2, rowHeight / 2});
    return list->addMenuChild(menu, row);
  }
  // The last row may be short: with 12 cards, row 2 runs from index 10 up to, but not including,
  // 12.
  const int first = row * columns, end = std::min(first + columns, source_->getCardCount());
  for (int index = first; index < end; ++index) {
    MenuItem* card = source_->makeCard(index, {this, [this, index] { tap(index); }});
    card->setScale(cellScale);
    place(menu, card, {cellX(index % columns), cellY}, {0, 0});
  }
  // The row has to be in the list before its marks are set, since showMarks() looks it up there.
  list->addMenuChild(menu, row);
  showMarks();
}

void CardGrid::ChangePosInfoCallBack(int position) {
  // Rows that just fit don't scroll: in a window 306 high three rows fill it exactly, and only a
  // fourth brings out the arrows.
  const bool scrolls = static_cast<float>(list_->getItemCount()) * rowHeight > getContentSize().height;
  arrows_->setVisible(scrolls && position != ListBoxClass::atEnd);
}

// --- Choosing

// The cards may have gone since their cells were made.
void CardGrid::tap(int index) {
  if (source_ && index < source_->getCardCount()) source_->cardTapped(index);
}

// Compares each card's mark with the choice and changes only what differs, so repeated calls don't
// stack marks. Rows that have no layer are passed over; addCell() calls this again when it makes
// one.
void CardGrid::showMarks() {
  for (int index = 0; index < source_->getCardCount(); ++index) {
    Layer* row = list_->GetItemLayer(index / columns);
    if (!row) continue;
    const int column = index % columns, tag = firstMarkTag + column;
    const bool isMarked = row->getChildByTag(tag);
    if (isMarked && !source_->isCardChosen(index)) row->removeChildByTag(tag);
    if (!isMarked && source_->isCardChosen(index))
      place(row, source_->makeMark(), {cellX(column) + headSize / 2, cellY + nameHeight + headSize / 2}, 1, tag);
  }
}
