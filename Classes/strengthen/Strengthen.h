// The rules of promotion. A general at his highest level gains a stage, or, after the last stage of his star, a star.
// This holds the general, what that step consumes, and the generals that the player has chosen for it; it sends
// nothing.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/Singleton.h"
#include "data/Records.h"
#include "engine/Object.h"
#include "protos/Card.pb.h"

struct ProtocolStrengthenLogic {
  virtual ~ProtocolStrengthenLogic() = default;
  virtual void resetDataAndFresh() {}  // another general has been chosen to be consumed
};

// A general whom a step consumes. For a stage he is optional: a namesake, in place of props.
struct CONSUME_CARD_STRUCT {
  int needStar = 0, needStage = 0, needLevel = 0;
  std::optional<CardGeneral> general;  // the chosen one
};

class Strengthen : public engine::Object, public Singleton<Strengthen> {
 public:
  void setDelegate(engine::Weak<ProtocolStrengthenLogic> listener) { delegate = listener; }

  void changeCurGeneral(const CardGeneral& general);
  const CardGeneral& getCurGeneral() const { return curGeneral; }
  bool raisesStar() const { return isForStar; }  // otherwise the stage
  CardGeneral nextGeneral() const;               // as the step will make him

  const std::vector<CONSUME_CARD_STRUCT>& getConsumeCards() const { return slots; }
  void changeCurConsumeGeneral(int slot, const CardGeneral& general);  // not one who fills another slot
  std::vector<GIFTS_ITEM> calculateRemainItem() const;  // the props and the money that it consumes besides

  const char* canNotStrengthenReason() const;  // what the player must hear; null when he can take the step
  void strengthenSuccess(int level, int exp);  // the server has taken it

  // No screen shows these.
  enum StrengthenType { notYet = -1, byStage = 0, byStar = 1 };
  StrengthenType genStrengthenType() const;
  std::vector<std::string> genRemindStringBefore() const;  // what the step consumes, in words
  static std::string getStringOfStar(int rewardType, int cardTypeId,
                                     int star);  // "金将", by how far it has been raised

 private:
  CardGeneral curGeneral;
  bool isForStar = false;
  std::vector<CONSUME_CARD_STRUCT> slots;
  std::vector<GIFTS_ITEM> items;
  GIFTS_ITEM replaced;  // what a filled slot saves, of each item
  engine::Weak<ProtocolStrengthenLogic> delegate;
};
