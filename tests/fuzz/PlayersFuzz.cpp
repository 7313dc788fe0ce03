/*
 * Reads damaged player records into the one own player of the game and then uses him. The good
 * examples are read first, to show that they fit their readers.
 */
#include "actors/players/PlayerManage.h"
#include "actors/players/PlayerRecords.h"
#include "sandbox/server/ServerPlayer.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/PackageTest.h"

namespace game {
namespace {

using PlayersFuzz = Fuzzing<PackageTest>;

// Whatever a record says, the player can be copied and his totals added up.
TEST_F(PlayersFuzz, Records) {
    ServerPlayer sent;
    sent.guild = 7;
    sent.titles.push_back({101, "Bao's husband"});
    sent.frames = {{4, 3600}};
    const std::string profile = sent.profile().packet();
    const std::pair<decltype(&readOwnRecord), std::string> examples[] = {
        {readOwnRecord, sent.record().bytes},
        {readOtherRecord, sent.otherRecord().bytes},
        {readHeroProfile, profile.substr(profile.find(Fields{sent.uid, i16(sent.level)}.bytes))}};
    for (const auto& [read, bytes] : examples) {
        PackageUnit in(0, bytes);
        // An example must be read to its very end, or the rounds below would damage something that
        // never fitted.
        EXPECT_TRUE(read(ownPlayer(), in) && !in.hasMore());
    }
    for (Fuzz fuzz(250 * std::size(examples)); fuzz.goesOn();) {
        const auto& [read, bytes] = fuzz.inTurn(examples);
        PackageUnit in(0, fuzz.damaged(bytes));
        const bool isWhole = read(ownPlayer(), in);
        // A reader may refuse a record, but it must not call one whole after running out of bytes.
        EXPECT_FALSE(isWhole && in.isCut());
        activeSuitAttribute(ownPlayer().copyPlayer(1)->wears);
        PlayerManage::shared().updateSelfPlayerInfo();
    }
}

}  // namespace
}  // namespace game
