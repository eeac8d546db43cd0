/*
 * Offers two ways to change a stored CardOrder: a small list in which one tap decides, and a
 * dialog with columns for class, star and order that needs confirming. Both load the settings when
 * built and change only their own copy. They store and flush it before calling the delegate, which
 * can therefore load the new order in its callback. Leaving the dialog by its other button drops
 * the copy.
 */
#include "team/OrderLayers.h"

#include <algorithm>

#include "ui/Buttons.h"
#include "ui/Layout.h"
#include "ui/MBasicLayer.h"
#include "ui/Notices.h"

// --- The small chooser

static constexpr const char* captions[] = {"Card/NJY_ui_txt_04a.png", "Card/NJY_ui_txt_04c.png",
                                           "Card/NJY_ui_txt_04b.png", "Card/NJY_ui_txt_04e.png",
                                           "Card/NJY_ui_txt_04d.png"};
static constexpr int orderCount = std::size(captions);

// An order's number is its index in captions, so the entries must keep their places although the
// file letters don't run in sequence. A number outside 0 to 4 gets the first picture instead of
// reading past the array.
const char* OrderLittleLayer::captionOf(int order) { return captions[order >= 0 && order < orderCount ? order : 0]; }

OrderLittleLayer::OrderLittleLayer(int cardSelectType, int cardEntry, int cardClass)
    : chosen(CardOrder::load(cardSelectType, cardEntry, cardClass)) {
  hideNotices(this);
  constexpr float top = 182, pitch = 40;
  auto* ground = place(this, makePicture("Card/NJY_ui_ban_03.png"), {0, 0}, {0, 0});
  setContentSize(ground->getContentSize());
  for (int order = 0; order < orderCount; ++order) {
    auto* button = Buttons::create(captions[order], "", {this, [this, order] { orderClikCallback(order); }});
    // The rows go down from 182 in steps of 40, so order 0 stands at 182 and order 4 at 22.
    place(ground, button, {getContentSize().width / 2, top - order * pitch}, {0.5f, 0});
  }
}

void OrderLittleLayer::orderClikCallback(int order) {
  chosen.order = order;
  chosen.store();
  settings::flush();
  removeFromParent();
  if (Delegate) Delegate->littleReorderClikCallback();
}

void OrderLittleLayer::onExit() {
  // The delegate hears of this however the chooser goes, by a choice or by being closed from
  // outside.
  Layer::onExit();
  if (Delegate) Delegate->orderLittleLayerDismiss(this);
}

// --- The dialog

namespace {

struct Choice {
  // It serves both as the value kept in CardOrder and as the tag of the mark, so it has to be
  // unique within its column.
  int id;
  const char* text;
  float y;
};
constexpr Choice classes[] = {{1, "将领", 376}, {2, "武器", 310}, {3, "防具", 242}, {4, "坐骑", 174}, {5, "宝物", 106}};
constexpr Choice stars[] = {{6, "六星", 376}, {5, "五星", 318}, {4, "四星", 262},
                            {3, "三星", 202}, {2, "二星", 146}, {1, "一星", 89}};
// The ids start at 1, so an order of 0, which the small chooser has, lights no dot here.
constexpr Choice orders[] = {{1, "星级降", 376}, {2, "星级升", 322}, {3, "等级降", 268}, {4, "等级升", 210}};

struct Look {
  const char *box, *mark;
};
constexpr Look tick{"SH_UI_obj_15.png", "SH_UI_obj_16.png"}, dot{"SH_UI_obj_16a.png", "SH_UI_obj_16c.png"};
constexpr float boxX = 30, textX = 54;

template <class List>
Node* addColumn(Node* panel, float x, const char* title, const List& choices, Look look, Callback<int> tapped) {
  auto* column = place(panel, MBasicLayer::create(FrameStyle::window, 126, 460), {x, 135}, {0, 0});
  place(column, makePicture(title), {63, 415}, {0.5f, 0});
  for (const auto& [id, text, y] : choices) {
    place(column, Buttons::create(look.box, "", [tapped, id] { tapped(id); }), {boxX, y});
    // The mark lies over the box at the same spot and is there from the start; showMarks finds it
    // by its tag and shows or hides it.
    place(column, makePicture(look.mark), {boxX, y}, 1, id);
    place(column, makeText(text, 18, {0, 0, 0}, "Thonburi"), {textX, y}, {0, 0.5f});
  }
  return column;
}

bool isIn(const std::vector<int>& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

template <class List>
void showMarks(Node* column, const List& choices, const std::vector<int>& chosen) {
  // The column must have been built from the same list, or there is no child with that tag to
  // call.
  for (const Choice& choice : choices) column->getChildByTag(choice.id)->setVisible(isIn(chosen, choice.id));
}

// The last one stays: a list of nothing helps nobody.
void toggle(std::vector<int>& ids, int id) {
  // From {3, 4} a tap on 4 leaves {3}, and a further tap on 3 changes nothing. New ids go to the
  // end, so the list is in the order of tapping, not sorted.
  if (!isIn(ids, id))
    ids.push_back(id);
  else if (ids.size() > 1)
    std::erase(ids, id);
}

}  // namespace

OrderMethodLayer::OrderMethodLayer(int cardSelectType, int cardEntry, int cardClass)
    : chosen(CardOrder::load(cardSelectType, cardEntry, cardClass)) {
  init();
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  const float middle = VarnelScreenWidth / 2.f;
  auto* panel = place(this, MBasicLayer::create(FrameStyle::plated, 480, 690), {0, 0}, {0, 0});
  place(panel, makePicture("CardStrenglen/Q_UI_txt_14.png"), {middle, 615}, {0.5f, 0});
  classColumn =
      addColumn(panel, 43, "CardStrenglen/Q_UI_txt_15.png", classes, tick, {this, &OrderMethodLayer::tapClass});
  starColumn = addColumn(panel, 176, "CardStrenglen/Q_UI_txt_16.png", stars, tick, {this, &OrderMethodLayer::tapStar});
  orderColumn =
      addColumn(panel, 312, "CardStrenglen/Q_UI_txt_17.png", orders, dot, {this, &OrderMethodLayer::tapOrder});
  place(panel, Buttons::create(ButtonKind::green, Caption::boxOk, {this, &OrderMethodLayer::confirm}), {middle, 88});
  place(panel, Buttons::create("SH_UI_obj_17.png", "", {this, [this] { removeFromParent(); }}), {422, 638});
  refresh();
}

void OrderMethodLayer::refresh() {
  showMarks(classColumn, classes, chosen.classes);
  showMarks(starColumn, stars, chosen.stars);
  // The single order is wrapped in a list so that showMarks can serve this column too.
  showMarks(orderColumn, orders, {chosen.order});
}

void OrderMethodLayer::tapClass(int id) {
  if (!chosen.canChooseClasses() || id < 2 || id > 4) return;  // generals and treasures have lists of their own
  toggle(chosen.classes, id);
  refresh();
}

void OrderMethodLayer::tapStar(int id) {
  if (!StarSelectDisable) toggle(chosen.stars, id);
  refresh();
}

void OrderMethodLayer::tapOrder(int id) {
  // Orders exclude each other, so the new one replaces the old instead of being toggled.
  chosen.order = id;
  refresh();
}

void OrderMethodLayer::confirm() {
  chosen.store();
  settings::flush();
  removeFromParent();
  if (Delegate) Delegate->reorderClikCallback();
}
