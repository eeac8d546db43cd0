// Full-screen pages about cards: a background, and a header with the title. They keep touches from what is behind them.
//
//   Node* ground = initPage("Team/WLXQ_ui_txt_01.png");   // empties the page; its contents stand on the ground
//   place(ground, tile, {15, 382}, {0, 0});
#pragma once

#include "ui/BaseLayer.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"
#include "ui/OpenScreen.h"

class CardPage : public CommonTouchLayer {
 protected:
  static constexpr Vec2 returnSpot{10, 698};  // of the button in the header
  Node* initPage(const char* title);
  Node* getGround() const { return ground; }

 private:
  Node* ground = nullptr;
};

// Opens a card's page for its owner, in place of the one that `open` holds.
template <class Page, class Owner>
void openPage(Page* page, Owner* owner, OpenScreen<Page>* open) {
  open->close();
  page->initUi();
  page->setDelegate(owner);
  *open = place(g_gameMidBg, page, {0, 0});
}

// The detail page of one card, without the bottom bar: a way back, a text about it, and, when the tables tell, where to
// get such a card.
class CardDetailPage : public CardPage {
 public:
  void onEnter() override;
  void onExit() override;

 protected:
  static constexpr Color cream{242, 219, 192};
  using Texts = std::vector<MultiLableData>;
  static void addHeading(Texts& texts, const std::string& text);
  static void addLine(Texts& texts, const std::string& text, Color color = cream);
  void addTexts(const Texts& texts, const std::string& getWay);
  void addReturn(Callback<> pressed);
};
