// How the player wants a list of cards filtered and sorted; remembered for each list.
//
//   CardOrder order = CardOrder::load(0, 1, 1);   // the collection's generals
//   order.stars                                   // which star grades to ask for
#pragma once

#include <string>
#include <vector>

struct CardOrder {
  // A list is known by how cards are selected in it (2: several at once), where it was opened, and the class of its
  // cards (1 general, 2 weapon, 3 armour, 4 horse, 5 treasure). These are its defaults.
  CardOrder(int cardSelectType, int cardEntry, int cardClass);
  static CardOrder load(int cardSelectType, int cardEntry, int cardClass);
  void store() const;  // settings::flush() is the caller's

  int cardSelectType, cardEntry, cardClass;
  std::vector<int> classes, stars;  // shown
  int order;                        // 0 as it comes, 1 star falling, 2 star rising, 3 level falling, 4 level rising
  static constexpr int orders = 8;  // no dialog offers the last three, by force, intelligence and command

  bool canChooseClasses() const { return cardSelectType == 2 && cardClass >= 2 && cardClass <= 4; }
  static std::string join(const std::vector<int>& ids);  // "3|2|1", as requests want them

 private:
  bool mixesClasses() const;  // weapons, armour and horses in one list
  std::string key(const char* what) const;
};
