/*
 * Builds a speech bubble and counts down its time on the screen. The constructor enlarges the
 * frame in steps until the text fits and centres the label in the scaled room. The owner calls
 * updateMessage() at each tick until it returns true. A plain bubble shows its text at once and
 * just waits, while a typed one also reveals its letters bit by bit and stays until the text is
 * complete.
 */
#include "social/chat/bubbles/ChatDialog.h"

#include <algorithm>
#include <cmath>

#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "engine/base/Characters.h"
#include "engine/base/Clock.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "social/ShownName.h"

namespace game {

namespace {

// The rectangle is the room for text inside the image at scale 1.
struct BubbleFrame {
    std::string_view image;
    Rect text;
};

const BubbleFrame kBubbleFrames[] = {
    {"ic_paopao_nor.png", {10, 26, 140, 68}}, {"paopao_1.png", {22, 36, 128, 88}}, {"paopao_2.png", {18, 26, 114, 82}},
    {"paopao_3.png", {16, 34, 130, 66}},      {"paopao_4.png", {44, 26, 102, 76}}, {"paopao_5.png", {38, 25, 140, 56}},
    {"paopao_6.png", {52, 32, 116, 70}},      {"paopao_7.png", {26, 43, 136, 68}}, {"paopao_8.png", {40, 76, 132, 100}},
};

// ChatDialogManager ticks every 0.05 seconds, so 80 ticks last about 4 seconds.
constexpr int kBubbleTicks = 80;
// Progress is counted in thirds of a letter. The start value of 12 thirds makes the constructor
// show 12 / 3 + 1 = 5 letters.
constexpr int kThirds = 3, kRevealedAtFirst = 4 * kThirds;
// Limits the size of a bubble, which must not cover the fight.
constexpr int kMostGrowths = 15;

// An image that is not in the table gets the room of the first entry, which is also the usual
// frame.
Rect textPlaceIn(std::string_view image) {
    const auto found = std::ranges::find(kBubbleFrames, image, &BubbleFrame::image);
    return (found == std::end(kBubbleFrames) ? kBubbleFrames : found)->text;
}

// Returns the scale of the frame at which the text fits into its room. The style gets the box for the text.
float growToFit(std::string_view text, Size room, TextStyle& style) {
    // The scale grows by 0.2 a step, up to 1 + 15 * 0.2 = 4, while the font size stays the same. A
    // room of 140 by 68 has grown to 196 by about 95 after two steps. At the last step the box
    // also gets a fixed height, so text that is still too long is held to the room.
    for (int growths = 0;; ++growths) {
        const float scale = 1 + 0.2f * static_cast<float>(growths);
        style.box = {std::round(room.width * scale), 0};
        if (Label::measure(text, style).height <= room.height * scale) return scale;
        if (growths == kMostGrowths) {
            style.box.height = room.height * scale;
            return scale;
        }
    }
}

}  // namespace

ChatDialog::ChatDialog(std::string_view text, ChatDialogType type, std::string_view frameImage, TextStyle font)
    : mText(firstCharacters(text, LongestShown::bubble)), mLetters(countCharacters(mText)), mType(type) {
    if (frameImage.empty()) frameImage = kBubbleFrames[0].image;
    const Rect place = textPlaceIn(frameImage);
    font.color = {0, 0, 0};
    // Has to run before the label is made, because it also writes the text box into the font
    // style.
    const float scale = growToFit(mText, place.size(), font);

    auto& frame = add(makeFrom<Sprite>("UI/Icon", frameImage), {.anchor = {0, 0}});
    frame.setScale(scale);
    mLabel = &add(make<Label>(mText, std::move(font)), {.at = place.centre() * scale, .anchor = {0.5f, 0.5f}});
    setSize(frame.boundingBox().size());
    setAnchor({0.5f, 0});
    if (type == ChatDialogType::typed) {
        mRevealed = kRevealedAtFirst;
        showLetters(mRevealed / kThirds + 1);
    }
}

void ChatDialog::standAt(Point point) {
    // If the window is 640 high, a bubble of height 100 stands at 540 at most.
    setPosition({point.x, std::min(point.y, kDesignSize.height - size().height)});
}

bool ChatDialog::updateMessage() {
    // Is true for the first time at call 81, because the counter is compared before it is raised.
    if (mType == ChatDialogType::plain) return mTicks++ >= kBubbleTicks;
    mRevealed += randomBetween(1, kThirds);
    const bool isComplete = mRevealed >= kThirds * mLetters;
    // The label changes on whole letters only. From 12 thirds, a step of 2 gives 14 and changes
    // nothing, and a further step of 1 gives 15 and shows 6 letters. Completion is checked as
    // well, since the last step may miss a multiple of three.
    if (isComplete || mRevealed % kThirds == 0) showLetters(mRevealed / kThirds + 1);
    return mTicks++ > kBubbleTicks && isComplete;
}

void ChatDialog::showLetters(int count) {
    mLabel->setText(_my_rtrim(firstCharacters(mText, count)));
}

}  // namespace game
