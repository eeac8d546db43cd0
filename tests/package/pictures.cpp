// The package as the engine finds it: sheets whose frames lie apart, and a picture for every caption.
#include <gtest/gtest.h>
#include <tinyxml2.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>

namespace fs = std::filesystem;

namespace {

struct Frame {
  int x, y, w, h;
};

const fs::path package = std::getenv("GAME_PACKAGE") ? std::getenv("GAME_PACKAGE") : "build/package";

// Value of a key in a property list's dictionary.
const tinyxml2::XMLElement* valueOf(const tinyxml2::XMLElement* dict, const char* key) {
  // Keys and values alternate as siblings, so the value is simply the element after its key. A
  // null dictionary yields null at once, which lets lookups be chained.
  for (auto* at = dict ? dict->FirstChildElement("key") : nullptr; at; at = at->NextSiblingElement("key"))
    if (!std::strcmp(at->GetText(), key)) return at->NextSiblingElement();
  return nullptr;
}

// Width and height from a PNG's header.
std::pair<int, int> pictureSize(const fs::path& path) {
  std::ifstream in(path, std::ios::binary);
  unsigned char head[24] = {};
  in.read(reinterpret_cast<char*>(head), sizeof head);
  // PNG stores numbers with the high byte first: 0, 0, 4, 0 is 1024. Signature, chunk length and
  // chunk type take 8 + 4 + 4 bytes, so the width starts at 16 and the height at 20. A file that
  // cannot be read leaves zeros, and in a picture of 0 by 0 no frame passes.
  auto number = [&](int i) { return head[i] << 24 | head[i + 1] << 16 | head[i + 2] << 8 | head[i + 3]; };
  return {number(16), number(20)};
}

std::map<std::string, Frame> framesOf(const fs::path& sheet) {
  std::map<std::string, Frame> frames;
  tinyxml2::XMLDocument list;
  if (list.LoadFile(sheet.c_str()) != tinyxml2::XML_SUCCESS) return frames;
  const auto* dict = valueOf(list.FirstChildElement("plist")->FirstChildElement("dict"), "frames");
  for (auto* key = dict ? dict->FirstChildElement("key") : nullptr; key; key = key->NextSiblingElement("key")) {
    // A frame without a box stays all zero and is caught later, where width and height must be
    // positive.
    Frame f{};
    if (const auto* box = valueOf(key->NextSiblingElement(), "frame"))
      std::sscanf(box->GetText(), "{{%d,%d},{%d,%d}}", &f.x, &f.y, &f.w, &f.h);
    frames[key->GetText()] = f;
  }
  return frames;
}

// Every property list that names frames, with its frames.
std::map<fs::path, std::map<std::string, Frame>> sheets() {
  std::map<fs::path, std::map<std::string, Frame>> all;
  for (const auto& entry : fs::recursive_directory_iterator(package))
    if (entry.path().extension() == ".plist")
      if (auto frames = framesOf(entry.path()); !frames.empty()) all[entry.path()] = std::move(frames);
  return all;
}

}  // namespace

TEST(Sheets, FramesLieApartInsideTheirPicture) {
  const auto all = sheets();
  // Without a sheet that must exist, an empty package would pass, as the loops would have nothing
  // to check.
  ASSERT_TRUE(all.count(package / "shareUI.plist"));
  for (const auto& [sheet, frames] : all) {
    const auto [width, height] = pictureSize(fs::path(sheet).replace_extension(".png"));
    for (const auto& [name, a] : frames) {
      EXPECT_TRUE(a.w > 0 && a.h > 0 && a.x >= 0 && a.y >= 0 && a.x + a.w <= width && a.y + a.h <= height) << name;
      // Starting after the frame's own name compares each pair once and no frame with itself.
      for (auto next = frames.upper_bound(name); next != frames.end(); ++next) {
        const Frame& b = next->second;
        // Frames may touch: one from x 0 with width 10 and one from x 10 pass, as 10 <= 10.
        EXPECT_TRUE(a.x + a.w <= b.x || b.x + b.w <= a.x || a.y + a.h <= b.y || b.y + b.h <= a.y)
            << name << ' ' << next->first;
      }
    }
  }
}

TEST(Captions, EachHasItsPicture) {
  std::map<std::string, Frame> frames;
  for (auto& [sheet, some] : sheets()) frames.insert(some.begin(), some.end());
  std::ifstream in(package / "captions.csv");
  int count = 0;
  for (std::string line; std::getline(in, line);) {
    if (line.empty() || line[0] == '#') continue;
    // In a line without a comma, find gives npos and the whole line is the name.
    const std::string name = line.substr(0, line.find(','));
    EXPECT_TRUE(frames.count(name) || fs::exists(package / name)) << name;
    ++count;
  }
  // A missing list reads as no lines and fails here.
  EXPECT_GT(count, 200);
}
