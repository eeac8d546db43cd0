// The chat: asks the server for the lines of one channel while the chat screen is open, and sends the player's own.
//
// It holds only the lines of the latest reply; the screen keeps the earlier ones. All the time it holds the newest line
// and the newest system message, as notices bring them, and which of them the player has seen: the main city shows each
// once.
//
// Lines come from other players: they may hold any bytes, at any length.
#pragma once

#include <optional>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "engine/Node.h"
#include "message/MessageDelegates.h"
#include "protos/Msg.pb.h"

enum ChatChannel { worldChat = 0, armyChat = 1 };

class ChatLogic : public engine::Node, public Singleton<ChatLogic> {
 public:
  ChatLogic() { onEnter(); }  // it is in no scene, but has timers

  // The channel
  void setChatType(int channel);  // from its beginning; what is still on its way for the old one doesn't count
  int getChatType() const { return chatType; }
  void startGetChatInfo();  // asks now and then, from now on
  void stopGetChatInfo();
  void requesetChatInfo(bool spinner);  // asks once
  void requesetChat(const std::string& text);
  bool isCoolingDown() const;  // while a line of his own is under way, and a moment after it
  PROPERTY(engine::Weak<ProtocolChatLogic>, Delegate)

  // The latest reply
  int getChatCount() const { return static_cast<int>(lines.size()); }
  const Msg& getChatInfo(int index) const { return lines.at(index); }

  // The newest of all
  void setChatSysMsg(const Msg& line) { chatSysMsg = line; }    // a system message
  void setChatLastMsg(const Msg& line) { chatLastMsg = line; }  // a player's
  void resetChatSysMsg() { chatSysMsg.reset(); }
  const Msg* getChatSysMsg() const { return chatSysMsg ? &*chatSysMsg : nullptr; }
  const Msg* getChatLastMsg() const { return chatLastMsg ? &*chatLastMsg : nullptr; }
  int getChatLastMsgId() const { return chatLastMsgId; }  // of the last line that the chat screen has received

  bool getSysMsgIsShowAlready(int id) const;
  bool getChatMsgIsShowAlready(int id, int channel) const;
  void setSysMsgIsShow(int id);
  void setChatMsgIsShow(int id, int channel);

 private:
  MsgRequest ask() const;
  int addChatInfo(const MsgResponse& reply);
  void poll(float) { requesetChatInfo(false); }
  void markAsRead();
  void coolDown(float) {}

  int chatType = worldChat;
  bool isSending = false;
  int visits = 0;    // tells replies for an earlier visit of the channel from those for this one
  int maxMsgId = 0;  // the newest line that has come
  std::vector<Msg> lines;
  std::optional<Msg> chatSysMsg, chatLastMsg;
  int chatLastMsgId = 0;
};
