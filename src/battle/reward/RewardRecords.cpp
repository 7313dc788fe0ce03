/*
 * Turns packets into reward records, reading the fields strictly in the order in which they
 * arrive.
 */
#include "battle/reward/RewardRecords.h"

#include "core/network/PackageUnit.h"

namespace game {

FightResults readFightResults(PackageUnit& in, bool hasGeste) {
    constexpr std::size_t kExperienceShares = 7;
    FightResults results;
    for (std::size_t i = 0; i < results.shares.size(); ++i) {
        // The extra number stands between shares 6 and 7 and must be skipped even without geste,
        // since the players follow it. Shares 7 to 11 then stay 0.
        if (i == kExperienceShares) {
            in.readInt();  // shown nowhere
            if (!hasGeste) break;
        }
        const int share = in.readSignedShort();
        if (!in.isCut()) results.shares[i] = share;
    }
    results.players = readList(in, in.readByte(), [](PackageUnit& entry) {
        // Braces guarantee reading from left to right.
        return Earnings{entry.readInt(), entry.readSignedShort(), entry.readSignedShort()};
    });
    return results;
}

TurnedCard readTurnedCard(PackageUnit& in) {
    return {in.readInt(), in.readSignedByte(), in.readSignedByte(), in.readShort()};
}

}  // namespace game
