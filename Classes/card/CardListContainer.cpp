/*
 * Builds the picker over the list in CardListLogic and turns taps into changes of the choice
 * there. One class serves for browsing, for choosing one card and for choosing several: the
 * model's select type and entry decide on the buttons and the coin strip. The grid, the sum and
 * the preview are drawn from the model, so its conditions must be set before initUi(). The owner
 * is told of closing, confirming or selling and finds the chosen cards in the model.
 */
#include "card/CardListContainer.h"

#include "card/CardListLogic.h"
#include "data/EventHub.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "net/Request.h"
#include "team/AttributePanel.h"
#include "team/CardShowView.h"
#include "team/HeroCardView.h"
#include "team/OrderButton.h"
#include "team/SkillIntroduceView.h"
#include "team/TeamLogic.h"
#include "team/WpCardView.h"
#include "ui/ui.h"

namespace {

// Both kinds of tile carry this tag, by which getHeroShowView() finds the one on show.
constexpr int tileTag = 101;
constexpr Vec2 tileSpot{15, 382}, narrowTileSpot{60, 382}, besideTile{380, 375};
constexpr Color cream{250, 232, 177};

}  // namespace

// --- The screen

CardListContainer* CardListContainer::open(Weak<ProtocolCardListContainer> delegate) {
  auto* picker = make<CardListContainer>();
  // Has to come before initUi(), which already draws the first preview and reads this there.
  picker->setShowForging(true);
  picker->initUi();
  picker->setDelegate(std::move(delegate));
  return place(g_gameMidBg, picker, {0, 0});
}

void CardListContainer::initUi() {
  model = CardListLogic::getInstance();
  // From here on the model may call refreshCardList(), although the grid is made only further
  // down; hence the check for a null grid there.
  model->setDelegate(this);
  EventHub::getInstance()->addObserver(this, &CardListContainer::showTeamValue, "TEAM_VALUE_CHANGE");
  Node* ground = initPage(model->isOfGenerals() ? "Team/WLXQ_ui_txt_03.png" : "Team/WLXQ_ui_txt_04.png");
  previewLayer = place(ground, make<Node>(), {0, 0});
  addChoice();
  addList();
  place(ground, Buttons::create(ButtonKind::green, Caption::boxClose, {this, &CardListContainer::close}), returnSpot,
        {0, 0});
  if (model->getCardSelectType() != CardListLogic::browse) {
    const bool isSale = model->getCardEntry() == PickerEntry::selling;
    // Delegate is read at the tap, not now. So an owner set after initUi(), as open() does, is
    // still reached, and one that has gone is passed over.
    const auto report = [this](void (ProtocolCardListContainer::*what)()) {
      return Buttons::Handler{this, [this, what] {
                                if (Delegate) (Delegate.get()->*what)();
                              }};
    };
    auto* button =
        isSale
            ? Buttons::create(ButtonKind::red, Caption::pickerSell, report(&ProtocolCardListContainer::sellCardList))
            : Buttons::create(ButtonKind::crimson, Caption::boxOk, report(&ProtocolCardListContainer::confirmCardList));
    place(ground, button, {240, 16}, {0.5f, 0});
    // Only the confirming button is remembered, so disableConfirmBtn() does nothing in a sale.
    if (!isSale) confirmButton = button;
  }
  if (model->getCardSelectType() == CardListLogic::multiple) addCoinStrip();
  place(ground,
        make<OrderButton>(model->getCardSelectType(), model->getCardEntry(), model->getCardClass(),
                          Callback<>{this, &CardListContainer::reorderClikCallback}),
        {414, 725});
}

void CardListContainer::addList() {
  auto* frame = place(getGround(), makePicture("Card/QHS_ui_ban_03.png"), {240, 73}, {0.5f, 0});
  grid = place(frame, make<CardGrid>(Size{446, 236}, this), {17, 10});
  grid->refresh();
}

void CardListContainer::refreshCardList() {
  if (!grid) return;
  grid->refresh(model->isFurtherPage());
  showCoins();
  // A further page leaves the preview alone. It is redrawn when the list has become empty, to
  // remove the old card, or when nothing is on show yet and a first card may have come.
  if (model->getCardCount() == 0 || previewLayer->getChildrenCount() == 0) addChoice();  // the list has begun anew
}

void CardListContainer::disableConfirmBtn() {
  if (confirmButton) confirmButton->setDisabled();
}

void CardListContainer::onExit() {
  CardPage::onExit();
  if (Delegate) Delegate->cardListDismiss(this);
}

void CardListContainer::close() {
  // The lists are emptied before the owner hears of it, so in closeCardList() he no longer finds a
  // card by index. Confirming and selling leave them filled, as their choice is still to be read.
  model->clearGeneralList();
  model->clearEquipmentList();
  if (Delegate) Delegate->closeCardList();
}

// --- The chosen card

void CardListContainer::selectedGeneralsHasChanged(bool refresh) {
  // May be called before initUi(), when there is nothing to draw on yet.
  if (!previewLayer) return;
  addChoice();
  if (refresh) refreshCardList();
}

void CardListContainer::addChoice() {
  previewLayer->removeAllChildren();
  // At most one of the two lookups gives a card, since the list is either of generals or of
  // equipment. With an empty list both give null and the preview stays empty.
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

// He may have grown here, and what he is worth in the team comes later.
void CardListContainer::showTeamValue() {
  const CardGeneral* card = model->getRadioGeneral();
  HeroShowView* tile = getHeroShowView();
  // Only the attributes are written anew; the tile and the skills beside it stay as they are.
  if (card && tile) tile->showAttributes(*TeamLogic::getHeroDataForView(*card));
}

HeroShowView* CardListContainer::getHeroShowView() const {
  // A tile of equipment has the same tag, and the cast turns it into null.
  return previewLayer ? dynamic_cast<HeroShowView*>(previewLayer->getChildByTag(tileTag)) : nullptr;
}

void CardListContainer::activate() {
  if (const CardEquipment* card = model->getRadioEquipment())
    request(cmd::activateAttribute, requestFor(*card), this, &CardListContainer::activated);
}

void CardListContainer::activated(const CardResponse& reply) {
  // What the reply says about the player is taken in even if it brings no equipment.
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (!reply.has_equipment()) return;
  TeamLogic::getInstance()->memberHasChanged();
  // Looked up by id, because the player may have chosen another card or sorted the list anew while
  // the request was under way. It may then no longer be in the list.
  CardEquipment* card = model->getEquipmentById(reply.equipment().cardid());
  if (!card) return;
  // Changes the card within the model's list, from which addChoice() then draws the new
  // attributes.
  takeAttributes(card, reply.equipment());
  addChoice();
  AttributePanel::congratulate(this);
}

void CardListContainer::headImgClikCallback(int index) {
  if (index < 0 || index >= model->getCardCount()) return;
  // Serves both types of page. initUi() runs only once initData() has accepted the card; otherwise
  // no page is opened.
  const auto open = [this](auto* page, const auto& card) {
    if (!page->initData(&card)) return;
    page->initUi();
    place(this, page, {0, 0}, 1);
  };
  if (model->isOfGenerals())
    open(HeroCardView::create(), model->getGeneralList()[index]);
  else
    open(WpCardView::create(), model->getEquipmentList()[index]);
}

// --- Choosing

void CardListContainer::cardTapped(int index) {
  if (model->getCardSelectType() == CardListLogic::browse) return;
  // Toggling may be refused, because too many are chosen or the silver doesn't suffice. The result
  // isn't needed: what follows shows the model's state either way.
  if (model->getCardSelectType() == CardListLogic::multiple)
    model->toggleForSilver(index);
  else
    model->setCardRadioIndex(index);
  showCoins();
  grid->showMarks();
  addChoice();
}

void CardListContainer::addCoinStrip() {
  auto* strip = place(getGround(), makePicture("CardStrenglen/Q_UI_obj_03.png"), {225, 615}, {0.5f, 0});
  const float y = strip->getContentSize().height / 2;
  const auto addText = [&](const std::string& text, float x) {
    return place(strip, makeText(text, 18, cream, "Thonburi"), {x, y}, {0, 0.5f});
  };
  addText(model->getCardEntry() == PickerEntry::selling ? "预计获得：" : "花费", 6);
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
  // Has to follow each new text. The number begins at 90 and the coin stands at 146, so a width of
  // 54 ends just before it.
  fitWidth(tabelCoin, 54);
}

// --- Sorting

void CardListContainer::initOrderMethodLayer() {
  auto* dialog = make<OrderMethodLayer>(model->getCardSelectType(), model->getCardEntry(), model->getCardClass());
  // For this entry the model puts the stars back to their default whenever it reads the order, so
  // a choice of them would have no effect.
  dialog->setStarSelectDisable(model->getCardEntry() == PickerEntry::retiring);
  place(this, dialog, {0, 0}, 1)->setDelegate(this);
}

// The model drops the selection and starts again at the first page.
void CardListContainer::reorderClikCallback() { model->reorderCardListRequest(); }
