/*
 * Answers the sandbox server's requests to propose, to accept a proposal, to order a wedding and
 * to marry, and lets one item end the bond. The steps are linked through ServerPlayer: engage()
 * puts the partner's id into marriageState, orderWedding() and marry() do nothing unless it is
 * positive, and marry() moves it on into partner.
 */
#include "core/Table.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

struct WeddingCost {
    int diamonds = 0;
};
const Column<WeddingCost> kWeddingCostColumns[] = {{"costDiamond", &WeddingCost::diamonds}};

Reply engage(ServerPlayer& player, int partner) {
    player.marriageState = partner;
    return {5062, partner, ServerPlayer::other(partner).name};
}

// The other player always accepts the proposal, after two seconds.
Replies propose(GameServer& server, Request& in) {
    // The request numbers the rings from 1, so 1 is kDiamondRing itself and 2 the item id after
    // it.
    const int present = sample::kDiamondRing + in.readShort() - 1;
    const int partner = in.readInt();
    in.readString();
    const auto position = server.player.positionOf(present);
    if (!position) return {};
    server.after(2, [&server, partner] { server.push(engage(server.player, partner)); });
    return server.player.take(PackType::items, *position);
}

// The number of the style is also used as the wedding's id.
Replies orderWedding(ServerPlayer& player, Request& in) {
    const int style = in.readShort();
    const auto costs = loadRows(sampleTable("MarryInfo.bin"), kWeddingCostColumns);
    // Style 1 is row 0 of the table. The range is checked before the row is read, so 0 or a number
    // past the last row gets an empty answer.
    if (player.marriageState <= 0 || style < 1 || style > sizeOf(costs)) return {};
    const int cost = costs[static_cast<std::size_t>(style - 1)].diamonds;
    if (player.diamonds < cost) return {};
    return player.pay(BuyType::point, cost) +
           Reply{5060, style, ServerPlayer::other(player.marriageState).name, i16(style)};
}

Replies marry(ServerPlayer& player, Request& in) {
    constexpr int kHusband = 101, kWife = 102;
    in.ignoreRest();
    if (player.marriageState <= 0) return {};
    // The exchange clears the engagement while it stores the partner, so a repeated request stops
    // at the check above and adds no second title. From here on the id must be taken from partner.
    player.partner = std::exchange(player.marriageState, 0);
    const std::string spouse = ServerPlayer::other(player.partner).name;
    const std::string title = spouse + (player.sex == 1 ? "'s husband" : "'s wife");
    player.wornTitle = player.sex == 1 ? kHusband : kWife;
    player.titles.push_back({player.wornTitle, title});
    return Reply{5063, player.partner, spouse, i16(player.wornTitle), "", title};
}

const GameAnswers chapel([](GameServer& server) {
    server.answer(5055, [&](Request& in) { return propose(server, in); });
    server.answer(5057, [&](Request& in) {
        // The proposer's id stands before the answer byte, so it is read even when the proposal is
        // declined.
        const int proposer = in.readInt();
        return in.readByte() == 1 ? Replies(engage(server.player, proposer)) : Replies{};
    });
    server.answer(5059, [&](Request& in) { return orderWedding(server.player, in); });
    server.answer(5061, [&](Request& in) { return marry(server.player, in); });
    server.itemEffects[sample::kPartingLetter] = [&] {
        ServerPlayer& player = server.player;
        player.marriageState = player.partner = 0;
        return Replies(Reply{5071});
    };
});

}  // namespace
}  // namespace game
