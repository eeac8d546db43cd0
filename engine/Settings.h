// What the program remembers between runs: named values in one file of the writable folder.
#pragma once

#include <string>

namespace engine::settings {

bool getBool(const std::string& key, bool otherwise = false);
int getInt(const std::string& key, int otherwise = 0);
std::string getText(const std::string& key, const std::string& otherwise = {});
void setBool(const std::string& key, bool value);
void setInt(const std::string& key, int value);
void setText(const std::string& key, const std::string& value);
void remove(const std::string& key);
void flush();   // begins to write what changed, on a thread of its own: whole or not at all
void sync();    // the same, and waits until it is written: before the program may end
void reload();  // forgets what is in memory; for tests and restarts

}  // namespace engine::settings
