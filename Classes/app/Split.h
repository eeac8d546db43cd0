// Lists that tables and the server write as text.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

// The pieces between the separators. Empty ones don't count: "|a||b" has two.
inline std::vector<std::string> split(const std::string& text, char separator) {
  std::vector<std::string> pieces;
  for (size_t start = 0, end; start < text.size(); start = end + 1) {
    end = std::min(text.find(separator, start), text.size());
    if (end > start) pieces.push_back(text.substr(start, end - start));
  }
  return pieces;
}
