// The client's copy of the player's treasures: how far each is composed, the chips that he owns, the cards that he has
// set aside, and his truce. A reply replaces the treasures, so whoever has to remember one keeps its id.
#pragma once

#include <array>
#include <map>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "contest/ReadPatternConfig.h"
#include "protos/pattern.pb.h"

struct Treasure {
  enum Status { unavailable, idle, composing, finished };
  static constexpr int positions = 6;

  const PatternConfig* row = nullptr;  // never null
  int status = unavailable;
  int64_t completeTime = 0;            // on the server's clock
  std::array<int, positions> cards{};  // the ids of those that the player has chosen; 0: none

  int id() const { return row->getPatternId(); }
  int chipCount() const;                         // the positions that it uses
  const ChipConfig* chipAt(int position) const;  // null where the table has none
  int64_t secondsLeft() const;
  void choose(int cardId, int position);  // a card fills one position
  std::string ugids() const;              // the chosen generals: "12|40"
  std::string ueids() const;              // the chosen equipment
};

bool isCard(const ChipConfig& chip);  // the position wants one of the player's generals or equipment

class PatternLogic : public Singleton<PatternLogic> {
 public:
  void firstInitData(const PatternResponse& reply);  // treasures without a row in the table are left out
  void setOffers(const PatternResponse& reply);      // what composing and truce cards cost; only the list tells

  const std::vector<Treasure>& getPatterns() const { return patterns; }
  Treasure* getPatternById(int id);
  int getChipCount(const ChipConfig& chip) const;  // a prop is counted in the bag
  int getResultCount(const PatternConfig& treasure) const;
  bool hasPart(const Treasure& treasure, int position) const;  // the position has what it needs
  bool isCurPatternReady(const Treasure& treasure) const;      // every one has

  // What the server has agreed to
  void addChip(int chipId);
  void startComposing(int id);
  void finishComposing(const PatternConfig& treasure);  // the chips go, the result comes
  bool finishWhatIsDue();                               // by the clock; whether there was any

  PROPERTY(int, QuickCost)  // gold
  PROPERTY(int, ComposeNeedTime)

  // The truce
  std::vector<VoidWarCard> voidWarCards;  // the first is paid in silver, the second in gold
  PROPERTY(int64_t, VoidWarTime)          // when it ends
  int64_t getTruceLeft() const;           // seconds; 0 when none runs

 private:
  void useUpCards(const Treasure& treasure);

  std::vector<Treasure> patterns;
  std::map<int, int> chips, equipments;  // amounts by id
};
