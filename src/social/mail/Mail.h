#pragma once

#include <string>

#include "items/model/PackageProp.h"

namespace game {

// A mail that was received or sent, or that the player is about to send. Other players wrote the texts of received
// mails: anything may stand in them.
struct Mail : Object {
    bool isFromSystem() const { return counterpartId <= 0; }
    bool isPaid() const { return price > 0; }
    bool hasAttachment() const { return !attachments.empty(); }

    int mailId = 0;
    // The sender of a received mail, or the receiver of any other. In a new mail the id is 0 unless the receiver is a
    // friend.
    int counterpartId = 0;
    std::string counterpartName;
    std::string title, content;
    std::string surplusTime;  // until the server deletes the mail, in the server's words
    bool isRead = false;
    Slots attachments;  // in a new mail: the item's place in the bag
    int price = 0;      // in diamonds, for taking the attachments
    // The mail holds items that this client cannot read: they can't be shown or taken, but are lost with the mail.
    bool hasUnknownItems = false;
};

}  // namespace game
