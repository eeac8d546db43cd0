// Installs the packages of a plan one after the other and records each. It needs no screen: what the player doesn't
// wait for comes while he plays. Destroying it stops the work; a package is then either whole or not there.
#pragma once

#include <cerrno>
#include <cstring>
#include <optional>

#include "engine/engine.h"
#include "login/UpdatePlan.h"

class PackageInstaller : public engine::Node {
 public:
  static constexpr int mostRestarts = 6;                         // of downloads that have failed, whichever they were
  static constexpr float firstLook = 2.5f, lookInterval = 0.5f;  // seconds between looks at the download

  explicit PackageInstaller(UpdatePlan plan);  // which has something to install
  bool isFinished() const { return currentIndex_ == count(); }
  bool hasFailed() const { return restartCount_ >= mostRestarts; }  // and doesn't go on
  bool lacksSpace() const { return downloader_ && downloader_->error().ends_with(std::strerror(ENOSPC)); }

  // The package under way
  int currentIndex() const { return currentIndex_; }
  int count() const { return static_cast<int>(plan_.downloadList.size()); }
  int percent() const { return downloader_ ? downloader_->percent() : 0; }
  bool hasCome() const { return downloader_ && downloader_->done(); }  // the next one starts at the next look
  bool isOptional() const { return !isFinished() && plan_.downloadList[currentIndex_].isOptional(); }
  int restartCount() const { return restartCount_; }

  void enterDirectly();  // the player doesn't wait for the rest
  void stop();           // the record no longer names what hasn't come, so the next plan has it again

 private:
  void startDown();
  void downUpdate(float);
  void ReStartDown();

  UpdatePlan plan_;
  int currentIndex_ = 0, restartCount_ = 0;
  std::optional<engine::ArchiveDownloader> downloader_;
};
