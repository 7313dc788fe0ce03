#pragma once

#include <string>
#include <vector>

#include "core/SearchPaths.h"
#include "engine/scene/Node.h"

namespace game {

// Where the pictures of the practice window lie. Its pages change at any time, so each pushes them for itself.
inline const std::vector<std::string> kPracticeFolders{"UI/Common", "UI/Practice", "UI/Mall", "gfx/Title", "UI/Icon"};
inline ResPath practiceImages() {
    return ResPath(kPracticeFolders);
}

// One of the practice window's pages, 896 by 404. It hears of what has changed while it is shown.
class PracticePage : public Node {
  public:
    virtual void tasksChanged() {}
    virtual void awardsChanged() {}
    virtual void titlesChanged() {}
};

}  // namespace game
