/*
 * Draws the chosen general in the upper half and a strip of five columns below, each with a
 * general's head and either his soul or a blinking hint. The chosen position comes from
 * AppendLogic, the cards from TeamLogic, and taps go to the Delegate with their position. Both
 * halves are rebuilt from that data, so it must be changed before a rebuild is asked for. After a
 * new soul the strip is rebuilt at once, and the upper half follows when the rising light and the
 * particles are through.
 */
#include "strengthen/AppendView.h"

#include "card/CardCell.h"
#include "data/tables/ReadCardConfig.h"
#include "strengthen/AppendLogic.h"
#include "team/CardShowView.h"
#include "team/SkillIntroduceView.h"
#include "team/TeamLogic.h"
#include "ui/ActionVectorLayer.h"
#include "ui/AnimationLayer.h"

namespace {

constexpr int positions = 5;
constexpr float headY = 174, soulY = 56, headScale = 0.7f, rising = 2, burning = 2;
float columnX(int position) { return 53 + 93.f * static_cast<float>(position); }
int chosen() { return AppendLogic::getInstance()->getSrcGeneralIdx(); }

}  // namespace

AppendView::AppendView() {
  general = place(this, make<Node>(), {0, 0});
  positionStrip = place(this, makePicture("append/ZHUN_ui_ban_06.png"), {240, 85}, {0.5f, 0});
  mark = place(this, makePicture("append/ZHUN_ui_ban_06d.png"), {0, 0});
  auto* bar = place(this, makePicture("append/ZHUN_ui_ban_05.png"), {240, 308}, {0.5f, 0});
  placeInMiddle(bar, makeText("五星武将可被附体，不换缘义替换属性", 18, yellow, bold));
  upCurGeneralView();
  upAppendGeneralView();
}

void AppendView::upCurGeneralView() {
  general->removeAllChildren();
  // The mark is a child of the view and not of the strip, so rebuilding the strip leaves it in
  // place. It moves even when the position holds no general.
  mark->setPosition(columnX(chosen()), positionStrip->boundingBox().center().y);
  const Ref<HeroDataForView> hero = TeamLogic::getInstance()->genHeroDataForViewInCurTeam(chosen());
  if (!hero) return;
  auto* tile = HeroShowView::create();
  tile->setInfo(hero.get());
  place(general, tile, {15, 388}, {0, 0});
  place(general, make<SkillStrip>(hero.get(), this), {380, 382}, {0, 0});
}

void AppendView::upAppendGeneralView() {
  positionStrip->removeAllChildren();
  // The rising light was a child of the strip and has just been removed with it; appendLightUpdate
  // must not find the old pointer.
  light = nullptr;
  for (int position = 0; position < positions; ++position) addPosition(position);
}

MenuItem* AppendView::addItem(Node* looks, Vec2 spot, Callback<> tapped) {
  auto* item = make<MenuItemSprite>(looks, nullptr, nullptr, Callback<MenuItem*>{this, [tapped] { tapped(); }});
  place(positionStrip, OwnCCMenu::menuWithItems({item}), spot, 1);
  return item;
}

void AppendView::addPosition(int position) {
  const TEAM_STRUCT* team = TeamLogic::getInstance()->getCurTeamData();
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(position) : nullptr;
  const auto* row = item ? ReadCardConfig::getInstance()->getGeneralConfigById(item->general.cardtypeid()) : nullptr;
  if (!row) return;
  // Serves the general and his soul alike: the portrait is that of the one given, while star and
  // occupation are read from the general of the team.
  const auto headOf = [&](const GeneralConfig* whose) {
    Sprite* head = makeCardHead(item->general.curstar(), whose->getCardHeadImg(), "generals");
    place(head, CardsUpdateLoad::getInstance()->getOccupation(row->getCardOccupation()), {72, 74});
    return head;
  };
  const float x = columnX(position);
  const auto report = [this, position](void (ProtocalAppendView::*what)(int)) {
    // The Delegate is held weakly and looked up at the tap, since it may be gone by then.
    return Callback<>{this, [this, position, what] {
                        if (Delegate) (Delegate.get()->*what)(position);
                      }};
  };
  addItem(headOf(row), {x, headY}, report(&ProtocalAppendView::srcGeneralClick))->setScale(headScale);

  if (item->possessedGcid < 1) {
    auto* hint = AnimationLayer::create({"append/ZHUN_ui_txt_02.png", "append/ZHUN_ui_txt_02a.png"}, 0.3f, {32, 20});
    // A menu item takes its tap area from the size of its picture, so the hint is given one, with
    // its frames in the middle at {32, 20}.
    hint->setContentSize({64, 40});
    addItem(hint, {x, soulY}, report(&ProtocalAppendView::appendGeneralClick));
    return;
  }
  // Tagged with its position, so that playAppendAnimation can find and hide it.
  auto* fire = place(positionStrip, makePicture("append/ZHUN_ui_ban_06c.png"), {x, 10}, {0.5f, 0}, 0, position);
  auto* glow = placeInMiddle(fire, makePicture("append/ZHUN_ui_ban_06b.png"));
  glow->setOpacity(0);
  glow->run(act::repeatForever(act::sequence(act::fadeTo(0.8f, 255), act::fadeTo(0.8f, 0))));
  if (const GeneralConfig* soul = ReadCardConfig::getInstance()->getGeneralConfigById(item->possessedGcid))
    addItem(headOf(soul), {x, soulY}, report(&ProtocalAppendView::appendGeneralDetailClick))->setScale(headScale);
}

// --- A new soul: its fire rises to the general, then burns in his picture.

void AppendView::playAppendAnimation() {
  upAppendGeneralView();
  if (Node* fire = positionStrip->getChildByTag(chosen())) fire->setVisible(false);
  light = place(positionStrip, makePicture("append/ZHUN_ui_ban_06c.png"), {columnX(chosen()), 10}, {0.5f, 0});
  lightTime = 0;
  schedule(&AppendView::appendLightUpdate, 0);
}

void AppendView::appendLightUpdate(float dt) {
  lightTime += dt;
  if (light && lightTime <= rising) {
    // The rect is cut from the foot of the picture: after 1 of the 2 seconds the height is 106 and
    // the rect starts 106 from the top, so the lower half shows. Anchored at its foot, the light
    // grows upwards.
    const Size size{84, 212};
    const float height = size.height * lightTime / rising;
    return light->setTextureRect({0, size.height - height, size.width, height});
  }
  // Reached after two seconds, or earlier when a rebuild of the strip has cleared light. The
  // rebuild here puts the whole fire, hidden until now, in place of the light.
  unschedule(&AppendView::appendLightUpdate);
  upAppendGeneralView();
  initAppendGeneralAnimation();
}

void AppendView::initAppendGeneralAnimation() {
  const struct {
    const char* file;
    Vec2 position, scale;
  } effects[] = {{"append/lz_zhanhun_01.plist", {197, 524}, {1, 1}},
                 {"append/lz_zhanhun_02.plist", {236, 516}, {2.5f, 2.1f}},
                 {"append/lz_zhanhun_03.plist", {246, 505}, {1, 1}}};
  auto* timeline = place(this, actionVectorLayer::InitActionVectorLayer(), {0, 0});
  for (const auto& [file, position, scale] : effects) {
    ParticleSystem* particles = ParticleSystem::fromFile(file);
    if (!particles) continue;
    particles->setPosition(position);
    particles->setScale(scale.x, scale.y);
    timeline->SetFrames(particles, 1, nullptr, 0, burning);
  }
  timeline->Play();
  timeline->run(
      act::sequence(act::delay(burning), act::call({this, &AppendView::upCurGeneralView}), act::removeSelf()));
}
