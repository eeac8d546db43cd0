/*
 * Shows one thing in detail and picks its look by Type: a card page for generals and equipment, a
 * tile for props, chips and offers. The caller, or createForReward, first fills Type and the
 * fields that belong to it, and initUi builds the children from them. Pages and tiles get this
 * view as their delegate, so that their closing buttons end in close, which tells the owner and
 * removes the view.
 */
#include "shop/ShopInfoView.h"

#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"
#include "team/HeroCardView.h"
#include "team/WpCardView.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

// An id without a table row still gives a named box, but without picture or text. The path holds
// its directory already, because addOffer hands it to NetSprite as it is.
static SHOP_BASE_INFO describeBox(int id) {
  SHOP_BASE_INFO info{.id = id, .name = "宝盒"};
  ReadShopConfig::getInstance()->createShopConfig();
  if (const BoxConfig* box = ReadShopConfig::getInstance()->getBoxItemConfigById(id)) {
    info.name = box->getName();
    info.description = box->getBoxDesc();
    info.imgName = "BlackMarket/" + (box->getBodyImg().empty() ? box->getHeadImg() : box->getBodyImg());
  }
  return info;
}

ShopInfoView* ShopInfoView::createForReward(const TASK_RESULT_SHOW_INFO& reward) {
  ShopInfoView* view = create();
  switch (reward.type) {
    case rewardGeneral:
      view->Type = general;
      view->GeneralId = reward.id;
      break;
    case rewardWeapon:
    case rewardArmour:
    case rewardHorse:
    case rewardTreasure:
      view->Type = equipment;
      view->EquipmentId = reward.id;
      break;
    case rewardProp:
      view->Type = prop;
      view->PropsId = reward.id;
      break;
    case rewardChip:
      view->Type = chip;
      view->_PieId = reward.id;
      break;
    case rewardBox:
      view->Type = plainOffer;
      view->Shopinfo = describeBox(reward.id);
      break;
    default:
      return nullptr;
  }
  // A reward string may leave out the level, which then reads as 0; a card starts at 1.
  view->CardLv = std::max(reward.level, 1);
  view->CardStar = reward.star;
  view->Numb = reward.count;
  view->initUi();
  holdPopUps(view);
  return view;
}

void ShopInfoView::initUi() {
  // A second call starts from nothing, otherwise the new page would lie over the old one.
  removeAllChildren();
  switch (Type) {
    case general:
      return addGeneral();
    case equipment:
      return addEquipment();
    case prop:
    case chip: {
      auto* tile = Type == prop ? ShopShowView::create() : PieShowView::create();
      tile->setInfo(Type == prop ? PropsId : _PieId, Numb);
      return addTile(tile);
    }
    case pricedOffer:
    case plainOffer:
      return addOffer();
  }
}

// An unknown card has an empty page with the way back.
template <class Page>
void ShopInfoView::addPage(Page* page) {
  page->setDelegate(this);
  page->setTeamFlag(Page::viewing);
  page->initUi();
  addChild(page);
}

void ShopInfoView::addGeneral() {
  auto* page = HeroCardView::create();
  if (CardStar < 1)
    page->initData(GeneralId, CardLv);
  else
    page->initData(GeneralId, CardLv, CardStar, 0);
  addPage(page);
}

void ShopInfoView::addEquipment() {
  auto* page = WpCardView::create();
  page->initDataById(EquipmentId, CardLv, CardStar);
  addPage(page);
}

void ShopInfoView::addOffer() {
  auto* tile = ShopShowView::create();
  // Without a name the tile stays as it was created, with no picture or price set.
  if (!Shopinfo.name.empty()) {
    tile->setName(Shopinfo.name);
    tile->setTip(Shopinfo.description);
    if (Type == pricedOffer) {
      tile->setShow(ShopLogic::genShopPic(Shopinfo.imgType, Shopinfo.imgName));
      tile->setPrice(Shopinfo.priceType, Shopinfo.priceValue);
    } else {
      tile->setShow(NetSprite::create(Shopinfo.imgName));
    }
  }
  addTile(tile);
}

void ShopInfoView::addTile(ShopShowView* tile) {
  tile->setDelegate(this);
  addChild(tile);
}

void ShopInfoView::close() {
  // The owner is told while the view is still in place. Nothing may use the view after its
  // removal, which can drop the last reference to it.
  if (Delegate) Delegate->closeShopInfoView();
  removeFromParent();
}
