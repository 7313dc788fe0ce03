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

// What the nature page shows of an advanced pet, besides the points that stand in the Pet.
struct PetNature {
    // An assignment that the player still has to confirm; all 0 when there is none.
    struct Pending {
        int kind = 0;  // 1 to 6
        int gain = 0;
        int points = 0;  // how many of the free points it takes
    };

    int petUid = 0;
    std::array<int, 6> values{};  // in the packet's order, which is not that of the kinds
    Pending pending;
    int secondLineNumber = 0;  // for the second line of the page; nothing else uses it
};

struct PetSkillUpgrade {
    int petUid = -1, skillSid = -1;  // the skill at its new level
};

// The player's pets, and all requests about them. Views observe kQueue for the replies, and read lastCommand() then.
class PetManager : public Keeper<PetManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "PET_RECV_BUFFER_IDENTIFY";
    // The replies that others look for in lastCommand(). An active skill is drawn at random (kSkillDrawn), and takes
    // the place of another one when the player agrees (kSkillReplaced).
    static constexpr int kPets = 10003, kPassiveSkills = 10010, kNatureChanged = 10017, kSkillUpgraded = 10051,
                         kActiveSkills = 10053, kSkillDrawn = 10055, kSkillReplaced = 10057;

    PetManager();

    // The fighting pet first, the others by level. Each new list brings new objects: find a pet again by its uid.
    const std::vector<Ref<Pet>>& pets() const { return mPets; }
    // Null when there is none.
    Pet* findPetWithPetUID(int uid) const;
    // The passive skill of this pet; null when the pet doesn't have it.
    const PetSkillPassive* findPetPassiveSkillWithSkillSID(int sid, int petUid) const;
    // The pet's passive skills by the level that they need, the lowest first.
    static std::map<int, std::vector<PetSkillPassive>> splitPetSkillsWithPet(const Pet& pet);

    // ---- what the replies said

    // The latest upgrade that has succeeded.
    const PetSkillUpgrade& lastUpgrade() const { return mLastUpgrade; }
    // The active skill that was drawn last; -1 when the draw has failed.
    int offeredSkillSid() const { return mOfferedSkillSid; }
    // None before the first reply.
    const std::optional<PetNature>& nature() const { return mNature; }
    // Reads the reply that tells what a pet wears. It comes in the bag's queue, from where app/ hands it over.
    void readWears(PackageUnit& in);

    // ---- requests. Those that spend something belong to the four groups below. While one of a group is pending, the
    // next is not sent (false), and no window asks the player to agree to a price, which the answer may change.

    const Ref<PendingRequest> devouring = make<PendingRequest>(10005);
    const Ref<PendingRequest> changingNature = make<PendingRequest>(kNatureChanged);
    const Ref<PendingRequest> upgrading = make<PendingRequest>(kSkillUpgraded);
    const Ref<PendingRequest> drawing = make<PendingRequest>(kSkillDrawn, kSkillReplaced);

    void sendGetPet();
    void requestPetSkillWithPet(const Pet& pet);
    void sendPetFight(int uid);
    void sendPetBack();
    // The pet with the first uid eats the others, and so many eggs of each sid.
    bool sendPetDevour(int uid, const std::vector<int>& petUids, const std::map<int, int>& eggCounts);
    // Advances the pet to its next stage. Several pets may advance at the same time.
    void sendPetUpStage(int uid);
    bool isAdvancing(int uid) const;

    // These four are about the fighting pet.
    void sendGetPetNaturaInfo();
    void sendPetNatureAssign();
    void sendPetNatureConfirm();
    void sendPetNatureCanncel();

    // Learns the skill with the points that the pet has gathered for it. Several skills may be pending at once.
    void sendUseSkillWithPetSkill(const PetSkillPassive& skill, const Pet& pet);
    void sendUpgradeSkillWithPetSkill(const PetSkillPassive& skill, const Pet& pet);
    // Draw an active skill, draw once more, and take the drawn one. All three name the skill that is to be replaced.
    bool requestRefreshSkill(const PetSkillInitiative& skill, const Pet& pet);
    bool requestRefreshSkillOnceMore(const PetSkillInitiative& skill, const Pet& pet);
    bool sendGetRefreshSkillWithPetSkill(const PetSkillInitiative& skill, const Pet& pet);

    // These two move items between the pet pack and the pet's slots: 0 weapon, 1 deputy weapon, 2 and 3 aids.
    void sendPetWearEquipmentWithSrcIndex(int packPosition, int wearSlot, const Pet& pet);
    void sendPetTakeOffEquipmentWithSrcIndex(int wearSlot, int packPosition, const Pet& pet);

  private:
    // An evolution has no reply of its own: the pet's next stage is its answer.
    struct Advance {
        int stage = 0;  // before it
        Ref<PendingRequest> request;
    };

    // Asks for the pets and the item pack: a request was never answered, and may have changed them all the same.
    void askAnew();
    void endAdvances();
    // To be called after every change of a pet: the player's figure and the fight read a copy among his wears.
    static void synFightPet(const Pet& pet);
    // Reads a uid and finds its pet. Null when there is no such pet, or nothing follows in the packet.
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
