#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The numbers are the server's, except for the last.
enum class WarState { notStarted, fighting, lost, won, draw, noFight, ready, bye, notThreeDays, noGuild = 50 };

// The state of the guild war, for its lobby and its room. This class also reads the war's queue: a ranking goes to the
// window that has asked for it, or is dropped when that window has closed.
class UnionWarRoom : public Keeper<UnionWarRoom, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "unionWarRecvBuffer";
    static constexpr int kOwnRecord = 8710, kRanking = 8712;

    UnionWarRoom();

    WarState warState = WarState::notStarted;
    std::string hostileUnionName;

  private:
    bool isReady() const override;
};

}  // namespace game
