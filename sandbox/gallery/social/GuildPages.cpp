/*
 * Stages the guild's screens, popups and stores. Most pages begin with leadTheSkylarks, which
 * makes the player chairman on the server and delivers the reply, so that the client knows its
 * guild before a view is made. Two function templates turn a popup type or a tab into a page
 * function, and guildOffer picks the goods for the pages about buying and buffs. Changes to the
 * server's guilds have to come before the reply that is built from them.
 */
#include "guild/UnionManage.h"
#include "guild/management/BuffActivityManageView.h"
#include "guild/management/PositionManageView.h"
#include "guild/management/UnionApprovalView.h"
#include "guild/management/UnionManageView.h"
#include "guild/management/UnionWealthView.h"
#include "guild/screens/CreateUnionView.h"
#include "guild/screens/GameUnion.h"
#include "guild/screens/MyUnion.h"
#include "guild/screens/UnionContextMenu.h"
#include "guild/screens/UnionRecordView.h"
#include "guild/stores/BuffBuyViews.h"
#include "guild/stores/BuffContextView.h"
#include "guild/stores/DepositBoxAndPackView.h"
#include "guild/stores/DonatePopView.h"
#include "guild/stores/UnionMallView.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/social/ServerGuilds.h"

namespace game {
namespace {

// The admission comes first, because own() is dereferenced right after it and has to find the
// guild just joined. The reply of enter() is built last, when the contribution, the activity and
// the introduction are set.
void leadTheSkylarks(GameServer& server) {
    ServerGuilds& guilds = *server.guilds;
    guilds.admit(ServerGuilds::kSkylarks, kChairman);
    guilds.contribution = 4800;
    guilds.own()->partakes = true;
    guilds.own()->activities[2] = {1325, 2};
    // Appended, so the guild's own introduction stays in front; the leading space parts the two.
    guilds.own()->introduction +=
        " We meet in the harbour every evening, practise high arcs on the windy maps and share what we find. Newcomers "
        "get a cannon from the warehouse and a veteran who shows them round. Be kind, be on time, and mind the wind!";
    deliver(server, guilds.enter());
}

// The applications are requested for every popup shown this way, not just for the approvals. The
// request goes out once the popup is shown, and catchUp then gives the answers time to reach it.
template <class Popup>
void showChairmansPopup(Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<Popup>()->show();
    UnionManage::shared().sendGetApplyRecords();
    catchUp(server, 4);
}

const GamePage guildListPage("guild: list", [](Scene& scene, GameServer& server) {
    // Entered without leadTheSkylarks, so this page itself puts the player into no guild.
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
    // The tab is chosen on the view that add returns, when it is already in the scene.
    scene.add(make<MyUnion>()).showTab(MyUnion::members);
});

const GamePage memberMenuPage("guild: a member's menu", [](Scene& scene, GameServer& server) {
    leadTheSkylarks(server);
    // The member is made by hand here, not taken from the guild's list.
    scene.add(make<UnionContextMenu>(UnionHero{{.playerId = 2011, .name = "Bao"}, UnionHero::kOnline, 2}),
              {.at = {520, 150}});
});

const GamePage approvalsPage("guild: approvals", showChairmansPopup<UnionApprovalView>);
const GamePage donationPage("guild: donation", showChairmansPopup<DonatePopView>);
const GamePage positionsPage("guild: positions", showChairmansPopup<PositionManageView>);
const GamePage activitiesPage("guild: buffs for all", showChairmansPopup<BuffActivityManageView>);
const GamePage allBuffsPage("guild: buying all buffs", showChairmansPopup<BuffBuyAllView>);
const GamePage guildShopPage("guild: shop", showChairmansPopup<UnionMallView>);
const GamePage wealthSharesPage("guild: shares of the wealth", showChairmansPopup<UnionWealthView>);

const GamePage managementPage("guild: management", [](Scene& scene, GameServer& server) {
    leadTheSkylarks(server);
    scene.add(make<UnionManageView>(Size{200, 58}), {.at = {534, 165}});
});

const GamePage warehousePage("guild: warehouse", [](Scene&, GameServer& server) {
    using namespace sample;
    // Set before leadTheSkylarks, whose reply is built afterwards and so comes from a guild of
    // level 1.
    server.guilds->find(ServerGuilds::kSkylarks)->level = 1;
    leadTheSkylarks(server);
    int position = 2;
    // The six items take positions 2 to 7. Positions 8 to 10 are left as they were, and the rubies
    // go to 11, so the box has a gap.
    for (const int sid : {kFrostCrossbow, kKnightHelmet, kBatWings, kGoldenKey, kLuckyBox, kSilverEgg}) {
        server.player.depositBox[position++] = {sid};
    }
    server.player.depositBox[11] = {kRuby, 99};
    DepositBoxAndPackView::open();
    catchUp(server, 4);
    // Last, because the tap needs the window open and the server's answers in.
    tapOnPage(server, {245, 560});
});

template <UnionRecordView::Tab tab>
void showGuildRecords(Scene&, GameServer& server) {
    // The flag is true for the even guilds 2, 4, 6 and 8 and false for 3 and 9, so both values
    // occur. The records are added before enter() builds its reply.
    for (const int guild : {2, 3, 4, 6, 8, 9}) server.guilds->records.push_back({guild % 2 == 0, guild});
    deliver(server, server.guilds->enter());
    make<UnionRecordView>(tab)->show();
}

const GamePage guildInvitationsPage("guild: invitations", showGuildRecords<UnionRecordView::invitations>);
const GamePage guildApplicationsPage("guild: applications", showGuildRecords<UnionRecordView::applications>);

const GamePage positionNamePage("guild: a position's name", [](Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<PositionPopView>("Officer", 2)->show();
});

// Returns the first offer by value, since the list is a local. The check comes before front(),
// which must not be called on an empty list.
UnionGoods guildOffer(int level, int kind) {
    const auto offers = UnionManage::shared().getGoodsBylevel(level, kind);
    sample::needed(!offers.empty(), "an offer to guilds of level", level);
    return offers.front();
}

const GamePage oneBuffPage("guild: buying a buff", [](Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<BuffBuySingleView>(guildOffer(1, UnionGoods::kBuff))->show();
});

const GamePage timedItemPage("guild: buying an item", [](Scene&, GameServer& server) {
    leadTheSkylarks(server);
    make<BuffBuySingleView>(guildOffer(2, UnionGoods::kItem))->show();
});

const GamePage buffBubblePage("guild: what a buff does", [](Scene& scene, GameServer&) {
    const UnionGoods goods = guildOffer(2, UnionGoods::kBuff);
    // Works without leadTheSkylarks. The buff is checked before it is dereferenced, and the
    // message carries the offer's sid.
    scene.add(make<BuffContextView>(*sample::needed(goods.getBuff(), "the buff of guild offer", goods.sid)),
              {.at = {500, 240}});
});

}  // namespace
}  // namespace game
