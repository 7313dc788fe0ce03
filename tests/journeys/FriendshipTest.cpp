#include "social/friends/FriendControl.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using FriendshipTest = PlayTest;

TEST_F(FriendshipTest, APlayerMakesAFriendAndTakesHimAsHisMaster) {
    logIn();
    tapMenu(EMenuType::community);
    tap("btn_menu_community_nor.png");  // the button of the same look that has opened above the menu
    await("Linh");
    tap("btn_add_friends_nor.png");
    tap(Point{640, 352});
    type("Thuy\n");
    tap("btn_add_friends_nor.png");
    await("Thuy");

    tap("Thuy");
    tap("Take as master");
    ASSERT_TRUE(waitFor([] { return FriendControl::shared().contacts(ContactList::masters).size() == 2; }));
    tap("btn_relationship_nor.png");
    EXPECT_TRUE(find("Thuy"));
    EXPECT_FALSE(find("Linh"));
}

}  // namespace
}  // namespace game
