#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace game {

inline constexpr Size kDesignSize{1280, 720};

// The root of all nodes on the screen.
class Scene : public Node {
  public:
    Scene();
};

// Runs one scene at a time.
class Stage {
  public:
    static Stage& shared();

    // The size for which every screen is laid out, whatever the device's own size is.
    static constexpr Size size() { return kDesignSize; }

    // Null when no scene runs.
    Scene* scene() const { return mScene.get(); }
    // When the call returns, the new scene is the running one. The old one is released only at the end of the frame,
    // since its own code may have asked for the change. Its scheduled functions and actions end at once: a node that
    // moves from scene to scene, like the menu bar, starts its own again in onEnter().
    void show(Ref<Scene> scene);

    void draw();
    void releaseOldScenes();

  private:
    Ref<Scene> mScene;
    std::vector<Ref<Scene>> mOldScenes;
};

}  // namespace game
