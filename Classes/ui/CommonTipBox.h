// The message box: a notice, an error, a question, a help text, or contents of the caller's own.
//
//   CommonTipBox::showCommonTipBox("金币不足");         // goes by itself, or by a touch beside it
//   CommonTipBox::showCommonTipBox("购买成功", ButtonKind::green, Caption::ok);  // waits for its button
//
//   askPlayer("确定要出售吗？", {Caption::ok, {this, &BagView::sell}}, {Caption::cancel});
//
//   auto* box = make<CommonTipBox>();  // contents, a place or a parent of its own
//   box->setMidLayer(content);
//   box->setMidBtn(ButtonKind::green, Caption::ok);
//   box->initUI();
//   addChild(box);
//
// Every button closes the box after its handler. A button without a handler tells the delegate, which also hears, last
// of all, that the box is gone.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "ui/Buttons.h"
#include "ui/CommonTipBoxDelegate.h"
#include "ui/MBasicLayer.h"

class CommonTipBox : public Layer, public ProtocalMBasicLayer {
 public:
  // Shown in the middle of the game; with a button when one is named. They return the box.
  static CommonTipBox* showCommonTipBox(const std::string& tip, ButtonKind midBtn = ButtonKind::none,
                                        Caption midBtnTxt = Caption::none, Vec2 tipAnchorPos = {0.5f, 0});
  static CommonTipBox* showCommonTipBox(Node* content, ButtonKind midBtn, Caption midBtnTxt);
  static CommonTipBox* showCommonTipBox(const std::string& tip, const std::string& title,
                                        Vec2 tipAnchorPos = {0.5f, 0});  // a help text, to be confirmed
  // For another parent, to which the caller adds it.
  static CommonTipBox* createCommonTipBox(const std::string& title, const std::string& tip, ButtonKind midBtn,
                                          Caption midBtnTxt, Vec2 tipAnchorPos = {0.5f, 0});

  using Handler = Callback<CommonTipBox*>;
  CommonTipBox();
  void setLeftBtn(ButtonKind kind, Caption text, Handler pressed = {}) {
    buttons_[0] = {kind, text, std::move(pressed)};
  }
  void setRightBtn(ButtonKind kind, Caption text, Handler pressed = {}) {
    buttons_[1] = {kind, text, std::move(pressed)};
  }
  void setMidBtn(ButtonKind kind, Caption text, Handler pressed = {}) {
    buttons_[2] = {kind, text, std::move(pressed)};
  }
  PROPERTY(Weak<ProtocalCommonTipBox>, Delegate)
  PROPERTY(int, UserTag)  // the caller's own

  // What it says: a title, or a picture of one; a text, or a node in its place.
  PROPERTY(std::string, Title)
  PROPERTY(std::string, TitleSpName)
  PROPERTY(std::string, Tip)
  PROPERTY(Vec2, TipAnchorPos, 0.5f, 0)  // x: 0 left, 0.5 centred, 1 right
  PROPERTY(bool, FirstLineTab)           // indents; see CCLabelSTF
  PROPERTY(bool, AutoTab)
  PROPERTY(Ref<Node>, MidLayer)
  PROPERTY(bool, NotUseList)  // contents that are too high don't scroll

  // How it looks: 0 as high as its contents need, 1 small, 2 medium, 3 large.
  PROPERTY(int, Type)
  PROPERTY(Vec2, Pos, VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f)
  PROPERTY(Vec2, AnchorPos, 0.5f, 0.5f)
  PROPERTY(bool, HasExitBtn)        // a mark in the corner that closes it
  PROPERTY(bool, HasBlackBg, true)  // darkens what is behind
  PROPERTY(bool, OpenAnimi)         // pops open

  // How it goes when it has no button: after 2 s, or by a touch beside it.
  PROPERTY(int, AutoCloseTick)  // seconds, also with buttons
  PROPERTY(bool, NotAutoCloseed)
  PROPERTY(bool, NotCloseByTouch)
  void stayOpen() { NotAutoCloseed = NotCloseByTouch = true; }  // its contents have the button

  void initUI();                       // builds it; again: anew
  void setBtnsPriority(int priority);  // after initUI; -351 is above the tutorial's mask
  void exitMbasicLayer() override { removeFromParent(); }

  void onExit() override;
  bool touchBegan(const Touch& touch) override;

 private:
  struct Button {
    ButtonKind kind = ButtonKind::none;
    Caption text = Caption::none;
    Handler pressed;
  };
  Buttons* makeButton(int side);
  Node* makeTip() const;
  void addTitle(float y);
  void addContent(Node* content, float low, float high);
  void press(int side);
  void exitBtnClick();
  void autoCloseed();
  void closeByItself();
  Button buttons_[3];  // left, right, middle
  Sprite* panel_ = nullptr;
};

// A question in the middle of the game, with its two answers. It returns the box.
struct BoxAnswer {
  Caption caption = Caption::none;
  CommonTipBox::Handler pressed = {};  // without one it only closes the box
};
struct QuestionLook {
  std::string title = {}, titlePicture = {};  // one of them, or none
  ButtonKind yes = ButtonKind::green, no = ButtonKind::red;
  bool popsOpen = false, darkens = true;
};
CommonTipBox* askPlayer(const std::string& question, const BoxAnswer& yes, const BoxAnswer& no = {Caption::boxClose},
                        const QuestionLook& look = {});
