// The strip of the main city that shows the newest chat line for some seconds, and the sign on the message button.
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "engine/Utf8.h"
#include "guide/GuideQuests.h"
#include "main/MainExtraList.h"
#include "main/MainLayer.h"
#include "message/ChatLogic.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr const char* picture = "chat/ZJ_UI_ban_03.png";
constexpr Vec2 position{26, 206};  // above the general's name and the chat button
// Finds the label again when the strip gets a new text.
constexpr int textTag = 3880;
constexpr const char* font = "Arial";
constexpr float fontSize = 24;
constexpr int world = 0;  // the channel

// As much of the text as has room, and dots.
std::string shorten(const std::string& text) {
  constexpr float width = 340;
  constexpr size_t bytes = 193;
  size_t end = 0;
  // end trails next by one character and moves on only after the longer text has passed both
  // limits, so a character is never cut in half. With characters of three bytes, 64 make 192 bytes
  // and pass; the 65th makes 195 and is left out, if the width hasn't ended the loop before.
  for (size_t next = 0; next < text.size(); end = next) {
    utf8::next(text, next);
    if (next > bytes || Label::textWidth(text.substr(0, next), font, fontSize) > width) break;
  }
  return text.substr(0, end) + "......";
}

}  // namespace

void CCDataCenter::updateChatOrSysMsgPos(int showSystem, int showChat) {
  ChatLogic* chat = ChatLogic::getInstance();
  const Msg* notice = chat->getChatSysMsg();
  // An unseen system notice wins over chat; the chat line isn't marked as shown, so a later call
  // can still bring it.
  if (showSystem && notice && !chat->getSysMsgIsShowAlready(notice->msgid())) {
    initTipChatMsgView(notice->content());
    return hideChatTip(15);
  }
  const Msg* line = chat->getChatLastMsg();
  if (!showChat || !line) return;
  const bool isOwn = line->userid() == Player::getInstance()->getIdentity();
  // Skips the player's own lines, lines no newer than the last id the chat logic holds, and those
  // shown before.
  if (isOwn || line->msgid() <= chat->getChatLastMsgId() || chat->getChatMsgIsShowAlready(line->msgid(), world)) return;
  initTipChatMsgView(line->nickname() + ": " + line->content());
  hideChatTip(10);
  chat->setChatMsgIsShow(line->msgid(), world);
}

void CCDataCenter::initTipChatMsgView(const std::string& text) {
  // During this quest the strip stays hidden and the text is dropped.
  if (guide::currentQuest() == guide::treasure) {
    if (tipChatMsgView) tipChatMsgView->setVisible(false);
    return;
  }
  // Built once and then reused, with only the label's text changing.
  if (!tipChatMsgView) {
    tipChatMsgView = make<Layer>();
    auto* strip = Buttons::create(picture, "", {this, &CCDataCenter::tipMsgClick});
    tipChatMsgView->setContentSize(strip->getContentSize());
    place(tipChatMsgView, strip, {0, 0}, {0, 0});
    place(tipChatMsgView, makeText("", fontSize, {64, 40, 14}, font), {10, 24}, {0, 0}, 0, textTag);
  }
  // Without a city the strip is filled but stays unattached until initCurrentMainLayer() places
  // it.
  if (CurMainLayer && !tipChatMsgView->getParent()) placeChatTip();
  tipChatMsgView->setVisible(true);
  auto* label = static_cast<Label*>(tipChatMsgView->getChildByTag(textTag));
  label->setString(shorten(text));
  // A fade still running from the previous text would compete with the new one.
  label->stopAllActions();
  label->setOpacity(0);
  label->run(act::fadeIn(0.5f));
}

// Callers make sure that there is a city and that the strip has no parent.
void CCDataCenter::placeChatTip() { place(CurMainLayer.get(), tipChatMsgView.get(), position, {0, 0}); }

void CCDataCenter::hideChatTip(float delay) {
  if (!tipChatMsgView || !tipChatMsgView->getParent()) return;
  // Cancels the earlier countdown. Otherwise a line shown 8 seconds into a 10-second wait would
  // vanish after 2.
  tipChatMsgView->stopAllActions();
  tipChatMsgView->run(act::sequence(act::delay(delay), act::hide()));
}

void CCDataCenter::tipMsgClick() { goToChat(); }

void CCDataCenter::updateMessageSign(bool blink) {
  // Without a city the sign is skipped; the next city asks NoticeLogic for the state when it is
  // built.
  if (CurMainLayer) CurMainLayer->getExtraList()->setMessagesBlink(blink);
}
