// The hall's page with the guild's notice and its manifesto. Each is either being read or being edited; what is typed
// lives on the page until it is saved.
#pragma once

#include "army/hall/JytPages.h"

class ntsView : public tabBaseView {
 public:
  explicit ntsView(Weak<ProtocalJytView> owner);
  void updataView() override;
  void showTyped(ArmyInput which, const std::string& text);

 private:
  class TextPanel;
  TextPanel *notice_, *manifesto_;
};
