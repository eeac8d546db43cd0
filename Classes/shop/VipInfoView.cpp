/*
 * Shows the player's VIP progress and the privileges of the levels. The constructor loads the
 * charge table, then sets up two empty nodes, one for the progress and one for the levels. Each is
 * tied to its own event and is emptied and filled again by its own static function, so a change in
 * the player's data doesn't rebuild the long list of levels. Both functions read the player and
 * the table afresh and keep nothing between calls.
 */
#include "shop/VipInfoView.h"

#include "data/Player.h"
#include "data/tables/ReadChargeConfig.h"
#include "ui/ExpLine.h"
#include "ui/PlayerNumbers.h"
#include "ui/ui.h"

namespace {

constexpr Color gold{255, 240, 12}, brown{60, 25, 0};

// A level's title bar with its privileges below; it hangs from its upper left corner.
Node* makeLevel(const VipConfig& vip, bool isOwn) {
  constexpr float least = 136, bar = 54;
  auto* text = CCLabelSTF::labelWithString(vip.getIntro(), {400, 2}, {0, 0}, "Arial", 16);
  // The title bar takes 54 and the text the rest, but a block is at least 136 high: a text of 60
  // gives 114 and so 136, one of 200.7 gives 254. Whole numbers let stacked blocks meet without a
  // seam.
  const float height = std::max(least, std::trunc(text->getContentSize().height) + bar);
  Node* block = makeGround({434, height});
  Sprite* title =
      place(block, makePicture(isOwn ? "Shop/JSN_UI_obj_02.png" : "Shop/JSN_UI_obj_02a.png"), {0, height}, {0, 1});
  Label* words = place(title, makeText("Vip" + std::to_string(vip.getLevel()) + " 特权:", 18, isOwn ? brown : gold),
                       {10, 18}, {0, 0.5f});
  const Size size = words->getContentSize();
  // Placed after the words' own width, so the mark follows them whether the level has one digit or
  // two.
  if (isOwn) place(words, makePicture("SH_UI_obj_16.png"), {size.width + 10, size.height / 2}, {0, 0.5f});
  place(block, text, {12, height - 44}, {0, 1});
  return block;
}

}  // namespace

VipInfoView::VipInfoView() : ChargePage("Shop/JSN_UI_alogo_01b.png") {
  // Has to come before the two displays below, which read this table.
  ReadChargeConfig::getInstance()->createChargeConfig();
  auto* progress = place(this, make<Node>(), {0, 0});
  keepCurrent(this, {"PLAYER_INFO_UPDATA"}, [progress] { showProgress(progress); });
  placeAmount(this, this, playerGold, {350, 692}, {0, 0.5f});

  place(this, makePicture("Shop/JSN_UI_abg_00.png"), {5, 633}, {0, 1});
  auto* tab = make<CommonTabLayer>();
  tab->initUi({{"Shop/JSN_UI_biao_04.png", "Shop/JSN_UI_biao_04a.png"}}, {});
  place(this, tab, {4, 612}, {0, 0});
  place(this, makePicture("Shop/JSN_UI_abg_01.png"), {15, 616}, {0, 1});
  auto* levels = place(this, make<Node>(), {0, 0});
  keepCurrent(this, {"PLAYER_VIP_CHANGE"}, [levels] { showLevels(levels); });
}

void VipInfoView::showProgress(Node* ground) {
  ground->removeAllChildren();
  const Player* player = Player::getInstance();
  const ReadChargeConfig* levels = ReadChargeConfig::getInstance();
  const int highest = levels->getMaxVipLevel();
  // Both are held to the highest level. If that is 12, a player of level 11 sees 11 and 12, one of
  // level 12 sees 12 twice.
  const int current = std::min(player->getVipLevel(), highest), next = std::min(current + 1, highest);
  // Brings the table's fee to the unit of getChargeFee(): 9900 becomes 99.
  const int need = levels->getVipNeedFeeByLevel(next) / 100;
  place(ground,
        ExpLine::create(player->getChargeFee(), need, makePicture("MainLayer/SH_UI_tiao_01.png"),
                        makePicture("MainLayer/SH_UI_tiao_01a.png")),
        {68, 684}, {0, 0});
  place(ground, makeText("Vip" + std::to_string(current), 18, yellow), {62, 684}, {1, 0});
  place(ground, makeText("Vip" + std::to_string(next), 18, yellow), {240, 684}, {0, 0});
}

// Level 1 is on top; the list opens at the player's own.
void VipInfoView::showLevels(Node* ground) {
  ground->removeAllChildren();
  const ReadChargeConfig* levels = ReadChargeConfig::getInstance();
  const int own = Player::getInstance()->getVipLevel();
  auto* content = make<Node>();
  float height = 0, ownTop = 0;
  // Blocks are stacked upwards from y = 0, so the highest level has to be placed first for level 1
  // to end on top.
  for (int level = levels->getMaxVipLevel(); level >= 1; --level) {
    const VipConfig* vip = levels->getVipConfigByLevel(level);
    // A level that the table lacks leaves no gap, as the height grows only with placed blocks.
    if (!vip) continue;
    Node* block = place(content, makeLevel(*vip, level == own), {0, height}, {0, 0});
    height += block->getContentSize().height;
    if (level == own) ownTop = height;
  }
  content->setContentSize({434, height});
  auto* list = place(ground, CommonList::scrolling(content, {434, 560}), {24, 38}, {0, 0});
  // The offset is the height of what lies above the player's block. With three blocks of 136 and
  // own level 2, ownTop is 272 and the list starts 408 - 272 = 136 down, just past level 1. If no
  // block is his own, as at level 0, it starts at the top.
  list->SetItemsBeginAdjust({0, ownTop > 0 ? height - ownTop : 0});
}
