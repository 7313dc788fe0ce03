/*
 * Shows the marriage rules on a sheet that slides in from below and out again. The constructor
 * places the sheet under the stage, fills it with the scrolling text from marriageRules() and
 * starts the slide. close() runs the way back and removes the whole node at its end.
 */
#include "social/marriage/ProposeInstructioView.h"

#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"
#include "social/marriage/MarriageWindow.h"

namespace game {

namespace {

// Both slides run under this number, so close() can ask about either.
constexpr int kRulesSlide = 1;
constexpr float kRulesSlideTime = 0.5f;

// Stacks the sections downwards from 0 and then lifts them all by the total height, because the
// height of the texts is known only once their labels exist.
Ref<ScrollView> marriageRules() {
    constexpr std::pair<const char*, const char*> kSections[] = {
        {"txt_propose.png", "TXT_MARRY_MARRY_QIUHUNGUIZE_GUIZE"},
        {"txt_marry_regret.png", "TXT_MARRY_MARRY_HUIHUNGUIZE"},
        {"txt_marry_wedding.png", "TXT_MARRY_MARRY_JIEHUNGUIZE"}};
    const TextStyle style{.size = 24, .color = MarriageWindow::kDarkInk, .box = {534, 0}, .align = Align::left};
    const auto scroll = make<ScrollView>(Size{558, 300});
    auto& sections = scroll->content().add(make<Node>());
    float height = 0;
    for (const auto& [picture, key] : kSections) {
        const Node& title = sections.add(make<Sprite>(picture), {.at = {0, -height}, .anchor = {0, 1}});
        const Node& rule = sections.add(make<Label>(text(key), style), {.at = {20, -height - 44}, .anchor = {0, 1}});
        // With a title 40 high and a rule 100 high, the next section starts 170 lower. The rule
        // begins 44 below the top of its title, which leaves 26 free.
        height += title.size().height + rule.size().height + 30;
    }
    sections.setPosition({0, height});
    scroll->content().setSize({scroll->size().width, height});
    scroll->setOffset(scroll->start());
    return scroll;
}

}  // namespace

ProposeInstructioView::ProposeInstructioView(int touchNumber) {
    constexpr Point kMiddle{Stage::size().width / 2, Stage::size().height / 2};
    const ResPath images(MarriageWindow::kFolder);
    takeTouches(touchNumber);
    // Starts one full stage height below its final place.
    mSheet = &add(make<Node>(), {.at = {kMiddle.x, kMiddle.y - Stage::size().height}});
    mSheet->add(make<Sprite>("bg_marry_rules.png"), {.at = {0, 0}});
    mSheet->add(make<Sprite>("title_propose_rule.png"), {.at = {0, 210}});
    mSheet->add(marriageRules(), {.at = {-279, -170}});
    mSheet->add(make<Menu>())
        .addItem({"bg_back_marry_nor.png", "bg_back_marry_sel.png"}, {.at = {350, 210}},
                 slot<&ProposeInstructioView::close>(this));
    mSheet->run(moveTo(kMiddle, kRulesSlideTime), kRulesSlide);
}

void ProposeInstructioView::close() {
    // Ignores taps during either slide, so a second tap cannot start the way out again.
    if (mSheet->isRunning(kRulesSlide)) return;
    mSheet->run(sequence({moveBy({0, -Stage::size().height}, kRulesSlideTime), call(slot<&Node::remove>(this))}),
                kRulesSlide);
}

}  // namespace game
