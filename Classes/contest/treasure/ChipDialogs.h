// The pop-ups that lead from a chip to those who hold it.
#pragma once

#include "contest/treasure/TreasureWidgets.h"
#include "ui/BaseLayer.h"

class ChipConfig;
class ChipPlayer;

// One chip: how many the player has, and the ways to get more.
class ChipDialogLayer : public TreasureBox {
 public:
  enum Look { withChip, buttonsOnly };
  ChipDialogLayer(const ChipConfig& chip, Callback<> grab, Look look = withChip);
};

struct ProtocolChipPlayerList {
  virtual ~ProtocolChipPlayerList() = default;
  virtual void refreshClickCallBack() = 0;
  virtual void listGrabClikCallback(const ChipPlayer& holder) = 0;
  virtual void chipPlayerListDismiss() = 0;  // it is gone
};

// The first five holders of ChipPlayerListLogic, in place of the treasure screen.
class ChipPlayerList : public CommonTouchLayer {
 public:
  explicit ChipPlayerList(Weak<ProtocolChipPlayerList> delegate);
  void refreshChipPlayerList();
  void onExit() override;

 private:
  Node* makeRow(const ChipPlayer& holder);

  const Weak<ProtocolChipPlayerList> delegate;
  Node* rows = nullptr;
};
