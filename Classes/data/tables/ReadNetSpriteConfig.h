// The pictures that may be downloaded, by file name.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

// The picture loader also makes such rows itself, for pictures that the table doesn't list.
class NetSpriteConfig : public ConfigRow<NetSpriteConfig, 101> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, FileName)
  COLUMN(3, std::string, FilePath)
  COLUMN(4, std::string, FileDownUrl)
  COLUMN(5, int, FileSize)             // a copy of another size is incomplete
  COLUMN(6, std::string, FileDefault)  // shown meanwhile

  std::string key() const { return FileName; }
};

class ReadNetSpriteConfig : public Singleton<ReadNetSpriteConfig> {
 public:
  void createReadNetSpriteConfig() { pictures.load(); }
  NetSpriteConfig* getReadReadNetSpriteConfigByName(const std::string& file) const { return pictures.find(file); }

 private:
  ConfigTable<NetSpriteConfig> pictures;
};
