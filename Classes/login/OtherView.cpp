/*
 * Lays out the settings menu from a table that gives each entry a test for being shown, a caption
 * and a method of the delegate. addColumn() goes through the table twice, first to count what is
 * shown and work out the spacing, then to place the buttons from the bottom up. makeButton() wraps
 * the method so that a tap does nothing once the delegate is gone.
 */
#include "login/OtherView.h"

#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "login/RegisterType.h"
#include "ui/Layout.h"

namespace {

constexpr int gameMode = 1;  // of the channel's notices

// Has the signature of the channel's switches, so that entries without a switch fit the same
// table.
int always() { return 1; }

// From the bottom.
constexpr struct {
  int (*isShown)();
  Caption caption;
  void (protocolOtherView::*pressed)();
} entries[] = {{getSettingLogOutSwitch, Caption::logOut, &protocolOtherView::gotoLogOff},
               {getSettingAccoutMngSwitch, Caption::account, &protocolOtherView::gotoAccount},
               {getSettingSheQuSwitch, Caption::community, &protocolOtherView::gotoShequ},
               {getSettingLunTanSwitch, Caption::forum, &protocolOtherView::gotoLuntan},
               {always, Caption::reportBug, &protocolOtherView::gotoSubmitView},
               {getSettingGiftSwitch, Caption::giftCode, &protocolOtherView::gotoGetGiftView},
               {getSettingTieBaSwitch, Caption::bulletinBoard, &protocolOtherView::gotoTieBa},
               {always, Caption::tutorial, &protocolOtherView::gotoGuide}};

constexpr int entryHeight = 79, widestGap = 32, columnHeight = 486;
constexpr float columnMiddle = 376;

}  // namespace

OtherView::OtherView(Weak<protocolOtherView> delegate) : delegate_(std::move(delegate)) {
  auto* header = place(this, makePicture("Card/MJLN_bg_01.png"), {240, 620}, {0.5f, 0});
  place(header, makePicture("setting/U_logon_01.png"), {240, 72});
  addColumn();
  place(this, makeButton(ButtonKind::settingsGreen, Caption::gameHelp, &protocolOtherView::gotoHelp), {0, 147}, {0, 0});
  place(this, makeButton(ButtonKind::settingsMirrored, Caption::soundSettings, &protocolOtherView::gotoSetting),
        {480, 147}, {1, 0});
}

Buttons* OtherView::makeButton(ButtonKind kind, Caption caption, Handler handler) {
  const auto tell = [this, handler] {
    if (delegate_) (delegate_.get()->*handler)();
  };
  return Buttons::create(kind, caption, {this, tell});
}

// Seven or eight entries overlap; the picture of an entry leaves room for that.
void OtherView::addColumn() {
  const int count = static_cast<int>(std::ranges::count_if(entries, [](auto& entry) { return entry.isShown() != 0; }));
  int gap = widestGap, height = count * (entryHeight + gap) - gap;
  if (height > columnHeight) {
    // Reached with five entries or more, as four need 4 * 111 - 32 = 412. Five get a gap of (486 -
    // 395) / 4 = 22, eight get (486 - 632) / 7 = -20, an overlap. Two entries are shown
    // unconditionally, so the divisor is at least 1.
    gap = (columnHeight - count * entryHeight) / (count - 1);
    height = columnHeight;
  }
  // Centres the column on 376: a height of 412 starts at 170, the full 486 at 133.
  float y = columnMiddle - height / 2.f;
  for (const auto& [isShown, caption, pressed] : entries) {
    if (!isShown()) continue;
    auto* button = place(this, makeButton(ButtonKind::settingsEntry, caption, pressed), {240, y}, {0.5f, 0});
    y += entryHeight + gap;
    // Without a name and a password he would not get back into his account.
    if (caption == Caption::logOut && RegisterType::stored() == RegisterType::quick) button->setDisabled();
  }
}

void OtherView::onEnter() {
  CommonTouchLayer::onEnter();
  tqEntryGameModeNotify(gameMode);
}

void OtherView::onExit() {
  CommonTouchLayer::onExit();
  tqExitGameModeNotify(gameMode);
}
