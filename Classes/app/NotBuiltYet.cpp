#include "app/NotBuiltYet.h"

#include "app/SceneGlobals.h"
#include "data/CCDataCenter.h"

void notBuiltYet(const char* operation) {
  static bool returning = false;  // to a main city that may be missing itself
  log("not built yet: %s", operation);
  if (returning || !g_gameMidBg || !g_gameMidBg->isRunning()) return;

  auto* tip = make<Label>("尚未开放", "Arial", 24);
  tip->setPosition(VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f);
  g_gameLayer->addChild(tip, 1000);
  tip->run(act::sequence(act::delay(1), act::fadeOut(0.5f), act::removeSelf()));

  // Most features empty the middle layer before they show themselves.
  postToMain(
      [] {
        if (g_gameMidBg->getChildrenCount() > 0) return;
        returning = true;
        CCDataCenter::getInstance()->goToMainLayer();
        returning = false;
      },
      0.1f, g_gameMidBg);
}
