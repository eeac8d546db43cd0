/*
 * Holds the player's teams, sends the requests that change them and merges the replies. A whole
 * load passes through fillAll, which starts from empty teams; other replies go through updataTeam
 * or fillTeams and overwrite just the positions they name. Changes at a position share one path,
 * change, which merges the reply, applies the change, runs the caller's Then and finally announces
 * TEAM_VALUE_CHANGE. Positions, slots and team indexes count from 0 here but from 1 in messages
 * and in CurTeam. NeedUpdateCurTeam marks stale figures: updateTeamIfNeed acts on it, and
 * curTeamResponse and fillAll clear it.
 */
#include "team/TeamLogic.h"

#include "app/MusicManager.h"
#include "data/EventHub.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "data/tables/ReadFJConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"

template <class List>
static auto* at(List& list, int index) {
  // ssize is signed, so a negative index is compared correctly and gives null.
  return index >= 0 && index < std::ssize(list) ? &list[index] : nullptr;
}

template <class List>
static auto* numbered(List& list, int number) {  // from 1, as the server counts
  // 1 gives the first element; 0, which an unset number reads as, gives null, and so does a number
  // past the end.
  return number > 0 ? at(list, number - 1) : nullptr;
}

template <class Card>
static const Card* orNull(const Card* card) {
  // An empty place holds a card with id 0, and callers get null for it.
  return card && card->cardid() > 0 ? card : nullptr;
}

// ---- A team

const TEAM_ITEM_STRUCT* TEAM_STRUCT::getItem(int position) const {
  const TEAM_ITEM_STRUCT* item = at(items, position);
  return item && item->general.cardid() > 0 ? item : nullptr;
}

const TEAM_ITEM_STRUCT* TEAM_STRUCT::findGeneral(int cardId) const {
  // Empty positions have id 0, so without the check for cardId > 0 a search for 0 would find one.
  // The pointer leads into items, and getGeneralCardPosInTeam works out the position from that.
  for (const TEAM_ITEM_STRUCT& item : items)
    if (cardId > 0 && item.general.cardid() == cardId) return &item;
  return nullptr;
}

const CardGeneral* TEAM_STRUCT::getCurFjByIdx(int position, int deputySlot) const {
  // Going through getItem means that deputies of a position without a general aren't reported.
  const TEAM_ITEM_STRUCT* item = getItem(position);
  return item ? orNull(at(item->fjGenerals, deputySlot)) : nullptr;
}

int TEAM_STRUCT::getHeroFjNumb(int position) const {
  const TEAM_ITEM_STRUCT* item = getItem(position);
  return item ? std::ranges::count_if(item->fjGenerals, [](const CardGeneral& card) { return card.cardid() > 0; }) : 0;
}

// ---- The current team

TeamLogic::TeamLogic() {
  EventHub::getInstance()->addObserver(this, &TeamLogic::memberHasChanged, "WUJI_INFO_UPDATA");  // by a dancer
}

// CurTeam counts from 1, so 0 means that nothing is loaded. getCurTeamData indexes teams with
// CurTeam - 1 and depends on these bounds.
bool TeamLogic::isTeamValid() const {
  return TeamCount > 0 && TeamCount <= static_cast<int>(teams.size()) && CurTeam > 0 && CurTeam <= TeamCount;
}

// Points into teams, whose contents the next reply overwrites in place, so copy what has to
// outlast a request.
TEAM_STRUCT* TeamLogic::getCurTeamData() { return isTeamValid() ? &teams[CurTeam - 1] : nullptr; }

const CardGeneral* TeamLogic::getGeneralCardInCurTeam(int position) {
  const TEAM_STRUCT* team = getCurTeamData();
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(position) : nullptr;
  return item ? &item->general : nullptr;
}

const CardEquipment* TeamLogic::getEquipmentCardInCurTeam(int position, int slot) {
  const TEAM_STRUCT* team = getCurTeamData();
  // Uses at rather than getItem, so equipment is found even at a position where no general stands.
  const TEAM_ITEM_STRUCT* item = team ? at(team->items, position) : nullptr;
  return item ? orNull(at(item->equipments, slot)) : nullptr;
}

int TeamLogic::getNewOpenUsCountByIdx(int position) {
  const TEAM_STRUCT* team = getCurTeamData();
  const TEAM_ITEM_STRUCT* item = team ? at(team->items, position) : nullptr;
  return item ? item->unlockSkillAmount : 0;
}

// The sum over the other four positions.
int TeamLogic::getNewOpenUsCountOutOfIdx(int position) {
  int count = 0;
  for (int other = 0; other < 5; ++other)
    if (other != position) count += getNewOpenUsCountByIdx(other);
  return count;
}

// ---- Where a card stands

std::vector<int> TeamLogic::teamsToSearch(bool onlyCurrent) const {
  // The current team comes first, so its place is the one reported for a card that stands in
  // several teams. With CurTeam 2 the order is 1, 0, 1, 2, 3; the repetition does no harm. With
  // onlyCurrent and no valid team the list is empty and nothing is found.
  std::vector<int> indexes;
  if (isTeamValid()) indexes.push_back(CurTeam - 1);
  for (int index = 0; !onlyCurrent && index < std::ssize(teams); ++index) indexes.push_back(index);
  return indexes;
}

TeamLogic::CardPlace TeamLogic::getGeneralCardPosInTeam(int cardId, bool onlyCurrent) const {
  for (const int index : teamsToSearch(onlyCurrent))
    if (const TEAM_ITEM_STRUCT* item = teams[index].findGeneral(cardId))
      return {index, static_cast<int>(item - teams[index].items.data())};
  return {};
}

TeamLogic::CardPlace TeamLogic::getEquipmentCardPosInTeam(int cardId, bool onlyCurrent) const {
  // Empty slots have id 0, hence the check of cardId here too. A default CardPlace means that it
  // wasn't found.
  for (const int index : teamsToSearch(onlyCurrent))
    for (int position = 0; position < 5; ++position)
      for (int slot = 0; slot < 4; ++slot)
        if (cardId > 0 && teams[index].items[position].equipments[slot].cardid() == cardId)
          return {index, position, slot};
  return {};
}

// ---- What is open

static int positionOpenLevel(int position) {
  static constexpr const char* keys[] = {"TEAM_POS_3", "TEAM_POS_4", "TEAM_POS_5"};
  // The first two positions need levels 0 and 1, and position 2 takes the first key. Callers have
  // to keep position within 0 to 4.
  return position < 2 ? position : ReadPlayerConfig::getInstance()->getOpenLevelByKey(keys[position - 2]);
}

// Gives the level still to be reached, or 0 when it is open: for a required 20, a player of level
// 18 gets 20 and one of level 20 gets 0.
static int lockedUntil(int level) { return Player::getInstance()->getLevel() < level ? level : 0; }

// True while the index is below the player's number of teams: with 2 teams, 0 and 1 give true, 2
// and 3 give false.
bool TeamLogic::getTeamIsLock(int teamIndex) const { return teamIndex < Player::getInstance()->getTeamNum(); }

int TeamLogic::getTeamHeroIsLock(int position) const {
  // A position outside 0 to 4 gives 0, the same answer as an open one.
  return position >= 0 && position < 5 ? lockedUntil(positionOpenLevel(position)) : 0;
}

int TeamLogic::getUpHeroByLevel(int playerLevel) const {
  // Stops at the first closed position, so the levels are expected to rise with the position.
  // Testing open < 5 first keeps positionOpenLevel from reading past its keys.
  int open = 0;
  while (open < 5 && playerLevel >= positionOpenLevel(open)) ++open;
  return open;
}

static const FJConfig* deputyRow(int slot) {
  ReadFJConfig* table = ReadFJConfig::getInstance();
  table->createReadFJConfig();
  return table->getReadFJConfigByIdx(slot);
}

int TeamLogic::getFjOpenLv(int deputySlot) {
  if (const FJConfig* row = deputyRow(deputySlot)) return row->getOpenLv();
  // Used when the table has no row for the slot: 16 for the first row of three, 32 for the second,
  // 64 for the last slot.
  return deputySlot <= 2 ? 16 : deputySlot <= 5 ? 32 : 64;
}

int TeamLogic::getFjLockLv(int deputySlot) const { return lockedUntil(getFjOpenLv(deputySlot)); }

TeamLogic::DeputyBonus TeamLogic::getFjAddInfo(int deputySlot) {
  // The first percentage above 0 counts for every attribute that the row's flag names. A row
  // without one falls through to the values below, just like a missing row.
  if (const FJConfig* row = deputyRow(deputySlot))
    for (const int percent : {row->getWlAdd(), row->getZlAdd(), row->getTsAdd()})
      if (percent > 0) return {row->getFlag(), percent};
  // The digits of the first number are the attributes raised: slot 4 has 13 and 7, so attributes 1
  // and 3 rise by 7 percent. Slots beyond the seven get a default bonus.
  static constexpr DeputyBonus otherwise[] = {{1, 10}, {2, 10}, {3, 10}, {12, 7}, {13, 7}, {23, 7}, {123, 5}};
  const DeputyBonus* bonus = at(otherwise, deputySlot);
  return bonus ? *bonus : DeputyBonus{};
}

// Stores the price that getOpenTeamEnoughCoin compares with, so it has to run before that. Index 2
// is priced by the prop for team 3, any other index by the one for team 4.
void TeamLogic::calculatOpenTeamCoin(int teamIndex) {
  const ReadShopConfig* props = ReadShopConfig::getInstance();
  const ItemConfig* opener =
      props->getItemConfigById(teamIndex == 2 ? props->getOPEN_TEAM3_PROP_ID() : props->getOPEN_TEAM4_PROP_ID());
  OpenTeamCornType = opener ? opener->getCoinType() : 0;
  OpenTeamCornValue = opener ? opener->getCoinValue() : 0;
}

bool TeamLogic::getOpenTeamEnoughCoin() const {
  const Player* player = Player::getInstance();
  switch (OpenTeamCornType) {
    case coinGold:
      return player->getGoldCount() >= OpenTeamCornValue;
    case coinSilver:
      return player->getCoinCount() >= OpenTeamCornValue;
    // A coin type other than these two counts as not affordable.
    default:
      return false;
  }
}

// ---- From the server

static void fillItem(TEAM_ITEM_STRUCT* item, const Team& entry) {
  // An entry without a general empties the position: general() then returns a default card with id
  // 0, and the figures are set to 0 instead of keeping those of the one who left.
  const bool filled = entry.has_general();
  item->general = entry.general();
  item->force = filled ? entry.force() : 0;
  item->intelligence = filled ? entry.intelligence() : 0;
  item->command = filled ? entry.command() : 0;
  item->normalAttackValue = filled ? entry.normalattackvalue() : 0;
  item->skillAttackValue = filled ? entry.skillattackvalue() : 0;
  item->normalDefenseValue = filled ? entry.normaldefensevalue() : 0;
  item->skillDefenseValue = filled ? entry.skilldefensevalue() : 0;
  item->unlockSkillAmount = filled ? entry.unlockskillamount() : 0;
  if (filled) {
    item->possessedGcid = entry.possessedgcid();
    // A bond that the entry doesn't name keeps its former value.
    if (entry.has_us1()) item->us[0] = entry.us1();
    if (entry.has_us2()) item->us[1] = entry.us2();
    if (entry.has_us3()) item->us[2] = entry.us3();
    if (entry.has_us4()) item->us[3] = entry.us4();
    if (entry.has_us5()) item->us[4] = entry.us5();
    if (entry.has_us6()) item->us[5] = entry.us6();
  }
  // An equipment that isn't named stays; deputies that aren't named are gone.
  if (entry.has_weapon()) item->equipments[0] = entry.weapon();
  if (entry.has_armor()) item->equipments[1] = entry.armor();
  if (entry.has_horse()) item->equipments[2] = entry.horse();
  if (entry.has_treasure()) item->equipments[3] = entry.treasure();
  for (CardGeneral& deputy : item->fjGenerals) deputy.Clear();
  for (const Assistant& deputy : entry.assilist())
    if (CardGeneral* slot = numbered(item->fjGenerals, deputy.cardindex2())) *slot = deputy.general();
}

// The reply's type is left open because AllTeam and TeamResponse both pass through here.
static void fillTeams(std::array<TEAM_STRUCT, 4>* teams, const auto& reply) {
  for (const Team& entry : reply.teams()) {
    TEAM_STRUCT* team = numbered(*teams, entry.teamno());
    TEAM_ITEM_STRUCT* item = team ? numbered(team->items, entry.cardindex()) : nullptr;
    // Entries whose team or position number is out of range are passed over.
    if (!item) continue;
    fillItem(item, entry);
    // The reply has a single speed, which goes to each team that it names.
    team->speed = reply.speed();
  }
}

// Fills the caller's team and neither touches teams nor announces anything. The entries' team
// numbers are ignored, so the reply has to be about one team.
void TeamLogic::genTeamData(const TeamResponse& reply, TEAM_STRUCT* team) {
  for (const Team& entry : reply.teams())
    if (TEAM_ITEM_STRUCT* item = numbered(team->items, entry.cardindex())) fillItem(item, entry);
  team->speed = reply.speed();
}

static void tellChange() { EventHub::getInstance()->pushEvent("TEAM_VALUE_CHANGE"); }

template <class Reply>
void TeamLogic::fillAll(const Reply& reply) {
  // Emptied first because fillItem keeps equipment and bonds that an entry doesn't name, and old
  // ones would survive a full load.
  teams = {};
  TeamCount = reply.teamcount();
  CurTeam = reply.curteam();
  NeedUpdateCurTeam = 0;
  fillTeams(&teams, reply);
  tellChange();
}

void TeamLogic::setAllTeam(const AllTeam& load) { fillAll(load); }

void TeamLogic::updataTeam(const TeamResponse& reply) {
  fillTeams(&teams, reply);
  // The speed may have changed though no entry names the current team. has_speed keeps a missing
  // value from being taken as 0.
  if (TEAM_STRUCT* team = getCurTeamData(); team && reply.has_speed()) team->speed = reply.speed();
}

void TeamLogic::curTeamResponse(const TeamResponse& reply) {
  updataTeam(reply);
  NeedUpdateCurTeam = 0;
  tellChange();
}

// ---- Requests

TeamRequest TeamLogic::aboutCurrentTeam() const {
  TeamRequest message;
  message.set_teamno(CurTeam);
  return message;
}

void TeamLogic::updateTeamIfNeed() {
  if (!isTeamValid())
    allTeamRequest();
  else if (NeedUpdateCurTeam)
    curTeamRequest();
}

// Tiles and pages show the figures that a member has in the team, whichever screen he grows on.
void TeamLogic::memberHasChanged() {
  // Marked before asking, so that if no reply comes the mark remains and updateTeamIfNeed asks
  // again later.
  NeedUpdateCurTeam = 1;
  if (isTeamValid()) requestQuietly(cmd::team, aboutCurrentTeam(), this, &TeamLogic::curTeamResponse);
}

void TeamLogic::curTeamRequest() {
  // Without a valid team there is no number to ask for, so everything is loaded.
  if (!isTeamValid()) return allTeamRequest();
  request(cmd::team, aboutCurrentTeam(), this, &TeamLogic::curTeamResponse);
}

void TeamLogic::allTeamRequest(Then over) {
  const auto arrived = [this, over](const TeamResponse& reply) {
    fillAll(reply);
    over();
  };
  // `over` runs after a failure as well, so that a caller waiting for the load can go on.
  request(cmd::allTeams, {}, this, arrived, onFailure([over] { over(); }));
}

void TeamLogic::changeTeamRequest(int teamIndex, Then then) {
  TeamRequest message;
  message.set_teamno(teamIndex + 1);
  request(cmd::changeTeam, message, this, [this, teamIndex, then](const TeamResponse& reply) {
    // Set before updataTeam, which gives the reply's speed to whichever team is current. It is set
    // only on the reply, so a failed request leaves the old team in place.
    CurTeam = teamIndex + 1;
    updataTeam(reply);
    then();
    tellChange();
  });
}

void TeamLogic::activeTeamRequest() {
  const auto done = [this](const TeamResponse& reply) {
    fillTeams(&teams, reply);  // its speed is the new team's, not the current one's
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    // The player's count goes up first, since TeamCount is then read from it. CurTeam stays, so
    // the new team isn't switched to.
    Player::getInstance()->addTeamNumb();
    TeamCount = Player::getInstance()->getTeamNum();
    tellChange();
  };
  request(cmd::openTeam, {}, this, done);
}

// Positions count from 1 in the message: position 0 is sent as 1.
TeamRequest TeamLogic::place(int position, int cardId) const {
  TeamRequest message = aboutCurrentTeam();
  message.set_cardindex(position + 1);
  message.set_cardid(cardId);
  return message;
}

// A change at a position. The reply tells of its consequences, but not always of the change itself, so that is made
// here.
void TeamLogic::change(TeamCommand command, const TeamRequest& message, std::function<void(TEAM_ITEM_STRUCT&)> apply,
                       Then then) {
  // The message is captured by value, so the change lands in the team and position it was sent
  // for, even if the player has switched teams meanwhile. `apply` comes after updataTeam because
  // fillItem clears deputies that the reply doesn't name and would wipe out a change made earlier.
  request(command, message, this, [=, this](const TeamResponse& reply) {
    updataTeam(reply);
    TEAM_STRUCT* team = numbered(teams, message.teamno());
    if (TEAM_ITEM_STRUCT* item = team ? numbered(team->items, message.cardindex()) : nullptr) apply(*item);
    then();
    tellChange();
  });
}

void TeamLogic::putHero(TeamCommand command, int position, const CardGeneral& card, Then then) {
  const auto put = [card](TEAM_ITEM_STRUCT& item) {
    (item.general = card).set_state(CardState::inTeam);
    MusicManager::getInstance()->play(soundChangeGeneral, 1);
  };
  change(command, place(position, card.cardid()), put, std::move(then));
}

void TeamLogic::upHeroRequest(int position, const CardGeneral& card, Then then) {
  putHero(cmd::placeGeneral, position, card, std::move(then));
}

void TeamLogic::changeHeroRequest(int position, const CardGeneral& card, Then then) {
  putHero(cmd::replaceGeneral, position, card, std::move(then));
}

void TeamLogic::useWpsRequest(int position, int slot, const CardEquipment& card) {
  TeamRequest message = place(position, card.cardid());
  // Slots 0 to 3 are sent as types 2 to 5, so a weapon is 2 and a treasure 5; unUseWpsRequest has
  // to use the same shift.
  message.set_equipmenttype(slot + 2);
  const auto equip = [=](TEAM_ITEM_STRUCT& item) {
    if (CardEquipment* place = at(item.equipments, slot)) (*place = card).set_state(CardState::inTeam);
  };
  // The guide is cued as the Then, once the card is in its slot but before the change is
  // announced.
  change(cmd::equip, message, equip, [] {
    guide::cueFirst({{guide::weapon, 3, "GENGHUANWUQI:4"},
                     {guide::armour, 1, "GENGHUANFANGJU:2"},
                     {guide::horse, 1, "GENGHUANZUOJI:2"},
                     {guide::treasure, 13, "JINRUHECHENG:14"}},
                    guide::Hole::on);
  });
}

void TeamLogic::unUseWpsRequest(int position, int slot, int cardId, Then then) {
  TeamRequest message = place(position, cardId);
  message.set_equipmenttype(slot + 2);
  const auto takeOff = [slot](TEAM_ITEM_STRUCT& item) {
    // Clearing sets the id to 0, which orNull reports as an empty slot.
    if (CardEquipment* place = at(item.equipments, slot)) place->Clear();
  };
  change(cmd::unequip, message, takeOff, std::move(then));
}

void TeamLogic::putFj(TeamCommand command, int position, int deputySlot, const CardGeneral& card) {
  TeamRequest message = place(position, card.cardid());
  // cardindex is the general's position and cardindex2 the deputy's slot, both from 1: position 1
  // with slot 3 is sent as 2 and 4.
  message.set_cardindex2(deputySlot + 1);
  change(command, message, [=](TEAM_ITEM_STRUCT& item) {
    // Deputies get a state of their own, unlike the generals and equipment that are marked inTeam.
    if (CardGeneral* place = at(item.fjGenerals, deputySlot)) (*place = card).set_state(CardState::asDeputy);
  });
}

void TeamLogic::upFjRequest(int position, int deputySlot, const CardGeneral& card) {
  putFj(cmd::placeDeputy, position, deputySlot, card);
}

void TeamLogic::changeFjRequest(int position, int deputySlot, const CardGeneral& card) {
  putFj(cmd::replaceDeputy, position, deputySlot, card);
}

void TeamLogic::downFjRequest(int position, int deputySlot, int cardId, Then then) {
  TeamRequest message = place(position, cardId);
  message.set_cardindex2(deputySlot + 1);
  const auto remove = [deputySlot](TEAM_ITEM_STRUCT& item) {
    // The slot is cleared by its index; the card's id serves the message alone.
    if (CardGeneral* place = at(item.fjGenerals, deputySlot)) place->Clear();
  };
  change(cmd::removeDeputy, message, remove, std::move(then));
}
