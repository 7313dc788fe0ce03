#pragma once

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// Takes the replies about corps in every scene, from the first visit to the hall on: an invitation may come anywhere.
class Pvp2v2NetworkHander : public Keeper<Pvp2v2NetworkHander, QueueKeeper<>> {
  public:
    // Also the notification that carries each of its packets, unread, as a boxed PackageUnit.
    static constexpr const char* kQueue = kTeamCupQueue;
    // The replies, besides the ranking's CupRanking::kCorpsPage. An invitation and the answer to one open a window
    // here.
    static constexpr int kInvitation = 11021, kInvitationAnswered = 11023, kScore = 11030, kCupHours = 11032,
                         kOwnCorps = 11039, kOtherCorps = 11041;

    Pvp2v2NetworkHander();

    static void requestOwnCorps();

  private:
    void parseBuffer(PackageUnit& in);
};

}  // namespace game
