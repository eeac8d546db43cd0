// Picture cards, reward tiles, windows of props, and how card lists are sorted.
#include <gmock/gmock.h>

#include "data/tables/ReadShopConfig.h"
#include "support/GameStage.h"
#include "team/BaseCardShowView.h"
#include "team/CardShowView.h"
#include "team/OrderLayers.h"
#include "team/ShopShowView.h"

using testing::ElementsAre;

namespace {

// Hears cards, windows and both order dialogs, and adds a word to heard for each callback, so a
// test checks which came and in what order.
class TilesTest : public GameStage,
                  public Object,
                  public CardShowViewDelegate,
                  public ProtocalShopShowView,
                  public ProtocolOrderLittleLayer,
                  public ProtocolOrderLayer {
 protected:
  template <class T>
  T* show(T* node, Vec2 position = {60, 300}) {
    // With the anchor in the lower left corner, a point of the tile is its offset plus position;
    // the taps in the tests rely on it.
    node->setAnchorPoint(0, 0);
    node->setPosition(position);
    g_gameMidBg->addChild(node);
    return node;
  }
  void CardsShowViewAction(Object* tile) override {
    heard.push_back("card");
    static_cast<Node*>(tile)->removeFromParent();
  }
  void midBtnClick(Object*) override { heard.push_back("closed"); }
  void littleReorderClikCallback() override { heard.push_back("sorted"); }
  void orderLittleLayerDismiss(Object*) override { heard.push_back("gone"); }
  void reorderClikCallback() override { heard.push_back("filtered"); }

  std::vector<std::string> heard;
};

TEST_F(TilesTest, HeroShowsHisTeamsNumbers) {
  HeroDataForView hero;
  hero.name = "赵云";
  hero.level = 12;
  hero.curClass = 5;
  hero.force = 959, hero.intelligence = 760, hero.politics = 900;
  auto* tile = show(HeroShowView::create());
  tile->setInfo(&hero);
  // A null hero must leave the tile as it was filled by the call before.
  tile->setInfo(static_cast<const HeroDataForView*>(nullptr));
  // Values are shown as tenths without the remainder: 959 gives 95, 760 gives 76.
  for (const char* text : {"赵", "三", "Lv.12", "95", "76", "90"}) EXPECT_TRUE(find(text)) << text;
  hero.curClass = 0;
  // Team values that are set take the place of the hero's own: 1234 is shown as 123 where 959 gave
  // 95. Class 0 removes the class sign.
  hero.teamForce = 1234, hero.teamIntelligence = 870;
  tile->setInfo(&hero);
  for (const char* text : {"123", "87"}) EXPECT_TRUE(find(text)) << text;
  EXPECT_FALSE(find("三") || find("95"));
}

TEST_F(TilesTest, EquipmentWritesItsBonus) {
  // The value 123 is cut to tenths for type 1 but written whole for type 9. An increceType of 2
  // adds sign and percent, so 5 becomes +5%.
  const struct {
    int type, increce, value;
    const char *name, *text;
  } bonuses[] = {{1, 1, 123, "武力", "12"},
                 {9, 1, 123, "速度", "123"},
                 {4, 2, 5, "勇气回复", "+5%"},
                 {77, 0, 30, "银币增加", "30"}};
  for (const auto& [type, increce, value, name, text] : bonuses) {
    EXPECT_STREQ(WpsShowView::genEquipmentAddTypeStrint(type), name);
    EXPECT_EQ(WpsShowView::genEquipmentAddValueStr(type, increce, value), text);

    WpsDataForView before, after;
    after.addType = type, after.increceType = increce, after.addValue = value;
    auto* tile = show(WpsShowView::create());
    // The tile starts with the empty data, so the text found after 2.1 seconds has to come from
    // the animation.
    tile->setInfo(&before);
    tile->playPropertyAnimi(before, after);
    pass(2.1f);
    EXPECT_TRUE(find(text)) << text;
    tile->removeFromParent();
  }
}

TEST_F(TilesTest, ATapOnTheCardMayCloseIt) {
  auto* tile = show(HeroShowView::create());
  tile->setDelegete(this);
  // Measured from the tile's corner, (17, 100) misses the card and (18, 73) hits it.
  tap(60 + 17, 300 + 100);
  EXPECT_TRUE(heard.empty());
  tap(60 + 18, 300 + 73);
  EXPECT_THAT(heard, ElementsAre("card"));
}

TEST_F(TilesTest, ALevelUpTakesAsLongAsItsPasses) {
  // A full bar takes a second: level 5 at 50% to level 7 at 25% is 0.5 + 1 + 0.25 = 1.75. From 30%
  // to 70% within one level 0.7 is expected, not the difference of 0.4. A falling level takes no
  // time. The billion passes need a product, because a float that grows by 1 sticks at 16777216.
  const struct {
    int fromLevel, fromPercent, toLevel, toPercent;
    float seconds;
  } cases[] = {{5, 50, 7, 25, 1.75f}, {5, 30, 5, 70, 0.7f}, {5, 0, 4, 0, 0}, {1, 0, 1000000001, 0, 1e9f}};
  auto* tile = show(HeroShowView::create());
  HeroDataForView before, after;
  EXPECT_EQ(tile->calLevelUpAnimiDt(), 0);  // it has no bar yet
  tile->setInfo(&before);
  for (const auto& [fromLevel, fromPercent, toLevel, toPercent, seconds] : cases) {
    before.level = fromLevel, before.expPercent = fromPercent;
    after.level = toLevel, after.expPercent = toPercent;
    tile->setLevelUp(before, after);
    EXPECT_NEAR(tile->calLevelUpAnimiDt(), seconds, 0.01f);
  }
  // before still has level 1 and 0% from the last case, so no level is gained; the force of 990 is
  // what 99 shows.
  after.force = 990, after.level = 1;
  tile->setLevelUp(before, after);
  tile->calLevelUpAnimiDt();
  tile->playWZTAnimi();
  pass(2.1f);
  EXPECT_TRUE(find("99"));
}

TEST_F(TilesTest, RewardsOfEveryKind) {
  // The comma makes sure that the config is created before an id is read from it.
  const int prop = (ReadShopConfig::getInstance()->createShopConfig(), ReadShopConfig::getInstance()->getJXL_PROP_ID());
  const std::string name = ReadShopConfig::getInstance()->getItemConfigById(prop)->getName();
  const struct {
    std::string reward, text;
  } cases[] = {{"8-0-3000", "银币 3000"}, {"9-0-0", "元宝"}, {"6-" + std::to_string(prop) + "-2", name + " X2"}};
  for (const auto& [reward, text] : cases) {
    auto* tile = BaseCardShowView::createByBaseInfo(reward, 2);
    ASSERT_TRUE(tile) << reward;
    show(tile);
    // Three bytes are one Chinese character in UTF-8. The second look-up takes what follows the
    // last space, such as 3000, or without a space the rest after the first character.
    EXPECT_TRUE(find(text.substr(0, 3))) << reward;
    EXPECT_TRUE(find(text.substr(text.rfind(' ') == text.npos ? 3 : text.rfind(' ') + 1))) << "the amount in one line";
    tile->removeFromParent();
  }
  // No tile can be made from these, while a known kind with an id in no table still gets one.
  for (const char* reward : {"", "14-0-1", "x"}) EXPECT_FALSE(BaseCardShowView::createByBaseInfo(reward, 2)) << reward;
  for (const char* reward : {"1-99999999", "3-99999999", "6-99999999-2", "7-99999999-1"})  // in no table
    EXPECT_TRUE(BaseCardShowView::createByBaseInfo(reward, 2)) << reward;
}

TEST_F(TilesTest, ARewardTileIsFilledAgain) {
  HeroDataForView hero;
  hero.curClass = 2, hero.force = 950, hero.teamForce = 1230;
  auto* tile = show(make<BaseCardShowView>());
  tile->setInfo(&hero);
  for (const char* text : {"二阶", "Team/A_UI_obj_04b.png", "123"}) EXPECT_TRUE(find(text)) << text;
  WpsDataForView before, after;
  after.addValue = 77;
  // Equipment data after a hero must clear the hero's parts from the same tile.
  tile->setInfo(&before);
  EXPECT_FALSE(find("二阶"));
  tile->playPropertyAnimi(before, after);
  pass(2.1f);
  EXPECT_TRUE(find("77"));
}

TEST_F(TilesTest, OnlyCardsHavePictureCards) {
  EXPECT_TRUE(dynamic_cast<HeroShowView*>(CardShowView::createByInfo("1-1003-1-1")));
  EXPECT_TRUE(dynamic_cast<WpsShowView*>(CardShowView::createByInfo("2-207-1-1")));
  for (const char* reward : {"", "6-1001-1"}) EXPECT_FALSE(CardShowView::createByInfo(reward)) << reward;
}

TEST_F(TilesTest, AWindowReplacesItsPartsAndCloses) {
  // The Ref keeps the window alive after it has closed, so its parent can still be asked for.
  const Ref<CoinShowView> view = CoinShowView::create();
  view->setDelegate(this);
  view->setInfo(rewardSilver, 500, rewardGold, 50);
  view->setInfo(rewardSilver, 700, rewardGold, 60);
  view->setBtn(ButtonKind::red, Caption::proceed);
  view->setBtn(ButtonKind::crimson, Caption::close);
  g_gameMidBg->addChild(view);
  EXPECT_TRUE(find("银币 700") && find("60"));
  EXPECT_FALSE(find("银币 500") || find("50"));
  tap("关闭");
  EXPECT_THAT(heard, ElementsAre("closed"));
  EXPECT_FALSE(view->getParent());
}

TEST_F(TilesTest, TheChooserStoresAndCloses) {
  settings::setInt("order_0_1_1_order", 77);  // nothing that it knows
  auto* chooser = show(make<OrderLittleLayer>(0, 1, 1));
  chooser->setDelegate(this);
  tap("等级降序");
  // The dismissal is told first, the new order after it.
  EXPECT_THAT(heard, ElementsAre("gone", "sorted"));
  EXPECT_EQ(CardOrder::load(0, 1, 1).order, 3);
}

TEST_F(TilesTest, TheDialogKeepsAtLeastOneGrade) {
  const Vec2 sixStars{206, 511}, armour{73, 377}, general{73, 511}, close{422, 638};
  // Six is the only grade stored, so the tap on its box can't clear it. The other two taps do
  // count and leave classes 2 and 4.
  settings::setText("order_2_7_4_star", "6");
  auto* dialog = show(make<OrderMethodLayer>(2, 7, 4), {0, 0});
  dialog->setDelegate(this);
  for (const Vec2 box : {sixStars, armour, general}) tap(box.x, box.y);
  tap("确定");
  CardOrder order = CardOrder::load(2, 7, 4);
  EXPECT_THAT(order.stars, ElementsAre(6));
  EXPECT_THAT(order.classes, ElementsAre(2, 4));
  EXPECT_EQ(order.order, 2);
  EXPECT_THAT(heard, ElementsAre("filtered"));

  show(make<OrderMethodLayer>(2, 7, 4), {0, 0});
  // This change is dropped, as the dialog is closed and not confirmed.
  tap(armour.x, armour.y);
  tap(close.x, close.y);
  EXPECT_THAT(CardOrder::load(2, 7, 4).classes, ElementsAre(2, 4));
  EXPECT_THAT(CardOrder(1, 4, 3).classes, ElementsAre(3));
}

}  // namespace
