// The chat: asking for lines, saying something, and how lines of any kind are shown.
#include <limits>

#include "app/TextTools.h"
#include "data/Player.h"
#include "message/ChatCtr.h"
#include "message/ChatLogic.h"
#include "message/NoticeLogic.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

// Checks how texts are cut and cleaned, then drives the chat with replies made by hand. `SetUp`
// opens the chat, which sends a first poll; a test takes it with `asked()`, answers it with
// `linesOf(...)`, lets time pass and looks for the lines on the stage. A request waits for the
// reply to the one before it, so a test that wants to see a later request has to answer the
// earlier one first. Each poll names the highest id the chat has got so far.
TEST(TextToolsTest, TextsAreCutBetweenCharacters) {
  EXPECT_EQ(beginningOf("刘关张", 9), "刘关张");
  // The limit counts bytes, three for each of these characters, and leaves the mark out: 8 bytes
  // hold two whole characters, and the third is dropped rather than split.
  EXPECT_EQ(beginningOf("刘关张", 8), "刘关…");
  EXPECT_EQ(beginningOf("刘关张", 2), "…");
  EXPECT_EQ(beginningOf("\xE6\xB1\xE6", 1), "\xE6…");  // damaged bytes stand alone
  // Each control character becomes one space, so `\r\t` gives two.
  EXPECT_EQ(oneLine("a\nb\r\tc\x7F 汉"), "a b  c  汉");
}

class ChatTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    // Lines from user 7 are the player's own; `line` makes them come from 8 unless told otherwise.
    Player::getInstance()->setIdentity(7);
    Player::getInstance()->setLevel(80);
    ChatCtr::getInstance()->initChatView();
    pass(0.2f);
  }

  static Msg line(int id, const std::string& content, int userId = 8) {
    Msg line;
    line.set_msgid(id);
    line.set_content(content);
    line.set_nickname("马超");
    line.set_userid(userId);
    return line;
  }
  static MsgResponse linesOf(std::initializer_list<Msg> lines) {
    MsgResponse reply;
    // The highest id is that of the last line, so lines are given in rising order. Without lines
    // it stays 0.
    for (const Msg& line : lines) *reply.add_msgs() = line, reply.set_maxmsgid(line.msgid());
    return reply;
  }
  int asked() { return requests.take(cmd::pollChat).maxmsgid(); }
  void say(const std::string& text) {
    tap(100, 28);
    type(text);
    tap("发送");
    pass(0.5f);  // the bar comes down again
  }
  float heightOf(const std::string& text) { return find(text)->toWorld({}).y; }

  Requests requests;
};

TEST_F(ChatTest, NewLinesComeBelowTheOlderOnes) {
  EXPECT_EQ(asked(), 0);
  requests.answer(linesOf({line(11, "第一句"), line(12, "第二句")}));
  pass(1);
  EXPECT_GT(heightOf("第一句"), heightOf("第二句"));
  // With the second above this makes 15, the distance between two polls.
  pass(14);
  EXPECT_EQ(asked(), 12);
  requests.answer(linesOf({}));
  pass(15);
  EXPECT_EQ(asked(), 12);  // an empty reply moves nothing on
  requests.answer(linesOf({line(13, "我的话", 7)}));
  pass(1);
  EXPECT_GT(heightOf("第二句"), heightOf("我的话"));
  // The player's own lines stand further to the right.
  EXPECT_GT(find("我的话")->toWorld({}).x, find("第二句")->toWorld({}).x);
}

TEST_F(ChatTest, ALineShowsOnceWhenTwoRepliesBringIt) {
  asked();
  requests.answer(linesOf({}));
  say("大家好");
  // Asks for a poll while the sent line is still under way, so that both replies bring the line
  // with id 11.
  ChatLogic::getInstance()->requesetChatInfo(false);
  EXPECT_EQ(requests.take(cmd::sendChat).content(), "大家好");
  requests.answer(linesOf({line(11, "大家好", 7)}));
  asked();
  requests.answer(linesOf({line(11, "大家好", 7)}));
  pass(1);
  ASSERT_TRUE(find("大家好"));
  // Hides the one that was found. A second copy would still be visible and be found by the next
  // line.
  find("大家好")->setVisible(false);
  EXPECT_FALSE(find("大家好"));
}

TEST_F(ChatTest, LateRepliesDontReachTheOtherChannel) {
  tap("军团");
  asked();
  requests.answer(linesOf({line(11, "世界之言"), line(12, "世界之言")}));
  const MsgRequest request = requests.take(cmd::pollChat);
  EXPECT_EQ(request.chattype(), armyChat);
  EXPECT_EQ(request.maxmsgid(), 0);
  requests.answer(linesOf({line(5, "军团之言")}));
  pass(1);
  EXPECT_TRUE(find("军团之言"));
  EXPECT_FALSE(find("世界之言"));
}

TEST_F(ChatTest, TheGuildsChatStandsOverItsHall) {
  removeCurrentScreen();
  auto* hall = make<Layer>();
  g_gameMidBg->addChild(hall);
  ChatCtr::getInstance()->initArmyChatView();
  pass(0.2f);
  // This is still the poll of the chat that was removed; the guild's own follows once it is
  // answered.
  asked();
  requests.answer(linesOf({}));
  EXPECT_EQ(requests.take(cmd::pollChat).chattype(), armyChat);
  requests.answer(linesOf({}));
  tap("返回");
  EXPECT_FALSE(find("发送"));
  EXPECT_EQ(hall->getParent(), g_gameMidBg);
}

TEST_F(ChatTest, AfterALineThePlayerWaits) {
  asked();
  requests.answer(linesOf({}));
  say("一");
  tap("发送");  // while it is under way
  EXPECT_EQ(requests.count(), 1u);
  pass(2.2);
  requests.take(cmd::sendChat);
  requests.answer(0, "");  // refused: it stays, and he may try again when the tip has gone
  EXPECT_TRUE(find("网络不给力"));
  pass(2.2);
  tap("发送");
  EXPECT_EQ(requests.take(cmd::sendChat).content(), "一");
  requests.answer(linesOf({}));
  say("二");
  EXPECT_TRUE(find("发言请不要太频繁"));
  EXPECT_EQ(requests.count(), 0u);
  // Only a line that was accepted starts the wait. All waits in this test add up to 13.5 seconds,
  // less than the distance between polls, so the counts above see nothing but sent lines.
  pass(8.1f);
  tap("发送");
  EXPECT_EQ(requests.take(cmd::sendChat).content(), "二");
}

TEST_F(ChatTest, ASystemMessageShowsAlsoWithoutLines) {
  asked();
  MsgResponse reply;
  reply.mutable_syschatinfo()->set_msgid(3);
  reply.mutable_syschatinfo()->set_content("即将维护");
  requests.answer(reply);
  EXPECT_TRUE(find("即将维护"));
  EXPECT_TRUE(ChatLogic::getInstance()->getSysMsgIsShowAlready(3));
}

TEST_F(ChatTest, LinesOfAnyKindStayInTheirBubble) {
  asked();
  std::string words;
  for (int i = 0; i < 5000; ++i) words += "汉";
  Msg strange = line(12, words);
  strange.set_nickname(words);
  // Values that fit no picture, star, level or date. The line must still show, here with the level
  // as it came.
  strange.set_headimg("../../etc/passwd");
  strange.set_headimgstar(1 << 30);
  strange.set_lv(-5);
  strange.set_optime(std::numeric_limits<int64_t>::max());
  tap("军团");
  requests.answer(linesOf({}));
  asked();
  // Broken characters, real line breaks and ones written out as a backslash and an n, all in one
  // line.
  requests.answer(linesOf({line(11, "\xE6\xB1\n\n\n\\n\\n\xFF"), strange}));
  pass(1);
  EXPECT_TRUE(find("LV.-5"));
  EXPECT_GT(heightOf("LV.-5"), 70);
  const Node* bubble = find("LV.-5")->getParent();
  EXPECT_LE(bubble->toWorld({bubble->getContentSize().width, 0}).x, 448);  // where the list ends
  shot("strange_lines");
}

TEST_F(ChatTest, NoticesWaitWhileItIsOpen) {
  const auto sent = [&](float seconds) {
    size_t notices = 0;
    // Time passes once, before the loop. Then requests of all kinds are refused until none is
    // left, and only those for notices are counted.
    for (pass(seconds); requests.count() > 0; requests.answer(0, "")) notices += requests.isNext(cmd::pollNotices);
    return notices;
  };
  EXPECT_EQ(sent(100), 0u);
  removeCurrentScreen();  // however it goes
  EXPECT_EQ(sent(61), 1u);
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(ChatTest, ReadListsForgetWhenTheyGrowLong) {
  auto* chat = ChatLogic::getInstance();
  settings::setText("BANG_MSG_READ_FLAG", std::string(200, '*'));
  chat->setChatMsgIsShow(15, armyChat);
  // "*15*" adds four characters to the 200. At 204 the list is too long, so the next id starts a
  // new one.
  EXPECT_EQ(settings::getText("BANG_MSG_READ_FLAG").size(), 204u);
  chat->setChatMsgIsShow(16, armyChat);
  EXPECT_EQ(settings::getText("BANG_MSG_READ_FLAG"), "*16*");
  // The stars keep ids apart: 1 isn't found inside *16*. Each channel has its own list.
  EXPECT_FALSE(chat->getChatMsgIsShowAlready(1, armyChat) || chat->getChatMsgIsShowAlready(16, worldChat));
}

}  // namespace
