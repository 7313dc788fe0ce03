#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Stage.h"

namespace game {

// A page of the gallery. Every screen, popup and widget has one, with made-up data that shows it at its fullest.
// `./play gallery` shows the pages to be tapped through. A test builds, runs and closes them all and leaves their
// pictures.
//   const GalleryPage alert("AlertView", [](Scene&) { make<AlertView>(...)->show(); });
class GalleryPage {
  public:
    using Build = std::function<void(Scene&)>;

    GalleryPage(std::string name, Build build);

    // Sorted by name.
    static const std::vector<const GalleryPage*>& all();
    // Null when no page has this name.
    static const GalleryPage* find(std::string_view name);

    const std::string& name() const { return mName; }
    // Only the letters and digits of the name, as the names of tests need it.
    std::string plainName() const;
    // Shows the page in a new scene.
    void show() const;

  private:
    std::string mName;
    Build mBuild;
};

}  // namespace game
