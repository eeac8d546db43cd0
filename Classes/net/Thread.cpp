/*
 * Runs work on a std::thread, one at a time.
 */
#include "net/Thread.h"

#include <chrono>
#include <system_error>

#include "engine/Log.h"

void Thread::start(Runable* work, void* data) {
  // Assigning to a std::thread that is still joinable would terminate the process, so the earlier
  // work must end first.
  join();
  work_ = work;
  data_ = data;
  try {
    if (work) thread_ = std::thread([work, data] { work->run(data); });
  } catch (const std::system_error& failure) {
    engine::log("thread create error: %s", failure.what());
  }
}

void Thread::join() {
  if (thread_.joinable()) thread_.join();
}

void Thread::sleep(int microseconds) { std::this_thread::sleep_for(std::chrono::microseconds(microseconds)); }
