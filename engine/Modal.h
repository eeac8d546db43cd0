// A modal layer keeps every touch from what is drawn beneath it, whenever that was added and whatever its priority; one
// that is under way there is cancelled. All others, its children and what is drawn above it, are asked in their usual
// order.
#pragma once

namespace engine {

class Layer;
class Node;

void makeModal(Layer* popUp);           // counts while it is on the stage, shown, and takes touches
bool isBeneathModal(const Node& node);  // the dispatcher passes over such a one

}  // namespace engine
