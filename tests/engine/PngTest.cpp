/*
 * Checks the decoder of Image against libpng: encode() turns raw samples into a file, and the
 * decoded result must equal the same samples with their colours multiplied by alpha. The kinds of
 * colour, filters, interlacing and depths are tried in combination. Two further tests alter or
 * exchange the header, so that the sizes it gives disagree with the data behind it.
 */
#include <png.h>

#include <random>

#include "engine/PictureTest.h"

using namespace engine;

namespace {

constexpr int width = 37, height = 23;

// `samples` as a file, written by libpng.
std::string encode(std::vector<uint8_t> samples, int colours, int filters, int interlacing, int depth = 8,
                   int rows = height) {
  std::string file;
  png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
  png_infop info = png_create_info_struct(png);
  // libpng hands the file over piece by piece; its user pointer is the string that collects them.
  const auto append = [](png_structp png, png_bytep bytes, size_t size) {
    static_cast<std::string*>(png_get_io_ptr(png))->append(bytes, bytes + size);
  };
  png_set_write_fn(png, &file, append, nullptr);
  png_set_compression_buffer_size(png, 256);  // many chunks
  png_set_IHDR(png, info, width, rows, depth, colours, interlacing, 0, 0);
  png_set_filter(png, 0, filters);
  std::vector<png_bytep> places;
  // The row length follows from the total, whatever the channels and depth: 3 * 37 * 23 bytes in
  // 23 rows make 111 a row. `rows` changes only how many of them are declared and written.
  for (int y = 0; y < height; ++y) places.push_back(&samples[y * samples.size() / height]);
  png_set_rows(png, info, places.data());
  png_write_png(png, info, PNG_TRANSFORM_IDENTITY, nullptr);
  png_destroy_write_struct(&png, &info);
  return file;
}

TEST(Png, EveryFilterAndKindGivesThePixelsThatWereWritten) {
  std::mt19937 random(1);
  for (const int colours : {PNG_COLOR_TYPE_RGBA, PNG_COLOR_TYPE_RGB, PNG_COLOR_TYPE_GRAY}) {
    std::vector<uint8_t> samples, premultiplied;
    for (int i = 0; i < width * height; ++i) {
      // Few different values in the upper half, so that the neighbours of a pixel are often equally near.
      const auto any = [&] { return static_cast<uint8_t>(i < width * height / 2 ? random() % 4 * 85 : random()); };
      std::vector<uint8_t> pixel{any(), any(), any(), any()};
      // Kinds without alpha decode as opaque, and grey as three equal parts, so the expected pixel
      // is adjusted before it is stored.
      if (colours != PNG_COLOR_TYPE_RGBA) pixel[3] = 255;
      if (colours == PNG_COLOR_TYPE_GRAY) pixel[1] = pixel[2] = pixel[0];
      const int channels = colours == PNG_COLOR_TYPE_RGBA ? 4 : colours == PNG_COLOR_TYPE_RGB ? 3 : 1;
      samples.insert(samples.end(), pixel.begin(), pixel.begin() + channels);
      // Rounded to the nearest: 170 at alpha 85 gives 56.67 and so 57.
      for (int part : {0, 1, 2}) premultiplied.push_back(std::lround(pixel[part] * pixel[3] / 255.));
      premultiplied.push_back(pixel[3]);
    }
    for (const int filters :
         {PNG_FILTER_NONE, PNG_FILTER_SUB, PNG_FILTER_UP, PNG_FILTER_AVG, PNG_FILTER_PAETH, PNG_ALL_FILTERS})
      for (const int interlacing : {PNG_INTERLACE_NONE, PNG_INTERLACE_ADAM7}) {
        const Image image = Image::decode(encode(samples, colours, filters, interlacing));
        EXPECT_EQ(image.width, width);
        EXPECT_TRUE(image.pixels == premultiplied) << colours << " " << filters << " " << interlacing;
      }
    std::vector<uint8_t> twice;  // 16 bits a part, of the same value
    // A byte written twice is 257 times its value, just as 65535 is 257 times 255. Reduced to 8
    // bits it is the same sample again, so the expected pixels still hold.
    for (const uint8_t sample : samples) twice.insert(twice.end(), 2, sample);
    for (const int interlacing : {PNG_INTERLACE_NONE, PNG_INTERLACE_ADAM7})
      EXPECT_TRUE(Image::decode(encode(twice, colours, PNG_ALL_FILTERS, interlacing, 16)).pixels == premultiplied)
          << colours << " " << interlacing;
  }
}

TEST(Png, SidesThatDoNotFitTheDataAreRefused) {
  const std::string file = encode(std::vector<uint8_t>(3 * width * height, 4), PNG_COLOR_TYPE_RGB, PNG_FILTER_NONE, 0);
  // The untouched file must decode, or the refusals below would prove nothing.
  ASSERT_TRUE(Image::decode(file));
  // After 8 bytes of signature and 8 of chunk length and type, the width takes bytes 16 to 19 and
  // the height 20 to 23, highest byte first.
  constexpr size_t lowByteOfWidth = 19, lowByteOfHeight = 23;
  for (const size_t at : {lowByteOfWidth, lowByteOfHeight})
    for (const char side : {0, 1, 22, 24, 127}) EXPECT_FALSE(Image::decode(std::string(file).replace(at, 1, 1, side)));
}

TEST(Png, RowsBeyondTheLastAreIgnored) {
  // The signature of 8 bytes and the header chunk of 25: length 4, type 4, content 13, checksum 4.
  constexpr size_t headerEnd = 33;
  const std::vector<uint8_t> samples(3 * width * height, 4);
  const std::string whole = encode(samples, PNG_COLOR_TYPE_RGB, PNG_FILTER_NONE, 0);
  const std::string header = encode(samples, PNG_COLOR_TYPE_RGB, PNG_FILTER_NONE, 0, 8, height - 1);
  // A valid header for 22 rows in front of the data of 23.
  const Image image = Image::decode(header.substr(0, headerEnd) + whole.substr(headerEnd));
  EXPECT_EQ(image.height, height - 1);
  std::vector<uint8_t> expected = Image::decode(whole).pixels;
  // Cuts off the last row: 4 * 37 * 22 = 3256 bytes remain.
  expected.resize(4 * width * (height - 1));
  EXPECT_TRUE(image.pixels == expected);
}

}  // namespace
