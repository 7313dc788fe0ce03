/*
 * Sends damaged room, player and stage lists to the lobby screens and draws a frame after each.
 * The arena test builds a new screen for each reply, while the stage test keeps one lobby and only
 * changes its page.
 */
#include "actors/players/PlayerManage.h"
#include "hall/arena/GameArenaControl.h"
#include "hall/stages/GameTaskLobbyControll.h"
#include "sandbox/server/hall/ServerStages.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using LobbyFuzz = Fuzzing<GameTest>;

TEST_F(LobbyFuzz, DamagedListsAreShown) {
    ownPlayer().guildId = 7;
    const Fields rooms{sampleRooms().front().entry(), sampleRooms().back().entry()};
    // The line break and the "%s" in the name show whether a name is ever taken for a format.
    const Fields player{2002, "Phương\n%s", i16(41), i8(0), i8(3), i8(1), 860};
    const std::pair<int, Fields> examples[] = {
        {64, {i8(2), rooms}}, {105, {i16(0), i8(2), player, player}}, {8703, {i8(1), 5000, i16(2), rooms}}};
    // The sample server leaves these requests unanswered, so that no good reply replaces the
    // damaged one before it is drawn.
    for (const int request : {65, 104, 8705, 8714}) server().ignore(request);
    for (Fuzz fuzz(2); fuzz.goesOn();) {
        for (const auto& [command, example] : examples) {
            scene().removeChildren();
            // Command 8703 goes to the guild war kind of the lobby and the other two to the arena.
            scene().add(make<GameArenaControl>(command == 8703 ? LobbyKind::guildWar : LobbyKind::arena));
            receive(fuzz.damaged(Reply{command, example}));
            run(Engine::kFrame);
        }
    }
}

TEST_F(LobbyFuzz, DamagedPagesOfTheStagesAreShown) {
    const Fields climber{2002, "Phương\n%s", i16(41), i8(0), 860, i16(8), 4567, i16(0)};
    const Fields entries{i16(1), i16(9), i16(20)};
    const std::tuple<int, int, Fields> examples[] = {
        {3, 64, {i16(0), i8(2), sampleStageRooms().front().entry(), sampleStageRooms().back().entry()}},
        {3, 13007, {3, entries, entries, entries}},
        {5, 190, {i16(0), i8(2), climber, climber}},
        {5, 192, {i16(6), 0, i16(17), i16(4), 3}}};
    for (const int request : {88, 189, 191, 13006}) server().ignore(request);
    auto& lobby = scene().add(make<GameTaskLobbyControll>());
    for (Fuzz fuzz(1); fuzz.goesOn();) {
        for (const auto& [stage, command, example] : examples) {
            // The page has to be open before its reply comes, so each example names its stage.
            lobby.openTaskRoomHallView(stage);
            receive(fuzz.damaged(Reply{command, example}));
            run(Engine::kFrame);
        }
    }
}

}  // namespace
}  // namespace game
