// The scene itself and the way from one phase to the next.
#include "fight/FightLayer.h"

#include "app/MusicManager.h"
#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "fight/FightFrames.h"
#include "fight/FightLogic.h"
#include "fight/FightRound.h"
#include "fight/FightSpeed.h"
#include "guide/GuideQuests.h"
#include "ui/BottomBar.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

using fightSpeed::steps;

namespace {

constexpr int lastRound = 30;  // shown beside the current one
constexpr int front = 1;       // of generals and effects

// How a general enters: from a step on he rushes through these points, one a step, and lands at the end.
struct Entrance {
  int start;
  std::vector<std::pair<Vec2, float>> way;  // with his scale
  // The first point is taken without a move, so five points need four steps: a start at 1 lands at
  // 5.
  int landing() const { return start + static_cast<int>(way.size()) - 1; }
};
// Indexed like the grid, front line first. The front middle lands first, at step 4, and the back
// corners last, at 7. Each way needs at least one point, since enter() reads the first unasked.
const std::array<Entrance, gridSize> entrances{{
    {1, {{{8, 166}, 0.85f}, {{59, 231}, 0.7f}, {{92, 248}, 0.65f}, {{106, 265}, 0.6f}, {{108, 267}, 0.6f}}},
    {0, {{{248, -17}, 0.85f}, {{248, 116}, 0.9f}, {{248, 252}, 0.7f}, {{248, 266}, 0.6f}, {{248, 267}, 0.6f}}},
    {1, {{{484, 166}, 0.85f}, {{433, 231}, 0.7f}, {{400, 248}, 0.65f}, {{386, 265}, 0.6f}, {{388, 267}, 0.6f}}},
    {3, {{{57, 48}, 0.85f}, {{85, 118}, 0.7f}, {{100, 139}, 0.65f}, {{108, 113}, 0.6f}, {{108, 113}, 0.6f}}},
    {2, {{{246, -36}, 0.9f}, {{246, 68}, 0.9f}, {{246, 98}, 0.8f}, {{246, 111}, 0.65f}, {{248, 113}, 0.6f}}},
    {3, {{{439, 48}, 0.85f}, {{411, 118}, 0.7f}, {{396, 139}, 0.65f}, {{388, 113}, 0.6f}, {{388, 113}, 0.6f}}},
}};
constexpr float longestEntrance = 8, afterLanding = 2.5f;

// The dust hangs on the general, behind him, and so shares his scale. It removes itself once the
// longer of its two actions, the fading, is over.
void land(Node* general) {
  Sprite* dust = place(general, makePicture("find/ymsj_tx_4_01.png"), {128, 80}, -1);
  dust->run(act::sequence(act::spawn(act::scaleTo(steps(2.5f), 2.4f), act::fadeOut(steps(4))), act::removeSelf()));
}

// Expects a hidden general: he is put on his first point at once but shown only after the delay.
// The loop therefore begins with the second point.
void enter(Node* general, const Entrance& entrance) {
  std::vector<Action*> way{act::delay(steps(entrance.start)), act::show()};
  general->setPosition(entrance.way[0].first);
  general->setScale(entrance.way[0].second);
  for (size_t i = 1; i < entrance.way.size(); ++i)
    way.push_back(
        act::spawn(act::moveTo(steps(1), entrance.way[i].first), act::scaleTo(steps(1), entrance.way[i].second)));
  way.push_back(act::callWith([](Node* general) { land(general); }));
  general->run(act::sequence(way));
}

void showScreens(bool visible, const Node* except = nullptr) {
  if (!g_gameMidBg) return;
  for (Node* screen : g_gameMidBg->getChildren())
    if (screen != except) screen->setVisible(visible);
}

}  // namespace

// ---- The scene

FightLayer::FightLayer(int background) : fight(FightLogic::getInstance()->getFightInfo()) {
  // An empty battle stands in for a missing one, so the code below needs no null checks; it has no
  // rounds and goes from the speeds straight to its end. Holding the shared pointer keeps this
  // battle alive even if FightLogic gets another meanwhile.
  if (!fight) fight = std::make_shared<Fight>();
  holdPopUps(this);
  ReadCardConfig::getInstance()->createCardConfig();
  ReadSkillConfig::getInstance()->createSkillConfig();
  fightSpeed::restore();
  addBackground(std::max(background, 1));
  field = place(this, make<Layer>(), {0, 0});
  place(field, makePicture("fight/ZD_ui_txt_01.png"), {394, 780}, front);
  strRound = place(field, makeText("1/" + std::to_string(lastRound), 20, {255, 255, 255}, "Thonburi"), {420, 780},
                   {0, 0.5f}, front);
  addButtons();
  members.build(*fight, field);
  timeline = place(field, make<FightTimeline>(), {0, 0});
  // The first phase lays itself out right here, so the field, the members and the timeline must
  // exist by now.
  start(&FightLayer::SwitchToEntranFrame);
  scheduleUpdate();
  for (const Round& round : fight->roundlist()) FightRound::listFiles(round, unread);
  // Collected in the order of play, then turned round, so that the next picture needed is at the
  // back, where it is cheap to take off.
  std::reverse(unread.begin(), unread.end());
  schedule(&FightLayer::readAhead);
}

// One a frame, so that no round has to wait for its pictures.
void FightLayer::readAhead(float) {
  while (!unread.empty() && textures::find(unread.back())) unread.pop_back();
  // Pictures already loaded were passed over above without costing a frame. Once the list is empty
  // the reading ends itself.
  if (unread.empty()) return unschedule(&FightLayer::readAhead);
  if (Texture* texture = files::exists(unread.back()) ? textures::load(unread.back()) : nullptr) texture->handle();
  unread.pop_back();
}

void FightLayer::addBackground(int number) {
  // File names have at least two digits: 7 becomes "07", 12 stays "12".
  const std::string name = (number < 10 ? "0" : "") + std::to_string(number);
  Sprite* picture = place(this, makePicture("fight/ZD_BG_" + name + ".jpg"), {0, 0}, {0, 0});
  if (Layer* particles = CommonSprite::genParticleForFightBg(number - 1)) place(picture, particles, {0, 0});
}

void FightLayer::addButtons() {
  Sprite* speed = makePicture(fightSpeed::picture());
  const int vip = Player::getInstance()->getVipLevel();
  // Levels 0 and 1 get the first note on the button, level 2 the second; from 3 on there is none.
  if (vip <= 2)
    place(speed, makePicture(vip < 2 ? "fight/ZD_ui_txt_05a.png" : "fight/ZD_ui_txt_05b.png"), {52, 0}, {0, 0});
  speedButton = make<MenuItemSprite>(speed, nullptr, nullptr, Callback<MenuItem*>{this, &FightLayer::speedAccClick});
  speedButton->setAnchorPoint(0, 0);
  speedButton->setPosition(2, 0);
  skipButton = make<MenuItemSprite>(makePicture("fight/ZD_ui_txt_02.png"), nullptr, nullptr,
                                    Callback<MenuItem*>{this, &FightLayer::skipFightLayer});
  skipButton->setVisible(false);
  place(field, OwnCCMenu::menuWithItems({skipButton, speedButton}), {0, 0}, front);
}

void FightLayer::onEnter() {
  CommonTouchLayer::onEnter();
  hideBottomBar(this);
  showScreens(false, this);
  setNoticeBarState(this, false);
  FightLogic::getInstance()->setIsHaveFightLayer(true);
}

void FightLayer::onExit() {
  CommonTouchLayer::onExit();
  resetNoticeBarState(this);
  showScreens(true);
  MusicManager::getInstance()->stopAllEffectMusic();
  MusicManager::getInstance()->resume();
  // The screens and the music are back before the owner hears of it, so what it opens now isn't
  // hidden by this layer. The flag in FightLogic is still set during this call.
  if (Delegate) Delegate->fightLayerDismiss(this);
  if (auto* logic = FightLogic::peekInstance()) logic->setIsHaveFightLayer(false);
}

void FightLayer::AddBeQiangXiFrameByLayer(FightTimeline& timeline, float startSeconds, Vec2 point) {
  // The timeline counts in steps, so the seconds are divided by the length of one step: if that
  // were 0.1 s, 0.5 s would become step 5.
  timeline.effect(effects::assaultElsewhere, startSeconds / steps(1), point);
}

// ---- Speed and skip

void FightLayer::speedAccClick() {
  // Only the button changes at once. SetAnimation and SwitchToNextRound call takeChoice() before
  // they lay anything out.
  fightSpeed::chooseNext();
  static_cast<Sprite*>(speedButton->getNormal())->setTexture(textures::load(fightSpeed::picture()));
}

void FightLayer::update(float dt) {
  watched += dt;
  if (watched < fight->skiptime()) return;
  // Reached once: either the button is offered now or, during the listed guide quests, not at all
  // in this battle.
  unscheduleUpdate();
  constexpr int withFights[] = {guide::firstFights, guide::firstEquipment, guide::defeat, guide::war};
  if (!std::ranges::count(withFights, guide::currentQuest())) offerSkip();
}

void FightLayer::offerSkip() {
  const float middle = skipButton->getContentSize().width / 2;
  skipButton->setPosition(middle + 500, 400);
  skipButton->setVisible(true);
  skipButton->run(act::moveTo(0.25f, {middle + 433, 400}));
}

void FightLayer::skipFightLayer() {
  skipButton->setVisible(false);
  // Stopped before the owner is told, so that no further phase begins while the layer is being
  // taken away.
  timeline->Stop();
  if (Delegate) Delegate->skipFightLayer();
  removeFromParent();  // in case the owner hasn't
}

// ---- The phases

void FightLayer::start(Phase phase) {
  // A phase must do its layout between these two calls and has to end in then(); otherwise nothing
  // would follow it and the scene would stand still.
  timeline->Stop();
  (this->*phase)();
  timeline->start();
}

void FightLayer::then(float length, Phase phase) {
  timeline->call(length, {this, [this, phase] { start(phase); }});
}

void FightLayer::SwitchToEntranFrame() {
  float end = 0;
  for (FightUnit& unit : members.lower) {
    unit.showPlate(false);
    unit.setPictureVisible(false);
    // The phase lasts until the last landing and a little longer for the dust: with a general at
    // place 3, who lands at step 7, it ends at 9.5. Without any picture on the lower side the
    // fixed length below is used.
    if (unit.getPicture()) end = std::max(end, entrances[unit.getIndex()].landing() + afterLanding);
  }
  // Put on the timeline instead of being called here, so that the sound and the running begin when
  // it plays.
  timeline->call(0, {this, &FightLayer::enterField});
  then(end > 0 ? end : longestEntrance, &FightLayer::SetAnimation);
}

void FightLayer::enterField() {
  MusicManager::getInstance()->play(soundEntry, 1);
  for (const FightUnit& unit : members.lower)
    if (unit.getPicture()) enter(unit.getPicture(), entrances[unit.getIndex()]);
}

void FightLayer::SetAnimation() {
  fightSpeed::takeChoice();
  for (FightUnit& unit : members.lower) unit.showPlate(true);
  const float dancers = AddDancerFrame(*timeline, *fight);
  // Called directly, not through start(): the timeline has been cleared already and starts when
  // the outer phase returns. SwitchToPlayRound goes on to AddFightFrame in the same way.
  if (dancers <= 0) return SwitchToFirstFrame();
  MusicManager::getInstance()->play(soundTreatAll, 1);
  then(dancers, &FightLayer::SwitchToFirstFrame);
}

void FightLayer::SwitchToFirstFrame() { then(AddFirstFrame(*timeline, *fight), &FightLayer::SwitchToPlayRound); }

void FightLayer::SwitchToPlayRound() {
  members.forEach([](FightUnit& unit) {
    unit.showPlate(false);
    unit.showLife(true);
  });
  AddFightFrame();
}

void FightLayer::AddFightFrame() {
  // Past the last entry the battle closes, after the 25 steps of the winner's banner, the 21 of
  // the loser's, or at once without one.
  if (round >= fight->roundlist_size()) {
    if (fight->iswin() == FightLogic::withoutBanner) return then(0, &FightLayer::CloseFightLayer);
    return then(fight->iswin() == FightLogic::won ? AddWinFrame(*timeline) : AddFailFrame(*timeline),
                &FightLayer::CloseFightLayer);
  }
  const Round& now = fight->roundlist(round);
  // The member round counts the list's entries, while roundNumber is what they call themselves. It
  // never goes back: entries numbered 2, 2 and 0 leave the display at 2.
  roundNumber = std::max(roundNumber, now.roundno());
  strRound->setString(fraction(roundNumber, lastRound));
  then(FightRound(*timeline, members, now).AddComposeFrame(), &FightLayer::SwitchToNextRound);
}

void FightLayer::SwitchToNextRound() {
  fightSpeed::takeChoice();
  members.forEach([](FightUnit& unit) { unit.recover(); });
  // Must come before AddFightFrame(), which reads the entry at this index and also notices the end
  // of the list.
  ++round;
  AddFightFrame();
}
