// The guild war's requests. What a reply says about the player is kept also when the map has closed.
#include "army/ArmyCtr.h"
#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "army/war/ArmyFightView.h"
#include "data/PlayerLogic.h"

namespace {

// The callers pass a city's id or a war's id; both travel in manorid.
ArmyGroupRequest aboutCity(int64_t id) {
  ArmyGroupRequest message = aboutMyArmy();
  message.set_manorid(id);
  return message;
}

}  // namespace

// For the map that asks now.
ArmyDone ArmyCtr::toWarMap(std::function<void(ArmyFightView&, const ArmyGroupResponse&)> take) {
  // The map is captured when the request is made. A reply that comes after that map has closed is
  // not given to a newer one, as reading armyFightView here would do.
  return {this, [map = armyFightView, take](const ArmyGroupResponse& reply) {
            if (reply.has_simpleplayvalue()) PlayerLogic::getInstance()->modifyPlayerInfo(reply.simpleplayvalue());
            if (map) take(*map.get(), reply);
          }};
}

// Serves two cases. With a map open the reply renews its data; otherwise a new map is built from
// the reply and opened over the guild's city.
void ArmyCtr::enterJunTuanZhanRequest() {
  const auto open = [this, city = armyInteriorView](const ArmyGroupResponse& reply) {
    // The player may have left the city while the reply was on its way; the map is then not
    // opened.
    if (!isInFront(city)) return;
    warAlert.close();  // it has come while the map was asked for
    armyFightView = openOver(city, make<ArmyFightView>(reply));
  };
  armyRequest(cmd::guildWar, aboutMyArmy(),
              armyFightView ? toWarMap(&ArmyFightView::setEntryData) : ArmyDone{this, open});
}

void ArmyCtr::signUpArmyFightRequest(int64_t cityId) {
  const ArmyDone show = toWarMap([cityId](ArmyFightView& map, const auto& reply) { map.setSignUpData(reply, cityId); });
  // The guild's data is renewed before the map takes the reply, and also when the map has gone,
  // which is why this step stands outside toWarMap's function.
  const auto done = [show](const ArmyGroupResponse& reply) {
    armyLogic()->initMyArmyGroup(reply);  // it has a siege token less
    show(reply);
  };
  armyRequest(cmd::signUpForCity, aboutCity(cityId), {this, done});
}

void ArmyCtr::selectResultArmyFightRequest(int64_t warId) {
  const auto answered = [](ArmyFightView& map, const ArmyGroupResponse& reply) {
    // The poll is ended before the result is taken in. The failure callback below ends it too, so
    // that a failed request does not leave the map waiting.
    map.pollEnded();
    map.setSelectResultArmyFightData(reply);
  };
  armyRequestQuietly(cmd::cityWarResult, aboutCity(warId), toWarMap(answered),
                     {armyFightView.get(), &ArmyFightView::pollEnded},
                     [map = armyFightView] { return map && map->isFirstRefusal(); });
}

void ArmyCtr::inspireArmyFightRequest(int64_t warId, Inspiration kind) {
  ArmyGroupRequest message = aboutCity(warId);
  // The server counts the kinds from 1 and the enum's value is one less, so a kind of value 0 is
  // sent as 1.
  message.set_inspiretype(static_cast<int>(kind) + 1);
  armyRequest(cmd::inspireGuild, message, toWarMap(&ArmyFightView::setInspireArmyFightData));
}

void ArmyCtr::spointFightArmyFightRequest(int64_t warId, int64_t strongholdId) {
  ArmyGroupRequest message = aboutCity(warId);
  message.set_strongholdid(strongholdId);
  armyRequest(cmd::attackStronghold, message, toWarMap(&ArmyFightView::setStrongPointFightData));
}

// A defence that the server turns down means that the city is no longer what the map shows.
void ArmyCtr::saveEditArmyFightRequest(const ArmyFightModel& war) {
  ArmyGroupRequest message = aboutCity(war.strongPoint.warId);
  // Adds the defence to the message that already names guild and city, so it has to come before
  // the request.
  war.writeDefence(message);
  const auto failed = [map = armyFightView](int code) {
    // With noArmyReply the server has turned nothing down, so the map stays open. Any other code
    // closes it.
    if (code != noArmyReply) map.close();
  };
  armyRequest(cmd::saveDefence, message, toWarMap(&ArmyFightView::setEditArmyFightData), {this, failed});
}

void ArmyCtr::disCityArmyFightRequest(int64_t warId) {
  // The map is closed only when the reply has come, not at the tap, so a failed request does not
  // close it here.
  armyRequest(cmd::giveUpCity, aboutCity(warId), toWarMap([](ArmyFightView& map, const auto&) { map.close(); }));
}

void ArmyCtr::selectUnFightArmyFightRequest() {
  armyRequest(cmd::idleDefenders, {}, toWarMap(&ArmyFightView::setselectUnFightData));
}
