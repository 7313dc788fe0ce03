/*
 * Measures the member list of a large guild in two ways: by the table rows that stand in the
 * scene, and by the time the scene takes when the same members arrive again. Both start from a
 * guild that is filled on the server before the player enters, so the client hears of it at its
 * full size.
 */
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "core/Keeper.h"
#include "engine/input/TableView.h"
#include "engine/scene/Stage.h"
#include "guild/screens/MyUnion.h"
#include "sandbox/server/social/ServerGuilds.h"

namespace game {
namespace {

// The player looks at the members of a guild of 500.
class LargeGuild : public EnteredGame {
  public:
    LargeGuild() {
        ServerGuilds& guilds = *server.guilds;
        guilds.admit(ServerGuilds::kSkylarks, 1);
        auto& members = guilds.own()->members;
        // Members differ by their index: number 10 gets 600 as its last value, while number 9,
        // like the other multiples of three, gets -1.
        for (int i = sizeOf(members) + 1; i < 500; ++i) members.push_back({5000 + i, 0, i, i % 3 ? 60 * i : -1});
        enterGame(server);
        deliver(server, guilds.enter());
        Stage::shared().scene()->add(make<MyUnion>()).showTab(MyUnion::members);
    }
};

// Counts the cells in the whole tree below a node, the node itself included.
int countRows(const Node& node) {
    int rows = dynamic_cast<const TableCell*>(&node) ? 1 : 0;
    for (const auto& child : node.children()) rows += countRows(*child);
    return rows;
}

const Figure memberRows("rows that the list of a guild's 500 members builds", Goal{9, "rows"},
                        [](benchmark::State& state) {
                            const LargeGuild guild;
                            for (auto _ : state) state.counters["rows"] = countRows(*Stage::shared().scene());
                        });

const Figure changingGuild("the scene of a guild of 500 takes its members anew", Goal{16, "ms"},
                           [](benchmark::State& state) {
                               LargeGuild guild;
                               // The reply is made once, so the loop times its delivery and not
                               // its making.
                               const Reply news = guild.server.guilds->ownGuild(*guild.server.guilds->own());
                               for (auto _ : state) deliver(guild.server, news);
                           });

}  // namespace
}  // namespace game
