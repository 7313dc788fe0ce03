/*
 * Runs two tests for each listed button and judges them by how many of its requests reached the
 * server. The fixture's constructor already brings the button's window up, so a test body only
 * sets how the server behaves and then taps. Frames run between the taps, and each place is looked
 * up just before its tap, since a tap may change the window.
 */
#include "tests/spending/SpendingButton.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"

namespace game {
namespace {

class SpendingTest : public GameTest, public testing::WithParamInterface<SpendingButton> {
  protected:
    // GameTest has logged in once by now; the second login lets the game load what `prepare` gave
    // the player.
    SpendingTest() {
        GetParam().prepare(server());
        logIn();
        receive(GetParam().greet(server()));
        open();
    }

    void open() {
        GetParam().open();
        run(1);
        tapThrough(GetParam().choice);
    }
    void tapThrough(const std::vector<SpendingButton::Spot>& spots, bool isTwice = false) {
        for (const auto& spot : spots) {
            const Point at = placeOf(spot);
            tap(at);
            run(0.1f);
            if (isTwice) tapAgain(at);
            if (TextField::withKeyboard()) type(GetParam().typed);
            run(0.5f);
        }
    }
    std::size_t sent() { return received(GetParam().request).size(); }

  private:
    Point placeOf(const SpendingButton::Spot& spot) {
        if (const Point* point = std::get_if<Point>(&spot)) return *point;
        const char* shown = std::get<const char*>(spot);
        const Node* node = find(shown);
        EXPECT_TRUE(node) << "nothing shows " << shown;
        return node ? node->windowBox().centre() : Point();
    }
};

TEST_P(SpendingTest, ADoubleTapSendsOnceAndSoDoesAWindowThatIsOpenedAgain) {
    server().ignore(GetParam().request);
    tapThrough(GetParam().taps, true);
    EXPECT_EQ(sent(), 1u);
    PopViewManager::shared().dismissAllPopView();
    open();
    // The way to the request may be closed as long as its answer is missing.
    for (const auto& spot : GetParam().taps) {
        // Stops at the first picture or text that is gone, as placeOf() would fail the test for
        // it.
        if (const char* const* shown = std::get_if<const char*>(&spot); shown && !find(*shown)) break;
        tapThrough({spot});
    }
    EXPECT_EQ(sent(), 1u);
}

TEST_P(SpendingTest, ARefusalLeavesNoDeadButton) {
    server().answer(GetParam().request, Reply{5018, "Not now."});
    tapThrough(GetParam().taps);
    EXPECT_EQ(sent(), 1u);
    run(4);  // by now the server's message has gone, too
    if (popupCount() == 0) open();
    tapThrough(GetParam().tapsAgain.empty() ? GetParam().taps : GetParam().tapsAgain);
    EXPECT_EQ(sent(), 2u);
}

// GoogleTest calls this generator in InitGoogleTest(), when the static lists of the other files
// have filled all(). The names must be unique.
INSTANTIATE_TEST_SUITE_P(Buttons, SpendingTest, testing::ValuesIn(SpendingButtons::all()),
                         [](const auto& button) { return button.param.name; });

}  // namespace
}  // namespace game
