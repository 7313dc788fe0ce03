/*
 * Lays out the choices as rows in a scrolling list, on a panel that grows with them up to seven
 * rows. The constructor ticks the chosen row and claims the touches; after that, onSelect passes a
 * new choice to the subclass through wear and then informs the owner and the observers. A touch
 * outside is handled in touchBegan.
 */
#include "social/profile/Picker.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/base/Notifications.h"
#include "engine/scene/NineSlice.h"
#include "social/profile/SetTitleViewItem.h"

namespace game {

namespace {

constexpr std::size_t kMostPickerRows = 7;
constexpr float kPickerMargin = 10;

float bottomOfPickerRow(std::size_t row) {
    // Row 0 starts at the margin of 10. Called with the number of rows, it gives the upper edge of
    // the last one, which sizeForPickerRows uses.
    return kPickerMargin + SetTitleViewItem::kSize.height * static_cast<float>(row);
}

Size sizeForPickerRows(std::size_t rows) {
    return {SetTitleViewItem::kSize.width, bottomOfPickerRow(rows) + kPickerMargin};
}

}  // namespace

Picker::Picker(const std::vector<Choice>& choices, int chosen, const char* notification) : mNotification(notification) {
    setSize(sizeForPickerRows(std::min(choices.size(), kMostPickerRows)));
    add(makeFrom<NineSlice>("UI/Common", "common_pop_bg.png", size()), {.anchor = {0, 0}});
    mList = &add(make<ScrollView>(size()));
    // The content has room for all choices, the panel for seven at most: with ten, three lie
    // outside and scrolling is turned on.
    mList->content().setSize(sizeForPickerRows(choices.size()));
    mList->setOffset(mList->start());
    mList->setScrollable(choices.size() > kMostPickerRows);
    for (std::size_t i = 0; i < choices.size(); ++i) {
        const auto& [text, id, state] = choices[i];
        if (state == Choice::State::leftOut) continue;
        auto& row = mList->content().add(make<SetTitleViewItem>(text, slot<&Picker::onSelect>(this)),
                                         {.at = {0, bottomOfPickerRow(i)}, .tag = id});
        mRows.push_back(&row);
        // A disabled row is not ticked even if it is the chosen one, and mChosen then stays -1.
        if (state == Choice::State::disabled) {
            row.disable();
        } else if (id == chosen) {
            row.setCheck(true);
            mChosen = id;
        }
    }
    // Stands at the end because it also sets the priority of the rows, which must be in mRows by
    // then.
    setViewTouchPriority(-1000);
}

void Picker::setViewTouchPriority(int priority) {
    takeTouches(priority, true);
    // One lower than the panel, so that the list and its rows get a touch first: at -1000 for the
    // panel they have -1001.
    mList->takeTouches(priority - 1);
    for (SetTitleViewItem* row : mRows) row->takeTouches(priority - 1, false);
}

bool Picker::touchBegan(const Touch& touch) {
    if (covers(touch.now)) return true;
    remove();
    return false;
}

void Picker::onSelect(SetTitleViewItem& row) {
    if (row.tag() == mChosen) return;
    if (mChosen != -1) {
        for (SetTitleViewItem* other : mRows) other->setCheck(other->tag() == row.tag());
    }
    mChosen = row.tag();
    // Must come before the callback and the notification, since those who receive them may read
    // the choice from the own player's record.
    wear(mChosen);
    onChanged();
    post(mNotification);
}

}  // namespace game
