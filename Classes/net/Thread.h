// Threads and locks of the network core.
#pragma once

#include <mutex>
#include <thread>
#include <utility>

// Work that runs on a thread.
class Runable {
 public:
  virtual ~Runable() = default;
  virtual int run(void* data) = 0;
};

class Thread : public Runable {
 public:
  ~Thread() override { join(); }
  void start(Runable* work, void* data);
  void join();  // waits for its end; does nothing when it never started

  int run(void*) override { return 0; }
  void start() { start(work_, data_); }
  static void sleep(int microseconds);
  class SynBlockRun* synchronize(SynBlockRun* block) {
    return block;
  }
  SynBlockRun* trySynchronize(SynBlockRun* block) { return block; }

 private:
  std::thread thread_;
  Runable* work_ = nullptr;
  void* data_ = nullptr;
};

class Lock {
 public:
  void lock() { mutex_.lock(); }
  bool tryLock() { return mutex_.try_lock(); }
  void unlock() { mutex_.unlock(); }

 private:
  std::mutex mutex_;
};
