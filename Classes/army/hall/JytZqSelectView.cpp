/*
 * Shows a list of candidates for one post operation and reports the chosen one to the owner. The
 * operation picks the title and the button from a table, while the list keeps the selected index.
 * The button turns that index back into a member and passes on its id with the operation and the
 * post that the constructor was given.
 */
#include "army/hall/JytZqSelectView.h"

#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "army/hall/JytPages.h"
#include "ui/CommonSprite.h"

namespace {

constexpr struct {
  PostOperation operation;
  Caption caption;
  const char* title;
} actions[] = {{handOver, Caption::handOver, "Army/JYT_ui_txtb_03.png"},
               {appoint, Caption::appoint, "Army/JYT_ui_txtb_04.png"},
               {expel, Caption::postExpel, "Army/JYT_ui_txtb_05.png"},
               {revokePost, Caption::postDismiss, "Army/JYT_ui_txtb_06.png"}};

}  // namespace

// The candidates are moved into the window, so a row's index keeps its meaning even if ArmyLogic's
// lists change meanwhile.
JytZqSelectView::JytZqSelectView(ProtocalJytView* owner, int operation, int post, std::vector<MemberInfo> candidates)
    : JytBaseView(owner), optType_(operation), optZw_(post), candidates_(std::move(candidates)) {
  CommonSprite::addCloudTitle(panel_, 153, 6);
  for (const auto& action : actions) {
    // An operation that isn't in the table leaves the window without a title picture and without a
    // button to confirm.
    if (action.operation != operation) continue;
    place(panel_, makePicture(action.title), {230, 590});
    place(this, Buttons::create(ButtonKind::orange, action.caption, {this, &JytZqSelectView::rightJytClick}),
          {360, 612}, {0, 0});
  }
  auto* page = place(panel_, make<tabBaseView>(464), {6, 100});
  place(page, makeMemberTitles(), {5, 425});
  list_ = place(page, make<ArmyList>(Size{450, 418}, 62, std::bind_front(&JytZqSelectView::addRow, this)), {5, 6});
  list_->setSelectUpdata(1);
  list_->show(candidates_.size());
}

void JytZqSelectView::addRow(int index, Layer* cell) {
  const bool isSelected = index == list_->getSelectIdx();
  // The index isn't checked here; it has to stay below the count passed to show, which is
  // candidates_.size().
  addMemberRow(cell, candidates_[index], isSelected ? FrameStyle::gold : FrameStyle::copper);
  if (isSelected) place(cell, makePicture("SH_UI_obj_16.png"), {418, 30});
}

void JytZqSelectView::rightJytClick() {
  const MemberInfo* candidate = entryAt(candidates_, list_->getSelectIdx());
  // With no valid selection, as in an empty list, the tap does nothing.
  if (candidate && delegate_) delegate_->toChangePost(optType_, optZw_, candidate->id());
}

void JytZqSelectView::exitJytClick() {
  // The owner hears of the exit before the window closes.
  if (delegate_) delegate_->exitJytZqSelectView();
  close();
}
