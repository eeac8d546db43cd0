// A screen decodes its pictures in the frame in which it opens, so the usual kind of file (8-bit colour, row after row)
// is read here, in half the time that libpng takes. libpng reads all other kinds, and odd files.
#include <libdeflate.h>
#include <png.h>

#include <csetjmp>
#include <cstring>

#include "engine/Decoding.h"

namespace engine {
namespace {

constexpr std::string_view signature = "\x89PNG\r\n\x1A\n";
constexpr size_t headerEnd = 33;  // of the first chunk, which gives the sides and the kind

unsigned numberAt(std::string_view bytes, size_t at) {
  return png_get_uint_32(reinterpret_cast<png_const_bytep>(bytes.data() + at));
}

struct Chunk {
  std::string_view name, data, whole;
};

// Only the chunks that make the picture. libpng would unpack the others too, and they may swell without bounds.
std::vector<Chunk> essenceOf(std::string_view file) {
  constexpr size_t frame = 12;  // of a chunk: length, name and check sum
  std::vector<Chunk> kept;
  for (file.remove_prefix(signature.size()); file.size() >= frame;) {
    const size_t length = numberAt(file, 0);
    if (length > file.size() - frame) break;
    for (const std::string_view name : {"IHDR", "PLTE", "tRNS", "IDAT", "IEND"})
      if (file.substr(4, 4) == name) kept.push_back({name, file.substr(8, length), file.substr(0, frame + length)});
    file.remove_prefix(frame + length);
  }
  return kept;
}

// The four parts of a pixel are computed at once.
using Bytes = uint8_t __attribute__((vector_size(4)));
using Pixel = int16_t __attribute__((vector_size(8)));

Pixel pixelAt(const uint8_t* place) {
  Bytes bytes;
  std::memcpy(&bytes, place, sizeof bytes);
  return __builtin_convertvector(bytes, Pixel);
}

void store(Pixel pixel, uint8_t* place) {
  const auto bytes = __builtin_convertvector(pixel, Bytes);
  std::memcpy(place, &bytes, sizeof bytes);
}

void premultiply(std::vector<uint8_t>& pixels) {
  using Wide = uint16_t __attribute__((vector_size(8)));
  for (uint8_t *pixel = pixels.data(), *end = pixel + pixels.size(); pixel != end; pixel += 4) {
    const uint16_t alpha = pixel[3];
    if (alpha == 255) continue;
    store(Pixel((Wide(pixelAt(pixel)) * Wide{alpha, alpha, alpha, 255} + 127) / 255), pixel);
  }
}

// The neighbour that is nearest to left + up - corner.
Pixel paeth(Pixel left, Pixel up, Pixel corner) {
  const auto distance = [](Pixel difference) { return __builtin_elementwise_abs(difference); };
  const Pixel toLeft = distance(up - corner), toUp = distance(left - corner);
  const Pixel toCorner = distance(left + up - corner - corner);
  return toLeft <= __builtin_elementwise_min(toUp, toCorner) ? left : toUp <= toCorner ? up : corner;
}

// A stored row names a filter and gives each pixel as the difference from what that filter predicts. Reads one byte
// beyond a row without alpha. False for an unknown filter.
bool restoreRow(const uint8_t* stored, int channels, int width, const uint8_t* above, uint8_t* row) {
  const auto restore = [=](auto predict) {
    const Pixel opaque = channels == 3 ? Pixel{0, 0, 0, 255} : Pixel{};
    Pixel left{}, corner{};
    for (int x = 0; x < width; ++x) {
      const Pixel up = pixelAt(above + 4 * x);
      left = (pixelAt(stored + 1 + channels * x) + predict(left, up, corner)) & 255;
      corner = up;
      store(left | opaque, row + 4 * x);
    }
    return true;
  };
  switch (stored[0]) {
    case PNG_FILTER_VALUE_NONE:
      return restore([](Pixel, Pixel, Pixel) { return Pixel{}; });
    case PNG_FILTER_VALUE_SUB:
      return restore([](Pixel left, Pixel, Pixel) { return left; });
    case PNG_FILTER_VALUE_UP:
      return restore([](Pixel, Pixel up, Pixel) { return up; });
    case PNG_FILTER_VALUE_AVG:
      return restore([](Pixel left, Pixel up, Pixel) { return (left + up) >> 1; });
    case PNG_FILTER_VALUE_PAETH:
      return restore([](Pixel left, Pixel up, Pixel corner) { return paeth(left, up, corner); });
    default:
      return false;
  }
}

// False unless `packed` holds exactly `size` bytes.
bool unpack(std::string_view packed, uint8_t* bytes, size_t size) {
  const std::unique_ptr<libdeflate_decompressor, decltype(&libdeflate_free_decompressor)> unpacker(
      libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
  return unpacker && libdeflate_zlib_decompress(unpacker.get(), packed.data(), packed.size(), bytes, size, nullptr) ==
                         LIBDEFLATE_SUCCESS;
}

// 3 or 4 for the usual kind of file, else 0.
int usualChannels(const std::vector<Chunk>& chunks) {
  using namespace std::string_view_literals;
  if (std::ranges::find(chunks, "tRNS"sv, &Chunk::name) != chunks.end()) return 0;
  const std::string_view kind = chunks.front().data.substr(8);  // depth, colours, packing, filters, interlacing
  return kind == "\x08\x02\0\0\0"sv ? 3 : kind == "\x08\x06\0\0\0"sv ? 4 : 0;
}

bool readUsual(const std::vector<Chunk>& chunks, int channels, Image& image) {
  std::string packed;
  for (const Chunk& chunk : chunks)
    if (chunk.name == "IDAT") packed += chunk.data;
  // The stored rows lie at the end of the picture's own memory, far enough ahead of the rows that they become.
  const size_t stride = size_t{4} * image.width, storedStride = 1 + size_t{1} * channels * image.width;
  const size_t size = stride * image.height, storedSize = storedStride * image.height;
  image.pixels.resize(size + stride + image.height + 1);
  uint8_t* stored = &image.pixels.back() - storedSize;
  if (!unpack(packed, stored, storedSize)) return false;
  const std::vector<uint8_t> nothing(stride);
  for (int y = 0; y < image.height; ++y) {
    uint8_t* row = &image.pixels[stride * y];
    if (!restoreRow(stored + storedStride * y, channels, image.width, y ? row - stride : nothing.data(), row))
      return false;
  }
  image.pixels.resize(size);
  return true;
}

void takeBytes(png_structp png, png_bytep bytes, size_t size) {
  auto& file = *static_cast<std::string_view*>(png_get_io_ptr(png));
  if (size > file.size()) png_error(png, "");
  std::memcpy(bytes, file.data(), size);
  file.remove_prefix(size);
}

bool readRows(png_structp png, png_infop info, Image& image) {
  if (setjmp(png_jmpbuf(png))) return false;
  png_read_info(png, info);
  png_set_expand(png);
  png_set_scale_16(png);
  png_set_gray_to_rgb(png);
  png_set_add_alpha(png, 255, PNG_FILLER_AFTER);
  const int passes = png_set_interlace_handling(png);
  png_read_update_info(png, info);
  const size_t stride = size_t{4} * image.width;
  image.pixels.resize(stride * image.height);
  for (int pass = 0; pass < passes; ++pass)
    for (int y = 0; y < image.height; ++y) png_read_row(png, &image.pixels[stride * y], nullptr);
  return true;
}

bool readAnyKind(const std::vector<Chunk>& chunks, Image& image) {
  std::string file(signature);
  for (const Chunk& chunk : chunks) file += chunk.whole;
  std::string_view rest = file;
  png_structp png = png_create_read_struct(
      PNG_LIBPNG_VER_STRING, nullptr, [](png_structp png, png_const_charp) { png_longjmp(png, 1); },
      [](png_structp, png_const_charp) {});
  png_infop info = png_create_info_struct(png);
  png_set_read_fn(png, &rest, takeBytes);
  const bool whole = info && readRows(png, info, image);
  png_destroy_read_struct(&png, &info, nullptr);
  return whole;
}

}  // namespace

Image measurePng(std::string_view file) {
  if (!file.starts_with(signature) || file.size() < headerEnd || file.substr(12, 4) != "IHDR") return {};
  const unsigned length = numberAt(file, 8), width = numberAt(file, 16), height = numberAt(file, 20);
  if (length != 13 || width == 0 || height == 0 || width > maxPictureSide || height > maxPictureSide) return {};
  return {static_cast<int>(width), static_cast<int>(height), {}};
}

Image decodePng(std::string_view file, std::vector<uint8_t> room) {
  Image image = measurePng(file);
  if (!image) return {};
  image.pixels = std::move(room);
  const std::vector<Chunk> chunks = essenceOf(file);
  const int channels = usualChannels(chunks);
  const bool isRead = channels && readUsual(chunks, channels, image);
  if (!isRead && !readAnyKind(chunks, image)) return {};
  if (channels != 3) premultiply(image.pixels);
  return image;
}

}  // namespace engine
