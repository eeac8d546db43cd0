// Property lists: what sheets and particle systems are described by.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A text or named entries; what is missing reads as an empty one.
struct Plist {
  std::string text;
  std::map<std::string, Plist, std::less<>> entries;

  static Plist parse(const std::string& xml);  // empty when damaged
  const Plist& operator[](std::string_view key) const;
  float number(float otherwise = 0) const;         // always finite
  std::vector<float> numbers(size_t count) const;  // of "{{1,2},{3,4}}"; missing ones are 0
  bool isTrue() const { return text == "true"; }
};

}  // namespace engine
