// The page itself, and its panels for inviting, for her values and for her mood.
#include "dancer/WujiLayer.h"

#include "app/GlobalTime.h"
#include "app/NumberTexts.h"
#include "app/Split.h"
#include "dancer/WujiTexts.h"
#include "data/Player.h"
#include "data/Records.h"
#include "fight/DancerMood.h"
#include "net/Payment.h"

using namespace wuji;

namespace {

// Four rows of three make room for 12 talents; addTalents and showYQLayer cut off what goes beyond
// these limits.
constexpr int talentsARow = 3, mostTalents = 4 * talentsARow, mostConditions = 6;  // have room
constexpr int costumesAhead = 20;
constexpr const char* strip = "wuji/WJ_UI_ban_04.png";

}  // namespace

WujiLayer::WujiLayer(const Dancer& dancer, Weak<ProtocolWujiLayer> delegate) : delegate(delegate) {
  setAnchorPoint(0, 0);
  // Comes first, since everything below reads info.
  setDancerInfo(dancer);
  place(this, makePicture("wuji/WJ_UI_ban_01.png"), {0, 0}, {0, 0}, frameZ);
  // Ends at the first number for which makeCostume returns nothing, or after 20.
  for (int number = 1; number <= costumesAhead && makeCostume(info, number); ++number) continue;  // starts downloads
  // If her present costume can't be shown yet, the first one takes its place. With a number of 0
  // or less no costume is added.
  if (info.clothesno() > 0 && !addCostume(info.clothesno())) addCostume(1);
  place(this, makeDancerHead(info), {65, 670}, {0.5f, 1}, topZ);  // also over a costume that comes later
  showTopLayer();
  wujireXinResult();
  loadPetals();
}

void WujiLayer::setDancerInfo(const Dancer& dancer) {
  info = dancer.info;
  // Must run before moodEnd is overwritten. A reply that repeats the old end, or leaves no time,
  // keeps the flag set; otherwise the countdown would start again at zero and ask the server once
  // more.
  if (dancer.moodEnd != moodEnd && info.remaintime() > 0) hasAskedForMood = false;
  moodEnd = dancer.moodEnd;
}

Sprite* WujiLayer::addCostume(int number) {
  Sprite* picture = place(this, makeCostume(info, number), {200, 440}, figureZ);
  // On failure costume and curClothesNo keep describing the picture that was there before.
  if (picture) costume = picture, curClothesNo = number;
  return picture;
}

void WujiLayer::showTopLayer() {
  shown = info;
  if (topNode) topNode->removeFromParent();
  topNode = place(this, make<Node>(), {0, 0}, topZ);
  fitWidth(place(topNode, text(info.dancername(), 14, white), {65, 589}), 80);
  const Node* badge = place(topNode, makePicture("SH_UI_TXT_01a.png"), {130, 640}, byLeft);
  // Badge, level and bar are placed one after the other by their right edges, so a level with more
  // digits pushes the bar along.
  const Node* level = place(topNode, make<BitmapLabel>(std::to_string(info.level()), "Font/smallLevelFont.fnt"),
                            {badge->boundingBox().right() + 2, 635}, byLeft);
  Sprite* bar = place(topNode, makePicture("wuji/WJ_UI_hxue_01.png"), {level->boundingBox().right() + 10, 640}, byLeft);
  const Size size = bar->getContentSize();
  // A needed score of 0 or less counts as a full bar and avoids the division. The 1.f makes it a
  // division of floats: 30 of 120 gives 0.25, where integers would give 0. The picture is then
  // cropped to that share of its width.
  const float share = info.needscore() > 0 ? std::clamp(1.f * info.nowscore() / info.needscore(), 0.f, 1.f) : 1;
  place(bar, NetSprite::create("wuji/WJ_UI_hxue_01a.png", Rect{0, 0, size.width * share, size.height}), {0, 0}, {0, 0});
  placeInMiddle(bar, text(fraction(info.nowscore(), info.needscore()), 14, white))->setOutline({0, 0, 0}, 1);
}

// --- From panel to panel

void WujiLayer::showPanel(Panel state) {
  // Indexed by the value of Panel, so the order here must match the enum, and a new panel needs
  // its builder in the same place.
  static constexpr void (WujiLayer::*builders[])() = {&WujiLayer::showYQLayer,       &WujiLayer::showWYCMLayer,
                                                      &WujiLayer::showwyFisrtsLayer, &WujiLayer::showwyLayer,
                                                      &WujiLayer::showwyendLayer,    &WujiLayer::showcmLayer};
  // The tick writes to countdownLabel, which hangs on the panel, so it has to stop before the
  // panel is removed. A builder that shows a countdown schedules it again.
  unschedule(&WujiLayer::updateView);
  if (panel) panel->removeFromParent();
  panel = place(this, make<Node>(), {0, 0}, panelZ);
  place(panel, makePicture("wuji/WJ_UI_ban_02.png"), {240, 80}, byFoot);
  // Set before the builder runs, so that the builder already finds the new state.
  panelState = state;
  (this->*builders[static_cast<int>(state)])();
}

bool WujiLayer::stepBack() {
  // These three are the ground pages. False tells the caller that there was nothing to step back
  // from; any other panel leads to the dancer's page.
  if (panelState == Panel::invite || panelState == Panel::dancer || panelState == Panel::dancing) return false;
  showPanel(Panel::dancer);
  return true;
}

void WujiLayer::wujireXinResult() {
  // A dance that is running comes first, whatever her status says; after that a status other than
  // 0 means that she is invited. The constructor uses this too, to choose the first panel.
  showPanel(WujiLogic::getInstance()->isDancing() ? Panel::dancing : info.status() ? Panel::dancer : Panel::invite);
}

void WujiLayer::backYQLayer() {
  hasAskedForMood = false;
  showTopLayer();
  showPanel(Panel::invite);
}

void WujiLayer::addTalents(float y, Color color) {
  // Rows are rounded up: 7 talents give (7 + 2) / 3 = 3 rows.
  const int count = std::min(info.talentattributes_size(), mostTalents), rows = (count + talentsARow - 1) / talentsARow;
  // More than two rows share a height of 56. Four rows get a step of 14 and a font of 13, with the
  // first row at y + 23; two rows keep the step of 26 and start at y + 21.
  const float rowStep = rows > 2 ? 56.f / rows : 26, top = y + (rowStep * rows - 10) / 2;
  for (int i = 0; i < count; ++i) {
    Label* talent = text("    天赋：" + info.talentattributes(i), std::min(16.f, rowStep - 1), color);
    fitWidth(place(panel, talent, {86 + 135.f * (i % talentsARow), top - rowStep * (i / talentsARow)}), 135);
  }
}

// --- Inviting her

void WujiLayer::showYQLayer() {
  constexpr const char* curtain = "wuji/WJ_bg02.png";
  // Depth -1 puts both curtains behind the rest of the panel. They are one picture, flipped for
  // the left side, and kept in members for use after this method.
  Sprite* mirrored = place(panel, makePicture(curtain), {150, 438}, -1);
  mirrored->setFlipX(true);
  leftCurtain = mirrored;
  rightCurtain = place(panel, makePicture(curtain), {330, 438}, -1);
  addTalents(120, gold);
  const auto conditions = split(info.enableconditions(), '|');
  const int count = std::min<int>(conditions.size(), mostConditions);
  // Made even without conditions, because its size is read below; it joins the panel only if there
  // is something to write on it.
  Sprite* frame = makePicture(strip);
  if (count > 0) place(panel, frame, {240, 190});
  const Size size = frame->getContentSize();
  for (int i = 0; i < count; ++i) {
    // Every condition is centred in an equal share of the strip: with two of them the centres lie
    // at a quarter and three quarters. The 16 taken off leaves 8 free on either side.
    const float share = size.width / count;
    fitWidth(place(frame, text(conditions[i], 16, gold), {share * (i + 0.5f), size.height / 2}), share - 16);
  }
  inviteButton =
      place(panel, Buttons::create(ButtonKind::amber, Caption::invite, {this, &WujiLayer::askWuji}), {240, 40});
}

void WujiLayer::askWuji() {
  const auto invite = [this] { tell(&ProtocolWujiLayer::wujiYQRequest, getDancerId()); };
  const auto conditions = split(info.enableconditions(), '|');
  // Without conditions there is nothing to confirm, and the invitation goes out at once. Otherwise
  // the box names the last condition, and back() relies on the list not being empty.
  if (conditions.empty()) return invite();
  auto* box = make<CommonTipBox>();
  box->setTitle("提示");
  box->setTip("您是否要" + conditions.back() + "开启新舞姬？");
  box->setLeftBtn(ButtonKind::green, Caption::boxOk, {this, invite});
  box->setRightBtn(ButtonKind::red, Caption::boxBack);
  box->initUI();
  g_gameMidBg->addChild(box);
}

// --- What she does for the line-up

void WujiLayer::showWYCMLayer() {
  place(panel, makePicture("wuji/WJ_UI_ban_03.png"), {240, 250});
  addDaojishi();
  place(panel, text("心情:", 20, gold), {134, 232});
  addMood(panel, info, {193, 232});
  placeInMiddle(place(panel, makePicture(strip), {240, 190}), text("    提升所有上阵将领属性", 16, cream));

  // There is room for three attributes, so attributesOf must not return more.
  constexpr float columns[] = {100, 240, 390};
  for (int i = 0; const auto& [name, value, increase] : attributesOf(info)) {
    Label* line = text(name + std::to_string(value), 18, gold);
    float width = line->getContentSize().width;
    // The increase is appended to the value and counted in the width, so the pair is centred as
    // one: 80 wide in the column at 240, it starts at 200.
    if (increase) width += append(line, text(withSign(increase), 18, green))->getContentSize().width;
    place(panel, line, {columns[i++] - width / 2, 142}, {0, 0});
  }
  addTalents(105, cream);
  place(panel, Buttons::create(ButtonKind::amber, Caption::dance, {this, &WujiLayer::wy2Wuji}), {90, 40});
  place(panel, Buttons::create(ButtonKind::red, Caption::rewardDancer, {this, [this] { showPanel(Panel::mood); }}),
        {390, 40});
}

// room limits the value alone; the caption before it keeps its full width.
void WujiLayer::addBonus(Vec2 position, float room) {
  Label* bonus = text(info.nowattributevalue(), 16, red);
  bonus->setOutline(cream, 1);  // red on the dark panel
  fitWidth(append(place(panel, text("属性效果:", 16, cream), position), bonus, 4), room);
}

void WujiLayer::addDaojishi() {
  // No countdown at a mood of 1 or less, nor while the server is being asked for the new mood.
  // Without it the bonus moves to the right and gets 180 of room instead of 56.
  const bool runs = info.remaintime() >= 0 && info.dancermoodnums() > 1 && !hasAskedForMood;
  runs ? addBonus({130, 270}, 56) : addBonus({210, 270}, 180);
  if (!runs) return;
  countdownLabel = append(place(panel, text("    心情下降: ", 16, cream), {280, 270}),
                          text(clockText(secondsUntil(moodEnd)), 16, cream));
  schedule(&WujiLayer::updateView, 1);
}

void WujiLayer::updateView(float) {
  const int64_t left = secondsUntil(moodEnd);
  countdownLabel->setString(clockText(left));
  if (left > 0) return;
  // The flag must be set before the panel is rebuilt, since addDaojishi reads it and would
  // otherwise start the countdown again. As showPanel also stops this tick, the request below goes
  // out once for each end of a mood.
  hasAskedForMood = true;
  showPanel(panelState);  // without the countdown
  tell(&ProtocolWujiLayer::wujireXinRequest);
}

// --- Her mood

void WujiLayer::showcmLayer() {
  place(panel, text(" 舞姬心情的加成效果能持续一段时间", 16, cream), {240, 190});
  addBonus({210, 162}, 180);
  place(panel, text("心情:", 20, gold), {149, 130});
  addMood(panel, info, {213, 133});
  // Any currency other than silver is shown with the gold icon.
  append(place(panel, text("花费:" + std::to_string(info.flirtmoneyvalue()), 16, gold), {220, 100}),
         makePicture(info.flirtmoneytype() == coinSilver ? silverIcon : goldIcon), 10);
  place(panel, Buttons::create(ButtonKind::red, Caption::rewardDancer, {this, &WujiLayer::cm2Wuji}), {240, 40});
}

void WujiLayer::cm2Wuji() {
  const Player* player = Player::getInstance();
  const int money = info.flirtmoneytype(), price = info.flirtmoneyvalue();
  // The limit of her mood is tested before the money, so a player who lacks both hears of the
  // limit. A price equal to what he holds is accepted, and an unknown currency sends nothing.
  if (info.dancermoodnums() >= info.feelingmaxlimit())
    refuse("主公要注意身体不要太劳累哦！");
  else if (money == coinGold && player->getGoldCount() < price)
    refuse("元宝不足，请及时充值。");
  else if (money == coinSilver && player->getCoinCount() < price)
    refuse("银币不足，请及时充值。");
  else if (money == coinGold || money == coinSilver)
    tell(&ProtocolWujiLayer::wujiCMRequest, getDancerId());
}

void WujiLayer::wujiCMResult() {
  beginBeautyAnimation();
  keepPaying(this, cmd::raiseMood, 0.5f);
  // Built anew so that mood, bonus and price are read from info again.
  showPanel(Panel::mood);
}
