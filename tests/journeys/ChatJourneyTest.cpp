#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using ChatJourneyTest = PlayTest;

TEST_F(ChatJourneyTest, APlayerTalksToTheRoomAndGetsAPrivateAnswer) {
    constexpr Point kTextBox{900, 57}, kNameBox{600, 370};
    logIn();
    tap("btn_chat_home_nor.png");
    tap(kTextBox);
    type("Good morning!");
    tap("btn_chat_send_nor.png");
    await("Good morning!");

    tap("btn_chat_chanel_nor.png");
    tap("Private");
    tap(kNameBox);
    type("Mai");
    tap("Confirm");
    tap("txt_private_nor.png");
    tap(kTextBox);
    type("Hello Mai\n");
    await("Hello! Nice to hear from you.");

    tap("ic_back_big_nor.png");
    EXPECT_FALSE(find("btn_chat_send_nor.png"));
    EXPECT_TRUE(find("Hello Mai")) << "the panel has the lines, too";
}

}  // namespace
}  // namespace game
