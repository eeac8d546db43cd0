/*
 * Builds a page with two framed sheets, the awards above and the rules below. The constructor
 * writes both once, straight from MatchLogic, and keeps no pointer to what it has drawn.
 */
#include "contest/arena/MatchIntroduceLayer.h"

#include "contest/arena/MatchLogic.h"
#include "ui/ui.h"

using namespace arena;

namespace {

constexpr Color ink{81, 43, 17}, crimson{238, 57, 81};
constexpr float textWidth = 376;

// The rows pair with the award lines by index, so their order must stay that of the server's list,
// champion first. A wider caption needs a larger awardX.
constexpr struct {
  const char* caption;
  Color color;
  float y, awardX;
} awardRows[] = {
    {"冠军：", crimson, 172, 78},      {"亚军：", {0, 186, 233}, 146, 78},
    {"季军：", {0, 173, 12}, 120, 78}, {"四强：", ink, 96, 78},
    {"八强：", ink, 70, 78},           {"十六强:", ink, 48, 94},
    {"参与奖:", ink, 24, 94},
};

// Returns the sheet to write on.
Node* addSection(Node* page, const char* heading, float y) {
  // Sections are 270 high and stand at 15 and 310, so the lower one ends at 285 and leaves a gap
  // of 25.
  Node* section = place(page, MBasicLayer::create(FrameStyle::cream, 450, 270), {6, y}, {0, 0});
  addHeading(section, heading, 102, 312, 222);
  return place(section, MBasicLayer::create(FrameStyle::paper, 438, 206), {6, 10}, {0, 0});
}

void writeAwards(Node* sheet, const std::vector<std::string>& awards) {
  for (size_t i = 0; i < std::size(awardRows); ++i) {
    const auto& row = awardRows[i];
    write(sheet, row.caption, row.color, {30, row.y}, {0, 0});
    // A row without an award line keeps its bare caption, and surplus lines are dropped. The width
    // left shrinks with awardX, 348 for 78 and 332 for 94, so each award has to end by 426 on the
    // sheet of 438.
    if (i < awards.size()) writeFitted(sheet, awards[i], 426 - row.awardX, ink, {row.awardX, row.y}, {0, 0});
  }
}

void writeRules(Node* sheet, const Timetable& timetable) {
  const ClockTime opens(timetable.getStartTime()), closes(timetable.getEndTime());
  const std::string rules = "每天早上" + std::to_string(opens.hour) + "点准时开启活动，玩家需抢占16个名额中的一个，在" +
                            std::to_string(closes.hour) + "点" + std::to_string(closes.minute) +
                            "分前获得名额的玩家可进行后续的比赛，从16名玩家中角逐出前三名进行排名，"
                            "所有参与的玩家都可获得丰厚的奖励。";
  const auto addText = [&](const std::string& text, float top, Color color, bool indented) {
    auto* label = CCLabelSTF::labelWithString(text, {textWidth, 4}, {0, 0}, bold, 16, false, indented);
    place(sheet, label, {30, top}, {0, 1})->setColor(color);
  };
  addText(rules, 185, ink, true);
  addText("注意：获得当日淘汰赛资格的玩家，两日之内不可再继续参与活动。", 66, crimson, false);
}

}  // namespace

MatchIntroduceLayer::MatchIntroduceLayer(Node* arenaScreen) : Page(arenaScreen) {
  const auto* model = MatchLogic::getInstance();
  Node* page = place(this, MBasicLayer::create(FrameStyle::bronze, 462, 590), {9, 92}, {0, 0}, -1);
  writeAwards(addSection(page, "match/BW_ui_txt_11.png", 310), model->getAwardLines());
  writeRules(addSection(page, "match/BW_ui_txt_12.png", 15), model->getTimetable());
}
