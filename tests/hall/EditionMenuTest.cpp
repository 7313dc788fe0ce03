/*
 * Checks the system menu and the rating view of one edition by the calls they make to the device
 * and the requests they send. The menu takes its extra entries from the static offers, which the
 * test fills before it shows the menu panel. Calls to the device are recorded and taken out one
 * kind at a time, so each check sees only what came since the last.
 */
#include "hall/MenuView.h"
#include "login/editions/ZeqViews.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class EditionMenuTest : public GameTest {
  protected:
    using Texts = std::vector<std::string>;

    // The offers are static and outlive a test, so they are emptied here or the next test would
    // start with this edition's menu.
    ~EditionMenuTest() override { MenuView::systemMenuOffers = {}; }

    void choose(std::string_view button) {
        // The menu is opened anew for each choice, which works only because the choice before has
        // closed it.
        tap("btn_menu_setting_nor.png");
        tap(button);
    }
};

TEST_F(EditionMenuTest, AnEditionBringsItsOwnSettingsForumAndHelp) {
    MenuView::systemMenuOffers = {.openSettings = [] { make<GameSettingCtrlZEQ>()->show(); },
                                  .hasForum = true,
                                  .hasHelpCentre = true,
                                  .hasCloseButton = true};
    MenuView::shared().showMenuPanel();
    choose("btn_close_menu_nor.png");
    EXPECT_FALSE(find("btn_set_nor.png"));
    choose("btn_forum_nor.png");
    EXPECT_EQ(device.takeCalls("receiveJNICallOpenForums").size(), 1u);

    choose("btn_help_center_nor.png");
    tap("privacy-policy_nor.png");
    EXPECT_EQ(device.takeCalls("receiveJNICallVisitWeb"), Texts{"zeqPrivacyPolicy"});
    tap("email_nor.png");
    tap("Game-Bug.png");
    EXPECT_EQ(device.takeCalls("receiveJNICallSendEmailToZEQ"), Texts{"Gale Lob Game Bug, 1.0"});
    // A tap at a bare point rather than a button, to get out of the help views before the menu is
    // used again.
    tap(Point{100, 600});

    // The settings view asks the device whether the account is bound, so the result has to be in
    // place before the view opens. A bound account gets no link button.
    device.setResult("receiveJNICallGetCurrentAccountIsBinding", "true");
    choose("btn_set_nor.png");
    EXPECT_FALSE(find("setting_btn_link.png"));
    tap("setting_btn_switch.png");
    EXPECT_TRUE(find("Guest Login"));
}

TEST_F(EditionMenuTest, OnlyALastingAnswerToTheRatingIsToldToTheServer) {
    for (const char* button : {"assess_btn_next.png", "assess_btn_never.png", "assess_btn_now.png"}) {
        // Shown twice but answered once: if the second call stacked another view, the button would
        // still be found after the tap.
        for (int i = 0; i < 2; ++i) ZEQAssessView::showAssessView();
        tap(button);
        EXPECT_FALSE(find(button));
    }
    // Three answers give two requests, because putting the rating off is not reported. Only one of
    // the three opens the market.
    EXPECT_EQ(received(8064).size(), 2u);
    EXPECT_EQ(device.takeCalls("receiveJNICallGotoMarket").size(), 1u);
}

}  // namespace
}  // namespace game
