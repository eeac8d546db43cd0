// Warm wine.
#include "data/Player.h"
#include "find/FindCtr.h"
#include "find/wine/WarmwineLayer.h"
#include "net/Request.h"
#include "protos/Drink.pb.h"
#include "shop/ShopLogic.h"

namespace {

enum WineAction { askState = 0, drink = 1 };

DrinkRequest makeMessage(WineAction action, int cups) {
  DrinkRequest message;
  message.set_userid(Player::getInstance()->getIdentity());
  message.set_reqaction(action);
  message.set_reqitemnum(cups);
  return message;
}

}  // namespace

void FindCtr::requestWarmwineInfo() {
  request(cmd::warmWine, makeMessage(askState, 0), this, [this](const DrinkResponse& reply) {
    auto* wine = panel<WarmwineLayer>();
    // A reply to another action, or one that finds the panel closed, changes nothing.
    if (!wine || reply.reqaction() != askState) return;
    wine->setToolNum(reply.haveitems());
    wine->setCurConfId(reply.curconfid());
    wine->setCurStatus(reply.curstatus());
    wine->resetDataAndFresh();
  });
}

// The cups may be 0: the panel sends that when he holds too few, and leaves the answer to the
// server.
void FindCtr::requestWarmwine(int cups, int cupId) {
  const auto drunk = [this, cups, cupId](const DrinkResponse& reply) { responseWarmwine(reply, cups, cupId); };
  request(cmd::drinkWine, makeMessage(drink, cups), this, drunk, orAsk(cmd::warmWine, &FindCtr::requestWarmwineInfo));
}

void FindCtr::responseWarmwine(const DrinkResponse& reply, int cups, int cupId) {
  if (reply.reqaction() != drink) return tellRefusalWithin();
  auto* wine = panel<WarmwineLayer>();
  // Taken before the error check, so a refusal still corrects the count shown.
  if (wine) wine->setToolNum(reply.haveitems());
  if (reply.errorcode() != "0") return tellRefusalWithin(reply.errormsg());

  // The reply brings the new total, which replaces the old; gotnum serves the message only.
  Player::getInstance()->setEnergyCur(reply.curnum());
  // The bag is touched only if it holds enough, so its count cannot fall below zero.
  if (auto* bag = ShopLogic::getInstance(); cups > 0 && bag->getBagItemCountById(cupId) >= cups)
    bag->addToBag(cupId, -cups);
  if (wine) wine->getSuccess(reply.gotnum());
}
