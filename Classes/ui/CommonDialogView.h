// A message with a title and up to three buttons. CommonTipBox does the same and more; new screens use that.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "ui/ButtonNames.h"

class commonDialogView;

struct ProtocalCommonDialogView {
  virtual ~ProtocalCommonDialogView() = default;
  virtual void commonDialogViewLeftHandler(commonDialogView* sender) {}
  virtual void commonDialogViewRightHandler(commonDialogView* sender) {}
  virtual void commonDialogViewMidHandler(commonDialogView* sender) {}
  virtual void commonDialogViewDismiss(commonDialogView* sender) {}  // it is gone, in whatever way
};

class commonDialogView : public Layer {
 public:
  commonDialogView();
  PROPERTY(Weak<ProtocalCommonDialogView>, Delegate)
  void setLeftBtn(ButtonKind kind, Caption text) { buttons[0] = {kind, text}; }
  void setRightBtn(ButtonKind kind, Caption text) { buttons[1] = {kind, text}; }
  void setMidBtn(ButtonKind kind, Caption text) { buttons[2] = {kind, text}; }
  PROPERTY(int, Type, 1)              // 2: the small frame
  PROPERTY(std::string, TitleSpName)  // a picture in place of the title's text
  PROPERTY(std::string, Title)
  PROPERTY(std::string, Tip)
  PROPERTY(Vec2, Pos, VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f)
  PROPERTY(Vec2, AnchorPos, 0.5f, 0.5f)
  PROPERTY(bool, OpenAnimi)     // pops open
  PROPERTY(int, AutoCloseTick)  // seconds; without buttons it closes soon anyway
  PROPERTY(bool, NotAutoClosed)
  PROPERTY(bool, NotCloseByTouch)  // without buttons, a touch beside the frame closes it
  void initUI();                   // builds it

  void onExit() override;
  bool touchBegan(const Touch& touch) override;

 private:
  struct Button {
    ButtonKind kind = ButtonKind::none;
    Caption text = Caption::none;
  };
  void press(int side);
  void autoClosed();
  Button buttons[3];  // left, right, middle
  Sprite* bg = nullptr;
};
