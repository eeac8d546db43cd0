// The message box: fetches the lists that the player looks at, collects awards, and lets him answer an attack: he
// chooses silver or a chip, arranges his generals, sees the battle and its result, and is back in the box.
#pragma once

#include "app/Singleton.h"
#include "fight/Raid.h"
#include "message/MessageDelegates.h"
#include "message/MessageLogic.h"
#include "shop/ShopDelegates.h"
#include "ui/OpenScreen.h"

class EChipLayer;
class MessageLayer;

class MessageCtr : public Object,
                   public Singleton<MessageCtr>,
                   public ProtocolMessageLayer,
                   public ProtocolEChipLayer,
                   public ProtocalGiftsInfoView {
 public:
  void goMessageViewByIdx(int tab);  // a MessageTab; opens the box when its list has come

  // Of the box
  void tabButtonAction(int tab) override;
  void receiveClikCallback(const Msg& award) override;
  void messageLayerDismiss() override;

  // What the list of a collected award shows
  bool getGiftsTitleName(Object*, std::string* title) override;
  int getGiftsCount(Object*) override;
  bool getGiftsInfoByIdx(Object*, int index, GIFTS_ITEM_INFO* info) override;

  // Answering an attack (MessageCtrFight.cpp)
  void fightBackClikCallback(int attackId) override;
  void getMoneyClikCallback() override;
  void chipsClikCallback(int chipId) override;

 private:
  void initMessageLayer(int tab);
  void plunderLogResponse(const PatternResponse& reply);
  void messagesResponse(int tab, const MsgResponse& reply);
  void ReceiveResponse(const Msg& award, const MsgResponse& reply);

  void EChipResponse(const PatternResponse& reply);
  void raidSettled(const PatternResponse& reply);

  OpenScreen<MessageLayer> messageLayer;
  std::string ReceiveInfo;  // the award that was collected last

  // The answer to an attack; its screens stand on the box.
  OpenScreen<EChipLayer> eChipLayer;
  PlunderLog attack;
  Ref<Raid> raid;
};
