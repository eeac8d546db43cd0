// Feeding a general: with other generals, whom he consumes, or with props.
#include "app/MusicManager.h"
#include "card/CardCtr.h"
#include "card/CardLayer.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "card/StrengthenAnimation.h"
#include "data/Records.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"
#include "protos/Item.pb.h"
#include "shop/ShopCtr.h"
#include "strengthen/StrengthenCtr.h"
#include "strengthen/StrengthenNewLayer.h"
#include "team/CardOrder.h"
#include "team/TeamLogic.h"
#include "ui/ActionVectorLayer.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

static CardLogic* logic() { return CardLogic::getInstance(); }
static CardListLogic* list() { return CardListLogic::getInstance(); }

// --- The screen

void CardCtr::consumeGeneralsRequestFromTeam(const CardGeneral& general) {
  logic()->CurGeneral = CardGeneral(general);  // it may be this very one
  list()->setCardStar(general.curstar());
  consumeGeneralsRequest();
}

void CardCtr::consumeGeneralsRequest() {
  constexpr int generals = 1;
  if (!logic()->CurGeneral) return;
  beginList(feeding, CardListLogic::multiple, PickerEntry::feeding, generals);
  // An open screen is taken as the sign that this is the reload after a feeding, not the first
  // list.
  const bool hasJustFed = strengthenNewLayer;
  list()->cardListRequest(logic()->CurGeneral->cardid(), 0, hasJustFed);
}

void CardCtr::initStrengthenNewLayer() {
  // The first list opens the screen; later ones refresh it, so it stays in place from one feeding
  // to the next.
  if (strengthenNewLayer) {
    strengthenNewLayer->refreshCardList();
  } else {
    auto* screen = make<StrengthenNewLayer>();
    // Nothing has been hidden yet at this point, so a failure leads back to the caller's screen,
    // fetched afresh.
    if (!screen->init()) return returnToCaller();
    showScreenBehind(false);
    screen->setDelegate(this);
    strengthenNewLayer = place(g_gameMidBg, screen, {0, 0});
    // This must follow the assignment above, since chooseAllGenerals uses the screen without
    // checking for it.
    if (guide::currentQuest() == guide::feedingAgain) chooseAllGenerals();
  }
  guide::cueFirst({{guide::feeding, 1, "QIANGHUAJIANGLING:1"}, {guide::feedingAgain, 0, "QIANGHUA2:1"}},
                  guide::Hole::on);
}

void CardCtr::closeStrengthenNewLayer() { strengthenNewLayer.close(); }

void CardCtr::StrengthenNewLayerDismiss() {
  strengthenNewLayer = nullptr;
  list()->clearSelection();
  logic()->resetFeeding();
  logic()->setCardConsumeTabIndex(0);
  logic()->CurGeneral.reset();
  // The flag is read and cleared in one step: closing for the promotion skips the return once, and
  // the next closing goes back as usual.
  if (!std::exchange(isGoToRefineFromNSLayer, false)) returnToCaller();
}

void CardCtr::refineClikCallback() {
  if (!logic()->CurGeneral) return;
  // A copy is needed because closing the screen clears CurGeneral. The flag too must be set before
  // closing, or the screen behind would come up under the promotion.
  const CardGeneral general = *logic()->CurGeneral;
  isGoToRefineFromNSLayer = true;
  closeStrengthenNewLayer();
  StrengthenCtr::getInstance()->initStrengthenLogicGeneral(general);
}

// --- Choosing

void CardCtr::snlTabButtonAction(int tab) {
  logic()->setCardConsumeTabIndex(tab);
  // Generals and props are never fed together, so changing the tab drops both choices. The props
  // are listed before the screen is redrawn from them.
  list()->clearSelection();
  logic()->resetFeeding();
  if (tab != 0) logic()->genExpCardList();
  if (!strengthenNewLayer) return;
  strengthenNewLayer->updateView(true);
  strengthenNewLayer->selectedGeneralsHasChanged();
}

void CardCtr::multipleClikCallback() {
  logic()->changeConsumeCardInfo(list()->getSelectedKeys());
  guide::cue(guide::feeding, 2, "QIANGHUAJIANGLING:2");
  if (strengthenNewLayer) strengthenNewLayer->selectedGeneralsHasChanged();
}

void CardCtr::chooseAllGenerals() {
  // The ids are appended without looking for ones already chosen, so this expects an empty choice.
  // Going through multipleClikCallback afterwards works out the gain as a tap would.
  for (const CardGeneral& general : list()->getGeneralList()) list()->selectedIdList.push_back(general.cardid());
  strengthenNewLayer->updateView(true);
  multipleClikCallback();
}

void CardCtr::cardExpMultipleClikCallback() {
  logic()->changeConsumePropInfo();
  if (strengthenNewLayer) strengthenNewLayer->selectedGeneralsHasChanged();
}

// --- Feeding

void CardCtr::strengthenClikCallback() {
  constexpr int mostPlainStars = 3;
  const Callback<> again{this, &CardCtr::strengthenClikCallback};
  // When the guide takes the tap, this call ends and `again` is what brings the player back here
  // to feed.
  if (guide::reportsFirst(guide::feeding, 3, again) || guide::reportsFirst(guide::feedingAgain, 1, again)) return;
  if (!logic()->CurGeneral) return;
  if (logic()->getCardConsumeTabIndex() != 0) return expCardStrengthenRequest();
  if (list()->selectedIdList.empty()) return;
  // One precious card is enough for the question: a choice with 2, 3 and 4 stars has 4 as its
  // highest and asks, while one with 3 at most is fed at once.
  if (list()->getHighestSelectedStar() <= mostPlainStars) return strengthenRequest();
  askPlayer("被强化将领中包含四星或四星以上将领，强化后将消失，请确认是否强化.",
            {Caption::boxOk, {this, &CardCtr::strengthenRequest}}, {Caption::boxBack});
}

void CardCtr::strengthenRequest() {
  // This is checked again because the answer to the question may come after the screen has closed.
  if (!logic()->CurGeneral) return;
  CardRequest message;
  message.set_cardid(logic()->CurGeneral->cardid());
  message.set_consumecardids(CardOrder::join(list()->selectedIdList));
  request(cmd::feedGeneral, message, this, &CardCtr::strengthenResponse, orAsk(cmd::playerInfo, &CardCtr::feedAnew));
}

// What lies behind the page is fetched, and shows how he is now.
void CardCtr::feedAnew() {
  TeamLogic::getInstance()->memberHasChanged();
  closeStrengthenNewLayer();
}

void CardCtr::strengthenResponse(const CardResponse& reply) {
  if (!logic()->CurGeneral) return;
  // The old state and the number eaten are taken first: the success below changes the general, and
  // clearing the selection loses the count.
  const CardGeneral before = *logic()->CurGeneral;
  const int eaten = static_cast<int>(list()->selectedIdList.size());
  logic()->strengthenSuccess(reply.cardlv(), reply.cardexp());
  showGrowth(before, eaten, true);
  list()->clearSelection();
  // The eaten generals are gone, so the list is fetched anew, with nothing chosen.
  consumeGeneralsRequest();
  guide::cue(guide::feedingAgain, 1, "QIANGHUA2:2");
  // The two settings are written just when the guide has moved on at this step.
  if (!guide::cue(guide::feeding, 3, "QIANGHUAJIANGLING:3")) return;
  for (const char* nextLesson : {"ISSHOWFINGER", "ISRECORDUSERACTION1"}) settings::setBool(nextLesson, true);
  settings::flush();
}

void CardCtr::expCardStrengthenRequest() {
  if (logic()->getExtSelectedCardIds().empty()) {
    CommonTipBox::showCommonTipBox("请选择特训卡。");
    return;
  }
  ItemRequest message;
  // CurGeneral has been checked by strengthenClikCallback, which leads here.
  message.set_ugid(logic()->CurGeneral->cardid());
  message.set_itemidlist(logic()->getExtSelectedCardIds());
  request(cmd::feedItems, message, this, &CardCtr::expCardStrengthenResponse,
          orAsk(cmd::playerInfo, &CardCtr::feedAnew));
}

void CardCtr::expCardStrengthenResponse(const ItemResponse& reply) {
  // A reply without a general has no level or experience to show and changes nothing.
  if (!logic()->CurGeneral || !reply.has_general()) return;
  const CardGeneral before = *logic()->CurGeneral;
  const int used = static_cast<int>(logic()->selectedExpCards.size());
  logic()->expCardsStrengthenSuccess(reply.general().cardlevel(), reply.general().cardexp());
  // The list of props is made anew before the screen redraws, so that it shows what is left.
  logic()->genExpCardList();
  showGrowth(before, used, false);
  if (strengthenNewLayer) strengthenNewLayer->updateView(true);
}

void CardCtr::usePropExpClikCallback() {
  if (!logic()->CurGeneral) return;
  if (ShopCtr::getInstance()->getExpPropsTotalCount() > 0)
    ShopCtr::getInstance()->initUsePropsExpView(*logic()->CurGeneral);
  else
    CommonTipBox::showCommonTipBox("特训不足请到市场购买。");
}

void CardCtr::usePropExpResponse(const CardGeneral& general) {
  if (!logic()->CurGeneral || !strengthenNewLayer) return;
  const CardGeneral before = *logic()->CurGeneral;
  logic()->strengthenLevelUp(general.cardlevel(), general.cardexp());
  // With no sparks the experience grows right away.
  showGrowth(before, 0, false);
}

// What he has eaten flies to him as sparks. His experience grows at once, or when the first of them arrives.
void CardCtr::showGrowth(const CardGeneral& before, int sparks, bool waitsForThem) {
  // Both states are copied into the callback below, which may run after CurGeneral has changed or
  // been cleared.
  const CardGeneral now = *logic()->CurGeneral;
  // The team learns of the growth even if the feeding screen has closed meanwhile.
  if (now.state() != CardState::unused) TeamLogic::getInstance()->memberHasChanged();
  MusicManager::getInstance()->play(soundGeneralUp, 1);
  if (!strengthenNewLayer) return;
  strengthenNewLayer->selectedGeneralsHasChanged();
  const Callback<> grow{this, [this, before, now] {
                          // The sparks may arrive after the screen has closed, hence the second
                          // check.
                          if (strengthenNewLayer) strengthenNewLayer->strengthenSuccessExpLineAnim(before, now);
                        }};
  if (sparks == 0) return grow();
  if (!waitsForThem) grow();
  // A new feeding ends the sparks of the last one. Five generals eaten send five sparks that carry
  // `grow` with them; five props have already run it and send theirs with an empty callback.
  strengthenAnimView.close();
  strengthenAnimView = initStrengthenAnimation(strengthenNewLayer, sparks, waitsForThem ? grow : Callback<>{});
}
