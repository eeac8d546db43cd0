// The general who is being improved: his picture, his stars, and lines with his numbers, now and after the next step.
//
//   panel = place(ground, make<GeneralPanel>(general, this), {240, 376}, {0.5f, 0});
//   panel->setLines({{"等级", "10/20", ""}, {"武力", "98", "104"}});
#pragma once

#include <vector>

#include "app/SceneGlobals.h"
#include "protos/Card.pb.h"

class GeneralPanel : public Node {
 public:
  struct Line {
    const char* title;
    std::string now, next;  // without a next step ""
  };
  GeneralPanel(const CardGeneral& general, Node* screen);  // a tap on the picture opens his page over the screen
  void setGeneral(const CardGeneral& general) { general_ = general; }  // he has grown
  void setLines(const std::vector<Line>& lines);
  static std::string levelOf(int level, int star, int stage);  // "10/20"
  // Force, intelligence and command; `next` is what he will be.
  static std::vector<Line> attributeLines(const CardGeneral& now, const CardGeneral* next = nullptr);

 private:
  void showDetails();
  CardGeneral general_;
  const Weak<Node> screen_;
  Node* lines_;
};
