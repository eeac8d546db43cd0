/*
 * Shows the awards as a list of rows with four days each, under a line with the total of login
 * days. The ShopList gets its rows from this view through getCellCount and addCell, which read the
 * hub. The button asks the delegate for the award and leaves the view open. The one gleam_ serves
 * both the button and today's cell, and while it flashes neither collecting nor closing works.
 */
#include "main/LoginAwardView.h"

#include "app/NumberTexts.h"
#include "data/hub/CCDataCenter.h"
#include "shop/ShopLogic.h"
#include "ui/Notices.h"
#include "ui/RewardTile.h"
#include "ui/ui.h"

namespace {

constexpr int daysInRow = 4, fixedRows = 4;  // more rows scroll
constexpr float dayWidth = 87, dayScale = 0.9f;
constexpr int buttonPriority = -351;  // above the tutorial's mask: it is the only way on

// The server names the picture; a name that would leave the folder is no name.
bool isPlainName(const std::string& name) {
  return !name.empty() && name.find_first_of("/\\") == std::string::npos && name.find("..") == std::string::npos;
}

// The name is checked before it becomes part of a path, so `a/b.png` does not reach the loader. A
// picture that fails to load leaves the day without a tag. The second picture lies over the tag
// and blinks.
void addTag(Node* day, const std::string& tag) {
  const std::string file = "loginaward/" + tag;
  if (!isPlainName(tag) || !textures::load(file)) return;
  const Vec2 corner{-10, day->getContentSize().height + 10};
  placePicture(day, {file.c_str(), corner, {0, 1}, 1, false, 1});
  place(day, makePicture("loginaward/DJ_ui_obj_02a.png"), corner, {0, 1}, 2)
      ->run(act::repeatForever(act::sequence(act::hide(), act::delay(0.3f), act::show(), act::delay(0.3f))));
}

// Null if the award's content cannot be turned into an item, so the caller has to check.
Node* makeDay(const AwardList& award, int number) {
  GIFTS_ITEM_INFO item;
  if (!ShopLogic::genGiftsItemInfo(award.getawardcontent(), 0, &item)) return nullptr;
  Node* day = makeRewardTile(item);
  const Size size = day->getContentSize();
  const auto write = [&](const std::string& text, Color color, float y) {
    place(day, makeText(text, 16, color, bold), {size.width - 6, y}, {1, 0.5f})->setOutline({40, 8, 0}, 2);
  };
  write(std::to_string(number) + "天", white, size.height - 14);
  // Picture and amount share the lower edge, so a day with a status above 0 shows no amount. A
  // single item shows none either.
  if (award.status() > 0)
    placePicture(day, {"loginaward/DJ_ui_obj_01.png", {size.width / 2, 0}, {0.5f, 0}});
  else if (item.count > 1)
    write(shortAmount(item.count), yellow, 14);
  addTag(day, award.tag());
  return day;
}

}  // namespace

LoginAwardView::LoginAwardView() {
  addBackdrop(this);
  hideNotices(this);
  Sprite* panel = place(this, makePicture("loginaward/DJ_ui_ban_01.png"), {240, 400});
  addDaysLine(panel);
  addList(panel);
  getBtn_ = place(
      panel, Buttons::create(ButtonKind::orange, Caption::signClaim, {this, &LoginAwardView::collect}, buttonPriority),
      {panel->getContentSize().width / 2, 68});
  getBtn_->setScale(0.8f);
  beckonToAward();
}

void LoginAwardView::addDaysLine(Node* panel) {
  float x = 58;
  // Starts each text where the last one ended. Truncating keeps x whole: 166.4 becomes 166.
  const auto add = [&](const std::string& text, float size, Color color) {
    x = std::trunc(x + place(panel, makeText(text, size, color), {x, 114}, {0, 0})->getContentSize().width);
  };
  constexpr Color brown{70, 33, 3}, red{255, 0, 0};
  add("当前累计登录", 18, brown);
  x += 4;
  add(std::to_string(CCDataCenter::getInstance()->getAwardInfo().totalloginday()), 20, red);
  x += 2;
  add("天，继续登录有更好奖品", 18, brown);
}

void LoginAwardView::addList(Node* panel) {
  auto* list = place(panel, make<ShopList>(), {(panel->getContentSize().width - 344) / 2, 196});
  list->SetListBoxClip({0, 0}, {344, 390});
  list->setPlayCartoon(false);
  list->setDelegate(this);
  list->UpdataInf();
  // Four rows of 97 fit into the height of 390, so up to 16 days stand still.
  list->setIsCanMove(list->getCellNumb() > fixedRows);
  // todayid counts from 1 and rows from 0: day 6 gives (6 - 1) / 4 = 1, the second row.
  list->SkipToItem((CCDataCenter::getInstance()->getAwardInfo().todayid() - 1) / daysInRow);
}

// Rounds up, so that a started row counts: 30 days need 33 / 4 = 8 rows, 28 days 7, none 0.
int LoginAwardView::getCellCount(ShopList*) {
  return (CCDataCenter::getInstance()->getLoginAwardSize() + daysInRow - 1) / daysInRow;
}

// The last row may be short; the first index without an award ends it. Indices count from 0, while
// the number on the tile and todayid count from 1. today_ is set here, so it stays null until
// today's row has been built.
void LoginAwardView::addCell(int row, Layer* cell, ShopList*) {
  const auto* hub = CCDataCenter::getInstance();
  AwardList award;
  for (int column = 0; column < daysInRow; ++column) {
    const int index = row * daysInRow + column;
    if (!hub->getLoginAwardItem(index, &award)) return;
    Node* day = place(cell, makeDay(award, index + 1), {dayWidth * column, 0}, {0, 0});
    if (day) day->setScale(dayScale);
    if (index == hub->getAwardInfo().todayid() - 1) today_ = day;
  }
}

// The gleam passes from today's cell to the button when it ends. Without a cell for today nothing
// happens.
void LoginAwardView::presentToday() {
  if (today_) gleam_->flashStart(today_, 3, {this, &LoginAwardView::beckonToAward});
}

void LoginAwardView::exitBtnClick() {
  if (!gleam_->isflashing()) removeFromParent();
}

void LoginAwardView::collect() {
  if (!gleam_->isflashing() && Delegate) Delegate->gotoGetLoginAward(this);
}

// Tells the delegate of the removal, whoever caused it.
void LoginAwardView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->loginAwardViewDismiss(this);
}
