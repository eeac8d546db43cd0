// What a rare box of the archery holds: up to eight rewards, of which one is marked.
#pragma once

#include "protos/Archery.pb.h"
#include "ui/BaseLayer.h"
#include "ui/ButtonNames.h"

class YMSJBoxLayer : public CommonTouchLayer {
 public:
  explicit YMSJBoxLayer(const ArcheryDrop& box);               // to look at
  YMSJBoxLayer(const ArcheryDrop& box, Callback<int> chosen);  // to choose from; it gets the reward's bcid

 private:
  YMSJBoxLayer(const ArcheryDrop& box, Callback<int> chosen, Caption button, const char* tip);
  void addChoices(Node* board);
  void setAnimLayerPos(int index);
  void ymsjSelectClickClick();

  ArcheryDrop drop;
  Callback<int> chosen;
  int selectIdx = 0;
  Node *marker, *selectionFrame;
  std::array<bool, 8> hasCell{};
};
