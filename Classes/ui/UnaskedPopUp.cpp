/*
 * Every object lists itself in popUps while it lives and runs its own update() each frame from
 * offer() to close(). There the objects agree without a manager: whichever finds no holder
 * running, nothing up and itself first among the offered makes its box on the game layer.
 */
#include "ui/UnaskedPopUp.h"

#include "ui/Layout.h"

namespace {

constexpr int aboveTheGame = 20001;

std::vector<UnaskedPopUp*> popUps;  // in the order of their making
std::vector<Weak<Node>> holders;

bool isHeld() {
  return std::ranges::any_of(holders, [](const Node* holder) { return holder && holder->isRunning(); });
}

}  // namespace

void holdPopUps(Node* screen) {
  std::erase_if(holders, [](const Node* holder) { return !holder; });
  holders.push_back(screen);
}

UnaskedPopUp::UnaskedPopUp(std::function<Node*()> make) : make_(std::move(make)) {
  popUps.push_back(this);
  onEnter();  // for its timer; it never stands in a scene
}

UnaskedPopUp::~UnaskedPopUp() { std::erase(popUps, this); }

void UnaskedPopUp::offer() {
  isOffered_ = true;
  scheduleUpdate();
}

void UnaskedPopUp::close() {
  isOffered_ = false;
  unscheduleUpdate();
  popUp_.close();
}

void UnaskedPopUp::update(float) {
  if (!g_gameLayer || isHeld()) return popUp_.close();
  // Its own box counts too, so one that is up isn't made twice.
  if (std::ranges::any_of(popUps, &UnaskedPopUp::isUp)) return;
  // The search is sure to hit, as this one updates only while it is offered.
  if (*std::ranges::find_if(popUps, &UnaskedPopUp::isOffered_) != this) return;
  popUp_ = place(g_gameLayer, make_(), {0, 0}, aboveTheGame);
  if (!popUp_) close();
}
