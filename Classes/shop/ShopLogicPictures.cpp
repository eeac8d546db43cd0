// What a reward looks like and how it is called.
#include "contest/ReadPatternConfig.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"
#include "ui/CardsUpdateLoad.h"

using engine::Sprite;

namespace {

// A reward that is named by its type alone and has no table row of its own. The box is listed too,
// for its name and picture, though it is no currency.
struct Currency {
  int type;
  const char *name, *image;  // in "props"
};
constexpr Currency currencies[] = {
    {rewardSilver, "银币", "D_yinbi_01.png"},     {rewardGold, "元宝", "D_yuanbao_01.png"},
    {rewardSalary, "俸禄", "D_fenglu_01.png"},    {rewardRefine, "精炼", "D_jinglian_03.png"},
    {rewardKnowledge, "学识", "D_xueshi_01.png"}, {rewardArmyPay, "军饷", "D_junxiang_01.png"},
    {rewardBox, "宝箱", "D_qianxiang_01.png"},
};

const Currency* currencyOf(int type) {
  for (const Currency& currency : currencies)
    if (currency.type == type) return &currency;
  return nullptr;
}

// Relies on RewardType keeping the four kinds of equipment side by side, with weapon first and
// treasure last.
bool isEquipment(int type) { return type >= rewardWeapon && type <= rewardTreasure; }

// The result can be null, so callers that use the sprite further check it first.
Sprite* art(const std::string& image, const char* directory) {
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(image, directory);
}

// Name and picture of a table's row; nothing for a missing one.
void describe(GIFTS_ITEM_INFO* info, const std::string& name, const std::string& image, const char* directory) {
  info->name = name;
  info->imageName = image;
  info->picture = art(image, directory);
}

// Serves generals and equipment alike, since both kinds of rows have the same getters. Without a
// row the info keeps its type, id, count and level but gets no name or picture.
void describeCard(GIFTS_ITEM_INFO* info, int star, const auto* row, const char* directory, int kind) {
  if (!row) return;
  // A level goes before the name, so level 5 gives "5级" and then the name; level 0 adds nothing.
  const std::string level = info->level != 0 ? std::to_string(info->level) + "级" : "";
  describe(info, level + row->getCardName(), row->getCardHeadImg(), directory);
  // The reward's own star wins over the table's. It has to be settled before the next line, which
  // picks the frame by it.
  info->star = star > 0 ? star : row->getCardStar();
  info->starFrame = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(info->star, kind);
}

}  // namespace

GIFTS_ITEM_INFO ShopLogic::getGiftsInfoForCharge(const GIFTS_ITEM& item) {
  GIFTS_ITEM_INFO info{.type = item.type, .id = item.id, .count = item.count, .level = item.level};
  if (item.type == rewardGeneral) {
    describeCard(&info, item.star, ReadCardConfig::getInstance()->getGeneralConfigById(item.id), "generals", 1);
  } else if (isEquipment(item.type)) {
    describeCard(&info, item.star, ReadCardConfig::getInstance()->getEquipmentConfigById(item.id), "equipments", 2);
  } else if (item.type == rewardProp) {
    if (const ItemConfig* row = ReadShopConfig::getInstance()->getItemConfigById(item.id))
      describe(&info, row->getName(), row->getHeadImg(), "props");
  } else if (item.type == rewardChip) {
    // The chip table is set up before it is searched; the other branches search theirs directly.
    ReadPatternConfig::getInstance()->createPatternConfig();
    if (const ChipConfig* row = ReadPatternConfig::getInstance()->getChipConfigById(item.id))
      describe(&info, row->getChipName(), row->getChipHeadImg(), "chips");
  } else if (const Currency* currency = currencyOf(item.type)) {
    // The amount becomes part of the name: 8-0-5000 reads "银币5000". A box shows its name alone,
    // and its number stays in count.
    const std::string count = item.type == rewardBox ? "" : std::to_string(item.count);
    describe(&info, currency->name + count, currency->image, "props");
  }
  return info;
}

std::string ShopLogic::getCurrencyName(int type) {
  const Currency* currency = currencyOf(type);
  return currency ? currency->name : "";
}

bool ShopLogic::genGiftsItemInfo(const std::string& rewards, int index, GIFTS_ITEM_INFO* info) {
  GIFTS_ITEM item;
  // On a bad index the caller's info stays as it was.
  if (!genGiftItemByStr(rewards, index, &item)) return false;
  *info = getGiftsInfoForCharge(item);
  return true;
}

// A head in the frame of its star.
static Sprite* framedHead(const std::string& image, const char* directory, int star, int kind) {
  // The frame is the parent and the result, so a missing head still gives an empty frame in place
  // of nothing.
  Sprite* frame = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(star, kind);
  if (Sprite* head = art(image, directory)) {
    const engine::Size size = frame->getContentSize();
    // Centres the head on whole units, since a half would blur it: a frame 95 wide puts it at 47.
    head->setPosition(std::floor(size.width / 2), std::floor(size.height / 2));
    frame->addChild(head);
  }
  return frame;
}

Sprite* ShopLogic::getBoxHeadImg(int type, const std::string& image, int star) {
  constexpr int chest = 101, propPicture = 102;  // beside the reward types
  if (type == rewardGeneral) return framedHead(image, "generals", star, 1);
  if (isEquipment(type)) return framedHead(image, "equipments", star, 2);
  if (type == rewardProp || type == propPicture) return art(image, "props");
  if (type == rewardChip) return art(image, "chips");
  if (type == chest) return NetSprite::create("task/B_UI_BAO01.png");
  // For currencies and boxes the picture comes from the table above, and the image argument is
  // ignored.
  const Currency* currency = currencyOf(type);
  return currency ? art(currency->image, "props") : nullptr;
}

static Sprite* orPill(Sprite* sprite) { return sprite ? sprite : art("D_danyao_c_01.png", "props"); }

// An offer's picture has no star to pass on, so cards ask for the frame of star 0.
Sprite* ShopLogic::genShopPic(int type, const std::string& image) { return orPill(getBoxHeadImg(type, image, 0)); }
Sprite* ShopLogic::genPropsPic(const std::string& image) { return orPill(art(image, "props")); }
