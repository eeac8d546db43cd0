/*
 * Builds the dialogs for choosing a badge, confirming the price of a guild and writing or reading
 * an application. They decide nothing themselves: a button passes the choice to the owner, which
 * is held weakly and may be gone by then. In both founding dialogs, cancelling clears the pending
 * name and badge as well. The application box comes in two forms, one to edit and send and one to
 * read, and both are built by addBox and filled by setMsg.
 */
#include "army/join/ArmyJoinDialogs.h"

#include "app/NumberTexts.h"
#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "ui/ui.h"

// --- Badges

namespace {

constexpr int mostBadges = 6;
// Three badges to a row, counted from the upper left. Index 4 has column 1 and row 1, which gives
// x = 138 + 12 = 150 and y = 154 - 116 = 38. Index 6 would fall to y = -78, below the area, hence
// the limit of six.
Vec2 badgeCorner(int index) { return {index % 3 * 138 + 12.f, 154.f - index / 3 * 116}; }

}  // namespace

BadgeSelectDialogView::BadgeSelectDialogView(Weak<ProtocolArmyDirectory> owner)
    : ArmyDialog(tall, "Army/CJ_ui_txt_c01.png") {
  Sprite* panel = getPanel();
  const float middle = panel->getContentSize().width / 2;
  place(panel, makeText("为军团选择一个心仪的徽章", 20, dialogRed, armyFont), {middle, 575}, {0.5f, 0});
  addBadges(place(panel, makePicture("SH_UI_aban_04e.png"), {middle, 263}, {0.5f, 0}));
  // Wrapped in a lambda so that selectIdx_ is read at the tap; bound directly, it would stay at
  // its value from the time of building.
  const auto confirm = [this, owner] { tell(owner, &ProtocolArmyDirectory::BadgeSelectClick, selectIdx_)(); };
  const auto cancel = tell(owner, &ProtocolArmyDirectory::ClearNameAndSelectedBadge);
  place(panel, Buttons::create(ButtonKind::orange, Caption::treasureOk, closing(confirm)), {352, 148}, {0.5f, 0});
  place(panel, Buttons::create(ButtonKind::red, Caption::cancel, closing(cancel)), {102, 148}, {0.5f, 0});
}

void BadgeSelectDialogView::addBadges(Node* area) {
  const auto& badges = ArmyLogic::getInstance()->badgeList;
  // Without badges there are no items to tap, so OneBadgeClick, which needs selectIcon_, is never
  // reached.
  if (badges.empty()) return;
  auto* menu = place(area, OwnCCMenu::menuWithItems({}), {0, 0});
  for (int i = 0; i < std::min<int>(badges.size(), mostBadges); ++i) {
    // A badge without a name leaves its place blank and doesn't move the others up, so i remains
    // the index into badgeList.
    if (badges[i].name().empty()) continue;
    auto* item = place(menu, make<MenuItemSprite>(NetSprite::create(badges[i].name())), badgeCorner(i), {0, 0});
    item->onTap({this, [this, i] { OneBadgeClick(i); }});
  }
  selectIcon_ = place(area, makePicture("SH_UI_obj_16a.png"), {0, 0}, {0, 0});  // gold on gold wouldn't be seen
  placeInMiddle(selectIcon_, makePicture("SH_UI_obj_16.png"));
  // Chooses the first badge in advance; this needs selectIcon_, so it follows the two lines that
  // build it.
  OneBadgeClick(0);
}

void BadgeSelectDialogView::OneBadgeClick(int index) {
  selectIdx_ = index;
  // The mark sits at a fixed offset from the badge's corner: for index 4 that is (150 + 58, 38 -
  // 2) = (208, 36).
  selectIcon_->setPosition(badgeCorner(index) + Vec2{58, -2});
}

// --- The price

BadgeSelectConfirmDialog::BadgeSelectConfirmDialog(Weak<ProtocolArmyDirectory> owner)
    : ArmyDialog(small, "Army/CJ_ui_txt_c02.png") {
  Sprite* area = addTextArea();
  place(area, makeText("你是否要创建军团呢？", 20, yellow, armyFont), {area->getContentSize().width / 2, 110},
        {0.5f, 0});
  const auto addPrice = [area](float x, const std::string& amount, const char* icon) {
    place(area, makeLine({makeText("花费：" + amount, 18, {230, 226, 178}, armyFont), makePicture(icon)}), {x, 31});
  };
  const CreateArmyGroupCondition price = ArmyLogic::getInstance()->getCreatePrice();
  // Silver is written in the short form, ingots in full.
  addPrice(38, shortAmount(price.silver()), "SH_UI_obj_01.png");
  addPrice(246, std::to_string(price.ingot()), "SH_UI_obj_02.png");

  Sprite* panel = getPanel();
  const auto confirm = tell(owner, &ProtocolArmyDirectory::BadgeSelectConfirmClick);
  const auto cancel = tell(owner, &ProtocolArmyDirectory::ClearNameAndSelectedBadge);
  place(panel, Buttons::create(ButtonKind::red, Caption::treasureOk, closing(confirm)), {56, 60}, {0, 0});
  place(panel, Buttons::create(ButtonKind::orange, Caption::treasureCancel, closing(cancel)),
        {panel->getContentSize().width - 56, 60}, {1, 0});
}

// --- An application

ArmyJoinMsgView::ArmyJoinMsgView(Weak<ProtocolArmyDirectory> owner, int64_t guild) {
  // message_ is reached through this, so editing and sending both use the text that setMsg stored
  // last, not the one from the time of building.
  const auto edit = [=, this] {
    tell(owner, &ProtocolArmyDirectory::showJytInput, ArmyInput::application, message_)();
  };
  const auto send = [=, this] {
    // If the owner is gone nothing is sent, but the box closes all the same.
    if (owner) owner->realJoin(guild, message_);
    close();
  };
  Node* ground = addBox("军团申请", {this, edit});
  place(ground, Buttons::create(ButtonKind::amber, Caption::guildSend, {this, send}), {90, 0}, {0.5f, 0});
  place(ground, Buttons::create(ButtonKind::red, Caption::cancel, {this, &ArmyJoinMsgView::close}), {310, 0},
        {0.5f, 0});
  // A ready text, so that the player can send without typing; it comes after addBox, which makes
  // the label that setMsg writes to.
  setMsg("贵军团声势浩大,\n我是慕名而来的,请收下我吧!");
}

ArmyJoinMsgView::ArmyJoinMsgView(const std::string& message) {
  // The empty callback leaves the text without an action, so this form is for reading only.
  place(addBox("申请消息", {}),
        Buttons::create(ButtonKind::amber, Caption::guildClose, {this, &ArmyJoinMsgView::close}), {200, 0}, {0.5f, 0});
  setMsg(message);
}

// Returns the ground so that each constructor can add its own buttons. It is 400 wide: one button
// stands in the middle at 200, two stand at 90 and 310, each 110 from it.
Node* ArmyJoinMsgView::addBox(const std::string& title, Callback<MenuItem*> textTapped) {
  Node* ground = makeGround({400, 268});
  MenuItem* frame = makeRowButton("SH_UI_aban_04d.png", "", {200, 94}, std::move(textTapped));
  frame->setAnchorPoint({0.5f, 0});
  ground->addChild(OwnCCMenu::menuWithItems({frame}));
  label_ = place(frame, CCLabelSTF::labelWithString("", {366, 6}, {0, 0}, "Arial", 20), {196, 87}, {0.5f, 0.5f}, 1);
  label_->setColor({255, 255, 218});

  auto* box = make<CommonTipBox>();
  box->setType(2);
  box->setTitle(title);
  box->setMidLayer(ground);
  box->setNotUseList(true);
  box->setHasBlackBg(false);
  box->stayOpen();
  // Title, content and the other settings are all given before initUI builds the box.
  box->initUI();
  addChild(box);
  return ground;
}

void ArmyJoinMsgView::setMsg(const std::string& text) {
  // Kept apart from the label, so the text to be sent stays whole however it is fitted for
  // display.
  message_ = text;
  showFitted(label_, text, 160);
}
