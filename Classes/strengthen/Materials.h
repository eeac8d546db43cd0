// What an improvement consumes: props of the bag and the player's money, listed like rewards ("6-1071-2|8-0-5000").
#pragma once

#include <string>
#include <vector>

#include "data/Records.h"

std::vector<GIFTS_ITEM> materialsIn(const std::string& list);
// The class table and the offers of war souls don't tell "|" from "-": so many numbers make one entry.
std::vector<GIFTS_ITEM> materialsIn(std::string list, size_t fields);
bool isMaterial(const GIFTS_ITEM& item);  // a prop, or money that improvements take
std::string nameOf(const GIFTS_ITEM& material);
int ownedOf(const GIFTS_ITEM& material);
void spend(const GIFTS_ITEM& material);         // takes it from the player, as the server has done
void spendFromBag(const GIFTS_ITEM& material);  // the same, but his money comes with the reply
