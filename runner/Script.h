// Play scripts: one step a line, a command with its arguments. Texts with spaces stand in double quotes, "\n" in them
// is a line feed, "#" begins a comment. The commands are a table; whoever owns what a command drives adds it:
//
//   script::commands()["server"] = [](const script::Arguments& words) { server.next(words.at(0)); };
//
// A handler that throws fails the step.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "runner/App.h"

namespace script {

using Arguments = std::vector<std::string>;
using Handler = std::function<void(const Arguments&)>;
std::map<std::string, Handler>& commands();

// Plays the script with a started program; `step` runs one frame. Ends in one sheet of all its pictures. False, with
// all that is known printed, when a step fails.
bool play(const Options& options, App& app, std::function<void()> step);

Arguments split(const std::string& line);  // throws when a quote is open

}  // namespace script
