/*
 * Wraps a single menu item in a menu of its own and gives it up to three faces. Both create
 * functions end in build, which makes the item; captions, enabling and selecting work on that item
 * and so need build to have run.
 */
#include "ui/Buttons.h"

#include "ui/ButtonTable.h"
#include "ui/Layout.h"

namespace {

// One look of a button: its picture with the caption on its middle; null without a picture.
Sprite* makeFace(const std::string& picture, const std::string& caption, bool mirrored) {
  // Null tells build that this look has no picture.
  if (picture.empty()) return nullptr;
  Sprite* face = makePicture(picture);
  face->setFlipX(mirrored);
  const Size size = face->getContentSize();
  if (!caption.empty()) place(face, NetSprite::create(caption), {size.width / 2, size.height / 2});
  return face;
}

}  // namespace

Buttons* Buttons::create(ButtonKind kind, Caption caption, Handler pressed, int priority) {
  auto* button = make<Buttons>(kind, caption);
  button->setPriority(priority);
  button->initialize(std::move(pressed));
  return button;
}

Buttons* Buttons::create(const std::string& normal, const std::string& pressedPicture, Handler pressed, int priority) {
  auto* button = make<Buttons>(ButtonKind::none, Caption::none);
  button->setPriority(priority);
  button->pressed_ = std::move(pressed);
  // No table is read here, so the handler is stored directly instead of through initialize.
  button->build(makePicture(normal), pressedPicture.empty() ? nullptr : makePicture(pressedPicture), nullptr);
  return button;
}

Buttons::Buttons(ButtonKind kind, Caption caption) : kind_(kind), caption_(caption) {}

void Buttons::initialize(Handler pressed) {
  pressed_ = std::move(pressed);
  // Enum and table are generated from the same list, so the value of the kind is its row.
  const ButtonPictures& kind = buttonKinds[static_cast<int>(kind_)];
  const CaptionPictures& caption = buttonCaptions[static_cast<int>(caption_)];
  // The disabled face takes the caption's own disabled picture if one is named, else the normal
  // caption, and is not mirrored.
  build(makeFace(kind.normal, caption.picture, kind.mirrored), makeFace(kind.pressed, caption.picture, kind.mirrored),
        makeFace(kind.disabled, *caption.disabled ? caption.disabled : caption.picture, false));
}

void Buttons::build(Node* normal, Node* pressed, Node* disabled) {
  // A second initialize replaces the item, and captions added to the old one go with it.
  removeAllChildren();
  item_ = place(this,
                make<MenuItemSprite>(normal, pressed, disabled, Callback<MenuItem*>{this, [this] { pressed_(this); }}),
                {0, 0}, {0, 0});
  setAnchorIgnored(false);
  // The size of the item becomes that of the button, so anchors and added captions refer to the
  // pictures.
  setContentSize(item_->getContentSize());
}

void Buttons::addCaption(const std::string& picture) {
  const Size size = getContentSize();
  if (!picture.empty()) place(item_, makePicture(picture), {size.width / 2, size.height / 2}, 1);
}

void Buttons::setEnabled(bool enabled) { item_->setEnabled(enabled); }

void Buttons::setSelected(bool selected) { selected ? item_->selected() : item_->unselected(); }
