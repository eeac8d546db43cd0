// What the arena's screens tell their controller.
#pragma once

class RaceInfo;

struct ProtocolMatchLayer {
  virtual ~ProtocolMatchLayer() = default;
  virtual void exitClikCallback() = 0;
  virtual void refreshClikCallback() = 0;
  virtual void stageHasChanged() = 0;  // the clock has passed a time of the timetable
  virtual void resultClikCallback() = 0;
  virtual void introduceClikCallback() = 0;
  virtual void resetCdClikCallback() = 0;
  virtual void placeFightClikCallback(int place) = 0;  // 1 to 16
};

enum class ResultTab { replays, rankings };

struct ProtocolMatchResultLayer {
  virtual ~ProtocolMatchResultLayer() = default;
  virtual void tabButtonAction(ResultTab tab) = 0;  // answer with resetDataAndFresh() or restoreTab()
  virtual void playVideoClikCallback(const RaceInfo& battle) = 0;
  virtual void teamClikCallback(int userId) = 0;
};
