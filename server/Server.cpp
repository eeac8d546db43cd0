/*
 * Reads framed requests, finds or creates the player behind each, runs the answer registered for
 * its command and sends back the reply, spoilt by whatever faults are due. Answers, words, pages
 * and preparations enter themselves in static maps through the constructors of global objects. A
 * request passes from receive to reply, which collects the faults first and calls answer only if
 * none of them has refused. One recursive lock guards players, faults and recorded requests, since
 * words and answers call back into the server while it is held.
 */
#include "server/Server.h"

#include <ctime>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "engine/Clock.h"
#include "engine/Log.h"
#include "net/Frame.h"
#include "protos/User.pb.h"
#include "server/Answers.h"
#include "server/Mischief.h"

namespace server {
namespace {

using Run = std::function<void(Server&, std::istream&)>;

// Filled before main runs, whatever the order of the files.
template <class Key, class Value>
std::map<Key, Value>& registered() {
  // The first call makes the map, so a global object of another file can register before the
  // globals of this one exist. The two types alone tell the maps apart: a new registry with the
  // same pair would share an existing map.
  static std::map<Key, Value> all;
  return all;
}
auto& answers() { return registered<int, Answer::Bytes>(); }
auto& words() { return registered<std::string, Run>(); }
auto& pages() { return registered<std::string, Page::Make>(); }

auto& preparations() { return registered<size_t, std::function<void(Player&)>>(); }

// Entries of the server list.
constexpr std::string_view veteransRegion = "2", beginnersRegion = "3";

std::string restOf(std::istream& words) {
  std::string text;
  std::getline(words >> std::ws, text);
  return text;
}

// "0x…", when that is the next word.
int commandIn(std::istream& words) {
  // Zero means that no number stood there, and then the words are left for restOf. Going back to
  // decimal matters for what follows: "error 0x2 -3" reads its state from the same text.
  int number = 0;
  if ((words >> std::ws).peek() == '0') words >> std::hex >> number >> std::dec;
  return number;
}

std::string nameOf(int command) { return "0x" + (std::ostringstream() << std::hex << command).str(); }

std::string pushFrame(int command, const google::protobuf::MessageLite& notice) {
  ProtocolPacket packet;
  // The notice travels inside an outer packet: that one has the command common to all pushes, the
  // entry has the notice's own.
  packet.set_command(push::frame);
  auto* entry = packet.add_serverntoice();
  entry->set_command(command);
  entry->set_data(notice.SerializePartialAsString());
  return frame::withLength(packet.SerializeAsString());
}

const Word ok("ok", [](Server& server, std::istream&) { server.clearFaults(); });
const Word close("close", [](Server& server, std::istream&) { server.closeConnections(); });
const Word up("up", [](Server& server, std::istream&) { server.setOpen(true); });
const Word down("down", [](Server& server, std::istream&) {
  // Closed to newcomers first; the other way round, a client could connect again between the two
  // calls.
  server.setOpen(false);
  server.closeConnections();
});
const Word player("player", [](Server& server, std::istream& words) {
  const std::string kind = restOf(words);
  if (kind != "new" && kind != "old") throw std::invalid_argument(kind);
  server.setNewPlayers(kind == "new");
});
const Word push("push", [](Server& server, std::istream& words) {
  const int command = commandIn(words);
  if (!command) throw std::invalid_argument("no command");
  ServerNoticeResponse notice;
  notice.set_remindtext(restOf(words));
  server.push(command, notice);
});
const Word http("http", [](Server& server, std::istream& words) {
  if (!server.http().command(restOf(words))) throw std::invalid_argument("http");
});

// States of a reply that is not what was asked for.
const std::map<std::string, int> refusals = {{"refuse", 0}, {"tip", 3}, {"error", -1}};
const std::set<std::string> faultKinds = {"refuse", "tip",  "error", "slow",    "silent", "lost",
                                          "cut",    "half", "huge",  "damaged", "absurd", "field"};

}  // namespace

int64_t now() {
  // Both values are fixed by the first call, so the morning begins with whoever asks first. A call
  // 90.7 seconds later gets 9:31:30.
  static const double begin = engine::clock::wallTime();
  static const std::time_t morning = [] {
    std::tm time{.tm_min = 30, .tm_hour = 9, .tm_mday = 24, .tm_mon = 4, .tm_year = 126, .tm_isdst = -1};
    return std::mktime(&time);
  }();
  return morning + static_cast<int64_t>(engine::clock::wallTime() - begin);
}

Answer::Answer(int command, Bytes answer) {
  if (!answers().emplace(command, std::move(answer)).second)
    throw std::logic_error("server: two answers for " + nameOf(command));
}

std::string answerFor(Player& player, int command, const std::string& request) {
  if (const auto found = answers().find(command); found != answers().end()) return found->second(player, request);
  engine::log("server: nobody answers 0x%x", command);
  throw Refusal{nameOf(command)};
}

Word::Word(const std::string& word, Run run) {
  if (!words().emplace(word, std::move(run)).second) throw std::logic_error("server: two words \"" + word + '"');
}

ForVeterans::ForVeterans(std::function<void(Player&)> prepare) {
  // Numbered by their order of registration, which is the order they run in.
  preparations().emplace(preparations().size(), std::move(prepare));
}

// A later page for the same prefix replaces the earlier one, where answers and words would throw.
Page::Page(const std::string& prefix, Make page) { pages()[prefix] = std::move(page); }

Server::Server() {
  // Only pages registered by now are served. The reference to the page stays good because the map
  // is static and its nodes don't move.
  for (const auto& [prefix, page] : pages())
    http_.serve(prefix, [this, &page](const WebRequest& request) {
      std::lock_guard guard(lock_);
      return page(*this, request);
    });
}

// Each port's thread may use the other one.
Server::~Server() {
  // Left to the destructors, port_ would go first, being the last member, while a page might still
  // push through it.
  http_.stop();
  port_.stop();
}

// --- Commands of tests and play scripts

bool Server::command(const std::string& text) {
  std::lock_guard guard(lock_);
  std::istringstream in(text);
  std::string word;
  in >> word;
  // Registered words come before faults, so a word named like a fault would hide it.
  if (const auto found = words().find(word); found != words().end()) {
    try {
      found->second(*this, in);
      // No reply follows a word, so what it has queued for players must leave here.
      sendPushes();
      return true;
    } catch (const std::invalid_argument&) {
      return false;
    }
  }
  Fault fault;
  // "always refuse 0x2 TEXT" gives a lasting fault of kind "refuse" for command 2 with TEXT as its
  // rest. Without the number the command is 0, which concerns every request.
  fault.always = word == "always";
  if (fault.always) in >> word;
  if (!faultKinds.contains(word)) return false;
  fault.kind = word;
  fault.command = commandIn(in);
  fault.rest = restOf(in);
  faults_.push_back(std::move(fault));
  return true;
}

void Server::clearFaults() {
  std::lock_guard guard(lock_);
  faults_.clear();
}

std::vector<Server::Fault> Server::takeFaults(int command) {
  std::vector<Fault> due;
  const auto concerns = [&](const Fault& fault) { return !fault.command || fault.command == command; };
  // Copied before the erasing: faults that fire once go, the "always" ones stay, and those for
  // other commands keep waiting.
  std::copy_if(faults_.begin(), faults_.end(), std::back_inserter(due), concerns);
  std::erase_if(faults_, [&](const Fault& fault) { return concerns(fault) && !fault.always; });
  // Chance may add one more fault to those of the script. It comes last, so where two set the same
  // thing in the reply, it wins.
  if (const std::string text = state<Mischief>().nextFault(); !text.empty()) {
    engine::log("server: mischief with 0x%x: %s", command, text.c_str());
    std::istringstream words(text);
    Fault& fault = due.emplace_back();
    words >> fault.kind;
    fault.rest = restOf(words);
  }
  return due;
}

void Server::setNewPlayers(bool areNew) {
  std::lock_guard guard(lock_);
  newPlayers_ = areNew;
  // Their sessions go with them: a request with an old one is then told to log in again.
  players_.clear();
}

void Server::push(int command, const google::protobuf::MessageLite& notice) {
  std::lock_guard guard(lock_);
  // Leaves at once, unlike a notice queued with a player, which waits until the reply is out.
  for (const Player& player : players_) port_.send(player.connection_, pushFrame(command, notice));
}

void Player::push(int command, const google::protobuf::MessageLite& notice) {
  pushes_.push_back(pushFrame(command, notice));
}

void Server::sendPushes(const Port::Manner& manner) {
  // Goes through all players, because an answer may have queued something for another than the one
  // who asked. Each queue is emptied as it is taken, so nothing leaves twice.
  for (Player& player : players_)
    for (std::string& bytes : std::exchange(player.pushes_, {}))
      port_.send(player.connection_, std::move(bytes), manner);
}

void Server::recordRequests() {
  std::lock_guard guard(lock_);
  // Starts an empty list, even when one was being kept already.
  requests_.emplace();
  http_.recordRequests();
}

std::vector<ProtocolPacket> Server::requests() const {
  std::lock_guard guard(lock_);
  return requests_.value_or(std::vector<ProtocolPacket>());
}

// --- The protocol

void Server::receive(int connection, std::string& bytes) {
  std::lock_guard guard(lock_);
  // The bytes may hold several packets or only part of one. With one and a half, the first is
  // answered and erased, and the half stays in the buffer until more arrives.
  while (bytes.size() >= frame::prefix) {
    const size_t end = frame::prefix + frame::lengthOf(bytes.data());
    if (bytes.size() < end) return;
    ProtocolPacket asked;
    parseMessage(std::string_view(bytes).substr(frame::prefix, end - frame::prefix), asked);
    bytes.erase(0, end);
    if (requests_) requests_->push_back(asked);
    reply(connection, asked);
  }
}

void Server::reply(int connection, const ProtocolPacket& asked) {
  ProtocolPacket reply;
  reply.set_command(asked.command());
  reply.set_msgid(asked.msgid());
  reply.set_state(1);
  reply.set_systemtime(now());

  Port::Manner manner;
  std::set<std::string> kinds;
  unsigned seed = 0;
  std::map<std::string, std::string> fields;
  // Several faults can meet in one reply. Those without a value only leave their name in kinds;
  // the others are read here.
  for (const Fault& fault : takeFaults(asked.command())) {
    kinds.insert(fault.kind);
    std::istringstream rest(fault.rest);
    if (const auto refusal = refusals.find(fault.kind); refusal != refusals.end()) {
      int state = refusal->second;
      // A bare "error" keeps -1; "error -3 TEXT" sets -3 and leaves TEXT for the description.
      if (fault.kind == "error") rest >> state;
      reply.set_state(state);
      reply.set_descrip(restOf(rest));
    }
    if (fault.kind == "slow") rest >> manner.delay;
    if (fault.kind == "absurd") rest >> seed;
    if (std::string place; fault.kind == "field" && rest >> place) fields[place] = restOf(rest);
  }
  // Silence comes before the answer, so nothing has been done; "lost" comes after it, so the
  // player's state has changed. Notices queued by a lost answer wait for the next reply or word.
  if (kinds.contains("silent")) return;
  if (reply.state() == 1) answer(connection, asked, reply);
  if (kinds.contains("lost")) return;
  for (const auto& [place, value] : fields) reply.set_data(withField(reply.data(), place, value));
  if (kinds.contains("absurd")) reply.set_data(madeAbsurd(reply.data(), seed));
  bool& hasMisled = state<Mischief>().hasMisled;
  // Once given invented values, the client counts as misled until it loads its data again and that
  // reply has none.
  hasMisled = kinds.contains("absurd") || kinds.contains("field") || (hasMisled && asked.command() != cmd::loadData);
  // A protobuf tag whose value is missing, so the response can't be parsed although the packet
  // around it is whole.
  if (kinds.contains("damaged")) reply.set_data("\x08");

  std::string bytes = frame::withLength(reply.SerializeAsString());
  if (kinds.contains("huge")) bytes.replace(0, frame::prefix, frame::prefix, '\xff');
  if (kinds.contains("half")) manner.only = bytes.size() / 2;
  manner.singleBytes = kinds.contains("cut");
  port_.send(connection, std::move(bytes), manner);
  // Counted from the reply's own delay: after one that is 2 seconds late, the notices follow at
  // 2.2.
  sendPushes({.delay = manner.delay + 0.2});  // of what comes together, the client takes pushes first
}

void Server::answer(int connection, const ProtocolPacket& asked, ProtocolPacket& reply) {
  try {
    Player& player = playerOf(asked);
    // Set before the answer runs, so that notices reach him where he is now, also after he has
    // connected anew.
    player.connection_ = connection;
    reply.set_data(answerFor(player, asked.command(), asked.data()));
  } catch (const Refusal& refusal) {
    // Catches refusals of playerOf as well as those of the answer. What an answer changed before
    // it threw stays changed, so it should check first and take afterwards.
    reply.set_state(refusal.state);
    reply.set_descrip(refusal.text);
  } catch (const std::out_of_range&) {  // an id that no table has
    reply.set_state(0);
    reply.set_descrip("没有这个东西");
  }
}

// By his session; before the login by who he says he is, or by his check code. Whoever is unknown then becomes a
// player.
Player& Server::playerOf(const ProtocolPacket& asked) {
  const bool beforeLogin =
      asked.command() == cmd::signUp || asked.command() == cmd::login || asked.command() == cmd::findPassword;
  UserRequest user;
  if (beforeLogin) parseMessage(asked.data(), user);
  const std::string& account = user.openid().empty() ? user.name() : user.openid();
  const std::string region =
      user.serverid() == veteransRegion || user.serverid() == beginnersRegion ? user.serverid() : "";
  // An account has a separate player in each region that keeps its own; all other servers share
  // the region "". Someone who moves between two of those meets the same player.
  for (Player& player : players_) {
    if (!beforeLogin && player.session == asked.sessionid()) return player;
    if (beforeLogin && !account.empty() && player.account == account && player.region_ == region) return player;
  }
  for (Player& player : players_) {
    // The code counts only together with the id it was given to, and only at the login.
    const bool isHis = !player.checkCode.empty() && player.checkCode == user.checkcode() && player.id == user.id();
    if (isHis && asked.command() == cmd::login) return player;
  }
  if (!beforeLogin) throw Refusal{"请重新登录", -2};
  // The list never moves its elements, so references to players hold while others join. The first
  // id is 10001.
  Player& player = players_.emplace_back();
  player.id = ++lastId_;
  player.account = account;
  player.region_ = region;
  player.isVeteran = region == veteransRegion;
  // The veterans' region never makes a new player and the beginners' always does; elsewhere the
  // word "player" has decided.
  player.isNew = region.empty() ? newPlayers_ : region == beginnersRegion;
  if (player.isVeteran)
    for (const auto& [number, prepare] : preparations()) prepare(player);
  return player;
}

}  // namespace server
