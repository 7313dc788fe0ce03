/*
 * Surrounds the player's figure with the cells of his worn items, his texts and the toggles that
 * hide parts of his outfit. The constructor puts the parts together and fills the cells from the
 * list of worn items. Afterwards a timer reads name, title and combat power anew, while the figure
 * and the favor icon follow notifications. A toggle changes the player's flags, tells the server
 * and alters the figure in one step, without waiting for an answer.
 */
#include "bag/windows/PackRoleView.h"

#include <fmt/core.h>

#include <cstdlib>

#include "actors/looks/Decorations.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/windows/IconMover.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "session/CommonManage.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// The room for the name, between the level and the VIP badge.
constexpr float kNameWidth = 112;

// The layers from the bottom up.
enum RoleLayer { kRoleGround, kRoleHighlight, kRoleCells, kRoleFigure, kRoleTexts, kRoleBadge, kRoleFrame };

// In the order of WearType.
constexpr Point kWornPlaces[] = {
    {71, 431},   // hat
    {71, 352},   // clothes
    {239, 194},  // weapon
    {71, 273},   // deputy weapon
    {71, 589},   // hair
    {408, 589},  // glasses
    {408, 511},  // expression
    {71, 511},   // face
    {408, 194},  // suit
    {408, 273},  // wings
    {324, 194},  // bubble
    {408, 352},  // ring
    {408, 431},  // necklace
    {155, 194},  // aid
    {71, 194},   // pet
};
// Follows the table, so a new row also gives a new cell and widens hasCell(). highlightCellFor()
// asks hasCell() before it reads the table, which keeps a type without a row from reading past the
// end.
constexpr int kWornCells = static_cast<int>(std::size(kWornPlaces));

// A toggle for one part of the outfit. The name is the middle of its picture files, so hat gives
// btn_hidehat_nor.png and btn_hidehat_sel.png; the flag is its bit in the player's hideFlags.
struct HideButton {
    const char* name;
    float x;
    int flag;
    WearType part;
};
constexpr HideButton kHideButtons[] = {{"hat", 41, Player::kHideHat, WearType::hat},
                                       {"glasses", 149, Player::kHideGlasses, WearType::glasses},
                                       {"decoration", 254, Player::kHideWing, WearType::wing},
                                       {"suit", 372, Player::kHideSuit, WearType::suit}};

Ref<BaseContainer> makeWornCells() {
    return make<BaseContainer>(Size{65, 65}, kWornCells, [](int type) { return kWornPlaces[type]; });
}

}  // namespace

PackRoleView::PackRoleView(IconMover& mover)
    : mMover(mover), mCells(add(makeWornCells(), {.order = kRoleCells}), PackType::worn, mover) {
    const ResPath images("UI/Pack");
    PlayerManage::shared().updateSelfPlayerInfo();  // his values also change with a level or a buff
    setSize(kSize);
    add(make<Sprite>("pack_role_bg.png"), {.at = {0, 0}, .anchor = {0, 0}, .order = kRoleGround});
    mHighlight = &add(make<Sprite>("pack_highlight_bg.png"), {.order = kRoleHighlight});
    highlightCellFor(nullptr);
    addFigure();
    addPlayerInfo();
    addHideButtons();
    mCells.reload();
    // Hides the difference and, through updateLabels(), fills the texts at once instead of at the
    // first run of the timer.
    compareCombat(0);
    schedule<&PackRoleView::updateLabels>(0.1f);
    observe<&PackRoleView::hearCommon>(CommonManage::kQueue);
}

void PackRoleView::addFigure() {
    const Player& self = ownPlayer();
    mFigure = &add(make<PlayerFigure>(self, FigureOptions{.weapon = false}), {.at = {153, 480}, .order = kRoleFigure});
    for (const char* news : {PlayerManage::kWearsChanged, "ResexUpdateSelfInfoNotify"}) {
        mFigure->observe<&PlayerFigure::updatePlayerAllWear>(news);
    }
    if (const PracticeTitle* title = self.getPracticeTitle()) {
        // The middle of the badge's box, which lies at (145, 494) and measures 198 by 46.2.
        add(makePracticeBadge(*title, 0.66f), {.at = {244, 517.1f}, .order = kRoleBadge});
    }
    if (const auto frame = makeAvatarFrame(self, {262, 340})) {
        add(frame, {.at = {104, 250}, .anchor = {0, 0}, .order = kRoleFrame});
    }
}

void PackRoleView::addPlayerInfo() {
    const Point middle{0.5f, 0.5f};
    mName = &add(make<Label>(), {.at = {236, 550}, .anchor = middle, .order = kRoleTexts});
    mTitle = &add(make<Label>(), {.at = {236, 520}, .anchor = middle, .order = kRoleTexts});
    add(levelText(ownPlayer().level, ' '), {.at = {158, 550}, .anchor = middle, .order = kRoleTexts});
    add(makeFrom<Sprite>("UI/Icon", ownPlayer().getVipIcon()), {.at = {320, 550}, .order = kRoleTexts}).setScale(0.5f);
    updateFavorIcon();

    const TextStyle style{.size = 18, .color = kPopupTextColor};
    const Place combat{.at = {140, 275}, .anchor = {0, 0.5f}, .order = kRoleTexts};
    mCombat = &add(make<Label>("", style), combat);
    // Starts at the same place as the combat power; updateLabels() moves it behind that text,
    // whose width changes with the number.
    mCombatDifference = &add(make<Label>("", style), combat);
}

void PackRoleView::addHideButtons() {
    const ResPath images("UI/Mall");
    auto& menu = add(make<Menu>(), {.order = kRoleTexts});
    for (const HideButton& hide : kHideButtons) {
        const auto picture = [&hide](const char* state) { return fmt::format("btn_hide{}_{}.png", hide.name, state); };
        auto& button = menu.addToggle(
            {picture("nor"), picture("sel")}, {.at = {hide.x, 29}},
            slot(this, [this, hide](ToggleItem& tapped) { toggleHidden(hide.flag, hide.part, tapped); }));
        button.setScale(1.1f);
        // Index 1 is the chosen picture and means hidden.
        button.setIndex(ownPlayer().hideFlags & hide.flag ? 1 : 0);
    }
}

void PackRoleView::toggleHidden(int flag, WearType part, ToggleItem& button) {
    int& flags = ownPlayer().hideFlags;
    // While an icon moves, the tap changes no flag, and the last line sets the button back to what
    // the flags say. Otherwise the XOR turns one bit: flags 0101 with flag 0100 become 0001, and
    // the part is shown again.
    if (!mMover.isBusy()) {
        flags ^= flag;
        PackManage::shared().sendHideEquipment(flags);
        mFigure->setShowPart(part, !(flags & flag));
    }
    button.setIndex(flags & flag ? 1 : 0);
}

bool PackRoleView::hasCell(WearType type) {
    return type >= WearType::hat && static_cast<int>(type) < kWornCells;
}

void PackRoleView::highlightCellFor(const Prop* item) {
    // Null also for an item that can't be worn, and then wearType() is not called.
    const auto* wearable = item ? item->as<WearableProp>() : nullptr;
    mHighlight->setVisible(wearable && hasCell(wearable->wearType()));
    if (mHighlight->isVisible()) mHighlight->setPosition(kWornPlaces[static_cast<int>(wearable->wearType())]);
}

void PackRoleView::compareCombat(int combat) {
    // Taken in 64 bits, so that the difference can't overflow an int. A combat power of 1200
    // against 1500 gives -300, shown in red as "- 300" since the sign is written apart from the
    // amount; an equal one shows "+ 0" in green.
    const std::int64_t gain = std::int64_t{combat} - ownPlayer().totals.combat;
    mCombatDifference->setVisible(combat > 0);
    mCombatDifference->setText(fmt::format(" {} {}", gain < 0 ? '-' : '+', std::abs(gain)));
    mCombatDifference->setColor(gain < 0 ? Color{255, 0, 0} : Color{0, 255, 0});
    updateLabels();
}

// A long name takes two smaller lines.
void PackRoleView::showName(const std::string& name) {
    // Back to the normal style first, because the width has to be measured without the smaller
    // size and the box that an earlier long name may have left.
    mName->setStyle({});
    mName->setText(name);
    if (mName->size().width > kNameWidth) mName->setStyle({.size = 14, .box = {kNameWidth, 0}});
}

void PackRoleView::updateLabels() {
    const Player& self = ownPlayer();
    if (mName->text() != self.name) showName(self.name);
    mTitle->setText(self.getCurrentTitle());
    mCombat->setText(fmt::format("{}: {}", text("TXT_MENU_INVITE_PLAYER_MIGHT"), self.totals.combat));
    // Comes after the new text is set, since its width decides where the difference begins.
    mCombatDifference->setPosition(mCombat->position() + Point{mCombat->size().width, 0});
}

void PackRoleView::hearCommon() {
    if (CommonManage::shared().lastCommand() == CommonManage::kFavorInfo) updateFavorIcon();
}

void PackRoleView::updateFavorIcon() {
    // Null on the first call, which comes from addPlayerInfo().
    if (mFavorIcon) mFavorIcon->remove();
    mFavorIcon = &add(makeFrom<Sprite>("UI/Icon", ownPlayer().getFavorIcon()), {.at = {158, 500}, .order = kRoleTexts});
}

}  // namespace game
