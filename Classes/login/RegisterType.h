// How the player came by an account of his own, as requests and the settings number it.
#pragma once

#include "engine/Settings.h"

namespace RegisterType {

enum { quick = 1, byName = 2 };  // without and with a name and a password

inline constexpr const char* key = "REGISTERTYPE";
inline int stored() { return engine::settings::getInt(key); }
inline void store(int type) { engine::settings::setInt(key, type); }

}  // namespace RegisterType
