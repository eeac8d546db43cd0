// Help and notice texts, by key. Call createSTRConfig() before a look-up; an unknown key gives an empty text.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class STRConfig : public ConfigRow<STRConfig, 100> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, Key)
  COLUMN(3, std::string, ChanelID)  // the channel and version it is for; empty or "COMMON" for all
  COLUMN(4, std::string, VerName)
  COLUMN(5, std::string, HelpTxt)

  std::string key() const { return Key + ChanelID + VerName; }
};

class ReadSTRConfig : public Singleton<ReadSTRConfig> {
 public:
  void createSTRConfig() { texts.load(); }

  STRConfig* getSTRConfigByKey(const std::string& key) const { return texts.find(key); }
  const char* getHelpTxtByKey(const std::string& key) const;
  const char* getHelpTxt(const std::string& channel, const std::string& version) const;  // the closest match

 private:
  ConfigTable<STRConfig> texts;
};
