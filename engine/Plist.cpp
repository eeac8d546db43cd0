/*
 * Turns the XML of a property list into a tree of Plist values and reads numbers out of their
 * texts. Bad input gives empty values or defaults instead of errors, so callers can chain lookups
 * unchecked.
 */
#include "engine/Plist.h"

#include <tinyxml2.h>

#include <cmath>
#include <cstdlib>
#include <cstring>

namespace engine {
namespace {

Plist read(const tinyxml2::XMLElement* element) {
  Plist value;
  const std::string_view kind = element->Name();
  if (kind == "dict") {
    std::string key;
    for (auto* child = element->FirstChildElement(); child; child = child->NextSiblingElement()) {
      // A key names the next value. A repeated key keeps its last value; arrays are not descended
      // into.
      if (std::string_view(child->Name()) == "key")
        key = child->GetText() ? child->GetText() : "";
      else
        value.entries[key] = read(child);
    }
  } else if (kind == "true" || kind == "false") {
    // The tag itself is the value here, and isTrue compares with it.
    value.text = kind;
  } else if (const char* text = element->GetText()) {
    value.text = text;
  }
  return value;
}

}  // namespace

Plist Plist::parse(const std::string& xml) {
  tinyxml2::XMLDocument document;
  if (document.Parse(xml.data(), xml.size()) != tinyxml2::XML_SUCCESS) return {};
  const auto* root = document.FirstChildElement("plist");
  const auto* top = root ? root->FirstChildElement("dict") : nullptr;
  return top ? read(top) : Plist();
}

const Plist& Plist::operator[](std::string_view key) const {
  // Shared by all failed lookups, so the returned reference stays valid.
  static const Plist none;
  const auto found = entries.find(key);
  return found == entries.end() ? none : found->second;
}

float Plist::number(float otherwise) const {
  char* end = nullptr;
  const float value = std::strtof(text.c_str(), &end);
  // "12px" gives 12; "", "px" and "inf" give the fallback.
  return end != text.c_str() && std::isfinite(value) ? value : otherwise;
}

std::vector<float> Plist::numbers(size_t count) const {
  std::vector<float> values(count);
  const char* at = text.c_str();
  for (float& value : values) {
    // Skips braces and commas: "{5,6}" with a count of 4 gives 5, 6, 0, 0.
    at += std::strcspn(at, "+-.0123456789");
    char* end = nullptr;
    const float number = std::strtof(at, &end);
    if (end == at) break;
    // An infinite number leaves 0 but still uses up its place.
    if (std::isfinite(number)) value = number;
    at = end;
  }
  return values;
}

}  // namespace engine
