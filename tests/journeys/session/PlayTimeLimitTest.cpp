/*
 * A fixed answer to request 5222 must take a player who has reached the town back to the login and
 * end his session's manager.
 */
#include "session/QeliReviewVersionManager.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using PlayTimeLimitTest = PlayTest;

TEST_F(PlayTimeLimitTest, WhoHasPlayedTooLongIsLedBackToTheLogin) {
    gameServer().answer(5222, {5221, 10'000});
    await(kEnter);
    tap(kEnter);
    await(kTown);
    await(kEnter);
    EXPECT_FALSE(find(kTown));
    EXPECT_FALSE(QeliReviewVersionManager::existing());
}

}  // namespace
}  // namespace game
