// The row of tabs at the top of a screen; one that is too long scrolls. The screen supplies the pictures.
//
//   tabs_ = TabButton::createTab(3, 0, {440, 64}, this);
//   tabs_->reload();                                       // builds it; again when the tabs have changed
//   place(this, tabs_, {26, 593});
#pragma once

#include "app/Property.h"
#include "ui/CCLayerScroll.h"

class TabButton;

struct TabButtonDelegate {
  virtual ~TabButtonDelegate() = default;
  virtual Node* getTabButtonTitle(int index, TabButton* tabs) = 0;
  virtual void tabButtonAction(int index, TabButton* tabs) = 0;  // the player has picked another tab
  // Shown on the selected tab, at its own position from that of the title.
  virtual Node* getTabButtonHiliTitle(int index, TabButton* tabs) { return nullptr; }
  // The selected tab, whose width is that of all, and the others.
  virtual Sprite* getTabButtonHiliItem(TabButton* tabs) { return nullptr; }
  virtual Sprite* getTabButtonNormalItem(TabButton* tabs) { return nullptr; }
};

class TabButton : public CCLayerScroll {
 public:
  static TabButton* createTab(int count, int selected, Size view, TabButtonDelegate* delegate);
  TabButton(int count, int selected, Size view, TabButtonDelegate* delegate);
  void reload();
  void setCount(int count) { count_ = count; }       // from the next reload on
  void setActionTp(int type) { onRelease_ = type; }  // not 0: picked when released, and the row follows every finger
  int getSelecedIdx() const { return selected_; }

  // These don't tell the delegate.
  void setSelecedIdx(int index);
  bool skipToNext() { return skipTo(selected_ + 1); }  // scrolls it into view; false after the last
  bool skipToPre() { return skipTo(selected_ - 1); }

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override { CCLayerScroll::touchEnded(touch); }

 private:
  float tabX(int index) const;
  void addTab(int index);
  void showHighlightedTitle(bool shown);
  bool skipTo(int index);
  bool pick(const Touch& touch);  // false when it was selected already
  int count_, selected_, onRelease_ = 0;
  Size tab_;
  Weak<TabButtonDelegate> delegate_;
  bool drags_ = false;
};
