/*
 * Unpacks zip archives in a numbered folder beside the target and moves the files over only once
 * every entry has been checked and written. start() gives a detached worker a Job of its own; the
 * owner polls its atomics, while its lock orders giving up against moving in. The worker fetches
 * the version, then the package, unpacks, moves in and notes the files as installed. Problems
 * travel as exceptions up to Job::run() or unpackArchive(), which turn them into text.
 */
#include "engine/Archive.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zip.h>

#include <atomic>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>
#include <mutex>
#include <set>
#include <stdexcept>
#include <thread>
#include <vector>

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Installed.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

constexpr size_t maxArchiveBytes = 512u << 20;
constexpr size_t maxUnpackedBytes = 1024u << 20;
constexpr zip_int64_t maxEntries = 50000;
constexpr size_t maxVersionBytes = 1u << 20;

using GoOn = std::function<bool()>;

[[noreturn]] void fail(const std::string& why) { throw std::runtime_error(why); }

// A folder beside the target, so that moving in is a rename; gone afterwards.
class Workplace {
 public:
  explicit Workplace(const std::string& target) {
    // The added slash and parent_path() make "data/shop" and "data/shop/" both give
    // "data/shop.new".
    const std::string parent = (fs::path(target) / "").parent_path().string() + ".new";
    static std::mutex lock;
    static std::map<std::string, int> uses;
    std::lock_guard guard(lock);
    // Only the first use in this process clears the parent; a later one would delete the folders
    // of those still at work, so it just takes the next number.
    const int use = ++uses[parent];
    if (use == 1) files::remove(parent);  // what a killed program left
    path = parent + "/" + std::to_string(use);
    if (!files::makeFolders(path)) fail("can't make the folder " + path);
  }
  ~Workplace() {
    files::remove(path);
    std::error_code inUse;
    // Removes the parent only when it is empty; while another Workplace is in it, this fails and
    // the error is dropped.
    fs::remove(fs::path(path).parent_path(), inUse);
  }
  Workplace(const Workplace&) = delete;

  std::string path;
};

struct ZipClose {
  void operator()(zip_t* zip) const { zip_discard(zip); }
  void operator()(zip_file_t* file) const { zip_fclose(file); }
};
using Zip = std::unique_ptr<zip_t, ZipClose>;

bool isFolder(const std::string& name) { return name.ends_with('/'); }

// Folders, and files that are neither links nor devices, below the target. Gives the name in its shortest form, with a
// slash at the end of a folder's.
std::string checkEntry(zip_t* zip, zip_int64_t index) {
  const char* raw = zip_get_name(zip, index, 0);
  // Such a name may hold anything, also lines for the log.
  if (!raw || !files::isSafeName(raw)) fail("refused the name of entry " + std::to_string(index));
  const std::string name = fs::path(raw).lexically_normal();
  zip_uint8_t system = 0;
  zip_uint32_t attributes = 0;
  zip_file_get_external_attributes(zip, index, 0, &system, &attributes);
  // The upper 16 bits hold the Unix mode: 0xA1FF0000 gives 0xA1FF, whose type 0xA000 is a link and
  // gets refused. 0 means that no type was written.
  const mode_t kind = (attributes >> 16) & S_IFMT;
  if (system == ZIP_OPSYS_UNIX && kind != 0 && kind != S_IFREG && kind != S_IFDIR) fail("refused the link " + name);
  // "./" shrinks to ".", which without its slash would pass for a file.
  return name == "." ? "./" : name;
}

// What the entry says of itself; it may hold more.
size_t sizeOf(zip_t* zip, zip_int64_t index) {
  zip_stat_t entry;
  if (zip_stat_index(zip, index, 0, &entry) != 0) fail(zip_strerror(zip));
  return entry.size;
}

// The names of all entries, when what they say of themselves allows to unpack them.
std::vector<std::string> checkEntries(zip_t* zip) {
  const zip_int64_t count = zip_get_num_entries(zip, 0);
  if (count > maxEntries) fail("the archive holds too many files");
  std::vector<std::string> names;
  std::set<std::string> seen;
  size_t left = maxUnpackedBytes;
  for (zip_int64_t i = 0; i < count; ++i) {
    const std::string& name = names.emplace_back(checkEntry(zip, i));
    // Compared in the shortest form, so "a/b" and "a/./b" count as the same file. Folders may come
    // repeatedly.
    if (!isFolder(name) && !seen.insert(name).second) fail("the archive holds " + name + " twice");
    const size_t size = sizeOf(zip, i);
    // Compared before subtracting, since the unsigned rest would wrap around below 0.
    if (size > left) fail("the archive holds too much");
    left -= size;
  }
  return names;
}

// On the disk before anybody notes that it is installed.
bool sync(const std::string& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  const bool done = file >= 0 && fsync(file) == 0;
  if (file >= 0) close(file);
  return done;
}

// Reading to the end also compares the checksum.
void unpackEntry(zip_t* zip, zip_int64_t index, const std::string& path, const GoOn& goOn) {
  const std::unique_ptr<zip_file_t, ZipClose> entry(zip_fopen_index(zip, index, 0));
  if (!entry) fail(zip_strerror(zip));
  std::ofstream out(path, std::ios::binary);
  std::vector<char> bytes(64 << 10);
  // Bounds what is really written by the size that checkEntries() has counted, so a false size
  // can't get past the total.
  size_t left = sizeOf(zip, index);
  for (zip_int64_t got; (got = zip_fread(entry.get(), bytes.data(), bytes.size())) != 0;) {
    if (got < 0) fail(zip_file_strerror(entry.get()));
    if (static_cast<size_t>(got) > left) fail("the archive holds more than it says");
    if (!goOn()) fail("given up");
    left -= got;
    out.write(bytes.data(), got);
  }
  // Failed writes in the loop only mark the stream; closing flushes the rest, and then one look
  // covers all. sync() must come after, or it would miss bytes still in the buffer.
  out.close();
  if (!out || !sync(path)) fail(std::strerror(errno));
}

// Gives the names of the files.
std::vector<std::string> unpackAll(const std::string& archive, const std::string& folder, const GoOn& goOn) {
  int code = 0;
  const Zip zip(zip_open(archive.c_str(), ZIP_RDONLY, &code));
  if (!zip) fail("not a whole zip archive");
  std::vector<std::string> names = checkEntries(zip.get());
  for (size_t i = 0; i < names.size(); ++i) {
    const std::string path = folder + "/" + names[i];
    if (!files::makeFolders(fs::path(path).parent_path())) fail("can't make " + path);
    if (!isFolder(names[i])) unpackEntry(zip.get(), i, path, goOn);
  }
  // Not before the loop, as the names would no longer match the entries' indexes.
  std::erase_if(names, isFolder);
  return names;
}

// The contents of an archive, whole, beside the folder where they will go.
class Unpacked {
 public:
  Unpacked(const std::string& archive, std::string folder, const GoOn& goOn)
      : folder_(std::move(folder)), place_(folder_), names_(unpackAll(archive, place_.path, goOn)) {}

  const std::vector<std::string>& names() const { return names_; }
  // Works once, since the files leave the workplace. Renaming replaces files of the same name, but
  // a folder there would stop it halfway, hence the first loop.
  void moveIn() const {
    // First all that can be in the way.
    for (const auto& name : names_) {
      const fs::path target = fs::path(folder_) / name;
      if (!files::makeFolders(target.parent_path()) || fs::is_directory(target)) fail("in the way: " + target.string());
    }
    for (const auto& name : names_) fs::rename(fs::path(place_.path) / name, fs::path(folder_) / name);
  }

 private:
  std::string folder_;
  // The order of these members matters: place_ is made from folder_, and names_ by unpacking into
  // place_. When unpacking throws, place_ is already complete and its destructor clears away what
  // was written.
  Workplace place_;
  std::vector<std::string> names_;
};

}  // namespace

// What owner and worker share; it lives as long as one of them.
struct ArchiveDownloader::Job {
  std::string packageUrl, folder, versionUrl;
  std::atomic<int> percent = 0;
  std::atomic<size_t> now = 0, total = 0;
  std::atomic<bool> running = true, done = false, givenUp = false;
  std::mutex lock;  // held while files move in, so that giving up comes before or after
  std::string error;

  // Waits while files move in. Once it returns, this job moves no more files into the folder.
  void giveUp() {
    std::lock_guard guard(lock);
    givenUp = true;
  }

  void work() {
    const auto goOn = [this] { return !givenUp; };
    if (!versionUrl.empty()) {
      const auto version = http::fetch(versionUrl, maxVersionBytes, {}, [&](size_t, size_t) { return goOn(); });
      if (!version.ok) fail("version: " + version.error);
    }
    // Unpacked below takes a second Workplace for the same folder: with "shop" the archive may lie
    // in "shop.new/1" and its contents in "shop.new/2".
    const Workplace place(folder);
    const std::string archive = place.path + "/archive.zip";
    const auto package = http::fetch(packageUrl, maxArchiveBytes, archive, [&](size_t bytes, size_t all) {
      now = bytes;
      total = all;
      percent = all ? static_cast<int>(std::min<size_t>(100, bytes * 100 / all)) : 0;
      return goOn();
    });
    if (!package.ok) fail("package: " + package.error);
    percent = 100;  // also where the size was not known

    const Unpacked contents(archive, folder, goOn);
    std::lock_guard guard(lock);
    // Asked again under the lock, since the owner may have given up after the last block was
    // unpacked.
    if (givenUp) fail("given up");
    contents.moveIn();
    if (!installed::note(folder, contents.names())) fail(std::strerror(errno));
  }

  void run() {
    std::string failure;
    try {
      work();
    } catch (const std::exception& reason) {
      failure = reason.what();
    }
    std::lock_guard guard(lock);
    // Set before running goes false, because failed() takes a stopped job that isn't done for a
    // failed one.
    done = failure.empty();
    error = failure;
    running = false;
  }
};

ArchiveDownloader::ArchiveDownloader(std::string packageUrl, std::string folder, std::string versionUrl)
    : packageUrl_(std::move(packageUrl)), folder_(std::move(folder)), versionUrl_(std::move(versionUrl)) {}

ArchiveDownloader::~ArchiveDownloader() {
  if (job_) job_->giveUp();
}

void ArchiveDownloader::setPackageUrl(const std::string& url) { packageUrl_ = url; }
void ArchiveDownloader::setFolder(const std::string& folder) { folder_ = folder; }
void ArchiveDownloader::setVersionUrl(const std::string& url) { versionUrl_ = url; }

void ArchiveDownloader::start() {
  if (job_) job_->giveUp();
  // A fresh Job resets the state and takes copies, so the setters only affect the next start() and
  // an old worker can't write into the new state.
  job_ = std::make_shared<Job>();
  job_->packageUrl = packageUrl_;
  job_->folder = folder_;
  job_->versionUrl = versionUrl_;
  std::thread([job = job_, busy = clock::Busy()] { job->run(); }).detach();
}

bool ArchiveDownloader::isRunning() const { return job_ && job_->running; }
int ArchiveDownloader::percent() const { return job_ ? job_->percent.load() : 0; }
size_t ArchiveDownloader::downloadedBytes() const { return job_ ? job_->now.load() : 0; }
size_t ArchiveDownloader::totalBytes() const { return job_ ? job_->total.load() : 0; }
bool ArchiveDownloader::done() const { return job_ && job_->done; }
bool ArchiveDownloader::failed() const { return job_ && !job_->running && !job_->done; }

std::string ArchiveDownloader::error() const {
  if (!job_) return {};
  std::lock_guard guard(job_->lock);
  return job_->error;
}

bool unpackArchive(const std::string& archive, const std::string& folder, std::string* error) {
  try {
    // The temporary lives to the end of this statement, so its workplace is cleared before the
    // return. Nothing is noted as installed here, unlike in Job::work().
    Unpacked(archive, folder, [] { return true; }).moveIn();
    return true;
  } catch (const std::exception& failure) {
    if (error) *error = failure.what();
    return false;
  }
}

}  // namespace engine
