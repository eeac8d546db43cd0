// The ground of the hall's pages, what their lists share, and the two simple ones: members, and leaving.
#pragma once

#include "app/SceneGlobals.h"
#include "army/ArmyDelegates.h"
#include "ui/MBasicLayer.h"

class ArmyList;
class MemberInfo;

class tabBaseView : public Layer {
 public:
  explicit tabBaseView(int height = 438);  // 460 wide
  virtual void updataView() {}             // from the model

 protected:
  Node* panel_;
};

// The titles over a list, each centred at its x; 30 high.
class listTitleView : public Layer {
 public:
  using Titles = std::vector<std::pair<const char*, float>>;
  explicit listTitleView(const Titles& titles);
};

// A list of members: post, name, level and reputation.
listTitleView* makeMemberTitles();
void addMemberRow(Layer* cell, const MemberInfo& member, FrameStyle frame);

class MembView : public tabBaseView {
 public:
  explicit MembView(Weak<ProtocalJytView> owner);
  void updataView() override;

 private:
  void addRow(int index, Layer* cell);
  Weak<ProtocalJytView> delegate_;
  ArmyList* list_;
};

class QuitView : public tabBaseView {
 public:
  QuitView(Weak<ProtocalJytView> owner, HallTab tab);  // dissolveTab or quitTab
};
