// Strengthening, forging and recasting equipment: what the screens ask for, and what they refuse themselves.
#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"
#include "strengthen/EqumentStrengthenLayer.h"
#include "strengthen/ForgingLayer.h"
#include "support/Lineup.h"
#include "ui/Layout.h"

namespace {

// Takes the place of the controller for both screens and notes what it was asked for as a short
// text. If a screen refuses by itself, nothing is called and the note stays empty.
struct Owner : engine::Object, ProtocolEqumentStrengthenLayer, ProtocolForgingLayer {
  void equmentStrengthen() override { asked = "level"; }
  void equipToforgingClikCallback() override { asked = "on to forging"; }
  // The number of luck items goes into the text, so one comparison covers both the call and its
  // argument.
  void forging(int luckItems) override { asked = "forge " + std::to_string(luckItems); }
  void forgingActiationRequest() override { asked = "activate"; }
  void forgingRecatingRequest(const std::string& lockedLines) override { asked = "recast " + lockedLines; }
  // Holds the latest call; an earlier one that wasn't read is overwritten.
  std::string asked;
};

class EquipmentScreensTest : public Lineup {
 protected:
  // Copies the equipment into the fixture first, since the screen is given a pointer to it and
  // callers pass temporaries. The previous screen is removed, so texts found afterwards belong to
  // the new one. The meaning of use depends on the screen: a number for strengthening, and for
  // forging true for a star and false for recasting.
  template <class Screen, class Use>
  Screen* open(const CardEquipment& equipment, Use use) {
    card = equipment;
    g_gameMidBg->removeAllChildren();
    auto* screen = make<Screen>();
    EXPECT_TRUE(screen->init(&card, use));
    screen->setDelegate(owner.get());
    place(g_gameMidBg, screen, {0, 0});
    step(2);
    return screen;
  }
  // Empties the note while reading it, so a tap that does nothing afterwards reads as "".
  std::string takeAsked() { return std::exchange(owner->asked, ""); }
  static void addAttribute(CardEquipment& equipment, const std::string& name) {
    auto* attribute = equipment.add_euipmentattributelist();
    attribute->set_attributename(name);
    attribute->set_attributevalue("+1");
  }

  CardEquipment card;
  // Keeps the owner alive for the whole test; the screens get a bare pointer to it.
  const engine::Ref<Owner> owner = make<Owner>();
};

TEST_F(EquipmentScreensTest, LevelsCostPointsUpToTheCap) {
  constexpr int weapon = 2, treasure = 5, star = 1, cap = 10;
  // The costs of level 5 at one star, read from the table so that the cases follow it when it
  // changes.
  const auto* row = ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey("5_1");
  // Either kind is tried with exactly its price and with one point less. In the short cases there
  // are 999 of the other points, which must not help. At the cap he has no points at all, and
  // still a weapon leads on to forging and a treasure reports its highest level.
  const struct {
    int cardClass, level, use, refining, knowledge;
    const char *asks, *says;
  } cases[] = {{weapon, 5, 1, row->getUpRefine(), 0, "level", nullptr},
               {weapon, 5, 1, row->getUpRefine() - 1, 999, "", "精炼值不足"},
               {treasure, 5, 2, 0, row->getUpKnowledge(), "level", nullptr},
               {treasure, 5, 2, 999, row->getUpKnowledge() - 1, "", "学识不足"},
               {weapon, cap, 1, 0, 0, "on to forging", nullptr},
               {treasure, cap, 2, 0, 0, "", "已强化到最高等级"}};
  for (const auto& [cardClass, level, use, refining, knowledge, asks, says] : cases) {
    SCOPED_TRACE(std::to_string(cardClass) + " at " + std::to_string(level));
    Player::getInstance()->setRefineCount(refining);
    Player::getInstance()->setKnowledgeCount(knowledge);
    open<EqumentStrengthenLayer>(makeEquipment(1, cardClass == weapon ? 201 : 501, cardClass, star, level), use);
    // The same place is tapped in all cases; at the cap the button there has another effect for
    // weapons.
    tap(240, 60);
    EXPECT_EQ(takeAsked(), asks);
    EXPECT_TRUE(!says || find(says));
  }
}

// Two limits on luck: what the bag holds, and the most that the table allows for this star.
TEST_F(EquipmentScreensTest, LuckIsLimitedByBagAndStar) {
  const int most = ReadCardConfig::getInstance()->getForgingConfigByKey("2_1")->getLuckCardMaxNum();
  const int luck = ReadShopConfig::getInstance()->getUP_STAR_ID();
  CardEquipment sword = makeEquipment(1, 201, 2, 1, 10);
  // In hundredths of a percent and shown rounded down: 9850 reads 98%.
  sword.set_cardsucrate(9850);
  ShopLogic::getInstance()->addToBag(1072, 99);
  Player::getInstance()->setRefineCount(9999);
  Player::getInstance()->setCoinCount(99999);
  ShopLogic::getInstance()->addToBag(luck, 2);
  open<ForgingLayer>(sword, true);
  const auto add = [this] { tap(414, 166); };
  const auto remove = [this] { tap(66, 166); };
  // Taking away from none has to leave the rate as it is.
  remove();
  EXPECT_TRUE(find("98%"));
  // Uses up both luck items he owns; the rate stops at 100%, and the next attempt finds none left.
  add(), add();
  EXPECT_TRUE(find("100%"));
  EXPECT_FALSE(find("幸运珠已用完可到集市购买"));
  add();
  EXPECT_TRUE(find("幸运珠已用完可到集市购买"));

  // Comes on top of the 2 still in the bag, which makes most + 7. The bag is thus no limit here
  // and the table's maximum is met first.
  ShopLogic::getInstance()->addToBag(luck, most + 5);
  auto* screen = open<ForgingLayer>(sword, true);
  for (int i = 0; i < most; ++i) add();
  EXPECT_FALSE(find("已超过最大添加数。"));
  add();
  EXPECT_TRUE(find("已超过最大添加数。"));
  pass(3);  // until the box has gone
  tap("升星");
  EXPECT_EQ(takeAsked(), "forge " + std::to_string(most));

  // The luck and the materials are gone, also when it has failed.
  screen->addBag();
  // most + 7 less the most put in leaves 7; of the 99 materials one attempt takes 2.
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(luck), 7);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1072), 97);
}

TEST_F(EquipmentScreensTest, ForgingNeedsTheHighestLevelAndMaterials) {
  Player::getInstance()->setRefineCount(9999);
  Player::getInstance()->setCoinCount(99999);
  // Opens a fresh screen for each attempt and returns what was asked of the owner, "" if the
  // screen refused.
  const auto forge = [this](int level) {
    open<ForgingLayer>(makeEquipment(1, 201, 2, 1, level), true);
    tap(240, 50);
    return takeAsked();
  };
  // Level and money are enough, so it is the missing material that stops him; two pieces are all
  // it takes in the next attempt.
  EXPECT_EQ(forge(10), "");
  ShopLogic::getInstance()->addToBag(1072, 2);
  EXPECT_EQ(forge(10), "forge 0");
  // One level short of the 10 that one star allows, with the materials still in the bag, since
  // nothing has spent them.
  EXPECT_EQ(forge(9), "");
  EXPECT_TRUE(find("才可升星"));
  open<ForgingLayer>(makeEquipment(1, 201, 2, 10, 100), true);
  EXPECT_TRUE(find("当前装备已达到最高星级。"));
}

TEST_F(EquipmentScreensTest, OneLineAlwaysStaysFree) {
  // Heights of the locks, the top line first.
  constexpr float lines[] = {354, 299, 244};
  Player::getInstance()->setLevel(30);
  // Keeps the help from opening over the screen and taking the taps.
  settings::setBool("showRECATHelp", false);
  ShopLogic::getInstance()->addToBag(1073, 99);
  CardEquipment sword = makeEquipment(1, 203, 2);
  for (const char* name : {"武力", "斗攻", "暴击"}) addAttribute(sword, name);
  auto* screen = open<ForgingLayer>(sword, false);
  const auto recast = [this] {
    tap("重铸");
    return takeAsked();
  };
  EXPECT_EQ(recast(), "recast ");
  tap(237, lines[1]);
  tap(237, lines[2]);
  // Locked lines are sent counted from 1 and separated by a bar, so indexes 1 and 2 become "2|3".
  EXPECT_EQ(recast(), "recast 2|3");
  tap(237, lines[0]);  // has no lock now
  EXPECT_EQ(recast(), "recast 2|3");
  screen->recatingResult();
  // Two locks make it 16 stones instead of the four it takes without any.
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1073), 99 - 16);  // of four stars, with two locks
  // The locks have outlived the recast, so this tap opens the second line again and leaves the
  // third one locked.
  tap(237, lines[1]);
  EXPECT_EQ(recast(), "recast 3");
}

TEST_F(EquipmentScreensTest, MissingMaterialIsPaidInGold) {
  Player::getInstance()->setLevel(30);
  settings::setBool("showRECATHelp", false);
  CardEquipment sword = makeEquipment(1, 203, 2, 4);  // needs four stones of 5 gold
  addAttribute(sword, "武力");
  // Without stones the whole price is 4 * 5 = 20 gold, so 19 is one too few. With three stones the
  // fourth costs 5 gold and he is asked first; with four no gold is needed.
  const struct {
    int owned, gold;
    const char *asks, *says;
  } cases[] = {{0, 20, "recast ", nullptr},
               {0, 19, "", "您的元宝和材料都不足无法进行重铸。"},
               {3, 5, "", "会额外花费元宝"},
               {4, 0, "recast ", nullptr}};
  int owned = 0;
  for (const auto& row : cases) {
    SCOPED_TRACE(std::to_string(row.owned) + " stones, " + std::to_string(row.gold) + " gold");
    // addToBag adds to what is there, so the difference to the previous row is given: 0, 0, 3 and
    // then 1.
    ShopLogic::getInstance()->addToBag(1073, row.owned - std::exchange(owned, row.owned));
    Player::getInstance()->setGoldCount(row.gold);
    open<ForgingLayer>(sword, false);
    tap("重铸");
    EXPECT_EQ(takeAsked(), row.asks);
    EXPECT_TRUE(!row.says || find(row.says));
  }
}

}  // namespace
