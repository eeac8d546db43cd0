// The war map at war: the twelve seats under the head of the attack, the defence or its editing; and the members who
// can be sent to one.
#include "army/ArmyCommonView.h"
#include "army/ArmyLogic.h"
#include "army/war/ArmyFightLook.h"
#include "army/war/ArmyFightView.h"
#include "data/Player.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/HeroBlood.h"
#include "ui/TitleBars.h"

using std::to_string;

namespace {

constexpr Size head{445, 156};
// Text at the top of a head hangs from here by its upper edge: 156 less a margin of 16 gives 140.
constexpr float headTop = head.height - 16;

// From the left one of three, in steps.
float spotOf(Inspiration kind, float middle, float step) { return middle + (static_cast<int>(kind) - 1) * step; }

// How often each attribute has been raised.
Node* makeCounters(const ArmyFight_StrongPointInfo& war) {
  // The banner is returned without a parent, as its two users set it differently: the attack's
  // head puts it in the middle, the defence's beside the buttons and a little smaller.
  Sprite* banner = makePicture("Army/JTZ_ui_ban_02.png");
  const auto [width, height] = banner->getContentSize();
  for (Inspiration kind : inspirations) {
    // The kind of value 1 stands in the middle, the one of value 0 lies 56 to its left and the one
    // of value 2 as far to its right.
    const float x = spotOf(kind, width / 2, 56);
    place(banner, makePicture(lookOf(kind).counter), {x - 8, height / 2});
    auto* count = make<BitmapLabel>(to_string(war.inspiration(kind).count), "Font/coinNum.fnt");
    // The number is anchored at its left edge, so it grows away from the icon. It may reach from x
    // + 8 to x + 32, which keeps it short of the next icon's centre at x + 48.
    fitWidth(place(banner, count, {x + 8, height / 2 - 4}, {0, 0.5f}), 24);
  }
  return banner;
}

// Fills a seat's tile from the top with the portrait and from the bottom with level and name. The
// texts don't depend on the pictures, so an occupant without a portrait can still be told by name.
void addOccupant(Node* tile, const ArmyFight_StrongPointSeatInfo& seat) {
  const auto [width, height] = tile->getContentSize();
  const CardsUpdateLoad* art = CardsUpdateLoad::getInstance();
  Sprite* frame = art->getSpriteOfHeadByStar(seat.headStar, 1);
  Sprite* face = seat.headImage.empty() ? nullptr : art->getSpriteFromWriteablePath(seat.headImage, "generals");
  // Frame and face appear together or not at all: a seat without a head image, or one whose
  // picture can't be had, shows no empty frame.
  if (frame && face) {
    placeInMiddle(frame, face);
    place(tile, frame, {width / 2, height - 3}, {0.5f, 1})->setScale(0.8f);
  }
  // The name is centred and held to the tile's width less 10, which leaves at least 5 on either
  // side however long it is.
  write(tile, {{"LV." + to_string(seat.userLevel), 16, warYellow, {width / 2, 20}, {0.5f, 0}},
               {shownName(seat.nickName), 16, warYellow, {width / 2, 3}, {0.5f, 0}, width - 10}});
}

Sprite* makeSeatTile(const ArmyFight_StrongPointSeatInfo& seat) {
  constexpr const char* pictures[] = {"Army/JTZ_ui_ban_03c.png", "Army/JTZ_ui_ban_03.png", "Army/JTZ_ui_ban_03a.png",
                                      "Army/JTZ_ui_ban_03a.png", "Army/JTZ_ui_ban_03b.png"};  // by state
  const SeatState state = seat.seatState;
  // The state's number is the index, so the pictures must stay in the order of SeatState, and a
  // new state needs an entry here. Two states share the third picture's file and differ only in
  // what is laid on it.
  Sprite* tile = makePicture(pictures[static_cast<int>(state)]);
  if (state == SeatState::captured || state == SeatState::manned) addOccupant(tile, seat);
  if (state == SeatState::captured) place(tile, makePicture("Army/JTZ_ui_obj_02.png"), {22, 90});
  if (state == SeatState::free) placeInMiddle(tile, makePicture("Army/JTZ_ui_ban_03d.png"));
  return tile;
}

void addMember(Node* row, const ArmyFight_MemberInfo& member, bool isSelected) {
  // Half of the ground's height of 57, so that all columns and the mark are centred on one line.
  constexpr float y = 28.5f;
  Node* ground = addWarGround(row, 57, isSelected);
  // The mark of the chosen row starts at 400, just past the last column, which begins at 328 and
  // is 70 wide.
  if (isSelected) place(ground, makePicture("SH_UI_obj_16.png"), {400, y}, {0, 0.5f});
  addColumns(ground, y,
             {{member.postName, 20, RowText::left, 66, warRed, 14},
              {member.memberName, 145, RowText::centred, 116, warPurple, 14},
              {to_string(member.memberLevel), 245, RowText::left, 70, warRed, 14},
              {to_string(member.reputation), 328, RowText::left, 70, warRed, 14}},
             armyFont);
}

}  // namespace

// --- The seats

Node* ArmyFightView::addSeatsPanel(const std::string& title) {
  // Builds what the attack, the defence and the editing have in common and returns the empty
  // ground above the seats, which the caller then fills with its own head. Positions in the heads
  // are relative to that ground.
  Node* body = addBody(title, 706);
  Node* seats = place(body, MBasicLayer::create(FrameStyle::cream, 458, 478), {235, 480}, {0.5f, 1});
  for (int seat = 0; seat < ArmyFight_StrongPointInfo::seatCount; ++seat) addSeat(seats, seat);
  // The seats hang down from y = 480 and this frame stands on 485, which leaves a gap of 5 between
  // them.
  Node* frame = place(body, MBasicLayer::create(FrameStyle::cream, 458, 169), {235, 485}, {0.5f, 0});
  return addWarGround(place(frame, make<Node>(), {6, 6}), head.height);
}

void ArmyFightView::addSeat(Node* frame, int seat) {
  // Rows of three are filled from the top. Seat 7 is in column 1 of row 2, at x = 158 and y = 360
  // - 236 = 124; the last, seat 11, comes to y = 6. The division has to come before the
  // multiplication, as it drops the remainder to find the row.
  const Vec2 position(seat % 3 * 150 + 8, 360 - seat / 3 * 118);
  const SeatState state = model_.strongPoint.seats[seat].seatState;
  Sprite* tile = makeSeatTile(model_.strongPoint.seats[seat]);
  // A closed or captured seat is a bare picture without a menu, so it doesn't react to a tap.
  if (state == SeatState::closed || state == SeatState::captured) {
    place(frame, tile, position, {0, 0});
    return;
  }
  // Only open, free and manned seats get this far: an open one is attacked, the other two are
  // edited. The state is copied when the tile is built, so a later change in the model takes
  // effect only once the panel is built again.
  const auto tapped = [this, seat, state] { state == SeatState::open ? fightClick(seat) : editDfsClick(seat); };
  auto* menu = place(frame, OwnCCMenu::menuWithItems({}), {0, 0});
  // Anchored at its lower left corner like the bare tiles above, in a menu at the frame's origin,
  // so that both sorts of seat fall on the same grid.
  place(menu, make<MenuItemSprite>(tile, nullptr, nullptr, Callback<MenuItem*>{this, tapped}), position, {0, 0});
}

// --- Their heads

void ArmyFightView::addInspirations(Node* ground, float y) {
  // The caller chooses the height, since the heads have different things below the buttons. The
  // count of uses goes 34 under each button's position and is read from the model now, so it
  // changes only with a new panel.
  for (Inspiration kind : inspirations) {
    const float x = spotOf(kind, head.width / 2, 140);
    const ArmyFight_InspireInfo& used = model_.strongPoint.inspiration(kind);
    place(ground,
          Buttons::create(lookOf(kind).button, lookOf(kind).pressed, {this, [this, kind] { inspireClick(kind); }}),
          {x, y});
    write(ground, {"次数：" + fraction(used.count, used.total), 16, warBrown, {x, y - 34}});
  }
}

void ArmyFightView::addAttackPanel() {
  const ArmyFight_StrongPointInfo& war = model_.strongPoint;
  const std::string goal =
      "占领" + fraction(war.capturedStrongholdNums, war.requireStrongholdNums) + "个据点可获得胜利";
  Node* ground = addSeatsPanel(war.fightPicPath);
  write(ground, {{"鼓舞后可使军团能力提升", 16, warPurple, {20, 18}, {0, 0}},
                 {"争夺战剩余时间：", 16, warBrown, {20, headTop}, {0, 1}},
                 {goal, 16, warBrown, {243, headTop}, {0, 1}, 184}});
  // Reaches from 150 to 240 at most, between its caption and the goal at 243. A war without an end
  // time hands 0 to the countdown.
  writeCountdown(ground, {"", 16, warRed, {150, headTop}, {0, 1}, 90}, war.warEndsAt.value_or(0));
  // A leader gets the buttons with their counts; other members see the bare counters instead.
  if (isLeader())
    addInspirations(ground, 93);
  else
    placeInMiddle(ground, makeCounters(war));
  const Player* player = Player::getInstance();
  place(ground, makePicture("SH_UI_obj_04.png"), {304, 30});
  place(ground, HeroBlood::createWithNumb(2, 100, player->getCourageCur(), player->getCourageMax()), {324, 29},
        {0, 0.5f});
}

void ArmyFightView::addDefencePanel() {
  const ArmyFight_StrongPointInfo& war = model_.strongPoint;
  // The caller adds the kind of income: 30 minutes and an amount of 5 become "收益：每30分钟产+5军费".
  const auto income = [](ArmyFight_StrongPointInfo::Income income) {
    return "收益：每" + to_string(income.minutes) + "分钟产+" + to_string(income.amount);
  };
  Node* ground = addSeatsPanel(war.titlePicPath);
  write(ground, {{income(war.armyPay) + "军费", 18, warBrown, {20, headTop}, {0, 1}, 200},
                 {income(war.personalPay) + "军饷", 18, warBrown, {230, headTop}, {0, 1}, 195}});
  Sprite* banner = place(ground, makePicture("Army/JTZ_ui_ban_01.png"), {head.width / 2, 15}, {0.5f, 0});
  banner->setScale(0.95f);
  // The countdown is a child of the banner, so its position counts from the banner's corner and it
  // shrinks along with it.
  writeCountdown(banner, {"城池拥有时间： ", 18, warPurple, {215, 17}}, war.ownedUntil.value_or(0));
  place(ground, makeCounters(war), {107, 83})->setScale(0.92f);
  // The right to abandon the city and the right to edit are tested separately. Each button has a
  // fixed place, so a member with just one of them sees it where it would stand beside the other.
  if (ArmyLogic::getInstance()->isArmyCommonder())
    place(ground, Buttons::create(ButtonKind::red, Caption::abandonCity, {this, &ArmyFightView::disCityClick}),
          {201, 83}, {0, 0.5f});
  if (isLeader())
    place(ground, Buttons::create(ButtonKind::amber, Caption::editStronghold, {this, &ArmyFightView::editCityClick}),
          {316, 83}, {0, 0.5f});
}

void ArmyFightView::addEditingPanel() {
  Node* ground = addSeatsPanel(model_.strongPoint.titlePicPath);
  // These buttons stand at 117 instead of the attack's 93, which makes room for the save button at
  // the bottom.
  addInspirations(ground, 117);
  place(ground, Buttons::create(ButtonKind::red, Caption::warSave, {this, &ArmyFightView::saveEditClick}),
        {head.width / 2, 18}, {0.5f, 0});
}

// --- Who is to man a seat

void ArmyFightView::addDispatchPanel() {
  place(page_, PlayerInfoBar::create(), {0, 675}, {0, 0});
  Node* body = addBody(model_.strongPoint.titlePicPath, 605);
  Node* frame = place(body, MBasicLayer::create(FrameStyle::cream, 458, 460), {235, 555}, {0.5f, 1});
  for (const auto& [caption, x] : {std::pair("职位", 28.f), {"名字", 134}, {"等级", 241}, {"贡献", 333}})
    write(frame, {caption, 20, warBrown, {x, 453}, {0, 1}});
  place(body, make<ArmyCommonView>(), {6, 2}, {0, 0});

  // Rows and button each keep a copy of this list. A selected index therefore means the same
  // member in both, even if the model's list changes while the panel is open.
  const std::vector<ArmyFight_MemberInfo> idle = model_.getUnFightMemberlist();
  const auto addRow = [this, idle](int index, Layer* row) {
    addMember(row, idle[index], index == memberList_->getSelectIdx());
  };
  memberList_ = place(frame, make<ArmyList>(Size{445, 416}, 59, addRow), {6, 9});
  memberList_->setSelectUpdata(1);
  // Comes after the assignment of memberList_, because addRow asks memberList_ which row is
  // selected.
  memberList_->show(idle.size());
  // The selection is read at the tap, not when the button is made, so the last choice counts.
  const auto dispatch = [this, idle] { disPatchClick(entryAt(idle, memberList_->getSelectIdx())); };
  place(page_, Buttons::create(ButtonKind::crimson, Caption::dispatch, {this, dispatch}), {467, 619}, {1, 0});
}
