// What the drop flow shows: reward lists, single rewards, boxes to choose from.
#include "Gallery.h"
#include "Player.h"
#include "shop/GiftsInfoView.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/RewardTile.h"

namespace {

// Loads the tables and the player before the drop is shown.
void show(const DropBoxInfo& info) {
  samplePlayer();
  showDrop(info, {.turnsCard = true});
}

// Makes a page out of its texts. The info is put together when the page is opened, not while
// static objects are set up. The lambda keeps only the pointers, so the arguments must be literals
// or live as long as the page.
Page rewards(const char* name, const char* list, const char* extra = "", const char* about = "") {
  return {name, [=](Layer*) {
            DropBoxInfo info;
            info.set_awardlist(list);
            info.set_extrawardlist(extra);
            info.set_extrawarddesc(about);
            show(info);
          }};
}

const Page slots("reward slots", [](Layer* page) {
  samplePlayer();
  // Four columns, 110 apart from x = 75, each with the two kinds of tile at y = 480 and 320. The
  // list is read anew for every tile, and an entry that can't be read leaves its place empty.
  for (int i = 0; i < 4; ++i)
    for (const auto& [tile, y] : {std::pair{&makeCountedRewardTile, 480.f}, {&makeRewardIcon, 320.f}})
      if (GIFTS_ITEM_INFO item; ShopLogic::genGiftsItemInfo("8-0-5000|6-1001-3|1-1003-1-1-4|2-204-1-1-5", i, &item))
        place(page, makeRewardSlot(tile(item), item.name), {75 + 110.f * i, y});
});

// The array is there for its constructors, which enter the pages by name. In the lists "|" parts
// the rewards and "-" the fields of one.
const Page all[] = {
    rewards("few rewards", "8-0-5000|6-1001-3|1-1003-1-1-4"),
    rewards("many rewards",
            "8-0-5000|6-1001-3|1-1003-1-1-4|2-210-1-1-5|7-1011-2|9-0-20|6-1014-1|6-1071-2|3-301-1|4-410-1"),
    rewards("a general", "1-1003-1-1-4", "6-1001-1", "另外获得小还丹"),
    rewards("a horse", "4-410-1-1-5"),
    rewards("a prop", "6-1001-3"),
    rewards("silver", "8-0-5000"),
};

const Page boxes("boxes", [](Layer*) {
  DropBoxInfo info;
  // One box for each way to pay: free, 20 gold or 120 salary, with the other two at 0.
  constexpr struct {
    int id;
    const char *name, *image;
    int free, gold, salary;
  } kinds[] = {{501, "木宝箱", "D_qianxiang_01.png", 1, 0, 0},
               {503, "银宝箱", "D_qianxiang_03.png", 0, 20, 0},
               {504, "太平道人的金宝箱", "D_qianxiang_04.png", 0, 0, 120}};
  for (const auto& kind : kinds) {
    BoxInfo* box = info.add_boxlist();
    box->set_id(kind.id);
    box->set_name(kind.name);
    box->set_desc("内有元宝、将魂与推荐书。");
    box->set_headimgtype(102);
    box->set_headimg(kind.image);
    box->set_isfree(kind.free);
    box->set_gold(kind.gold);
    box->set_salary(kind.salary);
  }
  show(info);
});

// The list in place of the grid.
const Page listed("reward list", [](Layer* page) {
  // Makes each reward when the view asks for it. Every text holds a single entry, so it is read at
  // place 0: index 0 gives "6-1001-0" and index 13 gives "6-1014-13". The first row therefore
  // shows an amount of 0.
  struct Owner : Node, ProtocalGiftsInfoView {
    int getGiftsCount(Object*) override { return 14; }
    bool getGiftsInfoByIdx(Object*, int index, GIFTS_ITEM_INFO* info) override {
      return ShopLogic::genGiftsItemInfo("6-" + std::to_string(1001 + index) + "-" + std::to_string(index), 0, info);
    }
  };
  samplePlayer();
  auto* owner = place(page, make<Owner>(), {0, 0});
  auto* view = GiftsInfoView::create();
  // The owner is set before the list's title, so that it can be asked as soon as the list is
  // filled.
  view->setDelegate(owner);
  view->setListInfo("大礼包");
  place(page, view, {0, 0});
});

}  // namespace
