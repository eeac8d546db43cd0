/*
 * Keeps the tree consistent while hooks and callbacks change it. addChild() retains a child and
 * lets it enter if the parent is running; removal first runs the exit hook through leaveStage(),
 * then detach() unlinks the child and autoreleases it. Loops that call hooks go through a Walk and
 * check again that a child still belongs here. World transforms and the order of children are
 * cached: changes mark them stale and the next use refreshes them. Timers and actions sit in a
 * Work that is made on first need and enlisted with the Scheduler.
 */
#include "engine/Node.h"

#include <algorithm>
#include <numbers>

#include "engine/Director.h"
#include "engine/Effect.h"
#include "engine/Log.h"
#include "engine/Scheduler.h"

namespace engine {
namespace {

uint64_t arrivals = 0;

}  // namespace

// Nodes as they are now, for a loop whose calls may change the tree. One that is destroyed meanwhile becomes null; what
// is only removed lives until the end of the frame. All walks share one stack, so that they don't allocate.
class Node::Walk {
 public:
  explicit Walk(const std::vector<Node*>& nodes) : first_(stack().size()), count_(nodes.size()) {
    stack().insert(stack().end(), nodes.begin(), nodes.end());
  }
  explicit Walk(Node* node) : first_(stack().size()), count_(1) { stack().push_back(node); }
  // Walks are locals and end in reverse order of their start, so cutting the stack back to first_
  // removes just the entries of this one.
  ~Walk() { stack().resize(first_); }
  Walk(const Walk&) = delete;
  size_t size() const { return count_; }
  // Looks into the stack afresh each time, because a nested walk may have moved its storage.
  Node* operator[](size_t index) const { return stack()[first_ + index]; }
  static void forget(Node* node) { std::replace(stack().begin(), stack().end(), node, static_cast<Node*>(nullptr)); }

 private:
  static std::vector<Node*>& stack() {
    static auto* nodes = new std::vector<Node*>;
    return *nodes;
  }
  size_t first_, count_;
};

Node& Node::operator=(const Node& other) {
  NodeLooks::operator=(other);
  // The z order may have come with the looks, while parent, children and arrival stay as they
  // were.
  if (parent_) parent_->sorted_ = false;
  transformChanged();
  return *this;
}

Node::~Node() {
  Walk::forget(this);
  if (work_) Scheduler::get().forget(work_);
  for (Node* child : children_) {
    // Unlinked first, so that nothing below reaches back into the dying parent. No exit hooks run
    // here; autorelease() gives up the reference that addChild() took.
    child->parent_ = nullptr;
    child->transformChanged();
    if (child->running_) child->leaveSilently(true);
    child->autorelease();
  }
  if (parent_) std::erase(parent_->children_, this);  // deleted where it stood
}

// --- Place

void Node::setAnchorPoint(Vec2 anchor) {
  anchor_ = anchor;
  transformChanged();
}

void Node::setAnchorIgnored(bool ignored) {
  anchorIgnored_ = ignored;
  transformChanged();
}

void Node::setScale(float x, float y) {
  if (x == scaleX_ && y == scaleY_) return;
  scaleX_ = x, scaleY_ = y;
  transformChanged();
}

void Node::setRotation(float degrees) {
  rotation_ = degrees;
  // Reduced to within one turn for the sine and cosine, 730 degrees to 10; getRotation() still
  // gives 730.
  const float radians = std::fmod(degrees, 360.f) * (std::numbers::pi_v<float> / 180);
  sin_ = std::sin(radians), cos_ = std::cos(radians);
  transformChanged();
}

void Node::setContentSize(Size size) {
  size_ = size;
  transformChanged();
}

bool Node::isShown() const {
  for (const Node* node = this; node; node = node->parent_)
    if (!node->visible_) return false;
  return true;
}

Transform Node::localTransform() const {
  // At 90 degrees the point (1, 0) goes to (0, -1).
  Transform t{cos_ * scaleX_, -sin_ * scaleX_, sin_ * scaleY_, cos_ * scaleY_, position_.x, position_.y};
  const float x = anchor_.x * size_.width, y = anchor_.y * size_.height;
  if (anchorIgnored_) t.tx += x, t.ty += y;
  // Shifts the node so that its anchor lands on the position. Size 100 by 50, anchor 0.5, position
  // (10, 20) and scale 2 give an origin of (-90, -30); with the anchor ignored, half the size is
  // added first and it is (-40, -5), so the node still grows about its middle.
  t.tx -= t.a * x + t.c * y;
  t.ty -= t.b * x + t.d * y;
  return t;
}

void Node::refreshTransform() const {
  const bool alone = !parent_ || (effect_ && effect_->ignoresAncestors());
  world_ = alone ? localTransform() : parent_->worldTransform() * localTransform();
  transformDirty_ = false;
}

void Node::spoilTransform() {
  transformDirty_ = true;
  for (Node* child : children_) child->transformChanged();
}

Rect Node::boundingBox() const { return localTransform().bounds({{0, 0}, size_}); }

bool Node::contains(Vec2 world) const {
  const Transform& t = worldTransform();
  // With a determinant of zero the transform has no inverse, so toLocal() must not be reached.
  return size_.width > 0 && size_.height > 0 && t.a * t.d != t.b * t.c && Rect({0, 0}, size_).contains(toLocal(world));
}

// --- The tree

void Node::addChild(Node* child, int z, int tag) {
  for (const Node* node = this; node; node = node->parent_)
    if (!child || node == child) return log("addChild: no node, or one that would contain itself");
  // A child that is already here is only sorted anew, without hooks. One that is added back from
  // its own exit hook is still leaving: it is detached and added afresh, which clears leaving_,
  // and so the outer removal lets it stay.
  if (child->parent_ == this && !child->leaving_) {
    child->tag_ = tag;
    return child->setZOrder(z);
  }
  if (child->parent_) child->removeFromParent(false);
  child->retain();
  child->parent_ = this;
  child->zOrder_ = z;
  child->tag_ = tag;
  child->arrival_ = ++arrivals;
  child->leaving_ = false;
  child->transformChanged();
  children_.push_back(child);
  sorted_ = false;
  // Comes last, so that the hook finds the child fully linked.
  if (running_) child->onEnter();
}

void Node::removeChild(Node* child, bool cleanup) {
  if (!child || child->parent_ != this) return;
  const Walk walk(child);
  child->leaveStage();
  // The exit hook may have taken it out itself, or put it elsewhere.
  if (walk[0] && (!child->parent_ || child->leaving_)) child->detach(cleanup);
}

void Node::removeChildByTag(int tag, bool cleanup) { removeChild(getChildByTag(tag), cleanup); }

void Node::removeAllChildren(bool cleanup) {
  // All exit hooks run before the first child is unlinked, so they still find their siblings.
  // Children that the hooks add aren't in the walk and stay.
  const Walk walk(getChildren());
  for (size_t i = 0; i < walk.size(); ++i)
    if (Node* child = walk[i]; child && child->parent_ == this) child->leaveStage();
  for (size_t i = walk.size(); i-- > 0;)  // each is the last one then
    if (Node* child = walk[i]; child && child->parent_ == this && child->leaving_) child->detach(cleanup);
}

void Node::removeFromParent(bool cleanup) {
  if (parent_) parent_->removeChild(this, cleanup);
}

void Node::leaveStage() {
  if (leaving_) return;
  leaving_ = true;
  if (running_) onExit();
}

void Node::detach(bool cleanup) {
  // There is no parent if the exit hook already took the node out. The steps below still apply
  // then, so the clean-up that the outer call asked for isn't lost.
  if (parent_) {
    auto& siblings = parent_->children_;
    // base() points one past the element found: for the last child it is end(), hence the minus
    // one.
    siblings.erase(std::find(siblings.rbegin(), siblings.rend(), this).base() - 1);
    parent_ = nullptr;
    transformChanged();
    autorelease();
  }
  leaving_ = false;
  if (running_) leaveSilently(false);  // its exit hook lets timers and actions go on
  if (cleanup) dropWork();
}

void Node::leaveSilently(bool stop) {
  if (stop) running_ = false;
  Director::get().touches().removeOwner(this);
  for (Node* child : children_) child->leaveSilently(stop);
}

Node* Node::getChildByTag(int tag) const {
  for (Node* child : getChildren())
    if (child->tag_ == tag) return child;
  return nullptr;
}

const std::vector<Node*>& Node::getChildren() const {
  if (!sorted_) sortChildren();
  return children_;
}

void Node::sortChildren() const {
  const auto before = [](const Node* a, const Node* b) {
    return a->zOrder_ != b->zOrder_ ? a->zOrder_ < b->zOrder_ : a->arrival_ < b->arrival_;
  };
  sorted_ = true;
  // Arrival numbers are unique among children, so the order is settled even though this sort isn't
  // stable.
  if (!std::ranges::is_sorted(children_, before)) std::ranges::sort(children_, before);
}

void Node::setZOrder(int z) {
  zOrder_ = z;
  arrival_ = ++arrivals;
  if (parent_) parent_->sorted_ = false;
}

void Node::setZOrderRaw(int z) { zOrder_ = z; }

// --- The stage

void Node::onEnter() {
  if (running_) return;
  running_ = true;
  // A child's hook may take this node off the stage again; the test of running_ then keeps the
  // remaining children from entering.
  const Walk walk(getChildren());
  for (size_t i = 0; i < walk.size(); ++i)
    if (Node* child = walk[i]; child && child->parent_ == this && running_) child->onEnter();
}

void Node::onExit() {
  if (!running_) return;
  running_ = false;
  const Walk walk(getChildren());
  for (size_t i = 0; i < walk.size(); ++i) {
    Node* child = walk[i];
    // A child under removal of its own has had its exit hook called already.
    if (!child || child->parent_ != this || child->leaving_) continue;
    child->leaveStage();
    // The child stays attached and only left along with its parent, so the mark for a removal is
    // taken back.
    if (walk[i]) child->leaving_ = false;
  }
}

// --- Actions

Work& Node::work() {
  if (!work_) work_ = new Work(this);
  Scheduler::get().enlist(*work_);
  return *work_;
}

Action* Node::run(Action* action) {
  if (!action) return nullptr;
  // The copy is what runs, so callers must pass the returned action to stop(), not the one they
  // gave.
  if (action->target() || action == Scheduler::get().stepping) action = action->copy();  // it is still running
  work().actions.push_back({action, Scheduler::get().frame()});
  action->start(this);
  return action;
}

void Node::stop(Action* action) {
  if (!work_ || !action) return;
  for (size_t i = 0; i < work_->actions.size(); ++i)
    if (work_->actions[i].action == action) return work_->stop(i);
}

void Node::stopByTag(int tag) {
  if (!work_) return;
  for (size_t i = 0; i < work_->actions.size(); ++i)
    if (const Action* action = work_->actions[i].action; action && action->tag() == tag) return work_->stop(i);
}

void Node::stopAllActions() {
  if (work_) work_->stopActions();
}

int Node::runningActions() const {
  if (!work_) return 0;
  return static_cast<int>(std::ranges::count_if(work_->actions, [](const auto& running) { return running.action; }));
}

// --- Timers

void Node::scheduleUpdate() {
  Work& w = work();
  // Asking again while update is on keeps the first frame number.
  if (!std::exchange(w.update, true)) w.updateSince = Scheduler::get().frame();
}

void Node::unscheduleUpdate() {
  if (!work_) return;
  work_->update = false;
  Scheduler::get().tidyLater();
}

void Node::schedule(TimerKey key, std::function<void(float)> call, float interval, int repeat, float delay) {
  Work& w = work();
  Work::Timer* timer = w.find(key);
  if (!timer) timer = &w.timers.emplace_back(Work::Timer{key});
  timer->call = std::move(call);
  timer->interval = std::max(interval, 0.f);
  timer->left = repeat;
  // Counted on the node's own work time. At time 5 with interval 2 the default delay makes it due
  // at 7, a delay of 0.5 at 5.5.
  timer->due = w.time + (delay < 0 ? timer->interval : delay);
  timer->since = Scheduler::get().frame();
}

void Node::unschedule(TimerKey key) {
  if (Work::Timer* timer = work_ ? work_->find(key) : nullptr) work_->drop(*timer);
}

void Node::unscheduleAll() {
  if (work_) work_->dropTimers();
}

bool Node::isScheduled(TimerKey key) const { return work_ && work_->find(key); }

void Node::dropWork() {
  stopAllActions();
  unscheduleAll();
  // The size is read anew each round, in case dropping work changes the children.
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->dropWork();
}

// --- Drawing

void Node::visit(Renderer& renderer) {
  if (!visible_) return;
  if (effect_)
    drawBent(renderer);
  else
    drawTree(renderer);
}

void Node::drawTree(Renderer& renderer) {
  const auto drawSelf = [&] {
    renderer.drawing(*this);
    draw(renderer);
  };
  if (children_.empty()) return drawSelf();
  // The loops below share i and rely on the order: with z of -1, 0 and 2 the first stops at index
  // 1, the node draws itself, and the second goes on from there.
  if (!sorted_) sortChildren();
  size_t i = 0;  // children may come and go meanwhile
  for (; i < children_.size() && children_[i]->zOrder_ < 0; ++i) children_[i]->visit(renderer);
  drawSelf();
  for (; i < children_.size(); ++i) children_[i]->visit(renderer);
}

void Node::drawBent(Renderer& renderer) {
  // Held here because a draw call may replace the node's effect. The outer warp is set again after
  // the subtree, so bent nodes can nest.
  const std::shared_ptr<Effect> effect = effect_;
  effect->aim(*this, renderer.warp());
  renderer.setWarp(effect.get());
  drawTree(renderer);
  renderer.setWarp(effect->outer());
}

void Node::setEffect(std::shared_ptr<Effect> effect) {
  effect_ = std::move(effect);
  // Whether ancestors count may change with the effect, so the cached world transform can't be
  // kept.
  spoilTransform();
}

}  // namespace engine
