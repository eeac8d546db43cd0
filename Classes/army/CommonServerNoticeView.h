// A notice of the server, above everything, the tutorial's mask too. Its one button closes it; after some notices it
// also logs the player in again.
#pragma once

#include "ui/BaseLayer.h"

class ServerNoticeResponse;

class CommonServerNoticeView : public CommonTouchLayer {
 public:
  explicit CommonServerNoticeView(const ServerNoticeResponse& notice);
};
