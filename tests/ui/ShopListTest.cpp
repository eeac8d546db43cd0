/*
 * Fills a ShopList through its delegate and checks selection, scrolling and what a tap may do to
 * it. Bag is that delegate: it answers for the number, size and content of the cells and records
 * clicks, rebuilds and the reported position. A changed count takes effect when the test calls
 * UpdataInf or UpdataMoreInf. Of these, UpdataMoreInf keeps the place scrolled to.
 */
#include "ui/Widgets.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A screen with ten cells of 100 in a window of 300.
class Bag : public Layer, public ProtocolShopListLayer {
 public:
  Bag() {
    list->SetListBoxClip({0, 0}, {400, 300});
    list->setPlayCartoon(false);
    list->setDelegate(this);
    place(this, list, {0, 0});
  }
  int getCellCount(ShopList*) override { return count; }
  Size getCellSize(ShopList*) override { return {400, 100}; }
  void addCell(int index, Layer* cell, ShopList*) override {
    place(cell, makeText("cell " + std::to_string(index), 20), {200, 50});
    // Cell 0 stands for the whole list: while it is among the cells built, its fillings count the
    // rebuilds.
    if (index == 0) ++fillings;
  }
  bool clickCell(int index, Layer*, ShopList*) override {
    clicked.push_back(index);
    if (onClick) onClick();
    return handled;
  }
  void ChangePosInfoCallBack(int now) override { position = now; }

  ShopList* list = make<ShopList>();
  int count = 10, fillings = 0, position = -1;
  // The answer to a click: true means the owner has dealt with it, and the cells are not built
  // anew.
  bool handled = false;
  std::vector<int> clicked;
  std::function<void()> onClick;
};

class ShopListTest : public Widgets {
 protected:
  void SetUp() override {
    Widgets::SetUp();
    scene->addChild(bag);
    bag->list->UpdataInf();
  }
  Ref<Bag> bag = make<Bag>();
};

TEST_F(ShopListTest, BuildsTheCellsAnewWhenAnotherIsSelected) {
  bag->list->setSelectUpdata(1);
  for (const char* cell : {"cell 1", "cell 1", "cell 2"}) tap(cell);
  EXPECT_THAT(bag->clicked, ElementsAre(1, 1, 2));
  EXPECT_EQ(bag->list->getSelectIdx(), 2);
  EXPECT_EQ(bag->list->getLastIdx(), 1);
  // One filling in SetUp, one for cell 1 and one for cell 2 make 3.
  EXPECT_EQ(bag->fillings, 3);  // the second tap changed nothing
  bag->handled = true;
  tap("cell 0");
  EXPECT_EQ(bag->fillings, 3);
}

TEST_F(ShopListTest, StaysWhereThePlayerHasScrolledTo) {
  drag({200, 50}, {200, 250}, 0.2f);
  pass(3);
  const Vec2 position = bag->list->GetmLayerPosition();
  EXPECT_GT(position.y, 150);
  ++bag->count;
  bag->list->UpdataMoreInf();
  EXPECT_EQ(bag->list->GetmLayerPosition(), position);
  bag->count = 8;  // now it ends before that
  bag->list->UpdataMoreInf();
  // Eight cells of 100 in a window of 300 end at 800 - 300 = 500.
  EXPECT_EQ(bag->list->GetmLayerPosition().y, 500);
  const int fillings = bag->fillings;
  bag->list->UnShowShopList();
  EXPECT_FALSE(find("cell 3"));
  bag->list->ToShowShopList();
  EXPECT_TRUE(find("cell 0"));  // at the start again, and nothing built anew
  EXPECT_EQ(bag->fillings, fillings);
}

TEST_F(ShopListTest, ATapMayRefillEmptyOrRemoveIt) {
  // The refill replaces the very cell whose tap is being handled; the next tap shows that the list
  // still works.
  bag->onClick = [this] { bag->list->UpdataInf(); };
  tap("cell 2");
  tap("cell 1");
  bag->onClick = [this] {
    bag->count = 0;
    bag->list->UpdataInf();
  };
  tap("cell 0");
  EXPECT_FALSE(bag->list->isVisible());
  // Showing an empty list leaves it hidden; it needs cells first.
  bag->list->ToShowShopList();
  EXPECT_FALSE(bag->list->isVisible());
  bag->count = 10;
  bag->list->UpdataInf();
  bag->list->setSelectUpdata(1);
  bag->onClick = [this] { bag->removeFromParent(); };
  tap("cell 2");
  pass(1);
  EXPECT_THAT(bag->clicked, ElementsAre(2, 1, 0, 2));
}

TEST_F(ShopListTest, KeepsTheOneThingThatItScrolls) {
  auto* text = makeText("a long help", 20);
  text->setContentSize({400, 1000});
  bag->list->setCellNode(text);
  bag->list->setScrollDirection(ShopList::vertical);
  // Refilling clears the cells, yet the one node set from outside has to survive it each time. It
  // counts as a single cell, although the delegate would answer 10.
  for (int i = 0; i < 3; ++i) {
    bag->list->UpdataInf();
    step();
  }
  EXPECT_EQ(bag->list->getCellNumb(), 1);
  EXPECT_TRUE(find("a long help"));
}

TEST_F(ShopListTest, ScrollsSideways) {
  bag->list->setScrollDirection(ShopList::horizontal);
  bag->list->SetListBoxClip({0, 0}, {400, 100});
  bag->list->UpdataInf();
  EXPECT_TRUE(find("cell 0"));
  // A cell is as wide as the window, 400. The drag covers 250, and the glide must carry cell 0 the
  // rest of the way out.
  drag({300, 50}, {50, 50}, 0.2f);
  pass(3);
  EXPECT_FALSE(find("cell 0"));
}

TEST_F(ShopListTest, AnEmptiedListIsAtItsStart) {
  bag->list->SetItemsBegin(1);
  // Makes sure that the end was reported first; otherwise the start expected below could be an old
  // value.
  ASSERT_EQ(bag->position, ListBoxClass::atEnd);
  bag->count = 0;
  bag->list->UpdataInf();
  EXPECT_EQ(bag->position, ListBoxClass::atStart);
}

}  // namespace
