// The pictures of the standard buttons, by ButtonKind and Caption.
#pragma once

struct ButtonPictures {  // an empty name: no picture of its own
  const char* normal = "";
  const char* pressed = "";
  const char* disabled = "";
  bool mirrored = false;  // the normal and the pressed one
};

struct CaptionPictures {
  const char* picture = "";
  const char* disabled = "";  // on the disabled picture; empty: the same
};

inline constexpr ButtonPictures buttonKinds[] = {
#define KIND(name, ...) {__VA_ARGS__},
#include "ui/ButtonKinds.inc"
};

inline constexpr CaptionPictures buttonCaptions[] = {
#define CAPTION(name, ...) {__VA_ARGS__},
#include "ui/Captions.inc"
};
