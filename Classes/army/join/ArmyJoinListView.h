// The directory of guilds (ArmyLogic::joinArmyList), page by page and with a search by name. A player without a guild
// sees it below the form for founding one, a member by itself.
#pragma once

#include "army/ArmyDelegates.h"
#include "army/ArmyScreen.h"

class ArmyInputLine;
class ArmyList;

class ArmyDirectoryView : public ArmyScreen {
 public:
  void updateView();  // the list has changed
  void updataInputSearchNameContent(const std::string& text);

 protected:
  ArmyDirectoryView(ProtocolArmyDirectory* owner, int listHeight, const char* rowCaption);
  Weak<ProtocolArmyDirectory> delegate_;
  Node* panel_;

 private:
  void addRow(int index, Layer* cell);
  const char* rowCaption_;
  ArmyInputLine* search_;
  ArmyList* guildList_;
  Node *nothingFound_, *noGuilds_;
};

class ArmyWorldListView : public ArmyDirectoryView {
 public:
  explicit ArmyWorldListView(ProtocolArmyDirectory* owner);
};

class ArmyJoinListView : public ArmyDirectoryView {
 public:
  explicit ArmyJoinListView(ProtocolArmyDirectory* owner);
  void refreshSelectBadge();
  void updataInputNameContent(const std::string& text);

 private:
  void addConditions();
  Node* form_;
  Weak<Node> badge_;
  ArmyInputLine* name_;
};

Node* addDirectoryPanel(Node* screen);  // the ground of these screens, and of a guild's members
