// A help text of the text table under its own title picture, to be confirmed:
//
//   showHelpBox("Card/NJY_ui_txt_05.png", "YINGFANG_TXT");
#pragma once

#include <string>

void showHelpBox(const std::string& titlePicture, const std::string& textKey);
