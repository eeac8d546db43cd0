// The panel that slides in over the team screen with one section of a position's details: his deputies, equipment,
// bonds or skills, below his attributes. It shows what the team screen's data source has.
//
//   auto* panel = make<TeamItemView>();
//   panel->setDataSoruce(source);
//   panel->setItemDelegate(this);
//   panel->setHeroIdx(position);
//   panel->setItemType(TeamItemView::deputies);
//   panel->setDirection(1);                       // from the left
//   panel->initUi();
//   place(screen, panel, {0, 0});
#pragma once

#include "team/TeamDelegates.h"
#include "team/ViewData.h"
#include "ui/CommonMoveView.h"
#include "ui/ShopList.h"

class TeamItemView : public CommonMoveView, public ProtocolShopListLayer, public ProtocolListBoxClass {
 public:
  enum ItemType { deputies = 1, equipment = 2, bonds = 3, skills = 4 };
  PROPERTY(Weak<ProtocalTeamItemView>, ItemDelegate)
  PROPERTY(Weak<DataSourceTeamView>, DataSoruce)
  PROPERTY(int, HeroIdx)  // position
  PROPERTY(int, ItemType)
  PROPERTY(bool, OnlyShow)  // of another player: nothing can be changed
  void initUi() override;
  void updataView() override;  // after a change of the position or of its data

  // Deputies and bonds are lists.
  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList* list) override;
  void ListBoxClassClose() override { closeClick(); }

 private:
  void addAttributes();
  void addList();
  void addEquipment(int slot);
  void addSkills();
  void addDeputyRow(int row, Layer* cell, ShopList* list);
  void addBondRow(const BondForView& bond, Layer* cell);
  MenuItem* makeDeputy(int slot, const CardGeneral* deputy);
  // What the player wants of a deputy or of a piece of equipment.
  using Wish = void (ProtocalTeamItemView::*)(Object* panel, int slot);
  Callback<> tell(Wish wish, int slot);

  Weak<Node> Content;  // on the panel
  Ref<HeroDataForView> hero;
};
