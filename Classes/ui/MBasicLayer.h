// A framed panel: the ground of pop-ups, of rows in lists, of name plates.
//
//   auto* panel = place(this, MBasicLayer::create(6, 436, 334), {240, 400}, {0.5f, 0.5f});
//
// or, with what a pop-up needs:
//
//   auto* panel = make<MBasicLayer>(6);
//   panel->setHasExitBtn(true);        // in its upper right corner: tells the delegate, or else removes the panel
//   panel->setHasTransparentBG(true);  // darkens the screen behind it
//   panel->SetSize(436, 334);          // builds it; again: anew, without what was added
//   place(this, panel, {240, 400}, {0.5f, 0.5f});
//
// It takes no touches itself; a pop-up blocks what is behind it by a layer of its own.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"

struct ProtocalMBasicLayer {
  virtual ~ProtocalMBasicLayer() = default;
  virtual void exitMbasicLayer() {}  // its exit button: close the pop-up
  virtual void confirmMbasicLayer() {}
};

class MBasicLayer : public ColorLayer {
 public:
  static MBasicLayer* create(int uiType, int width, int height);

  // The frame is one of fourteen, 0 to 13; the colour is that of the ground inside it.
  explicit MBasicLayer(int uiType = 0);
  MBasicLayer(int uiType, Color4 color);
  PROPERTY(Weak<ProtocalMBasicLayer>, Delegate)
  PROPERTY(bool, HasExitBtn)
  PROPERTY(bool, HasTransparentBG)
  void SetSize(int width, int height);

  static Color4 getAdaptionBgcolor(int uiType);
  void willExit();  // what the exit button does

  bool touchBegan(const Touch&) override { return true; }  // for an owner who switches touch on after SetSize

 private:
  struct Style;
  static const Style* styleOf(int uiType);  // null for one outside the table
  void addFrame(Size size);
  void addEdges(const Style& style, Size size);
  void addCorners(const Style& style, Size size);
  int uiType_;
  Color4 backColor_;
};
