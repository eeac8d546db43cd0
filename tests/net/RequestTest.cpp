// The ways in which a request ends, and who hears of them.
#include "net/Request.h"
#include "protos/User.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

// Like the answers' states this is passed to outcome, but it stands for losing the request.
constexpr int noReply = -100;

// Whatever is called appends a word and a semicolon to heard, so one comparison checks which
// callbacks ran, how often and in what order. The tip is caught the same way, by replacing
// tellRefusal.
class RequestTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    showTip = std::exchange(tellRefusal, [this](const std::string& why) { heard += "tip " + why + ";"; });
  }
  void TearDown() override {
    // The replacement captures this fixture and must not outlive it.
    tellRefusal = showTip;
    GameStage::TearDown();
  }
  auto note(const char* what) {
    return [this, what] { heard += std::string(what) + ";"; };
  }
  // Sends one request, ends it in the given way and returns what was heard, leaving heard empty
  // for the next case.
  template <class... Options>
  std::string outcome(const UserCommand& command, int state, const std::string& payload, Options... options) {
    request(
        command, {}, &owner, [this](const UserResponse& reply) { heard += "done" + reply.errmsg() + ";"; }, options...);
    state == noReply ? server.lose() : server.answer(state, payload);
    return std::exchange(heard, {});
  }
  std::string heard;
  Object owner;
  Requests server;
  decltype(tellRefusal) showTip;
};

TEST_F(RequestTest, EndsInExactlyOneWay) {
  UserResponse reply;
  // The leading space separates the message from the word done in the expected text.
  reply.set_errmsg(" with a message");
  // The two commands differ in places: state 2 is a refusal for playerInfo but a success for
  // signAward, and an unreadable reply gives playerInfo a tip while signAward counts as lost.
  const struct {
    UserCommand command;
    int state;
    std::string payload, heard;
  } cases[] = {
      {cmd::playerInfo, 1, reply.SerializePartialAsString(), "done with a message;"},
      {cmd::playerInfo, 1, "\xff\xff", "failed;tip 网络不给力,请重试;"},
      {cmd::playerInfo, 0, "银币不足", "failed;tip 银币不足;"},
      {cmd::playerInfo, 0, "", "failed;tip 网络不给力,请重试;"},
      {cmd::playerInfo, 2, "繁忙", "failed;tip 繁忙;"},
      {cmd::playerInfo, noReply, "", "failed;lost;"},
      {cmd::signAward, 2, reply.SerializePartialAsString(), "done;"},  // what comes with it is no message
      {cmd::signAward, 0, "已领取", "failed;tip 已领取;"},
      {cmd::signAward, 1, "\xff\xff", "failed;lost;"},  // he may have it: the game is loaded anew
  };
  for (const auto& [command, state, payload, expected] : cases)
    EXPECT_EQ(outcome(command, state, payload, onFailure(note("failed")), onLoss(note("lost"))), expected) << state;
}

TEST_F(RequestTest, TheTipGivesWay) {
  const auto own = onRefusal([this](int state, const std::string& why) { heard += std::to_string(state) + why; });
  EXPECT_EQ(outcome(cmd::playerInfo, 2, "繁忙", own), "2繁忙");
  // An unreadable reply reaches the handler as state 0 with the stock text, though the server sent
  // 1.
  EXPECT_EQ(outcome(cmd::playerInfo, 1, "\xff\xff", own), "0网络不给力,请重试");
  // A lost request is no refusal, so the handler isn't called.
  EXPECT_EQ(outcome(cmd::playerInfo, noReply, "", own), "");
  // Without the tip, onFailure still runs.
  EXPECT_EQ(outcome(cmd::playerInfo, 0, "不行", noTip, onFailure(note("failed"))), "failed;");
  EXPECT_EQ(outcome(cmd::playerInfo, 0, "不行", noSpinner), "tip 不行;");
  requestQuietly(cmd::playerInfo, {});
  server.answer(0, "不行");
  EXPECT_EQ(heard, "");
}

TEST_F(RequestTest, TheGameShowsTheTipAlsoWhenWhoAskedIsGone) {
  // The real tip is put back, since this test looks for it on the stage.
  tellRefusal = showTip;
  {
    // The owner dies at the end of this block, while its request still waits. Its callbacks must
    // not run after that, but the player is still told why he was refused.
    Object screen;
    request(cmd::playerInfo, {}, &screen, note("done"), onFailure(note("failed")));
  }
  server.answer(0, "银币不足");
  EXPECT_TRUE(find("银币不足"));
  EXPECT_EQ(heard, "");
}

}  // namespace
