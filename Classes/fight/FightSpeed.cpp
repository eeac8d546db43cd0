/*
 * Keeps the chosen speed apart from the one in effect, so that a press of the button changes
 * nothing until takeChoice() copies the factors.
 */
#include "fight/FightSpeed.h"

#include "data/Player.h"
#include "engine/Settings.h"

using namespace engine;

float g_fightSpeedNum = 0.85f;

namespace {

constexpr struct Speed {
  float stepFactor, numberFactor;
  int vipLevel;  // needed
  const char* picture;
} speeds[] = {
    {0.7f, 1.2f, 0, "fight/ZD_ui_txt_04.png"},
    {0.5f, 1.2f, 2, "fight/ZD_ui_txt_04a.png"},
    {0.3f, 1.0f, 3, "fight/ZD_ui_txt_04b.png"},
};
constexpr const char* setting = "FightSpeed";

int chosen = 0;
float numberFactor = 1;

bool isAllowed(int speed) {
  // The bounds come first, as a stored setting could lie outside the table.
  return speed >= 0 && speed < static_cast<int>(std::size(speeds)) &&
         Player::getInstance()->getVipLevel() >= speeds[speed].vipLevel;
}

}  // namespace

// Ten steps at factor 0.7 last 0.56 s.
float fightSpeed::steps(float count) { return count * 0.08f * g_fightSpeedNum; }
float fightSpeed::numberSteps(float count) { return count * numberFactor; }

void fightSpeed::restore() {
  chosen = settings::getInt(setting);
  if (!isAllowed(chosen)) chosen = 0;
  takeChoice();
}

// Goes back to the first speed after the last one allowed: VIP level 2 alternates between 0 and 1.
void fightSpeed::chooseNext() { chosen = isAllowed(chosen + 1) ? chosen + 1 : 0; }

void fightSpeed::takeChoice() {
  g_fightSpeedNum = speeds[chosen].stepFactor;
  numberFactor = speeds[chosen].numberFactor;
  if (settings::getInt(setting) != chosen) settings::setInt(setting, chosen);
}

std::string fightSpeed::picture() { return speeds[chosen].picture; }
