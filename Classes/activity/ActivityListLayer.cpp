/*
 * Lays out a page for each running activity, a row of dots below, and a panel with the period of
 * the one in view. The position in `activities` ties them together: showIndex moves the marker to
 * that dot and rewrites the panel, and itemClick uses the index kept in the page to tell the
 * delegate which activity was tapped.
 */
#include "activity/ActivityListLayer.h"

#include "activity/ActivityScreen.h"
#include "ui/Layout.h"
#include "ui/MBasicLayer.h"

ActivityListLayer::ActivityListLayer(std::vector<ActivityInfo> running) : activities(std::move(running)) {
  addActivityGround(this);
  periodPanel = place(this, makePicture("ActivitySystem/HDN_BG_ban_01a.png"), {240, 130}, {0.5f, 0});

  CCListView::Pages pages;
  for (int i = 0; i < std::ssize(activities); ++i) {
    pages.push_back(createListItem(i));
    place(this, makePicture("MainLayer/GG_UI_OBJ_01A.png"), dotAt(i));
  }
  auto* list = CCListView::CCListViewWithNodes(pages, CCListView::horizontal, {300, 435});
  list->SetScrollMode(CCListView::paging);
  list->SetListMode(CCListView::darkened);
  list->setScrollShowNum(1);
  list->setDelegate(this);
  place(this, list, {90, 222});

  // Marker and panel must both exist before showIndex, which moves the one and fills the other.
  marker = place(this, makePicture("MainLayer/GG_UI_OBJ_01.png"), dotAt(0));
  showIndex(0);
}

Layer* ActivityListLayer::createListItem(int index) {
  const ActivityInfo& activity = activities[index];
  auto* page = make<CCListViewItemLayer>();
  page->index = index;
  page->setDelegate(this);
  Sprite* picture = makeActivityPicture(activity.activityicon(), "", "ActivitySystem/HDN_BG_ban_00.png");
  place(page, picture, {0, 0}, 0, CCListViewItemLayer::pictureTag);
  place(picture, makeActivityText(activity.activitydesc(), {234, 125}, 18, white), {33, 155}, {0, 1});
  return page;
}

// Centres the row on x 240 with 30 between dots: three activities give 210, 240 and 270, a single
// one gives 240.
Vec2 ActivityListLayer::dotAt(int index) const { return {240 + 30 * (index - (activities.size() - 1) / 2.f), 120}; }

void ActivityListLayer::showIndex(int index) {
  marker->setPosition(dotAt(index));
  // Emptied first, or the period of the page before would remain under the new one.
  periodPanel->removeAllChildren();
  const Size size = periodPanel->getContentSize();
  const int rim = 6;  // of a light ground for the red words
  place(periodPanel, MBasicLayer::create(FrameStyle::cream, size.width - 2 * rim, size.height - 2 * rim), {rim, rim},
        {0, 0});
  place(periodPanel,
        makeActivityText(activities[index].activitytimedesc(), {size.width - 20, size.height - 16}, 24, {242, 0, 49},
                         0.5f),
        {size.width / 2, size.height / 2}, {0.5f, 0.5f});
}

void ActivityListLayer::itemClick(CCListViewItemLayer* page) {
  if (Delegate) Delegate->gotoActivity(activities[page->index]);
}
