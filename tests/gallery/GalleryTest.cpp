#include "sandbox/gallery/Gallery.h"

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

}  // namespace
}  // namespace game
