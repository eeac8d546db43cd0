// Sums and products of numbers from tables and servers: work them out wide, then take the nearest int.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

constexpr int clampToInt(int64_t value) {
  return static_cast<int>(std::clamp<int64_t>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

inline int clampToInt(double value) {
  return std::isnan(value) ? 0 : clampToInt(static_cast<int64_t>(std::clamp(value, -1e18, 1e18)));
}
