/*
 * Opens the popups that belong to using, selling, splitting, renewing or renaming an item. Most
 * pages take the same path: the item is stored with the sample server's player, the list of that
 * pack is delivered to the client, and ItemActions runs on the slot found there. A few pages first
 * deliver further state, or build the view directly. The helpers return closures, so the table at
 * the end can name an action and an item without touching the bag yet.
 */
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/popups/GiftsUseView.h"
#include "bag/popups/ItemActions.h"
#include "bag/popups/RenameView.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// The server puts the item into the bag.
PackageProp& givenItem(GameServer& server, const ServerItem& item) {
    const PackType pack = item.kind().pack;
    const int position = *server.player.store(item);
    // The delivery has to stand between storing and looking up: the position comes from the
    // server's player, but the slot is searched in the client's PackManage.
    deliver(server, server.player.list(pack));
    return *sample::needed(findSlot(PackManage::shared().slots(pack), position), "item", item.sid);
}

auto pageOfAction(ItemAction action, const ServerItem& item) {
    // Both values are copied into the closure, which is called long after the arguments are gone.
    return [action, item](Scene& scene, GameServer& server) {
        const auto actions = make<ItemActions>();
        // The actions are handed to a node of the scene before they run, since the local reference
        // ends with this function.
        scene.add(make<Node>()).setUserObject(actions);
        actions->run(action, givenItem(server, item));
    };
}

auto pageOfBoxes(int sid) {
    return [sid](Scene& scene, GameServer& server) {
        // The 20 must fit the strings that follow: five rounds of eight make 40, two for each
        // entry. Whoever changes the loop has to change the count too.
        Reply winners{5032, i8(sid == sample::kRoyalBox), i8(20)};
        for (int i = 0; i < 5; ++i) {
            winners.add("Mai", "Ruby", "Bao", "Topaz", "Khoa", "Emerald", "Linh", "Sapphire");
        }
        deliver(server, winners + server.player.vipState());
        // The action's closure is built and called at once, after the winners and the VIP state
        // have been delivered.
        pageOfAction(ItemAction::use, {sid, 80})(scene, server);
    };
}

void showSpinningWheel(Scene& scene, GameServer& server) {
    pageOfBoxes(sample::kLuckyBox)(scene, server);
    // The tab of the prizes, the box "keep opening" and the button "open".
    for (const Point button : {Point{705, 547}, Point{250, 118}, Point{227, 43}}) {
        // The points are measured in an area of 960 by 640 in the middle of the stage. On a stage
        // of 1280 by 720 the shift is (160, 40), so (705, 547) becomes (865, 587).
        const Point at = button + Point{(Stage::size().width - 960) / 2, (Stage::size().height - 640) / 2};
        TouchDispatcher::shared().begin(0, at);
        TouchDispatcher::shared().end(0, at);
    }
}

void showFullGift(Scene&, GameServer& server) {
    make<GiftsUseView>(givenItem(server, {sample::kAdventurerPack}), std::vector{1, 2, 3, 4, 17, 18, 7, 13, 12})
        ->show();
}

void showTeamRename(Scene&, GameServer& server) {
    // The name is copied straight into the client's player, without a reply from the server.
    ownPlayer().teamName = server.player.teamName;
    make<RenameView>(givenItem(server, {sample::kTeamNameCard}), RenameType::team)->show();
}

void showGuildRename(Scene& scene, GameServer& server) {
    server.player.guild = 1;
    // The profile carries the changed guild to the client, so it must be delivered before the card
    // is used.
    deliver(server, server.player.profile());
    pageOfAction(ItemAction::use, {sample::kGuildNameCard})(scene, server);
}

const GamePage itemPopupPages[] = {
    {"DecomposeView", pageOfAction(ItemAction::decompose, {sample::kFrostCrossbow})},
    {"GiftsUseView", showFullGift},
    {"LuckyStarView, lucky star", pageOfBoxes(sample::kLuckyBox)},
    {"LuckyStarView, VIP box", pageOfBoxes(sample::kRoyalBox)},
    {"LuckyStarView, spinning", showSpinningWheel},
    {"PunchingDescriptionView", pageOfAction(ItemAction::use, {sample::kGemDrill})},
    {"RenameView, role", pageOfAction(ItemAction::use, {sample::kRoleNameCard})},
    {"RenameView, guild", showGuildRename},
    {"RenameView, pet", pageOfAction(ItemAction::use, {sample::kPetNameCard})},
    {"RenameView, team", showTeamRename},
    {"RenewalView", pageOfAction(ItemAction::renew, {.sid = sample::kFrostCrossbow,
                                                     .secondsLeft = 0,
                                                     .renewal = static_cast<int>(BuyType::giftsOrPoint)})},
    {"SellPopView", pageOfAction(ItemAction::sell, {sample::kPerfectStrongStone, 99})},
    {"SplitPopView", pageOfAction(ItemAction::split, {sample::kRuby, 20})},
};

}  // namespace
}  // namespace game
