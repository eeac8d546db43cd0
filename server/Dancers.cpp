// Three dancers, their dances and their mood. The second wants gold, the third never comes. Of gifts of one kind a
// dance takes two; the third ends it.
//   dancers none       there are none
//   dancers left 0 1   dances left today, and extra ones
//   dancers sated      she takes no more flowers
// Flowers come from the bag: give 1030 5
#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "engine/Clock.h"
#include "protos/DancerSystem.pb.h"
#include "server/Rewards.h"

namespace server {
namespace {

// Runs each request as a visit to the player's own troupe: a function for the command changes the
// state, then tellAll copies it into the answer. A dancer must be invited before a dance can start
// or her mood can be raised; gifts need a dance under way. A dance gathers score until the third
// gift or the finish command, and endDance turns the score into levels. A refusal is thrown, so it
// skips tellAll.
constexpr int flower = 1030, flowersAGift = 3, goldAFlower = 5, goldADiamond = 50, giftsADance = 3;
constexpr int firstScore = 40, flowerScore = 15, diamondScore = 60, scoreALevel = 100;
// Mood starts at 1, so two raises go 1, 6, 11 and reach the best.
constexpr int bestMood = 11, moodStep = 5, moodSeconds = 30;
enum Gift { none, flowers, diamonds };
enum Money { gold = 1, silver };

constexpr struct Character {
  int64_t id;
  const char *name, *clothes, *head, *conditions;
  int talents, fee;  // fee: gold for her invitation; below 0 she doesn't come
  Money moodMoney;
  int moodPrice;
} characters[] = {
    {1, "貂蝉", "WJ_ren_01a.png|WJ_ren_01b.png", "WJ_UI_ban_05a.png", "", 3, 0, gold, 20},
    {5'000'000'002, "大乔", "WJ_ren_02a.png|WJ_ren_02b.png", "WJ_UI_ban_05b.png", "主公达到10级|花费100元宝", 5, 100,
     silver, 5000},
    {3, "小乔", "WJ_ren_03a.png|WJ_ren_03b.png", "WJ_UI_ban_05c.png", "主公达到60级|花费500元宝", 2, -1, gold, 50}};
constexpr const char* talents[] = {"闭月", "倾城", "善舞", "解语", "国色"};

struct Troupe {
  Troupe();
  std::vector<DancerInfo> dancers;
  // By dancer id, the clock time at which a raised mood runs out.
  std::map<int64_t, double> moodEnds;
  int dancesLeft = 3, extraDances = 1;
  bool isDancing = false, isSated = false;
  int score = 0, gifts = 0;  // of the latest dance
  Gift gift = none;
};

// Leaves the mood's bonuses as they were, which are shares of these values; setMood has to follow.
// At level 3 she needs a score of 300 and has force 140, intelligence 100 and command 105.
void setLevel(DancerInfo& dancer, int level) {
  dancer.set_level(level);
  dancer.set_needscore(scoreALevel * level);
  dancer.set_force(80 + 20 * level);
  dancer.set_intelligence(90 + 10 * (level / 3));
  dancer.set_commander(60 + 15 * level);
}

void setMood(DancerInfo& dancer, int mood) {
  // Mood 6 gives 10 percent, mood 11 gives 20. Shares are rounded down: of 75, 10 percent is 7.
  const int percent = 2 * (mood - 1);
  dancer.set_dancermoodnums(mood);
  dancer.set_clothesno(mood > 1 ? 2 : 1);
  dancer.set_nowattributevalue("+" + std::to_string(percent) + "%");
  dancer.set_forceinc(dancer.force() * percent / 100);
  dancer.set_intelligenceinc(dancer.intelligence() * percent / 100);
  dancer.set_commanderinc(dancer.commander() * percent / 100);
}

Troupe::Troupe() {
  for (const Character& character : characters) {
    DancerInfo& dancer = dancers.emplace_back();
    dancer.set_dancerid(character.id);
    dancer.set_dancername(character.name);
    dancer.set_clothes(character.clothes);
    dancer.set_headimg(character.head);
    dancer.set_enableconditions(character.conditions);
    for (int i = 0; i < character.talents; ++i) dancer.add_talentattributes(talents[i]);
    dancer.set_feelingmaxlimit(bestMood);
    dancer.set_flirtmoneytype(character.moodMoney);
    dancer.set_flirtmoneyvalue(character.moodPrice);
    // 60 and the 40 that a dance starts with make just the 100 of level 1.
    dancer.set_nowscore(scoreALevel - firstScore);  // her first dance brings a level
    setLevel(dancer, 1);
    setMood(dancer, 1);
  }
}

// One request of a player.
struct Visit {
  Troupe& troupe;
  Belongings& belongings;
  int64_t dancerId;
  DancerSystemResponse& answer;

  void payGold(int price) {
    if (!pay(belongings, price, *answer.mutable_simpleplayervalue())) throw Refusal{"元宝不足"};
  }
  int flowersOwned() const {
    const auto item = std::ranges::find(belongings.bag, flower, &Item::icid);
    return item == belongings.bag.end() ? 0 : item->amount();
  }
  // Gold stands in for the flowers he lacks: with two in the bag he pays 5, with none 15.
  int goldForFlowers() const { return goldAFlower * std::max(0, flowersAGift - flowersOwned()); }
  DancerInfo& named() {
    const auto dancer = std::ranges::find(troupe.dancers, dancerId, &DancerInfo::dancerid);
    if (dancer == troupe.dancers.end()) throw Refusal{"没有这位舞姬"};
    return *dancer;
  }
  // A request without a dancer's id means whoever is invited; one with an id must name her. An
  // invitation sets the status of one dancer and clears the others, so the first found is the only
  // one.
  DancerInfo& invited() {
    const auto dancer = std::ranges::find(troupe.dancers, 1, &DancerInfo::status);
    if (dancer == troupe.dancers.end() || (dancerId && &named() != &*dancer)) throw Refusal{"请先邀请这位舞姬"};
    return *dancer;
  }
  // Without a gift it asks only for a running dance. The first gift fixes the kind until the dance
  // ends.
  void expectDance(Gift gift = none) {
    invited();
    if (!troupe.isDancing) throw Refusal{"舞艺尚未开始"};
    if (gift && troupe.gift && gift != troupe.gift) throw Refusal{"只能赠送一种礼品"};
  }
  void endDance() {
    DancerInfo& dancer = invited();
    troupe.isDancing = false;
    troupe.gift = none;
    dancer.set_nowscore(dancer.nowscore() + troupe.score);
    // One dance may bring several levels, each dearer than the last. At level 1 with 60, a score
    // of 220 makes 280: 100 goes for level 2, and the 180 left fall short of its 200.
    while (dancer.nowscore() >= dancer.needscore()) {
      dancer.set_nowscore(dancer.nowscore() - dancer.needscore());
      setLevel(dancer, dancer.level() + 1);
    }
  }
  void tellAll();
};

void Visit::tellAll() {
  for (DancerInfo& dancer : troupe.dancers) {
    const double left = std::max(0., troupe.moodEnds[dancer.dancerid()] - engine::clock::now());
    // Rounded up, so that 0 appears only once the mood is over.
    dancer.set_remaintime(std::ceil(left));
    // Drops an expired mood to 1, and also renews the bonuses after a new level.
    setMood(dancer, left > 0 ? dancer.dancermoodnums() : 1);
    *answer.add_dancerinfos() = dancer;
    // After setMood, so that the copy outside the troupe has the current bonuses.
    if (dancer.status()) belongings.dancer = dancer;
  }
  DancerWieldInfo& dance = *answer.mutable_dancerwieldinfo();
  dance.set_wieldnum(troupe.dancesLeft);
  dance.set_morewieldnum(troupe.extraDances);
  dance.set_wieldstatus(!troupe.isDancing);
  dance.set_sendtype(troupe.gift);
  dance.set_hasgetscore(troupe.score);
  dance.set_sendsucscore(troupe.score + flowerScore);
  dance.set_senddiamondscore(troupe.score + diamondScore);
  dance.set_needflowernum(flowersAGift);
  dance.set_nowmyflowernum(flowersOwned());
  dance.set_needgold(goldForFlowers());
  dance.set_sendflowersstatus(troupe.isSated);
  dance.set_diamondgoldvalue(goldADiamond);
}

void look(Visit&) {}

void invite(Visit& visit) {
  DancerInfo& dancer = visit.named();
  // The search can't fail, as every troupe is built from this table.
  const int fee = std::ranges::find(characters, dancer.dancerid(), &Character::id)->fee;
  if (fee < 0) throw Refusal{"主公等级不足，无法邀请"};
  if (!dancer.enableconditions().empty()) visit.payGold(fee);
  // The conditions also mark an unpaid fee. They go once it is paid, so a second invitation is
  // free.
  dancer.clear_enableconditions();
  for (DancerInfo& other : visit.troupe.dancers) other.set_status(&other == &dancer);
}

void start(Visit& visit) {
  Troupe& troupe = visit.troupe;
  visit.invited();
  if (troupe.isDancing || troupe.dancesLeft + troupe.extraDances < 1) throw Refusal{"现在不能起舞"};
  // Today's dances go first, then the extra ones.
  --(troupe.dancesLeft > 0 ? troupe.dancesLeft : troupe.extraDances);
  troupe.isDancing = true;
  troupe.score = firstScore;
  troupe.gifts = 0;
}

void finish(Visit& visit) {
  visit.expectDance();
  visit.endDance();
}

void giveFlowers(Visit& visit) {
  visit.expectDance(flowers);
  // Before the bag is touched, since the price depends on what is in it, and a refusal must cost
  // no flowers.
  visit.payGold(visit.goldForFlowers());
  takeProp(visit.belongings, flower, std::min(flowersAGift, visit.flowersOwned()));
  if (++visit.troupe.gifts == giftsADance) return visit.endDance();
  visit.troupe.gift = flowers;
  visit.troupe.score += flowerScore;
}

void giveDiamonds(Visit& visit) {
  visit.expectDance(diamonds);
  visit.payGold(goldADiamond);
  visit.troupe.gift = diamonds;
  visit.troupe.score += diamondScore;
  if (++visit.troupe.gifts == giftsADance) visit.endDance();
}

void raiseMood(Visit& visit) {
  DancerInfo& dancer = visit.invited();
  if (dancer.flirtmoneytype() == gold) {
    visit.payGold(dancer.flirtmoneyvalue());
  } else {
    payAll(visit.belongings, "8-0-" + std::to_string(dancer.flirtmoneyvalue()));
    // payAll gets no answer to write to, so the silver left is filled in here.
    visit.answer.mutable_simpleplayervalue()->set_coin(visit.belongings.value.coin());
  }
  setMood(dancer, std::min(bestMood, dancer.dancermoodnums() + moodStep));
  // A new raise starts the 30 seconds afresh instead of adding to them, even at the best mood.
  visit.troupe.moodEnds[dancer.dancerid()] = engine::clock::now() + moodSeconds;
}

Answer answer(DancerSystemCommand command, void (*act)(Visit&)) {
  return Answer(command, [act](Player& player, const DancerSystemRequest& asked, DancerSystemResponse& answer) {
    Visit visit{player.state<Troupe>(), belongingsOf(player), asked.dancerid(), answer};
    act(visit);
    visit.tellAll();
  });
}

const Answer answers[] = {answer(cmd::dancers, look),
                          answer(cmd::refreshDancers, look),
                          answer(cmd::inviteDancer, invite),
                          answer(cmd::startPractice, start),
                          answer(cmd::finishPractice, finish),
                          answer(cmd::giveFlowers, giveFlowers),
                          answer(cmd::giveDiamonds, giveDiamonds),
                          answer(cmd::raiseMood, raiseMood)};

const Word word("dancers", [](Server& server, std::istream& words) {
  std::string what;
  int left = 0, extra = 0;
  words >> what >> left >> extra;
  for (Player& player : server.players()) {
    Troupe& troupe = player.state<Troupe>();
    if (what == "none")
      troupe.dancers.clear();
    else if (what == "sated")
      troupe.isSated = true;
    else if (what == "left")
      troupe.dancesLeft = left, troupe.extraDances = extra;
    else
      throw std::invalid_argument("dancers");
  }
});

}  // namespace
}  // namespace server
