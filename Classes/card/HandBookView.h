// The compendium: all generals by country, all equipment by kind, all skills. What the player has never had is dimmed.
// A tap asks the owner for the page about it. Without a button of its own to close: the bottom bar leads away.
#pragma once

#include "app/Property.h"
#include "card/CardDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/ShopList.h"
#include "ui/TabButton.h"

class HandBookView : public CommonTouchLayer, public ProtocolShopListLayer, public TabButtonDelegate {
 public:
  HandBookView();
  PROPERTY(Weak<ProtocalHandBookView>, Delegate)

  // The entries, in rows of four
  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;

  // The strip below the main tabs: countries, kinds of equipment, kinds of skills
  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  Sprite* getTabButtonHiliItem(TabButton*) override;
  Sprite* getTabButtonNormalItem(TabButton*) override;
  void tabButtonAction(int index, TabButton*) override;

 private:
  struct Entry {
    int id = 0;
    std::string name;
    Sprite* picture = nullptr;                          // null: the place stays empty
    void (ProtocalHandBookView::*open)(int) = nullptr;  // null: can't be tapped
  };
  Entry entryAt(int index) const;
  template <class Row>
  Entry cardEntry(const Row* row, bool isRecorded, const char* folder, void (ProtocalHandBookView::*open)(int)) const;
  int getCellItemCount() const;
  int getSubTabCount() const;
  const char* titleOf(int subTab) const;
  void updateTab(int tab);
  void showSubTab(int index);
  void skip(bool (TabButton::*way)());

  int mainIndex = 0;  // generals, equipment, skills
  int subIndex = 0;
  TabButton* subTabButton;
  ShopList* bookList;
};
