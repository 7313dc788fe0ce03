/*
 * Stands the given figure on the page, looping its animation 0 and updating it at intervals of
 * 0.1, and switches to the first fight's scene on nextPage().
 */
#include "session/guide/GuideNpcPage.h"

#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "ui/animation/Actor.h"

namespace game {

GuideNpcPage::GuideNpcPage(Ref<Asprite> guide) {
    auto& figure = add(make<Actor>(std::move(guide), 0, Play::looping), {.at = {200, 10}});
    figure.setPose({.anchor = {}, .assembly = Assembly::turned});
    figure.schedule<&Actor::updateAnimation>(0.1f);
}

void GuideNpcPage::nextPage() {
    SceneSwitchSetManage::shared().switchScene(kFirstFightScene);
}

}  // namespace game
