/*
 * Checks reading, searching and writing of files, and the settings kept in one of them,
 * settings.json. Each test gets its own package and writable folders inside a temporary one. The
 * settings also live in memory, so tests call reload() to see what really reached the disk.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <filesystem>

#include "engine/Files.h"
#include "engine/Settings.h"
#include "support/TemporaryFolder.h"

using namespace engine;

namespace {

class FilesTest : public testing::Test {
 protected:
  void SetUp() override {
    files::setPackagePath(folder.path + "package");
    files::setWritablePath(folder.path + "data");
    // Must follow the new writable path, or the settings would be read from the folder used
    // before.
    settings::reload();
  }
  void TearDown() override { settings::reload(); }

  // Counts the direct entries only, folders among them.
  size_t filesIn(const std::string& path) const {
    return std::distance(std::filesystem::directory_iterator(path), std::filesystem::directory_iterator());
  }
  TemporaryFolder folder;
};

TEST_F(FilesTest, MissingIsNothingEmptyIsEmpty) {
  ASSERT_TRUE(files::write("empty", ""));
  EXPECT_EQ(files::read(files::writablePath() + "empty"), std::optional<std::string>(""));
  EXPECT_FALSE(files::read(files::writablePath() + "missing"));
  EXPECT_FALSE(files::read(files::writablePath()));  // a folder is no file
  EXPECT_FALSE(files::read(""));
}

TEST_F(FilesTest, PackageComesFirstThenTheSearchPathInOrder) {
  const std::string first = folder.path + "first", second = folder.path + "second/";
  // One search path ends in a slash and the other doesn't; both have to work.
  files::addSearchPath(first);
  files::addSearchPath(second);
  files::write(second + "a/b.txt", "second");
  // The files are written from the last place searched to the first, so each new one hides the one
  // before.
  EXPECT_EQ(files::read("a/b.txt"), "second");
  files::write(first + "/a/b.txt", "first");
  EXPECT_EQ(files::read("a/b.txt"), "first");
  files::write(files::packagePath() + "a/b.txt", "package");
  EXPECT_EQ(files::read("a/b.txt"), "package");
  EXPECT_EQ(files::fullPath("a/b.txt"), files::packagePath() + "a/b.txt");
  EXPECT_EQ(files::fullPath(first + "/a/b.txt"), first + "/a/b.txt");
  EXPECT_EQ(files::fullPath("a"), "");
}

TEST_F(FilesTest, WritesWholeOrNotAtAll) {
  // The length is given because the bytes begin with a zero, which would otherwise end the string
  // at once.
  const std::string bytes("\0\xff\n binary", 10);
  ASSERT_TRUE(files::write("deep/er/file", "old"));
  ASSERT_TRUE(files::write("deep/er/file", bytes));
  EXPECT_EQ(files::read(files::writablePath() + "deep/er/file"), bytes);
  // A folder stands where the file should go: refused, and nothing is left lying about.
  EXPECT_FALSE(files::write("deep/er", "x"));
  // "deep/er/file" is a file, so no folder can be made in its place.
  EXPECT_FALSE(files::write("deep/er/file/below", "x"));
  // One entry each: a refused write has left no half-written file beside the real ones.
  EXPECT_EQ(filesIn(files::writablePath() + "deep"), 1u);
  EXPECT_EQ(filesIn(files::writablePath() + "deep/er"), 1u);
  // Takes a folder together with all it holds.
  EXPECT_TRUE(files::remove("deep"));
  EXPECT_FALSE(files::exists(files::writablePath() + "deep/er/file"));
  EXPECT_FALSE(files::remove(""));
  EXPECT_TRUE(std::filesystem::exists(files::writablePath()));
}

TEST_F(FilesTest, SafeNames) {
  // Two dots are refused only as a whole part of a path; inside a name, or as three dots, they are
  // fine.
  for (const char* good : {"a.png", "generals/关羽.png", "a..b", "a/...", ".hidden", "folder/"})
    EXPECT_TRUE(files::isSafeName(good)) << good;
  for (const char* bad : {"", "/etc/passwd", "..", "../a", "a/../b", "a/..", "a\\b", "a\nb", "a\x7f"})
    EXPECT_FALSE(files::isSafeName(bad)) << bad;
  // The length keeps the zero byte in the view; as a plain C string this would be just "a".
  EXPECT_FALSE(files::isSafeName(std::string_view("a\0b", 3)));
}

TEST_F(FilesTest, SettingsLastOnceFlushed) {
  // 18 bytes with a quote, a line feed, a zero and one byte that is not valid UTF-8, all of which
  // must survive the way through JSON.
  const std::string odd("\xff \"quoted\"\n\0三国", 18);
  EXPECT_TRUE(settings::getBool("music", true));
  settings::setBool("music", false);
  settings::setInt("count", -5);
  settings::setText("name", odd);
  settings::flush();
  settings::setInt("count", 7);
  settings::reload();
  EXPECT_FALSE(settings::getBool("music", true));
  // The 7 was set after the flush and is lost with the reload.
  EXPECT_EQ(settings::getInt("count"), -5);
  EXPECT_EQ(settings::getText("name"), odd);
  EXPECT_EQ(settings::getInt("name", 3), 3);  // of another kind: as if not set
  settings::remove("count");
  settings::flush();
  settings::reload();
  EXPECT_EQ(settings::getInt("count", 9), 9);
}

TEST_F(FilesTest, WhatWasNeverFinishedGoesAtTheNextStart) {
  files::write("deep/30.csv.unfinished-Xy3k9Q", "1");
  files::write("deep/30.csv", "1");
  // Setting the path again stands for the next start: it clears the unfinished file away and keeps
  // the finished one.
  files::setWritablePath(files::writablePath());
  EXPECT_EQ(filesIn(files::writablePath() + "deep"), 1u);
}

TEST_F(FilesTest, TwoProgramsKeepEachOthersSettings) {
  settings::setInt("a", 1);
  settings::setInt("b", 1);
  settings::setInt("c", 1);
  settings::sync();
  settings::reload();
  EXPECT_EQ(settings::getInt("a"), 1);
  files::write("settings.json", "{\"a\": 2, \"b\": 2, \"c\": 2}");  // by the other
  // A sync writes only what this program has changed since the last one: b and the removal of c
  // are its own, while a stays as the other program left it.
  settings::setInt("b", 3);
  settings::remove("c");
  settings::sync();
  settings::reload();
  EXPECT_EQ(settings::getInt("a"), 2);
  EXPECT_EQ(settings::getInt("b"), 3);
  EXPECT_EQ(settings::getInt("c"), 0);
}

TEST_F(FilesTest, OfManyFlushesTheLastOneStays) {
  // If writes could overtake each other, the small last one might be finished first and then be
  // replaced by an older one with 100,000 letters.
  for (int i = 1; i <= 20; ++i) {
    settings::setText("filling", std::string(i == 20 ? 0 : 100'000, 'x'));  // the last would be the quickest
    settings::setInt("count", i);
    settings::flush();
  }
  settings::reload();
  EXPECT_EQ(settings::getInt("count"), 20);
}

TEST_F(FilesTest, DamagedSettingsStartAnew) {
  // One text breaks off, the other opens 2000 nested lists, which could exhaust the stack of a
  // parser that calls itself for each level.
  for (const std::string& damaged : {std::string("{\"a\": 1"), "{\"a\":" + std::string(2000, '[')}) {
    files::write("settings.json", damaged);
    settings::reload();
    EXPECT_EQ(settings::getInt("a", 2), 2);
    settings::setInt("a", 3);
    settings::flush();
    settings::reload();
    // Damage must not block saving either: the new value replaces the broken file.
    EXPECT_EQ(settings::getInt("a", 2), 3);
  }
}

}  // namespace
