/*
 * Builds the names, life bars and missile of two guilds on a background, whose size becomes the
 * panel's. Later changes come through the public methods and go straight into the widgets; the
 * panel stores no life values itself.
 */
#include "hall/room/panels/UnionWarPanel.h"

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/room/panels/RoomFolders.h"
#include "social/ShownName.h"
#include "ui/animation/Actor.h"
#include "ui/text/SpriteText.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

// Each update brings its own maximum, so both values are set together.
void showGuildLife(ProgressView& bar, int most, int life) {
    bar.setMaxValue(most);
    bar.setCurValue(life);
}

}  // namespace

UnionWarPanel::UnionWarPanel() {
    const ResPath images(kRoomFolders);
    setSize(add(make<Sprite>("bg_room_unionwar_info.png"), {.anchor = {0, 0}}).size());
    const float width = size().width;
    add(make<Sprite>("txt_unionwar.png"), {.at = {width / 2, size().height - 8}, .anchor = {0.5f, 1}});
    add(make<Sprite>("txt_vs_unionwar.png"), {.at = {width / 2, 24}, .anchor = {0.5f, 0}});

    const TextStyle style{.size = 22, .color = {216, 198, 185}};
    const std::string ownName = shownName(ownPlayer().guildName);
    add(make<Label>(ownName, style), {.at = {75, 67}, .anchor = {0, 0}});
    // The label keeps the own guild's name until a hostile one is known, from the UnionWarRoom at
    // once or later through setHostileName.
    mHostileName = &add(make<Label>(ownName, style), {.at = {660, 67}, .anchor = {0.5f, 0}});
    if (const std::string& known = UnionWarRoom::shared().hostileUnionName; !known.empty()) setHostileName(known);
    mOwnBar = &addBar({.at = {20, 24}, .anchor = {0, 0}});
    // Mirrors the own bar: its right edge is 20 from the panel's right side.
    mHostileBar = &addBar({.at = {width - 20, 24}, .anchor = {1, 0}});

    mMissile = &add(make<Actor>(loadSheet("gfx/Ui", "daodan_unionwar"), 0, Play::looping), {.at = {380, 85}});
    mMissile->schedule<&Actor::updateAnimation>(0.1f);
    setWarStarted(false);
}

ProgressView& UnionWarPanel::addBar(const Place& place) {
    auto& bar =
        add(make<ProgressView>("bg_progress_union_war.png", "bg_progress_enemy_union_hp.png", TextStyle{}), place);
    // Both bars look full until the first update.
    showGuildLife(bar, 1000, 1000);
    return bar;
}

void UnionWarPanel::setHostileName(std::string_view name) {
    mHostileName->setText(shownName(name));
}

void UnionWarPanel::setWarStarted(bool started) {
    mMissile->setVisible(started);
}

// With a damage of 0 only the bar changes, and no number appears.
void UnionWarPanel::updateHostileUnionsWithTotal(int most, int life, int damage) {
    showGuildLife(*mHostileBar, most, life);
    if (damage == 0) return;
    auto& number = add(make<SpriteText>("fontDamageUnion", std::to_string(damage)), {.at = fromWindow({950, 430})});
    // The number hops a quarter of its width to the right, 20 for a width of 80, and then removes
    // itself, so repeated hits leave no nodes behind.
    number.run(sequence({jumpBy({number.size().width / 4, 15}, 25, 1, 2), call(slot<&Node::remove>(&number))}));
}

void UnionWarPanel::updateMyUnionsWithTotal(int most, int life) {
    showGuildLife(*mOwnBar, most, life);
}

}  // namespace game
