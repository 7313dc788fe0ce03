/*
 * Finds the fight's pictures, first among the cached frames and then as files, and turns a value
 * into the visible share of a bar.
 */
#include "battle/hud/FightPictures.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/draw/FrameCache.h"

namespace game {

void loadUIFightElementPVR() {
    const ResPath images("UI/Game");
    FrameCache::shared().load("ui_fight_elements_h-hd.plist");
}

Frame fightPicture(std::string_view name) {
    if (FrameCache::shared().has(name)) return FrameCache::shared().get(name);
    const ResPath images("UI/Game");
    return Frame(TextureCache::shared().load(name));
}

void cutBar(ProgressBar& bar, int value, int maximum, float width, float margin) {
    // Keeps both divisions below from dividing by zero.
    if (maximum <= 0 || bar.size().width <= 0) return bar.setPercent(0);
    const float share = static_cast<float>(std::clamp(value, 0, maximum)) / static_cast<float>(maximum);
    // With 50 of 100, a width of 138, no margin and a bar 150 wide, this gives 100 * 69 / 150 = 46
    // percent.
    bar.setPercent(100 * (margin + width * share) / bar.size().width);
}

}  // namespace game
