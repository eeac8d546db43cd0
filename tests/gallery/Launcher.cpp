// What the launcher has and nothing opens yet.
#include "Gallery.h"
#include "login/SelectServersTipLayer.h"

const Page serverNotice("server notice", [](Layer* page) {
  std::string text;
  for (int i = 1; i <= 12; ++i) text += "各位主公，第" + std::to_string(i) + "区今日开启，欢迎前来征战！\n";
  page->addChild(make<SelectServersTipLayer>("新区开启", text));
});
