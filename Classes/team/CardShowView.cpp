/*
 * Fills the large tiles of generals and equipment from a record of TeamLogic. The setInfo()
 * versions that take a card or an id fetch such a record and pass it on to the one that draws.
 * That one calls setBg() first, which empties the tile and makes a new bgSprite, and then places
 * each part on it. The labels of the numbers are kept in the base class, so that they can be
 * changed or counted up later without drawing the tile again.
 */
#include "team/CardShowView.h"

#include "data/tables/ReadCardConfig.h"
#include "protos/Card.pb.h"
#include "shop/ShopLogic.h"
#include "team/TeamLogic.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

constexpr Size cardSize{359, 270};
constexpr int emptyStar = 9;  // the looks of a tile without a card
constexpr Vec2 pictureSpot{200, 135}, flagSpot{8, 268}, ornamentSpot{12, 65}, occupationSpot{32, 64}, levelSpot{16, 12},
    starSpot{322, 32}, expSpot{106, 10}, soulSpot{300, 80};
constexpr float nameX = 35, attributesRow = -40, attributesText = -34;
const Rect tapArea{18, 72, 252, 243};

}  // namespace

// --- What both kinds have

CardShowView* CardShowView::createByInfo(const std::string& rewards) {
  GIFTS_ITEM item;
  // Rewards outside the range from general to treasure have no tile here, so the caller gets null
  // for them, as for a string that yields no item.
  if (!ShopLogic::genGiftItemByStr(rewards, 0, &item) || item.type < rewardGeneral || item.type > rewardTreasure)
    return nullptr;
  // Only id and level come from the reward. The star stays at its default 0, and so does a
  // general's stage.
  const auto filled = [&](auto* tile) -> CardShowView* {
    tile->setInfo(item.id, item.level);
    return tile;
  };
  return item.type == rewardGeneral ? filled(HeroShowView::create()) : filled(WpsShowView::create());
}

CardShowView::CardShowView() {
  setAnchorIgnored(false);
  setTouchPriority(Menu::defaultPriority);
  // Gives the tile its size and a bgSprite before a card is set, so it can already be placed.
  setBg(emptyStar, 0);
}

// The looks (Trans_bg, DropParticle, Attrbgoffset, AttrbgHide) are read while drawing, so a change
// to them shows only after the next setInfo(). Parts placed before this call are lost.
void CardShowView::setBg(int star, float attributesX) {
  removeAllChildren();
  bgSprite = Trans_bg ? make<Node>() : makePicture("Team/WLXQ_ui_ban_01.png");
  // Set for the picture and the bare node alike, so the fixed spots of the parts hold for both.
  bgSprite->setContentSize(cardSize);
  setContentSize(cardSize);
  place(this, bgSprite, {0, 0}, {0, 0});
  if (DropParticle)
    place(bgSprite, CommonSprite::genParticleForZx(star), {190, cardSize.height / 2});
  else
    place(bgSprite, CommonSprite::genParticleByStar(star), {200, cardSize.height / 2});
  if (!AttrbgHide)
    place(bgSprite, makePicture("Team/WLXQ_ui_ban_03a.png"), {attributesX, Attrbgoffset.y + attributesRow}, {0, 0});
  place(bgSprite, makePicture("SH_UI_obj_11o.png"), ornamentSpot, {0, 0});
}

void CardShowView::setShow(Sprite* picture) { place(bgSprite, picture, pictureSpot); }
void CardShowView::setFlag(Sprite* flag) { place(bgSprite, flag, flagSpot, {0, 1}); }

// A stage above 0 takes the place at height 105, and the name moves up from 140 to 163 to make
// room for it.
void CardShowView::setName(const std::string& name, int stage) {
  constexpr float highest = 80;
  Node* column = place(bgSprite, makeColumn(name, 16), {nameX, stage < 1 ? 140.f : 163.f}, {0.5f, 0.5f});
  // Only long names shrink: a column 100 high gets the scale 80 / 100 = 0.8, one of 60 keeps 1.
  // The inner max keeps an empty name from causing a division by zero.
  column->setScale(std::min(1.f, highest / std::max(1.f, column->getContentSize().height)));
  if (stage > 0) place(bgSprite, makeColumn(stageName(stage), 16), {nameX, 105}, {0.5f, 0.5f});
}

void CardShowView::setLevel(int level) {
  constexpr float width = 56;  // up to the picture
  fitWidth(place(bgSprite, makeText("Lv." + std::to_string(level), 24, yellow, bold), levelSpot, {0, 0}), width);
}

Label* CardShowView::addAttribute(const std::string& caption, const std::string& value, float x) {
  // Without the line there is no label. Code that uses the result later has to check for null, as
  // showAttributes() and playPropertyAnimi() do.
  if (AttrbgHide) return nullptr;
  Label* name =
      place(bgSprite, makeText(caption + "：", 18, yellow, bold), {x, Attrbgoffset.y + attributesText}, {0, 0});
  // The value is a child of its caption, so it follows right behind it whatever the caption's
  // width.
  return place(name, makeText(value, 18, {255, 255, 255}, bold), {name->getContentSize().width + 4, 0}, {0, 0});
}

void CardShowView::setDelegete(Weak<CardShowViewDelegate> listener) {
  delegate = std::move(listener);
  setTouchEnabled(delegate);
}

bool CardShowView::touchBegan(const Touch& touch) {
  // The tap counts as soon as the finger comes down. Touches outside the picture are not taken and
  // remain for others.
  if (!isShown() || !delegate || !tapArea.contains(touch.in(*this))) return false;
  delegate->CardsShowViewAction(this);
  return true;
}

// --- Generals

void HeroShowView::setInfo(const CardGeneral* card) {
  if (card) setInfo(TeamLogic::getHeroDataForView(*card));
}

void HeroShowView::setInfo(int cardTypeId, int level, int star, int stage) {
  // When TeamLogic returns null, the version for records leaves the tile as it is.
  setInfo(TeamLogic::getHeroDataForView(cardTypeId, level, star, stage));
}

void HeroShowView::setInfo(const HeroDataForView* hero) {
  // Checked before setBg(), so that null does not empty a tile that shows a card.
  if (!hero) return;
  const auto* pictures = CardsUpdateLoad::getInstance();
  setBg(hero->star, getAttrbgoffset().x);
  setShow(pictures->getSpriteFromWriteablePath(hero->bodyImg, "generals"));
  setFlag(pictures->getFlagSp(hero->countryId));
  setName(hero->name, hero->curClass);
  if (hero->possessedGcid > 0) setAppendInfo(hero->possessedGcid);
  addStar(hero->star, starSpot);
  addExpLine(*hero, expSpot);
  place(bgSprite, pictures->getOccupation(hero->occupation), occupationSpot);
  setLevel(hero->level);

  // The labels start with "0" and get their numbers from showAttributes(), the same way as when
  // only the numbers change later.
  const auto add = [&](const char* caption, float x) { return addAttribute(caption, "0", getAttrbgoffset().x + x); };
  attributes = {add("武力", 16), add("智力", 175), add("统帅", 335)};
  showAttributes(*hero);
}

void HeroShowView::showAttributes(const HeroDataForView& hero) {
  // A team force above 0 switches all three numbers to those of the team; they are never mixed
  // with the general's own. The values are in tenths: 1234 is shown as 123.
  const bool isInTeam = hero.teamForce > 0;
  const int values[] = {isInTeam ? hero.teamForce : hero.force, isInTeam ? hero.teamIntelligence : hero.intelligence,
                        isInTeam ? hero.teamCommand : hero.politics};
  for (size_t i = 0; i < attributes.size(); ++i)
    if (attributes[i]) attributes[i]->setString(std::to_string(values[i] / 10));
}

void HeroShowView::setAppendInfo(int generalId) {
  const GeneralConfig* soul = ReadCardConfig::getInstance()->getGeneralConfigById(generalId);
  // An id that the table does not know leaves the tile without a badge.
  if (!soul) return;
  auto* badge = place(bgSprite, makePicture("append/ZHUN_ui_hun_01a.png"), soulSpot, {0, 0});
  place(badge, makePicture("append/ZHUN_ui_hun_01.png"), {badge->getContentSize().width / 2, 110}, {0.5f, 0});
  place(badge, makeColumn(soul->getCardName(), 18), {badge->getContentSize().width / 2, 85}, {0.5f, 0.5f});
}

// --- Equipment

void WpsShowView::setInfo(const CardEquipment* card) {
  if (card) setInfo(TeamLogic::getWpsDataForView(*card));
}

void WpsShowView::setInfo(int cardTypeId, int level, int star) {
  setInfo(TeamLogic::getWpsDataForView(cardTypeId, level, star));
}

void WpsShowView::setInfo(const WpsDataForView* equipment) {
  if (!equipment) return;
  const bool isNarrow = equipment->cardClass == 4 || equipment->cardClass == 5;  // stands further to the right
  // For classes 4 and 5 the x of Attrbgoffset is not used, though its y still moves the line. The
  // same x goes to setBg() and addAttribute(), so that background and text stay together.
  const float attributesX = isNarrow ? -45 : getAttrbgoffset().x;
  setBg(equipment->star, attributesX);
  setShow(CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(equipment->bodyImg, "equipments"));
  setName(equipment->name, 0);
  addStar(equipment->star, starSpot);
  setLevel(equipment->level);
  // Kept for playPropertyAnimi(), which counts this label up.
  bonus = addAttribute(genEquipmentAddTypeStrint(equipment->addType),
                       genEquipmentAddValueStr(equipment->addType, equipment->increceType, equipment->addValue),
                       attributesX + 16);
  setFlag(genEquipmentClassSprite(equipment->cardClass));
}

namespace {

// The position in this table is the bonus type, so the order must not change. Entry 0 also serves
// for types that have no entry.
constexpr struct {
  const char *icon, *name;
} bonuses[] = {{"SH_UI_obj_01.png", "银币增加"}, {"SH_zz_txt_03a.png", "武力"},    {"SH_zz_txt_03b.png", "智力"},
               {"SH_zz_txt_03c.png", "统帅"},    {"SH_UI_obj_04.png", "勇气回复"}, {"SH_UI_obj_03.png", "体力回复"},
               {"SH_UI_TXT_02.png", "经验增加"}, {"SH_UI_obj_01.png", "金钱增加"}, {"SH_UI_obj_14b.png", "争霸次数"},
               {"SH_UI_obj_14C.png", "速度"}};

// Types 1 to 9 have their own entry; 0, 10 or a negative type gets entry 0.
const auto& bonusOf(int addType) { return bonuses[addType >= 1 && addType < std::ssize(bonuses) ? addType : 0]; }

}  // namespace

Sprite* WpsShowView::genEquipmentAddTypeSprite(int addType) { return makePicture(bonusOf(addType).icon); }
const char* WpsShowView::genEquipmentAddTypeStrint(int addType) { return bonusOf(addType).name; }

// Percentages are stored whole: 5 becomes "+5%". With increceType 1, a value of 120 is written
// "12", but "120" for type 9, which isInTenths() exempts.
std::string WpsShowView::genEquipmentAddValueStr(int addType, int increceType, int value) {
  if (increceType == 2) return "+" + std::to_string(value) + "%";
  return std::to_string(isInTenths(addType, increceType) ? value / 10 : value);
}

Sprite* WpsShowView::genEquipmentClassSprite(int cardClass) {
  constexpr const char* kinds[] = {"SH_UI_obj_12.png", "SH_UI_obj_14b.png", "SH_UI_obj_14C.png", "SH_UI_obj_13.png"};
  // Classes 2 to 5 map to entries 0 to 3; another class gets the badge of class 2.
  const char* kind = cardClass >= 2 && cardClass <= 5 ? kinds[cardClass - 2] : kinds[0];
  auto* badge = makePicture("SH_UI_obj_11e.png");
  place(badge, makePicture(kind), badge->getTextureRect().center());
  return badge;
}
