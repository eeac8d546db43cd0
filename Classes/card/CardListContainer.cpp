#include "card/CardListContainer.h"

#include "card/CardCell.h"
#include "card/CardListLogic.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/ReadStrenglenConfig.h"
#include "net/Request.h"
#include "team/AttributePanel.h"
#include "team/CardShowView.h"
#include "team/SkillIntroduceView.h"
#include "team/TeamLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/ui.h"

namespace {

constexpr int selling = 7;  // an entry of CardListLogic
constexpr int columns = 5, mostChosen = 15;
constexpr float pitch = 89, rowHeight = 116, cellScale = 0.8f;
constexpr int firstMarkTag = 100, tileTag = 101, captionTag = 100;
constexpr Vec2 tileSpot{15, 382}, narrowTileSpot{60, 382}, besideTile{380, 375};
constexpr Color brown{81, 43, 17}, cream{250, 232, 177};
constexpr const char* nothing =
    "报告主公，现在这里空空如也，您可以：\n1、到天下和副本跑跑任务\n2、到招贤里试试运气\n3、尝试整理一下排序规则";

}  // namespace

// --- The screen

void CardListContainer::initUi() {
  model = CardListLogic::getInstance();
  Node* ground = initPage(model->isOfGenerals() ? "Team/WLXQ_ui_txt_03.png" : "Team/WLXQ_ui_txt_04.png");
  previewLayer = place(ground, make<Node>(), {0, 0});
  addChoice();
  addList();
  place(ground, Buttons::create(2, 22, {this, &CardListContainer::close}), returnSpot, {0, 0});
  if (model->getCardSelectType() != CardListLogic::browse) {
    const bool isSale = model->getCardEntry() == selling;
    const auto report = [this](void (ProtocolCardListContainer::*what)()) {
      return Buttons::Handler{this, [this, what] {
                                if (Delegate) (Delegate.get()->*what)();
                              }};
    };
    auto* button = isSale ? Buttons::create(3, 32, report(&ProtocolCardListContainer::sellCardList))
                          : Buttons::create(11, 20, report(&ProtocolCardListContainer::confirmCardList));
    place(ground, button, {240, 16}, {0.5f, 0});
    if (!isSale) confirmButton = button;
  }
  if (model->getCardSelectType() == CardListLogic::multiple) addCoinStrip();
  reorderMenu = place(
      ground,
      Buttons::create("Card/NJY_ui_obj_05.png", "Card/NJY_ui_obj_05a.png", {this, &CardListContainer::openSorting}),
      {355, returnSpot.y}, {0, 0});
  showSortCaption();
}

void CardListContainer::addList() {
  auto* frame = place(getGround(), makePicture("Card/QHS_ui_ban_03.png"), {240, 73}, {0.5f, 0});
  gridList = make<ShopList>();
  gridList->SetListBoxClip({0, 0}, {VarnelScreenWidth - 30.f, 236});
  gridList->setDelegate(this);
  place(frame, gridList, {23, 12});
  arrows.clear();
  for (const float x : {2, 459}) {
    auto* arrow =
        AnimationLayer::create({"Card/QHS_ui_obj_01a.png", "Card/QHS_ui_obj_01b.png", "Card/QHS_ui_obj_01c.png",
                                "Card/QHS_ui_obj_01d.png", "Card/QHS_ui_obj_01e.png"},
                               0.08f, {9, 29});
    arrows.push_back(place(getGround(), arrow, {x, 85}, 1));
  }
  auto* text = make<TextView>(Size{400, 120});
  text->setText(nothing, 8, "Thonburi-Bold", 16, brown);
  remindText = place(getGround(), text, {40, 200}, {0, 0.5f});
  remindText->setVisible(model->getCardCount() == 0);
  gridList->UpdataInf();
  showArrows(gridList->GetPositionInfo() != ListBoxClass::atEnd);
}

void CardListContainer::refreshCardList() {
  if (!gridList) return;
  remindText->setVisible(model->getCardCount() == 0);
  if (recordLayerPos)
    gridList->UpdataMoreInf();
  else
    gridList->UpdataInf();
  showCoins();
  if (previewLayer->getChildrenCount() == 0) addChoice();  // the list has begun anew
}

void CardListContainer::disableConfirmBtn() {
  if (confirmButton) confirmButton->setDisabled();
}

void CardListContainer::onExit() {
  CardPage::onExit();
  if (Delegate) Delegate->cardListDismiss(this);
}

void CardListContainer::close() {
  model->clearGeneralList();
  model->clearEquipmentList();
  if (Delegate) Delegate->closeCardList();
}

// --- The chosen card

void CardListContainer::selectedGeneralsHasChanged(bool refresh) {
  if (!previewLayer) return;
  addChoice();
  if (refresh) refreshCardList();
}

void CardListContainer::addChoice() {
  previewLayer->removeAllChildren();
  if (const CardGeneral* card = model->getRadioGeneral()) {
    const Ref<HeroDataForView> hero = TeamLogic::getHeroDataForView(*card);
    auto* tile = HeroShowView::create();
    tile->setInfo(hero.get());
    place(previewLayer, tile, tileSpot, {0, 0}, 0, tileTag);
    place(previewLayer, make<SkillStrip>(hero.get(), this), besideTile, {0, 0});
  }
  if (const CardEquipment* card = model->getRadioEquipment()) {
    auto* tile = WpsShowView::create();
    tile->setInfo(card);
    place(previewLayer, tile, card->cardclass() >= 4 ? narrowTileSpot : tileSpot, {0, 0}, 0, tileTag);
    if (!ShowForging || !AttributePanel::isFor(*card)) return;
    constexpr Color green{0, 140, 0};
    const Callback<> activation{this, &CardListContainer::activate};
    place(previewLayer, make<AttributePanel>(*card, this, activation, green), besideTile, {0, 0});
  }
}

HeroShowView* CardListContainer::getHeroShowView() const {
  return previewLayer ? dynamic_cast<HeroShowView*>(previewLayer->getChildByTag(tileTag)) : nullptr;
}

void CardListContainer::activate() {
  if (const CardEquipment* card = model->getRadioEquipment())
    request(cmd::activateAttribute, requestFor(*card), this, &CardListContainer::activated);
}

void CardListContainer::activated(const CardResponse& reply) {
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (!reply.has_equipment()) return;
  TeamLogic::getInstance()->setNeedUpdateCurTeam(1);
  CardEquipment* card = model->getEquipmentById(reply.equipment().cardid());
  if (!card) return;
  card->set_openneedgold(reply.equipment().openneedgold());
  takeAttributes(card, reply.equipment());
  addChoice();
  AttributePanel::congratulate(this);
}

// --- The grid

Size CardListContainer::getCellSize(ShopList*) { return {VarnelScreenWidth - 30.f, rowHeight}; }

int CardListContainer::getCellCount(ShopList*) {
  return (model->getCardCount() + columns - 1) / columns + model->getHasMore();
}

void CardListContainer::addCell(int row, Layer* cell, ShopList* list) {
  auto* menu = OwnCCMenu::menuWithItems({});
  if (model->getHasMore() && row == getCellCount(list) - 1) {
    auto* button =
        make<MenuItemSprite>(makePicture("CardStrenglen/SH_UI_22.png"), makePicture("CardStrenglen/SH_UI_22a.png"),
                             nullptr, Callback<MenuItem*>{this, &CardListContainer::more});
    place(menu, button, {0, 30}, {0, 0});
    return list->addMenuChild(menu, row);
  }
  const int first = row * columns, end = std::min(first + columns, model->getCardCount());
  for (int index = first; index < end; ++index) {
    const Callback<MenuItem*> tapped{this, [this, index] { select(index); }};
    auto* card = model->isOfGenerals() ? makeCardCell(model->getGeneralList()[index], tapped)
                                       : makeCardCell(model->getEquipmentList()[index], tapped);
    card->setScale(cellScale);
    const float x = pitch * (index - first);
    place(menu, card, {x, 5}, {0, 0});
    place(cell, makePicture("Card/JY_UI_obj_01.png"), {x + 30, 76}, 1, firstMarkTag + index - first);
  }
  list->addMenuChild(menu, row);
  showMarks();
}

void CardListContainer::ChangePosInfoCallBack(int position) { showArrows(position != ListBoxClass::atEnd); }

void CardListContainer::showArrows(bool shown) {
  for (AnimationLayer* arrow : arrows) arrow->setVisible(shown);
}

void CardListContainer::more() {
  recordLayerPos = true;
  model->cardListRequest(model->getCardId());
}

// --- Choosing

void CardListContainer::showMarks() {
  const bool isSingle = model->getCardSelectType() == CardListLogic::single;
  for (int index = 0; index < model->getCardCount(); ++index) {
    const Layer* row = gridList->GetItemLayer(index / columns);
    Node* mark = row ? row->getChildByTag(firstMarkTag + index % columns) : nullptr;
    if (mark) mark->setVisible(isSingle ? index == model->getCardRadioIndex() : model->isCurIdSelected(index));
  }
}

void CardListContainer::select(int index) {
  if (index >= model->getCardCount() || model->getCardSelectType() == CardListLogic::browse) return;
  if (model->getCardSelectType() == CardListLogic::multiple)
    toggle(index);
  else
    model->setCardRadioIndex(index);
  showMarks();
  addChoice();
}

int CardListContainer::priceOf(int index) const {
  const auto rowOf = [](const auto& card) {
    return ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(configKey(card.cardlevel(), card.curstar()));
  };
  const auto* row =
      model->isOfGenerals() ? rowOf(model->getGeneralList()[index]) : rowOf(model->getEquipmentList()[index]);
  if (!row) return 0;
  return model->getCardEntry() == selling ? row->getCardPrice() : row->getDieExp() * 2 * (model->getCardStar() + 1);
}

void CardListContainer::toggle(int index) {
  const int cardId =
      model->isOfGenerals() ? model->getGeneralList()[index].cardid() : model->getEquipmentList()[index].cardid();
  const int price = priceOf(index), sum = model->getTotalCoinNum();
  if (model->isCurIdSelected(index)) {
    std::erase(model->selectedIdList, cardId);
    model->setTotalCoinNum(sum - price);
  } else if (std::ssize(model->selectedIdList) >= mostChosen) {
    CommonTipBox::showCommonTipBox("一次最多选" + std::to_string(mostChosen) + "个。");
  } else if (Player::getInstance()->getCoinCount() < sum + price) {
    CommonTipBox::showCommonTipBox("银币不足。");
  } else {
    model->selectedIdList.push_back(cardId);
    model->setTotalCoinNum(sum + price);
  }
  showCoins();
}

void CardListContainer::addCoinStrip() {
  auto* strip = place(getGround(), makePicture("CardStrenglen/Q_UI_obj_03.png"), {225, 615}, {0.5f, 0});
  const float y = strip->getContentSize().height / 2;
  const auto addText = [&](const std::string& text, float x) {
    return place(strip, makeText(text, 18, cream, "Thonburi"), {x, y}, {0, 0.5f});
  };
  addText(model->getCardEntry() == selling ? "预计获得：" : "花费", 6);
  tabelCoin = addText("", 90);
  place(strip, makePicture("SH_UI_obj_01.png"), {146, y}, {0, 0.5f});
  addText("当前：", 205);
  fitWidth(addText(std::to_string(Player::getInstance()->getCoinCount()), 255), 110);
  place(strip, makePicture("SH_UI_obj_01.png"), {375, y}, {0, 0.5f});
  showCoins();
}

void CardListContainer::showCoins() {
  if (!tabelCoin) return;
  tabelCoin->setString(std::to_string(model->getTotalCoinNum()));
  fitWidth(tabelCoin, 54);
}

// --- Sorting

void CardListContainer::showSortCaption() {
  const int order = CardOrder::load(model->getCardSelectType(), model->getCardEntry(), model->getCardClass()).order;
  const Size size = reorderMenu->getContentSize();
  reorderMenu->removeChildByTag(captionTag);
  place(reorderMenu, makePicture(OrderLittleLayer::captionOf(order)), {size.width / 2, size.height / 2}, 1, captionTag);
}

void CardListContainer::openSorting() {
  if (orderLittleLayer) return orderLittleLayer->removeFromParent();
  auto* chooser = make<OrderLittleLayer>(model->getCardSelectType(), model->getCardEntry(), model->getCardClass());
  chooser->setDelegate(this);
  orderLittleLayer = place(getGround(), chooser, {316, 474}, {0, 0}, 5);
}

void CardListContainer::littleReorderClikCallback() {
  showSortCaption();
  recordLayerPos = false;
  if (model->isOfGenerals())
    model->clearGeneralList();
  else
    model->clearEquipmentList();
  previewLayer->removeAllChildren();
  model->reorderCardListRequest();
}
