#pragma once

#include <cstddef>
#include <string_view>

#include "engine/base/Object.h"
#include "sandbox/server/GameServers.h"

namespace game {

// A written line of ServerPlayer::other(uid), as it stands in the chat's replies.
//   Reply{6014, saidBy(2001, "Who wants to play?")}
Fields saidBy(int uid, std::string_view line);

// What other players and the server say in some minutes, on every channel.
Replies sampleChat();

// As long as this object lives and the player is in the game, one of these lines comes every few seconds, and now and
// then an invitation.
class Chatter : public Object {
  public:
    explicit Chatter(Server& server);

  private:
    void sayNext();
    void invite();

    Server& mServer;
    Replies mLines = sampleChat();
    std::size_t mNext = 0, mAnnouncements = 0;
};

}  // namespace game
