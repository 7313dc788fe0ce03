/*
 * Describes the buttons for founding, running and supplying a guild. Apart from FoundGuild, the
 * entries share two steps: leadARichGuild makes the player chairman of a wealthy guild on the
 * server, and enterGuild hands over the server's replies for entering it. The openers then show a
 * view or choose an item of the management menu, and the taps confirm it.
 */
#include "guild/UnionManage.h"
#include "guild/management/BuffActivityManageView.h"
#include "guild/management/UnionManageItems.h"
#include "guild/screens/CreateUnionView.h"
#include "guild/stores/BuffBuyViews.h"
#include "guild/stores/DonatePopView.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

constexpr const char *kGuildOk = "btn_popview_ok_nor.png", *kGuildExchange = "btn_union_exchange_nor.png";

// The player must be admitted first, because own() is dereferenced right after and needs a guild
// to return. Wealth is set on the guild and contribution beside it, so a button that costs either
// of them finds enough.
void leadARichGuild(GameServer& server) {
    server.guilds->admit(ServerGuilds::kSkylarks, kChairman);
    server.guilds->own()->wealth = 90000;
    server.guilds->contribution = 4000;
}

// Returns the replies instead of sending them, which is the form that .greet takes.
Replies enterGuild(GameServer& server) {
    return server.guilds->enter();
}

// RaiseGuild and EnlistGuild tap the same OK button, so only the opener and the request, 8053 or
// 8058, tell them apart. The two purchases of buffs share both the button and request 8055 and
// differ in the view that they open.
const SpendingButtons guild({{.name = "FoundGuild",
                              .open =
                                  [] {
                                      make<CreateUnionView>()->show();
                                      // The text goes to a position on the screen, so the window
                                      // must be shown before anything is typed. The name is in
                                      // place before "Confirm" is tapped.
                                      typeAt({640, 463}, "Night Owls");
                                  },
                              .taps = {"Confirm"},
                              .request = 8006},
                             {.name = "Donate",
                              .prepare = leadARichGuild,
                              .greet = enterGuild,
                              .open =
                                  [] {
                                      make<DonatePopView>()->show();
                                      // Donates 5 out of the 4000 that leadARichGuild has set as
                                      // contribution or out of the player's own means, and is
                                      // typed only once the popup is shown.
                                      typeAt({730, 403}, "5");
                                  },
                              .taps = {"Confirm"},
                              .request = 8041},
                             {.name = "RaiseGuild",
                              .prepare = leadARichGuild,
                              .greet = enterGuild,
                              .open = [] { unionManageSelect(UnionManageItem::levelUp); },
                              .taps = {kGuildOk},
                              .request = 8053},
                             {.name = "EnlistGuild",
                              .prepare = leadARichGuild,
                              .greet = enterGuild,
                              .open = [] { unionManageSelect(UnionManageItem::war); },
                              .taps = {kGuildOk},
                              .request = 8058},
                             {.name = "StartGuildBuff",
                              .prepare = leadARichGuild,
                              .greet = enterGuild,
                              .open = [] { make<BuffActivityManageView>()->show(); },
                              .taps = {"btn_v10_open_nor.png"},
                              .request = 8065},
                             {.name = "BuyGuildGoods",
                              .prepare = leadARichGuild,
                              .greet = enterGuild,
                              .open =
                                  [] {
                                      // Takes the first buff of guild level 1. The list must not
                                      // be empty, since front() has nothing to return then.
                                      const auto buffs = UnionManage::shared().getGoodsBylevel(1, UnionGoods::kBuff);
                                      make<BuffBuySingleView>(buffs.front())->show();
                                  },
                              .taps = {kGuildExchange},
                              .request = 8055},
                             {.name = "BuyAllGuildBuffs",
                              .prepare = leadARichGuild,
                              .greet = enterGuild,
                              .open = [] { make<BuffBuyAllView>()->show(); },
                              .taps = {kGuildExchange},
                              .request = 8055}});

}  // namespace
}  // namespace game
