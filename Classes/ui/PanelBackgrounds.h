// Simple grounds beside the framed panel.
#pragma once

#include "app/SceneGlobals.h"

// The picture that holds the login, register and recovery forms. Its contents are placed from its lower left corner.
class SjView : public Node {
 public:
  static SjView* create(int kind = 0);
  virtual void setInfo(int kind);  // empties it
  void addContentChild(Node* child, int z = 0, int tag = -1) { addChild(child, z, tag); }
  bool getIsPlayIng() const { return false; }

 protected:
  void setBackground(const std::string& picture);
};

// That of the account windows in the game.
class SjView2 : public SjView {
 public:
  static SjView2* create(int kind = 0);
  void setInfo(int kind) override;
};

// A flat rectangle with four thin bars around it; kinds 1 yellow, 2 white, 3 light blue, 4 orange.
class MBasicYellowFrameLayer : public ColorLayer {
 public:
  MBasicYellowFrameLayer(int kind, int width, int height);
};

// A brown box with a dark outline.
class WireframeBox : public Sprite {
 public:
  WireframeBox(int width, int height);
};
