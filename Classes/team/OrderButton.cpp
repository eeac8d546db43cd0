/*
 * Shows the stored sort order as a picture and opens or closes the chooser for it. The chooser
 * stores the choice itself, then calls back; the button loads the order again and tells its owner,
 * so the order itself isn't passed between them.
 */
#include "team/OrderButton.h"

#include <algorithm>

#include "ui/Buttons.h"
#include "ui/Layout.h"

static constexpr int captionTag = 100;

OrderButton::OrderButton(int cardSelectType, int cardEntry, int cardClass, Callback<> chosen)
    : cardSelectType_(cardSelectType), cardEntry_(cardEntry), cardClass_(cardClass), chosen_(std::move(chosen)) {
  button_ =
      place(this, Buttons::create("Card/NJY_ui_obj_05.png", "Card/NJY_ui_obj_05a.png", {this, &OrderButton::tapped}),
            {0, 0}, {0, 0});
  setContentSize(button_->getContentSize());
  setAnchorPoint(0.5f, 0.5f);
  showOrder();
}

void OrderButton::setCardClass(int cardClass) {
  // An open chooser was built for the old class and would store its choice under that one.
  closeChooser();
  cardClass_ = cardClass;
  showOrder();
}

void OrderButton::showOrder() {
  const int order = CardOrder::load(cardSelectType_, cardEntry_, cardClass_).order;
  button_->removeChildByTag(captionTag);
  const Vec2 middle = Rect({0, 0}, getContentSize()).center();
  place(button_, makePicture(OrderLittleLayer::captionOf(order)), middle, 1, captionTag);
}

void OrderButton::tapped() {
  if (chooser_) return closeChooser();
  auto* chooser = make<OrderLittleLayer>(cardSelectType_, cardEntry_, cardClass_);
  chooser->setDelegate(this);
  const Rect button = boundingBox();
  const float half = chooser->getContentSize().width / 2;
  // Keeps the chooser on the screen: with a screen 640 wide and a chooser of 200, a button at 600
  // opens it at 540.
  const float x = std::clamp(button.center().x, half, VarnelScreenWidth - half);
  chooser_ = place(getParent(), chooser, {x, button.y}, {0.5f, 1}, 5);
}

void OrderButton::littleReorderClikCallback() {
  showOrder();
  chosen_();
}
