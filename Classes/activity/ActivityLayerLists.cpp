// The rows of the ranking by score, and those of its awards.
#include "activity/ActivityLayer.h"
#include "team/LineupViewer.h"
#include "ui/ui.h"

namespace {

constexpr Vec2 byLeft{0, 0.5f};
constexpr Color red{242, 0, 49};
constexpr const char* scorePlate = "ActivitySystem/HD_ui_ban_04.png";

// In order of rank, the first at index 0. The test for a place of honour takes its limit from the
// length of this table.
constexpr struct {
  FrameStyle frame;
  const char* medal;
} podium[] = {{FrameStyle::gold, "ActivitySystem/HD_ui_obj_09.png"},
              {FrameStyle::silver, "ActivitySystem/HD_ui_obj_09a.png"},
              {FrameStyle::copper, "ActivitySystem/HD_ui_obj_09b.png"}};

void addPlate(Node* row, const char* picture, Vec2 position, const std::string& text, Color color) {
  Sprite* plate = place(row, makePicture(picture), position, {0, 0});
  // The text may fill the plate except for 10 at each end, and shrinks if it is longer.
  const Size size = plate->getContentSize();
  place(plate, makeActivityLine(text, size.width - 20, 18, color), {10, size.height / 2}, byLeft);
}

}  // namespace

// Slightly higher than the frames drawn in the cells, which leaves a gap between rows: 105 for a
// frame of 100, 145 for one of 142.
Size ActivityLayer::getCellSize(ShopList*) { return {450, curPage == Page::rank ? 105.f : 145.f}; }

int ActivityLayer::getCellCount(ShopList*) {
  return curPage == Page::rank ? info.acscoreranklist_size() : curPage == Page::award ? info.acawardinfo_size() : 0;
}

void ActivityLayer::addCell(int index, Layer* cell, ShopList* list) {
  // Reading past the end of a protobuf list is undefined, so such an index leaves its cell empty.
  if (index >= getCellCount(list)) return;
  // The row is placed in the cell, but its button is handed to the list together with the index.
  list->addMenuChild(curPage == Page::rank ? createScoreItemLayer(info.acscoreranklist(index), cell)
                                           : createAwardItemLayer(info.acawardinfo(index), cell),
                     index);
}

Menu* ActivityLayer::createScoreItemLayer(const AcScoreRank& rank, Layer* cell) {
  // Rank 2 takes podium[1], the silver one. Rank 4, and also a rank of 0 or less, gives null: a
  // paper frame without a medal.
  const auto* honours =
      rank.userrank() >= 1 && rank.userrank() <= std::ssize(podium) ? &podium[rank.userrank() - 1] : nullptr;
  Node* row = place(cell, MBasicLayer::create(honours ? honours->frame : FrameStyle::paper, 450, 100), {0, 0}, {0, 0});
  if (honours) place(row, makePicture(honours->medal), {14, 100}, {0, 1});
  // The medal hangs in the upper left corner, so the rank moves down from the middle of the row to
  // make room for it.
  place(row, makeActivityLine("第" + std::to_string(rank.userrank()) + "名", 72, 18, red), {45, honours ? 24.f : 50.f});
  addPlate(row, "ActivitySystem/HD_ui_ban_03.png", {176, 54}, rank.username(), {255, 242, 4});
  addPlate(row, scorePlate, {176, 12}, rank.userscore(), activityBrown);
  const auto* art = CardsUpdateLoad::getInstance();
  Sprite* frame = place(row, art->getSpriteOfHeadByStar(rank.star(), 1), {85, 50}, byLeft);
  // Without a frame there is nothing to hold the portrait, and without a name there is none to
  // load.
  if (frame && !rank.headimg().empty())
    placeInMiddle(frame, art->getSpriteFromWriteablePath(rank.headimg(), "generals"));

  // The id is copied, since `rank` belongs to `info`, which a later resetData replaces.
  const auto look = [id = rank.userid()] { LineupViewer::getInstance()->gotoLookTeam(id); };
  auto* button = Buttons::create(ButtonKind::crimson, Caption::rankLineup, {this, look});
  button->setAnchorPoint(byLeft);
  button->setPosition(331, 50);
  return button;
}

Menu* ActivityLayer::createAwardItemLayer(const AcAwardInfo& award, Layer* cell) {
  // A status other than these two, such as 0, is drawn like an open award, with a gold frame and
  // the claim caption, but its button is disabled.
  enum { claimable = 1, claimed };
  const bool isClaimed = award.awardstatus() == claimed;
  Node* row =
      place(cell, MBasicLayer::create(isClaimed ? FrameStyle::silver : FrameStyle::gold, 450, 142), {0, 0}, {0, 0});
  place(row, makeActivityPicture(award.awardpic(), award.awardpicurl(), "props/D_qianxiang_01.png"), {15, 88}, byLeft);
  place(row, makeActivityLine(award.awardname(), 84, 18, activityBrown), {57, 31});
  addPlate(row, scorePlate, {110, 90}, award.awardscore(), activityBrown);
  place(row, makeActivityText(award.awardcondition(), {145, 48}, 16, activityBrown), {290, 103}, byLeft);
  place(row, makeActivityLine("奖励:", 100, 18, red), {120, 86}, {0, 1});
  place(row, makeActivityText(award.awardcontentdesc(), {190, 46}, 16, activityBrown), {120, 62}, {0, 1});

  // Only the award's id is copied; the activity's id is read from `info` at the tap. The claim
  // goes through the delegate, whose reply comes back by resetData and redraws the row.
  const auto claim = [this, id = award.aacid()] {
    if (getDelegate()) getDelegate()->requestGetAwdInfo(info.acid(), id);
  };
  auto* button = Buttons::create(ButtonKind::green, isClaimed ? Caption::claimed : Caption::claim, {this, claim});
  button->setAnchorPoint(byLeft);
  button->setPosition(320, 45);
  // Disabled both for an award already claimed and for one not yet earned.
  button->setEnabled(award.awardstatus() == claimable);
  return button;
}
