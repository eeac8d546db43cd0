// A value of a class with its accessors: PROPERTY(int, VipLevel) gives getVipLevel() and setVipLevel(). A third
// argument is what it starts with.
#pragma once

#include <utility>

#define PROPERTY(type, Name, ...)                         \
 public:                                                  \
  const type& get##Name() const { return Name; }          \
  void set##Name(type value) { Name = std::move(value); } \
                                                          \
 private:                                                 \
  type Name{__VA_ARGS__};                                 \
                                                          \
 public:
