/*
 * Looks up a text by its key and shows it in a one-button tip box that is hung on the global
 * g_gameMidBg, so callers need no parent for it.
 */
#include "ui/HelpBox.h"

#include "data/tables/ReadSTRConfig.h"
#include "ui/CommonTipBox.h"

std::string helpText(const std::string& key) {
  auto* texts = ReadSTRConfig::getInstance();
  texts->createSTRConfig();
  return texts->getHelpTxtByKey(key);
}

void showHelpBox(const std::string& titlePicture, const std::string& textKey) {
  auto* box = make<CommonTipBox>();
  box->setTitleSpName(titlePicture);
  box->setTip(helpText(textKey));
  box->setTipAnchorPos({0, 0.5f});
  box->setType(2);
  box->setMidBtn(ButtonKind::green, Caption::ok);
  box->initUI();
  g_gameMidBg->addChild(box);
}
