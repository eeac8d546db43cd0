// The main city, to which the player returns from every feature: his team as a ring of generals, and the buttons that
// lead to the features. It opens nothing itself but tells its delegate.
#pragma once

#include "main/MainDelegates.h"
#include "main/MainExtraList.h"
#include "ui/CCListView.h"

class Buttons;

class MainLayer : public Layer,
                  public ProtocolMainExtraList,
                  public ProtocolCCListView,
                  public ProtocolCCListItemViewLayer {
 public:
  MainLayer();
  PROPERTY(Weak<ProtocolMainLayer>, Delegate)
  MainExtraList* getExtraList() const { return extraList; }
  void hideActivityButton();  // it has turned out that none is running
  struct Entry {
    const char *normal, *pressed;
    Vec2 position;
    void (ProtocolMainLayer::*way)() = nullptr;
  };

  // From its parts
  void extraClikCallback(int entry) override;
  void ChangePosInfoCallBack(int position) override;
  void movestart(int position) override;
  void showIndex(int position) override;
  void itemClick(CCListViewItemLayer* general) override;

  void onExit() override;
  bool touchBegan(const Touch&) override { return true; }

 private:
  Buttons* addButton(Node* parent, const Entry& entry, Vec2 anchor);
  Sprite* addFlash(Buttons* button, const char* lit, void (MainLayer::*flash)(float));
  Sprite* makeGeneral(int position) const;
  void addRing();
  void addTeam();
  void addStrip();
  void addSideButtons();
  void addTopRow();
  void addContests();
  void buttonMainClick();  // shows and hides the contests
  void signFlashCb(float = 0);
  void activityFlashCb(float = 0);

  Sprite* ground;
  Sprite *heroInfoPlate, *heroLvBadge;  // of the general in front
  Sprite *jiantLayerL, *jiantLayerR;    // arrows of the strip
  MainExtraList* extraList;
  Sprite *signFlashSp, *activityFlashSp;
  Buttons* activityItem;
  Sprite *warPanel, *warPanelArrow;
};
