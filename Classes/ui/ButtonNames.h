// What a standard button looks like and what it says. A new one is a line in ButtonKinds.inc or Captions.inc, where
// each name stands beside its pictures.
#pragma once

enum class ButtonKind {
#define KIND(name, picture, ...) name,
#include "ui/ButtonKinds.inc"
};

enum class Caption {
#define CAPTION(name, picture, ...) name,
#include "ui/Captions.inc"
};
