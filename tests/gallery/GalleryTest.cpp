#include "sandbox/gallery/Gallery.h"

#include "hall/MenuView.h"
#include "sandbox/checks/ScreenChecks.h"
#include "tests/support/PackageTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Few frames: most of the time goes into drawing.
constexpr float kLongFrame = 0.25f;

class GalleryTest : public PackageTest, public testing::WithParamInterface<const GalleryPage*> {
  protected:
    // The buttons that were there from the start; some go with what the others close.
    void pressEverything() {
        for (const auto& button : buttonsIn(scene())) {
            if (!button || !button->isOnStage()) continue;
            tap(*button.get());
            engine().runUnseen(kLongFrame, kLongFrame);
        }
        engine().run(kLongFrame, kLongFrame);
    }
};

class GalleryMenusTest : public PackageTest {};

TEST_P(GalleryTest, CanBeBuiltRunPressedAndClosed) {
    GetParam()->show();
    engine().runUnseen(kLongFrame, kLongFrame);
    engine().run(kLongFrame, kLongFrame);
    std::filesystem::create_directories("gallery");
    EXPECT_TRUE(saveJpeg(Canvas::shared().readFrame(), "gallery/" + GetParam()->name() + ".jpg"));
    checkTexts(findings());
    checkButtons(findings());
    pressEverything();
    PopViewManager::shared().dismissAllPopView();
}

INSTANTIATE_TEST_SUITE_P(Pages, GalleryTest, testing::ValuesIn(GalleryPage::all()),
                         [](const auto& page) { return page.param->plainName(); });

// Each of their buttons closes the menu, so the page opens anew for every one.
TEST_F(GalleryMenusTest, EveryButtonOfASubMenuCanBePressed) {
    for (const char* page : {"menu bar", "edition: system menu"}) {
        for (std::size_t pressed = 0, count = 1; pressed < count; ++pressed) {
            GalleryPage::find(page)->show();
            engine().runUnseen(kLongFrame, kLongFrame);
            const auto buttons = buttonsIn(MenuView::shared());
            count = buttons.size();
            tap(*buttons[pressed].get());
            engine().runUnseen(kLongFrame, kLongFrame);
            PopViewManager::shared().dismissAllPopView();
        }
    }
}

}  // namespace
}  // namespace game
