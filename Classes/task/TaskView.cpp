/*
 * Draws the current page of TaskLogic as menus on a wide background and decides whether a touch
 * means a city or a swipe. The view keeps no page number: turnPage() asks TaskLogic to move, and
 * initCity() then rebuilds the cities from it. All touches reach the view itself, which passes
 * them on to the pressed city until the finger strays sideways. From then on only the distance
 * between startPoint and currentPoint matters. initUi() has to run first, as initCity() needs the
 * background and both arrows.
 */
#include "task/TaskView.h"

#include "guide/GuideQuests.h"
#include "ui/AnimationLayer.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

// Where the cities of a page stand. The map holds two pages side by side.
constexpr Vec2 slots[TaskLogic::citiesOnPage] = {{344, 206}, {137, 280}, {224, 449}, {344, 596}, {125, 656}};
constexpr float pageWidth = 480;

constexpr float tapSlack = 15;  // a finger that goes further sideways doesn't mean a city
constexpr float swipeWidth = 30;
constexpr float swipeTime = 0.5f;  // seconds; what a finger did before doesn't count

Sprite* makeCityPicture(const std::string& name, bool mirrored) {
  Sprite* picture = NetSprite::create(name);
  picture->setFlipX(mirrored);
  return picture;
}

// Crossed swords that clash, rest and begin anew.
AnimationLayer* makeSwords() {
  constexpr int clashes = 6;
  auto* swords = AnimationLayer::InitAnimationLayer();
  // Five pictures of 0.2 seconds and one of 1.5, then an empty node for 0.4, make a round of 2.9
  // seconds.
  for (int i = 0; i < clashes; ++i)
    swords->SetFrames(NetSprite::create(i % 2 ? "task/B_UI_dao_02.png" : "task/B_UI_dao_01.png"),
                      i == clashes - 1 ? 1.5f : 0.2f);
  swords->SetFrames(make<Node>(), 0.4f);
  swords->Play();
  return swords;
}

void addName(Sprite* city, const std::string& name) {
  Label* text = makeText(name, 16);
  const Size size = text->getContentSize();
  auto* plate =
      MBasicLayer::create(FrameStyle::brick, static_cast<int>(size.width) + 16, static_cast<int>(size.height) + 8);
  placeInMiddle(plate, text);
  // Anchored by its upper edge, the plate hangs down from just above the foot of the picture.
  place(city, plate, {city->getContentSize().width / 2, 15}, {0.5f, 1});
}

}  // namespace

TaskView::TaskView() {
  init();
  setTouchPriority(Menu::defaultPriority);
  // Touches go on to others, such as the arrows, although touchBegan() accepts every one.
  setTouchSwallows(false);
  setTouchEnabled(true);
}

// --- What stands there

void TaskView::initUi() {
  removeAllChildren();
  hideNotices(this);
  bg = place(this, NetSprite::create("task/B_UI_BG_01.png"), {0, 0}, {0, 0});
  const float middle = VarnelScreenHeight / 2.f;
  bt_left = place(this, Buttons::create(ButtonKind::arrowLeft, Caption::none, {this, [this] { turnPage(false); }}),
                  {20, middle}, {0, 0.5f});
  bt_right = place(this, Buttons::create(ButtonKind::arrowRight, Caption::none, {this, [this] { turnPage(true); }}),
                   {VarnelScreenWidth - 20.f, middle}, {1, 0.5f});
  initCity();
}

void TaskView::initCity() {
  const TaskLogic* logic = TaskLogic::getInstance();
  const int page = logic->getCurPage();
  // Odd pages use the right half of the map. On page 3 the map moves to -480 and the first city
  // stands at 344 + 480 = 824, which is 344 on the screen.
  const float left = page % 2 * pageWidth;
  bg->setPosition(-left, 0);
  bg->removeAllChildren();
  // The menu it pointed to has just been removed with the old page.
  pressed = nullptr;
  for (int slot = 0; slot < TaskLogic::citiesOnPage; ++slot) {
    const auto city = logic->getCurPageCityItem(slot);
    // Empty slots are set to null too, so that no menu of the previous page remains in the array.
    cities[slot] = city ? makeCity(slot, *city) : nullptr;
    if (!city) continue;
    cities[slot]->setPosition(slots[slot] + Vec2{left, 0});
    bg->addChild(cities[slot]);
  }
  bt_left->setVisible(page > 0);
  // Pages count from 0: of three pages, page 2 is the last and has no right arrow.
  bt_right->setVisible(page < logic->getMaxPage() - 1);
}

// The map hands it its touches, so that a swipe may begin on a city.
Menu* TaskView::makeCity(int slot, const TASK_CITY_ITEM& city) {
  Sprite* picture = makeCityPicture(city.isLocked() ? city.headImgDis : city.headImg, city.direct);
  Sprite* selected = nullptr;
  if (city.isLocked()) {
    placeInMiddle(picture, NetSprite::create("task/B_UI_suo_01.png"));
  } else {
    if (city.isCurrent) placeInMiddle(picture, makeSwords());
    selected = makeCityPicture(city.headImg, city.direct);
    selected->setScale(1.1f);
    selected->setOpacity(200);
  }
  addName(picture, city.name);
  auto* item = make<MenuItemSprite>(picture, selected, nullptr,
                                    Callback<MenuItem*>{this, [this, slot] { cityClickHandler(slot); }});
  auto* menu = OwnCCMenu::menuWithItems({item});
  menu->setTouchEnabled(false);
  return menu;
}

// --- What the player does

void TaskView::turnPage(bool forward) {
  TaskLogic* logic = TaskLogic::getInstance();
  // At either end TaskLogic refuses to move, and the page isn't rebuilt.
  if (forward ? logic->gotoNextPage() : logic->gotoPrePage()) initCity();
}

void TaskView::cityClickHandler(int slot) {
  const auto city = TaskLogic::getInstance()->getCurPageCityItem(slot);
  if (!city || !Delegate) return;
  if (city->isLocked()) return Delegate->gotoTipLock(slot);
  if (slot == 0)
    if (guide::atAny({{guide::firstFights, 3},
                      {guide::feeding, 7},
                      {guide::horse, 3},
                      {guide::feedingAgain, 4},
                      {guide::bond, 7},
                      {guide::war, 7},
                      {guide::treasure, 15}}))
      guide::removeHole();
  Delegate->gotoTaskListView(slot);
}

bool TaskView::touchBegan(const Touch& touch) {
  // Both points start out equal, so a touch that never moves has a way of 0 and turns nothing.
  startPoint = currentPoint = touch.in(*this);
  pressed = nullptr;
  for (Menu* city : cities)
    if (city && city->touchBegan(touch)) {
      pressed = city;
      return true;
    }
  measureAnew();
  return true;
}

void TaskView::touchMoved(const Touch& touch) {
  currentPoint = touch.in(*this);
  // Only sideways movement counts. Up to 15 the touch still belongs to the city; beyond that the
  // city is cancelled and can't be clicked by this touch any more.
  if (std::abs(currentPoint.x - startPoint.x) <= tapSlack) return;
  letGoOfCity(touch);
  measureAnew();
}

void TaskView::touchEnded(const Touch& touch) {
  unschedule(&TaskView::moveValidEnd);
  // A city that is still pressed takes the end of the touch, so a tap never turns the page as
  // well. The member is cleared before the call because the click may lead to other code that
  // changes this view.
  if (Menu* city = std::exchange(pressed, nullptr)) return city->touchEnded(touch);
  const float way = currentPoint.x - startPoint.x;
  // A finger going from 300 to 250 gives -50, which turns forward. From 300 to 280 it has let go
  // of the city but is too short for a swipe.
  if (std::abs(way) > swipeWidth) turnPage(way < 0);
}

void TaskView::touchCancelled(const Touch& touch) {
  unschedule(&TaskView::moveValidEnd);
  letGoOfCity(touch);
}

void TaskView::letGoOfCity(const Touch& touch) {
  if (Menu* city = std::exchange(pressed, nullptr)) city->touchCancelled(touch);
}

void TaskView::measureAnew() { scheduleOnce(&TaskView::moveValidEnd, swipeTime); }

void TaskView::moveValidEnd() {
  // The start catches up with the finger and the clock is set again, so a slow drag adds up no
  // further than its latest stretch. Both ends of a touch must stop this clock.
  startPoint = currentPoint;
  measureAnew();
}
