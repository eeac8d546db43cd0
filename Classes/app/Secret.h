// Keeps a text in the settings so that only this installation can read it: the player's check code.
//
//   settings::setText("USERCHECKCODE", protect(code));
//   code = unprotect(settings::getText("USERCHECKCODE"));
//
// The key lies in a file of the writable folder that belongs to its owner alone.
#pragma once

#include <string>

std::string protect(const std::string& secret);    // different each time; "" when it can't be done
std::string unprotect(const std::string& stored);  // plain texts of older versions as they are; "" when it is damaged
