// The login's requests and what their replies leave behind, its tables, and the forms.
#include <gmock/gmock.h>

#include "app/Secret.h"
#include "app/Session.h"
#include "data/tables/ReadSTRConfig.h"
#include "login/ConfigLogic.h"
#include "login/LoadingLayer.h"
#include "login/LoginController.h"
#include "login/LoginLayer.h"
#include "login/LoginLogic.h"
#include "login/ReadLoadingTipConfig.h"
#include "login/Register.h"
#include "net/NetManager.h"
#include "support/GameStage.h"
#include "support/Requests.h"

using testing::ElementsAre;
using Texts = std::vector<std::string>;

namespace {

// The fixture is the delegate of the logic and of the form at once. Every callback becomes one
// line in "heard", so a test can compare what was reported, in order and with nothing extra.
class LoginTest : public GameStage, public Object, public ProtocolLoginLogic, public ProtocolLoginLayer {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    logic = make<LoginLogic>();
    logic->setDelegate(this);
  }
  // The logic goes before the stage it works on. The tester's name is global and would otherwise
  // travel with the logins of the next test.
  void TearDown() override {
    logic = nullptr;
    g_loginTestAccontStr.clear();
    GameStage::TearDown();
  }

  void note(const std::string& line) { heard.push_back(line); }
  // Hands over the lines and empties the list, so each check sees just what came since the last
  // one.
  Texts news() { return std::exchange(heard, {}); }
  void succeededInLogin() override { note("logged in"); }
  // The error text is read at the moment of the call, so it has to be set before the delegate is
  // told.
  void failedInLogin() override { note("refused: " + logic->getLastError()); }
  void serverBusy() override { note("busy: " + logic->getLastError()); }
  void succeededInRegister() override { note("registered"); }
  void failedInRegister() override { note("not registered: " + logic->getLastError()); }
  void succeededInConfigData() override { note("tables"); }
  void failedInConfigData() override { note("no tables: " + logic->getLastError()); }
  void succeededInLoadingData() override { note("data"); }
  void failedInLoadingData() override { note("no data: " + logic->getLastError()); }
  void loginWithNameAndPass(const std::string& name, const std::string& password) override {
    note("log in " + name + "/" + password);
  }
  void registerNewPlayer(const std::string& name, const std::string& password) override {
    note("register " + name + "/" + password);
  }

  // The check code is derived from the session, "s1" giving "code of s1". A test can tell from it
  // which reply was kept, and search files for the words "code of".
  static UserResponse accepted(const std::string& session) {
    UserResponse reply;
    reply.set_sessionid(session);
    reply.set_id(17);
    reply.set_checkcode("code of " + session);
    return reply;
  }
  // The date runs against the version: version 2 has the date -2, so code that took a larger date
  // for newer would judge wrongly. Empty contents leave the field unset rather than set to
  // nothing.
  static ConfigData table(const std::string& id, int version, const std::string& contents = "") {
    ConfigData table;
    table.set_csvid(id);
    table.set_versiondate(-version);
    table.set_vcode(version);
    if (!contents.empty()) table.set_csvdata(contents);
    return table;
  }

  Requests requests;
  Ref<LoginLogic> logic;
  Texts heard;
};

const ChannelIdentity liuBei{"liu-bei", "channel", "sub"};

TEST_F(LoginTest, EachLoginSaysWhyItComes) {
  auto* net = NetManager::getInstance();
  net->setRestarted();
  // The restart is reported once: the first login has type 1 and uses the mark up, the second has
  // type 0.
  for (const int type : {1, 0}) {
    logic->loginByOpenId(liuBei);
    const UserRequest message = requests.take(cmd::login);
    EXPECT_EQ(message.logintype(), type);
    EXPECT_EQ(message.openid(), "liu-bei");
    EXPECT_EQ(message.channelid() + message.subchannelid(), "channelsub");
    EXPECT_EQ(message.clientvesion(), "3.2.2");
    // Optional fields stay unset, which differs from being sent empty.
    EXPECT_FALSE(message.has_testaccount() || message.has_name() || message.has_checkcode());
    requests.answer(0, "不行");
  }
  net->setRestarted();
  g_loginTestAccontStr = "tester";
  // A login after a timeout has type 2, whatever else is pending. It leaves the restart mark
  // alone, so takeRestarted still finds it below.
  logic->tbTimeOutLoginByOpenId(liuBei);
  EXPECT_EQ(requests.take(cmd::login).logintype(), 2);
  EXPECT_EQ(requests.take(cmd::login).testaccount(), "tester");
  EXPECT_TRUE(net->takeRestarted());
  int asked = 0;
  // The counter stands in for a global function and holds a reference to a local variable. It has
  // to be put back before the test ends.
  const auto usual = std::exchange(askForNumbers, [&] { ++asked; });
  requests.answer(accepted("s2"));
  EXPECT_EQ(asked, 1) << "pushes may have been lost with the connection";
  askForNumbers = usual;
}

TEST_F(LoginTest, TheIdentityIsRememberedInProtectedForm) {
  logic->loginByOpenId(liuBei);
  requests.answer(accepted("s1"));
  EXPECT_THAT(news(), ElementsAre("logged in"));
  EXPECT_EQ(g_pUserResponse->sessionid(), "s1");
  settings::reload();  // it is on the disk
  // Both the settings file and the log are searched, since the code could leak through either.
  EXPECT_EQ(files::read(files::writablePath() + "settings.json")->find("code of"), std::string::npos);
  EXPECT_EQ(recentLog().find("code of"), std::string::npos);

  // A second logic has nothing in memory from the first, so its values come from the settings.
  const Ref<LoginLogic> next = make<LoginLogic>();
  EXPECT_EQ(next->getUserId(), 17);
  EXPECT_EQ(next->getUserCheckCode(), "code of s1");
  settings::setText("USERCHECKCODE", "plain");  // of an older version
  // A stored code that is not in the protected form is returned unchanged, so old settings stay
  // usable.
  EXPECT_EQ(make<LoginLogic>()->getUserCheckCode(), "plain");
}

TEST_F(LoginTest, RefusalsLeaveEverythingAsItWas) {
  logic->loginByOpenId(liuBei);
  requests.answer(accepted("s1"));
  news();
  // A protobuf tag without the value that has to follow it, so no message can be read from this
  // payload.
  const std::string damaged = "\x08";
  // With state 0 or 2 the payload is the server's own text and is shown as it is. With state 1 it
  // should be a message, and if that is unreadable or brings no session the fixed network text
  // appears.
  const struct {
    void (LoginLogic::*ask)();
    int state;
    std::string payload, expected;
  } cases[] = {{&LoginLogic::login, 0, "密码错误", "refused: 密码错误"},
               {&LoginLogic::login, 2, "人满", "busy: 人满"},
               {&LoginLogic::login, 1, damaged, "refused: 网络不给力,请重试"},
               {&LoginLogic::login, 1, "", "refused: 网络不给力,请重试"},  // it brings no session
               {&LoginLogic::loadingConfigData, 0, "更新中", "no tables: 更新中"},
               {&LoginLogic::loadingConfigData, 1, damaged, "no tables: 网络不给力,请重试"},
               {&LoginLogic::loadingUserDatas, 0, "停用", "no data: 停用"},
               {&LoginLogic::loadingUserDatas, 1, damaged, "no data: 网络不给力,请重试"}};
  for (const auto& [ask, state, payload, expected] : cases) {
    (logic.get()->*ask)();
    requests.answer(state, payload);
    EXPECT_EQ(news(), Texts{expected});
    // Neither the session in memory nor the id in the settings may change. The fresh logic below
    // reads the stored id and must still find 17 from the login that succeeded.
    EXPECT_EQ(g_pUserResponse->sessionid(), "s1");
    EXPECT_FALSE(g_pLoadDataResponse);
    EXPECT_EQ(make<LoginLogic>()->getUserId(), 17);
  }
}

TEST_F(LoginTest, ARefusedOwnAccountEndsTheAutomaticLogin) {
  // Type 1 keeps the automatic login after a refusal and type 2 loses it.
  for (const int type : {1, 2}) {
    settings::setBool("ISAUTOLOGIN", true);
    settings::setInt("REGISTERTYPE", type);
    // Made after the settings are written, so that it cannot work with values it read earlier.
    logic = make<LoginLogic>();
    logic->login();
    requests.answer(0, "");
    EXPECT_EQ(settings::getBool("ISAUTOLOGIN"), type == 1);
  }
}

TEST_F(LoginTest, AnAccountWithoutAnIdIsNone) {
  logic->loginByOpenId(liuBei);
  requests.answer(accepted("s1"));
  news();
  // Both states can announce a new account, but an empty reply brings no id. It counts as a
  // failure, and the code of the earlier account is kept.
  for (const int state : {1, 5}) {
    logic->signUp({});
    requests.answer(state, "");
    EXPECT_THAT(news(), ElementsAre("not registered: 网络不给力,请重试"));
    EXPECT_EQ(make<LoginLogic>()->getUserCheckCode(), "code of s1");
  }
}

TEST_F(LoginTest, AQuickAccountNeedsNoName) {
  LoginController::getInstance()->quickLogin();
  const UserRequest message = requests.take(cmd::signUp);
  EXPECT_EQ(message.registertype(), 1);
  // Name and password have to be present in the message although they are empty.
  EXPECT_TRUE(message.has_name() && message.has_password());
  EXPECT_EQ(message.name() + message.password(), "");
}

// --- Tables

TEST_F(LoginTest, OnlyChangedTablesAreFetched) {
  UserResponse login;
  // Only the ids made of digits may be asked for. The others would turn into odd file names,
  // "../settings" even into one outside the folder.
  for (const char* id : {"100", "72", "", "../settings", "7x"}) *login.add_configdata() = table(id, 1);
  const auto wanted = [&] {
    Texts ids;
    // Kept in a variable, because a loop over the tables of a temporary request would read them
    // after its end.
    const UserRequest request = ConfigLogic::changedTables(login);
    for (const ConfigData& table : request.configdata()) ids.push_back(table.csvid());
    return ids;
  };
  EXPECT_THAT(wanted(), ElementsAre("100", "72"));

  UserResponse reply;
  *reply.add_configdata() = table("100", 1, "1\n100001,100002,100005\n1,HELP_TXT,新的帮助\n");
  *reply.add_configdata() = table("72", 1);  // without contents
  *reply.add_configdata() = table("../100", 1, "stolen");
  // Table 100 is stored. Table 72 came without contents and stays wanted, and the one with a path
  // in its id is not written anywhere.
  ConfigLogic::storeTables(reply);
  EXPECT_THAT(wanted(), ElementsAre("72"));
  EXPECT_FALSE(files::exists(files::writablePath() + "../100.csv"));
  ReadSTRConfig::getInstance()->createSTRConfig();
  EXPECT_STREQ(ReadSTRConfig::getInstance()->getHelpTxtByKey("HELP_TXT"), "新的帮助");

  *login.mutable_configdata(0) = table("100", 2);
  // Another version makes the table wanted again. Back at version 1 it is not, since the stored
  // copy is still that one.
  EXPECT_THAT(wanted(), ElementsAre("100", "72"));
  *login.mutable_configdata(0) = table("100", 1);
  EXPECT_THAT(wanted(), ElementsAre("72"));
  // The version alone does not settle it: once the stored file has been cut or deleted, the table
  // is fetched again.
  files::write("100.csv", "1\n100001,100");
  EXPECT_THAT(wanted(), ElementsAre("100", "72"));
  files::remove("100.csv");
  EXPECT_THAT(wanted(), ElementsAre("100", "72"));
}

TEST_F(LoginTest, ATableThatCannotBeStoredStaysAsItWas) {
  // A folder with the name of the file makes the write fail.
  files::makeFolders("100.csv/taken");
  UserResponse reply;
  *reply.add_configdata() = table("100", 1, "0\n\n");
  ConfigLogic::storeTables(reply);
  // The mark may only be set once the file is written. Set too early, it would lead the reader to
  // a table that is not there.
  EXPECT_FALSE(settings::getBool("CSVID_100"));  // the packaged one is read
}

// --- Screens

TEST_F(LoginTest, TheFormNeedsNameAndPassword) {
  scene->addChild(make<LoginLayer>(this));
  // The line break ends the input, and the pause lets the box close before the next tap.
  const auto enter = [&](const char* box, const char* text) {
    tap(box);
    type(std::string(text) + "\n");
    pass(0.3f);
  };
  enter("请输入用户名", "刘备1");
  tap("登录");
  // With a name but no password the tap must not reach the delegate at all.
  EXPECT_THAT(news(), testing::IsEmpty());
  enter("请输入密码", "peach");
  tap("登录");
  tap("注册");
  EXPECT_THAT(news(), ElementsAre("log in 刘备1/peach", "register 刘备1/peach"));
  // An own account is type 2, the quick one is type 1. The form notes this, and the refusal of an
  // automatic login depends on it.
  EXPECT_EQ(settings::getInt("REGISTERTYPE"), 2);
}

TEST_F(LoginTest, TheRegistrationIsCheckedFirst) {
  // The order of the checks shows in the cases: an empty confirmation is reported as a wrong
  // length, not as a difference. "guan1" has just the 5 characters needed. The underscore that is
  // refused in a name is allowed in a password, and "guan@yu" is enough for a mail address.
  const struct {
    const char *name, *password, *confirmation, *mail, *fault;
  } cases[] = {{"", "", "", "", "请输入用户名"},
               {"guanyu", "", "", "", "请输入密码"},
               {"guan_yu", "peach", "peach", "", "帐号或密码只能使用字母、数字。"},
               {"guan", "peach", "peach", "", "帐号长度错误,需5-20位字母、数字"},
               {"guanyu", "plum", "plum", "", "密码长度错误,需5-20位字母、数字"},
               {"guanyu", "peach", "", "", "密码长度错误,需5-20位字母、数字"},
               {"guanyu", "peach", "peaches", "", "两次输入密码不同"},
               {"guanyu", "peach", "peach", "guanyu.example", "邮箱格式错误"},
               {"guan1", "a_b c", "a_b c", "", nullptr},
               {"guanyu", "peach", "peach", "guan@yu", nullptr}};
  for (const auto& [name, password, confirmation, mail, fault] : cases) {
    SCOPED_TRACE(fault ? fault : "accepted");
    auto* form = make<Register>(logic.get(), Callback<>());
    scene->addChild(form);
    const std::pair<const char*, const char*> boxes[] = {
        {"请输入用户名", name}, {"请输入密码", password}, {"请确认密码", confirmation}, {"请输入邮箱地址", mail}};
    for (const auto& [box, text] : boxes) {
      // An empty text means that the box is never touched, as with a player who skips it.
      if (!*text) continue;
      tap(box);
      type(std::string(text) + "\n");
      pass(0.3f);
    }
    tap("立即注册");
    // A form with a fault sends nothing; its message on the screen is the whole result.
    EXPECT_EQ(requests.count(), fault ? 0u : 1u);
    if (fault) {
      EXPECT_TRUE(find(fault));
    } else {
      const UserRequest message = requests.take(cmd::signUp);
      EXPECT_EQ(message.name() + message.password() + message.email(), std::string(name) + password + mail);
      EXPECT_EQ(message.has_email(), *mail != 0);
      UserResponse reply = accepted("");
      // The case with a mail address is refused by the server and the one without is accepted, so
      // both outcomes of a valid form are covered.
      reply.set_optag(*mail ? 1 : 0);
      reply.set_errmsg("重名");
      requests.answer(reply);
      EXPECT_EQ(news(), Texts{*mail ? "not registered: 重名" : "registered"});
    }
    // Removed before the next case, whose boxes have the same captions and could not be told apart
    // from these.
    form->removeFromParent();
    step();
  }
}

TEST_F(LoginTest, TipsGoRoundAndOn) {
  files::write("72.csv", "2\n72001,72002\n1,甲\n2,乙\n");
  // Without this mark the packaged table would be read in place of the file above.
  settings::setBool("CSVID_72", true);
  std::string tips;
  // Two screens with three tips each, one at once and the others after two seconds each. If the
  // first shows 甲乙甲, the second has to begin with 乙, so the place in the list outlives the screen.
  // Which tip comes first is left open.
  for (int screen = 0; screen < 2; ++screen) {
    auto* loading = make<LoadingLayer>();
    scene->addChild(loading);
    for (int i = 0; i < 3; ++i) {
      if (i > 0) pass(2);
      tips += find("甲") ? "甲" : find("乙") ? "乙" : "?";
    }
    loading->removeFromParent();
  }
  EXPECT_TRUE(tips == "甲乙甲乙甲乙" || tips == "乙甲乙甲乙甲") << tips;

  // The reader keeps its table, so it must be deleted before the empty file is noticed. With no
  // tips in the table, built-in ones are shown.
  Singleton<ReadLoadingTipConfig>::deleteInstance();
  files::write("72.csv", "");
  scene->addChild(make<LoadingLayer>());
  EXPECT_TRUE(find("小窍门") || find("小提示"));
}

}  // namespace
