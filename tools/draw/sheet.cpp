/*
 * Trims drawn pictures to their ink, packs them into one sheet and writes the property list by
 * which a reader finds each again. planSheet draws the recipes and settles the places and the
 * sheet's size; drawSheet and sheetList then both read that plan, so picture and list agree. A
 * Placed carries two positions, the ink's in its own picture and the ink's in the sheet, and the
 * list needs both.
 */
#include "sheet.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {
constexpr int kGap = 2;  // keeps neighbours apart when a scaled frame is filtered
constexpr int kLargest = 2048;

// Sheets stay in the game's memory, so they hold no emptiness but a rim of one pixel, for smooth edges.
Placed drawTrimmed(const Recipe& recipe) {
  Canvas picture(recipe.width, recipe.height);
  draw(picture, recipe);
  int left = picture.width, top = picture.height, right = 0, bottom = 0;
  picture.eachPixel([&](int x, int y, const uint8_t* pixel) {
    // A pixel counts as ink when one of its four bytes is not 0. The bounds are half open and
    // include the rim, held inside the picture: a lone pixel at x = 10 gives left 9 and right 12.
    if (!(pixel[0] | pixel[1] | pixel[2] | pixel[3])) return;
    left = std::min(left, std::max(x - 1, 0)), right = std::max(right, std::min(x + 2, picture.width));
    top = std::min(top, std::max(y - 1, 0)), bottom = std::max(bottom, std::min(y + 2, picture.height));
  });
  // Any ink would have made right at least 1, so 0 means an empty picture, which becomes one pixel
  // instead of a canvas of negative size.
  if (right == 0) left = top = 0, right = bottom = 1;
  const auto ink = std::make_shared<Canvas>(right - left, bottom - top);
  ink->add(picture, -left, -top);
  return {recipe, ink, left, top};
}

// Each frame as near to the top as those before it allow. Returns the height that they take.
int pack(const std::vector<Placed*>& frames, int width) {
  std::vector<int> filled(width, kGap);  // of each column
  for (Placed* frame : frames) {
    const int columns = frame->ink->width + kGap;
    frame->y = kLargest;
    for (int x = kGap; x + columns <= width; ++x) {
      // The frame rests on the fullest column beneath its width and gap: over columns filled to 2,
      // 30 and 12 it starts at 30.
      const int y = *std::max_element(filled.begin() + x, filled.begin() + x + columns);
      if (y < frame->y) frame->x = x, frame->y = y;
    }
    // More than any width that planSheet tries, so it goes on to the next one.
    if (frame->y == kLargest) return kLargest + 1;
    std::fill_n(filled.begin() + frame->x, columns, frame->y + frame->ink->height + kGap);
  }
  return std::ranges::max(filled);
}

}  // namespace

SheetPlan planSheet(const std::vector<Recipe>& recipes) {
  SheetPlan plan;
  for (const Recipe& recipe : recipes) plan.frames.push_back(drawTrimmed(recipe));
  // Pointers let pack write the places into the plan while its frames keep the recipes' order.
  // They are taken once the vector is full, as growth would leave them dangling.
  std::vector<Placed*> tallestFirst;
  for (Placed& frame : plan.frames) tallestFirst.push_back(&frame);
  std::ranges::stable_sort(tallestFirst, std::greater(), [](const Placed* frame) { return frame->ink->height; });
  for (plan.width = 512; plan.width <= kLargest; plan.width *= 2) {
    plan.height = pack(tallestFirst, plan.width);
    if (plan.height <= plan.width) return plan;
  }
  throw std::runtime_error("too many frames for one sheet");
}

void drawSheet(const SheetPlan& plan, const std::string& path) {
  Canvas sheet(plan.width, plan.height);
  for (const Placed& frame : plan.frames) sheet.add(*frame.ink, frame.x, frame.y);
  sheet.save(path);
}

std::string sheetList(const SheetPlan& plan, const std::string& pictureName) {
  const auto pair = [](double a, double b) { return (std::ostringstream() << '{' << a << ',' << b << '}').str(); };
  const auto text = [](const std::string& key, const std::string& value) {
    return "<key>" + key + "</key><string>" + value + "</string>";
  };
  std::string list =
      "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n"
      "<!DOCTYPE plist PUBLIC \"-//Apple Computer//DTD PLIST 1.0//EN\" "
      "\"http://www.apple.com/DTDs/PropertyList-1.0.dtd\">\n"
      "<plist version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
  for (const Placed& frame : plan.frames) {
    const Recipe& whole = frame.recipe;
    // For the offset below: ink 40 × 40 at left 10, top 10 of a picture 100 × 100 has its middle
    // at 30, 30 against 50, 50, which gives {-20,20}.
    const std::string size = pair(frame.ink->width, frame.ink->height);
    // Of the ink's middle from the picture's, y up.
    const std::string offset =
        pair(frame.left + (frame.ink->width - whole.width) / 2., (whole.height - frame.ink->height) / 2. - frame.top);
    list += "<key>" + whole.name + "</key><dict>" + text("frame", "{" + pair(frame.x, frame.y) + "," + size + "}") +
            text("offset", offset) + "<key>rotated</key><false/>" +
            text("sourceColorRect", "{" + pair(frame.left, frame.top) + "," + size + "}") +
            text("sourceSize", pair(whole.width, whole.height)) + "</dict>\n";
  }
  return list + "</dict>\n<key>metadata</key>\n<dict><key>format</key><integer>2</integer>" +
         text("textureFileName", pictureName) + text("realTextureFileName", pictureName) +
         text("size", pair(plan.width, plan.height)) + "</dict>\n</dict>\n</plist>\n";
}
