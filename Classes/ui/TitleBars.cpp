/*
 * Lays out the title bars for the player, the war and the shop. Labels and gauges start out blank
 * or at 0 of 1, and each is handed to keepCurrent with the events that concern it and a function
 * that writes the present value. Those functions read Player or PlayerWarInfo when they run, so
 * the bars store no amounts themselves. They outlive the constructors, which is why they capture
 * pointers and getters by value.
 */
#include "ui/TitleBars.h"

#include "app/NumberTexts.h"
#include "data/PlayerWarInfo.h"
#include "ui/CommonSprite.h"
#include "ui/ExpLine.h"
#include "ui/Layout.h"
#include "ui/NumberInfoBar.h"
#include "ui/PlayerNumbers.h"

namespace {

// Looked up at each call, so the update functions need not hold the instance.
const Player* player() { return Player::getInstance(); }
const PlayerWarInfo* war() { return PlayerWarInfo::getInstance(); }

Label* placeText(Node* ground, Vec2 position) { return place(ground, makeText("", 18, yellow), position, {0, 0.5f}); }

}  // namespace

PlayerDetailBar::PlayerDetailBar() {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
}

void PlayerDetailBar::touchEnded(const Touch& touch) {
  // What counts is where the finger lifts: one that slides off the bar first does nothing.
  if (contains(touch.position)) tapped();
}

// --- The player's bar

PlayerInfoBar::PlayerInfoBar(int kind) {
  constexpr int guild = 2;
  constexpr float nameWidth = 120;
  auto* ground = place(this, makePicture("SH_UI_aban_02.png"), {0, 0}, {0, 0});
  setContentSize(ground->getContentSize());

  fitWidth(place(ground, makeText(player()->getNickname(), 18), {115, 73}, {0.5f, 0}), nameWidth);
  // Kinds outside 0 to 2 get no silver and gold, but still the name, level, experience, energy and
  // courage.
  if (kind >= 0 && kind <= guild) {
    placeAmount(this, ground, playerSilver, {368, 80});
    placeAmount(this, ground, playerGold, {368, 38});
  }

  // Takes the getters as member pointers, so that one function serves experience, energy and
  // courage. It refers to the constructor's locals and may be used only here; the inner function
  // copies what it needs.
  const auto addGauge = [&](const char* event, int (Player::*cur)() const, int (Player::*max)() const, const char* fill,
                            const char* background, Vec2 position) {
    auto* gauge = place(ground, NumberInfoBar::create(0, 1, fill, background), position);
    keepCurrent(this, {event}, [=] { gauge->setNumb((player()->*cur)(), (player()->*max)()); });
  };
  addGauge("PLAYER_EXP_CHANGE", &Player::getExp, &Player::getExpMax, "MainLayer/SH_UI_tiao_01a.png",
           "MainLayer/SH_UI_tiao_01.png", {40, 55});
  Sprite* level = place(ground, CommonSprite::genLvSprite(0, player()->getLevel()), {30, 74});
  // The level sprite is changed in place, so it keeps its position on the ground.
  keepCurrent(this, {"PLAYER_LEVEL_UP"}, [level] { CommonSprite::setLvSprite(level, player()->getLevel()); });

  // The guild's bar puts salary and army pay where the others have their energy and courage
  // gauges.
  if (kind == guild) {
    placeAmount(this, ground, playerSalary, {240, 80});
    Sprite* pay = placeAmount(this, ground, playerArmyPay, {240, 38});
    // The guild knows it first.
    const auto show = [pay](Object* news) {
      // The amount comes with the event itself instead of from Player; news that carries no
      // DCInteger is ignored.
      if (const auto* amount = dynamic_cast<DCInteger*>(news)) CommonSprite::addCornValueSprite(pay, amount->value);
    };
    EventHub::getInstance()->addObserver(this, show, "PERSONAL_PAY_VALUE");
  } else {
    addGauge("PLAYER_ENERGY_CURR", &Player::getEnergyCur, &Player::getEnergyMax, "MainLayer/SH_UI_tiao_02a.png",
             "MainLayer/SH_UI_tiao_02.png", {237, 72});
    addGauge("PLAYER_COURAGE_CURR", &Player::getCourageCur, &Player::getCourageMax, "MainLayer/SH_UI_tiao_02b.png",
             "MainLayer/SH_UI_tiao_02.png", {237, 32});
    place(ground, makePicture("SH_UI_obj_03.png"), {237, 81});
    place(ground, makePicture("SH_UI_obj_04.png"), {237, 41});
  }

  place(ground, makePicture("SH_UI_VIP_01.png"), {76, 37});
  keepCurrent(this, {"PLAYER_VIP_CHANGE"}, [ground] {
    constexpr int digit = 1;
    // The picture's letter follows the level: 0 is a, 3 is d, and from 12 on it stays m.
    const char letter = static_cast<char>('a' + std::clamp(player()->getVipLevel(), 0, 12));
    // The old picture is found by its tag and taken away first, or the levels would pile up on
    // each other.
    ground->removeChildByTag(digit);
    place(ground, makePicture(std::string("SH_UI_VIP_02") + letter + ".png"), {135, 28}, 0, digit);
  });
}

// --- The war between players

WarTitleBar::WarTitleBar() {
  constexpr const char* ground = "Team/ZR_BG_02a.png";
  constexpr const char* news = "PLAYER_WAR_INFO";
  setContentSize({480, 80});
  // Two copies of one plate, hung from the top and standing on the bottom of the 80 points.
  auto* upper = place(this, makePicture(ground), {240, 80}, {0.5f, 1});
  auto* lower = place(this, makePicture(ground), {240, 0}, {0.5f, 0});

  const auto addText = [&](Node* where, Vec2 position, std::initializer_list<const char*> events, auto text) {
    Label* label = placeText(where, position);
    keepCurrent(this, events, [=] { label->setString(text()); });
  };
  const auto addGauge = [&](Node* where, Vec2 position, const char* event, const std::string& background,
                            const std::string& fill, auto cur, auto max) {
    auto* line = ExpLine::create(0, 1, makePicture(background), makePicture(fill));
    place(where, line, position, {0, 0});
    // Redrawn on its own event and also on the war news, which may bring several values at once.
    keepCurrent(this, {event, news}, [=] {
      line->setNumb(cur(), max());
      line->setPercent(cur(), max());
    });
  };

  Label* grade = placeText(upper, {12, 18});
  keepCurrent(this, {news}, [=] {
    grade->setString(war()->getGradeName());
    // Fitted after each change, because the width depends on the new text.
    fitWidth(grade, 120);
  });
  // This courage is the war record's, measured against the value for the next step; the gauge on
  // the lower plate shows the player's own current courage and its maximum.
  addGauge(
      upper, {139, 10}, "PLAYER_COURAGE_VALUE", "MainLayer/SH_UI_tiao_01.png", "MainLayer/SH_UI_tiao_01a.png",
      [] { return war()->getCourageValue(); }, [] { return war()->getNextCourageValue(); });
  addText(upper, {332, 18}, {news}, [] { return rankText(war()->getWarOrderNo()); });

  addText(lower, {12, 18}, {"PLAYER_REMAIN_WAR_TIMES", news},
          [] { return "挑战次数:" + std::to_string(war()->getRemainWarTime()); });
  place(lower, makePicture("SH_UI_obj_04.png"), {172, 18});
  addGauge(
      lower, {192, 10}, "PLAYER_COURAGE_CURR", "MainLayer/SH_UI_tiao_02.png", "MainLayer/SH_UI_tiao_02b.png",
      [] { return player()->getCourageCur(); }, [] { return player()->getCourageMax(); });
  place(lower, makePicture("SH_UI_obj_04a.png"), {338, 18});
  addText(lower, {360, 18}, {"PLAYER_SALARY_COUNT", news}, [] { return std::to_string(player()->getSalaryValue()); });
}

// --- The shop

ShopTitleBar::ShopTitleBar() {
  setContentSize({480, 32});
  auto* ground = place(this, makePicture("Shop/JSN_UI_ban_03.png"), {240, 0}, {0.5f, 0});
  const auto addAmount = [&](const PlayerAmount& amount, float x, float textX) {
    place(ground, makePicture(amount.icon), {x, 16}, {0, 0.5f});
    Label* label = placeText(ground, {textX, 16});
    // Copies just the getter out of the record, so the function doesn't depend on the parameter
    // after the constructor is done.
    keepCurrent(this, {amount.event}, [=, get = amount.get] { label->setString(std::to_string((player()->*get)())); });
  };
  addAmount(playerSilver, 32, 64);
  addAmount(playerGold, 212, 250);
}
