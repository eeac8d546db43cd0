#include "app/NotBuiltYet.h"

#include "app/SceneGlobals.h"
#include "data/hub/CCDataCenter.h"
#include "ui/CommonTipBox.h"

void notBuiltYet(const char* operation) {
  log("not built yet: %s", operation);
  if (!g_gameMidBg || !g_gameMidBg->isRunning()) return;

  CommonTipBox::showCommonTipBox("尚未开放");
  // Many features empty the middle layer before they show themselves, and mark their own button.
  constexpr float afterTheTip = 2.5f;
  postToMain(
      [] {
        if (CCDataCenter::getInstance()->getCurMainLayer()) selectBottomButton(0);
        if (g_gameMidBg->getChildrenCount() == 0) CCDataCenter::getInstance()->goToMainLayer();
      },
      afterTheTip, g_gameMidBg);
}
