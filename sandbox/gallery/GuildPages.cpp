/*
 * Builds the guild windows from a sample guild that lives on the page's own server. Most pages
 * first make the player its chairman and deliver the reply of entering, because the windows read
 * the client's guild data when they are built. Popups that share the same preparation go through
 * one function template, while windows that need arguments or a place in the scene have a lambda
 * of their own.
 */
#include "guild/UnionManage.h"
#include "guild/screens/BuffActivityManageView.h"
#include "guild/screens/BuffBuyViews.h"
#include "guild/screens/BuffContextView.h"
#include "guild/screens/CreateUnionView.h"
#include "guild/screens/DonatePopView.h"
#include "guild/screens/GameUnion.h"
#include "guild/screens/MyUnion.h"
#include "guild/screens/PositionManageView.h"
#include "guild/screens/UnionApprovalView.h"
#include "guild/screens/UnionContextMenu.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/ServerGuilds.h"

namespace game {
namespace {

// The player is admitted before own() is dereferenced, and all changes to the guild come before
// enter() makes the reply that brings the client up to date. A change made after the delivery
// would stay on the server until something else is sent.
void leadTheSkylarks(GameServer& server) {
    ServerGuilds& guilds = *server.guilds;
    guilds.admit(ServerGuilds::kSkylarks, kChairman);
    guilds.contribution = 4800;
    guilds.own()->partakes = true;
    guilds.own()->activities[2] = {1325, 2};
    // Appends to the introduction that the guild already has, hence the space at the start of the
    // text. The adjacent literals join into one string.
    guilds.own()->introduction +=
        " We meet in the harbour every evening, practise high arcs on the windy maps and share what we find. Newcomers "
        "get a cannon from the warehouse and a veteran who shows them round. Be kind, be on time, and mind the wind!";
    deliver(server, guilds.enter());
}

// Serves the popups that can be made without arguments. Each instantiation is a plain function
// with the signature a page expects, so it can be passed by name.
template <class Popup>
void showChairmansPopup(Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<Popup>()->show();
    // Requested by the page itself once the popup is open; the catchUp after it lets the server
    // answer this together with what the popup has asked for.
    UnionManage::shared().sendGetApplyRecords();
    catchUp(server, 4);
}

const GamePage guildListPage("guild: list", [](Scene& scene, GameServer& server) {
    deliver(server, server.guilds->enter());
    scene.add(make<GameUnion>());
});

const GamePage foundingPage("guild: founding", [](Scene&, GameServer&) { make<CreateUnionView>()->show(); });

const GamePage ownGuildPage("guild: own", [](Scene& scene, GameServer& server) {
    leadTheSkylarks(server);
    scene.add(make<MyUnion>());
});

const GamePage membersPage("guild: members", [](Scene& scene, GameServer& server) {
    leadTheSkylarks(server);
    // add() hands back the window it was given, so the tab can be chosen on the same object.
    scene.add(make<MyUnion>()).showTab(MyUnion::members);
});

const GamePage memberMenuPage("guild: a member's menu", [](Scene& scene, GameServer& server) {
    leadTheSkylarks(server);
    // The member is made up here and does not come from the guild's list, so the menu does not
    // depend on who is in the sample guild.
    scene.add(make<UnionContextMenu>(UnionHero{{.playerId = 2011, .name = "Bao"}, UnionHero::kOnline, 2}),
              {.at = {520, 150}});
});

const GamePage approvalsPage("guild: approvals", showChairmansPopup<UnionApprovalView>);
const GamePage donationPage("guild: donation", showChairmansPopup<DonatePopView>);
const GamePage positionsPage("guild: positions", showChairmansPopup<PositionManageView>);
const GamePage activitiesPage("guild: buffs for all", showChairmansPopup<BuffActivityManageView>);
const GamePage allBuffsPage("guild: buying all buffs", showChairmansPopup<BuffBuyAllView>);

const GamePage positionNamePage("guild: a position's name", [](Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<PositionPopView>("Officer", 2)->show();
});

const GamePage oneBuffPage("guild: buying a buff", [](Scene&, GameServer& server) {
    leadTheSkylarks(server);
    // front() requires a list that is not empty: the goods must include a buff of level 1, just as
    // the next page needs an item of level 2.
    make<BuffBuySingleView>(UnionManage::shared().getGoodsBylevel(1, UnionGoods::kBuff).front())->show();
});

const GamePage timedItemPage("guild: buying an item", [](Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<BuffBuySingleView>(UnionManage::shared().getGoodsBylevel(2, UnionGoods::kItem).front())->show();
});

const GamePage buffBubblePage("guild: what a buff does", [](Scene& scene, GameServer&) {
    // No guild is entered here, since the bubble is built from the goods alone. Asking for the
    // kind kBuff matters, as the result of getBuff() is dereferenced without a test.
    const UnionGoods goods = UnionManage::shared().getGoodsBylevel(2, UnionGoods::kBuff).front();
    scene.add(make<BuffContextView>(*goods.getBuff()), {.at = {500, 240}});
});

}  // namespace
}  // namespace game
