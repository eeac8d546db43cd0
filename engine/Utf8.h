// Walks through UTF-8 of any origin. Damaged bytes count as characters of one byte that show nothing.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine::utf8 {

constexpr char32_t damaged = 0xFFFFFFFF;

char32_t next(std::string_view text, size_t& at);  // the character at `at`, which moves behind it
size_t count(std::string_view text);               // characters
size_t lastStart(std::string_view text);           // where the last character begins; 0 in an empty text
void append(std::string& text, char32_t character);

}  // namespace engine::utf8
