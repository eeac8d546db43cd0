// The panels of a dance: the choice of a gift, the dances that are left, and the dance that runs.
#include "dancer/sendRemindView.h"
#include "dancer/WujiLayer.h"
#include "dancer/WujiTexts.h"
#include "data/Player.h"

using namespace wuji;

namespace {

// The key under which the device remembers it. With another key the choice of a gift would come up
// once more for those who have already seen it.
constexpr const char* firstDanceSetting = "showFirstWUJI";
constexpr const char* flowerIcon = "wuji/WJ_UI_obj_03.png";
// Only these two values are told apart; showwyendLayer takes any other as flowers.
constexpr int noGiftYet = 0, diamondsGiven = 2;  // sendtype

// Fetched anew at each call, so a panel that is built after a reply shows the reply's numbers.
const DancerWieldInfo& dance() { return WujiLogic::getInstance()->getDance(); }
bool hasEnded() { return !WujiLogic::getInstance()->isDancing(); }
// Gold that just equals the price is enough: 50 for a price of 50 is no lack.
bool lacksGold(int price) { return Player::getInstance()->getGoldCount() < price; }

void addScore(Node* panel, const char* name, int score, Vec2 position) {
  append(place(panel, text(name, 18, gold), position, byLeft), text(std::to_string(score), 18, green));
}

void addCost(Node* panel, const char* name, int amount, const char* icon, float y) {
  append(place(panel, text(name + std::to_string(amount), 18, cream), {310, y}, byLeft), makePicture(icon), 10);
}

}  // namespace

// --- Before the dance

void WujiLayer::addDancesLeft() {
  Label* title = place(panel, text("今日剩余舞艺次数:", 18, cream), {220, 177}, byFoot);
  // Each number is a child of the text before it, so a wider one pushes the next to the right.
  Label* daily = append(title, text(std::to_string(dance().wieldnum()), 18, {242, 4, 43}), 10);
  daily->setOutline(cream, 1);
  append(daily, text(withSign(dance().morewieldnum()), 18, gold), 4);
}

void WujiLayer::showwyLayer() {
  addDancesLeft();
  place(panel, text("    舞艺可以增加舞姬经验值", 18, gold), {240, 145});
  place(panel, text("    送钻石能大幅度提升获得经验", 18, gold), {240, 115});
  place(panel, Buttons::create(ButtonKind::red, Caption::startDance, {this, &WujiLayer::wy2Wuji}), {240, 40});
}

void WujiLayer::wyWuji() { showPanel(hasEnded() ? Panel::danceArt : Panel::dancing); }

void WujiLayer::wy2Wuji() {
  // Added in 64 bits, since two large ints could overflow. With 0 daily and 1 extra dance the sum
  // is 1, and she may dance.
  if (int64_t{dance().wieldnum()} + dance().morewieldnum() < 1) return refuse("今日舞艺次数已用完");
  // A setting that was never written counts as true, so a new device goes on to the choice of a
  // gift.
  if (!settings::getBool(firstDanceSetting, true)) return tell(&ProtocolWujiLayer::wujiZXWYRRequest, getDancerId());
  // Written before the player has chosen: if he leaves the choice panel, the next try asks for the
  // dance at once, with the gift that the page has at that time.
  settings::setBool(firstDanceSetting, false);
  settings::flush();
  showPanel(Panel::giftChoice);
}

void WujiLayer::showwyFisrtsLayer() {
  constexpr struct {
    Gift gift;
    Caption picture;
    const char* worth;
    float x;
  } choices[] = {{Gift::flowers, Caption::flower, "        普通经验", 340},
                 {Gift::diamonds, Caption::diamond, "          高额经验", 160}};
  place(panel, text("      请选择您要赠送的礼物", 18, cream), {240, 177}, byFoot);
  for (const auto& choice : choices) {
    // The choice is captured by value, as the button outlives this loop and its table. The request
    // carries only the dancer's id; the gift stays on the page until the dancing panel reads it.
    const auto choose = [this, chosen = choice.gift] {
      gift = chosen;
      tell(&ProtocolWujiLayer::wujiZXWYRRequest, getDancerId());
    };
    place(panel, Buttons::create(ButtonKind::crimson, choice.picture, {this, choose}), {choice.x, 146});
    place(panel, text(choice.worth, 18, gold), {choice.x - 15, 90}, byFoot);
  }
}

void WujiLayer::wujiZXWYResult() { showPanel(Panel::dancing); }

// --- The dance

void WujiLayer::showwyendLayer() {
  // Once something has been given, the server's record overrules the page: 2 means diamonds, any
  // other value but 0 flowers. With 0 the player's own choice stands. This has to come first,
  // because the tabs and all prices below follow gift.
  if (dance().sendtype() != noGiftYet) gift = dance().sendtype() == diamondsGiven ? Gift::diamonds : Gift::flowers;
  const bool areFlowers = gift == Gift::flowers;
  addGiftTabs();
  addDancesLeft();
  append(place(panel, text(std::to_string(dance().nowmyflowernum()), 18, gold), {400, 188}), makePicture(flowerIcon),
         10);

  const int nextScore = areFlowers ? dance().sendsucscore() : dance().senddiamondscore();
  // nextScore is the total after the gift, not the gain: with 120 gained and 150 to come, the gift
  // promises 30. It is kept in a member because the reply replaces the record before the banner is
  // written.
  promisedScore = int64_t{nextScore} - dance().hasgetscore();
  addScore(panel, "已获经验:", dance().hasgetscore(), {140, 145});
  if (areFlowers) {
    // At the limit the notice takes the place of the score; sfWuji refuses the gift as well.
    if (dance().sendflowersstatus())
      place(panel, text("     送花已达上限", 18, red), {120, 112}, byLeft);
    else
      addScore(panel, "送花成功:", nextScore, {140, 112});
    addCost(panel, "消耗:", dance().needflowernum(), flowerIcon, 145);
    addCost(panel, "补足:", dance().needgold(), goldIcon, 112);
  } else {
    addScore(panel, " 送钻经验:", nextScore, {135, 112});
    addCost(panel, "消耗:", dance().diamondgoldvalue(), goldIcon, 145);
  }

  // The panel stays until the reply arrives and wujiWCWYResult changes it.
  const auto finish = [this] { tell(&ProtocolWujiLayer::wujiWCWYRRequest, getDancerId()); };
  place(panel,
        Buttons::create(ButtonKind::red, Caption::give, {this, areFlowers ? &WujiLayer::sfWuji : &WujiLayer::szWuji}),
        {90, 40});
  place(panel, Buttons::create(ButtonKind::amber, Caption::endDance, {this, finish}), {390, 40});
}

void WujiLayer::addGiftTabs() {
  constexpr struct {
    const char *tabs, *flower, *diamond;
  } looksByGift[] = {{"wuji/WJ_UI_ban_08.png", "wuji/WJ_UI_obj_01.png", "wuji/WJ_UI_obj_07a.png"},
                     {"wuji/WJ_UI_ban_08a.png", "wuji/WJ_UI_obj_02.png", "wuji/WJ_UI_obj_07.png"}};
  // The gift is the index, so the table must keep the order of the enum: flowers, then diamonds.
  const auto& look = looksByGift[static_cast<int>(gift)];
  place(panel, makePicture("wuji/WJ_UI_ban_08b.png"), {100, 130}, byLeft);
  const Node* tabs = place(panel, makePicture(look.tabs), {30, 130}, byLeft);
  // The two tabs are one picture, with a tappable half laid over each. Were it 88 high, it would
  // reach from 86 to 174: diamonds below 130, flowers above.
  const Rect area = tabs->boundingBox();
  Menu* halves = place(panel, OwnCCMenu::menuWithItems({}), {0, 0});
  const auto addHalf = [&](Gift choice, float y) {
    auto* half = make<MenuItemSprite>(makeGround({area.width, area.height / 2}));
    place(halves, half, {area.x, y}, {0, 0})->onTap({this, [this, choice] { tabYBZS(choice); }});
  };
  addHalf(Gift::flowers, area.center().y);
  addHalf(Gift::diamonds, area.y);
  place(panel, makePicture(look.flower), {66, 152});
  place(panel, makePicture(look.diamond), {66, 108});
}

void WujiLayer::tabYBZS(Gift chosen) {
  // A tap on the tab that is already open does nothing, not even after a gift, when the other tab
  // is refused.
  if (chosen == gift) return;
  if (dance().sendtype() != noGiftYet) return refuse("您只能选择一种礼品赠送");
  gift = chosen;
  // No request is needed for this: the panel is built again with the other prices and buttons.
  showPanel(Panel::dancing);
}

void WujiLayer::sfWuji() {
  const auto give = [this] { tell(&ProtocolWujiLayer::wujiSHRequest, getDancerId()); };
  // The order decides what the player reads: first the limit, then the gold, and last the flowers.
  // If 10 are needed, 10 go at once, but with 6 the reminder asks first.
  if (dance().sendflowersstatus()) return refuse("主公鲜花送的太多了");
  if (lacksGold(dance().needgold())) return refuse("请您到集市购买鲜花或充值元宝。");
  if (dance().nowmyflowernum() >= dance().needflowernum()) return give();
  // The box gets the same callback that is used above, so the request goes out only when he
  // confirms.
  g_gameMidBg->addChild(make<sendRemindView>(Callback<>{this, give}));
}

void WujiLayer::szWuji() {
  if (lacksGold(dance().diamondgoldvalue())) return refuse("请您到集市充值。");
  tell(&ProtocolWujiLayer::wujiSZRequest);
}

// --- What comes of it

void WujiLayer::showGiftTaken(const char* picture) {
  // The banner must be made before the panel: the dancing panel sets promisedScore for the gift
  // after this one.
  beginTipsAnimation("      经验", "+" + std::to_string(promisedScore));
  beginSHAnimation(picture);
  showPanel(Panel::dancing);
}

void WujiLayer::wujiSHResult() {
  // The reply may also have ended the dance. Then the banner shows the whole gain instead of the
  // last step, and stays a second longer.
  if (!hasEnded()) return showGiftTaken("wuji/WJ_UI_obj_06.png");
  beginTipsAnimation("     舞姬拒收您送的花朵,舞艺结束获得经验", std::to_string(dance().hasgetscore()), 1);
  showPanel(Panel::danceArt);
}

void WujiLayer::wujiSZResult() {
  if (!hasEnded()) return showGiftTaken("wuji/WJ_UI_obj_06a.png");
  // There is no banner in this case whose end would call it, so the top bar is brought up to date
  // directly.
  showGrowth();
  showPanel(Panel::danceArt);
}

void WujiLayer::wujiWCWYResult() {
  // What the whole dance has brought, not the last gift alone. showGrowth follows when the banner
  // is gone.
  beginTipsAnimation("       舞姬本次舞艺获得经验值", std::to_string(dance().hasgetscore()));
  showPanel(Panel::danceArt);
}
