/*
 * Builds two ornaments of a player from the config tables: a looping badge and a stretched frame
 * picture.
 */
#include "actors/looks/Decorations.h"

#include "actors/players/Player.h"
#include "actors/tables/PracticeTitleManage.h"
#include "actors/tables/RimConfigManage.h"
#include "core/SearchPaths.h"
#include "engine/scene/NineSlice.h"
#include "ui/animation/AnimationView.h"

namespace game {

Ref<Node> makePracticeBadge(const PracticeTitle& title, float scale) {
    auto badge = make<AnimationView>(loadSheet("gfx/Title", title.animationName), title.animationIndex, Play::looping);
    badge->setScale(scale);
    return badge;
}

Ref<Node> makeAvatarFrame(const Player& player, Size size) {
    const auto time = player.frames.find(player.wornFrame);
    // A frame that the player does not have and one with no time left are treated alike.
    if (time == player.frames.end() || time->second <= 0) return nullptr;
    const RimConfig* frame = RimConfigManage::shared().getConfigBySid(player.wornFrame);
    // A frame without a config row also gives null, so callers must check the result.
    if (!frame) return nullptr;
    return makeFrom<NineSlice>("UI/Pvp2v2", frame->rimIcon, size);
}

}  // namespace game
