/*
 * Describes the buttons for items in the bag, such as using, selling, splitting and renewing, and
 * two more for buying goods and unlocking the bag. bagButton builds the item entries: its prepare
 * step puts the item into the server's container, and its open step shows the same pack and taps
 * the same place. The last two entries need no item and are written out in full.
 */
#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "bag/lock/SafetyPasswordView.h"
#include "bag/windows/PackAndRoleView.h"
#include "bag/windows/PackView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

// The server stores the item at this index and the tap goes to the cell with the same index, so
// both steps must use the one constant.
constexpr int kPlace = 2;

// A button for an item that lies in the bag, and that the player has chosen there.
SpendingButton bagButton(std::string name, const ServerItem& item, std::vector<SpendingButton::Spot> taps, int request,
                         std::string typed = {}) {
    // The lambdas run after this function has returned, so they capture the item by value: most
    // callers pass a temporary such as {sample::kRuby, 5}.
    return {.name = std::move(name),
            .prepare = [item](GameServer& server) { server.player.container(item.kind().pack)[kPlace] = item; },
            .open =
                [item] {
                    const auto window = PackAndRoleView::open();
                    // The kind of the item decides its pack. Without this switch the tap could
                    // land on the same place of another pack.
                    window->pack().setCurrentPackageWithType(item.kind().pack);
                    tapAt(window->pack().grid().cells().centreOf(kPlace));
                },
            .taps = std::move(taps),
            .request = request,
            .typed = std::move(typed)};
}

constexpr const char* kAgree = "com_btn_normal_nor.png";
// No seconds are left, so the item has expired and can be renewed. It stands above the table
// because objects in one file are initialised from top to bottom and the table copies it.
const ServerItem kExpiredCannon{.sid = sample::kHandCannon, .secondsLeft = 0, .renewal = 10};

// Entries with typed text also tap a point, where the text field lies. Split types "2" for a pile
// of 5, so a part of the pile stays behind.
const SpendingButtons bag({
    bagButton("Use", {sample::kGoldPouch, 5}, {"btn_use_nor.png"}, 8505),
    bagButton("OpenGift", {sample::kAdventurerPack, 5}, {"btn_use_nor.png", kAgree}, 8505),
    bagButton("Drill", {sample::kGemDrill, 5}, {"btn_use_nor.png", "btn_popview_ok_nor.png"}, 8505),
    bagButton("OpenLuckyBox", {sample::kLuckyBox, 5}, {"btn_use_nor.png", "btn_open_nor.png"}, 8505),
    bagButton("Rename", {sample::kRoleNameCard, 5}, {"btn_use_nor.png", Point{640, 345}, "btn_revert_image_nor.png"},
              8515, "Hai"),
    bagButton("Sell", {sample::kRuby, 5}, {"btn_sale_nor.png", kAgree}, 8516),
    bagButton("Decompose", {sample::kBlueTunic}, {"btn_decompose_nor.png", kAgree}, 8535),
    bagButton("Split", {sample::kRuby, 5}, {"btn_split_nor.png", Point{708, 379}, kAgree}, 8532, "2"),
    bagButton("Renew", kExpiredCannon, {"btn_renewal_nor.png", kAgree}, 8518),
    {.name = "Buy",
     .open = [] { BuyView::offer(sample::kRuby); },
     .taps = {"btn_revert_image_nor.png"},
     .request = 8520},
    {.name = "UnlockTheBag",
     .open = [] { make<SafetyPasswordView>(SafetyPwdType::enter)->show(); },
     .taps = {Point{690, 355}, "btn_popview_ok_nor.png"},
     .request = 8553,
     .typed = "secret"},
});

}  // namespace
}  // namespace game
