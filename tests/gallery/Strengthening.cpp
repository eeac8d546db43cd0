// Help texts and results of improvements that no screen opens.
#include "Gallery.h"
#include "Player.h"
#include "protos/Card.pb.h"
#include "strengthen/AppendGeneralEmptyRemindView.h"
#include "strengthen/HelpInfo.h"
#include "strengthen/RebornLayer.h"
#include "strengthen/StrengthenHelpLayer.h"

namespace {

// A Node so that it can be placed on the page, and a ProtocalHelpInfo so that the help can report
// to it.
struct Owner : Node, ProtocalHelpInfo {
  void helpInfoDismiss(Object*) override { say("the help is gone"); }
};

const Page help("help", [](Layer* page) {
  place(page, make<HelpInfo>(HelpInfo::dancers), {0, 0})->setDelegate(place(page, make<Owner>(), {0, 0}));
});
const Page warning("help with a warning", [](Layer* page) {
  place(page,
        make<StrengthenHelpLayer>("CardStrenglen/SX_UI_txt_06.png", "三星以上的武将满级后可以进阶。",
                                  "消耗的武将不会返还。"),
        {0, 0});
});
const Page nobody("no souls", [](Layer* page) {
  place(page, make<AppendGeneralEmptyRemindView>("没有可用的战魂"), {0, 0});
});

// Serves generals and equipment alike, since both messages have these setters. Loading the tables
// here spares the pages that build cards from doing it. Experience follows the level: level 3 gets
// 300, level 6 gets 600.
template <class Card>
Card cardOf(int typeId, int star, int level) {
  loadTables();
  Card card;
  card.set_cardtypeid(typeId);
  card.set_curstar(star);
  card.set_cardlevel(level);
  card.set_cardexp(level * 100);
  return card;
}

CardEquipment weapon(int star, int level) {
  auto card = cardOf<CardEquipment>(207, star, level);
  card.set_cardclass(2);
  return card;
}

// The same general before and after, raised from level 3 to 6 with his five stars unchanged.
const Page levelled("general levelled", [](Layer* page) {
  const auto before = cardOf<CardGeneral>(1005, 5, 3), after = cardOf<CardGeneral>(1005, 5, 6);
  auto* result = place(page, make<RebornLayer>(RebornLayer::levelling, before, after, 50), {0, 0});
  // The second step waits for as long as the layer itself says its animation takes, so the delay
  // needn't be repeated here as a number.
  result->scheduleOnce(
      "swell", [result] { result->LevelUpStepAction(); }, result->calaGeneralAnimiTime());
});
// Here the level rises from 4 to 9 and the stars stay; the forged weapon below keeps level 30 and
// goes from 3 to 4 stars.
const Page sharpened("weapon levelled", [](Layer* page) {
  place(page, make<RebornLayer>(weapon(3, 4), weapon(3, 9)), {0, 0});
});
const Page forged("weapon forged", [](Layer* page) {
  place(page, make<RebornLayer>(weapon(3, 30), weapon(4, 30)), {0, 0});
});
const Page prop("prop result", [](Layer* page) {
  // Called directly, because no card is built here whose cardOf() would load the tables.
  loadTables();
  place(page, make<RebornLayer>(1071), {0, 0});
});

}  // namespace
