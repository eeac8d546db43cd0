// Small pictures written as letters, one a pixel, "/" between the rows: "rg/b." is red, green, blue and nothing.
#pragma once

#include <gmock/gmock.h>

#include "support/Stage.h"

// Links letters and pixels both ways: picture() and texture() make input from letters, put()
// places it in the scene, and shown() reads the window back as letters. Tests can then compare
// whole pictures as short strings.
class PictureTest : public Stage {
 protected:
  static engine::Color4 colorOf(char letter) {
    const uint8_t on = 255, off = 0;
    switch (letter) {
      case 'r':
        return {on, off, off, on};
      case 'g':
        return {off, on, off, on};
      case 'b':
        return {off, off, on, on};
      case 'y':
        return {on, on, off, on};
      case 'w':
        return {on, on, on, on};
      case 'k':
        return {off, off, off, on};
      default:
        return {off, off, off, off};
    }
  }

  static engine::Image picture(const std::string& letters) {
    engine::Image image;
    for (const char letter : letters) {
      if (letter == '/') continue;
      const engine::Color4 color = colorOf(letter);
      image.pixels.insert(image.pixels.end(), {color.r, color.g, color.b, color.a});
    }
    // Rows must be equally long, as the width comes from the total: "rg/b." has 16 bytes in 2
    // rows, so 16 / 4 / 2 = 2.
    image.height = 1 + static_cast<int>(std::ranges::count(letters, '/'));
    image.width = static_cast<int>(image.pixels.size()) / 4 / image.height;
    return image;
  }

  static engine::Texture* texture(const std::string& letters) {
    auto* texture = engine::make<engine::Texture>(picture(letters));
    // An enlarged pixel keeps one plain colour up to its edge, so the middle of a cell can be
    // matched with a letter.
    texture->setSmooth(false);
    return texture;
  }

  // What the window shows of `rect`, cut into cells; black is ".".
  std::string shown(engine::Rect rect, int columns, int rows) {
    const engine::Image screen = driver->look();
    std::string letters;
    for (int row = 0; row < rows; ++row) {
      if (row > 0) letters += '/';
      for (int column = 0; column < columns; ++column) {
        const int x = static_cast<int>(rect.x + rect.width * (column + 0.5f) / columns);
        // Points count from the bottom, picture rows from the top. In a window 800 high, the point
        // 240 is row 800 - 1 - 240 = 559. Only the middle of each cell is sampled.
        const int y = screen.height - 1 - static_cast<int>(rect.top() - rect.height * (row + 0.5f) / rows);
        letters += letterOf(&screen.pixels.at(4 * (size_t(y) * screen.width + x)));
      }
    }
    return letters;
  }
  // The same of a node, a cell a point.
  std::string shown(const engine::Node* node) {
    const engine::Size size = node->getContentSize();
    // The size is unscaled but the box is not: a node of 4 by 3 at scale 10 covers 40 by 30 and
    // still gives 4 by 3 letters.
    return shown(node->worldBox(), static_cast<int>(size.width), static_cast<int>(size.height));
  }

  template <class T>
  T* put(T* node, engine::Vec2 corner = {100, 100}, float scale = 10) {
    // Makes `corner` the lower left corner, which scaling then leaves in place.
    node->setAnchorPoint(0, 0);
    node->setPosition(corner);
    node->setScale(scale);
    scene->addChild(node);
    return node;
  }

  // Writes a file into the test's folder; returns its whole path.
  static std::string file(const std::string& name, const std::string& bytes) {
    const std::string path = engine::files::writablePath() + name;
    EXPECT_TRUE(engine::files::write(path, bytes));
    return path;
  }

 private:
  static char letterOf(const uint8_t* pixel) {
    // Each part may be off by less than 40, for blending and rounding. "k" is left out because
    // black reads as ".", and a colour that fits nothing becomes "?".
    for (const char letter : std::string("rgbyw")) {
      const engine::Color4 color = colorOf(letter);
      if (std::abs(pixel[0] - color.r) < 40 && std::abs(pixel[1] - color.g) < 40 && std::abs(pixel[2] - color.b) < 40)
        return letter;
    }
    return pixel[0] + pixel[1] + pixel[2] < 60 ? '.' : '?';
  }
};
