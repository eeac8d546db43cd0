/*
 * Shows a set of gifts either as a grid inside a tip box or as a list in a window of its own.
 * Delegate supplies the number of gifts and the data of each, so it has to be set before setInfo
 * or setListInfo is called. Both clear the view first, so a second call replaces what was shown,
 * and both share the tiles and the closing.
 */
#include "shop/GiftsInfoView.h"

#include "data/Records.h"
#include "ui/RewardTile.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr int columns = 4;
// Rounds up, so a started row counts: 4 gifts take one row, 5 take two, none take none.
constexpr int rowsOf(int count) { return (count + columns - 1) / columns; }

constexpr Size gridCell{100, 110};
constexpr int gridLimit = 8;  // more of them scroll
constexpr Size listCell{104, 138};
constexpr Color brown{82, 37, 10};  // on the light ground of the list; the grid's is dark

}  // namespace

GiftsInfoView::GiftsInfoView() { holdPopUps(this); }

// Gives null when Delegate has no gift at that index. A long name is fitted to the width, since
// neighbours stand close together.
Node* GiftsInfoView::makeTile(int index, float nameWidth, Color nameColor) {
  GIFTS_ITEM_INFO item;
  if (!Delegate->getGiftsInfoByIdx(this, index, &item)) return nullptr;
  Sprite* tile = makeCountedRewardTile(item);
  const Size size = tile->getContentSize();
  fitWidth(place(tile, makeText(item.name, 16, nameColor), {size.width / 2, -3}, {0.5f, 1}), nameWidth);
  return tile;
}

// Delegate hears of it first, while the view is still in place; the removal comes last because the
// view may not outlive it.
void GiftsInfoView::close() {
  if (Delegate) Delegate->giftsInfoViewClose(this);
  removeFromParent();
}

// --- The grid

Node* GiftsInfoView::makeGrid(int count) {
  constexpr float nameWidth = 110, low = 20;
  auto* grid = make<Node>();
  grid->setContentSize({columns * gridCell.width, rowsOf(count) * gridCell.height});
  for (int i = 0; i < count; ++i) {
    // A single gift stands in the middle of the full width, at 200, not in the first column.
    const float x = count == 1 ? grid->getContentSize().width / 2 : (i % columns + 0.5f) * gridCell.width;
    // Rows fill from the top while y grows upwards. With 6 gifts in two rows, the first stands at
    // 130 and the last, index 5, at 20.
    const float y = (rowsOf(count) - 1 - i / columns) * gridCell.height + low;
    if (Node* tile = place(grid, makeTile(i, nameWidth, white), {x, y}, {0.5f, 0})) tile->setScale(0.9f);
  }
  return grid;
}

void GiftsInfoView::setInfo(const std::string& title) {
  removeAllChildren();
  if (!Delegate) return;
  const int count = Delegate->getGiftsCount(this);

  auto* box = make<CommonTipBox>();
  std::string words = title, picture;
  // A title picture wins over words; failing that, the given title is used, and Delegate is asked
  // for one only when that is empty.
  if (Delegate->getGiftsTitleSpName(this, &picture) && !picture.empty()) {
    box->setTitleSpName(picture);
  } else {
    if (words.empty()) Delegate->getGiftsTitleName(this, &words);
    box->setTitle(words);
  }
  box->setMidLayer(makeGrid(count));
  if (count > gridLimit) box->setType(2);
  box->setMidBtn(ButtonKind::green, Caption::ok, {this, &GiftsInfoView::close});
  box->setOpenAnimi(true);
  box->initUI();
  addChild(box);
}

// --- The list

class GiftsInfoView::GiftsInfoList : public ListBoxClass {
 public:
  // A row of four gifts is one item of the list box, so its length is counted in rows.
  GiftsInfoList(GiftsInfoView* view, int count, float height) : view_(view), count_(count) {
    SetListBoxClip({0, 0}, {416, height});
    SetListBoxInf(vertical, rowsOf(count), listCell.height);
  }
  void ShowItems(int row, Layer* cell) override {
    constexpr float nameWidth = 86, low = 36;
    // The last row may be short: of 10 gifts, row 2 shows only 8 and 9.
    for (int i = row * columns; i < std::min((row + 1) * columns, count_); ++i)
      place(cell, view_->makeTile(i, nameWidth, brown), {i % columns * listCell.width, low}, {0, 0});
  }

 private:
  GiftsInfoView* const view_;
  const int count_;
};

void GiftsInfoView::setListInfo(const std::string& title) {
  removeAllChildren();
  if (!Delegate) return;
  const int count = Delegate->getGiftsCount(this);
  // More than eight gifts get a taller window. Both heights leave the same 150 around the list:
  // 555 less 405, and 420 less 270.
  const bool isHigh = count > gridLimit;

  addShade(this);
  const Size size{436, isHigh ? 555.f : 420.f};
  auto* panel = place(this, MBasicLayer::create(FrameStyle::window, size.width, size.height),
                      {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f}, {0.5f, 0.5f});
  for (const bool right : {false, true})
    placePicture(panel, {"SH_UI_11c.png", {right ? size.width - 110 : 110, size.height - 10}, {0.5f, 1}, 1, right});
  place(panel, makeText(title, 24, brown), {size.width / 2, size.height - 16}, {0.5f, 1});
  place(panel, Buttons::create(ButtonKind::green, Caption::boxOk, {this, &GiftsInfoView::close}, -129),
        {size.width / 2, 10}, {0.5f, 0});
  place(panel, make<GiftsInfoList>(this, count, isHigh ? 405.f : 270.f), {12, 90});
  if (OpenAnimi) springOpen(panel);
}
