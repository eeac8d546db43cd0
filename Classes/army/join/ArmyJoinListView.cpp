/*
 * Draws the guild directory and, for a player who may found a guild, the form above it.
 * ArmyDirectoryView lays out the shared part (search line, list, two notices for an empty list)
 * and reads what it shows from ArmyLogic, so updateView has to follow a change of that data. Taps
 * leave through the weak delegate, and text typed into an ArmyInputLine is put back by the
 * updataInput methods. The two derived screens choose the list's height and the caption of its
 * rows, then place their own way out on the same panel.
 */
#include "army/join/ArmyJoinListView.h"

#include "app/NumberTexts.h"
#include "app/TextTools.h"
#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "ui/ui.h"

// Looks like a text field; a tap opens the device's input box. Placed by its lower left corner.
class ArmyInputLine : public Node {
 public:
  // The placeholder and the content are two labels of one look, both handed to CommonInputSprite.
  // The whole line is a menu item, so a tap anywhere on the picture counts.
  ArmyInputLine(const char* picture, const char* placeholder, Color color, Weak<ProtocolArmyDirectory> owner,
                ArmyInput field)
      : content_(makeText("", 18, color, armyFont)) {
    line_ = CommonInputSprite::create(makePicture(picture), content_, makeText(placeholder, 18, color, armyFont));
    auto* item = make<MenuItemSprite>(line_);
    item->setAnchorPoint({0, 0});
    // getText() runs at the tap, not here, so the input box is opened with what the line holds by
    // then. tell() only builds the callback; the trailing () calls it at once.
    item->onTap({this, [=, this] { tell(owner, &ProtocolArmyDirectory::showJytInput, field, getText())(); }});
    addChild(OwnCCMenu::menuWithItems({item}));
  }
  std::string getText() const { return CommonInputSprite::getInputContent(line_); }
  void setText(const std::string& text) {
    // The text is brought to one line first, since the picture has room for no more.
    CommonInputSprite::setInputContent(line_, oneLine(text));
    // Undoes the scale that an earlier, longer text may have left; without this a short name after
    // a long one could stay small. The 20 taken off the width keeps the text clear of the
    // picture's edges.
    content_->setScale(1);
    fitWidth(content_, line_->getContentSize().width - 20);
  }

 private:
  // Kept beside line_ because setText has to scale the label itself, not the picture around it.
  Label* content_;
  Sprite* line_;
};

// Returns the panel, not the screen, so callers place their parts relative to the panel's corner,
// which lies at 6, 6. The panel is 684 high; what is placed at 692 or 695 therefore stands just
// above its upper edge.
Node* addDirectoryPanel(Node* screen) {
  return place(screen, CommonPtLayer::create(468, 684, "find/SH_UI_08.png", 0.7f), {6, 6}, {0, 0});
}

// --- The list

ArmyDirectoryView::ArmyDirectoryView(ProtocolArmyDirectory* owner, int listHeight, const char* rowCaption)
    : delegate_(owner), panel_(addDirectoryPanel(this)), rowCaption_(rowCaption) {
  place(panel_, makePicture("Army/CJ_ui_alogo_01.png"), {234, 695}, {0.5f, 0});
  auto* frame = place(panel_, MBasicLayer::create(FrameStyle::cream, 458, listHeight), {5, 8}, {0, 0});
  // The parts of the frame are measured down from its top, so one constructor serves both heights.
  // The search line, for example, lies at 616 in a frame of 668 and at 474 in one of 526, and the
  // list below it gets 606 or 464.
  const float top = listHeight;

  search_ = make<ArmyInputLine>("Army/CJ_ui_ban_02.png", "搜索军团名称", Color{0, 0, 0}, delegate_, ArmyInput::search);
  place(frame, search_, {28, top - 52});
  // The text is read when the button is tapped; taken here it would be the empty text of a new
  // line.
  const auto search = [this] { tell(delegate_, &ProtocolArmyDirectory::searchArmyClick, search_->getText())(); };
  place(frame, Buttons::create(ButtonKind::smallGreen, Caption::search, {this, search}), {338, top - 53}, {0, 0});

  // Both notices share one spot, which works because updateView shows at most one of them. The
  // second is a bare node, so that its picture and its button appear and vanish together.
  noGuilds_ = place(frame, makePicture("Army/CJ_ui_txt_d02.png"), {229, top - 304}, {0.5f, 0});
  nothingFound_ = place(frame, make<Node>(), {229, top - 304});
  place(nothingFound_, makePicture("Army/CJ_ui_txt_d01.png"), {0, 0}, {0.5f, 0});
  place(nothingFound_,
        Buttons::create(ButtonKind::orange, Caption::otherGuilds,
                        tell(delegate_, &ProtocolArmyDirectory::refreshArmyClick)),
        {0, -62}, {0.5f, 0});

  // A row takes 120 while the ground drawn by addRow is 112 high, which leaves a gap of 8 between
  // guilds.
  guildList_ = make<ArmyList>(Size{446, top - 62}, 120, std::bind_front(&ArmyDirectoryView::addRow, this));
  place(frame, guildList_, {6, 6});
  // Has to come last: it uses both notices and the list without checking them.
  updateView();
}

void ArmyDirectoryView::updateView() {
  const auto* logic = ArmyLogic::getInstance();
  // An empty list has two meanings, told apart by IsSearchClick: there are no guilds to show, or
  // the search has matched none. Only the second offers the button back to other guilds.
  noGuilds_->setVisible(logic->joinArmyList.empty() && !logic->IsSearchClick);
  nothingFound_->setVisible(logic->joinArmyList.empty() && logic->IsSearchClick);
  // joinHasMore counts as one extra row. With 20 guilds and more to come the list gets 21 rows,
  // and index 20, for which there is no guild, becomes the button.
  guildList_->show(logic->joinArmyList.size() + logic->joinHasMore);
}

void ArmyDirectoryView::updataInputSearchNameContent(const std::string& text) { search_->setText(text); }

// The row after the last guild fetches more.
void ArmyDirectoryView::addRow(int index, Layer* cell) {
  // Null past the end of the list, which is how the extra row counted by updateView is recognised.
  const ArmyGroup* guild = entryAt(ArmyLogic::getInstance()->joinArmyList, index);
  if (!guild) {
    MenuItem* more = makeRowButton("CardStrenglen/SH_UI_22.png", "CardStrenglen/SH_UI_22a.png", {223, 0},
                                   tell(delegate_, &ProtocolArmyDirectory::moreBtnClikCallback));
    more->setAnchorPoint({0.5f, 0});
    return guildList_->addMenuChild(OwnCCMenu::menuWithItems({more}), index);
  }
  place(cell, MBasicLayer::create(FrameStyle::copper, 446, 112), {0, 0}, {0, 0});
  place(cell, NetSprite::create(guild->badge().name()), {20, 10}, {0, 0});
  // Lines start at 126 and are fitted into 198, so they end at 324 at the latest and leave room
  // for the button at 378.
  const auto addLine = [cell](float y, const std::string& text) {
    fitWidth(place(cell, makeText(text, 16, armySlate, armyFont), {126, y}, {0, 0}), 198);
  };
  // Each line has a fixed height of its own. A guild without a name or a commander leaves that
  // line blank, and the others do not move up.
  if (!guild->name().empty()) addLine(78, "军团名称：" + shownName(guild->name()));
  if (!guild->commandername().empty()) addLine(57, "团长名称：" + shownName(guild->commandername()));
  if (guild->has_armygroupproperty()) {
    const ArmyGroupProperty& figures = guild->armygroupproperty();
    addLine(36, "军团等级：" + std::to_string(figures.levelvalue()));
    addLine(15, "军团人数：" + fraction(figures.currentnums(), figures.totalnums()));
  }
  MenuItem* look =
      makeActionButton(rowCaption_, {378, 56}, tell(delegate_, &ProtocolArmyDirectory::lookArmyClick, *guild));
  guildList_->addMenuChild(OwnCCMenu::menuWithItems({look}), index);
}

// The list's frame begins at 8 and is 668 high, so it ends at 676 and fills the panel of 684. This
// screen closes itself, while the one with the form leaves that to the delegate.
ArmyWorldListView::ArmyWorldListView(ProtocolArmyDirectory* owner)
    : ArmyDirectoryView(owner, 668, "Army/NCJ_txt_02.png") {
  place(panel_, Buttons::create(ButtonKind::red, Caption::arenaBack, {this, &ArmyScreen::close}), {6, 692}, {0, 0});
}

// --- The form for founding

ArmyJoinListView::ArmyJoinListView(ProtocolArmyDirectory* owner)
    : ArmyDirectoryView(owner, 526, "Army/CJ_ui_txt_a02.png") {
  place(panel_,
        Buttons::create(ButtonKind::red, Caption::arenaLeave,
                        tell(delegate_, &ProtocolArmyDirectory::exitArmyJoinListView)),
        {6, 692}, {0, 0});
  // The list's frame here ends at 8 + 526 = 534. This one begins at 540 and ends at 676, the same
  // upper edge as the list has on the screen without a form. A change to one height needs the
  // other changed with it.
  auto* frame = place(panel_, MBasicLayer::create(FrameStyle::cream, 458, 136), {5, 540}, {0, 0});
  form_ = place(frame, MBasicLayer::create(FrameStyle::gold, 444, 120), {7, 8}, {0, 0});
  // form_ must be set before this call and the next, as both place their parts on it.
  refreshSelectBadge();
  addConditions();
  name_ = make<ArmyInputLine>("Army/CJ_ui_ban_01.png", "输入军团名称", white, delegate_, ArmyInput::guildName);
  place(form_, name_, {122, 69});
  const auto create = [this] { tell(delegate_, &ProtocolArmyDirectory::createArmyClick, name_->getText())(); };
  place(form_, Buttons::create(ButtonKind::smallGreen, Caption::found, {this, create}), {329, 65}, {0, 0});
}

// Builds the badge button anew from ArmyLogic's current badge, so it serves the first drawing as
// well as a later choice. On the first call badge_ is still empty and there is nothing to remove.
void ArmyJoinListView::refreshSelectBadge() {
  if (badge_) badge_->removeFromParent();
  const Badge* badge = ArmyLogic::getInstance()->getCurBadge();
  // A badge without a name has no picture to load, so it is treated like no badge: the button then
  // shows the stock icon with a caption over it.
  const bool isChosen = badge && !badge->name().empty();
  auto* item = make<MenuItemSprite>(NetSprite::create(isChosen ? badge->name() : "Army/CJ_ui_icon_01.png"));
  item->onTap(tell(delegate_, &ProtocolArmyDirectory::selectBadgeClick));
  item->setAnchorPoint({0, 0});
  if (!isChosen) placeInMiddle(item, makePicture("Army/CJ_ui_icon_txt01.png"), 1);
  badge_ = place(form_, OwnCCMenu::menuWithItems({item}), {17, 15});
}

void ArmyJoinListView::addConditions() {
  Sprite* banner = place(form_, makePicture("Army/CJ_ui_ban_02.png"), {123, 22}, {0, 0});
  const auto& condition = ArmyLogic::getInstance()->createCondition;
  // Without conditions the banner stays empty; the form can be used all the same.
  if (!condition) return;
  using std::to_string;
  const auto text = [](const std::string& words) -> Node* { return makeText(words, 18, armySlate, armyFont); };
  Node* line = makeLine({text("角色等级≥" + to_string(condition->level())),
                         text("," + shortAmount(condition->silver(), 10001)), makePicture("SH_UI_obj_01.png"),
                         text("," + to_string(condition->ingot())), makePicture("SH_UI_obj_02.png")});
  // The line starts 15 from the left and may be 22 narrower than the banner, so at least 7 stay
  // free on the right.
  fitWidth(place(banner, line, {15, banner->getContentSize().height / 2}), banner->getContentSize().width - 22);
}

void ArmyJoinListView::updataInputNameContent(const std::string& text) { name_->setText(text); }
