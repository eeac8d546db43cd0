// Opens the new player's tutorial and tells the server how far he has come; and shows the notice that a new level has
// opened a feature.
#pragma once

#include "app/Singleton.h"
#include "guide/GuideDelegates.h"
#include "ui/OpenScreen.h"

class NewGuideLayer;
class NewGuideOpenFunLayer;

class NewGuideCtr : public engine::Object,
                    public Singleton<NewGuideCtr>,
                    public ProtocolNewGuideLayer,
                    public ProtocolNewGuideOpenFunLayer {
 public:
  // The tutorial
  static bool isTutorialDue();   // the player has left it in its first half, or not seen it at all
  enum Mode { resume, replay };  // from his stored step; or from the first, and the server hears nothing
  void initNewGuideLayer(Mode mode);
  NewGuideLayer* getNewGuideLayer() const;  // null unless it is open

  void newGuideStepRequest(int step) override;
  void closeNewGuideLayer() override;

  // The notice, if the player's level has one
  void initNewGuideOpenFunLayer();
  void newGuideseeOpenFun() override;
  void closeNewGuideOpenFunLayer() override;

 private:
  OpenScreen<NewGuideLayer> tutorial;
  OpenScreen<NewGuideOpenFunLayer> notice;
  int noticeId = 0;  // its row
};
