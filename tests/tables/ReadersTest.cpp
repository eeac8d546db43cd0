// What each reader makes of its tables, on small tables of the test's own.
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
#include "data/tables/ReadTaskRewardConfig.h"
#include "protos/Card.pb.h"
#include "Tables.h"

TEST_F(Tables, AttributesGrowWithLevelAndClass) {
  rows(21, {1, 23, 26, 10}, "1,1000,50,蜀国\n2,2000000000,2000000000,无名\n");
  rows(102, {1, 2, 3, 4}, "1,3,2,120.5\n2,3,3,\n");
  ReadCardConfig cards;
  EXPECT_EQ(cards.getGeneralConfigById(1), nullptr);
  cards.createCardConfig();

  // Growth counts from level 1: (1000 + 50 × 9) × 120.5 percent = 1747.25, cut to 1747. Level 0
  // lies one step below: 950 × 1.205 = 1144.75, cut to 1144.
  EXPECT_EQ(cards.getGeneralForceByCurStarStageLevel(1, 3, 2, 10), 1747);
  EXPECT_EQ(cards.getGeneralForceByCurStarStageLevel(1, 3, 2, 0), 1144);
  EXPECT_EQ(cards.getGeneralForceByCurStarStageLevel(1, 9, 9, 10), 14) << "without a class the ratio is one percent";
  // This class has a row, but its empty ratio reads as 0. The one percent above is only for a
  // class without a row.
  EXPECT_EQ(cards.getGeneralForceByCurStarStageLevel(1, 3, 3, 10), 0);
  // The sum is far beyond an int and must stop at its limit instead of wrapping round.
  EXPECT_EQ(cards.getGeneralForceByCurStarStageLevel(2, 3, 2, 100), 2147483647);
  EXPECT_EQ(cards.getGeneralForceByCurStarStageLevel(8, 3, 2, 10), 0);
  EXPECT_EQ(cards.getGeneralConfigById(1)->getCardCountry(), 1);
  // A country name that isn't known gives 0.
  EXPECT_EQ(cards.getGeneralConfigById(2)->getCardCountry(), 0);
}

TEST_F(Tables, EquipmentGrowsInSteps) {
  rows(33, {2, 3, 8, 9, 10}, "4,2,100,30,5\n5,2,100,30,0\n");
  rows(35, {1, 2, 4}, "1,4,7\n");
  ReadCardConfig cards;
  cards.createCardConfig();
  // Five levels beyond the first make a step worth 30, and only whole steps count: level 5 has (5
  // - 1) / 5 = 0, level 6 has 1, level 11 has 2. The 100 in column 8 is not part of the result.
  const std::pair<int, int> added[] = {{0, 0}, {1, 0}, {5, 0}, {6, 30}, {11, 60}};
  // The key is column 3, then column 2: class 2, id 4.
  for (const auto& [level, value] : added)
    EXPECT_EQ(cards.getEquipmentAddValueByCurLevel("2_4", level), value) << level;
  EXPECT_EQ(cards.getEquipmentAddValueByCurLevel("2_5", 50), 0) << "no step";
  // A step of 0 levels, as in the row before, must not lead to a division by zero.
  EXPECT_EQ(cards.getEquipmentAddValueByCurLevel("9_9", 50), 0) << "no row";
  EXPECT_EQ(cards.getRescatingMaterailConfigById(4)->getCardrecoinObjIdValue(), 7);
}

TEST_F(Tables, SkillsSayTheirFormula) {
  rows(23, {1, 13, 15, 16, 14, 22, 23},
       "1,1,1,1.5,0,0,1\n2,5,2,0.8,120,1,1\n3,2,7,1,30,2,1\n4,3,1,1,0,1,1\n5,1,0,1,50,0,1\n6,1,1,1,0,0,0\n");
  rows(29, {1, 2}, "9,骁勇\n");
  ReadSkillConfig skills;
  EXPECT_EQ(skills.getBSkillCount(), 0);
  skills.createSkillConfig();
  // Column 13 picks the effect, 15 the attribute, 16 its factor and 14 the amount added; skill 2
  // thus reads 智力X0.8+120. Skill 3 has an attribute without a name and keeps only +30. Attribute 0
  // (skill 5) and a 0 in column 23 (skill 6) leave the text empty.
  const char* const formulas[] = {"斗攻击=武力X1.5", "治疗=智力X0.8+120", "计攻击=+30", "", "", ""};
  for (int id = 1; id <= 6; ++id) EXPECT_EQ(skills.getSkillAConfigById(id)->genASkillIntro(), formulas[id - 1]) << id;

  // A 1 in column 22 makes a skill golden, here 2 and 4. The others are normal, also skill 3 with
  // its 2. Both lists count from 0 in table order.
  EXPECT_EQ(skills.getNormalSkillCount(), 4);
  ASSERT_EQ(skills.getGoldSkillCount(), 2);
  EXPECT_EQ(skills.getGoldSkillConfig(1)->getSkillId(), 4);
  EXPECT_EQ(skills.getGoldSkillConfig(2), nullptr);
  EXPECT_EQ(skills.getNormalSkillConfig(-1), nullptr);
  EXPECT_EQ(skills.getBSkillConfig(0), skills.getSkillBConfigById(9));

  rows(23, {1, 13, 15, 16}, "1,1,3,2\n");
  ReadSkillConfig older;
  older.createSkillConfig();
  EXPECT_EQ(older.getSkillAConfigById(1)->genASkillIntro(), "斗攻击=统帅X2")
      << "a table without the switch shows formulas";
}

TEST_F(Tables, TheClosestHelpTextHolds) {
  rows(100, {2, 3, 4, 5}, "HELP_TXT,shop,2.0,exact\nHELP_TXT,COMMON,COMMON,common\nHELP_TXT,,,bare\nRANK_TXT,,,rank\n");
  ReadSTRConfig texts;
  // Before loading, the answer is an empty string and not null.
  EXPECT_STREQ(texts.getHelpTxtByKey("RANK_TXT"), "");
  texts.createSTRConfig();
  EXPECT_STREQ(texts.getHelpTxtByKey("RANK_TXT"), "rank");
  EXPECT_STREQ(texts.getHelpTxt("shop", "2.0"), "exact");
  // No row is for this screen, so the COMMON row holds, ahead of the one with empty cells.
  EXPECT_STREQ(texts.getHelpTxt("other", "2.0"), "common");
}

TEST_F(Tables, FeaturesOpenAtTheirLevel) {
  rows(10, {1, 2}, "1,0\n80,900\n80,901\n5,40\n");
  rows(83, {2, 3}, "WAR,12\nWAR,13\nTRANS_WPS_EXP,24\n");
  rows(98, {1, 2, 3}, "0,姓,名\n1,赵,云\n");
  ReadPlayerConfig player;
  EXPECT_EQ(player.getNameCount(), 0);
  player.createPlayerConfig();
  EXPECT_EQ(player.getMaxLevel(), 5) << "that of the last row";
  // Level 80 stands twice, and its first row holds.
  EXPECT_EQ(player.getPlayerConfigByLevel(80)->getExp(), 900);
  // Feature 5 is WAR, whose first row says 12, and 18 is TRANS_WPS_EXP. Numbers that lead to no
  // row give -1.
  const std::pair<int, int> levels[] = {{5, 12}, {18, 24}, {0, -1}, {19, -1}, {-1, -1}};
  for (const auto& [feature, level] : levels) EXPECT_EQ(player.getOpenLevelByIdx(feature), level) << feature;
  EXPECT_EQ(player.getSuperNameByIdx(0), "") << "the first row is never given out";
  EXPECT_EQ(player.getSuperNameByIdx(1) + player.getNameByIdx(1), "赵云");
  EXPECT_EQ(player.getNameByIdx(2), "");
}

TEST_F(Tables, GradesAndDeputySlotsKeepTheLastOfAKey) {
  rows(60, {3, 4, 5}, "a,1,0\nb,2,100\nc,3,300\nc2,3,400\n");
  ReadGradeConfig grades;
  grades.createGradeConfig();
  EXPECT_EQ(grades.getGradePinNameByGrade(3), "c2");
  EXPECT_EQ(grades.getGradePinNameByGrade(9), "");
  // The next grade is wanted for its cost; grade 3 has none above it and gets its own row, the
  // later one with 400.
  EXPECT_EQ(grades.getNextGradeConfigByGrade(1)->getGrade(), 2);
  EXPECT_EQ(grades.getNextGradeConfigByGrade(3)->getNeedCourage(), 400) << "the highest grade's own";
  // Grade 2 needs 100, so 99 still means grade 1.
  EXPECT_EQ(grades.getGradeConfigByCourage(99)->getGrade(), 1);
  EXPECT_EQ(grades.getGradeConfigByCourage(99999)->getGrade(), 2) << "never the highest";

  rows(32, {1, 4}, "0,1\n1,16\n7,64\n1,17\n");
  ReadFJConfig slots;
  slots.createReadFJConfig();
  // Positions count from 0 but column 1 from 1: position 0 finds key 1, whose last row says 17,
  // and position 6 finds key 7.
  EXPECT_EQ(slots.getReadFJConfigByIdx(0)->getOpenLv(), 17);
  EXPECT_EQ(slots.getReadFJConfigByIdx(6)->getOpenLv(), 64);
  EXPECT_EQ(slots.getReadFJConfigByIdx(3), nullptr);
}

TEST_F(Tables, CardsGrowToTheirCaps) {
  // The columns are level, star, class and the total experience at which the level begins.
  rows(30, {2, 3, 12, 4}, "1,1,0,0\n2,1,0,100\n3,1,1,250\n4,1,1,450\n1,2,0,0\n2,2,0,10\n");
  ReadStrenglenConfig growth;
  EXPECT_EQ(growth.calExpNumData(1, 1, 3, 300), std::pair(0, 0));
  growth.createStrenglenConfig();
  // Caps are the highest values found in the rows: star 1 reaches level 2 in class 0 and level 4
  // in class 1. Star 2 has no class 1, hence the 0 below.
  EXPECT_EQ(growth.getCardMaxStageByStar(1), 1);
  EXPECT_EQ(growth.getCardMaxStageByStar(2), 0);
  EXPECT_EQ(growth.getCardMaxLevelByStarStage(1, 0), 2);
  EXPECT_EQ(growth.getCardMaxLevelByStarStage(1, 1), 4);
  EXPECT_EQ(growth.getCardMaxLevelByStarStage(2, 0), 2);
  EXPECT_EQ(growth.getCardMaxLevelByStarStage(2, 1), 0);
  EXPECT_EQ(growth.getStrenglenConfigByKey("3_1")->getUpExp(), 250);

  // Totals become a bar within the level: level 3 runs from 250 to 450, so 300 shows 50 of 200,
  // and 200 shows 0 rather than less. At the top level the bar is full whatever the experience.
  const struct {
    int level, exp, current, needed;
  } bars[] = {{3, 300, 50, 200}, {4, 500, 250, 250}, {4, 0, 250, 250}, {3, 200, 0, 200}};
  for (const auto& bar : bars) {
    CardGeneral card;
    card.set_curstar(1);
    card.set_curclass(1);
    card.set_cardlevel(bar.level);
    card.set_cardexp(bar.exp);
    EXPECT_EQ(growth.calExpNumData(&card), std::pair(bar.current, bar.needed)) << bar.level << " " << bar.exp;
  }
}

TEST_F(Tables, PropsAreSortedByKind) {
  rows(40, {1, 3, 4, 8},
       "1,ENERGY,50,9\n2,ENERGY,20,8\n3,energy,5,1\n4,BUY_ENERGY,0,10\n5,BUY_ENERGY,0,13\n6,WARTIME,1,9\n");
  rows(45, {1, 2, 3}, "1,10,2600\n");
  rows(57, {1, 13}, "501,8-0-100\n");
  ReadShopConfig shop;
  EXPECT_EQ(shop.getUP_STAR_ID(), 0);
  shop.createShopConfig();
  ASSERT_EQ(shop.EnergyProps.size(), 2u);
  // Energy props are ordered by column 4, so the 20 of prop 2 comes before the 50 of prop 1. Kinds
  // are matched by exact case, which leaves "energy" out.
  EXPECT_EQ(shop.EnergyProps[0]->getId(), 2);
  EXPECT_EQ(shop.getBUY_ENERGY_PROP_ID(), 5) << "the last of its kind";
  EXPECT_EQ(shop.getWAR_TIME_PROP_ID(), 6);
  EXPECT_EQ(shop.getUP_STAR_ID(), 0);
  // Column 8 answers as coinSilver for 8, coinGold for 9, coinSalary for 10 and coinArmyPay for
  // 13; another number, here 1, comes back unchanged.
  const int coins[] = {coinGold, coinSilver, 1, coinSalary, coinArmyPay, coinGold};
  for (int id = 1; id <= 6; ++id) EXPECT_EQ(shop.getItemConfigById(id)->getCoinType(), coins[id - 1]) << id;
  EXPECT_EQ(shop.getItemConfigByKey("4"), shop.getItemConfigById(4));
  EXPECT_EQ(shop.getShopItemConfigByTimes(10)->getGold(), 2600);
  EXPECT_EQ(shop.getShopItemConfigByTimes(0), nullptr);
  EXPECT_EQ(shop.getBoxItemConfigById(501)->getBoxAwardList(), "8-0-100");
}

TEST_F(Tables, VipLevelsEndAtTheHighest) {
  rows(80, {2, 9, 12}, "0,2,0\n10,20,5000\n3,5,900\n");
  rows(81, {2, 5}, "1,\n2,\n3,9-0-5\n");
  rows(82, {2, 7}, "6,welcome\n30,\n98,\n");
  ReadChargeConfig charge;
  EXPECT_EQ(charge.getVipNeedFeeByLevel(1), -1);
  EXPECT_EQ(charge.getChargeIntro() + charge.getFirstChargeGifts(), "");
  charge.createChargeConfig();
  // Level 12 is above the highest row, 10, and borrows its numbers, though the row itself is not
  // handed out for 12. The highest is found by level, since row 3 stands last.
  EXPECT_EQ(charge.getVipNeedFeeByLevel(12), 5000);
  EXPECT_EQ(charge.getVipAddTlLimit(12), 20);
  EXPECT_EQ(charge.getVipConfigByLevel(12), nullptr);
  // A gap below the highest level is not filled from a neighbour.
  EXPECT_EQ(charge.getVipNeedFeeByLevel(4), -1);
  EXPECT_EQ(charge.getFirstChargeGifts(), "9-0-5");
  EXPECT_EQ(charge.getChargeIntro(), "welcome");
  EXPECT_EQ(charge.getChargeInfoConfigByIdx(3), nullptr);

  // Two offers let only the first two rows of table 81 be looked at, and the gifts stand in the
  // third.
  rows(82, {2, 7}, "6,\n30,\n");
  ReadChargeConfig fewer;
  fewer.createChargeConfig();
  EXPECT_EQ(fewer.getFirstChargeGifts(), "") << "as many ranges are looked at as there are offers";
}

TEST_F(Tables, TheCompendiumFollowsItsOrder) {
  rows(21, {1}, "101\n102\n205\n");
  rows(31, {1, 3}, "7,3\n8,2\n");
  std::string countries = "3,魏国\n1,蜀国\n";
  for (int extra = 0; extra < 15; ++extra) countries += "1,群雄\n";
  rows(26, {1, 2}, countries);
  rows(27, {1, 2}, "1,101\n3,205\n1,102\n3,999\n");
  rows(28, {1, 2}, "1,7\n2,8\n3,7\n4,999\n");
  // The book takes its cards from the shared instance, so that one is made anew from this test's
  // tables and deleted at the end, lest other tests meet them.
  ReadCardConfig::deleteInstance();
  ReadCardConfig::getInstance()->createCardConfig();
  ReadHandBookConfig book;
  EXPECT_EQ(book.getHeroHandBookCount(0), 0);
  book.createHandBookConfig();

  // Countries are addressed by their position in table 26: position 0 is country 3, position 1
  // country 1. Card 999 is in no card table and is left out, so country 3 keeps only 205.
  ASSERT_EQ(book.getHeroHandBookCount(0), 1);
  EXPECT_EQ(book.getHeroHandBookInfo(0, 0)->getCardId(), 205);
  ASSERT_EQ(book.getHeroHandBookCount(1), 2);
  EXPECT_EQ(book.getHeroHandBookInfo(1, 1)->getCardId(), 102);
  EXPECT_EQ(book.getHandBookCountryCount(), 17);
  // The extra countries repeat id 1 and so list its two cards, up to the sixteenth.
  EXPECT_EQ(book.getHeroHandBookCount(15), 2);
  EXPECT_EQ(book.getHeroHandBookCount(16), 0) << "the seventeenth country stays empty";
  EXPECT_EQ(book.getHeroHandBookCount(-1), 0);
  EXPECT_EQ(book.getHandBookCountryCfg(1)->getCountryId(), 1);

  // Equipment is sorted by the class in table 31: 8 has class 2, and 7, listed twice, has class 3.
  // The unknown 999 counts nowhere.
  const int counts[] = {0, 0, 1, 2, 0, 0, 0};
  for (int type = 0; type < 7; ++type) EXPECT_EQ(book.getWpsHandBookCount(type), counts[type]) << type;
  EXPECT_EQ(book.getWpsHandBookInfo(2, -1), nullptr);
  ReadCardConfig::deleteInstance();
}

TEST_F(Tables, AchievementsAnswerByIdAndPosition) {
  rows(94, {1, 2}, "8,1\n9,2\n8,3\n");
  ReadTaskRewardConfig rewards;
  rewards.createReadTaskRewardConfig();
  EXPECT_EQ(rewards.getMaxTask(), 3);
  // The second argument says how the first is meant: 0 looks for an id and finds its first row, 1
  // takes a position from 0, so 2 is the last of three rows.
  EXPECT_EQ(rewards.getReadTaskRewardConfigByIdx(8, 0)->getType(), 1);
  EXPECT_EQ(rewards.getReadTaskRewardConfigByIdx(2, 1)->getType(), 3);
  EXPECT_EQ(rewards.getReadTaskRewardConfigByIdx(3, 1), nullptr);
  EXPECT_EQ(rewards.getReadTaskRewardConfigByIdx(-1, 1), nullptr);
}
