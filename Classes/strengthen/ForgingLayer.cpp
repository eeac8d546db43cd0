/*
 * Builds the page on which a piece of equipment gains a star or is recast, as init was told. The
 * star page compares the present star with the next, sets the materials against what the player
 * owns, and lets him add luck beads that raise the rate shown. The button passes the number of
 * beads to the Delegate. After the attempt addBag takes beads and materials from the bag, and
 * forgingResult redraws the page from the card and shows how it went.
 */
#include "strengthen/ForgingLayer.h"

#include "data/Records.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "strengthen/EquipmentBonus.h"
#include "strengthen/EqumentAnimationLayer.h"
#include "strengthen/Materials.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"
#include "team/WpCardView.h"
#include "ui/BottomBar.h"
#include "ui/HelpBox.h"
#include "ui/ui.h"

namespace {

int levelCap(int star) { return ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, 0); }
int luckId() { return ReadShopConfig::getInstance()->getUP_STAR_ID(); }
int ownedLuck() { return ShopLogic::getInstance()->getBagItemCountById(luckId()); }

}  // namespace

bool ForgingLayer::init(CardEquipment* card, bool star) {
  if (!card) return false;
  // Kept as a pointer, so the card must outlive the page; redraws read its new values through it.
  equipment = card;
  forStar = star;
  initInfo();
  return true;
}

void ForgingLayer::onExit() {
  StrengthenPage::onExit();
  tell(&ProtocolForgingLayer::forgingLayerDismiss);
}

void ForgingLayer::tell(void (ProtocolForgingLayer::*what)()) {
  if (Delegate) (Delegate.get()->*what)();
}

// --- The equipment as it is

void ForgingLayer::initInfo() {
  initPage(forStar ? "forging/ZBQH_UI_logo_02.png" : "forging/ZB_ui_txt_02a.png");
  hideBottomBar(this);
  addReturn({this, &ForgingLayer::closeForgingLayer});
  addHelp({this, &ForgingLayer::showHelpInfo});
  addEquipment();
  forStar ? initstarUpLayer() : initstarRecasting();
}

void ForgingLayer::addEquipment() {
  const Ref<WpsDataForView> view = TeamLogic::getWpsDataForView(*equipment);
  auto* panel = place(getGround(), makePicture("forging/ZB_ui_ban_07.png"), {12, 456}, {0, 0});
  const CardsUpdateLoad* art = CardsUpdateLoad::getInstance();
  Sprite* frame = art->getSpriteOfHeadByStar(view->star, 2);
  placeInMiddle(frame, art->getSpriteFromWriteablePath(view->headImg, "equipments"));
  auto* item = make<MenuItemSprite>(frame, nullptr, nullptr,
                                    Callback<MenuItem*>{this, &ForgingLayer::equipmentDetailClikCallback});
  place(panel, OwnCCMenu::menuWithItems({item}), {76, 76});

  addText(panel, view->name, {143, 122}, left, white);
  addText(panel, "LV:" + fraction(view->level, levelCap(view->star)), {300, 122}, left, white);
  for (int i = 0; i < view->star; ++i)
    place(panel, makePicture("SH_UI_obj_19.png"), {143.f + 29 * i, 80}, left)->setScale(0.8f);
  const EquipmentBonus bonus = bonusOf(*equipment);
  auto* type = place(panel, WpsShowView::genEquipmentAddTypeSprite(bonus.type), {143, 38}, left);
  addText(type, bonus.value, {type->getContentSize().width + 8, type->getContentSize().height / 2}, left, yellow);
  if (equipment->state() == CardState::inTeam) place(panel, makePicture("SH_zz_txt_01a.png"), {300, 38}, left);
}

// In place of what can't be done with it.
void ForgingLayer::addNotice(const std::string& text) {
  place(getGround(), CommonPtLayer::create(450, 370, "Army/SH_UI_10z.png"), {240, 70}, foot);
  // A long text is shrunk to 420, inside the panel's 450.
  fitWidth(addText(getGround(), text, {240, 255}, middle, red, 26), 420);
}

void ForgingLayer::equipmentDetailClikCallback() {
  auto* page = WpCardView::create();
  // initUi draws what initData has taken in, so when that fails no page opens.
  if (!page->initData(equipment)) return;
  page->initUi();
  place(this, page, {0, 0}, 1);
}

void ForgingLayer::showHelpInfo() {
  if (forStar)
    showHelpBox("forging/ZB_ui_txt_14.png", "RISESSTAR_TXT");
  else
    showHelpBox("forging/ZB_ui_txt_15.png", "RECAST_TXT");
}

void ForgingLayer::closeForgingLayer() { tell(&ProtocolForgingLayer::closeForgingLayer); }

// --- A star more

const ForgingConfig* ForgingLayer::forgingOf(int star) const {
  // Null when the table has no row for this class and star.
  return ReadCardConfig::getInstance()->getForgingConfigByKey(configKey(equipment->cardclass(), star));
}

void ForgingLayer::initstarUpLayer() {
  // Each redraw starts without beads, matching the label that addLuck sets to 0.
  luckItems = 0;
  const int star = equipment->curstar();
  // Past these two tests the row of the present star is known to exist, which showMaterial and
  // forgingStarAdd rely on. No row for the next star means that this one is the highest, and a
  // notice takes the place of the rest.
  if (!forgingOf(star)) return;
  if (!forgingOf(star + 1)) return addNotice("当前装备已达到最高星级。");

  Node* ground = getGround();
  place(ground, makePicture("forging/ZBQH_UI_BG03.png"), {25, 362}, {0, 0});
  addComparison(424, "等级上限：", "Lv" + std::to_string(levelCap(star)), "Lv" + std::to_string(levelCap(star + 1)));
  const EquipmentBonus bonus = bonusOf(*equipment);
  // The second value is for the same level with one star more.
  addComparison(386, bonus.title(), bonus.value, bonusOf(*equipment, star + 1).value);

  static constexpr Picture pictures[] = {{"Card/QHS_ui_ban_03.png", {240, 100}, {0.5f, 0}},
                                         {"Card/QHS_ui_ban_07.png", {240, 192}, {0.5f, 0}}};
  placeAll(ground, pictures);
  const bool hasMaterial = showMaterial();
  addLuck();

  const bool isGrown = equipment->cardlevel() >= levelCap(star);
  auto* button = place(
      ground, Buttons::create(ButtonKind::crimson, Caption::starUp, {this, &ForgingLayer::forgingEqnment}), {240, 50});
  // Level and materials both have to be there, beads do not. The hint below speaks of the level
  // alone; missing materials are marked in their own row.
  button->setEnabled(isGrown && hasMaterial);
  if (isGrown) return;
  addText(ground, "达到装备等级上限", {90, 62}, middle, red, 16);
  addText(ground, "才可升星", {90, 40}, middle, red, 16);
}

void ForgingLayer::addComparison(float y, const std::string& title, const std::string& now, const std::string& next) {
  addText(getGround(), title, {230, y}, {1, 0.5f}, straw);
  addText(getGround(), now, {270, y}, middle, white);
  place(getGround(), makePicture("Card/QHS_ui_obj_02.png"), {312, y});
  addText(getGround(), next, {354, y}, middle, green);
}

bool ForgingLayer::showMaterial() {
  const std::vector<GIFTS_ITEM> materials = materialsIn(forgingOf(equipment->curstar())->getCardMaterial());
  constexpr float pitch = 130;
  // Centres the row on 240: two materials stand at 175 and 305, three at 110, 240 and 370. The
  // size becomes a float before 1 is taken off, since an unsigned 0 would wrap round.
  float x = 240 - pitch * (static_cast<float>(materials.size()) - 1) / 2;
  bool hasAll = true;
  for (const GIFTS_ITEM& material : materials) {
    const GIFTS_ITEM_INFO info = ShopLogic::getGiftsInfoForCharge(material);
    const int owned = ownedOf(material);
    const bool isMissing = owned < material.count;
    addMaterial(getGround(), {x, 298}, info.picture, info.name, fraction(owned, material.count), isMissing);
    hasAll = hasAll && !isMissing;
    x += pitch;
  }
  // An empty list counts as complete.
  return hasAll;
}

void ForgingLayer::addLuck() {
  Node* ground = getGround();
  place(ground, makePicture("forging/ZBQH_UI_BG04.png"), {240, 166});
  place(ground, Buttons::create(ButtonKind::minus, Caption::none, {this, &ForgingLayer::forgingStarDel}), {66, 166});
  place(ground, Buttons::create(ButtonKind::plus, Caption::none, {this, &ForgingLayer::forgingStarAdd}), {414, 166});
  addText(ground, "成功率：", {250, 166}, {1, 0.5f}, red, 26);
  rateLabel = addText(ground, "", {256, 166}, left, red, 26);

  // Hands back the number's label, so that showLuck can change it later; the count of owned beads
  // stays as drawn.
  const auto addCount = [ground](const std::string& title, int count, float x) {
    auto* caption = addText(ground, title, {x, 126}, left, brown, 16);
    auto* number = addText(ground, std::to_string(count), {x + caption->getContentSize().width, 126}, left, brown, 18);
    place(ground, makePicture("forging/SH_UI_obj_04e.png"), {x + caption->getContentSize().width + 26, 126}, left);
    return number;
  };
  addCount("当前拥有幸运珠：", ownedLuck(), 36);
  addedLuckLabel = addCount("已添加幸运珠：", 0, 258);
  // Writes to both labels, so it comes last.
  showLuck();
}

void ForgingLayer::showLuck() {
  // Each bead adds one point. The division drops the rest: a rate of 2550 with 3 beads gives 25 +
  // 3, shown as 28%. The clamp touches the text alone, not luckItems.
  const int rate = equipment->cardsucrate() / 100 + luckItems;
  rateLabel->setString(std::to_string(std::clamp(rate, 0, 100)) + "%");
  addedLuckLabel->setString(std::to_string(luckItems));
}

void ForgingLayer::forgingStarAdd() {
  if (ownedLuck() < 1) return showOutOfLuck();
  // The table's limit is tested before the full stock: with a limit of 3 and 5 beads owned the
  // fourth tap gets this message, with a limit of 10 and 3 owned it gets the offer to buy.
  if (luckItems >= forgingOf(equipment->curstar())->getLuckCardMaxNum()) {
    CommonTipBox::showCommonTipBox("已超过最大添加数。");
    return;
  }
  if (luckItems >= ownedLuck()) return showOutOfLuck();
  ++luckItems;
  showLuck();
}

void ForgingLayer::forgingStarDel() {
  luckItems = std::max(0, luckItems - 1);
  showLuck();
}

void ForgingLayer::showOutOfLuck() {
  constexpr int vipTab = 2;
  auto* box = make<CommonTipBox>();
  box->setTitle("提示");
  box->setTip("幸运珠已用完可到集市购买");
  box->setMidBtn(ButtonKind::green, Caption::goAndBuy, [] { ShopCtr::getInstance()->gotoShopViewByIdx(vipTab); });
  box->setHasExitBtn(true);
  box->setOpenAnimi(true);
  box->initUI();
  addChild(box, 1);
}

void ForgingLayer::forgingEqnment() {
  // Nothing leaves the bag here; addBag does that.
  if (Delegate) Delegate->forging(luckItems);
}

void ForgingLayer::addBag() {
  // Takes the beads of the attempt and the materials of the present star, so it has to run before
  // the star is raised and before a redraw sets luckItems to 0.
  ShopLogic::getInstance()->addToBag(luckId(), -luckItems);
  if (const ForgingConfig* forging = forgingOf(equipment->curstar()))
    for (const GIFTS_ITEM& material : materialsIn(forging->getCardMaterial())) spendFromBag(material);
}

void ForgingLayer::forgingResult(bool success) {
  // Redraws after a failure too, as the rate and the counts may differ after the attempt. The card
  // must hold its new values before this is called.
  initInfo();
  if (success)
    place(this, make<EqumentAnimationLayer>(*equipment), {0, 0}, 1);
  else
    CommonTipBox::showCommonTipBox("很遗憾，本次升星失败，下一次该装备升星概率将会提高。");
}
