// The tips of the loading screen.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

// Loads the table of loading tips and gives out the text of one by its index, or an empty text
// when the table has no row there.
class LoadingTipConfig : public ConfigRow<LoadingTipConfig, 72> {
  COLUMN(2, std::string, Tip)
};

class ReadLoadingTipConfig : public Singleton<ReadLoadingTipConfig> {
 public:
  void createLoadingTipConfig() { tips.load(); }
  int getTipCount() const { return tips.size(); }
  std::string getLoadingTipByIdx(int index) {
    const LoadingTipConfig* row = tips.at(index);
    return row ? row->getTip() : "";
  }

 private:
  ConfigTable<LoadingTipConfig> tips;
};
