/*
 * Runs a ticker in rounds: startAnimi draws the lines, moves them up, and at the end calls itself.
 * Logs set meanwhile are therefore picked up by the next round.
 */
#include "activity/LogLayer.h"

#include "app/TextTools.h"
#include "ui/Layout.h"

namespace {

constexpr int linesInView = 3, mostLines = 100;
constexpr float lineHeight = 24, height = linesInView * lineHeight, gap = 20;

void addLine(Node* lines, const Richmanlog& log, float y) {
  Label* name = makeText(oneLine(log.name()), 20, {42, 255, 0});
  fitWidth(name, 140);
  Label* amount = makeText(std::to_string(log.gold()), 20, {255, 0, 0});
  amount->setOutline({255, 250, 150}, 1);  // red on the dark board
  // Each label starts 20 after the right edge of the one before, so a short name leaves no hole.
  float x = 0;
  for (Label* words : {name, makeText("聚财得到元宝", 20, {255, 240, 0}), amount})
    x = place(lines, words, {x, y}, {0, 0.5f})->boundingBox().right() + gap;
}

}  // namespace

LogLayer::LogLayer(float width, const Richman& richman) {
  setContentSize({width, height});
  SetClip({0, 0}, {width, height});
  SetScrolls({.y = true});
  // Has to precede startAnimi, or the first round would be empty.
  setLogs(richman);
  startAnimi();
}

void LogLayer::startAnimi() {
  removeAllChildren();
  Node* lines = place(this, make<Node>(), {0, height});
  const int count = std::min(logs.size(), mostLines);
  // Measured down from the window's upper edge: the middles lie at -12, -36 and -60, and a fourth
  // line at -84 starts out of view.
  for (int i = 0; i < count; ++i) addLine(lines, logs[i], -lineHeight * (i + 0.5f));
  Action* step = act::sequence(act::delay(1.5f), act::moveBy(0.5f, {0, lineHeight}), act::delay(1.5f));
  // Five lines take two steps of 3.5 seconds each. With three or fewer, even none, nothing moves
  // and the next round starts after 5 seconds.
  lines->run(act::sequence(count > linesInView ? act::repeat(step, count - linesInView) : act::delay(5),
                           act::call({this, &LogLayer::startAnimi})));
}
