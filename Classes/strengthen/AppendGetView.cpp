/*
 * Draws each offer as a row: what it consumes from left to right, then the award, and the button
 * below. Rows are built from AppendLogic when the list asks for them, and presses go to the
 * delegate with the offer's id. After the offers or the chosen generals change, updateView has to
 * be called, as nothing here watches them.
 */
#include "strengthen/AppendGetView.h"

#include "card/CardCell.h"
#include "shop/ShopLogic.h"
#include "strengthen/Materials.h"

namespace {

constexpr Color brown{81, 43, 17}, grey{128, 128, 128};
constexpr Size cellSize{432, 169};
// Goods stand at 60, 162 and 264 and the award at 372, so a row has room for three goods.
constexpr float firstX = 60, pitch = 102, awardX = 372, goodY = 118, goodScale = 0.72f;
AppendLogic* logic() { return AppendLogic::getInstance(); }

void addCaption(Node* cell, const std::string& text, Vec2 spot) {
  // At most 94 wide (102 - 8), so that neighbouring captions don't touch.
  fitWidth(place(cell, makeText(text, 14, brown, bold), spot), pitch - 8);
}

void addStars(Node* cell, int star, float x) {
  if (star > 0) addCaption(cell, std::to_string(star) + "星", {x, 58});
}

// Of a card: that of the star which the offer names, or else the table's.
Sprite* frameOf(const GIFTS_ITEM_INFO& card, int star) {
  // A star of 0 names nothing: the card keeps its own frame, or gets that of star 1 if it has
  // none.
  const bool isNamed = card.type == rewardGeneral && star > 0;
  if (card.starFrame && !isNamed) return card.starFrame;
  return CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(isNamed ? star : 1, 1);
}

void dim(Sprite* frame, Sprite* picture) {
  frame->setColor(grey);
  if (picture) picture->setColor(grey);
}

}  // namespace

AppendGetView::AppendGetView() {
  auto* ground = place(this, makePicture("rank/PMN_UI_ban_01.png"), {0, 116}, {0, 0});
  auto* banner = place(ground, makePicture("generalSelect/XJ_ui_fban_05.png"), {240, 444}, {0.5f, 0});
  const float middle = banner->getContentSize().width / 2;
  place(banner, makeText("进化：进化的战魂保留原武将的星级和等级。", 16, yellow, bold), {middle, 41});
  place(banner, makeText("兑换：兑换的战魂为指定星级和等级。", 16, yellow, bold), {middle, 19});
  list = make<ShopList>();
  list->SetListBoxClip({0, 0}, {cellSize.width, 425});
  list->setDelegate(this);
  list->UpdataInf();
  place(ground, list, {24, 12});
}

Size AppendGetView::getCellSize(ShopList*) { return cellSize; }
int AppendGetView::getCellCount(ShopList*) { return static_cast<int>(logic()->offers.size()); }

void AppendGetView::addCell(int row, Layer* cell, ShopList*) {
  const AppendLogic::Offer& offer = logic()->offers[row];
  place(cell, makePicture(offer.isOpen ? "find/HS_ui_nban_03.png" : "find/HS_ui_nban_05.png"), {0, 0}, {0, 0});
  auto* menu = OwnCCMenu::menuWithItems({});

  float x = firstX;
  for (int i = 0; i < std::ssize(offer.consumed); ++i, x += pitch) {
    const Good& good = offer.consumed[i];
    // The sign goes halfway between two goods: for the second, at 162, it stands at 111.
    if (i > 0) place(cell, makePicture("find/X_UI_txt_01.png"), {x - pitch / 2, goodY});
    if (good.isCard()) {
      addCard(cell, menu, row, i, {x, goodY});
      continue;
    }
    const GIFTS_ITEM_INFO info = ShopLogic::getGiftsInfoForCharge(good.item);
    const int owned = ownedOf(good.item);
    if (Sprite* picture = place(cell, info.picture, {x, goodY})) {
      picture->setScale(goodScale);
      if (owned < good.item.count) picture->setColor(grey);
    }
    // Only props show amounts: the number needed beside the name, and what is owned against it
    // below.
    const bool isProp = good.item.type == rewardProp;
    addCaption(cell, isProp ? info.name + "*" + std::to_string(good.item.count) : info.name, {x, 76});
    if (isProp) addCaption(cell, fraction(owned, good.item.count), {x, 58});
  }

  // By now x is one pitch past the last good. With two goods it is 264, so the sign goes to (162 +
  // 372) / 2 = 267.
  place(cell, makePicture("find/X_UI_txt_02.png"), {(x - pitch + awardX) / 2, goodY});
  addAward(cell, menu, row);

  auto* button =
      make<MenuItemSprite>(makePicture("SH_UI_27.png"), makePicture("SH_UI_27a.png"), makePicture("SH_UI_27b.png"),
                           Callback<MenuItem*>{this, [this, id = offer.id] {
                                                 if (Delegate) Delegate->changeAppendBtnClick(id);
                                               }});
  // An offer counts as an evolution here only if a star is named for its consumed general; each
  // kind has a caption for open and for closed.
  const char* caption = offer.evolutionStar() > 0
                            ? (offer.isOpen ? "MainLayer/ZHU_UI_txt_b18.png" : "MainLayer/ZHU_UI_txt_b18a.png")
                        : offer.isOpen ? "MainLayer/ZHU_UI_txt_b01.png"
                                       : "MainLayer/ZHU_UI_txt_b10.png";
  placeInMiddle(button, makePicture(caption), 1);
  button->setEnabled(offer.isOpen && logic()->isCanBuy(offer));
  place(menu, button, {216, 30});
  list->addMenuChild(menu, row);
}

// What an evolution gives depends on its general: it is only hinted at.
void AppendGetView::addAward(Layer* cell, OwnCCMenu* menu, int row) {
  const AppendLogic::Offer& offer = logic()->offers[row];
  const bool isHint = offer.evolutionStar() > 0;
  const GIFTS_ITEM_INFO award = ShopLogic::getGiftsInfoForCharge(offer.award);
  // A card is drawn as its frame with the picture inside, anything else as the picture alone. A
  // hint takes the star asked of the general, so a demand for 6 stars gives a 6-star frame.
  Sprite* looks = award.starFrame ? frameOf(award, isHint ? offer.evolutionStar() : offer.award.star) : award.picture;
  if (!looks) return;
  if (award.starFrame && award.picture) placeInMiddle(looks, award.picture);
  if (isHint) dim(looks, award.picture);
  const auto look = [this, id = offer.id] {
    if (Delegate) Delegate->detailClikCallback(id);
  };
  auto* item =
      place(menu, make<MenuItemSprite>(looks, nullptr, nullptr, Callback<MenuItem*>{this, look}), {awardX, goodY});
  item->setScale(goodScale);
  // A hint can't be opened, since the award's own star and level are not what the player will get.
  item->setEnabled(!isHint);
  addCaption(cell, award.count > 1 ? award.name + "*" + std::to_string(award.count) : award.name, {awardX, 76});
  addStars(cell, offer.award.star, awardX);
}

// A general who is consumed: the chosen one, or what he must be like.
void AppendGetView::addCard(Layer* cell, OwnCCMenu* menu, int row, int index, Vec2 spot) {
  const AppendLogic::Offer& offer = logic()->offers[row];
  const Good& good = offer.consumed[index];
  // A copy, so that the chosen general's level and star are shown without changing what the offer
  // asks for.
  GIFTS_ITEM shown = good.item;
  if (good.general) {
    shown.level = good.general->cardlevel();
    shown.star = good.general->curstar();
  }
  const GIFTS_ITEM_INFO info = ShopLogic::getGiftsInfoForCharge(shown);
  Sprite* head = good.general ? makeCardHead(*good.general) : nullptr;
  // Reached without a choice, and also when no head could be made for the chosen general; the
  // frame is then drawn dimmed.
  if (!head) {
    head = frameOf(info, shown.star);
    dim(head, placeInMiddle(head, info.picture));
  }
  // Blinks, half a second on and half a second off, where a general can still be chosen.
  if (!good.general && offer.isOpen)
    place(head, makePicture("find/X_UI_txt_06.png"), {68, 20})
        ->run(act::repeatForever(act::sequence(act::delay(0.5f), act::hide(), act::delay(0.5f), act::show())));
  // Id and index are kept instead of references, which a new list of offers would leave dangling.
  const auto choose = [this, id = offer.id, index] {
    if (Delegate) Delegate->selectAppendGeneralClick(id, index);
  };
  auto* item = place(menu, make<MenuItemSprite>(head, nullptr, nullptr, Callback<MenuItem*>{this, choose}), spot);
  item->setScale(goodScale);
  item->setEnabled(offer.isOpen);
  addCaption(cell, info.name, {spot.x, 76});
  addStars(cell, shown.star, spot.x);
}
