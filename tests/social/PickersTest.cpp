/*
 * Works the title and frame pickers by touch and compares what the own player then wears with what
 * was sent: request 5080 for a title, 11042 for a frame. The tests fill the own player first and
 * open the picker afterwards. Requests pile up during a test, so some checks compare counts from
 * before and after a step. The last test leaves the pickers aside and asks the rank table
 * directly.
 */
#include "actors/looks/Decorations.h"
#include "actors/players/PlayerManage.h"
#include "actors/tables/RimConfigManage.h"
#include "social/profile/SetRimView.h"
#include "social/profile/SetTitleView.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

// The constructor subscribes hear() to the named event. A test may also hook hear() to a picker's
// callback, and then both paths add to the same counter.
struct PickerNews : Object {
    explicit PickerNews(const char* name) { observe<&PickerNews::hear>(name); }
    void hear() { ++heard; }

    int heard = 0;
};

class PickersTest : public GameTest {
  protected:
    // The returned reference keeps the picker alive after it leaves the scene, so a test can still
    // ask for its parent.
    template <class View>
    Ref<View> open() {
        const auto picker = make<View>();
        scene().add(picker, {.at = {100, 100}});
        return picker;
    }
    // The sids run from 1 to count, which leaves 0 to stand for no title.
    static void ownTitles(int count) {
        ownPlayer().titles.clear();
        for (int sid = 1; sid <= count; ++sid)
            ownPlayer().titles.push_back({.sid = sid, .name = "Title " + std::to_string(sid)});
    }
};

TEST_F(PickersTest, AnotherTitleIsWornAtOnceAndTheWornOneSendsNothing) {
    ownTitles(3);
    const auto news = make<PickerNews>("PLAYER_TITILE_CHANGE");
    const auto picker = open<SetTitleView>();
    EXPECT_TRUE(find("checkbox_uncheck.png") && !find("checkbox_disable.png"));
    picker->onChanged = slot<&PickerNews::hear>(news.get());
    tap("Title 1");
    // Title 1 is the one already worn, so choosing it again is no change.
    EXPECT_EQ(news->heard, 0);
    tap("Title 3");
    EXPECT_EQ(ownPlayer().wornTitle, 3);
    // One change is heard twice, once through the event and once through onChanged.
    EXPECT_EQ(news->heard, 2);
    EXPECT_EQ(find("checkbox_check.png")->parent()->tag(), 3);
    tap("No title");
    const auto sent = received(5080);
    ASSERT_EQ(sent.size(), 2u);
    // Joining the two bodies checks their order as well: first title 3, then 0 for no title.
    EXPECT_EQ(sent[0].body + sent[1].body, (Fields{i16(3), i16(0)}.bytes));

    tap(Point{700, 300});
    EXPECT_FALSE(picker->parent());
}

TEST_F(PickersTest, OnlyMoreThanSevenRowsScrollAndHiddenOnesTakeNoTouch) {
    // With the row for no title, six titles make seven rows and 7 * 75 + 20 = 545. Eight titles
    // make nine rows, but the height stays at 545.
    for (const int titles : {6, 8}) {
        ownTitles(titles);
        const auto picker = open<SetTitleView>();
        EXPECT_EQ(picker->size().height, 545);
        const float top = find("No title")->windowBox().centre().y;
        EXPECT_NEAR(top, 602, 1);
        const auto worn = received(5080).size();
        drag({200, 200}, {200, 500});
        // The number of requests matters only for the list that scrolls; with six titles this
        // check passes whatever the drag did.
        EXPECT_TRUE(titles == 6 || received(5080).size() == worn) << "a scroll wears nothing";
        EXPECT_EQ(find("No title")->windowBox().centre().y > top, titles == 8);
        picker->remove();
    }
    const auto before = received(5080).size();
    // Wearing title 1 makes Title 2 a real change, so an unchanged count shows that its row took
    // no touch.
    ownPlayer().wornTitle = 1;
    open<SetTitleView>();
    tap("Title 2");
    EXPECT_EQ(received(5080).size(), before);
}

TEST_F(PickersTest, WhoOwnsNothingCanChooseNothing) {
    ownTitles(0);
    ownPlayer().frames.clear();
    const auto titles = open<SetTitleView>();
    EXPECT_EQ(titles->size().height, 3 * 75 + 20);
    for (const char* row : {"No title", "Married couple", "Master and apprentice"}) tap(row);
    titles->remove();
    EXPECT_EQ(open<SetRimView>()->size().height, 75 + 20);
    tap("No frame");
    EXPECT_TRUE(received(5080).empty() && received(11042).empty());
}

TEST_F(PickersTest, KnownFramesAreOfferedWithTheirDaysAndDrawnWhileTheyLast) {
    // The second number is the time left in seconds. 100000 is one full day, 86399 is one second
    // short of a day and shows 0 days, yet that frame is still drawn; with 0 left it is not.
    ownPlayer().frames = {{1, 100000}, {2, 86399}, {3, 0}, {99, 500}};
    const auto news = make<PickerNews>("NOTIFY_PLAYER_RIM_CHANGE");
    EXPECT_EQ(open<SetRimView>()->size().height, 5 * 75 + 20);
    const std::tuple<const char*, int, bool> choices[] = {{"Golden laurel(1 days)", 1, true},
                                                          {"Silver laurel(0 days)", 2, true},
                                                          {"Bronze laurel(0 days)", 3, false},
                                                          {"No frame", 0, false}};
    for (const auto& [row, sid, isDrawn] : choices) {
        tap(row);
        EXPECT_EQ(ownPlayer().wornFrame, sid);
        EXPECT_EQ(received(11042).back().body, i16(sid).bytes);
        EXPECT_EQ(static_cast<bool>(makeAvatarFrame(ownPlayer(), {200, 200})), isDrawn);
    }
    EXPECT_EQ(news->heard, 4);
}

TEST_F(PickersTest, ARankEarnsTheFrameOfItsBracket) {
    // 3 and 10 still earn a frame, while 11 and the rank 0 give an empty name.
    const std::pair<int, std::string> ranks[] = {
        {0, ""}, {1, "Golden laurel"}, {3, "Silver laurel"}, {10, "Bronze laurel"}, {11, ""}};
    for (const auto& [rank, name] : ranks) EXPECT_EQ(RimConfigManage::shared().getRankStringDiscription(rank), name);
}

}  // namespace
}  // namespace game
