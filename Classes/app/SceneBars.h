// The two bars of the game's scene belong to features. Whoever builds the scene says here how they are worked.
#pragma once

struct SceneBars {
  void (*showNotices)(bool visible) = [](bool) {};
  void (*showBottom)(bool visible) = [](bool) {};
  void (*selectBottom)(int index) = [](int) {};
};
extern SceneBars g_sceneBars;
