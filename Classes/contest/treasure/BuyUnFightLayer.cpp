/*
 * Two boxes share the screen, and `buying` decides which is seen: the list of truce cards, or the
 * form for the card at that index. choose() changes it, and reflush() rebuilds what depends on the
 * cards from PatternLogic. The player's wishes go to the delegate, a purchase only after its price
 * has been checked here. The truce's remaining time is apart from this and is renewed in update().
 */
#include "contest/treasure/BuyUnFightLayer.h"

#include <climits>

#include "app/NumberTexts.h"
#include "contest/treasure/PatternLogic.h"
#include "data/Records.h"
#include "shop/ShopCtr.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CCLabelSTF.h"
#include "ui/QuantityPicker.h"

namespace {

// The two cards have their roles by their place in the server's list.
constexpr struct {
  const char *name, *picture;
  CoinType coin;
  // Which of the card's two prices applies; it has to match `coin`.
  int (VoidWarCard::*price)() const;
  // The card's duration is divided by this: 120 on the second card reads "2小时".
  int minutes;  // in the unit of its duration
  const char* unit;
  float y;  // of its entry
} kinds[] = {{"免战牌1", "D_mianzhan_01.png", coinSilver, &VoidWarCard::needsiver, 1, "分钟", 328},
             {"免战牌2", "D_mianzhan_02.png", coinGold, &VoidWarCard::needgold, 60, "小时", 136}};

// Shared by the plates and the texts that lie on them, so that they move together.
constexpr Vec2 ownedSpot{180, 240}, priceSpot{180, 196}, countSpot{270, 113}, nameSpot{76, 166}, captionSpot{76, 113};
constexpr Picture plates[] = {{"Card/QHS_ui_ban_06.png", nameSpot},
                              {"Card/QHS_ui_ban_06.png", captionSpot},
                              {"Card/QHS_ui_ban_05.png", {270, ownedSpot.y}},
                              {"Card/QHS_ui_ban_05.png", {270, priceSpot.y}}};

// Null for `nothing` and for a card that the server's list doesn't have, so it also serves as the
// test whether there is something to buy.
const VoidWarCard* cardAt(int index) {
  const auto& cards = PatternLogic::getInstance()->voidWarCards;
  return index >= 0 && index < std::ssize(cards) ? &cards[index] : nullptr;
}

// The card must exist, as it is used without a test. The product is made in 64 bits: 30000 cards
// at 100000 are 3000000000, too much for an int.
int64_t priceOf(int index, int count) { return int64_t{count} * (cardAt(index)->*kinds[index].price)(); }

void addCard(Node* ground, int index, Vec2 picture, Vec2 name) {
  place(ground, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(kinds[index].picture, "props"), picture);
  place(ground, makeBoldText(kinds[index].name, 16), name);
}

// Needs an existing card too. The list passes a count of 1 for the unit price, the form the chosen
// quantity for the total.
void addOwnedAndPrice(Node* ground, int index, int count, Vec2 owned, Vec2 price) {
  place(ground, makeBoldText("拥有数量：" + std::to_string(cardAt(index)->amount()), 16), owned, {0, 0.5f});
  addPriceLine(ground, "购入价格：" + shortAmount(priceOf(index, count)), kinds[index].coin, price);
}

}  // namespace

BuyUnFightLayer::BuyUnFightLayer(Weak<BuyUnFightDialogLayer> owner) : delegate(std::move(owner)) {
  listBox = place(this, make<TreasureBox>(TreasureBox::large, 578, "Pattern/BAO_txt_12.png"), {0, 0});
  Node* list = listBox->content;
  place(list,
        CCLabelSTF::labelWithString("主公，你使用免战牌后，您可免受抢夺，您也不可抢夺他人。", {360, 2}, {0.5f, 0}, bold,
                                    16),
        {200, 568}, {0.5f, 1});
  entries = place(list, make<Node>(), {0, 0});
  // The line is one node, so that its text, time and button are hidden together when no truce
  // runs.
  truceLine = place(list, make<Node>(), {0, 100});
  place(truceLine, makeBoldText("当前免战时间：", 16), {150, 0}, {1, 0.5f});
  timeLabel = place(truceLine, makeBoldText("", 16, warningRed), {156, 0}, {0, 0.5f});
  const auto endTruce = [this] {
    if (delegate) delegate->CancelUnfightToolsRequest();
  };
  place(truceLine, Buttons::create(ButtonKind::blue, Caption::endTruce, {this, endTruce}), {326, 0});
  place(list, Buttons::create(ButtonKind::red, Caption::close, {this, [this] { removeFromParent(); }}), {200, 0},
        {0.5f, 0});

  buyBox = place(this, make<TreasureBox>(TreasureBox::medium, 278, "Pattern/BAO_txt_13.png"), {0, 0});
  Node* form = buyBox->content;
  placeAll(form, plates);
  place(form, makeBoldText("购买数量", 16), captionSpot);
  // Holds just what changes with the card and the count. The plates and the picker are outside it
  // and outlive each reflush(), which matters because the picker itself calls reflush().
  purchase = place(form, make<Node>(), {0, 0});
  buyCount = place(form, make<QuantityPicker>(Callback<>{this, &BuyUnFightLayer::reflush}), countSpot);
  place(form, Buttons::create(ButtonKind::green, Caption::treasureBack, {this, [this] { choose(nothing); }}), {78, 0},
        {0.5f, 0});
  place(form, Buttons::create(ButtonKind::green, Caption::treasureBuy, {this, &BuyUnFightLayer::buy}), {322, 0},
        {0.5f, 0});

  // Comes after both boxes are built, since it touches them all. update(0) then sets the time at
  // once instead of leaving it blank until the first frame.
  reflush();
  update(0);
  scheduleUpdate();
}

void BuyUnFightLayer::reflush() {
  // If the chosen card is no longer in the list, this falls back to the list box although `buying`
  // still holds its index.
  const bool isBuying = cardAt(buying);
  listBox->setVisible(!isBuying);
  buyBox->setVisible(isBuying);
  // Both are emptied whichever box is shown, so the hidden one keeps no old entries.
  entries->removeAllChildren();
  purchase->removeAllChildren();
  if (isBuying) return showPurchase();
  for (int index = 0; index < std::ssize(kinds); ++index)
    place(entries, createItem(index), {200, kinds[index].y}, {0.5f, 0});
}

void BuyUnFightLayer::update(float) {
  const int64_t left = PatternLogic::getInstance()->getTruceLeft();
  truceLine->setVisible(left > 0);
  timeLabel->setString(clockText(left));
}

// --- The list

Node* BuyUnFightLayer::createItem(int index) {
  Sprite* entry = makeEntryPlate();
  const VoidWarCard* card = cardAt(index);
  // Without its card the entry stays an empty plate, and the other one keeps its place.
  if (!card) return entry;
  addCard(entry, index, {67, 104}, {67, 40});
  addOwnedAndPrice(entry, index, 1, {130, 140}, {130, 112});
  const std::string duration = std::to_string(card->continuetime() / kinds[index].minutes) + kinds[index].unit;
  place(entry, makeBoldText("持续时间：" + duration, 16), {130, 84}, {0, 0.5f});

  // Catches the id and not the card, whose address needn't hold once the list changes.
  const auto use = [this, id = card->id()] {
    if (delegate) delegate->UseUnfightToolsRequest(id);
  };
  // A card in stock can be used; the way to the purchase is offered only when he has none.
  if (card->amount() > 0)
    addEntryButton(entry, "Pattern/BAO_txt_06f.png", {this, use});
  else
    addEntryButton(entry, "Pattern/BAO_txt_06d.png", {this, [this, index] { choose(index); }});
  return entry;
}

void BuyUnFightLayer::choose(int index) {
  buying = index;
  // Each choice starts at one, so a count picked for one card isn't carried over to the other.
  buyCount->setQuantity(1);
  reflush();
}

// --- The purchase

void BuyUnFightLayer::showPurchase() {
  addCard(purchase, buying, {76, 230}, nameSpot);
  addOwnedAndPrice(purchase, buying, buyCount->getQuantity(), ownedSpot, priceSpot);
}

void BuyUnFightLayer::buy() {
  const VoidWarCard* card = cardAt(buying);
  // The card may have gone from the list since the form was opened.
  if (!card) return;
  const int64_t price = priceOf(buying, buyCount->getQuantity());
  // Must come before the cast below, which would mangle a larger price. Such a sum goes straight
  // to the offer to charge.
  if (price > INT_MAX) return ShopCtr::getInstance()->initTipChargeView();
  // A price below zero is checked as 0.
  if (!ShopCtr::getInstance()->commonBuyCheckEnough(kinds[buying].coin, static_cast<int>(std::max<int64_t>(price, 0))))
    return;
  // Before choose(), which puts the count back to 1 and forgets the card.
  if (delegate) delegate->BuyUnfightToolsRequest(card->id(), buyCount->getQuantity());
  choose(nothing);
}
