// The guild's hall: members, texts, applicants, posts, pay, leaving.
#include <algorithm>

#include "server/Guild.h"
#include "server/Rivals.h"

namespace server {
namespace {

// Answers the hall's commands on members, texts, applicants, posts, pay and leaving. The player is
// kept apart from the rest: guild.members holds the others and guild.post is his own, while
// membersOf puts them together. Listings and head counts therefore go through membersOf or
// holdersOf, but changes search guild.members directly. Commands that need a rank call needPost
// before they alter anything. The operation numbers travel both ways: posts offers one for each
// row, and decision, candidates and change read one from the request.
enum Operation { handOver = 1, appoint, expel, revoke, approve };
// Indexed by post, so it needs an entry for each number from 0 to 6. Post 0 is an ordinary member
// and has no limited places.
constexpr int placesOfPost[] = {0, 4, 3, 2, 2, 1, 1};
constexpr int payInterval = 2 * 3600;

// Filters a fresh list that includes the player, so he is counted under his own post; the order of
// membersOf is kept.
std::vector<MemberInfo> holdersOf(Player& player, int post) {
  std::vector<MemberInfo> members = membersOf(player);
  std::erase_if(members, [post](const MemberInfo& member) { return member.posttype() != post; });
  return members;
}

// Posts are ranked by number, so a commander passes wherever a deputy does. It throws, which ends
// the calling command on the spot.
void needPost(const Guild& guild, int post) {
  if (guild.post < post) throw GuildRefusal{"您的权限不足"};
}

// --- Members and texts

void listMembers(Player& player, Guild&, const ArmyGroupRequest&, ArmyGroupResponse& answer) {
  for (const MemberInfo& member : membersOf(player)) *answer.add_memberinfos() = member;
}
const GuildAnswer members(cmd::guildMembers, listMembers);

const GuildAnswer hall(cmd::guildHall, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  struct Tabs {
    std::vector<int> hall, posts;
  };
  // The tabs follow the exact post: whoever is neither commander nor deputy gets the short list
  // and no post tabs.
  const Tabs tabs = guild.post == commanderPost ? Tabs{{1, 2, 3, 4}, {31, 32, 33}}
                    : guild.post == deputyPost  ? Tabs{{1, 2, 3, 5}, {31}}
                                                : Tabs{{1, 5}, {}};
  for (const int tab : tabs.hall) answer.add_juyihalltabs()->set_id(tab);
  for (const int tab : tabs.posts) answer.add_zwtabids(tab);
  listMembers(player, guild, asked, answer);
});

const GuildAnswer notice(cmd::saveGuildNotice, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  needPost(guild, deputyPost);
  guild.group.set_notice(asked.armygroupnotice());
  describeGuild(player, answer);
});

const GuildAnswer manifesto(cmd::saveGuildManifesto, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  needPost(guild, deputyPost);
  guild.group.set_manifesto(asked.armygroupmanifesto());
  describeGuild(player, answer);
});

// --- Applicants

void listApplicants(Player&, Guild& guild, const ArmyGroupRequest&, ArmyGroupResponse& answer) {
  for (const ApplyMemberInfo& applicant : guild.applicants) *answer.add_applymemberinfos() = applicant;
}
const GuildAnswer applications(cmd::guildApplications, listApplicants);

// An operation other than approve just drops the application. An approved applicant joins without
// a post, as posttype is left unset.
const GuildAnswer decision(cmd::answerApplication, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  needPost(guild, deputyPost);
  const auto applicant = std::ranges::find(guild.applicants, asked.memberid(), &ApplyMemberInfo::id);
  if (applicant == guild.applicants.end()) throw GuildRefusal{"该申请已失效"};
  if (asked.postoperatetype() == approve) {
    MemberInfo& member = guild.members.emplace_back();
    member.set_id(applicant->id());
    member.set_name(applicant->name());
    member.set_userheadimg(rivalOf(static_cast<int>(applicant->id())).head);
    *member.mutable_personalproperty() = applicant->personalproperty();
  }
  // Comes after the copying, because the iterator is dead once its element is erased. Growing
  // guild.members above does not disturb it, as that is another vector.
  guild.applicants.erase(applicant);
  describeGuild(player, answer);
  listApplicants(player, guild, asked, answer);
});

// --- Posts

const GuildAnswer posts(cmd::guildPosts, [](Player& player, Guild&, auto&, auto& answer) {
  for (int post = commanderPost; post > 0; --post) {
    const std::vector<MemberInfo> holders = holdersOf(player, post);
    ArmyGroupOperatePostsInfo& row = *answer.add_armygroupoperatepostsinfo();
    row.set_posttype(post);
    row.set_postname(postName(post));
    row.set_currentnums(static_cast<int>(holders.size()));
    row.set_currenttotal(placesOfPost[post]);
    // Only the first holder is named, even where a post has several.
    if (!holders.empty()) row.set_membername(holders.front().name());
    const bool isVacant = row.currentnums() < row.currenttotal();
    // The commander's post is always offered for handing over. Another post offers appointing
    // while it has room: one holder of two places gives appoint, two of two give 0, no operation.
    row.set_postoperatetype(post == commanderPost ? handOver : isVacant ? appoint : 0);
  }
});

const GuildAnswer candidates(cmd::postCandidates, [](Player& player, Guild&, auto& asked, auto& answer) {
  for (const MemberInfo& member : membersOf(player)) {
    const bool hasPost = member.posttype() > 0;
    // Appointing lists those without a post and revoking those with one; with another operation
    // both kinds fit. The player himself is left out below.
    const bool fits = asked.postoperatetype() != (hasPost ? appoint : revoke);
    if (fits && member.id() != player.id) *answer.add_memberinfos() = member;
  }
});

const GuildAnswer change(cmd::changePost, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  needPost(guild, commanderPost);
  // Searches the others only, so the player's own id is refused here and he cannot change or expel
  // himself.
  const auto member = std::ranges::find(guild.members, asked.memberid(), &MemberInfo::id);
  if (member == guild.members.end()) throw GuildRefusal{"该成员已不在军团中"};
  if (asked.posttype() < 0 || asked.posttype() > commanderPost) throw GuildRefusal{"没有这个职位"};
  // The new post is taken from the request whatever the operation is. It must be set before the
  // erase below, which leaves the iterator unusable.
  member->set_posttype(asked.posttype());
  if (asked.postoperatetype() == expel) guild.members.erase(member);
  // The player's post is not in guild.members, so it has to be lowered separately when another
  // takes over.
  if (asked.postoperatetype() == handOver) guild.post = 0;
  describeGuild(player, answer);
});

// --- Pay

const GuildAnswer fees(cmd::guildFees, [](Player& player, Guild& guild, auto&, auto& answer) {
  // Goes down to 0, unlike the list of posts, because ordinary members are paid too.
  for (int post = commanderPost; post >= 0; --post) {
    ArmyGroupAllotPay& row = *answer.add_armygroupallotpay();
    row.set_posttype(post);
    row.set_postname(postName(post));
    row.set_nums(static_cast<int>(holdersOf(player, post).size()));
  }
  answer.set_freezetime(std::max<int64_t>(guild.payReadyAt - now(), 0));
});

const GuildAnswer paying(cmd::payGuildFees, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  needPost(guild, commanderPost);
  if (now() < guild.payReadyAt) throw GuildRefusal{"军费分发冷却中"};
  // Each row is pay per head times holders, in 64 bits because the product can outgrow an int.
  // With 1000 for the one commander and 500 for ten ordinary members, the sum is 6000.
  int64_t sum = 0;
  int own = 0;
  for (const ArmyGroupAllotPay& row : asked.armygroupallotpay()) {
    sum += int64_t{row.armypay()} * std::ssize(holdersOf(player, row.posttype()));
    if (row.posttype() == guild.post) own = row.armypay();
  }
  // A request without rows sums to 0 and is refused as well, so it does not start the waiting
  // time.
  if (sum <= 0 || sum > guild.figures().armyfundvalue()) throw GuildRefusal{"军费不足"};
  guild.figures().set_armyfundvalue(guild.figures().armyfundvalue() - static_cast<int>(sum));
  guild.payReadyAt = now() + payInterval;
  PlayerValue& value = belongingsOf(player).value;
  // The whole sum leaves the fund, but only the player's own share is credited, as the other
  // members are made up.
  value.set_armyfeevalue(value.armyfeevalue() + own);
  answer.mutable_simpleplayvalue()->set_armyfeevalue(value.armyfeevalue());
  answer.set_freezetime(payInterval);
  describeGuild(player, answer);
});

// --- Leaving

void leave(Player& player, Guild& guild, const ArmyGroupRequest&, ArmyGroupResponse&) {
  // Replaces the whole guild with a newly constructed one, so members, applicants and texts of the
  // old one are gone. The level in his belongings is stored elsewhere and has to be cleared by
  // itself.
  guild = {};
  belongingsOf(player).value.set_armylv(0);
}
const GuildAnswer leaving(cmd::leaveGuild, leave);
const GuildAnswer dissolving(cmd::dismissGuild, leave);

}  // namespace
}  // namespace server
