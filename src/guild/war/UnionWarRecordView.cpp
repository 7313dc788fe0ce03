/*
 * Shows one finished war record as a popup: a picture for the result, then two boxes with captions
 * on the left and numbers on the right. The record is only read while the popup is built, so
 * nothing here keeps a reference to it.
 */
#include "guild/war/UnionWarRecordView.h"

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "guild/war/UnionWarGuildRecordView.h"

namespace game {

namespace {

// Only 2 and 4 have pictures of their own; any other number, even the default 0, shows the
// victory.
const char* pictureOfWarResult(int result) {
    if (result == RecordPlayer::kLost) return "fightResultFail.png";
    return result == RecordPlayer::kDraw ? "fightResultDraw.png" : "fightResultSuccess.png";
}

}  // namespace

UnionWarRecordView::UnionWarRecordView(const RecordPlayer& record)
    : FramedPopup({.size = {520, 345},
                   .title = "title_union_war_my_record.png",
                   .picture = "alarmview_bg_2.png",
                   .folders = {"UI/Common", "gfx/FightReward"}}) {
    const ResPath pictures = images();
    title()->setPosition({260, 341});
    content().add(make<Sprite>(pictureOfWarResult(record.result)), {.at = {260, 355}, .anchor = {0.5f, 0}});

    // The caption ends at x 160 inside a box whose left edge is at 260 - 250 = 10, so at 170 in
    // the popup. The numbers below start at 180.
    const auto addBox = [this](float y, float height, const char* caption) {
        content()
            .add(make<NineSlice>("bg_ellipse_3.png", Size{500, height}), {.at = {260, y}, .anchor = {0.5f, 0}})
            .add(make<Sprite>(caption), {.at = {160, height / 2}, .anchor = {1, 0.5f}});
    };
    addBox(145, 125, "union_war_record_my_get.png");
    addBox(60, 70, "union_war_record_my_record.png");
    constexpr float kAboveEdge = 4;  // without this the last line would stand on the frame of its box
    // The heights must match the boxes: the first four lines fall in the upper one (145 to 270),
    // the last three in the lower one (60 to 130). The type is 64 bits wide for firstGain's sake.
    const std::pair<std::int64_t, float> lines[] = {
        {record.firstGain, 215}, {record.secondGain, 190}, {record.thirdGain, 168}, {record.fifthGain, 148},
        {record.rank, 103},      {record.score, 80},       {record.kills, 58}};
    for (const auto& [number, y] : lines) {
        content().add(make<Label>(std::to_string(number), TextStyle{.color = kPopupTextColor}),
                      {.at = {180, y + kAboveEdge}, .anchor = {0, 0}});
    }
    addButton("btn_union_check_nor.png", {.at = {260, 10}, .anchor = {0.5f, 0}},
              slot(this, [] { make<UnionWarGuildRecordView>()->show(); }));
}

}  // namespace game
