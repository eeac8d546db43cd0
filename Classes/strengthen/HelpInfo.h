// The rules of a feature. They unfold from the help button, and fold back into it.
//
//   place(g_gameMidBg, make<HelpInfo>(HelpInfo::dancers), {0, 0})->setDelegate(this);
#pragma once

#include "app/Property.h"
#include "ui/MBasicLayer.h"

struct ProtocalHelpInfo {
  virtual ~ProtocalHelpInfo() = default;
  virtual void helpInfoDismiss(Object* sender) {}  // it is gone
};

class HelpInfo : public ColorLayer, public ProtocalMBasicLayer {
 public:
  enum Type { starUp, recasting, dancers };
  explicit HelpInfo(Type type);
  PROPERTY(Weak<ProtocalHelpInfo>, Delegate)

  void exitMbasicLayer() override;
  void onExit() override;
  bool touchBegan(const Touch&) override { return true; }

 private:
  MBasicLayer* helpLayer;
  const Vec2 corner;
};
