/*
 * Lays out the player's numbers on one panel and rebuilds the whole panel when his data change.
 * Plain amounts are read once per build, while stamina, courage and the marks for doubled gains
 * are read again each second by timers that hang on their own nodes. The tables hold pointers to
 * getters instead of values, so one routine can draw many entries and read the current number
 * whenever it needs it. Removing the old panel also ends its timers, so rebuilding doesn't pile
 * them up.
 */
#include "main/UserDetailInfoView.h"

#include "app/NumberTexts.h"
#include "data/PlayerWarInfo.h"
#include "main/PopUps.h"
#include "shop/ShopCtr.h"
#include "ui/NumberInfoBar.h"
#include "ui/PlayerNumbers.h"
#include "ui/ui.h"

namespace {

constexpr Color brown{51, 28, 8}, red{211, 0, 0};
constexpr int buttonPriority = -141;
using Number = int (Player::*)() const;

// An icon with a number beside it; get is called at each build.
struct Amount {
  const char* icon;
  Vec2 position;
  Number get;
};
constexpr Amount amounts[] = {
    {"SH_UI_obj_01.png", {35, 250}, &Player::getCoinCount},
    {"SH_UI_obj_02.png", {185, 250}, &Player::getGoldCount},
    {"SH_UI_obj_04a.png", {35, 215}, &Player::getSalaryValue},
    {"SH_UI_obj_04d.png", {185, 215}, &Player::getArmyFeeValue},
    {"SH_UI_obj_04b.png", {35, 180}, &Player::getRefineCount},
    {"SH_UI_obj_04c.png", {185, 180}, &Player::getKnowledgeCount},
};

// What comes back a point at a time.
struct Regained {
  // The two heights belong to the rows for the next point and for all points. The getters are
  // called at each tick; untilNext and interval are in seconds.
  const char *icon, *name, *nextCaption, *allCaption;
  Vec2 iconSpot, barSpot;
  float nextY, allY;
  Number current, maximum, untilNext, interval;
};
// Both descriptions live as long as the program, which the timers rely on: they keep a reference,
// not a copy.
const Regained stamina{.icon = "SH_UI_obj_03.png",
                       .name = "体力:",
                       .nextCaption = "每一点体力恢复:",
                       .allCaption = "全部体力恢复:",
                       .iconSpot = {37, 134},
                       .barSpot = {125, 140},
                       .nextY = 118,
                       .allY = 100,
                       .current = &Player::getEnergyCur,
                       .maximum = &Player::getEnergyMax,
                       .untilNext = &Player::getTimeEnergy,
                       .interval = &Player::getRevertEnergyInterval};
const Regained courage{.icon = "SH_UI_obj_04.png",
                       .name = "勇气:",
                       .nextCaption = "每一点勇气恢复:",
                       .allCaption = "全部勇气恢复:",
                       .iconSpot = {33, 64},
                       .barSpot = {125, 72},
                       .nextY = 48,
                       .allY = 30,
                       .current = &Player::getCourageCur,
                       .maximum = &Player::getCourageMax,
                       .untilNext = &Player::getTimeCourage,
                       .interval = &Player::getRevertInterval};

int valueOf(Number number) { return (Player::getInstance()->*number)(); }

// Above 100 whole hours the hours are shown as 99, while minutes and seconds keep running: 363,900
// seconds, which is 101 hours and 5 minutes, becomes 356,700, which is 99 hours and 5 minutes.
std::string countdown(int64_t seconds) {
  constexpr int hour = 3600;
  return clockText(seconds / hour > 100 ? 99 * hour + seconds % hour : seconds);
}

// Now and every second, as long as the node is there.
void keepCounting(Node* node, std::function<void()> show) {
  // Called at once, as the first tick comes a second later and the labels would be empty until
  // then.
  show();
  const auto tick = [show](float) { show(); };
  // The timer belongs to the node and ends with it. Whatever show points to must therefore live at
  // least as long as the node.
  node->schedule("second", tick, 1);
}

NumberInfoBar* addBar(Node* panel, Number current, Number maximum, Vec2 position) {
  return place(panel,
               NumberInfoBar::create(valueOf(current), valueOf(maximum), "MainLayer/SH_UI_tiao_01a.png",
                                     "MainLayer/SH_UI_tiao_01.png"),
               position);
}

void addRegained(Node* panel, const Regained& what) {
  Sprite* icon = place(panel, makePicture(what.icon), what.iconSpot, {0, 0});
  const Size size = icon->getContentSize();
  place(icon, makeText(what.name, 18, brown), {size.width + 4, size.height / 2}, {0, 0.5f});

  // Adds a caption and an empty label for its time, and returns the label. The captions start at
  // different places, but the times line up at x = 205.
  const auto addTime = [panel](const char* caption, float x, float y) {
    place(panel, makeText(caption, 14, brown), {x, y}, {0, 0});
    return place(panel, makeText("", 14, red), {205, y}, {0, 0});
  };
  Label* next = addTime(what.nextCaption, 90, what.nextY);
  Label* all = addTime(what.allCaption, 105, what.allY);
  NumberInfoBar* bar = addBar(panel, what.current, what.maximum, what.barSpot);
  // The timer hangs on the bar. Both labels that it writes to are children of the same panel and
  // go together with it.
  keepCounting(bar, [=, &what] {
    const int current = valueOf(what.current), maximum = valueOf(what.maximum);
    // May be negative when the player has more than the maximum; that counts as full, and both
    // times show zero. The 64 bits also keep the product below from overflowing.
    const int64_t missing = int64_t{maximum} - current;
    const int64_t untilNext = missing > 0 ? valueOf(what.untilNext) : 0;
    bar->setNumb(current, maximum);
    next->setString(countdown(untilNext));
    // The next point takes what is left of its interval, the others a full one each. At 7 of 10,
    // with 120 seconds left and an interval of 300, it is 120 + 2 * 300 = 720 seconds.
    all->setString(countdown(missing > 0 ? untilNext + (missing - 1) * valueOf(what.interval) : 0));
  });
}

// Shown while an event doubles the gain.
void addDoubleMark(Node* panel, const int& (Player::*isDouble)() const, Vec2 position) {
  Sprite* mark = place(panel, makePicture("MainLayer/Z_UI_obj_01.png"), position, {0, 0});
  // The mark is hidden rather than removed, because the timer hangs on it and has to bring it back
  // when the next event begins.
  keepCounting(mark, [=] { mark->setVisible((Player::getInstance()->*isDouble)() != 0); });
}

}  // namespace

UserDetailInfoView::UserDetailInfoView() {
  // The first build comes from here as well; nothing else calls it.
  keepCurrent(this, {"PLAYER_INFO_UPDATA"}, [this] { build(); });
}

void UserDetailInfoView::build() {
  removeAllChildren();
  addBackdrop(this, 64);
  Sprite* panel = place(this, makePicture("MainLayer/ZHU_BG02.png"), {240, 400});
  addNumbers(panel);
  addRegained(panel, stamina);
  addRegained(panel, courage);
  addButtons(panel);
}

void UserDetailInfoView::addNumbers(Node* panel) {
  const Player& player = *Player::getInstance();
  const PlayerWarInfo& war = *player.getWarInfo();
  place(panel, makeText(player.getNickname(), 18), {176, 468}, {0.5f, 0});

  // Caption and value share a baseline; valueX is set by hand to suit the length of the caption.
  const auto add = [panel](const char* caption, Vec2 position, const std::string& value, float valueX) {
    place(panel, makeText(caption, 18, brown), position, {0, 0});
    place(panel, makeText(value, 18, brown), {valueX, position.y}, {0, 0});
  };
  add("VIP等级:", {68, 420}, std::to_string(player.getVipLevel()), 150);
  add("等级:", {40, 365}, std::to_string(player.getLevel()), 95);
  add("勇名:", {40, 335}, std::to_string(war.getCourageValue()), 95);
  add("军阶等级:", {40, 305}, war.getGradeName(), 120);
  // Unlike the bars for stamina and courage this one has no timer and changes with the next build.
  addBar(panel, &Player::getExp, &Player::getExpMax, {125, 365});
  addDoubleMark(panel, &Player::getDoubleExp, {292, 365});
  addDoubleMark(panel, &Player::getDoubleCourageValue, {155, 335});

  for (const Amount& amount : amounts) {
    Sprite* icon = place(panel, makePicture(amount.icon), amount.position, {0, 0});
    const Size size = icon->getContentSize();
    // Narrowed to stay inside its column: the left numbers start at 35 + 38 = 73 and end at 165 at
    // most, before the next icons at 185.
    fitWidth(place(icon, makeText(std::to_string(valueOf(amount.get)), 18, brown), {38, size.height / 2}, {0, 0.5f}),
             92);
  }
}

void UserDetailInfoView::addButtons(Node* panel) {
  auto* vip = Buttons::create("MainLayer/ZHU_UI_ban_txt06.png", "MainLayer/ZHU_UI_ban_txt06a.png",
                              {this, [] { ShopCtr::getInstance()->gotoVipView(); }}, buttonPriority);
  place(panel, vip, {180, 407}, {0, 0});
  const Size size = panel->getContentSize();
  // Anchored by its own top right corner to that of the panel, whatever the size of either
  // picture.
  place(panel, makePalingButton("MainLayer/ZHU_BG02a.png", {this, [this] { removeFromParent(); }}, buttonPriority),
        {size.width, size.height}, {1, 1});
}
