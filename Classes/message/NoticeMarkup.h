// The markup of notices: <html size=24 color=255000000>text</html> sets size and colour of a piece. A size has two
// digits, a colour three each for red, green and blue.
#pragma once

#include <string>
#include <vector>

#include "engine/Geometry.h"

struct NoticeRun {
  std::string text;
  int size = 18;
  engine::Color color{255, 238, 201};
};

std::vector<NoticeRun> parseNotice(const std::string& notice);  // at least one
