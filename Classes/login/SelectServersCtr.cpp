/*
 * Switches between the launcher's two screens, the update and the server list, which lie in one
 * clipped layer. getLayer() makes that layer when there is none and begins with the update;
 * gotoSelectSer() makes the list once and later just shows it again. The references to the screens
 * are weak, as the scene's tree owns them.
 */
#include "login/SelectServersCtr.h"

#include "login/CheckUpdateRes.h"
#include "login/SelectServersLayer.h"
#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

namespace {

constexpr int updateZ = 998, serversZ = 999;

}  // namespace

Layer* SelectServersCtr::getLayer() {
  // One may still be there while the scene of the last login fades out.
  Node* scene = mainLayer_ ? mainLayer_->getParent() : nullptr;
  if (scene && scene != Director::get().runningScene()) close();
  if (!mainLayer_) {
    auto* layer = make<CCLayerClip>();  // nothing flies in over the margins
    layer->SetClip({0, 0}, Vec2(VarnelScreenWidth, VarnelScreenHeight));
    layer->setAnchorPoint(0, 0);
    layer->setScale(VarnelScreenScaleX, VarnelScreenScaleY);
    mainLayer_ = layer;
  }
  gotoUpdateRes();
  return mainLayer_;
}

void SelectServersCtr::close() {
  if (mainLayer_) mainLayer_->removeFromParent();
  mainLayer_ = nullptr;
  // Cleared by hand, since gotoUpdateRes() does nothing while this is set and the new layer would
  // stay without its screen.
  checkUpdateResLayer_ = nullptr;
  selectServersLayer_ = nullptr;
}

void SelectServersCtr::start() {
  close();
  auto* scene = make<Scene>();
  addDesignLayer(scene);  // for its black margins
  place(scene, getLayer(), {VarnelScreenGamePosX, VarnelScreenGamePosY});
  Director::get().runScene(scene);
}

void SelectServersCtr::gotoUpdateRes() {
  if (checkUpdateResLayer_) return;
  if (selectServersLayer_) selectServersLayer_->setVisible(false);
  // Stopping takes the packages that haven't come out of the record, before the new update screen
  // is made.
  if (updateInBackground_) updateInBackground_->stop();
  updateInBackground_ = nullptr;
  auto* screen = make<CheckUpdateRes>();
  checkUpdateResLayer_ = screen;
  if (mainLayer_) mainLayer_->addChild(screen, updateZ);
}

bool SelectServersCtr::hasServerList() const { return selectServersLayer_ && selectServersLayer_->isRunning(); }

void SelectServersCtr::gotoSelectSer() {
  if (!selectServersLayer_) {
    auto* screen = make<SelectServersLayer>();
    selectServersLayer_ = screen;
    if (mainLayer_) mainLayer_->addChild(screen, serversZ);
  }
  selectServersLayer_->setVisible(true);
}
