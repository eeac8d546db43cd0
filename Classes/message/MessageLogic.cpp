/*
 * Keeps the server's answers for the message box and passes on to NoticeLogic how far the player
 * has seen them. Each list is an optional: unset means that it has not come, which differs from
 * one that came empty. Every reply replaces its list as a whole, so pointers handed out earlier do
 * not outlast the next filling or forget.
 */
#include "message/MessageLogic.h"

#include <algorithm>

#include "contest/ReadPatternConfig.h"
#include "message/NoticeLogic.h"

namespace {

// Of what is new, as NoticeLogic and the server name them.
enum MessageType { attack = 1, systemNotice, awardForEveryone, personalAward, mail };

// Notes that the player has seen the messages of this type.
template <class List>
void seen(MessageType type, const List& messages) {
  // One reply mixes types whose ids count separately, so each type gets its own maximum. With id 5
  // of type 2 and id 9 of type 5, system notices are seen up to 5 and mail up to 9.
  int newest = 0;
  for (const Msg& message : messages)
    if (message.type() == type) newest = std::max(newest, message.msgid());
  NoticeLogic::getInstance()->setMessageSeen(type, newest);
}

// One chip that can be won is enough; chips without a config are passed over.
bool canBeWon(const PatternConfig& pattern) {
  for (int i = 0; i < pattern.getNeedChipNum(); ++i) {
    const ChipConfig* chip = ReadPatternConfig::getInstance()->getChipConfigById(pattern.getChipIdBuyIndex(i));
    if (chip && chip->getIsGetWar()) return true;
  }
  return false;
}

}  // namespace

MessageLogic::MessageLogic() {
  auto* tables = ReadPatternConfig::getInstance();
  tables->createPatternConfig();
  // The loop must go by reference: patterns keeps pointers to the tables' own entries, not copies.
  for (PatternConfig& pattern : tables->getPatternConfigs())
    if (canBeWon(pattern)) patterns.push_back(&pattern);
}

// --- The lists

void MessageLogic::initPlunderLog(const PatternResponse& reply) {
  plunderLog.emplace(reply.plunderlog().begin(), reply.plunderlog().end());
  int newest = 0;
  for (const PlunderLog& entry : *plunderLog) newest = std::max(newest, entry.plogid());
  NoticeLogic::getInstance()->setMessageSeen(attack, newest);
}

void MessageLogic::initMessages(int tab, const MsgResponse& reply) {
  (tab == receivedTab ? received : system).emplace(reply.msgs().begin(), reply.msgs().end());
  if (tab == systemTab)
    for (const MessageType type : {systemNotice, mail}) seen(type, reply.msgs());
  else
    for (const MessageType type : {awardForEveryone, personalAward}) {
      seen(type, reply.msgs());
      NoticeLogic::getInstance()->setAnnouncedSeen(type);  // awards that are collected already are in no list
    }
}

const std::vector<Msg>* MessageLogic::getMessages(int tab) const {
  const auto& list = tab == receivedTab ? received : system;
  return list ? &*list : nullptr;
}

int MessageLogic::getCount(int tab) const {
  if (!isKnown(tab)) return 0;
  // isKnown has ruled out an unset list, so neither dereference can meet a null.
  return static_cast<int>(tab == plunderTab ? plunderLog->size() : getMessages(tab)->size());
}

const PlunderLog* MessageLogic::getAttack(int id) const {
  if (!plunderLog) return nullptr;
  const auto found = std::ranges::find(*plunderLog, id, &PlunderLog::plogid);
  return found == plunderLog->end() ? nullptr : &*found;
}

// Changes only the model; a MessageList on screen has its own copy and needs another show.
void MessageLogic::setAnswered(int attackId) {
  if (!plunderLog) return;
  for (PlunderLog& entry : *plunderLog)
    if (entry.plogid() == attackId) entry.set_isbeatback(0);
}

void MessageLogic::deleteOneReceiveMsg(const Msg& award) {
  if (!received) return;
  std::erase_if(*received,
                [&](const Msg& message) { return message.msgid() == award.msgid() && message.type() == award.type(); });
}

// Ids noted as seen stay in the settings, and the chips stay too.
void MessageLogic::forget() {
  plunderLog.reset();
  received.reset();
  system.reset();
}

// --- Chips

void MessageLogic::initEChips(const PatternResponse& reply) {
  // Emptied first, or chips that only the previous opponent had would still be counted.
  chips.clear();
  for (const Chip& chip : reply.chips()) chips[chip.chipid()] = chip.amount();
}

int MessageLogic::getChipAmount(int chipId) const {
  const auto found = chips.find(chipId);
  return found == chips.end() ? 0 : found->second;
}
