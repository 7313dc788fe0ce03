#pragma once

#include <string_view>

#include "engine/base/Geometry.h"

namespace game {

// Where a step points, in window points.
struct GuidePosition {
    Rect highlight;  // the only area where touches reach the scene
    Point arrowAt;
    int arrowRotation = 0, arrowAnimation = 0;
    Point figureFrom, figureTo;

    // Whether the figure flies in from the right.
    bool isFlipX() const { return figureFrom.x > 0; }
};

// What the guide says and points at in one step.
struct GuideStep {
    GuidePosition position;
    std::string_view textKey;
    Point textAt;
    // Whether the figure flies in and says the text. Otherwise the arrow is there at once, and nothing is said.
    bool fliesIn = false;
    // The sheet of a second animation that is shown with the arrow; mostly none.
    std::string_view extraAnimation;
    // Whether the player may give the step up when it leads nowhere. A scripted fight goes on only by its steps.
    bool mayBeLeft = true;
    // Whether the control at which it points asks the server for another scene, which may take long to come.
    bool asksForScene = false;

    // The same step, but pointing at another place: for a control that has no fixed one.
    GuideStep pointingAt(const Rect& highlight) const;
};

// Null when the sequence has no such step.
const GuideStep* findGuideStep(int sequence, int step);

// The steps that belong to no sequence. The figure explains them only to players of the lowest levels.
enum class SingleStep { startTask, submitTask, levelUp, hallRestart };
GuideStep singleGuideStep(SingleStep which, int level);

}  // namespace game
