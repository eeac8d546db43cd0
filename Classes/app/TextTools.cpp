/*
 * Replaces, splits, shortens and flattens texts as bytes; only the shortening looks for the
 * borders of UTF-8 characters.
 */
#include "app/TextTools.h"

#include <sstream>

#include "engine/Utf8.h"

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

std::string beginningOf(const std::string& text, size_t bytes) {
  if (text.size() <= bytes) return text;
  size_t end = 0;
  // With 4 bytes allowed and characters of 3 bytes, end stops at 3: one character stays. The dots
  // come on top of the limit.
  for (size_t next = 0; next <= bytes; engine::utf8::next(text, next)) end = next;
  return text.substr(0, end) + "…";
}

std::string oneLine(std::string text) {
  // Where char is signed, the bytes of multi-byte characters are negative and must stay.
  for (char& c : text)
    if ((c >= 0 && c < ' ') || c == 127) c = ' ';
  return text;
}
