/*
 * Builds the chat screen and turns each Msg into a row of portrait, bubble, header and words.
 * updateView adds the newest rows from ChatLogic at the lower end of the history, then lets
 * showSysMsg put up a system message that has not been seen. What the player taps or sends goes to
 * Delegate; the screen itself changes neither the channel nor the lines. The arrows follow
 * ChatLogic's channel, so the owner must have switched it before showChannel runs.
 */
#include "message/ChatView.h"

#include "app/GlobalTime.h"
#include "app/TextTools.h"
#include "data/Player.h"
#include "message/ChatLogic.h"
#include "message/popBox.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

constexpr Vec2 historyPosition{16, 70};
constexpr Size historySize{432, 660};
constexpr float gap = 10;

// A bubble: name, level and time in its first line, below them what was said.
constexpr float nameSize = 20, levelSize = 18, textSize = 22, space = 20;
constexpr float mostNameWidth = 140, mostTextWidth = 290, leastHeight = 100, headWidth = 85;
constexpr size_t mostNameBytes = 30, mostBytes = 240, mostSysMsgBytes = 300;
constexpr Color nameColors[] = {{200, 47, 61}, {11, 117, 161}}, levelColor{190, 61, 74}, textColor{71, 71, 71};
constexpr const char* font = "Arial";

std::string hourAndMinute(int64_t time) {
  const tm* clock = GlobalTime::transformDateAndTime(time);
  char text[16];
  snprintf(text, sizeof text, "%02d:%02d", clock->tm_hour, clock->tm_min);
  return text;
}

// What a player wrote: line breaks that he typed as "\n" are no line breaks.
CCLabelSTF* makeWords(const std::string& words, float width) {
  auto* label = make<CCLabelSTF>();
  label->setTransMeanCharN(0);
  label->InitLabel(words, {width, 4}, {0, 0}, font, textSize);
  label->setColor(textColor);
  return label;
}

Node* makeHead(const Msg& line) {
  constexpr int general = 1, usualStar = 3;
  const auto* pictures = CardsUpdateLoad::getInstance();
  Sprite* frame = pictures->getSpriteOfHeadByStar(line.has_headimgstar() ? line.headimgstar() : usualStar, general);
  if (!line.headimg().empty()) placeInMiddle(frame, pictures->getSpriteFromWriteablePath(line.headimg(), "generals"));
  return frame;
}

}  // namespace

ChatView::ChatView() {
  hideNotices(this);
  background_ = place(this, makePicture("chat/ZJ_BG_01.png"), {0, 0}, {0, 0});
  history_ = place(background_, make<CCLayerScrollForChat>(), historyPosition);
  history_->initWithParam(historySize, 1);
  history_->getContainer();
  history_->setContentSize(historySize.width, 0);
  addTopBar();
  addBottomBar();
  // Needs the arrows that addTopBar has made; until then both pointers are null.
  showChannel();
}

void ChatView::addTopBar() {
  topBar_ = place(this, makePicture("chat/ZJ_UI_ban_01.png"), {0, static_cast<float>(VarnelScreenHeight)}, {0, 1});
  const float width = topBar_->getContentSize().width;
  place(topBar_, Buttons::create(ButtonKind::red, Caption::chatBack, {this, &ChatView::exitClick}), {0, 0}, {0, 0});
  arrows_[worldChat] = addTab("SH_UI_26", "chat/ZJ_UI_txt_02.png", worldChat, {238, 0}, {0, 0});
  arrows_[armyChat] = addTab("SH_UI_29", "chat/ZJ_UI_txt_03.png", armyChat, {width - 4, 0}, {1, 0});
}

// The frame name gives both pictures of the button: SH_UI_26 becomes SH_UI_26.png and
// SH_UI_26a.png. What comes back is the arrow, not the tab, since showChannel turns it over later.
Sprite* ChatView::addTab(const char* frame, const char* title, int channel, Vec2 position, Vec2 anchor) {
  const std::string name = frame;
  auto* tab = Buttons::create(name + ".png", name + "a.png", {this, [this, channel] { chooseChannel(channel); }});
  place(topBar_, tab, position, anchor);
  const Size size = tab->getContentSize();
  place(tab, makePicture(title), {14, size.height / 2}, {0, 0.5f});
  return place(tab, makePicture("chat/ZJ_UI_txt_03A.png"), {size.width - 14, size.height / 2}, {1, 0.5f});
}

void ChatView::addBottomBar() {
  bottomBar_ = place(this, makePicture("chat/ZJ_UI_ban_01.png"), {0, 0}, {0, 0});
  input_ = ChatInputTTF::textFieldWithPlaceHolder(" 输入文字，不超过40个字", font, 24);
  input_->setColor({59, 59, 100});
  input_->setLimitNum(40);
  input_->setBgNode(bottomBar_);
  input_->setNotifyBg(this);
  input_->setNotifyDelegate(this);
  inputBox_ = place(bottomBar_, InputSprite::create(input_, "chat/ZJ_UI_ban_02.png"), {4, 4}, {0, 0});
  place(bottomBar_, Buttons::create(ButtonKind::green, Caption::chatSend, {this, &ChatView::sendClick}),
        {bottomBar_->getContentSize().width - 4, 0}, {1, 0});
}

// Runs however the screen goes away, so the owner hears of it even when exitClick had no part in
// it.
void ChatView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->chatViewDismiss();
}

// --- The lines

// New lines come to stand at the lower end; the older ones make room.
void ChatView::updateView(int added) {
  const auto* chat = ChatLogic::getInstance();
  Node* lines = history_->getContainer();
  const int contentHeight = static_cast<int>(lines->getContentSize().height);
  // The new lines are the last ones of the reply, and no more rows are built than the history
  // keeps: with 5 lines of which 2 are new, i runs over 3 and 4. The caller must not pass more
  // than getChatCount(), or i could start below zero.
  const int count = chat->getChatCount(), shown = std::min(added, CCLayerScrollForChat::keptMessages);
  int height = 0;
  for (int i = count - shown; i < count; ++i) {
    Node* line = place(lines, genWordPop(chat->getChatInfo(i)), {0, -height - gap}, {0, 1});
    height += static_cast<int>(line->getContentSize().height);
  }
  // The new rows were hung below zero; now old and new are lifted together. Two new rows of 100
  // start at -10 and -110; lifted by 200 they stand at 190 and 90.
  for (Node* line : lines->getChildren()) line->setPosition(line->getPosition() + Vec2(0, height));
  showSysMsg();
  // Tested only here, so that a system message appears even when no line is new.
  if (height == 0) return;
  history_->setContentSize_NoSkip(static_cast<int>(historySize.width), contentHeight + height);
  history_->moveAdd(Vec2(0, height));
}

Node* ChatView::genWordPop(const Msg& line) {
  const bool isOwn = line.userid() == Player::getInstance()->getIdentity();
  const int colors = bubbles_++ % 2;

  auto* name = makeText(oneLine(beginningOf(line.nickname(), mostNameBytes)), nameSize, nameColors[colors], font);
  fitWidth(name, mostNameWidth);
  std::vector<Label*> header{name, makeText("LV." + std::to_string(line.lv()), levelSize, levelColor, font)};
  if (ChatLogic::getInstance()->getChatType() == armyChat)
    header.push_back(makeText(hourAndMinute(line.optime()), levelSize, textColor, font));
  float headerWidth = 0;
  // Each part takes its width, rounded up, plus 20: a name of 100 and a level of 45 make 185.
  for (const Label* part : header) headerWidth += std::ceil(part->boundingBox().width) + space;

  // Only the first 240 bytes are measured and laid out, however long the line is.
  const std::string words = oneLine(beginningOf(line.content(), mostBytes));
  const float wordsWidth = std::ceil(Label::textWidth(words, font, textSize));
  // At least as wide as the header, at most 290: under a header of 185, words of 100 get 185 and
  // words of 500 get 290.
  Node* text = makeWords(words, std::min(std::max(wordsWidth, headerWidth), mostTextWidth));
  const float nameHeight = name->getContentSize().height;
  // The 25 is 15 above the name and 10 between name and words; the last 15 lies below the words. A
  // name 24 high and words 27 high make 91, which is raised to 100.
  const float height = std::max(leastHeight, std::trunc(nameHeight + 25 + text->getContentSize().height + 15));
  const float roomBesideHead = historySize.width - headWidth;
  // With a header of 185 and a label as wide, this gives 225 + 20 = 245, less than the 347 that
  // the portrait's column leaves.
  const float width = std::min(std::max(headerWidth + 40, text->getContentSize().width + 36) + 20, roomBesideHead);

  auto* row = make<Layer>();
  row->setContentSize({historySize.width, height});
  auto* bubble = make<popBox>(isOwn ? popBox::right : popBox::left, colors, width, height);
  // An own bubble moves left by its width from 347, where the portrait's column begins: one of 245
  // is placed at 102. The others are placed at 85.
  place(row, bubble, {isOwn ? roomBesideHead - width : headWidth, 10});
  if (isOwn)
    place(row, makeHead(line), {historySize.width, height}, {1, 1});
  else
    place(row, makeHead(line), {0, height + 5}, {0, 1});

  float x = isOwn ? 20 : 35;
  place(bubble, text, {x, height - nameHeight - 25}, {0, 1});
  for (Label* part : header) {
    place(bubble, part, {x, height - 15 - nameHeight}, {0, 0});
    x += std::ceil(part->boundingBox().width) + space;
  }
  return row;
}

// The newest system message stands below the history until the next one comes.
void ChatView::showSysMsg() {
  auto* chat = ChatLogic::getInstance();
  const Msg* message = chat->getChatSysMsg();
  if (!message || chat->getSysMsgIsShowAlready(message->msgid())) return;
  chat->setSysMsgIsShow(message->msgid());
  if (sysMsgBox_) sysMsgBox_->removeFromParent();
  sysMsgBox_ = place(background_, genSysMsgWordPop(beginningOf(message->content(), mostSysMsgBytes)),
                     {VarnelScreenWidth / 2.f, historyPosition.y}, {0.5f, 0});
  // Comes after the box is built, as message points into what this call clears.
  chat->resetChatSysMsg();
  // A strip 60 high leaves 660 - 60 - 10 = 590 for the history.
  history_->resetClipAndPos(historyPosition, historySize.height,
                            historySize.height - sysMsgBox_->getContentSize().height - gap);
}

Node* ChatView::genSysMsgWordPop(const std::string& words) {
  auto* text = CCLabelSTF::labelWithString(words, {330, 4}, {0, 0}, font, 16);
  text->setColor(yellow);
  Sprite* ground = makePicture("generalSelect/XJ_ui_fban_05.png");
  const float usual = ground->getContentSize().height;
  // The ground is stretched only when the words need more: for a picture 40 high and words 50 high
  // the height is 70 and the scale 1.75.
  const float height = std::max(usual, text->getContentSize().height + 20);
  ground->setScaleY(height / usual);
  auto* box = make<Layer>();
  box->setContentSize({static_cast<float>(VarnelScreenWidth), height + 4});
  placeInMiddle(box, ground);
  place(box, text, Rect({0, 0}, box->getContentSize()).center(), {0.5f, 0.5f});
  return box;
}

// --- Writing

// While the keyboard is open the bar to write in stands at the top.
void ChatView::notifyChange(int state) { topBar_->setVisible(state > 2); }

bool ChatView::touchBegan(const Touch& touch) {
  if (!isVisible()) return false;
  if (inputBox_->contains(touch.position)) {
    inputBox_->openIme();
    topBar_->setVisible(false);
  } else {
    closeKeyboard();
  }
  return true;
}

void ChatView::closeKeyboard() {
  inputBox_->closeIme();
  topBar_->setVisible(true);
}

void ChatView::sendClick() {
  closeKeyboard();
  // The field keeps its text here; the owner can empty it through clearInputText.
  if (Delegate && !input_->getTyped().empty()) Delegate->chatSend(input_->getTyped());
}

// --- The top bar

void ChatView::exitClick() {
  // The owner is told first, because removeFromParent may destroy this screen together with
  // Delegate.
  if (Delegate) Delegate->exitChatView();
  removeFromParent();
}

void ChatView::chooseChannel(int channel) {
  if (ChatLogic::getInstance()->getChatType() == channel) return;
  // The old rows go before the owner is told, so that lines of the new channel don't land among
  // them.
  history_->getContainer()->removeAllChildren();
  history_->setContentSize(historySize.width, 0);
  if (Delegate) Delegate->chatChannel(channel);
  showChannel();
}

void ChatView::showChannel() {
  const int channel = ChatLogic::getInstance()->getChatType();
  for (const int i : {worldChat, armyChat}) arrows_[i]->setFlipY(i != channel);
}
