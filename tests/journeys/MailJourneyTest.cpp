/*
 * Takes an attachment out of a mail, replies with an item from the bag and looks the reply up
 * among the sent mails. The server's record tells whether the glasses arrived and the hat left.
 */
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using MailJourneyTest = PlayTest;

TEST_F(MailJourneyTest, HeTakesGlassesOutOfAMailAndAnswersWithAHatFromHisBag) {
    constexpr Point kTitle{280, 530}, kText{238, 366}, kAttachment{62, 180};
    ServerPlayer& sent = gameServer().player;
    sent.equipment = {{0, {sample::kWitchHat}}};
    logIn();

    tapMenu(EMenuType::mail);
    await("Thank you for the rescue");
    tap("Thank you for the rescue");
    tap(text("TXT_MAIL_COLLECTACESSORY"));
    awaitHint("TXT_MAIL_HINT_SUCCESSTAKE");
    EXPECT_TRUE(sent.positionOf(sample::kHeartGlasses));

    tap("Thank you for the rescue");
    // The opened mail no longer shows the glasses. They appear again in the reply, among the
    // things that can be attached.
    EXPECT_FALSE(find("heart_glasses.png"));
    tap(text("TXT_MAIL_RESTORE"));
    EXPECT_TRUE(find("heart_glasses.png"));
    tap(kTitle);
    type("A hat in return");
    tap(kText);
    type("See you at the lighthouse!");
    ASSERT_TRUE(find("witch_hat.png"));
    const Point hat = find("witch_hat.png")->windowBox().centre();
    press(hat);
    // A short move to the left comes first, then the jump to the attachment field, before the
    // finger lifts.
    move(hat - Point{20, 0});
    move(kAttachment);
    lift(kAttachment);
    tap("btn_send_nor.png");
    awaitHint("TXT_MAIL_HINT_SUCCESS");
    EXPECT_FALSE(sent.positionOf(sample::kWitchHat));

    tap(text("TXT_MAIL_YIFA"));
    await("A hat in return");
    tap(text("TXT_MAIL_COMPOSEMAIL"));
    // A new mail no longer offers the hat, since it has been sent.
    EXPECT_FALSE(find("witch_hat.png"));
}

}  // namespace
}  // namespace game
