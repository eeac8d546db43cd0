// The tables that the server has sent: NN.csv in the writable folder. Each has a checksum in the settings, so that one
// that was damaged since, or written by another copy of the game, doesn't count.
#pragma once

#include <string>

std::string storedTablePath(const std::string& id);
bool storeTable(const std::string& id, const std::string& bytes);
bool hasStoredTable(const std::string& id);
bool hasCheckedTable(const std::string& id);  // only one from before there were checksums is stored without
