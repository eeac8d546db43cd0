/*
 * Draws the promotion screen from what Strengthen holds, so the general must be set there before
 * the screen is made. The constructor lays out the title, the comparison and the main button once.
 * Only the strip of consumed things is built again, when a slot is filled or the box for buying
 * talismans is dismissed. Taps go to Delegate, which decides what they do.
 */
#include "strengthen/StrengthenLayer.h"

#include "app/NumberTexts.h"
#include "card/CardCell.h"
#include "shop/ShopLogic.h"
#include "strengthen/GeneralPanel.h"
#include "strengthen/Materials.h"
#include "strengthen/StrengthenCtr.h"
#include "ui/HelpBox.h"
#include "ui/ui.h"

static Strengthen* rules() { return Strengthen::getInstance(); }

// "12万/2万"; in full where that would cut the price.
static std::string amountsOf(int owned, int needed) {
  // A price of 25000 leaves 5000 over and is written in full; 20000 leaves nothing and is
  // shortened on both sides.
  return needed > 10000 && needed % 10000 != 0 ? fraction(owned, needed)
                                               : shortAmount(owned) + "/" + shortAmount(needed);
}

StrengthenLayer::StrengthenLayer() : StrengthenPage(true) {
  const bool isForStar = rules()->raisesStar();
  Node* ground = initPage(isForStar ? "Card/QHS_ui_txt_a03.png" : "Card/QHS_ui_txt_a02.png");
  addReturn(report(&ProtocolStrengthenLayer::returnClikCallback));
  addHelp([] { showHelpBox("CardStrenglen/SX_UI_txt_06.png", "SHENGXING_TXT"); });

  const CardGeneral &now = rules()->getCurGeneral(), next = rules()->nextGeneral();
  // The step leaves the level number alone, but the text also depends on star and stage, so the
  // two sides can differ.
  const auto levelOf = [](const CardGeneral& general) {
    return GeneralPanel::levelOf(general.cardlevel(), general.curstar(), general.curclass());
  };
  std::vector<GeneralPanel::Line> lines{{"等级", levelOf(now), levelOf(next)}};
  if (isForStar)
    lines.push_back({"星级", std::to_string(now.curstar()), std::to_string(next.curstar())});
  else
    lines.push_back({"阶级", std::to_string(now.curclass()), std::to_string(next.curclass())});
  for (const auto& line : GeneralPanel::attributeLines(now, &next)) lines.push_back(line);
  place(ground, make<GeneralPanel>(now, this), {240, 376}, foot)->setLines(lines);

  place(ground, makePicture("Card/QHS_ui_ban_03.png"), {240, 99}, foot);
  consumeBg = place(ground, makePicture("Card/QHS_ui_ban_07.png"), {240, 190}, foot);
  consumeInfoHasChanged();
  place(ground,
        Buttons::create(ButtonKind::red, isForStar ? Caption::starUp : Caption::promote,
                        report(&ProtocolStrengthenLayer::strengthenClikCallback)),
        {240, 148});
}

Callback<> StrengthenLayer::report(void (ProtocolStrengthenLayer::*what)()) {
  // Delegate is looked up at the tap and not here, because the constructor makes these buttons
  // before the owner can call setDelegate.
  return {this, [this, what] {
            if (Delegate) (Delegate.get()->*what)();
          }};
}

void StrengthenLayer::onExit() {
  StrengthenPage::onExit();
  if (Delegate) Delegate->strengthenLayerDismiss();
}

// --- What it consumes

void StrengthenLayer::consumeInfoHasChanged() {
  constexpr float y = 104;
  constexpr Vec2 quickBuySpot{360, -42};  // below the goods, beside the main button
  consumeBg->removeAllChildren();
  const std::vector<GIFTS_ITEM> items = rules()->calculateRemainItem();
  // For a stage the slots count as none, so only the items are laid out.
  const size_t slots = rules()->raisesStar() ? rules()->getConsumeCards().size() : 0;
  // Slots and items share the width equally, each in the middle of its part: four on a width of
  // 480 get 120 each and stand at 60, 180, 300 and 420. At least 1 is taken, so an empty price
  // does not divide by zero.
  const float pitch = consumeBg->getContentSize().width / static_cast<float>(std::max<size_t>(1, slots + items.size()));
  float x = pitch / 2;
  for (size_t slot = 0; slot < slots; ++slot, x += pitch) addSlot(slot, {x, y});
  for (const GIFTS_ITEM& item : items) {
    const int owned = ownedOf(item);
    addMaterial(consumeBg, {x, y}, ShopLogic::getGiftsInfoForCharge(item).picture, nameOf(item),
                amountsOf(owned, item.count), owned < item.count, pitch - 16);
    if (item.type == rewardProp && item.id == StrengthenCtr::talisman)
      place(consumeBg,
            Buttons::create(ButtonKind::amber, Caption::quickBuy, report(&ProtocolStrengthenLayer::quickBuyCallback)),
            quickBuySpot);
    x += pitch;
  }
}

void StrengthenLayer::addSlot(size_t index, Vec2 position) {
  const CONSUME_CARD_STRUCT& slot = rules()->getConsumeCards()[index];
  Sprite* head = slot.general ? makeCardHead(*slot.general) : nullptr;
  // Stands in for an empty slot, and also for a chosen general without a head picture: a grey head
  // of the needed star.
  if (!head) {
    head = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(slot.needStar, 1);
    head->setColor({128, 128, 128});
    auto* plus = placeInMiddle(head, makePicture("find/X_UI_txt_06.png"));
    plus->setScale(1.6f);
    // Half a second visible, half a second hidden, for as long as the slot is shown.
    plus->run(act::repeatForever(act::sequence(act::delay(0.5f), act::hide(), act::delay(0.5f), act::show())));
  }
  // The button remembers the index alone; the owner looks the slot up again and checks its range.
  auto* item = make<MenuItemSprite>(head, nullptr, nullptr,
                                    Callback<MenuItem*>{this, [this, index] {
                                                          if (Delegate)
                                                            Delegate->selectClikCallback(static_cast<int>(index));
                                                        }});
  item->setScale(0.8f);
  place(consumeBg, OwnCCMenu::menuWithItems({item}), position);
  addText(consumeBg, std::to_string(slot.needStar) + "星满级将领", {position.x, position.y - 51}, middle, straw, 16);
}
