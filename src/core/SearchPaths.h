#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Folders.h"
#include "engine/base/Object.h"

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
//   const ResPath images("UI/Pack", "UI/Icon");
class ResPath {
  public:
    template <std::convertible_to<std::string_view>... Folders>
    explicit ResPath(const Folders&... folders) {
        (pushResourcePath(folders), ...);
    }
    template <std::convertible_to<std::string_view> Folder>
    explicit ResPath(const std::vector<Folder>& folders) {
        for (const Folder& folder : folders) pushResourcePath(folder);
    }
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

// Makes a node whose picture lies in this folder:
//   add(makeFrom<Sprite>("UI/Common", "loading1.png"))
template <class T, class... Args>
Ref<T> makeFrom(std::string_view folder, Args&&... args) {
    const ResPath images(folder);
    return make<T>(std::forward<Args>(args)...);
}

}  // namespace game
