// Small helpers for texts.
#pragma once

#include <string>
#include <vector>

// Replaces each occurrence, left to right; what was put in is not searched again.
void StringReplace(std::string& text, const std::string& pattern, const std::string& replacement);

// "a||b" gives "a", "" and "b". A separator at the end adds nothing.
std::vector<std::string> SplitStringByKey(const std::string& text, char separator);
