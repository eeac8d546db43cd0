/*
 * Builds the guild war's questions and news from a title picture and a list of lines. The static
 * functions only choose the words: questions pass through makeDialog with the callback for
 * agreement, news through makeNews without one. Both end in the one constructor, which spreads the
 * lines over the text area and adds the buttons. The dialog is returned without a parent, so the
 * caller has to add it to a node.
 */
#include "army/war/ArmyFightDialogView.h"

#include "army/war/ArmyFightLook.h"
#include "ui/CCLabelSTF.h"
#include "ui/UnaskedPopUp.h"

using std::to_string;
using Dialog = ArmyFightDialogView;

namespace {

constexpr const char* signUpTitle = "Army/JTZ_ui_TXTA_06.png";

Dialog* makeDialog(const std::string& title, const std::vector<Dialog::Line>& lines, Callback<> agreed = {}) {
  return make<Dialog>(title, lines, std::move(agreed));
}

// Unlike a question, news is also handed to holdPopUps, so a new kind of news should be made here
// and not with makeDialog.
Dialog* makeNews(const std::string& title, const std::vector<Dialog::Line>& lines) {
  Dialog* news = makeDialog(title, lines);
  holdPopUps(news);
  return news;
}

// isPrice makes makeRow put the gold picture behind the text; a price of 50 gives the words \"花费：
// 50\" and then the picture.
Dialog::Line priceLine(int price) {
  return {.text = "花费： " + to_string(price), .color = dialogRed, .isPrice = true};
}

Node* makeRow(const Dialog::Line& line) {
  // A price is a text and a picture side by side, so the line's width plays no part. Other lines
  // get a label of that width.
  if (line.isPrice)
    return makeLine({makeText(line.text + " ", line.size, line.color, armyFont), makePicture("SH_UI_obj_02.png")});
  auto* label = CCLabelSTF::labelWithString(line.text, {line.width, 0}, {0.5f, 0}, armyFont, line.size);
  label->setColor(line.color);
  return label;
}

}  // namespace

// --- Questions

Dialog* Dialog::askToSignUp(const std::string& city, Callback<> agreed) {
  return makeDialog(
      signUpTitle,
      {{"确定报名参加【" + shownName(city) + "】争夺战吗？", yellow, 16, 280}, {"需消耗：攻城令X1", dialogRed}},
      agreed);
}

Dialog* Dialog::askToBuyToken(int price, Callback<> agreed) {
  return makeDialog(signUpTitle, {{"攻城令不足无法攻城请购买攻城令", yellow, 16, 280}, priceLine(price)}, agreed);
}

Dialog* Dialog::askToInspire(Inspiration kind, const ArmyFight_InspireInfo& terms, bool tellsFreeUses,
                             Callback<> agreed) {
  const std::string attribute = lookOf(kind).attribute;
  // With an advance of 10 the first line ends in 10%. The order of this vector is the order on the
  // dialog, so the free uses, when told, stand below the price.
  std::vector<Line> lines{
      {"鼓舞后可使军团所有成员" + attribute + "属性提升" + to_string(terms.advance) + "%", yellow, 16, 320},
      priceLine(terms.cost)};
  if (tellsFreeUses) lines.push_back({"剩余免费次数：" + to_string(terms.free), dialogRed});
  return makeDialog("Army/JTZ_ui_TXTA_09.png", lines, agreed);
}

Dialog* Dialog::askToGiveUp(const std::string& city, Callback<> agreed) {
  return makeDialog("Army/JTZ_ui_TXTA_14.png", {{"您确定要放弃【" + shownName(city) + "】占领权吗？", yellow, 16, 280}},
                    agreed);
}

// --- News

Dialog* Dialog::warStarts() {
  // The second line gives only its text and so takes the defaults of Line: yellow, size 16, width
  // 380.
  return makeNews("Army/JTZ_ui_TXTA_13.png", {{"告 急", dialogRed, 18}, {"军团战已开始，请大家抓紧时间攻打据点！"}});
}

Dialog* Dialog::battleOver(bool isWon, int reputation, int pay) {
  std::vector<Line> lines{{isWon ? "战 胜！" : "战 败！", yellow, 24},
                          {isWon ? "恭喜您成功攻下该据点！" : "该据点守卫太强，还需加强实力后再来！"},
                          {"个人声望+" + to_string(reputation), dialogRed},
                          {"个人军饷+" + to_string(pay), dialogRed}};
  // A defeat has five lines and a victory four, so addLines sets them closer together.
  if (!isWon) lines.push_back({"可以通过鼓舞增强自己的能力", dialogPurple});
  return makeNews("Army/JTZ_ui_TXTA_12.png", lines);
}

Dialog* Dialog::cityCaptured(const std::string& guild, const std::string& city) {
  return makeNews("Army/JTZ_ui_TXTA_11.png",
                  {{"恭喜，【" + shownName(guild) + "】成功抢夺【" + shownName(city) + "】占领权！"}});
}

Dialog* Dialog::timeOver() {
  return makeNews("Army/JTZ_ui_TXTA_10.png", {{"争夺时间已到，对方守卫太强，回去练练再来吧！"}});
}

// --- The dialog

Dialog::ArmyFightDialogView(const std::string& title, const std::vector<Line>& lines, Callback<> agreed)
    : ArmyDialog(small, title) {
  // The lines go in before the buttons. agreed is moved away in the next call and cannot be used
  // after it.
  addLines(lines);
  addButtons(ButtonKind::amber, ButtonKind::red, 35, std::move(agreed));
}

// Evenly spread, from the top.
void Dialog::addLines(const std::vector<Line>& lines) {
  Sprite* area = addTextArea();
  const auto [width, height] = area->getContentSize();
  // One more gap than there are lines, so that space is left above the first and below the last.
  // In an area 120 high two lines get a step of 40 and are centred at 80 and 40. The step depends
  // on the number of lines, not on their heights, and an empty list places nothing.
  const float step = height / (lines.size() + 1);
  float y = height;
  for (const Line& line : lines) {
    place(area, makeRow(line), {width / 2, y -= step}, {0.5f, 0.5f});
  }
}
