// Pictures in the graphics memory, each file once.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Object.h"

namespace engine {

// Decoded pixels: premultiplied RGBA, top row first.
struct Image {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;
  explicit operator bool() const { return width > 0; }
  static Image decode(std::string_view bytes);  // PNG or JPEG by contents; empty when it is neither or damaged
  std::string encodePng() const;
  std::string encodeJpeg(int quality = 90) const;  // on black where it is transparent
};

class Texture : public Object {
 public:
  explicit Texture(Image image, std::string file = {});  // reads the file again when the GL context was lost
  Texture(int width, int height);                        // transparent
  ~Texture() override;
  Size size() const { return {static_cast<float>(width_), static_cast<float>(height_)}; }
  int width() const { return width_; }
  int height() const { return height_; }
  const std::string& name() const { return name_; }  // the file it came from

  // How a rectangle larger than the picture is filled. Shared by all sprites of the texture.
  enum class Wrap { clamp, repeat };
  void setWrap(Wrap horizontal, Wrap vertical) { wrapX_ = horizontal, wrapY_ = vertical; }
  Wrap wrapX() const { return wrapX_; }
  Wrap wrapY() const { return wrapY_; }
  void setSmooth(bool smooth);  // linear filtering, the default

  void update(int x, int y, int width, int height, const uint8_t* rgba);  // replaces a part (glyph atlas)
  unsigned handle() const;  // brings the pixels to the GL context when they are not there yet

 private:
  size_t bytes() const { return size_t{4} * width_ * height_; }
  int width_, height_;
  std::string name_;
  Wrap wrapX_ = Wrap::clamp, wrapY_ = Wrap::clamp;
  bool smooth_ = true;
  mutable std::vector<uint8_t> pixels_;  // kept for the next GL context unless there is a file
  mutable unsigned handle_ = 0, context_ = 0;
};

// A named part of a sheet. Trimmed frames know their full size; rotated ones lie on their side in the sheet.
struct SpriteFrame : Object {
  std::string name;
  Ref<Texture> texture;
  Rect rect;  // in texture pixels from the top left, as it would stand upright
  bool rotated = false;
  Size fullSize;  // untrimmed
  Vec2 offset;    // of the trimmed part's centre from the full one's, y up
};

namespace textures {

Texture* load(const std::string& file);   // null and one log line when it is missing or damaged; asked again: silent
void readAhead(const std::string& file);  // decodes it on a thread of its own, for the load() that wants it soon
Texture* find(const std::string& key);    // only what is loaded
void add(const std::string& key, Texture* texture);
void remove(const std::string& key);
void removeUnused();  // those that only the cache still holds
void clear();         // everything, sheets included

// Sheets: a plist of frames beside its picture. Loading one twice is harmless.
bool loadSheet(const std::string& plist);
void unloadSheet(const std::string& plist);
SpriteFrame* frame(const std::string& name);  // null when no loaded sheet has it

// A new GL context took the place of the old one: what lived there is made anew when it is next used, pictures from
// their files. The number tells contexts apart.
void contextChanged();
unsigned context();

}  // namespace textures
}  // namespace engine
