/*
 * Lays out the panel and passes a tap to the delegate, if that still exists; choosing the general
 * happens there.
 */
#include "find/worship/XJGTLayer.h"

#include "ui/Buttons.h"
#include "ui/Layout.h"

XJGTLayer::XJGTLayer(Weak<ProtocolXJGTLayer> delegate) {
  const auto retire = [delegate] {
    if (delegate) delegate->xjgtClikCallback();
  };
  place(this, makePicture("find/X_UI_BG_02.png"), {240, 538}, {0.5f, 1});
  place(this, Buttons::create(ButtonKind::red, Caption::retire, retire), {106, 160});
  place(this, makePicture("find/X_UI_BG_02a.png"), {240, 110}, {0.5f, 1});
}
