// Shows what an action has brought: rewards as a list, a single card, or boxes to choose from.
//
//   DropCtr::getInstance()->setDropInfo(reply.dropboxinfo());
//   DropCtr::getInstance()->setDelegate(this);   // dropShowFinish() when the player has seen it
//   DropCtr::getInstance()->gotoShowDropInfo();
#pragma once

#include "app/Property.h"
#include "app/Singleton.h"
#include "protos/Mission.pb.h"
#include "task/DropDelegate.h"

class DropCtr : public engine::Object, public Singleton<DropCtr> {
 public:
  void gotoShowDropInfo(bool asList = false);  // asList: also a single reward
  PROPERTY(DropBoxInfo, DropInfo)
  PROPERTY(std::string, GiftsTitleStr)  // of the list
  PROPERTY(engine::Weak<ProtocalDropCtr>, Delegate)
};
