// Boxes that look the same everywhere.
//
//   showHelpBox("Card/NJY_ui_txt_05.png", "YINGFANG_TXT");   // a text of the text table under its own title picture
//   request(cmd::obtainSoul, message, this, &AppendCtr::obtained, showRefusal);
#pragma once

#include <string>

void showHelpBox(const std::string& titlePicture, const std::string& textKey);
void showRefusal(int state, const std::string& text);  // what the server says, if it does; nothing else changes
