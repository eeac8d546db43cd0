/*
 * Fetches the list for a tab, stores it in MessageLogic and only then shows it, in a new box or in
 * the open one. Choosing a tab asks the server only while its list is unknown. Collecting an award
 * takes it out of the model, passes it to ShopLogic and PlayerLogic, and opens a list of gifts
 * whose rows are read back from ReceiveInfo.
 */
#include "message/MessageCtr.h"

#include "data/PlayerLogic.h"
#include "data/Records.h"
#include "message/MessageLayer.h"
#include "net/Request.h"
#include "shop/GiftsInfoView.h"
#include "shop/ShopLogic.h"
#include "ui/Layout.h"

void MessageCtr::goMessageViewByIdx(int tab) {
  // Without its list the box still opens: the player would face an empty screen.
  const auto failed = onFailure([this, tab] {
    // Opened here only when nothing stands in the middle of the game; otherwise the screen that is
    // there stays.
    if (g_gameMidBg && g_gameMidBg->getChildrenCount() == 0) initMessageLayer(tab);
    if (messageLayer) messageLayer->listFailed(tab);
  });
  if (tab == plunderTab) return (void)request(cmd::plunderLog, {}, this, &MessageCtr::plunderLogResponse, failed);
  if (tab != receivedTab && tab != systemTab) return;
  const auto done = [this, tab](const MsgResponse& reply) { messagesResponse(tab, reply); };
  MsgRequest message;
  message.set_type(tab == receivedTab ? 3 : 2);
  request(tab == receivedTab ? cmd::receivedMessages : cmd::systemMessages, message, this, done, failed);
}

void MessageCtr::initMessageLayer(int tab) {
  if (messageLayer) return;
  messageLayer = place(g_gameMidBg, make<MessageLayer>(tab), {0, 0});
  messageLayer->setDelegate(this);
}

// The box is opened anew: with that its other lists are asked for again.
void MessageCtr::plunderLogResponse(const PatternResponse& reply) {
  // Goes first: an open box that is removed calls messageLayerDismiss, and the model's forget()
  // must not come after the new log is stored.
  removeCurrentScreen();
  MessageLogic::getInstance()->initPlunderLog(reply);
  initMessageLayer(plunderTab);
}

void MessageCtr::messagesResponse(int tab, const MsgResponse& reply) {
  if (!messageLayer) removeCurrentScreen();
  MessageLogic::getInstance()->initMessages(tab, reply);
  // A new box reads the model in its constructor, which is why the reply is stored above.
  if (!messageLayer) return initMessageLayer(tab);
  messageLayer->resetDataAndFresh(tab);
  messageLayer->updateNewSign(tab);
}

void MessageCtr::tabButtonAction(int tab) {
  if (!MessageLogic::getInstance()->isKnown(tab)) goMessageViewByIdx(tab);
}

// By then the model may be gone: the box also closes with the game.
void MessageCtr::messageLayerDismiss() {
  if (auto* box = MessageLogic::peekInstance()) box->forget();
}

// --- Awards

void MessageCtr::receiveClikCallback(const Msg& award) {
  MsgRequest message;
  message.set_maxmsgid(award.msgid());
  message.set_gettype(award.type());
  // The award is captured by value: the caller's reference need not last until the reply.
  request(cmd::collectMessageAward, message, this,
          [this, award](const MsgResponse& reply) { ReceiveResponse(award, reply); });
}

void MessageCtr::ReceiveResponse(const Msg& award, const MsgResponse& reply) {
  MessageLogic::getInstance()->deleteOneReceiveMsg(award);
  if (messageLayer) messageLayer->resetDataAndFresh(receivedTab);
  ReceiveInfo = reply.awardlist();
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(ReceiveInfo, true);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  auto* list = GiftsInfoView::create();
  // ReceiveInfo and the delegate are both set before setInfo, as the list gets its rows by asking
  // this object.
  list->setDelegate(this);
  list->setInfo();
  place(g_gameMidBg, list, {0, 0});
}

bool MessageCtr::getGiftsTitleName(Object*, std::string* title) {
  *title = "奖励内容";
  return true;
}

int MessageCtr::getGiftsCount(Object*) { return ShopLogic::genGiftCountByStr(ReceiveInfo); }

bool MessageCtr::getGiftsInfoByIdx(Object*, int index, GIFTS_ITEM_INFO* info) {
  return ShopLogic::genGiftsItemInfo(ReceiveInfo, index, info);
}
