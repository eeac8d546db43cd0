// The texts of the tutorial's steps, and of the notices that a level has opened something.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class NewGuideConfig : public ConfigRow<NewGuideConfig, 73> {
  COLUMN(1, int, GuideId)  // the step
  COLUMN(2, std::string, GuideNotifText)

  int key() const { return GuideId; }
};

class NewGuideTipConfig : public ConfigRow<NewGuideTipConfig, 74> {
  COLUMN(1, int, GuideTipId)  // also says which feature it is; see NewGuideCtr
  COLUMN(3, int, GuideTipLevel)
  COLUMN(4, std::string, GuideTipNotifText)

  int key() const { return GuideTipId; }
};

class ReadNewGuideConfig : public Singleton<ReadNewGuideConfig> {
 public:
  void createNewGuideConfig();

  NewGuideConfig* getNewGuideConfigById(int step) const { return steps.find(step); }
  NewGuideTipConfig* getNewGuideTipConfigById(int id) const { return notices.find(id); }
  NewGuideTipConfig* getNewGuideTipConfigByLevel(int level) const;  // of several, that with the highest id

 private:
  ConfigTable<NewGuideConfig> steps;
  ConfigTable<NewGuideTipConfig> notices;
};
