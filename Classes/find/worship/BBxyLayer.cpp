/*
 * Puts two worship buttons on one spot and lets resetDataAndFresh() show just one of them, by what
 * FindLogic holds. Taps go to the delegate if it still exists; the panel itself sends no request
 * and changes no data.
 */
#include "find/worship/BBxyLayer.h"

#include "find/FindLogic.h"
#include "ui/Buttons.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

constexpr Color paleGold{255, 245, 83};
constexpr Vec2 buttonSpot{106, 140};

BBxyLayer::BBxyLayer(Weak<ProtocolBBxyLayer> delegate) {
  const auto worship = [delegate] {
    if (delegate) delegate->bbClikCallback();
  };
  const auto worshipAgain = [delegate] {
    if (delegate) delegate->alreadybbClikCallback();
  };
  place(this, makePicture("find/X_UI_BG_01.png"), {240, 538}, {0.5f, 1});
  bbButton = place(this, Buttons::create(ButtonKind::red, Caption::worship, worship), buttonSpot);
  alreadyBbButton = place(this, Buttons::create(ButtonKind::grey, Caption::worship, worshipAgain), buttonSpot);
  place(this, makeText("连续祭拜数日可获得宝物、进阶卡等!", 20, paleGold), {30, 60}, {0, 0.5f});
  timesLabel = place(this, makeText("", 20, paleGold), {106, 98});
  place(this, CommonSprite::genParticleForBxy(), {0, -114});
}

void BBxyLayer::resetDataAndFresh() {
  const auto* logic = FindLogic::getInstance();
  // Outdated data counts as not yet worshipped: the red button shows and the line stays empty, so
  // that an old count isn't taken for the current one.
  const bool isKnown = !logic->isOutdated(dailyWorship), isDone = isKnown && logic->getBBTodayOver();
  bbButton->setVisible(!isDone);
  alreadyBbButton->setVisible(isDone);
  timesLabel->setString(isKnown ? "已连续祭拜" + fraction(logic->getBBTimes(), logic->getBBAllTimes()) + "天"
                                : std::string());
}
