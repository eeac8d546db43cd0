// Decoding and encoding pictures.
#include <csetjmp>
#include <cstdio>
// clang-format off
#include <jpeglib.h>  // needs what stands above
#include <jerror.h>
// clang-format on
#include <png.h>

#include "engine/Decoding.h"
#include "engine/Texture.h"

namespace engine {
namespace {

constexpr int maxScans = 200;  // a progressive JPEG may ask for any number of passes over a large picture

bool usable(unsigned width, unsigned height) {
  return width > 0 && height > 0 && width <= maxPictureSide && height <= maxPictureSide;
}

// libjpeg's error handler, with a place to jump to: the library doesn't expect error_exit to
// return, and its standard version ends the program. The cast in of() holds because err points to
// one of these.
struct JpegErrors : jpeg_error_mgr {
  jmp_buf fail;
  static JpegErrors& of(j_common_ptr jpeg) { return *static_cast<JpegErrors*>(jpeg->err); }
  static void stop(j_common_ptr jpeg) { std::longjmp(of(jpeg).fail, 1); }
  // The library fills up what a cut file lacks and only warns.
  static void message(j_common_ptr jpeg, int) {
    if (jpeg->err->msg_code == JWRN_JPEG_EOF || jpeg->err->msg_code == JWRN_HIT_MARKER) stop(jpeg);
  }
  static void progress(j_common_ptr jpeg) {
    if (jpeg->is_decompressor && reinterpret_cast<j_decompress_ptr>(jpeg)->input_scan_number > maxScans) stop(jpeg);
  }
  JpegErrors() {
    jpeg_std_error(this);
    error_exit = stop;
    emit_message = message;
    output_message = [](j_common_ptr) {};
  }
};

enum class Want { sides, pixels };

bool isJpeg(std::string_view file) { return file.starts_with("\xFF\xD8"); }

// An error in the library jumps back to setjmp, which then returns 1. Such a jump skips
// destructors, so whatever has one lives in decodeJpeg(), and the locals here are plain values. On
// false the image may be half filled.
bool readJpeg(jpeg_decompress_struct& jpeg, JpegErrors& errors, std::string_view bytes, Image& image, Want want) {
  if (setjmp(errors.fail)) return false;
  jpeg_mem_src(&jpeg, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
  jpeg_read_header(&jpeg, TRUE);
  // Checked before memory for the pixels is taken, so that a small file can't demand a huge
  // picture.
  if (!usable(jpeg.image_width, jpeg.image_height)) return false;
  image.width = static_cast<int>(jpeg.image_width), image.height = static_cast<int>(jpeg.image_height);
  if (want == Want::sides) return true;
  // The library sets the fourth byte to 255, so the pixels are opaque and need no premultiplying.
  jpeg.out_color_space = JCS_EXT_RGBA;
  jpeg_start_decompress(&jpeg);
  const size_t stride = size_t{jpeg.output_width} * 4;
  // Uses the memory of the passed room again where it is large enough.
  image.pixels.resize(stride * jpeg.output_height);
  while (jpeg.output_scanline < jpeg.output_height) {
    JSAMPROW row = image.pixels.data() + stride * jpeg.output_scanline;
    jpeg_read_scanlines(&jpeg, &row, 1);
  }
  jpeg_finish_decompress(&jpeg);
  return true;
}

Image decodeJpeg(std::string_view bytes, Want want, std::vector<uint8_t> room = {}) {
  Image image{0, 0, std::move(room)};
  JpegErrors errors;
  jpeg_progress_mgr progress{};
  progress.progress_monitor = JpegErrors::progress;
  jpeg_decompress_struct jpeg{};
  // err must be set before the creation, which reports through it; progress only after, as the
  // creation clears the rest of the struct.
  jpeg.err = &errors;
  jpeg_create_decompress(&jpeg);
  jpeg.progress = &progress;
  const bool whole = readJpeg(jpeg, errors, bytes, image, want);
  jpeg_destroy_decompress(&jpeg);
  return whole ? std::move(image) : Image();
}

}  // namespace

Image decodePicture(std::string_view file, std::vector<uint8_t> room) {
  return isJpeg(file) ? decodeJpeg(file, Want::pixels, std::move(room)) : decodePng(file, std::move(room));
}

Image measurePicture(std::string_view file) { return isJpeg(file) ? decodeJpeg(file, Want::sides) : measurePng(file); }

Image Image::decode(std::string_view bytes) { return decodePicture(bytes, {}); }

// Pixels are premultiplied, PNG wants them straight. With alpha 128 a red of 64 becomes 64 * 255 /
// 128 = 127. Alpha 0 would divide by zero and 255 changes nothing, so both are skipped; the limit
// of 255 catches colours larger than their alpha.
std::string Image::encodePng() const {
  std::vector<uint8_t> straight = pixels;
  for (size_t i = 0; i < straight.size(); i += 4) {
    const int alpha = straight[i + 3];
    if (alpha == 0 || alpha == 255) continue;
    for (size_t k = i; k < i + 3; ++k) straight[k] = static_cast<uint8_t>(std::min(255, straight[k] * 255 / alpha));
  }
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  png.width = static_cast<png_uint_32>(width), png.height = static_cast<png_uint_32>(height);
  png.format = PNG_FORMAT_RGBA;
  // An upper bound; writing sets size to the bytes really used, and the rest is cut off.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
  std::string bytes(size, '\0');
  if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, straight.data(), 0, nullptr)) return {};
  bytes.resize(size);
  return bytes;
}

std::string Image::encodeJpeg(int quality) const {
  if (!*this) return {};
  JpegErrors errors;
  jpeg_compress_struct jpeg{};
  jpeg.err = &errors;
  unsigned char* buffer = nullptr;
  unsigned long size = 0;
  if (setjmp(errors.fail)) {
    jpeg_destroy_compress(&jpeg);  // out of memory; whose the buffer is now, the library doesn't say
    return {};
  }
  jpeg_create_compress(&jpeg);
  jpeg_mem_dest(&jpeg, &buffer, &size);
  jpeg.image_width = static_cast<JDIMENSION>(width), jpeg.image_height = static_cast<JDIMENSION>(height);
  jpeg.input_components = 4;
  // The fourth byte is ignored, so translucent pixels look as if on black: white at alpha 128 is
  // stored as 128, 128, 128 and comes out grey.
  jpeg.in_color_space = JCS_EXT_RGBX;
  jpeg_set_defaults(&jpeg);
  jpeg_set_quality(&jpeg, quality, TRUE);
  jpeg_start_compress(&jpeg, TRUE);
  while (jpeg.next_scanline < jpeg.image_height) {
    JSAMPROW row = const_cast<uint8_t*>(pixels.data()) + size_t{jpeg.next_scanline} * jpeg.image_width * 4;
    jpeg_write_scanlines(&jpeg, &row, 1);
  }
  // Only now are buffer and size final.
  jpeg_finish_compress(&jpeg);
  jpeg_destroy_compress(&jpeg);
  std::string bytes(reinterpret_cast<char*>(buffer), size);
  std::free(buffer);
  return bytes;
}

}  // namespace engine
