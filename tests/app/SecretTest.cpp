/*
 * Checks that a protected text can be read back only with the key file of the same folder, and
 * that damage, a lost key or no key at all gives an empty text rather than an error.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include "app/Secret.h"
#include "engine/Files.h"
#include "support/TemporaryFolder.h"

namespace {

class SecretTest : public testing::Test {
 protected:
  // Each test gets a folder, and so a key, of its own.
  SecretTest() { engine::files::setWritablePath(folder.path); }
  TemporaryFolder folder;
};

TEST_F(SecretTest, OnlyThisInstallationReadsIt) {
  const std::string secret = "check\0code 刘备";
  const std::string stored = protect(secret);
  EXPECT_EQ(stored.find("check"), std::string::npos);
  // Protecting the same text twice must not give the same result.
  EXPECT_NE(protect(secret), stored);
  EXPECT_EQ(unprotect(stored), secret);
  EXPECT_EQ(unprotect(protect("")), "");

  struct stat key;
  ASSERT_EQ(stat((folder.path + "secret.key").c_str(), &key), 0);
  EXPECT_EQ(key.st_mode & 0777, 0600u);

  std::string damaged = stored;
  // One flipped bit is enough.
  damaged[stored.size() / 2] ^= 1;
  EXPECT_EQ(unprotect(damaged), "");
  EXPECT_EQ(unprotect(stored.substr(0, 12)), "");
  engine::files::remove("secret.key");
  EXPECT_EQ(unprotect(stored), "");
}

TEST_F(SecretTest, PlainTextsOfOlderVersionsStayReadable) { EXPECT_EQ(unprotect("abc123"), "abc123"); }

TEST_F(SecretTest, WithoutAKeyNothingIsKept) {
  // A folder in the key's place keeps the key from being read or written.
  engine::files::makeFolders("secret.key/taken");
  EXPECT_EQ(protect("code"), "");
}

}  // namespace
