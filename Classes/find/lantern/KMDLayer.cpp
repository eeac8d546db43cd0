/*
 * Builds the lantern screen once and then keeps it in step with FindLogic. The constructor places
 * the nodes, and resetDataAndFresh later changes their texts, colours and visibility in place; the
 * award tiles are the exception and are made anew at each refresh. The lantern's colour goes to
 * setKind, which swaps the pictures, and its reward string to showAwards. awardCount and
 * awardPoint serve the animations too, so that tiles and effects share the same spots.
 */
#include "find/lantern/KMDLayer.h"

#include "data/EventHub.h"
#include "find/FindLogic.h"
#include "shop/ShopLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/Buttons.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"
#include "ui/RewardTile.h"

constexpr Color paleGold{243, 226, 107};
// The panel's lower left corner on the background. awardPoint adds it and showAwards takes it off
// again, so moving it here moves tiles and effects together.
constexpr Vec2 awardPanelCorner{67, 200};

KMDLayer::KMDLayer(Weak<ProtocolKMDLayer> delegate) : delegate(delegate) {
  background = place(this, makePicture("find/X_UI_BG_05.png"), {240, 538}, {0.5f, 1});
  fireworksLayer = place(background, make<Node>(), {0, 0});
  curLanternAnim = place(background, makeGround({217, 224}), lanternSpot, {0.5f, 0.7f});
  dimLayer = place(background, make<ColorLayer>(Color4{0, 0, 0, 0}, Size{480, 800}), {0, 0});
  addControls();
  awardPanel = place(background, makePicture("find/X_UI_BG_05_ban01.png"), awardPanelCorner, {0, 0}, 2);
  curLantern = place(background, makePicture("find/kmd_c_01.png"), lanternSpot, {0.5f, 0.7f});
  failMark = place(background, makePicture("find/kmd_tx_5_01.png"), {0, 0});
  // Picture 1 lands at index 0. Nothing checks the bounds of igniteFrames here, so the range has
  // to match its six places.
  std::ranges::transform(AnimationLayer::numbered("find/kmd_tx_3_%02d.png", 1, 6), igniteFrames.begin(),
                         [this](const std::string& name) {
                           return place(background, makePicture(name), {238, 467});
                         });
  effectLayer = place(background, make<Node>(), {0, 0}, 100);

  Sprite* free = place(background, makePicture("find/X_UI_txt_30.png"), {470, 632}, {1, 1});
  freeCount = place(free, make<BitmapLabel>("", "Font/coinNum.fnt"), {144, 16}, {0, 0.5f});
  hints = place(background, make<Node>(), {0, 0});
  place(hints, makePicture("find/X_UI_txt_31.png"), {240, 348}, {0.5f, 1});
  place(hints, makePicture("find/X_UI_txt_32.png"), {240, 318}, {0.5f, 1});
  namePlate = place(background, makePicture("find/kmd_tx_4_01.png"), {240, 370}, {0.5f, 1});
  nameLabel = placeInMiddle(namePlate, makeText("", 20));
  stopAllAnimi();
  // Asks again just while the screen offers more lanterns. `this->delegate` is the member; the
  // bare name would be the constructor's parameter, which the lambda doesn't capture.
  const auto askForMore = [this] {
    if (isVisible() && moreButton->isVisible() && this->delegate) this->delegate->kmdVipCallback();
  };
  EventHub::getInstance()->addObserver(this, askForMore, "PLAYER_VIP_CHANGE");
}

void KMDLayer::addControls() {
  Node* left = place(background, makePicture("find/X_UI_BG_05_ban02.png"), {175, 186}, {1, 1});
  Node* right = place(background, makePicture("find/X_UI_BG_05_ban02.png"), {305, 186}, {0, 1});
  // Buttons of one panel share one spot, so the three on the left lie on top of each other and
  // resetDataAndFresh has to leave exactly one of them visible.
  const auto addButton = [this](Node* panel, Caption caption, void (ProtocolKMDLayer::*tell)()) {
    const auto pressed = [delegate = delegate, tell] {
      if (delegate) (delegate.get()->*tell)();
    };
    return place(panel, Buttons::create(ButtonKind::exploreOrange, caption, pressed), {79, 46});
  };
  flyButton = addButton(left, Caption::flyLantern, &ProtocolKMDLayer::kmdFlyCallback);
  moreButton = addButton(left, Caption::anotherLantern, &ProtocolKMDLayer::kmdMoreCallback);
  collectButton = addButton(left, Caption::harvest, &ProtocolKMDLayer::kmdFallCallback);
  highFlyButton = addButton(right, Caption::flyHigher, &ProtocolKMDLayer::kmdHighFlyCallback);
  countLabel = place(left, makeText("", 16, paleGold), {78, 18});
  feeLabel = place(right, makeText("", 16, paleGold), {30, 18}, {0, 0.5f});
  goldIcon = place(right, CommonSprite::genCoinSpByType(coinGold), {0, 0}, {0, 0.5f});
  goldIcon->setColor({255, 252, 0});
}

void KMDLayer::resetDataAndFresh() {
  const SkyLanternResponse& lantern = FindLogic::getInstance()->getKmdInfo();
  countLabel->setString("孔明灯" + std::to_string(lantern.amount()) + "个");
  feeLabel->setString("花费:" + std::to_string(lantern.needgold()));
  // Has to follow the new fee text. The label starts at x 30, so a text 40 wide ends at 70 and the
  // icon starts at 74.
  goldIcon->setPosition(feeLabel->getContentSize().width + 34, 18);
  freeCount->setString(std::to_string(lantern.novipflyamount()));
  nameLabel->setString(lantern.name());
  nameLabel->setColor(rgb(lantern.collour()));
  setKind(lantern.collour());

  const bool isUp = FindLogic::getInstance()->isLanternUp();
  // With no lantern left and no offer, flyButton stays visible but disabled; with an offer,
  // moreButton takes its place.
  const bool offersMore = lantern.amount() == 0 && lantern.getmoreamountvalue() && lantern.getmoreamountviplv();
  namePlate->setVisible(isUp);
  hints->setVisible(!isUp);
  flyButton->setVisible(!isUp && !offersMore);
  flyButton->setEnabled(lantern.amount() != 0);
  moreButton->setVisible(!isUp && offersMore);
  collectButton->setVisible(isUp);
  highFlyButton->setEnabled(isUp && lantern.canup() != 0);
  awardPanel->removeAllChildren();
  if (isUp) showAwards();
}

// Only the pictures change, so whatever the lantern is doing goes on.
void KMDLayer::setKind(int colour) {
  const char wanted = colour == 0x00FFFF ? 'a' : colour == 0xFF00FF ? 'b' : bestKind;
  // `kind` begins as 0, so the first call loads the pictures; later calls with the same colour
  // leave the running animation alone. From here on `kind` is the new letter, which gives names
  // such as find/kmd_b_01.png.
  if (std::exchange(kind, wanted) == wanted) return;
  const auto pictures = AnimationLayer::numbered((std::string("find/kmd_") + kind + "_%02d.png").c_str(), 1, 3);
  curLantern->setTexture(makePicture(pictures[0])->getTexture());
  curLanternAnim->removeAllChildren();
  curLanternAnim->addChild(AnimationLayer::create(pictures, 0.1f, {108, 112}));
}

// --- What it carries

int KMDLayer::awardCount() {
  return std::min(ShopLogic::genGiftCountByStr(FindLogic::getInstance()->getKmdInfo().awardinfo()), 3);
}

// A lone award takes the middle column: index 0 then gives 67 + 166 = 233 and 200 + 52 = 252. Two
// awards use the left and the middle one.
Vec2 KMDLayer::awardPoint(int index) {
  constexpr float columns[] = {56, 166, 284};
  return awardPanelCorner + Vec2{columns[awardCount() == 1 ? 1 : index], 52};
}

void KMDLayer::showAwards() {
  for (int i = 0; i < awardCount(); ++i) {
    GIFTS_ITEM_INFO item;
    if (!ShopLogic::genGiftsItemInfo(FindLogic::getInstance()->getKmdInfo().awardinfo(), i, &item)) continue;
    const Vec2 slot = awardPoint(i) - awardPanelCorner;
    place(awardPanel, makeRewardTile(item), slot, {0.5f, 0.5f})->setScale(0.6f);
    const bool isMoney = item.type >= rewardSilver && item.type <= rewardKnowledge;  // its name holds the amount
    const std::string caption = isMoney ? item.name : item.name + " x " + std::to_string(item.count);
    // The first two columns are 110 apart, so 108 keeps neighbouring captions from touching.
    fitWidth(place(awardPanel, makeText(caption, 14, yellow), slot - Vec2{0, 28}, {0.5f, 1}), 108);
  }
}
