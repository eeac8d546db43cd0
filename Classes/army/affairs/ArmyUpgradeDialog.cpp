/*
 * Turns upgrade and affair data into coloured lines for one small dialog. The static methods
 * choose the texts and heights, and the constructor lays them out. Given a handler in `agreed`,
 * the dialog has a second button; otherwise a single one closes it.
 */
#include "army/affairs/ArmyUpgradeDialog.h"

#include <algorithm>

#include "army/ArmyLogic.h"

using std::to_string;
using Dialog = ArmyUpgradeDialog;

namespace {

Dialog* aboutUpgrade(const std::vector<Dialog::Line>& lines, Callback<> agreed = {}) {
  return make<Dialog>("Army/NWG_ui_txt_04.png", lines, std::move(agreed));
}

std::string riseTo(const ArmyGroupUpgrade& next) { return "军团等级提升到" + to_string(next.level()) + "级"; }

Dialog::Line costOf(const ArmyGroupUpgrade& next) {
  return {58, dialogRed, "花费：" + to_string(next.upgradearmypayvalue()) + "军费"};
}

}  // namespace

std::string Dialog::missingBuildValue(const ArmyGroupUpgrade& next, int buildValue) {
  // Widened to 64 bits before subtracting, so the difference can't overflow. 500 needed and 380
  // built leave 120; with 620 built the result is 0, not -120.
  return riseTo(next) + "还需建设度" + to_string(std::max<int64_t>(int64_t{next.upgradebuildvalue()} - buildValue, 0));
}

Dialog* Dialog::notYet(const ArmyGroupUpgrade& next, int buildValue) {
  return aboutUpgrade({{112, yellow, missingBuildValue(next, buildValue)}, costOf(next)});
}

Dialog* Dialog::askToUpgrade(const ArmyGroupUpgrade& next, Callback<> agreed) {
  return aboutUpgrade({{112, yellow, riseTo(next)}, costOf(next)}, std::move(agreed));
}

Dialog* Dialog::upgraded(const ArmyLogic& before) {
  const ArmyGroupUpgrade& reached = before.oldArmyUpgrade;
  std::vector<Line> lines{
      {130, yellow, riseTo(reached)},
      {92, dialogRed, "等级" + to_string(before.oldArmyLevel) + "->" + to_string(reached.level())},
      {68, dialogRed, "军团人数" + to_string(before.oldTotalNums) + "->" + to_string(reached.membernums())}};
  // The new affair is found by id and must still be marked closed, so `before` has to hold the
  // list from before the upgrade's reply. With an openinternalid of 0 or less, none is announced.
  const auto opened = std::ranges::find_if(before.internalList, [&](const ArmyGroupInternal& affair) {
    return reached.openinternalid() > 0 && affair.id() == reached.openinternalid() && !affair.isopen();
  });
  if (opened != before.internalList.end() && !opened->name().empty())
    lines.push_back({29, dialogPurple, "军团增加内政：" + shownName(opened->name())});
  return aboutUpgrade(lines);
}

Dialog* Dialog::affairDone(const ArmyGroupInternal& affair) {
  std::vector<Line> lines{{102, dialogRed, "个人声望+" + to_string(affair.addreputation())},
                          {80, dialogRed, "个人军饷+" + to_string(affair.addpayvalue())},
                          {54, dialogRed, "军团建设度+" + to_string(affair.addbuildvalue())}};
  // Last in the vector but highest on the panel: a line's place comes from its y, not from its
  // order.
  if (!affair.name().empty()) lines.push_back({135, yellow, "您进行了" + shownName(affair.name())});
  return make<Dialog>("Army/NWG_ui_txt_05.png", lines, nullptr);
}

Dialog::ArmyUpgradeDialog(const std::string& title, const std::vector<Line>& lines, Callback<> agreed)
    : ArmyDialog(small, title) {
  Sprite* area = addTextArea();
  // Centred on the area's width of 400; 380 leaves at least 10 free on either side.
  for (const Line& line : lines)
    fitWidth(place(area, makeText(line.text, 18, line.color, armyFont), {200, line.y}, {0.5f, 0}), 380);
  addButtons(ButtonKind::crimson, ButtonKind::crimson, 48, std::move(agreed));
}
