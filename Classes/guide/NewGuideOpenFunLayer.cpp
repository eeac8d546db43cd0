/*
 * Builds a modal notice with the given text and two buttons, and passes the player's choice to the
 * delegate. It doesn't remove itself: closing is left to the delegate. ForHunjiang() rearranges
 * buttons that the constructor has made, so it comes after construction.
 */
#include "guide/NewGuideOpenFunLayer.h"

#include "engine/Modal.h"
#include "guide/GuidePanel.h"
#include "ui/BottomBar.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

NewGuideOpenFunLayer::NewGuideOpenFunLayer(Weak<ProtocolNewGuideOpenFunLayer> delegate, const std::string& text)
    : delegate_(std::move(delegate)) {
  makeModal(this);
  hideBottomBar(this);
  holdPopUps(this);
  place(this, makePicture("newguide/xsyd_2_02.png"), {240, 400});
  place(this, make<GuidePanel>(), {0, 530})->setText(text);
  place(this, makePicture("generalSelect/XJ_ui_fban_06.png"), {240, 323});
  seeButton_ =
      place(this, Buttons::create(ButtonKind::red, Caption::haveALook, {this, &NewGuideOpenFunLayer::seeOpenFun}),
            {160, 300}, {0.5f, 0});
  skipButton_ =
      place(this, Buttons::create(ButtonKind::red, Caption::gotIt, {this, &NewGuideOpenFunLayer::skipOpenFun}),
            {320, 300}, {0.5f, 0});
}

void NewGuideOpenFunLayer::ForHunjiang() {
  // With one choice left, the other button moves from x 160 to 240, the middle between the two.
  skipButton_->setVisible(false);
  seeButton_->setPosition(240, 300);
}

void NewGuideOpenFunLayer::seeOpenFun() {
  if (delegate_) delegate_->newGuideseeOpenFun();
}

void NewGuideOpenFunLayer::skipOpenFun() {
  if (delegate_) delegate_->closeNewGuideOpenFunLayer();
}
