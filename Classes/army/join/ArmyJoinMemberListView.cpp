/*
 * Builds the screen of one guild from data handed to the constructor; nothing is fetched here. The
 * constructor stacks the parts on the directory's panel: the guild's figures at the bottom, the
 * member table above them, the manifesto on top. The table's rows are made by addRow from
 * members_, which is why the members are kept while the guild is not. Joining goes out through the
 * weak delegate, and each row has a team button made with that same delegate.
 */
#include "army/join/ArmyJoinMemberListView.h"

#include "army/ArmyCommonView.h"
#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "army/join/ArmyJoinListView.h"
#include "ui/ui.h"

ArmyJoinMemberListView::ArmyJoinMemberListView(ProtocolArmyDirectory* owner, const ArmyGroup& guild,
                                               std::vector<MemberInfo> members, bool mayJoin)
    : delegate_(owner), members_(std::move(members)) {
  Node* panel = addDirectoryPanel(this);
  addManifesto(panel, guild.manifesto());
  addMembers(panel);
  place(panel, make<ArmyCommonView>(guild), {6, 6}, {0, 0});
  place(panel, Buttons::create(ButtonKind::red, Caption::arenaBack, {this, &ArmyScreen::close}), {6, 692}, {0, 0});
  // All that follows is the join button, so anything meant for every visitor has to be placed
  // above this line.
  if (!mayJoin) return;
  place(panel,
        Buttons::create(ButtonKind::orange, Caption::joinGuild,
                        tell(delegate_, &ProtocolArmyDirectory::realJoinArmyClick, guild.id())),
        {462, 692}, {1, 0});
}

void ArmyJoinMemberListView::addManifesto(Node* panel, const std::string& text) {
  // The two ornaments stand 117 to either side of 229, the middle of the frame of 458, with the
  // caption between them.
  static constexpr Picture heading[] = {{"SH_UI_11c.png", {112, 125}, {0, 0}},
                                        {"SH_UI_11c.png", {346, 125}, {1, 0}, 1, true},
                                        {"Army/CJ_ui_txt_c03.png", {229, 125}, {0.5f, 0}}};
  auto* frame = place(panel, MBasicLayer::create(FrameStyle::cream, 458, 164), {5, 512}, {0, 0});
  auto* box = place(frame, MBasicLayer::create(FrameStyle::gold, 444, 116), {7, 7}, {0, 0});
  placeAll(frame, heading);
  auto* label = place(box, CCLabelSTF::labelWithString("", {398, 6}, {0, 0}, armyFont, 18), {222, 58}, {0.5f, 0.5f});
  label->setColor(armySlate);
  // The label is centred at 58 in a box 116 high, so a limit of 106 leaves 5 free above and below
  // a long manifesto.
  showFitted(label, text, 106);
}

void ArmyJoinMemberListView::addMembers(Node* panel) {
  auto* frame = place(panel, MBasicLayer::create(FrameStyle::cream, 458, 400), {5, 106}, {0, 0});
  // The list lies 6 to the right of the frame's corner, so a column's x in addRow is 6 less than
  // its title's: the name is centred at 146 there and at 152 here. Move both together.
  for (const auto& [title, x] : {std::pair{"职位", 44.f}, {"名字", 152.f}, {"等级", 250.f}, {"声望", 340.f}})
    place(frame, makeText(title, 18, armySlate, armyFont), {x, 365}, {0.5f, 0});
  memberList_ = make<ArmyList>(Size{446, 358}, 60, std::bind_front(&ArmyJoinMemberListView::addRow, this));
  // memberList_ has to be assigned before show, because addRow hangs its button on it.
  place(frame, memberList_, {6, 6})->show(members_.size());
}

void ArmyJoinMemberListView::addRow(int index, Layer* cell) {
  const MemberInfo& member = members_[index];
  place(cell, MBasicLayer::create(FrameStyle::copper, 446, 56), {0, 0}, {0, 0});
  // A post outside the known range is shown as a plain member, so no unknown number reaches the
  // table of names.
  const bool holdsPost = member.posttype() > plainMember && member.posttype() <= guildCommander;
  const char* post = ArmyLogic::getArmyMembZwNameByZwId(holdsPost ? member.posttype() : plainMember);
  addColumns(cell, 28,
             {{post, 18, RowText::left, 72, {255, 0, 0}}, {member.name(), 146, RowText::centred, 112, namePurple}},
             armyFont);
  // A member without these figures keeps the row, with post, name and button; only level and
  // reputation stay blank.
  if (member.has_personalproperty()) {
    const PersonalProperty& standing = member.personalproperty();
    addColumns(cell, 28,
               {{std::to_string(standing.level()), 244, RowText::centred, 70, armySlate},
                {std::to_string(standing.personalreputationvalue()), 334, RowText::centred, 80, armySlate}},
               armyFont);
  }
  MenuItem* team = makeTeamButton(delegate_.get(), member.id(), "", {402, 28});
  memberList_->addMenuChild(OwnCCMenu::menuWithItems({team}), index);
}
