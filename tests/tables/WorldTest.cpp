// The tables of the package hold together: counts are right and every id that one table names exists in the other.
#include <filesystem>
#include <map>
#include <set>
#include <sstream>

#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadChargeConfig.h"
#include "data/tables/ReadFJConfig.h"
#include "data/tables/ReadGradeConfig.h"
#include "data/tables/ReadHandBookConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadSTRConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "Tables.h"

namespace {

// Keeps the cells as text, so one type can hold a row of whichever table is read.
struct Row : ConfigBase {
  std::map<int, std::string> cells;  // by position
  // The column number carries its table in front: 21014 is table 21, position 14, and % 1000
  // leaves the 14 that the tests below look up.
  void ConfigDataOut(int column, int, std::string cell, ConfigBase*) override { cells[column % 1000] = cell; }
};

// The numbers of a cell: entries joined by "|", of which only what stands before "_" counts.
std::vector<int> numbers(const std::string& cell) {
  // "8_2|11" gives 8 and 11. An empty cell gives no numbers, since the first getline already
  // fails.
  std::vector<int> all;
  std::istringstream entries(cell);
  for (std::string entry; std::getline(entries, entry, '|');) all.push_back(GetContentInt(entry));
  return all;
}

class World : public Tables {
 protected:
  // The base points both folders at the temporary one. The package path is then turned to the real
  // package, while the writable path stays temporary. Without GAME_PACKAGE the path is relative,
  // so the tests have to run from the folder that holds build/package.
  void SetUp() override {
    Tables::SetUp();
    const char* folder = getenv("GAME_PACKAGE");
    engine::files::setPackagePath(folder ? folder : "build/package");
    // The stem of a file name is its table number: 21.csv becomes 21. stoi throws on a name that
    // does not begin with a number, so such a file in ConfigFile ends the test.
    for (const auto& file : std::filesystem::directory_iterator(engine::files::packagePath() + "ConfigFile"))
      read(std::stoi(file.path().stem()));
    // With no tables the loops of the tests would have nothing to compare and would pass; this
    // stops them first.
    ASSERT_GT(tables.size(), 40u);
  }

  void read(int number) {
    ReadConfig file(number);
    auto& rows = tables[number];
    rows.resize(file.GetRowSize());
    for (Row& row : rows) file.GetOneRowData(&row);
  }

  // The distinct numbers of a column. at() throws on a row without that column, so a missing cell
  // ends the test instead of counting as 0. A table that was not read gives an empty set, and then
  // the ids that refer to it fail.
  std::set<int> ids(int table, int column = 1) {
    std::set<int> all;
    for (const Row& row : tables[table]) all.insert(GetContentInt(row.cells.at(column)));
    return all;
  }

  std::map<int, std::vector<Row>> tables;
};

}  // namespace

TEST_F(World, EveryTableDeclaresWhatItHolds) {
  for (const auto& [number, rows] : tables) {
    const std::string text = *engine::files::read("ConfigFile/" + std::to_string(number) + ".csv");
    // Two lines are no rows: the declared count and the column numbers. A text with 5 line ends
    // must therefore give 3 rows, and the last row needs its line end too.
    EXPECT_EQ(std::count(text.begin(), text.end(), '\n') - 2, static_cast<int>(rows.size())) << "table " << number;
    for (const Row& row : rows) EXPECT_EQ(row.cells.size(), rows[0].cells.size()) << "table " << number;
  }
  // said() reaches back to the mark that Tables::SetUp() logged before these tables were read, so
  // errors from reading them are found too.
  EXPECT_EQ(said().find("cfgerror"), std::string::npos) << said();
}

TEST_F(World, EveryIdExists) {
  // A line reads: table, the columns that name ids, and the ids that exist. {54, {2}, ids(53, 2)}
  // compares column 2 of table 54 with column 2 of table 53, not with its first.
  const struct {
    int table;
    std::vector<int> columns;
    std::set<int> known;
  } references[] = {
      {21, {14, 15}, ids(23)},  // a general's skills
      {21, {16}, ids(29)},      //
      {21, {17, 18, 19, 20, 21, 22}, ids(22)},
      {27, {1}, ids(26)},  // the compendium
      {27, {2}, ids(21)},  //
      {28, {2}, ids(31)},  //
      {35, {3}, ids(40)},  // recasting
      {41, {7, 8, 9, 10, 11, 12}, ids(42)},
      {54, {2}, ids(53, 2)},          // cities and their stories
      {54, {5, 23, 25}, ids(52, 2)},  //
      {93, {10}, ids(40)},            //
  };
  // 0 means that the cell names nothing, and it passes; other numbers have to be among the known
  // ones.
  for (const auto& [table, columns, known] : references)
    for (const Row& row : tables[table])
      for (const int column : columns)
        for (const int id : numbers(row.cells.at(column)))
          EXPECT_TRUE(id == 0 || known.contains(id)) << "table " << table << " column " << column << ": " << id;

  // Battle opponents are generals or others.
  for (const auto& [table, column] : {std::pair(53, 11), {54, 16}, {56, 14}})
    for (const Row& row : tables[table])
      for (const int id : numbers(row.cells.at(column)))
        EXPECT_TRUE(ids(21).contains(id) || ids(50).contains(id)) << "table " << table << ": " << id;
  // Column 3 of a bond decides whose ids column 4 lists: with "0" they come from table 31, with
  // anything else from table 21.
  for (const Row& bond : tables[22])
    for (const int id : numbers(bond.cells.at(4)))
      EXPECT_TRUE(ids(bond.cells.at(3) == "0" ? 31 : 21).contains(id)) << bond.cells.at(2) << " " << id;
}

TEST_F(World, EveryRewardExists) {
  std::map<int, std::set<int>> known = {
      {rewardGeneral, ids(21)}, {rewardProp, ids(40)}, {rewardChip, ids(42)}, {rewardBox, ids(57)}};
  // Equipment has several kinds in one table: column 3 names the kind and column 1 the id. A kind
  // gets its set when its first row comes.
  for (const Row& equipment : tables[31])
    known[GetContentInt(equipment.cells.at(3))].insert(GetContentInt(equipment.cells.at(1)));

  const std::pair<int, std::vector<int>> lists[] = {{33, {4}}, {43, {9}}, {54, {27}}, {56, {19}},      {57, {13}},
                                                    {81, {5}}, {82, {6}}, {94, {4}},  {102, {6, 7, 8}}};
  for (const auto& [table, columns] : lists)
    for (const Row& row : tables[table])
      for (const int column : columns) {
        std::istringstream entries(row.cells.at(column));
        for (std::string entry; std::getline(entries, entry, '|');) {
          // "6-1001-3" is type 6, id 1001, three of it. A fourth number, as in "1-1003-1-1", is
          // not read. An entry that breaks off early leaves count at 0 and fails on that as well.
          int type = 0, id = 0, count = 0;
          EXPECT_EQ(sscanf(entry.c_str(), "%d-%d-%d", &type, &id, &count), 3) << entry;
          EXPECT_GT(count, 0) << entry;
          // A type with a table needs an id from it. The others must lie between rewardSilver and
          // rewardArmyPay and carry id 0. contains() is asked first because known[type] would add
          // an empty set for an unknown type.
          EXPECT_TRUE(known.contains(type) ? known[type].contains(id)
                                           : type >= rewardSilver && type <= rewardArmyPay && id == 0)
              << "table " << table << ": " << entry;
        }
      }
}

TEST_F(World, TheReadersFindWhatTheProgramAsksFor) {
  auto* cards = ReadCardConfig::getInstance();
  cards->createCardConfig();
  ReadSkillConfig skills;
  skills.createSkillConfig();
  ReadStrenglenConfig growth;
  growth.createStrenglenConfig();

  // The starting generals, the companions that follow a main general, and the cast of the opening battle.
  for (const int id : {1003, 1005, 3012, 2003, 1041, 1049,  1052,  2042,  2045, 2046, 3042,
                       3044, 3045, 1008, 6001, 6002, 20001, 20002, 20003, 1026, 5001})
    EXPECT_TRUE(cards->getGeneralConfigById(id)) << id;
  for (const int id : {8, 28, 29, 30, 31, 38, 44, 47, 49, 71, 74}) EXPECT_TRUE(skills.getSkillAConfigById(id)) << id;

  for (const GeneralConfig& general : cards->getGeneralConfigs()) {
    EXPECT_GT(cards->getGeneralForceByCurStarStageLevel(general.getCardId(), general.getCardStar(), 0, 1), 100);
    EXPECT_GT(cards->getGeneralConfigById(general.getCardId())->getCardCountryName(), "");
  }
  for (int star = 1; star <= 10; ++star) {
    for (int stage = 0; stage <= growth.getCardMaxStageByStar(star); ++stage) {
      EXPECT_TRUE(cards->getGeneralClassConfigByKey(configKey(star, stage))) << star << " " << stage;
      // The cap must allow at least ten levels per star at whatever stage: with 3 stars, 30 or
      // more.
      EXPECT_GE(growth.getCardMaxLevelByStarStage(star, stage), star * 10);
    }
    for (int kind = 2; kind <= 5; ++kind) EXPECT_TRUE(cards->getForgingConfigByKey(configKey(kind, star)));
    EXPECT_TRUE(cards->getRescatingMaterailConfigById(star));
  }

  ReadHandBookConfig book;
  book.createHandBookConfig();
  int listed = 0;
  for (int country = 0; country < book.getHandBookCountryCount(); ++country)
    listed += book.getHeroHandBookCount(country);
  // The countries together list as many as there are generals; one that is left out or entered
  // twice shifts the sum.
  EXPECT_EQ(listed, cards->getGeneralConfigs().size());
  for (int kind = 2; kind <= 5; ++kind) EXPECT_GT(book.getWpsHandBookCount(kind), 5);
  ReadCardConfig::deleteInstance();

  ReadShopConfig shop;
  shop.createShopConfig();
  for (const int id : {shop.getWAR_TIME_PROP_ID(), shop.getWAR_REFRESH_PROP_ID(), shop.getJXL_PROP_ID(),
                       shop.getCARD_EXTENDS_PROP_ID(), shop.getOPEN_TEAM3_PROP_ID(), shop.getOPEN_TEAM4_PROP_ID(),
                       shop.getBUY_ENERGY_PROP_ID(), shop.getBUY_COURAGE_PROP_ID(), shop.getBUY_WARTIME_PROP_ID(),
                       shop.getUP_STAR_ID(), 1071})
    EXPECT_TRUE(shop.getItemConfigById(id)) << id;
  for (const auto* props : {&shop.EnergyProps, &shop.CourageProps, &shop.SilverProps, &shop.GeneralExpProps})
    EXPECT_FALSE(props->empty());
  EXPECT_TRUE(shop.getShopItemConfigByTimes(1));

  ReadPlayerConfig player;
  player.createPlayerConfig();
  for (int feature = 0; feature <= 18; ++feature) EXPECT_GT(player.getOpenLevelByIdx(feature), 0) << feature;
  for (int level = 1; level <= player.getMaxLevel(); ++level)
    EXPECT_TRUE(player.getPlayerConfigByLevel(level)) << level;
  EXPECT_GT(player.getNameCount(), 20);

  ReadGradeConfig grades;
  grades.createGradeConfig();
  for (int grade = 1; grade <= grades.getMaxGrade(); ++grade) EXPECT_NE(grades.getGradePinNameByGrade(grade), "");
  ReadFJConfig slots;
  slots.createReadFJConfig();
  for (int slot = 0; slot < 7; ++slot) EXPECT_TRUE(slots.getReadFJConfigByIdx(slot)) << slot;
  ReadChargeConfig charge;
  charge.createChargeConfig();
  for (int level = 0; level <= charge.getMaxVipLevel(); ++level)
    EXPECT_TRUE(charge.getVipConfigByLevel(level)) << level;
  // Joined, so it is enough that one of the two has words.
  EXPECT_NE(charge.getFirstChargeGifts() + charge.getChargeIntro(), "");

  ReadSTRConfig texts;
  texts.createSTRConfig();
  // The texts come as C strings: EXPECT_STRNE compares their characters, where EXPECT_NE would
  // compare addresses.
  for (const char* key :
       {"RECHARGEACT_TXT", "CONSUMEACT_TXT", "YINGFANG_TXT", "RISESSTAR_TXT", "RECAST_TXT", "WUJI_TXT", "SHENGXING_TXT",
        "RANK_TXT", "BUZHEN_TXT", "SMITHY_TXT", "TASKLIST_TXT", "APPEND_HELP_TXT", "ACC_AUOUT_US_TXT",
        "ACC_GAME_QQ_TXT", "ACC_KF_QQ_TXT", "ACC_GAME_WEBSITE_TXT", "ACC_KF_EMAIL_TXT", "ACC_KF_TEL_TXT", "HELP_TXT"})
    EXPECT_STRNE(texts.getHelpTxtByKey(key), "") << key;
  EXPECT_STRNE(texts.getHelpTxt("local", "1.0"), "");
}
