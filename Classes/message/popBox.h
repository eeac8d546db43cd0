// A speech bubble: a frame that fits any size, with a tail that points to the speaker.
#pragma once

#include "app/SceneGlobals.h"

class popBox : public Layer {
 public:
  enum Direct { noTail, left, right };
  popBox(int direct, int type, float width, float height);  // two types of frames, 0 and 1; the size is with the tail

 private:
  void addFrame(Node* body, const std::string& pictures);
};
