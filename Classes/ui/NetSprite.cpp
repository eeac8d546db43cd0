#include "ui/NetSprite.h"

#include "engine/Log.h"

using engine::Sprite;

Sprite* NetSprite::create(const std::string& path) {
  if (path.empty()) return nullptr;
  if (Sprite* sprite = Sprite::fromFile(path)) return sprite;
  engine::log("notBuiltYet: download of %s", path.c_str());
  return Sprite::fromFile("resLoading.png");
}

Sprite* NetSprite::create(const std::string& file, const std::string& directory, int) {
  return create(directory.empty() || directory.ends_with('/') ? directory + file : directory + '/' + file);
}

Sprite* NetSprite::createWithSpriteFrameName(const std::string& frame) {
  if (Sprite* sprite = Sprite::fromFrame(frame)) return sprite;
  Sprite* sprite = Sprite::fromFile("Default.png");
  if (!sprite) return engine::make<Sprite>();
  sprite->setTextureRect({{0, 0}, {10, 10}});
  return sprite;
}
