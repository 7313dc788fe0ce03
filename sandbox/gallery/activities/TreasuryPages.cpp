/*
 * Shows the treasury in its phases and its ranking, with one function making the page for each
 * phase.
 */
#include "activities/treasury/TreasureRankView.h"
#include "activities/treasury/TreasureView.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/activities/ServerTreasury.h"

namespace game {
namespace {

// The phase is captured by value, because the page runs the lambda long after this function has
// returned.
GamePage treasuryPage(std::string name, TreasuryState phase) {
    return {std::move(name), [phase](Scene& scene, GameServer& server) {
                openTreasury(server, phase);
                // Settles the reply to request 8728 before the view exists, so that it already
                // holds when catchUp lets the server answer.
                server.answer(8728, {8739, i8(0)});
                scene.add(make<TreasureView>());
                catchUp(server, 5);
            }};
}
const GamePage treasuryRepairPage = treasuryPage("treasury: repair", TreasuryState::repair);
const GamePage treasuryAttackPage = treasuryPage("treasury: attack", TreasuryState::attack);
const GamePage treasuryShopPage = treasuryPage("treasury: shop", TreasuryState::shop);
const GamePage treasuryClosedPage = treasuryPage("treasury: closed", TreasuryState::shopClosed);

const GamePage treasuryRankPage("treasury: ranking", [](Scene&, GameServer& server) {
    make<TreasureRankView>()->show();
    catchUp(server, 2);
});

}  // namespace
}  // namespace game
