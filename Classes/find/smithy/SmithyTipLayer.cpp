/*
 * Builds the whole duel in the constructor and leaves the rest to timed actions. The two arms and
 * the result panel run side by side without any signal between them; they fit together only
 * because all their delays come from the same constants. After the panel has had its time, the
 * layer takes itself away through close, which may add a word about the silver bouts.
 */
#include "find/smithy/SmithyTipLayer.h"

#include "data/Player.h"
#include "find/smithy/SmithyLayer.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"
#include "ui/Notices.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr float waitTime = 1, swingTime = 0.2f, strikeTime = 0.1f, resultTime = 2;
constexpr int swings = 2;

// A curve has no start of its own: it sets out from wherever the wrist is, so the order in which
// the curves run shapes the path.
struct Curve {
  Vec2 control1, control2, end;
};
struct Arm {
  Curve up, down, lift, strike;  // the last ends where the hand rests
  bool isMirrored;
};
constexpr Arm playersArm{{{160, 370}, {70, 510}, {60, 500}},
                         {{70, 510}, {160, 370}, {150, 370}},
                         {{120, 390}, {-10, 570}, {0, 580}},
                         {{-10, 570}, {120, 390}, {130, 400}},
                         false};
// The ends mirror the player's about the middle of a screen 480 wide, 60 against 420 and 130
// against 350; the control points do so only roughly.
constexpr Arm smithsArm{{{320, 360}, {410, 490}, {420, 500}},
                        {{410, 490}, {320, 360}, {330, 370}},
                        {{340, 390}, {470, 570}, {480, 580}},
                        {{470, 570}, {340, 390}, {350, 400}},
                        true};

Sprite* makeHand(int hand) {
  return makePicture(hand == 2   ? "find/X_UI_ban_10D02.png"
                     : hand == 3 ? "find/X_UI_ban_10D03.png"
                                 : "find/X_UI_ban_10D01.png");
}

// A fist until it comes down for the last time.
void addArm(Node* duel, const Arm& arm, int hand) {
  // Only the wrist moves. Both hands hang on it at the same spot, so changing one for the other in
  // mid-swing shows no jump.
  Node* wrist = place(duel, make<Node>(), arm.strike.end);
  Sprite* fist = place(wrist, makeHand(1), {0, 0});
  Sprite* played = place(wrist, makeHand(hand), {0, 0});
  fist->setFlipX(arm.isMirrored);
  played->setFlipX(arm.isMirrored);
  played->setVisible(false);
  const auto open = [=] {
    fist->setVisible(false);
    played->setVisible(true);
  };
  const auto along = [](float seconds, const Curve& curve) {
    return act::bezierTo(seconds, curve.control1, curve.control2, curve.end);
  };
  // The hand opens at the top, between lift and strike, and so comes down already open: 1 + 2 *
  // 0.4 + 0.1 = 1.9 seconds in.
  wrist->run(act::sequence(act::delay(waitTime),
                           act::repeat(act::sequence(along(swingTime, arm.up), along(swingTime, arm.down)), swings),
                           along(strikeTime, arm.lift), act::call(open), along(strikeTime, arm.strike)));
}

Node* makeResult(const SmithyTipLayer::Bout& bout) {
  Sprite* panel = makePicture("SH_UI_aban_04c.png");
  // Any result other than -1 and 0 shows as won.
  const char* word = bout.result == "-1"  ? "find/X_UI_txt_15b.png"
                     : bout.result == "0" ? "find/X_UI_txt_15a.png"
                                          : "find/X_UI_txt_15.png";
  place(panel, makePicture(word), {234, 170});
  place(panel, makeText("获得", 18, white, bold), {214, 105}, {1, 0.5f});
  place(panel, makePicture("SH_UI_obj_04b.png"), {234, 105});
  place(panel, makeText(std::to_string(bout.prize), 18, white, bold), {254, 105}, {0, 0.5f});
  return panel;
}

}  // namespace

// Exactly the 20th bout counts, not the later ones, so the notice does not come back with every
// gold bout.
SmithyTipLayer::SmithyTipLayer(const Bout& bout) : wasLastForSilver(bout.guessNum == silverBoutsADay) {
  setTouchPriority(-999);
  hideBottomBar(this);
  hideNotices(this);
  holdPopUps(this);
  place(this, make<ColorLayer>(Color4{23, 2, 2, 255}, Size{480, 800}), {0, 0});
  place(this, makePicture("find/kc_ban_01.png"), {240, 0}, {0.5f, 0})->setFlipY(true);
  place(this, makePicture("find/kc_ban_01.png"), {240, 800}, {0.5f, 1});
  addArm(this, playersArm, bout.playerHand);
  addArm(this, smithsArm, bout.smithHand);
  fitWidth(place(this, makeText(Player::getInstance()->getNickname(), 36, white, bold), {100, 200}), 180);
  // Any tier but 2 and 3 gets the first smith's title.
  place(this, makeText(bout.tier == 2 ? "大师" : bout.tier == 3 ? "宗师" : "学徒", 36, white, bold), {380, 200});

  Node* result = place(this, makeResult(bout), {240, 170});
  result->setVisible(false);
  // The wait is the full length of an arm's sequence, 1 + 2 * 2 * 0.2 + 2 * 0.1 = 2 seconds; each
  // swing counts twice, for up and down. A new step in addArm has to be added here too.
  result->run(act::sequence(act::delay(waitTime + swings * 2 * swingTime + 2 * strikeTime), act::show(),
                            act::delay(resultTime), act::call({this, &SmithyTipLayer::close})));
}

void SmithyTipLayer::close() {
  removeFromParent();
  if (wasLastForSilver) CommonTipBox::showCommonTipBox("今天的银币猜拳次数已用完，可以继续用元宝猜拳。");
}
