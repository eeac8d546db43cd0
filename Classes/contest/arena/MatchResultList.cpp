/*
 * Fills a list box with either the replays or the rankings of the arena. show() copies the battles
 * and the winners out of MatchLogic and tells the box how many rows there are; ShowItems() then
 * builds a row from these copies by the tab that was last shown. Replay rows are laid out from the
 * table of buttons, ranking cards from the podium. A tap goes to the delegate, if there is one,
 * with the battle or the user id caught when the row was built.
 */
#include "contest/arena/MatchResultList.h"

#include <ranges>

#include "contest/arena/ArenaLook.h"
#include "ui/ui.h"

using namespace arena;

namespace {

constexpr int replayRows = 5;
// What a row holds plus a gap: 176 + 6 for the replays, 276 + 14 for the day's cards.
constexpr float replayStep = 182, cardStep = 290;

// The buttons of the replays: so many battles of a round, from its `first` on, side by side.
constexpr struct {
  int row;
  ArenaRound round;
  size_t battles;  // of the whole round
  // The eighth final fills two rows, battles 0 to 3 and 4 to 7. Button i has its middle at x +
  // step * i, so a row of four stands at 62, 166, 270 and 374.
  size_t first, count;
  float x, step;        // of their middles
  const char* picture;  // without ".png"; with "a" the grey one
} replayButtons[] = {
    {0, finalRound, 1, 0, 1, 131, 0, "match/BW_ui_ban_01i"},
    {0, thirdPlaceRound, 1, 0, 1, 305, 0, "match/BW_ui_ban_01e"},
    {1, semiFinal, 2, 0, 2, 131, 174, "match/BW_ui_ban_01h"},
    {2, quarterFinal, 4, 0, 4, 62, 104, "match/BW_ui_ban_01g"},
    {3, eighthFinal, 8, 0, 4, 62, 104, "match/BW_ui_ban_01f"},
    {4, eighthFinal, 8, 4, 4, 62, 104, "match/BW_ui_ban_01f"},
};

// Indexed by days ago, like the ranks, so it needs a title for each of MatchLogic::days.
constexpr const char* dayTitles[] = {"match/BW_ui_txt_09.png", "match/BW_ui_txt_09a.png", "match/BW_ui_txt_09b.png"};
constexpr Picture columnHeads[] = {{"match/BW_ui_ban_04a.png", {14, 16}, {0, 0.5f}},
                                   {"match/BW_ui_ban_04b.png", {112, 16}, {0, 0.5f}},
                                   {"match/BW_ui_ban_04c.png", {226, 16}, {0, 0.5f}}};
// In the order of the places. Its size also limits how many winners a card takes.
constexpr struct {
  const char* text;
  float y;
} podium[] = {{"第一名", 134}, {"第二名", 88}, {"第三名", 38}};

// Can be pressed when both fighters are known. `color` is that of the first name and the "VS".
MenuItem* makeReplayButton(const std::string& picture, const RaceInfo& battle, Color color) {
  // There is no picture for the pressed state; the grey one is for the disabled item.
  auto* item = make<MenuItemSprite>(makePicture(picture + ".png"), nullptr, makePicture(picture + "a.png"));
  item->setEnabled(battle.userid() != 0 && battle.enemyuserid() != 0);
  const auto addLine = [item](const std::string& text, Color color, float y) {
    writeFitted(item, text, 92, color, {item->getContentSize().width / 2, y}, {0.5f, 0});
  };
  // The lines hang below the picture: with the button's foot at 93 in its row, the lowest has its
  // foot at 93 - 75 = 18.
  addLine(battle.userid() ? battle.nickname() : "???", color, -29);
  addLine("VS", color, -51);
  addLine(battle.enemyuserid() ? battle.enemynickname() : "???", brown, -75);
  return item;
}

}  // namespace

MatchResultList::MatchResultList(Weak<ProtocolMatchResultLayer> delegate) : delegate(delegate) {
  // Begins at -6 because the ranking cards are placed that far left of the row.
  SetListBoxClip({-6, 0}, {VarnelScreenWidth - 36.f, 570});
}

void MatchResultList::show(ResultTab shown) {
  const auto* model = MatchLogic::getInstance();
  // The tab and the copies are set before the box gets its new size, so a row built from then on
  // can't mix the old tab with the new data.
  tab = shown;
  for (const auto& buttons : replayButtons) videos[buttons.round] = model->getVideos(buttons.round);
  for (int day = 0; day < MatchLogic::days; ++day) ranks[day] = model->getRankList(day);
  if (tab == ResultTab::replays)
    SetListBoxInf(vertical, replayRows, replayStep);
  else
    SetListBoxInf(vertical, MatchLogic::days, cardStep);
}

void MatchResultList::ShowItems(int index, Layer* item) {
  tab == ResultTab::replays ? ShowVideoProp(index, item) : ShowRankProp(index, item);
}

void MatchResultList::ShowVideoProp(int row, Layer* item) {
  place(item, MBasicLayer::create(FrameStyle::paper, 436, 176), {0, 0}, {0, 0});
  auto* menu = OwnCCMenu::menuWithItems({});
  for (const auto& buttons : replayButtons) {
    if (buttons.row != row) continue;
    const MatchLogic::Records& battles = videos[buttons.round];
    const bool isFought = !battles.empty() && battles.size() <= buttons.battles;
    for (size_t i = 0; i < buttons.count; ++i) {
      const bool isKnown = isFought && buttons.first + i < battles.size();
      const RaceInfo battle = isKnown ? battles[buttons.first + i] : RaceInfo();
      // In the semi-final the colour goes by the single battle: with one record the second button
      // is brown.
      const bool isRed = buttons.round == semiFinal ? isKnown : isFought;
      MenuItem* button = makeReplayButton(buttons.picture, battle, isRed ? red : brown);
      // The battle is caught by value, since the next show() overwrites the list it came from.
      button->onTap({this, [this, battle] {
                       if (delegate) delegate->playVideoClikCallback(battle);
                     }});
      place(menu, button, {buttons.x + buttons.step * i, 93}, {0.5f, 0});
    }
  }
  addMenuChild(menu, row);
}

void MatchResultList::ShowRankProp(int daysAgo, Layer* item) {
  Node* card = place(item, MBasicLayer::create(FrameStyle::cream, 446, 276), {-6, 0}, {0, 0});
  addHeading(card, dayTitles[daysAgo], 70, 342, 228);
  Node* sheet = place(card, MBasicLayer::create(FrameStyle::paper, 436, 212), {5, 10}, {0, 0});
  placeAll(place(sheet, makePicture("match/BW_ui_ban_04.png"), {218, 164}, {0.5f, 0}), columnHeads);

  auto* menu = OwnCCMenu::menuWithItems({});
  // Takes fewer when the day has fewer; with no winners the sheet keeps just its column heads.
  for (const RaceInfo& winner : std::views::take(ranks[daysAgo], std::size(podium))) {
    // The line goes by the winner's own ranking, not by his position in the list, so the records
    // may come in another order.
    const auto& [text, y] = podium[winner.ranking() == 1 ? 0 : winner.ranking() == 2 ? 1 : 2];
    write(sheet, text, brown, {16, y}, {0, 0.5f});
    const std::string name = winner.nickname().empty() ? "nick name empty" : winner.nickname();
    writeFitted(sheet, name, 136, brown, {137, y}, {0.5f, 0.5f});
    write(sheet, "[" + std::to_string(winner.lv()) + "]", brown, {251, y}, {0.5f, 0.5f});

    auto* button = make<MenuItemSprite>(makePicture("SH_UI_03.png"), makePicture("SH_UI_03a.png"));
    placeInMiddle(button, makePicture("match/BW_ui_txt_10.png"));
    button->onTap({this, [this, userId = winner.userid()] {
                     if (delegate) delegate->teamClikCallback(userId);
                   }});
    place(menu, button, {325, y + 10}, {0, 0.5f});
  }
  addMenuChild(menu, daysAgo);
}
