/*
 * Checks the unpacking of zip archives and the downloader built on it. Archives are made with
 * libzip in a temporary folder, some of them damaged on purpose, and a small HTTP host serves them
 * for the download tests. The rule behind most checks is all or nothing: an archive either lands
 * completely over the target folder or leaves it as it was.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <zip.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/Archive.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "server/HttpHost.h"
#include "support/TemporaryFolder.h"

using namespace engine;

namespace {

struct Entry {
  std::string name, text;
  // An ordinary file by default; the link and pipe entries below replace the type bits.
  mode_t mode = S_IFREG | 0644;
};

std::string makeZip(const std::string& path, const std::vector<Entry>& entries) {
  zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& entry : entries) {
    // The buffer isn't copied, and libzip reads it as late as zip_close(), so the entries must
    // live until then.
    zip_source_t* text = zip_source_buffer(zip, entry.text.data(), entry.text.size(), 0);
    const auto index = zip_file_add(zip, entry.name.c_str(), text, ZIP_FL_ENC_UTF_8);
    // Unix modes sit in the upper 16 bits of the external attributes.
    zip_file_set_external_attributes(zip, index, 0, ZIP_OPSYS_UNIX, static_cast<zip_uint32_t>(entry.mode) << 16);
    // Stored without compression, so the text stands literally in the archive and a test can alter
    // it there.
    zip_set_file_compression(zip, index, ZIP_CM_STORE, 0);
  }
  EXPECT_EQ(zip_close(zip), 0);
  return path;
}

class ArchiveTest : public testing::Test {
 protected:
  std::string target() const { return folder.path + "Resources"; }
  // Lists files but not folders. Directory iteration has no fixed order, hence the sorting.
  std::vector<std::string> below(const std::string& path) const {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::recursive_directory_iterator(path)) {
      if (!file.is_directory()) names.push_back(std::filesystem::relative(file, path));
    }
    std::sort(names.begin(), names.end());
    return names;
  }
  TemporaryFolder folder;
};

using Names = std::vector<std::string>;

TEST_F(ArchiveTest, UnpacksOverWhatIsThere) {
  files::write(target() + "/props/a.png", "old");
  files::write(target() + "/props/kept.png", "kept");
  const auto zip = makeZip(
      folder.path + "a.zip",
      {{"props/", "", S_IFDIR | 0755}, {"props/a.png", "new"}, {"generals/关羽.png", "general"}, {"empty", ""}});
  std::string error;
  // The target is given with a slash at the end here and without one elsewhere; both must work.
  EXPECT_TRUE(unpackArchive(zip, target() + "/", &error)) << error;
  EXPECT_EQ(below(target()), (Names{"empty", "generals/关羽.png", "props/a.png", "props/kept.png"}));
  EXPECT_EQ(files::read(target() + "/props/a.png"), "new");
  EXPECT_EQ(below(folder.path).size(), 5u);  // with the archive; nothing is left beside the target
}

TEST_F(ArchiveTest, RefusesWhatReachesOutOrIsBroken) {
  files::write(target() + "/a", "old");
  // Checks that a failure left no trace: the old file is intact, nothing was added, and no
  // half-filled folder stands beside the target.
  const auto refused = [&](const std::string& archive) {
    std::string error;
    EXPECT_FALSE(unpackArchive(archive, target(), &error));
    EXPECT_FALSE(error.empty());
    EXPECT_EQ(error.find('\n'), std::string::npos);  // it goes to the log
    EXPECT_EQ(below(target()), Names{"a"});
    EXPECT_EQ(files::read(target() + "/a"), "old");
    EXPECT_FALSE(std::filesystem::exists(target() + ".new"));
  };
  // Paths that leave the target, file types other than plain files, names that collide once "./"
  // is resolved, and a line break that could forge a log line.
  for (const Entry& bad :
       {Entry{"../evil", "x"}, Entry{"/tmp/evil", "x"}, Entry{"b/../../evil", "x"}, Entry{"b\\evil", "x"},
        Entry{"link", "/etc", S_IFLNK | 0777}, Entry{"pipe", "", S_IFIFO | 0644}, Entry{"./a", "twice"},
        Entry{"a/b", "below a file"}, Entry{"b\nforged", "x"}}) {
    SCOPED_TRACE(bad.name);
    // The first entry is good and would overwrite "a". That it stays "old" shows that nothing is
    // put in place before the whole archive has passed.
    refused(makeZip(folder.path + "a.zip", {{"a", "new"}, bad}));
  }

  // "p/q" and "p//q" are the same file once the path is tidied.
  refused(makeZip(folder.path + "a.zip", {{"a", "new"}, {"p/q", "1"}, {"p//q", "2"}, {"z", "last"}}));

  std::vector<Entry> many;
  // The <= makes this 50001 entries.
  for (int i = 0; i <= 50000; ++i) many.push_back({std::to_string(i), ""});
  refused(makeZip(folder.path + "a.zip", many));

  const auto whole = makeZip(folder.path + "a.zip", {{"a", "new"}, {"b", "the checksum covers this"}});
  std::string bytes = *files::read(whole);
  // A zip keeps its directory at the end, so half a file has lost it.
  files::write(folder.path + "cut.zip", bytes.substr(0, bytes.size() / 2));
  refused(folder.path + "cut.zip");
  // The lowest and the highest byte of the size that the directory gives the last entry.
  for (const auto& [position, value, expected] :
       {std::tuple{24, 1, "the archive holds more than it says"}, {27, 0x7f, "the archive holds too much"}}) {
    std::string lying = bytes, why;
    // The uncompressed size takes bytes 24 to 27 of a directory record, lowest first. The text has
    // 24 bytes: writing 1 into the lowest byte claims a size of 1, and 0x7f into the highest
    // claims about 2 GB. rfind() picks the record of the last entry.
    lying[lying.rfind("PK\1\2") + position] = static_cast<char>(value);
    files::write(folder.path + "lying.zip", lying);
    EXPECT_FALSE(unpackArchive(folder.path + "lying.zip", target(), &why));
    EXPECT_EQ(why, expected);
  }
  // Both words have six letters, so sizes and offsets still fit and only the checksum can tell.
  bytes.replace(bytes.find("covers"), 6, "misses");
  files::write(folder.path + "damaged.zip", bytes);
  refused(folder.path + "damaged.zip");
  refused(folder.path + "missing.zip");

  std::filesystem::create_directories(target() + "/b/c");  // a folder stands where a file should go
  std::string error;
  EXPECT_FALSE(unpackArchive(whole, target(), &error));
  // "a" comes before the blocked "b" in the archive and still must not have been replaced.
  EXPECT_EQ(files::read(target() + "/a"), "old");
}

TEST_F(ArchiveTest, DownloadsAndReports) {
  const auto bytes = *files::read(makeZip(folder.path + "a.zip", {{"a", std::string(300000, 'a')}}));
  server::HttpHost host;
  host.serve("/a.zip", [&](auto&) { return server::WebReply{bytes}; });
  host.serve("/version", [](auto&) { return server::WebReply{"1"}; });
  const auto finish = [](const ArchiveDownloader& download) {
    while (download.isRunning()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  };

  ArchiveDownloader download(host.url("/a.zip"), target(), host.url("/version"));
  // Before start() the downloader is in none of its three states.
  EXPECT_FALSE(download.done() || download.failed() || download.isRunning());
  download.start();
  EXPECT_TRUE(clock::busy());
  finish(download);
  EXPECT_TRUE(download.done()) << download.error();
  EXPECT_EQ(download.percent(), 100);
  EXPECT_EQ(download.downloadedBytes(), bytes.size());
  EXPECT_EQ(download.totalBytes(), bytes.size());
  EXPECT_EQ(below(target()), Names{"a"});

  // The same object is started again, so state and error must belong to the latest run.
  download.setVersionUrl(host.url("/nowhere"));
  download.start();
  finish(download);
  EXPECT_TRUE(download.failed());
  EXPECT_EQ(download.error(), "version: status 404");
  // An empty address leaves the version out, so this run gets as far as the archive, where the
  // host cuts it off.
  download.setVersionUrl("");
  host.command("cut");
  download.start();
  finish(download);
  EXPECT_TRUE(download.failed() && !download.done());
  // The failed run leaves no partial download and keeps the files unpacked earlier.
  // "Resources.list" sorts first because '.' comes before '/'.
  EXPECT_EQ(below(folder.path), (Names{"Resources.list", "Resources/a", "a.zip"}));
}

TEST_F(ArchiveTest, TouchesNothingOnceItsOwnerIsGone) {
  const auto bytes = *files::read(makeZip(folder.path + "a.zip", {{"a", "new"}}));
  server::HttpHost host;
  host.serve("/a.zip", [&](auto&) { return server::WebReply{bytes}; });
  host.command("slow 0.1");
  {
    ArchiveDownloader download(host.url("/a.zip"), target());
    download.start();
  }
  // Waits for the background work to end, for a minute or so at most; looking at the target
  // earlier would prove nothing.
  for (int i = 0; i < 60000 && clock::busy(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_FALSE(clock::busy());
  EXPECT_FALSE(std::filesystem::exists(target()));
}

}  // namespace
