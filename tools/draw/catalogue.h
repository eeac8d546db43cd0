// The pictures that the tables name: generals, equipment, props, chips and skills, as lines of a picture list.
#pragma once

#include <string>

std::string cardList(const std::string& resources);
