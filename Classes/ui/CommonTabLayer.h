// A row of up to three tabs with pictures on them, of which one is selected.
//
//   tabs_ = make<CommonTabLayer>();
//   tabs_->initUi({{"Shop/JSN_UI_biao_01.png", "Shop/JSN_UI_biao_01a.png"}, …}, {this, &ShopView::tabBtnClick});
//   place(this, tabs_, {4, 612});
//
// Each pair is the label on the selected tab and the one on it otherwise. The handler gets the tab's index.
#pragma once

#include <vector>

#include "app/SceneGlobals.h"

class CommonTabLayer : public Layer {
 public:
  struct Label {
    std::string selected, normal;
  };
  void initUi(const std::vector<Label>& labels, Callback<int> picked);
  void setIdx(int index);  // selects without telling; none when there is no such tab

 private:
  void btnClick(MenuItem* tab);
  Callback<int> picked_;
  std::vector<MenuItem*> tabs_;
};
