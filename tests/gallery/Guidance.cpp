// The newbie dialog and the guide quests, which the game leaves off.
#include "Gallery.h"
#include "guide/QuestCtr.h"
#include "guide/ReadQuestConfig.h"
#include "guide/XiaoBaiLayer.h"
#include "net/Request.h"
#include "Player.h"
#include "team/BtmButtons.h"

namespace {

class Owner : public Layer, public ProtocolXiaoBaiLayer {
  void closeXiaoBaiLayer(Object*) override { wasClosed = true; }
  void XiaoBaiLayerDismiss(Object*) override {
    if (wasClosed) say("closed and gone");
  }
  bool wasClosed = false;
};

const Page newbie("newbie dialog", [](Layer* page) {
  auto* owner = place(page, make<Owner>(), {0, 0});
  place(page, make<XiaoBaiLayer>(1), {0, 0})->setDelegate(owner);
});

// Switched on for somebody who has finished none.
const Page quests("guide quests", [](Layer* page) {
  samplePlayer();
  ReadQuestConfig::getInstance()->createQuestConfig();
  sendNetPacket = [](NetBase* packet) {  // reports of his steps
    delete packet;
    return 1;
  };
  place(page, make<BtmButtons>(0), {240, 0}, {0.5f, 0});
  QuestCtr::getInstance()->initWithDataLoaded("");
});

}  // namespace
