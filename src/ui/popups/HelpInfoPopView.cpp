#include "ui/popups/HelpInfoPopView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/scene/NineSlice.h"
#include "ui/widgets/ScrollTextView.h"

namespace game {

namespace {

constexpr PopupKind kClear{.dimmed = false};
constexpr float kTextWidth = 550, kHighestText = 500;
constexpr float kHeader = 67, kBelowText = 20, kAboveText = 10, kMargin = 10;

Ref<Sprite> helpPicture(std::string_view file) {
    const ResPath images("UI/Help");
    return make<Sprite>(file);
}

float shownHeight(std::string_view text, float fontSize) {
    const TextStyle style{.size = fontSize, .box = {kTextWidth, 0}, .align = Align::left};
    return std::min(Label::measure(text, style).height, kHighestText);
}

}  // namespace

HelpInfoPopView::HelpInfoPopView(std::string_view image)
    : FramedPopup({.size = helpPicture(image)->size(), .picture = {}}, kClear) {
    content().add(helpPicture(image), {.at = {0, 0}, .anchor = {0, 0}});
}

HelpInfoPopView::HelpInfoPopView(std::string_view text, std::string_view titleImage, Color color, float fontSize)
    : FramedPopup({.size = {600, shownHeight(text, fontSize) + kBelowText + kAboveText + kHeader}}, kClear) {
    const ResPath images("UI/Common");
    const auto [width, height] = content().size();
    const Size panel{width - 2 * kMargin, height - kHeader - kMargin};
    const Size box{kTextWidth, height - kBelowText - kAboveText - kHeader};
    content().add(make<NineSlice>("bg_ellipse_3.png", panel), {.at = {kMargin, kMargin}, .anchor = {0, 0}});
    content().add(helpPicture(titleImage), {.at = {width / 2, height - 25}});
    content()
        .add(make<ScrollTextView>(text, box, TextStyle{.size = fontSize, .color = color, .align = Align::left}),
             {.at = {25, kBelowText}})
        .setPriority(touchNumber() - 1);
}

}  // namespace game
