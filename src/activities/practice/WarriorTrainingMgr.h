#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The player's training. The server computes everything, and the trained values stand in the player's record. Views
// hear of each reply by kQueue.
class WarriorTrainingMgr : public Keeper<WarriorTrainingMgr, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "TrainingRecvBuffer";
    enum class Kind { normal, senior, diamonds };
    // The items that a normal training, a senior training and a change of the master use up.
    enum class Item { normal, senior, change };

    WarriorTrainingMgr();

    static int sidOf(Item item);
    static int heldCount(Item item);
    static bool holdsTrainingItem() { return heldCount(Item::normal) > 0 || heldCount(Item::senior) > 0; }

    void requestTrainingInfoFromServer();
    void requestChangeAttributeFromServer();
    void requestTrainingByType(Kind kind);
    // A training or a change of the master is pending. Until it is answered, no other is sent and the price is unknown.
    bool isTraining() const { return mTraining->isPending(); }

    int masterType = 0;  // the attribute that the next training raises
    int trainingExp = 0;
    int seniorAllowance = 0, diamondAllowance = 0;  // how many more trainings of these kinds the server allows
    // All types, that of the master first; empty before the first reply.
    std::vector<int> attributeTypes;

  private:
    void getTrainingInfo(PackageUnit& in);
    void askAfterSilence();

    // The state answers both. Replies 6102 and 6103, which carry nothing, end a training, too.
    const Ref<PendingRequest> mInfo = make<PendingRequest>(), mTraining = make<PendingRequest>(6102, 6103);
};

}  // namespace game
