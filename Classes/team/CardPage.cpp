/*
 * Builds the frame that card pages share, and the text blocks of detail pages. initPage() has to
 * run before addReturn(), which places its button on the ground made there. Texts are collected
 * with addHeading() and addLine() and handed over together to addTexts().
 */
#include "team/CardPage.h"

#include "ui/ui.h"

Node* CardPage::initPage(const char* title) {
  // Takes the former ground and all that stood on it off the page, so a page that calls this again
  // must add its contents again.
  removeAllChildren();
  ground = place(this, NetSprite::create("BG_01.png"), {0, 0}, {0, 0});
  auto* header = place(ground, makePicture("Card/QHS_BG_01.png"), {0, 619}, {0, 0});
  place(header, makePicture(title), {header->getContentSize().width / 2, 54}, {0.5f, 0});
  return ground;
}

// --- Details

void CardDetailPage::onEnter() {
  CardPage::onEnter();
  setNoticeBarState(this, true);
}

void CardDetailPage::onExit() {
  CardPage::onExit();
  resetNoticeBarState(this);
}

// Packs a colour as 0xRRGGBB: cream, {242, 219, 192}, becomes 0xF2DBC0.
static int hex(Color color) { return color.r << 16 | color.g << 8 | color.b; }

void CardDetailPage::addHeading(Texts& texts, const std::string& text) {
  texts.push_back({0, text, 20, hex(yellow)});
  texts.push_back({1});
}

void CardDetailPage::addLine(Texts& texts, const std::string& text, Color color) {
  texts.push_back({0, text, 16, hex(color)});
  texts.push_back({1});
}

void CardDetailPage::addTexts(const Texts& texts, const std::string& getWay) {
  constexpr float width = 416;
  // With a source to show, the panel gives up room at its foot for the box at 83: it then spans
  // 152 to 330 instead of 82 to 332, so its top hardly moves.
  const float low = getWay.empty() ? 82 : 152, height = getWay.empty() ? 250 : 178;
  place(this, CommonPtLayer::create(456, static_cast<int>(height), "Team/WLXQ_ui_ban_03d.png"), {240, low}, {0.5f, 0});
  auto* view = make<TextView>(Size{width, height - 36});
  view->setText(CommonSprite::genMultiSTFLabel(texts, {0, 4}, static_cast<int>(width)));
  place(this, view, {240, low + 18}, {0.5f, 0});
  if (getWay.empty()) return;

  auto* box = place(this, makePicture("Team/WLXQ_ui_ban_03c.png"), {240, 83}, {0.5f, 0});
  place(box, makeText("获取途径", 20, yellow, bold), {22, 34}, {0, 0});
  place(box, makeText(getWay, 20, cream, bold), {22, 32}, {0, 1});
}

void CardDetailPage::addReturn(Callback<> pressed) {
  place(getGround(), Buttons::create(ButtonKind::red, Caption::boxBack, pressed), returnSpot, {0, 0});
}
