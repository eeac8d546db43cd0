/*
 * Fills the calendar from the hub and passes the player's wishes to the owner. The constructor
 * builds the fixed parts, then updataSignInfo fills in the award and the month; for the month the
 * list calls back into getCellCount and addCell, and makeDay notes today's cell and stamp on the
 * way. Then presentToday gleams over today and, if the award is ready, over its button. Replies
 * arrive through showReply, which reads the hub afresh. All steps share one gleam_, and ask
 * refuses while it runs.
 */
#include "main/SignView.h"

#include "app/GlobalTime.h"
#include "data/hub/CCDataCenter.h"
#include "data/Records.h"
#include "shop/ShopLogic.h"
#include "team/BaseCardShowView.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

constexpr int daysInRow = 6, dayWidth = 65;
constexpr float dayScale = 0.6f, buttonScale = 0.8f;
constexpr int awardReady = 1, awardCollected = 2;  // SignMsg::candoaward

// How a day looks: SignInfo::overdue.
enum DayLook { maskedDay = 0, maskedReward = 1, openReward = 2 };
// Indexed by SignInfo::status; 0 means no stamp.
constexpr const char* stamps[] = {nullptr, "loginaward/DL_ui_txt_04.png", "loginaward/DL_ui_txt_06.png",
                                  "loginaward/DL_ui_txt_05.png", "loginaward/DL_ui_txt_07.png"};

// Neither more days than the list holds nor more than the month's day() says. A null month or a
// negative day() gives 0, so callers may loop without a check of their own.
int shownDays(const SignInfoByMonth* month) {
  return month ? std::max(0, std::min(month->signinfolist_size(), month->day())) : 0;
}

bool isToday(const SignInfoByMonth& month, const SignInfo& day) {
  tm now = GlobalTime::getInstance()->serverDate();
  // A plain tm counts months from 0 and years from 1900, so the date is converted before its
  // fields are compared with the hub's numbers.
  GlobalTime::transformTmToNowTime(&now);
  return day.days() == now.tm_mday && month.month() == now.tm_mon && month.year() == now.tm_year;
}

}  // namespace

SignView::SignView() {
  addBackdrop(this);
  hideNotices(this);
  panel_ = place(this, makePicture("loginaward/DL_ui_ban_01.png"), {240, 400});
  place(panel_, Buttons::create(ButtonKind::closeDisc, Caption::none, {this, &SignView::exitBtnClick}), {437, 763});
  addAwardArea();
  addMonthArea();

  // The order matters: showMonth clamps curMonthId_ and shows that month, and presentToday needs
  // today_, which is set while the list is filled.
  curMonthId_ = CCDataCenter::getInstance()->getSignInfoCurMonthId();
  updataSignInfo();
  presentToday();
}

void SignView::addAwardArea() {
  award_ = place(panel_, make<Node>(), {60, 514});
  awardDesc_ =
      place(panel_, CCLabelSTF::labelWithString("", {156, 4}, {0.5f, 0}, "Arial", 18), {333, 650}, {0.5f, 0.5f});
  getBtn_ = place(panel_,
                  Buttons::create(ButtonKind::red, Caption::signClaim,
                                  {this, [this] { ask(&ProtocalSignView::gotoGetSignAward); }}),
                  {240, 534}, {0, 0});
  afterSignBtn_ = place(panel_,
                        Buttons::create(ButtonKind::orange, Caption::makeUpDay,
                                        {this, [this] { ask(&ProtocalSignView::gotoSignAfter); }}),
                        {336, 534}, {0, 0});
  for (Node* button : {getBtn_, afterSignBtn_}) button->setScale(buttonScale);
  awardTip_ = place(panel_, makeText("", 18, {77, 0, 14}), {145, 510}, {0.5f, 0});  // below the award
  signGold_ = place(panel_, CommonSprite::genGoldSprite(10, 1, 1), {416, 508}, {1, 0});
}

void SignView::addMonthArea() {
  month_ = place(panel_, makeText("", 24), {140, 462});
  const auto arrow = [this](float x, int months) {
    return place(panel_,
                 Buttons::create("loginaward/DL_ui_obj_04.png", "loginaward/DL_ui_obj_04a.png",
                                 {this, [this, months] { turnMonth(months); }}),
                 {x, 464});
  };
  preBtn_ = arrow(73, -1);
  nextBtn_ = arrow(217, 1);
  // The same arrow picture, mirrored to point the other way.
  nextBtn_->setScaleX(-1);

  list_ = place(panel_, make<ShopList>(), {50, 55});
  list_->SetListBoxClip({0, 0}, {400, 386});
  list_->setPlayCartoon(false);
  list_->setIsCanMove(false);
  list_->setDelegate(this);
}

void SignView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->signViewDismiss(this);
}

// --- What the hub has

void SignView::showReply() {
  // Comes first because the gleam may be crossing a cell that is about to be replaced. If this
  // cuts off today's gleam, its follow-up never shows the stamp, but the rebuilt cell has a
  // visible one.
  gleam_->flashStop();
  updataSignInfo();
  beckonToAward();
}

void SignView::updataSignInfo() {
  const SignMsg& info = *CCDataCenter::getInstance()->getSignInfo();
  showAward(info);
  showMonth(info);
}

void SignView::showAward(const SignMsg& info) {
  award_->removeAllChildren();
  // There may be no tile for the award list; then the mark for a collected award is left out too,
  // as it sits on the tile.
  if (auto* tile = place(award_, BaseCardShowView::createByBaseInfo(info.awardlist(), 2), {0, 0}, {0, 0})) {
    tile->setScale(dayScale);
    if (info.candoaward() == awardCollected) placePicture(tile, {"loginaward/DL_ui_obj_03.png", {190, 60}, {0.5f, 0}});
  }
  awardDesc_->setString(info.awarddesc());

  const bool ready = info.candoaward() == awardReady;
  getBtn_->setEnabled(ready);
  // For month 3 and day 7 the tip reads "3月7日奖励". It is emptied when the award isn't ready, since
  // the label outlives the refresh.
  awardTip_->setString(ready ? std::to_string(info.awardmonth()) + "月" + std::to_string(info.awardday()) + "日奖励"
                             : "");
  // Any cansign but 0 enables the button, while the price in gold appears for 1 alone.
  afterSignBtn_->setEnabled(info.cansign() != 0);
  CommonSprite::addCornValueSprite(signGold_, info.signgold(), 1, 1);
  signGold_->setVisible(info.cansign() == 1);
}

void SignView::showMonth(const SignMsg& info) {
  const int months = info.monthsigninfo_size();
  // With 3 months, 0 becomes 1 and 5 becomes 3. With none, both limits are 0, because std::clamp
  // requires that the lower limit is not above the upper one.
  curMonthId_ = std::clamp(curMonthId_, std::min(1, months), months);
  const auto* month = CCDataCenter::getInstance()->getSignInfoByMonth(curMonthId_);
  month_->setString(month ? std::to_string(month->month()) + "月" : "");
  preBtn_->setVisible(curMonthId_ > 1);
  nextBtn_->setVisible(curMonthId_ < months);
  // Cleared before the list drops the old cells, as both point into them. makeDay sets them again
  // if the month shown contains today; otherwise they stay null.
  today_ = todayStamp_ = nullptr;
  list_->UpdataInf();
}

int SignView::getCellCount(ShopList*) {
  const int days = shownDays(CCDataCenter::getInstance()->getSignInfoByMonth(curMonthId_));
  // Rounds up, so that a last row that isn't full counts: 13 days give 18 / 6 = 3 rows, and 0 days
  // give 5 / 6 = 0.
  return (days + daysInRow - 1) / daysInRow;
}

void SignView::addCell(int row, Layer* cell, ShopList*) {
  const auto* month = CCDataCenter::getInstance()->getSignInfoByMonth(curMonthId_);
  // With 13 days, row 2 runs from 12 to min(18, 13) and holds one day. For a null month the end is
  // 0, so the loop that dereferences it doesn't run.
  const int end = std::min((row + 1) * daysInRow, shownDays(month));
  for (int i = row * daysInRow; i < end; ++i) {
    const SignInfo& day = month->signinfolist(i);
    // The column is the rest of the division by the row length: day index 8 stands in column 2, at
    // x = 130.
    place(cell, makeDay(day, isToday(*month, day)), {i % daysInRow * float{dayWidth}, 0}, {0, 0})->setScale(dayScale);
  }
}

// Stacks the cell by z-order: the reward at the bottom, the mask at 5, the stamp at 6 and the
// badge with the day's number at 7, so the mask covers the reward but neither stamp nor number.
Node* SignView::makeDay(const SignInfo& day, bool isToday) {
  Sprite* cell = makePicture("SH_UI_23d.png");
  const Size size = cell->getContentSize();
  const Vec2 middle{size.width / 2, size.height / 2};

  GIFTS_ITEM_INFO reward;
  const bool showsReward = day.overdue() == maskedReward || day.overdue() == openReward;
  // A day without a usable first gift keeps an empty frame.
  if (showsReward && ShopLogic::genGiftsItemInfo(day.awardlist(), 0, &reward)) place(cell, reward.picture, middle);
  if (day.overdue() == maskedDay || day.overdue() == maskedReward)
    place(cell, makePicture("SH_ZUI_Zm_02.png"), middle, 5);

  Sprite* stamp = nullptr;
  // The status comes from the server, so it is checked against the table before it serves as an
  // index: 1 to 4 have a picture. A day with maskedDay gets no stamp whatever its status.
  if (day.overdue() != maskedDay && day.status() > 0 && day.status() < static_cast<int>(std::size(stamps)))
    stamp = place(cell, makePicture(stamps[day.status()]), {middle.x, 0}, {0.5f, 0}, 6);
  if (isToday) today_ = cell, todayStamp_ = stamp;

  Sprite* badge = place(cell, makePicture("loginaward/DL_ui_obj_01.png"), {0, size.height - 2}, {0, 1}, 7);
  place(badge, makeText(std::to_string(day.days()), 20), {badge->getContentSize().width / 2, 20});
  return cell;
}

// --- What the player does

void SignView::turnMonth(int months) {
  // The gleam and its follow-up belong to the month that is being left. The new number needs no
  // check here, as showMonth clamps it.
  gleam_->flashStop();
  curMonthId_ += months;
  showMonth(*CCDataCenter::getInstance()->getSignInfo());
}

// Its stamp appears after a gleam.
void SignView::presentToday() {
  // Today isn't in the month shown, so there is nothing to present first.
  if (!today_) return beckonToAward();
  if (todayStamp_) todayStamp_->setVisible(false);
  // Three times half a second: the stamp appears after 1.5 seconds. The follow-up checks
  // todayStamp_ again because today may have none.
  gleam_->flashStart(today_, 3, {this, [this] {
                                   if (todayStamp_) todayStamp_->setVisible(true);
                                   beckonToAward();
                                 }});
}

void SignView::beckonToAward() {
  if (CCDataCenter::getInstance()->getSignInfo()->candoaward() == awardReady) gleam_->flashStart(getBtn_, 4);
}

// Sends one of the owner's requests, chosen by member pointer, so that both buttons share the same
// conditions: no gleam is running and the owner still exists. Otherwise the press does nothing.
void SignView::ask(void (ProtocalSignView::*what)(Object*)) {
  if (!gleam_->isflashing() && Delegate) (Delegate.get()->*what)(this);
}

// Leaving the stage leads to onExit, which tells the owner.
void SignView::exitBtnClick() { removeFromParent(); }
