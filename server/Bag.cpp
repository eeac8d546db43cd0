// Using what is in the bag.
#include <algorithm>

#include "protos/Item.pb.h"
#include "server/Belongings.h"

namespace server {
namespace {

const Answer use(cmd::useItem, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const auto item =
      std::ranges::find_if(belongings.bag, [&](const Item& item) { return item.icid() == asked.itemid(); });
  const int amount = std::max(asked.amount(), 1);
  if (item == belongings.bag.end() || item->amount() < amount) throw Refusal{"道具数量不足"};
  if (asked.has_nickname()) {
    if (asked.nickname() == "刘备") throw Refusal{"这个名号已经有人使用了"};
    belongings.value.set_nickname(asked.nickname());
  }
  item->set_amount(item->amount() - amount);
  if (item->amount() == 0) belongings.bag.erase(item);
  answer.set_status(0);
});

}  // namespace
}  // namespace server
