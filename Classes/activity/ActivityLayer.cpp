/*
 * Builds the screen of the ranking by score as one `page` node that is thrown away and made anew
 * at each change. resetData stores what the server said and redraws the current page, so no page
 * has to be updated in place. The main page leads to the other four by showPage, and the back
 * button returns from those to the main page, or from there to the list. Ranking and awards are
 * the same kind of list, with this screen as its delegate; `curPage` decides which rows it is
 * given.
 */
#include "activity/ActivityLayer.h"

#include <limits>

#include "data/hub/CCDataCenter.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

constexpr Vec2 byFoot{0.5f, 0}, byMiddle{0.5f, 0.5f};
constexpr const char *panelCorner = "find/SH_UI_08.png", *lowerEdge = "ActivitySystem/HD_ui_ban_01.png";

// A panel is 470 wide and stands with the middle of its foot at x 240, so it reaches from 5 to
// 475; `y` is its lower edge.
Node* addPanel(Node* page, int height, float y, float alpha) {
  return place(page, CommonPtLayer::create(470, height, panelCorner, alpha), {240, y}, byFoot);
}

MBasicLayer* makeFrame(FrameStyle style, Color4 color, int width, int height) {
  auto* frame = make<MBasicLayer>(style, color);
  frame->SetSize(width, height);
  return frame;
}
MBasicLayer* makeBronzeFrame(int width, int height) {
  return makeFrame(FrameStyle::bronze, {217, 204, 164}, width, height);
}

// One at either side of a panel, as its upper or its lower corners.
void addOrnaments(Node* panel, float top, bool areLower) {
  // One picture serves all four corners by mirroring. The flag also gives the anchor: on a panel
  // of 470 the left one starts at x 10 with anchor 0, the right one ends at 460 with anchor 1.
  for (const bool isRight : {false, true}) {
    Sprite* ornament = makePicture("ActivitySystem/SX_UI_OBJ_01.png");
    ornament->setFlipX(isRight);
    ornament->setFlipY(areLower);
    place(panel, ornament, {isRight ? panel->getContentSize().width - 10 : 10, top}, {1.f * isRight, 1});
  }
}

void addTitle(Node* panel, const char* title) {
  // The title is centred 30 below the upper edge, so at y 650 on a panel of 680; the same ornament
  // stands 100 to either side, mirrored on the right.
  const Vec2 at{panel->getContentSize().width / 2, panel->getContentSize().height - 30};
  const Picture pictures[] = {{title, at},
                              {"SH_UI_11c.png", at - Vec2{100, 0}},
                              {.name = "SH_UI_11c.png", .position = at + Vec2{100, 0}, .flipX = true}};
  placeAll(panel, pictures);
}

// Called twice for an entry, with only the button's picture changed, for the normal and the
// pressed look.
Sprite* makePageButtonFace(const char* icon, const char* caption, const char* button) {
  Sprite* face = makePicture("ActivitySystem/HD_ui_ban_02.png");
  const float x = face->getContentSize().width / 2;
  const Picture pictures[] = {
      {icon, {x, 188}}, {caption, {x, 100}}, {button, {x, 40}}, {"ActivitySystem/HD_ui_txt_02.png", {x, 40}}};
  placeAll(face, pictures);
  return face;
}

}  // namespace

ActivityLayer::ActivityLayer(const ActivitySystemList& activity) {
  showNotices(this);
  // Serves as the first build too, since `curPage` starts as the main page.
  resetData(activity);
}

void ActivityLayer::resetData(const ActivitySystemList& activity) {
  info = activity;
  showPage(curPage);
}

void ActivityLayer::showPage(Page which) {
  // Set before the page is built, because the size, number and kind of the list's rows depend on
  // it.
  curPage = which;
  // The old page goes with its buttons and list, and `page` is pointed at the new node at once, so
  // that the builders below never add to a removed one.
  if (page) page->removeFromParent();
  page = place(this, make<Node>(), {0, 0});
  // Looks at the page when tapped: main closes the whole screen, any other page goes back to main.
  const auto back = [this] { curPage == Page::main ? goToMainLayer() : showPage(Page::main); };
  place(
      page,
      Buttons::create(ButtonKind::crimson, which == Page::main ? Caption::largeBack : Caption::boxClose, {this, back}),
      {13, 700}, {0, 0});
  switch (which) {
    case Page::main:
      return addMainPage();
    case Page::story:
      return addStoryPage();
    case Page::rule:
      return addRulePage();
    case Page::rank:
      return addListPage("ActivitySystem/HD_ui_txt_03d.png");
    case Page::award:
      return addListPage("ActivitySystem/HD_ui_txt_03c.png");
  }
}

// --- The pages

Sprite* ActivityLayer::makeBanner() const {
  return makeActivityPicture(info.acpic(), info.acpicurl(), "ActivitySystem/HD_ui_bg_01.png");
}

void ActivityLayer::addMainPage() {
  constexpr struct {
    Page page;
    float x;
    const char *icon, *caption;
  } entries[] = {{Page::story, 57, "ActivitySystem/HD_ui_obj_01.png", "ActivitySystem/HD_ui_obj_05.png"},
                 {Page::rule, 176, "ActivitySystem/HD_ui_obj_02.png", "ActivitySystem/HD_ui_obj_06.png"},
                 {Page::rank, 295, "ActivitySystem/HD_ui_obj_03.png", "ActivitySystem/HD_ui_obj_07.png"},
                 {Page::award, 414, "ActivitySystem/HD_ui_obj_04.png", "ActivitySystem/HD_ui_obj_08.png"}};
  Node* top = addPanel(page, 404, 285, 0.6f);
  placeInMiddle(top, makeBanner());
  addOrnaments(top, 394, false);
  addOrnaments(top, 50, true);
  place(top, Buttons::create(ButtonKind::red, Caption::activityGoThere, {this, &ActivityLayer::doActivityBtnClick}),
        {440, 30}, {1, 0});

  Node* bottom = addPanel(page, 280, 2, 1);
  Menu* menu = place(bottom, OwnCCMenu::menuWithItems({}), {0, 0});
  // The faces stand 119 apart, from 57 to 414. The callback copies the page out of `entry`, which
  // no longer exists when the tap comes.
  for (const auto& entry : entries)
    place(menu,
          make<MenuItemSprite>(makePageButtonFace(entry.icon, entry.caption, "SH_UI_03.png"),
                               makePageButtonFace(entry.icon, entry.caption, "SH_UI_03a.png"), nullptr,
                               Callback<MenuItem*>{this, [this, which = entry.page] { showPage(which); }}),
          {entry.x, 145});
  place(bottom, makePicture(lowerEdge), {235, 0}, byFoot);
}

void ActivityLayer::doActivityBtnClick() { CCDataCenter::getInstance()->gotoById(info.type()); }

void ActivityLayer::addStoryPage() {
  Node* panel = addPanel(page, 680, 10, 0.6f);
  place(panel, makeBanner(), {235, 250}, byFoot);
  Node* frame = place(panel, MBasicLayer::create(FrameStyle::window, 436, 210), {235, 10}, byFoot);
  // With a room of endless height the text is never too tall, so makeActivityText breaks it to 380
  // but doesn't shrink it; what exceeds 170 is reached by scrolling.
  Node* story = makeActivityText(info.acdesc(), {380, std::numeric_limits<float>::infinity()}, 20, activityBrown);
  place(frame, CommonList::scrolling(story, {380, 170}), {28, 20});
  addOrnaments(panel, 630, false);
  addOrnaments(panel, 290, true);
  addOrnaments(panel, 230, false);
  place(panel, makePicture("ActivitySystem/HD_ui_ban_01a.png"), {235, 240}, {0.5f, 1});
  place(panel, makePicture(lowerEdge), {235, 0}, byFoot);
  addTitle(panel, "ActivitySystem/HD_ui_txt_03a.png");
}

Node* ActivityLayer::addFrames(const char* title) {
  Node* outer = place(page, makeBronzeFrame(470, 680), {240, 10}, byFoot);
  // Centred in the outer frame of 470 by 680, this one leaves a rim of 5 at the sides and 10 above
  // and below.
  Node* inner = place(outer, makeFrame(FrameStyle::cream, {244, 239, 206}, 460, 660), {235, 340}, byMiddle);
  addTitle(inner, title);
  return inner;
}

void ActivityLayer::addRulePage() {
  // 600 high and 10 above the foot of an inner frame of 660, it leaves the upper 50 free for the
  // title.
  Node* frame = place(addFrames("ActivitySystem/HD_ui_txt_03b.png"), makeBronzeFrame(440, 600), {230, 10}, byFoot);
  Sprite* rules = makeActivityPicture(info.acruleimg(), info.acruleimgurl(), "ActivitySystem/HD_ui_za_01.png");
  // The scrolled area keeps 20 clear on each side: 440 - 40 = 400 and 600 - 40 = 560.
  place(frame, CommonList::scrolling(rules, {400, 560}), {20, 20});
}

// Ranking and awards differ here only in the title; their rows are told apart in the delegate
// methods.
void ActivityLayer::addListPage(const char* title) {
  auto* list = make<ShopList>();
  list->SetListBoxClip({0, 0}, {450, 595});
  // The delegate is set before UpdataInf, so that the list has somebody to ask for its rows.
  list->setDelegate(this);
  list->UpdataInf();
  place(addFrames(title), list, {5, 10});
}
