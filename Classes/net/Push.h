// What the server sends unasked.
//
//   listenForPush(push::guildWarStarts, {this, &ArmyCtr::warStarts});  // void warStarts(const ServerNoticeResponse&)
//
// Holds until the session ends; an owner who is gone is not called. A damaged push is dropped.
#pragma once

#include "engine/Callback.h"
#include "protos/commands.h"

class ServerNoticeResponse;

void listenForPush(int command, engine::Callback<const ServerNoticeResponse&> arrived);
