// The war map before the war: the list of cities, and one city with the guilds that have signed up for it.
#include "app/NumberTexts.h"
#include "army/ArmyClock.h"
#include "army/ArmyCommonView.h"
#include "army/ArmyLogic.h"
#include "army/war/ArmyFightLook.h"
#include "army/war/ArmyFightView.h"
#include "shop/GoodsRow.h"

using std::to_string;

namespace {

constexpr GoodsButton amberButton{"SH_UI_26.png", "SH_UI_26a.png", "SH_UI_27b.png"};
// From the lower left corner of a city's block. The queue panel uses lowerButton too, as its head
// holds the same block.
constexpr Vec2 upperButton{320, 88}, lowerButton{320, 16};

// Serves the rows of the list and the head of the queue panel. An empty record can be drawn as
// well: it gets neither icon nor countdown.
void addCity(Node* parent, const ArmyFight_CityInfo& city) {
  Node* ground = addWarGround(parent, 158);
  if (!city.iconPath.empty()) place(ground, makePicture(city.iconPath), {18, 142}, {0, 1});
  write(ground,
        {"Lv." + to_string(city.cityLevel) + "  " + shownName(city.cityName), 18, warBrown, {20, 17}, {0, 0}, 116});

  // One line of caption and value, with y measured from the bottom: 120, 96, 72 and 48, so 24
  // apart. A value wider than 98 is made smaller.
  const auto addFact = [&](const char* caption, const std::string& value, Color color, float y, float size = 18) {
    write(ground, {caption, 18, warBrown, {155, y}, {0, 0}});
    write(ground, {value, size, color, {219, y}, {0, 0}, 98});
  };
  addFact("等级：", to_string(city.fightLevelMin) + "-" + to_string(city.fightLevelMax), warBrown, 120);
  // size() counts bytes, and a Chinese character takes three in UTF-8: five of them make 15 and
  // stay at 18, six make 18 and are written at 12.
  addFact("领主：", shownName(city.ownerName), warBrown, 96, city.ownerName.size() > 15 ? 12 : 18);
  addFact("经济：", to_string(city.economy), warRed, 72);
  addFact("据点：", to_string(city.strongholdNums), warRed, 48);

  if (!city.warStartsAt) return;
  Label* countdown = write(ground, {"", 14, warRed, {140, 20}, {0, 0}});
  // Unlike the label of writeCountdown, this one vanishes when no time is left.
  countDown(countdown, *city.warStartsAt, [countdown](int64_t left) {
    countdown->setString("开战剩余时间： " + clockText(left));
    countdown->setVisible(left > 0);
  });
}

void addQueuedGuild(Node* row, const ArmyFight_QueueCityInfo& guild) {
  // Half the ground's height of 45, which centres the row.
  constexpr float y = 22.5f;
  // The player's own guild stands out on gold, the others on copper.
  Node* ground = addWarGround(row, 45, guild.isOwn);
  if (guild.isAttacking) place(ground, makePicture("Army/JTZ_ui_obj_01.png"), {416, y});
  addColumns(ground, y,
             {{guild.armyName, 30, RowText::left, 170, warRed, 14},
              {to_string(guild.armyLevel), 212, RowText::left, 150, warRed, 14},
              {to_string(guild.memberNums), 375, RowText::left, 24, warRed, 14}},
             armyFont);
}

}  // namespace

// An empty callback is the sign for both panels that signing up isn't possible. It takes a leader,
// a guild without a sign-up and a fitting level.
Callback<> ArmyFightView::signUpHandler(const ArmyFight_CityInfo& city) {
  if (!isLeader() || !model_.canSignUp(city, ArmyLogic::getInstance()->getMyArmyLv())) return {};
  // Keeps the id, not the city: addQueuePanel passes a local copy, and the model may be filled
  // again before the tap.
  return {this, [this, id = city.cityId] { SignUpClick(id); }};
}

void ArmyFightView::addCitiesPanel() {
  Node* body = addBody("Army/JTZ_ui_TXTA_01.png");
  Node* frame = place(body, MBasicLayer::create(FrameStyle::cream, 458, 535), {235, 630}, {0.5f, 1});
  place(frame, makePicture("Army/JTZ_ui_ban_01.png"), {229, 25});
  write(frame, {"占领军团每十分钟都会获得城池的收益奖励", 20, warBrown, {229, 25}, {0.5f, 0.5f}, 410});
  place(body, make<ArmyCommonView>(), {6, 2}, {0, 0});

  const auto addRow = [this](int index, Layer* row) {
    const ArmyFight_CityInfo& city = model_.cities[index];
    addCity(row, city);
    const auto showQueue = [this, id = city.cityId] { getQueueInfoClick(id); };
    const Callback<> signUp = signUpHandler(city);
    auto* menu = OwnCCMenu::menuWithItems({});
    place(menu, makeGoodsButton(amberButton, "Army/JTZ_ui_TXTB_01.png", {this, showQueue}), upperButton, {0, 0});
    place(menu, makeGoodsButton(plainButton, "Army/JTZ_ui_TXTB_02.png", signUp ? Callback<MenuItem*>{signUp} : nullptr),
          lowerButton, {0, 0});
    cityList_->addMenuChild(menu, index);
  };
  // addRow uses cityList_, so it has to be assigned before show() asks for rows.
  cityList_ = place(frame, make<ArmyList>(Size{445, 486}, 162, addRow), {6, 44});
  // Only while no position is saved, that is when the list is first shown. Later it stands at once
  // where the player left it.
  cityList_->setPlayCartoon(!cityScroll_);
  cityList_->show(model_.cities.size());
  if (cityScroll_) cityList_->SetItemsBegin(*cityScroll_);
}

void ArmyFightView::addQueuePanel() {
  const ArmyFight_CityInfo* found = model_.findCity(cityId_);
  // If the city is no longer in the model, an empty record keeps the panel drawable, with the
  // usual title picture and a disabled sign-up button. The way back still works.
  const ArmyFight_CityInfo city = found ? *found : ArmyFight_CityInfo();
  Node* body = addBody(city.titlePicPath);

  Node* head = place(body, MBasicLayer::create(FrameStyle::cream, 458, 168), {235, 635}, {0.5f, 1});
  Node* item = place(head, make<Node>(), {6, 5});
  addCity(item, city);
  const Callback<> signUp = found ? signUpHandler(city) : nullptr;
  place(item, Buttons::create(ButtonKind::red, Caption::warSignUp, {signUp}), lowerButton, {0, 0})
      ->setEnabled(bool(signUp));

  addOrnateTitle(body, "Army/JTZ_ui_TXTA_05.png", 432);
  Node* frame = place(body, MBasicLayer::create(FrameStyle::cream, 458, 400), {235, 10}, {0.5f, 0});
  for (const auto& [caption, x] : {std::pair("军团名称", 66.f), {"等级", 222}, {"人数", 387}})
    write(frame, {caption, 20, warBrown, {x, 393}, {0.5f, 1}});
  // The queue is copied into the handler, since city ends with this function while the list may
  // still ask for rows.
  const auto addRow = [queue = city.queueList](int index, Layer* row) { addQueuedGuild(row, queue[index]); };
  place(frame, make<ArmyList>(Size{445, 355}, 50, addRow), {6, 10})->show(city.queueList.size());
}
