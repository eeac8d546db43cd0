// The configuration tables that the server hands out: those of the package, and newer ones.
#pragma once

#include "protos/User.pb.h"

namespace server {

void listTables(UserResponse& login);  // all of them with their versions

}  // namespace server
