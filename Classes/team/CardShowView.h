// The large picture card of one general or one piece of equipment, with name, star, level and attributes.
//
//   auto* tile = HeroShowView::create();
//   tile->setTrans_bg(true);                       // looks are set first
//   tile->setInfo(cardTypeId, level, star, stage); // or a card, or a record of TeamLogic; again: another card
//   place(panel, tile, {240, 510}, {0.5f, 0.5f});
//
// It is 359 × 270; the line of attributes stands below that.
#pragma once

#include "app/Property.h"
#include "team/LevelUpTile.h"

class CardEquipment;
class CardGeneral;
class CCLabelSTF;

struct CardShowViewDelegate {
  virtual ~CardShowViewDelegate() = default;
  virtual void CardsShowViewAction(Object* tile) {}  // a tap on the picture
};

class CardShowView : public LevelUpTile {
 public:
  PROPERTY(bool, Trans_bg)                                // no picture behind the card
  PROPERTY(bool, DropParticle)                            // the particles of a reward, not those of the star
  PROPERTY(Vec2, Attrbgoffset)                            // moves the line of attributes
  PROPERTY(bool, AttrbgHide)                              // leaves it out
  void setDelegete(Weak<CardShowViewDelegate> delegate);  // takes touches as long as there is one

  bool touchBegan(const Touch& touch) override;

 protected:
  CardShowView();
  void setBg(int star);  // empties the tile
  void setShow(Sprite* picture);
  void setFlag(Sprite* flag);
  void setName(const std::string& name, int stage);
  void setStar(int star);
  void setLevel(int level);
  Label* addAttribute(const std::string& caption, const std::string& value, float x);
  Node* bgSprite = nullptr;  // holds all the rest
  Sprite* attrBgSprite = nullptr;

 private:
  Weak<CardShowViewDelegate> delegate;
};

class HeroShowView : public CardShowView {
 public:
  static HeroShowView* create() { return make<HeroShowView>(); }
  void setInfo(const HeroDataForView* hero);
  void setInfo(const CardGeneral* card);
  void setInfo(int cardTypeId, int level, int star = 0, int stage = 0);  // star 0: the table's

 private:
  void setAppendInfo(int generalId);  // his war soul
};

class WpsShowView : public CardShowView {
 public:
  static WpsShowView* create() { return make<WpsShowView>(); }
  void setInfo(const WpsDataForView* equipment);
  void setInfo(const CardEquipment* card);
  void setInfo(int cardTypeId, int level, int star = 0);

  // What equipment raises: the icon and the name of a bonus type, and its value as it is written ("12", "+5%").
  static Sprite* genEquipmentAddTypeSprite(int addType);
  static const char* genEquipmentAddTypeStrint(int addType);
  static std::string genEquipmentAddValueStr(int addType, int increceType, int value);
  static Sprite* genEquipmentClassSprite(int cardClass);  // the badge of a weapon, armour, horse or treasure
};
