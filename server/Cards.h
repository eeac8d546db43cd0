// The player's cards.
#pragma once

#include "server/Belongings.h"

namespace server {

void addCards(Belongings& belongings);  // of somebody who has played for a while
CardGeneral& addGeneral(Belongings& belongings, int typeId, int star, int level);
CardEquipment& addEquipment(Belongings& belongings, int typeId, int level);

// By id; refuses what isn't his.
CardGeneral& generalOf(Belongings& belongings, int cardId);
CardEquipment& equipmentOf(Belongings& belongings, int cardId);

// What a card is doing.
enum CardState { unused = 1, inTeam = 2, asDeputy = 4 };

}  // namespace server
