#include "ui/popups/HelpInfoPopView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"
#include "ui/widgets/ScrollTextView.h"

namespace game {

namespace {

constexpr PopupKind kClear{.dimmed = false};
constexpr float kTextWidth = 550, kHighestText = 500;
constexpr float kTitleHeight = 67, kMargin = 10;

}  // namespace

HelpInfoPopView::HelpInfoPopView(std::string_view image) : PopViewBase(kClear) {
    const ResPath images("UI/Help");
    const auto picture = make<Sprite>(image);
    centerConetentView(picture->size());
    content().add(picture, {.at = Point{}, .anchor = Point{}});
    addCloseItem();
}

HelpInfoPopView::HelpInfoPopView(std::string_view text, std::string_view titleImage, Color color, float fontSize)
    : PopViewBase(kClear) {
    const TextStyle style{.size = fontSize, .color = color, .box = {kTextWidth, 0}, .align = Align::left};
    const float textHeight = std::min(Label::measure(text, style).height, kHighestText);
    const Size size{600, textHeight + 30 + kTitleHeight};
    centerConetentView(size);
    ResPath images("UI/Common");
    images.pushResourcePath("UI/Help");
    const Size panel{size.width - 2 * kMargin, size.height - kTitleHeight - kMargin};
    content().add(make<NineSlice>("alarmview_bg.png", size), {.at = Point{}, .anchor = Point{}});
    content().add(make<NineSlice>("bg_ellipse_3.png", panel), {.at = Point{kMargin, kMargin}, .anchor = Point{}});
    content().add(make<Sprite>(titleImage), {.at = Point{size.width / 2, size.height - 25}});
    auto& box = content().add(make<ScrollTextView>(text, Size{kTextWidth, textHeight}, style), {.at = Point{25, 20}});
    box.setPriority(touchNumber() - 1);
    addCloseItem();
}

void HelpInfoPopView::addCloseItem() {
    const ResPath images("UI/Common");
    const Size size = content().size();
    content()
        .add(make<Menu>(touchNumber() - 1))
        .addItem("btn_back_normal_nor.png", {.at = Point{size.width - 5, size.height - 5}, .anchor = Point{1, 1}},
                 slot<&PopViewBase::dismiss>(this));
}

}  // namespace game
