/*
 * Builds the panel of one general from his table row and the numbers on his card. The constructor
 * places the parts that stay, while the lines sit in a node of their own that setLines empties and
 * refills as often as needed. attributeLines and levelOf only compute text for such lines and need
 * no panel. The card is kept as a copy, so a caller hands over a changed one with setGeneral; the
 * details page is filled from that copy.
 */
#include "strengthen/GeneralPanel.h"

#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "strengthen/StrengthenPage.h"
#include "team/HeroCardView.h"
#include "ui/ui.h"

GeneralPanel::GeneralPanel(const CardGeneral& general, Node* screen) : general_(general), screen_(screen) {
  auto* ground = place(this, makePicture("Card/QHS_ui_ban_02.png"), {0, 0}, {0, 0});
  setContentSize(ground->getContentSize());
  // Made before the early return below, so setLines has its node even when the table has no row
  // for the general.
  lines_ = place(this, make<Node>(), {0, 0});
  const GeneralConfig* row = ReadCardConfig::getInstance()->getGeneralConfigById(general.cardtypeid());
  if (!row) return;

  const CardsUpdateLoad* art = CardsUpdateLoad::getInstance();
  auto* figure = make<MenuItemSprite>(art->getSpriteFromWriteablePath(row->getCardBodyImg(), "generals"), nullptr,
                                      nullptr, Callback<MenuItem*>{this, &GeneralPanel::showDetails});
  figure->setScale(0.7f);
  figure->setPosition(152, 125);
  place(this, OwnCCMenu::menuWithItems({figure}), {0, 0});

  auto* badge = place(this, makePicture("SH_UI_obj_11o.png"), {10, 65}, {0, 0});
  badge->setScale(0.84f);
  const float middle = badge->getContentSize().width / 2;
  place(badge, art->getOccupation(row->getCardOccupation()), {middle, 0});
  place(badge, art->getFlagSp(row->getCardCountry()), {middle, 118}, {0.5f, 0});
  auto* name = CCLabelSTF::labelWithString(row->getCardName(), {16, 0}, {0, 0}, bold, 16);
  place(badge, name, {middle, 65}, {0.5f, 0.5f});
  // 1 / 0.84 undoes the badge's scale, so the name appears at its own size. One taller than about
  // 67 is shrunk to 80 units of the badge instead: a height of 100 gives 0.8. The max keeps an
  // empty label from dividing by zero.
  name->setScale(std::min(1 / 0.84f, 80 / std::max(1.f, name->getContentSize().height)));
  place(this, makeStarBadge(general.curstar()), {222, 36});
}

void GeneralPanel::setLines(const std::vector<Line>& lines) {
  constexpr Vec2 left{0, 0.5f};
  lines_->removeAllChildren();
  float y = 191;
  for (const Line& line : lines) {
    auto* bar = place(lines_, makePicture("Card/QHS_ui_ban_05.png"), {251, y}, {0, 0});
    const float middle = bar->getContentSize().height / 2;
    auto* title = addText(bar, std::string(line.title) + "：", {8, middle}, left, yellow, 16);
    addText(bar, line.now, {8 + title->getContentSize().width, middle}, left, white, 16);
    if (!line.next.empty()) {
      place(bar, makePicture("Card/QHS_ui_obj_02.png"), {112, middle}, left);
      addText(bar, line.next, {136, middle}, left, white, 16);
    }
    // Lines go downwards: 191, 165, 139 and so on.
    y -= 26;
  }
}

std::string GeneralPanel::levelOf(int level, int star, int stage) {
  return fraction(level, ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, stage));
}

std::vector<GeneralPanel::Line> GeneralPanel::attributeLines(const CardGeneral& now, const CardGeneral* next) {
  constexpr struct {
    const char* title;
    int (ReadCardConfig::*of)(int, int, int, int) const;
  } attributes[] = {{"武力", &ReadCardConfig::getGeneralForceByCurStarStageLevel},
                    {"智力", &ReadCardConfig::getGeneralIntelligenceByCurStarStageLevel},
                    {"统帅", &ReadCardConfig::getGeneralPoliticsByCurStarStageLevel}};
  std::vector<Line> lines;
  for (const auto& [title, of] : attributes) {
    // The table's numbers are ten times what is shown, and the division drops the rest: 987 reads
    // "98".
    const auto value = [&, of = of](const CardGeneral& general) {
      return std::to_string((ReadCardConfig::getInstance()->*of)(general.cardtypeid(), general.curstar(),
                                                                 general.curclass(), general.cardlevel()) /
                            10);
    };
    // An empty second text makes setLines leave out the arrow and the later number.
    lines.push_back({title, value(now), next ? value(*next) : ""});
  }
  return lines;
}

void GeneralPanel::showDetails() {
  auto* page = HeroCardView::create();
  // The screen is held weakly, so a tap after it has gone opens nothing. initUi runs only once
  // initData has accepted the card.
  if (!screen_ || !page->initData(&general_)) return;
  page->initUi();
  place(screen_.get(), page, {0, 0}, 1);
}
