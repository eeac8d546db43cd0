// The message box: awards to be collected and system messages.
//   mail none   there are none, for everybody who looks from now on
#include "server/Mail.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "server/Rewards.h"

namespace server {
namespace {

enum Type { notice = 2, awardForEveryone, personalAward, letter };
constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;

struct Entry {
  Type type;
  // Counted back from the moment a player's box is filled: an age of 5 * minute is dated 300
  // seconds before that.
  int age = 0;  // seconds
  const char* text = "";
  int picture = 0;
  const char* award = "";
};
constexpr Entry entries[] = {
    {personalAward, 5 * minute, "昨日争霸榜名列第三十二，特赐银币嘉奖。", 3, "8-0-8000"},
    {awardForEveryone, 3 * hour, "服务器维护补偿，感谢各位主公的耐心等待。", 1, "6-1001-2|6-1002-1|8-0-5000|9-0-50"},
    {personalAward, 2 * day, "军衔俸禄已经送到，请主公查收。", 4, "10-0-120"},
    {notice, 20 * minute, "桃园军团在攻城战中夺得洛阳，全服同庆！"},
    {letter, 7 * hour, "关云长：兄长一切可好？弟在许都日夜思念，不日便来相会。"},
    {notice, 9 * day,
     "亲爱的主公：为了给您带来更好的体验，每周四凌晨五点至六点将例行维护，期间无法进入游戏，请提前下线，以免造成不必要"
     "的损失。"
     "维护结束之后会发放补偿。"},
};

struct Mailbox {
  std::vector<Msg> messages;
  // Holds the pointers as they come, so an award's text has to outlive the box; the text of the
  // message itself is copied by protobuf.
  std::map<int, const char*> awards;  // by message
  int received = 0;                   // ids given out
  bool isFilled = false;
};
bool areNone = false;

void add(Mailbox& box, const Entry& entry) {
  Msg& message = box.messages.emplace_back();
  message.set_msgid(++box.received);
  message.set_type(entry.type);
  message.set_content(entry.text);
  message.set_icontype(entry.picture);
  message.set_optime(now() - entry.age);
  box.awards[message.msgid()] = entry.award;
}

// The way to a box for all functions here, since the first call fills it from the table.
Mailbox& boxOf(Player& player) {
  Mailbox& box = player.state<Mailbox>();
  // Empties the box again at each look. The count of ids is carried over, so a later message still
  // gets a higher id, and isFilled is set, so the table isn't added below.
  if (areNone) box = {{}, {}, box.received, true};
  // The flag is set and its old value tested in one step; without it, collected awards would come
  // back at the next look.
  if (!std::exchange(box.isFilled, true))
    for (const Entry& entry : entries) add(box, entry);
  return box;
}

bool isAward(const Msg& message) { return message.type() == awardForEveryone || message.type() == personalAward; }

// With `awards` false, this gives both notices and letters.
void list(Player& player, MsgResponse& answer, bool awards) {
  for (const Msg& message : boxOf(player).messages)
    if (isAward(message) == awards) *answer.add_msgs() = message;
}

const Word mail("mail", [](Server&, std::istream& words) {
  std::string what;
  if (!(words >> what) || what != "none") throw std::invalid_argument(what);
  areNone = true;
});

const Answer awards(cmd::receivedMessages,
                    [](Player& player, const MsgRequest&, MsgResponse& answer) { list(player, answer, true); });

const Answer notes(cmd::systemMessages,
                   [](Player& player, const MsgRequest&, MsgResponse& answer) { list(player, answer, false); });

// Here maxmsgid is the id of the one message to collect. An unknown id, a notice or a letter is
// refused.
const Answer collect(cmd::collectMessageAward, [](Player& player, const MsgRequest& asked, MsgResponse& answer) {
  Mailbox& box = boxOf(player);
  const auto message = std::ranges::find(box.messages, asked.maxmsgid(), &Msg::msgid);
  if (message == box.messages.end() || !isAward(*message)) throw Refusal{"奖励已经领取", 3};
  answer.set_awardlist(box.awards.at(message->msgid()));
  grant(belongingsOf(player), answer.awardlist(), *answer.mutable_simpleplayervalue());
  // Erased last, because `message` points into the vector until then. A second request no longer
  // finds the id and is refused, so an award is granted once.
  box.messages.erase(message);
});

}  // namespace

void sendAward(Player& player, const char* text, const char* rewards) {
  add(boxOf(player), {.type = personalAward, .text = text, .picture = 3, .award = rewards});
}

// Each type has a mark of its own, the highest id in the box. The filled table gives 6 for
// notices, 2 for awards to everyone, 3 for personal ones and 5 for letters. A type with no
// messages leaves its mark as it was.
void tellNewMail(Player& player, MsgResponse& answer) {
  for (const Msg& message : boxOf(player).messages) {
    const auto raise = [&](int known, void (MsgResponse::*set)(int)) {
      (answer.*set)(std::max(known, message.msgid()));
    };
    if (message.type() == notice) raise(answer.maxsysnoticeid(), &MsgResponse::set_maxsysnoticeid);
    if (message.type() == awardForEveryone)
      raise(answer.maxidforawardeveryone(), &MsgResponse::set_maxidforawardeveryone);
    if (message.type() == personalAward) raise(answer.maxidforawardpersonal(), &MsgResponse::set_maxidforawardpersonal);
    if (message.type() == letter) raise(answer.maxidforemail(), &MsgResponse::set_maxidforemail);
  }
}

}  // namespace server
