/*
 * Builds the guild's city in the constructor, from the tables of positions and times below.
 * Buildings, mist, clouds and birds go onto the map picture, the panel and the buttons onto the
 * screen itself, and taps are passed to the delegate. The birds are created by the last step of
 * the mist's action, so they depend on it. After that the actions repeat by themselves, and
 * updataNotice() brings in a changed notice.
 */
#include "army/ArmyInteriorView.h"

#include <random>

#include "app/MusicManager.h"
#include "army/ArmyCommonView.h"
#include "army/ArmyLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/ui.h"

namespace {

constexpr struct {
  ArmyBuilding building;
  const char *house, *sign;
  Vec2 position, signPosition;
} buildings[] = {
    {ArmyBuilding::hall, "Army/NCJ_house_01.png", "Army/NCJ_house_TXT01.png", {121, 456}, {19, 57}},
    {ArmyBuilding::armory, "Army/NCJ_house_04.png", "Army/NCJ_house_TXT04.png", {302, 490}, {115, 61}},
    {ArmyBuilding::war, "Army/NCJ_house_03.png", "Army/NCJ_house_TXT03.png", {328, 265}, {120, 57}},
    {ArmyBuilding::council, "Army/NCJ_house_05.png", "Army/NCJ_house_TXT05.png", {388, 380}, {119, 48}},
    {ArmyBuilding::affairs, "Army/NCJ_house_02.png", "Army/NCJ_house_TXT02.png", {166, 312}, {151, 67}},
};
constexpr Picture scenery[] = {
    {"Army/NCJ_house_08.png", {66, 232}}, {"Army/NCJ_house_07.png", {209, 180}}, {"Army/NCJ_house_06.png", {405, 163}}};

constexpr float tick = 0.06f;  // what the sky's times are counted in

// The flock flies left and the offsets trail to the right, by at most 130. When it ends at x =
// -150 the last bird is at -20, beyond the map's left edge.
constexpr Vec2 flockStart{476, 468}, flockEnd{-150, 392};
constexpr Vec2 flockFormation[] = {{0, 0},    {19, -9},  {35, -15}, {46, -6},  {66, -3},  {85, 6},
                                   {108, 12}, {130, 30}, {56, -33}, {73, -48}, {95, -72}, {106, -104}};

// A single bird's curve, from its start; it waits `birdLead` ticks before its cycle of `birdCycle` begins.
constexpr int birdLead = 33, birdCycle = 500;
// The control points and the end are relative to startPos. The first bird waits 292 + 33 = 325
// ticks (19.5 s), flies 478 - 292 = 186 (11.16 s) and rests 500 - 478 = 22 (1.32 s). That makes
// 533 ticks whatever the row, so the birds stay in step with each other; flyEnd must lie between
// flyStart and birdCycle.
constexpr struct BIRD_PATH_STRUCT {
  Vec2 startPos, control1, control2, endOffset;
  int flyStart, flyEnd;
} birdPaths[] = {
    {{513, 338}, {-153, -202}, {-372, -292}, {-539, -32}, 292, 478},
    {{507, 226}, {-222, -148}, {-443, -180}, {-524, -25}, 314, 470},
    {{500, 318}, {-184, -212}, {-396, -236}, {-523, -116}, 285, 474},
    {{500, 333}, {-180, -62}, {-122, -608}, {-520, -56}, 282, 478},
    {{508, 304}, {-202, -66}, {-360, -516}, {-524, -62}, 283, 435},
    {{524, 290}, {-150, -38}, {-14, -576}, {-540, 50}, 293, 478},
    {{518, 318}, {-145, -238}, {-336, -278}, {-530, 12}, 282, 477},
    {{488, 272}, {-120, -30}, {-70, -400}, {-505, -72}, 284, 477},
    {{500, 278}, {-100, -266}, {-380, -434}, {-520, 22}, 306, 475},
};

constexpr struct {
  Vec2 from, to;
  int ticks;
} cloudTracks[] = {{{-155, 418}, {806, 515}, 590},
                   {{-38, 376}, {678, 468}, 750},
                   {{-160, 242}, {664, 322}, 650},
                   {{-4, 192}, {872, 192}, 800}};

std::minstd_rand& chance() {
  static std::minstd_rand source(std::random_device{}());
  return source;
}

// Each flaps out of step with the others.
Node* makeBird() {
  auto wings = AnimationLayer::numbered("Army/jt_tx_2_%02d.png", 1, 10);
  std::ranges::rotate(wings, wings.begin() + chance()() % wings.size());
  return AnimationLayer::create(wings, 0.08f, {12, 13});
}

}  // namespace

ArmyInteriorView::ArmyInteriorView(ProtocolArmyInteriorView* owner) : delegate_(owner) {
  // The map must come first: the helpers place their nodes in cityMap_, which has no value until
  // here.
  cityMap_ = place(this, makePicture("Army/NCJ_BG.png"), {240, 0}, {0.5f, 0});
  addBuildings();
  addMorningMist();
  AddCloudAnim();
  place(this, make<ArmyCommonView>(), {12, 12}, {0, 0});
  addNoticePanel();
  place(this,
        Buttons::create(ButtonKind::red, Caption::arenaLeave,
                        tell(delegate_, &ProtocolArmyInteriorView::ExitInteriorView)),
        {12, 696}, {0, 0});
  place(this,
        Buttons::create(ButtonKind::orange, Caption::allGuilds,
                        tell(delegate_, &ProtocolArmyInteriorView::LookWorldArmyListView)),
        {366, 696}, {0, 0});
  MusicManager::getInstance()->play(musicLogin, 0);
}

void ArmyInteriorView::onExit() {
  ArmyScreen::onExit();
  if (auto* music = MusicManager::peekInstance()) {
    music->stopAllEffectMusic();
    music->resume();
  }
}

void ArmyInteriorView::addBuildings() {
  placeAll(cityMap_, scenery);
  // With the menu at the map's origin, house positions are map coordinates. A sign counts from its
  // house and moves with it.
  auto* menu = place(cityMap_, OwnCCMenu::menuWithItems({}), {0, 0});
  for (const auto& row : buildings) {
    auto* house = place(menu, make<MenuItemSprite>(makePicture(row.house)), row.position);
    house->onTap(tell(delegate_, &ProtocolArmyInteriorView::EnterOneInterior, row.building));
    place(house, makePicture(row.sign), row.signPosition);
  }
}

// It lifts once, and the birds come.
void ArmyInteriorView::addMorningMist() {
  auto* mist = AnimationLayer::create(AnimationLayer::numbered("Army/jt_tx_1_%02d.png", 1, 14), 0.09f, {204, 173});
  mist->setIsCircle(false);
  mist->setContentSize({409, 347});
  place(cityMap_, mist, {480, 0}, {1, 0});
  // 14 frames at 0.09 s last 1.26 s, so hiding the mist after 1.35 s does not cut them short.
  mist->run(act::sequence(act::delay(1.35f), act::hide(), act::call({this, &ArmyInteriorView::AddBirdAnim})));
}

void ArmyInteriorView::AddBirdAnim() {
  auto* flock = place(cityMap_, make<Node>(), flockStart);
  for (const Vec2 offset : flockFormation) place(flock, makeBird(), offset);
  // A round lasts 16.5 + 13.5 = 30 s. The flock jumps back while it is hidden, so show() has to
  // open the next round.
  flock->run(act::repeatForever(act::sequence(act::show(), act::moveTo(16.5f, flockEnd), act::hide(), act::delay(13.5f),
                                              act::place(flockStart))));

  for (const BIRD_PATH_STRUCT& path : birdPaths) {
    Action* flight = act::bezierBy((path.flyEnd - path.flyStart) * tick, path.control1, path.control2, path.endOffset);
    // bezierBy starts from where the bird is, so without the return to startPos the next flight
    // would begin at the end of this one.
    place(cityMap_, makeBird(), path.startPos)
        ->run(act::repeatForever(act::sequence(act::hide(), act::delay((path.flyStart + birdLead) * tick), act::show(),
                                               flight, act::hide(), act::delay((birdCycle - path.flyEnd) * tick),
                                               act::place(path.startPos))));
  }
}

// Each begins somewhere on its track; the lowest is always the same.
void ArmyInteriorView::AddCloudAnim() {
  int pictures[] = {2, 3, 4, 1};
  // Index 3 stays out of the shuffle and belongs to the last track. There must be a picture for
  // each track, since i runs along with them.
  std::shuffle(pictures, pictures + 3, chance());
  for (int i = 0; const auto& track : cloudTracks) {
    // One random share for both coordinates keeps the start on the track. The first crossing still
    // takes the full time: from the middle of the first track, 480.5 units across in 35.4 s, where
    // later rounds cover 961.
    const Vec2 start = track.from + (track.to - track.from) * std::uniform_real_distribution<float>()(chance());
    place(cityMap_, makePicture("Army/jt_tx_3_0" + std::to_string(pictures[i++]) + ".png"), start, {1, 1})
        ->run(act::repeatForever(act::sequence(act::show(), act::moveTo(track.ticks * tick, track.to), act::hide(),
                                               act::place(track.from))));
  }
}

void ArmyInteriorView::addNoticePanel() {
  auto* panel = place(this, CommonPtLayer::create(460, 136, "find/SH_UI_08.png", 0.7f), {10, 550}, {0, 0});
  for (const Vec2 corner : {Vec2{0, 1}, {0, 0}, {1, 1}, {1, 0}}) {
    // The corner serves as position and as anchor. Its y becomes 137 at the top and -1 at the
    // bottom, one unit beyond the panel's 136 on either side.
    Sprite* ornament =
        place(panel, makePicture("CardStrenglen/SX_UI_OBJ_01.png"), {corner.x * 460, corner.y * 138 - 1}, corner);
    ornament->setFlipX(corner.x == 1);
    ornament->setFlipY(corner.y == 0);
  }
  const auto& guild = ArmyLogic::getInstance()->myArmyGroup;
  // Without a guild the panel stays empty and noticeLabel_ null, which updataNotice() checks.
  if (!guild) return;
  // The name hangs from the badge, so it is left out as well when there is no badge sprite.
  if (Sprite* badge = place(panel, NetSprite::create(guild->badge().name()), {25, 31}, {0, 0})) {
    Label* name = makeText(shownName(guild->name()), 18, armyBrown, armyFont);
    fitWidth(place(badge, name, {badge->getContentSize().width / 2, -20}, {0.5f, 0}), 86);
  }
  auto* frame = place(panel, MBasicLayer::create(FrameStyle::gold, 314, 116), {132, 12}, {0, 0});
  noticeLabel_ = place(frame, CCLabelSTF::labelWithString("", {265, 6}, {0, 0}, armyFont, 18), {157, 58}, {0.5f, 0.5f});
  noticeLabel_->setColor(armyBrown);
  updataNotice();
}

void ArmyInteriorView::updataNotice() {
  if (noticeLabel_) showFitted(noticeLabel_, ArmyLogic::getInstance()->getMyArmy().notice(), 96);
}
