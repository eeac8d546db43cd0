// A row or column of picture buttons of which one may stay selected. The screen supplies the pictures and decides what
// can be selected.
//
//   skills_ = MultiButtons::createMultiButtons(3, 1, 0, 1, {0, 24}, this);
//   skills_->reload();                                     // builds it; again when the pictures have changed
//   place(panel, skills_, {391, 388}, {0, 0});
#pragma once

#include <vector>

#include "app/SceneGlobals.h"

class MultiButtons;

struct MultiButtonsDelegate {
  virtual ~MultiButtonsDelegate() = default;
  virtual Sprite* getMultiButtonsSprites(int index, MultiButtons* buttons) { return nullptr; }  // null ends the row
  virtual Sprite* getMultiButtonsHiSprite(MultiButtons* buttons) { return nullptr; }  // drawn over the selected one
  virtual bool getMultiButtonsCanSelect(int index, MultiButtons* buttons) { return true; }
  virtual bool getMultiButtonsCanReSelect(int index, MultiButtons* buttons) { return false; }  // tells of it again
  virtual void multiButtonsAction(int index, MultiButtons* buttons) {}
  // Tapped though it can't be selected.
  virtual void multiButtonsActionByCantSelect(int index, MultiButtons* buttons) {}
};

class MultiButtons : public Layer {
 public:
  // align: 0 a row, otherwise a column from the top. actionType: 0 acts when pressed, otherwise when released.
  // keepSelect: 0 marks a button only while it is held. gap: between the buttons, and around them on the other two
  // sides.
  static MultiButtons* createMultiButtons(int count, int align, int actionType, int keepSelect, Vec2 gap,
                                          MultiButtonsDelegate* delegate);
  MultiButtons();
  void reload();
  void setSelecedIdx(int index);  // without telling the delegate; -1 is none
  int getSelecedIdx() const { return selected_; }
  Rect getItemRect(int index) const;  // in the strip; zero when there is no such button

  void setCount(int count) { count_ = count; }  // these four count from the next reload on
  void setAlign(int align) { column_ = align != 0; }
  void setTab(Vec2 gap) { gap_ = gap; }
  void setDelegate(MultiButtonsDelegate* delegate) { delegate_ = delegate; }
  void setActionTp(int type) { onRelease_ = type != 0; }
  void setKeepSelectStatus(int keep) { keeps_ = keep != 0; }

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  int buttonAt(const Touch& touch) const;
  void tell(int index);  // that the player has picked it
  int count_ = 0, selected_ = -1;
  bool column_ = false, onRelease_ = false, keeps_ = false;
  Vec2 gap_;
  Weak<MultiButtonsDelegate> delegate_;
  std::vector<Rect> rects_;
  Weak<Sprite> highlight_;
  int before_ = -1;  // what was selected when the finger came
};
