/*
 * Scales a bar from its size at the start to a target, moving the light along with the bar's width
 * on each step.
 */
#include "ui/CCScaleToWithChild.h"

using namespace engine;

constexpr int barTag = 110, lightTag = 120;

CCScaleToWithChild* CCScaleToWithChild::create(float duration, float scaleX, float scaleY) {
  return make<CCScaleToWithChild>(duration, Vec2{scaleX, scaleY});
}

void CCScaleToWithChild::start(Node* target) {
  IntervalAction::start(target);
  if (const Node* bar = target->getChildByTag(barTag)) from = {bar->getScaleX(), bar->getScaleY()};
}

void CCScaleToWithChild::update(float progress) {
  Node* bar = target()->getChildByTag(barTag);
  if (!bar) return;
  const Vec2 scale = from + (to - from) * progress;
  bar->setScale(scale.x, scale.y);
  if (Node* light = target()->getChildByTag(lightTag)) {
    light->setAnchorPoint(0.4f, 0.5f);
    // A bar 200 wide at scale 0.45 puts the light at x = 90; its y stays.
    light->setPosition(bar->getContentSize().width * scale.x, light->getPosition().y);
    light->setVisible(true);
  }
}
