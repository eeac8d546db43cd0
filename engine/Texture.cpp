/*
 * Brings pictures to the GL context when they are first needed, and shares them through one cache
 * keyed by file name. load() tries the cache, a picture read ahead, a mere measurement and at last
 * a full decode; handle() then uploads, reading the file again if it has no pixels. Textures
 * compare their own context number with the current one, so raising that number is enough to make
 * them upload again. Sheets hold their texture and frames, and unused pictures are dropped by age
 * once they exceed a budget.
 */
#include "engine/Texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstring>
#include <future>
#include <set>
#include <unordered_map>

#include "engine/Decoding.h"
#include "engine/Director.h"
#include "engine/Driver.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Plist.h"

namespace engine {
namespace {

// Starts at 1 while a texture's own number starts at 0, so a new texture counts as not uploaded.
unsigned contextNumber = 1;

Image readImage(const std::string& file, std::vector<uint8_t> room = {}) {
  return decodePicture(files::read(file).value_or(""), std::move(room));
}

// Pixels pass through this on their way to the graphics memory: a large block for each would riddle the heap with
// holes.
std::vector<uint8_t> spareRoom;
// In bytes; a picture of 1000 by 1000 just fits, at four bytes a pixel. Larger blocks are freed
// after use.
constexpr size_t mostSpareRoom = 4'000'000;

// Leaves the spare empty, so a second taker starts without a block until the first one is
// returned.
std::vector<uint8_t> takeRoom() { return std::move(spareRoom); }

// Clearing keeps the capacity but drops the contents, so the next user's resize() fills with zeros
// and no old pixels show through. Of the returned block and the spare, the roomier one stays.
void returnRoom(std::vector<uint8_t> room) {
  room.clear();
  if (room.capacity() > spareRoom.capacity() && room.capacity() <= mostSpareRoom) spareRoom = std::move(room);
}

}  // namespace

Texture::Texture(Image image, std::string file)
    : width_(image.width), height_(image.height), name_(std::move(file)), pixels_(std::move(image.pixels)) {}

Texture::Texture(int width, int height) : width_(std::max(1, width)), height_(std::max(1, height)) {}

// After a context change the old number may belong to another texture, so it is deleted only in
// the context that issued it.
Texture::~Texture() {
  if (handle_ && context_ == contextNumber) glDeleteTextures(1, &handle_);
}

// Uploads at most once for a context. Const because drawing code may call it on a shared texture;
// the members it changes are mutable.
unsigned Texture::handle() const {
  if (context_ == contextNumber) return handle_;
  // Must be worked out before pixels_ is filled below. True for a texture without a file whose
  // pixels exist nowhere else, such as one written by update(); the others give their block back
  // after the upload.
  const bool kept = !pixels_.empty() && name_.empty();
  if (pixels_.empty() && !name_.empty()) {
    Image image = readImage(name_, takeRoom());
    // Sprites have computed their rectangles from the old size, so a picture of another size is
    // not accepted. The texture then uploads as transparent in its old size.
    if (image.width == width_ && image.height == height_)
      pixels_ = std::move(image.pixels);
    else
      log("%s: the picture is no longer there", name_.c_str());
  }
  if (pixels_.empty()) pixels_ = takeRoom();
  // Leaves decoded pixels as they are and turns an empty block into transparent ones. GL reads
  // exactly this many bytes from the pointer.
  pixels_.resize(bytes());
  context_ = contextNumber;
  glGenTextures(1, &handle_);
  glBindTexture(GL_TEXTURE_2D, handle_);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width_, height_, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels_.data());
  const int filter = smooth_ ? GL_LINEAR : GL_NEAREST;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  // GLES2 samples textures whose sides are not powers of two only when they clamp and need no
  // mipmaps, so these settings suit whatever size a picture has.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  if (!kept) returnRoom(std::move(pixels_));
  return handle_;
}

void Texture::setSmooth(bool smooth) {
  if (smooth_ == smooth) return;
  smooth_ = smooth;
  // Not uploaded yet: handle() will set the filter from smooth_.
  if (context_ != contextNumber) return;
  glBindTexture(GL_TEXTURE_2D, handle_);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
}

// A rectangle that reaches outside the texture is ignored whole, not clipped. Without a file the
// change is also written to pixels_, so it survives a new context; with one it goes to GL alone.
// In a texture 256 wide, x 10 and y 2 begin at byte (2 * 256 + 10) * 4 = 2088.
void Texture::update(int x, int y, int width, int height, const uint8_t* rgba) {
  if (x < 0 || y < 0 || width <= 0 || height <= 0 || x + width > width_ || y + height > height_) return;
  if (name_.empty()) {
    pixels_.resize(bytes());
    for (int row = 0; row < height; ++row)
      std::memcpy(&pixels_[(size_t(y + row) * width_ + x) * 4], rgba + size_t(row) * width * 4, size_t(width) * 4);
  }
  if (context_ != contextNumber) return;
  glBindTexture(GL_TEXTURE_2D, handle_);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
}

namespace textures {
namespace {

// The reference here keeps the texture from counting as unused for as long as the sheet is loaded.
struct Sheet {
  std::string plist;
  Ref<Texture> texture;
  std::unordered_map<std::string, Ref<SpriteFrame>> frames;
};

// Pictures that nothing uses stay for the next screen that wants them, up to this many bytes.
constexpr size_t unusedBudget = 12'000'000;

struct Entry {
  Ref<Texture> texture;
  uint64_t lastUse = 0;
  // The one reference left is the cache's own.
  bool isUnused() const { return texture->references() == 1; }
  size_t bytes() const { return size_t{4} * texture->width() * texture->height(); }
};

struct Cache {
  std::unordered_map<std::string, Entry> textures;
  // Counts lookups and additions; lastUse takes its values from it, so age is an order of use and
  // not a time.
  uint64_t uses = 0;
  std::vector<Sheet> sheets;  // a frame of an earlier one wins
  std::unordered_map<std::string, std::future<Image>> ahead;
  std::set<std::string> complained;
};

Cache& cache() {
  static auto* instance = new Cache;
  return *instance;
}

void complain(const std::string& file, const char* fault) {
  reportMissing(file);
  // insert() reports true for a new name alone, so the log gets one line for a file however often
  // it is asked for.
  if (cache().complained.insert(file).second) log("%s: %s", file.c_str(), fault);
}

// Drops those that have been unused longest.
void keepBudget() {
  // Textures in use are stamped with the present count, so their age begins when they are last
  // seen in use here. With three unused pictures of 5,000,000 bytes, 15,000,000 exceeds the
  // budget; dropping the oldest leaves 10,000,000 and the loop stops.
  auto& textures = cache().textures;
  std::vector<decltype(textures.begin())> unused;
  size_t bytes = 0;
  for (auto entry = textures.begin(); entry != textures.end(); ++entry) {
    if (entry->second.isUnused())
      unused.push_back(entry), bytes += entry->second.bytes();
    else
      entry->second.lastUse = cache().uses;
  }
  if (bytes <= unusedBudget) return;
  std::ranges::sort(unused, {}, [](const auto& entry) { return entry->second.lastUse; });
  // Needs no check for the end: with the last one dropped, bytes is 0. Erasing from an
  // unordered_map leaves the iterators to other entries valid.
  for (auto oldest = unused.begin(); bytes > unusedBudget; ++oldest) {
    const Entry& entry = (*oldest)->second;
    bytes -= entry.bytes();
    entry.texture->retain();
    entry.texture->autorelease();  // whoever was given it in this frame may still use it
    textures.erase(*oldest);
  }
}

Image takeReadAhead(const std::string& file) {
  // Taken out of the map because a future can be read once. get() waits if the thread is still
  // decoding.
  auto entry = cache().ahead.extract(file);
  return entry ? entry.mapped().get() : Image();
}

// A picture of the package can be trusted to decode, so that waits until it is first drawn: the pictures of an
// animation come one by one instead of all in the frame that builds it, and those never shown take no memory.
Image measurePackaged(const std::string& file) {
  return measurePicture(files::read(files::packagePath() + file).value_or(""));
}

}  // namespace

void readAhead(const std::string& file) {
  if (!find(file) && !cache().ahead.contains(file))
    cache().ahead[file] = std::async(std::launch::async, [file] { return readImage(file); });
}

// Each step runs when the one before found nothing. A failure is not cached, so a file that turns
// up later is found by the next call.
Texture* load(const std::string& file) {
  if (Texture* known = find(file)) return known;
  Image image = takeReadAhead(file);
  if (!image) image = measurePackaged(file);
  if (!image) image = readImage(file);
  if (!image) {
    complain(file, files::exists(file) ? "damaged picture" : "no such picture");
    return nullptr;
  }
  auto* texture = make<Texture>(std::move(image), file);
  add(file, texture);
  return texture;
}

Texture* find(const std::string& key) {
  const auto found = cache().textures.find(key);
  if (found == cache().textures.end()) return nullptr;
  found->second.lastUse = ++cache().uses;
  return found->second.texture;
}

void add(const std::string& key, Texture* texture) {
  // Comes before the insertion, so the new texture is not itself weighed for dropping.
  keepBudget();
  cache().textures[key] = {texture, ++cache().uses};
}

void remove(const std::string& key) { cache().textures.erase(key); }

void removeUnused() {
  cache().ahead.clear();  // waits for their threads
  std::erase_if(cache().textures, [](const auto& entry) { return entry.second.isUnused(); });
}

// Sprites keep the textures they hold, but a later load() of the same file makes a second one.
void clear() { cache() = {}; }

bool loadSheet(const std::string& plist) {
  if (std::ranges::find(cache().sheets, plist, &Sheet::plist) != cache().sheets.end()) return true;
  const auto xml = files::read(plist);
  const Plist description = Plist::parse(xml.value_or(""));
  if (description["frames"].entries.empty()) {
    complain(plist, xml ? "damaged sheet" : "no such sheet");
    return false;
  }
  const std::string& picture = description["metadata"]["textureFileName"].text;
  // The picture lies beside the plist: "ui/a.plist" naming "b.png" loads "ui/b.png". If the name
  // is not accepted, the plist's own serves: "ui/a.png". Without a slash rfind() gives npos, and
  // adding 1 makes that 0, an empty folder.
  Sheet sheet{plist,
              load(files::isSafeName(picture) ? plist.substr(0, plist.rfind('/') + 1) + picture
                                              : plist.substr(0, plist.rfind('.')) + ".png"),
              {}};
  if (!sheet.texture) return false;
  if (Director::get().hasView()) sheet.texture->handle();  // now, not in the middle of an animation: sheets are large
  for (const auto& [name, entry] : description["frames"].entries) {
    auto* frame = make<SpriteFrame>();
    const auto rect = entry["frame"].numbers(4), offset = entry["offset"].numbers(2);
    const auto full = entry["sourceSize"].numbers(2);
    frame->name = name;
    frame->texture = sheet.texture;
    frame->rect = {rect[0], rect[1], rect[2], rect[3]};
    frame->rotated = entry["rotated"].isTrue();
    frame->offset = {offset[0], offset[1]};
    // Without a usable full size the frame counts as untrimmed.
    frame->fullSize = full[0] > 0 && full[1] > 0 ? Size{full[0], full[1]} : frame->rect.size();
    sheet.frames[name] = frame;
  }
  // Comes last, so frame() cannot find a half-built sheet, and a failed one is tried again when
  // next asked for.
  cache().sheets.push_back(std::move(sheet));
  return true;
}

void unloadSheet(const std::string& plist) {
  auto& sheets = cache().sheets;
  const auto sheet = std::ranges::find(sheets, plist, &Sheet::plist);
  if (sheet == sheets.end()) return;
  // Held here because the sheet's own reference goes with the erase. What then remains on an idle
  // texture is this one and the cache's, hence 2 below; a frame still in use holds one more, and
  // the texture stays cached.
  const Ref<Texture> texture = sheet->texture;
  sheets.erase(sheet);
  if (texture->references() == 2) remove(texture->name());  // nobody shows a frame of it
}

SpriteFrame* frame(const std::string& name) {
  for (const Sheet& sheet : cache().sheets)
    if (const auto found = sheet.frames.find(name); found != sheet.frames.end()) return found->second;
  return nullptr;
}

// Makes no GL call: textures find their number outdated at the next handle(), and the destructor
// leaves their old handles alone.
void contextChanged() { ++contextNumber; }

unsigned context() { return contextNumber; }

}  // namespace textures
}  // namespace engine
