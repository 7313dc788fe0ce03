/*
 * Lays out the help table and, to its right, a column of advice pictures chosen by level, with a
 * button that closes the view.
 */
#include "battle/controls/PowerHelpView.h"

#include <vector>

#include "battle/hud/FightPictures.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"

namespace game {

PowerHelpView::PowerHelpView(int level) {
    std::vector<const char*> advice;
    // Advice drops away as the level rises: level 9 gets all three pictures, level 15 the last
    // two, and level 25 none.
    if (level < 10) advice.push_back("power_help_font1.png");
    if (level < 20) advice.push_back("power_help_font2.png");
    if (level < 25) advice.push_back("power_help_font3.png");

    const ResPath images("UI/Common");
    const auto [width, height] = size();
    add(fightSprite("power_help_table.png"), {.at = {advice.empty() ? width / 2 : 295, height / 2}});
    // Centres the column: three pictures start 170 above the middle and go down in steps of 170.
    Point place{920, height / 2 + 85 * (static_cast<float>(advice.size()) - 1)};
    for (const char* picture : advice) {
        add(make<NineSlice>("bg_ellipse_3.png", Size{684, 158}), {.at = place});
        add(fightSprite(picture), {.at = place});
        place.y -= 170;
    }
    add(make<Menu>(menuPriority()))
        .addItem("btn_back_normal_nor.png", {.at = {width - 64, height - 64}, .anchor = {0, 0}},
                 slot<&PowerHelpView::dismiss>(this));
}

}  // namespace game
