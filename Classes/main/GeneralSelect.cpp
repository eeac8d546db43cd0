/*
 * Offers the starting generals as pages to swipe through, with a row of heads that turn to a page
 * when tapped. One index serves for the page, the head, the title and the entry in
 * startingGenerals. The list reports back through movestart and showIndex: the first brings out
 * the enter button, the second moves the sign to the right head. Entering hands the general's id
 * to the delegate.
 */
#include "main/GeneralSelect.h"

#include "data/hub/CCDataCenter.h"
#include "main/PopUps.h"
#include "team/TeamLogic.h"
#include "team/ViewData.h"
#include "ui/ui.h"

namespace {

constexpr int movedRecord = 205, waitedRecord = 206;  // for the statistics of how far new players get
constexpr float patience = 5;                         // seconds until the button comes by itself
constexpr Color pale{255, 244, 165};
// In the order of startingGenerals. A general added there without a title here would leave a null
// picture name.
constexpr const char* titles[std::size(startingGenerals)] = {
    "generalSelect/J_obj_txt_M_gy.png", "generalSelect/J_obj_txt_M_zy.png", "generalSelect/J_obj_txt_M_ssx.png",
    "generalSelect/J_obj_txt_M_xhd.png"};
constexpr const char* ornament = "generalSelect/J_obj_01.png";  // on either side of a title

// Heads stand 99 apart: x is 91, 190, 289 and 388.
Vec2 headSpot(int general) { return {91 + 99.f * general, 157}; }

// Positions are relative to the page's origin, which the body picture is placed on, hence the
// negative coordinates.
Layer* makePage(int general) {
  auto* page = make<CCListViewItemLayer>();
  const Ref<HeroDataForView> hero = TeamLogic::getHeroDataForView(startingGenerals[general], 1, 0, 0);
  const auto* pictures = CardsUpdateLoad::getInstance();
  placePicture(page, {"generalSelect/J_bg_02.png", {0, -150}});
  place(page, pictures->getSpriteFromWriteablePath(hero->bodyImg, "generals"), {0, 0}, 0,
        CCListViewItemLayer::pictureTag);
  place(page, makePicture(titles[general]), {0, 190});
  placePicture(page, {ornament, {-66, 190}});
  placePicture(page, {.name = ornament, .position = {66, 190}, .flipX = true});

  const std::pair<const char*, int> attributes[] = {{"SH_UI_obj_12.png", hero->force},
                                                    {"SH_UI_obj_13.png", hero->intelligence},
                                                    {"SH_UI_obj_14.png", hero->politics}};
  float x = -110;
  for (const auto& [icon, value] : attributes) {
    place(page, makePicture(icon), {x, -205});
    // The division drops the last digit: 87 is shown as 8.
    place(page, makeText(std::to_string(value / 10), 16, pale, bold), {x + 20, -205}, {0, 0.5f});
    x += 100;
  }
  // y moves down only after a skill that exists, so a missing one leaves no gap: without skill2
  // the passive skill stands at 0 instead of -110.
  float y = 110;
  for (const SkillForView* skill : {&hero->skill1, &hero->skill2, &hero->passiveSkill}) {
    if (skill->img.empty()) continue;
    place(page, pictures->getSpriteFromWriteablePath(skill->img, "skills"), {190, y});
    place(page, makeText(skill->name, 16, pale, bold), {190, y - 48}, {0.5f, 0.5f});
    y -= 110;
  }
  return page;
}

}  // namespace

GeneralSelect::GeneralSelect() {
  placePicture(this, {"generalSelect/J_bg_01.png", {240, 400}});
  placePicture(this, {"generalSelect/J_logo_01.png", {240, 720}, {0.5f, 0}});
  CCListView::Pages pages;
  for (size_t i = 0; i < std::size(startingGenerals); ++i) pages.push_back(makePage(static_cast<int>(i)));
  pages_ = CCListView::CCListViewWithNodes(pages, CCListView::horizontal, {480, 460});
  pages_->SetScrollMode(CCListView::paging);
  pages_->setDelegate(this);
  place(this, pages_, {0, 230});

  place(this, MBasicLayer::create(FrameStyle::dark, VarnelScreenWidth, 107), {0, 104}, {0, 0});
  addHeads();
  enterBtn_ = place(this, Buttons::create("SH_UI_20.png", "SH_UI_20a.png", {this, &GeneralSelect::enter}), {240, 51});
  addCaption(enterBtn_, "generalSelect/J_obj_txt01.png");
  enterBtn_->setVisible(false);
  remind_ = place(this, makeText("请滑动选择一个将领", 16, pale, "Thonburi"), {240, 51});
  // Cancelled by SetBtnVisible if the player moves the pages first.
  scheduleOnce(&GeneralSelect::waited, patience);
}

void GeneralSelect::addHeads() {
  for (int i = 0; i < static_cast<int>(std::size(startingGenerals)); ++i) {
    placePicture(this, {"SH_UI_05h.png", headSpot(i)});
    const Ref<HeroDataForView> hero = TeamLogic::getHeroDataForView(startingGenerals[i], 1, 0, 0);
    const auto show = [this, i] { pages_->turnTo(i); };
    place(this, Buttons::create("generals/" + hero->headImg, "", {this, show}), headSpot(i));
  }
  curSign_ = place(this, makePicture("SH_UI_06.png"), headSpot(0), 1);
}

// Sends the id of the page shown at the moment of the press, not its index. The layer does not
// remove itself.
void GeneralSelect::enter() {
  if (Delegate) Delegate->generalSelectRequest(startingGenerals[pages_->getShowIndex()]);
}

void GeneralSelect::waited() {
  CCDataCenter::getInstance()->recordUserGameStepRequest(waitedRecord, "");
  SetBtnVisible();
}

// A move within the waiting time stops the timer, so waitedRecord is not sent. A move after it
// still sends movedRecord.
void GeneralSelect::movestart(int) {
  CCDataCenter::getInstance()->recordUserGameStepRequest(movedRecord, "");
  SetBtnVisible();
}

void GeneralSelect::showIndex(int general) { curSign_->setPosition(headSpot(general)); }

// Reached from the timer and from a move; calling it again changes nothing.
void GeneralSelect::SetBtnVisible() {
  unschedule(&GeneralSelect::waited);
  enterBtn_->setVisible(true);
  remind_->setVisible(false);
}
