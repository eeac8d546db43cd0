/*
 * Turns a card's numbers into picture names and hands these to NetSprite, which makes the sprite.
 * Heads and flags fall back on a default picture for numbers outside their tables, while an
 * unknown occupation gives no sprite at all.
 */
#include "ui/CardsUpdateLoad.h"

using engine::Sprite;

// The entry of a list, or the first one for an index outside.
template <size_t size>
static const char* pick(const char* const (&list)[size], int index) {
  return list[index >= 0 && index < static_cast<int>(size) ? index : 0];
}

Sprite* CardsUpdateLoad::getSpriteFromWriteablePath(const std::string& file, const std::string& directory) const {
  return NetSprite::create(file, directory);
}

// Any kind but 1 takes the equipment table. Star 10 is the last entry of both; 11 or -1 gives
// entry 0.
Sprite* CardsUpdateLoad::getSpriteOfHeadByStar(int star, int kind) const {
  static constexpr const char* general[] = {"SH_UI_05b.png", "SH_UI_05.png",  "SH_UI_05.png",  "SH_UI_05d.png",
                                            "SH_UI_05e.png", "SH_UI_05f.png", "SH_UI_05g.png", "SH_UI_05i.png",
                                            "SH_UI_05j.png", "SH_UI_05k.png", "SH_UI_05k.png"};
  static constexpr const char* equipment[] = {"SH_UI_23.png",  "SH_UI_23.png",  "SH_UI_23.png",  "SH_UI_23a.png",
                                              "SH_UI_23b.png", "SH_UI_23c.png", "SH_UI_23d.png", "SH_UI_05i.png",
                                              "SH_UI_05j.png", "SH_UI_05k.png", "SH_UI_05k.png"};
  return NetSprite::createWithSpriteFrameName(kind == 1 ? pick(general, star) : pick(equipment, star));
}

Sprite* CardsUpdateLoad::getFlagSp(int country) const {
  static constexpr const char* flags[] = {"09",  "11",  "10",  "11f", "11g", "11h", "11i", "11j",
                                          "11j", "11j", "11k", "11l", "11j", "11n", "11m", "11n1"};
  // The bound 16 is the length of flags and must change with it.
  const std::string flag = country >= 0 && country < 16 ? flags[country] : "11j";
  return NetSprite::createWithSpriteFrameName("SH_UI_obj_" + flag + ".png");
}

Sprite* CardsUpdateLoad::getOccupation(int occupation) const {
  if (occupation < 1 || occupation > 3) return nullptr;
  // Occupation 2 picks 'b', hence SH_zz_txt_02b.png; the check above keeps the index within the
  // three letters.
  return NetSprite::createWithSpriteFrameName(std::string("SH_zz_txt_02") + "abc"[occupation - 1] + ".png");
}
