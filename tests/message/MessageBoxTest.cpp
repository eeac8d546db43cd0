// The message box: its lists, what counts as seen, awards, and the answer to an attack.
#include "app/GlobalTime.h"
#include "data/Player.h"
#include "message/MessageCtr.h"
#include "message/NoticeLogic.h"
#include "shop/ShopLogic.h"
#include "support/Fights.h"
#include "support/Lineup.h"

namespace {

// Plays the message box from its tabs down to a fight for what was stolen. `open` goes to a tab
// and answers the request for its list; `openAttack` goes on to the loot of one attacker, `fight`
// from the formation to the request for the fight, and `seeResult` skips to its end. These helpers
// follow the order in which the game asks, so each starts where the one before stops. What the
// player has seen is kept in the settings as a highest id, and courage, coins and bag items in the
// shared singletons, where the tests look for the effects.
class MessageBoxTest : public Lineup {
 protected:
  // The clock is set to this time, so the ages of messages come out exact.
  static constexpr int64_t now = 1700000000;
  static constexpr const char* answerButton = "message/QB_ui_txt_04.png";
  void SetUp() override {
    Lineup::SetUp();
    GlobalTime::getInstance()->checkTime(now);
  }
  MessageCtr* box() { return MessageCtr::getInstance(); }

  static Msg& add(MsgResponse& reply, int id, int type, const std::string& text, int age = 0) {
    Msg& message = *reply.add_msgs();
    message.set_msgid(id);
    message.set_type(type);
    message.set_content(text);
    message.set_optime(now - age);
    return message;
  }
  static PlunderLog& add(PatternResponse& reply, int type, int status, bool canBeAnswered) {
    PlunderLog& attack = *reply.add_plunderlog();
    // The entry is already in the list when its size is read, so the first attack gets id 21 and
    // user 301.
    attack.set_plogid(reply.plunderlog_size() + 20);
    attack.set_userid(300 + reply.plunderlog_size());
    attack.set_playername("曹孟德");
    attack.set_headimg("f2001.png");
    attack.set_chipid(1011);
    attack.set_type(type);
    attack.set_status(status);
    attack.set_isbeatback(canBeAnswered);
    return attack;
  }
  template <class Command>
  void open(int tab, const Command& command, const google::protobuf::MessageLite& reply) {
    // Choosing the tab sends the request, and the answer must be given before the list can show.
    box()->goMessageViewByIdx(tab);
    requests.take(command);
    requests.answer(reply);
    pass(1);
  }
  void openAttack() {
    PatternResponse log;
    add(log, 1, 1, true);
    open(plunderTab, cmd::plunderLog, log);
    tap(answerButton);
    // The loot on offer depends on the attacker, so his chips are asked for before the choice
    // appears.
    EXPECT_EQ(requests.take(cmd::chips).userid(), 301);
    PatternResponse chips;
    chips.add_chips()->set_chipid(1013);
    chips.mutable_chips(0)->set_amount(1);
    requests.answer(chips);
    pass(0.5f);
  }
  // From the formation screen to the server's answer.
  template <class Command>
  PatternRequest fight(const Command& command) {
    // Answers the request for the team, whether or not the test has taken it already to check it.
    requests.answer(TeamResponse());
    pass(0.2f);
    tap("出战");
    requests.take(cmd::saveLineup);
    requests.answer(TeamResponse());
    return requests.take(command);
  }
  void seeResult() {
    pass(0.5f);
    tap("跳过");
    pass(0.5f);
  }
};

TEST_F(MessageBoxTest, SayWhatHappenedAndWhen) {
  PatternResponse log;
  add(log, 1, 2, false).set_optime(now - 59 * 60);
  add(log, 2, 2, true).set_optime(now - 23 * 3600);
  // A time 500 seconds ahead of the clock counts as one minute ago, the least that is shown.
  add(log, 1, 9, false).set_optime(now + 500);
  open(plunderTab, cmd::plunderLog, log);
  for (const char* text : {"我方部将个个神勇，打得对方落荒而逃。", "59分钟前", "反击我军，但我方部将英勇无畏，将其打",
                           "23小时前", "do not have the status 9", "1分钟前"})
    EXPECT_TRUE(find(text)) << text;
  EXPECT_FALSE(find(answerButton));  // only an attack that is still open can be answered

  tap("系统");
  requests.take(cmd::systemMessages);
  EXPECT_FALSE(find("曹孟德"));
  // An empty list is reported only once the server has said so, not while the request is under
  // way.
  EXPECT_FALSE(find("目前暂无系统消息"));  // nobody knows yet
  requests.answer(MsgResponse());
  EXPECT_TRUE(find("目前暂无系统消息"));
  tap("战报");
  // The first list was kept, so going back to its tab asks nothing.
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("曹孟德"));
}

TEST_F(MessageBoxTest, ListsRaiseWhatCountsAsSeen) {
  settings::setInt("PlunderLogMax", 50);
  PatternResponse log;
  add(log, 1, 1, false);
  open(plunderTab, cmd::plunderLog, log);
  // The log holds only id 21. The stored 50 is higher and must not go down.
  EXPECT_EQ(settings::getInt("PlunderLogMax"), 50);

  MsgResponse news;
  // The poll already knows of id 9, higher than the 5 in the list below. Opening the tab counts as
  // seeing all of these, so 9 is stored; otherwise the box would go on blinking.
  news.set_maxidforawardpersonal(9);
  NoticeLogic::getInstance()->requesetNoticeInfo();
  requests.take(cmd::pollNotices);
  requests.answer(news);
  MsgResponse awards;
  add(awards, 4, 3, "甲");
  add(awards, 5, 4, "乙");
  // A message of type 2 among the awards, even with id 70, leaves the mark of the system messages
  // alone.
  add(awards, 70, 2, "丙");
  open(receivedTab, cmd::receivedMessages, awards);
  EXPECT_EQ(settings::getInt("ReceiveEveryoneMax"), 4);
  EXPECT_EQ(settings::getInt("ReceivePersonalMax"), 9);
  EXPECT_EQ(settings::getInt("SystemMessageMax"), 0);
  EXPECT_FALSE(NoticeLogic::getInstance()->isMessageBlink());
}

TEST_F(MessageBoxTest, CollectingTakesTheAwardFromTheList) {
  MsgResponse awards;
  add(awards, 4, 3, "甲");
  open(receivedTab, cmd::receivedMessages, awards);
  tap("领取");
  const MsgRequest request = requests.take(cmd::collectMessageAward);
  // The field carries the id of the one message that is collected.
  EXPECT_EQ(request.maxmsgid(), 4);
  EXPECT_EQ(request.gettype(), 3);
  MsgResponse reply;
  // Entries are parted by a bar. The first puts three of item 1001 into the bag, while the coins
  // are set from the player values below: 6000, not 5000 more.
  reply.set_awardlist("6-1001-3|8-0-5000");
  reply.mutable_simpleplayervalue()->set_coin(6000);
  requests.answer(reply);
  pass(0.5f);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1001), 3);
  EXPECT_EQ(Player::getInstance()->getCoinCount(), 6000);
  EXPECT_TRUE(find("奖励内容"));
  EXPECT_TRUE(find("目前暂无领奖信息"));
  EXPECT_FALSE(find("甲"));
}

// Ids count within a type: the server is told both.
TEST_F(MessageBoxTest, TwoAwardsWithTheSameId) {
  MsgResponse awards;
  add(awards, 4, 3, "甲");
  add(awards, 4, 4, "乙");
  open(receivedTab, cmd::receivedMessages, awards);
  // Both rows have the same button text, so only the position tells them apart.
  tap(386, 348);  // the second one's button
  const MsgRequest request = requests.take(cmd::collectMessageAward);
  EXPECT_EQ(request.maxmsgid(), 4);
  EXPECT_EQ(request.gettype(), 4);
  requests.answer(MsgResponse());
  pass(0.5f);
  EXPECT_TRUE(find("甲"));
  EXPECT_FALSE(find("乙"));
}

TEST_F(MessageBoxTest, WithoutItsListTheBoxOpensAllTheSame) {
  box()->goMessageViewByIdx(plunderTab);
  requests.answer(0, "");
  EXPECT_TRUE(find("message/QB_ui_txt_01a.png"));
  // The reply was refused, so whether there are reports is unknown and the box doesn't claim there
  // are none.
  EXPECT_FALSE(find("目前暂无战报信息"));
}

TEST_F(MessageBoxTest, ATabWhoseListIsRefusedCanBeTappedAgain) {
  open(systemTab, cmd::systemMessages, MsgResponse());
  // A refusal must leave the tab unloaded and the old one current; otherwise the second tap would
  // send nothing.
  for (int attempt = 0; attempt < 2; ++attempt) {
    tap("message/QB_ui_txt_02a.png");
    requests.take(cmd::receivedMessages);
    requests.answer(0, "");
    pass(3);  // while he reads why
  }
}

TEST_F(MessageBoxTest, AChipIsWonBack) {
  openAttack();
  Player::getInstance()->setCourageMax(20);
  Player::getInstance()->setCourageCur(5);
  tap("chips/c1013.png");
  EXPECT_EQ(requests.take(cmd::canGrab).userid(), 301);
  // Without `isinlimit` the attempt is turned down. Set to 1, as further down, it allows the
  // fight.
  requests.answer(PatternResponse());
  EXPECT_TRUE(find("主公，你今天已经抢他三次了"));
  // The tip has to go before the chip is tapped again.
  pass(3);
  tap("chips/c1013.png");
  PatternResponse allowed;
  allowed.set_isinlimit(1);
  requests.answer(allowed);
  requests.take(cmd::team);
  const PatternRequest request = fight(cmd::winBackChip);
  EXPECT_EQ(request.chipid(), 1013);
  // The fight names the attack it answers, so the server can tell which one is settled.
  EXPECT_EQ(request.plogid(), 21);
  EXPECT_EQ(Player::getInstance()->getCourageCur(), 5);  // the server may still refuse

  PatternResponse won;
  won.set_rettype(1);
  *won.mutable_fight() = makeFight(1);
  requests.answer(won);
  // Courage goes from 5 to 4 with the reply that brings the fight, not with the request.
  EXPECT_EQ(Player::getInstance()->getCourageCur(), 4);
  seeResult();
  EXPECT_TRUE(find("成功从曹孟德"));
  tap("确定");
  EXPECT_FALSE(find("你可以："));
  EXPECT_FALSE(find(answerButton));  // it has been answered
}

TEST_F(MessageBoxTest, WithoutCourageHeIsOfferedMore) {
  openAttack();
  tap("抢夺银币");
  fight(cmd::winBackSilver);
  PatternResponse tired;
  // Status 1 means too little courage: no fight is shown, and the bag is asked for instead.
  tired.set_status(1);
  requests.answer(tired);
  EXPECT_TRUE(requests.isNext(cmd::bag));  // what he can restore it with
  EXPECT_FALSE(find("跳过"));
}

TEST_F(MessageBoxTest, SilverIsLostAndWon) {
  openAttack();
  tap("抢夺银币");
  requests.take(cmd::team);
  // The chip is left out altogether when silver is at stake.
  EXPECT_FALSE(fight(cmd::winBackSilver).has_chipid());
  PatternResponse reply;
  reply.set_voidwarstatus(2);
  requests.answer(reply);
  EXPECT_TRUE(find("该玩家处于免战状态不可抢夺"));
  pass(3);

  // After the refusal the formation is still open, so the team isn't asked for a second time.
  tap("出战");
  requests.take(cmd::saveLineup);
  requests.answer(TeamResponse());
  // Clears the reply, or the protection from before would still be in it.
  reply = {};
  reply.set_rettype(2);
  // He has lost, but the attack stays open, which is what offers him another try.
  reply.set_isbeatback(1);
  *reply.mutable_fight() = makeFight(0);
  requests.answer(reply);
  seeResult();
  EXPECT_TRUE(find("我军不幸战败，未能抢得"));

  tap("再抢一次");
  requests.take(cmd::team);
  fight(cmd::winBackSilver);
  reply.set_rettype(1);
  reply.set_backsilver(1200);
  const int before = Player::getInstance()->getCoinCount();
  requests.answer(reply);
  // The silver is added as the reply comes, while the fight is yet to be watched.
  EXPECT_EQ(Player::getInstance()->getCoinCount(), before + 1200);
  pass(0.5f);
  // Takes the fight away while it plays. Its end must not bring up a result on a stage that has
  // moved on.
  removeCurrentScreen();  // nobody waits for the result any more
  pass(0.5f);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

}  // namespace
