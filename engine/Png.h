// Decoding PNG files, for Image::decode.
#pragma once

#include "engine/Texture.h"

namespace engine {

// Empty when the file is damaged or a side is longer than `maxSide`.
Image decodePng(std::string_view file, unsigned maxSide);

}  // namespace engine
