/*
 * Ties a layer's touch registration to its time on the stage. Off the stage setTouchEnabled() only
 * keeps the flag, and onEnter() acts on it later; in the running scene the switch registers or
 * removes the layer at once.
 */
#include "engine/Layer.h"

#include "engine/Director.h"

namespace engine {

Layer::Layer() {
  setAnchorPoint(0.5, 0.5);
  setAnchorIgnored(true);
}

bool Layer::init() {
  setContentSize(Director::get().winSize());
  setTouchEnabled(false);
  return true;
}

void Layer::setTouchEnabled(bool enabled) {
  touchEnabled_ = enabled;
  if (!isRunning()) return;
  auto& touches = Director::get().touches();
  if (enabled)
    touches.add(this, getTouchPriority(), touchSwallows_);
  else
    touches.remove(this);
}

void Layer::onEnter() {
  if (touchEnabled_) Director::get().touches().add(this, getTouchPriority(), touchSwallows_);
  Node::onEnter();
}

void Layer::onExit() {
  Director::get().touches().remove(this);
  Node::onExit();
}

Scene::Scene() {
  setAnchorPoint(0.5, 0.5);
  setAnchorIgnored(true);
  setContentSize(Director::get().winSize());
}

}  // namespace engine
