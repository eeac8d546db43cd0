// The large picture card of one general or one piece of equipment, with name, star, level and attributes.
//
//   auto* tile = HeroShowView::create();
//   tile->setTrans_bg(true);                        // looks come first
//   tile->setInfo(cardTypeId, level, star, stage);  // or a card, or a record of TeamLogic; again: another card
//   place(panel, tile, {240, 510}, {0.5f, 0.5f});
//
// It is 359 × 270; the line of attributes, 450 wide, hangs below that.
#pragma once

#include "app/Property.h"
#include "team/CardTile.h"

class CardEquipment;
class CardGeneral;

struct CardShowViewDelegate {
  virtual ~CardShowViewDelegate() = default;
  virtual void CardsShowViewAction(Object* tile) {}  // a tap on the picture
};

class CardShowView : public CardTile {
 public:
  static CardShowView* createByInfo(const std::string& rewards);  // of the first one; null when it is no card

  PROPERTY(bool, Trans_bg)                                // no picture behind the card
  PROPERTY(bool, DropParticle)                            // the particles of a reward, not those of the star
  PROPERTY(Vec2, Attrbgoffset)                            // moves the line of attributes
  PROPERTY(bool, AttrbgHide)                              // leaves it out
  void setDelegete(Weak<CardShowViewDelegate> delegate);  // takes touches as long as there is one

  bool touchBegan(const Touch& touch) override;

 protected:
  CardShowView();
  void setBg(int star, float attributesX);  // empties the card
  void setShow(Sprite* picture);
  void setFlag(Sprite* flag);
  void setName(const std::string& name, int stage);
  void setLevel(int level);
  Label* addAttribute(const std::string& caption, const std::string& value, float x);

 private:
  Weak<CardShowViewDelegate> delegate;
};

class HeroShowView : public CardShowView {
 public:
  static HeroShowView* create() { return make<HeroShowView>(); }
  void setInfo(const HeroDataForView* hero);  // null: nothing changes
  void setInfo(const CardGeneral* card);
  void setInfo(int cardTypeId, int level, int star = 0, int stage = 0);  // star 0: the table's
  void showAttributes(const HeroDataForView& hero);                      // these alone, of the general who is shown

 private:
  void setAppendInfo(int generalId);  // his war soul
};

class WpsShowView : public CardShowView {
 public:
  static WpsShowView* create() { return make<WpsShowView>(); }
  void setInfo(const WpsDataForView* equipment);
  void setInfo(const CardEquipment* card);
  void setInfo(int cardTypeId, int level, int star = 0);

  // What equipment raises: icon and name of the bonus type, and the value as it is written ("12", "+5%").
  static Sprite* genEquipmentAddTypeSprite(int addType);
  static const char* genEquipmentAddTypeStrint(int addType);
  static std::string genEquipmentAddValueStr(int addType, int increceType, int value);
  static Sprite* genEquipmentClassSprite(int cardClass);  // the badge of weapons, armour, horses and treasures
};
