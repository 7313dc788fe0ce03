#pragma once

#include <string_view>

#include "engine/base/Geometry.h"

namespace game {

// Where a step points, in window points.
struct GuidePosition {
    Rect highlight;  // the only area that touches pass
    Point arrowAt;
    int arrowRotation = 0, arrowAnimation = 0;
    Point figureFrom, figureTo;

    // The figure comes from the right.
    bool isFlipX() const { return figureFrom.x > 0; }
};

struct GuideStep {
    GuidePosition position;
    std::string_view textKey;
    Point textAt;
    // Otherwise the arrow is there at once, and nothing is said.
    bool fliesIn = false;
    // A sheet that is shown with the arrow.
    std::string_view extraAnimation;
    // Whether the player gets out of it when it leads nowhere. A scripted fight has no other way than its steps.
    bool mayBeLeft = true;
    // Its control asks the server for the scene of the next step, which may be long in coming.
    bool asksForScene = false;

    // The same step for a control that moves.
    GuideStep pointingAt(const Rect& highlight) const;
};

// Null when the sequence has no such step.
const GuideStep* findGuideStep(int sequence, int step);

// The steps outside the sequences; the figure explains them only to the newest players.
enum class SingleStep { startTask, submitTask, levelUp, hallRestart };
GuideStep singleGuideStep(SingleStep which, int level);

}  // namespace game
