// The two dialogs in which the player chooses how a list of cards is sorted. Both store the choice (CardOrder) and tell
// their listener, who asks for the list anew.
//
//   auto* chooser = make<OrderLittleLayer>(0, 1, 1);
//   chooser->setDelegate(this);
//   place(this, chooser, {263, 371}, {0, 0});
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "team/CardOrder.h"

struct ProtocolOrderLittleLayer {
  virtual ~ProtocolOrderLittleLayer() = default;
  virtual void littleReorderClikCallback() {}              // a choice was made; the chooser has closed
  virtual void orderLittleLayerDismiss(Object* sender) {}  // it is gone, with or without a choice
};

// Five sort orders. Touches beside it go to the screen below.
class OrderLittleLayer : public Layer {
 public:
  OrderLittleLayer(int cardSelectType, int cardEntry, int cardClass);
  PROPERTY(Weak<ProtocolOrderLittleLayer>, Delegate)
  static const char* captionOf(int order);  // the picture for the button that opens it

  void onExit() override;

 private:
  void orderClikCallback(int order);
  CardOrder chosen;
};

struct ProtocolOrderLayer {
  virtual ~ProtocolOrderLayer() = default;
  virtual void reorderClikCallback() {}  // the player has confirmed
};

// Classes and star grades to show, and four sort orders.
class OrderMethodLayer : public Layer {
 public:
  OrderMethodLayer(int cardSelectType, int cardEntry, int cardClass);
  PROPERTY(Weak<ProtocolOrderLayer>, Delegate)
  PROPERTY(bool, StarSelectDisable)  // the star grades stay as they are

  bool touchBegan(const Touch&) override { return isShown(); }

 private:
  void refresh();
  void tapClass(int id);
  void tapStar(int id);
  void tapOrder(int id);
  void confirm();
  CardOrder chosen;
  Node *classColumn, *starColumn, *orderColumn;
};
