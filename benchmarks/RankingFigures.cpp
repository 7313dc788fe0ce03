/*
 * Scrolls a ranking of 1,000 places from top to bottom, and reports the largest number of rows
 * that existed at once. It also checks that the list asked the server for its pages without gaps
 * or repeats.
 */
#include <algorithm>

#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "engine/scene/Stage.h"
#include "hall/rankings/RankingList2.h"
#include "ui/lists/ListView.h"

namespace game {
namespace {

// Gives the first list among the direct children. There must be one, as the result of the search
// is dereferenced.
ListView& tableOf(const RankingList2& rankings) {
    const auto isTable = [](const Ref<Node>& child) { return dynamic_cast<ListView*>(child.get()) != nullptr; };
    return static_cast<ListView&>(**std::ranges::find_if(rankings.children(), isTable));
}

void measureRankingScroll(benchmark::State& state) {
    constexpr int kRanks = 1000;
    constexpr std::size_t kPages = 50;
    EnteredGame game;
    for (auto _ : state) {
        // The requests of an earlier iteration would spoil the count of pages below.
        game.server.forgetRequests();
        Stage::shared().show(make<Scene>());
        ListView& table = tableOf(Stage::shared().scene()->add(make<RankingList2>()));
        std::size_t mostRows = 0;
        for (int row = 0; row < kRanks; row += 4) {
            // Answers come in before each step of four rows, so the list grows ahead of the
            // scrolling.
            catchUp(game.server, 2);
            table.showRow(row);
            mostRows = std::max(mostRows, table.content().children().size());
        }
        state.counters["rows"] = static_cast<double>(mostRows);
        // 1,000 ranks in 50 requests are 20 to a page.
        if (table.rowCount() != kRanks || game.server.received(9001).size() != kPages)
            state.SkipWithError("a page was not asked for exactly once");
    }
}

const Figure rankingScroll("rows that exist at once while 1,000 ranks are scrolled", Goal{11, "rows"},
                           measureRankingScroll);

}  // namespace
}  // namespace game
