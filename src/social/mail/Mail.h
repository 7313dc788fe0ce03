#pragma once

#include <string>

#include "items/model/PackageProp.h"

namespace game {

// A mail that has been received or sent, or is about to be. Its texts are another player's: anything may stand in them.
struct Mail : Object {
    bool isFromSystem() const { return counterpartId <= 0; }
    bool isPaid() const { return price > 0; }
    bool hasAttachment() const { return !attachments.empty(); }

    int mailId = 0;
    // The sender of a received mail, else the receiver. In a new one the id is 0 unless he is a friend.
    int counterpartId = 0;
    std::string counterpartName;
    std::string title, content;
    std::string surplusTime;  // until the server deletes it, in its words
    bool isRead = false;
    Slots attachments;  // of a new mail: places in the bag
    int price = 0;      // the diamonds that taking them costs
    // The server holds items for it that this client cannot read: they can't be shown or taken, but can be lost.
    bool hasUnknownItems = false;
};

}  // namespace game
