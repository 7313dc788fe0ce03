/*
 * Opens the smithy at each of its pages with fitting items already in the cells. One function
 * gives the player what is needed, opens the window and fills it; another wraps it into a page.
 * The gem page reuses the first and goes one step further, by carrying out the operation.
 */
#include "sandbox/SampleForge.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"
#include "session/CommonManage.h"

namespace game {
namespace {

// Returns the logic of the open window, so that a caller can go on working with it. The reference
// is good only as long as that logic exists.
SmithyLogic& showSmithy(GameServer& server, SmithyPage page, const std::vector<int>& sids,
                        SmithyOwner owner = SmithyOwner::player) {
    // The two replies are joined and delivered together, before the smithy is made, so it opens
    // with the stone and the VIP state known.
    deliver(server, server.player.give({sample::soulStone(6, 16)}) + server.player.vipState());
    // Assigns right to left, so both activities get the same three values. This too has to happen
    // before the window opens.
    CommonManage::shared().strengthening = CommonManage::shared().refining = {true, 18, 20};
    SmithyLogic& logic = SmithyController::open(page, owner)->logic();
    sample::fillCells(logic, sids);
    // Waits after the cells are filled, which covers the requests of opening as well as those of
    // filling.
    catchUp(server, 4);
    return logic;
}

GamePage forgePage(const std::string& name, SmithyPage page, std::vector<int> sids,
                   SmithyOwner owner = SmithyOwner::player) {
    // Captures by value with [=]: the page keeps its own copies of the item list and the owner for
    // when it is shown.
    return {"Smithy, " + name, [=](Scene&, GameServer& server) { showSmithy(server, page, sids, owner); }};
}

// The parentheses in std::vector(4, sample::kRuby) matter: they make four rubies, whereas braces
// would make a list of two numbers, 4 and the ruby's.
const GamePage forgePages[] = {
    forgePage("strengthen", SmithyPage::strengthen,
              {sample::soulStone(6, 9), sample::kFineStrongStone, sample::kFineStrongStone, sample::kRoughStrongStone,
               sample::kGuardianRune, sample::kLuckyClover}),
    forgePage("fusion", SmithyPage::fusion, std::vector(4, sample::kRuby)),
    forgePage("upgrade", SmithyPage::upgrade, {sample::kFrostCrossbow, sample::kEnergyStone}),
    forgePage("refining", SmithyPage::refining, {sample::soulStone(4, 5), sample::kRefiningStone}),
    forgePage("install", SmithyPage::install, {sample::kFrostCrossbow}),
    forgePage("inlay", SmithyPage::inlay, {sample::kFrostCrossbow, sample::kSapphire}),
    forgePage("recast", SmithyPage::recast, {sample::soulStone(6, 16)}),
    forgePage("for pets", SmithyPage::upgrade, {sample::kIronClaws, sample::kEnergyStone}, SmithyOwner::pet),
    forgePage("for pets, strengthen", SmithyPage::strengthen, {sample::soulStone(6, 9), sample::kFineStrongStone},
              SmithyOwner::pet)};

const GamePage gemInlayPage("GemInlayView", [](Scene&, GameServer& server) {
    // The operation acts on what lies in the cells, so it is carried out only after showSmithy has
    // filled them and caught up with the server.
    showSmithy(server, SmithyPage::inlay, {sample::kFrostCrossbow, sample::kSapphire}).executeOperation();
});

}  // namespace
}  // namespace game
