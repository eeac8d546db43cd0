/*
 * Shows four slots: the two pieces that the player chooses and, once both are there, a preview of
 * each after the exchange. Contents are read from CardLogic, taps and leaving are reported to the
 * Delegate, and no card is changed here. Once CardLogic has changed, updateEquipmentInfo refills
 * the slots and moves them apart or home when isApart no longer fits the choice.
 * playExchangeAnimation draws all slots together and, when it ends, sends them home and reads
 * CardLogic again.
 */
#include "strengthen/EquipmentExchangStarLayer.h"

#include "card/CardCell.h"
#include "card/CardLogic.h"
#include "data/Records.h"
#include "net/Payment.h"
#include "protos/commands.h"
#include "strengthen/StrengthenPage.h"
#include "team/TeamLogic.h"
#include "ui/ActionVectorLayer.h"
#include "ui/AnimationLayer.h"
#include "ui/Notices.h"
#include "ui/ui.h"

// One row drives a slot throughout: items has the same index, fill reads the equipment through the
// member pointer, and a null placeholder also marks a preview. Positions are those of equipmentBg.
struct EquipmentExchangStarLayer::Slot {
  Vec2 home, apart;  // the lower left corner, and where it goes once both are chosen
  std::optional<CardEquipment> CardLogic::*equipment;
  void (ProtocolEquipmentExchangStarLayer::*tapped)();
  const char* placeholder;  // null: hidden until both are chosen
};

using Owner = ProtocolEquipmentExchangStarLayer;
// Each preview shares its home with the piece it belongs to, so it seems to come out from it: on
// the left the one moves from 119 up to 176, the other down to 52.
const std::array<EquipmentExchangStarLayer::Slot, 4> EquipmentExchangStarLayer::slots{{
    // clang-format off
    {{68, 119}, {68, 176}, &CardLogic::EquipmentSrc, &Owner::srcEquipmentSelectedClikCallback, "Card/ZBCC_u_ban_03B.png"},
    {{328, 119}, {328, 176}, &CardLogic::EquipmentDst, &Owner::dstEquipmentSelectedClikCallback, "Card/ZBCC_u_ban_03C.png"},
    {{68, 119}, {68, 52}, &CardLogic::EquipmentSrcPreview, &Owner::srcEquipmentPreviewClikCallback, nullptr},
    {{328, 119}, {328, 52}, &CardLogic::EquipmentDstPreview, &Owner::dstEquipmentPreviewClikCallback, nullptr},
    // clang-format on
}};

namespace {

constexpr Color brown{81, 43, 17};
constexpr int contentTag = 100;
constexpr Vec2 leftWater{111, 160}, rightWater{371, 160}, middleSlot{197, 119};
// These are told to the player but not checked on this screen; the exchange button reports its tap
// whatever the slots hold.
constexpr const char* rules =
    "1、可将传承位的武器、防具和坐骑星级等级转移至目标位\\n的对应类型装备；\\n"
    "2、如目标装备已提升等级，则旧的等级将被替换而非叠加；\\n"
    "3、仅五星及以上装备可被当做材料装备进行星级等级转移；\\n"
    "4、仅三星及以上装备可被当做传承的目标装备；\\n"
    "5、目标装备的星级等级均不可高于传承材料装备。";

}  // namespace

// --- The screen

bool EquipmentExchangStarLayer::init() {
  hideNotices(this);
  place(this, NetSprite::create("BG_01.png"), {0, 0}, {0, 0});
  place(this, makePicture("Card/ZBCC_BG_01.png"), {240, 619}, {0.5f, 0});
  addRules();
  equipmentBg = place(this, makePicture("Card/ZBCC_BG_02.png"), {240, 108}, {0.5f, 0});
  auto* banner = place(equipmentBg, makePicture("Card/ZBCC_u_ban_01.png"), {240, 295});
  placeInMiddle(banner, makeText("放入装备", 18, yellow, bold));
  for (size_t side = 0; side < water.size(); ++side)
    water[side] =
        place(equipmentBg, AnimationLayer::create(AnimationLayer::numbered("Card/tx_zbcc_2_%02d.png", 1, 5), 0.08f),
              side == 0 ? leftWater : rightWater);
  showWaterFrames(false);
  place(equipmentBg, makePicture("Card/ZBCC_BG_03.png"), {240, 160});
  addText(equipmentBg, "传承位", {leftWater.x, 290}, {0.5f, 0.5f}, brown, 18);
  addText(equipmentBg, "目标位", {rightWater.x, 290}, {0.5f, 0.5f}, brown, 18);
  addSlots();
  addPrice();

  const auto report = [this](void (Owner::*what)()) { return Buttons::Handler{this, [this, what] { tell(what); }}; };
  auto* button = Buttons::create("SH_UI_29.png", "SH_UI_29a.png", report(&Owner::exchangeClikCallback));
  button->addCaption("Card/ZBCC_u_txt_01.png");
  place(this, button, {240, 40});
  place(this, Buttons::create(ButtonKind::red, Caption::back, report(&Owner::exitEquipmentExchangClikCallback)),
        {65, 724});
  // Fills the slots, so it comes after addSlots. If both pieces are chosen already when the screen
  // opens, they move apart at once.
  updateEquipmentInfo();
  return true;
}

void EquipmentExchangStarLayer::addRules() {
  auto* panel = place(this, CommonPtLayer::create(454, 180, "Team/WLXQ_ui_ban_03d.png"), {240, 434}, {0.5f, 0});
  auto* text = CCLabelSTF::labelWithString(rules, {414, 4}, {0, 0.5f}, bold, 15);
  text->setColor({242, 219, 192});
  place(panel, text, {227, 101}, {0.5f, 0.5f});
}

void EquipmentExchangStarLayer::addSlots() {
  auto* menu = place(equipmentBg, OwnCCMenu::menuWithItems({}), {0, 0});
  for (size_t i = 0; i < slots.size(); ++i) {
    items[i] = make<MenuItemSprite>(makePicture("Card/ZBCC_u_ban_03.png"), makePicture("Card/ZBCC_u_ban_03a.png"),
                                    nullptr, Callback<MenuItem*>{this, [this, i] { tell(slots[i].tapped); }});
    place(menu, items[i], slots[i].home, {0, 0});
    // What fill draws goes on a node of its own, so it can be cleared without touching the
    // pictures of the button.
    place(items[i], make<Node>(), {0, 0}, 1, contentTag);
    items[i]->setVisible(slots[i].placeholder);
  }
}

void EquipmentExchangStarLayer::addPrice() {
  const CardLogic* cards = CardLogic::getInstance();
  auto* plate = place(this, makePicture("Card/ZBCC_u_ban_02.png"), {240, 92});
  const float y = plate->getContentSize().height / 2;
  auto* price = place(plate, makeText("消耗：" + std::to_string(cards->getEquipCostValue()), 16, yellow, bold), {30, y},
                      {0, 0.5f});
  // Follows the number, whatever its width: 30 where the text starts, then its width and a gap of
  // 8.
  place(plate, CommonSprite::genCoinSpByType(convertCommonTypeToCoinType(cards->getEquipCostType())),
        {38 + price->getContentSize().width, y}, {0, 0.5f});
}

void EquipmentExchangStarLayer::onExit() {
  CommonTouchLayer::onExit();
  // Sent however the screen is left, not just by its back button.
  tell(&Owner::EquipmentExchangStarLayerDismiss);
}

void EquipmentExchangStarLayer::tell(void (Owner::*what)()) {
  if (Delegate) (Delegate.get()->*what)();
}

// --- What has been chosen

void EquipmentExchangStarLayer::fill(size_t slot) {
  Node* content = items[slot]->getChildByTag(contentTag);
  content->removeAllChildren();
  const Vec2 middle = Rect({0, 0}, items[slot]->getContentSize()).center();
  const auto& equipment = CardLogic::getInstance()->*slots[slot].equipment;
  if (equipment) {
    Sprite* head = makeCardHead(*equipment);
    if (!head) {  // no table knows it
      head = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(1, 2);
      placeInMiddle(head, makeText(std::to_string(equipment->cardtypeid()), 20, {255, 255, 255}, "Thonburi"));
    }
    place(content, head, middle);
    const Ref<WpsDataForView> view = TeamLogic::getWpsDataForView(*equipment);
    const std::string name = slots[slot].placeholder ? view->name : "置换后";
    auto* plate = place(content, makePicture("Card/ZBCC_u_ban_04.png"), {middle.x, -1}, {0.5f, 1});
    const std::string text = name + " " + std::to_string(view->star) + "星 Lv." + std::to_string(view->level);
    fitWidth(placeInMiddle(plate, makeText(text, 14, brown, bold)), plate->getContentSize().width - 8);
  } else if (slots[slot].placeholder) {
    place(content, makePicture(slots[slot].placeholder), middle);
  }
}

void EquipmentExchangStarLayer::updateEquipmentInfo() {
  for (size_t slot = 0; slot < slots.size(); ++slot) fill(slot);
  const CardLogic* cards = CardLogic::getInstance();
  const bool areChosen = cards->EquipmentSrc && cards->EquipmentDst;
  // Acts on a change alone: replacing one piece while both stay chosen refreshes the contents and
  // leaves the slots where they are.
  if (areChosen && !isApart) playFirstSelectAnimation();
  if (!areChosen && isApart) bringHome();
  isApart = areChosen;
}

void EquipmentExchangStarLayer::stopMoving() {
  // Also cancels the delayed calls that run on the layer itself, to show the water or to finish
  // the exchange.
  stopAllActions();
  for (MenuItemSprite* item : items) item->stopAllActions();
  showWaterFrames(false);
}

void EquipmentExchangStarLayer::bringHome() {
  stopMoving();
  for (size_t slot = 0; slot < slots.size(); ++slot) {
    items[slot]->setPosition(slots[slot].home);
    // The exchange hides all four, so the first two must be made visible again.
    items[slot]->setVisible(slots[slot].placeholder);
  }
}

// --- Animations

actionVectorLayer* EquipmentExchangStarLayer::newTimeline() {
  // A timeline that has already gone leaves the weak pointer null; one still playing is removed,
  // so that two don't overlap.
  if (exchangeAnimView) exchangeAnimView->removeFromParent();
  exchangeAnimView = place(equipmentBg, actionVectorLayer::InitActionVectorLayer(), {0, 0});
  return exchangeAnimView;
}

static Node* makeParticles(const char* file, Vec2 position) {
  Node* particles = ParticleSystem::fromFile(std::string("Card/") + file + ".plist");
  // When the effect can't be loaded an empty node stands in, so callers can place the result
  // without a test.
  if (!particles) particles = make<Node>();
  particles->setPosition(position);
  return particles;
}

// The chosen ones move up, and what they will be comes out below them.
void EquipmentExchangStarLayer::playFirstSelectAnimation() {
  constexpr float glow = 2, rest = 1, way = 0.4f;
  auto* timeline = newTimeline();
  for (const Vec2 spot : {leftWater, rightWater})
    timeline->SetFrames(makeParticles("lz_zbcc_2_01", spot), 1, nullptr, 0, glow);
  timeline->Play();
  for (size_t slot = 0; slot < slots.size(); ++slot) {
    // show() matters for the previews, hidden until now. The slots wait 1 s and move for 0.4 s, so
    // the call below comes at 1.4 s, when they have arrived.
    items[slot]->run(act::sequence(act::delay(rest), act::show(), act::moveTo(way, slots[slot].apart)));
  }
  // isApart is read when the call runs, not now: updateEquipmentInfo sets it after this method
  // returns.
  run(act::sequence(act::delay(rest + way), act::call({this, [this] { showWaterFrames(isApart); }})));
}

// All meet in the middle, and the slots are empty again.
void EquipmentExchangStarLayer::playExchangeAnimation() {
  constexpr float way = 0.4f, burst = 1, end = 3;
  constexpr Vec2 centre{240, 160};
  // Must come before the actions below, as it would stop them too, including the delayed
  // showSelectCards.
  stopMoving();
  auto* timeline = newTimeline();
  for (const char* file : {"Lz_zbcc_4_01", "Lz_zbcc_4_02"})
    timeline->SetFrames(makeParticles(file, centre), 1, nullptr, 0, burst);
  for (const char* file : {"lz_zbcc_3_01", "lz_zbcc_3_02", "lz_zbcc_3_03"})
    timeline->SetFrames(makeParticles(file, centre), 1, nullptr, burst, end);
  timeline->Play();
  keepPaying(timeline, cmd::exchangeEquipment, end);
  for (MenuItemSprite* item : items) item->run(act::sequence(act::moveTo(way, middleSlot), act::hide()));
  run(act::sequence(act::delay(end), act::call({this, &EquipmentExchangStarLayer::showSelectCards})));
}

void EquipmentExchangStarLayer::showSelectCards() {
  // CardLogic should no longer hold both pieces by the time this runs, 3 s after the start. With
  // both still set isApart stays true, so the slots would stand at home without moving apart.
  bringHome();
  updateEquipmentInfo();
}

void EquipmentExchangStarLayer::showWaterFrames(bool visible) {
  for (AnimationLayer* frames : water) frames->setVisible(visible);
}
