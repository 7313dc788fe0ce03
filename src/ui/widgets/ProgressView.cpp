/*
 * Draws a bar over a background, with an optional text in the middle. The setters store their
 * value and lead to refresh(), which works out bar and text together from the stored values, so
 * they can be called in any order.
 */
#include "ui/widgets/ProgressView.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/Sprite.h"

namespace game {

ProgressView::ProgressView(std::string_view background, std::string_view bar, const std::optional<TextStyle>& text)
    : mBar(add(make<ProgressBar>(bar))) {
    auto& ground = add(make<Sprite>(background), {.order = -1});
    // Without a background picture the bar decides the size, from which the middle is then taken.
    setSize(ground.hasPicture() ? ground.size() : mBar.size());
    const Point middle{size().width / 2, size().height / 2};
    ground.setPosition(middle);
    mBar.setPosition(middle);
    if (text) mLabel = &add(make<Label>("", *text), {.at = middle});
    refresh();
}

ProgressView::ProgressView(std::string_view background, std::string_view bar, Text mode)
    : ProgressView(background, bar, TextStyle{.size = 16}) {
    setTextMode(mode);
}

void ProgressView::setMaxValue(int value) {
    mMaximum = value;
    refresh();
}

void ProgressView::setCurValue(int value) {
    mValue = value;
    refresh();
}

void ProgressView::setTextMode(Text mode) {
    mTextMode = mode;
    refresh();
}

void ProgressView::setDisplayText(std::string_view text) {
    mFixedText = text;
    // Refreshes as well, so the text has to be stored before.
    setTextMode(Text::fixed);
}

void ProgressView::refresh() {
    // A maximum of 0 counts as an empty bar and avoids a division by zero.
    const float percent = mMaximum == 0 ? 0 : 100 * static_cast<float>(mValue) / static_cast<float>(mMaximum);
    mBar.setPercent(percent);
    // The bar is already up to date here, so a view without a text needs nothing more.
    if (!mLabel) return;
    switch (mTextMode) {
        case Text::numbers:
            // The numbers are shown as they are, even beyond the maximum, as in 150/100.
            return mLabel->setText(fmt::format("{}/{}", mValue, mMaximum));
        case Text::fixed:
            return mLabel->setText(mFixedText);
        case Text::percentage:
            // Only the text is capped here: 1 of 3 gives 33.33%, and 150 of 100 gives 100.00%.
            return mLabel->setText(fmt::format("{:.2f}%", std::min(percent, 100.0f)));
    }
}

}  // namespace game
