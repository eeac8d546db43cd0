// The old diagnostic calls, which say nothing. What is worth reading goes to engine::log.
#pragma once

#include "app/Singleton.h"
#include "engine/Log.h"
#include "engine/Node.h"

class LogSys : public engine::Node, public Singleton<LogSys> {
 public:
  enum LEVEL_LOG { debug, info, warning, error };
  static void Log(LEVEL_LOG, const char*, ...) { engine::log("LogSys::Log\tin"); }
  static void MyCCLog(const char*, ...) {}
  static void exitLogSys() { deleteInstance(); }
};
