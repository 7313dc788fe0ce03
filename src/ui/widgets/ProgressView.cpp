#include "ui/widgets/ProgressView.h"

#include <fmt/format.h>

#include <algorithm>

namespace game {

ProgressView::ProgressView(std::string_view background, std::string_view bar, const std::optional<TextStyle>& text)
    : mBar(add(make<Sprite>(bar), {.anchor = {0, 0.5f}})), mWhole(mBar.part()) {
    auto& ground = add(make<Sprite>(background), {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
    setSize(ground.hasPicture() ? ground.size() : mBar.size());
    mBar.setPosition({(size().width - mBar.size().width) / 2, size().height / 2});
    if (text) mLabel = &add(make<Label>("", *text), {.at = {size().width / 2, size().height / 2}});
    refresh();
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
    setTextMode(Text::fixed);
}

void ProgressView::refresh() {
    const float share = mMaximum == 0 ? 0 : static_cast<float>(mValue) / static_cast<float>(mMaximum);
    mBar.showPart({mWhole.origin(), {mWhole.width * std::clamp(share, 0.0f, 1.0f), mWhole.height}});
    if (!mLabel) return;
    switch (mTextMode) {
        case Text::numbers:
            return mLabel->setText(fmt::format("{}/{}", mValue, mMaximum));
        case Text::fixed:
            return mLabel->setText(mFixedText);
        case Text::percentage:
            return mLabel->setText(fmt::format("{:.2f}%", 100 * std::min(share, 1.0f)));
    }
}

}  // namespace game
