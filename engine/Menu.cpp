/*
 * Turns touches into taps on items. touchBegan() picks the topmost item under the finger and holds
 * it in active_, touchMoved() shows it pressed only while the finger is over it, and touchEnded()
 * activates it if the finger is still there. The items show their state by swapping pictures or by
 * growing. Callbacks may tear down the menu or the item, so the handlers hold references to both
 * while they run.
 */
#include "engine/Menu.h"

#include "engine/Clock.h"
#include "engine/Director.h"

namespace engine {

// Before it nobody answers on purpose what has opened beneath his finger.
static constexpr double readingTime = 0.6;

MenuItem::MenuItem(Callback<MenuItem*> tapped) : tapped_(std::move(tapped)) { setAnchorPoint(0.5, 0.5); }

void MenuItem::activate() {
  // The callback may drop the last other reference to this item.
  const KeepAlive keep(this);
  if (enabled_) tapped_(this);
}

// --- Pictures

MenuItemSprite::MenuItemSprite(Node* normal, Node* pressed, Node* disabled, Callback<MenuItem*> tapped)
    : MenuItem(std::move(tapped)) {
  replace(normal_, normal);
  replace(pressed_, pressed);
  replace(disabled_, disabled);
}

void MenuItemSprite::setNormal(Node* node) { replace(normal_, node); }
void MenuItemSprite::setPressed(Node* node) { replace(pressed_, node); }
void MenuItemSprite::setDisabled(Node* node) { replace(disabled_, node); }

void MenuItemSprite::replace(Ref<Node>& slot, Node* node) {
  if (slot == node) return;
  const Ref<Node> old = std::exchange(slot, node);
  // The slot already has its new node here, so this asks whether another slot still uses the old
  // one. Only a node that no slot uses leaves the tree.
  if (old && old != normal_ && old != pressed_ && old != disabled_) removeChild(old);
  if (node) {
    node->setAnchorPoint(0, 0);
    node->setPosition(0, 0);
    if (node->getParent() != this) addChild(node);
  }
  if (&slot == &normal_) setContentSize(node ? node->getContentSize() : Size{});
  choose();
}

void MenuItemSprite::choose() {
  // Disabled wins over pressed. Comparing with the chosen node, not the slot, keeps a picture
  // visible that fills two slots.
  Node* shown = !isEnabled() ? disabled_ : isSelected() ? pressed_ : normal_;
  if (!shown) shown = normal_;
  for (Node* node : {normal_.get(), pressed_.get(), disabled_.get()})
    if (node) node->setVisible(node == shown);
}

void MenuItemSprite::setEnabled(bool enabled) {
  MenuItem::setEnabled(enabled);
  choose();
}

void MenuItemSprite::selected() {
  MenuItem::selected();
  choose();
}

void MenuItemSprite::unselected() {
  MenuItem::unselected();
  choose();
}

void MenuItemSprite::setOpacity(int opacity) {
  MenuItem::setOpacity(opacity);
  for (Node* node : {normal_.get(), pressed_.get(), disabled_.get()})
    if (node) node->setOpacity(opacity);
}

void MenuItemSprite::setColor(Color color) {
  MenuItem::setColor(color);
  for (Node* node : {normal_.get(), pressed_.get(), disabled_.get()})
    if (node) node->setColor(color);
}

// --- Text

MenuItemLabel::MenuItemLabel(Node* label, Callback<MenuItem*> tapped) : MenuItem(std::move(tapped)), label_(label) {
  if (!label) return;
  label->setAnchorPoint(0, 0);
  label->setPosition(0, 0);
  addChild(label);
  setContentSize(label->getContentSize());
}

void MenuItemLabel::selected() {
  // A second call must not take the enlarged scale for the resting one: from 1 the label grows to
  // 1.2, and without the test it would go on to 1.44 and later come back to 1.2 only.
  if (!isSelected()) {
    restScale_ = getScale();
    setScale(restScale_ * 1.2f);
  }
  MenuItem::selected();
}

void MenuItemLabel::unselected() {
  if (isSelected()) setScale(restScale_);
  MenuItem::unselected();
}

// --- The menu

Menu::Menu(std::initializer_list<MenuItem*> items) {
  const Size window = Director::get().winSize();
  setContentSize(window);
  setPosition(window.width / 2, window.height / 2);
  setTouchPriority(defaultPriority);
  setTouchEnabled(true);
  for (MenuItem* item : items)
    if (item) addChild(item);
}

void Menu::alignVertically(float padding) {
  // Starts at minus one padding because the loop adds one too many. Heights 40 and 60 with padding
  // 10 give 110, so top is 55 and the centres land at 35 and -25. This relies on items anchored in
  // their middle.
  float height = -padding;
  for (const Node* item : getChildren()) height += item->getContentSize().height * item->getScaleY() + padding;
  float top = height / 2;
  for (Node* item : getChildren()) {
    const float own = item->getContentSize().height * item->getScaleY();
    item->setPosition(0, top - own / 2);
    top -= own + padding;
  }
}

void Menu::alignHorizontally(float padding) {
  float width = -padding;
  for (const Node* item : getChildren()) width += item->getContentSize().width * item->getScaleX() + padding;
  float left = -width / 2;
  for (Node* item : getChildren()) {
    const float own = item->getContentSize().width * item->getScaleX();
    item->setPosition(left + own / 2, 0);
    left += own + padding;
  }
}

MenuItem* Menu::itemAt(const Touch& touch) const {
  if (!isShown()) return nullptr;
  const auto& children = getChildren();
  // Backwards through the draw order, so the item drawn last wins. Hidden and disabled items are
  // passed over and don't shield an enabled one beneath them.
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    auto* item = dynamic_cast<MenuItem*>(*child);
    if (item && item->isVisible() && item->isEnabled() && item->contains(touch.position)) return item;
  }
  return nullptr;
}

bool Menu::touchBegan(const Touch& touch) {
  const KeepAlive keep(this);
  letGo();
  // If the menu opened at second 10, a hasty touch at 10.5 is refused and one at 10.7 is taken.
  if (touch.isHasty && clock::now() - opened_ < readingTime) return false;
  active_ = itemAt(touch);
  if (!active_) return false;
  active_->selected();
  return true;
}

void Menu::touchMoved(const Touch& touch) {
  const KeepAlive keep(this);
  const Ref<MenuItem> item = active_;
  if (!item) return;
  // The finger can only press again the item it began on; sliding to a neighbour selects nothing.
  const bool over = itemAt(touch) == item;
  if (over && !item->isSelected()) item->selected();
  if (!over && item->isSelected()) item->unselected();
}

void Menu::touchEnded(const Touch& touch) {
  const KeepAlive keep(this);
  const Ref<MenuItem> item = active_;
  // Lets go before the tap, so that the callback finds the item unselected and no press under way.
  // The item is looked up again afterwards: one that has been hidden or disabled meanwhile isn't
  // tapped.
  letGo();
  if (item && itemAt(touch) == item) item->activate();
}

void Menu::touchCancelled(const Touch& touch) {
  const KeepAlive keep(this);
  letGo();
}

void Menu::letGo() {
  // Empties active_ before the call, so that a nested letGo() does nothing.
  if (const Ref<MenuItem> item = std::exchange(active_, nullptr)) item->unselected();
}

void Menu::onEnter() {
  // Entering again while on the stage must not restart the waiting time, so this has to come
  // before the base sets the running flag.
  if (!isRunning()) opened_ = clock::now();
  Layer::onEnter();
}

void Menu::onExit() {
  letGo();
  Layer::onExit();
}

}  // namespace engine
