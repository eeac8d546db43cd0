/*
 * Builds a bubble from one set of pictures, told apart by their last letter. The constructor sets
 * the body beside the tail, if there is one, and addFrame() fills the body with four corners and
 * with edges cut to the length that the corners leave.
 */
#include "message/popBox.h"

#include <cmath>

#include "ui/Layout.h"

namespace {

constexpr float tailWidth = 17;

// A strip of a picture that repeats along the side of the frame.
Sprite* makeEdge(const std::string& picture, Texture::Wrap across, Texture::Wrap up, Size size) {
  // The rectangle may be larger than the picture: repeat then tiles it, while clamp draws its last
  // row or column on.
  Sprite* edge = makePicture(picture);
  if (Texture* texture = edge->getTexture()) texture->setWrap(across, up);
  edge->setTextureRect({{0, 0}, size});
  return edge;
}

}  // namespace

popBox::popBox(int direct, int type, float width, float height) {
  const std::string pictures = type == 0 ? "chat/ZJ_UI_k_01" : "chat/ZJ_UI_k_02";
  const bool hasTail = direct == left || direct == right;
  setContentSize({width, height});
  // The given width includes the tail. At 200, a tail on the left gives a body from 17 on, 183
  // wide.
  auto* body = place(this, make<Layer>(), {direct == left ? tailWidth : 0, 0});
  body->setContentSize({width - (hasTail ? tailWidth : 0), height});
  addFrame(body, pictures);
  if (!hasTail) return;
  const bool onTheRight = direct == right;
  Sprite* tail = makePicture(pictures + "i.png");
  tail->setFlipX(onTheRight);
  // The tail's top lies one corner height below the bubble's, so that it joins the straight side.
  const float corner = makePicture(pictures + "a.png")->getContentSize().height;
  place(this, tail, {onTheRight ? width : 0, height - corner}, {onTheRight ? 1.f : 0.f, 1});
}

// The upper and the lower edge reach halfway into the body: their innermost rows fill it.
void popBox::addFrame(Node* body, const std::string& pictures) {
  using enum Texture::Wrap;
  const auto picture = [&](char part) { return pictures + part + ".png"; };
  const Size size = body->getContentSize(), corner = makePicture(picture('a'))->getContentSize();
  const float width = size.width - 2 * corner.width, height = size.height - 2 * corner.height;
  if (width > 0) {
    // A height of 101 is split into 50 below and 51 above, which meet without a gap.
    const float lower = std::floor(size.height / 2);
    place(body, makeEdge(picture('b'), repeat, clamp, {width, size.height - lower}), {corner.width, size.height},
          {0, 1});
    place(body, makeEdge(picture('f'), repeat, clamp, {width, lower}), {corner.width, 0}, {0, 0})->setFlipY(true);
  }
  if (height > 0) {
    const Size side{corner.width, height};
    place(body, makeEdge(picture('h'), clamp, repeat, side), {0, corner.height}, {0, 0});
    place(body, makeEdge(picture('d'), clamp, repeat, side), {size.width, corner.height}, {1, 0})->setFlipX(true);
  }
  place(body, makePicture(picture('a')), {0, size.height}, {0, 1});
  place(body, makePicture(picture('g')), {0, 0}, {0, 0});
  place(body, makePicture(picture('c')), {size.width, size.height}, {1, 1});
  place(body, makePicture(picture('e')), {size.width, 0}, {1, 0});
}
