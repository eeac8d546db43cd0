/*
 * Draws the market's offers as a scrolling list whose rows are built in ShowItems. RefreshGoodList
 * sets how many there are: folded, the offers of the current issue and, if more exist, one row
 * with a button; unfolded, the whole list. A row is drawn from what FindLogic holds at that
 * moment, with addPrice putting the cost on the left and addGood the good and the buying button on
 * the right. Taps leave through tell, and the controller calls RefreshGoodList again once the
 * books have changed.
 */
#include "find/market/GoodList.h"

#include "app/TextTools.h"
#include "contest/ReadPatternConfig.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "find/FindLogic.h"
#include "shop/ShopLogic.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

namespace {

constexpr Color red{255, 0, 0}, grey{128, 128, 128}, ink{120, 52, 10};
constexpr float rowHeight = 168, priceStep = 88, thingScale = 0.8f;
constexpr Vec2 firstPrice{27, 90}, firstSign{87, 110}, goodSpot{335, 90}, buttonSpot{314, 18};

struct Looks {
  Sprite* picture = nullptr;
  std::string name;
};

Sprite* art(const std::string& image, const char* folder) {
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(image, folder);
}

// Its head in the frame of a star; only the plainest frame when no table knows it.
Looks looksOfCard(const BLACKMARKET_STRUCT& card, int star) {
  // Generic, because generals and equipment have different row types with the same getters.
  const auto looks = [&](const auto* row) -> Looks {
    if (!row) return {ShopLogic::getBoxHeadImg(card.type, "", 1)};
    return {ShopLogic::getBoxHeadImg(card.type, row->getCardHeadImg(), star), row->getCardName()};
  };
  const auto* cards = ReadCardConfig::getInstance();
  return card.type == rewardGeneral ? looks(cards->getGeneralConfigById(card.id))
                                    : looks(cards->getEquipmentConfigById(card.id));
}

Looks looksOfBox(int id) {
  constexpr int chest = 101;
  const BoxConfig* box = ReadShopConfig::getInstance()->getBoxItemConfigById(id);
  if (!box) return {art("D_qianxiang_01.png", "BlackMarket"), "宝盒"};
  // A positive type goes to getBoxHeadImg, with 101 turned into rewardBox first; 0 or less takes
  // the bare picture from the market's folder.
  const int type = box->getImgType() == chest ? rewardBox : box->getImgType();
  return {type > 0 ? ShopLogic::getBoxHeadImg(type, box->getHeadImg(), 0) : art(box->getHeadImg(), "BlackMarket"),
          box->getName()};
}

// "方天画戟·戟缨" is too long for its plate, and the picture shows the halberd.
std::string ownNameOf(const std::string& chip) {
  const std::string dot = "·";
  // Gives what follows the last dot, here "戟缨"; a name without one stays whole. dot.size() steps
  // over the dot however many bytes it takes.
  const size_t end = chip.rfind(dot);
  return end == std::string::npos ? chip : chip.substr(end + dot.size());
}

// Of what is no card. There is always a picture.
Looks looksOf(const BLACKMARKET_STRUCT& thing) {
  Looks looks;
  if (thing.type == rewardProp) {
    if (const ItemConfig* prop = ReadShopConfig::getInstance()->getItemConfigById(thing.id))
      looks = {art(prop->getHeadImg(), "props"), prop->getName()};
  } else if (thing.type == rewardChip) {
    if (const ChipConfig* chip = ReadPatternConfig::getInstance()->getChipConfigById(thing.id))
      looks = {art(chip->getChipHeadImg(), chip->getPictureFolder()), ownNameOf(chip->getChipName())};
  } else if (thing.type == rewardBox) {
    looks = looksOfBox(thing.id);
  } else if (thing.type >= rewardSilver && thing.type <= rewardArmyPay) {
    looks = {ShopLogic::getBoxHeadImg(thing.type, "", 0), ShopLogic::getCurrencyName(thing.type)};
  }
  // Covers unknown types, ids that their table lacks and images that gave no sprite.
  if (!looks.picture) looks.picture = makePicture("find/HS_ui_icon_02.png");
  return looks;
}

void greyOut(Sprite* picture) {
  picture->setColor(grey);
  for (Node* head : picture->getChildren()) head->setColor(grey);
}

void addName(Node* thing, const std::string& name) {
  if (name.empty()) return;
  Sprite* plate = place(thing, makePicture("find/HS_ui_nban_03a.png"), {thing->getContentSize().width / 2, -12});
  fitWidth(placeInMiddle(plate, makeText(name, 16, white, bold)), 94);
}

// On a plate: the digits are as pale as the row.
void addCount(Node* good, int count) {
  Node* digits = make<BitmapLabel>(std::to_string(count), "Font/coinNum.fnt");
  constexpr float height = 18;
  Node* plate = make<ColorLayer>(Color4{40, 16, 4, 220}, Size{digits->getContentSize().width + 8, height});
  place(plate, digits, {4, height / 2}, digitsAnchor(digits, 0, 9));
  place(good, plate, {good->getContentSize().width, 0}, {1, 0});
}

void addChooseHint(Node* card) {
  Sprite* hint = place(card, makePicture("Shop/S_UI_ban_01.png"), {45, 45}, {0, 0});
  Sprite* plus = placeInMiddle(hint, makePicture("find/X_UI_txt_06.png"));
  plus->setScale(1.25f);
  plus->run(act::repeatForever(act::sequence(act::show(), act::delay(0.5f), act::hide(), act::delay(0.5f))));
}

template <class Thing>
Thing* placeThing(Node* parent, Thing* thing, Vec2 spot) {
  thing->setScale(thingScale);
  return place(parent, thing, spot, {0, 0});
}

// Here the limit is asked first, in captionOf whether the row is coming. A coming row outside its
// limit thus gets the first ground but the caption for coming rows.
const char* groundOf(const MarketRow& row) {
  return !row.isInLimit   ? "find/HS_ui_nban_05.png"
         : row.isComing() ? "find/HS_ui_nban_04.png"
                          : "find/HS_ui_nban_03.png";
}

const char* captionOf(const MarketRow& row) {
  return row.isComing()  ? "MainLayer/ZHU_UI_txt_b11.png"
         : row.isInLimit ? "MainLayer/ZHU_UI_txt_b01.png"
                         : "MainLayer/ZHU_UI_txt_b10.png";
}

}  // namespace

GoodList::GoodList(Weak<ProtocolBlackMarketLayer> delegate) : delegate(std::move(delegate)) {
  // Has to be there before the first refresh, since the rows look up boxes and props in it.
  ReadShopConfig::getInstance()->createShopConfig();
  SetListBoxClip({0, 0}, {432, 370});
  RefreshGoodList(false);
}

void GoodList::RefreshGoodList(bool keepPosition) {
  const auto* logic = FindLogic::getInstance();
  const int all = static_cast<int>(logic->getGoodsRows().size());
  // Read before SetListBoxInf sets the list up anew, and put back after it.
  const Vec2 position = GetmLayerPosition();
  if (!keepPosition) allShown = false;
  offersShown = allShown ? all : logic->getCurIssueNum();
  // The comparison adds 1 while offers remain hidden: 4 of 7 shown make 5 rows, the last with the
  // button; 7 of 7 make 7.
  SetListBoxInf(vertical, offersShown + (offersShown < all), rowHeight);
  if (keepPosition) SetItemsBegin(position);
}

void GoodList::unfold() {
  allShown = true;
  // Keeping the position also keeps allShown; false would reset it and fold the list again.
  RefreshGoodList(true);
}

// Captures copies: the row handed over is the one that was drawn, even if goodsRows has been
// rebuilt before the tap.
Callback<MenuItem*> GoodList::tell(auto what, auto... shown) {
  return {this, [=, this] {
            if (delegate) (delegate.get()->*what)(shown...);
          }};
}

// --- A row

void GoodList::ShowItems(int index, Layer* cell) {
  Menu* menu = OwnCCMenu::menuWithItems({});
  const MarketRow* row = FindLogic::getInstance()->getGoodsRow(index);
  // The index has to be checked too: while folded, the button's row has the index of an offer that
  // does exist.
  if (index < offersShown && row) {
    Sprite* ground = place(cell, makePicture(groundOf(*row)), {0, 0}, {0, 0});
    addPrice(*row, ground, menu);
    addGood(*row, ground, menu);
  } else {
    auto* more = make<MenuItemSprite>(makePicture("find/HS_ui_ban_04.png"), makePicture("find/HS_ui_ban_04a.png"));
    more->onTap({this, &GoodList::unfold});
    place(menu, more, {216, rowHeight - 8}, {0.5f, 1});
  }
  addMenuChild(menu, index);
}

void GoodList::addPrice(const MarketRow& row, Node* ground, Menu* menu) {
  for (int element = 0; element < std::ssize(row.price); ++element) {
    const BLACKMARKET_STRUCT& thing = row.price[element];
    const Vec2 step{priceStep * element, 0};
    // A different sign follows the last price. With two prices the first sign stands at x 91 and
    // the second at 87 + 88 + 22 = 197.
    if (element + 1 < std::ssize(row.price))
      place(ground, makePicture("find/X_UI_txt_01.png"), firstSign + step + Vec2{4, 0}, {0, 0});
    else
      place(ground, makePicture("find/X_UI_txt_02.png"), firstSign + step + Vec2{22, 0}, {0, 0});

    if (thing.isCard()) {
      // In a trade the frame follows the card that was chosen, otherwise the star that is asked
      // for.
      const Looks looks = looksOfCard(thing, row.isTrade() ? thing.chosen.star() : thing.cardStar);
      auto* card = placeThing(menu, make<MenuItemSprite>(looks.picture), firstPrice + step);
      card->onTap(tell(&ProtocolBlackMarketLayer::selectClikCallback, row, element));
      if (!row.isComing()) addName(card, looks.name);
      // A chosen card keeps its colours and stays open to taps, so the player can pick another.
      if (thing.chosen) continue;
      greyOut(looks.picture);
      card->setEnabled(row.isOpen());
      if (row.isOpen()) addChooseHint(card);
      continue;
    }

    const auto [picture, name] = looksOf(thing);
    const int owned = FindLogic::getInstance()->getOwnedCount(thing);
    placeThing(ground, picture, firstPrice + step);
    if (!row.isComing() && thing.count > owned) greyOut(picture);
    // Gives "name*3" for props and chips, but "name500" for the rest.
    const char* times = thing.type == rewardProp || thing.type == rewardChip ? "*" : "";
    if (!name.empty()) addName(picture, name + times + std::to_string(thing.count));
    if (thing.type == rewardChip)
      place(picture, makeText("拥有：" + std::to_string(owned), 16, ink, bold),
            {picture->getContentSize().width / 2, -35});
  }
}

void GoodList::addGood(const MarketRow& row, Node* ground, Menu* menu) {
  const BLACKMARKET_STRUCT& good = row.good;
  const Looks looks = good.isCard() ? looksOfCard(good, good.cardStar) : looksOf(good);
  auto* item = placeThing(menu, make<MenuItemSprite>(looks.picture), goodSpot);
  item->onTap(tell(&ProtocolBlackMarketLayer::detailClikCallback, row));
  if (!good.isCard() || !row.isComing()) addName(item, looks.name);
  if (!good.isCard() && good.count > 1) addCount(item, good.count);

  const bool needsLevel = !row.isComing() && row.minLv > 0;
  if (needsLevel) place(ground, makeText("等级需求：" + std::to_string(row.minLv), 20, red, bold), {142, 33}, {0, 0});
  if (good.isCard() && row.isTrade()) {
    Label* terms = makeText(beginningOf(oneLine(row.buyDesc), 99), 20, ink, bold);
    // Moves down to y 9 to make room when the level line stands above it at 33.
    fitWidth(place(ground, terms, {38, needsLevel ? 9.f : 20.f}, {0, 0}), 268);
    if (good.cardStar <= 1) {  // what it will be is open until a card is chosen
      item->setColor(grey);
      item->setEnabled(false);
    }
  }

  auto* buy = make<MenuItemSprite>(makePicture("SH_UI_30.png"), makePicture("SH_UI_30a.png"),
                                   makePicture("SH_UI_30b.png"), tell(&ProtocolBlackMarketLayer::buyClikCallback, row));
  placeInMiddle(buy, makePicture(captionOf(row)), 1);
  // The level isn't part of this: a player below it can press the button and is told so by
  // buyClikCallback. What isCanBuy says is drawn anew at the next refresh, such as the one after a
  // card is chosen.
  buy->setEnabled(row.isOpen() && FindLogic::getInstance()->isCanBuy(row));
  place(menu, buy, buttonSpot, {0, 0});
}
