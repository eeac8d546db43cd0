// The chat of the world and of the guilds. Other players talk now and then: one says something whenever the client asks
// for new lines.
//   chat say TEXT      the next one says this; with nothing behind "say": nothing more
//   chat system TEXT   a system message comes with the next lines
#include "server/Chat.h"

#include <optional>
#include <stdexcept>

#include "server/Belongings.h"

namespace server {
namespace {

// Keeps two lists of chat lines that all players share, the world's and the guilds'. A poll first
// lets a made-up talker add a line, then returns what is newer than the highest id the client
// names; a player's own message is added and answered in the same way. The words of the console
// only leave settings behind that the next poll picks up.
struct Talker {
  const char *name, *picture;
  int id, level, star;
};
constexpr Talker talkers[] = {{"常山赵子龙", "f1005.png", 201, 46, 5},
                              {"小乔", "f3042.png", 202, 18, 3},
                              {"燕人张翼德在此", "f1003.png", 203, 33, 4}};
constexpr const char* sayings[] = {"谁有多余的戟刃？",
                                   "刚刚过了虎牢关，吕布也不过如此！",
                                   "新人求带，等级虽低，每日必到。",
                                   "今晚八点比武场见，带上你们最好的阵容，谁也不许迟到，输了的请大家喝酒！",
                                   "恭喜恭喜",
                                   "桃园军团收人，十五级以上，活跃的来。"};

struct Channel {
  std::vector<Msg> lines;
  // Counts the talkers' lines only, not those of players, and so picks who speaks next and what.
  size_t said = 0;
};
Channel channels[2];  // the world's, the guilds'
// One counter numbers both channels and the system messages, so ids within a channel rise but may
// skip.
int lastId = 0;
bool silent = false;
std::optional<std::string> next, systemMessage;

Msg& add(Channel& channel, const std::string& content) {
  Msg& line = channel.lines.emplace_back();
  line.set_msgid(++lastId);
  line.set_content(content);
  line.set_optime(now());
  return line;
}

void talk(Channel& channel) {
  // A line queued by the word still gets out in silence.
  if (silent && !next) return;
  // Three talkers and six sayings turn by the same count: at 4 the second talker says the fifth
  // line.
  const Talker& talker = talkers[channel.said % std::size(talkers)];
  Msg& line = add(channel, next ? *next : sayings[channel.said % std::size(sayings)]);
  next.reset();
  ++channel.said;
  line.set_nickname(talker.name);
  line.set_headimg(talker.picture);
  line.set_headimgstar(talker.star);
  line.set_userid(talker.id);
  line.set_lv(talker.level);
}

void tellNews(const Channel& channel, int known, MsgResponse& answer) {
  for (const Msg& line : channel.lines)
    if (line.msgid() > known) *answer.add_msgs() = line;
  answer.set_maxmsgid(lastId);
  if (!systemMessage) return;
  answer.mutable_syschatinfo()->set_msgid(++lastId);
  answer.mutable_syschatinfo()->set_content(*systemMessage);
  systemMessage.reset();
}

const Word chat("chat", [](Server&, std::istream& words) {
  std::string what, text;
  words >> what >> std::ws;
  std::getline(words, text);
  if (what == "system")
    systemMessage = text;
  else if (what != "say")
    throw std::invalid_argument(what);
  else if (text.empty())
    silent = true;
  else
    next = text;
});

const Answer poll(cmd::pollChat, [](Player&, const MsgRequest& asked, MsgResponse& answer) {
  Channel& channel = channels[asked.chattype() != 0];
  constexpr size_t history = 3;
  // At least one turn for each poll, and on a fresh channel three. In silence the count may stand
  // still, so the loop must not wait for it.
  do talk(channel);
  while (!silent && channel.said < history);
  tellNews(channel, asked.maxmsgid(), answer);
});

const Answer say(cmd::sendChat, [](Player& player, const MsgRequest& asked, MsgResponse& answer) {
  Channel& channel = channels[asked.chattype() != 0];
  const PlayerValue& value = belongingsOf(player).value;
  Msg& line = add(channel, asked.content());
  line.set_nickname(value.nickname());
  line.set_headimg(value.image());
  line.set_headimgstar(5);
  line.set_userid(player.id);
  line.set_lv(value.level());
  tellNews(channel, asked.maxmsgid(), answer);
});

}  // namespace

// The reference points into the list and holds only until the next line is added.
const Msg& newestChatLine() {
  if (channels[0].lines.empty()) talk(channels[0]);
  return channels[0].lines.empty() ? Msg::default_instance() : channels[0].lines.back();
}

}  // namespace server
