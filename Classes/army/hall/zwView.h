// The hall's page for officers, with tabs of its own: applicants, posts, and the members' pay.
#pragma once

#include <map>

#include "army/hall/JytPages.h"
#include "ui/TabButton.h"

class zwView : public tabBaseView, public TabButtonDelegate {
 public:
  explicit zwView(Weak<ProtocalJytView> owner);
  void updataView() override;
  int getTabIdx() const { return tabIdx_; }

  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  void tabButtonAction(int index, TabButton*) override;

  class Page;

 private:
  Weak<ProtocalJytView> delegate_;
  std::map<int, Page*> pages_;  // by PostsTab
  int tabIdx_ = 0;
};
