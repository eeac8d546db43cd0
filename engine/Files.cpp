/*
 * Finds and reads files along a search path and changes files below the writable folder. Reading
 * goes through fullPath(), which tries the package and then the added folders; writing goes
 * through toWrite(), which puts relative names under the writable folder. So what was written is
 * found by its relative name only if that folder was added to the search path. The folders are
 * shared state under one lock, which isn't recursive: code that holds it uses paths() directly,
 * not packagePath() or writablePath().
 */
#include "engine/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <mutex>
#include <utility>

#include "engine/Log.h"

namespace engine::files {
namespace {

namespace fs = std::filesystem;

constexpr const char* unfinished = ".unfinished-";  // and six characters: a file that is being written

// What a program that was killed while it wrote has left behind.
void removeUnfinished(const std::string& folder) {
  // Collected first, since deleting while the iterator walks the folder may upset it. An error
  // ends the search, and what was found until then is still removed.
  std::vector<fs::path> found;
  std::error_code error;
  for (fs::recursive_directory_iterator file(folder, error), end; !error && file != end; file.increment(error))
    if (file->path().filename().string().find(unfinished) != std::string::npos) found.push_back(file->path());
  for (const fs::path& path : found) fs::remove(path, error);
}

// Downloads write and read on threads of their own.
std::mutex lock;
struct Paths {
  std::string package, writable;
  std::vector<std::string> more;
};
Paths& paths() {
  static auto* kept = new Paths;
  return *kept;
}

std::string asFolder(std::string folder) {
  // An empty folder stays empty instead of becoming "/", the root.
  if (!folder.empty() && folder.back() != '/') folder += '/';
  return folder;
}

bool isAbsolute(const std::string& name) { return !name.empty() && name[0] == '/'; }

bool isFile(const std::string& path) {
  struct stat about;
  return stat(path.c_str(), &about) == 0 && !S_ISDIR(about.st_mode);
}

// Where a relative path to be changed lies: never in the package, nor wherever the program happened to be started.
std::string toWrite(const std::string& path) { return path.empty() || isAbsolute(path) ? path : writablePath() + path; }

class File {
 public:
  explicit File(int descriptor) : descriptor_(descriptor) {}
  ~File() { close(); }
  File(const File&) = delete;
  explicit operator bool() const { return descriptor_ >= 0; }
  // Gives the descriptor up before closing it, so a second call or the destructor doesn't close a
  // number that may by then belong to another file.
  bool close() { return descriptor_ < 0 || ::close(std::exchange(descriptor_, -1)) == 0; }
  int get() const { return descriptor_; }

 private:
  int descriptor_;
};

bool writeAll(int descriptor, std::string_view bytes) {
  while (!bytes.empty()) {
    // write() may take only a part or be interrupted by a signal, so it goes on with the rest. 0
    // counts as a failure, or the loop might never end.
    const ssize_t written = ::write(descriptor, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    bytes.remove_prefix(written);
  }
  return true;
}

}  // namespace

void setPackagePath(const std::string& folder) {
  std::lock_guard guard(lock);
  paths().package = asFolder(folder);
}

void setWritablePath(const std::string& folder) {
  // Made absolute, or toWrite() would put it below the previous writable folder.
  if (!makeFolders(fs::absolute(folder))) log("files: can't make the folder %s", folder.c_str());
  // Must run before other threads write here: it would delete their unfinished files too.
  removeUnfinished(folder);
  std::lock_guard guard(lock);
  paths().writable = asFolder(fs::absolute(folder));
}

std::string packagePath() {
  std::lock_guard guard(lock);
  return paths().package;
}

std::string writablePath() {
  std::lock_guard guard(lock);
  return paths().writable;
}

void addSearchPath(const std::string& folder) {
  std::lock_guard guard(lock);
  auto& more = paths().more;
  if (std::find(more.begin(), more.end(), asFolder(folder)) == more.end()) more.push_back(asFolder(folder));
}

std::string fullPath(const std::string& name) {
  if (name.empty()) return {};
  if (isAbsolute(name)) return isFile(name) ? name : std::string();
  std::lock_guard guard(lock);
  if (std::string path = paths().package + name; isFile(path)) return path;
  for (const auto& folder : paths().more) {
    if (std::string path = folder + name; isFile(path)) return path;
  }
  return {};
}

bool exists(const std::string& name) { return !fullPath(name).empty(); }

std::optional<std::string> read(const std::string& name) {
  const std::string path = fullPath(name);
  if (path.empty()) return {};
  const File file(open(path.c_str(), O_RDONLY | O_CLOEXEC));
  struct stat about;
  if (!file || fstat(file.get(), &about) != 0) return {};
  // The size is that at opening: what is appended meanwhile isn't read, and if the file shrinks,
  // the text is shortened to what came.
  std::string bytes(about.st_size, '\0');
  size_t have = 0;
  while (have < bytes.size()) {
    const ssize_t got = ::read(file.get(), bytes.data() + have, bytes.size() - have);
    if (got < 0 && errno == EINTR) continue;
    if (got < 0) return {};
    if (got == 0) break;  // it was cut meanwhile
    have += got;
  }
  bytes.resize(have);
  return bytes;
}

bool write(const std::string& to, std::string_view bytes, Worth worth) {
  const std::string path = toWrite(to);
  if (path.empty() || !makeFolders(fs::path(path).parent_path())) return false;
  // In the same folder as the target, because rename() replaces a file in one stroke only within a
  // file system. mkstemp() fills in the six X.
  std::string temporary = path + unfinished + "XXXXXX";
  File file(mkstemp(temporary.data()));
  if (!file) return false;
  // On the disk before it takes the old file's place: a crash leaves one of the two, whole.
  const bool whole = writeAll(file.get(), bytes) && (worth == replaceable || fsync(file.get()) == 0) && file.close();
  if (whole && rename(temporary.c_str(), path.c_str()) == 0) return true;
  unlink(temporary.c_str());
  return false;
}

bool makeFolders(const std::string& path) {
  if (path.empty()) return false;
  std::error_code error;
  fs::create_directories(toWrite(path), error);
  // An existing folder is a success; a file of that name is not.
  return !error && fs::is_directory(toWrite(path), error);
}

bool remove(const std::string& path) {
  if (path.empty()) return false;
  std::error_code error;
  // A path that doesn't exist is no error, so the answer is true.
  fs::remove_all(toWrite(path), error);
  return !error;
}

bool isSafeName(std::string_view name) {
  if (name.empty() || name[0] == '/') return false;
  for (const char c : name) {
    // Without the cast, bytes of UTF-8 letters would be negative where char is signed, and be
    // refused as control characters.
    if (static_cast<unsigned char>(c) < 0x20 || c == 0x7f || c == '\\') return false;
  }
  for (size_t start = 0; start < name.size();) {
    const size_t end = std::min(name.find('/', start), name.size());
    // Only a whole part counts: "a/../b" is refused, "a..b" is not.
    if (name.substr(start, end - start) == "..") return false;
    start = end + 1;
  }
  return true;
}

}  // namespace engine::files
