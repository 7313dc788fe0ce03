/*
 * Opens the mission windows and those of offline experience. Where a window depends on server
 * data, the reply is either delivered before the window is made or awaited after it has opened.
 */
#include "activities/daily/ExperienceView.h"
#include "activities/missions/DailyMissionPopView.h"
#include "activities/missions/ExpeditionView.h"
#include "activities/missions/LimitClearanceView.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

const GamePage missionsPage("missions", [](Scene&, GameServer&) { make<DailyMissionPopView>()->show(); });

const GamePage expeditionsPage("missions, expeditions", [](Scene&, GameServer& server) {
    // Delivered first, so that the client has taken in the reply by the time the view is built.
    deliver(server, Reply{5209, 2, 3725});
    make<ExpeditionView>()->show();
});

const GamePage racePage("missions, the race", [](Scene&, GameServer&) { make<LimitClearanceView>()->show(); });

const GamePage experiencePage("offline experience", [](Scene&, GameServer& server) {
    make<ExperienceView>(ExperienceView::Opener::systemMenu)->show();
    catchUp(server, 2);
});

const GamePage exchangePage("offline experience, the offers", [](Scene&, GameServer&) {
    // The offers are given directly, so this page needs no answer from the server. The callback is
    // empty: a choice made here is reported to nobody.
    constexpr ExchangeData kOffers[] = {{500, 1}, {200000, 1}, {10, 2}, {25, 2}, {50, 2}};
    make<ExchangePowerView>(kOffers, Callback<int>{})->show();
});

}  // namespace
}  // namespace game
