// What the app's Java part reports: one listener a kind, always called on the main thread. Listeners are engine
// objects; one that is gone is not called.
#pragma once

#include <string>

struct ProrocalLoginResultNotify {
  virtual ~ProrocalLoginResultNotify() = default;
  virtual void loginResultNotify(int result, const std::string& a, const std::string& b, const std::string& c) {}
};
struct ProrocalLoginOutNotify {
  virtual ~ProrocalLoginOutNotify() = default;
  virtual void loginOutNotify(int result) {}
};
struct ProrocalPayResultNotify {
  virtual ~ProrocalPayResultNotify() = default;
  virtual void payResultNotify(int result) {}
};
struct ProrocalInputInfoNotify {
  virtual ~ProrocalInputInfoNotify() = default;
  virtual void notifyInputRst(int kind, const std::string& text) {}  // the kind that startShowInput was given
};
struct ProrocalBufInfoResultNotify {
  virtual ~ProrocalBufInfoResultNotify() = default;
  virtual void bugInfoNotify(const std::string& text) {}
};
struct ProrocalPlayInfoNotify {
  virtual ~ProrocalPlayInfoNotify() = default;
  virtual void notifyPlayRst(int result) {}
};

// Each registration replaces the listener of its kind.
void regLoginResultNotify(ProrocalLoginResultNotify* listener);
void regLoginOutNotify(ProrocalLoginOutNotify* listener);
void regPayResultNotify(ProrocalPayResultNotify* listener);
void regInputNotify(ProrocalInputInfoNotify* listener);
void regBugInfoResultNotify(ProrocalBufInfoResultNotify* listener);
void regPlayNotify(ProrocalPlayInfoNotify* listener);
void resetLoginResultNotify();
void resetLoginOutNotify();
void resetPayResultNotify();
void resetInputNotify();
void resetBugInfoResultNotify();
void resetPlayNotify();

struct ProtocolplayVideoManager {
  virtual ~ProtocolplayVideoManager() = default;
  virtual void playVideoOver() {}
};
