#include "sandbox/gallery/Gallery.h"

#include "tests/support/PackageTest.h"

namespace game {
namespace {

using GalleryTest = PackageTest;

TEST_F(GalleryTest, EveryPageCanBeBuiltRunAndClosed) {
    std::filesystem::create_directories("gallery");
    for (const auto* page : GalleryPage::all()) {
        SCOPED_TRACE(page->name());
        page->show();
        run(1);
        EXPECT_TRUE(savePng(Canvas::shared().readFrame(), "gallery/" + page->name() + ".png"));
        Stage::shared().show(make<Scene>());
        run(0.1f);
        releaseAllKeepers();
    }
}

}  // namespace
}  // namespace game
