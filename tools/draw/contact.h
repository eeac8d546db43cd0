// A contact sheet: many pictures with their names in one, for looking at them.
#pragma once

#include <memory>
#include <string>
#include <vector>

class Canvas;

struct Shown {
  std::string name;
  std::shared_ptr<Canvas> picture;
};
void contactSheet(const std::vector<Shown>& pictures, const std::string& path, int width = 1500);
