#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"

namespace game {

class PackageUnit;

// An expedition that the player can send his team on.
struct Expedition {
    int sid = 0, minutes = 0;
    std::string icon, gold, medal;
};

// The expedition that the player's team is on, and how long it still takes.
class ExpeditionCtrl : public Keeper<ExpeditionCtrl> {
  public:
    // Posted when the server has told the state of the expedition.
    static constexpr const char* kChanged = "NSNOTIFY_Expedition_UPDATE_UI";
    static constexpr const char* kTimeUp = "expedition_time_up";
    // Posted each second, with the time that is left as a boxed std::string.
    static constexpr const char* kTimeUpdate = "expedition_time_update";

    ExpeditionCtrl();

    void readState(PackageUnit& in);

    // Each request is answered by the new state. False, and nothing is sent, while an earlier one is unanswered.
    bool start(int sid);
    bool giveUp();
    bool claim();
    bool isAsking() const { return mRequest->isAwaited(); }

    int getExpeditionSid() const { return mSid; }
    bool getIsInExpedition() const { return mSid > 0; }
    bool getCanGetReward() const { return getIsInExpedition() && secondsLeft() == 0; }
    int secondsLeft() const;

    const std::vector<Expedition> expeditions;

  private:
    void tick();

    const Ref<PendingRequest> mRequest = make<PendingRequest>(5209);
    int mSid = 0;
    std::int64_t mEnd = 0;  // on the engine's clock, which goes on in the background; in milliseconds
};

}  // namespace game
