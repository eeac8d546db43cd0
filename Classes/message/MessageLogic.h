// What the message box holds: the three lists as far as they have come, and the chips of the player against whom an
// attack is answered. Filling a list also notes that the player has seen its messages.
//
// Messages and names come from other players and from the server: they may hold any bytes, at any length.
#pragma once

#include <map>
#include <optional>
#include <vector>

#include "app/Singleton.h"
#include "engine/Object.h"
#include "protos/Msg.pb.h"
#include "protos/pattern.pb.h"

class PatternConfig;

enum MessageTab { plunderTab = 0, receivedTab = 1, systemTab = 2 };

class MessageLogic : public engine::Object, public Singleton<MessageLogic> {
 public:
  MessageLogic();

  // The lists; null before they have come
  void initPlunderLog(const PatternResponse& reply);
  void initMessages(int tab, const MsgResponse& reply);
  const std::vector<PlunderLog>* getPlunderLog() const { return plunderLog ? &*plunderLog : nullptr; }
  const std::vector<Msg>* getMessages(int tab) const;  // received or system ones
  bool isKnown(int tab) const { return tab == plunderTab ? getPlunderLog() != nullptr : getMessages(tab) != nullptr; }
  int getCount(int tab) const;
  const PlunderLog* getAttack(int id) const;   // null when there is none
  void setAnswered(int attackId);              // it can't be answered again
  void deleteOneReceiveMsg(const Msg& award);  // ids count within a type
  void forget();                               // all three

  // Chips: the treasures of which some can be won in a fight, and how many of each the opponent has
  const std::vector<PatternConfig*>& getPatterns() const { return patterns; }
  void initEChips(const PatternResponse& reply);
  int getChipAmount(int chipId) const;

 private:
  std::optional<std::vector<PlunderLog>> plunderLog;
  std::optional<std::vector<Msg>> received, system;
  std::vector<PatternConfig*> patterns;
  std::map<int, int> chips;
};
