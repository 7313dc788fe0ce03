/*
 * Answers requests that belong to no single window, such as a change of scene, the signature and
 * the time of day. Some of them also update the player or ask the guilds.
 */
#include "engine/base/Clock.h"
#include "sandbox/server/social/ServerGuilds.h"

namespace game {
namespace {

const GameAnswers common([](GameServer& server) {
    server.answer(22, [&](Request& in) {  // another scene
        // Whatever the new scene is, the player no longer has a stage open.
        server.player.openStage = 0;
        constexpr int kGuildHouse = 4;
        const int scene = in.readShort();
        const Replies agreement = Reply{23, i8(1), i16(scene)};
        return scene == kGuildHouse ? agreement + server.guilds->enter() : agreement;
    });
    server.answer(5012, [&](Request& in) {
        // Stores the signature and sends it back in one step.
        return Reply{5013, i8(kSuccess), server.player.signature = in.readString()};
    });
    server.answer(5020, [&](Request&) { return server.guilds->buffs(); });
    server.answer(5031, [](Request& in) { return Reply{5032, i8(in.readByte()), i8(2), "Lan", "Gem", "Bao", "Cap"}; });
    server.ignore(5040);  // settings
    server.answer(5048, [](Request&) { return Reply{5049, "", static_cast<int>(Clock::timeOfDay().seconds)}; });
});

}  // namespace
}  // namespace game
