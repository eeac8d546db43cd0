#include "app/NotBuiltYet.h"

#include "engine/Log.h"

void notBuiltYet(const char* operation) { engine::log("not built yet: %s", operation); }
