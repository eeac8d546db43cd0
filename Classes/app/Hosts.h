// Where the web hosts of updates, server list and pictures are. The package names them in hosts.json; a setting of the
// same name goes before that.
#pragma once

#include <string>

std::string hostAddress(const std::string& name);  // "UPDATE_BASE_URL1"; "" when nobody names it
