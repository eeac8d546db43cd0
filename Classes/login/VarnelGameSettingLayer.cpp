/*
 * Fills the settings panel and its boxes. Each entry of the panel goes through addEntry, which
 * adds the button sound. The two switches are handled here: they flip a member, store it and
 * rewrite their label. The other three entries are only passed to the delegate, which has to act
 * on them itself.
 */
#include "login/VarnelGameSettingLayer.h"

#include "app/flow/StateManager.h"
#include "app/MusicManager.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr Color ink{20, 112, 150};

std::string musicText(bool on) { return on ? "音乐：开" : "音乐：关"; }
std::string remindersText(bool on) { return on ? "推送：开" : "推送：关"; }

// Centres a box by its lower left corner: a width of 420 on a screen 480 wide gives x = 30. The
// callback that it sets takes the box off its parent.
void placeBox(NoticeLayer* box, float width, float height) {
  box->SetNoticeSize(width, height);
  box->setPosition((VarnelScreenWidth - width) / 2, (VarnelScreenHeight - height) / 2);
  box->SetCallBack({box, [box] { box->removeFromParent(); }});
}

}  // namespace

// --- The panel

VarnelGameSettingLayer::VarnelGameSettingLayer(bool music, bool reminders,
                                               Weak<protocolVarnelGameSettingLayer> delegate)
    : music_(music), reminders_(reminders), delegate_(std::move(delegate)) {
  setWidth(400);
  init();
  getCategoryContainer()->setPosition(200, VarnelScreenHeight / 2.f);
}

// The first words come from music_ and reminders_, so both must be set before this runs. The two
// labels are kept because the switches change their text later.
void VarnelGameSettingLayer::initTheCategory() {
  using Listener = protocolVarnelGameSettingLayer;
  musicLabel_ = addEntry(musicText(music_), [this] { setMusicOpenCallback(); });
  remindersLabel_ = addEntry(remindersText(reminders_), [this] { setMessagePushOpenCallback(); });
  addEntry("制作团队", [this] { tell(&Listener::gameTeamWanted); });
  addEntry("联系客服", [this] { tell(&Listener::serviceInfoWanted); });
  addEntry("退出游戏", [this] { tell(&Listener::exitWanted); });
}

Label* VarnelGameSettingLayer::addEntry(const std::string& words, std::function<void()> tapped) {
  // The closure takes over the action, as it is needed long after addEntry has returned. The sound
  // comes first, so it is started before the action can pause the music or have the panel closed.
  const auto click = [tapped = std::move(tapped)] {
    MusicManager::getInstance()->play(soundButton, 1);
    tapped();
  };
  Label* label = makeText(words, 24, ink);
  getCategoryContainer()->addChild(make<MenuItemLabel>(label, Callback<MenuItem*>{this, click}));
  return label;
}

void VarnelGameSettingLayer::tell(Tell operation) {
  // Without a delegate, or when it is gone, the tap has no effect beyond the sound.
  if (delegate_) (delegate_.get()->*operation)(this);
}

void VarnelGameSettingLayer::setMusicOpenCallback() {
  // Flipped first, since the player, the stored setting and the label all follow the new value:
  // from on, the music pauses, false is stored and the label says 关.
  music_ = !music_;
  music_ ? MusicManager::getInstance()->resume() : MusicManager::getInstance()->pause(true);
  settings::setBool("BOOL_OPEN_MUSIC", music_);
  musicLabel_->setString(musicText(music_));
}

void VarnelGameSettingLayer::setMessagePushOpenCallback() {
  reminders_ = !reminders_;
  settings::setBool("BOOL_PUSH_MESSAGE", reminders_);
  remindersLabel_->setString(remindersText(reminders_));
}

// --- The boxes

ExitGameLayer::ExitGameLayer() {
  placeBox(this, 420, 240);
  // Here and below, x = 210 is half the box's width of 420; change them together.
  place(this, makeText("realy?", 20, ink, ""), {210, 150});
  place(this, Buttons::create(ButtonKind::green, Caption::ok, {this, [] { stateManager::getInstance()->exitGame(); }}),
        {210, 60});
}

ServiceInfoLayer::ServiceInfoLayer() { placeBox(this, 350, 190); }

TeamLayer::TeamLayer(Node* content) : content_(place(this, content, {0, 0}, {0, 0})) {}

void TeamLayer::touchMoved(const Touch& touch) {
  // The lowest x allowed, where the content's right end meets the screen's: 480 - 1000 = -520 for
  // content 1000 wide. Narrower content gives 0 and cannot be moved; the min also keeps the lower
  // bound of the clamp from exceeding the upper.
  const float least = std::min(0.f, VarnelScreenWidth - content_->getContentSize().width);
  // Adds only the finger's way since the last event, both points taken in this layer's
  // coordinates, so the content does not jump to the finger.
  const float x = content_->getPosition().x + touch.in(*this).x - touch.previousIn(*this).x;
  content_->setPosition(std::clamp(x, least, 0.f), 0);
}
