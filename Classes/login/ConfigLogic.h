// Keeps the configuration tables up to date. The login's reply lists them all with their versions; those that the
// device lacks or has in another version are asked for, and what comes is stored where ReadConfig looks first.
#pragma once

#include "protos/User.pb.h"

namespace ConfigLogic {

UserRequest changedTables(const UserResponse& login);  // the request for them
void storeTables(const UserResponse& reply);

}  // namespace ConfigLogic
