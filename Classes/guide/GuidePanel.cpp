/*
 * Stacks two pictures and a text, and fades them by chains of equally long steps that fades()
 * builds.
 */
#include "guide/GuidePanel.h"

#include "ui/Layout.h"

GuidePanel::GuidePanel() {
  ground_ = place(this, makePicture("generalSelect/XJ_ui_fban_04.png"), {0, 0}, {0, 0});
  frame_ = place(this, makePicture("newguide/xsyd_1_01.png"), {0, 10}, {0, 0});
  label_ = place(this, make<Label>("", bold, 18, Size{270, 200}, Align::left), {170, 20}, {0, 0.5f});
  setContentSize(ground_->getContentSize());
}

void GuidePanel::fadeIn(float delay, float tick) {
  // Stopping the old actions lets a new fade-in start over from 0 instead of competing with one
  // that still runs.
  const auto appear = [=](Node* part, std::initializer_list<int> opacities) {
    part->stopAllActions();
    part->setOpacity(0);
    part->run(act::sequence(act::delay(delay), fades(tick, opacities)));
  };
  appear(ground_, {76, 153, 255});
  appear(frame_, {76, 153, 255});
  // The two zeros keep the words hidden while the pictures come: with a tick of 0.1 the pictures
  // are full after 0.3 seconds, the words after 0.4.
  appear(label_, {0, 0, 127, 255});
}

void GuidePanel::fadeOut(float tick) {
  for (Node* part : getChildren()) part->run(fades(tick, {127, 0}));
}

Action* fades(float tick, std::initializer_list<int> opacities) {
  std::vector<Action*> steps;
  for (const int opacity : opacities) steps.push_back(act::fadeTo(tick, opacity));
  return act::sequence(steps);
}
