/*
 * Decides which replies go wrong and how, repeatably for a seed. The word `mischief` stores seed,
 * share and kind in the server's state, and nextFault draws from the generator kept there.
 * madeAbsurd cuts a protobuf message into fields without its schema, lets a Spoiler alter them and
 * puts them together again; withField uses the same reading and writing to set one chosen field.
 * Faults depend on the order of the random draws, so one draw more or less changes all that follow
 * for the same seed.
 */
#include "server/Mischief.h"

#include <algorithm>
#include <climits>
#include <cstdlib>
#include <optional>
#include <stdexcept>
#include <vector>

#include "server/Server.h"

namespace server {
namespace {

// A choice listed twice comes twice as often. The result refers into the list, so with a list
// written in the call it has to be used or copied within that same expression.
template <class T, size_t count>
const T& anyOf(const T (&choices)[count], std::mt19937& random) {
  return choices[random() % count];
}

std::string repeated(const std::string& bytes, int times) {
  std::string all;
  while (times-- > 0) all += bytes;
  return all;
}

// --- The wire format. The lite runtime has no reflection, so what reads as a message is taken for one.

enum Type { number = 0, fixed64 = 1, bytes = 2, fixed32 = 5 };
constexpr uint64_t highestTag = 200;

struct Field {
  uint64_t tag;
  Type type;
  uint64_t value = 0;   // of a number
  std::string content;  // of the others
};
using Fields = std::vector<Field>;

// Each byte holds seven bits, the lowest first, and its top bit says that more follow: ac 02 is
// 0x2c + (2 << 7) = 300. Nothing is returned if the wire ends too early or ten bytes bring no end.
// The bytes read are gone from `wire` in either case.
std::optional<uint64_t> takeVarint(std::string_view& wire) {
  uint64_t value = 0;
  for (int shift = 0; shift < 64 && !wire.empty(); shift += 7) {
    const auto byte = static_cast<uint8_t>(wire.front());
    wire.remove_prefix(1);
    value |= uint64_t{byte & 0x7fu} << shift;
    if (byte < 0x80) return value;
  }
  return {};
}

std::string varint(uint64_t value) {
  std::string wire;
  // The cast keeps the low eight bits: 300 gives ac, then 300 >> 7 = 2 is the last byte.
  for (; value >= 0x80; value >>= 7) wire += static_cast<char>(value | 0x80);
  return wire + static_cast<char>(value);
}

// All or nothing: a single field that doesn't fit makes the whole no message. Empty input is a
// message without fields.
std::optional<Fields> fieldsOf(std::string_view wire) {
  Fields fields;
  while (!wire.empty()) {
    // The low three bits are the type, the rest is the tag: 18 is tag 2 with type 2. A broken key
    // becomes 0 and is turned away below for its tag.
    const uint64_t key = takeVarint(wire).value_or(0), tag = key >> 3, type = key & 7;
    const std::optional<uint64_t> value = type == number || type == bytes ? takeVarint(wire)
                                          : type == fixed64               ? 8
                                          : type == fixed32               ? 4
                                                                          : std::optional<uint64_t>();
    if (tag == 0 || tag > highestTag || !value) return {};
    // A number has been read whole by now; for the other types the value is the count of bytes
    // that follow.
    const uint64_t length = type == number ? 0 : *value;
    if (length > wire.size()) return {};
    fields.push_back({tag, static_cast<Type>(type), *value, std::string(wire.substr(0, length))});
    wire.remove_prefix(length);
  }
  return fields;
}

// The length is counted from the content and not taken from `value`, so callers may replace the
// content by something longer or shorter.
std::string wireOf(const Field& field) {
  const std::string key = varint(field.tag << 3 | field.type);
  if (field.type == number) return key + varint(field.value);
  return key + (field.type == bytes ? varint(field.content.size()) : "") + field.content;
}

// --- Absurd values

class Spoiler {
 public:
  Spoiler(unsigned seed, size_t size) : random_(seed) {
    // A few faults in a sound reply get further into the client than many.
    const size_t few = std::max<size_t>(3, size / 10), rarities[] = {few, 12, 5, 2};
    // Drawn once for the whole message, nested ones included: at 500 bytes one field in 50, 12, 5
    // or 2 is spoilt.
    rarity_ = anyOf(rarities, random_);
    keepsShape_ = rarity_ == 2 || random_() % 3 == 0;
  }

  std::string spoil(const Fields& fields) {
    std::string wire;
    // Entries of a list share their tag, so leaving out one tag drops them all. 0 is the tag of no
    // field and drops nothing.
    const uint64_t lacking =
        !keepsShape_ && !fields.empty() && isDue() ? fields[random_() % fields.size()].tag : 0;  // a whole list
    for (const Field& field : fields)
      if (field.tag != lacking) wire += spoil(field);
    // The added number gets a tag from 1 to four more than the count of fields, so it may be new
    // or fall on one in use.
    if (isDue()) wire += wireOf({1 + random_() % (fields.size() + 4), number, numberFor(0)});
    return wire;
  }

 private:
  bool isDue() { return random_() % rarity_ == 0; }

  // Works from the inside out: a nested message is spoilt first, then perhaps the field that holds
  // it. A nested message that is neither dropped nor repeated matches none of the cases at the end
  // and keeps its spoilt content.
  std::string spoil(Field field) {
    const auto inner = field.type == bytes && !field.content.empty() ? fieldsOf(field.content) : std::nullopt;
    if (inner) field.content = spoil(*inner);
    if (!isDue()) return wireOf(field);
    if (!keepsShape_ && (inner || random_() % 6 == 0)) {
      // Two times in five the field is dropped, two times doubled, and once it comes twelve times.
      constexpr int copies[] = {0, 0, 2, 2, 12};
      return repeated(wireOf(field), anyOf(copies, random_));
    }
    if (field.type == number)
      field.value = numberFor(field.value);
    else if (field.type != bytes)
      std::ranges::fill(field.content, anyOf({'\0', '\x7f', '\xff'}, random_));  // 0, huge, not a number
    else if (!inner && !field.content.empty())
      field.content = text();
    return wireOf(field);
  }

  // Negative choices are widened to 64 bits, which is how protobuf writes a negative int32. So 0
  // with -1 added wraps to all ones, and the client reads -1.
  uint64_t numberFor(uint64_t sound) {
    if (random_() % 4 == 0) return sound + anyOf({-1, 1, 2, 10}, random_);
    return anyOf({0, 0, -1, -1, INT_MAX, INT_MAX, INT_MIN, 7, 100, 987654}, random_);
  }

  std::string text() {
    const std::string texts[] = {
        "", "", repeated("很长的话", 400), repeated("W", 3000), "%s%n%d", "-1", "2147483647", ",;|:_#", "\n\n", "../x"};
    return anyOf(texts, random_);
  }

  std::mt19937 random_;
  size_t rarity_;    // one field of so many is spoilt
  bool keepsShape_;  // none is dropped or repeated
};

// Each with how often it comes.
const std::pair<std::string, int> faults[] = {
    {"refuse", 3},   {"refuse 此事不成", 3}, {"tip 稍后再来", 3}, {"error 2", 3}, {"error -1", 1},
    {"error -3", 1}, {"slow 1", 3},          {"slow 3", 3},       {"silent", 3},  {"lost", 3},
    {"half", 1},     {"damaged", 3},         {"absurd", 23}};

const Word mischief("mischief", [](Server& server, std::istream& words) {
  unsigned seed = 0, percent = 0;
  std::string kind;
  if (!(words >> seed >> percent)) throw std::invalid_argument("no seed and share");
  // Without a third word `kind` stays empty, and as every name starts with an empty text, all
  // faults are allowed. A beginning is enough: "slow" allows both delays.
  words >> kind;
  if (std::ranges::none_of(faults, [&](const auto& fault) { return fault.first.starts_with(kind); }))
    throw std::invalid_argument(kind);
  // Replaces the whole state, so hasMisled is false again.
  server.state<Mischief>() = {std::mt19937(seed), percent, kind};
});

}  // namespace

std::string Mischief::nextFault() {
  // With a percent of 0 this returns each time, which is how "mischief 0 0" ends the faults.
  if (random() % 100 >= percent) return {};
  std::vector<int> weights;
  // A weight of 0 is not drawn. The word has made sure that at least one fault matches, so the
  // weights can't all be 0.
  for (const auto& [fault, weight] : faults) weights.push_back(fault.starts_with(onlyKind) ? weight : 0);
  const std::string& fault = faults[std::discrete_distribution<>(weights.begin(), weights.end())(random)].first;
  // An absurd reply carries its own seed, from 1 to 999999, so it can be made again without the
  // draws before it.
  return fault == "absurd" ? fault + " " + std::to_string(1 + random() % 999999) : fault;
}

// What can't be read as a message is returned unchanged.
std::string madeAbsurd(const std::string& message, unsigned seed) {
  const auto fields = fieldsOf(message);
  return fields ? Spoiler(seed, message.size()).spoil(*fields) : message;
}

std::string withField(const std::string& message, const std::string& place, const std::string& value) {
  constexpr size_t longest = 64 << 10;
  // Reading stops at the dot: of "2.3" this takes the 2, and the call below goes on with "3"
  // inside each field 2. If there is no such field, none is added on the way down.
  const uint64_t tag = std::strtoul(place.c_str(), nullptr, 10);
  if (const size_t dot = place.find('.'); dot != place.npos) {
    std::string wire;
    for (Field& field : fieldsOf(message).value_or(Fields())) {
      if (field.tag == tag) field.content = withField(field.content, place.substr(dot + 1), value);
      wire += wireOf(field);
    }
    return wire;
  }
  // Of a field that stands there twice the last one counts.
  char* end = nullptr;
  const int64_t whole = std::strtoll(value.c_str(), &end, 10);
  // Only a value that is a number to its end counts as one; "12a" is a text. An empty value ends
  // here as 0, so the division below never has a size of 0. "abc" is repeated 65536 / 3 = 21845
  // times.
  if (*end == '\0') return message + wireOf({tag, number, static_cast<uint64_t>(whole)});
  return message + wireOf({tag, bytes, 0, repeated(value, static_cast<int>(longest / value.size()))});
}

}  // namespace server
