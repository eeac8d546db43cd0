/*
 * Sets the title, the help text and a close button on a tip box and then calls initUI, which comes
 * after everything it is to show.
 */
#include "login/HelpView.h"

#include "bridge/JavaBridge.h"
#include "data/tables/ReadSTRConfig.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

namespace {

// For a text table without a help text.
constexpr const char* defaultText =
    "欢迎主公来到乱世三国！\n"
    "【主城】点击城中的建筑，或左右拖动上方的图标，即可进入各项玩法。下方的按钮随时带您回到主城。\n"
    "【天下】逐城推进，击败守将可得经验、银币与战利品。每次出征消耗体力，体力会随时间恢复。\n"
    "【武将】在招贤中延请武将，放入阵型即可出战。以多余的武将强化主力，满级之后可以进阶、升星。\n"
    "【装备】为上阵的武将配上武器、防具、坐骑与宝物。装备可以强化、锻造，激活的属性可以重铸。\n"
    "【夺宝】集齐同一件宝物的碎片即可合成。缺少的碎片可向其他主公抢夺，免战期间则不会被抢。\n"
    "【争霸】与各路主公一较高下，名次越高，每日的奖励越丰厚。\n"
    "【军团】加入军团，与盟友共同建设、参加军团战，并在军需处换取珍稀物品。\n"
    "【客服】遇到问题时，请在设置中选择“问题反馈”告诉我们。";

// The text is looked up by channel and version name, after the table has been created. An empty
// result gives way to defaultText, so the label doesn't stay blank.
std::string helpText() {
  auto* texts = ReadSTRConfig::getInstance();
  texts->createSTRConfig();
  const std::string text = texts->getHelpTxt(tqPayGetChanelId(), tqGetVersionName());
  return text.empty() ? defaultText : text;
}

}  // namespace

HelpView::HelpView() {
  auto* text = CCLabelSTF::labelWithString(helpText(), {346, 6}, {0, 0}, "Arial", 20, 1);
  text->setColor(yellow);
  setTitle("帮助");
  setMidLayer(text);
  setMidBtn(ButtonKind::crimson, Caption::close);
  initUI();
}
