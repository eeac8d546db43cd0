// Message boxes.
#include "Gallery.h"

namespace {

// The breaks in the long text are a backslash and an n, two characters, and not real line ends.
const std::string shortText = "金币不足，无法购买。",
                  longText =
                      "武将招募说明：\\n一、每日可免费招募一次；\\n二、十连招募必得四星以上武将；\\n三、重复的武将自动"
                      "转化为将魂，可在战魂商店中"
                      "兑换珍稀装备；\\n四、主公等级达到三十级后开放名将招募。\\n";

// All that change() sets, such as title, buttons and delegate, has to be there before initUI() is
// called. The box goes to g_gameMidBg and not to the page, which is why several pages here ignore
// their argument.
void showBox(const std::string& tip, std::function<void(CommonTipBox&)> change) {
  auto* box = make<CommonTipBox>();
  box->setTip(tip);
  change(*box);
  box->initUI();
  g_gameMidBg->addChild(box);
}

// Hears what the boxes say.
class Listener : public Layer, public ProtocalCommonTipBox {
  void commonTipBoxLeftHandler(Object*) override { say("left"); }
  void commonTipBoxRightHandler(Object*) override { say("right"); }
  void commonTipBoxMidHandler(Object*) override { say("middle"); }
  void commonTipBoxExitHandler(Object*) override { say("mark"); }
  void commonTipBoxAutoClosed(Object*) override { say("by itself"); }
};

const Page notice("box notice", [](Layer*) { CommonTipBox::showCommonTipBox(shortText); });
const Page confirm("box confirm",
                   [](Layer*) { CommonTipBox::showCommonTipBox(shortText, ButtonKind::green, Caption::ok); });
const Page help("box help", [](Layer*) { CommonTipBox::showCommonTipBox(longText, "招募说明", {0, 0}); });
const Page question("box question", [](Layer* page) {
  auto* listener = place(page, make<Listener>(), {0, 0});
  // The left button has a handler of its own besides the delegate, the right one only the
  // delegate, so what is said shows who was told of a tap.
  showBox("确定要出售这名武将吗？", [=](CommonTipBox& box) {
    box.setTitle("出售");
    box.setLeftBtn(ButtonKind::green, Caption::ok, {page, [] { say("sold"); }});
    box.setRightBtn(ButtonKind::smallGreen, Caption::cancel);
    box.setHasExitBtn(true);
    box.setDelegate(listener);
  });
});
const Page three("box three buttons", [](Layer* page) {
  auto* listener = place(page, make<Listener>(), {0, 0});
  showBox(longText, [=](CommonTipBox& box) {
    box.setLeftBtn(ButtonKind::green, Caption::ok);
    box.setMidBtn(ButtonKind::orange, Caption::charge);
    box.setRightBtn(ButtonKind::smallGreen, Caption::cancel);
    box.setDelegate(listener);
  });
});
const Page scrolling("box long text", [](Layer*) {
  // Each copy has five lines and ends with a break, so the four make at least 20 lines, enough to
  // need scrolling.
  showBox(longText + longText + longText + longText, [](CommonTipBox& box) {
    box.setTitle("活动规则");
    box.setTipAnchorPos({0, 0});
    box.setMidBtn(ButtonKind::green, Caption::ok);
  });
});
const Page contents("box with contents", [](Layer*) {
  auto* row = make<Node>();
  // Children don't widen their node, so the size is given by hand. The gold and the stars stand at
  // 50, half of its height.
  row->setContentSize({300, 100});
  place(row, CommonSprite::genGoldSprite(12000), {60, 50});
  place(row, CommonSprite::genStarsByCount(5, {2, 0}), {160, 50});
  CommonTipBox::showCommonTipBox(row, ButtonKind::green, Caption::ok);
});

}  // namespace
