/*
 * Opens four guild screens at once and feeds them damaged replies, with a frame after each so that
 * they show what they took. The screens stay open throughout, so each reply meets the state that
 * earlier ones left.
 */
#include "guild/management/BuffActivityManageView.h"
#include "guild/management/UnionApprovalView.h"
#include "guild/screens/GameUnion.h"
#include "guild/screens/MyUnion.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using GuildFuzz = Fuzzing<GameTest>;

TEST_F(GuildFuzz, DamagedGuildsAreListedAndShown) {
    ServerGuilds& guilds = *server().guilds;
    Replies examples = guilds.enter();
    // The first enter() was answered before this, the second comes after it, so both answers are
    // among the examples.
    guilds.admit(ServerGuilds::kSkylarks, 4);
    examples = examples + guilds.enter() +
               Replies{guilds.applicants(*guilds.own()), Reply{8028, i8(1), 0, "Phương"}, Reply{8061, 1, 2, 3, 4, 5},
                       Reply{8064, i16(1), i16(2), 125, -1}};
    // Without their scenes the screens stay, whatever comes.
    scene().add(make<GameUnion>());
    scene().add(make<MyUnion>()).showTab(MyUnion::members);
    make<UnionApprovalView>()->show();
    make<BuffActivityManageView>()->show();
    for (Fuzz fuzz(examples.size()); fuzz.goesOn();) {
        receive(fuzz.damaged(fuzz.inTurn(examples)));
        run(Engine::kFrame);
    }
}

}  // namespace
}  // namespace game
