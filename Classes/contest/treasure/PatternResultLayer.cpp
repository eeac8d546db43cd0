/*
 * Builds the page for one TreasureResult entirely in the constructor: backdrop, picture, text
 * bars, an optional stamp and two buttons. The buttons later work from the copy of the result that
 * the page keeps, so the caller's object may go away. An empty name marks a result that its table
 * doesn't know; the page then has no text bars, and the detail button does nothing.
 */
#include "contest/treasure/PatternResultLayer.h"

#include "contest/treasure/TreasureQuest.h"
#include "contest/treasure/TreasureWidgets.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "team/CardShowView.h"
#include "team/ShopShowView.h"
#include "team/TeamLogic.h"
#include "team/WpCardView.h"
#include "ui/BottomBar.h"
#include "ui/Notices.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr Vec2 pictureSpot{240, 570};

template <class T>
void addToBar(Node* bar, T* what, float x = 20, float anchorX = 0) {
  // Half the bar's own height centres the piece vertically. The anchor decides which edge x refers
  // to: 0 for the left one, 1 for the right one.
  place(bar, what, {x, bar->getContentSize().height / 2}, {anchorX, 0.5f});
}

Label* makeLine(const std::string& text) { return makeBoldText(text, 20, yellow); }

}  // namespace

PatternResultLayer::PatternResultLayer(const TreasureResult& shown, Stamp stamp) : result(shown) {
  hideNotices(this);
  hideBottomBar(this);
  holdPopUps(this);
  place(this, makePicture("task/B_ZUI_Zde_bg01.png"), {240, 400});
  place(this, makePicture("task/B_ZUI_Zde_bg02.png"), pictureSpot);
  place(this, result.makePicture(), pictureSpot);
  // Equipment writes its name itself, next to the level, so the single name bar is only for the
  // other kinds.
  if (result.kind == TreasureResult::equipment)
    addEquipmentBars();
  else if (!result.name.empty())
    addToBar(addBar(0), makeLine(result.name));
  if (stamp != Stamp::none)
    place(this, makePicture(stamp == Stamp::composed ? "Pattern/BAO_BAN_05.png" : "Pattern/BAO_BAN_06.png"),
          {334, 480});
  place(this, Buttons::create(ButtonKind::orange, Caption::view, {this, &PatternResultLayer::detailClick}), {96, 184});
  place(this, Buttons::create(ButtonKind::green, Caption::proceed, {this, &PatternResultLayer::closeClick}),
        {384, 184});
}

// Rows count downwards from 0, 40 apart, and are placed by their bottom edge: row 0 stands at 314,
// row 2 at 314 - 80 = 234, still above the buttons at 184.
Sprite* PatternResultLayer::addBar(int row) {
  return place(this, makePicture("task/B_ZUI_Zde_bg03.png"), {240, 314.f - 40 * row}, {0.5f, 0});
}

void PatternResultLayer::addEquipmentBars() {
  // The data are asked for at level 1, which is also the level that the first bar prints. Without
  // data or a name no bar is added.
  const Ref<WpsDataForView> equipment = TeamLogic::getWpsDataForView(result.id, 1, 0);
  if (!equipment || result.name.empty()) return;
  const int highest = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(equipment->star, 0);
  Sprite* top = addBar(0);
  addToBar(top, makeLine(result.name));
  // Anchored on its right edge 20 before the bar's end, so a longer maximum grows to the left,
  // towards the name.
  addToBar(top, makeLine("Lv " + fraction(1, highest)), top->getContentSize().width - 20, 1);
  addToBar(addBar(1), CommonSprite::genStarsByCount(equipment->star, {4, 0}));
  addToBar(addBar(2), makeLine(WpsShowView::genEquipmentAddTypeStrint(equipment->addType) + std::string(":") +
                               WpsShowView::genEquipmentAddValueStr(equipment->addType, equipment->increceType,
                                                                    equipment->addValue)));
}

void PatternResultLayer::detailClick() {
  if (result.name.empty()) return;
  if (result.kind == TreasureResult::prop) {
    auto* tile = ShopShowView::create();
    tile->setInfo(result.id, 1);
    g_gameMidBg->addChild(tile);
  } else if (result.kind == TreasureResult::equipment) {
    auto* page = WpCardView::create();
    // The page joins the screen only once its data have loaded; on failure the click leaves the
    // screen as it was.
    if (!page->initDataById(result.id, 1)) return;
    page->setNotshowAcBtn(true);
    page->setTeamFlag(WpCardView::viewing);
    page->initUi();
    place(g_gameMidBg, page, {0, 0});
  }
}

void PatternResultLayer::closeClick() {
  // Removal may release this layer, so nothing after it may touch a member. The guide cue needs
  // only constants.
  removeFromParent();
  guide::cue(guide::treasure, 8, "JINRUHECHENG:9", guide::Hole::on);
}
