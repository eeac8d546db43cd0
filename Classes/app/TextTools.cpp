#include "app/TextTools.h"

#include <sstream>

void StringReplace(std::string& text, const std::string& pattern, const std::string& replacement) {
  if (pattern.empty()) return;
  for (size_t at = 0; (at = text.find(pattern, at)) != std::string::npos; at += replacement.size())
    text.replace(at, pattern.size(), replacement);
}

std::vector<std::string> SplitStringByKey(const std::string& text, char separator) {
  std::vector<std::string> pieces;
  std::istringstream in(text);
  for (std::string piece; std::getline(in, piece, separator);) pieces.push_back(piece);
  return pieces;
}
