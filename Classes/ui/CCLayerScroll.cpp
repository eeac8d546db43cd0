/*
 * Draws nodes inside a clip rectangle and moves a container behind such a window by dragging.
 * Touches become differences that addContentOffset limits and setContentOffset applies to the
 * container. The limits come from setContentSize_Ex, which needs the view size from initWithParam.
 * The chat version loosens the limits during a drag and glides back afterwards; while busy_ is set
 * the glide owns the container and touches are refused.
 */
#include "ui/CCLayerScroll.h"

#include <cmath>

// --- Clipping

template <class Draw>
static void drawClipped(const Node& node, const Rect& clip, Renderer::Scrolls scrolls, Renderer& renderer, Draw draw) {
  // The rectangle is in the node's own space and the renderer gets its bounds in the world. Push
  // and pop enclose the drawing, so the clip ends with this node.
  renderer.pushClip(node.worldTransform().bounds(clip), scrolls);
  draw();
  renderer.popClip();
}

void CCLayerClip::visit(Renderer& renderer) {
  drawClipped(*this, clip_, scrolls_, renderer, [&] { Layer::visit(renderer); });
}

CCSpriteClip::CCSpriteClip(const std::string& file) {
  if (Texture* texture = textures::load(file)) {
    setTexture(texture);
    setTextureRect({{0, 0}, texture->size()});
  }
  clip_ = {{0, 0}, getContentSize()};
}

void CCSpriteClip::visit(Renderer& renderer) {
  drawClipped(*this, clip_, {}, renderer, [&] { Sprite::visit(renderer); });
}

// --- Scrolling

void CCLayerScroll::initWithParam(Size view, int direction) {
  init();
  setTouchPriority(Menu::defaultPriority);
  setTouchSwallows(false);  // what lies in it or below hears of touches too
  setTouchEnabled(true);
  direction_ = direction;
  view_ = view;
  content_ = {};
  offset_ = upper_ = lower_ = {};
  scrolls_ = {true, true};
  // Called on Node by name, as this is the size of the window and not that of the contents.
  Node::setContentSize(view);
  SetClip({0, 0}, {view.width, view.height});
}

Node* CCLayerScroll::getContainer() {
  if (!container_) {
    setContainer(make<Layer>());
    // Starts as large as the window, so the limits fit before anyone sets a size.
    setContentSize(static_cast<int>(view_.width), static_cast<int>(view_.height));
  }
  return container_;
}

void CCLayerScroll::setContainer(Node* container) {
  if (container_) removeChild(container_);
  container_ = container;
  container->setAnchorIgnored(false);
  // Anchored at its upper left corner, so its position is the offset itself.
  container->setAnchorPoint(0, 1);
  container->setPosition(0, view_.height);
  addChild(container);
}

void CCLayerScroll::setContentSize_Ex(int width, int height) {
  content_ = Size(width, height);
  if (container_) container_->setContentSize(content_);
  // A window 660 high over contents of 1200 gives offsets from 660, showing their top, to 1200,
  // showing their bottom. Contents lower than the window get 660 twice and can't move up or down.
  upper_ = {0, std::max(content_.height, view_.height)};
  // Contents 600 wide in a window of 432 may go left to -168.
  lower_ = {std::min(view_.width - content_.width, 0.f), view_.height};
}

void CCLayerScroll::setContentSize(int width, int height) {
  setContentSize_Ex(width, height);
  setContentOffset({upper_.x, lower_.y});
}

void CCLayerScroll::setContentSize_NoSkip(int width, int height) { setContentSize_Ex(width, height); }

void CCLayerScroll::setContentOffset(Vec2 offset) {
  offset_ = offset;
  if (container_) container_->setPosition(offset);
}

void CCLayerScroll::addContentOffset(Vec2 difference) {
  const Vec2 next = offset_ + difference;
  setContentOffset({std::clamp(next.x, lower_.x, upper_.x), std::clamp(next.y, lower_.y, upper_.y)});
}

bool CCLayerScroll::isInView(Vec2 point) const {
  return point.x > 0 && point.x < view_.width && point.y > 0 && point.y < view_.height;
}

bool CCLayerScroll::touchBegan(const Touch& touch) {
  const Vec2 point = touch.in(*this);
  touching_ = isShown() && !busy_ && isInView(point);
  start_ = last_ = point;
  return touching_;
}

void CCLayerScroll::touchMoved(const Touch& touch) {
  const Vec2 point = touch.in(*this);
  touching_ = touching_ && isShown() && !busy_;
  // The last point changes just inside the window. When a finger comes back from outside, the
  // contents catch up with the whole way at once.
  if (touching_ && isInView(point)) addContentOffset(point - std::exchange(last_, point));
}

void CCLayerScroll::touchEnded(const Touch&) { touching_ = false; }

// --- The chat

namespace {
constexpr float stretch = 240;     // how far the contents may be pulled past an end
constexpr float speedUp = 100;     // points of a drag that make it faster by once
constexpr float glideSpeed = 550;  // points a second
}  // namespace

void CCLayerScrollForChat::setContentSize_Ex(int width, int height) {
  CCLayerScroll::setContentSize_Ex(width, height);
  // Contents of 200 in a window of 660 get the offset 200, so their lower edge lies at 0.
  if (height <= view_.height) upper_.y = lower_.y = height;  // few messages rest at the bottom
}

void CCLayerScrollForChat::addContentOffset(Vec2 difference) {
  // Above zero when the contents are pulled past either end, and then by how much.
  const float beyond = std::max(offset_.y - upper_.y, lower_.y - offset_.y);
  // Past an end the contents follow the finger one to one up to 240 points, then stop. Between the
  // ends a drag that is 250 points from its start moves them three times as far.
  const float factor = beyond > 0 ? (beyond < stretch ? 1 : 0) : 1 + std::trunc(std::abs(last_.y - start_.y) / speedUp);
  setContentOffset({std::clamp(offset_.x + difference.x, lower_.x, upper_.x), offset_.y + difference.y * factor});
}

bool CCLayerScrollForChat::touchBegan(const Touch& touch) {
  return container_ && content_.height > 0 && CCLayerScroll::touchBegan(touch);
}

void CCLayerScrollForChat::touchEnded(const Touch& touch) {
  CCLayerScroll::touchEnded(touch);
  // The offset was left free during the drag, so one beyond a limit is brought back here.
  if (offset_.y > upper_.y)
    moveToEnd();
  else if (offset_.y < lower_.y)
    moveToTop();
}

void CCLayerScrollForChat::moveAdd(Vec2 difference) {
  glideTo(getContainer()->getPosition() + difference, difference.y);
}
void CCLayerScrollForChat::moveToEnd() { glideTo(upper_, upper_.y - getContainer()->getPosition().y); }
void CCLayerScrollForChat::moveToTop() { glideTo(lower_, getContainer()->getPosition().y - lower_.y); }

void CCLayerScrollForChat::glideTo(Vec2 offset, float distance) {
  // Touches are refused from here until moveActionEnd, which must run to free the window again; it
  // is therefore the last step of the sequence.
  busy_ = true;
  touching_ = false;
  Node* container = getContainer();
  container->stopAllActions();
  // A way of 220 points takes 0.4 s; short or negative ways take 0.2 s and those from 275 points
  // on 0.5 s.
  container->run(act::sequence(act::easeSineIn(act::moveTo(std::clamp(distance / glideSpeed, 0.2f, 0.5f), offset)),
                               act::call({this, &CCLayerScrollForChat::moveActionEnd})));
}

void CCLayerScrollForChat::moveActionEnd() {
  busy_ = false;
  deleteMoreChild(keptMessages);
  // The action moved the container without touching offset_, so the offset is taken from it again
  // and limited. If that differs, a short second glide follows, during which touches are accepted.
  const Vec2 now = container_->getPosition();
  offset_ = {now.x, std::clamp(now.y, lower_.y, upper_.y)};
  if (offset_.y != now.y) container_->run(act::easeSineIn(act::moveTo(0.2f, offset_)));
}

void CCLayerScrollForChat::deleteMoreChild(int keep) {
  Node* container = getContainer();
  float height = 0;
  while (container->getChildrenCount() > keep) {
    // The first child counts as the oldest, so messages must be added in order and keep it.
    Node* oldest = container->getChildren().front();
    height += std::trunc(oldest->getContentSize().height);
    container->removeChild(oldest);
  }
  if (height == 0) return;
  setContentSize_NoSkip(static_cast<int>(content_.width), static_cast<int>(content_.height - height));
  // The height goes off the top: from 1200 to 1100 the offset falls by 100 too, and the messages
  // that remain don't move on the screen.
  setContentOffset(container->getPosition() - Vec2{0, height});
}

void CCLayerScrollForChat::resetClipAndPos(Vec2 position, int fullHeight, int newHeight) {
  view_.height = newHeight;
  SetClip({0, 0}, {view_.width, view_.height});
  Node::setContentSize(view_);
  setContentSize_NoSkip(static_cast<int>(content_.width), static_cast<int>(content_.height));
  // The upper edge stays: at 100 with a full height of 660, a window of 400 moves up to 360, and
  // both end at 760.
  setPosition(getPosition().x, position.y + fullHeight - newHeight);
}
