/*
 * Stages the player's own war record, read from a packet made by hand, and the ranking, which
 * waits for the server.
 */
#include "guild/war/UnionWarGuildRecordView.h"
#include "guild/war/UnionWarRecordView.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

const GamePage warRecordPage("guild war: own record", [](Scene&, GameServer&) {
    // The order and widths of these fields must match what readOwn reads.
    PackageUnit in(8710, Fields{12800, 3600, 240, 0, 85, i16(4), 1920, i16(16), i8(3)}.bytes);
    make<UnionWarRecordView>(RecordPlayer::readOwn(in))->show();
});

const GamePage warRankingPage("guild war: ranking", [](Scene&, GameServer& server) {
    make<UnionWarGuildRecordView>()->show();
    catchUp(server, 2);
});

}  // namespace
}  // namespace game
