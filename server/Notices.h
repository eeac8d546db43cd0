// What the notice board shows.
#pragma once

#include "protos/User.pb.h"

namespace server {

void addNoticeBoard(LoadDataResponse& load);

}  // namespace server
