// The war map: one panel at a time, drawn anew from the model whenever that has changed. Its buttons ask through
// ArmyCtr, which hands the replies to the set…Data operations.
//
//   before the war   cities ── queue of one city
//   attacking        attack ── formation screen, battle
//   holding a city   defence ── editing ── dispatch of a member to a seat
//
// On the attack and defence panels it asks every 16 s how the war stands, and closes when that has ended.
#pragma once

#include "army/ArmyScreen.h"
#include "army/war/ArmyFightModel.h"
#include "ui/OpenScreen.h"

class ArmyList;
class FightAssignLayer;

class ArmyFightView : public ArmyScreen {
 public:
  explicit ArmyFightView(const ArmyGroupResponse& entry);
  void setEntryData(const ArmyGroupResponse& entry);  // starts over with the panel that this reply calls for
  // Asks for the entry again, as soon as the player is not in the middle of an attack.
  void reload();

  void setSignUpData(const ArmyGroupResponse& reply, int64_t cityId);
  void setInspireArmyFightData(const ArmyGroupResponse& reply);
  void setStrongPointFightData(const ArmyGroupResponse& reply);
  void setEditArmyFightData(const ArmyGroupResponse& reply);
  void setselectUnFightData(const ArmyGroupResponse& reply);
  void setSelectResultArmyFightData(const ArmyGroupResponse& reply);
  void pollEnded() { isPolling_ = false; }                                // in whatever way
  bool isFirstRefusal() { return !std::exchange(isRefusalTold_, true); }  // of its polls: only that one is told

 private:
  enum class Panel { cities, queue, attack, defence, editing, dispatch };
  static constexpr int pollPause = 15;

  // --- What it does (ArmyFightView.cpp)
  void show(Panel panel);
  void reFresh() { show(panel_); }
  Node* addBody(const std::string& title, int height = 680);  // with the back button above it
  static bool isLeader();                                     // the player commands the guild, or assists in that
  bool isDefending() const { return panel_ >= Panel::defence; }
  bool isAttackUnderWay() const;
  bool isInBattle() const;  // until he has closed its result
  void updateView(float);

  void backClick();
  void getQueueInfoClick(int64_t cityId);
  void SignUpClick(int64_t cityId);
  void inspireClick(Inspiration kind);
  void fightClick(int seat);
  void disCityClick();
  void editCityClick();
  void editDfsClick(int seat);
  void disPatchClick(const ArmyFight_MemberInfo* member);
  void saveEditClick();

  // --- The cities (ArmyFightViewCities.cpp)
  void addCitiesPanel();
  void addQueuePanel();
  Callback<> signUpHandler(const ArmyFight_CityInfo& city);  // none when he may not

  // --- The strongholds (ArmyFightViewStrongholds.cpp)
  Node* addSeatsPanel(const std::string& title);  // returns the ground of its head
  void addSeat(Node* frame, int seat);
  void addAttackPanel();
  void addDefencePanel();
  void addEditingPanel();
  void addDispatchPanel();
  void addInspirations(Node* head, float y);

  ArmyFightModel model_;
  Panel panel_ = Panel::cities;
  int64_t cityId_ = 0;  // of the queue
  int editSeatIndex_ = 0;
  int resultPollTicks_ = pollPause;
  bool isPolling_ = false, isReloadDue_ = false, isRefusalTold_ = false;

  Node *page_, *dialogs_;
  Buttons* back_;
  ArmyList* cityList_ = nullptr;    // while the cities are shown
  std::optional<Vec2> cityScroll_;  // where the player has left that list
  Weak<ArmyList> memberList_;
  OpenScreen<FightAssignLayer> formation_;
  OpenScreen<ArmyDialog> battleResult_;
};
