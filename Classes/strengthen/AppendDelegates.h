// What the player wants on the screens of war souls. Offers and chips are told by their ids, goods and positions by
// their places.
#pragma once

struct ProtocolAppendBgView {
  virtual ~ProtocolAppendBgView() = default;
  virtual void tabButtonAction(int tab) {}
  virtual void appendBgViewDismiss() {}  // the screen is gone
};

struct ProtocalAppendView {
  virtual ~ProtocalAppendView() = default;
  virtual void srcGeneralClick(int position) {}           // to see him
  virtual void appendGeneralClick(int position) {}        // to give him a soul
  virtual void appendGeneralDetailClick(int position) {}  // to see the one that he has
};

struct ProtocalAppendGetView {
  virtual ~ProtocalAppendGetView() = default;
  virtual void selectAppendGeneralClick(int offer, int good) {}  // to choose the general that is consumed
  virtual void detailClikCallback(int offer) {}                  // of its award
  virtual void changeAppendBtnClick(int offer) {}                // to obtain it
};

struct ProtocalAppendChipView {
  virtual ~ProtocalAppendChipView() = default;
  virtual void appendChipBuyClick(int chip) {}
};
