/*
 * Builds the view of a single card: its head with name and price, two lines of values, and a row
 * of buttons. All of it is made in the constructor, so a card whose values change needs a new
 * panel. The tab decides which price and icon are shown and, for equipment, which buttons there
 * are. A button doesn't act by itself but hands its ProtocolCardLayer method to the callback that
 * the owner passed in.
 */
#include "card/CardPanel.h"

#include "card/CardCell.h"
#include "card/CardSale.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"
#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

namespace {

constexpr int speedBonus = 9;  // of equipment that has no attributes to recast

}  // namespace

CardPanel::CardPanel(const CardGeneral& card, int tab, Callback<CardWish> tapped)
    : tab_(tab), tapped_(std::move(tapped)) {
  // Made before the head is checked, so that getMenu() has a menu to return even for an unknown
  // card, though one without buttons.
  menu_ = place(this, OwnCCMenu::menuWithItems({}), {0, 0});
  Sprite* head = makeCardHead(card);
  if (!head) {
    addUnknown(card.cardtypeid());
    return;
  }
  const Ref<HeroDataForView> hero = TeamLogic::getHeroDataForView(card);
  addHead(head, hero->name, priceOf(card, tab_));

  constexpr const char* stages[] = {"一阶", "二阶", "三阶"};
  // Class 0 gives an empty text, 1 the first stage, and anything above 3 is shown as the third.
  const std::string stage = hero->curClass > 0 ? std::string("阶级：") + stages[std::min(hero->curClass, 3) - 1] : "";
  addLine(83, {"等级：" + std::to_string(hero->level), stage, "星级：" + std::to_string(hero->star)});
  // These values are held in tenths, and the division drops the rest: 857 is shown as 85.
  addLine(51, {"武力：" + std::to_string(hero->force / 10), "智力：" + std::to_string(hero->intelligence / 10),
               "统帅：" + std::to_string(hero->politics / 10)});

  addButton(136, "Card/JY_UI_TXT_09e.png", &ProtocolCardLayer::detailClikCallback);
  addButton(216, "Card/JY_UI_TXT_06.png", &ProtocolCardLayer::goToStrengthenClikCallback);
  // Each button has a fixed place, so without this one a gap stays at 296 and selling doesn't
  // move.
  if (hero->star >= 3 && hero->star <= 9)
    addButton(296, "Card/JY_UI_TXT_07.png", &ProtocolCardLayer::goToStarUpClikCallback);
  addButton(376, "Card/JY_UI_TXT_09.png", &ProtocolCardLayer::sellClikCallback);
}

CardPanel::CardPanel(const CardEquipment& card, int tab, Callback<CardWish> tapped)
    : tab_(tab), tapped_(std::move(tapped)) {
  menu_ = place(this, OwnCCMenu::menuWithItems({}), {0, 0});
  Sprite* head = makeCardHead(card);
  if (!head) {
    addUnknown(card.cardtypeid());
    return;
  }
  const Ref<WpsDataForView> equipment = TeamLogic::getWpsDataForView(card);
  addHead(head, equipment->name, priceOf(card, tab_));

  // The empty text keeps the middle column free, so that the star stands where it does for a
  // general.
  addLine(83, {"等级：" + std::to_string(equipment->level), "", "星级：" + std::to_string(equipment->star)});
  const std::string bonus =
      WpsShowView::genEquipmentAddTypeStrint(equipment->addType) + std::string("：") +
      WpsShowView::genEquipmentAddValueStr(equipment->addType, equipment->increceType, equipment->addValue);
  // Without a bonus the line's background is still drawn, with no text on it.
  addLine(51, {equipment->addValue > 0 ? bonus : ""});

  if (tab_ == 1) {
    addButton(136, "Card/JY_UI_TXT_09e.png", &ProtocolCardLayer::detailClikCallback);
    // At the level cap forging takes the place of strengthening, so only one of the two is
    // offered.
    if (ReadStrenglenConfig::getInstance()->isAtLevelCap(card))
      addButton(216, "forging/JY_UI_TXT_09c.png", &ProtocolCardLayer::forgingClikCallback);
    else
      addButton(216, "Card/JY_UI_TXT_06.png", &ProtocolCardLayer::goToStrengthenClikCallback);
    if (equipment->star >= 3 && equipment->addType != speedBonus)
      addButton(296, "Card/JY_UI_TXT_09d.png", &ProtocolCardLayer::recastClikCallback);
    addButton(376, "Card/JY_UI_TXT_08.png", &ProtocolCardLayer::sellClikCallback);
  } else {
    // Three buttons, moved up to the right, so that selling is at 376 on every tab.
    addButton(216, "Card/JY_UI_TXT_09e.png", &ProtocolCardLayer::detailClikCallback);
    addButton(296, "Card/JY_UI_TXT_06.png", &ProtocolCardLayer::goToStrengthenClikCallback);
    addButton(376, "Card/JY_UI_TXT_09a.png", &ProtocolCardLayer::sellClikCallback);
  }
}

void CardPanel::addUnknown(int typeId) {
  place(this, makeText(std::to_string(typeId), 20, white, "Thonburi"), {240, 70});
}

// The icon comes from the same tab as the price that the constructors pass in; the two must agree,
// or the number would stand beside the wrong currency.
void CardPanel::addHead(Sprite* head, const std::string& name, int price) {
  head->setScale(0.8f);
  place(this, head, {47, 46}, {0, 0});
  fitWidth(place(this, makeText(name, 18, white, bold), {84, 26}, {0.5f, 0}), 120);
  Sprite* icon = place(this, makePicture(saleOf(tab_).icon), {47, 3}, {0, 0});
  icon->setScale(0.67f);
  place(this, makeText(std::to_string(price), 16, white, bold), {72, 13}, {0, 0.5f});
}

// Columns begin at 15, 119 and 223, counted from the left edge of the background. An empty text
// still takes up its column.
void CardPanel::addLine(float y, std::initializer_list<std::string> texts) {
  auto* line = place(this, makePicture("Card/NJY_ui_ban_02.png"), {131, y}, {0, 0});
  float x = 15;
  for (const std::string& text : texts) {
    place(line, makeText(text, 16, white, bold), {x, line->getContentSize().height / 2}, {0, 0.5f});
    x += 104;
  }
}

void CardPanel::addButton(float x, const char* caption, CardWish wish) {
  // Called once for each state of the button, because a sprite can have only one parent and the
  // caption can't be shared.
  const auto look = [caption](const char* ground) {
    Sprite* face = makePicture(ground);
    placeInMiddle(face, makePicture(caption));
    return face;
  };
  auto* button = make<MenuItemSprite>(look("SH_UI_03.png"), look("SH_UI_03a.png"), nullptr,
                                      Callback<MenuItem*>{this, [this, wish] { tapped_(wish); }});
  button->setScale(0.76f);
  place(menu_, button, {x, 8}, {0, 0});
}
