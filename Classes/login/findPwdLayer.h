// Has a new password sent to the mail address that is bound to an account. A second page tells whom to ask without one.
#pragma once

#include "login/FormLayer.h"

struct ProtocolfindPwdLayer {
  virtual ~ProtocolfindPwdLayer() = default;
  virtual void mailCheck(Object* sender, const std::string& mail) {}
  virtual void goBackFromFindPwdLayer(Object* sender) {}
};

class findPwdLayer : public FormLayer {
 public:
  findPwdLayer();
  PROPERTY(Weak<ProtocolfindPwdLayer>, Delegate)

 private:
  void addMailPage();
  void addContactPage();
  void showPage(const Node* page);
  void findPwdClick();
  void closeClick();
  Node *mailPage_, *contactPage_;
  DTCursorTextField* mail_;
};
