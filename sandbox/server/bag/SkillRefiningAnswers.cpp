/*
 * Refines the skills of weapons: draws candidates into one of two slots, puts a candidate into the
 * weapon, or turns candidates into experience for the slot. answer finds the weapon, act carries
 * the request out, and each accepted request is answered with the state of both slots. The slots
 * live here under the weapon's sid and last as long as the refinery, while the chosen skill is
 * kept in the item itself.
 */
#include <algorithm>
#include <memory>
#include <random>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// The skill slots of the player's weapons. All weapons of one sid share what their slots have gained.
class SkillRefinery {
  public:
    explicit SkillRefinery(ServerPlayer& player) : mPlayer(player) {}

    Replies answer(int request, Request& in) {
        const auto pack = static_cast<PackType>(in.readByte());
        const int position = in.readSignedShort();
        // Set anew for each request, because slotOf and slotFieldsOf dereference it. When it is
        // null, act is not called and the refusal returns before they are reached.
        mWeapon = mPlayer.find(pack, position);
        const auto outcome = mWeapon ? act(request, in) : std::nullopt;
        // A refusal can come before all fields are read, so the remainder is skipped.
        in.ignoreRest();
        if (!outcome) return Reply{5018, "The smith cannot do that."};
        Replies replies = *outcome;
        if (request == 8543) replies.push_back(mPlayer.list(pack));
        return replies + Reply{8541, i8(static_cast<int>(pack)), i16(position), slotFieldsOf(0), slotFieldsOf(1)};
    }

  private:
    // These numbers are those of the sample tables.
    static constexpr int kBatchPrice = 90, kMostAddedRate = 1000, kHighestGrade = 5, kExperienceOfGrade = 200;
    // The first index is the slot's type, the second how rare the draw is.
    static constexpr int kSkillsByType[2][3] = {{1, 2, 5}, {3, 4, 6}};

    struct Slot {
        int addedRate = 0, experience = 0, grade = 1;
        std::vector<int> candidates;
    };

    // The first look at a sid creates its two slots with their starting values.
    Slot& slotOf(std::size_t type) { return mSlots[mWeapon->sid][type]; }
    static std::size_t readType(Request& in) { return in.readByte() == 0 ? 0 : 1; }

    Fields slotFieldsOf(std::size_t type) {
        const Slot& slot = slotOf(type);
        Fields all{i16(mWeapon->refinedSkills[type]), i16(slot.addedRate), slot.experience, i8(slot.grade),
                   i8(sizeOf(slot.candidates))};
        for (const int sid : slot.candidates) all += i16(sid);
        return all;
    }

    // No value means refused; an empty Replies means done with nothing to add, as for 8540, which
    // only shows the slots.
    std::optional<Replies> act(int request, Request& in) {
        if (request == 8542) return refine(in);
        if (request == 8543) return replace(in);
        if (request == 8556) return swallowChosen(in);
        if (request != 8544) return Replies{};
        Slot& slot = slotOf(readType(in));
        // Empties the list and counts it in one step, so that no candidate can be fed twice.
        return feed(slot, sizeOf(std::exchange(slot.candidates, {})));
    }

    std::optional<Replies> refine(Request& in) {
        const bool isBatch = in.readByte() != 0;
        const std::size_t type = readType(in);
        const auto stone = mPlayer.positionOf(sample::kRefiningStone);
        // A batch is paid with diamonds and a single draw with a stone, so only the chosen price
        // is checked. The stone is dereferenced below only in the case checked here.
        if (isBatch ? mPlayer.diamonds < kBatchPrice : !stone) return {};
        Slot& slot = slotOf(type);
        const int count = !isBatch ? 1 : slot.grade < 4 ? 10 : 12;
        Reply log{8545, i8(count)};
        for (int i = 0; i < count; ++i) {
            const auto luck = mDice() % 10;
            // The two comparisons add up to the column: luck 0 to 5 gives 0, 6 to 8 gives 1, and 9
            // gives 2. Type 0 with luck 7 thus draws skill 2.
            slot.candidates.push_back(kSkillsByType[type][(luck >= 6) + (luck == 9)]);
            log.add(i8(0), slot.candidates.back());
        }
        return (isBatch ? mPlayer.pay(BuyType::point, kBatchPrice) : mPlayer.take(PackType::items, *stone)) + log;
    }

    // Crosses the candidate out. False when it is not where the request says.
    static bool strike(std::vector<int>& candidates, int index, int sid) {
        if (index >= sizeOf(candidates) || candidates[static_cast<std::size_t>(index)] != sid) return false;
        // Marked with 0 instead of erased, so that the other indexes of the same request still
        // fit. The callers erase the zeros afterwards.
        candidates[static_cast<std::size_t>(index)] = 0;
        return true;
    }

    std::optional<Replies> replace(Request& in) {
        const std::size_t type = readType(in);
        const int sid = in.readShort();
        if (!strike(slotOf(type).candidates, in.readByte(), sid)) return {};
        std::erase(slotOf(type).candidates, 0);
        mWeapon->refinedSkills[type] = sid;
        return Replies{};
    }

    std::optional<Replies> swallowChosen(Request& in) {
        const auto chosen = readList(in, in.readShort(), [](PackageUnit& from) {
            return std::array{from.readShort(), from.readShort()};
        });
        Slot& slot = slotOf(readType(in));
        // Works on a copy, so one wrong entry refuses the request with nothing lost. From 1, 2, 5
        // the choices (0, 1) and (2, 5) leave 2 and feed two skills.
        auto left = slot.candidates;
        for (const auto& [index, sid] : chosen) {
            if (!strike(left, index, sid)) return {};
        }
        std::erase(left, 0);
        slot.candidates = left;
        return feed(slot, sizeOf(chosen));
    }

    // Each skill is worth 25. Ten of them lift a new slot by 250: grade 1 takes 200, and 50 remain
    // towards the 400 of grade 2. The added rate stops at its limit, while experience still
    // gathers at the highest grade.
    static Replies feed(Slot& slot, int skills) {
        const int gain = 25 * skills;
        slot.addedRate = std::min(kMostAddedRate, slot.addedRate + gain);
        slot.experience += gain;
        while (slot.grade < kHighestGrade && slot.experience >= kExperienceOfGrade * slot.grade) {
            slot.experience -= kExperienceOfGrade * slot.grade++;
        }
        return Reply{8545, i8(1), i8(2), gain};
    }

    ServerPlayer& mPlayer;
    ServerItem* mWeapon = nullptr;  // the weapon of the request that is being answered
    std::map<int, std::array<Slot, 2>> mSlots;
    std::minstd_rand mDice{8542};
};

const GameAnswers skillRefiningAnswers([](GameServer& server) {
    const auto refinery = std::make_shared<SkillRefinery>(server.player);
    for (const int request : {8540, 8542, 8543, 8544, 8556}) {
        server.answer(request, [refinery, request](Request& in) { return refinery->answer(request, in); });
    }
});

}  // namespace
}  // namespace game
