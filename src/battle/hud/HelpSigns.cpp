/*
 * Shows looping pictures at the help and revive buttons, and a prompt around the help. The two
 * signs are made once and then only shown or hidden, while the prompt's parts are made anew each
 * time under a node of their own, whose children can be cleared together.
 */
#include "battle/hud/HelpSigns.h"

#include "actors/players/PlayerManage.h"
#include "ui/animation/Actor.h"

namespace game {

HelpSigns::HelpSigns() {
    const auto addSign = [this](std::string_view sheet, const Rect& area) {
        auto& sign = add(make<Actor>(loadSheet("gfx/Ui", sheet), 0, Play::looping), {.at = {area.x, area.top()}});
        sign.setVisible(false);
        return &sign;
    };
    mHelp = addSign("fight_help", kHelpArea);
    mRelive = addSign("fight_relive", kReliveArea);
    mHelpPrompt = &add(make<Node>());
}

void HelpSigns::showHelp() {
    mHelp->setVisible(true);
}

void HelpSigns::setHelpActive(bool active) {
    mHelp->setAnimation(active ? 0 : 1);
}

void HelpSigns::showHelpPrompt() {
    constexpr int kLevelForPrompt = 6;
    // Comes before the level test and the new parts, so repeated calls don't pile up frames.
    removeHelpPrompt();
    if (ownPlayer().level < kLevelForPrompt) return;
    const auto addPart = [this](std::string_view sheet, Point offset) {
        mHelpPrompt->add(make<Actor>(loadSheet("gfx/Ui", sheet), 0, Play::looping),
                         {.at = kHelpArea.centre() + offset});
    };
    addPart("fight_help_frame", {0, 0});
    addPart("fight_help_prompt", {-220, 0});
}

void HelpSigns::setReliveVisible(bool visible) {
    mRelive->setVisible(visible);
}

void HelpSigns::update() {
    for (Actor* sign : {mHelp, mRelive}) {
        // A hidden sign stands still and goes on from the same step once it is shown.
        if (sign->isVisible()) sign->updateAnimation();
    }
    // The cast holds because only Actors are added to this node, by showHelpPrompt().
    for (const auto& part : mHelpPrompt->children()) static_cast<Actor&>(*part).updateAnimation();
}

}  // namespace game
