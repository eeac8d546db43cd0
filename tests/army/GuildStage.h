// The fixture of the guild's tests: replies to begin with, and the way into its city and its hall.
#pragma once

#include "army/ArmyCtr.h"
#include "army/ArmyLogic.h"
#include "protos/User.pb.h"
#include "support/Lineup.h"

// Both ids are larger than 32 bits can hold. An id kept in an int on the way would come back
// changed, 5,000,000,001 as 705,032,705, and the comparisons in the tests would fail.
constexpr int64_t ownId = 5'000'000'001, memberId = 7'000'000'002;

// The helpers build on one another: enter leads into the guild's city or the directory, depending
// on the reply, enterHall goes on from there into the hall, and openPicker needs the hall to be
// open.
class GuildTest : public Lineup {
 protected:
  static ArmyCtr* guild() { return ArmyCtr::getInstance(); }
  static ArmyLogic* logic() { return ArmyLogic::getInstance(); }

  // Tests calculate with these figures, level 3 and a fund of 800, so changing them here shifts
  // expectations elsewhere.
  static ArmyGroupResponse ownGuild(bool commands = true) {
    ArmyGroupResponse reply;
    reply.set_iscommander(commands);
    reply.mutable_armygroup()->set_id(ownId);
    reply.mutable_armygroup()->set_name("桃园");
    reply.mutable_armygroup()->mutable_armygroupproperty()->set_levelvalue(3);
    reply.mutable_armygroup()->mutable_armygroupproperty()->set_armyfundvalue(800);
    return reply;
  }
  static ArmyGroupResponse directory(std::initializer_list<int64_t> ids) {
    ArmyGroupResponse reply;
    for (const int64_t id : ids) {
      reply.add_armygroups()->set_id(id);
      reply.mutable_armygroups()->rbegin()->set_name("第" + std::to_string(id));
    }
    return reply;
  }
  // The code has to differ from 0 to count as a refusal. The text is what the tests look for on
  // the screen.
  static ArmyGroupResponse failure(int code = 1) {
    ArmyGroupResponse reply;
    reply.set_operateresultcode(code);
    reply.set_errorstr("不行");
    return reply;
  }
  // A row is the number of members who hold a post and the pay of one of them. The rows go
  // straight into the model, without a request.
  static void setFees(std::initializer_list<std::pair<int, int>> rows) {
    ArmyGroupResponse reply;
    for (const auto& [holders, pay] : rows) {
      reply.add_armygroupallotpay()->set_nums(holders);
      reply.mutable_armygroupallotpay()->rbegin()->set_armypay(pay);
    }
    logic()->initArmyFeeVector(reply);
  }

  void answer(const ArmyGroupResponse& reply) {
    requests.answer(reply);
    pass(1);
  }
  // The player's values are asked for first and the guild second, so the replies must come in this
  // order. Tests about prices start from the 100 gold and 5000 coins given here.
  void enter(const ArmyGroupResponse& reply) {
    Player::getInstance()->setLevel(18);
    guild()->gotoArmyView();
    requests.take(cmd::playerInfo);
    UserResponse player;
    player.mutable_playervalue()->set_level(18);
    player.mutable_playervalue()->set_gold(100);
    player.mutable_playervalue()->set_coin(5000);
    requests.answer(player);
    requests.take(cmd::guild);
    answer(reply);
  }
  void enterHall(std::initializer_list<int> tabs, bool commands = true) {
    // The guild's reply says the opposite of what the hall will say. Thus a test passes only if
    // the post is taken from the hall's list of members.
    enter(ownGuild(!commands));  // his post has changed since
    tap("聚义厅");
    EXPECT_EQ(requests.take(cmd::guildHall).armygroupid(), ownId);
    ArmyGroupResponse hall;
    for (const int tab : tabs) hall.add_juyihalltabs()->set_id(tab);
    hall.add_zwtabids(approvalsTab);
    MemberInfo& player = *hall.add_memberinfos();
    // The player is found among the members by his identity, so this entry must carry it.
    player.set_id(Player::getInstance()->getIdentity());
    player.set_name("简雍");
    player.set_posttype(commands ? guildCommander : plainMember);
    answer(hall);
  }
  void openPicker(PostOperation operation, int post) {
    guild()->toOpetateList(operation, post);
    ArmyGroupResponse candidates;
    candidates.add_memberinfos()->set_id(memberId);
    candidates.mutable_memberinfos(0)->set_name("糜竺");
    answer(candidates);
  }
};
