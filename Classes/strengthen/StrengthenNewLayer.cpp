/*
 * Shows the screen on which a general is fed with other generals or with props that give
 * experience. The choices live in CardLogic and CardListLogic; this layer draws them and tells
 * Delegate when they change. Two grids share one place, and the tab index in CardLogic says which
 * is visible. selectedGeneralsHasChanged draws the numbers anew and, once he has reached his cap,
 * replaces the whole chooser with a button to his promotion. From then on choice is null, and the
 * methods that refresh the grids check it first.
 */
#include "strengthen/StrengthenNewLayer.h"

#include "card/CardCell.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "strengthen/GeneralPanel.h"
#include "team/CardOrder.h"
#include "ui/BottomBar.h"
#include "ui/ExpLine.h"
#include "ui/ui.h"

namespace {

// For props the limit is enforced below; for generals this file only shows it in the count.
constexpr int most = 15;  // that can be chosen at once
CardLogic* logic() { return CardLogic::getInstance(); }
CardListLogic* list() { return CardListLogic::getInstance(); }

// Props that give experience.
class PropSource : public Object, public CardGridSource {
 public:
  explicit PropSource(Callback<> chosen) : chosen_(std::move(chosen)) {}
  int getCardCount() const override { return static_cast<int>(logic()->expCardList.size()); }
  bool hasMoreCards() const override { return false; }
  MenuItem* makeCard(int index, Callback<MenuItem*> tapped) const override {
    return makePropCell(*logic()->expCardList[index], std::move(tapped));
  }
  bool isCardChosen(int index) const override { return logic()->isCurExpCardSelected(index); }
  void cardTapped(int index) override {
    std::vector<int>& selected = logic()->selectedExpCards;
    // The choice holds positions in expCardList. A chosen one is erased by the second tap; a
    // result of 0 means that it was not chosen yet and is to be added.
    if (std::erase(selected, index) == 0) {
      // Checked only when adding, so with 15 chosen a tap can still take one back. The refused tap
      // returns before chosen_ is called.
      if (std::ssize(selected) >= most) {
        CommonTipBox::showCommonTipBox("一次最多选" + std::to_string(most) + "个。");
        return;
      }
      selected.push_back(index);
    }
    chosen_();
  }
  void moreTapped() override {}
  bool isKnownEmpty() const override { return false; }  // the grid's advice is about cards

 private:
  const Callback<> chosen_;
};

// He needs a promotion first.
bool isComplete(const CardGeneral& general) {
  // The stars 3 to 9 are those that Strengthen lets be promoted. A general of star 2 at his cap
  // therefore keeps the chooser.
  const int cap = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(general.curstar(), general.curclass());
  return general.cardlevel() >= cap && general.curstar() >= 3 && general.curstar() <= 9;
}

// With 30 of 100 reached and 45 more to come this gives 0.75. It is not cut at 1: 120 more would
// give 1.5, which means further levels. Where nothing is needed the bar counts as full, which also
// avoids a division by zero.
float fractionOf(const CardGeneral& general, int more = 0) {
  const auto [current, needed] = ReadStrenglenConfig::getInstance()->calExpNumData(&general);
  return needed > 0 ? (static_cast<float>(current) + static_cast<float>(more)) / static_cast<float>(needed) : 1;
}

}  // namespace

bool StrengthenNewLayer::init() {
  const auto& general = logic()->CurGeneral;
  // Checked before anything is built, since the panel dereferences the general.
  if (!general || !ReadCardConfig::getInstance()->getGeneralConfigById(general->cardtypeid())) return false;
  initPage("Card/QHS_ui_txt_a01.png");
  hideBottomBar(this);
  addReturn({this, &StrengthenNewLayer::closeStrengthenNewLayer});
  addPanel();
  addChoice();
  list()->setDelegate(this);
  // Comes last, because it writes to the panel, the labels and the grids made above. For a general
  // already at his cap it removes the chooser again at once.
  selectedGeneralsHasChanged();
  return true;
}

void StrengthenNewLayer::onExit() {
  StrengthenPage::onExit();
  tell(&ProtocolStrengthenNewLayer::StrengthenNewLayerDismiss);
}

void StrengthenNewLayer::tell(void (ProtocolStrengthenNewLayer::*what)()) {
  if (Delegate) (Delegate.get()->*what)();
}

// --- What it shows

void StrengthenNewLayer::addPanel() {
  panel = place(getGround(), make<GeneralPanel>(*logic()->CurGeneral, this), {240, 376}, foot);
  const auto [current, needed] = ReadStrenglenConfig::getInstance()->calExpNumData(&*logic()->CurGeneral);
  expLine = place(panel, ExpLine::create(current, needed), {251, 62}, {0, 0});
  addText(panel, "花费：", {256, 40}, left, yellow, 16);
  place(panel, makePicture("SH_UI_obj_01.png"), {316, 40});
  costLabel = addText(panel, "", {336, 40}, left, white, 16);
}

void StrengthenNewLayer::addChoice() {
  // Everything that belongs to choosing hangs on this node, so showRefining can take it away in
  // one step.
  choice = place(getGround(), make<Node>(), {0, 0});
  auto* bar = place(choice, makePicture("Card/QHS_ui_ban_05.png"), {272, 334}, {0, 0});
  countLabel = placeInMiddle(bar, makeText("", 16, yellow, bold));
  auto* tabs = make<CommonTabLayer>();
  tabs->initUi(
      {{"Card/QHS_ui_ban_04a.png", "Card/QHS_ui_ban_04b.png"}, {"Card/QHS_ui_ban_04c.png", "Card/QHS_ui_ban_04d.png"}},
      {this, &StrengthenNewLayer::tabButtonAction});
  place(choice, tabs, {0, 309}, {0, 0});

  auto* frame = place(choice, makePicture("Card/QHS_ui_ban_03.png"), {240, 73}, foot);
  auto* source = make<PropSource>(Callback<>{this, &StrengthenNewLayer::propsChosen});
  propSource = source;
  const auto addGrid = [frame](CardGridSource* from) {
    return place(frame, make<CardGrid>(Size{446, 236}, from), {17, 10});
  };
  generals = addGrid(this);
  props = addGrid(source);
  props->setVisible(false);
  // Only the visible grid is filled now; the one with props gets its first refresh from
  // updateView.
  generals->refresh();
  place(choice,
        Buttons::create(ButtonKind::red, Caption::goStrengthen,
                        {this, [this] { tell(&ProtocolStrengthenNewLayer::strengthenClikCallback); }}),
        {240, 37});
}

void StrengthenNewLayer::updateView(bool restorePosition) {
  if (!choice) return;
  // Tab 0 is for generals, any other for props. The hidden grid is not refreshed until its tab is
  // shown.
  const bool isOfProps = logic()->getCardConsumeTabIndex() != 0;
  generals->setVisible(!isOfProps);
  props->setVisible(isOfProps);
  (isOfProps ? props : generals)->refresh(restorePosition);
}

void StrengthenNewLayer::refreshCardList() {
  // When a further page has arrived the grid keeps its position, so the player is not thrown back
  // to the top; a new list starts afresh.
  if (choice) generals->refresh(list()->isFurtherPage());
}

void StrengthenNewLayer::selectedGeneralsHasChanged() {
  const auto& general = logic()->CurGeneral;
  if (!general) return;
  std::vector<GeneralPanel::Line> lines{
      {"等级", GeneralPanel::levelOf(general->cardlevel(), general->curstar(), general->curclass()), ""},
      {"阶级", std::to_string(general->curclass()), ""}};
  for (const auto& line : GeneralPanel::attributeLines(*general)) lines.push_back(line);
  panel->setGeneral(*general);
  panel->setLines(lines);
  costLabel->setString(std::to_string(logic()->getConsumeCoin()));
  // A preview: the experience of everything chosen is added to what he has, though nothing has
  // been consumed yet.
  expLine->updateVirtualSp(fractionOf(*general, logic()->getConsumeExp()));
  if (!choice) return;
  const bool isOfProps = logic()->getCardConsumeTabIndex() != 0;
  countLabel->setString(isOfProps ? "已选道具：" + fraction(std::ssize(logic()->selectedExpCards), most)
                                  : "已选将领：" + fraction(logic()->getConsumeCardNum(), most));
  // Only the marks change here; the cells stay as they are.
  generals->showMarks();
  props->showMarks();
  // Must be last, as it removes the labels and grids used above. It runs once, because the check
  // of choice returns early from then on.
  if (isComplete(*general)) showRefining();
}

void StrengthenNewLayer::showRefining() {
  choice->removeFromParent();
  // Set to null at once, since the methods that test it would otherwise reach into removed nodes.
  choice = nullptr;
  place(getGround(), makePicture("Card/QHS_ui_ban_03.png"), {240, 73}, foot);
  place(getGround(), makePicture("Card/JY_UI_TXT_13.png"), {240, 230});
  auto* button = Buttons::create("SH_UI_27.png", "SH_UI_27a.png",
                                 {this, [this] { tell(&ProtocolStrengthenNewLayer::refineClikCallback); }});
  button->addCaption("Card/JY_UI_TXT_04c.png");
  place(getGround(), button, {240, 150});
}

void StrengthenNewLayer::strengthenSuccessExpLineAnim(const CardGeneral& before, const CardGeneral& after) {
  constexpr float seconds = 2.5f;
  // The bar needs both levels besides the fractions: from 0.8 to 0.3 is a gain if a level lies
  // between.
  expLine->setPercent(ExpLine::levelUp(before.cardlevel(), fractionOf(before), after.cardlevel(), fractionOf(after)),
                      seconds);
  const auto [current, needed] = ReadStrenglenConfig::getInstance()->calExpNumData(&after);
  expLine->setNumb(current, needed);
}

// --- Choosing

void StrengthenNewLayer::cardTapped(int index) {
  // Delegate hears of the tap only if toggleForSilver returns true.
  if (list()->toggleForSilver(index)) tell(&ProtocolStrengthenNewLayer::multipleClikCallback);
}

void StrengthenNewLayer::propsChosen() { tell(&ProtocolStrengthenNewLayer::cardExpMultipleClikCallback); }

void StrengthenNewLayer::starOrderClikCallback() {
  enum { falling = 1, rising = 2 };
  CardOrder order = CardOrder::load(list()->getCardSelectType(), list()->getCardEntry(), list()->getCardClass());
  // Rising turns to falling, and any other value to rising, so an order not yet chosen starts with
  // rising.
  order.order = order.order == rising ? falling : rising;
  // Stored before the list is asked to reorder, and kept under the type, entry and class of the
  // list now shown.
  order.store();
  settings::flush();
  list()->reorderCardListRequest();
  tell(&ProtocolStrengthenNewLayer::multipleClikCallback);
}

void StrengthenNewLayer::tabButtonAction(int tab) {
  if (Delegate) Delegate->snlTabButtonAction(tab);
}

void StrengthenNewLayer::closeStrengthenNewLayer() {
  // The lists are emptied before the owner is told, so that a screen he opens next does not find
  // the cards of this one.
  list()->clearGeneralList();
  list()->clearEquipmentList();
  tell(&ProtocolStrengthenNewLayer::closeStrengthenNewLayer);
}
