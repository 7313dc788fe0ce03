#pragma once

#include "sandbox/server/Reply.h"

namespace game {

// A voice line of ServerPlayer::other(uid), as it stands in the chat's replies; its recording can be fetched.
Fields spokenBy(int uid, int seconds);

}  // namespace game
