// The player's cards.
#pragma once

#include "server/Belongings.h"

namespace server {

void addCards(Belongings& belongings);  // of somebody who has played for a while
CardGeneral& addGeneral(Belongings& belongings, int typeId, int star, int level);
CardEquipment& addEquipment(Belongings& belongings, int typeId, int level);

int levelCap(int star, int stage);  // equipment counts as stage 0

// By id; refuses what isn't his.
CardGeneral& generalOf(Belongings& belongings, int cardId);
CardEquipment& equipmentOf(Belongings& belongings, int cardId);

// Takes one away that is in no team, and counts it off.
void consumeCard(Belongings& belongings, int cardId);

// After a change: the teams hold copies of the cards that stand in them.
void showInTeams(Belongings& belongings, const CardGeneral& card);
void showInTeams(Belongings& belongings, const CardEquipment& card);

// What a card is doing.
enum CardState { unused = 1, inTeam = 2, asDeputy = 4 };

}  // namespace server
