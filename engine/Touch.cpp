/*
 * Offers a new touch to handlers in order of priority and sends its later moves and its end to
 * those that accepted it. began() records the takers in a claim, report() walks that claim for
 * moves, ends and cancels, and one claim is open at a time. Handlers may come, go or cancel while
 * they are called, so depth_ delays changes to the lists until the outermost call settles them.
 * The last tap is remembered too, to keep a quick second one from hitting what the first
 * uncovered.
 */
#include "engine/Touch.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Menu.h"
#include "engine/Modal.h"
#include "engine/Node.h"

namespace engine {

namespace {

constexpr double doubleTapTime = 0.35;  // from the first tap's end to the second's beginning
constexpr float fingerWidth = 0.1f;     // of the window's

// An owner that is not a node is never covered, and below never on stage.
bool isCovered(const Object* owner) {
  const auto* node = dynamic_cast<const Node*>(owner);
  return node && isBeneathModal(*node);
}

bool isOnStage(const Object* owner) {
  const auto* node = dynamic_cast<const Node*>(owner);
  return node && node->isRunning() && node->isShown();
}

// A button may also have moved. One that is disabled now, such as a chosen tab, still covers what lies beneath it.
bool isThere(const Object* owner, Vec2 place, Vec2 next) {
  // Decides whether the taker of the first tap could still be meant by the second. For a menu, a
  // visible item must lie under the first place; a disabled one counts only if the second tap
  // lands outside it. A double tap on a tab that the first tap disabled thus finds nothing there,
  // and began() treats it as stray.
  const auto* menu = dynamic_cast<const Menu*>(owner);
  const auto remains = [&](const Node* node) {
    const auto* item = dynamic_cast<const MenuItem*>(node);
    return item && item->isVisible() && item->contains(place) && (item->isEnabled() || !item->contains(next));
  };
  return isOnStage(owner) && (!menu || std::ranges::any_of(menu->getChildren(), remains));
}

}  // namespace

Vec2 Touch::in(const Node& node) const { return node.toLocal(position); }
Vec2 Touch::previousIn(const Node& node) const { return node.toLocal(previous); }

// While a dispatch runs, entries are only struck out (no handler) and new ones wait in added_, so that indexes hold.

void TouchDispatcher::add(TouchHandler* handler, int priority, bool swallows) {
  // A struck entry has no handler and doesn't count, so a handler removed and added again during
  // one dispatch gets a new entry.
  if (has(handler)) return;
  auto* owner = dynamic_cast<Object*>(handler);
  if (!owner) return log("A touch handler must be an engine object");
  added_.push_back({owner, handler, priority, swallows});
  settle();
}

void TouchDispatcher::remove(TouchHandler* handler) {
  strike([handler](const Entry& entry) { return entry.handler == handler; });
}

void TouchDispatcher::removeOwner(const Object* owner) {
  strike([owner](const Entry& entry) { return entry.owner.get() == owner; });
}

template <class Match>
void TouchDispatcher::strike(Match match) {
  // Waiting entries can go at once, since no dispatch loop indexes them. The claims hold copies,
  // which must be struck as well: a removed handler then hears no more of its touch, not even a
  // cancel.
  std::erase_if(added_, match);
  const auto strikeOut = [&](std::vector<Entry>& entries) {
    for (Entry& entry : entries)
      if (match(entry)) entry.handler = nullptr;
  };
  strikeOut(entries_);
  for (Claim& claim : claims_) strikeOut(claim.claimants);
  settle();
}

bool TouchDispatcher::has(const TouchHandler* handler) const {
  const auto matches = [handler](const Entry& entry) { return entry.handler == handler && entry.owner; };
  return std::ranges::any_of(entries_, matches) || std::ranges::any_of(added_, matches);
}

void TouchDispatcher::settle() {
  if (depth_ > 0) return;
  const auto gone = [](const Entry& entry) { return !entry.handler || !entry.owner; };
  std::erase_if(entries_, gone);
  // A claim whose takers are gone, or that had none, would block the next touch in began().
  std::erase_if(claims_, [&](const Claim& claim) { return std::ranges::all_of(claim.claimants, gone); });
  for (Entry& entry : added_) {
    // The lowest number is asked first, and among equals the newest: 5 added to 0, 5, 9 goes
    // before the old 5.
    const auto place = std::ranges::lower_bound(entries_, entry.priority, {}, &Entry::priority);
    entries_.insert(place, std::move(entry));
  }
  added_.clear();
}

TouchDispatcher::Claim* TouchDispatcher::find(int id) {
  const auto claim = std::ranges::find(claims_, id, [](const Claim& claim) { return claim.touch.id; });
  return claim == claims_.end() ? nullptr : &*claim;
}

const TouchHandler* TouchDispatcher::claimant(int id) const {
  for (const Claim& claim : claims_)
    for (const Entry& entry : claim.claimants)
      if (claim.touch.id == id && entry.handler && entry.owner) return entry.handler;
  return nullptr;
}

// In a window 1000 wide, a touch 60 away and 0.2 seconds later repeats the tap; one 120 away or
// 0.4 seconds later starts afresh.
bool TouchDispatcher::repeatsTap(Vec2 position) const {
  return clock::now() - lastTap_.time < doubleTapTime &&
         (position - lastTap_.place).length() < fingerWidth * Director::get().winSize().width;
}

void TouchDispatcher::began(int id, Vec2 position) {
  cancelled(id);  // its end got lost
  // A second finger is ignored while the first has a claim.
  if (!enabled_ || !claims_.empty()) return;
  // Stray: the first tap did something and its taker is gone, as when it closed a pop-up, so
  // handlers marked wentWithout are passed over. Hasty: the taker is still there but beneath a
  // pop-up, perhaps one it opened; the touch is delivered with that flag.
  const bool isRepeated = repeatsTap(position),
             isStray = isRepeated && hadEffect_ && !isThere(lastTap_.taker, lastTap_.place, position),
             isHasty = isRepeated && isOnStage(lastTap_.taker) && isCovered(lastTap_.taker);
  const Touch touch{id, position, position, position, isHasty};
  // Recorded before the first handler is asked, so that a cancel from inside touchBegan() finds
  // it.
  claims_.push_back({touch, {}});
  if (!isRepeated) {
    hadEffect_ = false;
    for (Entry& entry : entries_) entry.wentWithout = true;
  }
  ++depth_;
  for (size_t i = 0; i < entries_.size() && enabled_; ++i) {
    // A copy, because the handler may strike its own entry while it runs.
    const Entry entry = entries_[i];
    if (!entry.handler || !entry.owner || isCovered(entry.owner)) continue;
    if (isStray && entry.wentWithout) continue;
    const KeepAlive keep(entry.owner);
    if (!entry.handler->touchBegan(touch)) continue;
    const bool isButton = dynamic_cast<const Menu*>(entry.owner.get());
    if (isButton) {  // it ends the series, a spinner doesn't
      hadEffect_ = true;
      for (Entry& other : entries_) other.wentWithout = true;
    }
    entries_[i].wentWithout = false;
    // A hasty touch taken by something other than a menu leaves place and taker alone, so the next
    // quick tap is still judged against the covered taker.
    if (!isHasty || isButton) lastTap_ = {position, clock::now(), entry.owner};
    hadEffect_ |= !isOnStage(entry.owner);
    // It may have left, or the touch been cancelled, while it was asked.
    if (Claim* claim = find(id); claim && entries_[i].handler && enabled_) claim->claimants.push_back(entry);
    if (entry.swallows) break;
  }
  --depth_;
  settle();
}

template <class Report>
void TouchDispatcher::report(int id, bool last, Report report) {
  ++depth_;
  for (size_t i = 0; Claim* claim = find(id); ++i) {
    if (i >= claim->claimants.size()) break;
    const Entry entry = claim->claimants[i];
    if (!entry.handler || !entry.owner) continue;
    const bool covered = isCovered(entry.owner);  // by a pop-up that came since
    // Struck before the call, so a cancel from inside the handler does not reach it a second time.
    // A covered taker gets one touchCancelled() in place of the report and then nothing more.
    if (last || covered) claim->claimants[i].handler = nullptr;
    const KeepAlive keep(entry.owner);
    const Touch touch = claim->touch;
    covered ? entry.handler->touchCancelled(touch) : report(*entry.handler, touch);
  }
  --depth_;
  settle();
}

void TouchDispatcher::moved(int id, Vec2 position) {
  if (!follow(id, position)) return;
  report(id, false, [](TouchHandler& handler, const Touch& touch) { handler.touchMoved(touch); });
}

void TouchDispatcher::ended(int id, Vec2 position) {
  if (!follow(id, position)) return;
  report(id, true, [](TouchHandler& handler, const Touch& touch) { handler.touchEnded(touch); });
  // The double tap's time runs from here, replacing the one began() stored. If the taker left the
  // stage while handling the end, the tap had an effect.
  lastTap_.time = clock::now();
  hadEffect_ |= !isOnStage(lastTap_.taker);
}

void TouchDispatcher::cancelled(int id) {
  report(id, true, [](TouchHandler& handler, const Touch& touch) { handler.touchCancelled(touch); });
}

bool TouchDispatcher::follow(int id, Vec2 position) {
  Claim* claim = find(id);
  // From (10, 10) to (14, 10), previous becomes (10, 10). An id without a claim yields false, and
  // the report is left out.
  if (claim) claim->touch.previous = std::exchange(claim->touch.position, position);
  return claim;
}

void TouchDispatcher::setEnabled(bool enabled) {
  enabled_ = enabled;
  if (enabled) return;
  // Keeps the settle() inside cancelled() from erasing claims while the loop counts through them.
  ++depth_;
  for (size_t i = 0; i < claims_.size(); ++i) cancelled(claims_[i].touch.id);
  --depth_;
  settle();
}

}  // namespace engine
