// Pictures by name: from the package, else from the cache of downloaded ones, else from the image host. One that has to
// come first shows a placeholder meanwhile, takes its place when it is there, and is found in the cache from then on.
// The game makes all its pictures here.
//
//   NetSprite::create("Card/QHS_ui_ban_05.png")              a file
//   NetSprite::create(general->getHead(), "generals")        art that a table names; see also CardsUpdateLoad
//   NetSprite::createWithSpriteFrameName("SH_UI_03.png")     a frame of a loaded sheet: all names without a folder
//   NetSprite::create(NetSpriteDownInfo{…})                  a picture whose address the server tells
//
// The result is null only for an empty name. A picture that is nowhere appears as a plain sign, and in the log. So does
// a downloaded one of more than 2048 points a side.
#pragma once

#include <string>

#include "engine/Sprite.h"

struct NetSpriteDownInfo {
  std::string fileName;
  std::string filePath;     // its folder, with or without a slash at its end
  std::string fileDownUrl;  // the image host's address (empty: that of the settings), or the picture's own
  std::string fileDefault;  // the placeholder
};

class NetSprite {
 public:
  static engine::Sprite* create(const std::string& path);
  static engine::Sprite* create(const std::string& path, const engine::Rect& part);
  static engine::Sprite* create(const std::string& file, const std::string& directory);
  static engine::Sprite* create(const NetSpriteDownInfo& info, int fullUrl = 0);  // not 0: the address is complete
  static engine::Sprite* createWithSpriteFrameName(const std::string& frame);

  static bool isResExist(const std::string& path);  // the device has it, and it is a picture
  // False when the downloaded copy has another size than the host's. Packaged pictures never age.
  static bool isNewFile(const std::string& file, const std::string& directory, int size);
};
