#include <fmt/core.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "app/Game.h"
#include "core/Keeper.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/gallery/Gallery.h"
#include "sandbox/gallery/GalleryList.h"
#include "sandbox/server/GameServers.h"

namespace {

using namespace game;

void showPage(std::string_view name) {
    for (const auto* page : GalleryPage::all()) {
        if (page->name() == name) return page->show();
    }
    showGalleryList();
}

// play [PAGE] [--picture FILE] [--seconds N] [--delay MILLISECONDS]
int play(int argc, char** argv) {
    std::string page, picture;
    float seconds = 4;  // the logos are over
    Manners manners;
    for (int i = 1; i < argc; ++i) {
        const std::string_view word = argv[i];
        if (word == "--picture" && i + 1 < argc) {
            picture = argv[++i];
        } else if (word == "--seconds" && i + 1 < argc) {
            seconds = std::strtof(argv[++i], nullptr);
        } else if (word == "--delay" && i + 1 < argc) {
            manners.delay = std::chrono::milliseconds(std::atoi(argv[++i]));
        } else {
            page = word;
        }
    }
    const auto package = std::filesystem::path(samplePackage());
    const auto savedFolder = package.parent_path() / "saved";
    std::filesystem::create_directories(savedFolder);
    const bool hasScreen = picture.empty() && (std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"));

    LocalServers servers;
    servers.game.behave(manners);
    servers.center.behave(manners);
    Device device;
    if (hasScreen) device.setDelay(1.5f);  // as on a phone: the logos have their time
    Engine engine({.display = hasScreen ? Display::window : Display::offscreen,
                   .title = "Game",
                   .packageFolder = package,
                   .writableFolder = savedFolder,
                   .spareFontFolder = kSystemFonts,
                   .drivenClock = !hasScreen});
    if (!engine.canDraw()) return EXIT_FAILURE;
    if (page.empty()) {
        startGame(engine);
    } else {
        openPackage();
        showPage(page);
    }
    if (hasScreen) {
        engine.runLoop();
    } else {
        engine.run(seconds);
        if (picture.empty()) picture = package.parent_path() / "play.png";
        if (!savePng(Canvas::shared().readFrame(), picture)) return EXIT_FAILURE;
        fmt::print("No display: the picture lies in {}\n", picture);
    }
    releaseAllKeepers();
    return EXIT_SUCCESS;
}

}  // namespace

int main(int argc, char** argv) {
    return play(argc, argv);
}
