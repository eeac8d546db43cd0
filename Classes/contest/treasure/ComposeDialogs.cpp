/*
 * Builds the boxes shown before and after composing begins. Each choice is a callback handed in by
 * the caller, and answering wraps it so that the box is closed before the answer runs, which may
 * open the next box. The red button closes a box without any answer. The last box asks nothing and
 * counts down to a fixed end.
 */
#include "contest/treasure/ComposeDialogs.h"

#include "app/GlobalTime.h"
#include "app/NumberTexts.h"
#include "data/Records.h"

namespace {

constexpr Vec2 timeSpot{130, 126}, priceSpot{130, 92};  // on an entry

Label* makeAdvice() { return makeBoldText("使用快速合成可避免你在合书的过程中遭到别人抢夺！", 16); }
std::string costText(int gold) { return "花费：" + std::to_string(gold); }

// A button's handler: the answer is given, and the box goes.
auto answering(TreasureBox* box, Callback<> answer) {
  // The answer is held by value, since the constructor's argument is gone by the time a button is
  // pressed.
  return [box, answer] {
    box->close();
    answer();
  };
}

}  // namespace

// --- Which way

SelectAvoidLayer::SelectAvoidLayer(const TreasureResult& result, int needTime, int quickCost, Callback<> normal,
                                   Callback<> quick)
    : TreasureBox(large, 548, "Pattern/BAO_txt_10.png") {
  place(content, makeAdvice(), {200, 538}, {0.5f, 1});
  Node* slow = addEntry(result, 314, clockText(needTime), "Pattern/BAO_txt_06.png", normal);
  place(slow, makeBoldText(costText(0), 16), priceSpot, {0, 0.5f});
  addPriceLine(addEntry(result, 108, "无", "Pattern/BAO_txt_06c.png", quick), costText(quickCost), coinGold, priceSpot);
  place(content, Buttons::create(ButtonKind::red, Caption::close, {this, &TreasureBox::close}), {200, 0}, {0.5f, 0});
}

Node* SelectAvoidLayer::addEntry(const TreasureResult& result, float y, const std::string& time, const char* caption,
                                 Callback<> chosen) {
  Sprite* entry = place(content, makeEntryPlate(), {200, y}, {0.5f, 0});
  // A result without a name gets neither name nor picture, but its time and button are still
  // added.
  if (!result.name.empty()) {
    fitWidth(place(entry, makeBoldText(result.name, 16), {67, 36}), 110);
    Sprite* frame = place(entry, makePicture("Pattern/BAO_BAN_01.png"), {24, 56}, {0, 0});
    frame->setScale(0.7f);
    placeInMiddle(frame, result.makeThumbnail());
  }
  place(entry, makeBoldText("合成时间：" + time, 16, warningRed), timeSpot, {0, 0.5f});
  addEntryButton(entry, caption, {this, answering(this, std::move(chosen))});
  return entry;
}

// --- The quick way

QukAvoidLayer::QukAvoidLayer(int cost, Callback<> confirmed) : TreasureBox(medium, 296, "Pattern/BAO_txt_11.png") {
  place(content, makeAdvice(), {200, 274});
  Sprite* plate = place(content, makeEntryPlate(), {200, 256}, {0.5f, 1});
  place(plate, makeBoldText("可立即获得", 18, yellow), {200, 112}, {0.5f, 0});
  addPriceLine(plate, costText(cost), coinGold, {152, 72});
  place(content,
        Buttons::create(ButtonKind::orange, Caption::treasureOk, {this, answering(this, std::move(confirmed))}),
        {66, 0}, {0.5f, 0});
  place(content, Buttons::create(ButtonKind::red, Caption::treasureCancel, {this, &TreasureBox::close}), {334, 0},
        {0.5f, 0});
}

// --- The normal way

AvoidDialogLayer::AvoidDialogLayer(int64_t end, const std::string& resultName)
    : TreasureBox(small, 172), completeTime(end) {
  // The height lives in the lambda, hence mutable, and drops by 23 before each line: the first
  // stands at 152, the fifth at 60.
  auto add = [this, y = 175.f](const std::string& text, Color color = white) mutable {
    return place(content, makeBoldText(text, 18, color), {200, y -= 23}, {0.5f, 0});
  };
  add(resultName);
  add("已经开始合成，将于");
  // Added empty to keep its place among the lines; update writes the clock into it.
  lableTime = add("", warningRed);
  add("后完成。请注意免战，");
  add("以防合成碎片被他人抢夺");
  place(content, Buttons::create(ButtonKind::red, Caption::boxOk, {this, &TreasureBox::close}), {200, 0}, {0.5f, 0});
  // Fills in the clock at once, without waiting for the first scheduled call.
  update(0);
  scheduleUpdate();
}

void AvoidDialogLayer::update(float) {
  // Works from the fixed end and the current time instead of summing dt, so uneven frames cannot
  // make it drift.
  lableTime->setString(clockText(completeTime - GlobalTime::getInstance()->getNowTime()));
}
