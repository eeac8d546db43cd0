// The catalogue of widgets: pages that a play script opens by name, drives and takes pictures of. Each widget's page
// stands in a file of its own beside this one; nobody has to list it.
//
//   static const Page buttons("buttons", [](Layer* page) {
//     place(page, Buttons::create(ButtonKind::green, Caption::ok, {page, [] { log("tapped"); }}), {240, 400});
//   });
//
//   tests/play/gallery/buttons.play:   open buttons
//                                      tap "确定"
//                                      shot buttons.png
//
// `./test gallery` plays them all, `build/debug/gallery` opens a window with the list of pages.
#pragma once

#include <functional>
#include <string>

#include "ui/ui.h"

class Page {
 public:
  using Build = std::function<void(Layer* page)>;  // a layer of 480 × 800, above the game's background
  Page(const std::string& name, Build build);
};

// For pages: a small remark, left at `position`; and the words that a script waits for after a tap, at the page's foot.
Label* note(Node* page, const std::string& words, Vec2 position);
void say(const std::string& words);
