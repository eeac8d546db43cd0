// The war between players as the client knows it: the opponents drawn for each chest, the attacks on the player, the
// ranking by fame, and what the last fight has brought. His own standing is PlayerWarInfo.
#pragma once

#include <array>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "contest/war/WarDelegates.h"
#include "engine/Object.h"
#include "protos/War.pb.h"

class WarLogic : public engine::Object, public Singleton<WarLogic> {
 public:
  using Enemies = std::vector<Enemy>;
  PROPERTY(engine::Weak<ProtocalWarLogic>, Delegate)

  // The opponents
  void requestWarList(engine::Object* asker, bool isFollowUp = false);  // the reply counts while he lives
  struct Price {
    int propId = 0, gold = 0;  // one of them
  };
  void requestRefreshWarList(Price price);
  const Enemies& getOpponents(Chest chest) const { return opponents.at(chest - goldChest); }
  int getWinNumb(Chest chest) const;
  bool isBeaten(const Enemy& opponent) const;
  static bool isOpened(Chest chest);  // its reward has been taken
  PROPERTY(bool, NeedUpdataWarInfo)   // the standing must be fetched before the next fight

  // Attacks on the player, and the ranking
  void requestRecList();  // unless they are known
  PROPERTY(bool, NeedUpdataRecList, true)
  const Enemies& getRecords() const { return records; }
  void requestRankList();
  const Enemies& getRanking() const { return ranking; }

  // A fight that was granted: for a chest, or in revenge for a record.
  void responseDoWar(const Enemy& opponent, const WarResponse& reply);
  void responseDoWarBack(const Enemy& record, const WarResponse& reply);
  DropBoxInfo takeDrops() { return std::exchange(drops, {}); }  // empty once they have been shown

  // For a server that waits to be asked; ours pays with the last fight of a chest and the first list of a day.
  void requestGetReward(Chest chest);
  void requestGetSalary();

 private:
  void setOpponents(const WarResponse& reply);
  void responseWarList(const WarResponse& reply);
  void responseRefreshWarList(Price price, const WarResponse& reply);

  std::array<Enemies, std::size(chests)> opponents;
  Enemies records, ranking;
  DropBoxInfo drops;
  void receiveDrops(const DropBoxInfo& received);
};
