/*
 * Drives the dialogs for changing name and password, binding a mail address and entering a gift
 * code. Each test opens a dialog, types into its boxes from the top and taps a button, then
 * compares the fields that reached the server and the account that is stored. The fixture saves a
 * known account first, so a change to it can be told from no change.
 */
#include "actors/players/PlayerManage.h"
#include "core/GameData.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "login/account/ChangeUserPwdView.h"
#include "login/account/InputChangeCodeView.h"
#include "login/account/MailBindDialog.h"
#include "tests/support/GameTest.h"
#include "tests/support/LogRecord.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class AccountDialogsTest : public GameTest {
  protected:
    using Mode = ChangeUserPwdView::Mode;
    using Texts = std::vector<std::string>;
    static constexpr const char* kOk = "btn_popview_ok_nor.png";

    AccountDialogsTest() { saveAccount({"TRIAL01", "before"}); }

    template <class Dialog, class... Args>
    void open(const Texts& entries, Args... args) {
        PopViewManager::shared().dismissAllPopView();
        const auto dialog = make<Dialog>(args...);
        dialog->show();
        // The reference is weak and the local owner ends with this method, so mDialog turns empty
        // once the dialog has closed.
        mDialog = dialog.get();
        typeInto(*dialog, entries);
    }
    // Fills the boxes from the top one down.
    void typeInto(const Node& dialog, const Texts& entries) {
        std::vector<const Node*> boxes;
        collectBoxes(dialog, boxes);
        for (std::size_t i = 0; i < entries.size(); ++i) {
            // Fewer entries leave the lower boxes untouched, while too many make at() throw.
            // Typing adds to what a box already holds.
            tap(*boxes.at(i));
            type(entries[i] + "\n");
        }
    }
    static void collectBoxes(const Node& node, std::vector<const Node*>& boxes) {
        // Visits a node before its children and the children in their order, so the boxes must
        // have been added from the top down.
        if (dynamic_cast<const EditBox*>(&node)) boxes.push_back(&node);
        for (const auto& child : node.children()) collectBoxes(*child, boxes);
    }
    // The fields of all requests with this number so far.
    Texts sent(int request) {
        // The fields of several requests run together in one list, so a comparison checks their
        // number and order as well. It fits requests made of strings alone.
        Texts fields;
        for (auto& in : received(request)) {
            while (in.hasMore()) fields.push_back(in.readString());
        }
        return fields;
    }

    Weak<PopViewBase> mDialog;
    LogRecord mLog;
};

TEST_F(AccountDialogsTest, TheFirstMistakeIsToldAndNothingIsSent) {
    const struct {
        Mode mode;
        Texts entries;
        const char* message;
    } cases[] = {
        {Mode::account, {"", "", "", "a@b.vn"}, "TXT_CHAT_PROMPT_WRITE_NAME"},
        {Mode::account, {"abcde", "", "", "a@b.vn"}, "TXT_LOGIN_WARN_NAME_LENGTH"},
        {Mode::account, {"abcdef", "", "x", "a@b.vn"}, "TXT_MENU_ROOMPWD_INPUTTIP"},
        {Mode::password, {"", "secret", "secret"}, "TXT_LOGIN_WARN_INPUT_OR_PWD"},
        {Mode::password, {"before", "short", ""}, "TXT_LOGIN_INPUTPWD_DIFFERENT"},
        {Mode::password, {"before", "short", "short"}, "TXT_LOGIN_WARN_PWD_LENGTH_ERROR"},
    };
    // Several rows hold more than one mistake, which fixes the order of the checks. A name of 5
    // letters is too short and one of 6 passes; "short" against an empty repeat counts as
    // different before its length matters.
    for (const auto& [mode, entries, message] : cases) {
        open<ChangeUserPwdView>(entries, mode);
        tap(kOk);
        EXPECT_NE(PopViewManager::shared().getCurPopView(), mDialog.get()) << message;
        EXPECT_TRUE(find(fill(text(message), {{"/s", 6}}))) << message;
    }
    EXPECT_TRUE(sent(5034).empty() && sent(5036).empty());
}

TEST_F(AccountDialogsTest, WhatWasSentIsStoredOnceTheServerAgreesAndIsNowhereInClear) {
    server().ignore(5034);
    open<ChangeUserPwdView>({"skylark", "s3cret!", "s3cret!"}, Mode::account);
    tap(kOk);
    EXPECT_TRUE(find(text("TXT_LOGIN_NO_MAIL_WARNING")));
    // This tap accepts the warning about the missing address, and that sends the request.
    tap(kOk);
    tap(kOk);  // too soon: nothing is sent
    EXPECT_EQ(sent(5034), (Texts{"SKYLARK", "s3cret!", ""}));
    // This packet is not the agreement, so the old password must stay stored and the dialog open.
    receive(Reply{5065});
    EXPECT_EQ(loadAccount().password, "before");

    // Text typed after sending must not get into the account, which is stored as it was sent.
    typeInto(*mDialog.get(), {"more", "more"});
    receive(Reply{5035});
    EXPECT_FALSE(mDialog);
    EXPECT_EQ(loadAccount().name, "SKYLARK");
    EXPECT_EQ(loadAccount().password, "s3cret!");
    // Joins the log and the raw stored value, so one search covers both.
    EXPECT_EQ((mLog.lines() + Utils::getGameData("password")).find("s3cret"), std::string::npos);
}

TEST_F(AccountDialogsTest, AnUnansweredPasswordCanBeSentAgainAfterTwoSeconds) {
    // The first request gets 5035, which must not finish a change of password alone; the dialog
    // keeps its entries and the second tap sends them again.
    server().answerOnce(5036, Reply{5035});
    open<ChangeUserPwdView>({"before", "s3cret!", "s3cret!"}, Mode::password);
    EXPECT_TRUE(find("TRIAL01"));
    tap(kOk);
    awaitAnswers(10);
    tap(kOk);
    awaitAnswers();
    EXPECT_EQ(sent(5036), (Texts{"before", "s3cret!", "before", "s3cret!"}));
    EXPECT_EQ(loadAccount().name, "TRIAL01");
    EXPECT_EQ(loadAccount().password, "s3cret!");
}

TEST_F(AccountDialogsTest, TheAddressForALostPasswordIsSentWhole) {
    const std::string address = "somebody.with.a.long.name@example.com";
    server().ignore(5034);
    open<ChangeUserPwdView>({"skylark", "s3cret!", "s3cret!", address}, Mode::account);
    // With an address given there is no warning, so one tap is enough.
    tap(kOk);
    EXPECT_EQ(sent(5034), (Texts{"SKYLARK", "s3cret!", address}));
}

TEST_F(AccountDialogsTest, OnlyAnAddressIsBound) {
    open<MailBindDialog>({"lan@example"});
    tap("btn_bing_nor.png");
    EXPECT_TRUE(find(text("TXT_LOGIN_IVLD_MAIL_FORMAT")));
    tap(kOk);
    typeInto(*mDialog.get(), {".com"});
    tap("btn_bing_nor.png");
    EXPECT_EQ(sent(5066), Texts{"lan@example.com"});
    EXPECT_FALSE(mDialog);
}

TEST_F(AccountDialogsTest, AGiftCodeIsSentAsItStandsInCapitals) {
    const int gold = ownPlayer().gold.amount;
    for (const char* code : {"", "abcdefghijklmnopqrs", "welcome"}) {
        open<InputChangeCodeView>({code});
        tap(kOk);
        EXPECT_FALSE(mDialog);
        run(4);  // until the hint has gone, and the next code can be sent
    }
    // An empty code is sent too, and the one of 19 letters is cut to 18.
    EXPECT_EQ(sent(199), (Texts{"", "ABCDEFGHIJKLMNOPQR", "WELCOME"}));
    awaitAnswers();
    EXPECT_EQ(ownPlayer().gold.amount, gold + 5000);
}

TEST_F(AccountDialogsTest, EachGiftCodeIsSentOnceAndNoneWaitsForAnother) {
    // Without answers, a second FIRST must be held back while SECOND still goes out.
    server().ignore(199);
    for (const char* code : {"FIRST", "FIRST", "SECOND"}) {
        open<InputChangeCodeView>({code});
        tap(kOk);
        run(0.5f);
    }
    EXPECT_EQ(sent(199), (Texts{"FIRST", "SECOND"}));
}

}  // namespace
}  // namespace game
