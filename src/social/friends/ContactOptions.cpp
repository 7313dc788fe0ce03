/*
 * Chooses the menu for a contact from the list where he stands, and among friends and masters also
 * from level limits that the server sets.
 */
#include "social/friends/ContactOptions.h"

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"

namespace game {

namespace {

bool hasReached(int level, std::string_view serverSwitch) {
    return level >= toInt(ServerSwitches::getValueByKey(serverSwitch));
}

bool hasFinishedLearning(int level) {
    return hasReached(level, "END_MASTER_LEVEL");
}

// With limits of, say, 30 to teach, 10 to begin and 25 to end, a master of level 30 may take an
// apprentice of 10 to 24; at 25 learning is over.
bool canTeach(int masterLevel, int apprenticeLevel) {
    return hasReached(masterLevel, "ACCEPT_APPRENTICE_LEVEL") &&
           hasReached(apprenticeLevel, "TAKE_MASTER_BEGIN_LEVEL") && !hasFinishedLearning(apprenticeLevel);
}

}  // namespace

PlayerOptions contactOptions(ContactList list, int level) {
    using enum PlayerOption;
    const int ownLevel = ownPlayer().level;
    switch (list) {
        case ContactList::blacklist:
            return {profile, addFriend, addTemporary, remove};
        case ContactList::temporary:
            return {profile, addFriend, mail, privateChat, block, remove};
        case ContactList::friends:
            // Were both tests true, takeMaster would win, because it is asked first.
            if (canTeach(level, ownLevel)) return {profile, takeMaster, mail, privateChat, block, remove};
            if (canTeach(ownLevel, level)) return {profile, takeApprentice, mail, privateChat, block, remove};
            return {profile, mail, privateChat, block, remove};
        case ContactList::masters:
            // After the end of learning the menu no longer offers to leave a master; before it,
            // the menu is the one for apprentices.
            if (hasFinishedLearning(ownLevel)) return {profile, mail, privateChat};
            [[fallthrough]];
        case ContactList::apprentices:
            return {profile, endApprenticeship, mail, privateChat};
        case ContactList::partners:
            return {profile, mail, privateChat};
        default:
            return {profile, addFriend, addTemporary, mail, privateChat, block};
    }
}

}  // namespace game
