// What a message box tells its owner. Every operation gets the box and may be left out.
#pragma once

#include "engine/Object.h"

struct ProtocalCommonTipBox {
  virtual ~ProtocalCommonTipBox() = default;
  virtual void commonTipBoxLeftHandler(engine::Object* box) {}
  virtual void commonTipBoxRightHandler(engine::Object* box) {}
  virtual void commonTipBoxMidHandler(engine::Object* box) {}
  virtual void commonTipBoxDismiss(engine::Object* box) {}
  virtual void commonTipBoxAutoClosed(engine::Object* box) {}
  virtual void commonTipBoxExitHandler(engine::Object* box) {}
};
