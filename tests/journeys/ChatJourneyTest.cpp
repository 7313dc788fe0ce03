/*
 * Sends a public line, a private one and a voice message through the chat window, and checks what
 * comes back from the test server and what reaches the device.
 */
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using ChatJourneyTest = PlayTest;

TEST_F(ChatJourneyTest, APlayerTalksToTheRoomAndGetsAPrivateAnswer) {
    constexpr Point kTextBox{900, 45}, kNameBox{600, 370};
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
    // The line break at the end sends the text, without the send button.
    type("Hello Mai\n");
    await("Hello! Nice to hear from you.");

    tap(kBack);
    EXPECT_FALSE(find("btn_chat_send_nor.png"));
    EXPECT_TRUE(find("Hello Mai")) << "the panel has the lines, too";
}

TEST_F(ChatJourneyTest, APlayerSendsAVoiceMessageAndListensToIt) {
    logIn();
    tap("btn_chat_home_nor.png");
    const Point button = find("record_btn_nor.png")->windowBox().centre();
    press(button);
    // Held for a little over two seconds, the recording is shown as 2''.
    run(2.1f);
    lift(button);
    await("2''");

    tap("audio_msg_label_nor.png");
    ASSERT_TRUE(runUntil([&] { return !find("audio_downloading_ani.png"); }));
    const std::string command = device.takeCalls("excuteAudioCommand").back();
    ASSERT_TRUE(command.starts_with("0, "));
    // The command is "0, " followed by a path, so the path starts at the fourth character. The
    // file must equal the sample of two seconds.
    EXPECT_TRUE(Files::readPath(command.substr(3)) == sampleRecording(2));
    // The label is still lit after 1.5 seconds and dark after 2.2, when the two seconds of sound
    // are over.
    run(1.5f);
    EXPECT_TRUE(find("audio_msg_label_high.png"));
    run(0.7f);
    EXPECT_FALSE(find("audio_msg_label_high.png"));
}

}  // namespace
}  // namespace game
