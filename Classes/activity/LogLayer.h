// The ticker of those who have gathered wealth: three lines in a window, through which more move up one by one.
#pragma once

#include "protos/Activity.pb.h"
#include "ui/CCLayerScroll.h"

class LogLayer : public CCLayerClip {
 public:
  LogLayer(float width, const Richman& richman);
  void setLogs(const Richman& richman) { logs = richman.userlog(); }  // shown when the present ones are through

 private:
  void startAnimi();
  google::protobuf::RepeatedPtrField<Richmanlog> logs;
};
