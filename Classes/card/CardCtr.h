// The controller of the player's cards: opens the collection, its batch sale, the compendium, and the screens that feed
// a general or exchange equipment, and turns what the player wants there into requests. What has been loaded and chosen
// is in CardLogic and CardListLogic.
//
// The screens that feed and promote a general return to where they were opened: the collection or the team screen.
#pragma once

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "card/CardDelegates.h"
#include "data/Records.h"
#include "team/EquipmentCtr.h"

class CardBatchSellLayer;
class CardLayer;
class CardListContainer;
class EquipmentExchangStarLayer;
class HeroCardView;
class ItemResponse;
class StrengthenNewLayer;
class actionVectorLayer;

class CardCtr : public EquipmentCtr,
                public Singleton<CardCtr>,
                public ProtocolCardLayer,
                public ProtocolCardBatchSellLayer,
                public ProtocolCardListCtr,
                public ProtocolCardListContainer,
                public ProtocalHandBookView,
                public ProtocalHeroCardView,
                public ProtocolStrengthenNewLayer,
                public ProtocolEquipmentExchangStarLayer {
 public:
  void initCardLogic(int tab);  // the collection: 0 generals, 1 equipment, 2 treasures
  void mainHandBookRequest();   // the compendium
  void EnterEquipmengExchangeRequest();
  void consumeGeneralsRequestFromTeam(const CardGeneral& general);  // feeds him
  void usePropExpResponse(const CardGeneral& general);              // the shop has used a prop on him
  void starUpSeccessReturn() { returnToCaller(); }                  // the promotion screen has closed

  // No button leads to these.
  void handBookRequest();  // the collection, after the compendium's data
  void gotoShowHeroCard(int cardTypeId, int star);
  void gotoCardListRequest(int cardClass) { pickSeveral(PickerEntry::feeding, cardClass); }
  void gotoCardListSellRequest(int cardClass) { pickSeveral(PickerEntry::selling, cardClass); }
  void usePropExpClikCallback();  // the shop's dialog of props, for the general who is being fed

  // The collection (CardCtr.cpp)
  void tabButtonAction(int tab) override;
  void reorderClikCallback() override;
  void moreBtnClikCallback() override;
  void detailClikCallback() override;
  void goToStrengthenClikCallback() override;
  void goToStarUpClikCallback() override;
  void forgingClikCallback() override { gotoForgingWp(currentEquipment(), true); }
  void recastClikCallback() override { gotoForgingWp(currentEquipment(), false); }
  void cardLayerDismiss() override;
  void receiveCardListResponse(const CardResponse& reply, int page) override;

  // The compendium
  void gotoShowHeroCard(int cardTypeId) override;
  void gotoShowWpCard(int cardTypeId) override;
  void gotoShowSkill(int skillId) override;
  void gotoShowBSkill(int skillId) override;

  // Selling (CardCtrSelling.cpp)
  void sellClikCallback() override;
  void batchSellClikCallback() override;
  void reorderBatchClikCallback() override { batchSellClikCallback(); }
  void sellSelectedClikCallback() override;
  void exitBachSellClikCallback() override;
  void cardBatchSellLayerDismiss() override;
  void sellCardList() override;
  void xjgtSure(int cardId);  // retires a general, for gifts; explore asks for it

  // Feeding a general (CardCtrFeeding.cpp)
  void snlTabButtonAction(int tab) override;
  void multipleClikCallback() override;
  void cardExpMultipleClikCallback() override;
  void strengthenClikCallback() override;
  void refineClikCallback() override;
  void closeStrengthenNewLayer() override;
  void StrengthenNewLayerDismiss() override;

  // The exchange of equipment (CardCtrExchange.cpp)
  void srcEquipmentSelectedClikCallback() override;
  void dstEquipmentSelectedClikCallback() override;
  void srcEquipmentPreviewClikCallback() override;
  void dstEquipmentPreviewClikCallback() override;
  void exchangeClikCallback() override;
  void exitEquipmentExchangClikCallback() override;
  void EquipmentExchangStarLayerDismiss() override;
  void confirmCardList() override;
  void closeCardList() override;

 private:
  // Lists of cards come for one of these.
  enum ListPurpose { collection, batchSale, feeding, picker };
  void beginList(ListPurpose purpose, int selectType, int entry, int cardClass);
  void pickSeveral(int entry, int cardClass);
  void showTab(int tab);
  void requestCards(int tab, bool more);
  void showCards(const CardResponse& reply, int page);
  const CardGeneral* currentGeneral() const;  // null on other tabs
  const CardEquipment* currentEquipment() const;
  void returnToCaller();
  void showScreenBehind(bool visible) override;
  void equipmentChanged(const CardEquipment& equipment) override;
  OrAsk<Callback<>> equipmentList() override;

  void sell(int tab, const std::vector<int>& cardIds, int value);
  void initBatchSellLayer();

  void consumeGeneralsRequest();
  void initStrengthenNewLayer();
  void chooseAllGenerals();  // as a guide quest does for the player
  void strengthenRequest();
  void feedAnew();
  void strengthenResponse(const CardResponse& reply);
  void expCardStrengthenRequest();
  void expCardStrengthenResponse(const ItemResponse& reply);
  void showGrowth(const CardGeneral& before, int sparks, bool waitsForThem);

  void requestExchangeList(int slot);
  void initCardListContainer();
  void showPreview(const std::optional<CardEquipment>& equipment);

  OpenScreen<CardLayer> cardLayer;
  OpenScreen<CardBatchSellLayer> cardBatchSellLayer;
  OpenScreen<HeroCardView> heroCardView;
  OpenScreen<StrengthenNewLayer> strengthenNewLayer;
  OpenScreen<actionVectorLayer> strengthenAnimView;
  OpenScreen<EquipmentExchangStarLayer> equipmentExchangeStarLayer;
  OpenScreen<CardListContainer> cardListContainer;
  ListPurpose listPurpose = collection;
  int requestedTab = 0;  // of the collection's list under way
  bool isGoToRefineFromNSLayer = false;
};
