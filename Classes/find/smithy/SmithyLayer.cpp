/*
 * Builds both pages once and switches between them by visibility, while the figures on them are
 * thrown away and made anew at each refresh. The state is set from outside first, then
 * resetDataAndFresh draws it; listSltType decides which page and which tier. A tap on a smith runs
 * through chooseTier to turnTo, a tap on a hand through play to the delegate. Both end in
 * tellNotReady as long as NetInit is false, which also asks for the state again.
 */
#include "find/smithy/SmithyLayer.h"

#include "data/Numbers.h"
#include "data/Player.h"
#include "data/Records.h"
#include "shop/ShopCtr.h"
#include "ui/CommonTipBox.h"
#include "ui/CurrencyBars.h"
#include "ui/HelpBox.h"
#include "ui/Layout.h"

namespace {

constexpr Color brown{81, 43, 17}, paleGold{255, 238, 117}, vipRed{242, 4, 43};
constexpr Vec2 leftEnd{0, 0.5f};
constexpr int grandmaster = 3;

struct Choice {
  const char *plate, *picture;
  float x;
};
// The order counts: the place in this row, from 1, is the tier number that chooseTier and rowOf
// work with.
constexpr Choice tiers[] = {{"find/X_UI_ban_05.png", "find/X_UI_ban_05a.png", 80},
                            {"find/X_UI_ban_06.png", "find/X_UI_ban_06a.png", 240},
                            {"find/X_UI_ban_07.png", "find/X_UI_ban_07a.png", 400}};
// The place from 1 is the choice handed to play, so rock, scissors and paper must stay 1, 2 and 3.
constexpr Choice hands[] = {{"find/X_UI_ban_10.png", "find/X_UI_ban_10a.png", 75},
                            {"find/X_UI_ban_10.png", "find/X_UI_ban_10b.png", 185},
                            {"find/X_UI_ban_10.png", "find/X_UI_ban_10c.png", 295},
                            {"find/X_UI_ban_11.png", "find/X_UI_txt_14.png", 405}};  // the sure win

constexpr Picture tierPictures[] = {{"find/X_UI_ban_04.png", {240, 387}, {0.5f, 0}, 0.9f},
                                    {"find/X_UI_txt_10.png", {35, 372}},
                                    {"find/X_UI_txt_12.png", {205, 70}}};
constexpr Picture guessPictures[] = {{"Card/QHS_ui_ban_03.png", {240, 140}, {0.5f, 0}},
                                     {"SH_UI_11c.png", {10, 350}, {0, 0}},
                                     {"SH_UI_11c.png", {366, 350}, {0, 0}, 1, true}};

// It grows a little under the finger.
Buttons* makeChoice(const Choice& choice, Buttons::Handler chosen) {
  Buttons* button = Buttons::create(choice.plate, choice.plate, std::move(chosen));
  MenuItemSprite* item = button->getItem();
  for (Node* face : {item->getNormal(), item->getPressed()}) placeInMiddle(face, makePicture(choice.picture));
  Node* pressed = item->getPressed();
  // Scaling works from the anchor, so it goes to the middle and the face grows evenly to all
  // sides. The position has to move with it, or the face would sit off its plate.
  pressed->setAnchorPoint(0.5f, 0.5f);
  pressed->setPosition(Rect({0, 0}, item->getContentSize()).center());
  pressed->setScale(1.05f);
  return button;
}

Sprite* makeCoin(bool isGold) { return makePicture(isGold ? "SH_UI_obj_02.png" : "SH_UI_obj_01.png"); }
Node* makeAmount(int amount) { return make<BitmapLabel>(std::to_string(amount), "Font/coinNum.fnt"); }
Node* makeDigits(const std::string& text) { return make<BitmapLabel>(text, "Font/smallLevelFont.fnt"); }

// Otherwise he is told what he can do.
bool commonToBuy(int coin, int64_t price) {
  // The price is clamped rather than cut to an int, since a cut could turn a huge sum into a small
  // or negative one that he seems able to pay.
  return ShopCtr::getInstance()->commonBuyCheckEnough(coin, clampToInt(price)) > 0;
}

}  // namespace

SmithyLayer::SmithyLayer(Weak<ProtocolSmithyLayer> delegate) : FindPanel(480), delegate(std::move(delegate)) {
  place(this, StrengthenInfoBar::create(), {0, 470}, {0, 0});
  tierPage = place(this, makeTierPage(), {0, 0});
  guessPage = place(this, makeGuessPage(), {0, 0});
  numbers = place(this, make<Node>(), {0, 0});
}

Node* SmithyLayer::makeTierPage() {
  Node* page = make<Node>();
  placeAll(page, tierPictures);
  for (int tier = 1; const Choice& choice : tiers) {
    Buttons* button = place(page, makeChoice(choice, {this, [this, tier] { chooseTier(tier); }}), {choice.x, 240});
    // Compared first and raised after, so the third button passes with 3 and goes on to get its
    // marks. The handler above has already copied the number, so each button keeps its own.
    if (tier++ != grandmaster) continue;
    const Size size = button->getContentSize();
    // Each face gets a mark, because pressing swaps one face for the other; showTiers rewrites
    // both.
    for (Node* face : {button->getItem()->getNormal(), button->getItem()->getPressed()}) {
      vipMarks.push_back(place(face, makeText("VIP", 22, vipRed, bold), {size.width / 2, size.height - 5}, {0.5f, 1}));
      vipMarks.back()->setOutline(white, 1.5f);
    }
  }
  return page;
}

Node* SmithyLayer::makeGuessPage() {
  Node* page = make<Node>();
  placeAll(page, guessPictures);
  for (int choice = 1; const Choice& hand : hands) {
    place(page, makeChoice(hand, {this, [this, choice] { play(choice); }}), {hand.x, 260});
    ++choice;
  }
  const auto strengthen = [this] {
    if (delegate) delegate->gotoStrengthenEqu();
  };
  place(page, Buttons::create(ButtonKind::red, Caption::back, {this, [this] { turnTo(0); }}), {80, 430});
  place(page, Buttons::create(ButtonKind::green, Caption::strengthen, {this, strengthen}), {400, 430});
  place(page,
        Buttons::create(ButtonKind::help, Caption::none, [] { showHelpBox("find/X_UI_txt_15c.png", "SMITHY_TXT"); }),
        {440, 362});
  return page;
}

// --- The numbers

void SmithyLayer::resetDataAndFresh() {
  tierPage->setVisible(listSltType == 0);
  guessPage->setVisible(listSltType != 0);
  // Whatever the last refresh drew goes first, or old and new figures would lie on top of each
  // other.
  numbers->removeAllChildren();
  if (listSltType == 0) return showTiers();
  // With no row for the tier the hands stand there without prices, and play turns every tap away.
  if (const GuessConf* tier = rowOf(listSltType)) showPrices(*tier);
}

void SmithyLayer::showTiers() {
  constexpr int highestVip = 12;
  const int vip = getVipNeeded();
  // A level outside 1 to 12 leaves the bare word without a number.
  for (Label* mark : vipMarks) mark->setString(vip >= 1 && vip <= highestVip ? "VIP" + std::to_string(vip) : "VIP");

  // Places across the page, in the order of the tiers, not amounts.
  constexpr float prizes[] = {80, 200, 360};
  for (int i = 0; i < std::ssize(tiers); ++i) {
    // A tier without a row is still drawn, with zeros and the silver coin.
    const GuessConf* row = rowOf(i + 1);
    place(numbers, makePicture("SH_UI_obj_04b.png"), {prizes[i], 372});
    place(numbers, makeAmount(row ? row->guessprize3() : 0), {prizes[i] + 18, 370}, leftEnd);
    place(numbers, makeCoin(row && row->guesscostmoneytype() == coinGold), {tiers[i].x - 20, 105});
    place(numbers, makeAmount(row ? row->guesscost() : 0), {tiers[i].x, 103}, leftEnd);
  }

  // Aligned to the right against the slash, so the count grows to the left: after 7 bouts it reads
  // 7/20. From the 20th bout on a picture stands in place of the limit.
  place(numbers, makeDigits(std::to_string(GuessNum)), {290, 68}, {1, 0.5f});
  place(numbers, makeDigits("/"), {290, 68}, leftEnd);
  Node* limit =
      GuessNum < silverBoutsADay ? makeDigits(std::to_string(silverBoutsADay)) : makePicture("find/X_UI_txt_16.png");
  place(numbers, limit, {303, 69}, leftEnd);
}

void SmithyLayer::showPrices(const GuessConf& tier) {
  const auto addPrize = [this](const char* outcome, int prize, float x, float width) {
    fitWidth(place(numbers, makeText(outcome + std::to_string(prize) + "精炼", 15, brown, bold), {x, 362}), width);
  };
  // The prizes are numbered from the worst outcome up: 3 for a win, 2 for a draw, 1 for a loss.
  addPrize("胜利得", tier.guessprize3(), 125, 104);
  addPrize("平得", tier.guessprize2(), 228, 86);
  addPrize("输得", tier.guessprize1(), 320, 86);

  const bool isSilverUsedUp = GuessNum >= silverBoutsADay;
  for (int choice = 1; const Choice& hand : hands) {
    const bool isSure = choice++ == ProtocolSmithyLayer::sureWin;
    // Three cases show gold: the sure win, whose surcharge is in gold on any tier, a tier that
    // costs gold, and any tier once the silver bouts are used up.
    const bool isGold = isSure || isSilverUsedUp || tier.guesscostmoneytype() == coinGold;
    place(numbers, makeCoin(isGold), {hand.x - 32, 175}, leftEnd)->setScale(0.8f);
    // Under the sure win stands the surcharge alone; play adds the tier's own cost to it.
    const int price = isSure ? tier.guesswincost() : tier.guesscost();
    fitWidth(place(numbers, makeText(std::to_string(price), 18, brown, bold), {hand.x - 4, 175}, leftEnd), 60);
  }

  const std::string limit = isSilverUsedUp ? "已用完" : std::to_string(silverBoutsADay);
  place(numbers, makeText("银币猜拳次数： " + std::to_string(GuessNum) + "/" + limit, 18, paleGold, bold), {240, 115});
}

const GuessConf* SmithyLayer::rowOf(int tier) const {
  // Looks for the tier number, not the place in the list. The pointer leads into GuessConfs and
  // holds only until the rows are set again.
  const auto row = std::ranges::find(GuessConfs, tier, &GuessConf::guesstype);
  return row == GuessConfs.end() ? nullptr : &*row;
}

int SmithyLayer::getVipNeeded() const {
  constexpr int usually = 3;
  // With fewer than three rows the level falls back to 3.
  return std::ssize(GuessConfs) >= grandmaster ? GuessConfs[grandmaster - 1].guessvip() : usually;
}

// --- The buttons

void SmithyLayer::chooseTier(int tier) {
  if (!NetInit || !rowOf(tier)) return tellNotReady();
  // The level matters for the third tier alone; the other two open for anyone.
  if (tier != grandmaster || Player::getInstance()->getVipLevel() >= getVipNeeded()) return turnTo(tier);
  CommonTipBox::showCommonTipBox("达到VIP" + std::to_string(getVipNeeded()) + "以上用户可以使用");
}

void SmithyLayer::turnTo(int tier) {
  listSltType = tier;
  resetDataAndFresh();
}

void SmithyLayer::play(int choice) {
  const GuessConf* tier = rowOf(listSltType);
  const int coin = tier ? tier->guesscostmoneytype() : 0;
  // A missing row leaves coin at 0, which must be neither of the two coins: this test is what
  // keeps the null tier from being used below.
  if (!delegate || !NetInit || (coin != coinGold && coin != coinSilver)) return tellNotReady();

  int64_t gold = choice == ProtocolSmithyLayer::sureWin ? tier->guesswincost() : 0;
  // Gold for the tier and for the sure win is checked as one sum, as he could afford each but not
  // both: 50 and 30 need 80. On a silver tier the 30 gold and the 50 silver are checked one after
  // the other, and the second only if the first is there.
  if (coin == coinGold) gold += tier->guesscost();
  if (commonToBuy(coinGold, gold) && (coin == coinGold || commonToBuy(coinSilver, tier->guesscost())))
    delegate->requestSmithy(choice, *tier);
}

void SmithyLayer::tellNotReady() {
  CommonTipBox::showCommonTipBox(FIND_SMITHY_NETNULLTIPS);
  if (!NetInit && delegate) delegate->requestSmithyInfo();  // so the next try can succeed
}
