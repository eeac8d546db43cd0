// Music and sounds by their number in one table; a copy that the resource update has downloaded goes before the
// packaged one. The player's two sound switches decide whether anything is heard.
#pragma once

#include <array>
#include <string>

#include "app/Singleton.h"
#include "engine/Node.h"

enum MUSIC_NAME {
  musicLogin = 0,
  musicFight1,
  musicFight2,
  musicCity,
  musicRank,
  soundButton,
  soundUnfold,
  soundError,
  soundNavigation,
  soundChangeGeneral,
  soundEquipmentUp,
  soundGeneralUp,
  soundStarUp,
  soundPlayerUp,
  soundRecruit,
  // Of the battle
  soundHit,
  soundFire,
  soundShout,
  soundShootFly,
  soundQixi,
  soundThunder,
  soundManyThunders,
  soundTreat,
  soundTreatAll,
  soundWater,
  soundStone,
  soundManyStones,
  soundQmdj,
  soundQiangLong,
  soundAbilityUp,
  soundHengSao,
  soundQiangXi,
  soundQingLongPo,
  soundArrowHit,
  soundMagicAttack,
  soundBeFire,
  soundBeWater,
  soundBeShoot,
  soundBeQixi,
  soundBeQiangLong,
  soundBeAbilityUp,
  soundBeHengSao,
  soundBeQiangXi,
  soundBeQingLongPo,
  soundEntry,
  soundFace,
};

extern const std::array<const char*, 46> musicName;  // files below "Music/"

// A stored setting of the player's; on until he says otherwise.
struct SoundSwitch {
  const char* key;
  bool isOn() const;
  void set(bool on) const;
};
inline constexpr SoundSwitch musicSwitch{"BOOL_OPEN_MUSIC"}, effectsSwitch{"BOOL_OPEN_EFFECT_MUSIC"};

class MusicManager : public engine::Node, public Singleton<MusicManager> {
 public:
  void initMusicManager();         // loads what the first screens play
  void play(int track, int once);  // 0..4 are music, of which one plays at a time; once 0: again and again
  void playEffect(const std::string& file, int once);
  void setBackGroundVolumn(float volume);  // 0 also ends the music
  void pause(bool mute);
  void resume();  // the city's music, from its start when it isn't on
  void stopAllEffectMusic();
  void stopAllMusic();
  static void releaseMusicManager();  // silence; the next use starts anew

 private:
  void setVolumeOfSetting();
  bool mainTrackStarted = false;
  int lastPlayOnce = 0;
};
