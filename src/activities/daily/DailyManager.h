#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"

namespace game {

// What the monthly sign-in and the offline experience have asked for. Their windows read the answers themselves, and
// what comes while they are closed waits for the next one.
class DailyManager : public Keeper<DailyManager> {
  public:
    const Ref<PendingRequest> signIn = make<PendingRequest>(5095), makeUp = make<PendingRequest>(5102);
    const Ref<PendingRequest> exchange = make<PendingRequest>(9014), collection = make<PendingRequest>(9016);
};

}  // namespace game
