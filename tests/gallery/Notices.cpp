// Panels and notices over everything else.
#include "Gallery.h"

namespace {

// Fills the two containers of the sliding panel through its hooks. All three entries call the same
// inherited back handler, whatever their words say.
class SidePanel : public SlideLeftLayer {
 public:
  void initTheContainer() override { place(getContainer(), makeText("设置", 30, {20, 112, 150}), {250, 700}); }
  void initTheCategory() override {
    for (const char* name : {"音乐", "推送", "返回"})
      getCategoryContainer()->addChild(make<MenuItemLabel>(makeText(name, 24, {20, 112, 150}),
                                                           Callback<MenuItem*>{this, &SidePanel::btnBackHasClicked}));
  }
};
const Page side("side panel", [](Layer* page) {
  auto* panel = make<SidePanel>();
  // The width is given before init, which is called by hand on the finished object.
  panel->setWidth(400);
  panel->init();
  page->addChild(panel);
});

// Adds three kinds of notice in a row, without waiting for one to be closed: plain text, a label,
// and a label with a button to confirm.
const Page alarms("alarms", [](Layer* page) {
  auto* alarms = AlarmNotice::getInstance();
  alarms->AddAlarmNotice(make<AlarmNoticeBase>("连接已断开"));
  alarms->AddAlarmNotice(make<AlarmNoticeBase2>(makeText("金币不足", 24, {90, 40, 10})));
  auto* last =
      make<AlarmNoticeBase3>(makeText("是否重新登录？", 24, {90, 40, 10}), Callback<>{page, [] { say("confirmed"); }});
  // The button needs the finished notice as its target, so it is added after the notice is made
  // and before it is handed over.
  place(last, Buttons::create(ButtonKind::green, Caption::ok, {last, &AlarmNoticeBase3::callBackFunOK}), {210, 60});
  alarms->AddAlarmNotice(last);
});

const Page news("news", [](Layer* page) {
  place(page, make<Broadcast>(), {60, 600})->setBroadInfo("刘备招募了诸葛亮");
  auto* top = make<NotifTopLayer>();
  // init comes before getContainer is used and before the layer joins the page.
  top->init();
  place(top->getContainer(), makeText("军团战即将开始", 22, {90, 40, 10}), {240, 30});
  page->addChild(top);
});

}  // namespace
