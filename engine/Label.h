// Text. The size is right at once after construction and after each change.
#pragma once

#include <memory>
#include <string>

#include "engine/Node.h"

namespace engine {

enum class Align { left, center, right, top = left, bottom = right };

// Every font name maps to a packaged font with Chinese glyphs; names with "Bold" to the bold one. Widths are fractional
// and add up: width("中国" + c) − width("中国") is the advance of c. Line feeds begin new lines.
class Label : public Node {
 public:
  static constexpr size_t mostBytes = 30'000;  // of a text that are shown; texts from outside may have any length
  Label(std::string text, std::string font, float size);
  // In a box, lines are broken to its width (0: not) and the block is aligned in its height (0: as high as the text).
  Label(std::string text, std::string font, float size, Size box, Align horizontal = Align::center,
        Align vertical = Align::top);
  virtual void setString(const std::string& text);
  const std::string& getString() const { return text_; }
  void setFontSize(float size);
  float getFontSize() const { return fontSize_; }
  void setOutline(Color color, float width);

  void draw(Renderer& renderer) override;
  std::string describe() const override { return text_; }

  static float textWidth(const std::string& text, const std::string& font, float size);  // of the widest line

 protected:
  virtual Color shownColor() const { return getColor(); }

 private:
  void layout();
  struct Layout;
  std::string text_, font_;
  float fontSize_;
  Size box_;
  Align horizontal_ = Align::center, vertical_ = Align::top;
  Color outline_;
  float outlineWidth_ = 0;
  std::shared_ptr<Layout> layout_;
};

// Text in picture glyphs from a .fnt file. Without the file it stays empty.
class BitmapLabel : public Node {
 public:
  BitmapLabel(std::string text, const std::string& fntFile);
  void setString(const std::string& text);
  const std::string& getString() const { return text_; }
  void draw(Renderer& renderer) override;
  std::string describe() const override { return text_; }

 private:
  void layout();
  struct Font;
  static std::shared_ptr<const Font> load(const std::string& fntFile);
  std::string text_;
  std::shared_ptr<const Font> font_;
};

}  // namespace engine
