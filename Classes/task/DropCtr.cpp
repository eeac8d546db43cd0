#include "task/DropCtr.h"

#include "shop/ShopLogic.h"
#include "ui/CommonTipBox.h"

// Stands in for the reward list and the card that turns over.
void DropCtr::gotoShowDropInfo(bool) {
  log("not built yet: DropCtr::gotoShowDropInfo");
  std::string names;
  GIFTS_ITEM_INFO item;
  for (int i = 0; ShopLogic::genGiftsItemInfo(DropInfo.awardlist(), i, &item); ++i)
    names += (i ? "\n" : "") + item.name + " ×" + std::to_string(item.count);
  auto* box = make<CommonTipBox>();
  box->setTitle(GiftsTitleStr.empty() ? "宝箱内容" : GiftsTitleStr);
  box->setTip(names);
  box->setMidBtn(2, 1);
  box->initUI();
  g_gameLayer->addChild(box, 30000);
  if (Delegate) Delegate->dropShowFinish();
}
