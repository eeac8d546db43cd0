// The chat's newest lines, as notices bring them, and which of them the player has seen.
#pragma once

#include <optional>

#include "app/Singleton.h"
#include "engine/Object.h"
#include "protos/Msg.pb.h"

class ChatLogic : public engine::Object, public Singleton<ChatLogic> {
 public:
  void setChatSysMsg(const Msg& line) { chatSysMsg = line; }    // a system message
  void setChatLastMsg(const Msg& line) { chatLastMsg = line; }  // a player's
  const Msg* getChatSysMsg() const { return chatSysMsg ? &*chatSysMsg : nullptr; }
  const Msg* getChatLastMsg() const { return chatLastMsg ? &*chatLastMsg : nullptr; }
  int getChatLastMsgId() const { return chatLastMsgId; }  // of the last line that the chat screen has received

  // Channel 0 is the world's, 1 the guild's.
  bool getSysMsgIsShowAlready(int id) const;
  bool getChatMsgIsShowAlready(int id, int channel) const;
  void setSysMsgIsShow(int id);
  void setChatMsgIsShow(int id, int channel);

 private:
  std::optional<Msg> chatSysMsg, chatLastMsg;
  int chatLastMsgId = 0;
};
