#include "engine/base/Notifications.h"
#include "tests/support/EngineTest.h"
#include "ui/PopViewBase.h"
#include "ui/PopViewManager.h"

namespace game {
namespace {

using PopupTest = EngineTest;

TEST_F(PopupTest, ALaterPopupIsServedBeforeAllEarlierOnes) {
    auto& popups = PopViewManager::shared();
    std::vector<Ref<PopViewBase>> open;
    for (const int number : {-200, -210, -220}) {
        open.push_back(make<PopViewBase>());
        open.back()->show();
        EXPECT_EQ(open.back()->touchNumber(), number);
        EXPECT_EQ(popups.getCurrentPriority(), number);
    }
    EXPECT_EQ(popups.getCurPopView(), open.back().get());
    for (const auto& popup : open) {
        popup->dismiss();
        popup->dismiss();
    }
    EXPECT_EQ(popups.getCurrentPriority(), -1);
    EXPECT_EQ(popups.getCurPopView(), nullptr);
    EXPECT_EQ(make<PopViewBase>()->touchNumber(), -200);
}

TEST_F(PopupTest, APopupBlocksWhatLiesBeneathEvenWhenItIsClear) {
    class Button : public Node {
      public:
        Button() { takeTouches(-190); }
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

TEST_F(PopupTest, DismissingAllClosesTheOldestFirstAndTellsEachOnce) {
    class Witness : public Object {
      public:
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
        // Each closes all others once more from inside its own dismissal, as an answer that logs out does.
        popup->onWillDismiss = slot(witness.get(), [&] {
            ++told;
            PopViewManager::shared().dismissAllPopView();
        });
        popup->show();
    }
    PopViewManager::shared().dismissAllPopView();
    EXPECT_EQ(told, 3);
    EXPECT_EQ(witness->story, "+1 +2 +3 -1 -2 -3 ");
    EXPECT_EQ(PopViewManager::shared().getCurrentPriority(), -1);
    EXPECT_EQ(scene().children().size(), 0u);
}

}  // namespace
}  // namespace game
