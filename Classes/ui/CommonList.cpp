/*
 * Wraps one node in a clipped list and refreshes it once the node is set.
 */
#include "ui/CommonList.h"

CommonList* CommonList::scrolling(Node* content, Size window) {
  auto* list = make<CommonList>();
  list->SetListBoxClip({0, 0}, {window.width, window.height});
  list->setPlayCartoon(false);
  list->setCellNode(content);
  list->UpdataInf();
  return list;
}
