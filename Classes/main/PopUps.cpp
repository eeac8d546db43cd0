/*
 * Makes reward pictures and buttons that pale when pressed, puts captions on them, and lays a
 * gleam over a node for some rounds before reporting back.
 */
#include "main/PopUps.h"

#include "shop/ShopLogic.h"
#include "ui/Layout.h"

Sprite* makeRewardPicture(const std::string& rewards) {
  GIFTS_ITEM_INFO item;
  // Only the first reward, number 0, is shown; callers must expect null if it can't be read.
  if (!ShopLogic::genGiftsItemInfo(rewards, 0, &item)) return nullptr;
  if (!item.starFrame) return item.picture;
  placeInMiddle(item.starFrame, item.picture);
  return item.starFrame;
}

Buttons* makePalingButton(const std::string& picture, Buttons::Handler pressed, int priority) {
  Buttons* button = Buttons::create(picture, picture, std::move(pressed), priority);
  button->getItem()->getPressed()->setOpacity(128);
  return button;
}

void addCaption(Buttons* button, const std::string& picture) {
  // Each face needs a caption of its own with the face's opacity, so on a paling button the
  // pressed caption gets 128 too.
  for (Node* face : {button->getItem()->getNormal(), button->getItem()->getPressed()})
    placeInMiddle(face, makePicture(picture))->setOpacity(face->getOpacity());
}

void Gleam::flashStart(Node* thing, int times, Callback<> then) {
  constexpr const char* pictures[] = {"SH_ZJ_button_17a.png", "SH_ZJ_button_17b.png", "SH_ZJ_button_17c.png",
                                      "SH_ZJ_button_17d.png", "SH_ZJ_button_17e.png"};
  // Frees the gleam from an earlier node before it is placed on the new one.
  flashStop();
  setFrame(textures::frame(pictures[0]));
  const Size size = thing->getContentSize(), frame = getContentSize();
  // Stretched to cover the thing: a frame of 60 by 60 on 120 by 60 is scaled by 2 and 1.
  placeInMiddle(thing, this, 10)->setScale(size.width / frame.width, size.height / frame.height);
  std::vector<Action*> steps;
  for (const char* picture : pictures) {
    steps.push_back(act::call({this, [this, picture] { setFrame(textures::frame(picture)); }}));
    steps.push_back(act::delay(0.1f));
  }
  const auto finish = [this, then] {
    // Stops before reporting, so the callback may start the gleam again. A round takes 0.5
    // seconds, three take 1.5.
    flashStop();
    then();
  };
  run(act::sequence(act::repeat(act::sequence(steps), times), act::call({this, finish})));
}

void Gleam::flashStop() {
  setFrame(nullptr);
  removeFromParent();
}
