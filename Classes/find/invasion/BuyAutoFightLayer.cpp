/*
 * Shows one box at a time: a list of three tallies, or the purchase of one of them. The switch is
 * `selected`: select() changes it and has reflush() tear the box down and build the other. A tap
 * on an owned tally passes its id to `use` and removes the screen; a tap on one he lacks leads to
 * the purchase, where confirm() passes id and number to `buy` and returns to the list. Amounts,
 * prices and ids come from FindLogic's list by position, so what is shown is only as new as the
 * last reflush().
 */
#include "find/invasion/BuyAutoFightLayer.h"

#include "app/NumberTexts.h"
#include "find/invasion/InvasionTexts.h"
#include "shop/ShopCtr.h"
#include "ui/BottomBar.h"
#include "ui/QuantityPicker.h"

namespace {

constexpr struct {
  const char *name, *picture;
} tallies[] = {{"铜虎符", "props/D_hufu_01.png"}, {"银虎符", "props/D_hufu_02.png"}, {"金虎符", "props/D_hufu_03.png"}};

constexpr Vec2 nameSpot{76, 166}, captionSpot{76, 113};
constexpr Picture plates[] = {{"Card/QHS_ui_ban_06.png", nameSpot},
                              {"Card/QHS_ui_ban_06.png", captionSpot},
                              {"Card/QHS_ui_ban_05.png", {270, 240}},
                              {"Card/QHS_ui_ban_05.png", {270, 196}}};

// An empty one when the server has listed fewer.
const Item& toolAt(int index) {
  // Position alone ties the server's list to `tallies`: its first item is shown as 铜虎符, the second
  // as 银虎符, the third as 金虎符. The reference points into FindLogic's list, so don't keep it beyond
  // a reply that replaces the list.
  const auto& tools = FindLogic::getInstance()->getXnInfo().itemlist();
  return index < tools.size() ? tools[index] : Item::default_instance();
}

Label* makeLine(const std::string& text, Color color = white) { return makeInvasionText(text, color, 16); }
std::string ownedText(const Item& tool) { return "拥有数量：" + std::to_string(tool.amount()); }

// The coin is a child of the label, 6 to the right of the text, so the pair is placed as one
// however long the number is.
Node* makePriceLine(int64_t gold) {
  Label* line = makeLine("购入价格：" + shortAmount(gold));
  const Size size = line->getContentSize();
  place(line, makePicture("SH_UI_obj_02.png"), {size.width + 6, size.height / 2}, {0, 0.5f});
  return line;
}

std::string sweepText(const Item& tool) {
  // Nothing listed gives no text. Otherwise an affectvalue of 10 reads 10波, while 0 or less reads
  // 最高波数.
  if (!tool.has_icid()) return "";
  return tool.affectvalue() > 0 ? std::to_string(tool.affectvalue()) + "波" : "最高波数";
}

}  // namespace

BuyAutoFightLayer::BuyAutoFightLayer(Callback<int> use, Callback<int, int> buy)
    : use(std::move(use)), buy(std::move(buy)) {
  reflush();
}

void BuyAutoFightLayer::reflush() {
  // The nodes behind `quantity` and `price` go with the old box; only makePurchase() sets the two
  // anew.
  removeAllChildren();
  auto* box = make<CommonTipBox>();
  box->stayOpen();
  box->setDelegate(this);
  box->setType(selected ? 2 : 3);
  // The purchase has its own button back to the list, so only the list gets one to close the
  // screen.
  box->setHasExitBtn(!selected);
  box->setNotUseList(true);
  box->setTitleSpName(selected ? "find/X_UI_txt_27.png" : "find/X_UI_txt_26.png");
  box->setMidLayer(selected ? makePurchase(*selected) : makeList());
  box->initUI();
  addChild(box);
  hideBottomBar(box);  // it would cover the frame
}

// --- The list

Node* BuyAutoFightLayer::makeList() {
  constexpr Color red{242, 0, 49};
  const auto* logic = FindLogic::getInstance();
  Node* ground = makeGround({400, 596});
  // The cards stand at heights 360, 180 and 0, the first on top.
  for (int i = 0; i < 3; ++i) place(ground, createItem(i), {200, 360 - 180.f * i}, {0.5f, 0});
  place(ground, makeInvasionText("使用虎符扫荡能使你的出征时间缩短！", yellow), {200, 570}, {0.5f, 0});
  const auto wave = [](int number) { return "第" + std::to_string(number) + "波"; };
  place(ground, makePicture("find/X_UI_BG_03_strip.png"), {200, 541}, {0.5f, 0});
  place(ground, makeLine("当前波数：" + wave(logic->getXnrqEnemy().npcnum()), red), {10, 544}, {0, 0});
  place(ground, makeLine("最高波数：" + wave(logic->getXnInfo().maxwintimes()), red), {390, 544}, {1, 0});
  return ground;
}

Node* BuyAutoFightLayer::createItem(int index) {
  const Item& tool = toolAt(index);
  Sprite* card = makePicture("SH_UI_aban_04d.png");
  place(card, makePicture(tallies[index].picture), {20, 56}, {0, 0});
  place(card, makeLine(tallies[index].name), {54, 34});
  place(card, makeLine(ownedText(tool)), {112, 116}, {0, 0});
  place(card, makePriceLine(tool.costvalue()), {112, 90}, {0, 0});
  place(card, makeLine("扫荡波数：" + sweepText(tool)), {112, 64}, {0, 0});

  // Settled when the card is built and copied into the handler, so the caption and what a tap does
  // agree until the next reflush().
  const bool isOwned = tool.amount() > 0;
  // Makes a new button at each call, because the three states of the item need a node each: a node
  // can have only one parent.
  const auto face = [isOwned](const char* picture) {
    Sprite* button = makePicture(picture);
    placeInMiddle(button, makePicture(isOwned ? "Pattern/BAO_txt_06f.png" : "Pattern/BAO_txt_06d.png"));
    return button;
  };
  auto* item = make<MenuItemSprite>(face("Pattern/BAO_BAN_03.png"), face("Pattern/BAO_BAN_03A.png"),
                                    face("Pattern/BAO_BAN_03B.png"));
  item->onTap({this, [this, index, isOwned] { isOwned ? useTool(index) : select(index); }});
  // With nothing listed no card can be tapped. With a shorter list the unlisted ones still can;
  // they lead to a purchase that confirm() drops for want of an id.
  item->setEnabled(!FindLogic::getInstance()->getXnInfo().itemlist().empty());
  place(place(card, OwnCCMenu::menuWithItems({}), {0, 0}), item, {270, 60}, {0, 0.5f});
  return card;
}

void BuyAutoFightLayer::select(std::optional<int> index) {
  selected = index;
  reflush();
}

void BuyAutoFightLayer::useTool(int index) {
  // The id is read and passed on before the removal, which may free this object; nothing may use
  // it afterwards.
  use(toolAt(index).icid());
  removeFromParent();
}

// --- Buying

Node* BuyAutoFightLayer::makePurchase(int index) {
  Node* ground = makeGround({400, 278});
  place(ground, makePicture(tallies[index].picture), {76, 230});
  placeAll(ground, plates);
  place(ground, makeLine(tallies[index].name), nameSpot);
  place(ground, makeLine(ownedText(toolAt(index))), {180, 240}, {0, 0.5f});
  // An empty node that holds the place; showTotal() refills it whenever it runs.
  price = place(ground, make<Node>(), {180, 196});
  place(ground, makeLine("购买数量"), captionSpot);
  quantity = place(ground, make<QuantityPicker>(Callback<>{this, &BuyAutoFightLayer::showTotal}), {270, 113});
  // The first total is written only now, because showTotal() reads both `price` and `quantity`.
  showTotal();

  place(ground, Buttons::create(ButtonKind::green, Caption::treasureBuy, {this, &BuyAutoFightLayer::confirm}), {322, 0},
        {0.5f, 0});
  place(ground, Buttons::create(ButtonKind::green, Caption::treasureBack, {this, [this] { select({}); }}), {78, 0},
        {0.5f, 0});
  return ground;
}

void BuyAutoFightLayer::showTotal() {
  price->removeAllChildren();
  place(price, makePriceLine(total()), {0, 0}, {0, 0.5f});
}

// Needs a selected tally. The product is taken in 64 bits: 3000 pieces at 1000000 make 3000000000,
// more than an int holds.
int64_t BuyAutoFightLayer::total() const { return int64_t{quantity->getQuantity()} * toolAt(*selected).costvalue(); }

void BuyAutoFightLayer::confirm() {
  auto* shop = ShopCtr::getInstance();
  const Item& tool = toolAt(*selected);
  // Such a total can't be handed to commonBuyCheckEnough() as an int, so it goes straight to the
  // shop's charge tip. After this test the cast below loses nothing.
  if (total() > INT32_MAX)
    shop->initTipChargeView();
  else if (tool.has_icid() && shop->commonBuyCheckEnough(coinGold, static_cast<int>(total())) > 0)
    buy(tool.icid(), quantity->getQuantity());
  // The list returns whether or not he bought. Its owned amount rises once the reply has come and
  // the screen is built again.
  select({});
}
