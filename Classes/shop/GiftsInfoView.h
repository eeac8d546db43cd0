// What is inside a gift, a chest or a reward: pictures with names and counts under a title, and a button that closes
// it. It has no data of its own but asks its owner while it is built:
//
//   auto* box = GiftsInfoView::create();
//   box->setDelegate(this);  // getGiftsCount(), getGiftsInfoByIdx(), a title; giftsInfoViewClose() when he has seen it
//   box->setInfo();
//   place(g_gameMidBg, box, {0, 0});
#pragma once

#include "app/Property.h"
#include "shop/ShopDelegates.h"
#include "ui/BaseLayer.h"

class GiftsInfoView : public CommonTouchLayer {
 public:
  static GiftsInfoView* create() { return make<GiftsInfoView>(); }
  GiftsInfoView();
  PROPERTY(Weak<ProtocalGiftsInfoView>, Delegate)
  PROPERTY(bool, OpenAnimi)                     // of the list; the grid always springs open
  void setInfo(const std::string& title = {});  // as a grid; the title holds over the owner's text
  void setListInfo(const std::string& title);   // as a list, for many of them

 private:
  class GiftsInfoList;
  Node* makeTile(int index, float nameWidth, Color nameColor);  // null when the owner has none there
  Node* makeGrid(int count);
  void close();
};
