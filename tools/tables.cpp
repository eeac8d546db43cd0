// The tables of resources/tables/ go into the package as they are.
#include <filesystem>

#include "job.h"

Jobs tableJobs(const std::string& resources) {
  Jobs jobs;
  for (const auto& file : filesBelow(resources + "/tables", ".csv")) {
    const std::string text = readText(file);
    jobs.push_back({"ConfigFile/" + std::filesystem::path(file).filename().string(), text,
                    [text](const std::string& path) { writeText(path, text); }});
  }
  return jobs;
}
