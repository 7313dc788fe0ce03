/*
 * Keeps the player's pets in step with the server. The constructor ties reply numbers to reading
 * methods; the senders leave the pets as they are, which change when a reply is read. Replies
 * about one pet edit its object in mPets and then call synFightPet(), while readPets() replaces
 * all objects. A pending request that stays unanswered makes the manager ask for the current state
 * again.
 */
#include "bag/pets/PetManager.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

SendablePack petRequest(int number) {
    return SendablePack(2020, number);
}

SendablePack skillRequest(int number, const PetSkillConfig& skill, const Pet& pet) {
    return petRequest(number).writeInt(pet.uid).writeInt(skill.sid);
}

// Puts the fighting pet first and sorts the others by level. Players know the order in which this leaves pets of the
// same level; a sort of the library would change it.
void orderPets(std::vector<Ref<Pet>>& pets) {
    // Each pass carries one pet to the end of the unsorted part. Equal levels do not count as
    // staying, so they are swapped: levels 5, 7, 5 end as 7, then the last 5, then the first.
    for (auto end = pets.size(); end > 1; --end) {
        for (std::size_t i = 0; i + 1 < end; ++i) {
            const Pet &left = *pets[i], &right = *pets[i + 1];
            const bool stays = left.isFighting || (!right.isFighting && left.level > right.level);
            if (!stays) std::swap(pets[i], pets[i + 1]);
        }
    }
}

// Reads whether a request has succeeded, and then the two numbers that follow. None after a failure.
std::optional<std::pair<int, int>> readSkillSuccess(PackageUnit& in) {
    if (in.readByte() == 0) return std::nullopt;
    // Braces fix the order of the two reads, which plain call arguments would not.
    const std::pair<int, int> numbers{in.readInt(), in.readInt()};
    return in.isCut() ? std::nullopt : std::optional(numbers);
}

PetNature readNatureOf(const Pet& pet, PackageUnit& in) {
    PetNature nature{.petUid = pet.uid};
    for (int& value : nature.values) value = in.readInt();
    // The three numbers are in the packet only after a nonzero byte; reading them regardless would
    // take secondLineNumber from the wrong place.
    if (in.readByte() != 0) nature.pending = {in.readInt(), in.readInt(), in.readInt()};
    nature.secondLineNumber = in.readInt();
    return nature;
}

}  // namespace

PetManager::PetManager() : Keeper(kQueue, Polling{.takesAll = true}) {
    on<&PetManager::readPets>(kPets);
    on<&PetManager::readPassiveSkills>(kPassiveSkills);
    on<&PetManager::getPetNatureBackFromServer>(kNatureChanged);
    on<&PetManager::getPetNatureDataFromServer>(10025);
    on<&PetManager::readUpgrade>(kSkillUpgraded);
    on<&PetManager::readActiveSkills>(kActiveSkills);
    on<&PetManager::readRefreshOffer>(kSkillDrawn);
    on<&PetManager::readTakenOffer>(kSkillReplaced);
    for (const auto& request : {devouring, upgrading, drawing}) {
        request->onSilence(slot<&PetManager::askAnew>(this));
    }
    // Here only the nature is asked for anew, not the pets and the pack.
    changingNature->onSilence(slot<&PetManager::sendGetPetNaturaInfo>(this));
}

// The pointer is good until the next list arrives, since readPets() lets go of the old objects.
Pet* PetManager::findPetWithPetUID(int uid) const {
    const auto found = std::ranges::find_if(mPets, [uid](const Ref<Pet>& pet) { return pet->uid == uid; });
    return found == mPets.end() ? nullptr : found->get();
}

const PetSkillPassive* PetManager::findPetPassiveSkillWithSkillSID(int sid, int petUid) const {
    const Pet* pet = findPetWithPetUID(petUid);
    return pet ? pet->findPetPassiveSkillWithSKillSID(sid) : nullptr;
}

std::map<int, std::vector<PetSkillPassive>> PetManager::splitPetSkillsWithPet(const Pet& pet) {
    std::map<int, std::vector<PetSkillPassive>> groups;
    // Copies the skills, so the groups don't depend on the pet later; needed levels 20, 40, 20
    // give two groups, with two skills and one.
    for (const auto& skill : pet.passiveSkills) groups[skill.needPetLevel].push_back(skill);
    return groups;
}

void PetManager::sendGetPet() {
    petRequest(10003).send();
}

void PetManager::askAnew() {
    sendGetPet();
    PackManage::shared().sendGetPropPack();
}

void PetManager::requestPetSkillWithPet(const Pet& pet) {
    if (pet.uid > 0) petRequest(10009).writeInt(pet.uid).send();
}

void PetManager::sendPetFight(int uid) {
    petRequest(10004).writeInt(uid).send();
}

void PetManager::sendPetBack() {
    petRequest(10006).send();
}

bool PetManager::sendPetDevour(int uid, const std::vector<int>& petUids, const std::map<int, int>& eggCounts) {
    // The two counts differ in width, a short for the pets and an int for the kinds of eggs, and
    // each stands before its entries.
    auto request = petRequest(10005).writeInt(uid).writeShort(static_cast<int>(petUids.size()));
    for (const int devoured : petUids) request.writeInt(devoured);
    request.writeInt(static_cast<int>(eggCounts.size()));
    for (const auto& [sid, count] : eggCounts) request.writeInt(sid).writeInt(count);
    return devouring->send(request);
}

void PetManager::sendPetUpStage(int uid) {
    const Pet* pet = findPetWithPetUID(uid);
    if (!pet || isAdvancing(uid)) return;
    const auto request = make<PendingRequest>();
    request->onSilence(slot<&PetManager::askAnew>(this));
    // The stage is noted only if the request went out; endAdvances() compares it with the pet's
    // stage later.
    if (request->send(petRequest(10023).writeInt(uid))) mAdvances[uid] = {pet->stage, request};
}

bool PetManager::isAdvancing(int uid) const {
    const auto advance = mAdvances.find(uid);
    return advance != mAdvances.end() && advance->second.request->isPending();
}

void PetManager::endAdvances() {
    for (const auto& [uid, advance] : mAdvances) {
        const Pet* pet = findPetWithPetUID(uid);
        // A stage noted as 1 keeps the request pending while the pet is still at 1, and ends it at
        // 2. A pet that is gone from the list ends it too.
        if (!pet || pet->stage != advance.stage) advance.request->answer();
    }
}

void PetManager::sendGetPetNaturaInfo() {
    petRequest(10024).send();
}

void PetManager::sendPetNatureAssign() {
    changingNature->send(petRequest(10018));
}

void PetManager::sendPetNatureConfirm() {
    changingNature->send(petRequest(10015));
}

void PetManager::sendPetNatureCanncel() {
    changingNature->send(petRequest(10019));
}

void PetManager::sendUseSkillWithPetSkill(const PetSkillPassive& skill, const Pet& pet) {
    // Each pair of pet and skill has a request of its own, made at the first use and kept for
    // later ones, so one skill doesn't hold up another.
    auto& request = mLearning[{pet.uid, skill.sid}];
    if (!request) {
        request = make<PendingRequest>(kPassiveSkills);
        request->onSilence(slot<&PetManager::askAnew>(this));
    }
    request->send(skillRequest(10011, skill, pet));
}

void PetManager::sendUpgradeSkillWithPetSkill(const PetSkillPassive& skill, const Pet& pet) {
    upgrading->send(skillRequest(10050, skill, pet));
}

bool PetManager::requestRefreshSkill(const PetSkillInitiative& skill, const Pet& pet) {
    return drawing->send(skillRequest(10060, skill, pet));
}

bool PetManager::requestRefreshSkillOnceMore(const PetSkillInitiative& skill, const Pet& pet) {
    return drawing->send(skillRequest(10054, skill, pet));
}

bool PetManager::sendGetRefreshSkillWithPetSkill(const PetSkillInitiative& skill, const Pet& pet) {
    return drawing->send(skillRequest(10056, skill, pet));
}

void PetManager::sendPetWearEquipmentWithSrcIndex(int packPosition, int wearSlot, const Pet& pet) {
    SendablePack(8500, 8743).writeShort(packPosition).writeShort(wearSlot).writeInt(pet.uid).send();
}

void PetManager::sendPetTakeOffEquipmentWithSrcIndex(int wearSlot, int packPosition, const Pet& pet) {
    // The source comes first and the target second, so the two numbers stand the other way round
    // than when an item is put on.
    SendablePack(8500, 8744).writeShort(wearSlot).writeShort(packPosition).writeInt(pet.uid).send();
}

void PetManager::synFightPet(const Pet& pet) {
    for (const auto& worn : ownPlayer().wears) {
        const Pet* fighting = worn->prop->as<Pet>();
        if (!fighting || fighting->uid != pet.uid) continue;
        // A copy, so later changes of the pet don't reach it unless this runs again. For a pet
        // that isn't among the wears the loop changes nothing.
        worn->prop = pet.copy();
        return;
    }
}

Pet* PetManager::readNamedPet(PackageUnit& in) const {
    const int uid = in.readInt();
    Pet* pet = in.hasMore() ? findPetWithPetUID(uid) : nullptr;
    if (!pet) gameLog.debug("reply {} is dropped: it is cut, or there is no pet {}", in.command, uid);
    return pet;
}

void PetManager::readPets(PackageUnit& in) {
    mPets.clear();
    for (int left = in.readShort(); left > 0 && in.hasMore(); --left) {
        const Ref<Prop> item = readHeldProp(in, in.readShort());
        Pet* pet = item ? item->as<Pet>() : nullptr;
        if (!pet) {
            gameLog.error("the list of pets ends after {}: what follows is no pet", mPets.size());
            break;
        }
        mPets.emplace_back(pet);
        synFightPet(*pet);
    }
    orderPets(mPets);
    // Must wait until the list is full: while mPets is empty no pet would be found, and all
    // advances would end.
    endAdvances();
}

void PetManager::readPassiveSkills(PackageUnit& in) {
    Pet* pet = readNamedPet(in);
    if (!pet) return;
    pet->readPassiveSkills(in);
    synFightPet(*pet);
}

void PetManager::readActiveSkills(PackageUnit& in) {
    Pet* pet = readNamedPet(in);
    if (!pet) return;
    pet->readActiveSkills(in);
    synFightPet(*pet);
}

void PetManager::readWears(PackageUnit& in) {
    Pet* pet = readNamedPet(in);
    if (!pet) return;
    readSlots(in, in.readByte(), PackType::petWear, pet->wears);
    synFightPet(*pet);
}

void PetManager::readUpgrade(PackageUnit& in) {
    const auto upgrade = readSkillSuccess(in);
    // After a failure the previous upgrade stays as it was.
    if (upgrade) mLastUpgrade = {upgrade->first, upgrade->second};
    PopHintBaseView::showMessage(
        text(upgrade ? "TXT_TREA_PETSKILL_LEVELUP_SUCCESS" : "TXT_TREA_PETSKILL_LEVELUP_FAILED"));
}

void PetManager::readRefreshOffer(PackageUnit& in) {
    const auto offer = readSkillSuccess(in);
    mOfferedSkillSid = offer ? offer->second : -1;
}

void PetManager::readTakenOffer(PackageUnit& in) {
    // After a nonzero byte the packet goes on like an active skills reply.
    if (in.readByte() != 0) readActiveSkills(in);
}

void PetManager::getPetNatureDataFromServer(PackageUnit& in) {
    const Pet* pet = readNamedPet(in);
    if (!pet) return;
    const PetNature nature = readNatureOf(*pet, in);
    // Stored only when whole, so a cut packet leaves the earlier nature in place.
    if (!in.isCut()) mNature = nature;
}

void PetManager::getPetNatureBackFromServer(PackageUnit& in) {
    Pet* pet = readNamedPet(in);
    if (!pet) return;
    // Everything is read into locals first and taken over after the test for a cut packet, so the
    // pet never ends up with half of a reply.
    auto natures = pet->natures;
    for (int& value : natures) value = in.readInt();
    const int stage = in.readInt();
    const PetNature nature = readNatureOf(*pet, in);
    if (in.isCut()) return;
    pet->natures = natures;
    pet->stage = stage;
    mNature = nature;
    synFightPet(*pet);
    // The stage may have just changed, which is the answer that an advance waits for.
    endAdvances();
}

}  // namespace game
