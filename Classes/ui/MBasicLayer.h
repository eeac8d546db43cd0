// A framed panel: the ground of pop-ups, of rows in lists, of name plates.
//
//   auto* panel = place(this, MBasicLayer::create(FrameStyle::window, 436, 334), {240, 400}, {0.5f, 0.5f});
//
// or, with what a pop-up needs:
//
//   auto* panel = make<MBasicLayer>(FrameStyle::window);
//   panel->setHasExitBtn(true);        // in its upper right corner: tells the delegate, or else removes the panel
//   panel->setHasTransparentBG(true);  // darkens the screen behind it
//   panel->SetSize(436, 334);          // builds it; again: anew, without what was added
//   place(this, panel, {240, 400}, {0.5f, 0.5f});
//
// It takes no touches itself; a pop-up blocks what is behind it by a layer of its own.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"

enum class FrameStyle {
  wood = 0,
  parchment = 1,
  bronze = 2,
  tan = 3,
  cream = 4,
  paper = 5,
  window = 6,
  brick = 7,
  plated = 8,
  maroon = 9,
  dark = 10,
  gold = 11,
  silver = 12,
  copper = 13,
};

struct ProtocalMBasicLayer {
  virtual ~ProtocalMBasicLayer() = default;
  virtual void exitMbasicLayer() {}  // its exit button: close the pop-up
  virtual void confirmMbasicLayer() {}
};

class MBasicLayer : public ColorLayer {
 public:
  static MBasicLayer* create(FrameStyle uiType, int width, int height);

  // The colour is that of the ground inside the frame.
  MBasicLayer();
  explicit MBasicLayer(FrameStyle uiType);
  MBasicLayer(FrameStyle uiType, Color4 color);
  PROPERTY(Weak<ProtocalMBasicLayer>, Delegate)
  PROPERTY(bool, HasExitBtn)
  PROPERTY(bool, HasTransparentBG)
  void SetSize(int width, int height);

  static Color4 getAdaptionBgcolor(FrameStyle uiType);
  void willExit();     // what the exit button does
  void willConfirm();  // for a button of the owner's: empties the panel and tells the delegate

  bool touchBegan(const Touch&) override { return true; }  // for an owner who switches touch on after SetSize

 private:
  struct Style;
  static const Style* styleOf(FrameStyle uiType);  // null for one outside the table
  void addFrame(Size size);
  void addEdges(const Style& style, Size size);
  void addCorners(const Style& style, Size size);
  FrameStyle uiType_;
  Color4 backColor_;
};
