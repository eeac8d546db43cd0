// Fetches a zip archive and unpacks it into a folder, on a thread of its own. Its owner polls the state.
#pragma once

#include <memory>
#include <string>

namespace engine {

class ArchiveDownloader {
 public:
  // `versionUrl` is fetched first when given; failing that fails the whole.
  ArchiveDownloader(std::string packageUrl, std::string folder, std::string versionUrl = {});
  ArchiveDownloader(const ArchiveDownloader&) = delete;
  ~ArchiveDownloader();  // also while it works: the work ends by itself and touches nothing more
  void setPackageUrl(const std::string& url);
  void setFolder(const std::string& folder);
  void setVersionUrl(const std::string& url);

  void start();  // resets the state below
  bool isRunning() const;
  int percent() const;  // 0..100 of the download
  size_t downloadedBytes() const;
  size_t totalBytes() const;
  bool done() const;  // only when all files are in place and the worker has finished
  bool failed() const;
  std::string error() const;

 private:
  struct Job;
  std::string packageUrl_, folder_, versionUrl_;
  std::shared_ptr<Job> job_;
};

// Unpacks beside `folder` and moves the files in when all is whole. Refuses absolute paths, "..", backslashes, links,
// wrong checksums and archives beyond the caps; then nothing has changed.
bool unpackArchive(const std::string& archive, const std::string& folder, std::string* error = nullptr);

}  // namespace engine
