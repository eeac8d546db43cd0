/*
 * Connects the chat's model with its screen and is the delegate of both. Opening sets the model's
 * channel, shows the view and starts the fetching; new lines come back from the model and go to
 * the view, while the player's input goes the other way. The dismissal undoes what opening
 * started.
 */
#include "message/ChatCtr.h"

#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/tables/ReadPlayerConfig.h"
#include "message/ChatLogic.h"
#include "message/ChatView.h"
#include "message/NoticeLogic.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

void ChatCtr::initChatView() {
  // Remembered for exitChatView, which returns to the main city in this case alone.
  fromMainCity = true;
  removeCurrentScreen();
  initChatViewEx(worldChat);
}

void ChatCtr::initArmyChatView() {
  fromMainCity = false;
  initChatViewEx(armyChat);
}

void ChatCtr::initChatViewEx(int channel) {
  // A chat that is already open keeps its channel and its view.
  if (chatView) return;
  auto* chat = ChatLogic::getInstance();
  // Delegate and channel must be set before startGetChatInfo asks for lines.
  chat->setDelegate(this);
  chat->setChatType(channel);
  chat->resetChatSysMsg();
  chatView = place(g_gameMidBg, make<ChatView>(), {0, 0});
  chatView->setDelegate(this);
  hideBottomBar(chatView);
  chat->startGetChatInfo();
  NoticeLogic::getInstance()->pauseNoticeRequest();
}

void ChatCtr::chatInfoUpdate(int added) {
  if (chatView) chatView->updateView(added);
}

void ChatCtr::chatAfterUpdate(int added) {
  // The view may have been closed before the reply came.
  if (!chatView) return;
  chatView->clearInputText();
  chatView->updateView(added);
}

void ChatCtr::chatSend(const std::string& text) {
  constexpr int chat = 16;  // among the features that open at a level
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByIdx(chat);
  // The level is checked first, so a player below it isn't told to wait.
  if (Player::getInstance()->getLevel() < level)
    CommonTipBox::showCommonTipBox(std::to_string(level) + "级开启");
  else if (ChatLogic::getInstance()->isCoolingDown())
    CommonTipBox::showCommonTipBox("发言请不要太频繁");
  else
    ChatLogic::getInstance()->requesetChat(text);
}

void ChatCtr::chatChannel(int channel) {
  ChatLogic::getInstance()->setChatType(channel);
  ChatLogic::getInstance()->requesetChatInfo(true);
}

void ChatCtr::exitChatView() {
  if (!fromMainCity) return;
  CCDataCenter::getInstance()->goToMainLayer();
}

// Also when another screen takes its place, or the game ends: by then the models may be gone.
void ChatCtr::chatViewDismiss() {
  if (auto* chat = ChatLogic::peekInstance()) chat->stopGetChatInfo();
  if (auto* notices = NoticeLogic::peekInstance()) notices->resumeNoticeRequest();
}
