#include "sandbox/gallery/Gallery.h"

#include "engine/input/MenuItem.h"
#include "tests/support/PackageTest.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Few frames: most of the time goes into drawing.
constexpr float kLongFrame = 0.1f;

// Everything on the stage that can be tapped now.
void collectButtons(const Node& node, std::vector<Weak<Node>>& buttons) {
    for (const auto& child : node.children()) {
        if (!child->isVisible()) continue;
        const auto* item = dynamic_cast<MenuItem*>(child.get());
        if ((item && item->isEnabled()) || dynamic_cast<CCButtonEx*>(child.get())) buttons.emplace_back(child.get());
        collectButtons(*child, buttons);
    }
}

class GalleryTest : public PackageTest {
  protected:
    // The buttons that were there from the start; some go with what the others close.
    void pressEverything() {
        std::vector<Weak<Node>> buttons;
        collectButtons(scene(), buttons);
        for (const auto& button : buttons) {
            if (!button || !button->isOnStage()) continue;
            tap(*button.get());
            engine().run(kLongFrame, kLongFrame);
        }
    }
};

TEST_F(GalleryTest, EveryPageCanBeBuiltRunPressedAndClosed) {
    std::filesystem::create_directories("gallery");
    for (const auto* page : GalleryPage::all()) {
        SCOPED_TRACE(page->name());
        openPackage();  // its texts went with the keepers of the last page
        page->show();
        engine().run(0.5f, kLongFrame);
        EXPECT_TRUE(savePng(Canvas::shared().readFrame(), "gallery/" + page->name() + ".png"));
        pressEverything();
        PopViewManager::shared().dismissAllPopView();
        Stage::shared().show(make<Scene>());
        run(Engine::kFrame);
        releaseAllKeepers();
    }
}

}  // namespace
}  // namespace game
