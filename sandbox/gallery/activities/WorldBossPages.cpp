/*
 * Brings up the world boss windows by delivering the news that the game would get from its server.
 * One helper prepares the town, the permission for popups and a fixed answer, and then delivers
 * the news, so each page only supplies its reply.
 */
#include "activities/boss/WorldBossManager.h"
#include "activities/boss/WorldBossRealiveView.h"
#include "sandbox/gallery/GamePage.h"
#include "session/CommonManage.h"

namespace game {
namespace {

// The news goes last: popups must be allowed and the answer to 9902 settled before the client
// reacts to it.
void tellOfWorldBoss(Scene& scene, GameServer& server, const Reply& news) {
    addTownBackdrop(scene);
    CommonManage::shared().popupsAllowed = true;
    server.answer(9902, {9903, i8(0)});
    deliver(server, news);
}

const GamePage bossEntrancePage("world boss: entrance", [](Scene& scene, GameServer& server) {
    tellOfWorldBoss(scene, server, {9901, i8(2), i8(2), i8(5), i16(0)});
    WorldBossManager::shared().showEntranceView();
});

const GamePage bossRevivePage("world boss: revive", [](Scene& scene, GameServer& server) {
    tellOfWorldBoss(scene, server, {9901, i8(1), i8(2), i16(90)});
    make<WorldBossRealiveView>(*WorldBossManager::shared().getBossConfigBySid(2))
        ->show();  // the game itself shows it only in the hall
});

const GamePage bossRankingPage("world boss: ranking", [](Scene& scene, GameServer& server) {
    const auto entry = [](int rank) {
        // The score is an integer division, so rank must not be 0. Rank 3 gives player 2003 with
        // 3292181, rank 128 gives player 2128 with 77160.
        return Fields{rank, 2000 + rank, ServerPlayer::other(2000 + rank).name, 9876543 / rank};
    };
    // The closing 20 is the number of entries that the loop adds and must change along with it.
    // The two entries added afterwards are not part of that count.
    Reply ranking{9905, i8(1), i8(2), 20};
    for (int rank = 1; rank <= 20; ++rank) ranking.add(entry(rank));
    tellOfWorldBoss(scene, server, ranking.add(entry(128), entry(3)));
});

}  // namespace
}  // namespace game
