// The guild's hall: a window with a strip of tabs, which the server chooses by the player's post. Each page is built
// when it is first shown, and drawn anew from ArmyLogic whenever it is shown or a reply has come.
#pragma once

#include <map>

#include "army/ArmyDelegates.h"
#include "army/ArmyScreen.h"
#include "ui/TabButton.h"

class tabBaseView;

// The window alone: the player's bar, a panel with the guild's figures at its foot, and the way back.
class JytBaseView : public ArmyScreen {
 protected:
  explicit JytBaseView(ProtocalJytView* owner);
  virtual void exitJytClick() { close(); }
  Weak<ProtocalJytView> delegate_;
  Node* panel_;
};

class JytView : public JytBaseView, public TabButtonDelegate {
 public:
  explicit JytView(ProtocalJytView* owner);
  void updataView();
  void showTyped(ArmyInput which, const std::string& text);  // a notice or manifesto that isn't saved yet
  int getZwViewTabIdx() const;

  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  Sprite* getTabButtonNormalItem(TabButton*) override;
  Sprite* getTabButtonHiliItem(TabButton*) override;
  void tabButtonAction(int index, TabButton*) override;

 private:
  void showTabViewByIdx(int index);
  tabBaseView* makePage(int tab) const;
  tabBaseView* pageOf(int tab) const;  // null before it was shown

  std::map<int, tabBaseView*> pages_;  // by HallTab
  int shownTab_ = 0;
};
