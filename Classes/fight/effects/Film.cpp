/*
 * Turns the written form of a film into picture file names, one for each step it plays.
 */
#include "fight/effects/Film.h"

#include <cstdio>
#include <sstream>

std::vector<std::string> Film::names() const {
  std::istringstream words(pictures);
  std::string base, word;
  words >> base;
  std::vector<std::string> names;
  while (words >> word) {
    int first = 0, last = 0, times = 1;
    // For "5*9" this scan reads only the 5, so the range is 5 to 5, and the next one finds the 9.
    // For "1-4" the next one stops at the dash and times stays 1.
    if (std::sscanf(word.c_str(), "%d-%d", &first, &last) < 2) last = first;
    std::sscanf(word.c_str(), "%d*%d", &first, &times);
    for (; first <= last; ++first) {
      const std::string number = (first < 10 ? "0" : "") + std::to_string(first);
      names.insert(names.end(), times, base + "_" + number + ".png");
    }
  }
  return names;
}
