/*
 * Shows a panel with one line for a gift code and two buttons. The code lives in the content of
 * line_: a tap on the line hands it to the delegate, updataInputNameContent writes a new one back,
 * and confirmClick reads it once more and passes it on. The delegate is held weakly and tested at
 * each use, so a tap after its end reaches nobody.
 */
#include "login/GetGiftDialog.h"

#include "ui/Buttons.h"
#include "ui/InputSprite.h"
#include "ui/Layout.h"

namespace {

constexpr Color ink{59, 59, 100};

Label* makeWords(const char* text, float size, Color color) { return makeText(text, size, color, bold); }

}  // namespace

GetGiftDialog::GetGiftDialog(Weak<ProtocalGetGiftDialog> delegate) : delegate_(std::move(delegate)) {
  addBackdrop(this, 128);
  auto* panel = place(this, makePicture("SH_UI_aban_04b.png"), {240, 400});
  const float width = panel->getContentSize().width;
  auto* header = place(panel, makePicture("SH_UI_aban_04a.png"), {width / 2, 350}, {0.5f, 0});
  place(header, makeWords("兑换礼包", 24, yellow),
        {header->getContentSize().width / 2, header->getContentSize().height / 2});
  place(panel, makePicture("SH_UI_aban_04d.png"), {width / 2, 140}, {0.5f, 0});
  place(panel, makeWords("礼包卡号：", 20, yellow), {154, 218}, {1, 0});

  line_ = CommonInputSprite::create(makePicture("setting/U_UI_txt_14e_ban.png"), makeWords("", 20, ink),
                                    makeWords("请输入卡号", 20, ink));
  auto* item = make<MenuItemSprite>(line_, nullptr, nullptr, Callback<MenuItem*>{this, &GetGiftDialog::inputNumClick});
  item->setAnchorPoint(0, 0);
  item->setPosition(156, 208);
  place(panel, OwnCCMenu::menuWithItems({item}), {0, 0});

  place(panel, Buttons::create(ButtonKind::green, Caption::exchange, {this, &GetGiftDialog::confirmClick}),
        {width - 111, 86});
  // Closing doesn't tell the delegate; what stands in the line is dropped.
  place(panel, Buttons::create(ButtonKind::red, Caption::close, {this, [this] { removeFromParent(); }}), {111, 86});
}

void GetGiftDialog::updataInputNameContent(const std::string& code) { CommonInputSprite::setInputContent(line_, code); }

void GetGiftDialog::inputNumClick() {
  if (delegate_) delegate_->inputGiftNumClick(CommonInputSprite::getInputContent(line_));
}

// The code is read and passed on before the removal, since line_ belongs to the panel of this
// dialog. An empty line is passed on as well.
void GetGiftDialog::confirmClick() {
  if (delegate_) delegate_->GetGiftConfirmClick(CommonInputSprite::getInputContent(line_));
  removeFromParent();
}
