/*
 * Fetches the list of game servers whenever the layer enters, shows it under two tabs and takes
 * the player to the server he taps. showServers() receives the page, fills both lists and starts
 * the fading in; the rows appear after it. A failed query or an empty list brings up the retry
 * button. From a tap loginGame() goes to loginAt(), by way of a thread if a host name may have to
 * be looked up. loginAt() sets the address and the globals, tells the bridge, and calls
 * tryLogin().
 */
#include "login/SelectServersLayer.h"

#include <arpa/inet.h>
#include <netdb.h>

#include <thread>

#include "app/flow/NetworkDialogs.h"
#include "app/flow/StateManager.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "data/tables/ConfigTable.h"
#include "login/LoginController.h"
#include "login/SelectServersCtr.h"
#include "net/NetManager.h"
#include "net/Request.h"
#include "ui/Buttons.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"
#include "ui/ListBoxClass.h"
#include "ui/OwnCCMenu.h"

namespace {

using Server = SelectServersJsonServListInfo;

constexpr int defaultPort = 7371, highestPort = 65535;
constexpr const char* lastServerKey = "LastLoginServersId";
constexpr const char* listFailed = "获取服务器列表失败，请重试。";
constexpr int serverChosen = 4096;  // an event of the channel's

constexpr int lastServerPriority = -400;
constexpr Vec2 listPlace{80, 230}, lastServerPlace{240, 153};
constexpr Size listSize{350, 360}, tabSize{212, 70};
constexpr float rowPitch = 90, rowBase = 20;

// --- A server's row

struct StateLook {
  const char *banner, *word;
};
StateLook lookOf(const std::string& regionType) {
  if (regionType == "0") return {"subregion/FF_UI_ban_03c.png", "subregion/FF_UI_txt_05d.png"};
  if (regionType == "2") return {"subregion/FF_UI_ban_03a.png", "subregion/FF_UI_txt_05c.png"};
  if (regionType == "3") return {"subregion/FF_UI_ban_03b.png", "subregion/FF_UI_txt_05a.png"};
  // Type "1" shares this banner with "2". An unknown type gets the banner with an empty word,
  // which makeRow() then leaves out.
  return {"subregion/FF_UI_ban_03a.png", regionType == "1" ? "subregion/FF_UI_txt_05b.png" : ""};
}

MenuItem* makeRow(const Server& server, Callback<MenuItem*> tapped) {
  constexpr float nameX = 40, newX = 170, stateX = 250, middle = 32, top = 64;
  const StateLook look = lookOf(server.regionType);
  Sprite* pressed = makePicture(look.banner);
  pressed->setOpacity(200);
  auto* row = make<MenuItemSprite>(makePicture(look.banner), pressed, nullptr, std::move(tapped));
  if (*look.word) place(row, makePicture(look.word), {stateX, middle}, {0, 0.5f}, 1);

  // The marker "3" stands for both pictures, "1" and "2" for one each.
  const bool isNew = server.regionNote == "1" || server.regionNote == "3";
  const bool isCrowned = server.regionNote == "2" || server.regionNote == "3";
  if (isNew) place(row, makePicture("subregion/FF_UI_txt_06.png"), {newX, middle}, {0, 0.5f}, 1);
  if (isCrowned) place(row, makePicture("subregion/FF_UI_obj_01.png"), {0, top}, {0, 1}, 1);
  auto* name = place(row, makeText(server.regionName, 28, {0, 0, 0}), {nameX, middle + 3}, {0, 0.5f}, 1);
  // The name ends 6 short of whatever follows it: it has 170 - 40 - 6 = 124 beside the picture at
  // newX, otherwise 250 - 40 - 6 = 204.
  fitWidth(name, (isNew ? newX : stateX) - nameX - 6);
  return row;
}

class SelectServersLayerList : public ListBoxClass {
 public:
  SelectServersLayerList(SelectServersLayer* screen, std::vector<Server> servers)
      : screen_(screen), servers_(std::move(servers)) {
    SetListBoxClip({0, 0}, {listSize.width, listSize.height});
    SetListBoxInf(vertical, static_cast<int>(servers_.size()), rowPitch);
  }
  void ShowItems(int index, Layer*) override {
    // The index refers to the list's own constant copy of the servers, so it stays right when the
    // screen's lists change.
    auto* row = makeRow(servers_[index], {screen_, [this, index] { screen_->loginGame(servers_[index]); }});
    row->setAnchorPoint(0, 0);
    row->setPosition(0, rowBase);
    addMenuChild(OwnCCMenu::menuWithItems({row}), index);
  }

 private:
  SelectServersLayer* const screen_;
  const std::vector<Server> servers_;
};

// --- Addresses

bool isName(const std::string& host) {
  return std::ranges::any_of(host, [](unsigned char c) { return std::isalpha(c); });
}

// The host's address in dots; nothing when it is unknown.
std::optional<std::string> DnsParse(const std::string& host) {
  addrinfo wanted{}, *found = nullptr;
  // Asking for IPv4 alone is what allows the cast to sockaddr_in below. Of several addresses the
  // first is used.
  wanted.ai_family = AF_INET;
  wanted.ai_socktype = SOCK_STREAM;
  if (getaddrinfo(host.c_str(), nullptr, &wanted, &found) != 0) return std::nullopt;
  char dotted[INET_ADDRSTRLEN] = "";
  inet_ntop(AF_INET, &reinterpret_cast<sockaddr_in*>(found->ai_addr)->sin_addr, dotted, sizeof dotted);
  freeaddrinfo(found);
  return dotted;
}

int portOf(const std::string& digits, int otherwise) {
  // Ports run from 1 to 65535; for a number beyond that, such as 70000, the caller's substitute is
  // taken.
  const int port = GetContentInt(digits);
  return port > 0 && port <= highestPort ? port : otherwise;
}

}  // namespace

// --- The screen

SelectServersLayer::SelectServersLayer()
    : query_(this, "httpSeversList", "SERVER_LIST_BASE_URL",
             {[this](const std::string& page) { return showServers(page); }, [this] { offerRetry(true); }}) {
  stateManager::getInstance()->loadShareUI();
  setTouchEnabled(true);
  addFading(this, "subregion/FF_UI_ban_02.png", {240, 40});
  lastServerTitle_ = addFading(this, "subregion/FF_UI_txt_03.png", {240, 70});
  addTabs();
  addRetry();

  // The player chooses anew.
  NetManager::getInstance()->NetworkResetIpAndPort();
  NetManager::getInstance()->NetworkReset();
  g_loginSeversInfo = {};
}

void SelectServersLayer::onEnter() {
  Layer::onEnter();
  getSeversList();
}

Sprite* SelectServersLayer::addFading(Node* parent, const char* picture, Vec2 position) {
  Sprite* sprite = place(parent, makePicture(picture), position, {0.5f, 0});
  sprite->setOpacity(0);
  // Kept so that showServers() can fade them all in together; until then they are transparent.
  fadeSprites_.push_back(sprite);
  return sprite;
}

void SelectServersLayer::addTabs() {
  tabs_[marked] = addFading(this, "subregion/FF_UI_ban_01a.png", {240, 590});
  tabs_[all] = addFading(this, "subregion/FF_UI_ban_01b.png", {240, 590});
  tabs_[all]->setVisible(false);
  const float quarter = tabs_[marked]->getContentSize().width / 4;
  addFading(tabs_[marked], "subregion/FF_UI_txt_01a.png", {quarter, 27});
  addFading(tabs_[marked], "subregion/FF_UI_txt_02b.png", {3 * quarter - 17, 22});
  addFading(tabs_[all], "subregion/FF_UI_txt_02a.png", {quarter + 13, 22});
  addFading(tabs_[all], "subregion/FF_UI_txt_01b.png", {3 * quarter, 27});

  for (const Tab tab : {marked, all}) {
    auto* area = make<MenuItem>(Callback<MenuItem*>{this, [this, tab] { tableClick(tab); }});
    area->setContentSize(tabSize);
    // The two areas meet at x = 240: the left one reaches from 28 to 240, the right one from 240
    // to 452.
    area->setAnchorPoint(tab == marked ? 1 : 0, 0.5f);
    place(this, OwnCCMenu::menuWithItems({area}), {240, 630}, 20);
  }
}

void SelectServersLayer::addRetry() {
  retry_ = place(this, make<Node>(), {240, 400}, 21);
  retry_->setVisible(false);
  Label* words = place(retry_, makeText(listFailed, 20), {0, 50});
  words->setOutline({40, 8, 0}, 2);
  failure_ = words;
  const auto again = [this] {
    retry_->setVisible(false);
    getSeversList();
  };
  auto* button = Buttons::create("UpdateRes/SH_UI_29.png", "UpdateRes/SH_UI_29a.png", {this, again});
  button->addCaption("subregion/FF_UI_txt_07.png");
  place(retry_, button, {0, 0}, {0.5f, 0.5f});
}

void SelectServersLayer::offerRetry(bool hasFailed) {
  retry_->setVisible(true);
  failure_->setVisible(hasFailed);
}

// --- The list

void SelectServersLayer::getSeversList() {
  // Where testServers() gives a text it replaces the channel in "scc" only; "channel" still names
  // the real one.
  const std::string channel = tqPayGetChanelId(), test = testServers();
  query_.start("channel=" + http::encode(channel) + "&scc=" + http::encode(test.empty() ? channel : test) +
               "&version=" + http::encode(g_clientVersion));
}

bool SelectServersLayer::showServers(const std::string& page) {
  SelectServersJson answer;
  if (!answer.parsJson(page)) return false;
  query_.remember(answer.httpList);
  if (http::isWebUrl(answer.forumUrl)) SelectServersCtr::getInstance()->setForumUrl(answer.forumUrl);

  // There is no return here: the empty list still goes through the steps below, so the frame and
  // the tabs fade in behind the button.
  if (answer.servList.empty()) offerRetry(false);  // nothing to choose from: he can only ask again
  allServers_ = std::move(answer.servList);
  std::ranges::copy_if(allServers_, std::back_inserter(markedServers_), &Server::isMarked);
  reFlushLayer();
  // The rows don't take part in the fading, so they stay hidden until PlayCarToonOver().
  serverList_->setVisible(false);
  const auto last = std::ranges::find(allServers_, settings::getText(lastServerKey), &Server::regionId);
  lastServerTitle_->setVisible(last != allServers_.end());
  if (last != allServers_.end()) addLastServer(*last);

  // The exchange empties fadeSprites_, so a later answer doesn't fade the same sprites again. A
  // delay of 0.2 and a second of fading give the 1.2 that the call below waits.
  for (Sprite* sprite : std::exchange(fadeSprites_, {})) sprite->run(act::sequence(act::delay(0.2f), act::fadeIn(1)));
  run(act::sequence(act::delay(1.2f), act::call({this, &SelectServersLayer::PlayCarToonOver})));
  return true;
}

void SelectServersLayer::PlayCarToonOver() {
  serverList_->setVisible(true);
  if (lastServerMenu_) lastServerMenu_->setVisible(true);
}

void SelectServersLayer::addLastServer(const Server& server) {
  // Names the last server before the player has tapped anything. Host and port stay empty here;
  // loginAt() fills them in.
  g_loginSeversInfo.id = server.regionId;
  g_loginSeversInfo.name = server.regionName;
  g_loginSeversInfo.payRequestUrl = server.payRequestUrl;
  g_loginSeversInfo.payNotifyUrl = server.payNotifyUrl;
  // The server is captured by value, because the reference points into allServers_, which the next
  // answer replaces.
  auto* menu = OwnCCMenu::menuWithItems({makeRow(server, {this, [this, server] { loginGame(server); }})});
  menu->setOwnPriority(lastServerPriority);
  menu->setVisible(false);
  lastServerMenu_ = place(this, menu, lastServerPlace, 10);
}

void SelectServersLayer::tableClick(Tab tab) {
  if (tab == tab_) return;
  tabs_[tab_]->setVisible(false);
  tabs_[tab]->setVisible(true);
  tab_ = tab;
  reFlushLayer();
}

void SelectServersLayer::reFlushLayer() {
  // A list box holds a fixed copy of its servers, so a change of tab or a new answer needs a new
  // one in place of the old.
  if (serverList_) serverList_->removeFromParent();
  serverList_ =
      place(this, make<SelectServersLayerList>(this, tab_ == marked ? markedServers_ : allServers_), listPlace, 20);
}

// --- Into the game

SelectServersLayer::Address SelectServersLayer::addressOf(const Server& server) {
  // If the lookup fails, regionIp below is used after all. A bad port becomes 0 instead of the
  // default, and loginAt() refuses that.
  if (server.regionUrlType == 1 && !server.regionUrl.empty())
    if (const auto host = DnsParse(server.regionUrl)) return {*host, portOf(server.regionPort, 0)};
  const size_t colon = std::min(server.regionIp.find(':'), server.regionIp.size());
  const std::string host = server.regionIp.substr(0, colon);
  const int port = portOf(server.regionIp.substr(std::min(colon + 1, server.regionIp.size())), defaultPort);
  // A name that can't be looked up is passed on as it is.
  return {isName(host) ? DnsParse(host).value_or(host) : host, port};
}

void SelectServersLayer::loginGame(const Server& server) {
  if (server.isClosed()) return;
  if (!isName(server.regionIp + server.regionUrl)) return loginAt(addressOf(server), server);
  const Weak<Node> wait = place(this, make<LoadingClass>(), {0, 0}, 30);
  // getaddrinfo() blocks until it has an answer, which would freeze the screen if it ran here. The
  // server is copied into the thread, as the row it came from may be gone by then.
  std::thread([=, this, screen = Weak<Object>(this), busy = clock::Busy()] {
    // The address is worked out while this closure is made, so still on the thread. Its body
    // touches nodes and therefore goes through postToMain().
    const auto found = [=, this, address = addressOf(server)] {
      if (wait) wait->removeFromParent();
      if (isRunning() && isVisible()) loginAt(address, server);  // else the player has left it
    };
    postToMain(found, 0, screen);
  }).detach();
}

void SelectServersLayer::loginAt(const Address& address, const Server& server) {
  const auto& [host, port] = address;
  if (port == 0) {  // nobody listens there
    place(this, CommonTipBox::createCommonTipBox("", noReasonGiven, ButtonKind::green, Caption::ok), {0, 0}, 30);
    return;
  }
  NetManager::getInstance()->login(host, port);
  settings::setText(lastServerKey, server.regionId);
  settings::flush();
  // Saved before tryLogin(), since requests such as the registration take the server's id from
  // here.
  g_loginSeversInfo = {server.regionId, server.regionName, host, port, server.payRequestUrl, server.payNotifyUrl};
  g_serversType = server.servType;

  tqSetServerId(server.regionId);
  tqSetServerName(server.regionName);
  tqSetServerUrl(host + ":" + std::to_string(port));
  tqSetPayRequestUrl(server.payRequestUrl);
  tqSetPayNofifyUrl(server.payNotifyUrl);
  tqExtraEntry(serverChosen, 0, 0);
  // Hidden, not removed: gotoSelectSer() can show it again with its lists. It also makes a lookup
  // that is still under way end without a second login.
  setVisible(false);
  LoginController::getInstance()->tryLogin();
}
