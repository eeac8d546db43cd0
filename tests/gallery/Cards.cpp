// What is seen of cards beside the screens that play scripts open.
#include "card/CardLogic.h"
#include "card/CardSubList.h"
#include "card/StrengthenAnimation.h"
#include "Gallery.h"
#include "Player.h"
#include "ui/ActionVectorLayer.h"

namespace {

const Page strengthened("strengthened",
                        [](Layer* page) { initStrengthenAnimation(page, 12, [] { say("the first has arrived"); }); });

struct Owner : Node, ProtocolCardLayer {
  // The call doesn't tell which card is meant, so the logic is asked for its current one, which
  // must exist.
  void sellClikCallback() override {
    say("sell " + std::to_string(CardLogic::getInstance()->generals.current()->cardid()));
  }
  void moreBtnClikCallback() override { say("more"); }
};

const Page panels("card panels", [](Layer* page) {
  loadTables();
  CardResponse cards;
  for (const int typeId : {1002, 1041, 1005, 1008, 1001}) {
    CardGeneral& card = *cards.add_generallist();
    card.set_cardid(typeId);
    card.set_cardtypeid(typeId);
    // The size already counts the new card, so the levels run from 1 to 5.
    card.set_cardlevel(cards.generallist_size());
    card.set_curstar(2);
    card.set_state(1);
  }
  cards.set_hasmore(true);
  // The list shows what the shared logic holds: the page is received and sorted first, and
  // UpdataInf() comes last, when the delegate is set too. The first page claims to have more, for
  // the sake of the "more" button.
  CardLogic::getInstance()->receivePage(0, cards, 2);
  sortGenerals(CardLogic::getInstance()->generals.cards, 2);
  auto* list = place(page, make<CardSubList>(), {0, 100});
  list->setDelegate(place(page, make<Owner>(), {0, 0}));
  list->UpdataInf();
});

}  // namespace
