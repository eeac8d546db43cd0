// The widgets of which every screen is built. Including this header gives all of them; each one's header is its manual.
//
// A screen reads like its picture: a list of what stands where, then one short function a button.
//
//   ChangeNameLayer::ChangeNameLayer() {
//     auto* panel = place(this, MBasicLayer::create(FrameStyle::window, 436, 334), {240, 400}, {0.5f, 0.5f});
//     place(panel, makePicture("SH_UI_11c.png"), {105, 278}, {0, 0});
//     place(panel, makeText("来替换当前的名号。", 18, {82, 37, 10}), {218, 208}, {0.5f, 0});
//     auto* ok = Buttons::create(ButtonKind::blue, Caption::treasureOk, {this, &ChangeNameLayer::change});
//     auto* cancel = Buttons::create(ButtonKind::crimson, Caption::treasureCancel, {this, &ChangeNameLayer::close});
//     place(panel, ok, {30, 36}, {0, 0});
//     place(panel, cancel, {406, 36}, {1, 0});
//   }
//   void ChangeNameLayer::close() { removeFromParent(); }
//
// - Everything is measured in points of the 480 × 800 design; the game's layers carry the scale of the screen.
// - Widgets are made by make<T>(…) or T::create(…) and live as long as their parent keeps them.
// - Handlers are {this, &Screen::method}, the method with or without the sender. They may remove their own button,
//   box or screen. Listeners and owners may be gone when something happens: then nothing is told.
// - One call each: askPlayer(…) asks the player (ui/CommonTipBox.h), pickCard(…) lets him choose one of his cards
//   (card/CardPicker.h), showDrop(…) shows him what he has got (task/DropCtr.h).
// - Touches: lower priorities are asked first, equal ones last come first. Buttons, lists and pop-ups stand at -128, so
//   what was added last wins, but nothing that is drawn beneath a modal pop-up (engine/Modal.h) is asked. Message
//   boxes, pop-ups with a shade and the network dialogs, which lie above everything, are modal.
#pragma once

#include "ui/AlarmNotice.h"
#include "ui/BaseLayer.h"
#include "ui/Broadcast.h"
#include "ui/Buttons.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CCLabelSTF.h"
#include "ui/CCLayerScroll.h"
#include "ui/CCListView.h"
#include "ui/CommonBaseLayer.h"
#include "ui/CommonInfoView.h"
#include "ui/CommonList.h"
#include "ui/CommonMoveView.h"
#include "ui/CommonPtLayer.h"
#include "ui/CommonSprite.h"
#include "ui/CommonTabLayer.h"
#include "ui/CommonTipBox.h"
#include "ui/InputSprite.h"
#include "ui/Layout.h"
#include "ui/ListBoxClass.h"
#include "ui/MBasicLayer.h"
#include "ui/MultiButtons.h"
#include "ui/NetSprite.h"
#include "ui/OwnCCMenu.h"
#include "ui/PanelBackgrounds.h"
#include "ui/ShopList.h"
#include "ui/SlideLeftLayer.h"
#include "ui/TabButton.h"
#include "ui/TextView.h"
