// The newbie dialog, which the game never opens.
#include "Gallery.h"
#include "guide/XiaoBaiLayer.h"

namespace {

class Owner : public Layer, public ProtocolXiaoBaiLayer {
  void closeXiaoBaiLayer(Object*) override { wasClosed = true; }
  void XiaoBaiLayerDismiss(Object*) override {
    if (wasClosed) say("closed and gone");
  }
  bool wasClosed = false;
};

const Page newbie("newbie dialog", [](Layer* page) {
  auto* owner = place(page, make<Owner>(), {0, 0});
  place(page, make<XiaoBaiLayer>(1), {0, 0})->setDelegate(owner);
});

}  // namespace
