// JSON from outside. What is missing, or of another type than was asked for, reads as "" or 0.
#pragma once

#include <json/json.h>

#include <optional>
#include <string>
#include <vector>

namespace json {

std::optional<Json::Value> parseObject(const std::string& text);  // nothing unless the whole text is one object

// The fields of an object
std::string text(const Json::Value& object, const char* key);
int number(const Json::Value& object, const char* key);                        // its low 32 bits
Json::Value object(const Json::Value& object, const char* key);                // an empty one in place of others
std::vector<Json::Value> objects(const Json::Value& object, const char* key);  // those in an array
std::vector<std::string> texts(const Json::Value& object, const char* key, const char* field);  // a field of each

}  // namespace json
