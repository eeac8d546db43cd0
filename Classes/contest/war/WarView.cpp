/*
 * Draws the field and the chests from WarLogic and passes taps on to the delegate. The constructor
 * lays out the fixed pieces and then calls updateView, which also redraws after a change of chest
 * and after the stamp of a win. Taps on opponents, lists, help and refresh go through whenIdle and
 * are dropped while an action runs, so nothing interrupts the stamp that way. The panel of records
 * or ranking is laid over the field, one at a time.
 */
#include "contest/war/WarView.h"

#include "app/NumberTexts.h"
#include "app/TextTools.h"
#include "contest/war/WarLogic.h"
#include "data/tables/ReadCardConfig.h"
#include "ui/AnimationLayer.h"
#include "ui/Notices.h"
#include "ui/TitleBars.h"
#include "ui/ui.h"

namespace {

// The panel shares depth 4 with the plates of the chests and is added after them; the stamp lies
// above both at 5.
enum Depth { ofMenu = 3, ofPlates, ofPanel = ofPlates, ofStamp };

constexpr Picture header[] = {{"Team/ZR_BG_02.png", {0, 595}, {0, 0}},
                              {"Team/ZR_BG_03.png", {240, 766}, {0.5f, 1}},
                              {"war/ZBN_bg_logo01.png", {240, 746}},
                              {"war/ZBN_UI_txt01.png", {240, 598}}};

constexpr struct {
  Vec2 figure, plate;
} slots[] = {{{152, 468}, {152, 540}},
             {{350, 468}, {340, 540}},
             {{70, 346}, {66, 410}},
             {{240, 380}, {240, 440}},
             {{410, 346}, {414, 410}}};
constexpr int slotCount = std::size(slots);
constexpr Size body{76, 120};  // what takes a tap: the pictures themselves overlap

struct ChestLook {
  Vec2 position;
  const char *closed, *opened, *caption;
};
// Indexed by the distance from goldChest, so the rows must stand in the order of the chests'
// values.
const ChestLook& lookOf(Chest chest) {
  static constexpr ChestLook looks[] = {
      {{70, 220}, "war/ZBN_UI_BAO01.png", "war/ZBN_UI_BAO01a.png", "war/ZBN_UI_quan_txt01.png"},
      {{240, 220}, "war/ZBN_UI_BAO02.png", "war/ZBN_UI_BAO02a.png", "war/ZBN_UI_quan_txt01a.png"},
      {{410, 220}, "war/ZBN_UI_BAO03.png", "war/ZBN_UI_BAO03a.png", "war/ZBN_UI_quan_txt01b.png"}};
  return looks[chest - goldChest];
}

// The size given to the stamp's animation. Centred on a slot, it then covers the beaten figure,
// and the falling stamp ends where the fixed one will sit.
constexpr Size beatenFigure{148, 150};
constexpr Vec2 stampAt{68, 74};  // on it, clear of the name plates of those in front
// The stamp has 12 frames of 0.06 s, 0.72 s in all, and stampTime has to stay above that, or the
// view is rebuilt before the dust has settled.
constexpr float frameTime = 0.06f, stampTime = 0.8f;

void addStamp(Node* figure, float scale = 1) {
  // The scale multiplies a resting size of 0.7, so the first frames of the animation, at 4, are
  // drawn at 2.8.
  place(figure, makePicture("war/ZBN_yjb_1.png"), stampAt)->setScale(0.7f * scale);
}

// It glows up and down again.
AnimationLayer* makeRing() {
  auto pictures = AnimationLayer::numbered("war/ZBN_UI_quan_ani%02d.png", 1, 8);
  // Starts at the last picture but one so that the brightest isn't doubled: 1 to 8 is followed by
  // 7 down to 1, which makes 15 frames.
  for (int i = static_cast<int>(pictures.size()) - 2; i >= 0; --i) pictures.push_back(std::string(pictures[i]));
  return AnimationLayer::create(pictures, 0.1f);
}

// The stamp comes down and raises dust.
AnimationLayer* genWinAniniSp() {
  // Without a dust value a frame shows the stamp alone. The dust grows from 1 to 2.4 and fades
  // over the last two frames, from 255 to 153 and 76.
  constexpr struct {
    float stamp, dust = 0;
    int opacity = 255;
  } frames[] = {{4},       {4},       {2},       {1},    {1, 1},         {1, 1.2f},
                {1, 1.4f}, {1, 1.6f}, {1, 1.8f}, {1, 2}, {1, 2.2f, 153}, {1, 2.4f, 76}};
  auto* animation = make<AnimationLayer>();
  for (const auto& frame : frames) {
    auto* picture = make<Node>();
    addStamp(picture, frame.stamp);
    if (frame.dust > 0) {
      Sprite* dust = place(picture, makePicture("find/ymsj_tx_4_01.png"), stampAt);
      dust->setScale(frame.dust);
      dust->setOpacity(frame.opacity);
    }
    animation->SetFrames(picture, frameTime);
  }
  animation->setContentSize(beatenFigure);
  // Plays once and stays hidden until playWinAniniSp has put it on a slot.
  animation->setIsCircle(false);
  animation->setVisible(false);
  return animation;
}

AnimationLayer* genEnemyLeiAnimi() {
  auto* tears = make<AnimationLayer>();
  const auto addFrame = [&](const char* name, Vec2 position, bool firstPassOnly = false) {
    auto* picture = make<Node>();
    place(picture, makePicture(name), position);
    tears->SetFrames(picture, frameTime, firstPassOnly);
  };
  // The empty frame and the one after it belong to the first pass. What repeats is the 12 frames
  // below, 0.72 s a round.
  tears->SetFrames(make<Node>(), frameTime, true);
  addFrame("task/B_UI_BIAO_01.png", {12, 7}, true);
  for (const float y : {19, 17, 19}) addFrame("war/ZBN_bq_1_01.png", {22, y});
  for (int i = 0; i < 9; ++i) addFrame(i % 2 ? "war/ZBN_bq_1_03.png" : "war/ZBN_bq_1_02.png", {22, 17});
  tears->Play();
  return tears;
}

Sprite* makeFigure(const Enemy& enemy) {
  // A beaten opponent looks the same whoever his general is, so this comes before the general is
  // looked up.
  if (enemy.iswin()) {
    Sprite* beaten = makePicture("war/ZBN_sb_1.png");
    place(beaten, genEnemyLeiAnimi(), {70, 78});
    addStamp(beaten);
    return beaten;
  }
  // A general id that the table doesn't know falls back on the head picture sent with the enemy.
  const GeneralConfig* general = ReadCardConfig::getInstance()->getGeneralConfigById(enemy.maingeneralid());
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(
      general ? general->getCardBodyImg() : enemy.headimg(), "generals");
}

const WarLogic& model() { return *WarLogic::getInstance(); }

}  // namespace

WarView::WarView(Weak<ProtocalWarView> listener) : delegate(listener) {
  showNotices(this);
  place(this, makePicture("war/ZBN_bg_01.png"), {0, 0}, {0, 0});
  // The opponents and their plates are added before the header and the buttons and without a depth
  // of their own, so those pieces lie over them.
  enemies = place(this, OwnCCMenu::menuWithItems({}), {0, 0});
  namePlates = place(this, make<Node>(), {0, 0});
  placeAll(this, header);
  place(this, WarTitleBar::create(), {0, 628});
  place(this, Buttons::create(ButtonKind::help, Caption::none, {this, whenIdle([this] { delegate->gotoHelp(); })}),
        {442, 740});
  place(this,
        Buttons::create(ButtonKind::green, Caption::otherOpponents,
                        {this, whenIdle([this] { delegate->gotoRefresh(); })}),
        {240, 115});

  Menu* menu = place(this, OwnCCMenu::menuWithItems({}), {0, 0}, ofMenu);
  const auto addListButton = [&](const std::string& picture, Vec2 position, WarListView::Kind kind) {
    place(menu, make<MenuItemSprite>(makePicture(picture + "a.png"), makePicture(picture + "b.png")), position)
        ->onTap(whenIdle([this, kind] { showWarItemView(kind); }));
  };
  addListButton("war/ZBN_UI_butter_01", {50, 570}, WarListView::records);
  addListButton("war/ZBN_UI_butter_02", {430, 570}, WarListView::ranking);
  for (const Chest chest : chests) addChest(menu, chest);
  boxAnimi = place(this, makeRing(), {0, 0});
  winAnimi = place(this, genWinAniniSp(), {0, 0}, {0.5f, 0.5f}, ofStamp);
  // Has to come last: it uses the chests' buttons and the ring made above.
  updateView();
}

// Both conditions are tested at the time of the tap, and a tap that fails them is lost, not kept
// for later. The actions passed in may therefore use the delegate without a test of their own.
Callback<> WarView::whenIdle(std::function<void()> action) {
  return {this, [this, action] {
            if (delegate && runningActions() == 0) action();
          }};
}

void WarView::updateView() {
  updateEnemy();
  updateBox();
}

// --- The chests

void WarView::addChest(Menu* menu, Chest chest) {
  const ChestLook& look = lookOf(chest);
  MenuItem* item = place(menu, make<MenuItemSprite>(makePicture("war/ZBN_UI_quan_01.png")), look.position);
  // Not wrapped in whenIdle, so a chest can be chosen even while a stamp is falling; selectChest
  // is prepared for that.
  item->onTap({this, [this, chest] { selectChest(chest); }});
  Sprite* plate = place(this, makePicture("war/ZBN_UI_quan_ban01.png"), {look.position.x, 150}, {0.5f, 0}, ofPlates);
  // Both pictures of the chest lie on the same spot, and updateBox shows one of them.
  chestButtons[chest] = {item, place(item, makePicture(look.closed), {64, 64}),
                         place(item, makePicture(look.opened), {64, 64}), place(plate, makeText("", 16), {64, 12})};
  place(item, makePicture(look.caption), {64, 128}, {0.5f, 1});
}

void WarView::selectChest(Chest chest) {
  // Stores the new choice and compares it with the old one in one step; a tap on the chest already
  // chosen changes nothing. If a stamp was running, its delayed updateView simply redraws the
  // chest chosen by then.
  if (std::exchange(boxType, chest) == chest) return;
  winAnimi->setVisible(false);  // its opponent goes
  updateView();
}

void WarView::updateBox() {
  for (const auto& [chest, button] : chestButtons) {
    button.item->setScale(chest == boxType ? 1 : 0.8f);
    button.closed->setVisible(!WarLogic::isOpened(chest));
    button.opened->setVisible(WarLogic::isOpened(chest));
    // Beaten over drawn, taken from the lists and not from the amounts: two wins among five
    // opponents show 2 of 5, also after the chest is opened.
    button.counter->setString("击败敌将:" + fraction(model().getWinNumb(chest), model().getOpponents(chest).size()));
  }
  boxAnimi->setPosition(lookOf(boxType).position);
}

// --- The field

void WarView::updateEnemy() {
  enemies->removeAllChildren();
  namePlates->removeAllChildren();
  const WarLogic::Enemies& drawn = model().getOpponents(boxType);
  // Opponents beyond the five slots aren't shown.
  for (int i = 0; i < std::ssize(drawn) && i < slotCount; ++i) addEnemy(drawn[i], i);
}

void WarView::addEnemy(const Enemy& enemy, int index) {
  // The item is an empty ground of the size of a body, and the picture is laid on it. A beaten
  // opponent gets depth 1 instead of 0, so he is drawn over his neighbours.
  auto* item = place(enemies, make<MenuItemSprite>(makeGround(body)), slots[index].figure, enemy.iswin() != 0);
  // The enemy is captured by value because a new draw replaces WarLogic's lists while the button
  // still exists.
  item->onTap(whenIdle([this, enemy, index] { delegate->gotoWar(enemy, index); }));
  // Without a picture the item still takes taps. The picture of a beaten opponent is used at full
  // size, a general's at half.
  if (Sprite* figure = placeInMiddle(item, makeFigure(enemy))) figure->setScale(enemy.iswin() ? 1 : 0.5f);

  Sprite* plate = place(namePlates, makePicture("war/ZBN_UI_txt_ban01.png"), slots[index].plate, {0.5f, 0});
  fitWidth(place(plate, makeText(oneLine(beginningOf(enemy.nickname(), 60)), 16, yellow), {64, 20}, {0.5f, 0}), 90);
  fitWidth(place(plate, makeText(rankText(enemy.orderno()), 16, {255, 100, 80}), {64, 2}, {0.5f, 0}), 90);
}

void WarView::playWinAniniSp(int index) {
  // The index goes straight into slots, so anything outside 0 to 4 is turned away.
  if (index < 0 || index >= slotCount) return;
  winAnimi->setPosition(slots[index].figure);
  winAnimi->setVisible(true);
  // Stopped first, so that a second win starts from the first frame.
  winAnimi->Stop();
  winAnimi->Play();
  // This delay is the running action that whenIdle looks for, so it holds the other buttons back
  // for 0.8 s. The field keeps the old figure meanwhile, although WarLogic may already count him
  // as beaten.
  run(act::sequence(act::delay(stampTime), act::call({this, &WarView::updateView})));
}

// --- Records and ranking

// The panel slides in with what is known while the server is asked.
void WarView::showWarItemView(WarListView::Kind kind) {
  if (warListView) return;
  // The delegate needs no test here, since this is reached through whenIdle. The panel is made
  // after the request and reads whatever WarLogic holds by then.
  kind == WarListView::records ? delegate->gotoWarRecList() : delegate->gotoWarRankList();
  warListView = place(this, make<WarListView>(kind, delegate), {0, 0}, ofPanel);
}

void WarView::updateListView() {
  if (warListView) warListView->updataView();
}
