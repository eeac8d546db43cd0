// The package is a set of jobs, one an output file. A job runs only when its recipe (the text that says all about
// its contents) differs from that of the last run, so adding a picture is adding a line to a list in resources/.
#pragma once

#include <functional>
#include <string>
#include <vector>

struct Job {
  std::string output;                                 // relative to the package, "props/D_yinbi_01.png"
  std::string recipe;                                 // whatever the contents depend on
  std::function<void(const std::string& path)> make;  // writes the file; throws std::exception on failure
};

// A maker reads its lists below `resources` and returns its jobs. Each stands in a .cpp of its own in tools/.
using Jobs = std::vector<Job>;
Jobs pictureJobs(const std::string& resources);   // pictures and sprite sheets
Jobs particleJobs(const std::string& resources);  // particle systems
Jobs fontJobs(const std::string& resources);      // fonts with their licences, bitmap fonts
Jobs soundJobs(const std::string& resources);     // music, effects, videos
Jobs tableJobs(const std::string& resources);     // ConfigFile/*.csv

// A contact sheet of the pictures whose name contains `filter`, straight from the lists.
void showPictures(const std::string& resources, const std::string& filter, const std::string& output);

// These throw when a file can't be read or written.
std::string readText(const std::string& path);
std::vector<std::string> linesOf(const std::string& path);  // of a list, without remarks and empty lines
void writeText(const std::string& path, const std::string& text);
std::vector<std::string> filesBelow(const std::string& folder, const std::string& ending);  // sorted
