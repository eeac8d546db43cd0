// The shop's controller: how props are used, from the bag and where something has run out.
#include "card/CardCtr.h"
#include "card/CardListContainer.h"
#include "card/CardListLogic.h"
#include "data/EventHub.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "main/ChangeNameLayer.h"
#include "net/Request.h"
#include "shop/BagView.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "shop/UsePropsView.h"
#include "team/CardShowView.h"
#include "ui/ActionVectorLayer.h"
#include "ui/BottomBar.h"
#include "ui/ui.h"

static const ReadShopConfig* table() { return ReadShopConfig::getInstance(); }
static ShopLogic* shop() { return ShopLogic::getInstance(); }

// --- What has run out

void ShopCtr::gotoAddEnergy() {
  // The bag is fetched first, since restoreWithProps decides by the number of props in it whether
  // to offer those or gold.
  shop()->requestBagList({this, [this] { restoreWithProps(true); }});
}

void ShopCtr::gotoAddCourage() {
  shop()->requestBagList({this, [this] { restoreWithProps(false); }});
}

void ShopCtr::gotoAddWarTime() { shop()->requestBagList({this, &ShopCtr::initUseWarTimeView}); }

void ShopCtr::restoreWithProps(bool isEnergy) {
  Shortage shortage{.title = isEnergy ? "体力不足" : "勇气不足", .showWays = isEnergy};
  // A copy, because sortProps rearranges it and the table's own list has to keep its order.
  std::vector<ItemConfig*> props = isEnergy ? table()->EnergyProps : table()->CourageProps;
  if (shop()->getPropsCount(props) > 0) {
    if (usePropsView) return;
    shop()->sortProps(props, true);
    shortage.tip = isEnergy ? "您的体力不足了,赶紧使用体力丹补充体力吧！" : "您的勇气不足了,赶紧使用勇气符补充勇气吧！";
    usePropsView = place(g_gameMidBg,
                         make<UsePropsView>(shortage, props, Callback<int>{this, &ShopCtr::gotoUsePropsById}), {0, 0});
    return;
  }
  // Reached only when he owns none of the props. Then a single article is offered for gold, which
  // is bought and used in one request.
  if (useGoldPropsView) return;
  const int id = isEnergy ? table()->getBUY_ENERGY_PROP_ID() : table()->getBUY_COURAGE_PROP_ID();
  shortage.tip = isEnergy ? "您目前没有一个体力丹" : "您目前没有一个勇气符";
  // With a price of 20 and an effect of 50 this adds that 20 gold restore 50 points. If the
  // article isn't in the table, only the first sentence is shown, and gotoUseGold does nothing for
  // it.
  if (const ItemConfig* prop = table()->getItemConfigById(id))
    shortage.tip += "\n赶紧使用" + std::to_string(prop->getCoinValue()) + "元宝，补充" +
                    std::to_string(prop->getAffectValue()) + (isEnergy ? "点体力" : "点勇气吧！");
  useGoldPropsView =
      place(g_gameMidBg, make<UseGoldPropsView>(shortage, Callback<>{this, [this, id] { gotoUseGold(id); }}), {0, 0});
}

void ShopCtr::initUseWarTimeView() {
  const ItemConfig* prop = table()->getItemConfigById(table()->getWAR_TIME_PROP_ID());
  const ItemConfig* bought = table()->getItemConfigById(table()->getBUY_WARTIME_PROP_ID());
  // The question names both the prop and the article for gold, so it can't be put together unless
  // both are known.
  if (!prop || !bought) return showUsePropsTip("剩余挑战次数为0");
  const int owned = shop()->getBagItemCountById(prop->getId());
  // The old question is closed rather than kept, since the number of props in its text may be out
  // of date.
  warTimeView.close();
  // The choice is settled by the count at the time of asking: with 2 owned a prop is used, with 0
  // gold is spent. If the props are gone by the time he agrees, gotoUsePropsById does nothing; it
  // doesn't turn to gold.
  const auto use = [this, owned, propId = prop->getId(), boughtId = bought->getId()] {
    owned > 0 ? gotoUsePropsById(propId) : gotoUseGold(boughtId);
  };
  warTimeView = askPlayer("您的挑战次数为0，是否使用1个" + prop->getName() + "(剩余" + std::to_string(owned) + "个)或" +
                              std::to_string(bought->getCoinValue()) + "元宝增加" +
                              std::to_string(bought->getAffectValue()) + "次？",
                          {Caption::propUse, {this, use}}, {Caption::boxClose}, {.title = "剩余挑战次数为0"});
}

// --- Using a prop

void ShopCtr::gotoUsePropsById(int id) {
  // The tip is shared state in ShopLogic. It is read after a refusal by canEffectProps, and again
  // in tellUse when the server has answered; without clearing it, the text of an earlier prop
  // could appear.
  shop()->setUsePropsTip("");
  if (shop()->canEffectProps(table()->getItemConfigById(id)) == ShopLogic::propRefused)
    showUsePropsTip(shop()->getUsePropsTip());
  else if (shop()->getBagItemCountById(id) > 0)
    shop()->requestUseShop(id, 1, tellUse(id));
}

void ShopCtr::gotoUseGold(int id) {
  const ItemConfig* prop = table()->getItemConfigById(id);
  shop()->setUsePropsTip("");
  // Money is checked before the effect, so a player who is short of gold gets the charge dialog
  // even if the prop would be refused. Nothing is spent until both checks have passed.
  if (!prop || commonBuyCheckEnough(coinGold, prop->getCoinValue()) == 0) return;
  if (shop()->canEffectProps(prop) == ShopLogic::propRefused)
    showUsePropsTip(shop()->getUsePropsTip());
  else
    shop()->requestBuyUseShop(id, 1, tellUse(id));
}

// Runs when the reply arrives. Every failure is reported as useLimit, whatever the status says;
// the id goes along so that showErrorTip can recognise stamina props and offer other things to do.
Callback<const ItemResponse&> ShopCtr::tellUse(int id) {
  return {this, [this, id](const ItemResponse& reply) {
            reply.status() == 0 ? showUsePropsTip(shop()->getUsePropsTip()) : showErrorTip(useLimit, id);
          }};
}

// Each takes the place of the one before.
void ShopCtr::showUsePropsTip(const std::string& text) {
  // Closes the old box even if the new text is empty, so an empty tip simply clears the screen.
  usePropsTip.close();
  if (!text.empty()) usePropsTip = CommonTipBox::showCommonTipBox(text);
}

// --- The bag

void ShopCtr::gotoBagView() {
  if (!bagView) {
    removeCurrentScreen();
    bagView = place(g_gameMidBg, make<BagView>(), {0, 0});
    bagView->setDelegate(this);
  }
  // Asked for on every call, so going to a bag that is already open refreshes it.
  shop()->requestBagList();
}

void ShopCtr::gotoUseShop(int prop) {
  shop()->setUsePropsTip("");
  // Has to be stored before the switch: the card picker and the rename dialog return much later,
  // and read from here which prop they were opened for.
  chosenProp = prop;
  switch (shop()->canEffectProps(table()->getItemConfigById(prop))) {
    case ShopLogic::propRefused:
      return showUsePropsTip(shop()->getUsePropsTip());
    case ShopLogic::propApplies:
    case ShopLogic::propOther:
      return shop()->requestUseShop(prop, 1, tellUse(prop));
    case ShopLogic::propForGeneral:
      return gotoSelectCard(rewardGeneral);
    case ShopLogic::propForEquipment:
      // One step more than for a general: the player first picks a class, and that goes to
      // gotoSelectCard as cardClass.
      place(g_gameMidBg, make<SelectWpsView>(Callback<int>{this, &ShopCtr::gotoSelectCard}), {0, 0});
      return;
    case ShopLogic::propRenames:
      return initChangeNickNameLayer();
  }
}

// --- Another name

void ShopCtr::initChangeNickNameLayer() {
  if (changeNickNameLayer) return;
  changeNickNameLayer = place(g_gameMidBg, make<ChangeNameLayer>(), {0, 0});
  changeNickNameLayer->setDelegate(this);
}

void ShopCtr::ChangeNickNameRequest(const std::string& nickname) {
  ItemRequest message;
  message.set_itemid(chosenProp);
  message.set_nickname(nickname);
  // The request is sent directly because it carries the nickname, so ShopLogic has to be told of
  // the outcome by hand. The id is captured now, since chosenProp may be another one when the
  // reply comes.
  request(cmd::useItem, message, this, [this, nickname, id = chosenProp](const ItemResponse& reply) {
    shop()->responseUseShop(id, 1, reply.status());
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    // After a refusal the dialog stays open with the old name still in force, and he can try
    // another.
    if (reply.status() != 0) return showErrorTip(useLimit, id);
    // The name has to be set before the event goes out, or listeners that read it from Player
    // would get the old one.
    Player::getInstance()->setNickname(nickname);
    EventHub::getInstance()->pushEvent("PLAYER_NAME_CHANGE");
    changeNickNameLayer.close();
    showUsePropsTip("改名成功。");
  });
}

// --- Experience for a card, which the player picks

void ShopCtr::gotoSelectCard(int cardClass) {
  auto* list = CardListLogic::getInstance();
  // Must be set before the request, as the list is reported to receiveCardListResponse through
  // this delegate.
  list->setDelegateCtr(this);
  list->changeRequestCondition(CardListLogic::single,
                               cardClass == rewardGeneral ? PickerEntry::collection : PickerEntry::feeding, cardClass);
  list->cardListRequest();
}

void ShopCtr::receiveCardListResponse(const CardResponse&, int) {
  // The first reply opens the picker, and later ones refresh it. This test comes before the one
  // for the bag, so an open picker is served in any case.
  if (cardListContainer) return cardListContainer->refreshCardList();
  if (!bagView) return;  // the player has gone elsewhere meanwhile
  cardListContainer = CardListContainer::open(this);
  hideBottomBar(cardListContainer);
}

void ShopCtr::closeCardList() { cardListContainer.close(); }

void ShopCtr::confirmCardList() {
  const auto* list = CardListLogic::getInstance();
  // A chosen general goes before equipment. With neither chosen, the tap does nothing and the
  // picker stays.
  if (const CardGeneral* general = list->getRadioGeneral()) return useExpProp(*general);
  const CardEquipment* equipment = list->getRadioEquipment();
  if (!equipment) return;
  const int highest = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(equipment->curstar(), 0);
  // Checked before sending, so no prop is spent in vain: with a highest level of 40, a card at 40
  // is turned away and one at 39 goes through.
  if (equipment->cardlevel() >= highest) return showErrorTip(equipmentAtCap);
  // Of the two ids one is always 0, which marks the kind of card that isn't meant.
  requestExp(0, equipment->cardid());
}

void ShopCtr::requestExp(int general, int equipment) {
  const auto finished = [this, id = chosenProp](const ItemResponse& reply) { useExpCardFinish(id, reply); };
  shop()->requestUseExpCard(chosenProp, 1, general, equipment, {this, finished});
}

void ShopCtr::useExpProp(const CardGeneral& general) {
  const int highest =
      ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(general.curstar(), general.curclass());
  if (general.cardlevel() >= highest) return showErrorTip(generalAtCap);
  // Kept as the state before the prop; useExpCardFinish compares the reply with it and starts the
  // animation from it.
  expGeneral = general;
  requestExp(general.cardid(), 0);
}

// The picker shows what has become of the card, and goes.
void ShopCtr::useExpCardFinish(int id, const ItemResponse& reply) {
  constexpr float pause = 4;
  if (reply.status() != 0) return showErrorTip(useLimit, id);
  const CardGeneral* general = reply.has_general() ? &reply.general() : nullptr;
  const CardEquipment* equipment = reply.has_equipment() ? &reply.equipment() : nullptr;
  // Must be copied before expGeneral is brought up to date, or the bar would have no starting
  // point: from level 12 to 14, before stays at 12 while expGeneral becomes 14. The update also
  // matters for the props dialog, whose next use checks the level in expGeneral.
  const CardGeneral before = expGeneral;
  if (general && general->cardid() == before.cardid()) {
    expGeneral.set_cardlevel(general->cardlevel());
    expGeneral.set_cardexp(general->cardexp());
  }
  if (general) CardCtr::getInstance()->usePropExpResponse(*general);
  // Props used from the dialog of initUsePropsExpView have no picker, so for them the work ends
  // here.
  if (!cardListContainer) return;
  auto* list = CardListLogic::getInstance();
  if (general) list->setGrowth(general->cardid(), general->cardlevel(), general->cardexp());
  if (equipment) list->setGrowth(equipment->cardid(), equipment->cardlevel(), equipment->cardexp());
  // The picker stays for 4 more seconds, in which a second tap would use up another prop.
  cardListContainer->disableConfirmBtn();
  cardListContainer->selectedGeneralsHasChanged(true);
  showExpCardAnimin();
  if (general) showExpCardExpAnimi(before, expGeneral);
  // Scheduled on the picker itself, so it lapses if that is closed earlier. The pause outlasts the
  // 3 seconds of the particles.
  cardListContainer->scheduleOnce(
      "close", [this] { closeCardList(); }, pause);
}

void ShopCtr::showExpCardAnimin() {
  constexpr float seconds = 3;
  auto* timeline = place(cardListContainer.get(), actionVectorLayer::InitActionVectorLayer(), {0, 0});
  for (const char* effect : {"Card/quan.plist", "Card/5.plist", "Card/16.plist", "Card/17.plist"}) {
    ParticleSystem* particles = ParticleSystem::fromFile(effect);
    // An effect that can't be loaded is left out, and the others still play.
    if (!particles) continue;
    particles->setPosition(206, 522);
    timeline->SetFrames(particles, 1, nullptr, 0, seconds);
  }
  timeline->Play();
}

void ShopCtr::showExpCardExpAnimi(const CardGeneral& before, const CardGeneral& after) {
  const HeroShowView* tile = cardListContainer->getHeroShowView();
  ExpLine* line = tile ? tile->getExpLine() : nullptr;
  if (!line) return;
  const auto fraction = [](const CardGeneral& general) {
    const auto [now, needed] = ReadStrenglenConfig::getInstance()->calExpNumData(&general);
    // 30 of 120 points give 0.25; without the cast the integer division would give 0. Where no
    // more points are needed the bar is full.
    return needed > 0 ? static_cast<float>(now) / needed : 1;
  };
  line->setPercent(ExpLine::levelUp(before.cardlevel(), fraction(before), after.cardlevel(), fraction(after)), 3);
}

int ShopCtr::getExpPropsTotalCount() const { return shop()->getPropsCount(table()->GeneralExpProps); }

void ShopCtr::initUsePropsExpView(const CardGeneral& general) {
  // While the dialog is open expGeneral isn't replaced, so its props keep going to the general it
  // was opened for.
  if (usePropsExpView) return;
  expGeneral = general;
  const auto use = [this](int id) {
    chosenProp = id;
    // A copy, because useExpProp assigns its argument to expGeneral and would otherwise be handed
    // that very object.
    useExpProp(CardGeneral(expGeneral));
  };
  usePropsExpView = place(g_gameMidBg, make<UsePropsExpView>(Callback<int>{this, use}), {0, 0});
}
