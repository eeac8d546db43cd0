// Pictures by name: from the package, else from the cache of downloaded ones, else from the image host. One that has to
// come first shows a placeholder meanwhile, takes its place when it is there, and is found in the cache from then on.
// The game makes all its pictures here.
//
//   NetSprite::create("Card/QHS_ui_ban_05.png")              a file
//   NetSprite::create(general->getHead(), "generals")        art that a table names; see also CardsUpdateLoad
//   NetSprite::createWithSpriteFrameName("SH_UI_03.png")     a frame of a loaded sheet: all names without a folder
//   NetSprite::create(NetSpriteDownInfo{…})                  a picture whose address the server tells
//
// The result is null only for an empty name. A picture that is nowhere appears as a plate with its name on it.
#pragma once

#include <string>

#include "engine/Sprite.h"

struct NetSpriteDownInfo {
  std::string fileName;
  std::string filePath;      // below "Resources/", with or without a slash at its end
  std::string fileDownUrl;   // of the image host, or of the picture itself
  std::string fileDefault;   // the placeholder
};

class NetSprite {
 public:
  static engine::Sprite* create(const std::string& path);
  static engine::Sprite* create(const std::string& path, const engine::Rect& part);
  static engine::Sprite* create(const std::string& file, const std::string& directory, int flag = 0);
  static engine::Sprite* create(const NetSpriteDownInfo& info, int fullUrl = 0);  // not 0: the address is complete
  static engine::Sprite* createWithSpriteFrameName(const std::string& frame);

  static bool isResExist(const std::string& path);  // whether a picture can be had without a download
};
