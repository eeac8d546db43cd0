/*
 * Shows the message box: three tabs over a single list, which is filled from MessageLogic for the
 * tab in tab_. Choosing a tab shows at once what is known and then tells the owner, who calls
 * resetDataAndFresh or listFailed when an answer comes. Signs for news hang on two of the tabs
 * until updateNewSign takes them off.
 */
#include "message/MessageLayer.h"

#include "message/MessageList.h"
#include "message/NoticeLogic.h"
#include "ui/Notices.h"
#include "ui/TitleBars.h"
#include "ui/ui.h"

MessageLayer::MessageLayer(int tab) : tab_(tab) {
  showNotices(this);
  Sprite* panel = place(this, makePicture("Shop/JSN_UI_abg_00.png"), {5, -10}, {0, 0});
  tabs_ = place(panel, make<CommonTabLayer>(), {-1, 605});
  tabs_->initUi({{"message/QB_ui_txt_01.png", "message/QB_ui_txt_01a.png"},
                 {"message/QB_ui_txt_02.png", "message/QB_ui_txt_02a.png"},
                 {"message/QB_ui_txt_03.png", "message/QB_ui_txt_03a.png"}},
                {this, &MessageLayer::tabButtonAction});
  tabs_->setIdx(tab);
  addNewSign(systemTab, 372, {2, 5});
  addNewSign(receivedTab, 242, {3, 4});

  emptyText_ = place(panel, makeText("", 24, {81, 43, 17}), {panel->getContentSize().width / 2, 390});
  list_ = place(panel, make<MessageList>(), {21, 95});
  place(this, PlayerInfoBar::create(), {0, 675}, {0, 0});
  // Last, as it writes to both list_ and emptyText_.
  showList();
}

void MessageLayer::setDelegate(Weak<ProtocolMessageLayer> owner) {
  delegate_ = owner;
  // The list is made in the constructor, before there is an owner, so he has to be passed on here.
  list_->setDelegate(owner);
}

// The types are those of NoticeLogic::isMessageNew.
void MessageLayer::addNewSign(int tab, float x, std::initializer_list<int> types) {
  const auto isNew = [](int type) { return NoticeLogic::getInstance()->isMessageNew(type); };
  // One new type among those given is enough for the sign.
  if (std::none_of(types.begin(), types.end(), isNew)) return;
  Sprite* sign = place(tabs_, makePicture("Shop/S_UI_ban_01.png"), {x, 52}, 1);
  placeInMiddle(sign, makePicture("Shop/S_UI_ban_01a.png"));
  sign->run(act::repeatForever(act::sequence(act::show(), act::delay(0.5f), act::hide(), act::delay(0.5f))));
  newSigns_[tab] = sign;
}

void MessageLayer::updateNewSign(int tab) {
  if (newSigns_[tab]) newSigns_[tab]->removeFromParent();
}

void MessageLayer::onExit() {
  CommonTouchLayer::onExit();
  if (delegate_) delegate_->messageLayerDismiss();
}

void MessageLayer::tabButtonAction(int tab) {
  // Set first: showList reads it, and so does resetDataAndFresh if the owner answers from within
  // the call below.
  tab_ = tab;
  showList();
  if (delegate_) delegate_->tabButtonAction(tab);
}

void MessageLayer::resetDataAndFresh(int tab) {
  // Another tab's list needs nothing now: tabButtonAction shows it when that tab is chosen.
  if (tab == tab_) showList();
}

void MessageLayer::listFailed(int tab) {
  if (tab == tab_) tabs_->setIdx(-1);
}

// A list that is still on its way shows nothing, not even that it is empty.
void MessageLayer::showList() {
  constexpr const char* words[] = {"目前暂无战报信息", "目前暂无领奖信息", "目前暂无系统消息"};
  const auto* box = MessageLogic::getInstance();
  list_->show(tab_);
  emptyText_->setString(box->isKnown(tab_) && box->getCount(tab_) == 0 ? words[tab_] : "");
}
