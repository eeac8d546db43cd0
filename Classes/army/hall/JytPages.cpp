/*
 * Lays out the ground that the hall's pages stand on, the titles and rows of member lists, and two
 * pages. The member page tells its list how many rows there are, and the list calls addRow back
 * with an index, which is looked up in ArmyLogic at that moment. The leaving page reads no model:
 * the tab given to its constructor settles the pictures, the caption and the owner's method behind
 * the button.
 */
#include "army/hall/JytPages.h"

#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "data/Player.h"
#include "ui/ui.h"

tabBaseView::tabBaseView(int height) {
  setContentSize({460, static_cast<float>(height)});
  panel_ = place(this, CommonPtLayer::create(460, height, "Army/SH_UI_10z.png"), {0, 0}, {0, 0});
}

listTitleView::listTitleView(const Titles& titles) {
  for (const auto& [title, x] : titles) place(this, makeText(title, 20, hallBrown), {x, 15});
}

listTitleView* makeMemberTitles() {
  // 147, 244 and 336 are also the column centres in addMemberRow, so a title and its column have
  // to be moved together.
  return make<listTitleView>(listTitleView::Titles{{"职位", 38}, {"名字", 147}, {"等级", 244}, {"声望", 336}});
}

void addMemberRow(Layer* cell, const MemberInfo& member, FrameStyle frame) {
  place(cell, MBasicLayer::create(frame, 450, 58), {0, 0}, {0, 0});
  const PersonalProperty& standing = member.personalproperty();
  addColumns(cell, 30,
             {{member.postname(), 18, RowText::left, 72, postRed},
              {member.name(), 147, RowText::centred, 100, namePurple},
              {std::to_string(standing.level()), 244, RowText::centred, 70, hallBrown},
              {std::to_string(standing.personalreputationvalue()), 336, RowText::centred, 76, hallBrown, 14}});
}

// --- Members

MembView::MembView(Weak<ProtocalJytView> owner) : delegate_(std::move(owner)) {
  place(this, makeMemberTitles(), {5, 399});
  // Rows are 62 high and their frames 58, which leaves a gap of 4; a height of 392 shows six rows
  // (372) and the edge of a seventh.
  list_ = place(this, make<ArmyList>(Size{450, 392}, 62, std::bind_front(&MembView::addRow, this)), {5, 6});
}

void MembView::updataView() { list_->show(ArmyLogic::getInstance()->myMemberList.size()); }

void MembView::addRow(int index, Layer* cell) {
  const MemberInfo* member = entryAt(ArmyLogic::getInstance()->myMemberList, index);
  if (!member) return;
  const bool isPlayer = member->id() == Player::getInstance()->getIdentity();
  // The player's own row is tested first, so it is gold whatever its online flag says.
  addMemberRow(cell, *member,
               isPlayer             ? FrameStyle::gold
               : member->isonline() ? FrameStyle::copper
                                    : FrameStyle::silver);
  MenuItem* team = makeTeamButton(delegate_.get(), member->id(), member->name(), {402, 30});
  list_->addMenuChild(OwnCCMenu::menuWithItems({team}), index);
}

// --- Leaving

QuitView::QuitView(Weak<ProtocalJytView> owner, HallTab tab) {
  // Any tab but dissolveTab gives the page for quitting.
  const bool dissolves = tab == dissolveTab;
  CommonSprite::addCloudTitle(panel_, 130, 6);
  place(panel_, makePicture(dissolves ? "Army/JYT_ui_txtf_02.png" : "Army/JYT_ui_txtf_03.png"), {230, 418});
  place(panel_, makePicture(dissolves ? "Army/JYT_ui_txtg_01.png" : "Army/JYT_ui_txtg_02.png"), {230, 242});
  const auto leave = tell(owner, dissolves ? &ProtocalJytView::toDismiss : &ProtocalJytView::toQuit);
  place(panel_, Buttons::create(ButtonKind::orange, dissolves ? Caption::dissolveGuild : Caption::quitGuild, leave),
        {230, 8}, {0.5f, 0});
}
