#pragma once

#include <string_view>

#include "core/Folders.h"

namespace game {

namespace Utils {

// Names are also looked for in this folder of the game's resources, after those pushed before. A file that a resource
// update brought wins over the packaged one.
void pushResourcePath(std::string_view folder);
// Takes back the latest folder.
void popResourcePath();
void clearResourcePath();
// The folders that every screen uses, for the rest of the run.
void preloadResSearchDirectory();

}  // namespace Utils

// Pushes folders and takes them back at the end of its block:
//   ResPath images("UI/Package");
class ResPath {
  public:
    ResPath() = default;
    explicit ResPath(std::string_view folder) { pushResourcePath(folder); }
    ~ResPath() {
        while (mPushed > 0) popResourcePath();
    }
    ResPath(const ResPath&) = delete;
    ResPath& operator=(const ResPath&) = delete;

    void pushResourcePath(std::string_view folder) {
        Utils::pushResourcePath(folder);
        ++mPushed;
    }
    void popResourcePath() {
        if (mPushed == 0) return;
        Utils::popResourcePath();
        --mPushed;
    }

  private:
    int mPushed = 0;
};

}  // namespace game
