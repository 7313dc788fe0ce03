#pragma once

#include "battle/scenes/PreludeFight.h"
#include "session/guide/GuideLayer.h"
#include "tests/battle/FightBot.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

// Adds to a fixture with servers a player who touches only where the guide points, in the way that its arrow shows.
template <class Fixture>
class GuideBot : public FightBot<Fixture> {
  protected:
    // The node of this kind that is seen in the scene; null without one.
    template <class Kind>
    Kind* shown() {
        for (const auto& node : this->scene().children()) {
            if (auto* found = dynamic_cast<Kind*>(node.get()); found && found->isVisible()) return found;
        }
        return nullptr;
    }
    GuideLayer* step() { return shown<GuideLayer>(); }
    std::string_view stepText() { return step() ? step()->getGuideLayerData().textKey : ""; }

    // Waits for a step, does what it asks, and returns once it has gone. False when none comes, or it stays.
    bool followStep(int powerOffMark = 0) {
        constexpr int kDoubleTap = 6, kHold = 7, kCharge = 8;
        if (!this->tickUntil([this] { return step() != nullptr; })) return false;
        const Ref<GuideLayer> layer = step();
        const auto hasGone = [&] { return step() != layer; };
        const GuidePosition position = layer->getGuideLayerData().position;
        this->tick(15);  // to read it
        if (layer->getGuideLayerData().fliesIn && !hasGone()) this->tap(Point{1, 1});
        this->tick(15);
        this->tickUntil([this] { return !shown<PopHintBaseView>(); });  // a hint takes all touches
        if (hasGone()) return true;

        const Point at = position.arrowAt;
        if (position.arrowAnimation == kDoubleTap) this->tap(at);
        this->press(at);
        if (position.arrowAnimation == kCharge) {
            this->tick(powerAtMark() + powerOffMark);
        } else if (shown<PreludeFight>() && (position.arrowAnimation == kHold || isAtWalkButton(at))) {
            this->tickUntil(hasGone);
        }
        this->lift(at);
        // A button that waits for something, such as the others in a room, is tapped again.
        constexpr int kPatience = 100;
        for (int waited = 0; waited < kPatience && !hasGone(); ++waited) this->tick();
        if (!hasGone() && position.arrowAnimation != kCharge && position.arrowAnimation != kHold) this->tap(at);
        return this->tickUntil(hasGone);
    }

  private:
    static bool isAtWalkButton(Point at) { return (at - FightButtonPlaces::kWalkRight).length() < 40; }

    int powerAtMark() {
        constexpr float kBarStart = 304, kPointsPerPower = 6.02f, kHalfMark = 60;
        for (const auto& node : shown<PreludeFight>()->children()) {
            if (node->order() != 1000 || !node->isVisible()) continue;
            return static_cast<int>((node->position().x + kHalfMark - kBarStart) / kPointsPerPower);
        }
        ADD_FAILURE() << "the power bar has no mark";
        return 0;
    }
};

}  // namespace game
