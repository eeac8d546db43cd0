// The windows before and after a battle.
#include "data/Player.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLineupHelpLayer.h"
#include "fight/FightLogic.h"
#include "fight/GrabDialogs.h"
#include "Gallery.h"
#include "net/Request.h"
#include "support/Fights.h"

namespace {

// Tells at the page's foot what the owner hears.
struct Owner : Object, ProtocolFightAssignLayer, ProtocolgrabFailDialogLayer, ProtocolgrabSucccessDialogLayer {
  void closeFightAssignLayer() override { say("close"); }
  void fightClikCallback(Object*) override { say("fight"); }
  void grabAgainCallback(Object*) override { say("again"); }
  void changeTeamCallback(Object*) override { say("change the team"); }
  void playFightCallback(Object*) override { say("replay"); }
  void closeClikCallback() override { say("close"); }
  void grabSucccessRePlayFight(Object*) override { say("replay"); }
  void grabSucccessDialogLayerDismiss(Object*) override { say("gone"); }
};

// One function serves all windows, as Owner implements the protocol of each.
template <class Screen>
void show(Layer* page, Screen* screen) {
  // Made once for each type of screen and kept for good, so no window can outlive its owner.
  static Owner* owner = new Owner;
  screen->setDelegate(owner);
  place(page, screen, {0, 0});
}

// As the server would answer: four generals, one place between them free.
void fillLineup(bool withDancer) {
  TeamResponse reply;
  int index = 0;
  for (int general : {1003, 2003, 0, 1008, 3012, 0}) {
    Team* team = reply.add_teams();
    // Six places in two rows of three: index 3 gives x 2, y 1. The index is raised only while y is
    // worked out, so x has to be set first.
    team->set_x(index / 3 + 1);
    team->set_y(index++ % 3 + 1);
    if (!general) continue;
    // The index has been raised by now, so the card ids are 1, 2, 4 and 5, with stars 5, 6, 5, 6
    // and levels 11, 12, 14, 15.
    team->mutable_general()->set_cardid(index);
    team->mutable_general()->set_cardtypeid(general);
    team->mutable_general()->set_curstar(4 + index % 3);
    team->mutable_general()->set_cardlevel(10 + index);
  }
  if (withDancer) {
    // The fight only lends its dancer: the attacker's one is copied into the reply, and then some
    // of its fields are replaced.
    Fight fight;
    addDancers(fight);
    DancerInfo* dancer = reply.mutable_dancerinfo();
    *dancer = fight.attackerdancer();
    dancer->set_dancername("貂蝉");
    dancer->set_headimg("WJ_UI_ban_05a.png");
    dancer->set_force(120);
    dancer->set_intelligence(95);
    dancer->set_commander(80);
    dancer->set_forceinc(12);
  }
  Player::getInstance()->setNickname("刘玄德");
  // Puts in a sender that answers at once and keeps the former one. The request is therefore done
  // when teamRequest() returns, and the former sender can be put back right after it. The packet
  // belongs to the sender, and the unique_ptr deletes it.
  const auto network = std::exchange(sendNetPacket, [reply](NetBase* packet) {
    const std::unique_ptr<NetBase> asked(packet);
    asked->onRecv(1, reply.SerializePartialAsString());
    return 1;
  });
  FightLogic::getInstance()->teamRequest();
  sendNetPacket = network;
}

const Page formation("formation", [](Layer* page) {
  settings::setBool("ISSHOWFINGER", true);
  fillLineup(true);
  show(page, make<FightAssignLayer>());
});
const Page formationAlone("formation without a dancer", [](Layer* page) {
  // Without a dancer the reply's dancerinfo stays unset, which is the case this page is for.
  fillLineup(false);
  show(page, make<FightAssignLayer>());
});
const Page formationWar("formation in the war contest", [](Layer* page) {
  fillLineup(false);
  // The stakes are those of the two war results below: 12 and 2500 for a victory, -5 and -300 for
  // a defeat.
  Enemy enemy;
  enemy.set_nickname("江东小霸王");
  enemy.set_gradename("偏将军");
  enemy.set_orderno(3001);
  enemy.set_succaddym(12);
  enemy.set_succaddcointype(8);
  enemy.set_succaddcoinvalue(2500);
  enemy.set_failaddym(-5);
  enemy.set_failaddcointype(8);
  enemy.set_failaddcoinvalue(-300);
  show(page, make<FightAssignLayer>(enemy));
});
const Page formationRaid("formation of a raid", [](Layer* page) {
  fillLineup(false);
  ChipPlayer opponent;
  opponent.set_playername("江东小霸王");
  opponent.set_level(23);
  // What the layer is made with decides the kind of battle: nothing, an Enemy for the contest, or
  // an opponent with the chip that is fought for.
  show(page, make<FightAssignLayer>(opponent, 1011, 500));
});
// Has no owner to report to, so it is added without show().
const Page help("formation help", [](Layer* page) { page->addChild(make<FightLineupHelpLayer>()); });
const Page lostTask("lost in the campaign", [](Layer* page) { show(page, make<grabFailDialogLayer>()); });
const Page lostWar("lost in the war contest", [](Layer* page) {
  show(page, make<grabFailDialogLayer>(WarResult{-5, 2, -300}));
});
const Page lostRaid("lost in a raid", [](Layer* page) {
  // Chip 1011 is the one that the raid's formation page fights for.
  show(page, make<grabFailDialogLayer>(grabFailDialogLayer::escaped, "江东小霸王", Loot{1011}));
});
const Page wonWar("won in the war contest", [](Layer* page) {
  show(page, make<grabSucccessDialogLayer>(WarResult{12, 2, 2500}));
});
const Page wonRaid("won in a raid",
                   [](Layer* page) { show(page, make<grabSucccessDialogLayer>("江东小霸王", Loot{1011})); });

}  // namespace
