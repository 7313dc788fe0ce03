#pragma once

#include "core/SearchPaths.h"
#include "engine/scene/Node.h"

namespace game {

// Where the pictures of the practice window lie. Rows are filled at any time, so each pushes them for itself.
inline ResPath practiceImages() {
    return ResPath("UI/Common", "UI/Practice", "UI/Mall", "UI/Icon");
}

// One of the practice window's pages, 896 by 404. It hears of what has changed while it is shown.
class PracticePage : public Node {
  public:
    virtual void tasksChanged() {}
    virtual void awardsChanged() {}
    virtual void titlesChanged() {}
};

}  // namespace game
