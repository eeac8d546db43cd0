// The configuration tables that the server hands out: those of the package, and newer ones.
#pragma once

#include <map>
#include <string>

#include "protos/User.pb.h"

namespace server {

void listTables(UserResponse& login);  // all of them with their versions

// What the server itself needs to know of a packaged table: its rows by id, each with its cells by column (1, 2, …).
using Cells = std::map<int, std::string>;
const std::map<int, Cells>& rowsOf(int table);
int number(const Cells& cells, int column);  // 0 when there is none

}  // namespace server
