/*
 * Opens the bag next to the player's role and taps a cell, so that the details of an item are
 * shown too. The sample player is changed on the server first, then enterGame passes the changes
 * on to the client, and only then is the window opened.
 */
#include "bag/windows/PackAndRoleView.h"
#include "bag/windows/PackView.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/checks/Findings.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// The cell's centre is asked of the cells themselves, so the tap follows the layout. Double taps
// are switched on again at the end, which leaves the page usable by hand.
void tapBagCell(PackCells& cells, int index) {
    // Without a possible double tap the tap is reported at once.
    cells.container().setActionEnabled(Gesture::doubleTap, false);
    TouchDispatcher::shared().begin(0, cells.centreOf(index));
    TouchDispatcher::shared().end(0, cells.centreOf(index));
    cells.container().setActionEnabled(Gesture::doubleTap, true);
}

const GamePage comparingBag("PackAndRoleView, comparing", [](Scene&, GameServer& server) {
    using namespace sample;
    ServerPlayer& player = server.player;
    for (const int sid : {kRoundGlasses, kPlaster, kCloudBubble}) player.wear({sid});
    player.wornFrame = 2;
    player.equipmentCells = 22;
    player.name = "WWWWWWWWWWWWWWWW";
    // The largest signed 32-bit value, ten digits long, fills every currency field; adding even
    // one more would overflow an int.
    player.gold = player.diamonds = player.coupons = player.medals = 2'147'483'647;
    // Has to follow the changes above, as they are made to the server's player and not to the
    // client's.
    enterGame(server);
    // The attributes lie over the buttons that hide what is worn.
    for (const std::string part : {"decoration", "glasses", "hat", "suit"}) tolerate("btn_hide" + part + "_nor.png");
    tapBagCell(PackAndRoleView::open()->pack().grid().cells(), 1);
});

const GamePage itemsInBag("PackAndRoleView, items", [](Scene&, GameServer& server) {
    server.player.wornTitle = 1001;
    server.player.lock = 2;
    enterGame(server);
    PackView& pack = PackAndRoleView::open()->pack();
    // The package is switched before the tap, because index 15 counts cells of the package that is
    // on show.
    pack.setCurrentPackageWithType(PackType::items);
    tapBagCell(pack.grid().cells(), 15);
});

}  // namespace
}  // namespace game
