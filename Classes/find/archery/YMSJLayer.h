// Archery: a tab for each ArrowKind with its board of prizes, and the bow above it. A tap on a prize shows what it
// holds. Shows what FindLogic knows; it opens on the cheapest kind of which shots are left.
#pragma once

#include <array>

#include "find/FindPanel.h"
#include "ui/OpenScreen.h"

class ArcheryDrop;
class Buttons;
class YMSJBoxLayer;

class YMSJLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailyArchery;
  explicit YMSJLayer(Weak<ProtocolYMSJLayer> delegate);
  void resetDataAndFresh() override;

  void showDoArrowAnimi(int kind, int dropIndex);  // the shot flies (YMSJLayerShot.cpp), then its prize is shown
  void showLastDropView();                         // a box that still waits for his choice, if there is one
  static void showAward(const std::string& rewards);

 private:
  static constexpr Vec2 bow{238, 556};  // on the background

  void addTabs(Node* controls);
  void updateBtnStatus(int kind);
  void showPrizes();
  void updateViewArrowNumb();
  void ymsjDoArrowClick();
  void ymsjItemClick(const ArcheryDrop& drop);
  void showDoArrowAnimiEnd(int kind, int dropIndex);
  void openChoice(const ArcheryDrop& box, int kind);

  void release(Node* stage, int kind, int dropIndex);
  void hit(Node* stage, int kind, int dropIndex);
  Vec2 converItemSpToBgLayer(int index) const;

  Weak<ProtocolYMSJLayer> delegate;
  struct Tab {
    Node *strip, *button;  // while it is the chosen one, and while it isn't
    Label* count;
  };
  std::array<Tab, 3> tabs;  // by kind, from 0
  Node *background, *board;
  std::array<Node*, 10> prizes{};  // null: none there
  Buttons* shotButton;
  Label* feeLabel;
  OpenScreen<YMSJBoxLayer> choice;
  int arrowId = 0;  // the chosen kind
  bool isAnimi = false;
};
