/*
 * Shows the conditions of a stage on a sheet that shrinks towards a button and grows back out of
 * it. The buttons and the timer only choose a direction in mMotion; update then makes one step per
 * call until expandPveInfomation reaches the end and clears it.
 */
#include "battle/hud/panels/PvePanel.h"

#include "actors/tables/PVEConfigManage.h"
#include "battle/hud/FightButton.h"
#include "battle/hud/FightPictures.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"

namespace game {

namespace {

constexpr Point kPvePanelCentre{640, 400}, kShrinkStep{43, 12};
constexpr float kShrinkSteps = 11, kSmallestScale = 0.1f;
constexpr float kPvePanelSeconds = 3;

}  // namespace

PvePanel::PvePanel(const PVEConfig* stage) {
    mSheet = &add(fightSprite("bg_pve_condition.png"), {.at = kPvePanelCentre});
    addCondition("TXT_PVE_DUPLICATE_PROMPT_PASS", {252, 204, 70}, stage ? stage->win : "", {346, 54}, 186);
    addCondition("TXT_PVE_DUPLICATE_PROMPT_FAIL", kWhite, stage ? stage->lose : "", {344, 56}, 100);
    auto& close = mSheet->add(make<FightButton>("btn_pve_info_close.png", "btn_close_pve_info.png"),
                              {.at = {368, 224}, .anchor = {0, 0}});
    close.addTarget(ButtonEvent::touchUpInside, slot<&PvePanel::startZoomInPveInfoLayer>(this));

    // The button is a child of the panel and not of the sheet, so it stays when the sheet is
    // hidden. It lies where the shrinking ends: 640 + 11 * 43 = 1113 and 400 + 11 * 12 = 532.
    auto& open = add(make<FightButton>("btn_pve_info.png"), {.at = kPvePanelCentre + kShrinkStep * kShrinkSteps});
    open.addTarget(ButtonEvent::touchUpInside, slot<&PvePanel::toggle>(this));
    setVisible(false);
}

void PvePanel::addCondition(const char* heading, Color color, std::string_view key, Size box, float top) {
    TextStyle style{.font = "Helvetica", .size = 20, .color = color, .align = Align::left};
    mSheet->add(make<Label>(text(heading), style), {.at = {24, top}, .anchor = {0, 1}});
    if (key.empty()) return;
    style.box = box;
    mSheet->add(make<Label>(text(key), style), {.at = {40, top - 28}, .anchor = {0, 1}});
}

void PvePanel::showAtStart() {
    setVisible(true);
    mMotion = Motion::none;
    scheduleOnce<&PvePanel::startZoomInPveInfoLayer>(kPvePanelSeconds);
}

void PvePanel::toggle() {
    mMotion = mSheet->isVisible() ? Motion::closing : Motion::opening;
    // A closed sheet must be made visible before it can grow. One that is about to close is
    // visible already.
    mSheet->setVisible(true);
}

void PvePanel::update() {
    if (mMotion != Motion::none) expandPveInfomation(mMotion == Motion::opening);
}

void PvePanel::expandPveInfomation(bool open) {
    const float scale = mSheet->scaleX();
    // Both ways take 11 steps, which brings the sheet exactly to the button and back: 0.8 to the
    // 11th is 0.086, below 0.1, and 0.1 * 1.24 to the 11th is 1.07, above 1. Whoever changes a
    // factor or the smallest scale must adjust kShrinkSteps too.
    if (open ? scale < 1 : scale > kSmallestScale) {
        mSheet->setScale(scale * (open ? 1.24f : 0.8f));
        mSheet->setPosition(mSheet->position() + (open ? -kShrinkStep : kShrinkStep));
        return;
    }
    // The last step overshoots, so the scale is set to its exact end value, from which the next
    // motion starts. Closing a closed sheet comes straight here and moves nothing.
    mSheet->setScale(open ? 1 : kSmallestScale);
    mSheet->setVisible(open);
    mMotion = Motion::none;
}

}  // namespace game
