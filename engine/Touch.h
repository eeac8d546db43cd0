// Touches go to handlers in order of priority: lower numbers first, equal ones last registered first. A layer registers
// before its children enter, so the buttons of a pop-up are asked before the pop-up itself. The first handler that
// claims a touch gets the rest of it; a claim of one that swallows also ends the search. One finger counts at a
// time: further ones are ignored while a touch is claimed.
//
// The second tap of a double tap is meant for what took the first. When a pop-up has opened above that, its buttons
// wait a moment: what it asks can't have been read yet. When it has left its place, or is hidden, what was there beside
// and beneath it isn't asked; only what has come since is. Taps that only met a spinner don't count.
#pragma once

#include <vector>

#include "engine/Geometry.h"
#include "engine/Object.h"

namespace engine {

class Node;

struct Touch {
  int id = 0;     // finger
  Vec2 position;  // window pixels
  Vec2 previous;  // at the last report
  Vec2 start;
  bool isHasty = false;             // a pop-up has opened above what an earlier one of these quick taps met
  Vec2 in(const Node& node) const;  // position in the node's space
  Vec2 previousIn(const Node& node) const;
};

class TouchHandler {
 public:
  virtual ~TouchHandler() = default;
  virtual bool touchBegan(const Touch& touch) { return false; }  // true claims the touch
  virtual void touchMoved(const Touch& touch) {}
  virtual void touchEnded(const Touch& touch) {}
  virtual void touchCancelled(const Touch& touch) { touchEnded(touch); }
};

class TouchDispatcher {
 public:
  // Registering twice keeps the first registration. Changes during a dispatch take effect after it, except that a
  // removed handler gets nothing more at once. The handler must be an engine object too.
  void add(TouchHandler* handler, int priority, bool swallows);
  void remove(TouchHandler* handler);  // drops its claims as well
  void removeOwner(const Object* owner);
  bool has(const TouchHandler* handler) const;
  void setEnabled(bool enabled);  // off during scene changes; claimed touches are cancelled

  void began(int id, Vec2 position);
  void moved(int id, Vec2 position);
  void ended(int id, Vec2 position);
  void cancelled(int id);
  const TouchHandler* claimant(int id) const;  // who got the touch that is down; null when nobody wanted it

 private:
  struct Entry {
    Weak<Object> owner;
    TouchHandler* handler;  // null: removed
    int priority;
    bool swallows;
    bool wentWithout = false;  // another took the first of the taps at one place, or a button took one since
  };
  struct Claim {
    Touch touch;
    std::vector<Entry> claimants;
  };
  template <class Match>
  void strike(Match match);
  template <class Report>
  void report(int id, bool last, Report report);
  bool follow(int id, Vec2 position);
  bool repeatsTap(Vec2 position) const;
  Claim* find(int id);
  void settle();                        // takes over what changed during a dispatch
  std::vector<Entry> entries_, added_;  // entries_ in the order in which they are asked
  std::vector<Claim> claims_;
  struct {
    Vec2 place;
    double time = -1;  // when it took effect
    Weak<Object> taker;
  } lastTap_;
  bool hadEffect_ = false;  // the taps at one place have met a button or closed something, not just a spinner
  int depth_ = 0;
  bool enabled_ = true;
};

}  // namespace engine
