// The copies, a tab for each of three types. A copy is a page with its button: it enters, takes an entry item, or
// ends the copy's cool-down, whichever is due.
#pragma once

#include <array>

#include "app/Property.h"
#include "task/TaskLogic.h"
#include "ui/CCLabelSTF.h"
#include "ui/CCListView.h"
#include "ui/TabButton.h"

class Buttons;

class CopyListView : public Layer, public TabButtonDelegate, public ProtocolCCListView {
 public:
  CopyListView();
  PROPERTY(Weak<ProtocalCopyListView>, Delegate)
  static void beginAtNewCopy();  // the next list does, not where the player was last: his level has opened one
  void skipToCase(int index);    // of the tab that is open
  void refresh();                // after the model has changed; once a second by itself

  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  Sprite* getTabButtonHiliItem(TabButton*) override;
  Sprite* getTabButtonNormalItem(TabButton* tabs) override { return getTabButtonHiliItem(tabs); }
  void tabButtonAction(int index, TabButton*) override;
  void showIndex(int) override { refresh(); }

 private:
  static constexpr int tabCount = 3;
  enum Way { unknown, enter, payItem, coolDown };
  struct Cell {
    int copy, index;
    Buttons* button;
    Label* countdown;
    Way way;  // that the button shows
  };
  struct Tab {
    CCListView* list;
    Node* dots;
    std::vector<Cell> cells;
  };
  void addTab(int tab);
  void openNewCopy();
  Layer* createListItem(int tab, int index);
  void showWay(Cell& cell);
  static Way wayInto(const std::optional<MISSION_ITEM>& step);
  void press(int copy, int index);

  std::array<Tab, tabCount> tabs;
  Sprite *pageDot, *nameBanner;
  Label* nameLabel;
  Node* noneLabel;
};
