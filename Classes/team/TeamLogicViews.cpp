// The records that screens show, gathered from card, tables and team.
#include <algorithm>
#include <tuple>

#include "app/Split.h"
#include "data/Numbers.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "team/TeamLogic.h"

// The product is formed in 64 bits, so two large ints don't overflow before the result is brought
// back into the int range. Division drops the fraction: 15 percent of 250 gives 37.
static int percentOf(int64_t value, int64_t percent) { return clampToInt(value * percent / 100); }

// The server's numbers size rows of stars and the length of bars.
static int starsOf(int star) { return std::clamp(star, 0, 10); }
// A percentage within 0..100. `whole` must not be 0, so both callers check that it is positive
// before they ask.
static int shareOf(int64_t part, int64_t whole) {
  return static_cast<int>(std::clamp<int64_t>(part * 100 / whole, 0, 100));
}

// ---- Bonds

template <class Row>
static std::string names(const SkillRelatedConfig& bond, int except, Row* (ReadCardConfig::*find)(int) const) {
  // Takes ids separated by '|' and joins the names with dots. The id `except` and ids that `find`
  // doesn't know are left out without leaving an empty place between dots.
  std::string text;
  for (const std::string& piece : split(bond.getSkillRelatedCards(), '|')) {
    const int id = GetContentInt(piece);
    const Row* row = id == except ? nullptr : (ReadCardConfig::getInstance()->*find)(id);
    if (row) text += (text.empty() ? "" : ".") + row->getCardName();
  }
  return text;
}

// Fills the text of one bond. Whether it is active isn't known here: for a general in a team,
// setPlaceInTeam writes the state afterwards.
static BondForView bondView(int id, int generalId) {
  const SkillRelatedConfig* row = ReadCardConfig::getInstance()->getSkillRelatedConfigById(id);
  // An id without a row still gives a record, marked with state -1.
  if (!row) return {.id = id, .state = -1};
  BondForView bond{.id = id, .type = row->getSkillRelatedType(), .name = row->getSkillRelatedName()};
  bond.cards = row->getSkillRelatedCards();
  // Improvement types outside 1..3 have no attribute to name, so their effect stays empty and the
  // detail ends without it.
  if (const int type = row->getSkillImproveType(); type >= 1 && type <= 3)
    bond.effect = attributeName(type) + ("增加" + std::to_string(row->getSkillImproveValue())) + '%';
  // The general himself is left out of his partners' names. A bond with equipment has no such card
  // to omit and passes 0.
  if (bond.type == 1)
    bond.detail = "与" + names(*row, generalId, &ReadCardConfig::getGeneralConfigById) + "齐上阵" + bond.effect;
  else if (bond.type == 0)
    bond.detail = "装备" + names(*row, 0, &ReadCardConfig::getEquipmentConfigById) + bond.effect;
  else
    bond.detail = bond.effect;
  return bond;
}

// ---- Skills

static SkillForView activeSkill(int id) {
  // An unknown id, 0 among them if the table has no such row, gives an empty record, so callers
  // need no check of their own.
  const SkillAConfig* row = ReadSkillConfig::getInstance()->getSkillAConfigById(id);
  if (!row) return {};
  return {id, row->getSkilName(), row->getSkilIntro() + '\n' + row->genASkillIntro(), row->getSkilImg()};
}

static SkillForView passiveSkill(int id) {
  const SkillBConfig* row = ReadSkillConfig::getInstance()->getSkillBConfigById(id);
  return row ? SkillForView{id, row->getSkilName(), row->getSkilIntro(), row->getSkilImg()} : SkillForView{};
}

// Needs the star and level in the view already. It may run twice for one view, first with the
// general's own row and then with his war soul's, so it overwrites all four skill fields.
static void setSkills(HeroDataForView* view, const CardGeneral& card, const GeneralConfig& row) {
  view->skill1 = activeSkill(row.getCardSkill1());
  view->skill2 = activeSkill(row.getCardSkill2());
  view->passiveSkill = passiveSkill(row.getPassiveSkill());
  // -1 means that there is no second skill. Otherwise the card's own flag decides if it was sent.
  // Without it the skill is open from star 6 and level 60 together: star 6 at level 59 gives 0.
  if (row.getCardSkill2() == 0)
    view->skill2State = -1;
  else if (card.has_isunlockskill())
    view->skill2State = card.isunlockskill();
  else
    view->skill2State = view->star >= 6 && view->level >= 60;
}

// ---- Generals

// A general above his table's star carries a mark before his name.
static void setStarMark(HeroDataForView* view, bool ownStar) {
  // The values index `marks`, so both lists must keep the same order.
  enum { none, gold, silver, copper };
  static constexpr const char* marks[] = {"", "金.", "银.", "铜."};
  // Only a star that the card itself carries can count as raised. From table star 3, a card at 4
  // gets copper and at 5 silver; from table star 2, a card at 4 gets none. At 6, gold goes to a
  // raised card and also to one that shows the table's star, but not to a card whose own 6 equals
  // the table's.
  const bool raised = ownStar && view->tableStar < view->star;
  if (view->star == 6 && (raised || !ownStar)) view->starMark = gold;
  if (view->star == 5 && raised) view->starMark = silver;
  if (view->star == 4 && raised && view->tableStar == 3) view->starMark = copper;
  view->showName = marks[view->starMark] + view->name;
}

// What equipment and active bonds add.
static void setBonuses(HeroDataForView* view, const TEAM_ITEM_STRUCT& item) {
  const ReadCardConfig* cards = ReadCardConfig::getInstance();
  // Percentages are taken from these values and not from the growing sums, so one bonus doesn't
  // enlarge the next. With force 200, a weapon that adds 30 and a bond of 10 percent give 30 + 20
  // = 50.
  const int own[] = {view->force, view->intelligence, view->politics};
  int* const added[] = {&view->addForce, &view->addIntelligence, &view->addPolitics};
  const auto add = [&](int attribute, int value, bool percent) {
    // Attributes count from 1 and the arrays from 0; a number outside 1..3 would reach past their
    // ends.
    if (attribute < 1 || attribute > 3) return;
    int& sum = *added[attribute - 1];
    sum = clampToInt(int64_t{sum} + (percent ? percentOf(own[attribute - 1], value) : value));
  };
  for (const CardEquipment& card : item.equipments) {
    const EquipmentConfig* row = cards->getEquipmentConfigById(card.cardtypeid());
    const ForgingConfig* forging =
        row ? cards->getForgingConfigByKey(configKey(row->getCardClass(), row->getCardStar())) : nullptr;
    // Type 1 adds a plain amount and type 2 a percentage. A slot whose card has no equipment row
    // or no forging row adds nothing.
    if (!forging || (forging->getCardIncreceType() != 1 && forging->getCardIncreceType() != 2)) continue;
    const int value = clampToInt(int64_t{forging->getCardIncreceBase()} +
                                 cards->getEquipmentAddValueByCurLevel(forging, card.cardlevel()));
    add(row->getCardAddType(), value, forging->getCardIncreceType() == 2);
  }
  // The row is looked up again because the state now comes from the team and no longer tells
  // whether the table knows the bond.
  for (const BondForView& bond : view->us)
    if (const SkillRelatedConfig* row = bond.state > 0 ? cards->getSkillRelatedConfigById(bond.id) : nullptr)
      add(row->getSkillImproveType(), row->getSkillImproveValue(), true);
}

// Runs last, when the general's own attributes and bonds are in the view, since the bonuses are
// worked out from them.
static void setPlaceInTeam(HeroDataForView* view, const CardGeneral& card, const TEAM_ITEM_STRUCT& item) {
  view->teamForce = item.force;
  view->teamIntelligence = item.intelligence;
  view->teamCommand = item.command;
  view->normalAttack = item.normalAttackValue;
  view->skillAttack = item.skillAttackValue;
  view->normalDefense = item.normalDefenseValue;
  view->skillDefense = item.skillDefenseValue;
  view->possessedGcid = item.possessedGcid;
  // A war soul lends its body picture and its skills, while name, star and level stay the
  // general's. If the table doesn't know the soul, the picture stays too, and the skills are set
  // from a blank row.
  if (view->possessedGcid > 0) {
    const GeneralConfig* soul = ReadCardConfig::getInstance()->getGeneralConfigById(view->possessedGcid);
    if (soul) view->bodyImg = soul->getCardBodyImg();
    setSkills(view, card, soul ? *soul : GeneralConfig());
  }
  // The states must be in place before setBonuses, which counts only bonds above 0.
  for (size_t i = 0; i < view->us.size(); ++i) view->us[i].state = item.us[i];
  setBonuses(view, item);
}

HeroDataForView* TeamLogic::getHeroDataForView(const CardGeneral& card) {
  return getHeroDataForView(card, getInstance()->getCurTeamData());
}

// What the card alone can tell is filled first, then what its table row adds, then what his place
// in the team adds. `team` may be null, which leaves out the last step.
HeroDataForView* TeamLogic::getHeroDataForView(const CardGeneral& card, const TEAM_STRUCT* team) {
  const ReadCardConfig* cards = ReadCardConfig::getInstance();
  auto* view = engine::make<HeroDataForView>();
  const GeneralConfig* row = cards->getGeneralConfigById(card.cardtypeid());
  view->cardId = card.cardid();
  view->cardTypeId = card.cardtypeid();
  view->curClass = card.curclass();
  view->level = card.cardlevel();
  view->exp = card.cardexp();
  // The card's own star comes first, then the table's, then 1 where neither is there.
  view->star = starsOf(card.has_curstar() ? card.curstar() : row ? row->getCardStar() : 1);
  std::tie(view->expNow, view->expNeed) =
      ReadStrenglenConfig::getInstance()->calExpNumData(view->star, view->curClass, view->level, view->exp);
  if (view->expNeed > 0) view->expPercent = shareOf(view->expNow, view->expNeed);
  // A card that the table doesn't know still gets a record with its ids, level and experience, but
  // without name, skills or attributes.
  if (!row) return view;

  view->name = row->getCardName();
  view->countryName = row->getCardCountryName();
  view->countryId = row->getCardCountry();
  view->headImg = row->getCardHeadImg();
  view->bodyImg = row->getCardBodyImg();
  view->intro = row->getCardIntro();
  view->getWay = row->getGetWay();
  view->tableStar = row->getCardStar();
  view->occupation = row->getCardOccupation();
  view->canAppend = row->getCanAppend();
  setStarMark(view, card.has_curstar());
  setSkills(view, card, *row);

  const int id = view->cardTypeId, star = view->star, stage = view->curClass;
  view->force = cards->getGeneralForceByCurStarStageLevel(id, star, stage, view->level);
  view->intelligence = cards->getGeneralIntelligenceByCurStarStageLevel(id, star, stage, view->level);
  view->politics = cards->getGeneralPoliticsByCurStarStageLevel(id, star, stage, view->level);
  // The base values are those of level 1 at the same star and stage.
  view->baseForce = cards->getGeneralForceByCurStarStageLevel(id, star, stage, 1);
  view->baseIntelligence = cards->getGeneralIntelligenceByCurStarStageLevel(id, star, stage, 1);
  view->basePolitics = cards->getGeneralPoliticsByCurStarStageLevel(id, star, stage, 1);

  const int bonds[] = {row->getCardRelated1Id(), row->getCardRelated2Id(), row->getCardRelated3Id(),
                       row->getCardRelated4Id(), row->getCardRelated5Id(), row->getCardRelated6Id()};
  for (size_t i = 0; i < view->us.size(); ++i) view->us[i] = bondView(bonds[i], id);
  // The search goes by card id, so a second card of the same general outside the team doesn't get
  // the team's values.
  if (const TEAM_ITEM_STRUCT* item = team ? team->findGeneral(view->cardId) : nullptr)
    setPlaceInTeam(view, card, *item);
  return view;
}

// Builds a passing card for a general whom nobody needs to own, and passes no team. With star 0
// the card's star stays unset, which makes the full method take the table's.
HeroDataForView* TeamLogic::getHeroDataForView(int typeId, int level, int star, int stage) {
  if (typeId < 1) return nullptr;
  CardGeneral card;
  card.set_cardtypeid(typeId);
  card.set_cardlevel(level);
  card.set_curclass(stage);
  if (star != 0) card.set_curstar(star);
  return getHeroDataForView(card, nullptr);
}

HeroDataForView* TeamLogic::genHeroDataForViewInCurTeam(int position) {
  const CardGeneral* card = getGeneralCardInCurTeam(position);
  return card ? getHeroDataForView(*card) : nullptr;
}

// ---- Equipment

WpsDataForView* TeamLogic::getWpsDataForView(const CardEquipment& card) {
  const ReadCardConfig* cards = ReadCardConfig::getInstance();
  auto* view = engine::make<WpsDataForView>();
  const EquipmentConfig* row = cards->getEquipmentConfigById(card.cardtypeid());
  view->cardId = card.cardid();
  view->cardTypeId = card.cardtypeid();
  view->cardClass = row ? row->getCardClass() : card.cardclass();
  view->level = card.cardlevel();
  view->exp = card.cardexp();
  // The table's star fills in only if the row exists and the card brings none.
  view->star = starsOf(row && !card.has_curstar() ? row->getCardStar() : card.curstar());

  const ReadStrenglenConfig* levels = ReadStrenglenConfig::getInstance();
  const StrengthenConfig* now = levels->getStrenglenConfigByKey(configKey(view->level, view->star));
  // Adding 1.0 makes the sum a double, so the highest int level doesn't overflow before it is
  // clamped.
  const StrengthenConfig* next = levels->getStrenglenConfigByKey(configKey(clampToInt(view->level + 1.0), view->star));
  // Experience is a running total, so progress is measured between the totals of two levels. With
  // 100 for this level, 300 for the next and 150 on the card, the bar shows 25. At the last level
  // there is no next row, and the percentage stays untouched.
  if (now && next && next->getUpExp() > now->getUpExp() && view->exp >= now->getUpExp())
    view->expPercent = shareOf(int64_t{view->exp} - now->getUpExp(), int64_t{next->getUpExp()} - now->getUpExp());
  if (!row) return view;

  view->name = row->getCardName();
  view->headImg = row->getCardHeadImg();
  view->bodyImg = row->getCardBodyImg();
  view->intro = row->getCardIntro();
  view->getWay = row->getGetWay();
  if (const ForgingConfig* forging = cards->getForgingConfigByKey(configKey(view->cardClass, view->star))) {
    view->addType = row->getCardAddType();
    view->increceType = forging->getCardIncreceType();
    view->increceBase = forging->getCardIncreceBase();
    // The value at the card's level: the base plus what the levels add.
    view->addValue =
        clampToInt(int64_t{view->increceBase} + cards->getEquipmentAddValueByCurLevel(forging, view->level));
  }
  return view;
}

// A star below 1 stays unset on the card, so the table's star is shown.
WpsDataForView* TeamLogic::getWpsDataForView(int typeId, int level, int star) {
  if (typeId < 1) return nullptr;
  CardEquipment card;
  card.set_cardtypeid(typeId);
  card.set_cardlevel(level);
  if (star >= 1) card.set_curstar(star);
  return getWpsDataForView(card);
}

WpsDataForView* TeamLogic::genWpsDataForViewInCurTeam(int position, int slot) {
  const CardEquipment* card = getEquipmentCardInCurTeam(position, slot);
  return card ? getWpsDataForView(*card) : nullptr;
}
