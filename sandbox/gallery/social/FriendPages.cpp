/*
 * Stages the list of friends, the dialogs for adding and blocking, and the requests of other
 * players. The two request pages make no view: they deliver a reply and leave the rest to the
 * client.
 */
#include "sandbox/gallery/GamePage.h"
#include "social/friends/AddFriendView.h"
#include "social/friends/FriendControl.h"
#include "social/friends/OptionDialogView.h"

namespace game {
namespace {

const GamePage friendsPage("friends", [](Scene&, GameServer&) { FriendControl::shared().showFriendListView(); });

const GamePage oddFriends("friends with odd names", [](Scene&, GameServer& server) {
    // Accents, markup and format signs, an emoji followed by a cut-off UTF-8 sequence, a line
    // break, and a name of 10,000 letters.
    const std::string names[] = {"Nguyễn Thị Phương", "<6%s/s%n>", "\xF0\x9F\x98\x80 \xE1\x80", "Two\nlines",
                                 std::string(10000, 'W')};
    // The count goes ahead of the records; taking it from the array keeps it equal to the turns of
    // the loop.
    Reply list{6502, i16(std::size(names))};
    // The level doubles as the id and drives the flags. It runs 100, 77, 54, 31, 8, so level > 60
    // holds for the first two and level > 20 for all but the last.
    for (int level = 100; const std::string& name : names) {
        list.add(level, name, i8(level % 2), i16(level), i8(1), i8(level > 60), 0, i8(level > 20));
        list.add(i8(3), 0, i8(0), i8(0), 0);
        level -= 23;
    }
    deliver(server, list);
    FriendControl::shared().showFriendListView();
});

const GamePage addFriendPage("add a friend", [](Scene&, GameServer&) { make<AddFriendView>()->show(); });

const GamePage blockPage("block a player",
                         [](Scene&, GameServer&) { make<AddFriendView>(EPlayerRelationType::blacklist)->show(); });

const GamePage friendRequest("friend request", [](Scene&, GameServer& server) {
    deliver(server, Reply{6504, 2007, "Nam"});
});

const GamePage apprenticeRequest("apprentice request", [](Scene&, GameServer& server) {
    deliver(server, Reply{6515, 2002, "Linh", i8(1), 77});
});

const GamePage playerOptions("player options", [](Scene&, GameServer&) {
    using enum PlayerOption;
    const PlayerOptions all{profile, addFriend, addTemporary, mail,           privateChat,      block,
                            remove,  kickOut,   takeMaster,   takeApprentice, endApprenticeship};
    make<OptionDialogView>(Hero{2002, "Linh"}, all, Point{550, 130})->show();
});

}  // namespace
}  // namespace game
