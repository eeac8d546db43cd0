/*
 * Plays music and effects by their index in a table that must keep the order of MUSIC_NAME. play
 * sends each number to the music or the effects player after asking the matching switch.
 * mainTrackStarted tells whether the city's music was the last to be started, and pause and resume
 * decide by it.
 */
#include "app/MusicManager.h"

#include "engine/Audio.h"
#include "engine/Files.h"
#include "engine/Settings.h"

using namespace engine;

// clang-format off
const std::array<const char*, 46> musicName = {
    "back.mp3", "fight_d.mp3", "fight.mp3", "army_back.mp3", "rank_back.mp3", "button.mp3", "InterfaceUnfold.mp3",
    "error.mp3", "btm_clilck.mp3", "change_general.mp3", "equipment_up_level.mp3", "general_up_level.mp3",
    "general_up_star.mp3", "user_up_level.mp3", "zhaoxian.mp3", "1_Hit.mp3", "2_Fire.mp3", "3_Shout.mp3",
    "4_ShootFly.mp3", "5_Qixi.mp3", "6_Thunder.mp3", "7_Thunder_mult.mp3", "8_Treat_0.mp3", "9_Treat_1.mp3",
    "10_Water.mp3", "11_Stone.mp3", "12_Stone_mult.mp3", "13_Qmdj.mp3", "14_QiangLong.mp3", "15_AbilityUp.mp3",
    "16_HengSao.mp3", "17_QiangXi.mp3", "18_QingLongPo.mp3", "arrow_hit.mp3", "magic_attack.mp3", "2_BeFire.mp3",
    "4_BeWater.mp3", "7_BeShoot.mp3", "8_BeQixi.mp3", "14_BeQiangLong.mp3", "15_BeAbilityUp.mp3", "16_BeHengSao.mp3",
    "17_BeQiangXi.mp3", "18_BeQingLongPo.mp3", "entry.mp3", "face.mp3",
};
// clang-format on

namespace {

// Numbers below this one are music, the others effects.
constexpr int firstEffect = soundButton;

std::string packaged(const std::string& file) { return "Music/" + file; }

std::string best(const std::string& file) {
  const std::string downloaded = files::writablePath() + "Resources/" + packaged(file);
  return files::exists(downloaded) ? downloaded : packaged(file);
}

}  // namespace

bool SoundSwitch::isOn() const { return settings::getBool(key, true); }

void SoundSwitch::set(bool on) const {
  settings::setBool(key, on);
  settings::flush();
}

void MusicManager::initMusicManager() {
  for (int track : {musicLogin, musicFight1, musicFight2}) audio::preloadMusic(packaged(musicName[track]));
  setVolumeOfSetting();
}

void MusicManager::play(int track, int once) {
  if (track < 0 || track >= static_cast<int>(std::size(musicName))) return;
  if (track >= firstEffect) return playEffect(musicName[track], once);
  // Leaves before the state changes, so music that is switched off does not count as started.
  if (!musicSwitch.isOn()) return;
  mainTrackStarted = track == musicCity;
  lastPlayOnce = once;
  // 0 in once means repeat, so the flag is turned round here.
  audio::playMusic(best(musicName[track]), once == 0);
}

void MusicManager::playEffect(const std::string& file, int once) {
  if (effectsSwitch.isOn()) audio::playEffect(best(file), once == 0);
}

void MusicManager::setBackGroundVolumn(float volume) {
  audio::setMusicVolume(volume);
  // Stopping goes further than silence: the track does not run on unheard.
  if (volume <= 0) audio::stopMusic();
}

void MusicManager::pause(bool mute) {
  // Other music than the city's plays on, though mute silences that as well.
  if (mainTrackStarted) audio::pauseMusic();
  if (mute) audio::setMusicVolume(0);
}

void MusicManager::resume() {
  if (mainTrackStarted) {
    audio::resumeMusic();
  } else {
    mainTrackStarted = true;
    // Leads back to the city after other music, such as a battle's, and repeats if the last track
    // started by play did. This happens even with the music switched off; the volume set below
    // then keeps it silent.
    audio::playMusic(packaged(musicName[musicCity]), lastPlayOnce == 0);
  }
  setVolumeOfSetting();
}

void MusicManager::setVolumeOfSetting() { audio::setMusicVolume(musicSwitch.isOn() ? 1 : 0); }

void MusicManager::stopAllEffectMusic() { audio::stopAllEffects(); }

void MusicManager::stopAllMusic() {
  // Both are reset because nothing is left to resume: the next resume starts the city's music from
  // the beginning, repeating.
  mainTrackStarted = false;
  lastPlayOnce = 0;
  audio::shutdown();
}

void MusicManager::releaseMusicManager() {
  audio::shutdown();
  deleteInstance();
}
