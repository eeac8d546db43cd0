/*
 * Draws three frames, one above the other, from a copy of the card, and leads the player through
 * activating the next attribute. A tap on the open frame goes to ask(), which either says that
 * gold is short or asks for consent and then calls back the page. The panel sends nothing and
 * doesn't change its copy: the page makes the request, merges the reply with takeAttributes() and
 * draws a new panel. Boxes are added to the page and not to the panel.
 */
#include "team/AttributePanel.h"

#include "data/Player.h"
#include "data/tables/ReadPlayerConfig.h"
#include "ui/ui.h"

namespace {

constexpr int slots = 3, fewestStars = 3;
constexpr int weapon = 2, armour = 3;
constexpr float pitch = 94, frameSide = 92;
constexpr Color brown{81, 43, 17}, red{255, 0, 0};
constexpr const char* ordinals[] = {"一", "二", "三"};

// The height y counts from the middle of the frame, so 20 means 46 + 20 = 66.
Label* addText(Node* parent, const std::string& text, float size, Color color, float y) {
  return place(parent, makeText(text, size, color, bold), {frameSide / 2, frameSide / 2 + y});
}

// The level at which attributes can be recast, while the player is below it.
std::string recastNote() {
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("RECAT");
  // An empty text means that recasting is open; both callers test for that.
  return Player::getInstance()->getLevel() < level ? "(角色等级" + std::to_string(level) + "级后开启装备重铸功能)" : "";
}

struct Line {
  std::string text;
  Color color;
};
Node* makeLines(const std::vector<Line>& lines) {
  constexpr float height = 34;
  auto* node = make<Node>();
  node->setContentSize({400, height * lines.size()});
  // Goes from the top down. Two lines make a node 68 high, with their middles at 51 and 17.
  float y = node->getContentSize().height;
  for (const auto& [text, color] : lines) {
    y -= height;
    auto* label = place(node, makeText(text, 20, color, bold), {200, y + height / 2});
    fitWidth(label, 400);
  }
  return node;
}

}  // namespace

bool AttributePanel::isFor(const CardEquipment& card) {
  return card.curstar() >= fewestStars && (card.cardclass() == weapon || card.cardclass() == armour);
}

AttributePanel::AttributePanel(const CardEquipment& card, Node* page, Callback<> activate, Color valueColor)
    : card_(card), page_(page), valueColor_(valueColor), activate_(std::move(activate)) {
  // Three frames at a pitch of 94 take 92 + 2 * 94 = 280.
  setContentSize({frameSide, frameSide + (slots - 1) * pitch});
  for (int slot = 0; slot < slots; ++slot) addSlot(slot);
}

void AttributePanel::addSlot(int slot) {
  // Slot 0 is the topmost, at 188, and the last stands at 0.
  auto* frame = place(this, makePicture("Team/WLXQ_ui_ban_02.png"), {0, (slots - 1 - slot) * pitch}, {0, 0});
  const auto& attributes = card_.euipmentattributelist();
  if (attributes.size() > slots) return;
  const auto addGround = [&](const char* picture) {
    place(frame, makePicture(picture), {frameSide / 2, frameSide / 2});
  };
  // The number of attributes decides the look: with one, slot 0 shows it, slot 1 offers activation
  // and slot 2 is locked.
  if (slot < attributes.size()) {
    addGround("Team/WLXQ_ui_but_01a.png");
    fitWidth(addText(frame, attributes[slot].attributename(), 16, brown, 20), 76);
    fitWidth(addText(frame, attributes[slot].attributevalue(), 12, valueColor_, 0), 76);
    fitWidth(addText(frame, attributes[slot].attributelimitvalue(), 14, red, -18), 76);
  } else if (slot == attributes.size()) {
    // Without a callback the frame still says that it can be activated, but has no button.
    if (activate_)
      place(frame, Buttons::create("Team/WLXQ_ui_but_01b.png", "", {this, &AttributePanel::ask}),
            {frameSide / 2, frameSide / 2});
    addText(frame, "激活", 16, red, 0);
  } else {
    addGround("Team/WLXQ_ui_but_01c.png");
    addText(frame, "属性", 16, brown, 11);
    addText(frame, "未激活", 16, brown, -8);
  }
}

void AttributePanel::ask() {
  // The page is held weakly, and with it gone there is nowhere to open a box.
  if (!page_) return;
  auto* box = make<CommonTipBox>();
  // The number of attributes is also the index of the next one. It stays below 3, as the button
  // exists only in a frame whose slot equals it, and so fits the ordinals.
  const int price = card_.openneedgold(), slot = card_.euipmentattributelist_size();
  if (price > Player::getInstance()->getGoldCount()) {
    box->setTip("您的元宝不足，无法激活。");
    box->setOpenAnimi(true);
  } else {
    const std::string what = std::string("激活第") + ordinals[slot] + "条属性";
    std::vector<Line> lines{{price == 0 ? "免费" + what : "花费:" + std::to_string(price) + "元宝" + what, white},
                            {"可以在[装备重铸]中更改此属性", white}};
    if (const std::string note = recastNote(); !note.empty()) lines.push_back({note, red});
    box->setTitle("属性激活");
    box->setMidLayer(makeLines(lines));
    // Holds its own copy of the callback, so it doesn't depend on the panel while the box is open.
    const CommonTipBox::Handler confirmed = [activate = activate_] { activate(); };
    // The first attribute is offered with a single button in the middle; later ones get a cancel
    // button beside it.
    if (slot == 0) {
      box->setMidBtn(ButtonKind::green, Caption::activate, confirmed);
    } else {
      box->setLeftBtn(ButtonKind::green, Caption::activate, confirmed);
      box->setRightBtn(ButtonKind::green, Caption::forgingCancel);
    }
  }
  box->initUI();
  page_->addChild(box, 10);
}

// Static, because the page may have replaced the panel by the time the reply is there.
void AttributePanel::congratulate(Node* page) {
  constexpr const char* words = "恭喜您，属性激活成功";
  auto* box = make<CommonTipBox>();
  if (const std::string note = recastNote(); !note.empty()) {
    box->setMidLayer(makeLines(
        {{words, white}, {"装备激活后可通过装备重铸洗练当前属性", white}, {note, white}, {"点击重铸按钮进入", red}}));
    box->setNotAutoCloseed(true);
  } else {
    box->setTip(words);
    box->setOpenAnimi(true);
  }
  box->initUI();
  page->addChild(box, 10);
}

// --- Requests

CardRequest requestFor(const CardEquipment& card) {
  CardRequest message;
  message.set_cardid(card.cardid());
  message.set_equipmenttype(card.cardclass());
  return message;
}

void takeAttributes(CardEquipment* card, const CardEquipment& reply, EmptyLists empty) {
  // Each list is judged by itself. If the card has two attributes and the reply none, keep leaves
  // the two and take clears them.
  if (empty == EmptyLists::take || reply.euipmentattributelist_size() > 0)
    *card->mutable_euipmentattributelist() = reply.euipmentattributelist();
  if (empty == EmptyLists::take || reply.euipmenttempattributelist_size() > 0)
    *card->mutable_euipmenttempattributelist() = reply.euipmenttempattributelist();
  // A reply without a price leaves the old one, which a plain copy would turn into the default.
  if (reply.has_openneedgold()) card->set_openneedgold(reply.openneedgold());
}
