/*
 * The readers look up a key, check the value's type and only then convert it, so a wrong type
 * doesn't make JsonCpp throw. The value passed in must itself be an object or null, as the lookup
 * demands it.
 */
#include "login/JsonFields.h"

#include <cstdint>
#include <memory>

namespace json {

std::optional<Json::Value> parseObject(const std::string& text) {
  const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
  Json::Value root;
  try {
    if (reader->parse(text.data(), text.data() + text.size(), &root, nullptr) && root.isObject()) return root;
  } catch (const Json::Exception&) {  // nested too deeply
  }
  return std::nullopt;
}

std::string text(const Json::Value& object, const char* key) {
  const Json::Value& value = object[key];
  return value.isString() ? value.asString() : "";
}

int number(const Json::Value& object, const char* key) {
  const Json::Value& value = object[key];
  // 4294967295 passes as Int64 and becomes -1 as an int32_t. A fraction such as 3.5 is neither
  // Int64 nor UInt64 and gives 0.
  if (value.isInt64()) return static_cast<int32_t>(value.asInt64());
  return value.isUInt64() ? static_cast<int32_t>(value.asUInt64()) : 0;
}

Json::Value object(const Json::Value& object, const char* key) {
  const Json::Value& value = object[key];
  return value.isObject() ? value : Json::Value(Json::objectValue);
}

std::vector<Json::Value> objects(const Json::Value& object, const char* key) {
  std::vector<Json::Value> found;
  const Json::Value& list = object[key];
  if (!list.isArray()) return found;
  // Elements of other types are skipped, so positions in the result can differ from those in the
  // array.
  for (const Json::Value& element : list)
    if (element.isObject()) found.push_back(element);
  return found;
}

std::vector<std::string> texts(const Json::Value& object, const char* key, const char* field) {
  std::vector<std::string> found;
  // An object without the field adds "", which keeps the result in step with objects() for the
  // same key.
  for (const Json::Value& element : objects(object, key)) found.push_back(text(element, field));
  return found;
}

}  // namespace json
