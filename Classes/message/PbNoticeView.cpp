/*
 * Shows the notice board: a banner of pictures above a scrolling list. All notices share a single
 * list cell, so measure first works out every block's height and its distance from the top.
 * getCellSize, addCell and the jump from a banner picture to its notice all build on these blocks.
 * Leaving the scene is reported to the Delegate.
 */
#include "message/PbNoticeView.h"

#include "message/NoticeLogic.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

constexpr Size listSize{400, 400};
constexpr float leastHeight = 160, frameHeight = 71, blockGap = 2, titleWidth = 230;

// Tables and servers leave control characters in texts; only line breaks mean something.
std::string printable(std::string text) {
  for (char& c : text)
    if (c > 0 && c < ' ' && c != '\n' && c != '\r') c = ' ';
  return text;
}

Sprite* makeBannerPicture(const PB_NOTICE_PIC_ITEM& picture) {
  Sprite* sprite = picture.downurl.empty()
                       ? NetSprite::create(picture.img)
                       : NetSprite::create({picture.img, "notice", picture.downurl, "notice/GG_FG.png"}, 1);
  // An empty sprite stands in for a failed picture, so that page numbers still match the indices
  // clickItem uses.
  return sprite ? sprite : make<Sprite>();
}

}  // namespace

PbNoticeView::PbNoticeView() {
  addBackdrop(this);
  hideNotices(this);
  // Must come before UpdataInf, since the cell's size and content are read from blocks_.
  measure();

  Sprite* board = place(this, makePicture("notice/GG_BAN_01.png"), {240, 400});
  place(board, Buttons::create(ButtonKind::orange, Caption::noticeClose, {this, &PbNoticeView::removeFromParent}),
        {237, 61});
  addBanner(board);
  list_ = place(board, make<ShopList>(), {(board->getContentSize().width - listSize.width) / 2, 102});
  list_->SetListBoxClip({0, 0}, {listSize.width, listSize.height});
  list_->setPlayCartoon(false);
  list_->setDelegate(this);
  list_->UpdataInf();
}

void PbNoticeView::addBanner(Node* board) {
  std::vector<Sprite*> pictures;
  for (const PB_NOTICE_PIC_ITEM& picture : NoticeLogic::getInstance()->getBNoticeAd())
    pictures.push_back(makeBannerPicture(picture));
  if (pictures.empty()) return;
  place(board, make<NoticePic>(pictures), {40, 525})->setDelegate(this);
}

// --- The notices

void PbNoticeView::measure() {
  float top = 0;
  for (const NoticeDetail& notice : NoticeLogic::getInstance()->getBNotice()) {
    auto* text = CCLabelSTF::labelWithString(printable(notice.content()), {360, 2}, {0, 0}, "Arial", 16, 1, 1);
    text->setColor({79, 41, 8});
    // Texts 50 and 200.6 high give blocks of 160 and 271, with tops at 0 and 162.
    const float height = std::max(leastHeight, std::trunc(text->getContentSize().height) + frameHeight);
    blocks_.push_back({notice, text, height, top});
    top += height + blockGap;
  }
}

Size PbNoticeView::getCellSize(ShopList*) {
  // The last block ends the cell without a gap: 162 and 271 make 433. With no notices the cell
  // still has the least height.
  return {listSize.width, blocks_.empty() ? leastHeight : blocks_.back().top + blocks_.back().height};
}

void PbNoticeView::addCell(int, Layer* cell, ShopList* list) {
  Menu* looks = OwnCCMenu::menuWithItems({});
  const float height = getCellSize(list).height;
  for (const Block& block : blocks_) {
    auto* panel = CommonPtLayer::create(static_cast<int>(listSize.width), static_cast<int>(block.height),
                                        "notice/GG_UI_BAN_02.png", "notice/GG_UI_BAN_02a.png");
    // Tops count downwards but positions upwards: in a cell of 433, the first block of 160 stands
    // at 273 and the second, of 271, at 0.
    place(cell, panel, {0, height - block.top - block.height}, {0, 0});
    addNotice(panel, block, looks);
  }
  list->addMenuChild(looks, 0, 1);
}

void PbNoticeView::addNotice(Node* panel, const Block& block, Menu* looks) {
  Sprite* bar = place(panel, makePicture("notice/GG_UI_BAN_01.png"), {0, block.height - 12}, {0, 1});
  Label* title = place(bar, makeText(block.notice.title(), 24), {10, bar->getContentSize().height / 2 + 2}, {0, 0.5f});
  fitWidth(title, titleWidth);
  // The text starts 54 below the panel's top; of the 71 in frameHeight, 17 remain beneath it.
  place(panel, block.text.get(), {listSize.width / 2, block.height - 54}, {0.5f, 1});

  const int feature = block.notice.sendtotype();
  // 0 means that the notice leads nowhere and gets no button.
  if (!feature) return;
  auto* item = make<MenuItemSprite>(makePicture("notice/GG_UI_OBJ_02.png"), makePicture("notice/GG_UI_OBJ_02a.png"),
                                    nullptr, Callback<MenuItem*>{this, [this, feature] { look(feature); }});
  // One menu serves all blocks, so the panel's own position has to be added.
  place(looks, item, panel->getPosition() + Vec2{287, block.height - 12}, {0, 1});
}

void PbNoticeView::clickItem(int picture) {
  const auto& pictures = NoticeLogic::getInstance()->getBNoticeAd();
  // The board can be renewed while this view is open, so the picture is checked against the
  // current list and its notice against the blocks laid out here. A picture without a notice has
  // -1 and does nothing.
  if (picture < 0 || picture >= static_cast<int>(pictures.size())) return;
  const int notice = pictures[picture].noticeIndex;
  if (notice >= 0 && notice < static_cast<int>(blocks_.size())) list_->SetItemsBeginAdjust({0, blocks_[notice].top});
}

// --- The ways out

void PbNoticeView::look(int feature) {
  removeFromParent();
  if (Delegate) Delegate->gotoLookFromPbNotice(feature);
}

void PbNoticeView::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->pbNoticeViewDismiss();
}
