// The factory of explore, to which nothing leads.
#include "find/FactoryLayer.h"
#include "Gallery.h"

static const Page factory("factory", [](Layer* page) {
  note(page, "the factory shows nothing yet, and takes every touch", {20, 600});
  place(page, Buttons::create(ButtonKind::green, Caption::ok, [] { say("tapped beneath"); }), {240, 400});
  auto* layer = place(page, make<FactoryLayer>(), {0, 0});
  const auto hide = [layer] {
    layer->refreshProductList();
    layer->setProductListIsEnable(false);
  };
  // Added after the layer and so asked before it: this button still gets its touches, while the
  // layer keeps those meant for the green one, which was added earlier.
  place(page, Buttons::create(ButtonKind::red, Caption::close, {layer, hide}), {240, 300});
});
