/*
 * Shows help either as a lone picture, which is then the frame itself, or as a text or picture
 * inside a frame. For the framed kind, the public constructors first make a node of the help and
 * hand it, with its greatest visible height, to the private constructor. That one fits the frame
 * around the node and puts the node in a vertical scroll view. Neither kind dims the screen.
 */
#include "ui/popups/HelpInfoPopView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"

namespace game {

namespace {

constexpr PopupKind kClear{.dimmed = false};
constexpr std::string_view kFolder = "UI/Help";
constexpr float kHighestText = 500, kHighestPicture = 520;
// What the frame adds to the help in it.
constexpr Size kBorder{50, 97};

Ref<Node> helpText(std::string_view text, Color color, float fontSize) {
    // The box fixes the width only: the height follows from the text, and the frame's height from
    // that.
    return make<Label>(text, TextStyle{.size = fontSize, .color = color, .box = {550, 0}, .align = Align::left});
}

}  // namespace

HelpInfoPopView::HelpInfoPopView(std::string_view image)
    : FramedPopup({.picture = image, .folders = {kFolder}}, kClear) {}

HelpInfoPopView::HelpInfoPopView(std::string_view image, std::string_view titleImage)
    : HelpInfoPopView(makeFrom<Sprite>(kFolder, image), kHighestPicture, titleImage) {}

HelpInfoPopView::HelpInfoPopView(std::string_view text, std::string_view titleImage, Color color, float fontSize)
    : HelpInfoPopView(helpText(text, color, fontSize), kHighestText, titleImage) {}

HelpInfoPopView::HelpInfoPopView(const Ref<Node>& help, float highest, std::string_view titleImage)
    : FramedPopup(
          {.size = {help->size().width + kBorder.width, std::min(help->size().height, highest) + kBorder.height},
           .title = titleImage,
           .folders = {kFolder}},
          kClear) {
    const auto [width, height] = content().size();
    if (title()) {
        title()->setAnchor({0.5f, 0.5f});
        title()->setPosition({width / 2, height - 25});
    }
    // Leaves 10 points at the sides and below, and 67 above for the title.
    content().add(makeFrom<NineSlice>("UI/Common", "bg_ellipse_3.png", Size{width - 20, height - 77}),
                  {.at = {10, 10}, .anchor = {0, 0}});
    // Taking the border off again gives the capped height: a text 800 high gets a frame of 597 and
    // a view of 500.
    auto& view =
        content().add(make<ScrollView>(Size{help->size().width, height - kBorder.height}, Direction::vertical, help),
                      {.at = {25, 20}});
    view.setOffset(view.start());
    view.setScrollable(help->size().height > highest);
}

void HelpInfoPopView::showRules(std::string_view key, std::string_view titleImage) {
    make<HelpInfoPopView>(fill(text(key), {{"\\n", "\n"}}), titleImage, Color{248, 224, 228}, 24.0f)->show();
}

}  // namespace game
