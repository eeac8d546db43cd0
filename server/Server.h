// The sample game server: speaks the game's protocol on a free loopback port and keeps its players in memory. It is a
// prop: it knows just enough for each screen to be seen in success, refusal and emptiness.
//
// A feature answers its commands in a file of its own, which nobody has to list:
//
//   struct Bag { std::vector<Item> items; };
//   static const Answer bag(cmd::bag, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
//     if (player.state<Bag>().items.empty()) throw Refusal("包裹是空的");
//     …
//   });
//
//   // server "give 1001" in a play script
//   static const Word give("give", [](Server& server, std::istream& rest) { … });
#pragma once

#include <any>
#include <functional>
#include <istream>
#include <list>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "protos/commands.h"
#include "protos/parse.h"
#include "protos/ProtocolPacket.pb.h"
#include "server/HttpHost.h"
#include "server/Port.h"

namespace server {

// What features keep with a player, or with the server: each its own part, made at its first use.
class Parts {
 public:
  template <class Part>
  Part& state() {
    auto& part = parts_[&key<Part>];
    if (!part.has_value()) part = std::make_shared<Part>();
    return *std::any_cast<std::shared_ptr<Part>&>(part);
  }

 private:
  // By its address: typeid takes the private types of two files for one when they have the same name.
  template <class Part>
  static inline char key;
  std::unordered_map<const char*, std::any> parts_;
};

struct Player : Parts {
  int id = 0;
  std::string account;     // the channel's open id, or the name that he registered
  std::string session;     // given to him at the login; his requests carry it
  std::string checkCode;   // the same, for his next login
  bool isNew = false;      // has not played yet
  bool isVeteran = false;  // every feature is open to him, and running

  // A notice for him alone, from an answer or a word. It leaves a moment after the reply.
  void push(int command, const google::protobuf::MessageLite& notice);

 private:
  friend class Server;
  std::string region_;               // one of those that have players of their own; "" on the others
  int connection_ = 0;               // the last that he used
  std::vector<std::string> pushes_;  // frames that wait for the reply
};

// The time of day that every reply tells, and that the client follows. Each run begins on the same Sunday morning, when
// what opens by the hour is open, so a script finds the same whenever it runs.
int64_t now();

// Thrown by an answer: the reply says no. State 3 shows the text in a box of the client's own.
struct Refusal {
  std::string text;
  int state = 0;
};

class Server : public Parts {
 public:
  Server();
  ~Server();
  int port() const { return port_.number(); }
  HttpHost& http() { return http_; }

  // What it does next, as play scripts say it. False when it doesn't understand. A fault meets the next request, or the
  // next of one command: "refuse", "refuse 0x2", "refuse 0x2 没有这个账号"; after "always" all of them, until "ok".
  //   refuse [TEXT], tip [TEXT]   state 0 or 3 with the text
  //   error STATE [TEXT]          a server error; -3: logged in elsewhere
  //   slow SECONDS, silent        answers late or never
  //   lost                        does what was asked, but the answer never arrives
  //   cut, half, huge, damaged    sends single bytes; breaks off in the middle; claims 4 GB; sends a broken response
  //   absurd [SEED]               a well formed response with absurd values; many faults by chance: Mischief.h
  //   field 0x2 PLACE VALUE       one field of the response: withField in Mischief.h
  //   close, down, up             closes all connections now; and takes none until "up"
  //   push 0x9990 [TEXT]          a notice to all players
  //   player new, player old      the next login meets a player who has not played yet, or one who has
  //   http …                      see HttpHost
  bool command(const std::string& text);

  std::list<Player>& players() { return players_; }                     // for words, which run under the lock
  auto lock() const { return std::unique_lock(lock_); }                 // for others who look at them
  void push(int command, const google::protobuf::MessageLite& notice);  // to all players
  void closeConnections() { port_.closeAll(); }
  void setOpen(bool open) { port_.setOpen(open); }
  void setNewPlayers(bool areNew);  // what the next unknown player is; forgets the others
  void clearFaults();

  void recordRequests();  // from now on, for a test; also those to the web server
  std::vector<ProtocolPacket> requests() const;

 private:
  struct Fault {
    std::string kind, rest;
    int command = 0;  // 0: any
    bool always = false;
  };
  void receive(int connection, std::string& bytes);
  void reply(int connection, const ProtocolPacket& asked);
  void answer(int connection, const ProtocolPacket& asked, ProtocolPacket& reply);
  void sendPushes(const Port::Manner& manner = {});
  Player& playerOf(const ProtocolPacket& asked);
  std::vector<Fault> takeFaults(int command);

  mutable std::recursive_mutex lock_;  // answers, words and pages run under it, and may use the server
  std::list<Player> players_;
  bool newPlayers_ = false;
  int lastId_ = 10000;
  std::vector<Fault> faults_;
  std::optional<std::vector<ProtocolPacket>> requests_;  // while somebody wants them: a long run sends many
  HttpHost http_;
  // Last: its thread uses the rest.
  Port port_{[this](int connection, std::string& bytes) { receive(connection, bytes); }};
};

// Answers a command. There is one answer a command: a second one throws std::logic_error, which ends the program at its
// start. It may fill the response's bytes itself where a command has several kinds of them.
class Answer {
 public:
  using Bytes = std::function<std::string(Player&, const std::string& request)>;
  Answer(int command, Bytes answer);

  template <class Request, class Response, class Handler>
  Answer(Command<Request, Response> command, Handler handler)
      : Answer(command.number, [handler](Player& player, const std::string& bytes) {
          Request request;
          if (!parseMessage(bytes, request)) throw Refusal{"damaged request"};
          Response response;
          handler(player, request, response);
          return response.SerializePartialAsString();
        }) {}
};

// The first word of a command for the server; a second of that name is an error, too. It throws std::invalid_argument
// when it doesn't understand the rest.
class Word {
 public:
  Word(const std::string& word, std::function<void(Server&, std::istream& rest)> run);
};

// What a feature gives a veteran before his first login.
class ForVeterans {
 public:
  explicit ForVeterans(std::function<void(Player&)> prepare);
};

// A page of the web server that every sample server has.
class Page {
 public:
  using Make = std::function<WebReply(Server&, const WebRequest&)>;  // under the server's lock
  Page(const std::string& prefix, Make page);
  Page(const std::string& prefix, HttpHost::Page page)  // one that needs nothing of the server
      : Page(prefix, [page = std::move(page)](Server&, const WebRequest& request) { return page(request); }) {}
};

}  // namespace server
