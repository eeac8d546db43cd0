// One published event and its payload. Subscribers get the payload only; all of it lives to the end of the frame.
#pragma once

#include <string>

#include "engine/Object.h"

struct DCInteger : engine::Object {
  explicit DCInteger(int value) : value(value) {}
  int value;
};

struct DCFloat : engine::Object {
  explicit DCFloat(float value) : value(value) {}
  float value;
};

struct DCString : engine::Object {
  explicit DCString(std::string value) : value(std::move(value)) {}
  std::string value;
};

struct CCDataEvent : engine::Object {
  explicit CCDataEvent(std::string name, engine::Object* info = nullptr) : name(std::move(name)), info(info) {}
  const std::string name;
  const engine::Ref<engine::Object> info;
};
