#include <fmt/core.h>

#include <algorithm>
#include <span>

#include "benchmarks/Figure.h"
#include "benchmarks/Probes.h"
#include "core/Keeper.h"
#include "engine/Engine.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/gallery/Gallery.h"

namespace game {
namespace {

struct Opening {
    double milliseconds;
    const GalleryPage* page;
};

// Measures how long a page takes to be built, to read the answers that fill it, and to draw its first frame, in which
// its texts become pictures.
double secondsToOpen(const GalleryPage& page) {
    const double prepared = Preparation::seconds();
    double seconds = secondsOf([&] { page.show(); });
    seconds -= Preparation::seconds() - prepared;
    withoutPainting([&] {
        Canvas::shared().beginFrame();
        seconds += secondsOf([] { Stage::shared().draw(); });
        Canvas::shared().endFrame();
    });
    // The pictures of the page's texts go with the scene, so that the next opening makes them anew.
    Stage::shared().show(nullptr);
    Stage::shared().releaseOldScenes();
    return seconds;
}

// The first opening loads the pictures. The best of the next ones counts: a busy machine only ever adds to the time.
Opening measureOpening(const GalleryPage& page) {
    const Engine engine{{.display = Display::offscreen,
                         .packageFolder = samplePackage(),
                         .spareFont = kSystemFont,
                         .drivenClock = true}};
    openPackage();
    secondsToOpen(page);
    const double seconds = std::min({secondsToOpen(page), secondsToOpen(page)});
    releaseAllKeepers();
    return {1000 * seconds, &page};
}

// All pages of the gallery, the slowest first.
std::vector<Opening> measureAllOpenings() {
    std::vector<Opening> openings;
    for (const GalleryPage* page : GalleryPage::all()) {
        openings.push_back(measureOpening(*page));
    }
    std::ranges::sort(openings, std::greater(), &Opening::milliseconds);
    return openings;
}

const Figure slowestPage("the slowest page of the gallery opens, once its pictures are loaded", Goal{16, "ms"},
                         [](benchmark::State& state) {
                             static const std::vector<Opening> openings = measureAllOpenings();
                             for (auto _ : state) benchmark::DoNotOptimize(openings);
                             std::string slowest = fmt::format("    the five slowest of {}:", openings.size());
                             for (const auto& [milliseconds, page] : std::span(openings).first(5)) {
                                 slowest += fmt::format("\n    {:<60} {:>10.3g}", page->name(), milliseconds);
                             }
                             state.counters["ms"] = openings.front().milliseconds;
                             state.SetLabel(slowest);
                         });

}  // namespace
}  // namespace game
