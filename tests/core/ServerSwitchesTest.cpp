/*
 * Checks how the texts in the table GameConfig.bin become switches and the numbers of guides. The
 * tests write the table in the form key|value and ask for the results, after a load() where the
 * switches are concerned.
 */
#include "core/ServerSwitches.h"

#include "tests/support/TablesTest.h"

namespace game {
namespace {

using ServerSwitchesTest = TablesTest;

TEST_F(ServerSwitchesTest, WhatTheServerDoesNotSayIsOffButForGiftsAndAuctions) {
    // The row without a table comes first, as the later ones leave theirs behind. An empty value
    // counts like a missing one. Downloads need exactly 1, so 20 leaves them off; gifts and
    // auctions are stopped by 0 alone; marriage keeps the number itself.
    struct {
        const char* value;  // of all four switches; null: the table lacks them
        bool downloads, gifts, auctions;
        int marriage;
    } cases[] = {{nullptr, false, true, true, 0},
                 {"", false, true, true, 0},
                 {"0", false, false, false, 0},
                 {"1", true, true, true, 1},
                 {"20", false, true, true, 20}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.value ? row.value : "missing");
        const auto line = [&](std::string key) { return key + "|" + (row.value ? row.value : ""); };
        if (row.value) {
            table("GameConfig.bin", "key|value",
                  {line("needDownloadResoure"), line("GET_OFF_ON"), line("AUCTION_OFF_ON"), line("MARRY_SWITCH")});
        }
        ServerSwitches::load();
        EXPECT_EQ(ServerSwitches::isNeedDownloadRes(), row.downloads);
        EXPECT_EQ(ServerSwitches::isCanPresent(), row.gifts);
        EXPECT_EQ(ServerSwitches::isOpenAuction(), row.auctions);
        EXPECT_EQ(ServerSwitches::openMarryLevel(), row.marriage);
    }
}

TEST_F(ServerSwitchesTest, AGuideHasItsTaskAndItsScene) {
    // The scene stands under the guide's key with Short appended: keyGuildBossSea gives task 71,
    // keyGuildBossSeaShort scene 14. An unknown key gives 0.
    table("GameConfig.bin", "key|value", {"keyGuildBossSea|71", "keyGuildBossSeaShort|14"});
    EXPECT_EQ(Utils::getGuideTaskID("keyGuildBossSea"), 71);
    EXPECT_EQ(Utils::getGuideTaskEnterScene("keyGuildBossSea"), 14);
    EXPECT_EQ(Utils::getGuideTaskID("keyUnknown"), 0);
}

}  // namespace
}  // namespace game
