// The war's screen: three chests, and on the field up to five opponents of the chosen one. From here the player gets to
// the attacks on him, the ranking, the help and other opponents. It shows WarLogic and decides nothing.
#pragma once

#include "app/SceneGlobals.h"
#include "contest/war/WarDelegates.h"
#include "contest/war/WarListView.h"
#include "ui/OpenScreen.h"

class AnimationLayer;

class WarView : public Layer {
 public:
  explicit WarView(Weak<ProtocalWarView> delegate);

  void updateView();  // field and chests
  void updateBox();   // only the chests: a beaten opponent stands until he is stamped
  void updateListView();
  void playWinAniniSp(int index);  // stamps an opponent, then updates the view; buttons wait for that

 private:
  struct ChestButton {
    MenuItem* item;
    Sprite *closed, *opened;
    Label* counter;
  };
  void addChest(Menu* menu, Chest chest);
  void selectChest(Chest chest);
  void updateEnemy();
  void addEnemy(const Enemy& enemy, int index);
  void showWarItemView(WarListView::Kind kind);
  Callback<> whenIdle(std::function<void()> action);

  Weak<ProtocalWarView> delegate;
  Chest boxType = goldChest;
  std::map<Chest, ChestButton> chestButtons;
  Menu* enemies;  // stays, so that it never comes to lie above a panel in the order of touches
  Node* namePlates;
  AnimationLayer *boxAnimi, *winAnimi;
  OpenScreen<WarListView> warListView;
};
