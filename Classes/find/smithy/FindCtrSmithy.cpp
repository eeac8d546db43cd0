// The smithy. Its replies carry none of the player's numbers: price and prize are booked here.
#include <cstdlib>

#include "card/CardCtr.h"
#include "data/Player.h"
#include "data/Records.h"
#include "data/tables/ConfigTable.h"
#include "find/FindCtr.h"
#include "find/smithy/SmithyLayer.h"
#include "find/smithy/SmithyTipLayer.h"
#include "net/Request.h"
#include "ui/Layout.h"

namespace {

enum SmithyAction { askState = 0, playBout = 1 };

GuessRequest makeMessage(SmithyAction action) {
  GuessRequest message;
  message.set_userid(Player::getInstance()->getIdentity());
  message.set_reqaction(action);
  return message;
}

// An answer to askState replaces the tiers even when its list is empty; a bout's answer without
// rows leaves the known ones standing.
void takeState(SmithyLayer* smithy, const GuessResponse& reply, SmithyAction action) {
  const auto& rows = reply.guessconflist();
  if (action == askState || !rows.empty()) smithy->setGuessConfs({rows.begin(), rows.end()});
  smithy->setGuessNum(GetContentInt(reply.guesstimes()));
  smithy->setNetInit(true);
  smithy->resetDataAndFresh();
}

// Each hand beats the next, in a circle of three.
int handAfter(int hand, int steps) { return (hand + 2 + steps % 3) % 3 + 1; }

}  // namespace

void FindCtr::requestSmithyInfo() { requestSmithyState(true); }

void FindCtr::requestSmithyState(bool isAsked) {
  const auto arrived = [this](const GuessResponse& reply) {
    if (auto* smithy = panel<SmithyLayer>()) takeState(smithy, reply, askState);
  };
  request(cmd::smithy, makeMessage(askState), this, arrived, isAsked ? asUsual : noTip);
}

void FindCtr::requestSmithy(int choice, const GuessConf& tier) {
  GuessRequest message = makeMessage(playBout);
  message.set_reqguessid(tier.guessid());
  message.set_reqguesschoose(choice);
  // The tier is copied into the callback, because the row it refers to can be replaced by a fresh
  // state before the reply comes.
  const auto played = [this, choice, tier](const GuessResponse& reply) { responseSmithy(reply, choice, tier); };
  request(cmd::smithyBout, message, this, played, orAsk(cmd::smithy, &FindCtr::requestSmithyInfo));
}

void FindCtr::responseSmithy(const GuessResponse& reply, int choice, const GuessConf& tier) {
  auto* smithy = panel<SmithyLayer>();
  // A negative cost or prize counts as a refusal too, so that nothing below books it.
  if (reply.errorcode() != "0" || reply.guesscost() < 0 || reply.guessprize() < 0) {
    if (!smithy) return;
    tellRefusalWithin(reply.errormsg().empty() ? FIND_SMITHY_NETNULLTIPS : reply.errormsg());
    smithy->setNetInit(false);  // its prices may be out of date
    return requestSmithyState(false);
  }

  Player* player = Player::getInstance();
  const int coin = GetContentInt(reply.guesscostmoneytype());
  if (coin == coinGold) player->addGold(-reply.guesscost());
  if (coin == coinSilver) player->addCoin(-reply.guesscost());
  // The sure win costs gold on top of the reply's own cost, at the price known when it was asked
  // for: with a cost of 100 silver and a guesswincost of 20, he pays 100 silver and 20 gold. A
  // negative price counts as 0, or it would add gold.
  if (choice == sureWin) player->addGold(-std::max(tier.guesswincost(), 0));
  player->addRefine(reply.guessprize());

  // Price and prize are booked by now, so closing the panel early loses neither.
  if (!smithy) return;
  // Has to come before the Bout is filled, which reads the new count from the panel.
  takeState(smithy, reply, playBout);
  const int hand = choice == sureWin ? std::rand() % 3 + 1 : choice;
  // A rock that lost, hand 1 with result -1, gives (1 + 2 - 1) % 3 + 1 = 3, the paper that beats
  // it. For the sure win one step leads to the hand that loses.
  const int smithHand = handAfter(hand, choice == sureWin ? 1 : GetContentInt(reply.guessresult()));
  const SmithyTipLayer::Bout bout{tier.guesstype(),     hand, smithHand, reply.guessresult(), reply.guessprize(),
                                  smithy->getGuessNum()};
  place(g_gameMidBg, make<SmithyTipLayer>(bout), {0, 0}, 100);
}

void FindCtr::gotoStrengthenEqu() {
  constexpr int equipmentTab = 1;
  CardCtr::getInstance()->initCardLogic(equipmentTab);
}
