/*
 * Shows the help as a message box inside a layer: the constructor loads the grades, lays out the
 * rules and the table, and puts them into the box. The table is a list that asks this view, as its
 * delegate, for the number, size and content of its rows.
 */
#include "contest/war/WarHelpView.h"

#include "data/tables/ReadGradeConfig.h"
#include "ui/ui.h"

namespace {

constexpr int mostGrades = 1000;  // whatever the table's last row claims

// One nameless type serves both arrays: "at" is the height of a rule but the x of a column head.
constexpr struct {
  const char* text;
  float at;
} rules[] = {{"1.积累一定的“勇名”即可获得对应的军阶头衔", 244},
             {"2.每天根据军阶可领取奖励", 224},
             {"3.“勇名”排行榜每1小时更新一次", 204}},
  columnHeads[] = {{"军阶等级", 58}, {"勇名达到", 178}, {"每日奖励俸禄", 312}};

}  // namespace

WarHelpView::WarHelpView() {
  // Must come before makeTable, whose rows read the grades.
  ReadGradeConfig::getInstance()->createGradeConfig();
  Node* content = makeGround({400, 266});
  for (const auto& [text, y] : rules) place(content, makeText(text, 16), {10, y}, {0, 0});
  place(content, makeTable(), {200, 0}, {0.5f, 0});
  place(content, makeText("附军阶等级表:", 20, yellow), {10, 176}, {0, 0});

  auto* box = make<CommonTipBox>();
  box->setTitle("军阶说明");
  box->setMidLayer(Ref<Node>(content));
  // Removes the whole layer, and the box with it as its child.
  box->setMidBtn(ButtonKind::crimson, Caption::close, {this, [this] { removeFromParent(); }});
  box->stayOpen();
  box->initUI();
  addChild(box);
}

Node* WarHelpView::makeTable() {
  Sprite* frame = makePicture("SH_UI_aban_04d.png");
  for (const auto& [text, x] : columnHeads) place(frame, makeText(text, 20), {x, 172}, {0.5f, 1});
  auto* list = place(frame, make<ShopList>(), {0, 4});
  // With rows 20 high, 140 leaves seven in view; the others are reached by scrolling.
  list->SetListBoxClip({0, 0}, {385, 140});
  // The delegate has to be known before UpdataInf fills the list from it.
  list->setDelegate(this);
  list->UpdataInf();
  return frame;
}

int WarHelpView::getCellCount(ShopList*) {
  // Keeps the count within 0 and the limit: 12 stays 12, -1 becomes 0 and 5000 becomes 1000.
  return std::clamp(ReadGradeConfig::getInstance()->getMaxGrade(), 0, mostGrades);
}

Size WarHelpView::getCellSize(ShopList*) { return {385, 20}; }

void WarHelpView::addCell(int index, Layer* cell, ShopList*) {
  // Rows count from 0 and grades from 1, so row 0 shows grade 1. A grade missing from the table
  // leaves its row blank.
  const GradeConfig* grade = ReadGradeConfig::getInstance()->getGradeConfigByGrade(index + 1);
  if (!grade) return;
  place(cell, makeText(grade->getPinName(), 16, yellow), {24, 0}, {0, 0});
  place(cell, makeText(std::to_string(grade->getNeedCourage()), 16, yellow), {156, 0}, {0, 0});
  place(cell, makeText(std::to_string(grade->getAddSalary()), 16, yellow), {300, 0}, {0, 0});
}
