/*
 * Shows the four kinds of draws, each as a button with a ZXInner on top that tells its price, free
 * draws and marks. A press only reports the kind to the delegate. What is shown comes from
 * ShopLogic: setZxInfo() has every ZXInner read it again after a change in recruiting or in the
 * bag, and once a second besides, because the countdown to a free draw moves without an event.
 */
#include "shop/ZXView.h"

#include "app/GlobalTime.h"
#include "app/NumberTexts.h"
#include "shop/Charging.h"
#include "shop/ShopLogic.h"
#include "ui/PlayerNumbers.h"
#include "ui/TitleBars.h"
#include "ui/ui.h"

namespace {

constexpr int letterKind = 3;  // can be paid with letters of recommendation
constexpr Color red{255, 170, 150};
// The index is the kind, as for the buttons in addKind().
constexpr Vec2 spots[] = {{120, 340}, {354, 340}, {120, 180}, {354, 180}};

std::string times(const std::string& count) { return "今日" + count + "次免费机会"; }

// When a draw of this kind costs nothing. The same rule as ShopLogic::getZxIsFree().
std::string freeText(int kind) {
  enum { someADay = 1, always = 2 };
  const ShopLogic* shop = ShopLogic::getInstance();
  const ShopLogic::FreeRecruit free = shop->getZxFreeInfo(kind);
  // No text for the kind with letters, nor for a type without free draws.
  if (kind == letterKind || (free.type != someADay && free.type != always)) return {};
  if (const int level = shop->getZxFreeLvLimit(kind); level > 0) return std::to_string(level) + "级以上可免费招贤";
  const std::string allowed = std::to_string(free.allowed);
  // Comes before the countdown: once today's draws are used up, waiting wouldn't help, so 0/3 is
  // shown instead of a time.
  if (free.type == someADay && free.used >= free.allowed) return times("0/" + allowed);
  const int64_t elapsed = GlobalTime::getInstance()->getNowTime() - free.lastTime, wait = int64_t{60} * free.interval;
  // With an interval of 10 minutes and 200 seconds gone, 600 - 200 = 400 seconds are left. A
  // negative elapsed time counts as waited, as it does in getZxIsFree().
  if (elapsed >= 0 && elapsed < wait) return clockText(wait - elapsed) + " 后免费";
  const int left = free.allowed - free.used;
  // With 3 allowed and 1 used it reads 2/3. A single draw a day, or a type limited only by the
  // wait, reads plain 1.
  return times(free.type == always || (left == 1 && free.allowed == 1) ? "1" : std::to_string(left) + "/" + allowed);
}

}  // namespace

// --- What stands on a kind's button

class ZXInner : public Node {
 public:
  explicit ZXInner(int theKind) : kind(theKind) {
    setContentSize({224, 150});
    // Decides which labels exist: letters and ratio only for the kind with letters, free only for
    // the others. Those that a kind lacks stay null, and show() must test for that.
    const bool isLetterKind = kind == letterKind;
    price = place(this, makeText("", 13, white), isLetterKind ? Vec2{90, 25} : Vec2{106, 7}, {0, 0});
    if (isLetterKind) {
      addLetters();
    } else {
      free = place(this, makeText("", 14, red), {112, 25}, {0.5f, 0});
    }
    if (kind == 1) first = place(this, makePicture("Shop/S_UI_ban_09.png"), {228, 162}, {1, 1});
    if (kind == 2) first = place(this, makePicture("Shop/S_UI_ban_09a.png"), {228, 162}, {1, 1});
  }

  // Safe to repeat, as it sets texts anew and replaces the coin; the constructor leaves the texts
  // empty until the first call.
  void show() {
    const ShopLogic* shop = ShopLogic::getInstance();
    const ShopPrice cost = shop->getZxNeedCorn(kind);
    showCoin(cost.type == coinGold ? "SH_UI_obj_02.png" : "SH_UI_obj_01.png");
    std::string text = std::to_string(cost.value);
    if (kind == letterKind) {
      text += "或推荐书x" + std::to_string(shop->getJxlPropos());
      letters->setString("(当前" + std::to_string(shop->getJxlProposCountInBag()) + "封)");
      ratio->setString(std::to_string(shop->getJxlTimes()));
    }
    price->setString(text);
    if (free) free->setString(freeText(kind));
    // The mark goes once the state says that this first draw has been done.
    if (first) first->setVisible(!shop->getZxFirstMustResultIsDone(kind));
  }

 private:
  void addLetters() {
    auto* hint =
        CCLabelSTF::labelWithString("没招募到四星以上将领，下次获得四星概率增加一倍", {122, 2}, {0.5f, 0}, "Arial", 13);
    place(this, hint, {142, 76}, {0.5f, 0.5f});
    letters = place(this, makeText("", 12, white), {136, 24}, {0.5f, 1});
    Sprite* badge = place(this, makePicture("Shop/NZX_ui_but_02.png"), {10, 46}, {0, 1});
    ratio = place(badge, makeText("", 14, white), {20, 42});
    place(badge, makeText("倍", 14, white), {20, 24});
  }

  void showCoin(const char* picture) {
    // The old coin has to go first, or a new one would pile up on it every second. It is null only
    // on the first call.
    if (coin) coin->removeFromParent();
    coin = place(this, makePicture(picture), kind == letterKind ? Vec2{86, 34} : Vec2{102, 15}, {1, 0.5f});
    coin->setScale(0.6f);
  }

  const int kind;
  Sprite *coin = nullptr, *first = nullptr;  // the latter: the first draw brings somebody good for certain
  Label *price, *free = nullptr, *letters = nullptr, *ratio = nullptr;
};

// --- The screen

ZXView::ZXView() {
  addBanner();
  place(this, PlayerInfoBar::create(), {0, 666}, {0, 0});
  addChargeButton(this, {408, 630});
  // All four must be added before setZxInfo() can run, since it goes through the whole array
  // without a test.
  for (int kind = 0; kind < 4; ++kind) addKind(kind, spots[kind]);
  keepCurrent(this, {"RECRUITING_CHANGE", "BAG_CHANGE"}, [this] { setZxInfo(); });
  schedule(
      "refresh", [this](float) { setZxInfo(); }, 1);
}

void ZXView::addBanner() {
  place(this, makePicture("Shop/NZX_bg_01.png"), {240, 454}, {0.5f, 0});
  place(this, makePicture("SH_UI_aban_05.png"), {0, 452}, {0, 1});
  Sprite* plate = place(this, makePicture("Shop/NZX_bg_01a.png"), {240, 456}, {0.5f, 0});
  auto* greeting = CCLabelSTF::labelWithString("招贤馆里各路猛将正等待主公您的召唤哦!", {300, 4}, {0, 0}, bold, 20);
  greeting->setColor(yellow);
  place(plate, greeting, {168, 52}, {0, 0.5f});
}

void ZXView::addKind(int kind, Vec2 position) {
  constexpr ButtonKind buttons[] = {ButtonKind::recruitPlain, ButtonKind::recruitGood, ButtonKind::recruitBest,
                                    ButtonKind::recruitTen};
  const auto draw = [this, kind] {
    if (Delegate) Delegate->gotoZx(kind);
  };
  place(this, Buttons::create(buttons[kind], Caption::none, {this, draw}), position);
  // Added after the button at the same spot, so it is drawn over it.
  inners[kind] = place(this, make<ZXInner>(kind), position, {0.5f, 0.5f});
}

void ZXView::setZxInfo() {
  for (ZXInner* inner : inners) inner->show();
}
