#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace game {

inline constexpr Size kDesignSize{1280, 720};

// The root of what is shown.
class Scene : public Node {
  public:
    Scene();
};

// Runs one scene at a time.
class Stage {
  public:
    static Stage& shared();

    // What callers lay out for, whatever the screen's own size.
    static constexpr Size size() { return kDesignSize; }

    // Null when no scene runs.
    Scene* scene() const { return mScene.get(); }
    // The new scene is the running one when the call returns. The old one is let go at the end of the frame, so that
    // code of it that asked for the change goes on; but its scheduled functions and actions end. A node that moves from
    // scene to scene, like the menu bar, begins its own in onEnter().
    void show(Ref<Scene> scene);

    void draw();
    void releaseOldScenes();

  private:
    Ref<Scene> mScene;
    std::vector<Ref<Scene>> mOldScenes;
};

}  // namespace game
