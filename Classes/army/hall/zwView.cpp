/*
 * Gives officers three pages under a second strip of tabs: applicants, posts and pay. The pages
 * share a base that holds the list and the owner, and each adds its own rows and buttons. A tap on
 * a tab stores the index, empties the lists and refreshes the page whose id ArmyLogic gives for
 * that index. Rows are read from ArmyLogic as the list asks for them, and decisions go to the
 * owner, so nothing in the model is changed here.
 */
#include "army/hall/zwView.h"

#include "app/NumberTexts.h"
#include "army/ArmyList.h"
#include "army/ArmyLogic.h"
#include "army/ArmyScreen.h"
#include "ui/ui.h"

// A list with buttons below it.
class zwView::Page : public Node {
 public:
  virtual void updataView() = 0;
  // Drops the rows, so that the refresh after a change of tab fills the list from nothing and not
  // in place.
  void startAtTop() { list_->show(0); }

 protected:
  Page(Weak<ProtocalJytView> owner, float bottom, float height, float rowHeight) : delegate_(std::move(owner)) {
    // addRow is bound as a virtual, so the list reaches the derived page's version. No rows may be
    // asked for inside this constructor, where addRow is still pure.
    list_ =
        place(this, make<ArmyList>(Size{432, height}, rowHeight, std::bind_front(&Page::addRow, this)), {16, bottom});
  }
  virtual void addRow(int index, Layer* cell) = 0;
  static ArmyLogic* logic() { return ArmyLogic::getInstance(); }

  Weak<ProtocalJytView> delegate_;
  ArmyList* list_;
};

namespace {

using std::to_string;

class Approvals : public zwView::Page {
 public:
  explicit Approvals(Weak<ProtocalJytView> owner) : Page(owner, 72, 236, 60) {
    place(this, make<listTitleView>(listTitleView::Titles{{"名字", 50}, {"等级", 156}, {"申请时间", 237}}), {16, 307});
    list_->setSelectUpdata(1);
    // The first applicant is chosen from the start, so both buttons have someone to act on as soon
    // as the list has a row.
    list_->setSelectIdx(0);
    place(this, Buttons::create(ButtonKind::red, Caption::reject, {this, [this] { decide(refuseApplicant); }}), {48, 3},
          {0, 0});
    place(this, Buttons::create(ButtonKind::orange, Caption::accept, {this, [this] { decide(approveApplicant); }}),
          {312, 3}, {0, 0});
  }
  void updataView() override { list_->showInPlace(logic()->applyMemberList.size()); }

 private:
  void decide(PostOperation decision) {
    // The list remembers an index and not a person, so the applicant is looked up at the tap; with
    // no applicants the result is null and nothing is sent.
    const ApplyMemberInfo* chosen = entryAt(logic()->applyMemberList, list_->getSelectIdx());
    // tell only makes the callback; the last pair of brackets runs it at once.
    if (chosen) tell(delegate_, &ProtocalJytView::toDecide, *chosen, decision)();
  }

  void addRow(int index, Layer* cell) override {
    const ApplyMemberInfo* applicant = entryAt(logic()->applyMemberList, index);
    if (!applicant) return;
    place(cell, MBasicLayer::create(index == list_->getSelectIdx() ? FrameStyle::gold : FrameStyle::copper, 432, 56),
          {0, 0}, {0, 0});
    addColumns(cell, 28,
               {{applicant->name(), 28, RowText::left, 108, postRed},
                {to_string(applicant->personalproperty().level()), 156, RowText::centred, 36, namePurple},
                {applicant->jointime(), 237, RowText::centred, 100, hallBrown, 14}});
    MenuItem* team = makeTeamButton(delegate_.get(), applicant->id(), applicant->name(), {315, 28});
    // The message is bound when the row is built, so the button shows the text that came with this
    // applicant.
    MenuItem* message = makeRowButton("Army/CJ_ui_ban_04.png", "", {388, 28},
                                      tell(delegate_, &ProtocalJytView::toShowShenpiMsg, applicant->joinmessage()));
    list_->addMenuChild(OwnCCMenu::menuWithItems({team, message}), index);
  }
};

class Appointments : public zwView::Page {
 public:
  explicit Appointments(Weak<ProtocalJytView> owner) : Page(owner, 66, 278, 60) {
    // The two buttons below the list belong to no row, so they pass plainMember, where a row's
    // button passes its own post.
    place(this, Buttons::create(ButtonKind::red, Caption::expel, choose(expel, plainMember)), {48, 3}, {0, 0});
    place(this, Buttons::create(ButtonKind::orange, Caption::dismiss, choose(revokePost, plainMember)), {312, 3},
          {0, 0});
  }
  void updataView() override { list_->showInPlace(logic()->armyZqOptList.size()); }

 private:
  // Binds the operation and the post now and returns a callback for a later tap.
  std::function<void()> choose(int operation, int post) const {
    return tell(delegate_, &ProtocalJytView::toOpetateList, operation, post);
  }

  void addRow(int index, Layer* cell) override {
    const ArmyGroupOperatePostsInfo* post = entryAt(logic()->armyZqOptList, index);
    if (!post) return;
    place(cell, MBasicLayer::create(FrameStyle::copper, 432, 56), {0, 0}, {0, 0});
    place(cell, makePicture("Army/CJ_ui_ban_01.png"), {205, 28});
    // A post with a total of 0 or 1 shows the member's name. From 2 on it shows counts: with 1 of
    // 3 places taken, the text gives 1 against 3.
    const std::string holders = post->currenttotal() < 2
                                    ? post->membername()
                                    : "已有【" + fraction(post->currentnums(), post->currenttotal()) + "】";
    addColumns(cell, 28,
               {{post->postname(), 20, RowText::left, 80, postRed}, {holders, 205, RowText::centred, 184, white}});
    const int operation = post->postoperatetype();
    // A button is offered for handing over and appointing alone; with any other operation the row
    // ends here and is just for reading.
    if (operation != handOver && operation != appoint) return;
    MenuItem* action = makeActionButton(operation == handOver ? "Army/JYT_ui_txte_01.png" : "Army/JYT_ui_txte_02.png",
                                        {376, 28}, choose(operation, post->posttype()));
    list_->addMenuChild(OwnCCMenu::menuWithItems({action}), index);
  }
};

class Fees : public zwView::Page {
 public:
  explicit Fees(Weak<ProtocalJytView> owner) : Page(owner, 66, 280, 44) {
    distribute_ =
        place(this, Buttons::create(ButtonKind::orange, Caption::distribute, tell(owner, &ProtocalJytView::toPayFee)),
              {332, 3}, {0, 0});
    place(this, makePicture("Army/CJ_ui_ban_02.png"), {164, 32});
    line_ = place(this, makeText("", 20, postRed), {164, 32});
    // The wait runs down without any reply from outside, so the line and the button are worked out
    // again every second.
    schedule(&Fees::updataFeeInfo, 1);
  }
  void updataView() override {
    list_->showInPlace(logic()->armyFeeList.size());
    // Called directly too, so that a refresh doesn't have to wait for the next second; the
    // argument is unused.
    updataFeeInfo(0);
  }

 private:
  void updataFeeInfo(float) {
    const int wait = logic()->getArmyFeeColdTicks();
    // While there is a wait the line counts it down; afterwards it sets the sum to be sent against
    // the total.
    line_->setString(wait > 0 ? "下次分发军费时间: " + clockText(wait)
                              : "军费: " + to_string(logic()->getArmyFeeWillSend()) + "/" +
                                    to_string(logic()->getArmyFeeTotal()));
    // The text changes in length, so the scale returns to 1 before fitting; otherwise a short text
    // would keep the shrinking of a longer one.
    line_->setScale(1);
    fitWidth(line_, 276);
    // Only a wait of exactly 0 opens the button.
    distribute_->setEnabled(wait == 0);
  }

  void addRow(int index, Layer* cell) override {
    const ArmyGroupAllotPay* fee = entryAt(logic()->armyFeeList, index);
    if (!fee) return;
    place(cell, CommonPtLayer::create(432, 40, "Army/SH_ZUI_T01z.png"), {0, 0}, {0, 0});
    addColumns(cell, 20,
               {{fee->postname(), 20, RowText::left, 80, postRed},
                {"人数:" + to_string(fee->nums()), 336, RowText::left, 88, postRed}});
    MenuItemSprite* amount = makeRowButton("Army/CJ_ui_ban_01.png", "", {205, 20},
                                           tell(delegate_, &ProtocalJytView::toInputFee, fee->posttype()));
    // The text is laid on the button's own picture, so it is placed in that picture's coordinates,
    // at half its height.
    addColumns(amount->getNormal(), amount->getContentSize().height / 2,
               {{to_string(fee->armypay()) + "军费", 15, RowText::left, 170, white}});
    list_->addMenuChild(OwnCCMenu::menuWithItems({amount}), index);
  }

  Buttons* distribute_;
  Label* line_;  // the sum against the fund, or how long to wait
};

Node* makePostsTitle(int index, const char* ending) {
  const int tab = ArmyLogic::getInstance()->getZwTabId(index);
  if (tab < approvalsTab || tab > feesTab) return nullptr;
  // Picture numbers count from approvalsTab, so that id gives 01 and the id after it 02.
  return makePicture("Army/JYT_ui_txtd_0" + to_string(tab - approvalsTab + 1) + ending);
}

}  // namespace

zwView::zwView(Weak<ProtocalJytView> owner) : delegate_(owner) {
  place(this, MBasicLayer::create(FrameStyle::bronze, 450, 100), {5, 332}, {0, 0});
  place(this, CommonPtLayer::create(450, 100, "Army/SH_UI_10z.png"), {5, 262}, {0, 0});
  place(this, MBasicLayer::create(FrameStyle::window, 448, 292), {8, 60}, {0, 0});
  auto* tabs = TabButton::createTab(std::ssize(ArmyLogic::getInstance()->zwTabIds), 0, {428, 64}, this);
  tabs->reload();
  place(this, tabs, {16, 362});
  // All three pages are built whichever tabs the officer has; a page without a tab simply stays
  // hidden.
  pages_ = {{approvalsTab, make<Approvals>(owner)},
            {appointmentsTab, make<Appointments>(owner)},
            {feesTab, make<Fees>(owner)}};
  for (const auto& [tab, page] : pages_) place(this, page, {0, 0})->setVisible(false);
}

void zwView::updataView() {
  const int shown = ArmyLogic::getInstance()->getZwTabId(tabIdx_);
  // An id without a page leaves the view as it was, and the test also keeps pages_[shown] below
  // from adding a null entry.
  if (!pages_.contains(shown)) return;
  for (const auto& [tab, page] : pages_) page->setVisible(tab == shown);
  // The hidden pages aren't refreshed; each catches up when its tab is tapped.
  pages_[shown]->updataView();
}

Node* zwView::getTabButtonTitle(int index, TabButton*) { return makePostsTitle(index, "a.png"); }
Node* zwView::getTabButtonHiliTitle(int index, TabButton*) { return makePostsTitle(index, ".png"); }

void zwView::tabButtonAction(int index, TabButton*) {
  // Set first, because updataView finds the page through tabIdx_.
  tabIdx_ = index;
  for (const auto& [tab, page] : pages_) page->startAtTop();
  updataView();
  if (delegate_) delegate_->toShowZwTabByIdx(index);
}
