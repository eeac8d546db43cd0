/*
 * Lays pictures out on shelves from left to right, then draws them with their names on one sheet
 * and saves it. Positions are worked out first because the sheet's height is known only after the
 * last shelf.
 */
#include "contact.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <memory>

#include "canvas.h"
#include "text.h"

void contactSheet(const std::vector<Shown>& pictures, const std::string& path, int width) {
  constexpr int kGap = 10, kName = 13;
  struct Cell {
    const Shown* shown;
    double scale;
    int x, y;
  };
  std::vector<Cell> cells;
  int x = kGap, y = kGap, shelf = 0;
  for (const Shown& shown : pictures) {
    // Pictures are only ever shrunk: 560 by 840 gets scale 0.5 and becomes 280 by 420.
    const double scale = std::min({1., (width - 2. * kGap) / shown.picture->width, 420. / shown.picture->height});
    const int w = std::max(70, int(shown.picture->width * scale)), h = int(shown.picture->height * scale) + kName;
    // The next shelf starts below the tallest cell of this one.
    if (x + w > width - kGap) x = kGap, y += shelf + kGap, shelf = 0;
    cells.push_back({&shown, scale, x, y});
    x += w + kGap;
    shelf = std::max(shelf, h);
  }
  Canvas sheet(width, y + shelf + kGap);
  sheet.fill(rounded(sheet.box(), 0), Rgb(0x6f7f86));  // neither dark nor light: shows both kinds of edges
  Lettering name{"sans", 9, {0xffffff}, "", 0, 0x000000, 0, 0};
  for (const Cell& cell : cells) {
    cairo_save(sheet.cr);
    // Translating before scaling keeps the position in sheet pixels.
    cairo_translate(sheet.cr, cell.x, cell.y);
    cairo_scale(sheet.cr, cell.scale, cell.scale);
    sheet.add(*cell.shown->picture);
    cairo_restore(sheet.cr);
    const double w = std::max(70., cell.shown->picture->width * cell.scale);
    write(sheet, {double(cell.x), cell.y + cell.shown->picture->height * cell.scale + 1, w, double(kName)},
          cell.shown->name, name);
  }
  sheet.save(path);
}
