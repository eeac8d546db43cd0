// Small pictures that many screens share: amounts of money, prices, levels, stars, coloured texts, particle effects.
//
//   place(cell, CommonSprite::genGoldSprite(price), {60, 20});
//   place(bar, CommonSprite::genLvSprite(0, player->getLevel()), {20, 40});
#pragma once

#include <string>
#include <vector>

#include "app/SceneGlobals.h"

// Anchors a number by a line this far below its top: picture digits fill only the upper part of their height.
Vec2 digitsAnchor(const Node* number, float x, float line);

// One run of a text in several colours.
struct MultiLableData {
  int kind = 0;  // 0 text; 1 a line break, nothing else of it counts; more: a gap of that many points before the text
  std::string text;
  int fontSize = 20;
  int color = 0xffff00;  // 0xRRGGBB
};

class CommonSprite {
 public:
  // An icon with an amount beside it: above 99999 in tens of thousands ("12w") unless exact.
  static Sprite* genGoldSprite(int amount, int exact = 0, int onLeft = 0);
  static Sprite* genCoinSprite(int amount, int exact = 0, int onLeft = 0);  // silver
  static Sprite* genSalarySprite(int amount, int exact = 0, int onLeft = 0);
  static Sprite* genArmyFeeSprite(int amount, int exact = 0, int onLeft = 0);
  static Sprite* genJingLianSprite(int amount, int exact = 0, int onLeft = 0);              // refining
  static Sprite* genXueShiSprite(int amount, int exact = 0, int onLeft = 0);                // knowledge
  static void addCornValueSprite(Sprite* icon, int amount, int exact = 0, int onLeft = 0);  // puts or changes it
  static bool getCornValueSpriteSize(Sprite* icon, int& width, int& height);  // with the amount; false without an icon

  // Prices. Types of money: 1 gold, 2 silver, 3 salary, 4 army pay; null for others.
  static Sprite* genCoinSpByType(int type);
  static Node* genPriceSprite(int type, int price, int strike = 0, float iconScale = 1);  // strike: crossed out
  static Sprite* genTwoPriceSprite(int oldType, int oldPrice, int type, int price, int maxWidth);  // type 0: no old one

  static Sprite* genLvSprite(int kind, int level);  // kind 0 small, otherwise large with the number beside it
  static void setLvSprite(Sprite* badge, int level);
  static Sprite* genTitleIdxSprite(int number);  // on a disc
  static Sprite* genTitleIdxSpriteForLoginAward(int number);
  static Sprite* genArmySpeedSprite(int speed);
  static void setSpeedSprite(Sprite* plate, int speed);
  static Sprite* genStarsByCount(int count, Vec2 gap);        // a row when only gap.x > 0, a column when only gap.y > 0
  static bool addCloudTitle(Node* title, int gap, int down);  // a cloud on either side

  static Node* genMultiLabel(const std::vector<MultiLableData>& runs, Vec2 spacing);
  static Node* genMultiSTFLabel(const std::vector<MultiLableData>& runs, Vec2 spacing, int width);  // runs may wrap

  // Badges of the market's goods
  static Sprite* genShopNumbSprite(int number);
  static Sprite* genShopNewSprite();
  static Sprite* genShopHotSprite();
  static Sprite* genShopCutSprite();
  static Sprite* genShopTimeSprite();
  static Sprite* genShopAddSprite();

  // Particles, each effect a layer; null where there is none for that number.
  static Layer* genParticleByStar(int star);  // of a general, 3 to 9
  static Layer* genParticleForZx(int kind);   // 3 to 9
  static Layer* genParticleForBxy();
  static Layer* genParticleForKmd(int index);  // 1 to 4
  static Layer* genParticleForGeneralSelect();
  static Layer* genParticleForFightBg(int index);  // of a battle's background, 0 to 6
  static Layer* genChargeAniniLayer();             // shines from time to time
};
