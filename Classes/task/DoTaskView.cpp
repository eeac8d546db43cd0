/*
 * Shows the wanderer on his way and plays what he meets: faces, then words, then a report to the
 * delegate. The owner drives it: playAnimiMoveAndCallNet() walks one step and calls
 * animiStepToNet(), after which one of the other playAnimi methods can pass the event to meet().
 * walkThen() and meet() run their actions under one tag and block touches meanwhile, and meet()
 * cancels whatever is pending there. He stays in his place while the land moves; isWalking tells
 * whether it does.
 */
#include "task/DoTaskView.h"

#include "app/Split.h"
#include "guide/GuideQuests.h"
#include "shop/ShopLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/NumberInfoBar.h"
#include "ui/ui.h"

namespace {

constexpr Vec2 landSpot{0, 438}, wandererSpot{240, 499}, shadowSpot{240, 454}, faceSpot{288, 580}, tipSpot{240, 400},
    foundSpot{388, 546};
constexpr float landSpeed = 100;  // points a second
constexpr float stride = 0.08f;   // seconds for each of the four pictures of a pace
// Six paces of four pictures, 6 * 4 * 0.08 seconds, in which the land moves 192 points.
constexpr float stepTime = 1.92f;
constexpr float faceTime = 0.1f;
constexpr int meetingTag = 1;

constexpr int waiting = 100;  // beside the events of TaskEvent

// What he says. He has something else to say the next time, as long as the program runs.
struct Words {
  std::vector<const char*> lines;
  size_t uses = 0;
  std::string next(int value) {
    std::string line = lines[uses++ % lines.size()];
    // Only the first %d is filled in; a line without one ignores the value.
    if (const size_t number = line.find("%d"); number != std::string::npos)
      line.replace(number, 2, std::to_string(value));
    return line;
  }
};
Words bored{{"没有意外的一天好无聊！", "此处空空的，什么也没发现。"}},
    learned{{"扶老奶奶过马路，额外增加 %d 点经验。", "帮小学生抄作业，额外增加 %d 点经验。"}},
    enriched{{"路见一只兔子撞死在树上，换得银币%d。", "脚下银光闪闪，原来是 %d 银币。"}},
    lucky{{"发财了，天降宝箱！", "其实我是来寻宝的！"}}, brave{{"遇到小啰啰,逼我出招", "遇到小喽喽,找死啊"}},
    defiant{{"遇到大将,看我削死你！", "遇到大将,拿命来！"}},
    honoured{{"猛将慕名来投，实力愈渐雄厚！", "收服猛将一员，实力愈渐雄厚！", "天降英才予我，大业何愁不成！"}},
    tired{{"我还是先休息一下！"}};

// What he shows on his face, after a moment of surprise.
constexpr const char* surprise = "task/B_UI_BIAO_01.png";
constexpr const char *puzzled[] = {"task/B_UI_BIAO_02a.png", "task/B_UI_BIAO_02b.png"},
                     *angry[] = {"task/B_UI_BIAO_03a.png", "task/B_UI_BIAO_03b.png"},
                     *pleased[] = {"task/B_UI_BIAO_04a.png", "task/B_UI_BIAO_04b.png"},
                     *delighted[] = {"task/B_UI_BIAO_05a.png", "task/B_UI_BIAO_05b.png"};

// The first row also serves events that aren't listed, so nothingMet has to stay in front. Each
// list of faces needs two pictures, as meet() reads both. Rows that point to the same Words share
// its counter: after nothingMet has used one line of bored, boxesMet goes on with the next.
const struct Encounter {
  int event;
  const char* const* faces;
  Words* words;
} encounters[] = {
    {nothingMet, puzzled, &bored}, {expMet, pleased, &learned},        {silverMet, pleased, &enriched},
    {itemMet, delighted, &lucky},  {monsterMet, angry, &brave},        {bossMet, angry, &defiant},
    {itemsMet, delighted, &bored}, {generalMet, delighted, &honoured}, {boxesMet, delighted, &bored},
    {waiting, puzzled, &tired},
};

}  // namespace

// --- The picture

DoTaskView::DoTaskView(bool canSweep)
    : WalkScreen({.back = 565, .progress = 365, .costs = 310, .buttons = 250}, canSweep) {
  const TaskLogic* logic = TaskLogic::getInstance();
  const TaskItemConfig* row = logic->getTaskCaseConfig(logic->getCurTaskNo(), logic->getCurCaseNo());
  row ? showCase(row->getName(), row->getSubTl(), row->getAddExp(), row->getAddCoin()) : showCase();
  addLand();
  addWanderer();
  addEnemies();
  addStory();
  updataTaskInfo();
}

void DoTaskView::updataTaskInfo() {
  const TaskLogic* logic = TaskLogic::getInstance();
  showProgress(logic->getTaskCaseStep(logic->getCurTaskNo(), logic->getCurCaseNo()));
}

void DoTaskView::addLand() {
  const TaskConfig* city = TaskLogic::getInstance()->getCurTaskCfg();
  const std::string picture = "task/" + (city ? city->getBgImg() : "B_UI_BG_04.png");
  land = place(ground, make<Node>(), landSpot);
  float x = 0, height = 0;
  // Covers the screen and one tile more, because update() shifts the land left by up to a tile.
  // With a screen of 480 and tiles of 300 there are three, reaching 900, so at least 600 remain
  // covered.
  do {
    const Size tile = place(land, makePicture(picture), {x, 0}, {0, 0})->getContentSize();
    // At least 1, or a picture without width would keep this loop from ending and give update() a
    // divisor of zero.
    tileWidth = std::max(1.f, tile.width);
    height = tile.height;
    x += tileWidth;
  } while (x < VarnelScreenWidth + tileWidth);
  // The strip at the lower edge hangs down from it, the one at the upper edge stands on it.
  for (const float edge : {0.f, height})
    place(ground, makePicture("SH_UI_aban_05.png"), landSpot + Vec2{240, edge}, {0.5f, edge > 0 ? 0.f : 1.f});
}

void DoTaskView::addWanderer() {
  shadow = place(ground, makePicture("task/B_UI_ren_shadow_01.png"), shadowSpot);
  wanderer = place(ground, AnimationLayer::create(AnimationLayer::numbered("task/B_UI_ren_%02d.png", 1, 4), stride),
                   wandererSpot);
  wanderer->Stop();
}

// Their heads stand at their steps, the boss at the end.
void DoTaskView::addEnemies() {
  const TaskLogic* logic = TaskLogic::getInstance();
  const TaskItemConfig* row = logic->getTaskCaseConfig(logic->getCurTaskNo(), logic->getCurCaseNo());
  if (!row) return;
  const Size bar = progress->getContentSize();
  for (const std::string& enemy : split(row->getStepForNpc(), '|')) {
    const int step = GetContentInt(enemy);
    // Leaves out the two ends of the bar, the far one being the boss's. With 10 segments and a bar
    // 300 wide, step 4 stands at 120.
    if (step > 0 && step < row->getSegNumb())
      place(progress, makePicture("task/B_UI_ren_05.png"), {bar.width * step / row->getSegNumb(), bar.height / 2});
  }
  place(progress, makePicture("task/B_UI_ren_06.png"), {bar.width, bar.height / 2});
}

void DoTaskView::addStory() {
  const TaskLogic* logic = TaskLogic::getInstance();
  const TaskItemConfig* row = logic->getTaskCaseConfig(logic->getCurTaskNo(), logic->getCurCaseNo());
  // Without a row or a plot line, the default picture and greeting below are used.
  const PlotConfig* line = row ? ReadTaskConfig::getInstance()->getPlotConfig(row->getInPlotId(), 1) : nullptr;

  Sprite* box = place(this, makePicture("generalSelect/XJ_ui_fban_04.png"), {240, 100}, {0.5f, 0});
  Sprite* speaker = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(
      line ? line->getBodyImg() : "B_UI_jiang_02.png", "generals");
  if (place(box, speaker, {30, 8}, {0, 0})) speaker->setScale(0.53f);
  const std::string words = line ? line->getName() + ":\n" + line->getWord() : "Hello! How are you?";
  auto* text = CCLabelSTF::labelWithString(words, {230, 3}, {0, 0}, "Arial", 18);
  text->setColor({0, 0, 0});
  place(box, text, {box->getContentSize().width - 250, 100}, {0, 1});
}

// --- The walk

void DoTaskView::forgetMeeting() {
  // Empty arguments take the old tip and face away and put nothing in their place.
  showTip({});
  showFace({});
}

void DoTaskView::startMove() {
  forgetMeeting();
  // When he walks already, only the last meeting is cleared: a second start would lay another
  // endless action on the shadow.
  if (std::exchange(isWalking, true)) return;
  wanderer->Play();
  constexpr float high = 0.8f;  // the shadow of a raised foot
  // One round lasts four strides, like the four pictures of a pace: small for one, full for two,
  // small for one.
  shadow->run(act::repeatForever(act::sequence(act::scaleTo(0, high), act::delay(stride), act::scaleTo(0, 1),
                                               act::delay(2 * stride), act::scaleTo(0, high), act::delay(stride))));
  scheduleUpdate();
}

void DoTaskView::stopMove() {
  isWalking = false;
  wanderer->Stop();
  shadow->stopAllActions();
  // The action may have been cut off while the shadow was small.
  shadow->setScale(1);
  unscheduleUpdate();
}

void DoTaskView::update(float dt) {
  // std::fmod keeps the minus sign, so x stays between -tileWidth and 0. With tiles of 300, -301
  // becomes -1; the jump is one whole tile and can't be seen.
  land->setPosition(std::fmod(land->getPosition().x - landSpeed * dt, tileWidth), landSpot.y);
}

// Nothing here stops him after stepTime: he walks on until stopMove() is called, by next or later.
void DoTaskView::walkThen(std::function<void()> next) {
  block(true);
  startMove();
  run(act::sequence(act::delay(stepTime), act::call({this, next}))->setTag(meetingTag));
}

void DoTaskView::playAnimiMoveAndCallNet() {
  walkThen([this] {
    // Touches are free again while the delegate deals with the step, but goAhead() and goSd()
    // still do nothing, as he is walking.
    block(false);
    if (Delegate) Delegate->animiStepToNet();
  });
}

// --- What he meets

void DoTaskView::playAnimiMoveAndFaceEndCallFight(int event) {
  walkThen([this, event] { meet(event, 0, &ProtocalDoTaskView::animiEndToFight); });
}

void DoTaskView::playAnimiFaceEndCallFight(int event, int value) {
  // Unlike the method above, this one plays the meeting on the spot, without a step before it.
  stopMove();
  meet(event, value, &ProtocalDoTaskView::animiEndToFight);
}

void DoTaskView::playAnimiFaceEndTaskResultStep(int event, int value) {
  // He isn't stopped here, so if he is walking the land goes on passing behind the meeting.
  meet(event, value, &ProtocalDoTaskView::animiEndToTaskResultStep);
}

void DoTaskView::playAnimiTipEndTaskResultStep(int event, int value) {
  meet(event, value, &ProtocalDoTaskView::animiEndToTaskResultStep, false);
}

void DoTaskView::playAnimiFaceAndEnd(int event, int value) { meet(event, value, &ProtocalDoTaskView::animiEnd); }

void DoTaskView::playAnimiWaitingFace() {
  stopMove();
  meet(waiting, 0, nullptr);
}

// Three faces, one after the other, the words, the report.
void DoTaskView::meet(int event, int value, Report report, bool withFaces) {
  block(true);
  // Drops a walk or meeting that hasn't finished, along with the report it would have made. When
  // walkThen() leads here, it is the sequence that is just ending.
  stopByTag(meetingTag);
  forgetMeeting();
  const auto* known = std::ranges::find(encounters, event, &Encounter::event);
  const Encounter& encounter = known == std::end(encounters) ? encounters[0] : *known;
  std::vector<Action*> steps{act::delay(faceTime)};
  std::vector<const char*> faces{surprise, encounter.faces[0], encounter.faces[1]};
  // A single empty face keeps the loop going for one round, which shows nothing but still waits
  // faceTime.
  if (!withFaces) faces = {""};
  for (const char* picture : faces) {
    steps.push_back(act::call({this, [this, picture] { showFace(picture); }}));
    steps.push_back(act::delay(faceTime));
  }
  // The line is picked now, while the steps are put together, and shown later. With faces it
  // appears after 0.1 + 3 * 0.1 = 0.4 seconds, without them after 0.2.
  steps.push_back(act::call({this, [this, words = encounter.words->next(value)] { showTip(words); }}));
  // The report follows sooner before a fight: 0.7 seconds after the start for a monster or boss
  // with faces, 0.9 for the rest.
  if (report) steps.push_back(act::delay(event == monsterMet || event == bossMet ? 0.3f : 0.5f));
  steps.push_back(act::call({this, [this, report] {
                               // Has to come before the report: the delegate may start the next
                               // walk in it, and unblocking afterwards would undo that walk's
                               // block.
                               block(false);
                               if (report == &ProtocalDoTaskView::animiEndToFight) stopMove();
                               if (report && Delegate) (Delegate.get()->*report)();
                             }}));
  run(act::sequence(steps)->setTag(meetingTag));
}

void DoTaskView::showFace(const std::string& picture) {
  if (face) face->removeFromParent();
  if (!picture.empty()) face = place(this, makePicture(picture), faceSpot);
}

void DoTaskView::showTip(const std::string& text) {
  if (tip) tip->removeFromParent();
  if (text.empty()) return;
  tip = place(this, makePicture("task/B_ZUI_Cban_05.png"), tipSpot, {0.5f, 0});
  placeInMiddle(tip.get(), makeText(text, 14));
}

void DoTaskView::block(bool touches) {
  // Calls may repeat: walkThen() and then meet() both block, but one layer is enough, and one
  // unblocking ends it.
  if (touches && !blocker) blocker = place(this, make<CommonTouchLayer>(), {0, 0}, 2);
  if (!touches && blocker) blocker->removeFromParent();
  if (!touches) blocker = nullptr;
  goButton->setEnabled(!touches);
}

// It appears in a light that turns faster and faster, and flies to him in a curve.
void DoTaskView::playAnimiShowDrop(const std::string& rewards) {
  GIFTS_ITEM_INFO item;
  if (!ShopLogic::genGiftsItemInfo(rewards, 0, &item)) return;
  // With a star frame the picture becomes its child, so the two fly and fade as one; otherwise the
  // picture goes alone.
  if (item.starFrame) placeInMiddle(item.starFrame, item.picture);
  Sprite* found = place(this, item.starFrame ? item.starFrame : item.picture, foundSpot, 1);
  if (!found) return;

  constexpr float unseen = 0.1f, shining = 1.2f, fading = 0.4f, flying = 0.5f;
  Sprite* light = makePicture("SH_UI_light_01.png");
  placeInMiddle(found, light, -1);
  light->setScale(0.5f);
  // The light turns for 0.1 + 1.2 + 0.4 = 1.7 seconds and fades during the last 0.4. Its find sets
  // off just then and is gone at 2.2.
  light->run(act::easeIn(act::rotateBy(unseen + shining + fading, 1600), 2));
  light->run(act::sequence(act::delay(unseen + shining), act::fadeOut(fading)));
  found->setScale(0.6f);
  found->setVisible(false);
  found->run(
      act::sequence(act::delay(unseen), act::show(), act::delay(shining + fading),
                    act::spawn(act::bezierTo(flying, {364, 590}, {300, 590}, {278, 528}), act::scaleTo(flying, 0.2f),
                               act::rotateBy(flying, -288), act::fadeTo(flying, 127)),
                    act::removeSelf()));
}

// --- The buttons

void DoTaskView::goAhead() {
  // An ignored press also leaves the guide's hole where it is.
  if (isWalking) return;
  if (Delegate) Delegate->doTaskStart();
  if (guide::at(guide::firstFights, 10)) guide::removeHole();
}

void DoTaskView::goSd() {
  if (!isWalking && Delegate) Delegate->doTaskSdStart();
}

void DoTaskView::goBack() {
  // Can be used while he walks, unlike the other two.
  if (Delegate) Delegate->gotoBackFromTask();
}
