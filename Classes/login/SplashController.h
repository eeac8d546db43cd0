// The title page, behind all login screens. Where the channel wants it, a short cartoon opens the game: clouds drift
// by, the emblem springs up and ripples, and the first tap afterwards leads on. Otherwise it leads on at once.
#pragma once

#include "ui/Layout.h"

class SplashController : public Layer {
 public:
  explicit SplashController(Callback<> goOn, bool waitsForTap = true);  // else it leads on while the cartoon plays
  void reSet();  // asks for a tap; once more when the player has broken off what the last one led to
  bool touchBegan(const Touch&) override;

 private:
  void PlayCarToon(Callback<> over);
  void addStrips();
  void cartoonCallBack(float = 0);
  Sprite* addEmblem(const char* picture, Action* onceRisen);
  void addFlourish();
  void showPrompt(bool shown);

  struct Strip {
    Sprite *first, *second;  // two copies side by side
    float speed;
  };
  const Callback<> goOn_;
  Sprite* title_;
  std::vector<Strip> strips_;
  std::vector<Sprite*> rings_;  // around the emblem
  Weak<Node> prompt_;
};
