/*
 * Builds a tip box with a panel of sound switches and, when getSettingPushSwitch() isn't 0, a
 * second panel for the reminders. addSwitch() ties a button to two functions: one changes a value,
 * the other reads it back and is kept in marks_ beside the sprite that shows it. No switch has a
 * state of its own. After a tap updateView() asks all the readers again, so marks that depend on
 * the same setting change together.
 */
#include "login/MusicSettingView.h"

#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "ui/Layout.h"

const MusicSettingView::Look MusicSettingView::checkBox{"setting/U_UI_OBJ_03.png", "SH_UI_obj_16.png"},
    MusicSettingView::choice{"SH_UI_obj_16a.png", "SH_UI_obj_16c.png"};

namespace {

// Reminders, as the device knows them.
constexpr const char *warmWineKey = "WARMPUSHTIPSTYPE", *threeDaysKey = "DAYLOGINPUSHTIPSTYPE";
// The warm wine key takes 0, 1 or 2, the three days key 0 or 1. These numbers are stored and also
// handed to the device, so they can't be renumbered freely.
enum { off = 0, on = 1, atAllTimes = 1, atTwelveAndEighteen = 2 };

int warmWine() { return settings::getInt(warmWineKey, atAllTimes); }
int threeDays() { return settings::getInt(threeDaysKey, on); }
// A stored value other than 1 or 2 counts as off.
bool hasWarmWine() { return warmWine() == atAllTimes || warmWine() == atTwelveAndEighteen; }

Label* makeCaption(const char* text) { return makeText(text, 26, yellow, bold); }

}  // namespace

MusicSettingView::MusicSettingView(Weak<protocolMusicSettingView> sound) : sound_(std::move(sound)) {
  const bool hasReminders = getSettingPushSwitch() != 0;
  auto* content = make<Node>();
  content->setContentSize({400, hasReminders ? 521.f : 176.f});
  // With reminders the sound panel moves up to 344, which leaves the lower part of the 521 high
  // content to the reminder panel and its heading at 286.
  place(content, makeSoundPanel(), {200, hasReminders ? 344.f : 0}, {0.5f, 0});
  if (hasReminders) {
    place(content, makeReminderPanel(), {200, 0}, {0.5f, 0});
    place(content, makeCaption("推送提醒"), {18, 286}, {0, 0});
    setAnchorPos({0.5f, 0});
    setPos({240, 85});
  }
  setTitle("游戏设置");
  setMidLayer(content);
  setType(hasReminders ? 3 : 2);
  setHasExitBtn(true);
  setNotAutoCloseed(true);
  setNotCloseByTouch(true);
  initUI();
  // Has to follow the making of the panels, since it goes through the marks they have put in
  // marks_.
  updateView();
}

Node* MusicSettingView::makeSoundPanel() {
  Node* panel = makePicture("SH_UI_aban_04d.png");
  place(panel, makePicture("setting/U_UI_OBJ_01.png"), {72, 110}, {0, 0});
  place(panel, makePicture("setting/U_UI_OBJ_02.png"), {72, 14}, {0, 0});
  addSwitch(
      panel, checkBox, {296, 138}, [this] { return sound_ && sound_->getBgMusicIsOpen(); },
      [this] { sound_->setBgMusicReverse(); });
  addSwitch(
      panel, checkBox, {296, 43}, [this] { return sound_ && sound_->getEffectMusicIsOpen(); },
      [this] { sound_->setEffectMusicReverse(); });
  return panel;
}

Node* MusicSettingView::makeReminderPanel() {
  Node* panel = makePicture("SH_UI_aban_04e.png");
  place(panel, makeCaption("温酒"), {53, 214}, {0, 0});
  place(panel, makeCaption("全部"), {92, 166}, {0, 0});
  place(panel, makeCaption("仅12点、18点"), {92, 126}, {0, 0});
  place(panel, makeCaption("三日登录提醒"), {53, 52}, {0, 0});
  // Turning it off takes the mark from both choices below as well. The earlier choice isn't
  // remembered: from 2 a tap gives 0, and the next one gives 1.
  addSwitch(panel, checkBox, {296, 229}, hasWarmWine, [this] { store(warmWineKey, hasWarmWine() ? off : atAllTimes); });
  addSwitch(
      panel, choice, {296, 181}, [] { return warmWine() == atAllTimes; }, [this] { store(warmWineKey, atAllTimes); });
  addSwitch(
      panel, choice, {296, 141}, [] { return warmWine() == atTwelveAndEighteen; },
      [this] { store(warmWineKey, atTwelveAndEighteen); });
  addSwitch(
      panel, checkBox, {296, 67}, [] { return threeDays() == on; },
      [this] { store(threeDaysKey, threeDays() == on ? off : on); });
  return panel;
}

void MusicSettingView::addSwitch(Node* panel, const Look& look, Vec2 middle, std::function<bool()> isOn,
                                 std::function<void()> turn) {
  const auto tapped = [this, turn = std::move(turn)] {
    // The change comes first, as updateView() reads the new values.
    turn();
    updateView();
  };
  auto* button = place(panel, Buttons::create(look.back, "", {this, tapped}), middle);
  const Size size = button->getContentSize();
  marks_.push_back({place(button, makePicture(look.mark), {size.width / 2, size.height / 2}), std::move(isOn)});
}

void MusicSettingView::store(const char* key, int value) {
  settings::setInt(key, value);
  settings::flush();
  // Both values go out whichever was changed, read back after the write so that the new one is
  // among them.
  tqSetPushData(warmWine(), threeDays());
}

void MusicSettingView::updateView() {
  for (const auto& [sprite, isOn] : marks_) sprite->setVisible(isOn());
}
