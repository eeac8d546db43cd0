// The forging screen's second use: the attributes of a piece of equipment. It has up to three, activated one after the
// other. A recast rolls those that aren't locked anew; the player keeps the result or discards it.
#include "app/MusicManager.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"
#include "strengthen/ForgingLayer.h"
#include "strengthen/Materials.h"
#include "ui/AnimationLayer.h"
#include "ui/PlayerNumbers.h"
#include "ui/ui.h"

namespace {

// The three lines stand at 364, 309 and 254. The columns lie 235 apart, which leaves room for the
// buttons between texts of at most 200.
constexpr float firstLine = 364, pitch = 55, ownColumn = 120, newColumn = 355;
constexpr Color grey{118, 118, 118};

int openLevel() { return ReadPlayerConfig::getInstance()->getOpenLevelByKey("RECAT"); }

// The limit goes 21 below its attribute. Both are narrowed to 200 if needed, so a long name can't
// run under the buttons or into the other column.
void addAttribute(Node* ground, const std::string& text, const std::string& limit, int color, Vec2 position) {
  fitWidth(addText(ground, text, position, {0.5f, 0.5f}, rgb(color), 16), 200);
  fitWidth(addText(ground, limit, {position.x, position.y - 21}, {0.5f, 0.5f}, grey, 16), 200);
}

void showNotice(const std::string& text) { CommonTipBox::showCommonTipBox(text); }

}  // namespace

// --- What it shows

void ForgingLayer::initstarRecasting() {
  // Below the required level the screen gets this notice alone: no lines, no buttons, and the help
  // stays unseen for later.
  if (Player::getInstance()->getLevel() < openLevel())
    return addNotice("角色等级" + std::to_string(openLevel()) + "级后开启装备重铸功能");
  constexpr const char* helpSetting = "showRECATHelp";
  // The default of true makes the first visit count as unseen. The flag is cleared and written out
  // before the help opens, so it comes up by itself only once.
  if (settings::getBool(helpSetting, true)) {
    settings::setBool(helpSetting, false);
    settings::flush();
    run(act::call({this, &ForgingLayer::showHelpInfo}));  // once the screen is open
  }

  Node* ground = getGround();
  const bool isActive = equipment->euipmentattributelist_size() > 0;
  addText(ground, isActive ? "被锁定的属性在重铸中不会变化" : "请先激活属性才能进行重铸", {240, 442}, middle,
          {255, 250, 100}, 18);
  place(ground, makePicture("forging/ZB_ui_ban_08.png"), {240, 210}, foot);
  addText(ground, "原属性", {ownColumn, 401}, middle, white, 18);
  addText(ground, "新属性", {newColumn, 401}, middle, white, 18);
  for (int line = 0; line < 3; ++line) {
    addActivationContent(line);
    addLineButton(line);
  }
  addText(ground, "拥有：", {222, 95}, {1, 0.5f}, white, 16);  // activations cost gold, and so do missing materials
  placeAmount(ground, ground, playerGold, {222, 95}, left);
  if (isActive) addRescatingCount();
  addRecastButtons();
}

// The left column shows what the equipment has, or a picture for a line not yet activated. The
// right column is filled only while a recast result waits for the player's decision.
void ForgingLayer::addActivationContent(int line) {
  const float y = firstLine - pitch * line;
  if (line < equipment->euipmentattributelist_size()) {
    const auto& own = equipment->euipmentattributelist(line);
    addAttribute(getGround(), own.attributename() + own.attributevalue(), own.attributelimitvalue(),
                 own.attributecollour(), {ownColumn, y});
  } else {
    place(getGround(), makePicture("forging/ZB_ui_txt_13.png"), {ownColumn, y - 10});
  }
  if (line < equipment->euipmenttempattributelist_size()) {
    const auto& rolled = equipment->euipmenttempattributelist(line);
    addAttribute(getGround(), rolled.attributetempname() + rolled.attributetempvalue(),
                 rolled.attributetemplimitvalue(), rolled.attributetempcollour(), {newColumn, y});
  }
}

// A lock on what is activated, except on the last one that can still change; below that the next activation.
void ForgingLayer::addLineButton(int line) {
  const int active = equipment->euipmentattributelist_size();
  // One activated attribute must stay free, or a recast would have nothing to change. With three
  // active and the first two locked, the third gets no button; so at most two locks can be set
  // here.
  const bool isLastFree = !isLocked(line) && active - lockedCount() == 1;
  if (line > active || (line < active && isLastFree)) return;
  auto* button = line == active ? Buttons::create(ButtonKind::crimson, Caption::teamActivate,
                                                  {this, [this, line] { recastingM1(line); }})
                                : Buttons::create(isLocked(line) ? ButtonKind::padlock : ButtonKind::ticked,
                                                  Caption::none, {this, [this, line] { recastingM2(line); }});
  place(getGround(), button, {237, firstLine - 10 - pitch * line});
  // While a result waits, locks and activations are frozen, so the number of locks stays what it
  // was when the recast was sent.
  button->setEnabled(equipment->euipmenttempattributelist_size() == 0);
}

void ForgingLayer::addRecastButtons() {
  // A waiting result has to be kept or discarded first; the return below leaves out the button for
  // another recast.
  if (equipment->euipmenttempattributelist_size() > 0) {
    const auto report = [this](void (ProtocolForgingLayer::*what)()) {
      // `what` is copied into the handler, which runs long after this method has returned.
      return Buttons::Handler{this, [this, what] { tell(what); }};
    };
    place(getGround(),
          Buttons::create(ButtonKind::green, Caption::forgingCancel,
                          report(&ProtocolForgingLayer::forgingCancelRecatRequest)),
          {92, 50});
    place(getGround(),
          Buttons::create(ButtonKind::orange, Caption::keep, report(&ProtocolForgingLayer::forgingSaveRecatRequest)),
          {392, 50});
    return;
  }
  auto* button = place(getGround(),
                       Buttons::create(ButtonKind::orange, Caption::recastNow, {this, &ForgingLayer::recastingEqnment}),
                       {240, 50});
  button->setEnabled(equipment->euipmentattributelist_size() > 0);
}

// Shows owned against needed material, and below it the gold for what is lacking. With enough
// material the second line is left out, and without a table row for the prop nothing is shown.
void ForgingLayer::addRescatingCount() {
  const GIFTS_ITEM material = needResMat();
  const ItemConfig* row = ReadShopConfig::getInstance()->getItemConfigById(material.id);
  if (!row) return;
  const int owned = ownedOf(material);
  auto* cost = addText(getGround(), "花费" + row->getName() + ":  " + fraction(owned, material.count), {220, 172},
                       middle, white, 18);
  auto* picture = ShopLogic::genPropsPic(row->getBodyImg());
  picture->setScale(0.5f);
  // The cost text is centred on 220, so half its width leads to its end and the picture follows 10
  // further.
  place(getGround(), picture, {230 + cost->getContentSize().width / 2, 172}, left);
  if (owned >= material.count) return;
  addText(getGround(), "材料不足", {142, 128}, middle, {255, 120, 100}, 18);
  auto* extra = addText(getGround(), (owned == 0 ? "花费:  " : "额外花费：  ") + std::to_string(missingResMatPrice()),
                        {215, 128}, left, white, 18);
  place(getGround(), makePicture("SH_UI_obj_02.png"), {225 + extra->getContentSize().width, 128}, left);
}

// --- Locks and costs

bool ForgingLayer::isLocked(int line) const {
  // The flag counts only for an activated line, so one set for any other line neither costs
  // anything nor reaches the server.
  return line < equipment->euipmentattributelist_size() && lineLocked[line];
}

int ForgingLayer::lockedCount() const { return isLocked(0) + isLocked(1) + isLocked(2); }

// The locked lines as the request wants them, counted from 1: locks on the first and third give
// "1|3", no lock gives an empty text.
std::string ForgingLayer::getindexNo() const {
  std::string lines;
  for (int line = 0; line < 3; ++line)
    if (isLocked(line)) lines += (lines.empty() ? "" : "|") + std::to_string(line + 1);
  return lines;
}

// The equipment's star chooses the prop and the number of locks its amount, so the result changes
// with each lock. The table has amounts for none, one and two locks; the 0 keeps the index valid
// for three.
GIFTS_ITEM ForgingLayer::needResMat() const {
  const auto* row = ReadCardConfig::getInstance()->getRescatingMaterailConfigById(equipment->curstar());
  if (!row) return {};
  const int counts[] = {row->getCardrecoinObjIdValue(), row->getCardrecoinObjIdValue1(),
                        row->getCardrecoinObjIdValue2(), 0};
  return {rewardProp, row->getCardrecoinObjId(), counts[lockedCount()]};
}

int ForgingLayer::missingResMatPrice() const {
  const GIFTS_ITEM material = needResMat();
  const ItemConfig* row = ReadShopConfig::getInstance()->getItemConfigById(material.id);
  // Only the shortfall is paid: needing 5 and owning 2 at a price of 20 makes 60, and a surplus
  // makes 0. The product is formed in 64 bits and clamped, so it can't overflow.
  return row ? clampToInt(int64_t{std::max(0, material.count - ownedOf(material))} * row->getCoinValue()) : 0;
}

void ForgingLayer::recastingM2(int line) {
  lineLocked[line] = !lineLocked[line];
  // One lock alters the cost and also which line is the last free one, so everything is set up
  // again, not just this button.
  initInfo();
}

// --- Activation

void ForgingLayer::recastingM1(int line) {
  const int price = equipment->openneedgold();
  // Checked before the box opens, so the player isn't asked to confirm what he can't pay. A price
  // of 0 passes and is worded as free.
  if (Player::getInstance()->getGoldCount() < price) return showNotice("您的元宝不足，无法激活。");
  constexpr const char* lines[] = {"激活第一条属性", "激活第二条属性", "激活第三条属性"};
  auto* text = make<Node>();
  text->setContentSize({304, 80});
  addText(text, (price == 0 ? "免费" : "花费:" + std::to_string(price) + "元宝") + lines[line], {152, 58}, middle,
          straw);
  addText(text, "可以在[装备重铸]中更改此属性", {152, 26}, middle, straw);
  auto* box = make<CommonTipBox>();
  box->setTitle("属性激活");
  box->setMidLayer(text);
  box->setLeftBtn(ButtonKind::green, Caption::activate,
                  {this, [this] { tell(&ProtocolForgingLayer::forgingActiationRequest); }});
  box->setRightBtn(ButtonKind::green, Caption::forgingCancel);
  box->initUI();
  addChild(box, 1);
}

// The owner must have changed the equipment by then, since the lines are drawn from it.
void ForgingLayer::activationResult() {
  initInfo();
  showNotice("恭喜您，属性激活成功");
}

// --- Recasting

void ForgingLayer::recastingEqnment() {
  const GIFTS_ITEM material = needResMat();
  const int owned = ownedOf(material);
  if (owned >= material.count) return sendRecast();
  if (Player::getInstance()->getGoldCount() < missingResMatPrice())
    return showNotice("您的元宝和材料都不足无法进行重铸。");
  if (owned == 0) return sendRecast();
  auto* box = make<CommonTipBox>();
  box->setTitle("提示");
  box->setTip("您的重铸材料不足会额外花费元宝进行装备重铸");
  box->setLeftBtn(ButtonKind::green, Caption::ok, {this, &ForgingLayer::sendRecast});
  box->setRightBtn(ButtonKind::green, Caption::forgingCancel);
  box->initUI();
  addChild(box, 1);
}

void ForgingLayer::sendRecast() {
  // The locks travel with the request; the lines they name are those the recast leaves alone.
  if (Delegate) Delegate->forgingRecatingRequest(getindexNo());
}

void ForgingLayer::recatingResult() {
  // The amount is worked out anew from star and locks, so both must still be as they were when the
  // request was sent. It comes before initInfo, so the count drawn there is already reduced.
  spendFromBag(needResMat());
  initInfo();
  startRecatAnimation();
  MusicManager::getInstance()->play(soundGeneralUp, 1);
}

// Runs after initInfo, so the pictures land on the ground as it is then, above its other parts by
// their order of 10.
void ForgingLayer::startRecatAnimation() {
  const auto play = [this](const char* pictures, int count, Vec2 position) {
    auto* animation = AnimationLayer::create(AnimationLayer::numbered(pictures, 1, count), 0.06f);
    animation->setIsCircle(false);
    place(getGround(), animation, position, 10);
  };
  // At 0.06 seconds a picture, the 14 here last 0.84 seconds and the 10 below 0.6.
  play("forging/animat/cz_a_%d.png", 14, {240, 451});
  play("forging/animat/cz_b_%d.png", 10, {240, 548});
}
