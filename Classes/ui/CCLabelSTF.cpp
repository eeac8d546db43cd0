/*
 * Breaks a text into lines by adding up character widths and gives each line a label of its own.
 * InitLabel stores box, font and alignment and then calls setString, which rebuilds the labels
 * from what breakLines returns. The switches and the vertical mode are read there, so they must be
 * set before the text.
 */
#include "ui/CCLabelSTF.h"

#include <cmath>
#include <map>

#include "app/TextTools.h"
#include "engine/Utf8.h"

CCLabelSTF* CCLabelSTF::labelWithString(const std::string& text, Size box, Vec2 alignment, const std::string& font,
                                        float fontSize, int autoTab, int firstLineTab, int vertical) {
  auto* label = make<CCLabelSTF>();
  label->setAutoTab(autoTab);
  label->setFirstLineTab(firstLineTab);
  label->vertical_ = vertical;
  label->InitLabel(text, box, alignment, font, fontSize);
  return label;
}

void CCLabelSTF::InitLabel(const std::string& text, Size box, Vec2 alignment, const std::string& font, float fontSize) {
  box_ = box;
  alignment_ = alignment;
  font_ = font;
  fontSize_ = fontSize;
  setString(text);
}

void CCLabelSTF::setString(const std::string& text) {
  text_ = beginningOf(text, Label::mostBytes);
  removeAllChildren();
  labels_.clear();
  const std::vector<Line> lines = breakLines();
  // Font size 18 and a gap of 4 make a step of 22: three lines are 66 high and stand at 44, 22 and
  // 0.
  const float step = fontSize_ + box_.height;
  setContentSize({box_.width, lines.size() * step});
  float y = lines.size() * step;
  for (const Line& line : lines) {
    auto* label = make<Label>(text_.substr(line.begin, line.length), font_, fontSize_);
    label->setAnchorPoint(alignment_);
    label->setPosition(line.indent + box_.width * alignment_.x, y -= step);
    label->setColor(getColor());
    addChild(label);
    labels_.push_back(label);
  }
}

void CCLabelSTF::setColor(Color color) {
  Node::setColor(color);
  for (const auto& label : labels_) label->setColor(color);
}

void CCLabelSTF::setOpacity(int opacity) {
  for (const auto& label : labels_) label->setOpacity(opacity);
}

namespace {

// How wide characters are in one font. Chinese ones are all the same; the others are measured behind two of those.
class Widths {
 public:
  // The pair is measured last, after font and size are set, because measure reads both. The font
  // is held by reference and must outlive this object.
  Widths(const std::string& font, float size) : font_(font), size_(size), pair_(measure("")) {}
  int pair() const { return pair_; }
  float of(std::string_view character, char32_t code) {
    if (code == utf8::damaged) return 0;
    static const std::u32string narrowMarks = U"《》？“”：。，、";
    const bool isMark = narrowMarks.find(code) != std::u32string::npos;
    // Whole division: a pair of 37 points gives 18 for each character.
    if (code >= 0x800 && code <= 0xFFFF && !isMark) return pair_ / 2;
    const auto [entry, isNew] = known_.try_emplace(code);
    // The width is what the character adds to the pair, not below zero. It is measured once for
    // each code and then taken from the map.
    if (isNew) entry->second = std::max(0.f, measure(character) - pair_);
    return entry->second;
  }

 private:
  float measure(std::string_view tail) const { return Label::textWidth("中国" + std::string(tail), font_, size_); }
  const std::string& font_;
  float size_;
  int pair_;
  std::map<char32_t, float> known_;
};

// The length of a line break at this place, 0 when there is none.
size_t breakAt(std::string_view text, size_t at, bool escaped) {
  // The place must lie inside the text, since the first character of the rest is read below.
  const std::string_view rest = text.substr(at);
  if (rest.starts_with("\r\n") || (escaped && rest.starts_with("\\n"))) return 2;
  return rest[0] == '\r' || rest[0] == '\n';
}

}  // namespace

std::vector<CCLabelSTF::Line> CCLabelSTF::breakLines() const {
  Widths widths(font_, fontSize_);
  const int paragraph = AutoTab && alignment_.x == 0 ? widths.pair() : 0;
  std::vector<Line> lines;
  size_t start = 0;
  int width = 0, indent = FirstLineTab ? widths.pair() : 0;
  // Ends the line before `end` and starts the next one there; the indent passed in belongs to that
  // next line.
  const auto close = [&](size_t end, int nextIndent) {
    lines.push_back({start, end - start, indent});
    start = end;
    width = 0;
    indent = nextIndent;
  };
  for (size_t at = 0; at < text_.size();) {
    if (const size_t length = breakAt(text_, at, TransMeanCharN)) {
      close(at, paragraph);
      // The line break itself belongs to no line, so the start moves behind it.
      start = at += length;
      continue;
    }
    const size_t begin = at;
    const char32_t code = utf8::next(text_, at);
    const float next = widths.of(std::string_view(text_).substr(begin, at - begin), code);
    // Tested before the character is added: at width 90 in a box of 100, one of 18 starts the next
    // line. Lines broken by width get no indent. In vertical mode each character but the first
    // closes the line before it.
    if (vertical_ ? begin > 0 : width + next + indent > box_.width) close(begin, 0);
    width = static_cast<int>(width + next);  // whole points, so that lines break the same everywhere
  }
  // The rest is added even when it is empty, so an empty text has one line and a final line break
  // leaves an empty one.
  close(text_.size(), 0);
  return lines;
}
