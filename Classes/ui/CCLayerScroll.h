// Layers and pictures that are drawn only inside a rectangle, and contents that are dragged inside one.
#pragma once

#include "app/SceneGlobals.h"

// Cuts its children at a rectangle, given by two corners in its own space. Shows nothing before it has one.
class CCLayerClip : public Layer {
 public:
  void SetClip(Vec2 low, Vec2 high) { clip_ = {low, {high.x - low.x, high.y - low.y}}; }
  void SetScrolls(Renderer::Scrolls scrolls) { scrolls_ = scrolls; }  // ways in which contents are meant to be cut
  void visit(Renderer& renderer) override;

 protected:
  Rect clip_;
  Renderer::Scrolls scrolls_;
};

// The same for a picture: a bar that fills by moving its high corner. Whole at first.
class CCSpriteClip : public Sprite {
 public:
  explicit CCSpriteClip(const std::string& file);
  void SetClip(Vec2 low, Vec2 high) { clip_ = {low, {high.x - low.x, high.y - low.y}}; }
  void visit(Renderer& renderer) override;

 private:
  Rect clip_;
};

// A window onto larger contents that follow the finger in both directions as far as they go.
//
//   auto* scroll = make<CCLayerScroll>();
//   scroll->initWithParam({432, 660}, 1);
//   scroll->getContainer()->addChild(…);      // placed from the lower left corner of the contents
//   scroll->setContentSize(432, 1200);        // shows their upper left corner
//
// The offset is where the upper left corner of the contents lies in the window.
class CCLayerScroll : public CCLayerClip {
 public:
  void initWithParam(Size view, int direction);  // 0 horizontal, 1 vertical: for classes that derive from it
  Node* getContainer();
  void setContainer(Node* container);

  using Node::setContentSize;
  void setContentSize(int width, int height);         // of the contents, and back to their upper left corner
  void setContentSize_NoSkip(int width, int height);  // staying where it is
  Size getViewSize() const { return view_; }
  void setContentOffset(Vec2 offset);
  Vec2 getContentOffset() const { return offset_; }
  virtual void addContentOffset(Vec2 difference);  // as far as the contents go

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;

 protected:
  virtual void setContentSize_Ex(int width, int height);  // works out how far the contents go
  bool isInView(Vec2 point) const;
  int direction_ = 0;
  Size view_, content_;
  Vec2 offset_, upper_, lower_;  // the largest and the smallest offset
  Ref<Node> container_;
  bool touching_ = false, busy_ = false;  // busy: moves by itself and takes no touches
  Vec2 start_, last_;                     // of the touch
};

// The window of the chat: the contents may be pulled past their ends and come back, new messages glide in from below,
// old ones go.
class CCLayerScrollForChat : public CCLayerScroll {
 public:
  void moveAdd(Vec2 difference);
  void moveToEnd();  // the newest
  void moveToTop();
  static constexpr int keptMessages = 20;  // once the new ones have come to rest
  void deleteMoreChild(int keep);          // the oldest first
  // Makes the window lower from below, or whole again: its place and height as a whole, and its height now.
  void resetClipAndPos(Vec2 position, int fullHeight, int newHeight);

  void addContentOffset(Vec2 difference) override;
  bool touchBegan(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;

 protected:
  void setContentSize_Ex(int width, int height) override;

 private:
  void glideTo(Vec2 offset, float distance);  // the longer the slower
  void moveActionEnd();
};
