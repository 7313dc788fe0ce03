/*
 * Answers the requests about a player's pets: who fights, what is devoured, evolution, nature,
 * skills and wears. One PetServer takes them all, so what one request leaves in it is there for
 * the next: assignNature must come before confirmNature, and drawSkill before takeSkill. Where
 * items are the price, spendOnPet takes them before the pet changes, and the replies carry the new
 * state back.
 */
#include <algorithm>
#include <memory>
#include <utility>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// These numbers are those of the sample tables.
constexpr int kHighestPetLevel = 30, kFruitsToEvolve = 3, kScrollsToTake = 2, kGoldPerNatureTry = 100;
constexpr int kActivePetSkills = 4;

struct EggWorth {
    int experience, gold;
};
const std::map<int, EggWorth> kEggWorths = {
    {sample::kCopperEgg, {50, 20}}, {sample::kSilverEgg, {200, 80}}, {sample::kGoldenEgg, {1000, 400}}};

// Turns experience into levels and carries the rest over. A pet with the sid kFoxCub at level 1
// and stage 0 needs 50: with 0 experience and 200 more it pays 50, then 100, and ends at level 3
// with 50 of 150. An exactly full level does not rise until more comes, as the comparison is
// strict.
void grow(ServerPet& pet, int experience) {
    const auto fillsLevel = [&pet] { return (50 + 10 * (pet.sid - sample::kFoxCub)) * pet.level * (pet.stage + 1); };
    pet.experience += experience;
    while (pet.experience > fillsLevel() && pet.level < kHighestPetLevel) {
        // Subtract before raising the level, since fillsLevel reads the level anew at each call.
        pet.experience -= fillsLevel();
        ++pet.level;
    }
    // Matters at the highest level only: what exceeds a full level there is lost.
    pet.experience = std::min(pet.experience, fillsLevel());
}

// Takes the items from as many stacks as needed, since the pet window adds the stacks up. None when they are too few.
std::optional<Reply> spendOnPet(ServerPlayer& player, int sid, int count) {
    const PackType pack = ServerItem{sid}.kind().pack;
    int held = 0;
    for (const auto& [position, item] : player.container(pack)) held += item.sid == sid ? item.count : 0;
    // Checked before anything is taken, so a refusal leaves the stacks whole. A count of zero
    // passes and takes nothing.
    if (held < count) return std::nullopt;
    while (count > 0) {
        // May be dereferenced unchecked, because the sum above proves that enough is still held.
        // Taking 5 from stacks of 3 and 4 takes 3, then 2, when the smaller is found first.
        const int position = *player.positionOf(sid);
        const int taken = std::min(count, player.find(pack, position)->count);
        player.take(pack, position, taken);
        count -= taken;
    }
    return player.list(pack);
}

class PetServer {
  public:
    explicit PetServer(ServerPlayer& player) : mPlayer(player) {}

    Replies fight(Request& in) { return Reply{10004} + sendToFight(in.readInt()); }
    Replies recall(Request&) { return Reply{10006} + sendToFight(0); }

    // The pets to devour come first, with a short as their number, then the eggs with an int.
    // Entries that name an unknown pet, no egg or more eggs than are held are skipped, and the
    // rest still count.
    Replies devour(Request& in) {
        const int uid = in.readInt();
        int experience = 0, gold = 0;
        for (int left = in.readShort(); left > 0; --left) {
            const int eatenUid = in.readInt();
            const ServerPet* eaten = mPlayer.findPet(eatenUid);
            if (!eaten) continue;
            // Read all that is needed before erase_if removes the pet and leaves this pointer
            // dangling. A pet of level 5 and stage 1 gives 300 experience and costs 100 gold.
            experience += 30 * eaten->level * (eaten->stage + 1);
            gold += 20 * eaten->level;
            std::erase_if(mPlayer.pets, [eatenUid](const ServerPet& pet) { return pet.uid == eatenUid; });
        }
        for (int left = in.readInt(); left > 0; --left) {
            const int sid = in.readInt(), count = in.readInt();
            if (!kEggWorths.contains(sid) || count <= 0 || !spendOnPet(mPlayer, sid, count)) continue;
            experience += count * kEggWorths.at(sid).experience;
            gold += count * kEggWorths.at(sid).gold;
        }
        // Searched only now, since the erasures above can move the pets in memory.
        if (ServerPet* pet = mPlayer.findPet(uid)) grow(*pet, experience);
        return Reply{10005} + mPlayer.petList() + mPlayer.list(PackType::items) + mPlayer.pay(BuyType::gold, gold);
    }

    Replies evolve(Request& in) {
        ServerPet* pet = mPlayer.findPet(in.readInt());
        // Without a pet nothing is spent, and the empty result also covers too few fruits.
        const auto paid = pet ? spendOnPet(mPlayer, sample::kGrowthFruit, kFruitsToEvolve) : std::nullopt;
        if (!paid) return {};
        ++pet->stage;
        freePoints(*pet) += 5;
        return *paid + mPlayer.petList();
    }

    // ---- nature

    Replies showNature(Request&) {
        const ServerPet* pet = mPlayer.fightingPet();
        return pet ? Replies(Reply{10025, pet->uid, natureFields(*pet)}) : Replies();
    }

    // Offers the fighting pet a gain without applying it. A free point is required here but spent
    // only by confirmNature; the gold goes with each try.
    Replies assignNature(Request&) {
        ServerPet* pet = fighter();
        if (!pet || freePoints(*pet) <= 0) return {};
        // Kinds go round from 1 to 6. Set before natureResult, which writes the offer into the
        // reply.
        mPendingKind = mTries++ % 6 + 1;
        return natureResult(*pet) + mPlayer.pay(BuyType::gold, kGoldPerNatureTry);
    }

    Replies confirmNature(Request& in) {
        // Index into nature for each kind, counted from kind 1: kind 2 raises nature[3], kind 5
        // raises nature[2].
        constexpr std::size_t kValueOfKind[] = {0, 3, 1, 4, 2, 5};
        if (ServerPet* pet = fighter(); pet && mPendingKind > 0) {
            pet->nature[kValueOfKind[mPendingKind - 1]] += pendingGain();
            --freePoints(*pet);
            ++pet->nature[7];
        }
        // Clears the offer, so a repeated confirmation adds nothing and just gets the current
        // values.
        return cancelNature(in);
    }

    Replies cancelNature(Request&) {
        mPendingKind = 0;
        return fighter() ? Replies(natureResult(*fighter())) : Replies();
    }

    // ---- skills

    Replies learnSkill(Request& in) {
        const auto [pet, skill] = readPassiveSkill(in);
        if (!skill) return {};
        skill->isLearnt = true;
        return Reply{10010, pet->uid, pet->passiveSkillFields()};
    }

    Replies upgradeSkill(Request& in) {
        const auto [pet, skill] = readPassiveSkill(in);
        // The last digit of the sid sets the price: a sid ending in 0 costs 10 biscuits, one
        // ending in 3 costs 40.
        const int needed = skill ? 10 * (skill->sid % 10 + 1) : 0;
        const auto paid = skill ? spendOnPet(mPlayer, sample::kSkillBiscuit, needed) : std::nullopt;
        if (!paid) return Reply{10051, i8(0)};
        ++skill->sid;
        skill->points = needed;
        return *paid + Reply{10010, pet->uid, pet->passiveSkillFields()} + Reply{10051, i8(1), pet->uid, skill->sid};
    }

    // Draws the next skill that the pet does not have.
    Replies drawSkill(Request& in) {
        const auto [pet, skill] = readActiveSkill(in);
        const auto paid = skill ? spendOnPet(mPlayer, sample::kScrollOfTricks, 1) : std::nullopt;
        if (!paid) return Reply{10055, i8(0)};
        // Goes round four consecutive sids from where the last draw stopped. With mDraws at 0 and
        // the first already owned, it offers the second and leaves mDraws at 2. When the pet owns
        // all four, the last one tried stays on offer.
        for (int tries = 0; tries < kActivePetSkills; ++tries) {
            mOffered = sample::kFireBreath + mDraws++ % kActivePetSkills;
            if (std::ranges::count(pet->activeSkills, mOffered) == 0) break;
        }
        return *paid + Reply{10055, i8(1), pet->uid, mOffered};
    }

    Replies takeSkill(Request& in) {
        const auto [pet, skill] = readActiveSkill(in);
        // Without a standing offer nothing is paid. The offer is cleared as it overwrites the
        // named skill, so it can be taken once.
        const auto paid =
            skill && mOffered ? spendOnPet(mPlayer, sample::kScrollOfTricks, kScrollsToTake) : std::nullopt;
        if (!paid) return Reply{10057, i8(0)};
        *skill = std::exchange(mOffered, 0);
        return *paid + Reply{10057, i8(1), pet->uid, pet->activeSkillFields()};
    }

    // ---- wears

    Replies putOn(Request& in) {
        const int position = in.readSignedShort(), wearSlot = in.readSignedShort();
        return exchangeWear(mPlayer.findPet(in.readInt()), wearSlot, position);
    }

    Replies takeOff(Request& in) {
        const int wearSlot = in.readSignedShort(), position = in.readSignedShort();
        return exchangeWear(mPlayer.findPet(in.readInt()), wearSlot, position);
    }

  private:
    // nature holds six values, then the free points at 6 and the number of confirmed gains at 7.
    static int& freePoints(ServerPet& pet) { return pet.nature[6]; }
    ServerPet* fighter() { return mPlayer.fightingPet() ? mPlayer.findPet(mPlayer.fightingPet()->uid) : nullptr; }
    int pendingGain() const { return mPendingKind == 1 ? 15 : 3; }

    // Exactly the pets with this uid fight afterwards, so an unknown uid recalls all. The pending
    // nature is dropped, or it would pass to the pet sent next.
    Replies sendToFight(int uid) {
        for (ServerPet& pet : mPlayer.pets) pet.fights = pet.uid == uid;
        mPendingKind = 0;
        return mPlayer.petList() + mPlayer.wears();
    }

    Fields natureFields(const ServerPet& pet) const {
        const auto& values = pet.nature;
        const Fields pending = mPendingKind > 0 ? Fields{i8(1), mPendingKind, pendingGain(), 1} : i8(0);
        return {values[0], values[1], values[2], values[3], values[4], values[5], pending, kGoldPerNatureTry};
    }

    Reply natureResult(const ServerPet& pet) const {
        Reply reply{10017, pet.uid};
        for (const int value : pet.nature) reply.add(value);
        return reply.add(pet.stage, natureFields(pet));
    }

    // The skill is null when the player has no such pet, or the pet no such skill.
    std::pair<ServerPet*, ServerPet::PassiveSkill*> readPassiveSkill(Request& in) {
        ServerPet* pet = mPlayer.findPet(in.readInt());
        const int sid = in.readInt();
        if (!pet) return {};
        const auto skill = std::ranges::find(pet->passiveSkills, sid, &ServerPet::PassiveSkill::sid);
        return {pet, skill == pet->passiveSkills.end() ? nullptr : &*skill};
    }

    std::pair<ServerPet*, int*> readActiveSkill(Request& in) {
        ServerPet* pet = mPlayer.findPet(in.readInt());
        const int sid = in.readInt();
        if (!pet) return {};
        const auto skill = std::ranges::find(pet->activeSkills, sid);
        return {pet, skill == pet->activeSkills.end() ? nullptr : &*skill};
    }

    // Swaps whatever lies at the two places. Both entries are taken out before either goes back,
    // so an empty pack position makes it a taking off, an empty wear slot a putting on, and two
    // empty places change nothing.
    Replies exchangeWear(ServerPet* pet, int wearSlot, int position) {
        if (!pet || position < 0) return {};
        auto worn = pet->wears.extract(wearSlot), packed = mPlayer.petPack.extract(position);
        if (worn) mPlayer.petPack[position] = worn.mapped();
        if (packed) pet->wears[wearSlot] = packed.mapped();
        return Reply{8741, pet->uid, pet->wearFields()} + mPlayer.list(PackType::pet);
    }

    ServerPlayer& mPlayer;
    int mPendingKind = 0, mTries = 0;
    int mOffered = 0, mDraws = 0;
};

const GameAnswers petAnswers([](GameServer& server) {
    server.answerBy(std::make_shared<PetServer>(server.player), {{8743, &PetServer::putOn},
                                                                 {8744, &PetServer::takeOff},
                                                                 {10004, &PetServer::fight},
                                                                 {10005, &PetServer::devour},
                                                                 {10006, &PetServer::recall},
                                                                 {10011, &PetServer::learnSkill},
                                                                 {10015, &PetServer::confirmNature},
                                                                 {10018, &PetServer::assignNature},
                                                                 {10019, &PetServer::cancelNature},
                                                                 {10023, &PetServer::evolve},
                                                                 {10024, &PetServer::showNature},
                                                                 {10050, &PetServer::upgradeSkill},
                                                                 {10054, &PetServer::drawSkill},
                                                                 {10056, &PetServer::takeSkill},
                                                                 {10060, &PetServer::drawSkill}});
});

}  // namespace
}  // namespace game
