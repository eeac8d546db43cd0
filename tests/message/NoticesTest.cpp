// The notices: asking for them, their markup, the bar and the board.
#include <gmock/gmock.h>

#include "data/hub/CCDataCenter.h"
#include "message/NoticeLogic.h"
#include "message/NoticeMarkup.h"
#include "message/PbNoticeView.h"
#include "protos/User.pb.h"
#include "server/HttpHost.h"
#include "support/GameStage.h"
#include "support/Requests.h"
#include "ui/Layout.h"

using testing::ElementsAre;

namespace {

// Checks the notices from their markup to the bar and the board that show them. `parseNotice` is
// compared run by run on a table of texts. The other tests work on the shared `NoticeLogic`:
// `ask()` sends a poll and tells which id it starts from, `answer()` brings the reply, and the
// list, the blinking and the views follow from it. The fixture listens as delegate and writes the
// numbers it is given into `heard`. Only the board's downloads go over a real connection.
TEST(NoticeMarkupTest, RunsHaveSizeAndColor) {
  // Text outside a tag has size 18 and the first color. A value that is missing or isn't a number,
  // like 2x or 25a, falls back to them.
  const engine::Color normal{255, 238, 201}, red{255, 0, 0}, blue{0, 0, 255};
  const struct {
    const char* notice;
    std::vector<NoticeRun> runs;
  } cases[] = {
      {"", {{"", 18, normal}}},
      {"X", {{"X", 18, normal}}},
      {"X<html size=24 color=255000000>Y</html>Z", {{"X", 18, normal}, {"Y", 24, red}, {"Z", 18, normal}}},
      {"<html size=2x color=25a>Y</html>", {{"Y", 18, normal}}},
      {"<html size=123 color=255>Y</html>", {{"Y", 12, blue}}},
      {"<html></html>X", {{"X", 18, normal}}},
      {"X<html color=255000000>Y", {{"X", 18, normal}, {"Y", 18, red}}},
      {"X<html", {{"X", 18, normal}}},
      {"<html</html>", {{"", 18, normal}}},
      {"<html color=99999999999999999999>Y</html>", {{"Y", 18, {231, 231, 231}}}},
  };
  // A color has three decimal digits for each of red, green and blue, filled up from the left, so
  // 255 alone is blue. A size keeps its first two digits, 123 giving 12. Each part of the long row
  // of nines is 999, of which one byte keeps 999 - 3 * 256 = 231.
  for (const auto& [notice, expected] : cases) {
    const auto runs = parseNotice(notice);
    // Stops here on a wrong count, since the loop below reads both lists by the same index.
    ASSERT_EQ(runs.size(), expected.size()) << notice;
    for (size_t i = 0; i < runs.size(); ++i) {
      EXPECT_EQ(runs[i].text, expected[i].text) << notice;
      EXPECT_EQ(runs[i].size, expected[i].size) << notice;
      EXPECT_EQ(runs[i].color, expected[i].color) << notice;
    }
  }
}

// Both callbacks fill the same list, the kind of a change to the notices or the feature the board
// leads to. A test listens to just one of them.
class NoticesTest : public GameStage, public Object, public ProtocolNoticeLogic, public ProtocalPbNoticeView {
 protected:
  NoticeLogic* logic() { return NoticeLogic::getInstance(); }
  void noticeInfoUpdate(int kind) override { heard.push_back(kind); }
  void gotoLookFromPbNotice(int feature) override { heard.push_back(feature); }
  std::vector<int> news() { return std::exchange(heard, {}); }

  // The server's answer to the question under way: these many notices, ids up to `last`.
  void answer(int count, int last, const std::string& text = "天下大势") {
    MsgResponse reply;
    for (int i = 0; i < count; ++i) {
      reply.add_msgs()->set_content(text);
      reply.mutable_msgs(i)->set_showtype(1);
    }
    // Given apart from the count, so a reply can name a high id and bring no notices.
    reply.set_maxmsgid(last);
    requests.answer(reply);
  }
  int ask() {
    logic()->requesetNoticeInfo();
    return requests.take(cmd::pollNotices).maxmsgid();
  }

  Requests requests;
  std::vector<int> heard;
};

TEST_F(NoticesTest, AsksInItsRhythm) {
  logic()->setNoticeSeconds(10);
  // Less than 30 seconds is raised to 30.
  EXPECT_EQ(logic()->getNoticeSeconds(), 30);
  logic()->setNoticeSeconds(45);

  int sent = 0;
  bool busy = true;
  // Takes the place of the network. A packet handed over belongs to the receiver, so it is deleted
  // here even when it is turned away with 0.
  sendNetPacket = [&](NetBase* packet) {
    ++sent;
    delete packet;
    return busy ? 0 : 1;
  };
  const auto sentIn = [&](float seconds) {
    pass(seconds);
    return std::exchange(sent, 0);
  };
  // Requests go out at about 5, 35, 40 and 85 seconds. The first is turned away and comes again
  // after 30; the one after that follows in 5, and only then do the 45 seconds set above count.
  logic()->requestNoticeBySchedule();
  EXPECT_EQ(sentIn(4.5f), 0);
  EXPECT_EQ(sentIn(1), 1);
  busy = false;
  EXPECT_EQ(sentIn(29), 0);
  EXPECT_EQ(sentIn(1.5f), 1);
  EXPECT_EQ(sentIn(5.5f), 1);
  EXPECT_EQ(sentIn(42), 0);
  EXPECT_EQ(sentIn(3), 1);
  logic()->pauseNoticeRequest();
  EXPECT_EQ(sentIn(50), 0);
  // The full interval begins again here; the 50 seconds of the pause don't count towards it.
  logic()->resumeNoticeRequest();
  EXPECT_EQ(sentIn(44), 0);
  EXPECT_EQ(sentIn(2), 1);
}

TEST_F(NoticesTest, RepliesExtendTheList) {
  logic()->setDelegate(this);
  EXPECT_EQ(ask(), 0);
  answer(0, 7);
  EXPECT_EQ(ask(), 0);  // only notices move the question on
  answer(3, 7);
  EXPECT_EQ(ask(), 7);
  answer(47, 54);
  ask();
  answer(1, 55);
  EXPECT_EQ(logic()->getNoticeCount(), 51);
  // 0 for a reply without notices, 1 for a list that starts, 2 for one that grows: 3, then 50,
  // then 51 notices.
  EXPECT_THAT(news(), ElementsAre(0, 1, 2, 2));
  ask();
  answer(1, 56);  // there were more than 50: it starts afresh
  EXPECT_EQ(logic()->getNoticeCount(), 1);
  EXPECT_THAT(news(), ElementsAre(1));
  ask();
  requests.answer(0, "");
  // A refusal changes nothing, so the next question starts from the same id.
  EXPECT_EQ(ask(), 56);
}

TEST_F(NoticesTest, MessagesAreNewAboveTheSeenOnes) {
  EXPECT_FALSE(logic()->isMessageBlink());
  settings::setInt("SystemMessageMax", 12);
  MsgResponse reply;
  reply.set_maxsysnoticeid(12);
  ask();
  requests.answer(reply);
  // Id 12 has been seen, and an equal one isn't new; 13 is.
  EXPECT_FALSE(logic()->isMessageBlink());
  reply.set_maxsysnoticeid(13);
  ask();
  requests.answer(reply);
  EXPECT_TRUE(logic()->isMessageNew(2));
  // Kinds outside the known range, like 0 and 6, are simply not new.
  EXPECT_FALSE(logic()->isMessageNew(1) || logic()->isMessageNew(0) || logic()->isMessageNew(6));
}

TEST_F(NoticesTest, BarShowsOneAfterAnother) {
  CCDataCenter::getInstance()->initNoticeBar();
  ask();
  answer(1, 1, "<html color=255255000>甲甲甲甲</html>");
  ask();
  answer(1, 2, "乙乙乙乙乙乙");
  const Node* first = find("甲甲甲甲");
  ASSERT_TRUE(first);
  EXPECT_FALSE(find("乙乙乙乙乙乙"));  // takes its turn
  const float start = first->toWorld({}).x;
  // The text rests for about two seconds, then moves left at 20 points a second. Half a second
  // makes some ten points, which the tolerance allows for.
  pass(2.05f + 0.5f);
  EXPECT_NEAR(first->toWorld({}).x, start - 12, 2.1);
  EXPECT_NE(first->getColor(), Color(255, 255, 0));  // blinks
  // Four characters of 18 points are the 72. The whole way takes 5.6 seconds and 6 have gone by,
  // so the second notice has only just begun near the left edge.
  pass(5.5f);                                        // 72 + 40 points, 20 a second
  ASSERT_TRUE(find("乙乙乙乙乙乙"));
  EXPECT_NEAR(find("乙乙乙乙乙乙")->toWorld({}).x, 8, 20);
}

TEST_F(NoticesTest, BannerTurnsOnAfterACancelledTouch) {
  auto* banner = make<NoticePic>(std::vector{makePicture("notice/GG_FG_01.png"), makePicture("notice/GG_FG_02.png")});
  place(g_gameMidBg, banner, {40, 400});
  // Takes a picture first, so the dot's place is read from a frame that has been drawn.
  const auto dot = [&] { return shot(), find("MainLayer/GG_UI_OBJ_01.png")->getPosition().x; };
  const float first = dot();
  Director::get().touches().began(0, {240, 450});
  // A finger on the banner holds it. A cancelled touch has to let go just as a lifted finger does,
  // or it would never turn again.
  Director::get().touches().cancelled(0);
  pass(4);
  EXPECT_GT(dot(), first);
}

// They are in memory all at once.
TEST_F(NoticesTest, TheBoardFetchesItsFirstTenBanners) {
  server::HttpHost host;
  host.recordRequests();
  Notice notice;
  for (int i = 0; i < 40; ++i) {
    MsgImgToID& banner = *notice.add_milist();
    banner.set_msgimg(std::to_string(i) + ".png");
    banner.set_downurl(host.url("/" + std::to_string(i)));
  }
  logic()->setBNoticeInfo(notice);
  g_gameMidBg->addChild(make<PbNoticeView>());
  // Downloads run on threads of their own and need real time, so each step of the stage is joined
  // by a real sleep. The count keeps a hanging download from holding the test for ever.
  for (int i = 0; i < 20000 && clock::busy(); ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    step();
  }
  EXPECT_THAT(host.requests(), testing::SizeIs(10));
  // Paths count from 0, so the tenth is /9: it is the first ten that are fetched, not just any.
  EXPECT_THAT(host.requests(), testing::Contains("/9"));
}

TEST_F(NoticesTest, BoardLeadsToNoticesAndFeatures) {
  LoadDataResponse load;
  Notice& notice = *load.mutable_notices();
  for (int id = 1; id <= 4; ++id) {
    NoticeDetail& detail = *notice.add_ndlist();
    // The ids are 1, 2, 3 and 3. Banner 3 must therefore lead to index 2, the first match, and
    // banner 9 to -1, for no notice.
    detail.set_msgid(std::min(id, 3));  // the last two share theirs
    detail.set_title("公告" + std::to_string(id));
    detail.set_content("内容");
    detail.set_sendtotype(id == 4 ? 6 : 0);
  }
  for (const int id : {9, 3}) {
    notice.add_milist()->set_msgid(id);
    notice.mutable_milist()->rbegin()->set_msgimg("notice/GG_FG.png");
  }
  logic()->setBNoticeInfo(load);
  EXPECT_EQ(logic()->getBNoticeAd().at(0).noticeIndex, -1);
  EXPECT_EQ(logic()->getBNoticeAd().at(1).noticeIndex, 2);
  logic()->setBNoticeInfo(LoadDataResponse());  // says nothing about them
  // A reply without the field leaves the four notices in place instead of emptying the board.
  EXPECT_EQ(logic()->getBNoticeCount(), 4);

  auto* board = make<PbNoticeView>();
  board->setDelegate(this);
  g_gameMidBg->addChild(board);
  // Four closed rows of 160 with three gaps of 2, together 646.
  EXPECT_EQ(board->getCellSize(nullptr).height, 4 * 160 + 3 * 2);
  const float top = find("公告1")->toWorld({}).y;
  EXPECT_FALSE(find("去看看"));
  board->clickItem(0);
  // The first row is already at the top, so opening it moves nothing.
  EXPECT_NEAR(find("公告1")->toWorld({}).y, top, 0.1);
  board->clickItem(1);  // as far up as the list goes
  tap("去看看");
  EXPECT_THAT(news(), ElementsAre(6));
  EXPECT_FALSE(find("公告3"));
}

}  // namespace
