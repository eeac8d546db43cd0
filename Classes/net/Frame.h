// A frame of the game protocol, in both directions: the length of the body in 4 bytes, most significant first, then the
// body, a serialized ProtocolPacket.
#pragma once

#include <string>

namespace frame {

inline constexpr size_t prefix = 4;
inline constexpr size_t longest = 4 << 20;             // of a body; what claims more is not read
inline constexpr size_t longestWithTables = 64 << 20;  // they come whole

inline std::string withLength(const std::string& body) {
  std::string bytes;
  for (int shift = 24; shift >= 0; shift -= 8) bytes += static_cast<char>(body.size() >> shift);
  return bytes + body;
}

// Of the body that follows; needs the first 4 bytes.
inline size_t lengthOf(const char* bytes) {
  size_t length = 0;
  for (size_t i = 0; i < prefix; ++i) length = length << 8 | static_cast<unsigned char>(bytes[i]);
  return length;
}

}  // namespace frame
