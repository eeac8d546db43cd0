/*
 * Works through the plan's list with one download at a time, which a timer looks at. currentIndex_
 * moves on only when a package is done, so a restart repeats the same one; the timer ends with the
 * list or with the last restart allowed.
 */
#include "login/PackageInstaller.h"

#include "app/Hosts.h"
using namespace engine;

PackageInstaller::PackageInstaller(UpdatePlan plan) : plan_(std::move(plan)) {
  onEnter();  // it is in no scene, but has a timer
  schedule(&PackageInstaller::downUpdate, lookInterval, forever, firstLook);
  startDown();
}

void PackageInstaller::startDown() {
  downloader_.emplace(plan_.downloadList[currentIndex_].url, files::writablePath() + "Resources/",
                      hostAddress("IMAGE_HOST_BASE_URL") + "pub/test.html");
  downloader_->start();
}

void PackageInstaller::downUpdate(float) {
  if (downloader_->failed()) return ReStartDown();
  if (!downloader_->done()) return;
  // The id is taken before the index moves on, and the record is written before the next download
  // starts.
  plan_.doneList.push_back(plan_.downloadList[currentIndex_++].id);
  plan_.writeLocalDownInfo();
  isFinished() ? unscheduleAll() : startDown();
}

void PackageInstaller::ReStartDown() {
  log("package %d: %s", plan_.downloadList[currentIndex_].id, downloader_->error().c_str());
  ++restartCount_;
  hasFailed() ? unscheduleAll() : startDown();
}

void PackageInstaller::enterDirectly() {
  for (int i = currentIndex_; i < count(); ++i)
    if (plan_.downloadList[i].updateType == CheckUpdateDownInfo::countsOnEntering)
      plan_.doneList.push_back(plan_.downloadList[i].id);
  plan_.writeLocalDownInfo();
}

void PackageInstaller::stop() {
  if (isFinished()) return;
  unscheduleAll();
  downloader_.reset();
  // enterDirectly() may have recorded some of these before they came.
  for (int i = currentIndex_; i < count(); ++i) std::erase(plan_.doneList, plan_.downloadList[i].id);
  plan_.version.clear();
  plan_.writeLocalDownInfo();
}
