#include "ui/CommonTabLayer.h"

#include "ui/Layout.h"
#include "ui/NetSprite.h"
#include "ui/OwnCCMenu.h"

namespace {

constexpr float pitch = 130, height = 67;

struct Ground {
  const char *selected, *normal;
};
constexpr Ground grounds[] = {{"Card/QHS_ui_ban_03a.png", "Card/QHS_ui_ban_03c.png"},
                              {"Card/QHS_ui_ban_03b.png", "Card/QHS_ui_ban_03d.png"},
                              {"Card/QHS_ui_ban_03b.png", "Card/QHS_ui_ban_03d.png"}};

Sprite* look(const std::string& ground, const std::string& label, Vec2 position) {
  Sprite* look = NetSprite::create(ground);
  place(look, NetSprite::create(label), position);
  return look;
}

}  // namespace

void CommonTabLayer::initUi(const std::vector<Label>& labels, Callback<int> picked) {
  picked_ = std::move(picked);
  auto* menu = place(this, OwnCCMenu::menuWithItems({}), {0, 0});
  for (size_t i = 0; i < std::min(labels.size(), std::size(grounds)); ++i) {
    // The selected tab is the disabled one: it can't be tapped again.
    auto* tab = make<MenuItemSprite>(look(grounds[i].normal, labels[i].normal, {65, 36}), nullptr,
                                     look(grounds[i].selected, labels[i].selected, {65, 40}),
                                     Callback<MenuItem*>{this, &CommonTabLayer::btnClick});
    tab->setId(static_cast<int>(i));
    tabs_.push_back(place(menu, tab, {pitch * i, 0}, {0, 0}));
  }
  setContentSize({pitch * tabs_.size(), height});
  setIdx(0);
}

void CommonTabLayer::setIdx(int index) {
  for (MenuItem* tab : tabs_) tab->setEnabled(tab->getId() != index);
}

void CommonTabLayer::btnClick(MenuItem* tab) {
  setIdx(tab->getId());
  picked_(tab->getId());
}
