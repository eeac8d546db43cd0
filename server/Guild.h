// A player's guild. Everybody has one of his own, peopled with made-up members; its commands are answered like this:
//
//   static const GuildAnswer pay(cmd::payGuildFees, [](Player& player, Guild& guild, auto& asked, auto& answer) {
//     if (guild.figures().armyfundvalue() < sum) throw GuildRefusal{"军费不足"};
//     describeGuild(player, answer);
//   });
#pragma once

#include <optional>

#include "protos/ArmyGroup.pb.h"
#include "server/Belongings.h"

namespace server {

constexpr int deputyPost = 5, commanderPost = 6;

// Thrown by an answer: the reply is a good one that carries a result code.
struct GuildRefusal {
  std::string text;
  int code = 1;
};

struct Guild {
  Guild();
  ArmyGroupProperty& figures() { return *group.mutable_armygroupproperty(); }

  bool joined = false;  // the player belongs to it
  int post = 0;         // his own
  ArmyGroup group;
  std::vector<MemberInfo> members;  // the others
  std::vector<ApplyMemberInfo> applicants;
  int64_t payReadyAt = 0;
  bool barren = false;  // "guild empty": lists have nothing in them
  std::optional<GuildRefusal> nextRefusal;
};

// His army pay and reputation are among his belongings: armyfeevalue, reputionvalue.
void describeGuild(Player& player, ArmyGroupResponse& answer);  // the guild, his standing, the commander flags
void honour(Player& player, int reputation, int pay);           // gives him so much more
std::vector<MemberInfo> membersOf(Player& player);              // with himself, highest post first
const char* postName(int post);                                 // 0 to 6

class GuildAnswer {
 public:
  enum Audience { forMembers, forAll };  // who has left a guild is sent back to the main city by its commands
  using Handler = std::function<void(Player&, Guild&, const ArmyGroupRequest& asked, ArmyGroupResponse& answer)>;
  GuildAnswer(ArmyGroupCommand command, Handler handler, Audience audience = forMembers);
};

}  // namespace server
