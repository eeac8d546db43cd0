/*
 * Reads and writes UTF-8 one character at a time. `next` does all the checking, and `count` and
 * `lastStart` are built on it, so the three agree on what a character is, damaged bytes included.
 */
#include "engine/Utf8.h"

namespace engine::utf8 {

char32_t next(std::string_view text, size_t& at) {
  const auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
  const unsigned char lead = byte(at++);
  if (lead < 0x80) return lead;
  const int more = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : 1;
  // A lead below 0xC2 is a stray continuation byte or could only start an overlong form.
  if (lead < 0xC2 || lead > 0xF4 || at + more > text.size()) return damaged;
  char32_t code = lead & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    if ((byte(at + i) & 0xC0) != 0x80) return damaged;
    code = code << 6 | (byte(at + i) & 0x3F);
  }
  constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
  // `at` has moved by one byte only, so the next call tries the byte after the lead. E0 80 80
  // gives 0, below 0x800, and is refused as overlong.
  if (code < least[more] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) return damaged;
  at += more;
  return code;
}

size_t count(std::string_view text) {
  size_t characters = 0;
  for (size_t at = 0; at < text.size(); ++characters) next(text, at);
  return characters;
}

size_t lastStart(std::string_view text) {
  for (size_t length = 1; length <= 4 && length <= text.size(); ++length) {
    size_t at = text.size() - length;
    // In "a" followed by E4 BD A0, lengths 1 and 2 start at continuation bytes and fail; length 3
    // fits and gives 1.
    if (next(text, at) != damaged && at == text.size()) return text.size() - length;
  }
  return text.empty() ? 0 : text.size() - 1;
}

void append(std::string& text, char32_t character) {
  const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
  const auto addRest = [&](int shift) { add(0x80 | (character >> shift & 0x3F)); };
  if (character < 0x80) return add(character);
  if (character < 0x800)
    add(0xC0 | character >> 6);
  else if (character < 0x10000)
    add(0xE0 | character >> 12), addRest(6);
  else
    add(0xF0 | character >> 18), addRest(12), addRest(6);
  addRest(0);
}

}  // namespace engine::utf8
