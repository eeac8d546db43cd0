// The player chooses one of up to three treasure boxes. Tapping a box tells what it is.
//
//   auto* view = make<BoxView>(reply.dropboxinfo());
//   view->setDelegate(this);  // boxViewSelectedId()
//   place(g_gameMidBg, view, {0, 0});
//
// It stays open until its owner removes it.
#pragma once

#include "app/Property.h"
#include "protos/Mission.pb.h"
#include "shop/ShopLogic.h"
#include "task/DropDelegate.h"
#include "ui/BaseLayer.h"

ShopPrice getBoxPrice(const BoxInfo& box);  // its type is 0 when there is none

class BoxView : public CommonTouchLayer {
 public:
  explicit BoxView(const DropBoxInfo& drop);
  PROPERTY(Weak<ProtocalBoxView>, Delegate)

 private:
  Node* makeBox(const BoxInfo& box, Color nameColor);
};
