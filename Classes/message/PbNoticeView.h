// The notice board, which shows what the notice logic keeps. A notice may lead to a feature.
#pragma once

#include "message/MessageDelegates.h"
#include "message/NoticePic.h"
#include "protos/Msg.pb.h"
#include "ui/BaseLayer.h"
#include "ui/ShopList.h"

class CCLabelSTF;

class PbNoticeView : public CommonTouchLayer, public ProtocolShopListLayer, public ProtocolNoticePicLayer {
 public:
  PbNoticeView();
  PROPERTY(Weak<ProtocalPbNoticeView>, Delegate)

  // The list has one cell, as high as all notices together.
  int getCellCount(ShopList*) override { return 1; }
  Size getCellSize(ShopList*) override;
  void addCell(int, Layer* cell, ShopList* list) override;
  void clickItem(int picture) override;  // of the banner: goes to its notice
  void onExit() override;

 private:
  struct Block {
    NoticeDetail notice;
    Ref<CCLabelSTF> text;
    float height, top;  // top: distance from that of the cell
  };
  void measure();
  void addBanner(Node* board);
  void addNotice(Node* panel, const Block& block, Menu* looks);
  void look(int feature);
  std::vector<Block> blocks_;
  ShopList* list_;
};
