// Pop-ups of the main city that no reply of the server opens by itself.
#include "data/PlayerWarInfo.h"
#include "Gallery.h"
#include "main/ChangeNameLayer.h"
#include "main/GeneralSelect.h"
#include "main/LvUpView.h"
#include "main/TipOperateView.h"
#include "Player.h"

namespace {

// Tells what the player has asked for.
class Owner : public Layer, public ProtocalLvUpView, public ProtocalChangeNameLayer, public ProtocolGeneralSelect {
  void lvUpViewDismiss() override { say("closed"); }
  void ChangeNickNameRequest(const std::string& nickname) override { say("wants to be " + nickname); }
  void ChangeNickNameLayerDismiss() override { say("closed"); }
  void generalSelectRequest(int id) override { say("wants " + std::to_string(id)); }
};

// The owner goes onto the page first and so belongs to it like the pop-up, which keeps it there to
// take the answers. PopUp can be any layer whose setDelegate accepts this owner.
template <class PopUp, class... Args>
void openPopUp(Layer* page, Args&&... args) {
  auto* owner = place(page, make<Owner>(), {0, 0});
  place(page, make<PopUp>(std::forward<Args>(args)...), {0, 0})->setDelegate(owner);
}

// The order matters: samplePlayer puts the level back to 5, so both levels are set after it.
void levelUp(Layer* page, int from, int to, int opened) {
  Player* player = samplePlayer();
  PlayerWarInfo::getInstance()->setMaxWarTimes(10);
  player->setLevel(from);
  // A copy, taken between the two levels. A reference would already show the new one, and the view
  // would have no difference to tell: 15 and 15 instead of 14 and 15.
  const Player before = *player;
  player->setLevel(to);
  openPopUp<LvUpView>(page, opened, before, *player);
}
const Page feature("level up feature", [](Layer* page) { levelUp(page, 14, 15, 8); });
const Page position("level up position", [](Layer* page) { levelUp(page, 9, 10, 104); });
// With 0 as what was opened, for a level that brings nothing new.
const Page plain("level up", [](Layer* page) { levelUp(page, 12, 13, 0); });

const Page rename("rename", [](Layer* page) {
  loadTables();
  openPopUp<ChangeNameLayer>(page);
});
const Page older("older general choice", [](Layer* page) {
  // Only the tables are loaded; the player keeps whatever an earlier page has left.
  loadTables();
  openPopUp<GeneralSelect>(page);
});
const Page tip("operation tip", [](Layer* page) { place(page, make<TipOperateView>(), {0, 0}); });

}  // namespace
