// Cards of the player's in rows of five. A last row asks for more of them, as long as there are any; arrows beside
// them show that more follows below. Its screen is its source:
//
//   grid = place(ground, make<CardGrid>(Size{446, 320}, this), {18, 228});
//   grid->refresh();                    // the cards have changed
//   grid->showMarks();                  // the choice has changed
#pragma once

#include "card/CardDelegates.h"
#include "ui/ShopList.h"

struct CardGridSource {
  virtual ~CardGridSource() = default;
  virtual int getCardCount() const = 0;
  virtual bool hasMoreCards() const = 0;
  virtual MenuItem* makeCard(int index, Callback<MenuItem*> tapped) const = 0;  // makeCardCell(…)
  virtual bool isCardChosen(int index) const = 0;
  virtual Node* makeMark() const;  // over chosen ones; a tick
  virtual void cardTapped(int index) = 0;
  virtual void moreTapped() = 0;
  virtual bool isKnownEmpty() const = 0;  // he has none: they aren't just still to come
};

// The cards of CardListLogic. The screen makes itself that one's delegate.
struct CardListSource : CardGridSource, ProtocolCardListLogic {
  int getCardCount() const override;
  bool hasMoreCards() const override;
  MenuItem* makeCard(int index, Callback<MenuItem*> tapped) const override;
  bool isCardChosen(int index) const override;
  void moreTapped() override;
  bool isKnownEmpty() const override;
};

class CardGrid : public Layer, public ProtocolShopListLayer {
 public:
  CardGrid(Size window, CardGridSource* source);
  void refresh(bool stay = false);  // goes to the start, or stays where the player has scrolled to
  void showMarks();

  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;
  void ChangePosInfoCallBack(int position) override;

 private:
  float cellX(int column) const;
  void tap(int index);
  Weak<CardGridSource> source_;
  ShopList* list_;
  Node *emptyText_, *arrows_;
};
