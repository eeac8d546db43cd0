/*
 * Builds the whole box in its constructor: the picture lies on the half-dark layer, and the title
 * bar and the close button hang on the picture, so they are placed by its size.
 */
#include "ui/CommonInfoView.h"

#include "ui/Buttons.h"
#include "ui/Layout.h"

CommonInfoView* CommonInfoView::create(Sprite* picture, const std::string& title) {
  return make<CommonInfoView>(picture, title);
}

CommonInfoView::CommonInfoView(Sprite* picture, const std::string& title)
    : ColorLayer({0, 0, 0, 128}, Size(VarnelScreenWidth, VarnelScreenHeight)) {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  // The default frame is assigned back to picture, because the lines below measure it and attach
  // to it.
  place(this, picture ? picture : picture = makePicture("SH_UI_aban_04b.png"), {240, 400}, {0.5f, 0.5f});
  const Size size = picture->getContentSize();
  auto* bar = place(picture, makePicture("SH_UI_aban_04a.png"), {size.width / 2, size.height}, {0.5f, 1});
  const Size barSize = bar->getContentSize();
  place(bar, makeText(title, 20, yellow, bold), {barSize.width / 2, barSize.height / 2});
  place(picture, Buttons::create(ButtonKind::red, Caption::boxClose, {this, &CommonInfoView::closeClick}),
        {size.width / 2, 30}, {0.5f, 0});
}
