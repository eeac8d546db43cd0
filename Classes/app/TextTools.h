// Small helpers for texts.
#pragma once

#include <string>
#include <vector>

// Replaces each occurrence, left to right; what was put in is not searched again.
void StringReplace(std::string& text, const std::string& pattern, const std::string& replacement);

// "a||b" gives "a", "" and "b". A separator at the end adds nothing.
std::vector<std::string> SplitStringByKey(const std::string& text, char separator);

// For texts of any length and origin that go into a label: the whole characters that fit into so many bytes, and dots
// when there are more; and the text without line breaks and other control characters, as players' names and chat lines
// are shown.
std::string beginningOf(const std::string& text, size_t bytes);
std::string oneLine(std::string text);
