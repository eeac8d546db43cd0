// A text of many lines: broken to a width, its paragraphs indented on request.
//
//   place(panel, CCLabelSTF::labelWithString(skill->getDesc(), {360, 4}, {0, 0}, "Arial", 18), {40, 300}, {0, 1});
//
// The box is the width of the lines and the space between them; the label is as high as its lines are. Alignment x: 0
// left, 0.5 centred, 1 right. Line feeds begin new lines, and so do the two characters "\n" that tables write for them.
#pragma once

#include <vector>

#include "app/Property.h"
#include "app/SceneGlobals.h"

class CCLabelSTF : public Node {
 public:
  static CCLabelSTF* labelWithString(const std::string& text, Size box, Vec2 alignment, const std::string& font,
                                     float fontSize, int autoTab = 0, int firstLineTab = 0, int vertical = 0);

  // Step by step, for a label that changes. Switches count from the next text on.
  CCLabelSTF() = default;
  PROPERTY(int, AutoTab)            // indents the first line after each line break, in texts aligned left
  PROPERTY(int, FirstLineTab)       // indents the very first line
  PROPERTY(int, TransMeanCharN, 1)  // the characters "\n" break a line
  void InitLabel(const std::string& text, Size box, Vec2 alignment, const std::string& font, float fontSize);

  void setString(const std::string& text);  // removes what was added to the label
  const std::string& getString() const { return text_; }
  void setColor(Color color) override;    // also of later texts
  void setOpacity(int opacity) override;  // of this text

 private:
  struct Line {
    size_t begin, length;
    int indent;
  };
  std::vector<Line> breakLines() const;
  std::string text_, font_;
  Size box_;
  Vec2 alignment_;
  float fontSize_ = 0;
  int vertical_ = 0;
  std::vector<Ref<Label>> labels_;  // one a line
};
