/*
 * Works the bag lock as a player does, by tapping the panel's buttons and typing into the password
 * dialog, and checks the lock's state, the hints and the requests. The helper fillIn needs the
 * dialog on top of the popups; use also taps the button that opens it and waits for the server's
 * answers. Refused input is tried with fillIn alone, since no answer is due.
 */
#include "bag/lock/BagLock.h"

#include "bag/PackManage.h"
#include "bag/lock/SafetyLockView.h"
#include "bag/lock/SafetyPasswordView.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "tests/bag/BagTest.h"
#include "tests/support/LogRecord.h"

namespace game {
namespace {

class BagLockTest : public BagTest {
  protected:
    // Null when no popup is open or the one on top is of another kind.
    static SafetyPasswordView* dialog() {
        return dynamic_cast<SafetyPasswordView*>(PopViewManager::shared().getCurPopView());
    }
    // Types the entries into the dialog's fields, from the top, and confirms.
    void fillIn(const std::vector<std::string>& entries) {
        ASSERT_TRUE(dialog());
        auto entry = entries.begin();
        // Three parents up from the picture of the OK button is the node that holds the input
        // fields. Its other children are skipped.
        for (const auto& part : find("btn_popview_ok_nor.png")->parent()->parent()->parent()->children()) {
            if (!dynamic_cast<EditBox*>(part.get())) continue;
            // A dialog with more fields than entries fails here instead of reading past the last
            // entry.
            ASSERT_NE(entry, entries.end());
            tap(*part);
            type(*entry++);
        }
        tap("btn_popview_ok_nor.png");
    }
    void use(std::string_view button, const std::vector<std::string>& entries) {
        tap(button);
        fillIn(entries);
        awaitAnswers();
    }
};

TEST_F(BagLockTest, ThePanelSetsOpensChangesAndRemovesTheLockWithoutLoggingAPassword) {
    const LogRecord log;
    make<SafetyLockView>()->show();
    EXPECT_TRUE(find("btn_unlock_dis.png") && find("btn_modifypw_dis.png"));

    use("btn_lockpwset_nor.png", {"secret-1", "secret-1"});
    EXPECT_EQ(bag().lockState(), BagLockState::locked);
    use("btn_unlock_nor.png", {"secret-1"});
    EXPECT_EQ(bag().lockState(), BagLockState::open);
    EXPECT_TRUE(find("btn_unlock_dis.png"));
    // Changing the password needs the old one first, and it locks the bag that was open.
    use("btn_modifypw_nor.png", {"secret-1", "secret-2", "secret-2"});
    EXPECT_EQ(bag().lockState(), BagLockState::locked);
    use("btn_deletepw_nor.png", {"secret-2"});
    EXPECT_EQ(bag().lockState(), BagLockState::noPassword);
    EXPECT_TRUE(find("btn_lockpwset_nor.png"));

    // An empty log would pass the next check without proving anything.
    EXPECT_NE(log.lines(), "");
    EXPECT_FALSE(log.tells("secret"));
}

TEST_F(BagLockTest, BadInputGetsAHintAndSendsNothing) {
    using enum SafetyPwdType;
    const std::string tooShort = fill(text("TXT_LOGIN_WARN_PWD_LENGTH_ERROR"), {{"/s", 6}});
    // The new password's length is tested before the two entries are compared, and only on the
    // first of them: the second case passes with six bytes although its repetition has four. The
    // old password needs only to be there, so "1" will do.
    const std::tuple<SafetyPwdType, std::vector<std::string>, std::string> cases[] = {
        {set, {"12345", "other"}, tooShort},
        {set, {"ẨẨ", "ẨA"}, text("TXT_LOGIN_INPUTPWD_DIFFERENT")},  // six bytes
        {enter, {""}, text("TXT_MENU_ROOMPWD_INPUTTIP")},
        {modify, {"", "1", "2"}, text("TXT_LOGIN_WARN_INPUT_OR_PWD")},
        {modify, {"123456", "12345", "12345"}, tooShort},
        {modify, {"1", "123456", "123457"}, text("TXT_LOGIN_INPUTPWD_DIFFERENT")},
        {remove, {""}, text("TXT_MENU_ROOMPWD_INPUTTIP")}};
    for (const auto& [task, entries, hint] : cases) {
        const auto asked = make<SafetyPasswordView>(task);
        asked->show();
        fillIn(entries);
        // This has to be asked before takeHint, which closes all popups and so clears the way for
        // the next case.
        EXPECT_TRUE(asked->isOnStage());
        EXPECT_TRUE(takeHint(hint)) << hint;
    }
    for (const int request : {8550, 8551, 8553, 8554}) EXPECT_TRUE(received(request).empty());
}

TEST_F(BagLockTest, OnlyALockedBagOrTheServerAsksForThePassword) {
    receive(Reply{8552, i16(2)});
    // A locked bag brings up the dialog in place of request 22.
    sendEnterMall();
    EXPECT_TRUE(dialog());
    EXPECT_TRUE(received(22).empty());
    tap("btn_back_normal_nor.png");

    receive(Reply{8552, i16(1)});
    sendEnterMall();
    EXPECT_FALSE(dialog());
    // Exactly one request also means that the one held back earlier isn't sent later.
    ASSERT_EQ(received(22).size(), 1u);
    EXPECT_EQ(received(22)[0].readShort(), 5);

    // Here the server asks by itself, and the dialog comes although the bag is open.
    receive(Reply{8555});
    fillIn({"open up"});
    EXPECT_EQ(received(8553).at(0).readString(), "open up");
}

}  // namespace
}  // namespace game
