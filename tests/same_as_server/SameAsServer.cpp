// Play runs load this. It compares the client's numbers, bag and current team with those of the sample server, and
// fails the run when they differ for long: then a reply was not booked, or something was paid twice.
//
// The client's singletons are those of the product's library only where that was loaded for everybody: JavaApp.cpp.
#include <algorithm>
#include <map>
#include <set>
#include <stdexcept>

#include "app/flow/NetworkDialogs.h"
#include "app/flow/StateManager.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadShopConfig.h"
#include "engine/Clock.h"
#include "engine/Driver.h"
#include "runner/Comparison.h"
#include "server/Belongings.h"
#include "server/Mischief.h"
#include "shop/ShopLogic.h"
#include "team/TeamLogic.h"

namespace {

constexpr double patience = 10;  // seconds of the clock, without those in which a reply is awaited

std::string text(const std::string& words) { return words; }
std::string text(int64_t number) { return std::to_string(number); }

struct Pair {
  std::string client, server;
  bool differs() const { return client != server; }
};
class Table : public std::map<std::string, Pair> {
 public:
  template <class Client, class Server>
  void add(const std::string& name, const Client& client, const Server& server) {
    (*this)[name] = {text(client), text(server)};
  }
};

void addNumbers(Table& table, const Player& me, const server::Belongings& his) {
  const PlayerValue& value = his.value;
  table.add("name", me.getNickname(), value.nickname());
  table.add("portrait", me.getImage(), value.image());
  table.add("silver", me.getCoinCount(), value.coin());
  table.add("gold", me.getGoldCount(), value.gold());
  table.add("salary", me.getSalaryValue(), value.salaryvalue());
  table.add("refining", me.getRefineCount(), value.refinevalue());
  table.add("knowledge", me.getKnowledgeCount(), value.knowledgevalue());
  table.add("army pay", me.getArmyFeeValue(), value.armyfeevalue());
  table.add("reputation", me.getReputionValue(), value.reputionvalue());
  table.add("level", me.getLevel(), value.level());
  // The server counts from the first level, the client from the start of this one. With 250 in
  // all, 200 for the earlier levels and 500 for the next, both sides must show 50 of 300.
  table.add("experience", me.getExp(), value.exp() - value.expmaxprelevel());
  table.add("experience of the level", me.getExpMax(), value.expmax() - value.expmaxprelevel());
  table.add("VIP level", me.getVipLevel(), value.viplv());
  table.add("guild's level", me.getArmyLv(), value.armylv());
  table.add("energy", me.getEnergyCur(), value.energy());
  table.add("most energy", me.getEnergyMax(), value.energymax());
  table.add("courage", me.getCourageCur(), value.courage());
  table.add("most courage", me.getCourageMax(), value.couragemax());
  table.add("cards", me.getCardCount(), his.generals.size() + his.equipments.size());
  table.add("extensions of the barracks", me.getExtPackageCount(), value.extpackagecount());
  table.add("teams", me.getTeamNum(), value.teamnum());

  const PlayerWarInfo& war = *me.getWarInfo();
  table.add("war: merit", war.getCourageValue(), value.warinfo().couragevalue());
  // A grade of 0 on the server compares as 1.
  table.add("war: grade", war.getGrade(), std::max(1, value.warinfo().grade()));
  table.add("war: fights left", war.getRemainWarTime(), value.warinfo().remainwartime());
  table.add("war: most fights", war.getMaxWarTimes(), value.warinfo().maxwartimes());
}

void addBag(Table& table, const ShopLogic& shop, const server::Belongings& his) {
  // The client knows that its bag is old. Without these rows, follow() also drops its doubts about
  // props.
  if (shop.getNeedUpdateBag()) return;
  // The client's amount comes first, the server's second, each summed by id, as one prop may fill
  // several slots: 3 and 2 in the client match 5 on the server. A prop that only one side has
  // stands against 0.
  std::map<int, std::pair<int, int>> amounts;
  for (int i = 0; i < shop.getBagShopCount(); ++i) {
    const ItemConfig* prop = shop.getBagItemByIdx(i);
    amounts[prop ? prop->getId() : 0].first += shop.getBagItemCountByIdx(i);
  }
  for (const Item& item : his.bag) amounts[item.icid()].second += item.amount();
  for (const auto& [id, amount] : amounts) table.add("prop " + std::to_string(id), amount.first, amount.second);
}

template <class Card>
void addCard(Table& table, const std::string& place, const Card& client, const Card& server) {
  table.add(place, client.cardid(), server.cardid());
  table.add(place + "'s level", client.cardlevel(), server.cardlevel());
  table.add(place + "'s star", client.curstar(), server.curstar());
}

void addTeam(Table& table, TeamLogic& logic, const server::Belongings& his) {
  table.add("current team", logic.getCurTeam(), his.teams.curteam());
  const TEAM_STRUCT* team = logic.getCurTeamData();
  for (const Team& entry : his.teams.teams()) {
    // The server's entries carry a team number and may belong to other teams, while the client's
    // data at hand is that of the current one.
    if (!team || entry.teamno() != logic.getCurTeam()) continue;
    // Places count from 1; at() throws for one outside the team instead of reading beyond it.
    const TEAM_ITEM_STRUCT& item = team->items.at(entry.cardindex() - 1);
    const std::string general = "general " + std::to_string(entry.cardindex());
    addCard(table, general, item.general, entry.general());
    table.add(general + "'s stage", item.general.curclass(), entry.general().curclass());
    table.add(general + "'s experience", item.general.cardexp(), entry.general().cardexp());
    addCard(table, general + "'s weapon", item.equipments[0], entry.weapon());
    addCard(table, general + "'s armour", item.equipments[1], entry.armor());
    addCard(table, general + "'s horse", item.equipments[2], entry.horse());
    addCard(table, general + "'s treasure", item.equipments[3], entry.treasure());
    // As many places as the client has, filled with 0, so a deputy that the server lacks is
    // compared with no card.
    std::array<int, std::tuple_size_v<decltype(item.fjGenerals)>> deputies{};
    for (const Assistant& deputy : entry.assilist()) deputies.at(deputy.cardindex2() - 1) = deputy.general().cardid();
    for (size_t i = 0; i < deputies.size(); ++i)
      table.add(general + "'s deputy " + std::to_string(i + 1), item.fjGenerals[i].cardid(), deputies[i]);
    // Force and command are compared only when the client's team is up to date and the place has a
    // general.
    if (logic.getNeedUpdateCurTeam() || !entry.has_general()) continue;
    table.add(general + "'s force", item.force, entry.force());
    table.add(general + "'s command", item.command, entry.command());
  }
}

bool isInGame() {
  const engine::Scene* scene = engine::Director::get().runningScene();
  return scene && engine::className(*scene) == "VarnelGameSence";
}

// A spinner or a dialog of the network is up: the client knows that its state is old.
bool isCutOff() {
  const auto* manager = stateManager::peekInstance();
  const engine::Layer* scene = manager ? manager->getCurrentScene() : nullptr;
  return scene && std::ranges::count(scene->getChildren(), networkDialogZ, &engine::Node::getZOrder) > 0;
}

// look() notes the present differences as doubts, follow() lets them age and throws once one has
// lasted, and excuse() exempts rows that a deliberate change has altered. All three rest on
// compare(), which builds a fresh table each time.
class SameAsServer : public Comparison {
 public:
  explicit SameAsServer(server::Server& server) : server_(server) {}

  void look(const std::string& place) override {
    // An older doubt keeps its place and its age.
    for (const auto& [name, values] : differences()) doubts_.try_emplace(name, Doubt{place});
  }

  bool follow() override {
    // Runs before the early return, so that time without doubts is not charged to a later one.
    const double passed = engine::clock::now() - std::exchange(now_, engine::clock::now());
    if (doubts_.empty()) return false;
    const Table found = differences();
    // What agrees again loses its age too; if it differs later, it starts from 0.
    std::erase_if(doubts_, [&](const auto& doubt) { return !found.contains(doubt.first); });
    // While a reply is awaited, the doubts stay but do not age.
    if (engine::clock::busy()) return !doubts_.empty();
    std::string lasting;
    for (auto& [name, doubt] : doubts_) {
      doubt.age += passed;
      // Calls 4 seconds apart bring the age to 4, 8 and 12; the third passes the limit.
      if (doubt.age < patience) continue;
      const auto& [client, server] = found.at(name);
      lasting += "\n  " + name + ": " + client + " in the client, " + server + " on the server, seen at " + doubt.place;
    }
    if (!lasting.empty()) throw std::runtime_error("client and server differ" + lasting);
    return !doubts_.empty();
  }

  // Runs the change and excuses each row that is new or whose server value it altered, until both
  // sides agree again. Rows that it did not touch are still watched.
  void excuse(const std::function<void()>& change) override {
    const Table before = compare();
    change();
    for (const auto& [name, values] : compare())
      if (const auto old = before.find(name); old == before.end() || old->second.server != values.server)
        excused_.insert(name);
  }

 private:
  struct Doubt {
    std::string place;
    double age = 0;
  };

  Table compare() {
    Table table;
    if (!isInGame()) return table;
    // Held until the return, because the rows are read from the server's own objects.
    const auto guard = server_.lock();
    const Player* me = Player::peekInstance();
    // Without a player the search is for 0; if nobody has that id, the row below sets 0 against
    // -1.
    const auto his = std::ranges::find(server_.players(), me ? me->getIdentity() : 0, &server::Player::id);
    const bool isKnown = his != server_.players().end();
    table.add("player", me ? me->getIdentity() : 0, isKnown ? his->id : -1);
    // A client without a name yet, or a player unknown to the server, is compared by identity
    // alone.
    if (!isKnown || me->getNickname().empty()) return table;
    const server::Belongings& belongings = server::belongingsOf(*his);
    addNumbers(table, *me, belongings);
    if (const auto* shop = ShopLogic::peekInstance()) addBag(table, *shop, belongings);
    if (auto* team = TeamLogic::peekInstance()) addTeam(table, *team, belongings);
    return table;
  }

  Table differences() {
    // An empty table makes follow() forget its doubts, so after a cut connection the count starts
    // anew.
    if (isCutOff()) return {};
    Table table = compare();
    // Once the server has misled the client, whatever differs is excused until it agrees once
    // more.
    const bool isMisled = server_.state<server::Mischief>().hasMisled;
    std::erase_if(table, [&](const auto& row) {
      const auto& [name, values] = row;
      if (!values.differs())
        excused_.erase(name);  // has been loaded again
      else if (isMisled)
        excused_.insert(name);
      // Looked up after the branches above, so a row excused just now is already left out.
      return !values.differs() || excused_.contains(name);
    });
    return table;
  }

  server::Server& server_;
  double now_ = 0;
  std::map<std::string, Doubt> doubts_;
  std::set<std::string> excused_;
};

}  // namespace

// C linkage keeps the name plain, so it can be looked up in the loaded library. The caller owns
// the object, and the server must outlive it, as only a reference is kept.
extern "C" Comparison* makeComparison(server::Server& server) { return new SameAsServer(server); }
