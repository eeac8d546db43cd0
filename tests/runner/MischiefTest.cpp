/*
 * Checks two ways in which the server spoils a message, both turning serialised bytes into
 * serialised bytes. madeAbsurd picks its changes by a seed, so the test gathers what 1000 seeds
 * yield and looks for the extremes; withField puts a given value at a given place. The results go
 * through parseMessage, as they must still be well-formed packets.
 */
#include <gtest/gtest.h>

#include <climits>
#include <set>

#include "protos/parse.h"
#include "protos/ProtocolPacket.pb.h"
#include "server/Mischief.h"

TEST(Mischief, AbsurdMessagesStayWellFormed) {
  ProtocolPacket sound;
  sound.set_descrip("好");
  sound.add_serverntoice()->set_command(5);
  std::set<int> numbers, counts;
  std::set<size_t> lengths;
  for (unsigned seed = 0; seed < 1000; ++seed) {
    const std::string bytes = server::madeAbsurd(sound.SerializeAsString(), seed);
    ASSERT_EQ(bytes, server::madeAbsurd(sound.SerializeAsString(), seed));
    ProtocolPacket absurd;
    ASSERT_TRUE(parseMessage(bytes, absurd)) << seed;
    counts.insert(absurd.serverntoice_size());
    lengths.insert(absurd.descrip().size());
    for (const ServerNotice& notice : absurd.serverntoice()) numbers.insert(notice.command());
  }
  for (const int number : {0, -1, 5, INT_MAX}) EXPECT_TRUE(numbers.contains(number)) << number;
  for (const int count : {0, 1, 2}) EXPECT_TRUE(counts.contains(count)) << count;
  // The set is sorted: its first length is the shortest, its last the longest.
  EXPECT_EQ(*lengths.begin(), 0u);
  EXPECT_GT(*lengths.rbegin(), 1000u);
}

TEST(Mischief, SetsOneFieldOfEachEntry) {
  ProtocolPacket packet;
  packet.set_state(1);
  for (const int command : {5, 6}) packet.add_serverntoice()->set_command(command);
  // Replaces the packet by the changed one, so the second call builds on the first.
  const auto set = [&packet](const std::string& place, const std::string& value) {
    ASSERT_TRUE(parseMessage(server::withField(packet.SerializeAsString(), place, value), packet));
  };
  const auto placeOf = [](int tag) { return std::to_string(tag); };
  set(placeOf(ProtocolPacket::kServerNtoiceFieldNumber) + "." + placeOf(ServerNotice::kCommandFieldNumber), "-1");
  set(placeOf(ProtocolPacket::kDescripFieldNumber), "6-1001-1|");
  ASSERT_EQ(packet.serverntoice_size(), 2);
  // The place names no single entry, so both are changed.
  for (const ServerNotice& notice : packet.serverntoice()) EXPECT_EQ(notice.command(), -1);
  // A value that ends in a bar is repeated: at nine characters it takes 7223 copies to exceed
  // 65000.
  EXPECT_TRUE(packet.descrip().starts_with("6-1001-1|6-1001-1|"));
  EXPECT_GT(packet.descrip().size(), 65000u);
  EXPECT_EQ(packet.state(), 1);
}
