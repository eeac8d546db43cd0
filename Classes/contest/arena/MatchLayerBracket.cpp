// The bracket: sixteen places in four quadrants of two by two, and the lines that join them towards the centre.
//
//    1  2     5  6
//    3  4     7  8
//
//    9 10    13 14
//   11 12    15 16
#include <ranges>

#include "contest/arena/ArenaLook.h"
#include "contest/arena/MatchLayer.h"
#include "contest/arena/MatchLogic.h"
#include "data/Player.h"
#include "ui/ui.h"

using namespace arena;

namespace {

constexpr float headScale = 0.8f;
constexpr Color grey{128, 128, 128};
constexpr Vec2 emblemAt{196, 234};
constexpr const char *unlit = "match/BW_ui_txt_13.png", *lit = "match/BW_ui_txt_13a.png";
constexpr const char *freePlace = "match/BW_ui_ban_01a.png", *takenPlace = "match/BW_ui_ban_01b.png";

struct Segment {
  Vec2 from, to;  // rightwards or upwards
};
// Eight stubs beside the heads, the two long lines across, the four uprights that join the pairs,
// and the two lines at the centre. Seat::path() must run along these, or lit lines would lie
// beside the unlit ones.
constexpr Segment allLines[] = {
    {{88, 458}, {128, 458}},  {{88, 374}, {128, 374}},  {{334, 458}, {374, 458}}, {{334, 374}, {374, 374}},
    {{88, 148}, {132, 148}},  {{88, 64}, {132, 64}},    {{334, 148}, {378, 148}}, {{334, 64}, {378, 64}},
    {{108, 416}, {354, 416}}, {{108, 106}, {354, 106}}, {{108, 374}, {108, 458}}, {{354, 374}, {354, 458}},
    {{108, 64}, {108, 148}},  {{354, 64}, {354, 148}},  {{230, 346}, {230, 416}}, {{230, 106}, {230, 196}},
};

// Where a place lies.
struct Seat {
  static bool exists(int number) { return number >= 1 && number <= MatchLogic::places; }
  // A number outside 1 to 16 is taken as 16, which keeps the index within the tables of corner()
  // and path(). The bits of the index give the position: place 7 has index 6, binary 0110, so it
  // is the first of its pair, in the lower row, on the right, in the upper half.
  explicit Seat(int number) : index((exists(number) ? number : MatchLogic::places) - 1) {}
  bool isSecond() const { return index & 1; }  // of its pair
  bool isLowerRow() const { return index & 2; }
  bool isRight() const { return index & 4; }
  bool isLowerHalf() const { return index & 8; }
  int row() const { return 2 * isLowerHalf() + isLowerRow(); }

  Vec2 corner() const {
    // Columns run from left to right and rows from top to bottom. Place 7 takes x[2] and y[1],
    // which is {264, 342}.
    constexpr float x[] = {20, 128, 264, 372}, y[] = {428, 342, 112, 30};
    return {x[2 * isRight() + isSecond()], y[row()]};
  }

  // To the junction of its pair, on to that of its quadrant, to the centre line, and to the emblem.
  std::array<Segment, 4> path() const {
    constexpr float rows[] = {458, 374, 148, 64};
    // For place 7, x is 354, y 374 and junction 416. Its path is the stub from 334 to 356 at
    // height 374, the upright from 374 to 416, the line from 230 to 354 at 416, and the centre
    // line from 346 to 416.
    const float x = isRight() ? 354 : 108, y = rows[row()], junction = isLowerHalf() ? 106 : 416;
    const float stub = isSecond() ? x : x - 20;
    // The upper row lies above its junction and the lower row below it. Sorting the two heights
    // keeps the segment pointing upwards, as drawSinglePositionLine() needs.
    return {Segment{{stub, y}, {stub + 22, y}}, Segment{{x, std::min(y, junction)}, {x, std::max(y, junction)}},
            isRight() ? Segment{{230, junction}, {x, junction}} : Segment{{x, junction}, {232, junction}},
            isLowerHalf() ? Segment{{230, 106}, {230, 196}} : Segment{{230, 346}, {230, 416}}};
  }

  int index;
};

// How many are still in, and how much of their path is lit.
struct Field {
  int size, segments;
};
// The default serves the finished contest, where the champion's whole path is lit. Earlier stages
// get it too, but a holder without a ranking counts as 16 there and lights nothing.
Field fieldOf(ArenaStage stage) {
  switch (stage) {
    case ArenaStage::lastEight:
      return {8, 2};
    case ArenaStage::lastFour:
      return {4, 3};
    case ArenaStage::lastTwo:
      return {2, 4};
    default:
      return {1, 4};
  }
}

// Stretches the picture only along the segment, so the line keeps its own thickness. A length of
// zero or less leaves that side unscaled.
void drawSinglePositionLine(Node* parent, const Segment& segment, const char* picture) {
  Sprite* line = place(parent, makePicture(picture), segment.from, {0, 0});
  const Vec2 way = segment.to - segment.from;
  if (way.x > 0) line->setScaleX(way.x / line->getContentSize().width);
  if (way.y > 0) line->setScaleY(way.y / line->getContentSize().height);
}

// Falls back on the picture of a free place when there is no frame for the star, so callers get a
// sprite they can tint and place.
Sprite* makeFrame(int star) {
  constexpr int ofGeneral = 1;
  Sprite* frame = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(star, ofGeneral);
  return frame ? frame : makePicture(freePlace);
}

Sprite* makeHead(const RaceInfo& holder, Color tint = white) {
  Sprite* frame = makeFrame(holder.star());
  frame->setColor(tint);
  // An empty place, or a holder without a picture, shows the bare frame.
  if (holder.userid() == 0 || holder.headimg().empty()) return frame;
  Sprite* portrait = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(holder.headimg(), "generals");
  if (placeInMiddle(frame, portrait)) portrait->setColor(tint);
  return frame;
}

template <class Head>
Head* addHead(Node* parent, Head* head, Vec2 corner) {
  head->setScale(headScale);
  return place(parent, head, corner, {0, 0});
}

void writeOnPlate(Node* plate, const std::string& name) {
  const Size size = plate->getContentSize();
  writeFitted(plate, name, size.width - 8, white, {size.width / 2, size.height / 2}, {0.5f, 0.5f}, 12);
}

// This is a view into MatchLogic's list and no copy, so it must be used up before initPlaceInfo()
// replaces the list. Entries after the sixteenth are ignored.
auto shownPlaces() { return std::views::take(MatchLogic::getInstance()->getPlaceList(), MatchLogic::places); }

}  // namespace

// The lines are drawn first so that heads and emblem lie over them. Without a list of places the
// grey frames are shown, whatever the stage.
void MatchLayer::refreshPositionInfo() {
  positionBg->removeAllChildren();
  refreshPositionLine();
  if (stage == ArenaStage::notOpen || shownPlaces().empty()) return showEmptyPlaces();
  stage == ArenaStage::signUp ? showPlacesToFightFor() : showKnockOut();
}

void MatchLayer::refreshPositionLine() {
  for (const Segment& segment : allLines) drawSinglePositionLine(positionBg, segment, unlit);
  const Field field = fieldOf(stage);
  for (const RaceInfo& holder : shownPlaces()) {
    // Seat would turn an unknown number into 16 and light the wrong path, so such holders are
    // skipped here. At lastFour, ranks 1 to 4 get three segments each, laid over the unlit lines.
    if (MatchLogic::rankOf(holder) > field.size || !Seat::exists(holder.positionno())) continue;
    const auto path = Seat(holder.positionno()).path();
    for (int i = 0; i < field.segments; ++i) drawSinglePositionLine(positionBg, path[i], lit);
  }
}

Sprite* MatchLayer::addEmblem() {
  Sprite* emblem = place(positionBg, makePicture("match/BW_ui_ban_01c.png"), emblemAt, {0, 0});
  const Size size = emblem->getContentSize();
  place(emblem, makePicture("match/BW_ui_ban_01d.png"), {size.width / 2, size.height}, {0.5f, 0});
  return place(emblem, makePicture("match/BW_ui_ban_03a.png"), {size.width / 2, -25}, {0.5f, 0});
}

void MatchLayer::showEmptyPlaces() {
  addEmblem();
  for (int number = 1; number <= MatchLogic::places; ++number)
    addHead(positionBg, makeFrame(0), Seat(number).corner())->setColor(grey);
}

// Nobody is shown whom he would challenge.
void MatchLayer::showPlacesToFightFor() {
  Menu* menu = place(positionBg, OwnCCMenu::menuWithItems({}), {0, 0});
  for (const RaceInfo& holder : shownPlaces()) {
    const bool isOwn = holder.userid() == Player::getInstance()->getIdentity();
    auto* item = make<MenuItemSprite>(isOwn ? makeHead(holder) : makePicture(holder.userid() ? takenPlace : freePlace));
    // The number is captured by value because the holder belongs to a list that may have been
    // replaced by the time of the tap.
    item->onTap({this, [this, number = holder.positionno()] {
                   if (Delegate) Delegate->placeFightClikCallback(number);
                 }});
    // Only the player's own head is reduced; the pictures for free and taken places are used at
    // full size.
    place(menu, item, Seat(holder.positionno()).corner(), {0, 0})->setScale(isOwn ? headScale : 1);
  }
  addEmblem();
}

void MatchLayer::showKnockOut() {
  // fieldOf() has no case for lastSixteen and would answer 1, which would turn all sixteen heads
  // grey.
  const int stillIn = stage == ArenaStage::lastSixteen ? MatchLogic::places : fieldOf(stage).size;
  Sprite* centrePlate = addEmblem();
  std::vector<std::string> best;  // the finalists, or the champion
  for (const RaceInfo& holder : shownPlaces()) {
    const int rank = MatchLogic::rankOf(holder);
    const Seat seat(holder.positionno());
    Sprite* head = addHead(positionBg, makeHead(holder, rank > stillIn ? grey : white), seat.corner());
    // The champion is drawn a second time over the emblem, while his head at his own place stays.
    if (rank == 1) addHead(positionBg, makeHead(holder), emblemAt);
    if (holder.nickname().empty()) continue;

    const Vec2 position{head->getContentSize().width / 2, seat.isLowerRow() ? -35.f : 90.f};
    Sprite* plate = place(head, makePicture("match/BW_ui_ban_03.png"), position, {0.5f, 0});
    // The plate is a child of the head and would shrink with it; 1 / 0.8 = 1.25 brings it back to
    // full size.
    plate->setScale(1 / headScale);
    writeOnPlate(plate, holder.nickname());
    // Only an exact match counts: rank 2 at lastTwo, so the losers of the semi-finals with rank 4
    // stay out, and rank 1 when all is over.
    if (rank == stillIn) best.push_back(holder.nickname());
  }
  if (stage == ArenaStage::over && !best.empty()) writeOnPlate(centrePlate, best.back());
  // Holders without a name are not in the list, so there may be fewer than two; the plate then
  // stays empty.
  if (stage == ArenaStage::lastTwo && best.size() >= 2) writeOnPlate(centrePlate, best[0] + "VS" + best[1]);
}
