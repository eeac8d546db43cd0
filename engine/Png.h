// Decoding PNG files, for Image and Texture.
#pragma once

#include "engine/Texture.h"

namespace engine {

constexpr unsigned maxPictureSide = 4096;  // what every graphics chip takes

// Empty when the file is damaged or the picture too large.
Image decodePng(std::string_view file);
Image measurePng(std::string_view file);  // the sides alone, without pixels; only the file's header is checked

}  // namespace engine
