/*
 * Ties each game's number to its icon, the function that makes its panel and the request for its
 * state, so that the hub can handle them all alike.
 */
#include "find/DailyGames.h"

#include "find/archery/YMSJLayer.h"
#include "find/FindCtr.h"
#include "find/invasion/XNRQLayer.h"
#include "find/lantern/KMDLayer.h"
#include "find/smithy/SmithyLayer.h"
#include "find/wine/WarmwineLayer.h"
#include "find/worship/BBxyLayer.h"
#include "find/worship/XJGTLayer.h"

// Each instance has the same plain signature, so its address fits makePanel; the panel gets the
// controller as its delegate.
template <class Panel>
static FindPanel* panel() {
  return make<Panel>(FindCtr::getInstance());
}

// The rows must keep the order of DailyId, which indexes them. A panel that waits for its state
// needs a request here.
const DailyGame dailyGames[dailyCount] = {
    {"find/X_UI_icon_07.png", panel<WarmwineLayer>, false, &FindCtr::requestWarmwineInfo},
    {"find/X_UI_icon_09.png", panel<KMDLayer>, true, &FindCtr::requestGetSkyLanternInfo},
    {"find/X_UI_icon_10.png", panel<YMSJLayer>, true, &FindCtr::requestYmsjInfo},
    {"find/X_UI_icon_06.png", panel<XNRQLayer>, true, &FindCtr::requestXNRQInfo},
    {"find/X_UI_icon_03.png", panel<BBxyLayer>, false, &FindCtr::requestBBInfo},
    {"find/X_UI_icon_05.png", panel<SmithyLayer>, false, &FindCtr::requestSmithyInfo},
    {"find/X_UI_icon_04.png", panel<XJGTLayer>, false, nullptr},
};
