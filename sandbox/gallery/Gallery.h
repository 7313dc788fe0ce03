#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Stage.h"

namespace game {

// Every screen, popup and widget stands here once, with made-up data that shows it at its fullest. `./play gallery`
// shows the pages to be tapped through; a test builds, runs and closes them all and leaves their pictures.
//   const GalleryPage alert("AlertView", [](Scene&) { make<AlertView>(...)->show(); });
class GalleryPage {
  public:
    using Build = std::function<void(Scene&)>;

    GalleryPage(std::string name, Build build);

    // By name.
    static const std::vector<const GalleryPage*>& all();
    // Null when there is none.
    static const GalleryPage* find(std::string_view name);

    const std::string& name() const { return mName; }
    // Its letters and digits alone.
    std::string plainName() const;
    // Shows the page in a new scene.
    void show() const;

  private:
    std::string mName;
    Build mBuild;
};

}  // namespace game
