#pragma once

#include <array>
#include <map>
#include <optional>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "items/pets/Pet.h"

namespace game {

// What the nature panel shows of an advanced pet, beside the pet's own points.
struct PetNature {
    // An assignment that waits to be confirmed; all 0 without one.
    struct Pending {
        int kind = 0;  // 1 to 6
        int gain = 0;
        int points = 0;  // that it takes from the free ones
    };

    int petUid = 0;
    std::array<int, 6> values{};  // in the packet's order, which is not that of the kinds
    Pending pending;
    int secondLineNumber = 0;  // only shown
};

struct PetSkillUpgrade {
    int petUid = -1, skillSid = -1;  // the skill as it is now
};

// The own player's pets and all requests about them. Views hear of each reply by kQueue and read lastCommand().
class PetManager : public Keeper<PetManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "PET_RECV_BUFFER_IDENTIFY";
    // The replies that others look for in lastCommand(). An active skill is drawn at random (kSkillDrawn), and takes
    // the place of another one when the player agrees (kSkillReplaced).
    static constexpr int kPets = 10003, kPassiveSkills = 10010, kNatureChanged = 10017, kSkillUpgraded = 10051,
                         kActiveSkills = 10053, kSkillDrawn = 10055, kSkillReplaced = 10057;

    PetManager();

    // The fighting one first, then by level. Each list reply brings new objects: find a pet again by its uid.
    const std::vector<Ref<Pet>>& pets() const { return mPets; }
    // Null when there is none.
    Pet* findPetWithPetUID(int uid) const;
    // That pet's own copy, or null.
    const PetSkillPassive* findPetPassiveSkillWithSkillSID(int sid, int petUid) const;
    // Its passive skills by the level that they need, the lowest first.
    static std::map<int, std::vector<PetSkillPassive>> splitPetSkillsWithPet(const Pet& pet);

    // ---- what the replies said

    // The latest that succeeded.
    const PetSkillUpgrade& lastUpgrade() const { return mLastUpgrade; }
    // The active skill that a refresh has drawn; -1 when it failed.
    int offeredSkillSid() const { return mOfferedSkillSid; }
    // None before the first reply.
    const std::optional<PetNature>& nature() const { return mNature; }
    // The reply of what a pet wears, which comes in the bag's queue.
    void readWears(PackageUnit& in);

    // ---- requests. Those that spend something send nothing, and are false, while one of their group is pending: its
    // answer may change what the next costs, so that nobody is asked to agree to a price either.

    const Ref<PendingRequest> devouring = make<PendingRequest>(10005);
    const Ref<PendingRequest> changingNature = make<PendingRequest>(kNatureChanged);
    const Ref<PendingRequest> upgrading = make<PendingRequest>(kSkillUpgraded);
    const Ref<PendingRequest> drawing = make<PendingRequest>(kSkillDrawn, kSkillReplaced);

    void sendGetPet();
    void requestPetSkillWithPet(const Pet& pet);
    void sendPetFight(int uid);
    void sendPetBack();
    // The eggs by their sids.
    bool sendPetDevour(int uid, const std::vector<int>& petUids, const std::map<int, int>& eggCounts);
    // Each pet by itself.
    void sendPetUpStage(int uid);
    bool isAdvancing(int uid) const;

    // Of the fighting pet.
    void sendGetPetNaturaInfo();
    void sendPetNatureAssign();
    void sendPetNatureConfirm();
    void sendPetNatureCanncel();

    // Each skill by itself, since it takes only its own points.
    void sendUseSkillWithPetSkill(const PetSkillPassive& skill, const Pet& pet);
    void sendUpgradeSkillWithPetSkill(const PetSkillPassive& skill, const Pet& pet);
    // All three name the skill that is to be replaced.
    bool requestRefreshSkill(const PetSkillInitiative& skill, const Pet& pet);
    bool requestRefreshSkillOnceMore(const PetSkillInitiative& skill, const Pet& pet);
    bool sendGetRefreshSkillWithPetSkill(const PetSkillInitiative& skill, const Pet& pet);

    // Between the pet pack and a pet's slots: 0 weapon, 1 deputy weapon, 2 and 3 aids.
    void sendPetWearEquipmentWithSrcIndex(int packPosition, int wearSlot, const Pet& pet);
    void sendPetTakeOffEquipmentWithSrcIndex(int wearSlot, int packPosition, const Pet& pet);

  private:
    // An evolution has no reply of its own: the pet's next stage is its answer.
    struct Advance {
        int stage = 0;  // before it
        Ref<PendingRequest> request;
    };

    // What an unanswered request has cost and changed.
    void askAnew();
    void endAdvances();
    // Figure and fight read the copy that the player wears, so every change of a pet ends here.
    static void synFightPet(const Pet& pet);
    // The pet whose uid comes next; null when it is not in the list or nothing follows.
    Pet* readNamedPet(PackageUnit& in) const;

    void readPets(PackageUnit& in);
    void readPassiveSkills(PackageUnit& in);
    void readActiveSkills(PackageUnit& in);
    void readUpgrade(PackageUnit& in);
    void readRefreshOffer(PackageUnit& in);
    void readTakenOffer(PackageUnit& in);
    void getPetNatureDataFromServer(PackageUnit& in);
    void getPetNatureBackFromServer(PackageUnit& in);

    std::vector<Ref<Pet>> mPets;
    std::map<int, Advance> mAdvances;                              // by the pet's uid
    std::map<std::pair<int, int>, Ref<PendingRequest>> mLearning;  // by the uid of the pet and the sid of the skill
    PetSkillUpgrade mLastUpgrade;
    int mOfferedSkillSid = -1;
    std::optional<PetNature> mNature;
};

}  // namespace game
