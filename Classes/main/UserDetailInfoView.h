// All numbers of the signed-in player, with the time that his stamina and courage still need. Follows his changes while
// it is open.
#pragma once

#include "ui/BaseLayer.h"

class UserDetailInfoView : public CommonTouchLayer {
 public:
  UserDetailInfoView();

 private:
  void build();
  void addNumbers(Node* panel);
  void addButtons(Node* panel);
};
