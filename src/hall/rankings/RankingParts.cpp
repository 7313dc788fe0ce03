#include "hall/rankings/RankingParts.h"

#include "core/Colors.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "social/ShownName.h"
#include "ui/Layout.h"

namespace game {

Color colorOfCupPlace(int place) {
    return place <= 10 ? kLeaderColor : kPopupTextColor;
}

const std::string& maskedName() {
    return text("TXT_PVPRANK_GERENPAIWEI_01");
}

std::string updateTimeText(int seconds) {
    // Only the length of this prefix counts, so it fits any year of four digits: "2031-03-05
    // 09:07" is also shown as "03-05 09:07".
    constexpr std::string_view kYear = "2024-";
    return seconds == 0 ? "" : Utils::localTimeWithGMT_DateAndTime(seconds).substr(kYear.size());
}

ColumnLabel::ColumnLabel(std::string_view text, float widest, TextStyle style)
    : Label({}, std::move(style)), mWidest(widest) {
    show(text);
}

void ColumnLabel::show(std::string_view text) {
    setText(firstLine(text, LongestShown::line));
    shrinkToWidth(*this, mWidest);
}

SceneQueue::SceneQueue(const char* queue) : QueueKeeper(queue, {.posts = false}) {
    NetWork::shared().deleteAllUnitForBuf(queue);
}

}  // namespace game
