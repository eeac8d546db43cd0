/*
 * Plays a reward scene in two layers: everything about the reward is built first inside a hidden
 * layer, and a blank card is laid over it. The properties must be set before initUi(), which fills
 * in the reward, builds both layers and starts the show. A chain of actions on the blank card then
 * drives the rest: it hides the card, uncovers the hidden layer and finally sets the badge and the
 * caption moving. Each button tells the delegate first and removes the view afterwards.
 */
#include "task/TaskResultView.h"

#include "guide/GuideQuests.h"
#include "team/CardShowView.h"
#include "ui/Notices.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

namespace {

// The badge waits at badgeSpot unseen; once it falls, the entries of the table below place it.
constexpr Vec2 cardSpot{240, 510}, badgeSpot{364, 160}, captionSpot{326, 158};
constexpr Vec2 attributes{-45, -15};  // of a card, from their usual place
constexpr float turnTime = 0.75f;

// How the badge comes down: three times as large at first, with a short shake.
constexpr float fallStep = 0.1f;
// Each pose is held for fallStep, so six of them take 0.6 seconds. The caption's wait is computed
// from the size of this table and follows when a pose is added.
constexpr struct {
  Vec2 position;
  float scale;
} fall[] = {{{368, 200}, 2.8f}, {{367, 179}, 1.95f}, {{365, 160}, 1.07f},
            {{368, 158}, 1},    {{365, 160}, 1},     {{364, 158}, 1}};

constexpr int blinks = 5;
constexpr float blinkStep = 0.2f;
constexpr Color cyan{19, 248, 248};

}  // namespace

TaskResultView::TaskResultView() { holdPopUps(this); }

void TaskResultView::initUi() {
  removeAllChildren();
  addBackdrop(this, 255);
  hideNotices(this);
  if (Delegate && !AlreadyInit) {
    TASK_RESULT_SHOW_INFO asked;
    // If the delegate has nothing to tell, Info keeps what it held before.
    if (Delegate->getShowInfo(this, &asked)) Info = asked;
  }

  shown = place(this, make<Layer>(), {0, 0});
  shown->setVisible(false);
  place(shown, makePicture("Pattern/BAO_bg.png"), {0, 0}, {0, 0});
  place(shown, makePicture("Pattern/BAO_bg_01.png"), cardSpot);
  // This is a range test, so the kinds shown as a card must stay next to each other in the
  // enumeration.
  if (Info.type >= rewardGeneral && Info.type <= rewardTreasure)
    addCard();
  else
    addWindow();
  addButtons();
  // Added after the hidden layer to lie over it, and not as its child, since it has to be seen
  // while that layer is invisible.
  blank = place(this, makePicture("Shop/S_UI_obj_06b.png"), cardSpot);

  if (ExtraSp) place(this, ExtraSp.get(), badgeSpot, {0.5f, 0.5f})->setVisible(false);
  if (!ExtralStr.empty()) {
    caption =
        place(this, CCLabelSTF::labelWithString(ExtralStr, {272, 4}, {0, 0}, "Arial", 24), captionSpot, {1, 0.5f});
    caption->setVisible(false);
  }
  reveal();
}

void TaskResultView::addButtons() {
  auto* look = Buttons::create(ButtonKind::orange, Caption::view, {this, &TaskResultView::gotoClick});
  place(shown, look, {90, 214}, {0.5f, 0});
  look->setEnabled(Info.type >= rewardGeneral && Info.type <= rewardChip);  // money has no page
  place(shown, Buttons::create(ButtonKind::green, Caption::proceed, {this, &TaskResultView::closeClick}), {390, 214},
        {0.5f, 0});
}

// Generals and equipment
void TaskResultView::addCard() {
  const auto add = [this](auto* card, auto... looks) {
    card->setTrans_bg(true);
    card->setAttrbgoffset(attributes);
    card->setInfo(Info.id, Info.level, looks...);
    place(shown, card, cardSpot, {0.5f, 0.5f});
  };
  if (Info.type != rewardGeneral) return add(WpsShowView::create(), Info.star);
  auto* general = HeroShowView::create();
  general->setDropParticle(true);
  // A general without a star of its own passes 0 for both values; with 3 stars and stage -1 it
  // passes 3 and 0.
  const bool hasOwnStar = Info.star >= 1;
  add(general, hasOwnStar ? Info.star : 0, hasOwnStar ? std::max(Info.stage, 0) : 0);
}

// Props, chips and money have a window of their own, whose button closes all.
void TaskResultView::addWindow() {
  // The cast gives the branches a common pointer type, which the conditional needs.
  ShopShowView* const window = Info.type == rewardProp   ? ShopShowView::create()
                               : Info.type == rewardChip ? PieShowView::create()
                                                         : static_cast<ShopShowView*>(CoinShowView::create());
  const bool isThing = Info.type == rewardProp || Info.type == rewardChip;
  // Money has no id, so its type goes in the place of one.
  window->setInfo(isThing ? Info.id : Info.type, Info.count);
  window->setBtn(ButtonKind::red, Caption::takePrize);
  window->setDelegate(this);
  window->setMiddle(cardSpot);
  shown->addChild(window);
}

// --- The show

void TaskResultView::reveal() {
  std::vector<Action*> steps;
  // With the turn, the badge starts after 0.75 + 0.2 = 0.95 seconds; without it, after 0.2.
  if (BlankAnimi) steps.push_back(act::spawn(act::turnCard(turnTime, 0, -540), act::scaleTo(turnTime, 1.5f)));
  steps.push_back(act::hide());
  steps.push_back(act::call({this, &TaskResultView::endBlank}));
  steps.push_back(act::delay(0.2f));
  steps.push_back(act::call({this, &TaskResultView::startExtraAnimi}));
  blank->run(act::sequence(steps));
}

void TaskResultView::endBlank() {
  shown->setVisible(true);
  guide::cue(guide::recruiting, 2, "WUJIANGZHAOXIAN:2", guide::Hole::on);
}

void TaskResultView::startExtraAnimi() {
  if (ExtraSp) {
    std::vector<Action*> steps{act::show()};
    // scaleTo() with a time of 0 sets the size at once, so the badge jumps from pose to pose.
    for (const auto& [position, scale] : fall)
      steps.insert(steps.end(), {act::place(position), act::scaleTo(0, scale), act::delay(fallStep)});
    ExtraSp->run(act::sequence(steps));
  }
  if (caption) {
    const auto blink = [](Color color) { return act::sequence(act::tintTo(0, color), act::delay(blinkStep)); };
    // The caption appears when the badge has landed, blinks for 5 * (0.2 + 0.2) = 2 seconds and
    // ends white.
    caption->run(act::sequence(act::delay(std::size(fall) * fallStep), act::show(),
                               act::repeat(act::sequence(blink(white), blink(cyan)), blinks), act::delay(blinkStep),
                               act::tintTo(0, white)));
  }
}

// --- The buttons

void TaskResultView::gotoClick() {
  if (Delegate) Delegate->gotoCardList(this, Info);
  removeFromParent();
}

void TaskResultView::closeClick() {
  if (Delegate) Delegate->closeTaskResultView(this);
  // Removal may release the view, so the calls after it use none of its members.
  removeFromParent();
  guide::cueFirst({{guide::firstFights, 12, "JINRUTIANXIA:9"}, {guide::war, 5, "JINRUZHENGBA:7"}});
  guide::cue(guide::recruiting, 3, "WUJIANGZHAOXIAN:3");
}
