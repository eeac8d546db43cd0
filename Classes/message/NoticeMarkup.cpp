/*
 * Cuts a notice into runs of text from left to right, each with its own size and colour. Text
 * outside tags gets the default look, and a value that can't be read leaves the default in place.
 * From "a<html size=24>b</html>c" come a in 18, b in 24 and c in 18.
 */
#include "message/NoticeMarkup.h"

#include <algorithm>

#include "engine/Log.h"

namespace {

constexpr std::string_view opening = "<html", closing = "</html>";
constexpr size_t none = std::string_view::npos;

bool isNumber(std::string_view text) {
  // The check for empty text matters: std::stoi throws when there are no digits.
  return !text.empty() && std::all_of(text.begin(), text.end(), [](char c) { return c >= '0' && c <= '9'; });
}

// What follows the first "name=", also behind the tag's end: servers may name the look of several pieces just once.
std::string_view attribute(std::string_view text, std::string_view name) {
  const size_t found = text.find(name);
  return found == none ? std::string_view() : text.substr(found + name.size());
}

NoticeRun styleOf(std::string_view tag) {
  NoticeRun run;
  if (const auto size = attribute(tag, "size=").substr(0, 2); size.size() == 2 && isNumber(size))
    run.size = std::stoi(std::string(size));
  const auto value = attribute(tag, "color=");
  // Nine digits at most always fit an int. 255128000 splits into 255, 128 and 0.
  if (const auto color = value.substr(0, std::min(value.find('>'), size_t{9})); isNumber(color)) {
    const int number = std::stoi(std::string(color));
    const auto part = [&](int unit) { return static_cast<uint8_t>(number / unit % 1000); };
    run.color = {part(1000000), part(1000), part(1)};
  }
  return run;
}

}  // namespace

std::vector<NoticeRun> parseNotice(const std::string& notice) {
  std::vector<NoticeRun> runs;
  const auto add = [&](NoticeRun run, std::string_view text) {
    run.text = text;
    if (!text.empty()) runs.push_back(std::move(run));
  };

  std::string_view rest = notice;
  for (size_t tag; (tag = rest.find(opening)) != none;) {
    add({}, rest.substr(0, tag));
    rest.remove_prefix(tag);
    const NoticeRun style = styleOf(rest);
    // Without any '>' begin becomes the size of rest, so nothing is left to show.
    const size_t end = rest.find(closing, opening.size()), begin = std::min(rest.find('>'), rest.size() - 1) + 1;
    if (end == none) {
      engine::log("a notice's tag has no end: %s", notice.c_str());
      add(style, rest.substr(begin));
      rest = {};
    } else {
      // In "<html size=24</html>" the first '>' belongs to the closing tag: begin is 20, end 13,
      // and no text is added.
      if (begin < end) add(style, rest.substr(begin, end - begin));
      rest.remove_prefix(end + closing.size());
    }
  }
  add({}, rest);
  if (runs.empty()) runs.emplace_back();
  return runs;
}
