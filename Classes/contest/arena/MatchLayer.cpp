/*
 * Draws the arena's screen and keeps it in step with the clock. The constructor lays out the fixed
 * panels and buttons; the refresh methods then empty their own panel and fill it again for the
 * shown stage. A timer renews the two time labels and compares the timetable's stage with the last
 * one reported. Presses and new stages go to the delegate, which does the asking.
 */
#include "contest/arena/MatchLayer.h"

#include "app/TextTools.h"
#include "contest/arena/ArenaLook.h"
#include "contest/arena/MatchLogic.h"
#include "data/Player.h"
#include "ui/BottomBar.h"
#include "ui/Notices.h"
#include "ui/ui.h"

using namespace arena;

namespace {

constexpr Color purple{170, 0, 219};
constexpr Vec2 bottomCentre{0.5f, 0};

// What has happened and what comes next, by stage. TIME is when the stage ends.
constexpr struct {
  const char *happened, *next;
} news[] = {
    {"校场比武未开启", "TIME将进行淘汰赛"},   {"当前正进行淘汰赛争夺", "请主公们加紧抢位..."},
    {"淘汰赛报名已截止", "TIME将进行八强赛"}, {"八强赛已结束", "TIME将进行四强赛"},
    {"四强赛已结束", "TIME将进行半决赛"},     {"半决赛已结束", "TIME将进行决赛、季军赛"},
    {"校场比武已结束", "明日TIME将继续"},
};

// Where the player stands: the first line that covers the stage and his rank.
using enum ArenaStage;
// The first fitting line wins, so of lines that share a stage the one with the smaller worstRank
// must come first. At lastTwo, rank 2 reads as finalist, rank 4 falls through to the third-place
// line, rank 8 to the next, and noPlace (32) to the line without limit.
constexpr struct {
  ArenaStage from, to;
  int worstRank;
  const char* text;
} standings[] = {
    {lastSixteen, lastSixteen, 16, "您已进入淘汰赛"},
    {lastEight, lastEight, 8, "您已进入四强赛"},
    {lastFour, lastFour, 4, "您已进入半决赛"},
    {lastTwo, lastTwo, 2, "您已进入决赛"},
    {lastTwo, lastTwo, 4, "您已进入季军赛"},
    {lastFour, lastTwo, 8, "您已止步四强赛"},
    {lastEight, lastTwo, 16, "您已止步八强赛"},
    {lastSixteen, lastTwo, std::numeric_limits<int>::max(), "您未进入淘汰赛"},
    {over, over, 1, "恭喜你获得本届冠军"},
    {over, over, 2, "恭喜你获得本届亚军"},
    {over, over, 3, "恭喜你获得本届季军"},
    {over, over, 4, "您已止步季军赛"},
};

// Gives nullptr when no line fits, as for rank 8 once the stage is over; the caller then leaves
// that line of the news out.
const char* standingOf(ArenaStage stage, int rank) {
  for (const auto& line : standings)
    if (line.from <= stage && stage <= line.to && rank <= line.worstRank) return line.text;
  return nullptr;
}

Node* addFrame(Node* screen, int height, Vec2 position) {
  Node* panel = place(screen, make<Node>(), position);
  place(panel, CommonPtLayer::create(464, height, "find/SH_UI_08.png", 0.6f), {0, 0}, {0, 0});
  return panel;
}

Node* addBox(Node* panel, int width, int height, Vec2 position) {
  return place(place(panel, MBasicLayer::create(FrameStyle::cream, width, height), position, {0, 0}), make<Node>(),
               {0, 0});
}

const MatchLogic& model() { return *MatchLogic::getInstance(); }

}  // namespace

// Both stages start equal, so the first tick reports nothing unless the clock has moved on since.
// The three panels must exist before resetDataAndFresh(), which empties them at once.
MatchLayer::MatchLayer(ArenaStage stage) : stage(stage), knownStage(stage) {
  showNotices(this);
  hideBottomBar(this);
  positionBg = place(addFrame(this, 530, {8, 6}), make<Node>(), {0, 0});
  Node* info = addFrame(this, 142, {8, 544});
  textRemindBg = addBox(info, 224, 128, {7, 7});
  cdTimeBg = addBox(info, 220, 70, {238, 6});
  addTitle(this);

  // The delegate is not known yet in the constructor, so each button looks it up when pressed and
  // does nothing if there is none.
  const auto addButton = [&](Caption caption, Vec2 position, void (ProtocolMatchLayer::*pressed)()) {
    const auto tell = [this, pressed] {
      if (Delegate) (Delegate.get()->*pressed)();
    };
    place(info, Buttons::create(ButtonKind::crimson, caption, {this, tell}), position, {0, 0});
  };
  addButton(Caption::arenaResults, {238, 80}, &ProtocolMatchLayer::resultClikCallback);
  addButton(Caption::arenaRules, {348, 80}, &ProtocolMatchLayer::introduceClikCallback);
  addButton(Caption::arenaLeave, {0, 148}, &ProtocolMatchLayer::exitClikCallback);
  addButton(Caption::arenaRefresh, {358, 148}, &ProtocolMatchLayer::refreshClikCallback);

  resetDataAndFresh();
  schedule(&MatchLayer::tick, 0.25f);  // often enough for the countdown to leave no second out
}

void MatchLayer::resetDataAndFresh() {
  refreshCdTime();
  refreshTextRemind();
  refreshPositionInfo();
}

void MatchLayer::refreshTextRemind() {
  const Timetable& timetable = model().getTimetable();
  textRemindBg->removeAllChildren();
  clock = write(textRemindBg, "", brown, {112, 94}, bottomCentre);
  showTimes();

  if (stage == signUp) {
    const std::string window =
        ClockTime(timetable.getStartTime()).text() + "-" + ClockTime(timetable.getEndTime()).text();
    write(textRemindBg, "抢位时间：" + window, brown, {112, 66}, bottomCentre);
  } else if (const char* standing = standingOf(stage, model().getMyRank(Player::getInstance()->getIdentity()))) {
    write(textRemindBg, standing, purple, {112, 66}, bottomCentre, 18);
  }
  // The stage's number is the index, so the news must have one row for each stage, in the order of
  // the enum. The row for the sign-up holds no TIME and is shown as it stands.
  const auto& lines = news[static_cast<int>(stage)];
  std::string next = lines.next;
  StringReplace(next, "TIME", ClockTime(timetable.endOf(stage)).text());
  write(textRemindBg, lines.happened, red, {112, 38}, bottomCentre);
  write(textRemindBg, next, red, {112, 16}, bottomCentre);
}

void MatchLayer::refreshCdTime() {
  cdTimeBg->removeAllChildren();
  // Challenges belong to the sign-up alone. In other stages a note about the rewards takes the
  // place of the countdown and its button, and no countdown label is made.
  if (stage != signUp) {
    constexpr const char* note = "凡是参与比赛的玩家，赛事结束后可在邮件里领取奖励。";
    place(cdTimeBg, CCLabelSTF::labelWithString(note, {182, 4}, {0, 0}, bold, 14), {19, 35}, {0, 0.5f})
        ->setColor(brown);
    return;
  }
  place(cdTimeBg, makePicture("SH_UI_11c.png"), {10, 10}, {0, 0});
  place(cdTimeBg, makePicture("SH_UI_11c.png"), {210, 10}, {1, 0})->setFlipX(true);

  const auto skip = [this] {
    if (Delegate) Delegate->resetCdClikCallback();
  };
  auto* button = Buttons::create("match/BW_ui_ban_02.png", "match/BW_ui_ban_02a.png", {this, skip});
  Node* face = place(cdTimeBg, button, {110, 9}, bottomCentre)->getItem();
  const float middle = face->getContentSize().height / 2;
  place(face, makePicture("match/BW_ui_txt_06.png"), {8, middle}, {0, 0.5f});
  auto* price = make<BitmapLabel>(std::to_string(model().getGoldForCD()), "Font/smallLevelFont.fnt");
  fitWidth(place(face, price, {72, middle - 5}), 36);
  place(face, makePicture("SH_UI_obj_02.png"), {92, middle}, {0, 0.5f});

  countdown = write(cdTimeBg, "", red, {110, 40}, bottomCentre);
  showTimes();
}

// Either label may be missing: the first refreshCdTime() runs before the clock is made, and
// outside the sign-up there is no countdown.
void MatchLayer::showTimes() {
  if (clock) clock->setString("当前时间：" + ClockTime(secondsOfDay()).text());
  if (countdown) countdown->setString("冷却时间" + minutesText(model().getCdTime()));
}

// The news of a new stage replace the screen with all that lies on it, so they wait until the player is back.
void MatchLayer::tick(float) {
  showTimes();
  const ArenaStage now = model().getStage();
  // While something lies in front, knownStage stays as it was, so the change is found again on a
  // later tick. If two stages pass meanwhile, only the latest is reported.
  if (now == knownStage || !isInFront()) return;
  // Noted before the delegate is told, so that a stage is reported once and not again on each tick
  // while the answer is awaited.
  knownStage = now;
  // Up to lastSixteen the places already held are enough to draw from. From lastEight on the old
  // stage stays on show: a player whose rank is still 16 would otherwise read that he is out.
  if (now < lastEight) {
    stage = now;
    resetDataAndFresh();
  }
  if (Delegate) Delegate->stageHasChanged();
}

// The child at the back of the list lies on top. The screen is in front if it is visible, is its
// parent's last child and has no touch layer as its own last child.
bool MatchLayer::isInFront() const {
  const bool holdsAWindow = dynamic_cast<CommonTouchLayer*>(getChildren().back());
  return isVisible() && !holdsAWindow && getParent()->getChildren().back() == this;
}
