/*
 * Offers two missions side by side, each as a caption under a picture button that closes this
 * popup and opens the mission's own window.
 */
#include "activities/missions/DailyMissionPopView.h"

#include "activities/missions/ExpeditionView.h"
#include "activities/missions/LimitClearanceView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"

namespace game {

// The window's type is a template argument, so the window is made only at the tap. The definition
// stands before the constructor, which instantiates it.
template <class Window>
void DailyMissionPopView::addMission(float x, const char* picture, const char* caption) {
    content().add(make<Label>(text(caption), TextStyle{.box = {250, 30}}), {.at = {x, 52}});
    addButton(picture, {.at = {x, 160}}, slot(this, [this] {
                  dismiss();
                  make<Window>()->show();
              }));
}

DailyMissionPopView::DailyMissionPopView()
    : FramedPopup({.size = {560, 330},
                   .picture = "daily_mission.png",
                   .closeButton = "ic_back_big_nor.png",
                   .folders = {"UI/Expedition", "UI/Common"}}) {
    // Must outlive both calls below, which look up their pictures by bare file name.
    const ResPath pictures = images();
    addMission<ExpeditionView>(155, "expedition_icon.png", "TXT_TASK_EVERYDAY_1");
    addMission<LimitClearanceView>(405, "speedaction_icon.png", "TXT_TASK_EVERYDAY_2");
}

}  // namespace game
