/*
 * Shows the facts of one race and a button that leads to its stage. The facts are written once,
 * when the window is built; the button follows SpeedActionController's notifications for as long
 * as the window is there. A tap leaves a wish in the controller and then asks for the house of the
 * stages to be opened.
 */
#include "activities/missions/LimitClearanceView.h"

#include <fmt/format.h>

#include "activities/missions/SpeedActionController.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/scene/Label.h"
#include "session/Windows.h"

namespace game {

LimitClearanceView::LimitClearanceView()
    : FramedPopup({.size = {680, 480},
                   .picture = "limitclearance_bg.png",
                   .closeButton = "ic_back_big_nor.png",
                   .folders = {"UI/Common", "UI/LimitClearance", "UI/Expedition"}}) {
    const ResPath pictures = images();
    content().add(make<Sprite>("limitclearance.png"), {.at = {340, 450}});
    content().add(make<Sprite>("speedaction_120x120_icon.png"), {.at = {120, 310}});
    content().add(make<Sprite>("limitclearance_inspire.png"), {.at = {120, 226}});
    content().add(make<Sprite>("limitclearance_announce.png"), {.at = {120, 145}});
    content().add(make<Label>(text("TXT_TASK_SORVIK_UI_6"),
                              TextStyle{.size = 25, .color = {254, 228, 187}, .box = {420, 0}, .align = Align::left}),
                  {.at = {220, 145}, .anchor = {0, 0.5f}});
    // With an empty table there is no race to describe, and the window keeps just its fixed
    // pictures and text.
    if (const SpeedAction* action = SpeedActionController::shared().shownAction()) addFacts(*action);
    mStart = &addButton({"btn_start_battle_nor.png", {}, "btn_start_battle_dis.png"}, {.at = {340, 58}},
                        slot<&LimitClearanceView::start>(this));
    // The notifications tell only later changes, so the button's first state has to be asked for.
    updateStartButton();
    observe<&LimitClearanceView::updateStartButton>(SpeedActionController::kOpened);
    observe<&LimitClearanceView::updateStartButton>(SpeedActionController::kClosed);
}

// The order of the facts matters, since the captions are picked by number: the first fact gets
// TXT_TASK_SORVIK_UI_1 and the fourth gets TXT_TASK_SORVIK_UI_4. A fifth would run into the text
// that the count already uses.
void LimitClearanceView::addFacts(const SpeedAction& action) {
    const std::string facts[] = {
        action.name, fill(text("TXT_TASK_SORVIK_UI_5"), {{"%s", action.count}}),
        fmt::format("{:02}:{:02}--{:02}:{:02}", action.startHour, action.startMinute, action.endHour, action.endMinute),
        action.rankings == SpeedAction::kNoRanking
            ? text("TXT_TASK_SORVIK_RANK_DOWN")
            : fill(text("TXT_TASK_SORVIK_RANK_OPEN"), {{"%s", action.rankings}})};
    for (int line = 0; const std::string& fact : facts) {
        // Uses the line's number before raising it, while the caption below uses it after. So the
        // first line stands at 370 with caption 1, and the fourth at 226 with caption 4.
        const float y = 370 - 48 * static_cast<float>(line++);
        content().add(make<Label>(text(fmt::format("TXT_TASK_SORVIK_UI_{}", line)),
                                  TextStyle{.size = 24, .color = kPopupTextColor}),
                      {.at = {220, y}, .anchor = {0, 0.5f}});
        content().add(make<Label>(fact, TextStyle{.size = 24}), {.at = {370, y}, .anchor = {0, 0.5f}});
    }
}

void LimitClearanceView::updateStartButton() {
    mStart->setEnabled(SpeedActionController::shared().isOpen());
}

void LimitClearanceView::start() {
    // Set before the post, so that whoever opens the lobby in answer to it already finds the wish.
    SpeedActionController::shared().jumpToStage = true;
    post(kHouseTapped, box(static_cast<int>(House::stages)));
    dismiss();
}

}  // namespace game
