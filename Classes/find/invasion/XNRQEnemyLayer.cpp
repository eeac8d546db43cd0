/*
 * Draws the current wave from FindLogic and turns its buttons into calls on the delegate.
 * updateView() throws everything away and builds it again, so no node is kept from one call to the
 * next. The tallies' screen is the exception: it hangs on g_gameMidBg, is held in `tools`, and is
 * told to rebuild itself. Its two callbacks come back here, where a sweep is checked against the
 * record before it is passed on.
 */
#include "find/invasion/XNRQEnemyLayer.h"

#include "find/invasion/BuyAutoFightLayer.h"
#include "find/invasion/InvasionTexts.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CCLabelSTF.h"

constexpr Color brown{82, 37, 10};

// A wave with no field set takes 0 bytes: it was reset or hasn't arrived.
static bool isKnown(const Tower& wave) { return wave.ByteSizeLong() > 0; }

void XNRQEnemyLayer::updateView() {
  const auto* logic = FindLogic::getInstance();
  const XNRQ_STRUCT& day = logic->getXnInfo();
  const Tower& wave = logic->getXnrqEnemy();
  removeAllChildren();
  place(this, makePicture("rank/PMN_UI_ban_01.png"), {0, 0}, {0, 0});
  place(this, makeAttemptsLine(day, brown), {40, 485}, {0, 0});
  addRecordLine(this, day, brown, {40, 181}, 244, 270);
  // Added before the test for a known wave, so that he can withdraw or ask for the wave even when
  // the rest can't be drawn.
  addButtons(wave);
  if (!isKnown(wave)) return;
  addEnemy(wave, logic->getXnrqEnemyIsBoss());
  addDefeats(wave.losetimes(), day.maxlosetimes());
  place(this, makeInvasionText("当前累计奖励:", brown), {40, 20}, {0, 0});
  place(this, makePicture("find/X_UI_BG_03_sum.png"), {170, 19}, {0, 0});
  place(this, CommonSprite::genTwoPriceSprite(0, 0, coinSilver, wave.silver(), 100), {174, 18}, {0, 0});
  // That screen isn't a child of this node, so removeAllChildren() didn't touch it and it would go
  // on showing old amounts.
  if (tools) tools->reflush();
}

void XNRQEnemyLayer::addEnemy(const Tower& wave, bool isBoss) {
  Sprite* panel = place(this, makePicture("BlackMarket/HS_ui_nban_03.png"), {240, 306}, {0.5f, 0});
  place(panel, makeInvasionText("当前第" + std::to_string(wave.npcnum()) + "波叛军", brown), {226, 136});
  const auto* pictures = CardsUpdateLoad::getInstance();
  // Without a frame the portrait is left out, since it is placed inside it.
  if (Sprite* frame = place(panel, pictures->getSpriteOfHeadByStar(4, 1), {66, 116}))
    placeInMiddle(frame, pictures->getSpriteFromWriteablePath(wave.npcheadimg(), "generals"));

  const auto addPlate = [panel](const char* picture, const std::string& text, float y) {
    Sprite* plate = place(panel, makePicture(picture), {216, y});
    // Leaves 28 of the plate's width free, so that a long name stays inside its picture.
    fitWidth(placeInMiddle(plate, makeInvasionText(text)), plate->getContentSize().width - 28);
  };
  addPlate("Team/ZR_ui_ban_03a.png", wave.npcnickname(), 100);
  addPlate("task/B_ZUI_Cban_05.png",
           isBoss ? "击败该BOSS，朝廷会立即给予特殊奖励"
                  : "每击败" + std::to_string(wave.bossinvervaltimes()) + "波叛军，朝廷会给予特殊奖励。",
           42);
  if (isBoss) addBossBoard(wave);
}

// Who on this server were the first to beat him.
void XNRQEnemyLayer::addBossBoard(const Tower& wave) {
  constexpr const char* titles[] = {"本服首杀", "本服次杀", "本服三杀"};
  Sprite* board = place(this, makePicture("find/X_UI_BG_03_ban.png"), {240, 212}, {0.5f, 0});
  Node* name = CCLabelSTF::labelWithString(wave.npcnickname(), {24, 2}, {0, 0}, "Arial", 20);
  place(board, name, {48, 47}, {0.5f, 0.5f});
  // Scaled only when too tall: a height of 96 gives 0.75, a lower name keeps its size.
  if (const float height = name->getContentSize().height; height > 72) name->setScale(72 / height);  // it runs down
  // Rows at 73, 47 and 21. The three titles are always there; a row beyond the end of the killer
  // list has no name beside it.
  for (int i = 0; i < 3; ++i) {
    const float y = 73 - 26.f * i;
    place(board, makeText(titles[i], 20), {100, y}, {0, 0.5f});
    if (i < wave.killerlist_size()) fitWidth(place(board, makeText(wave.killerlist(i), 20), {220, y}, {0, 0.5f}), 130);
  }
}

void XNRQEnemyLayer::addDefeats(int defeats, int allowed) {
  const std::string rule = "每次出征允许" + std::to_string(allowed) + "次失败，当前失败";
  Label* line = place(this, makeInvasionText(rule, brown), {40, 138}, {0, 0});
  // Each part is placed by the width of those before it, because the allowed number and the
  // defeats vary in length.
  const Size size = line->getContentSize();
  Sprite* number = place(line, CommonSprite::genShopNumbSprite(defeats), {size.width + 10, size.height / 2}, {0, 0.5f});
  place(line, makeInvasionText("次", brown), {size.width + number->getContentSize().width + 20, 0}, {0, 0});
}

// One that has not come yet is asked for by the button that would fight it.
void XNRQEnemyLayer::addButtons(const Tower& wave) {
  const auto add = [this](ButtonKind kind, Caption caption, float x, Buttons::Handler pressed) {
    place(this, Buttons::create(kind, caption, std::move(pressed)), {x, 68}, {0.5f, 0});
  };
  // The handlers copy the weak delegate and test it when pressed, as it may be gone by then.
  add(ButtonKind::orange, Caption::withdraw, 95, [delegate = delegate] {
    if (delegate) delegate->xnrqEnemyLayerOver();
  });
  const auto fight = [delegate = delegate] {
    if (delegate) delegate->xnrqEnemyLayerFight();
  };
  // A known wave that needs a fight gets both buttons, an unknown one only the red, and a known
  // one that needs none has just the button to withdraw.
  if (wave.needfight() || !isKnown(wave)) add(ButtonKind::red, Caption::meetAttack, 240, fight);
  if (wave.needfight()) add(ButtonKind::green, Caption::autoFight, 385, {this, &XNRQEnemyLayer::autofightClick});
}

// --- Tallies

void XNRQEnemyLayer::autofightClick() {
  // One screen at a time: a second would replace the first in `tools`.
  if (tools) return;
  const Callback<int> use{this, &XNRQEnemyLayer::gotoUseAutofightToolsRequest};
  const Callback<int, int> buy{this, &XNRQEnemyLayer::gotoBuyAutofightToolsRequest};
  tools = place(g_gameMidBg, make<BuyAutoFightLayer>(use, buy), {0, 0});
}

void XNRQEnemyLayer::gotoUseAutofightToolsRequest(int itemId) {
  const auto* logic = FindLogic::getInstance();
  // A wave up to the record may be swept: with a record of 10, wave 10 passes and wave 11 gets the
  // tip.
  if (logic->getXnrqEnemy().npcnum() > logic->getXnInfo().maxwintimes())
    CommonTipBox::showCommonTipBox("当前波数已超过历史最大波数，无法扫荡！");
  else if (delegate)
    delegate->UseAutofightToolsRequest(itemId);
}

void XNRQEnemyLayer::gotoBuyAutofightToolsRequest(int itemId, int amount) {
  if (delegate) delegate->BuyAutofightToolsRequest(itemId, amount);
}
