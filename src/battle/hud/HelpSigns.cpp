#include "battle/hud/HelpSigns.h"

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
}

void HelpSigns::showHelp() {
    mHelp->setVisible(true);
}

void HelpSigns::setHelpActive(bool active) {
    mHelp->setAnimation(active ? 0 : 1);
}

void HelpSigns::setReliveVisible(bool visible) {
    mRelive->setVisible(visible);
}

void HelpSigns::update() {
    for (Actor* sign : {mHelp, mRelive}) {
        if (sign->isVisible()) sign->updateAnimation();
    }
}

}  // namespace game
