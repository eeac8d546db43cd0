/*
 * Shows one of three activities that reward step by step, with pictures and texts picked from a
 * table by activity type. The constructor builds the fixed frame once; reFresh then stores the
 * activity it is given and rebuilds the description and the panel from it. The list in the panel
 * gets its cells from getCellCount and addCell, which read the stored copy through progress().
 * Claims, gift lists and reloads go out through the delegate, and nothing happens while there is
 * none.
 */
#include "activity/ReChargeActivityLayer.h"

#include "data/Player.h"
#include "shop/Charging.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "ui/ExpLine.h"
#include "ui/HelpBox.h"
#include "ui/Notices.h"
#include "ui/PlayerNumbers.h"
#include "ui/RewardTile.h"
#include "ui/ui.h"

struct ReChargeActivityLayer::Kind {
  ActivityType type;
  const char *heading, *tabTitle, *helpKey;
  const char* barCaption;  // null: it has no bar
};

const ReChargeActivityLayer::Kind& ReChargeActivityLayer::kindOf(ActivityType type) {
  static constexpr Kind kinds[] = {{ActivityType::totalRecharge, "ActivitySystem/HDN_BG_ban_03b.png",
                                    "ActivitySystem/HDN_ui_txt_c02.png", "RECHARGEACT_TXT", "活动累计充值"},
                                   {ActivityType::singleRecharge, "ActivitySystem/HDN_BG_ban_03b.png",
                                    "ActivitySystem/HDN_ui_txt_c01.png", "RECHARGEACT_TXT", nullptr},
                                   {ActivityType::consumption, "ActivitySystem/HDN_BG_ban_04a.png",
                                    "ActivitySystem/HDN_ui_txt_c03.png", "CONSUMEACT_TXT", "活动累计消费"}};
  // The type must be in the table, as the entry found is dereferenced at once. The table is
  // static, so the reference that the layer keeps in kind stays valid.
  return *std::ranges::find(kinds, type, &Kind::type);
}

namespace {

constexpr Vec2 byFoot{0.5f, 0}, byLeft{0, 0.5f};
// Compared with the status in the server's message, so the order counts: 0 claimable, 1 claimed, 2
// not reached.
enum StepStatus { claimable, claimed, notReached };

Sprite* makeClaimFace(const char* picture, float captionScale) {
  Sprite* face = makePicture(picture);
  placeInMiddle(face, makePicture("TaskReward/RW_UI_txt_03.png"))->setScale(captionScale);
  return face;
}

}  // namespace

ReChargeActivityLayer::ReChargeActivityLayer(ActivityType type, const ActivityInfo& activity) : kind(kindOf(type)) {
  showNotices(this);
  addActivityGround(this);
  placeInMiddle(place(this, makePicture("ActivitySystem/HDN_BG_ban_03a.png"), {240, 636}, byFoot),
                makePicture(kind.heading));
  descBanner = place(this, makePicture("ActivitySystem/HDN_BG_ban_01a.png"), {240, 524}, byFoot);
  countdown = place(this, make<ActivityCountdown>(activityFont, 20), {240, 545});
  countdown->setColor({255, 242, 4});
  placeInMiddle(place(this, makePicture("ActivitySystem/HDN_UI_obj01a.png"), {12, 452}, {0, 0}),
                makePicture(kind.tabTitle));
  panel = place(this, makePicture("ActivitySystem/HDN_UI_obj01.png"), {240, 0}, byFoot);

  place(this, Buttons::create(ButtonKind::crimson, Caption::largeBack, {this, &ReChargeActivityLayer::goToMainLayer}),
        {10, 700}, {0, 0});
  place(this,
        Buttons::create("war/ZB_UI_ban_03.png", "war/ZB_UI_ban_03a.png", {this, &ReChargeActivityLayer::helpClick}),
        {475, 711}, {1, 0});
  addChargeButton(this, {412, 490}, [] { ShopCtr::getInstance()->gotoChargeView(); });
  // Comes after the frame, since reFresh fills descBanner and panel and sets countdown.
  reFresh(activity);
  keepCurrent(this, {"PLAYER_INFO_UPDATA"}, [this] {
    const int fee = Player::getInstance()->getChargeFee();
    // Stores the new fee and compares the old one in one step. A change from 0 to 60 asks the
    // delegate for the activity again; a further notice with 60 still in place does not.
    if (std::exchange(chargeFee, fee) != fee && getDelegate()) getDelegate()->gotoActivity(info);
  });
}

void ReChargeActivityLayer::helpClick() { CommonTipBox::showCommonTipBox(helpText(kind.helpKey), "活动帮助"); }

// Gives a part of info or protobuf's shared empty message, so that callers can read values and
// counts without a check; the list then has 0 cells. A reference into info holds until reFresh
// replaces it.
const ActivityItemInfo& ReChargeActivityLayer::progress() const {
  return info.activityiteminfos().empty() ? ActivityItemInfo::default_instance() : info.activityiteminfos(0);
}

void ReChargeActivityLayer::reFresh(const ActivityInfo& activity) {
  // Stored first, because progress() and the cells read info and not the argument.
  info = activity;
  descBanner->removeAllChildren();
  const Size size = descBanner->getContentSize();
  place(descBanner, makeActivityText(info.activitydesc(), {size.width - 20, 52}, 20, white, 0.5f),
        {size.width / 2, size.height / 2 + 14}, {0.5f, 0.5f});
  panel->removeAllChildren();
  // Without an item the panel stays empty and the countdown keeps what it had.
  if (info.activityiteminfos().empty()) return;

  // activityendtime is passed on as a number of seconds left, not as a point in time.
  countdown->setSecondsLeft(progress().activityendtime());
  if (kind.barCaption) addProgressBar();
  auto* list = make<ShopList>();
  // The list is 40 points lower where the bar needs the top of the panel.
  list->SetListBoxClip({0, 0}, {445, kind.barCaption ? 390.f : 430.f});
  list->setDelegate(this);
  list->UpdataInf();
  place(panel, list, {19, 14});
}

void ReChargeActivityLayer::addProgressBar() {
  const float y = panel->getContentSize().height - 36;
  place(panel, makeActivityLine(kind.barCaption, 125, 20, activityBrown), {50, y}, byLeft);
  place(panel,
        ExpLine::create(progress().usercurrentactivityvalue(), progress().activitymaxvalue(),
                        makePicture("MainLayer/WJ_UI_hxue_01.png"), makePicture("MainLayer/WJ_UI_hxue_01a.png"),
                        nullptr, {255, 242, 4}),
        {180, y}, byLeft);
}

void ReChargeActivityLayer::addCell(int index, Layer* cell, ShopList* list) {
  const ActivityDetail& step = progress().activitydetails(index);
  const float y =
      place(cell, makePicture("ActivitySystem/HDN_UI_obj02.png"), {0, 0}, {0, 0})->getContentSize().height / 2;
  Sprite* title = place(cell, makePicture("ActivitySystem/HDN_UI_obj02a.png"), {20, y}, byLeft);
  placeInMiddle(title, makeActivityLine(step.detailtitle(), title->getContentSize().width - 12, 16, white));
  Sprite* name = place(cell, makePicture("ActivitySystem/HDN_UI_obj02b.png"), {290, y}, byLeft);
  // A box 16 wide at font size 14 has room for about one Chinese character a line, so the name
  // runs downwards.
  auto* column = CCLabelSTF::labelWithString(step.awardsname(), {16, 0}, {0.5f, 0}, activityFont, 14);
  column->setAnchorPoint(0.5f, 0.5f);
  // Shrinks a long name to the picture's height less 6 and never enlarges a short one: a picture
  // of 90 and a column of 112 give 84 / 112 = 0.75. The inner max prevents a division by 0 when
  // the column has no height.
  column->setScale(std::min(1.f, (name->getContentSize().height - 6) / std::max(1.f, column->getContentSize().height)));
  placeInMiddle(name, column);

  Menu* menu = OwnCCMenu::menuWithItems({});
  GIFTS_ITEM_INFO first;
  // The icon stands for the first gift only; a tap on it passes the whole step to the delegate.
  // Without a first gift the cell has no icon.
  if (Sprite* icon = ShopLogic::genGiftsItemInfo(step.awards(), 0, &first) ? makeRewardIcon(first) : nullptr) {
    // step refers into info, but the capture copies the message, so the button keeps its own when
    // reFresh replaces info.
    const auto show = [this, step] {
      if (getDelegate()) getDelegate()->showGiftList(step);
    };
    place(menu, make<MenuItemSprite>(icon, nullptr, nullptr, Callback<MenuItem*>{this, show}), {240, y})
        ->setScale(0.8f);
  }

  const Vec2 stateAt{375, y};
  // Any other status leaves this place empty.
  if (step.status() == claimable) {
    const auto claim = [this, step] {
      if (getDelegate()) getDelegate()->requestStepAward(info, step);
    };
    place(menu,
          make<MenuItemSprite>(makeClaimFace("SH_UI_03.png", 1), makeClaimFace("SH_UI_03a.png", 1.05f), nullptr,
                               Callback<MenuItem*>{this, claim}),
          stateAt);
  } else if (step.status() == claimed) {
    place(cell, makePicture("ActivitySystem/HD_ui_txt_05a.png"), stateAt);
  } else if (step.status() == notReached) {
    place(cell, makePicture("TaskReward/RW_UI_obj_02.png"), stateAt);
  }
  list->addMenuChild(menu, index);
}
