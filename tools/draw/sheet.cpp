#include "sheet.h"

#include <algorithm>
#include <stdexcept>

namespace {
constexpr int kGap = 2;  // keeps neighbours apart when a scaled frame is filtered
constexpr int kLargest = 2048;
}  // namespace

SheetPlan planSheet(const std::vector<Recipe>& recipes) {
  SheetPlan plan;
  for (const Recipe& recipe : recipes) plan.frames.push_back({recipe});
  // Shelves, the tallest frames first.
  std::vector<Placed*> order;
  for (Placed& frame : plan.frames) order.push_back(&frame);
  std::stable_sort(order.begin(), order.end(), [](auto* a, auto* b) { return a->recipe.height > b->recipe.height; });
  for (int width = 512; width <= kLargest; width *= 2) {
    int x = kGap, y = kGap, shelf = 0;
    bool fits = true;
    for (Placed* frame : order) {
      const int w = frame->recipe.width, h = frame->recipe.height;
      if (x + w + kGap > width) x = kGap, y += shelf + kGap, shelf = 0;
      fits &= x + w + kGap <= width;
      frame->x = x, frame->y = y;
      x += w + kGap;
      shelf = std::max(shelf, h);
    }
    plan.width = width;
    plan.height = y + shelf + kGap;
    if (fits && plan.height <= width) return plan;
  }
  if (plan.height <= kLargest) return plan;
  throw std::runtime_error("too many frames for one sheet");
}

void drawSheet(const SheetPlan& plan, const std::string& path) {
  Canvas sheet(plan.width, plan.height);
  for (const Placed& frame : plan.frames) {
    Canvas picture(frame.recipe.width, frame.recipe.height);
    draw(picture, frame.recipe);
    sheet.add(picture, frame.x, frame.y);
  }
  sheet.save(path);
}

std::string sheetList(const SheetPlan& plan, const std::string& pictureName) {
  const auto pair = [](int a, int b) { return "{" + std::to_string(a) + "," + std::to_string(b) + "}"; };
  const auto text = [](const std::string& key, const std::string& value) {
    return "<key>" + key + "</key><string>" + value + "</string>";
  };
  std::string list =
      "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n"
      "<!DOCTYPE plist PUBLIC \"-//Apple Computer//DTD PLIST 1.0//EN\" "
      "\"http://www.apple.com/DTDs/PropertyList-1.0.dtd\">\n"
      "<plist version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
  for (const Placed& frame : plan.frames) {
    const std::string size = pair(frame.recipe.width, frame.recipe.height);
    list += "<key>" + frame.recipe.name + "</key><dict>" +
            text("frame", "{" + pair(frame.x, frame.y) + "," + size + "}") + text("offset", "{0,0}") +
            "<key>rotated</key><false/>" + text("sourceColorRect", "{{0,0}," + size + "}") + text("sourceSize", size) +
            "</dict>\n";
  }
  return list + "</dict>\n<key>metadata</key>\n<dict><key>format</key><integer>2</integer>" +
         text("textureFileName", pictureName) + text("realTextureFileName", pictureName) +
         text("size", pair(plan.width, plan.height)) + "</dict>\n</dict>\n</plist>\n";
}
