// The internal affairs: doing one, donating, and raising the guild's level.
#include <algorithm>

#include "army/affairs/ArmyInternalView.h"
#include "army/affairs/ArmyUpgradeDialog.h"
#include "army/affairs/DonateListDialog.h"
#include "army/ArmyClock.h"
#include "army/ArmyCtr.h"
#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "data/Player.h"
#include "ui/CommonTipBox.h"

// The reply is stored first, since the view reads the affairs from ArmyLogic while it is built. A
// view that is already open is redrawn, not opened twice. A new one needs the interior screen
// captured at the request to be still in front, so a late reply doesn't cover what the player has
// opened meanwhile.
void ArmyCtr::enterInternalRequest() {
  const auto enter = [this, city = armyInteriorView](const ArmyGroupResponse& reply) {
    armyLogic()->initInternalVector(reply);
    if (armyInternalView)
      armyInternalView->updateView();
    else if (isInFront(city))
      armyInternalView = openOver(city, make<ArmyInternalView>(this));
  };
  armyRequest(cmd::guildAffairs, aboutMyArmy(), {this, enter});
}

// The reply's values are totals, not gains.
void ArmyCtr::internalInfoChangeRefresh(const ArmyGroupResponse& reply) {
  ArmyLogic* guild = armyLogic();
  // A part that the reply lacks is skipped: its protobuf defaults would read as 0 and wipe the
  // stored totals.
  if (reply.armygroup().has_armygroupproperty()) {
    const ArmyGroupProperty& figures = reply.armygroup().armygroupproperty();
    guild->setArmyBuildValue(figures.armybuildvalue());
    guild->setArmyFundValue(figures.armyfundvalue());
    guild->setArmyLevel(figures.levelvalue());
    guild->setArmyPeople(figures.currentnums(), figures.totalnums());
  }
  if (reply.has_personalproperty()) {
    const PersonalProperty& own = reply.personalproperty();
    guild->setPersonalReputationValue(own.personalreputationvalue());
    guild->setPersonalPayValue(own.personalpayvalue());
    // ArmyLogic and Player both keep these totals and are set together, or a screen reading one
    // would differ from a screen reading the other.
    Player::getInstance()->setReputionValue(own.personalreputationvalue());
    Player::getInstance()->setArmyFeeValue(own.personalpayvalue());
  }
  // An empty list can't be told from an absent one, so it leaves the stored affairs as they are.
  const bool hasAffairs = reply.armygroupinternals_size() > 0;
  if (hasAffairs) guild->initInternalVector(reply);
  if (!armyInternalView) return;
  armyInternalView->changeArmyGroupInfo();
  if (hasAffairs) armyInternalView->updateView();
}

// One at a time, and only over the screen that they belong to.
void ArmyCtr::showAffairsDialog(ArmyDialog* dialog) {
  if (armyInternalView && !affairsDialog) affairsDialog = place(g_gameMidBg, dialog, {0, 0});
}

// --- Affairs

void ArmyCtr::doInternalClick(const ArmyGroupInternal& affair) {
  if (secondsUntil(armyLogic()->getReadyTime(affair)) > 0) {
    CommonTipBox::showCommonTipBox("该项内务冷却中");
    return;
  }
  ArmyGroupRequest message = aboutMyArmy();
  message.set_internalid(affair.id());
  // The affair is copied because the refresh may replace the list it came from. After the refresh
  // it is looked up by id, so the dialog shows the figures now stored; if the id is gone, the copy
  // is shown.
  const auto done = [this, asked = affair](const ArmyGroupResponse& reply) {
    internalInfoChangeRefresh(reply);
    const auto& affairs = armyLogic()->internalList;
    const auto now = std::ranges::find(affairs, asked.id(), &ArmyGroupInternal::id);
    showAffairsDialog(ArmyUpgradeDialog::affairDone(now != affairs.end() ? *now : asked));
  };
  armyRequest(cmd::doAffair, message, {this, done});
}

void ArmyCtr::autoDoInternalRequest() { armyRequest(cmd::autoAffairs, aboutMyArmy(), {}); }

// --- Donations

void ArmyCtr::donateClick() {
  const auto offer = [this](const ArmyGroupResponse& reply) {
    ArmyLogic* guild = armyLogic();
    guild->donateList = listOf(reply.armygroupdonates());
    showAffairsDialog(make<DonateListDialog>(guild->donateList, guild->donateLimitPerDay,
                                             Callback<const ArmyGroupDonate&>{this, &ArmyCtr::donateRequest}));
  };
  armyRequest(cmd::donations, {}, {this, offer});
}

// The reply doesn't tell his purse.
void ArmyCtr::donateRequest(const ArmyGroupDonate& donation) {
  ArmyGroupRequest message = aboutMyArmy();
  message.set_donateid(donation.id());
  const auto done = [this, donation](const ArmyGroupResponse& reply) {
    // A price below 0 counts as 0; otherwise -(-5) would add 5 to his purse.
    const int price = std::max(donation.donatevalue(), 0);
    isPaidInGold(donation) ? Player::getInstance()->addGold(-price) : Player::getInstance()->addCoin(-price);
    internalInfoChangeRefresh(reply);
    if (armyInternalView && armyLogic()->isLimitForDonate) armyInternalView->endDonating();
    CommonTipBox::showCommonTipBox("捐献成功。");
  };
  armyRequest(cmd::donate, message, {this, done});
}

// --- Upgrades

void ArmyCtr::upgradeArmyClick() {
  ArmyLogic* guild = armyLogic();
  if (!guild->myArmyGroup || !guild->armyUpgrade) return;
  const int buildValue = guild->myArmyGroup->armygroupproperty().armybuildvalue();
  // Having exactly what is needed is enough: with 500 needed, 499 leads to the hint, 500 to the
  // question.
  if (buildValue < guild->armyUpgrade->upgradebuildvalue())
    return showAffairsDialog(ArmyUpgradeDialog::notYet(*guild->armyUpgrade, buildValue));
  showAffairsDialog(ArmyUpgradeDialog::askToUpgrade(*guild->armyUpgrade, {this, &ArmyCtr::upgradeArmyRequest}));
}

void ArmyCtr::upgradeArmyRequest() {
  // upgraded() compares with what is kept here, so this must come before a reply can change the
  // guild.
  armyLogic()->saveOldInfo();
  const auto done = [this](const ArmyGroupResponse& reply) {
    // The dialog must be built before the refresh: it looks for the affair that was still closed
    // in the old list, which the refresh may replace.
    showAffairsDialog(ArmyUpgradeDialog::upgraded(*armyLogic()));
    internalInfoChangeRefresh(reply);
  };
  armyRequest(cmd::upgradeGuild, aboutMyArmy(), {this, done});
}
