#include "card/CardLayer.h"

#include "card/CardCell.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "card/CardSale.h"
#include "data/ReadStrenglenConfig.h"
#include "team/CardShowView.h"
#include "team/OrderButton.h"
#include "team/TeamLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/ui.h"

namespace {

constexpr const char* font = "Thonburi-Bold";
constexpr Color white{255, 255, 255};
constexpr int speedBonus = 9;  // of equipment that has no attributes to recast

CardLogic* logic() { return CardLogic::getInstance(); }

}  // namespace

CardLayer::CardLayer() {
  reorderMenu = place(ground,
                      make<OrderButton>(CardListLogic::browse, 1, CardLogic::classOfTab(logic()->getCardTabIndex()),
                                        Callback<>{this, &CardLayer::sorted}),
                      {311, 634});
  place(ground, Buttons::create("Card/NJY_ui_obj_04.png", "", {this, &CardLayer::batchSell}), {390, 560}, {0, 0});
  tabs = TabButton::createTab(3, logic()->getCardTabIndex(), {395, 65}, this);
  tabs->reload();
  place(ground, tabs, {-5, 544});
  collectionList = place(ground, make<CardGrid>(Size{446, 324}, this), {17, 225});
  selectInfoBg = place(ground, makePicture("Card/NJY_ui_ban_01.png"), {0, 0}, {0, 0});
  updateView();
}

void CardLayer::onExit() {
  CardScreen::onExit();
  if (Delegate) Delegate->cardLayerDismiss();
}

void CardLayer::tell(void (ProtocolCardLayer::*what)()) {
  if (Delegate) (Delegate.get()->*what)();
}

// --- The cards

void CardLayer::updateView(bool stay) {
  collectionList->refresh(stay);
  updateSelectInfoView();
}

void CardLayer::updateTab() {
  tabs->setSelecedIdx(logic()->getCardTabIndex());
  reorderMenu->setCardClass(CardLogic::classOfTab(logic()->getCardTabIndex()));
  updateView();
}

int CardLayer::getCardCount() const {
  return logic()->withTab([](auto& tab) { return static_cast<int>(tab.cards.size()); });
}

bool CardLayer::hasMoreCards() const {
  return logic()->withTab([](auto& tab) { return tab.HasMore; });
}

MenuItem* CardLayer::makeCard(int index, Callback<MenuItem*> tapped) const {
  return logic()->withTab([&](auto& tab) { return makeCardCell(tab.cards[index], tapped); });
}

bool CardLayer::isCardChosen(int index) const {
  return logic()->withTab([=](auto& tab) { return tab.CurIdx == index; });
}

Node* CardLayer::makeMark() const {
  auto* shine = AnimationLayer::create(AnimationLayer::numbered("Card/NJY_ui_ani_%02d.png", 1, 8), 0.08f);
  shine->setScale(0.8f);
  return shine;
}

void CardLayer::cardTapped(int index) {
  logic()->withTab([=](auto& tab) { tab.CurIdx = index; });
  collectionList->showMarks();
  updateSelectInfoView();
}

// --- The tabs

Node* CardLayer::getTabButtonTitle(int index, TabButton*) {
  constexpr const char* titles[] = {"Card/NJY_ui_txt_01a.png", "Card/NJY_ui_txt_02a.png", "Card/NJY_ui_txt_03a.png"};
  return makePicture(titles[index]);
}

Node* CardLayer::getTabButtonHiliTitle(int index, TabButton*) {
  constexpr const char* titles[] = {"Card/NJY_ui_txt_01.png", "Card/NJY_ui_txt_02.png", "Card/NJY_ui_txt_03.png"};
  return makePicture(titles[index]);
}

Sprite* CardLayer::getTabButtonHiliItem(TabButton*) { return makePicture("ActivitySystem/HDN_UI_obj01a.png"); }
Sprite* CardLayer::getTabButtonNormalItem(TabButton*) { return makePicture("ActivitySystem/HDN_UI_obj01c.png"); }

void CardLayer::tabButtonAction(int index, TabButton*) {
  if (Delegate) Delegate->tabButtonAction(index);
  tabs->setSelecedIdx(logic()->getCardTabIndex());  // the other one may have to be loaded first
}

// --- The chosen card

void CardLayer::updateSelectInfoView() {
  selectInfoBg->removeAllChildren();
  const bool isShown = logic()->withTab([this](auto& tab) {
    if (const auto* card = tab.current()) show(*card);
    return tab.current() != nullptr;
  });
  selectInfoBg->setVisible(isShown);
}

void CardLayer::show(const CardGeneral& card) {
  Sprite* head = makeCardHead(card);
  if (!head) return;  // no table knows him
  const Ref<HeroDataForView> hero = TeamLogic::getHeroDataForView(card);
  addHead(head, hero->name, priceOf(card, 0));

  constexpr const char* stages[] = {"一阶", "二阶", "三阶"};
  const std::string stage = hero->curClass > 0 ? std::string("阶级：") + stages[std::min(hero->curClass, 3) - 1] : "";
  addLine(187, {"等级：" + std::to_string(hero->level), stage, "星级：" + std::to_string(hero->star)});
  addLine(155, {"武力：" + std::to_string(hero->force / 10), "智力：" + std::to_string(hero->intelligence / 10),
                "统帅：" + std::to_string(hero->politics / 10)});

  addButton(136, "Card/JY_UI_TXT_09e.png", &CardLayer::showDetails);
  addButton(216, "Card/JY_UI_TXT_06.png", &CardLayer::strengthen);
  if (hero->star >= 3 && hero->star <= 9) addButton(296, "Card/JY_UI_TXT_07.png", &CardLayer::raiseStar);
  addButton(376, "Card/JY_UI_TXT_09.png", &CardLayer::sell);
}

void CardLayer::show(const CardEquipment& card) {
  Sprite* head = makeCardHead(card);
  if (!head) return;
  const Ref<WpsDataForView> equipment = TeamLogic::getWpsDataForView(card);
  addHead(head, equipment->name, priceOf(card, logic()->getCardTabIndex()));

  addLine(187, {"等级：" + std::to_string(equipment->level), "", "星级：" + std::to_string(equipment->star)});
  const std::string bonus =
      WpsShowView::genEquipmentAddTypeStrint(equipment->addType) + std::string("：") +
      WpsShowView::genEquipmentAddValueStr(equipment->addType, equipment->increceType, equipment->addValue);
  addLine(155, {equipment->addValue > 0 ? bonus : ""});

  if (logic()->getCardTabIndex() == 1) {
    addButton(136, "Card/JY_UI_TXT_09e.png", &CardLayer::showDetails);
    if (ReadStrenglenConfig::getInstance()->isAtLevelCap(card))
      addButton(216, "forging/JY_UI_TXT_09c.png", &CardLayer::forge);
    else
      addButton(216, "Card/JY_UI_TXT_06.png", &CardLayer::strengthen);
    if (equipment->star >= 3 && equipment->addType != speedBonus)
      addButton(296, "Card/JY_UI_TXT_09d.png", &CardLayer::recast);
    addButton(376, "Card/JY_UI_TXT_08.png", &CardLayer::sell);
  } else {
    addButton(216, "Card/JY_UI_TXT_09e.png", &CardLayer::showDetails);
    addButton(296, "Card/JY_UI_TXT_06.png", &CardLayer::strengthen);
    addButton(376, "Card/JY_UI_TXT_09a.png", &CardLayer::sell);
  }
}

void CardLayer::addHead(Sprite* head, const std::string& name, int price) {
  head->setScale(0.8f);
  place(selectInfoBg, head, {47, 150}, {0, 0});
  fitWidth(place(selectInfoBg, makeText(name, 18, white, font), {84, 130}, {0.5f, 0}), 120);
  Sprite* icon = place(selectInfoBg, makePicture(saleOf(logic()->getCardTabIndex()).icon), {47, 107}, {0, 0});
  icon->setScale(0.67f);
  place(selectInfoBg, makeText(std::to_string(price), 16, white, font), {72, 117}, {0, 0.5f});
}

void CardLayer::addLine(float y, std::initializer_list<std::string> texts) {
  auto* line = place(selectInfoBg, makePicture("Card/NJY_ui_ban_02.png"), {131, y}, {0, 0});
  float x = 15;
  for (const std::string& text : texts) {
    place(line, makeText(text, 16, white, font), {x, line->getContentSize().height / 2}, {0, 0.5f});
    x += 104;
  }
}

void CardLayer::addButton(float x, const char* caption, void (CardLayer::*pressed)()) {
  auto* button = Buttons::create("SH_UI_03.png", "SH_UI_03a.png", {this, pressed});
  button->addCaption(caption);
  button->setScale(0.76f);
  place(selectInfoBg, button, {x, 112}, {0, 0});
}

void CardLayer::forge() {
  if (Delegate) Delegate->forgingClikCallback(true);
}

void CardLayer::recast() {
  if (Delegate) Delegate->forgingClikCallback(false);
}
