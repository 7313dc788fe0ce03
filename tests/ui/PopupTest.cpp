/*
 * Shows popups, taps them at window points or by their texts, lets simulated time run and checks
 * who gets the touches, what is told and what stays open. A popup joins the stack of
 * PopViewManager::shared() when it is shown and leaves it when it is dismissed, so the tests read
 * the state from there. Touch numbers set the order: the smaller one is served first, the first
 * popup has -200, and a current priority of -1 means that none is open. Alerts, hints and the
 * loading wheel are checked on the same stack.
 */
#include <fmt/core.h>

#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/input/EditBox.h"
#include "tests/support/PackageTest.h"
#include "tests/support/Popups.h"
#include "ui/buttons/SwitchButtonView.h"
#include "ui/lists/ListView.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/BuyWindow.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"
#include "ui/popups/RuleView.h"
#include "ui/text/ColoredText.h"

namespace game {
namespace {

using PopupTest = EngineTest;

TEST_F(PopupTest, ALaterPopupIsServedBeforeAllEarlierOnes) {
    auto& popups = PopViewManager::shared();
    std::vector<Ref<PopViewBase>> open;
    // With none open before, the numbers go down in steps of ten: -200, -210, -220.
    for (const int number : {-200, -210, -220}) {
        open.push_back(make<PopViewBase>());
        open.back()->show();
        EXPECT_EQ(open.back()->touchNumber(), number);
        EXPECT_EQ(popups.getCurrentPriority(), number);
    }
    EXPECT_EQ(popups.getCurPopView(), open.back().get());
    // A new popup is served first also when an earlier one has closed before.
    open.front()->dismiss();
    // Two popups are open now. A number taken from their count would be -200 - 2 * 10 = -220, the
    // same as that of the last one, and the order between the two would be open. The newcomer must
    // not come after the menu of the last one either.
    const auto latest = make<PopViewBase>();
    latest->show();
    EXPECT_LE(latest->touchNumber(), open.back()->menuPriority());
    latest->dismiss();
    for (const auto& popup : open) {
        popup->dismiss();
        // A second dismissal must change nothing; for the first popup of the list it is even the
        // third.
        popup->dismiss();
    }
    EXPECT_EQ(popups.getCurrentPriority(), -1);
    EXPECT_EQ(popups.getCurPopView(), nullptr);
    // A popup has its number before it is shown, and with the stack empty the count starts at -200
    // again.
    EXPECT_EQ(make<PopViewBase>()->touchNumber(), -200);
}

TEST_F(PopupTest, APopupThatIsShownAgainComesBeforeAllThatAreOpen) {
    const auto chat = make<PopViewBase>(), alert = make<PopViewBase>();
    chat->show();
    chat->dismiss();
    alert->show();
    // No variable holds this popup, so the stack must keep it alive; it is read again below as
    // shownPopups()[1], between the alert and the chat.
    make<PopViewBase>()->show();
    // The chat had -200 when it was first shown. With that number it would now lie behind the
    // unnamed popup, so showing it must give it a new one.
    chat->show();
    EXPECT_LT(chat->touchNumber(), PopViewManager::shared().shownPopups()[1]->touchNumber());
    EXPECT_EQ(chat->touchNumber(), PopViewManager::shared().getCurrentPriority());
    PopViewManager::shared().dismissAllPopView();
    EXPECT_EQ(PopViewManager::shared().getCurrentPriority(), -1);
    EXPECT_EQ(make<PopViewBase>()->touchNumber(), -200);
}

TEST_F(PopupTest, APopupBlocksWhatLiesBeneathEvenWhenItIsClear) {
    class Button : public Node {
      public:
        // The number -190 is larger than the -200 of the popup, so the button is asked after it.
        Button() { takeTouches(-190); }
        // The count is at least 1 after the increment, so the result is true and the button claims
        // the touch.
        bool touchBegan(const Touch&) override { return ++taps; }
        int taps = 0;
    };
    auto& button = scene().add(make<Button>());
    const auto popup = make<PopViewBase>(PopupKind{.dimmed = false, .top = false});
    popup->show();
    tap({1, 1});
    EXPECT_EQ(button.taps, 0);
    popup->dismiss();
    tap({1, 1});
    EXPECT_EQ(button.taps, 1);
}

// What the first tap of a double tap opens or uncovers lies under the finger at the second tap.
TEST_F(PopupTest, TheSecondHalfOfADoubleTapReachesNothingThatTheFirstHasBroughtUp) {
    constexpr Point kButton{640, 200}, kElsewhere{900, 500};
    int taps = 0;
    const auto question = make<PopViewBase>();
    auto& popupMenu = question->add(make<Menu>());
    // Both menus have an item at both places. Whichever of them a tap wrongly reaches after a
    // change shows up in the count or in the number of popups.
    popupMenu.addItem("star.png", {.at = kButton}, slot(question.get(), [&] { ++taps; }));
    popupMenu.addItem("star.png", {.at = kElsewhere}, slot(question.get(), [&] { question->dismiss(); }));
    auto& sceneMenu = scene().add(make<Menu>());
    sceneMenu.addItem("star.png", {.at = kButton}, slot(&scene(), [&] { question->show(); }));
    sceneMenu.addItem("star.png", {.at = kElsewhere}, slot(&scene(), [&] { ++taps; }));

    tapAgain(kButton);
    run(0.2f);
    // This tap comes 0.2 seconds after the one that opened the question and about 18 points beside
    // it, which still makes it the second half of a double tap.
    tapAgain(kButton + Point{15, 10});
    EXPECT_EQ(taps, 0);
    run(0.2f);
    // By now 0.4 seconds have run since the question opened. It was not brought up by the first of
    // these two taps, so both count, however quick they are.
    tapAgain(kButton);
    tapAgain(kButton);
    EXPECT_EQ(taps, 2);

    tapAgain(kElsewhere);
    run(0.1f);
    // The question has just closed and uncovered the counting item of the scene at this place,
    // which must not hear the tap.
    tapAgain(kElsewhere);
    EXPECT_EQ(taps, 2);
    tapAgain(kButton);  // a quick tap at another place counts
    EXPECT_EQ(popupCount(), 1u);
}

TEST_F(PopupTest, DismissingAllClosesTheOldestFirstAndTellsEachOnce) {
    class Witness : public Object {
      public:
        // The witness writes down the events in the order in which they are sent: "+2" for popup 2
        // being shown, "-2" for its being closed.
        Witness() { observe<&Witness::see>("PopViewEvent"); }
        void see(Object* carried) {
            const auto& event = *unbox<PopViewEvent>(carried);
            story += (event.shown ? "+" : "-") + std::to_string(event.popup->tag()) + " ";
        }
        std::string story;
    };
    const auto witness = make<Witness>();
    int told = 0;
    for (int tag = 1; tag <= 3; ++tag) {
        const auto popup = make<PopViewBase>();
        popup->setTag(tag);
        // While it closes, each popup closes all popups once more, as an answer that logs the player out does.
        popup->onWillDismiss = slot(witness.get(), [&] {
            ++told;
            PopViewManager::shared().dismissAllPopView();
        });
        popup->show();
    }
    PopViewManager::shared().dismissAllPopView();
    // Each of the three handlers calls dismissAllPopView() while the outer call is still at work.
    // A popup that is already closing must be passed over, or its handler would run again and the
    // calls would nest without end.
    EXPECT_EQ(told, 3);
    // The nested calls must not bring the event of a younger popup before that of an older one, so
    // the closing order is 1, 2, 3 here too.
    EXPECT_EQ(witness->story, "+1 +2 +3 -1 -2 -3 ");
    EXPECT_EQ(PopViewManager::shared().getCurrentPriority(), -1);
    EXPECT_EQ(scene().children().size(), 0u);
}

// Like most popups of the game, it gives its widgets no touch numbers.
class RoomDialog : public FramedPopup {
    // Makes a slot that adds the word and a blank to what was heard. It has to stand before the
    // functions that use it, as its return type is deduced from its body. The slot keeps the bare
    // pointer, so the word must outlive it, as a literal does.
    auto hear(const char* word) {
        return slot(this, [this, word] { heard += fmt::format("{} ", word); });
    }
    void fillRow(TableCell& row) {
        row.add(make<Menu>()).addItem(make<Label>(fmt::format("Join {}", row.row())), {.at = {350, 25}}, hear("join"));
    }

  public:
    RoomDialog() : FramedPopup({.size = {600, 600}}) {
        name = &content().add(make<EditBox>("", Size{200, 40}), {.at = {300, 550}});
        content().add(make<SwitchButtonView>(std::vector<std::string>{"Friends", "Guild"}, hear("tab")),
                      {.at = {300, 450}});
        rooms =
            &content().add(make<ListView>(Size{400, 200}, 50, slot<&RoomDialog::fillRow>(this)), {.at = {100, 200}});
        rooms->onRow(hear("row"));
        // Twenty rows of 50 points are 1000 high in a view of 200, so there is something to drag.
        rooms->reload(20);
        addButton(make<Label>("Leave"), {.at = {300, 50}}, slot(this, [this] {
                      heard += "leave ";
                      // The order counts: if the new dialog were shown first, this call would
                      // close it together with the old ones.
                      PopViewManager::shared().dismissAllPopView();
                      make<RoomDialog>()->show();
                  }));
    }

    EditBox* name;
    ListView* rooms;
    std::string heard;
};

TEST_F(PopupTest, WhatStandsInAPopupTakesTouchesWithoutFurtherAdo) {
    // The same dialog lies beneath the tested one, with its widgets at the same places, so the
    // expected words are heard only if the taps reach the upper one.
    make<RoomDialog>()->show();
    const auto dialog = make<RoomDialog>();
    dialog->show();
    tap(*dialog->name);
    EXPECT_TRUE(dialog->name->hasKeyboard());
    tap("Guild");
    tap("Join 1");
    tap(dialog->rooms->cell(2)->toWindow({20, 20}));
    // Three taps make four words: the tab tells "tab", the button in row 1 tells "row" and then
    // "join", since its row is told too, and the bare place in row 2 tells "row".
    EXPECT_EQ(dialog->heard, "tab row join row ");

    dialog->heard.clear();
    const Point button = find("Join 3")->windowBox().centre();
    drag(button, button + Point{0, 100});
    EXPECT_EQ(dialog->heard, "") << "a list is dragged by its buttons";
    // The finger goes 100 points up; the check leaves 20 of them for what the list may need before
    // it starts to follow.
    EXPECT_GT(dialog->rooms->offset().y, dialog->rooms->start().y + 80);

    tap("Leave");
    EXPECT_EQ(dialog->heard, "leave ");
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u) << "closed all from inside, then opened anew";
    // The tap goes to the dialog that was opened anew. The old one is still held by this test but
    // closed, so it must hear nothing more.
    tap("Join 1");
    EXPECT_EQ(dialog->heard, "leave ");
}

// Where the buttons of the alerts lie in the window.
constexpr Point kOk{490, 260}, kCancel{720, 260}, kClose{890, 500}, kOnlyOk{640, 240};

class AlertTest : public PackageTest {
  protected:
    // Adds the number of each answer to the string, so that "1" is one answer, "11" would be two
    // and "" is none.
    void open(Alert alert) {
        alert.message = "?";
        AlertView::show(alert,
                        slot(mListener.get(), [this](AlertView::Answer answer) { answers += std::to_string(answer); }));
    }
    std::string answers;

  private:
    const Ref<Object> mListener = make<Object>();
};

TEST_F(AlertTest, AnAlertAnswersOnceHoweverItIsClosed) {
    const auto closeAll = [] { PopViewManager::shared().dismissAllPopView(); };
    // The answers are 1 for OK, 2 for cancel and 0 for the close button. A row without a point is
    // closed from outside, which answers nothing unless the alert always answers; then it counts
    // as 2.
    struct {
        Alert alert;
        std::optional<Point> tap;
        const char* answers;
    } cases[] = {{{}, kOnlyOk, "1"}, {{.cancellable = true}, kOk, "1"}, {{.cancellable = true}, kCancel, "2"},
                 {{}, kClose, "0"},  {{.closable = false}, kClose, ""}, {{.alwaysAnswers = true}, kOnlyOk, "1"},
                 {{}, {}, ""},       {{.alwaysAnswers = true}, {}, "2"}};
    for (const auto& row : cases) {
        answers.clear();
        open(row.alert);
        if (row.tap) tap(*row.tap);
        // After a tap that has closed the alert this must not bring a second answer. In the other
        // rows, such as the one whose alert cannot be closed by its button, it is what closes the
        // alert.
        closeAll();
        EXPECT_EQ(answers, row.answers);
        EXPECT_EQ(PopViewManager::shared().getCurPopView(), nullptr);
    }
}

TEST_F(AlertTest, AnAnswerMayOpenTheNextAlertOrCloseEverything) {
    const auto listener = make<Object>();
    std::string story;
    AlertView::ask("First?", slot(listener.get(), [&] {
                       story += "first ";
                       AlertView::ask("Second?", slot(listener.get(), [&] {
                                          story += "second ";
                                          PopViewManager::shared().dismissAllPopView();
                                      }));
                   }));
    tap(kOk);
    // It is -200 and not -210, so the first alert has given up its place although the second was
    // opened from within its answer.
    EXPECT_EQ(PopViewManager::shared().getCurrentPriority(), -200);
    tap(kOk);
    EXPECT_EQ(story, "first second ");
    EXPECT_EQ(PopViewManager::shared().getCurrentPriority(), -1);
}

TEST_F(AlertTest, OneHintAtATimeAndItGoesByItself) {
    const auto hints = [] { return PopViewManager::shared().shownPopups().size(); };
    PopHintBaseView::showMessage("late", 0.5f);
    // The first hint is still waiting for its half second, but it already holds the place, so this
    // one is dropped and does not come later.
    PopHintBaseView::showMessage("dropped");
    EXPECT_EQ(hints(), 0u);
    run(0.6f);
    EXPECT_EQ(hints(), 1u);
    PopHintBaseView::showMessage("dropped");
    // 0.6 + 1.7 = 2.3 seconds after the call the hint is gone, so it stands for at most 1.8
    // seconds after its delay of 0.5.
    run(1.7f);
    EXPECT_EQ(hints(), 0u);
    PopHintBaseView::showMessage("");
    EXPECT_EQ(hints(), 0u) << "a text that is missing blocks nobody";

    // Without a scene there is nowhere to show a hint. It must not hold the place either, or the
    // next one would be dropped.
    Stage::shared().show(nullptr);
    PopHintBaseView::showMessage("nobody sees it");
    Stage::shared().show(make<Scene>());
    PopHintBaseView::showMessage("seen");
    EXPECT_EQ(hints(), 1u);
}

TEST_F(AlertTest, TheLoadingWheelIsOneAndComesAgainAfterItWasClosed) {
    // This has to be the manager's own list, which changes with each step; a copy taken here would
    // stay empty.
    const auto& popups = PopViewManager::shared().shownPopups();
    LoadingPopView::showLoading();
    LoadingPopView::showLoading("still loading");
    EXPECT_EQ(popups.size(), 1u);
    // The wheel is closed past hideLoading(). If it still counted as loading, the next
    // showLoading() would show nothing.
    PopViewManager::shared().dismissAllPopView();
    EXPECT_FALSE(LoadingPopView::isLoading());
    LoadingPopView::showLoading();
    EXPECT_EQ(popups.size(), 1u);
    LoadingPopView::hideLoading();
    LoadingPopView::hideLoading();
    EXPECT_EQ(popups.size(), 0u);
}

TEST_F(AlertTest, AnotherCallForTheWheelLeavesItsTipAndItsTimeOut) {
    bool isTimeUp = false;
    LoadingPopView::showLoading("Logging in", 1, slot(&scene(), [&] { isTimeUp = true; }));
    // This call has neither a tip nor a time-out of its own and must not wipe out those of the
    // first.
    LoadingPopView::showLoading();
    EXPECT_TRUE(find("Logging in"));
    run(1.1f);
    EXPECT_TRUE(isTimeUp);
}

using FramesTest = PackageTest;

TEST_F(FramesTest, SomePopupsHaveTheirOwnPlacesForTitleAndCloseButton) {
    make<RuleView>("Rules")->show();
    EXPECT_NEAR(find("ic_back_big_nor_2.png")->windowBox().centre().y, 360 + 220 - 10 - 0.8f * 32, 0.01f);
    // The earlier popup stays open beneath with the same button picture, so the next check relies
    // on find() taking the uppermost.
    make<RuleDescriptionView>("Rules", "Prizes")->show();
    EXPECT_EQ(find("ic_back_big_nor_2.png")->parent()->boundingBox().centre(), (Point{672, 490}));
    make<HelpInfoPopView>("Help", "txt_help.png", kWhite, 20.0f)->show();
    const Node* title = find("txt_help.png");
    EXPECT_EQ(title->boundingBox().centre(), (Point{300, title->parent()->size().height - 25}));
}

TEST_F(FramesTest, APictureTakesThePlaceOfTheBuyWindowsTitle) {
    const auto window = make<BuyWindow>(Size{518, 272});
    window->show();
    EXPECT_TRUE(find(text("TXT_FORGE_EVENT_BUY")));
    window->setTitleViewWithTitleName("tips_text.png");
    EXPECT_FALSE(find(text("TXT_FORGE_EVENT_BUY")));
}

TEST(ColoredTextTest, ColourMarksSplitATextAndNothingElseDoes) {
    // Writes each segment as its code and its text in brackets; code 0 is text without a mark.
    const auto split = [](std::string_view text) {
        std::string result;
        for (const auto& segment : splitColors(text)) {
            result += fmt::format("[{}:{}]", segment.code, segment.text);
        }
        return result;
    };
    // One digit after the bracket is the code, and the rest is text: "<6100>" is "100" in colour
    // 6, not a code of 6100.
    EXPECT_EQ(split("Win <6100> gold"), "[0:Win ][6:100][0: gold]");
    EXPECT_EQ(split("a < b <c>"), "[0:a < b <c>]");
    // An empty mark still makes a segment. A mark that is not closed runs to the end of the text,
    // and a "<2" inside it is plain text.
    EXPECT_EQ(split("<1><3open <2"), "[1:][3:open <2]");
    EXPECT_EQ(split(""), "");
    // A code without a colour of its own yields the fallback.
    EXPECT_EQ(colorOfCode(9, kBlack), kBlack);
    EXPECT_EQ(firstColor("of <5rare> or <6fine> quality", kBlack), colorOfCode(5, kBlack));
    EXPECT_EQ(firstColor("of no quality", kBlack), kBlack);
}

}  // namespace
}  // namespace game
