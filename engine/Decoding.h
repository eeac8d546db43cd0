// Decoding picture files, for Image and Texture. The result is empty when a file is damaged or its picture too large.
#pragma once

#include "engine/Texture.h"

namespace engine {

constexpr unsigned maxPictureSide = 4096;  // what every graphics chip takes

// `room` is memory for the pixels; it grows where it is too small.
Image decodePicture(std::string_view file, std::vector<uint8_t> room);  // PNG or JPEG
Image decodePng(std::string_view file, std::vector<uint8_t> room);

// The sides alone, without pixels; only the file's header is checked.
Image measurePicture(std::string_view file);
Image measurePng(std::string_view file);

}  // namespace engine
