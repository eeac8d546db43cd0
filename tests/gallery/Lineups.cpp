// The team of one of the sample server's other players.
#include "Gallery.h"
#include "net/Request.h"
#include "Player.h"
#include "server/Rivals.h"
#include "team/LineupViewer.h"

static const Page lineup("another player's team", [](Layer* page) {
  samplePlayer()->setLevel(40);
  // The third rival, so the sample server needs at least three.
  const server::Rival& rival = server::rivals()[2];
  TeamResponse reply;
  *reply.mutable_teams() = rival.belongings.teams.teams();
  reply.set_speed(rival.belongings.teams.speed());
  // Captures by value, so the callback has its own rival and reply after this function returns.
  const auto look = [=] {
    // Answers the request at once with the prepared reply and deletes the packet. The former
    // sender returns right after gotoLookTeam, so only packets sent during that call are answered
    // here.
    const auto network = std::exchange(sendNetPacket, [&](NetBase* packet) {
      std::unique_ptr<NetBase>(packet)->onRecv(1, reply.SerializePartialAsString());
      return 1;
    });
    LineupViewer::getInstance()->gotoLookTeam(rival.id, rival.name);
    sendNetPacket = network;
  };
  auto* item = make<MenuItemLabel>(makeText(rival.name, 24), Callback<MenuItem*>{page, look});
  place(page, OwnCCMenu::menuWithItems({item}), {240, 400});
});
