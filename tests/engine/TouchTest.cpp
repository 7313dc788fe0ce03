/*
 * Checks in which order touches are offered and who hears how they go on. Each toucher appends its
 * name and a sign to one shared text, and the tests press, move and lift through the fixture and
 * then take that text for comparison. Taking it also empties it, so every check covers just what
 * happened since the one before.
 */
#include "tests/support/EngineTest.h"

namespace game {
namespace {

std::string heard;

class Toucher : public Node {
  public:
    Toucher(char name, int number, bool claims = true, bool swallows = false) : mName(name), mClaims(claims) {
        takeTouches(number, swallows);
    }
    // The call is recorded before the callback runs and whatever is answered, so a toucher that
    // claims nothing still shows up with its '+'.
    bool touchBegan(const Touch& touch) override {
        tell('+');
        if (beginning) beginning(touch);
        return mClaims;
    }
    void touchMoved(const Touch&) override { tell('~'); }
    void touchEnded(const Touch&) override { tell('-'); }
    void touchCancelled(const Touch&) override { tell('x'); }

    std::function<void(const Touch&)> beginning;

  private:
    void tell(char what) { heard += {mName, what, ' '}; }

    char mName;
    bool mClaims;
};

class TouchTest : public EngineTest {
  protected:
    TouchTest() { heard.clear(); }
    std::string take() { return std::exchange(heard, {}); }
};

TEST_F(TouchTest, LowNumbersComeFirstThenTheLaterOnesAndSwallowingEndsTheOffer) {
    auto& parent = scene().add(make<Toucher>('a', 0));
    parent.add(make<Toucher>('b', 0));
    scene().add(make<Toucher>('c', -1, false));
    auto& swallower = scene().add(make<Toucher>('d', 1, true, true));
    scene().add(make<Toucher>('e', 2));
    press({1, 1});
    // The lowest number, c, is first, and b comes before its parent a with the same number. Then d
    // claims and swallows, so e isn't asked. Later moves reach only the claimants, hence not c.
    EXPECT_EQ(take(), "c+ b+ a+ d+ ");
    move({2, 2});
    lift({2, 2});
    EXPECT_EQ(take(), "b~ a~ d~ b- a- d- ");

    swallower.setTouchNumber(-5);
    press({1, 1});
    EXPECT_EQ(take(), "d+ ");
    TouchDispatcher::shared().cancel(0);
    EXPECT_EQ(take(), "dx ");
    swallower.ignoreTouches();
    tap({1, 1});
    EXPECT_EQ(take(), "c+ b+ a+ e+ b- a- e- ");
}

// A node inside the claiming swallower a is asked before it, even c with number 0. As c claims
// nothing, its own swallowing has no effect and a is still asked. Then a ends the offer, so f
// hears nothing although it stands outside with -199.
TEST_F(TouchTest, WhatStandsInASwallowerIsServedBeforeIt) {
    auto& popup = scene().add(make<Toucher>('a', -200, true, true));
    auto& content = popup.add(make<Node>());
    content.add(make<Toucher>('b', -101));
    auto& panel = content.add(make<Toucher>('c', 0, false, true));
    panel.add(make<Toucher>('d', -100));
    content.add(make<Toucher>('e', -210, false));
    scene().add(make<Toucher>('f', -199));
    press({1, 1});
    EXPECT_EQ(take(), "e+ d+ b+ c+ a+ ");
}

TEST_F(TouchTest, HandlersMayComeAndGoWhileATouchIsDelivered) {
    auto& first = scene().add(make<Toucher>('a', 0));
    const auto removed = make<Toucher>('b', 1);
    scene().add(removed);
    // Both changes happen while the press is being delivered: b is removed before its turn and c
    // is added with a later number. Neither may hear this press.
    first.beginning = [&](const Touch&) {
        removed->remove();
        scene().add(make<Toucher>('c', 2));
    };
    press({1, 1});
    EXPECT_EQ(take(), "a+ ");
    scene().add(make<Toucher>('d', -10, true, true));  // as a popup that opens above
    lift({1, 1});
    EXPECT_EQ(take(), "a- ");
}

TEST_F(TouchTest, AClaimedTouchFollowsItsClaimantToAnotherParent) {
    const auto toucher = make<Toucher>('a', 0);
    auto& parent = scene().add(make<Node>());
    scene().add(toucher);
    press({1, 1});
    // Adding the toucher to another parent moves it while it holds the touch. It keeps hearing it
    // there, and only its removal ends that.
    parent.add(toucher);
    move({2, 2});
    toucher->remove();
    lift({2, 2});
    EXPECT_EQ(take(), "a+ a~ ");
}

TEST_F(TouchTest, EachFingerIsATouchOfItsOwnWithItsPlaces) {
    std::vector<Touch> touches;
    scene().add(make<Toucher>('a', 0)).beginning = [&](const Touch& touch) { touches.push_back(touch); };
    press({10, 20}, 0);
    press({30, 40}, 1);
    lift({10, 20}, 0);
    EXPECT_EQ(take(), "a+ a+ a- ");
    ASSERT_EQ(touches.size(), 2u);
    EXPECT_NE(touches[0].id, touches[1].id);
    // The vertical axis is turned round on a stage 720 high: 720 - 40 = 680.
    EXPECT_EQ(touches[1].onScreen(), (Point{30, 680}));
}

}  // namespace
}  // namespace game
