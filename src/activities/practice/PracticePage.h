#pragma once

#include <string>
#include <vector>

#include "core/SearchPaths.h"
#include "engine/scene/Node.h"

namespace game {

// The folders of the practice window's pictures. Each page names them itself whenever it builds a part of it.
inline const std::vector<std::string> kPracticeFolders{"UI/Common", "UI/Practice", "UI/Mall", "gfx/Title", "UI/Icon"};
inline ResPath practiceImages() {
    return ResPath(kPracticeFolders);
}

// A page of the practice window, 896 by 404. The window tells the shown page what has changed.
class PracticePage : public Node {
  public:
    virtual void tasksChanged() {}
    virtual void awardsChanged() {}
    virtual void titlesChanged() {}
};

}  // namespace game
