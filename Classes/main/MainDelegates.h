// What the main city and its pop-ups tell their owner. Every operation may be left out.
#pragma once

#include <string>

#include "engine/Object.h"

// Requests to go from the city to other screens. They carry no data; mainLayerDismiss alone names
// its sender. A new operation here needs an empty body too, or owners that do not override it
// could no longer be created.
struct ProtocolMainLayer {
  virtual ~ProtocolMainLayer() = default;
  virtual void goToActivitySystem() {}
  virtual void goToMission() {}
  virtual void goToFind() {}
  virtual void goToWar() {}
  virtual void goToCard() {}
  virtual void goToPattern() {}
  virtual void goToUnions() {}
  virtual void goToCardStrengthen() {}
  virtual void goToZx() {}
  virtual void goToShop() {}
  virtual void goToArmyShop() {}
  virtual void goToPromotion() {}
  virtual void goToChat() {}
  virtual void goToTeam() {}
  virtual void goToMessage() {}
  virtual void goToCopy() {}
  virtual void goToOption() {}
  virtual void mainLayerDismiss(engine::Object* sender) {}
  virtual void goToTaskReward() {}
  virtual void goToRank() {}
  virtual void goToRace() {}
  virtual void goToStore() {}
  virtual void goToNotice() {}
  virtual void goToBlackMarket() {}
  virtual void goToVip() {}
  virtual void goToFirstCharge() {}
  virtual void goToWuji() {}
  virtual void goToSign() {}
  virtual void goToAppend() {}
  virtual void goToEquipmentExchange() {}
};

// Among whom a new player chooses, as the table of generals numbers them.
inline constexpr int startingGenerals[] = {1003, 1005, 3012, 2003};

// The id is an entry of startingGenerals, not its position there.
struct ProtocolGeneralSelect {
  virtual ~ProtocolGeneralSelect() = default;
  virtual void generalSelectRequest(int generalId) {}
};

// The button that just closes the view causes both closeLvUpView and lvUpViewDismiss, in that
// order; the look button causes the second alone. Work that must follow every removal belongs in
// lvUpViewDismiss.
struct ProtocalLvUpView {
  virtual ~ProtocalLvUpView() = default;
  virtual void closeLvUpView() {}
  virtual void lvUpViewDismiss() {}
  virtual void relativeGeneralRequest() {}
};

struct ProtocolStoryLayer {
  virtual ~ProtocolStoryLayer() = default;
  virtual void CloseStoryLayer() {}
  virtual void createStoryFightLayer() {}
  virtual void playStoryCg(const std::string& video) {}
};

// Name and general travel in one request here, while ProtocalChangeNameLayer sends a name alone.
struct ProtocolSetNameLayer {
  virtual ~ProtocolSetNameLayer() = default;
  virtual void setNickNameRequest(const std::string& nickname, int generalId) {}
  virtual void setNickNameLayerDismiss() {}
};

// The request may come more than once, as ChangeNameLayer stays open after it, and its name is not
// empty. The string belongs to the caller and ends with the call, so an owner that needs it later
// has to copy it.
struct ProtocalChangeNameLayer {
  virtual ~ProtocalChangeNameLayer() = default;
  virtual void ChangeNickNameRequest(const std::string& nickname) {}
  virtual void ChangeNickNameLayerDismiss() {}
};

// The sender is the view itself. It is still open during gotoGetLoginAward, and
// loginAwardViewDismiss follows from its onExit.
struct ProtocalLoginAwardView {
  virtual ~ProtocalLoginAwardView() = default;
  virtual void loginAwardViewDismiss(engine::Object* sender) {}
  virtual void gotoGetLoginAward(engine::Object* sender) {}
};

struct ProtocalSignView {
  virtual ~ProtocalSignView() = default;
  virtual void signViewDismiss(engine::Object* sender) {}
  virtual void gotoGetSignAward(engine::Object* sender) {}
  virtual void gotoSignAfter(engine::Object* sender) {}
};
