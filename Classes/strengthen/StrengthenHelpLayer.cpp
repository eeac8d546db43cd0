/*
 * Builds a window over a backdrop, with a title picture, a help text on a copper panel and a red
 * note beneath. The window reports its exit button to this layer, which then removes itself.
 */
#include "strengthen/StrengthenHelpLayer.h"

#include "ui/ui.h"

StrengthenHelpLayer::StrengthenHelpLayer(const std::string& titlePicture, const std::string& text,
                                         const std::string& note) {
  // The two lie 147 to either side of 230, the middle of the 460 wide window.
  static constexpr Picture ornaments[] = {{"SH_UI_11c.png", {83, 427}, {0, 0.5f}},
                                          {"SH_UI_11c.png", {377, 427}, {1, 0.5f}, 1, true}};
  addBackdrop(this, 128);
  auto* window = make<MBasicLayer>(FrameStyle::window);
  window->setHasExitBtn(true);
  window->setDelegate(this);
  window->SetSize(460, 495);
  place(this, window, {240, 400}, {0.5f, 0.5f});
  placeAll(window, ornaments);
  place(window, makePicture(titlePicture), {230, 427});
  auto* panel = place(window, MBasicLayer::create(FrameStyle::copper, 430, 290), {230, 247}, {0.5f, 0.5f});
  place(panel, CCLabelSTF::labelWithString(text, {390, 10}, {0, 0}, bold, 16), {20, 155}, {0, 0.5f})
      ->setColor({82, 37, 10});
  place(window, CCLabelSTF::labelWithString(note, {330, 6}, {0.5f, 0}, bold, 16), {230, 70}, {0.5f, 0.5f})
      ->setColor({200, 0, 0});
}
