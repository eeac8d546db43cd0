/*
 * Loads both tables and finds a level's notice by trying ids from the table's size down to 1.
 */
#include "guide/ReadNewGuideConfig.h"

void ReadNewGuideConfig::createNewGuideConfig() {
  steps.load();
  notices.load();
}

NewGuideTipConfig* ReadNewGuideConfig::getNewGuideTipConfigByLevel(int level) const {
  for (int id = notices.size(); id >= 1; --id)
    if (NewGuideTipConfig* row = getNewGuideTipConfigById(id); row && row->getGuideTipLevel() == level) return row;
  return nullptr;
}
