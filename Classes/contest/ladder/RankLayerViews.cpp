// What the ladder shows: its frame, the player's own panel, and the rows of the others.
#include "app/TextTools.h"
#include "contest/ladder/RankLayer.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "team/LineupViewer.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "ui/HelpBox.h"
#include "ui/PlayerNumbers.h"
#include "ui/ui.h"

namespace {

constexpr Color green{0, 255, 0};
// The list's window is four of these high, 360.
constexpr Size rowSize{440, 90};
// The medal of a place is at place - 1.
constexpr const char* medals[] = {"rank/PMN_UI_obj_01a.png", "rank/PMN_UI_obj_01b.png", "rank/PMN_UI_obj_01c.png"};

// createRowButtons() tests the server's number as a range from mayChallenge to outOfReach, so
// these two must stay the first and the last.
enum FightType { mayChallenge, mayFightBack, outOfReach };  // of a row
enum EntryType { npc = 1, player = 2 };

std::string placeText(int rank) { return "第" + std::to_string(rank) + "名"; }
// Place 0 means that the player isn't on the ladder yet.
std::string ownPlaceText(int rank) { return rank ? placeText(rank) : "未进入排名"; }

// Returns the label, so that one made empty in build() can be filled by reFlush().
Label* addToBar(Node* bar, const std::string& text, float size, Color color, float x) {
  return place(bar, makeText(text, size, color, bold), {x, bar->getContentSize().height / 2}, {0, 0.5f});
}

Sprite* makePlate(const char* picture, const std::string& text, float size, Color color = white) {
  Sprite* plate = makePicture(picture);
  // Keeps the text 6 narrower than the plate, which leaves 3 at either side.
  fitWidth(placeInMiddle(plate, makeText(text, size, color, bold)), plate->getContentSize().width - 6);
  return plate;
}

Sprite* makeRankPlate(const std::string& text, Color color = white) {
  return makePlate("rank/PMN_UI_obj_02.png", text, 16, color);
}

// `low` is the lower left corner of the level's plate; the name's stands 27 above it. The name is
// put on one line and cut before it is fitted to the plate.
void addNameAndLevel(Node* ground, const std::string& name, int level, Vec2 low) {
  constexpr const char* plate = "rank/PMN_UI_obj_03.png";
  place(ground, makePlate(plate, beginningOf(oneLine(name), 36), 18), {low.x, low.y + 27}, {0, 0});
  place(ground, makePlate(plate, "等级:" + std::to_string(level), 18), low, {0, 0});
}

Sprite* generalsPicture(const std::string& file) {
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(file, "generals");
}

Sprite* makeHead(Sprite* face, int star, int frameKind) {
  Sprite* frame = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(star, frameKind);
  placeInMiddle(frame, face);
  // The face is a child of the frame, so one scale shrinks both.
  frame->setScale(0.6f);
  return frame;
}

Sprite* genHeadPic(int cardTypeId) {
  const GeneralConfig* general = ReadCardConfig::getInstance()->getGeneralConfigById(cardTypeId);
  // A card that isn't in the table gets a stock face.
  return generalsPicture(general ? general->getCardHeadImg() : "f1004.png");
}

Sprite* genNpcHeadPic(int npcId) {
  const NpcConfig* row = ReadCardConfig::getInstance()->getNpcConfigById(npcId);
  Sprite* face = row ? generalsPicture(row->getCardHeadImg()) : nullptr;
  // Covers both failures: an NPC without a row in the table, and a row whose picture can't be had.
  return face ? face : makePicture("Card/C_UI_ban_01.png");
}

// Of his first general; null without any.
Sprite* makeHeadOf(const RankInfo& entry) {
  if (entry.generallist().empty()) return nullptr;
  const CardGeneral& leader = entry.generallist(0);
  // Only the type `player` is looked up among the generals; every other type goes to the NPC
  // table, with its own fallback.
  return makeHead((entry.type() == player ? genHeadPic : genNpcHeadPic)(leader.cardtypeid()), leader.curstar(), 0);
}

// The leader is the general in slot 0 of the current team. Without one, or without his row in the
// table, the player's own image is used, in a frame of five stars.
Sprite* makeOwnHead() {
  const CardGeneral* leader = TeamLogic::getInstance()->getGeneralCardInCurTeam(0);
  const GeneralConfig* row =
      leader ? ReadCardConfig::getInstance()->getGeneralConfigById(leader->cardtypeid()) : nullptr;
  return makeHead(generalsPicture(row ? row->getCardHeadImg() : Player::getInstance()->getImage()),
                  row ? row->getCardStar() : 5, 1);
}

void showHelp() { CommonTipBox::showCommonTipBox(helpText("RANK_TXT"), "排行榜帮助", {0, 0.5f}); }

}  // namespace

// Runs once, from the constructor, and makes what stays for the screen's life. The labels for the
// place, the battles left and the progress begin empty; reFlush() fills them, and also makes the
// player's own panel.
void RankLayer::build() {
  ReadCardConfig::getInstance()->createCardConfig();
  place(this, makePicture("rank/PMN_BG_01.png"), {240, 800}, {0.5f, 1});
  place(this,
        Buttons::create(ButtonKind::crimson, Caption::largeBack, [] { CCDataCenter::getInstance()->goToMainLayer(); }),
        {10, 700}, {0, 0});
  place(this, Buttons::create("war/ZB_UI_ban_03.png", "war/ZB_UI_ban_03a.png", showHelp), {433, 711}, {0, 0});
  listPanel = place(this, makePicture("rank/PMN_UI_ban_01.png"), {240, 87}, {0.5f, 0});

  Sprite* bar = place(this, makePicture("Card/QHS_ui_ban_01.png"), {240, 617}, {0.5f, 0});
  addToBar(bar, "当前排名：", 18, white, 20);
  rankLabel = addToBar(bar, "", 18, yellow, 120);
  addToBar(bar, "今日剩余挑战次数：", 18, white, 265);
  remainingLabel = addToBar(bar, "", 18, green, 430);

  Sprite* strip = place(listPanel, makePicture("rank/PMN_UI_obj_04.png"), {45, 20}, {0, 0}, 2);
  addToBar(strip, "今日参加10次排名可获得奖励：", 14, white, 20);
  progressLabel = addToBar(strip, "", 14, green, 230);

  list = place(listPanel, make<ShopList>(), {24, 147}, 20);
  list->SetListBoxClip({0, 0}, {rowSize.width, 4 * rowSize.height});
  list->setDelegate(this);
}

// Redraws everything that depends on `ladder`, and so has to follow each change of it. build()
// must have run.
void RankLayer::reFlush() {
  list->UpdataInf();
  // The old panel takes its reward button with it. createSelfItemLayer() points rewardButton to a
  // new one in the next statement, so nothing may use it in between.
  if (ownPanel) ownPanel->removeFromParent();
  ownPanel = place(listPanel, createSelfItemLayer(), {listPanel->getContentSize().width / 2, 0}, {0.5f, 0});
  progressLabel->setString(fraction(ladder.curtime(), ladder.maxtime()));
  rankLabel->setString(ownPlaceText(ladder.rankvalue()));
  // Widened before the subtraction, so that it isn't done in int. With 3 of 10 battles fought it
  // shows 7.
  remainingLabel->setString(std::to_string(int64_t{ladder.maxtime()} - ladder.curtime()));
}

Node* RankLayer::createSelfItemLayer() {
  Sprite* panel = makePicture("Team/ZR_ui_ban_05.png");
  // The head has a node of its own, so that a change of the team redraws it without the rest of
  // the panel. The old head is removed first, or they would pile up.
  auto* head = place(panel, make<Node>(), {35, 57});
  keepCurrent(head, {"TEAM_VALUE_CHANGE"}, [head] {
    head->removeAllChildren();
    place(head, makeOwnHead(), {0, 0}, {0, 0});
  });
  place(panel, makeRankPlate(ownPlaceText(ladder.rankvalue())), {60, 112}, {0.5f, 0});
  addNameAndLevel(panel, Player::getInstance()->getNickname(), Player::getInstance()->getLevel(), {105, 58});
  const auto changeTeam = [] { TeamCtr::getInstance()->initChangeTeamView(false); };
  place(panel, Buttons::create(ButtonKind::blue, Caption::changeLineup, changeTeam), {304, 75}, {0, 0});
  rewardButton =
      place(panel, Buttons::create(ButtonKind::crimson, Caption::claim, {this, &RankLayer::getRewardBtnClick}),
            {304, 15}, {0, 0});
  // Set from the state on each rebuild; getResponse() clears the flag once the reward is claimed.
  rewardButton->setEnabled(ladder.candoaward());
  return panel;
}

// --- The rows

Size RankLayer::getCellSize(ShopList*) { return rowSize; }

// `index` counts in the same ranklist that getCellCount() measures, so a new `ladder` needs the
// list's UpdataInf() before its rows are built.
void RankLayer::addCell(int index, Layer* cell, ShopList*) {
  const RankInfo& entry = ladder.ranklist(index);
  const int rank = entry.rankvalue();
  Sprite* ground = place(cell, makePicture("Team/ZR_ui_ban_02.png"), {2, 1}, {0, 0});
  // Stretches the ground to 88 of the row's 90; placed at 1, it leaves a gap of 1 above and below.
  ground->setScaleY((rowSize.height - 2) / ground->getContentSize().height);
  place(cell, makeHeadOf(entry), {35, 8}, {0, 0});
  place(cell, makeRankPlate(placeText(rank), rank == 1 ? yellow : white), {61, 62}, {0.5f, 0});
  // The lower bound matters as much as the upper: place 0 would read before the array.
  if (rank >= 1 && rank <= std::ssize(medals)) place(cell, makePicture(medals[rank - 1]), {15, 8}, {0, 0});
  addNameAndLevel(cell, entry.nickname(), entry.lv(), {98, 10});
  list->addMenuChild(createRowButtons(entry), index);
}

Menu* RankLayer::createRowButtons(const RankInfo& entry) {
  auto* menu = OwnCCMenu::menuWithItems({});
  const auto add = [&](Caption caption, float x, bool isEnabled, Callback<MenuItem*> pressed) {
    // The look of a standard button, as an item of the row's one menu
    const Ref<MenuItemSprite> item = Buttons::create(ButtonKind::crimson, caption, {})->getItem();
    // A node can have just one parent, so the item leaves its button's menu before it joins the
    // row's. The Ref keeps it alive in between.
    item->removeFromParent();
    item->onTap(std::move(pressed));
    item->setEnabled(isEnabled);
    item->setScale(0.85f);
    place(menu, item.get(), {x, 22}, {0, 0});
  };
  // An NPC has the button too, but disabled.
  add(Caption::theirLineup, 225, entry.type() != npc,
      [id = entry.userid()] { LineupViewer::getInstance()->gotoLookTeam(id); });

  const int type = entry.fighttype();
  // With a type outside the range the row offers the line-up and nothing else.
  if (type < mayChallenge || type > outOfReach) return menu;
  // The button is still drawn when he may not fight, only disabled: out of reach, no battles left
  // (10 of 10), or the row is his own.
  const bool mayFight = type != outOfReach && ladder.curtime() < ladder.maxtime() &&
                        entry.userid() != Player::getInstance()->getIdentity();
  // The challenge is for the place in the row, not for its holder's id.
  add(type == mayFightBack ? Caption::revenge : Caption::challenge, 322, mayFight,
      {this, [this, rank = entry.rankvalue()] { challenge(rank); }});
  return menu;
}
