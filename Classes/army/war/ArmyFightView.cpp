/*
 * Chooses the panel from the server's reply, sends the player's taps as requests, and takes each
 * answer into model_ before the panel is drawn again. Panels are built from nothing on page_,
 * while dialogs hang on dialogs_, so a redraw leaves an open dialog alone. A tick each second
 * drives delayed reloads and the polls. A battle holds back both, and a new poll waits until
 * pollEnded() has been called for the last one.
 */
#include "army/war/ArmyFightView.h"

#include "army/ArmyClock.h"
#include "army/ArmyCtr.h"
#include "army/ArmyLogic.h"
#include "army/war/ArmyFightDialogView.h"
#include "army/war/ArmyFightLook.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightRoad.h"
#include "ui/CommonPtLayer.h"

namespace {

// Any other value leads to the list of cities, without a sign-up from the entry itself.
enum FightType { signedUp = 1, attacking = 2 };
// Counts on from 2, so timeOver is 3, cityLost 4 and ownershipOver 5. The first two end an attack,
// the last two the holding of a city; with other values the screen stays open.
enum FightResult { cityCaptured = 2, timeOver, cityLost, ownershipOver };

constexpr float drop = 10;  // the map stands so much lower than other screens

}  // namespace

ArmyFightView::ArmyFightView(const ArmyGroupResponse& entry) {
  page_ = place(this, make<Node>(), {0, -drop});
  back_ =
      place(this, Buttons::create(ButtonKind::red, Caption::arenaBack, {this, &ArmyFightView::backClick}), {}, {0, 0});
  dialogs_ = place(this, make<Node>(), {0, 0});
  // Draws the first panel, for which page_, back_ and dialogs_ must already exist.
  setEntryData(entry);
  schedule(&ArmyFightView::updateView, 1);
}

void ArmyFightView::setEntryData(const ArmyGroupResponse& entry) {
  const bool defends = entry.armywarview().isdefend();
  if (defends && isDefending()) return;  // he may be editing
  // Nothing is drawn now: in this state reload() only notes that it is due, and the tick asks
  // again later.
  if (isAttackUnderWay()) return reload();
  dialogs_->removeAllChildren();
  // The empty model also forgets savedSeats and the sign-up, which would otherwise carry over into
  // the new panel.
  model_ = {};
  if (defends) {
    model_.setDefentData(entry);
    show(Panel::defence);
  } else if (entry.fighttype() == attacking) {
    model_.setFightData(entry);
    show(Panel::attack);
  } else {
    model_.isSignedUp = entry.fighttype() == signedUp;
    model_.setCityData(entry);
    show(Panel::cities);
  }
}

void ArmyFightView::reload() {
  // During an attack only the flag is raised. updateView comes back here each second until the
  // request can go out, which also clears the flag.
  isReloadDue_ = isAttackUnderWay();
  if (!isReloadDue_) ArmyCtr::getInstance()->enterJunTuanZhanRequest();
}

// From the formation screen to the dialog that tells how the battle went.
bool ArmyFightView::isAttackUnderWay() const {
  // Any open dialog counts, even the question whether to inspire, because setEntryData would
  // remove it.
  return panel_ == Panel::attack &&
         (formation_ || FightRoad::getInstance()->isPlaying() || !dialogs_->getChildren().empty());
}

bool ArmyFightView::isInBattle() const { return FightRoad::getInstance()->isPlaying() || battleResult_; }

bool ArmyFightView::isLeader() {
  const ArmyLogic* guild = ArmyLogic::getInstance();
  return guild->isArmyCommonder() || guild->isAssisArmyCommonder();
}

// --- The panels

void ArmyFightView::show(Panel panel) {
  // In the order of Panel, whose value is the index. isDefending() also relies on that order:
  // defence, editing and dispatch must stay last.
  constexpr void (ArmyFightView::*builders[])() = {&ArmyFightView::addCitiesPanel,  &ArmyFightView::addQueuePanel,
                                                   &ArmyFightView::addAttackPanel,  &ArmyFightView::addDefencePanel,
                                                   &ArmyFightView::addEditingPanel, &ArmyFightView::addDispatchPanel};
  // The list goes with the children of page_ below, so its position is saved and the pointer
  // cleared first. addCitiesPanel returns to that position.
  if (cityList_) cityScroll_ = std::exchange(cityList_, nullptr)->GetmLayerPosition();
  panel_ = panel;
  page_->removeAllChildren();
  (this->*builders[static_cast<int>(panel)])();
}

Node* ArmyFightView::addBody(const std::string& title, int height) {
  Node* body = place(page_, CommonPtLayer::create(470, height, "find/SH_UI_08.png", 0.6f), {240, 10}, {0.5f, 0});
  addOrnateTitle(body, title, height - 30.f);
  // back_ doesn't hang on page_, so the drop is taken off here. The body stands at 10 - 10 = 0;
  // with a height of 680 its top is at 680 and the button at 684.
  back_->setPosition(13, height + 14 - drop);
  return body;
}

void ArmyFightView::backClick() {
  switch (panel_) {
    case Panel::queue:
      return show(Panel::cities);
    case Panel::editing:
      // Before show(), so that the defence is drawn with the server's seats. Going back from
      // dispatch keeps the edit.
      model_.dropEdit();
      return show(Panel::defence);
    case Panel::dispatch:
      return show(Panel::editing);
    default:
      return close();
  }
}

// --- Signing up

void ArmyFightView::getQueueInfoClick(int64_t cityId) {
  cityId_ = cityId;
  show(Panel::queue);
}

// Without a siege token the server sells one.
void ArmyFightView::SignUpClick(int64_t cityId) {
  const ArmyFight_CityInfo* city = model_.findCity(cityId);
  if (!city) return;
  const Callback<> signUp{this, [cityId] { ArmyCtr::getInstance()->signUpArmyFightRequest(cityId); }};
  const bool hasToken = ArmyLogic::getInstance()->getMyArmy().armygroupproperty().attackvalue() > 0;
  dialogs_->addChild(hasToken ? ArmyFightDialogView::askToSignUp(city->cityName, signUp)
                              : ArmyFightDialogView::askToBuyToken(model_.attackCostNum, signUp));
}

void ArmyFightView::setSignUpData(const ArmyGroupResponse& reply, int64_t cityId) {
  model_.setCityData(reply);
  // Set whatever the manors say, so that the queue drawn next offers no second sign-up.
  model_.isSignedUp = true;
  getQueueInfoClick(cityId);
}

// --- Inspiring

void ArmyFightView::inspireClick(Inspiration kind) {
  const auto inspire = [this, kind] {
    ArmyCtr::getInstance()->inspireArmyFightRequest(model_.strongPoint.warId, kind);
  };
  dialogs_->addChild(ArmyFightDialogView::askToInspire(kind, model_.strongPoint.inspiration(kind),
                                                       panel_ == Panel::attack, {this, inspire}));
}

void ArmyFightView::setInspireArmyFightData(const ArmyGroupResponse& reply) {
  if (panel_ == Panel::attack) model_.setFightData(reply);
  // This may come during an edit; the arranged seats survive it, see setDefentData.
  if (isDefending()) model_.setDefentData(reply);
  reFresh();
  showArmyTip("鼓舞成功！");
}

// --- Attacking

void ArmyFightView::fightClick(int seat) {
  // The ids are copied now, because a poll can renew the model while the formation screen is open.
  const auto attack = [this, war = model_.strongPoint.warId, stronghold = model_.strongPoint.seats[seat].seatId] {
    ArmyCtr::getInstance()->spointFightArmyFightRequest(war, stronghold);
    // The ticks count 3, 2, 1, and the fourth one may poll.
    resultPollTicks_ = 3;
  };
  const auto makeFormation = [this] {
    auto* screen = make<FightAssignLayer>();
    // Lets isAttackUnderWay() hold back a reload while this screen is open.
    formation_ = screen;
    return screen;
  };
  FightRoad::getInstance()->prepare(this, {this, attack}, {.make = makeFormation});
}

void ArmyFightView::setStrongPointFightData(const ArmyGroupResponse& reply) {
  model_.setFightData(reply);
  reFresh();
  const ArmyFightResult& result = reply.armyfightresult();
  // Keeps the rewards of both outcomes by value: it may run when the battle is over and the reply
  // is gone.
  const auto tellResult =
      [this, won = std::pair(result.winpersonalreputationvalue(), result.winpersonalpayvalue()),
       lost = std::pair(result.losepersonalreputationvalue(), result.losepersonalpayvalue())](bool isWon) {
        const auto [reputation, pay] = isWon ? won : lost;
        battleResult_ = place(dialogs_, ArmyFightDialogView::battleOver(isWon, reputation, pay), {0, 0});
      };
  const auto over = [this, tellResult](bool isWon) {
    tellResult(isWon);
    // The ticks stand still while the result is open, so this 0 lasts until the player closes it,
    // and the next tick polls.
    resultPollTicks_ = 0;
  };
  // Without a fight the seat counts as won. Where play() returns false, the result is told
  // straight from the reply.
  if (!result.has_fight())
    tellResult(true);  // nobody has defended the seat
  else if (!FightRoad::getInstance()->play(this, result.fight(), {this, over}))
    tellResult(result.fight().iswin());
}

// --- Holding a city

void ArmyFightView::disCityClick() {
  const auto giveUp = [this] { ArmyCtr::getInstance()->disCityArmyFightRequest(model_.strongPoint.warId); };
  dialogs_->addChild(ArmyFightDialogView::askToGiveUp(model_.strongPoint.manorName, {this, giveUp}));
}

void ArmyFightView::editCityClick() {
  model_.beginEdit();
  show(Panel::editing);
}

void ArmyFightView::editDfsClick(int seat) {
  const ArmyFight_StrongPointSeatInfo& tapped = model_.strongPoint.seats[seat];
  if (panel_ == Panel::editing) {
    editSeatIndex_ = seat;
    show(Panel::dispatch);
  } else if (tapped.seatState == SeatState::free) {
    showArmyTip("请点击【据点编辑】按钮进行编辑！");
  } else {
    ArmyCtr::getInstance()->memberTeamClick(tapped.defendId, "");
  }
}

void ArmyFightView::setselectUnFightData(const ArmyGroupResponse& reply) {
  model_.setMembers(reply);
  show(Panel::dispatch);
}

void ArmyFightView::disPatchClick(const ArmyFight_MemberInfo* member) {
  // Null leaves the seat as it was.
  if (member) model_.dispatch(*member, editSeatIndex_);
  show(Panel::editing);
}

void ArmyFightView::saveEditClick() { ArmyCtr::getInstance()->saveEditArmyFightRequest(model_); }

void ArmyFightView::setEditArmyFightData(const ArmyGroupResponse& reply) {
  // Must come before setDefentData. With the edit still open, the reply's seats would go to
  // savedSeats and the panel would show the player's own arrangement.
  model_.endEdit();
  model_.setDefentData(reply);
  show(Panel::defence);
  showArmyTip("编辑成功！");
}

// --- How the war stands

void ArmyFightView::updateView(float) {
  if (isReloadDue_) reload();
  if (panel_ != Panel::attack && panel_ != Panel::defence) return;
  const auto& end = panel_ == Panel::attack ? model_.strongPoint.warEndsAt : model_.strongPoint.ownedUntil;
  // Once the time is up, the pause is skipped and each tick may ask, until the server names a
  // result.
  if (end && secondsUntil(*end) == 0) resultPollTicks_ = 0;
  // From 15 the ticks count down to 0 and the sixteenth goes on, which makes 16 s. An open result
  // stops the count, as it is tested first.
  if (battleResult_ || resultPollTicks_-- > 0) return;
  resultPollTicks_ = pollPause;
  // The order matters: in a battle no request goes out, so isPolling_ must not be raised, or
  // nothing would lower it again.
  if (isInBattle() || std::exchange(isPolling_, true)) return;
  ArmyCtr::getInstance()->selectResultArmyFightRequest(model_.strongPoint.warId);
}

void ArmyFightView::setSelectResultArmyFightData(const ArmyGroupResponse& reply) {
  if (isInBattle()) {
    resultPollTicks_ = 0;  // another poll follows
    return;
  }
  // An attack also takes over the new standing. A defence looks only for its end, so a late answer
  // doesn't disturb an edit.
  const int result = reply.fightresulttype();
  if (panel_ == Panel::attack) {
    model_.setFightData(reply);
    if (result != cityCaptured && result != timeOver) return reFresh();
    close();
    // Hangs on the game's ground, not on dialogs_, so that it outlasts this screen.
    g_gameMidBg->addChild(result == timeOver
                              ? ArmyFightDialogView::timeOver()
                              : ArmyFightDialogView::cityCaptured(ArmyLogic::getInstance()->getMyArmyName(),
                                                                  model_.strongPoint.manorName));
  } else if (isDefending() && (result == cityLost || result == ownershipOver)) {
    close();
    showArmyTip(result == cityLost ? "您的领地已被占领！" : "您的领地已到期！");
  }
}
