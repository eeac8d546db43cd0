// The player's guild, the directory of the others, and founding.
//   guild none | member | deputy | commander   what everybody who plays is; the guild is as at first
//   guild empty                                no other guilds, no applicants, affairs or cities
//   guild level | build | fund | tokens N      its figures
//   guild fail CODE [TEXT]                     the next reply carries this result
#include "server/Guild.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "server/Rivals.h"

namespace server {
namespace {

// Answers guild requests from a Guild kept for each player. The other guilds aren't stored: their
// figures and members are computed from a number and the list of rivals, so that a number gives
// the same guild each time. Requests pass through GuildAnswer, which throws a queued refusal
// first, then checks membership where it is required, and turns a GuildRefusal into a result code.
// The guild's level is also kept in the player's values and has to be copied there after a change.
constexpr const char* postNames[] = {"普通成员", "伍长", "百夫长", "千夫长", "万夫长", "副军团长", "军团长"};
constexpr int64_t firstGuildId = 5'000'000'000;  // ids need all their 64 bits
constexpr int notAMember = 100;
// Guild 12, the last, takes rivals 12 to 25, so the list must hold at least 26.
constexpr int memberCount = 14;  // rivals, from the guild's number on; those after them apply
constexpr int badgeCount = 8, pageSize = 5;
constexpr int foundingLevel = 25, foundingSilver = 20000, foundingGold = 200;

Badge badgeNumber(int number) {
  Badge badge;
  badge.set_id(number);
  // The pictures are numbered one higher: badge 1 has icon 02, badge 8 icon 09. The fixed zero
  // allows no more than these eight.
  badge.set_name("Army/CJ_ui_icon_0" + std::to_string(number + 1) + ".png");
  return badge;
}

// The number must be from 0 to 12, one for each name. The rival of the same number leads the
// guild, which agrees with the first of madeUpMembers.
ArmyGroup guildNumber(int number) {
  constexpr const char* names[] = {"桃园义军", "虎豹骑", "江东子弟", "西凉铁骑", "白马义从", "陷阵营", "无当飞军",
                                   "青州兵",   "丹阳兵", "锦帆军",   "先登死士", "白毦兵",   "解烦军"};
  ArmyGroup group;
  group.set_id(firstGuildId + number);
  group.set_name(names[number]);
  group.set_commandername(rivals()[number].name);
  *group.mutable_badge() = badgeNumber(number % badgeCount + 1);
  group.set_notice("今晚八点攻城，请准时上线。");
  group.set_manifesto("同心协力，上报国家，下安黎庶。");
  if (number == 1) group.set_manor("许昌");
  ArmyGroupProperty& figures = *group.mutable_armygroupproperty();
  figures.set_levelvalue(2 + number % 4);
  figures.set_maxlevel(5);
  figures.set_currentnums(memberCount);
  figures.set_totalnums(number == 2 ? memberCount : 20);  // one is full
  figures.set_armybuildvalue(600 + 150 * number);
  figures.set_armyfundvalue(8000 + 3000 * number);
  figures.set_attackvalue(2);
  return group;
}
constexpr int guildCount = 13;  // the first is the player's own

std::vector<MemberInfo> madeUpMembers(int guild) {
  std::vector<MemberInfo> members(memberCount);
  for (int i = 0; MemberInfo & member : members) {
    const Rival& rival = rivals()[guild + i];
    member.set_id(rival.id);
    member.set_name(rival.name);
    // The first commands, and each after him stands a post lower, down to plain members at 0.
    member.set_posttype(std::max(commanderPost - i, 0));
    member.set_userheadimg(rival.head);
    member.set_userheadstar(rival.leader.curstar());
    member.set_isonline(i % 3 != 2);
    member.mutable_personalproperty()->set_level(rival.level);
    // The only place where i advances, so it must come last. The fourteenth member still has 330.
    member.mutable_personalproperty()->set_personalreputationvalue(2800 - 190 * i++);
  }
  return members;
}

// He takes the place of a member with that post.
void enlist(Guild& guild, int post) {
  guild.joined = true;
  guild.post = post;
  guild.members.erase(std::ranges::find(guild.members, post, &MemberInfo::posttype));
}

// --- The directory

void listPage(Guild& guild, int start, const std::string& search, ArmyGroupResponse& answer) {
  int found = 0;
  for (int number = 1; number < guildCount && !guild.barren; ++number) {
    const ArmyGroup group = guildNumber(number);
    // Start counts matches, not guild numbers, so the page stays right under a search; an empty
    // search matches every name.
    if (group.name().find(search) == std::string::npos || found++ < start) continue;
    // Reached only when another match turns up behind a full page. With all twelve listed, start 5
    // gives five guilds and more, start 10 the last two.
    if (answer.armygroups_size() == pageSize) return answer.set_hasmore(true);
    *answer.add_armygroups() = group;
  }
}

int listedNumber(int64_t id) {
  // Refuses the player's own guild too, which has number 0. The rest, 1 to 12, fits an int.
  if (id <= firstGuildId || id >= firstGuildId + guildCount) throw GuildRefusal{"该军团不存在"};
  return static_cast<int>(id - firstGuildId);
}

const GuildAnswer own(
    cmd::guild,
    [](Player& player, Guild& guild, auto&, auto& answer) {
      // The same command serves both: a member gets his guild, another player the first page and
      // the price of founding.
      if (guild.joined) return describeGuild(player, answer);
      listPage(guild, 0, "", answer);
      answer.mutable_createarmygroupcondition()->set_level(foundingLevel);
      answer.mutable_createarmygroupcondition()->set_silver(foundingSilver);
      answer.mutable_createarmygroupcondition()->set_ingot(foundingGold);
    },
    GuildAnswer::forAll);

// Serves three commands. Fields that a request leaves out are empty or 0, which lists from the
// start without a filter.
void listGuilds(Player&, Guild& guild, const ArmyGroupRequest& asked, ArmyGroupResponse& answer) {
  listPage(guild, asked.startindex(), asked.armygroupname(), answer);
}
const GuildAnswer search(cmd::searchGuild, listGuilds, GuildAnswer::forAll);
const GuildAnswer more(cmd::moreGuilds, listGuilds, GuildAnswer::forAll);
const GuildAnswer world(cmd::worldGuilds, listGuilds, GuildAnswer::forAll);

void view(Player&, Guild&, const ArmyGroupRequest& asked, ArmyGroupResponse& answer) {
  for (const MemberInfo& member : madeUpMembers(listedNumber(asked.armygroupid()))) *answer.add_memberinfos() = member;
}
const GuildAnswer viewing(cmd::viewGuild, view, GuildAnswer::forAll);

// Only tests whether there is room; an application that passes changes nothing. Guild 2, with 14
// of 14, is the one that refuses.
void apply(Player&, Guild&, const ArmyGroupRequest& asked, ArmyGroupResponse&) {
  const ArmyGroupProperty figures = guildNumber(listedNumber(asked.armygroupid())).armygroupproperty();
  if (figures.currentnums() >= figures.totalnums()) throw GuildRefusal{"该军团人数已满"};
}
const GuildAnswer applying(cmd::joinGuild, apply, GuildAnswer::forAll);

// --- Founding

void listBadges(Player&, Guild& guild, const ArmyGroupRequest&, ArmyGroupResponse& answer) {
  for (int number = 1; number <= badgeCount && !guild.barren; ++number) *answer.add_badges() = badgeNumber(number);
}
const GuildAnswer badges(cmd::guildBadges, listBadges, GuildAnswer::forAll);

// All checks come before the first change, so a refusal costs nothing.
void found(Player& player, Guild& guild, const ArmyGroupRequest& asked, ArmyGroupResponse&) {
  if (asked.badgeid() < 1 || asked.badgeid() > badgeCount) throw GuildRefusal{"没有这个徽章"};
  for (int number = 1; number < guildCount; ++number)
    if (guildNumber(number).name() == asked.armygroupname()) throw GuildRefusal{"军团名称已存在"};
  PlayerValue& value = belongingsOf(player).value;
  if (value.coin() < foundingSilver || value.gold() < foundingGold) throw GuildRefusal{"元宝或银币不足"};
  value.set_coin(value.coin() - foundingSilver);
  value.set_gold(value.gold() - foundingGold);
  // Back to the made-up guild first: enlist needs its commander to replace. Only then may the
  // members be cleared.
  guild = {};
  enlist(guild, commanderPost);
  guild.members.clear();
  guild.applicants.clear();
  guild.group.set_name(asked.armygroupname());
  guild.group.clear_notice();
  guild.group.clear_manifesto();
  *guild.group.mutable_badge() = badgeNumber(static_cast<int>(asked.badgeid()));
  guild.figures().set_levelvalue(1);
  guild.figures().set_armybuildvalue(0);
  guild.figures().set_armyfundvalue(0);
}
const GuildAnswer founding(cmd::createGuild, found, GuildAnswer::forAll);

// --- Words

void obey(Guild& guild, const std::string& word, int number, const std::string& text) {
  static const std::map<std::string, int> posts = {{"member", 0}, {"deputy", deputyPost}, {"commander", commanderPost}};
  static const std::map<std::string, void (ArmyGroupProperty::*)(int32_t)> figures = {
      {"level", &ArmyGroupProperty::set_levelvalue},
      {"build", &ArmyGroupProperty::set_armybuildvalue},
      {"fund", &ArmyGroupProperty::set_armyfundvalue},
      {"tokens", &ArmyGroupProperty::set_attackvalue}};
  if (word == "none" || posts.contains(word)) {
    guild = {};
    if (word != "none") enlist(guild, posts.at(word));
  } else if (figures.contains(word)) {
    (guild.figures().*figures.at(word))(number);
  } else if (word == "empty") {
    guild.barren = true;
    guild.applicants.clear();
  } else if (word == "fail" && number != 0) {
    // A code of 0 doesn't get here, as it is also what a missing number reads as.
    guild.nextRefusal = {text, number};
  } else {
    throw std::invalid_argument("guild");
  }
}

const Word words("guild", [](Server& server, std::istream& rest) {
  std::string word, text;
  int number = 0;
  rest >> word >> number >> text;
  for (Player& player : server.players()) {
    Guild& guild = player.state<Guild>();
    obey(guild, word, number, text);
    // 0 tells that he has no guild.
    belongingsOf(player).value.set_armylv(guild.joined ? guild.figures().levelvalue() : 0);
  }
});

const ForVeterans command([](Player& player) {
  Guild& guild = player.state<Guild>();
  enlist(guild, commanderPost);
  belongingsOf(player).value.set_armylv(guild.figures().levelvalue());
  honour(player, 3000, 2000);
});

}  // namespace

Guild::Guild() : group(guildNumber(0)), members(madeUpMembers(0)) {
  for (int i = 0; const char* message : {"久仰大名，愿效犬马之劳！", "每天都在线，求收留。", "带我一个吧。"}) {
    // The applicants are rivals 14 to 16, right after the members of guild 0. As i advances here,
    // the first asked 1 hour ago.
    const Rival& rival = rivals()[memberCount + i++];
    ApplyMemberInfo& applicant = applicants.emplace_back();
    applicant.set_id(rival.id);
    applicant.set_name(rival.name);
    applicant.set_joinmessage(message);
    applicant.set_jointime(std::to_string(i) + "小时前");
    applicant.mutable_personalproperty()->set_level(rival.level);
  }
}

void describeGuild(Player& player, ArmyGroupResponse& answer) {
  Guild& guild = player.state<Guild>();
  PlayerValue& value = belongingsOf(player).value;
  value.set_armylv(guild.figures().levelvalue());
  // The list leaves out the player, hence one more.
  guild.figures().set_currentnums(static_cast<int>(guild.members.size()) + 1);
  // membersOf sorts by post, so the commander is in front, whether that is the player or another.
  guild.group.set_commandername(membersOf(player).front().name());
  *answer.mutable_armygroup() = guild.group;
  answer.mutable_personalproperty()->set_level(value.level());
  answer.mutable_personalproperty()->set_personalpayvalue(value.armyfeevalue());
  answer.mutable_personalproperty()->set_personalreputationvalue(value.reputionvalue());
  answer.set_iscommander(guild.post == commanderPost);
  answer.set_isassistantcommander(guild.post == deputyPost);
}

void honour(Player& player, int reputation, int pay) {
  PlayerValue& value = belongingsOf(player).value;
  value.set_reputionvalue(value.reputionvalue() + reputation);
  value.set_armyfeevalue(value.armyfeevalue() + pay);
}

std::vector<MemberInfo> membersOf(Player& player) {
  const Guild& guild = player.state<Guild>();
  const PlayerValue& value = belongingsOf(player).value;
  MemberInfo himself;
  himself.set_id(player.id);
  himself.set_name(value.nickname());
  himself.set_posttype(guild.post);
  himself.set_userheadimg("f1001.png");
  himself.set_userheadstar(3);
  himself.set_isonline(true);
  himself.mutable_personalproperty()->set_level(value.level());
  himself.mutable_personalproperty()->set_personalreputationvalue(value.reputionvalue());
  std::vector<MemberInfo> members = guild.members;
  // In front, so that the stable sort below keeps him ahead of others with the same post.
  members.insert(members.begin(), himself);
  for (MemberInfo& member : members) member.set_postname(postName(member.posttype()));
  std::ranges::stable_sort(members, std::greater(), &MemberInfo::posttype);
  return members;
}

// No check: post must be from 0 to 6.
const char* postName(int post) { return postNames[post]; }

GuildAnswer::GuildAnswer(ArmyGroupCommand command, Handler handler, Audience audience) {
  Answer(command, [=](Player& player, const ArmyGroupRequest& asked, ArmyGroupResponse& answer) {
    Guild& guild = player.state<Guild>();
    try {
      // Emptied as it is read, so it strikes one request only, and before the check of membership.
      if (const auto refusal = std::exchange(guild.nextRefusal, {})) throw *refusal;
      if (audience == forMembers && !guild.joined) throw GuildRefusal{"您已不在该军团中", notAMember};
      handler(player, guild, asked, answer);
    } catch (const GuildRefusal& refusal) {
      // Drops what the handler had filled in before it refused.
      answer.Clear();
      answer.set_operateresultcode(refusal.code);
      answer.set_errorstr(refusal.text);
    }
  });
}

}  // namespace server
