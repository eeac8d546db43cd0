// What the screens of the guidance tell their owners. Every operation may be left out.
#pragma once

#include "engine/Object.h"

class Task;

// The tutorial
struct ProtocolNewGuideLayer {
  virtual ~ProtocolNewGuideLayer() = default;
  virtual void newGuideStepRequest(int step) {}  // the step that the player has reached, or a NewGuideLayer::Ending
  virtual void closeNewGuideLayer() {}
};

// The notice that a level has opened something
struct ProtocolNewGuideOpenFunLayer {
  virtual ~ProtocolNewGuideOpenFunLayer() = default;
  virtual void newGuideseeOpenFun() {}
  virtual void closeNewGuideOpenFunLayer() {}
};

// The newbie dialog
struct ProtocolXiaoBaiLayer {
  virtual ~ProtocolXiaoBaiLayer() = default;
  virtual void closeXiaoBaiLayer(engine::Object* dialog) {}  // it goes after this
  virtual void XiaoBaiLayerDismiss(engine::Object* dialog) {}
};

// The card of a task in the journal
struct ProtocalTaskGuideDetailView {
  virtual ~ProtocalTaskGuideDetailView() = default;
  virtual void acceptTaskClick(const Task& task) {}
  virtual void giveUpTaskClick(const Task& task) {}
  virtual void finishTaskClick(const Task& task) {}
  virtual void cancelDetailClick() {}
};

// The pop-up of a task that can be accepted
struct ProtocalTaskGuideActivePushView {
  virtual ~ProtocalTaskGuideActivePushView() = default;
  virtual void taskPushAcceptClick(const Task& task) {}
  virtual void taskPushDetailClick(const Task& task) {}
  virtual void taskPushDialogueOver(const Task& task) {}  // the player has read its last line
};

// The pop-up of a task that is done
struct ProtocalTaskGuideFinishPushView {
  virtual ~ProtocalTaskGuideFinishPushView() = default;
  virtual void taskPushFinishClick(const Task& task) {}
};
