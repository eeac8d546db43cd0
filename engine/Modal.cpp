/*
 * Decides whether a node is covered by a modal layer by comparing their places in draw order.
 * Layers are held weakly and tested on each question, so closing one needs no call here.
 */
#include "engine/Modal.h"

#include <algorithm>

#include "engine/Layer.h"

namespace engine {

namespace {

std::vector<Weak<Layer>> modals;

// From the scene down to the node.
std::vector<const Node*> pathTo(const Node* node) {
  std::vector<const Node*> path;
  for (; node; node = node->getParent()) path.push_back(node);
  std::ranges::reverse(path);
  return path;
}

bool isDrawnBeneath(const Node& node, const Node& popUp) {
  const auto low = pathTo(&node), high = pathTo(&popUp);
  // Finds where the paths part. For scene-A-x and scene-B-popUp that is A against B, and x is
  // beneath if A comes before B among the scene's sorted children.
  const auto [own, other] = std::ranges::mismatch(low, high);
  if (own == low.begin() || other == high.end()) return false;  // in another tree, or a part of the pop-up
  if (own == low.end()) return (*other)->getZOrder() >= 0;      // it holds the pop-up
  const auto& siblings = (*own)->getParent()->getChildren();
  return std::ranges::find(siblings, *own) < std::ranges::find(siblings, *other);
}

}  // namespace

void makeModal(Layer* popUp) {
  // Also clears out destroyed layers and keeps a layer from being listed twice.
  std::erase_if(modals, [popUp](const Weak<Layer>& known) { return !known || known == popUp; });
  modals.push_back(popUp);
}

bool isBeneathModal(const Node& node) {
  return std::ranges::any_of(modals, [&](const Layer* popUp) {
    return popUp && popUp->isRunning() && popUp->isTouchEnabled() && popUp->isShown() && isDrawnBeneath(node, *popUp);
  });
}

}  // namespace engine
