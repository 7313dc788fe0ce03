/*
 * Compares what an award shows with the item it names: its picture, name and count.
 */
#include "items/awards/AwardTable.h"
#include "items/views/ItemReward.h"
#include "sandbox/server/SampleItems.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using AwardTest = GameTest;

TEST_F(AwardTest, AnAwardShowsItsItemAndOneWithoutAnItemAnEmptyCell) {
    const AwardProp& stones = *AwardTable::shared().find(1);
    EXPECT_EQ(iconOf(stones)->getProp()->sid(), sample::kRoughStrongStone);
    EXPECT_EQ(rewardOf(stones).name, stones.getProp()->name());
    EXPECT_EQ(rewardOf(stones).count, 5);

    const AwardProp unknown{.propId = sample::kUnknownItem, .count = 3};
    // For an item that is not known, iconOf still returns a node, though without children, while
    // rewardOf returns no icon.
    EXPECT_TRUE(iconOf(unknown)->children().empty());
    EXPECT_FALSE(rewardOf(unknown).icon);
}

}  // namespace
}  // namespace game
