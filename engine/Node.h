// A thing in the tree: a place, children, timers and actions.
//
// - Children with z < 0 are drawn before the node's own picture, the others after it; equal z in order of arrival.
// - Visibility passes to children, opacity and colour don't.
// - A node taken out of the tree lives until the end of the frame. Its exit hook runs inside the removal, once, if the
//   node had entered the running scene. Removal with clean-up drops its actions and timers, without it they wait.
// - Timers and actions run while the node is on the stage. A node that never enters a scene (a model, a controller)
//   calls onEnter() itself to get them; calling it again changes nothing.
// - Nodes may be copied: the copy has the same place and looks, but no parent, children, timers or actions.
#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "engine/Callback.h"
#include "engine/Geometry.h"
#include "engine/Object.h"

namespace engine {

class Action;
class Renderer;

// Names a timer of a node: the method that it calls, or a text.
struct TimerKey {
  std::array<uintptr_t, 2> value{};
  template <class T>
  TimerKey(void (T::*method)(float)) {
    std::memcpy(value.data(), &method, sizeof method);
  }
  template <class T>
  TimerKey(void (T::*method)()) {
    std::memcpy(value.data(), &method, sizeof method);
  }
  TimerKey(const char* name) : value{std::hash<std::string>()(name), std::numeric_limits<uintptr_t>::max()} {}
  bool operator==(const TimerKey&) const = default;
};

// What a copy of a node takes over.
struct NodeLooks {
  Vec2 position_, anchor_;
  float scaleX_ = 1, scaleY_ = 1, sin_ = 0, cos_ = 1, rotation_ = 0;
  Size size_;
  int zOrder_ = 0, tag_ = -1, id_ = 0;
  uint8_t opacity_ = 255;
  Color color_;
  bool visible_ = true, anchorIgnored_ = false;
};

class Node : public Object, private NodeLooks {
 public:
  Node() = default;
  Node(const Node& other) : Object(other), NodeLooks(other) {}
  Node& operator=(const Node& other);
  ~Node() override;

  // Place and looks
  void setPosition(Vec2 position) {
    if (position == position_) return;
    position_ = position;
    transformChanged();
  }
  void setPosition(float x, float y) { setPosition(Vec2{x, y}); }
  Vec2 getPosition() const { return position_; }
  void setAnchorPoint(Vec2 anchor);  // 0..1 of the content size; scale and rotation turn about it
  void setAnchorPoint(float x, float y) { setAnchorPoint(Vec2{x, y}); }
  Vec2 getAnchorPoint() const { return anchor_; }
  void setAnchorIgnored(bool ignored);  // for the position only; layers ignore theirs from the start
  bool isAnchorIgnored() const { return anchorIgnored_; }
  void setScale(float scale) { setScale(scale, scale); }
  void setScale(float x, float y);
  void setScaleX(float x) { setScale(x, scaleY_); }
  void setScaleY(float y) { setScale(scaleX_, y); }
  float getScale() const { return scaleX_; }
  float getScaleX() const { return scaleX_; }
  float getScaleY() const { return scaleY_; }
  void setRotation(float degrees);
  float getRotation() const { return rotation_; }
  virtual void setContentSize(Size size);
  Size getContentSize() const { return size_; }
  void setVisible(bool visible) { visible_ = visible; }
  bool isVisible() const { return visible_; }  // its own flag
  bool isShown() const;                        // its own and that of every ancestor
  virtual void setOpacity(int opacity) { opacity_ = static_cast<uint8_t>(std::clamp(opacity, 0, 255)); }
  int getOpacity() const { return opacity_; }
  virtual void setColor(Color color) { color_ = color; }
  Color getColor() const { return color_; }

  // Names
  void setTag(int tag) { tag_ = tag; }  // for look-ups below the parent
  int getTag() const { return tag_; }
  void setId(int id) { id_ = id; }  // free for the owner's use
  int getId() const { return id_; }

  // The tree
  void addChild(Node* child) { addChild(child, child ? child->zOrder_ : 0); }  // null is left out
  void addChild(Node* child, int z) { addChild(child, z, child ? child->tag_ : -1); }
  virtual void addChild(Node* child, int z, int tag);
  virtual void removeChild(Node* child, bool cleanup = true);
  void removeChildByTag(int tag, bool cleanup = true);
  virtual void removeAllChildren(bool cleanup = true);
  void removeFromParent(bool cleanup = true);  // does nothing without a parent
  Node* getParent() const { return parent_; }
  Node* getChildByTag(int tag) const;             // the first in draw order, or null
  const std::vector<Node*>& getChildren() const;  // in draw order; take a copy when the loop changes the tree
  int getChildrenCount() const { return static_cast<int>(children_.size()); }
  void setZOrder(int z);     // counts as a new arrival among equals
  void setZOrderRaw(int z);  // takes effect when the parent sorts next
  int getZOrder() const { return zOrder_; }

  // The stage. Overrides call the base first.
  virtual void onEnter();
  virtual void onExit();
  bool isRunning() const { return running_; }

  // Spaces
  const Transform& worldTransform() const {  // from the node's space to window pixels
    if (transformDirty_) refreshTransform();
    return world_;
  }
  Transform localTransform() const;  // from the node's space to its parent's
  Vec2 toWorld(Vec2 point) const { return worldTransform() * point; }
  Vec2 toLocal(Vec2 world) const { return worldTransform().inverse() * world; }
  Rect boundingBox() const;  // in the parent's space
  Rect worldBox() const { return worldTransform().bounds({{0, 0}, size_}); }
  bool contains(Vec2 world) const;  // whether the window point lies on it; never on one that has no size or scale

  // Actions; see Actions.h
  Action* run(Action* action);
  void stop(Action* action);
  void stopByTag(int tag);
  void stopAllActions();
  int runningActions() const;

  // Timers. One that is shorter than a frame fires as often as it is due. Scheduling a key again replaces its timer.
  static constexpr int forever = -1;
  void scheduleUpdate();  // update() each frame, first in the next one
  void unscheduleUpdate();
  virtual void update(float dt) {}
  template <class T>
  void schedule(void (T::*method)(float), float interval = 0, int repeat = forever, float delay = -1) {
    schedule(
        method, [target = static_cast<T*>(this), method](float dt) { (target->*method)(dt); }, interval, repeat, delay);
  }
  template <class T>
  void scheduleOnce(void (T::*method)(float), float delay) {
    schedule(method, 0, 0, delay);
  }
  template <class T>
  void scheduleOnce(void (T::*method)(), float delay) {
    schedule(
        method, [target = static_cast<T*>(this), method](float) { (target->*method)(); }, 0, 0, delay);
  }
  // Fires after `delay` (one interval unless given), then `repeat` times more every `interval` seconds (0: each frame).
  void schedule(TimerKey key, std::function<void(float)> call, float interval = 0, int repeat = forever,
                float delay = -1);
  void scheduleOnce(TimerKey key, std::function<void()> call, float delay) {
    schedule(
        key, [call = std::move(call)](float) { call(); }, 0, 0, delay);
  }
  void unschedule(TimerKey key);
  void unscheduleAll();  // timers and update
  bool isScheduled(TimerKey key) const;

  // Drawing. visit() draws the node with its children; draw() only its own picture, in its own space.
  virtual void visit(Renderer& renderer);
  virtual void draw(Renderer& renderer) {}
  // What it shows, for tests and play scripts: a text, or the name of a picture.
  virtual std::string describe() const { return {}; }

 protected:
  void transformChanged() {
    if (!transformDirty_) spoilTransform();
  }

 private:
  friend class Director;  // scenes have no parent that would remove them
  friend class Scheduler;
  friend class BendAction;
  class Walk;
  void sortChildren() const;
  void refreshTransform() const;
  void spoilTransform();
  void leaveStage();  // runs the exit hook unless it has run for the removal under way
  void detach(bool cleanup);
  void dropWork();                // all timers and actions of the node and what is below it
  void leaveSilently(bool stop);  // without hooks: drops touch registrations, and stops timers and actions if asked
  void drawTree(Renderer& renderer);
  void drawBent(Renderer& renderer);
  void setEffect(std::shared_ptr<class Effect> effect);
  struct Work& work();

  // A dirty node has only dirty nodes below it, so that changes stop early.
  mutable bool transformDirty_ = true;
  mutable bool sorted_ = true;
  bool running_ = false, leaving_ = false;
  mutable Transform world_;
  Node* parent_ = nullptr;
  mutable std::vector<Node*> children_;
  uint64_t arrival_ = 0;
  struct Work* work_ = nullptr;  // its timers and actions, once it has had any
  std::shared_ptr<class Effect> effect_;
};

}  // namespace engine
