/*
 * Draws the rows of the message box from private copies of the lists. MessageList::show copies one
 * list out of MessageLogic and sets the row count; ShowItems then fills a row by its index, in the
 * way the shown tab asks for. Presses of a row's button go out through Delegate, with an attack's
 * id or a whole award. After a change in the model, show has to run again before the rows can
 * differ.
 */
#include "message/MessageList.h"

#include "app/NumberTexts.h"
#include "app/TextTools.h"
#include "contest/ReadPatternConfig.h"
#include "ui/ui.h"

namespace {

constexpr Size window{432, 515};
constexpr float rowHeight = 144;
constexpr Color brown{81, 43, 17};
constexpr size_t mostBytes = 139, mostNoteBytes = 210, mostNameBytes = 30;

Label* write(Layer* row, const std::string& text, float size, Vec2 position, Vec2 anchor = {0, 0}) {
  return place(row, makeText(text, size, brown, bold), position, anchor);
}

void writeWords(Layer* row, const std::string& text, float width, float size, Vec2 position, Vec2 anchor) {
  place(row, CCLabelSTF::labelWithString(text, {width, 8}, {0, 0}, bold, size), position, anchor)->setColor(brown);
}

std::string unknown(int status) { return "do not have the status " + std::to_string(status); }

// The text depends on type and status together: type 1 with status 2 tells of an attack that was
// beaten off and names the chip, any other type with status 2 of a beaten counterattack without
// naming it. A chip without a config leaves its name empty.
std::string whatHappened(const PlunderLog& attack) {
  constexpr int attacked = 1;
  enum { tookTheChip = 1, wasBeaten, leftWithout };
  const ChipConfig* config = ReadPatternConfig::getInstance()->getChipConfigById(attack.chipid());
  const std::string chip = config ? config->getChipName() : "";
  const bool isAttack = attack.type() == attacked;
  switch (attack.status()) {
    case tookTheChip:
      return (isAttack ? "趁我军不备，偷袭我军，抢走了" : "反击我军，从我军抢走了") + chip;
    case wasBeaten:
      return isAttack ? "趁我军不备，偷袭我军欲抢夺" + chip + "。我方部将个个神勇，打得对方落荒而逃。"
                      : "反击我军，但我方部将英勇无畏，将其打得落花流水。";
    case leftWithout:
      return (isAttack ? "趁我军不备，成功偷袭我军，但我军保住了" : "反击我军，我军虽败但保住了") + chip;
    default:
      return unknown(attack.status());
  }
}

// Types count from 1, so type 2 takes pictures[1]. Anything outside 1 to 3, such as 0 or 4, gets
// the last picture instead of an index beyond the table.
const char* awardPicture(int type) {
  constexpr const char* pictures[] = {"props/D_liwu_01.png", "props/D_yuanbao_01.png", "props/D_yinbi_01.png"};
  return type >= 1 && type <= 3 ? pictures[type - 1] : "props/D_fenglu_01.png";
}

}  // namespace

MessageList::MessageList() { SetListBoxClip({0, 0}, {window.width, window.height}); }

// The copies are renewed before SetListBoxInf, so that the row count and what ShowItems reads by
// index agree. A list that has not come leaves both copies empty and counts 0 rows.
void MessageList::show(int tab) {
  const auto* box = MessageLogic::getInstance();
  tab_ = tab;
  attacks_.clear();
  messages_.clear();
  if (tab == plunderTab && box->isKnown(tab))
    attacks_ = *box->getPlunderLog();
  else if (box->isKnown(tab))
    messages_ = *box->getMessages(tab);
  SetListBoxInf(vertical, box->getCount(tab), rowHeight);
}

void MessageList::ShowItems(int index, Layer* item) {
  place(item, makePicture("Team/ZR_ui_ban_05.png"), {0, 0}, {0, 0});
  if (tab_ == plunderTab) return showAttack(attacks_.at(index), index, item);
  const Msg& message = messages_.at(index);
  if (tab_ == receivedTab) return showAward(message, index, item);
  writeWords(item, beginningOf(message.content(), mostNoteBytes), 390, 16, {26, 88}, {0, 0.5f});
  write(item, ageOf(message.optime()), 14, {26, 20});
}

void MessageList::showAttack(const PlunderLog& attack, int index, Layer* item) {
  Sprite* frame = place(item, makePicture("SH_UI_05.png"), {24, 54}, {0, 0});
  frame->setScale(0.8f);
  if (!attack.headimg().empty())
    placeInMiddle(frame, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(attack.headimg(), "generals"));
  write(item, "Lv." + std::to_string(attack.lv()), 18, {58, 26}, {0.5f, 0});
  // Cut to 30 bytes and put on one line first, since the name may have any length and hold line
  // breaks.
  fitWidth(write(item, oneLine(beginningOf(attack.playername(), mostNameBytes)), 18, {111, 106}), 290);
  writeWords(item, whatHappened(attack), 300, 14, {111, 107}, {0, 1});
  write(item, ageOf(attack.optime()), 14, {111, 28});
  // MessageLogic::setAnswered clears isbeatback, so the button is gone once show has run again.
  // The callback keeps the id, not a reference into attacks_, which show empties.
  if (attack.type() == 1 && attack.isbeatback())
    addButton("message/QB_ui_txt_04.png", index, {this, [this, id = attack.plogid()] {
                                                    if (Delegate) Delegate->fightBackClikCallback(id);
                                                  }});
}

void MessageList::showAward(const Msg& message, int index, Layer* item) {
  place(item, makePicture(awardPicture(message.icontype())), {24, 54}, {0, 0})->setScale(0.8f);
  const std::string words = message.content().empty() ? unknown(1) : beginningOf(message.content(), mostBytes);
  writeWords(item, words, 290, 14, {111, 126}, {0, 1});
  write(item, ageOf(message.optime()), 14, {111, 28});
  // Holds a copy of the award because show clears messages_. The whole message is needed:
  // deleteOneReceiveMsg compares both its id and its type.
  addButton("message/QB_ui_txt_05.png", index, {this, [this, award = message] {
                                                  if (Delegate) Delegate->receiveClikCallback(award);
                                                }});
}

void MessageList::addButton(const char* caption, int index, Callback<> pressed) {
  auto* button = Buttons::create("SH_UI_29.png", "SH_UI_29a.png", {this, pressed});
  button->addCaption(caption);
  button->setPosition(364, 36);
  addMenuChild(button, index);
}
