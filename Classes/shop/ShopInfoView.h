// The details of one thing that the player can own or buy: a general's or equipment's page, or a window with a prop, a
// chip or an offer. It closes by its own buttons.
//
//   auto* view = ShopInfoView::create();
//   view->setType(ShopInfoView::prop);
//   view->setPropsId(1001);
//   view->initUi();
//   view->setDelegate(this);  // closeShopInfoView()
//   place(g_gameMidBg, view, {0, 0});
//
// or ShopInfoView::createForReward() in place of the first four lines.
#pragma once

#include "app/Property.h"
#include "data/Records.h"
#include "shop/ShopDelegates.h"
#include "team/ShopShowView.h"
#include "team/TeamDelegates.h"
#include "ui/CommonBaseLayer.h"

class ShopInfoView : public CommonBaseLayer,
                     public ProtocalShopShowView,
                     public ProtocalHeroCardView,
                     public ProtocalWpCardView {
 public:
  enum Type { general = 0, equipment = 1, prop = 2, chip = 3, pricedOffer = 4, plainOffer = 5 };

  static ShopInfoView* create() { return make<ShopInfoView>(); }
  static ShopInfoView* createForReward(const TASK_RESULT_SHOW_INFO& reward);  // null for money
  PROPERTY(int, Type)
  PROPERTY(int, GeneralId)  // each type has its own
  PROPERTY(int, EquipmentId)
  PROPERTY(int, PropsId)
  PROPERTY(int, _PieId)
  PROPERTY(SHOP_BASE_INFO, Shopinfo)  // of both kinds of offers
  PROPERTY(int, Numb, 1)              // of props and chips
  PROPERTY(int, CardLv, 1)            // of generals and equipment
  PROPERTY(int, CardStar)             // 0: the table's
  PROPERTY(Weak<ProtocalShopInfoView>, Delegate)
  void initUi() override;  // builds it; again: anew

  void midBtnClick(Object*) override { close(); }
  void closeHeroCardView(Object*) override { close(); }
  void closeWpCardView() override { close(); }

 private:
  template <class Page>
  void addPage(Page* page);
  void addGeneral();
  void addEquipment();
  void addOffer();
  void addTile(ShopShowView* tile);
  void close();
};
