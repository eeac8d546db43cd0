// Lists of a screen, and pages that are swiped.
#include "Gallery.h"

namespace {

const char* const names[] = {"刘备", "关羽", "张飞", "赵云", "诸葛亮", "马超", "黄忠", "姜维"};

// A page that says what the list and its pages tell.
class Teller : public Layer, public ProtocolCCListView, public ProtocolCCListItemViewLayer {
 public:
  void movestart(int index) override { say("leaving " + std::to_string(index)); }
  void showIndex(int index) override { say("showing " + std::to_string(index)); }
  void itemClick(CCListViewItemLayer* page) override { say("tapped " + std::to_string(page->index)); }

  // Numbers the pages from 0 in the order they are made, and each teller counts for itself. The
  // picture is the first child, which the strip and the cells rely on when they ask for the front
  // one; keep it ahead of texts and buttons.
  CCListViewItemLayer* makePage(Sprite* picture) {
    auto* page = make<CCListViewItemLayer>();
    place(page, picture, {0, 0}, 0, CCListViewItemLayer::pictureTag);
    page->index = made_++;
    page->setDelegate(this);
    return page;
  }
  // Makes this object the list's delegate too, so that it hears of moves as well as of the taps
  // that the pages report.
  CCListView* add(const CCListView::Pages& pages, int direction, Size view, Vec2 position) {
    auto* list = place(this, CCListView::CCListViewWithNodes(pages, direction, view), position);
    list->setDelegate(this);
    return list;
  }

 private:
  int made_ = 0;
};

const Page ring("ring", [](Layer* page) {
  auto* teller = place(page, make<Teller>(), {0, 0});
  CCListView::Pages generals;
  // The files count from 1 and the pages from 0, so h1001 is told as page 0.
  for (int i = 1; i <= 5; ++i)
    generals.push_back(teller->makePage(NetSprite::create("generals/h100" + std::to_string(i) + ".png")));
  auto* list = teller->add(generals, CCListView::horizontal, {480, 200}, {0, 210});
  list->SetScrollMode(CCListView::paging);
  list->SetListMode(CCListView::ring);
});

const Page strip("darkened strip", [](Layer* page) {
  auto* teller = place(page, make<Teller>(), {0, 0});
  CCListView::Pages cards;
  for (int i = 0; i < 4; ++i) {
    auto* card = teller->makePage(makePicture("SH_UI_aban_04b.png"));
    // Stretches the picture alone; the name and the button, added to the card itself, keep their
    // shape.
    card->getChildren().front()->setScale(0.62f, 1.1f);
    place(card, makeText(names[i], 30, {255, 222, 150}), {0, 120});
    place(card, Buttons::create(ButtonKind::green, Caption::ok, {page, [i] { say("confirmed " + std::to_string(i)); }}),
          {0, -150});
    cards.push_back(card);
  }
  // 300 wide from x = 90, so the same 90 of the 480 remain on each side.
  auto* list = teller->add(cards, CCListView::horizontal, {300, 435}, {90, 222});
  list->SetScrollMode(CCListView::paging);
  list->SetListMode(CCListView::darkened);
  list->setScrollShowNum(1);
});

const Page cells("unfolding cells", [](Layer* page) {
  auto* teller = place(page, make<Teller>(), {0, 0});
  CCListView::Pages cells;
  for (const char* name : names) {
    auto* cell = teller->makePage(makePicture("SH_UI_aban_02.png"));
    const Size size = cell->getChildren().front()->getContentSize();
    // The cell is 10 higher than its picture, which leaves a gap to the next one.
    cell->setContentSize({size.width, size.height + 10});
    place(cell, makeText(name, 24), {-60, 0});
    // The captured pointer stays valid, because the names are literals in a static array.
    place(cell, Buttons::create(ButtonKind::green, Caption::ok, {page, [name] { say(std::string("into ") + name); }}),
          {150, 0});
    auto* drops = makePicture("SH_UI_aban_04d.png");
    place(drops, makeText(std::string("掉落 ") + name, 20, {240, 205, 120}), {200, 120});
    // Makes a new sprite at each call, since a node can have only one parent and addOtherLayer
    // takes two of them.
    const auto invisible = [] {
      auto* sprite = makePicture("SH_UI_aban_02.png");
      sprite->setOpacity(0);
      return sprite;
    };
    // The distance between the two middles at which the drops hang right under the picture. With
    // heights of 100 and 60 it would be 80: the picture ends at −50 and the drops begin at −80 +
    // 30 = −50.
    const float half = (size.height + drops->getContentSize().height) / 2;
    cell->addOtherLayer(drops, {0, -half}, invisible(), invisible(), {0, 0});
    cells.push_back(cell);
  }
  // Made without the teller's add, so the list itself has no delegate here; the cells still report
  // their taps to the teller.
  place(page, CCListView::CCListViewWithNodes(cells, CCListView::vertical, {480, 520}, {1, 3}, false), {0, 110});
});

// The list asks this object for the number, the size and the content of its cells. Twelve cells of
// 110 make 1320, more than the 560 of the clip.
class Market : public Layer, public ProtocolShopListLayer {
 public:
  Market() {
    list_->SetListBoxClip({0, 0}, {440, 560});
    list_->setDelegate(this);
    list_->setSelectUpdata(1);
    // Comes after setDelegate, so the list has somebody to ask when it updates.
    list_->UpdataInf();
    place(this, list_, {20, 120});
  }
  int getCellCount(ShopList*) override { return 12; }
  Size getCellSize(ShopList*) override { return {440, 110}; }
  void addCell(int i, Layer* cell, ShopList* list) override {
    // The selected cell gets a bronze ground, so the choice shows only in cells that are built
    // after it. At 104 the ground leaves 6 of the cell's height free.
    place(cell, MBasicLayer::create(list->getSelectIdx() == i ? FrameStyle::bronze : FrameStyle::parchment, 440, 104),
          {0, 0}, {0, 0});
    place(cell, makeText(names[i % 8] + std::to_string(i), 22, {90, 40, 10}), {30, 52}, {0, 0.5f});
    // The button is placed on its cell first and then handed to the list with the cell's index.
    list->addMenuChild(
        place(cell,
              Buttons::create(ButtonKind::green, Caption::ok, {this, [i] { say("bought " + std::to_string(i)); }}),
              {350, 52}),
        i);
  }

 private:
  ShopList* list_ = make<ShopList>();
};
const Page market("shop list", [](Layer* page) { place(page, make<Market>(), {0, 0}); });

}  // namespace
