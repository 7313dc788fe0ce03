/*
 * Fills a popup with two picture buttons placed evenly left and right of its middle, each with a
 * caption below it. Pressing one creates the window behind it and closes the popup. The markers
 * are decided once, while the popup is built, so they don't follow later changes.
 */
#include "activities/practice/PracticeEntranceView.h"

#include "activities/practice/PracticeView.h"
#include "activities/practice/WarriorTrainingView.h"
#include "activities/tasks/TaskManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "ui/animation/AnimationView.h"

namespace game {

template <class Window>
void PracticeEntranceView::addDoor(const char* picture, const char* name, float x, bool isMarked) {
    // Window is a template argument, so nothing of the target window exists until the button is
    // pressed.
    const auto& door = addButton(picture, {.at = {x, 160}}, slot(this, [this] {
                                     make<Window>()->show();
                                     dismiss();
                                 }));
    content().add(make<Label>(text(name), TextStyle{.color = {225, 225, 225}}), {.at = {x, 66}});
    if (!isMarked) return;
    // The button stands on its centre, so half its size to the right and up is its upper right
    // corner.
    const Point corner = door.position() + Point{door.size().width / 2, door.size().height / 2};
    content()
        .add(make<AnimationView>(Asprite::load("ui_active_indicator"), 0, Play::looping),
             {.at = corner, .anchor = {0.8f, 0.8f}, .order = 2})
        .setSize({54, 54});
}

PracticeEntranceView::PracticeEntranceView()
    : FramedPopup({.picture = "practice_entrance.png", .folders = {"UI/Practice", "UI/Common", "UI/NewPlayerLead"}}) {
    const ResPath pictures = images();
    const float middle = content().size().width / 2;
    addDoor<WarriorTrainingView>("icon_hero_training.png", "TXT_VIP_YONGSHIXUNLIAN", middle - 110,
                                 WarriorTrainingMgr::holdsTrainingItem());
    addDoor<PracticeView>("icon_v11_practice.png", "TXT_VIP_XIULIAN", middle + 110,
                          TaskManage::shared().hasCompletedPractice);
}

}  // namespace game
