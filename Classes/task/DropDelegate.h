// What the reward flow tells the feature that started it. Every operation may be left out.
#pragma once

struct ProtocalDropCtr {
  virtual ~ProtocalDropCtr() = default;
  virtual void dropShowFinish() {}
  virtual void dropMoreBoxFinish() {}
  virtual void dropGiftBoxFinish() {}
  virtual void dropGiftBoxStoped() {}
};
