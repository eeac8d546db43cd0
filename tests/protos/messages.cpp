// What the messages look like on the wire, and how received bytes are read.
#include <gtest/gtest.h>

#include <random>

#include "protos/ArmyGroup.pb.h"
#include "protos/commands.h"
#include "protos/parse.h"
#include "protos/Possessed.pb.h"
#include "protos/ProtocolPacket.pb.h"
#include "protos/Shop.pb.h"
#include "protos/SkyLantern.pb.h"
#include "protos/User.pb.h"

using google::protobuf::MessageLite;

namespace {

// Takes ints so that bytes above 0x7F, such as 0xD9, can stand in braces, where a signed char
// would be refused as narrowing.
std::string bytes(std::initializer_list<int> values) { return {values.begin(), values.end()}; }

CardGeneral general(int id) {
  CardGeneral card;
  card.set_cardid(id);
  card.set_cardlevel(12);
  return card;
}

// A reply with messages of every kind of field, five levels deep.
LoadDataResponse loadedData() {
  LoadDataResponse data;
  data.set_invitebaseurl("");
  data.mutable_playervalue()->set_nickname("刘备");
  data.mutable_playervalue()->mutable_warinfo()->set_goldamount(-1);
  data.add_completeactive("a");
  data.add_item()->set_icid(1001);
  Team* team = data.mutable_teams()->add_teams();
  *team->mutable_general() = general(7);
  *team->add_assilist()->mutable_general() = general(8);
  // The deepest path: reply, teams, team, weapon, attribute.
  team->mutable_weapon()->add_euipmentattributelist()->set_attributename("武力");
  data.add_friends()->set_isfriend(true);
  data.mutable_notices()->add_ndlist()->set_title("公告");
  return data;
}

}  // namespace

TEST(Messages, AreWrittenAsTheServerExpects) {
  struct Case {
    std::unique_ptr<MessageLite> message;
    std::string wire;
  };
  // Message is deduced from the parameter of the function pointer; the + before each lambda makes
  // it one, as a lambda itself would not match.
  auto row = []<class Message>(void (*fill)(Message&), std::initializer_list<int> wire) {
    auto message = std::make_unique<Message>();
    fill(*message);
    return Case{std::move(message), bytes(wire)};
  };
  // A key is the field's number times 8 plus its wire type: 0x48 is field 9 as a number. Numbers
  // go out in groups of seven bits, lowest first, so 345 = 2 * 128 + 89 becomes 0xD9, 0x02. Fields
  // appear by number, not in the order they were set, and a zero that was set is written too. The
  // -1 of damage takes ten bytes, which with its key make the inner length 0x0B.
  const Case cases[] = {
      row(+[](MsgRequest&) {}, {}),
      row(+[](TeamRequest& m) { m.set_teamno(2), m.set_cardindex(1), m.set_cardid(345); },
          {0x08, 0x02, 0x10, 0x01, 0x18, 0xD9, 0x02}),
      row(+[](ShopRequest& m) { m.set_shoptype(0); }, {0x48, 0x00}),
      row(+[](ShopRequest& m) { m.set_shoptype(3), m.set_marketid(7), m.set_type(7); },
          {0x08, 0x07, 0x10, 0x07, 0x48, 0x03}),
      row(+[](VMConfig& m) { m.set_bookurl("a"); }, {0x0A, 0x01, 'a'}),
      row(+[](PossessedRequest& m) { m.set_confid(5); }, {0x18, 0x05}),
      row(+[](ArmyGroupRequest& m) { m.set_armygroupid(7); }, {0x08, 0x07}),
      row(+[](Badge& m) { m.set_id(3), m.set_name("abc"); }, {0x08, 0x03, 0x12, 0x03, 'a', 'b', 'c'}),
      row(+[](Stronghold& m) { m.set_positionindex(3); }, {0x48, 0x03}),
      row(+[](ArmyWarView& m) { m.set_isdefend(true); }, {0xB8, 0x01, 0x01}),
      row(+[](DropBoxInfo& m) { m.set_awardlist("9"), m.set_bctype(1); }, {0x08, 0x01, 0x52, 0x01, '9'}),
      row(+[](Round& m) { m.mutable_attacker()->set_damage(-1); },
          {0x12, 0x0B, 0x38, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0x01}),
      row(+[](ArmyGroupResponse& m) { m.add_zwtabids(1), m.add_zwtabids(2); }, {0x88, 0x02, 0x01, 0x88, 0x02, 0x02}),
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.message->GetTypeName() + ' ' + testing::PrintToString(c.wire));
    // The partial form does not insist on required fields, so a row need set only the fields it is
    // about.
    EXPECT_EQ(c.message->SerializePartialAsString(), c.wire);
    std::unique_ptr<MessageLite> read(c.message->New());
    EXPECT_TRUE(parseMessage(c.wire, *read));
    EXPECT_EQ(read->SerializePartialAsString(), c.wire);
  }
}

TEST(ParseMessage, ReadsWhatOtherWritersMaySend) {
  ArmyGroupResponse guild;  // a list of numbers packed into one field
  // 0x8A, 0x02 is field 33 with wire type 2, a run of bytes; then come the length 2 and the values
  // 1 and 2. Our own writing repeats the key for each number, as in the last row above.
  ASSERT_TRUE(parseMessage(bytes({0x8A, 0x02, 0x02, 0x01, 0x02}), guild));
  EXPECT_EQ(guild.zwtabids_size(), 2);

  TeamResponse team;  // fields twice and out of order: numbers replace, messages merge
  // Field 6 comes twice, first with only coin, then with only gold, and both must survive. Field 2
  // comes as 1 and then as 2, and the last one counts.
  ASSERT_TRUE(parseMessage(bytes({0x32, 0x02, 0x08, 0x05, 0x10, 0x01, 0x32, 0x02, 0x10, 0x06, 0x10, 0x02}), team));
  EXPECT_EQ(team.curteam(), 2);
  EXPECT_EQ(team.simpleplayervalue().coin(), 5);
  EXPECT_EQ(team.simpleplayervalue().gold(), 6);
}

TEST(ParseMessage, DropsUndeclaredFieldsAlsoInNestedMessages) {
  const std::string card = general(7).SerializeAsString();
  const std::string undeclared = bytes({0xA0, 0x06, 0x01,                    // 100, number
                                        0xA2, 0x06, 0x02, 'x', 'y',          // 100, text
                                        0xA3, 0x06, 0x08, 0x01, 0xA4, 0x06,  // 100, group
                                        0x0A, 0x01, 'x'});                   // 1, a text instead of a number
  // Junk on both sides shows that reading goes on properly after a skipped field and that a
  // skipped field may also come last.
  const std::string nested = undeclared + card + undeclared;

  CardResponse reply;
  // The length is written as one byte, so nested must stay below 128 bytes; the junk takes 17 on
  // each side.
  ASSERT_TRUE(parseMessage(bytes({0xA0, 0x06, 0x01, 0x12, static_cast<int>(nested.size())}) + nested, reply));
  ASSERT_EQ(reply.generallist_size(), 1);
  EXPECT_EQ(reply.generallist(0).SerializeAsString(), card);
  CardRequest request;  // received cards go back to the server in requests
  *request.add_generallist() = reply.generallist(0);
  // Two bytes are the key and the length. Junk kept within the card would make the request longer.
  EXPECT_EQ(request.ByteSizeLong(), card.size() + 2);

  SkyLanternRequest empty;  // a message without any field
  ASSERT_TRUE(parseMessage(undeclared, empty));
  EXPECT_EQ(empty.ByteSizeLong(), 0u);
}

TEST(ParseMessage, ToleratesAMissingRequiredField) {
  MissionResponse reply;
  reply.mutable_fight()->set_iswin(1);  // without its line-ups and isattacker
  reply.set_errormsg("x");
  MissionResponse read;
  EXPECT_TRUE(parseMessage(reply.SerializePartialAsString(), read));
  EXPECT_EQ(read.fight().iswin(), 1);
  EXPECT_EQ(read.errormsg(), "x");
}

TEST(ParseMessage, RefusesDamagedBytesAndKeepsWhatStoodBefore) {
  const std::string team = bytes({0x10, 0x02});
  // The five-byte length is 2^32 - 1, which is -1 in 32 bits. A number has at most ten bytes, so
  // eleven of 0xFF cannot be one.
  for (const std::string& damage : {
           bytes({0x08}),                                // no value
           bytes({0x08, 0x80}),                          // value cut off
           bytes({0x32, 0x05, 0x08, 0x01}),              // longer than the rest
           bytes({0x32, 0xFF, 0xFF, 0xFF, 0xFF, 0x0F}),  // negative length
           bytes({0x32, 0x02, 0x08, 0x80}),              // damaged inside
           bytes({0x00}),                                // field 0
           bytes({0xA3, 0x06, 0x08, 0x01}),              // group without end
           std::string(11, '\xFF'),
       }) {
    SCOPED_TRACE(testing::PrintToString(damage));
    TeamResponse reply;
    EXPECT_FALSE(parseMessage(team + damage, reply));
    // The sound field before the damage has been read already and stays, although the call reports
    // failure.
    EXPECT_EQ(reply.curteam(), 2);
  }
}

TEST(ParseMessage, BearsCutsAndRandomDamage) {
  const std::string wire = loadedData().SerializeAsString();
  // A fixed seed gives the same damage in each run, so a failing round can be found again.
  std::mt19937 random(1);
  int refused = 0;
  for (int round = 0; round < 20000; ++round) {
    std::string damaged = wire;
    for (unsigned i = random() % 4; i > 0; --i) damaged[random() % damaged.size()] = static_cast<char>(random());
    // About half of the rounds also lose at least the last byte, as the remainder is below the
    // size.
    if (random() % 2) damaged.resize(random() % damaged.size());
    LoadDataResponse read;
    if (!parseMessage(damaged, read)) {
      ++refused;
      continue;
    }
    LoadDataResponse again;  // what was accepted is a sound message
    // Writing and reading once more must change nothing. The comparison is with what was read, not
    // with the first message, since damage may alter values without breaking the form.
    ASSERT_TRUE(parseMessage(read.SerializePartialAsString(), again));
    ASSERT_EQ(again.SerializePartialAsString(), read.SerializePartialAsString());
  }
  // A parser that accepted everything would pass the loop, so more than a quarter must be refused.
  EXPECT_GT(refused, 5000);
}

TEST(ProtocolPacket, CarriesEveryPush) {
  ProtocolPacket sent;
  sent.set_command(push::frame);
  for (int command : {push::notice, push::guildWarStarts, push::charged, push::guideTask}) {
    ServerNoticeResponse notice;
    notice.set_remindtext("消息" + std::to_string(command));
    notice.mutable_playervalue()->set_viplv(command == push::charged ? 3 : 0);
    notice.mutable_task()->set_taskid(-1);
    ServerNotice* entry = sent.add_serverntoice();
    entry->set_command(command);
    // The inner message travels as bytes within the outer one, so it has to be parsed separately
    // below.
    entry->set_data(notice.SerializeAsString());
  }

  ProtocolPacket frame;
  ASSERT_TRUE(parseMessage(sent.SerializeAsString(), frame));
  EXPECT_EQ(frame.command(), 0x9998);
  ASSERT_EQ(frame.serverntoice_size(), 4);
  for (int i = 0; i < 4; ++i) {
    const ServerNotice& entry = frame.serverntoice(i);
    // Holds because the pushes above are listed in the order of their numbers, 0x9990 to 0x9993.
    EXPECT_EQ(entry.command(), 0x9990 + i);
    ServerNoticeResponse notice;
    ASSERT_TRUE(parseMessage(entry.data(), notice));
    EXPECT_EQ(notice.remindtext(), "消息" + std::to_string(entry.command()));
    EXPECT_EQ(notice.playervalue().viplv(), i == 2 ? 3 : 0);
    EXPECT_EQ(notice.task().taskid(), -1);
  }
}
