/*
 * Drives the mailbox and the mail writer through taps and packets and compares the requests that
 * leave, the lists and the hints. A Letter is turned into bytes by fields, mailboxOf packs several
 * into one mailbox packet, and open shows a mailbox filled from it. The sample server ignores the
 * requests of an open mailbox, so the test itself decides when an answer or a new list comes. The
 * writer's tests add a bag with four known items and read the mail's cell and the bag through
 * shown.
 */
#include "actors/players/PlayerManage.h"
#include "bag/windows/PackView.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "social/mail/MailAttachmentCell.h"
#include "social/mail/MailView.h"
#include "social/mail/SendMailAndPackView.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

// A received mail. Its title is "Mail" followed by the id.
struct Letter {
    int id = 0;
    bool isRead = false;
    int items = 0, price = 0, sender = 2002, sid = sample::kRuby;

    Fields fields() const {
        Fields all{id, sender, "Linh", "Mail " + std::to_string(id), "Hello", "30 days", i8(isRead), i16(items)};
        for (int i = 0; i < items; ++i) all += {i16(i), sid, ServerItem{sample::kRuby}.record()};
        // The price follows only when there are items; a reader that took it for granted would
        // lose its place in the next mail.
        if (items) all += price;
        return all;
    }
};

Reply mailboxOf(const std::vector<Letter>& received) {
    Reply reply{7002, i16(sizeOf(received))};
    for (const Letter& letter : received) reply.add(letter.fields());
    return reply.add(i16(1), 99, 2004, "Hoa", "Mail 99", "Hello", "3 days");
}

class MailTest : public BagTest {
  protected:
    using Ids = std::vector<int>;
    using Bodies = std::vector<std::string>;
    static constexpr const char* kAgree = "btn_popview_ok_nor.png";

    static Ids ids(MailBox box) {
        Ids all;
        for (const auto& mail : MailControl::shared().mails(box)) all.push_back(mail->mailId);
        return all;
    }
    void open(const std::vector<Letter>& received) {
        PopViewManager::shared().dismissAllPopView();
        // These must be ignored before the view is shown, or the sample server could answer with a
        // list of its own. A test may call open again: it closes what is up, but the requests
        // already recorded stay and are still counted.
        for (const int request : {7001, 7006, 7007, 7013, 7015, 7016}) server().ignore(request);
        make<MailView>()->show();
        receive(mailboxOf(received));
    }
    void tapText(std::string_view key) { tap(text(key)); }
    Bodies bodies(int request) {
        Bodies all;
        for (const Request& one : received(request)) all.push_back(one.body);
        return all;
    }
    static Bodies only(const Fields& body) { return {body.bytes}; }
};

TEST_F(MailTest, UnreadMailsComeFirstThenThoseWithMoreItems) {
    receive(mailboxOf({{1, true, 2}, {2}, {3}, {4, false, 1, 50}, {5, true}}));
    // 4 is unread with one item; 2 and 3 are unread without any and keep the packet's order; 1 is
    // read, so its two items do not lift it above them.
    EXPECT_EQ(ids(MailBox::received), (Ids{4, 2, 3, 1, 5}));
    EXPECT_EQ(ids(MailBox::unread), (Ids{4, 2, 3}));
    EXPECT_EQ(ids(MailBox::sent), Ids{99});
    EXPECT_EQ(MailControl::shared().mails(MailBox::unread)[0]->price, 50);

    receive(Reply{7010});
    EXPECT_EQ(MailControl::shared().lastCommand(), 7010);
    receive(Reply{7005});
    EXPECT_EQ(received(7001).size(), 1u);
}

TEST_F(MailTest, AnUnknownItemOrTheEndOfThePacketEndsTheMailbox) {
    // Reading stops at the unknown item: mail 2 is kept without an attachment, while mail 3 and
    // the sent mail behind it are lost.
    receive(mailboxOf({{1}, {.id = 2, .items = 1, .price = 50, .sid = sample::kUnknownItem}, {3}}));
    EXPECT_EQ(ids(MailBox::received), (Ids{1, 2}));
    EXPECT_FALSE(MailControl::shared().mails(MailBox::received)[1]->hasAttachment());
    EXPECT_EQ(ids(MailBox::sent), Ids{});

    // The packet is cut before the price of a paid mail, which would then look like a gift.
    tolerate("packet 7002");
    Reply cut = mailboxOf({{1}, {2, false, 1, 50}});
    // The body begins with a two-byte count, so the length of the two letters alone ends two bytes
    // short of the second one's end, inside its price. Mail 2 is then left out whole.
    cut.cutBody(Letter{1}.fields().bytes.size() + Letter{2, false, 1, 50}.fields().bytes.size());
    receive(cut);
    EXPECT_EQ(ids(MailBox::received), Ids{1});
}

TEST_F(MailTest, ReadMailsLoseTheMarkAndLeaveTheUnreadTabWhenItIsChosen) {
    struct Bar : Object {
        Bar() { observe<&Bar::refresh>("menuMarksChanged"); }
        void refresh() { marks.push_back(MailControl::shared().getHasNewMail()); }
        std::vector<bool> marks;
    };
    // The observer is made before the mailbox is filled, to hear the first change as well: true
    // for the list, true while mail 1 is still unread, false after it.
    const auto bar = make<Bar>();
    open({{1}, {.id = 2, .sender = 0}});
    tapText("TXT_MAIL_UNREAD");
    tap("Mail 2");
    EXPECT_FALSE(find("btn_add_friend.png"));
    // The mail came with 30 days, and once read it shows 3.
    EXPECT_TRUE(find("mail_read_sys_bg.png") && find("3 days"));
    tap("Mail 1");
    EXPECT_EQ(bodies(7006), (Bodies{Fields(2).bytes, Fields(1).bytes}));
    EXPECT_EQ(bar->marks, (std::vector{true, true, false}));

    tap("btn_add_friend.png");
    awaitAnswers();
    EXPECT_EQ(bodies(6503), only({0, "Linh", i8(3)}));
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 2u) << "the outcome floats";
    run(4);
    tapText("TXT_MAIL_UNREAD");
    EXPECT_FALSE(find("Mail 1") || find("Mail 2") || find("Hello"));
}

TEST_F(MailTest, APaidMailIsTakenOnlyWithEnoughDiamondsAndAnOpenBag) {
    // The price is 50, so 49 diamonds are one too few and 50 just enough. A lock of 2 stops the
    // request, 1 does not.
    const auto take = [this](int diamonds, int lock) {
        receive(Reply{8552, i16(lock)});
        ownPlayer().diamonds.amount = diamonds;
        open({{7, false, 1, 50}});
        tap("Mail 7");
        tapText("TXT_MAIL_COLLECTACESSORY");
    };
    take(49, 0);
    EXPECT_TRUE(find("btn_recharge_small_nor.png"));
    take(50, 2);
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 2u);
    EXPECT_EQ(bodies(7007), Bodies{});
    take(50, 1);
    EXPECT_EQ(bodies(7007), only(7));
    receive(Reply{7009, i8(26)});
    EXPECT_TRUE(takeHint(text("TXT_PACKAGE_WARN_PACK_FULL")));
}

TEST_F(MailTest, AMailIsTakenOnceWhileOthersMayFollowIt) {
    open({{1, false, 1, 5}, {2, false, 1, 5}});
    const auto takeInTurn = [this] {
        // The second Mail 1 sends nothing, since its first request has no answer yet. An answer
        // names no mail and settles the oldest request: in the second round 1 goes out again,
        // while 2 is still waiting.
        for (const char* mail : {"Mail 1", "Mail 2", "Mail 1"}) {
            tap(mail);
            tapText("TXT_MAIL_COLLECTACESSORY");
        }
    };
    takeInTurn();
    EXPECT_EQ(bodies(7007), (Bodies{Fields(1).bytes, Fields(2).bytes}));
    receive(Reply{7009, i8(0)});  // answers the first request
    run(4);                       // until the hint has gone
    takeInTurn();
    EXPECT_EQ(bodies(7007), (Bodies{Fields(1).bytes, Fields(2).bytes, Fields(1).bytes}));
}

TEST_F(MailTest, DeletingWarnsOfWhatWouldBeLostAndActsOnTheMailThatWasMeant) {
    const std::pair<Letter, const char*> cases[] = {{{1, false, 1, 50}, "TXT_MAIL_PROMPT_PAYMAIL_DELETE"},
                                                    {{2, false, 1}, "TXT_MAIL_WARN_MAIL_HAVE_ANNEX"},
                                                    {{3}, "TXT_MAIL_TIPS_MAIL_NOT_RED_DELETE"},
                                                    {{4, true}, nullptr}};
    for (const auto& [letter, warning] : cases) {
        open({letter});
        tap("btn_delete_small_nor.png");
        if (warning) {
            EXPECT_TRUE(find(text(warning))) << warning;
            // Mail 8 has more items and takes the first row while the question is open, so a
            // deletion by row would hit the wrong mail.
            receive(mailboxOf({{8, false, 2}, letter}));
            tap(kAgree);
        }
        // The ids run from 1 to 4 in step with the rounds, so the id is also the number of
        // deletions sent so far.
        ASSERT_EQ(sizeOf(bodies(7013)), letter.id);
        EXPECT_EQ(bodies(7013).back(), Fields(letter.id).bytes);
    }
    EXPECT_EQ(bodies(7006), Bodies{});

    open({{5, false, 1, 50}});
    tap("Mail 5");
    tapText("TXT_MAIL_NDRCONVICTED");
    receive(mailboxOf({{8, false, 2, 10}, {5, true, 1, 50}}));
    tap(kAgree);
    EXPECT_EQ(bodies(7016), only(5));
}

TEST_F(MailTest, EmptyingABoxAsksAgainWhenAMailHasComeMeanwhile) {
    open({{1}});
    tapText("TXT_MAIL_DELETE");
    EXPECT_TRUE(find(text("TXT_MAIL_ALERT_HAVE_NOT_READ")));
    // The player was asked about an unread mail, not about the item that has come since, so his
    // first agreement brings a second question instead of the request.
    receive(mailboxOf({{1}, {2, false, 1}}));
    tap(kAgree);
    EXPECT_TRUE(find(text("TXT_MAIL_WARN_HAVE_ANNEX")));
    EXPECT_EQ(bodies(7015), Bodies{});
    tap(kAgree);
    tapText("TXT_MAIL_UNREAD");
    tapText("TXT_MAIL_DELETE");
    tap(kAgree);
    tapText("TXT_MAIL_YIFA");
    tapText("TXT_MAIL_DELETE");
    // The byte tells the box: 2 received, 1 unread, 0 sent. The sent box is emptied without a
    // question.
    EXPECT_EQ(bodies(7015), (Bodies{i8(2).bytes, i8(1).bytes, i8(0).bytes}));
}

TEST_F(MailTest, NoItemIsDeletedWithoutItsWarningThoughItCannotBeSeen) {
    const Letter plain{1, true}, unknown{.id = 2, .isRead = true, .items = 1, .sid = sample::kUnknownItem};
    const auto emptyingWarnsOfItems = [this] {
        tapText("TXT_MAIL_DELETE");
        return find(text("TXT_MAIL_WARN_HAVE_ANNEX"));
    };
    open({unknown});
    tap("btn_delete_small_nor.png");
    EXPECT_TRUE(find(text("TXT_MAIL_WARN_MAIL_HAVE_ANNEX")));
    open({plain, unknown});
    EXPECT_TRUE(emptyingWarnsOfItems());
    open({{3}, {4, true, 1}});
    EXPECT_TRUE(emptyingWarnsOfItems()) << "behind an unread mail";

    open({{3}});
    EXPECT_FALSE(emptyingWarnsOfItems());
    // The announcement says that a mail has come but not what is in it, so the client has to
    // reckon with an item.
    receive(Reply{7005});
    tap(kAgree);
    EXPECT_TRUE(find(text("TXT_MAIL_WARN_HAVE_ANNEX"))) << "announced, and not listed yet";
    EXPECT_TRUE(received(7013).empty() && received(7015).empty());

    open({plain});
    tapText("TXT_MAIL_DELETE");
    EXPECT_EQ(bodies(7015), only(i8(2)));
}

TEST_F(MailTest, WhatOthersWriteIsShownAsItStandsAndAnsweredUnderItsName) {
    // In turn a text with format marks, one with broken UTF-8 around an emoji, and one of ten
    // thousand wide letters; each stands as sender, title, content and time left.
    for (const std::string& bad : {std::string("<4%s%n/s>"), std::string("\xE1\xBA😀\xF0"), std::string(10'000, 'W')}) {
        open({});
        receive(Reply{7002, i16(1), 1, 2002, bad, bad, bad, bad, i8(0), i16(0), i16(0)});
        tap("mail_unread_bg.png");
        run(Engine::kFrame);
        EXPECT_TRUE(find(bad));
        tapText("TXT_MAIL_RESTORE");
        run(Engine::kFrame);
        EXPECT_TRUE(find(bad) && find("btn_send_nor.png"));
    }
}

class MailWriterTest : public MailTest {
  protected:
    static constexpr Point kReceiver{250, 588}, kTitle{280, 530}, kText{238, 366}, kPrice{345, 203}, kNowhere{238, 400};

    MailWriterTest() {
        // Places 0 and 1 hold items that can be sent; 2 is bound and 3 has expired.
        ServerPlayer& player = server().player;
        player.equipment = {{0, {sample::kGunnerCap}},
                            {1, {sample::kWitchHat}},
                            {2, {.sid = sample::kStrawHat, .bound = true}},
                            {3, {.sid = sample::kStrawHat, .secondsLeft = 0}}};
        receive(player.list(PackType::equipment));
        server().ignore(7003);
        writer = make<SendMailAndPackView>();
        writer->show();
    }

    PackCells& inBag() { return writer->pack().grid(PackType::equipment).cells(); }
    Point cell() { return writer->attachment().toWindow(Point{}); }
    // The sids of the items in the mail's cell and in the bag's first two cells; 0 for an empty cell.
    Ids shown() {
        Ids sids;
        for (const GoodsView* icon : {writer->attachment().icon(), inBag().icon(0), inBag().icon(1)}) {
            sids.push_back(icon ? icon->getProp()->sid() : 0);
        }
        return sids;
    }
    void write(Point field, std::string_view keys) {
        tap(field);
        type(keys);
    }
    // Tries to send the mail, and tells whether this hint comes up.
    bool isRefused(std::string_view key) {
        tap("btn_send_nor.png");
        return showsHint(key);
    }
    bool showsHint(std::string_view key) {
        // One frame lets the hint appear. It is dismissed here so that it is not in the way of the
        // next tap.
        run(Engine::kFrame);
        const bool isShown = find(text(key));
        if (isShown) PopViewManager::shared().getCurPopView()->dismiss();
        return isShown;
    }

    Ref<SendMailAndPackView> writer;
};

TEST_F(MailWriterTest, ItemsGoInSwapAndComeBackUnlessBoundOrExpired) {
    using namespace sample;
    carry(inBag().centreOf(2), cell());
    EXPECT_TRUE(showsHint("TXT_MAIL_WARN_SEND_GIFTS_FIXED"));
    doubleTap(inBag().centreOf(3));
    EXPECT_TRUE(showsHint("TXT_MAIL_WARN_SEND_GIFTS_EXPIRED"));
    carry(inBag().centreOf(0), inBag().centreOf(7));
    EXPECT_EQ(shown(), (Ids{0, kGunnerCap, kWitchHat}));

    carry(inBag().centreOf(0), cell());
    EXPECT_EQ(shown(), (Ids{kGunnerCap, 0, kWitchHat}));
    doubleTap(inBag().centreOf(1));
    run(0.3f);
    EXPECT_EQ(shown(), (Ids{kWitchHat, kGunnerCap, 0}));

    // Dropped beside the bag, or over it while the props are shown, the item stays in the mail.
    carry(cell(), kNowhere);
    tap("btn_props_nor.png");
    carry(cell(), inBag().centreOf(7));
    EXPECT_EQ(shown(), (Ids{kWitchHat, kGunnerCap, 0}));
    doubleTap(cell());
    run(0.3f);
    EXPECT_EQ(shown(), (Ids{0, kGunnerCap, kWitchHat}));
    carry(inBag().centreOf(0), cell());
    carry(cell(), inBag().centreOf(7));
    EXPECT_EQ(shown(), (Ids{0, kGunnerCap, kWitchHat}));
}

TEST_F(MailWriterTest, ANewListNeitherDoublesTheAttachedItemNorPutsAnotherInItsPlace) {
    using namespace sample;
    ServerPlayer& player = server().player;
    carry(inBag().centreOf(0), cell());
    // In the second round the finger holds the item when the list comes; the drag then ends
    // without effect, although it is let go over the bag.
    for (const bool isLifted : {false, true}) {
        if (isLifted) pickUp(cell());
        receive(player.list(PackType::equipment));
        if (isLifted) lift(inBag().centreOf(7));
        EXPECT_EQ(shown(), (Ids{kGunnerCap, 0, kWitchHat})) << isLifted;
    }
    // The attachment is tied to place 0. Another item lies there now, so the cell is emptied
    // rather than filled with the witch's hat.
    std::swap(player.equipment[0], player.equipment[1]);
    receive(player.list(PackType::equipment));
    EXPECT_EQ(shown(), (Ids{0, kWitchHat, kGunnerCap}));
}

TEST_F(MailWriterTest, AMailDoesNotLeaveWithoutTheItemThatHasMovedBeforeThePlayerKnows) {
    write(kReceiver, "Linh");
    write(kTitle, "Hat");
    write(kText, "For you");
    carry(inBag().centreOf(0), cell());
    auto& equipment = server().player.equipment;
    std::swap(equipment[0], equipment[1]);
    receive(server().player.list(PackType::equipment));
    // The loss of the item is told on the first try and again on one straight after; only later
    // does the mail go, with i8(0) for no item.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(isRefused("TXT_CHAT_PRONPT_POST_N"));
    EXPECT_EQ(bodies(7003), Bodies{});
    run(1.1f);
    tap("btn_send_nor.png");
    EXPECT_EQ(bodies(7003), only({2002, "Linh", "Hat", "For you", i8(0)}));
}

TEST_F(MailWriterTest, ADoubleTapOnSendDoesNotReachTheMailboxBeneath) {
    open({{1}});
    writer = make<SendMailAndPackView>("Linh");
    writer->show();
    write(kTitle, "Hat");
    write(kText, "For you");
    // The place is looked up beforehand, because the writer and its button are gone after the
    // first tap.
    const Point send = find("btn_send_nor.png")->windowBox().centre();
    tap(send);
    run(0.1f);
    tapAgain(send);
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
    EXPECT_EQ(bodies(7003).size(), 1u);
}

TEST_F(MailWriterTest, AMailLeavesOnlyWhenItIsWholeForAnotherAndTheBagIsOpen) {
    write(kReceiver, "lAN");
    write(kTitle, "Hat");
    // The missing text is reported before the receiver is compared with the own name, which is
    // done without regard to the case of letters.
    EXPECT_TRUE(isRefused("TXT_MAIL_WARN_MAIL_FORMAT_ERROR"));
    write(kText, "For\nyou");
    EXPECT_TRUE(isRefused("TXT_MAIL_WARN_SEND_EMAIL_TO_SELF"));
    tap("btn_friendslist_nor.png");
    tap("Linh");

    tap(kPrice);
    EXPECT_FALSE(TextField::withKeyboard()) << "no price without an item";
    carry(inBag().centreOf(1), cell());
    write(kPrice, "12a3");
    // The letter is dropped. A twentieth of 123 would be 6, yet 10 is shown; of 12345 it is 617,
    // rounded down. The field takes five digits, so the 6 of 456 is lost.
    EXPECT_TRUE(find("123|") && find("10"));
    type("456");
    EXPECT_TRUE(find("12345|") && find("617"));

    receive(Reply{8552, i16(2)});
    tap("btn_send_nor.png");
    EXPECT_EQ(bodies(7003), Bodies{});
    PopViewManager::shared().getCurPopView()->dismiss();
    receive(Reply{8552, i16(1)});
    tap("btn_send_nor.png");
    // After a 1 for an attached item come the type of pack, the place in it and the price.
    const Fields item{i8(1), i8(static_cast<int>(PackType::equipment)), i16(1), 12345};
    EXPECT_EQ(bodies(7003), only({2002, "Linh", "Hat", "For\nyou", item}));
    EXPECT_FALSE(writer->isOnStage());
    receive(Reply{7004, i8(1)});
    EXPECT_TRUE(showsHint("TXT_MAIL_WARN_NOT_EXIST_ROLE"));
}

}  // namespace
}  // namespace game
