/*
 * Completes the card for any player with the signature, the worn items and the buttons. All
 * constructors pass through the private one, which creates the buttons and the empty cells; the
 * public ones then ask the server or fill the card from a record at hand. Either way the base
 * class calls updateInfos, which puts the items into mWears, and a tap on one of them leads to
 * showWear.
 */
#include "social/profile/RoleOtherInfoView.h"

#include "bag/details/PropDetailView.h"
#include "bag/pets/PetInfoView.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "items/pets/Pet.h"
#include "items/views/GoodsView.h"
#include "social/ShownName.h"
#include "social/friends/FriendControl.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

namespace {

// Lives as long as the program, as it has to: RoleInfoView keeps a reference to it. The six rows
// and two columns hold the twelve attributes.
const ProfileLayout kOtherProfile{.picture = "bg_role_other.png",
                                  .id = {530, 422},
                                  .name = {219, 430},
                                  .level = {120, 430},
                                  .guild = {530, 385},
                                  .combat = {530, 349},
                                  .ranking = {530, 314},
                                  .title = {220, 400},
                                  .centresName = true,
                                  .attributeColumns = {535, 747},
                                  .attributeRows = {274, 238, 203, 166, 131, 96},
                                  .firstRowColor = kPopupTextColor,
                                  .figure = {138, 358},
                                  .vipIcon = {300, 430},
                                  .favorIcon = {142, 375},
                                  .badge = {217, 395},
                                  .frame = {84, 125, 266, 350}};

// Where the worn items stand on the card, by their wear type.
constexpr Point kProfileWearPlaces[] = {
    {49, 296},   // hat
    {49, 217},   // clothes
    {218, 59},   // weapon
    {49, 138},   // deputy weapon
    {49, 454},   // hair
    {386, 454},  // glasses
    {386, 375},  // expression
    {49, 375},   // face
    {387, 59},   // suit
    {386, 138},  // wings
    {302, 59},   // bubble
    {386, 217},  // ring
    {386, 296},  // necklace
    {134, 59},   // aid
    {49, 59},    // pet
};

}  // namespace

RoleOtherInfoView::RoleOtherInfoView(int playerId) : RoleOtherInfoView(Buttons::statistics) {
    // The card can be on screen before the answer arrives. Until then the cells are empty, and
    // showRecord does nothing.
    askFor(playerId);
}

RoleOtherInfoView::RoleOtherInfoView(Ref<Player> player, Buttons buttons) : RoleOtherInfoView(buttons) {
    // Reaches updateInfos, which needs mWears, so it can run only after the private constructor
    // has finished.
    if (player->uid != 0) initWithPlayer(std::move(player));
}

RoleOtherInfoView::RoleOtherInfoView(Buttons buttons) : RoleInfoView(kOtherProfile) {
    const ResPath images("UI/Role");
    const bool isAlone = buttons == Buttons::statistics;
    // A single button stands at 660. Two stand at 530 and 790, which is 130 to either side of it.
    addButton("btn_statistics_nor.png", {.at = {isAlone ? 660.0f : 530.0f, 36}}, slot(this, [this] { showRecord(); }));
    if (!isAlone) addButton("btn_addfriends_nor.png", {.at = {790, 36}}, slot<&RoleOtherInfoView::addFriend>(this));

    constexpr int kCells = static_cast<int>(std::size(kProfileWearPlaces));
    mWears = &content().add(
        make<BaseContainer>(Size{70, 70}, kCells, [](int type) { return kProfileWearPlaces[type]; }), {.order = 1});
    mWears->setActionEnabled(Gesture::doubleTap, false);
    mWears->onGesture(slot(this, [this](int type, Gesture gesture) {
        if (gesture == Gesture::tap) showWear(type);
    }));
}

void RoleOtherInfoView::updateInfos(const Player& player) {
    // The label is styled again to give it a width of 325, which addInfo does not set.
    addInfo(firstLine(player.signature, LongestShown::signature), {530, 469}, kPopupTextColor)
        .setStyle({.size = 18, .color = kPopupTextColor, .box = {325, 0}, .align = Align::left});
    for (const auto& worn : player.wears) {
        const auto icon = make<GoodsView>(worn->prop.get(), GoodsSize::small);
        icon->setShowBackground(true);
        // The item's position serves as the cell number and must therefore be an index of
        // kProfileWearPlaces. showWear finds the icon again by the same number on page 0.
        mWears->addCell(icon, 0, worn->position);
    }
}

void RoleOtherInfoView::showWear(int type) {
    // The cast holds because updateInfos puts nothing but GoodsView into these cells. A cell
    // without an item gives null, and the tap has no effect.
    const auto* icon = static_cast<GoodsView*>(mWears->getCell(0, type));
    if (!icon) return;
    // Pets are tested first, as they have a window of their own; other items open in
    // PropDetailView.
    if (const Pet* pet = icon->getProp()->as<Pet>()) return make<PetInfoView>(*pet)->show();
    PropDetailView::open(icon->getProp());
}

void RoleOtherInfoView::addFriend() {
    // The button is there from the start, but before the record arrives there is no id or name to
    // send.
    if (player())
        FriendControl::shared().requestAddFriends(player()->uid, player()->name, EPlayerRelationType::friends);
}

}  // namespace game
