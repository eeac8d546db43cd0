// What a battle shows around its rounds and in them, each laid out on the timeline from a step on. The results are
// lengths in steps.
#pragma once

#include "fight/FightTimeline.h"
#include "protos/Fight.pb.h"

float AddDancerFrame(FightTimeline& timeline, const Fight& fight);  // the sides' dancers; 0 when there are none
float AddFirstFrame(FightTimeline& timeline, const Fight& fight);   // the speeds, and who is faster
float AddWinFrame(FightTimeline& timeline);
float AddFailFrame(FightTimeline& timeline);

// A skill's cut-in: the general's face, the skill's name, and as long as his voice is heard.
float AddBigEffectFrame(FightTimeline& timeline, float start, const std::string& face, const std::string& skillName,
                        float voiceSeconds);
void listBigEffectFiles(const std::string& face, const std::string& skillName, std::vector<std::string>& files);
