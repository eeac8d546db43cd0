// Sky lanterns: three a day, five from VIP 5 on, one of each kind in turn. Each can fly higher twice, which multiplies
// its rewards.
//   lantern fail   the next high fly fails
//   lantern none   none is left today
#include <stdexcept>

#include "protos/SkyLantern.pb.h"
#include "server/Rewards.h"

namespace server {
namespace {

constexpr int lanternsADay = 3, topStage = 3, goldAStage = 10;

// Chosen by the lantern's number of the day; the fourth and fifth start over with the first two
// kinds.
constexpr struct {
  const char* name;
  int colour;
  int rewards;  // so many of those below
} kinds[lanternsADay] = {{"青云灯", 0x00FFFF, 3}, {"紫霞灯", 0xFF00FF, 1}, {"七星灯", 0xFFFC00, 2}};

// A kind takes its rewards from the front of this list, so their order matters.
constexpr struct {
  const char* thing;
  int count, factor;  // at first, and with each stage
} rewards[] = {{"8-0-", 1000, 2}, {"6-1013-", 1, 4}, {"11-0-", 10, 3}};

// released includes the lantern that is up now. After a failure it keeps its stage, but can only
// be collected.
struct Lanterns {
  int released = 0, extra = 0;
  int stage = 0;  // 0: none is up
  bool hasFailed = false, failsNext = false;

  bool canRise() const { return stage > 0 && stage < topStage && !hasFailed; }
  // 10 from stage 1 and 20 from stage 2; with none up it quotes the first step's price.
  int price() const { return goldAStage * std::max(stage, 1); }
};

Lanterns& lanternsOf(Player& player) {
  auto& lanterns = player.state<Lanterns>();
  // Worked out anew at each call, so a changed VIP level counts at once. Reach the state through
  // this function, or extra may be out of date.
  lanterns.extra = belongingsOf(player).value.viplv() >= 5 ? 2 : 0;
  return lanterns;
}

const Word word("lantern", [](Server& server, std::istream& rest) {
  std::string what;
  rest >> what;
  if (what != "fail" && what != "none") throw std::invalid_argument("lantern");
  for (Player& player : server.players()) {
    Lanterns& lanterns = lanternsOf(player);
    if (what == "fail") lanterns.failsNext = true;
    if (what == "none") lanterns.released = lanternsADay + lanterns.extra;
  }
});

// The client keeps what a reply leaves out, so zeros are sent, too.
void tell(const Lanterns& lanterns, SkyLanternResponse& answer) {
  answer.set_amount(lanternsADay + lanterns.extra - lanterns.released);
  answer.set_totalamount(lanternsADay + lanterns.extra);
  answer.set_novipflyamount(lanternsADay);
  answer.set_getmoreamountviplv(lanterns.extra ? 0 : 5);
  answer.set_getmoreamountvalue(lanterns.extra ? 0 : 2);
  answer.set_needgold(lanterns.price());
  answer.set_skylanternstatus(lanterns.stage > 0);
  answer.set_canup(lanterns.canRise());
  answer.set_ordernum(lanterns.stage);
  answer.set_maxordernum(topStage);
  // Leaves name, colour and rewards in the answer untouched, which collect relies on.
  if (lanterns.stage == 0) return;

  // Minus 1 because release has already counted this lantern: the fourth gives 3 % 3 = 0, the
  // first kind.
  const auto& kind = kinds[(lanterns.released - 1) % lanternsADay];
  answer.set_name(kind.name);
  answer.set_collour(kind.colour);
  std::string award;
  for (int i = 0; i < kind.rewards; ++i) {
    int count = rewards[i].count;
    // Stage 1 pays the plain count, each further stage multiplies once more. The third kind at
    // stage 3 gives "8-0-4000|6-1013-16".
    for (int stage = 1; stage < lanterns.stage; ++stage) count *= rewards[i].factor;
    award += (i ? "|" : "") + (rewards[i].thing + std::to_string(count));
  }
  answer.set_awardinfo(award);
}

const Answer state(cmd::lantern, [](Player& player, const SkyLanternRequest&, SkyLanternResponse& answer) {
  tell(lanternsOf(player), answer);
});

const Answer release(cmd::releaseLantern, [](Player& player, const SkyLanternRequest&, SkyLanternResponse& answer) {
  Lanterns& lanterns = lanternsOf(player);
  if (lanterns.stage > 0 || lanterns.released >= lanternsADay + lanterns.extra) throw Refusal{"现在不能放飞孔明灯"};
  // Counted before tell, which derives the kind from released.
  ++lanterns.released;
  lanterns.stage = 1;
  lanterns.hasFailed = false;
  tell(lanterns, answer);
});

const Answer higher(cmd::raiseLantern, [](Player& player, const SkyLanternRequest&, SkyLanternResponse& answer) {
  Lanterns& lanterns = lanternsOf(player);
  if (!lanterns.canRise()) throw Refusal{"孔明灯不能再高飞了"};
  // Must precede the rise, since the price depends on the stage being left. A failed flight costs
  // the same.
  if (!pay(belongingsOf(player), lanterns.price(), *answer.mutable_simpleplayervalue())) throw Refusal{"元宝不足"};
  lanterns.hasFailed = std::exchange(lanterns.failsNext, false);
  if (!lanterns.hasFailed) ++lanterns.stage;
  answer.set_sucorfail(!lanterns.hasFailed);
  tell(lanterns, answer);
});

const Answer collect(cmd::collectLantern, [](Player& player, const SkyLanternRequest&, SkyLanternResponse& answer) {
  Lanterns& lanterns = lanternsOf(player);
  if (lanterns.stage == 0) throw Refusal{"没有可以收获的孔明灯"};
  // Needs the stage still set, as the reward text is built from it. The second tell then reports
  // that none is up, while the rewards from this one stay in the answer.
  tell(lanterns, answer);  // for its rewards
  grant(belongingsOf(player), answer.awardinfo(), *answer.mutable_simpleplayervalue());
  lanterns.stage = 0;
  tell(lanterns, answer);
});

}  // namespace
}  // namespace server
