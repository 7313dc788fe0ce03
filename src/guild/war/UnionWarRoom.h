#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// As the server numbers them, but for the last.
enum class WarState { notStarted, fighting, lost, won, draw, noFight, ready, bye, notThreeDays, noGuild = 50 };

// How the guild war stands, for its lobby and its room. It also keeps the war's queue flowing: a ranking goes to the
// window that has asked for it, and is dropped when that has closed.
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
