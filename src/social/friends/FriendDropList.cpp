/*
 * Lists the friends as they stand at construction and writes the chosen one's name into a text
 * box.
 */
#include "social/friends/FriendDropList.h"

#include "engine/input/TextField.h"
#include "social/ShownName.h"
#include "social/friends/FriendControl.h"

namespace game {

FriendDropList::FriendDropList(TextField& nameBox, const FriendListOptions& options)
    : TextDropList({}, options.touchNumber), mNameBox(&nameBox) {
    onSelect(slot<&FriendDropList::chooseFriend>(this));
    std::vector<Row> rows;
    for (const Friend& contact : FriendControl::shared().friends()) {
        mNames.push_back(contact.name);
        rows.push_back(
            {shownName(contact.name), options.marksVips && contact.isVip() ? options.vipColor : kShopTextColor});
    }
    initList(options.visibleRows, options.rowSize, std::move(rows), options.look);
    setVisible(false);
}

void FriendDropList::chooseFriend(int row) {
    // Row n belongs to mNames[n], because the constructor fills both in one loop. The box gets
    // this full name, not the text from shownName.
    mNameBox->setText(mNames[static_cast<std::size_t>(row)]);
    setVisible(false);
}

}  // namespace game
