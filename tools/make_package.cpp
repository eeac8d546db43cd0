// make_package RESOURCES PACKAGE: brings the package up to date and removes files that no list names any more.
// make_package RESOURCES --show TEXT OUT.png: draws the pictures with TEXT in their name side by side.
#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <mutex>
#include <set>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "job.h"

namespace fs = std::filesystem;

// Binary mode keeps line ends as they are, since some of these texts are copied to the package or
// hashed. An empty file gives an empty string.
std::string readText(const std::string& path) {
  std::ifstream in(path, std::ios::binary);
  if (!in) throw std::runtime_error("cannot read " + path);
  std::ostringstream text;
  text << in.rdbuf();
  return text.str();
}

void writeText(const std::string& path, const std::string& text) {
  std::ofstream out(path, std::ios::binary);
  // The flush is part of the test: without it a full disk might show only in the destructor, which
  // reports nothing.
  if (!(out << text).flush()) throw std::runtime_error("cannot write " + path);
}

std::vector<std::string> linesOf(const std::string& path) {
  std::vector<std::string> lines;
  std::istringstream in(readText(path));
  // Lines keep their leading spaces, by which the sound lists tell the further lines of an entry
  // from its first.
  for (std::string line; std::getline(in, line);)
    if (const size_t first = line.find_first_not_of(' '); first != std::string::npos && line[first] != '#')
      lines.push_back(line);
  return lines;
}

std::vector<std::string> filesBelow(const std::string& folder, const std::string& ending) {
  std::vector<std::string> found;
  if (fs::exists(folder))
    for (const auto& entry : fs::recursive_directory_iterator(folder))
      if (entry.is_regular_file() && entry.path().string().ends_with(ending)) found.push_back(entry.path().string());
  // Directory order is unspecified, and some of these files are joined into recipes, so without
  // sorting a job could fall due with nothing changed.
  std::sort(found.begin(), found.end());
  return found;
}

namespace {

// The record of the last run: output and the hash of its recipe, one a line.
using Record = std::map<std::string, std::string>;

Record readRecord(const fs::path& path) {
  Record record;
  std::ifstream in(path);
  // The hash comes first so that the rest of the line, spaces included, is the output. A missing
  // record reads as empty, which makes the whole package due.
  for (std::string hash, output; in >> hash && std::getline(in >> std::ws, output);) record[output] = hash;
  return record;
}

void writeRecord(const fs::path& path, const Record& record) {
  std::string text;
  for (const auto& [output, hash] : record) text += hash + ' ' + output + '\n';
  const std::string fresh = path.string() + ".new";
  writeText(fresh, text);
  // Renaming a finished file means that a run broken off while writing leaves the old record
  // whole.
  fs::rename(fresh, path);
}

std::string hashOf(const std::string& text) {
  uint64_t hash = 14695981039346656037u;
  for (unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
  char digits[17];
  std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(hash));
  return digits;
}

}  // namespace

int main(int argc, char** argv) try {
  if (argc == 5 && std::string(argv[2]) == "--show") return showPictures(argv[1], argv[3], argv[4]), 0;
  if (argc != 3) {
    std::fprintf(stderr, "usage: make_package RESOURCES PACKAGE | make_package RESOURCES --show TEXT OUT.png\n");
    return 2;
  }
  const std::string resources = argv[1];
  const fs::path package = argv[2], recordPath = package / ".record";
  fs::create_directories(package);

  Jobs jobs;
  for (auto maker : {pictureJobs, particleJobs, fontJobs, soundJobs, tableJobs})
    for (auto& job : maker(resources)) jobs.push_back(std::move(job));

  const Record before = readRecord(recordPath);
  Record after;
  // These point into `jobs`, which must not grow or move from here on.
  std::vector<const Job*> due;
  for (const auto& job : jobs) {
    const std::string hash = hashOf(job.recipe);
    // Two jobs with one output could write the same file at once from two threads, so the run
    // stops before making anything.
    if (!after.emplace(job.output, hash).second) {
      std::fprintf(stderr, "%s is made twice\n", job.output.c_str());
      return 1;
    }
    const auto old = before.find(job.output);
    if (old == before.end() || old->second != hash || !fs::exists(package / job.output)) due.push_back(&job);
  }

  std::atomic<size_t> next = 0, failed = 0;
  std::mutex lock;
  auto work = [&] {
    // The atomic increment hands each index to one worker; a worker leaves once its index is past
    // the end.
    for (size_t i; (i = next++) < due.size();) {
      const Job& job = *due[i];
      const fs::path path = package / job.output;
      try {
        fs::create_directories(path.parent_path());
        job.make(path.string());
      } catch (const std::exception& error) {
        // The lock guards `after` as well as the messages. Erasing the output from the record
        // makes the job due again next time, and the half-written file goes too.
        std::lock_guard guard(lock);
        std::fprintf(stderr, "%s: %s\n", job.output.c_str(), error.what());
        after.erase(job.output);
        fs::remove(path);
        ++failed;
      }
    }
  };
  std::vector<std::thread> workers;
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) workers.emplace_back(work);
  for (auto& worker : workers) worker.join();

  // Looks only at outputs of the last record, so a file that was put into the package by hand
  // stays.
  for (const auto& [output, hash] : before)
    if (!after.count(output)) fs::remove(package / output);
  if (!due.empty() || before != after) writeRecord(recordPath, after);
  std::printf("package: %zu files, %zu made, %zu failed\n", jobs.size(), due.size() - failed, failed.load());
  return failed ? 1 : 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "package: %s\n", error.what());
  return 1;
}
