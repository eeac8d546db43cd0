/*
 * Runs two strands on one screen. The first asks a host what is on offer, compares that with the
 * local record and follows a PackageInstaller, which downUpdate looks at in intervals, until it
 * has finished or the player enters early; both ways end in successDown. A failed query or a
 * failed required package brings the retry button, which drops the installer and starts again from
 * the query. The second strand is the carousel, a chain of actions in which the end of one hero's
 * turn calls for the next.
 */
#include "login/CheckUpdateRes.h"

#include "app/Hosts.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "login/SelectServersCtr.h"
#include "ui/Buttons.h"
#include "ui/CCLabelSTF.h"
#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

namespace {

constexpr const char* UPDATE_LABEL_0 = "正在检查更新";
constexpr const char* UPDATE_LABEL_1 = "正在更新文件：";
constexpr const char* UPDATE_LABEL_3 =
    "    主公，所有资源加载完之后能获得更流畅的体验哦。直接进入游戏后我们将继续为您同步下载剩下的资源。";
constexpr const char* UPDATE_LABEL_4 = "建议您使用WIFI可以获得更好的网络质量。";
constexpr const char* UPDATE_LABEL_5 = "主公，所有资源加载完之后能获得更流畅的体验哦。";
constexpr const char* UPDATE_LABEL_6 = "您也可以选择“直接进入”立刻一览您的天下。";
constexpr const char* UPDATE_LABEL_7 = "下载完成。";
constexpr const char* UPDATE_LABEL_8 = "下载失败。";
constexpr const char* noSpaceLabel = "存储空间不足，请清理后重试。";
constexpr const char* UPDATE_LABEL_9 = "更新失败。";
constexpr const char* UPDATE_LABEL_TIPS[] = {
    "马超：女人喜欢的是坏坏的男人，但不是长坏的男人",
    "赵云：万将丛中过，片叶不沾身",
    "诸葛亮：孔子不能解决的问题，老子帮你解决",
    "祝融：女人最重要的不是外貌而是心灵",
    "关羽：我喜欢交朋友，尤其是女朋友",
    "郭嘉：其实我是一个天才，可惜天妒英才",
    "周瑜：我不喜欢整理房间，他们都叫我乱室英雄",
    "大乔：人生苦短，必须性感",
    "小乔：我能想到最浪漫的事，就是你一天天变老，而我依旧青春年少",
    "孟获：我自横刀向天笑，笑完我就去睡觉",
    "花蔓：你以为我会眼睁睁地看着你去送死吗？我会闭上眼睛的",
    "吕布：君要臣死，臣先把君弄死",
    "貂蝉：这个世界上我只信任两个人，一个是我，另一个不是你",
    "田丰：身体和灵魂，总有一个要在路上",
    "张角：我们要热爱动物，特别是煮熟的",
};

constexpr const char* sparkFiles[] = {"UpdateRes/loading5.plist", "UpdateRes/loading6.plist",
                                      "UpdateRes/loading4.plist"};
// Taken in turn by the carousel. They lie outside the 480 by 800 area around the background's
// middle, so a hero flies in from beyond the edge.
constexpr Vec2 entryPoints[] = {{-150, 400}, {650, 400}, {-150, 950}, {650, -150}, {-150, -150}, {650, 950}};
constexpr Vec2 heroPlace{240, 560};
constexpr float fillWidth = 309;
// The buttons' number is lower than the layer's, so they get a touch before the layer, whose
// touchBegan accepts whatever reaches it.
constexpr int touchPriority = -127, buttonPriority = -130, buttonZ = 20, dialogZ = 100;
constexpr int goodNetworks[] = {11, 20, 31};
constexpr int hintTurn = 8;                // looks after which the hint changes
constexpr int restartsWithoutCartoon = 5;  // so many failures leave no mood for jokes

CCLabelSTF* addText(Node* parent, const char* text, float width, Vec2 position, Color color = {255, 255, 255}) {
  auto* label = CCLabelSTF::labelWithString(text, {width, 4}, {0.5f, 0.5f}, "Arial", 16);
  label->setColor(color);
  return place(parent, label, position, {0.5f, 0.5f});
}

}  // namespace

CheckUpdateRes::CheckUpdateRes()
    : query_(this, "httpUpdateResList", "UPDATE_BASE_URL",
             {[this](const std::string& page) { return httpData(page); }, [this] { queryFailed(); }}) {
  setTouchPriority(touchPriority);
  setTouchEnabled(true);
  Node* background = place(this, makePicture("UpdateRes/xb_bg_01.png"), {240, 400});
  addProgressBar(background);
  statusLabel_ = addText(background, UPDATE_LABEL_0, 400, {240, 220});
  tipLabel_ = addText(background, "", 400, {240, 335});  // below the wheel that turns while a host is asked
  hintLabel_ = addText(background, UPDATE_LABEL_3, 420, {240, 100}, {255, 255, 145});
  if (std::ranges::count(goodNetworks, tqGetNetInfoType()) == 0)
    addText(background, UPDATE_LABEL_4, 400, {240, 45}, {255, 140, 120});
  skipItem_ = addButton("UpdateRes/xb_txt_01.png", &CheckUpdateRes::skipClick);
  retryItem_ = addButton("subregion/FF_UI_txt_07.png", &CheckUpdateRes::reStartClick);
  // Labels, bar and buttons have to exist by now: downUpdate and the query's callbacks write to
  // them without a check.
  schedule(&CheckUpdateRes::downUpdate, PackageInstaller::lookInterval, forever, PackageInstaller::firstLook);
  downLogic();
  playCartoon();
}

void CheckUpdateRes::addProgressBar(Node* background) {
  auto* frame = place(background, makePicture("UpdateRes/LO_obj_01.png"), {240, 250}, {0.5f, 0});
  auto* window = place(frame, make<CCLayerClip>(), {44, 15});
  // The window cuts off what lies outside the bar. The sparks are children of the fill, so they
  // are cut by it as well.
  window->SetClip({0, 0}, {310, 10});
  progressFill_ = place(window, makePicture("UpdateRes/LO_obj_02.png"), {0, 0}, {0, 0});
  for (const char* file : sparkFiles)
    if (auto* spark = place(progressFill_, ParticleSystem::fromFile(file), {0, 0}, {1, 0.5f}, 100))
      sparks_.push_back(spark);
  fillTo(0);
}

Buttons* CheckUpdateRes::addButton(const char* caption, void (CheckUpdateRes::*click)()) {
  auto* button = Buttons::create("UpdateRes/SH_UI_29.png", "UpdateRes/SH_UI_29a.png", {this, click}, buttonPriority);
  button->addCaption(caption);
  button->setVisible(false);
  // Both buttons stand in the same place. That works because showProgress shows one for optional
  // packages and the other for a failure among the required ones, never both.
  return place(this, button, {240, 140}, {0.5f, 0}, buttonZ);
}

// --- What to install

void CheckUpdateRes::downLogic() {
  // The record serves twice: its version goes into the question, and httpData draws up the plan
  // against it. It is read anew for every attempt.
  record_ = readLocalDownInfo();
  if (!testServers().empty()) query_.onlyAsk(hostAddress("UPDATE_TEST_BASE_URL"));
  query_.start("channel=" + http::encode(tqPayGetChanelId()) + "&ResVer=" + http::encode(record_.version) +
               "&ProVer=" + http::encode(g_clientVersion) + "&lp=1&SizeVer=1");
}

// Returns false for a page that has text but can't be parsed. An empty page is accepted: the offer
// stays as constructed, and the plan is made from that.
bool CheckUpdateRes::httpData(const std::string& page) {
  UpdateResJson offer;
  if (!page.empty() && !offer.parsJson(page)) return false;
  query_.remember(offer.httpList);
  UpdatePlan plan(offer, record_);
  if (plan.downloadList.empty()) {
    successDown();
  } else {
    installer_ = make<PackageInstaller>(std::move(plan));
    showProgress();
  }
  return true;
}

void CheckUpdateRes::queryFailed() {
  statusLabel_->setString(UPDATE_LABEL_9);
  retryItem_->setVisible(true);
}

void CheckUpdateRes::reStartClick() {
  retryItem_->setVisible(false);
  statusLabel_->setString(UPDATE_LABEL_0);
  // Until a new plan is there, downUpdate finds no installer and just turns the hint, so the old
  // failure can't come back to the screen.
  installer_ = nullptr;
  downLogic();
  // A carousel still in motion calls itself again; starting it here as well would cut the present
  // hero short. It stands still after too many restarts, and then it has to be set going.
  if (!heroSprite_ || heroSprite_->runningActions() == 0) playCartoon();
}

// --- While it is installed

void CheckUpdateRes::downUpdate(float) {
  turnHint();
  if (!installer_) return;
  installer_->isFinished() ? successDown() : showProgress();
}

void CheckUpdateRes::showProgress() {
  // The index counts from 0, the player from 1: index 2 of 7 reads 3/7.
  const std::string which = std::to_string(installer_->currentIndex() + 1) + "/" + std::to_string(installer_->count());
  // Failure is asked about first, so it wins over a finished download, and lack of space has its
  // own words because the player can do something about it.
  statusLabel_->setString(installer_->hasFailed() ? (installer_->lacksSpace() ? noSpaceLabel : UPDATE_LABEL_8)
                          : installer_->hasCome() ? UPDATE_LABEL_7
                                                  : std::string(" ") + UPDATE_LABEL_1 + " " + which);
  skipItem_->setVisible(installer_->isOptional());
  retryItem_->setVisible(installer_->hasFailed() && !installer_->isOptional());
  fillTo(installer_->percent());
}

void CheckUpdateRes::fillTo(int percent) {
  // The picture is cropped, not squeezed: at 50 percent 154.5 of the 309 remain, and the sparks
  // sit at that edge, halfway up.
  const float width = percent * fillWidth / 100, height = progressFill_->getContentSize().height;
  progressFill_->setTextureRect({0, 0, width, height});
  for (ParticleSystem* spark : sparks_) spark->setPosition(width, height / 2);
}

void CheckUpdateRes::turnHint() {
  // Counts 0 to 15 in a circle. From 0 to 7 the general hint stands; from 8 to 15 the one about
  // entering, provided the button it speaks of can be seen.
  hintTicks_ = (hintTicks_ + 1) % (2 * hintTurn);
  const bool tellsOfEntering = hintTicks_ >= hintTurn && skipItem_->isVisible();
  hintLabel_->setString(tellsOfEntering ? UPDATE_LABEL_6 : UPDATE_LABEL_3);
}

void CheckUpdateRes::successDown() {
  SelectServersCtr::getInstance()->gotoSelectSer();
  removeFromParent();
}

void CheckUpdateRes::skipClick() {
  // The weak pointer is empty once the dialog is gone, so a second tap can't open another on top.
  // The download is still looked at meanwhile, and its end takes the dialog away with the screen.
  if (dialog_) return;
  auto* dialog = make<UpdateResDialogView>();
  dialog->setDelegate(this);
  dialog->initUI("UpdateRes/SH_UI_aban_04c.png", {"UpdateRes/SH_UI_29.png", "UpdateRes/SH_UI_29a.png"},
                 {"UpdateRes/SH_UI_30.png", "UpdateRes/SH_UI_30a.png"}, {}, UPDATE_LABEL_5);
  dialog_ = place(this, dialog, {0, 0}, dialogZ);
}

void CheckUpdateRes::RightClick(int) {
  installer_->enterDirectly();
  // The installer is handed on before successDown takes this layer, which holds a reference to it,
  // off the stage.
  SelectServersCtr::getInstance()->setUpdateInBackground(installer_);
  successDown();
}

// --- The carousel

void CheckUpdateRes::playCartoon() {
  if (heroSprite_) heroSprite_->removeFromParent();
  tipLabel_->setVisible(false);
  // The old hero is gone by now and no new action is started, so from the fifth restart on the
  // chain ends here.
  if (installer_ && installer_->restartCount() >= restartsWithoutCartoon) return;
  const Vec2 from = entryPoints[startPoint_];
  startPoint_ = (startPoint_ + 1) % std::size(entryPoints);
  // Moved on before use, unlike the starting point: the first hero shown is updateHero2.png with
  // the second joke, and after the fifteenth comes the first. File number and joke must keep the
  // same order.
  heroIndex_ = (heroIndex_ + 1) % std::size(UPDATE_LABEL_TIPS);
  auto* hero = place(this, makePicture("UpdateRes/updateHero" + std::to_string(heroIndex_ + 1) + ".png"), from);
  heroSprite_ = hero;
  // The hero arrives in 0.3 seconds, then the joke appears and stays for 2, until playCartoon
  // hides it and sends the next one.
  hero->run(act::sequence(act::spawn(act::moveTo(0.3f, heroPlace), act::fadeIn(0.3f)),
                          act::call({this, &CheckUpdateRes::showTips}), act::delay(2),
                          act::call({this, &CheckUpdateRes::playCartoon})));
}

void CheckUpdateRes::showTips() {
  tipLabel_->setString(UPDATE_LABEL_TIPS[heroIndex_]);
  tipLabel_->setVisible(true);
}
