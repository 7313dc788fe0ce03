#include <SDL_video.h>
#include <fmt/core.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "app/Game.h"
#include "core/Keeper.h"
#include "core/Strings.h"
#include "sandbox/Porch.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/gallery/Gallery.h"
#include "sandbox/gallery/GalleryList.h"
#include "sandbox/server/GameServers.h"

namespace {

using namespace game;

constexpr std::string_view kUsage =
    "play [PAGE] [--picture FILE] [--seconds N] [--delay MILLISECONDS]\n"
    "  PAGE       one page of the gallery; \"gallery\" lists them, \"demo\" shows every kind of node\n"
    "  --picture  writes what is seen after --seconds to a PNG file and ends\n"
    "  --delay    the servers answer so much later\n";

struct Order {
    std::string page, picture;
    float seconds = 4;  // the logos are over
    int delay = 0;
};

// None when the words make no sense.
std::optional<Order> readOrder(int count, char** words) {
    Order order;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        if (!word.starts_with("--")) {
            order.page = word;
            continue;
        }
        const std::string value = ++i < count ? words[i] : "";
        if (word == "--picture" && !value.empty()) {
            order.picture = value;
        } else if (word == "--seconds" && toFloat(value) > 0) {
            order.seconds = toFloat(value);
        } else if (word == "--delay" && toInt(value) > 0) {
            order.delay = toInt(value);
        } else {
            return std::nullopt;
        }
    }
    return order;
}

// Without one SDL would draw where nobody sees it.
bool hasDisplay() {
    for (const auto& [driver, variable] : {std::pair("x11", "DISPLAY"), std::pair("wayland", "WAYLAND_DISPLAY")}) {
        if (!std::getenv(variable) || SDL_VideoInit(driver) != 0) continue;
        SDL_VideoQuit();
        return true;
    }
    return false;
}

const GalleryPage* findPage(std::string_view name) {
    const auto found = std::ranges::find(GalleryPage::all(), name, &GalleryPage::name);
    return found == GalleryPage::all().end() ? nullptr : *found;
}

int play(Order order) {
    const auto* page = findPage(order.page);
    if (!page && !order.page.empty() && order.page != "gallery") {
        fmt::print(stderr, "The gallery has no page \"{}\".\n{}", order.page, kUsage);
        return EXIT_FAILURE;
    }
    const auto package = std::filesystem::path(samplePackage());
    const auto savedFolder = package.parent_path() / "saved";
    std::filesystem::create_directories(savedFolder);
    const bool showsWindow = order.picture.empty() && hasDisplay();

    LocalServers servers;
    const Manners manners{.delay = std::chrono::milliseconds(order.delay)};
    servers.game.behave(manners);
    servers.center.behave(manners);
    Device device;
    if (showsWindow) device.setDelay(1.5f);  // as on a phone: the logos have their time
    Engine engine({.display = showsWindow ? Display::window : Display::offscreen,
                   .title = "Game",
                   .packageFolder = package,
                   .writableFolder = savedFolder,
                   .spareFont = kSystemFont,
                   .drivenClock = !showsWindow});
    if (!engine.canDraw()) return EXIT_FAILURE;
    if (order.page.empty()) {
        startGame(engine);
        registerPorch();
    } else {
        openPackage();
        page ? page->show() : showGalleryList();
    }
    bool isDone = true;
    if (showsWindow) {
        engine.runLoop();
    } else {
        engine.run(order.seconds);
        if (order.picture.empty()) {
            order.picture = package.parent_path() / "play.png";
            fmt::print("There is no display. ");
        }
        isDone = savePng(Canvas::shared().readFrame(), order.picture);
        fmt::print("{} {}\n", isDone ? "The picture lies in" : "The picture cannot be written to", order.picture);
    }
    releaseAllKeepers();
    return isDone ? EXIT_SUCCESS : EXIT_FAILURE;
}

}  // namespace

int main(int argc, char** argv) {
    if (auto order = readOrder(argc, argv)) return play(std::move(*order));
    fmt::print(stderr, "{}", kUsage);
    return EXIT_FAILURE;
}
