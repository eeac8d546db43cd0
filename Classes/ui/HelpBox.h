// Boxes that look the same everywhere, and the texts for them.
//
//   showHelpBox("Card/NJY_ui_txt_05.png", "YINGFANG_TXT");   // a text of the text table under its own title picture
//   request(cmd::obtainSoul, message, this, &AppendCtr::obtained, showRefusal);
#pragma once

#include <string>

std::string helpText(const std::string& key);  // of the text table; empty when it has none
void showHelpBox(const std::string& titlePicture, const std::string& textKey);
void showRefusal(int state, const std::string& text);  // what the server says, if it does; nothing else changes
