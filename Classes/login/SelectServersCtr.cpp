#include "login/SelectServersCtr.h"

#include "login/CheckUpdateRes.h"
#include "login/SelectServersLayer.h"
#include "ui/Layout.h"

namespace {

constexpr int updateZ = 998, serversZ = 999;

}  // namespace

Layer* SelectServersCtr::getLayer() {
  // One may still be there while the scene of the last login fades out.
  Node* scene = mainLayer_ ? mainLayer_->getParent() : nullptr;
  if (scene && scene != Director::get().runningScene()) {
    mainLayer_->removeFromParent();
    mainLayer_ = nullptr;
    checkUpdateResLayer_ = nullptr;
    selectServersLayer_ = nullptr;
  }
  if (!mainLayer_) {
    auto* layer = make<Layer>();
    layer->setAnchorPoint(0, 0);
    layer->setScale(VarnelScreenScaleX, VarnelScreenScaleY);
    mainLayer_ = layer;
  }
  gotoUpdateRes();
  return mainLayer_;
}

void SelectServersCtr::start() {
  auto* scene = make<Scene>();
  addDesignLayer(scene);  // for its black margins
  if (mainLayer_) mainLayer_->removeFromParent();
  mainLayer_ = nullptr;
  place(scene, getLayer(), {VarnelScreenGamePosX, VarnelScreenGamePosY});
  Director::get().runScene(scene);
}

void SelectServersCtr::gotoUpdateRes() {
  if (checkUpdateResLayer_) return;
  if (selectServersLayer_) selectServersLayer_->setVisible(false);
  updateInBackground_ = nullptr;
  auto* screen = make<CheckUpdateRes>();
  checkUpdateResLayer_ = screen;
  if (mainLayer_) mainLayer_->addChild(screen, updateZ);
}

void SelectServersCtr::gotoSelectSer() {
  if (!selectServersLayer_) {
    auto* screen = make<SelectServersLayer>();
    selectServersLayer_ = screen;
    if (mainLayer_) mainLayer_->addChild(screen, serversZ);
  }
  selectServersLayer_->setVisible(true);
}
