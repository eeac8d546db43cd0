/*
 * Shows the day's windows for warm wine, with a state for each and one button to drink. Everything
 * on view is worked out from CurConfId and CurStatus at each resetDataAndFresh; before the server
 * has named the window, the clock picks it. The button leads through receive to the delegate,
 * either at once or by way of a WarmwineTipLayer, and getSuccess closes the round by marking the
 * window as received.
 */
#include "find/wine/WarmwineLayer.h"

#include "app/GlobalTime.h"
#include "find/ReadFindConfig.h"
#include "find/wine/WarmwineTipLayer.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"
#include "ui/MBasicLayer.h"

namespace {

constexpr Color red{242, 0, 49};
constexpr const char* ordinals[] = {"第一次", "第二次", "第三次", "第四次"};
constexpr struct {
  const char* text;
  Color color;
} looks[] = {
    {"时间未到", {73, 37, 7}}, {"时间已过", {128, 126, 127}}, {"已经领取", red}, {"未领取", red}};  // by Status

ConfigTable<WarmwineConfig>& table() { return ReadFindConfig::getInstance()->getWarmwineConfigs(); }

std::string hoursOf(int window) {
  // Windows count from 1, the table's places from 0. A missing row gives an empty text.
  const WarmwineConfig* row = table().at(window - 1);
  return row ? row->getInfo() : "";
}

// The last that has begun, or else the first.
int windowByTheClock() {
  // The server's hour decides, so a wrong clock on the device does not matter.
  const int hour = GlobalTime::getInstance()->serverDate().tm_hour;
  int window = table().size() > 0 ? table().at(0)->getId() : 0;
  for (const WarmwineConfig& row : table()) {
    // Stopping here needs rows sorted by start hour. With starts at 9, 12 and 18, hour 13 gives
    // the second row and hour 8 the first; an empty table gives 0.
    if (row.getStartHour() > hour) break;
    window = row.getId();
  }
  return window;
}

}  // namespace

WarmwineLayer::WarmwineLayer(Weak<ProtocolWarmwineLayer> delegate) : FindPanel(480), delegate(std::move(delegate)) {
  CurConfId = windowByTheClock();

  place(this, makePicture("find/X_UI_BG_04.png"), {5, 300}, {0, 0});
  Sprite* scroll = place(this, makePicture("find/X_UI_BG_04a.png"), {250, 336}, {0, 0});
  const std::string title = "主公！\n" + hoursOf(2) + "和" + hoursOf(3) + "\n能领取更多体力哦！";
  fitWidth(placeInMiddle(scroll, makeText(title, 18, red, bold)), 200);

  Node* frame = place(this, MBasicLayer::create(FrameStyle::tan, 440, 170), {240, 120}, {0.5f, 0});
  place(frame, MBasicLayer::create(FrameStyle::cream, 430, 130), {220, 35}, {0.5f, 0});
  Node* board = place(frame, MBasicLayer::create(FrameStyle::gold, 420, 120), {220, 40}, {0.5f, 0});
  placeInMiddle(board, makePicture("find/X_UI_BG_04_list.png"));
  hint = place(frame, makeText("", 18, red, bold), {220, 20}, 10);
  for (int i = 0; i < windowCount; ++i) {
    windows[i] = place(board, CCLabelSTF::labelWithString("", {100, 10}, {0.5f, 0}, bold, 17), {61.5f + 99 * i, 60},
                       {0.5f, 0.5f}, 10);
  }

  Buttons* button =
      place(this, Buttons::create(ButtonKind::orange, Caption::none, {this, &WarmwineLayer::receive}), {240, 80});
  button->addCaption("find/X_UI_txt_20.png");
  receiveButton = button->getItem();
}

void WarmwineLayer::resetDataAndFresh() {
  hint->setString(hintText());
  for (int i = 0; i < windowCount; ++i) {
    const auto& [status, color] = looks[statusOf(i + 1)];
    windows[i]->setColor(color);
    windows[i]->setString(std::string(ordinals[i]) + "\n" + hoursOf(i + 1) + "\n" + status);
  }
  // An id of 0 stands for no window, so the button stays off whatever the status says.
  receiveButton->setEnabled(CurConfId != 0 && CurStatus == open);
}

const WarmwineConfig* WarmwineLayer::getWindow() const {
  return ReadFindConfig::getInstance()->getWarmwineConfigByKey(CurConfId);
}

// Only the current window has a status from the server; the others follow from their place. With
// window 3 open, 1 and 2 are past and 4 is yet to come. A status out of range falls back to
// notYet, which keeps the index into looks valid.
int WarmwineLayer::statusOf(int window) const {
  if (CurConfId > windowCount || window > CurConfId) return notYet;
  if (window < CurConfId) return missed;
  return CurStatus >= missed && CurStatus <= open ? CurStatus : notYet;
}

std::string WarmwineLayer::hintText() const {
  if (const WarmwineConfig* window = getWindow(); window && CurStatus == open)
    return "已经到温酒时间了，" + std::to_string(window->getStartHour()) + "点-" +
           std::to_string(window->getEndHour()) + "点";
  // The day is over only once the last window is missed or received; after an earlier one there is
  // still something to wait for.
  const bool isOver = CurConfId == windowCount && (CurStatus == missed || CurStatus == received);
  return isOver ? "今天温酒次数用完了，明天再来哦！" : "温酒时间还未到哦！";
}

void WarmwineLayer::receive() {
  const WarmwineConfig* window = getWindow();
  // Delegate and item id are copied, since the tip layer may call this long after receive has
  // returned.
  const auto drink = [delegate = delegate, cupId = window ? window->getItemId() : 0](int cups) {
    if (delegate) delegate->requestWarmwine(cups, cupId);
  };
  // With no window or too few cups there is nothing to choose, so the request goes out at once
  // with 0.
  if (!window || ToolNum < window->getItemUseNum()) return drink(0);
  place(g_gameMidBg, make<WarmwineTipLayer>(ToolNum, window->getItemUseNum(), Callback<int>(this, drink)), {0, 0});
}

void WarmwineLayer::getSuccess(int energy) {
  // Set here without asking the server again, so that the refresh turns the button off and he
  // cannot drink twice in one window.
  CurStatus = received;
  resetDataAndFresh();
  CommonTipBox::showCommonTipBox("成功领取" + std::to_string(energy) + "体力");
}
