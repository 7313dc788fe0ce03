/*
 * Shows the smithy's views for quenching and for weapon skills. Two pages only open a view, while
 * the other two also drive it with double taps. The skill page goes furthest: it sets the shared
 * state, opens the view, taps, lets the server catch up and then delivers replies of its own.
 */
#include "bag/PackManage.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "session/CommonManage.h"
#include "smithy/quenching/QuenchingView.h"
#include "smithy/quenching/SplitNoticeBox.h"
#include "smithy/skills/ListAllSkillsView.h"
#include "smithy/skills/SkillRefiningView.h"

namespace game {
namespace {

// The same number serves as the slot in the client's worn pack, as the key in the server's worn
// items and as a field of a reply.
constexpr int kWornWeaponPlace = static_cast<int>(WearType::weapon);

void tapTwiceAt(Point at) {
    for (int i = 0; i < 2; ++i) {
        TouchDispatcher::shared().begin(0, at);
        TouchDispatcher::shared().end(0, at);
    }
}

const GamePage quenchingPage("QuenchingView", [](Scene&, GameServer& server) {
    PackageProp* worn = PackManage::shared().getPackageProp(kWornWeaponPlace, PackType::worn);
    // Arguments are evaluated before the call, so the server's worn items are read even when the
    // client's slot was found.
    make<QuenchingView>(*sample::needed(worn, "item", server.player.worn.at(kWornWeaponPlace).sid))->show();
    for (int i = 0; i < 4; ++i) tapTwiceAt({736, 335});
});

const GamePage quenchSplitPage("SplitNoticeBox", [](Scene&, GameServer&) { make<SplitNoticeBox>(99)->show(); });

const GamePage skillRefiningPage("SkillRefiningView", [](Scene&, GameServer& server) {
    // Set before the view opens, so that it can be read from the start.
    CommonManage::shared().skillRefining = {true, 18, 20};
    SkillRefiningView::open();
    tapTwiceAt({407, 602});
    catchUp(server, 2);
    const Fields active{i16(1), i16(250), 80, i8(1), i8(0)};
    const Fields passive{i16(3), i16(1000), 475,    i8(3),  i8(8),  i16(3), i16(4),
                         i16(3), i16(6),    i16(4), i16(3), i16(3), i16(4)};
    deliver(server, {Reply{8545, i8(3), i8(0), 4, i8(2), 250, i8(0), 6},
                     Reply{8541, i8(3), i16(kWornWeaponPlace), active, passive}});
});

const GamePage allSkillsPage("ListAllSkillsView", [](Scene&, GameServer&) { make<ListAllSkillsView>()->show(); });

}  // namespace
}  // namespace game
