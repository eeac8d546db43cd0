/*
 * Tests web requests against a small server in the same program, which is told by command to cut,
 * delay or redirect its answers. The first tests call fetch(), which returns with the answer. The
 * later ones use send(), whose completions run within the director's frames, so the test has to
 * keep frames going until they have come. They cover the order of answers, time limits, the life
 * of the owner and shutting down midway.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "server/HttpHost.h"
#include "support/TemporaryFolder.h"

using namespace engine;

namespace {

struct Case {
  // The command given to the server before the request.
  const char* fault;
  int status;
  const char* error;  // a part of it; "" when the request succeeds
};

TEST(Http, OnlyWholeAnswersOfTheWebSucceed) {
  server::HttpHost host;
  host.serve("/page", [](auto&) { return server::WebReply{std::string(100000, 'x')}; });
  // A cut answer keeps its 200 and fails all the same; a closed connection has no status, hence 0.
  // A refused redirect keeps the 302, since its target was never asked. Without "always" a fault
  // strikes one request, so the redirected one gets its page.
  for (const Case& it : {
           Case{"ok", 200, ""},
           {"404", 404, "status 404"},
           {"500", 500, "status 500"},
           {"304", 304, "status 304"},
           {"cut", 200, "partial"},
           {"close", 0, "nothing"},
           {"redirect /page", 200, ""},
           {"always redirect /page", 302, "redirects"},
           {"redirect file:///etc/passwd", 302, "protocol"},
           {"redirect ftp://127.0.0.1/", 302, "protocol"},
       }) {
    ASSERT_TRUE(host.command(it.fault));
    // The limit equals the size of the page exactly, which is still allowed; one byte less fails
    // below.
    const auto response = http::fetch(host.url("/page"), 100000);
    // An empty text begins with its closing zero, so `!*it.error` means that success is expected.
    EXPECT_EQ(response.ok, !*it.error) << it.fault;
    EXPECT_EQ(response.status, it.status) << it.fault;
    EXPECT_NE(response.error.find(it.error), std::string::npos) << it.fault << ": " << response.error;
    EXPECT_EQ(response.body.size(), response.ok ? 100000 : 0) << it.fault;
    // Ends the "always" faults, which would otherwise spoil the next case.
    host.command("ok");
  }
  EXPECT_EQ(http::fetch(host.url("/page"), 99999).error, "too large");
  EXPECT_FALSE(http::fetch("file:///etc/passwd", 99999).ok);
}

TEST(Http, FilesAppearOnlyWhenWhole) {
  TemporaryFolder folder;
  server::HttpHost host;
  host.serve("/", [](auto&) { return server::WebReply{std::string(50000, 'y')}; });
  const std::string file = folder.path + "file";
  files::write(file, "old");
  host.command("cut");
  EXPECT_FALSE(http::fetch(host.url(), 1 << 20, file).ok);
  // The broken download has not touched the file that was there.
  EXPECT_EQ(files::read(file), "old");
  size_t seen = 0, total = 0;
  // Notes both numbers and returns true to go on; returning false, as below, breaks the download
  // off.
  const auto progress = [&](size_t now, size_t all) { return seen = now, total = all, true; };
  EXPECT_TRUE(http::fetch(host.url(), 1 << 20, file, progress).ok);
  EXPECT_EQ(files::read(file), std::string(50000, 'y'));
  EXPECT_EQ(seen, 50000u);
  EXPECT_EQ(total, 50000u);
  EXPECT_FALSE(http::fetch(host.url(), 1 << 20, file, [](size_t, size_t) { return false; }).ok);
  EXPECT_FALSE(files::exists(file + ".part"));
}

TEST(Http, Addresses) {
  for (const char* good : {"http://a.cn", "HTTPS://a.cn:8068/x?y=1", "http://a.cn/三国 志.png"})
    EXPECT_TRUE(http::isWebUrl(good)) << good;
  for (const char* bad : {"", "a.cn", "http://", "ftp://a.cn/x", "file:///etc/passwd", "javascript:alert(1)", "//a.cn"})
    EXPECT_FALSE(http::isWebUrl(bad)) << bad;
  // Encoding works byte by byte: the one Chinese character becomes three escapes, while ~ stays as
  // it is.
  EXPECT_EQ(http::encode("a b&c=三+~"), "a%20b%26c%3D%E4%B8%89%2B~");

  server::HttpHost host;
  host.serve("/三国 志", [](const server::WebRequest& request) { return server::WebReply{request.query.at("名")}; });
  // The raw path is accepted as it stands, but the value must be encoded first, or its & would
  // start another parameter.
  EXPECT_EQ(http::fetch(host.url("/三国 志?名=" + http::encode("a&b +")), 100).body, "a&b +");
}

// Requests from the main thread; frames run until `done`.
class HttpRequests : public testing::Test {
 protected:
  void TearDown() override { http::shutdown(); }
  template <class Done>
  bool frames(Done done) {
    // A completion that never comes fails the test after a minute instead of hanging it.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!done() && std::chrono::steady_clock::now() < end) {
      runPostedCalls();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return done();
  }
  static void runPostedCalls() { Director::get().frame(0.001f); }
  http::Request request(const std::string& path, Callback<const http::Response&> done) {
    // The two words travel with the request and come back in the response as userData1 and
    // userData2.
    return {host.url(path), "one", "two", std::move(done)};
  }
  server::HttpHost host;
};

TEST_F(HttpRequests, ASlowAnswerHoldsUpNobodyForLong) {
  host.serve("/", [](auto&) { return server::WebReply{"whole"}; });
  host.command("slow 3");
  std::vector<bool> answers;
  http::Request slow = request("/slow", [&](const http::Response& response) { answers.push_back(response.ok); });
  // Copied before the limit is set, so only `slow` gives up after one second.
  const http::Request next = slow;
  slow.maxSeconds = 1;
  http::send(slow);
  http::send(next);
  ASSERT_TRUE(frames([&] { return answers.size() == 2; }));
  EXPECT_EQ(answers, (std::vector{false, true}));

  // Nor does one that never comes, whatever the whole may take.
  host.command("slow 6");
  http::setConnectTimeout(1);
  http::send(next);
  // Set back before any answer can have come: the first request must still fail after one second,
  // so the value at the time of sending counts.
  http::setConnectTimeout(30);
  http::send(next);
  ASSERT_TRUE(frames([&] { return answers.size() == 4; }));
  EXPECT_EQ(answers, (std::vector{false, true, false, true}));
}

TEST_F(HttpRequests, OneAfterTheOtherWithTheirOwnerKept) {
  struct Screen : Object {
    explicit Screen(bool& gone) : gone(gone) {}
    ~Screen() override { gone = true; }
    bool& gone;
  };
  host.serve("/", [](const server::WebRequest& request) { return server::WebReply{request.path}; });
  host.command("slow 0.05");
  bool gone = false;
  std::string answers;
  auto* screen = new Screen(gone);
  for (const char* path : {"/a", "/b", "/c"}) {
    // Names the screen as the owner of the completion, which keeps it alive until the completion
    // has run.
    http::send(request(path, {screen, [&](const http::Response& response) {
                                answers += response.userData1 + response.userData2 + response.body;
                                EXPECT_FALSE(gone);
                              }}));
  }
  // Gives up the test's own reference while all three requests are still open; from here only they
  // hold the screen.
  screen->release();
  EXPECT_TRUE(clock::busy());
  EXPECT_TRUE(frames([&] { return gone; }));
  // In the order of sending, although each was sent without waiting for the one before.
  EXPECT_EQ(answers, "onetwo/aonetwo/bonetwo/c");
  EXPECT_FALSE(clock::busy());
}

TEST_F(HttpRequests, ShutDownInsideACompletionAndUsedAgain) {
  host.serve("/", [](auto&) { return server::WebReply{"x"}; });
  int first = 0, second = 0;
  http::send(request("/", [&] {
    ++first;
    // Drops the second request, which is still waiting, so `first` stays at 1. What is sent right
    // after the shutdown belongs to a new start and is answered.
    http::shutdown();
    http::send(request("/", [&] { ++second; }));
  }));
  http::send(request("/", [&] { ++first; }));
  EXPECT_TRUE(frames([&] { return second == 1; }));
  EXPECT_EQ(first, 1);
  host.command("always slow 30");
  std::chrono::duration<double> least{1};
  for (int i = 0; i < 10 && least.count() > 0.3; ++i) {  // the machine may be busy with something else
    http::send(request("/", [&] { ++first; }));
    const auto start = std::chrono::steady_clock::now();
    http::shutdown();  // doesn't wait for it
    // The best of up to ten tries counts: a wait for the answer would take 30 seconds every time,
    // a busy machine delays only some.
    least = std::min<std::chrono::duration<double>>(least, std::chrono::steady_clock::now() - start);
  }
  EXPECT_LT(least.count(), 0.3);
  EXPECT_FALSE(clock::busy());
}

}  // namespace
