// Boxes that look the same everywhere, and the texts for them.
//
//   showHelpBox("Card/NJY_ui_txt_05.png", "YINGFANG_TXT");   // a text of the text table under its own title picture
#pragma once

#include <string>

std::string helpText(const std::string& key);  // of the text table; empty when it has none
void showHelpBox(const std::string& titlePicture, const std::string& textKey);
