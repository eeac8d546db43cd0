#include "shop/VipViews.h"

// Until they are built they go at once.
static void endAtOnce(engine::Node* box, const char* name) {
  engine::log("not built yet: %s", name);
  box->scheduleOnce(
      "end", [box] { box->removeFromParent(); }, 0.1f);
}

FreeVipView::FreeVipView(Kind, int, int) { endAtOnce(this, "FreeVipView"); }
void FreeVipView::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->FreeVipViewDismiss();
}

TipVipView::TipVipView(int) { endAtOnce(this, "TipVipView"); }
void TipVipView::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->TipVipViewDismiss();
}

TipFirstGiftView::TipFirstGiftView() { endAtOnce(this, "TipFirstGiftView"); }
void TipFirstGiftView::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->TipFirstGiftViewDismiss();
}
