/*
 * Lays out twelve pairs of labels once, a value and its difference, and afterwards only changes
 * their texts. A comparison reads the player's totals afresh, so it has to be repeated when they
 * change. Touches on the visible panel stop here; others are reported and passed on.
 */
#include "bag/windows/RolePropertiesView.h"

#include <fmt/core.h>

#include <cstdint>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace game {

RolePropertiesView::RolePropertiesView() {
    setSize(add(makeFrom<Sprite>("UI/Pack", "pack_role_info.png"), {.at = {0, 0}, .anchor = {0, 0}}).size());
    const auto addLabel = [this](float x, float y) {
        return &add(make<Label>("", TextStyle{.size = 18}), {.at = {x, y}, .anchor = {0, 0.5f}});
    };
    for (std::size_t i = 0; i < mCells.size(); ++i) {
        // Two columns of six, filled downwards: cell 7 is the second of the right column, at x 330
        // and y 100.
        const auto x = static_cast<float>(135 + 195 * (i / 6)), y = static_cast<float>(120 - 20 * (i % 6));
        mCells[i] = {addLabel(x, y), addLabel(x + 75, y)};
    }
    takeTouches(kDropDownTouches);
}

void RolePropertiesView::compareWithPlayer(const HeroInfo* other) {
    // In the order of the cells, column by column. The names of the values are painted on the background.
    static constexpr int HeroInfo::*kValues[] = {&HeroInfo::life,     &HeroInfo::phyAttack, &HeroInfo::magicAttack,
                                                 &HeroInfo::talent,   &HeroInfo::luck,      &HeroInfo::damage,
                                                 &HeroInfo::sp,       &HeroInfo::phyDef,    &HeroInfo::magicDef,
                                                 &HeroInfo::critical, &HeroInfo::tenacity,  &HeroInfo::decrDamage};
    for (std::size_t i = 0; i < mCells.size(); ++i) {
        const int own = ownPlayer().totals.*kValues[i];
        // Counted in 64 bits, since the difference of two ints may not fit into an int.
        const std::int64_t gain = other ? std::int64_t{other->*kValues[i]} - own : 0;
        mCells[i].value->setText(std::to_string(own));
        Label& difference = *mCells[i].difference;
        difference.setVisible(gain != 0);
        // The sign is always written: 130 against the player's 100 gives a green +30, 80 a red
        // -20.
        difference.setText(fmt::format("{:+}", gain));
        difference.setColor(gain > 0 ? Color{0, 255, 0} : Color{255, 0, 0});
    }
}

bool RolePropertiesView::touchBegan(const Touch& touch) {
    if (!isShown()) return false;
    if (covers(touch.now)) return true;
    onTouchBeside();
    return false;
}

}  // namespace game
