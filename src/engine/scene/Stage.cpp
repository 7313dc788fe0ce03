#include "engine/scene/Stage.h"

#include <utility>

#include "engine/base/NeverDestroyed.h"
#include "engine/draw/TextPicture.h"

namespace game {

Scene::Scene() {
    setSize(kDesignSize);
}

Stage& Stage::shared() {
    static NeverDestroyed<Stage> stage;
    return *stage;
}

void Stage::show(Ref<Scene> scene) {
    if (scene == mScene) return;
    const Ref<Scene> old = std::exchange(mScene, nullptr);
    if (old) {
        mOldScenes.push_back(old);
        old->leaveStage();
        old->cleanUp();
    }
    if (mScene) return;  // the old scene has asked for another one in leaving
    mScene = std::move(scene);
    if (!mScene) return;
    const Ref<Scene> entering = mScene;
    entering->enterStage();
    if (entering == mScene) entering->finishEntering();
}

void Stage::draw() {
    if (const Ref<Scene> scene = mScene) scene->draw(Canvas::shared(), {});
}

void Stage::releaseOldScenes() {
    if (mOldScenes.empty()) return;
    auto old = std::exchange(mOldScenes, {});
    // The code of an old scene may have gone on after the change and scheduled something again.
    for (const auto& scene : old) {
        if (!scene->isOnStage()) scene->cleanUp();
    }
    old.clear();
    // The pictures of their texts are dropped, too: most texts, as the seconds of a countdown, never come again.
    TextPicture::dropUnused();
}

}  // namespace game
