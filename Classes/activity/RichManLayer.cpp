/*
 * Runs a game in which gold is spent and reels show the gain. A tap only tells the delegate;
 * showMoneyAnimi then notes the gold and starts the reels, and one of the two stopAnimi gives them
 * the amount to stop on. When they rest they call rollGold, which counts the gold label from the
 * old number to the new one. lastGold links these steps: it must keep the number from before the
 * spend until rollGold has read it.
 */
#include "activity/RichManLayer.h"

#include "activity/LogLayer.h"
#include "activity/Reels.h"
#include "data/Player.h"
#include "ui/Buttons.h"
#include "ui/CCLabelNumbTo.h"
#include "ui/Layout.h"
#include "ui/PlayerNumbers.h"

namespace {

constexpr Vec2 byFoot{0.5f, 0};
constexpr Color red{255, 0, 0};
constexpr float logInterval = 16;

int playersGold() { return Player::getInstance()->getGoldCount(); }

}  // namespace

RichManLayer::RichManLayer(const Richman& richman) : richman(richman) {
  addActivityGround(this);
  place(this, Buttons::create(ButtonKind::crimson, Caption::back, {this, &RichManLayer::goToMainLayer}), {12, 700},
        {0, 0});

  Sprite* machine = place(this, makePicture("ActivitySystem/HDN_BG_ban_02a.png"), {240, 327}, byFoot);
  countdown = place(machine, make<ActivityCountdown>("Arial", 18), {machine->getContentSize().width / 2, 200});
  countdown->setSecondsLeft(richman.remaintime());
  reels = place(machine, make<Reels>(Callback<>{this, &RichManLayer::rollGold}), {0, 0});

  Sprite* board = place(this, makePicture("ActivitySystem/HDN_BG_ban_01a.png"), {240, 235}, byFoot);
  const Size size = board->getContentSize();
  ticker = place(board, make<LogLayer>(size.width - 60, richman), {60, size.height / 2}, {0, 0.5f});

  addNumbers();
  moneyBtn = place(this, Buttons::create(ButtonKind::orange, Caption::gatherWealth, {this, &RichManLayer::moneyClick}),
                   {239, 20}, byFoot);
  // Registered after the reels, the labels and the button have been made, as followGold uses them
  // all.
  keepCurrent(this, {"PLAYER_GOLD_COUNT"}, [this] { followGold(); });
  // Asks for the winners' log every 16 seconds; the answer comes in through setLogs.
  schedule(&RichManLayer::askForLogs, logInterval);
}

void RichManLayer::addNumbers() {
  constexpr Color gold{255, 241, 20};
  constexpr Vec2 byLeft{0, 0.5f}, byRight{1, 0.5f};
  Sprite* plate = place(this, makePicture("ActivitySystem/HDN_BG_ban_02b.png"), {240, 124}, byFoot);
  place(plate, makeText("本次聚财需要元宝:", 20, gold), {184, 82}, byRight);
  needGoldLabel = place(plate, makeText("", 20), {196, 82}, byLeft);
  place(plate, makeText("当前元宝数:", 20, gold), {184, 53}, byRight);
  curGoldLabel = place(plate, makeText("", 20), {196, 53}, byLeft);
  place(plate, makeText("您还有", 20, gold), {144, 24}, byRight);
  timesLabel = place(plate, makeText("", 20, {0, 255, 0}), {162, 24});
  place(plate, makeText("次机会", 20, gold), {180, 24}, byLeft);
}

void RichManLayer::followGold() {
  // updateView would show the new gold before the reels do, and would overwrite lastGold, from
  // which rollGold starts to count.
  if (!reels->isTurning()) updateView();
}

void RichManLayer::updateView() {
  lastGold = playersGold();
  needGoldLabel->setString(std::to_string(richman.needgold()));
  // Red only when the price is above the player's gold; an equal amount is enough.
  needGoldLabel->setColor(richman.needgold() > lastGold ? red : white);
  curGoldLabel->setString(std::to_string(lastGold));
  timesLabel->setString(std::to_string(richman.amountremain()));
  // Depends on the remaining chances alone, not on the gold.
  moneyBtn->setEnabled(richman.amountremain() > 0);
}

// --- A spend

void RichManLayer::moneyClick() {
  if (getDelegate()) getDelegate()->richmanMoneyCallback();
}

void RichManLayer::showMoneyAnimi() {
  lastGold = playersGold();
  reels->start();
}

void RichManLayer::stopAnimi(const Richman& result) {
  // Held from here on; rollGold moves it into the last step of its animation, so that it lasts
  // until the gain has been counted up.
  paying = stillPaying(cmd::spendForWealth);
  richman = result;
  countdown->setSecondsLeft(richman.remaintime());
  reels->stopOn(richman.getgold());
}

// richman stays as it was, since a failed spend brings no new state.
void RichManLayer::stopAnimi() { reels->stopOn(0); }

void RichManLayer::refresh(const Richman& latest) {
  richman = latest;
  updateView();
}

void RichManLayer::rollGold() {
  constexpr float half = 0.25f;
  const auto thereAndBack = [](Action* there, Action* back) {
    return act::sequence(act::easeSineOut(there), act::easeSineIn(back));
  };
  // Read before updateView, which sets lastGold to the present gold. With 500 before, a price of
  // 100 and a gain of 168, the label counts from 500 to 568.
  const int before = lastGold;
  updateView();
  // updateView has just written the new number; the old one is put back for the count to start
  // from.
  curGoldLabel->setString(std::to_string(before));
  // Gold that has come meanwhile is shown at the end.
  curGoldLabel->run(act::sequence(act::spawn(thereAndBack(act::scaleTo(half, 2), act::scaleTo(half, 1)),
                                             thereAndBack(act::tintTo(half, red), act::tintTo(half, white)),
                                             CCLabelNumbTo::create(1, before, lastGold)),
                                  act::call([this, shown = std::move(paying)] { followGold(); })));
}

// --- The winners

void RichManLayer::askForLogs(float) {
  if (getDelegate()) getDelegate()->richmanGetLogCallback();
}

void RichManLayer::setLogs(const Richman& latest) { ticker->setLogs(latest); }
