/*
 * Opens the screen of war souls, turns presses on its tabs into requests and brings the replies
 * back to the views. A handler first changes AppendLogic or TeamLogic, and the views then read
 * from there. The tab index and the general's position live in AppendLogic, so they outlast the
 * screen. Replies can come after the player has left or changed tabs, so handlers test for their
 * views and call showTab after making one.
 */
#include "strengthen/AppendCtr.h"

#include "card/CardPicker.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "data/tables/ReadPlayerConfig.h"
#include "net/Request.h"
#include "protos/Team.pb.h"
#include "shop/ShopInfoView.h"
#include "shop/ShopLogic.h"
#include "strengthen/AppendBgView.h"
#include "strengthen/AppendChipView.h"
#include "strengthen/AppendGetView.h"
#include "strengthen/AppendLogic.h"
#include "strengthen/AppendView.h"
#include "task/DropCtr.h"
#include "task/TaskResultView.h"
#include "team/HeroCardView.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"

namespace {

// The values are the indexes that the tab buttons report, so the order must follow the strip.
enum Tab { attaching, obtaining, chipsForSale };

AppendLogic* logic() { return AppendLogic::getInstance(); }
void tell(const std::string& text) { CommonTipBox::showCommonTipBox(text, ButtonKind::green, Caption::ok); }

TeamRequest requestFor(int position) {
  TeamRequest message;
  message.set_teamno(TeamLogic::getInstance()->getCurTeam());
  // The request counts places from 1: position 0 is sent as 1.
  message.set_cardindex(position + 1);
  return message;
}

// Where the player was last. The team may have changed since: then the first general's.
int positionToShow() {
  const int last = logic()->getSrcGeneralIdx();
  const TEAM_STRUCT* team = TeamLogic::getInstance()->getCurTeamData();
  // Without team data nothing can be checked, and the old position stands. An empty place gives
  // way to the first filled one: with 0 and 1 empty and 2 filled the result is 2, with none filled
  // 0.
  if (!team || team->getItem(last)) return last;
  const auto first = std::ranges::find_if(team->items, [](const auto& item) { return item.general.cardid() > 0; });
  return first == team->items.end() ? 0 : static_cast<int>(first - team->items.begin());
}

void showDetails(const TASK_RESULT_SHOW_INFO& reward) {
  auto* view = ShopInfoView::createForReward(reward);
  if (!view) return;
  place(g_gameMidBg, view, {0, 0});
}

}  // namespace

// --- The screen

void AppendCtr::initAppendBgView() {
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("APPEND_OPEN");
  if (Player::getInstance()->getLevel() < level) {
    CommonTipBox::showCommonTipBox("战魂附体需" + std::to_string(level) + "级后才可参与");
    return;
  }
  // Stands before removeCurrentScreen, so that a second call leaves the open screen as it is.
  if (appendBgView) return;
  removeCurrentScreen();
  selectBottomButton(-1);
  appendBgView = place(g_gameMidBg, make<AppendBgView>(), {0, 0});
  appendBgView->setDelegate(this);
  tabButtonAction(logic()->getTabIndex());
}

void AppendCtr::appendBgViewDismiss() { CardListLogic::getInstance()->clearGeneralList(); }

// A tab keeps what it has shown, also when newer offers don't come.
void AppendCtr::tabButtonAction(int tab) {
  logic()->setTabIndex(tab);
  // Made on the first visit only, so the general being looked at stays when the player comes back
  // from another tab.
  if (tab == attaching && !appendView) {
    logic()->setSrcGeneralIdx(positionToShow());
    appendView = place(appendBgView.get(), make<AppendView>(), {0, 0});
    appendView->setDelegate(this);
  }
  // Switches before the reply is there, so the old tab doesn't linger during the wait. A tab
  // without a view yet shows just the frame.
  showTab();
  if (tab == obtaining) request(cmd::soulOffers, {}, this, &AppendCtr::showOffers);
  if (tab == chipsForSale && !appendChipView) request(cmd::soulChips, {}, this, &AppendCtr::showChips);
}

void AppendCtr::showTab() {
  const int tab = logic()->getTabIndex();
  if (appendView) appendView->setVisible(tab == attaching);
  if (appendGetView) appendGetView->setVisible(tab == obtaining);
  if (appendChipView) appendChipView->setVisible(tab == chipsForSale);
}

// --- Attaching

void AppendCtr::srcGeneralClick(int position) {
  logic()->setSrcGeneralIdx(position);
  if (appendView) appendView->upCurGeneralView();
}

void AppendCtr::appendGeneralClick(int position) {
  srcGeneralClick(position);
  // The position is captured, because the one in AppendLogic may have moved on by the time a card
  // is picked.
  const auto attach = [this, position](const PickedCard& soul) {
    TeamRequest message = requestFor(position);
    message.set_cardid(soul.id());
    request(cmd::attachSoul, message, this, [this](const TeamResponse& reply) { teamChanged(reply, true); });
  };
  pickCard(
      {.entry = PickerEntry::soulsOfPosition,
       .cardClass = rewardGeneral,
       .position = position,
       .screen = appendBgView.get(),
       .tellEmpty = [] { tell("主公您尚未拥有上阵将领的同类战魂或战魂未达到6星60级；同一战魂只能同时上阵一个。"); },
       .chosen = {this, attach}});
}

void AppendCtr::appendGeneralDetailClick(int position) {
  srcGeneralClick(position);
  auto* page = HeroCardView::create();
  if (!page->initData(position)) return;
  page->setTeamFlag(HeroCardView::withSoul);
  openPage(page, this, &heroCardView);
}

void AppendCtr::gotoCancelAppend(Object*) {
  request(cmd::removeSoul, requestFor(logic()->getSrcGeneralIdx()), this,
          [this](const TeamResponse& reply) { teamChanged(reply, false); });
}

// A reply without teams changes nothing. TeamLogic takes the team even if the view is gone; after
// attaching only the animation is started here, after a removal both parts are refreshed at once.
void AppendCtr::teamChanged(const TeamResponse& reply, bool hasNewSoul) {
  if (reply.teams_size() == 0) return;
  TeamLogic::getInstance()->curTeamResponse(reply);
  if (!appendView) return;
  if (hasNewSoul) return appendView->playAppendAnimation();
  appendView->upCurGeneralView();
  appendView->upAppendGeneralView();
}

// --- Obtaining

void AppendCtr::showOffers(const PossessedResponse& reply) {
  // An empty reply leaves the earlier offers and the generals chosen for them in place; any other
  // replaces both.
  if (reply.possessedlist_size() == 0) return;
  logic()->initGoods(reply);
  if (appendGetView) return appendGetView->updateView();
  if (!appendBgView) return;
  appendGetView = place(appendBgView.get(), make<AppendGetView>(), {0, 0});
  appendGetView->setDelegate(this);
  // The player may have gone to another tab during the request; then the new view must start
  // hidden.
  showTab();
}

void AppendCtr::selectAppendGeneralClick(int id, int good) {
  const AppendLogic::Offer* offer = logic()->findOffer(id);
  if (!offer) return;
  const GIFTS_ITEM& needed = offer->consumed[good].item;
  const auto tellEmpty = [star = needed.star, level = needed.level] {
    tell("主公您没有这个武将或该武将还没有达到" + std::to_string(star) + "星" + std::to_string(level) +
         "级；上阵武将不能直接进化。");
  };
  const auto choose = [this, id, good](const PickedCard& card) {
    // The offer is looked up anew, as pointers into the list don't survive a reload; if it is
    // gone, the choice is dropped.
    if (AppendLogic::Offer* offer = logic()->findOffer(id)) offer->consumed[good].general = card.general;
    if (appendGetView) appendGetView->updateView();
  };
  // The ids in without are those chosen for the other goods of this offer, so one card can't fill
  // two places; the one chosen for this place is not excluded.
  pickCard({.entry = PickerEntry::soulMaterial,
            .cardClass = needed.type,
            .cardId = needed.id,
            .material = {.star = needed.star, .level = needed.level},
            .without = offer->chosenIds(good),
            .screen = appendBgView.get(),
            .tellEmpty = tellEmpty,
            .chosen = {this, choose}});
}

void AppendCtr::detailClikCallback(int id) {
  const AppendLogic::Offer* offer = logic()->findOffer(id);
  if (!offer) return;
  const GIFTS_ITEM& award = offer->award;
  showDetails({.id = award.id, .type = award.type, .level = award.level, .count = award.count, .star = award.star});
}

void AppendCtr::changeAppendBtnClick(int id) {
  const AppendLogic::Offer* offer = logic()->findOffer(id);
  if (!offer) return;
  PossessedRequest message;
  message.set_confid(id);
  for (const AppendLogic::Good& good : offer->consumed)
    if (good.general) *message.add_generallist() = *good.general;
  request(cmd::obtainSoul, message, this, [this, id](const PossessedResponse& reply) {
    if (AppendLogic::Offer* offer = logic()->findOffer(id)) obtained(*offer, reply);  // the list may have come anew
  });
}

void AppendCtr::obtained(AppendLogic::Offer& offer, const PossessedResponse& reply) {
  const GIFTS_ITEM& award = offer.award;
  TASK_RESULT_SHOW_INFO shown{.id = award.id, .type = award.type, .level = std::max(award.level, 1), .count = 1};
  shown.star = award.star;
  // An evolved soul is shown with the star, level and stage of the general it was made from, not
  // the award's own: a general of 6 stars and level 60 gives a soul of 6 stars and level 60. The
  // first chosen general counts.
  for (const AppendLogic::Good& good : offer.consumed) {
    if (!offer.isEvolution() || !good.general) continue;
    shown.star = good.general->curstar();
    shown.level = good.general->cardlevel();
    shown.stage = good.general->curclass();
    break;
  }
  // Must come after the loop above, since it clears the chosen generals whose values are shown.
  logic()->marketBuySuccess(offer, reply.isinlimit() == 1);
  if (appendGetView) appendGetView->updateView();
  // A box shows its drops instead; types beyond rewardProp get no panel, though the purchase is
  // already booked.
  if (award.type == rewardBox) return showBought(reply);
  if (award.type > rewardProp) return;
  auto* panel = TaskResultView::create();
  panel->setDelegate(this);
  panel->setInfo(shown);
  panel->setAlreadyInit(true);
  panel->setBlankAnimi(true);
  panel->initUi();
  hideBottomBar(place(g_gameMidBg, panel, {0, 0}));
}

void AppendCtr::gotoCardList(Object*, const TASK_RESULT_SHOW_INFO& reward) { showDetails(reward); }

void AppendCtr::showBought(const PossessedResponse& reply) {
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (!reply.has_dropboxinfo()) return;
  hideBottomBar(showDrop(reply.dropboxinfo()));
  ShopLogic::getInstance()->updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);
}

// --- Chips

void AppendCtr::showChips(const PossessedResponse& reply) {
  if (reply.possessedlist_size() == 0) return;
  logic()->chips.assign(reply.possessedlist().begin(), reply.possessedlist().end());
  if (!appendBgView) return;
  // The view has no update of its own, so it is made anew. One may already exist when two presses
  // sent two requests before the first reply.
  appendChipView.close();
  appendChipView = place(appendBgView.get(), make<AppendChipView>(), {0, 0});
  appendChipView->setDelegate(this);
  showTab();
}

void AppendCtr::appendChipBuyClick(int id) {
  PossessedRequest message;
  message.set_confid(id);
  // The reply is handled like that of an offer that gives a box; the list of chips stays as it is.
  request(cmd::buySoulChip, message, this, &AppendCtr::showBought);
}
