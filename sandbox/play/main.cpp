#include <SDL_hints.h>
#include <SDL_video.h>
#include <fmt/core.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <string>
#include <thread>
#include <utility>

#include "app/Game.h"
#include "core/Keeper.h"
#include "engine/scene/Stage.h"
#include "engine/system/Sound.h"
#include "sandbox/LogFile.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/gallery/Gallery.h"
#include "sandbox/gallery/GalleryList.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/play/Order.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/social/Chatter.h"

namespace {

using namespace game;

// Whether there is a display. SDL then has to use it: by itself it would also open a window where nobody sees it.
bool findDisplay() {
    for (const auto& [driver, variable] : {std::pair("x11", "DISPLAY"), std::pair("wayland", "WAYLAND_DISPLAY")}) {
        if (!std::getenv(variable) || SDL_VideoInit(driver) != 0) continue;
        SDL_VideoQuit();
        SDL_SetHint(SDL_HINT_VIDEODRIVER, driver);
        return true;
    }
    return false;
}

// Each server and each package has a folder of its own: accounts and updated tables of one must not be used with
// another.
std::string savedFolderFor(const Order& order) {
    if (order.host.empty() && order.package.empty()) return besideProgram("saved");
    const std::string world = fmt::format("{}:{} {}", order.host, order.port, order.package);
    return besideProgram(fmt::format("saved-{:x}", std::hash<std::string>{}(world)));
}

// Null when the order names the user's own server.
std::unique_ptr<LocalServers> chooseServers(const Order& order) {
    const Manners manners{.delay = std::chrono::milliseconds(order.delay)};
    GamePage::manners = manners;  // each page has its own server
    if (!order.host.empty()) {
        NetWork::setCenterServer(order.host, order.port);
        return nullptr;
    }
    auto servers = std::make_unique<LocalServers>();
    servers->game.hasRole = !order.isNewAccount;
    servers->game.behave(manners);
    servers->center.behave(manners);
    return servers;
}

// The frames keep to real time: servers need it to answer, and the stand-ins for their timers.
void runInRealTime(Engine& engine, float seconds) {
    const auto start = std::chrono::steady_clock::now();
    for (float passed = 0; passed < seconds; passed += Engine::kFrame) {
        std::this_thread::sleep_until(start + std::chrono::duration<double>(passed));
        engine.run(Engine::kFrame);
    }
}

int play(Order order) {
    const LogFile log("play.log");
    const std::string savedFolder = savedFolderFor(order);
    std::filesystem::create_directories(savedFolder);
    const bool showsWindow = order.picture.empty() && findDisplay();

    const auto servers = chooseServers(order);
    Device device;
    if (showsWindow) device.setDelay(1.5f);  // as on a phone: the logos have their time
    Engine engine({.display = showsWindow ? Display::window : Display::offscreen,
                   .title = "Game",
                   .packageFolder = order.package.empty() ? samplePackage() : order.package,
                   .writableFolder = savedFolder,
                   .spareFont = kSystemFont,
                   .drivenClock = !showsWindow});
    if (!engine.canDraw()) return EXIT_FAILURE;
    if (!Sound::shared().open()) fmt::print("No sound: there is no usable sound device.\n");
    Ref<Chatter> chatter;
    if (order.page.empty()) {
        startGame(engine);
        if (servers) chatter = make<Chatter>(servers->game);
    } else {
        openPackage();
        const auto* page = GalleryPage::find(order.page);
        page ? page->show() : showGalleryList();
    }
    bool isDone = true;
    if (showsWindow) {
        engine.runLoop();
    } else {
        runInRealTime(engine, order.seconds);
        if (order.picture.empty()) {
            order.picture = besideProgram("play.png");
            fmt::print("There is no display. ");
        }
        isDone = savePng(Canvas::shared().readFrame(), order.picture);
        fmt::print("{} {}\n", isDone ? "The picture lies in" : "The picture cannot be written to", order.picture);
    }
    Stage::shared().show(nullptr);
    releaseAllKeepers();
    return isDone ? EXIT_SUCCESS : EXIT_FAILURE;
}

}  // namespace

int main(int argc, char** argv) {
    auto order = readOrder(argc, argv);
    return order ? play(std::move(*order)) : EXIT_FAILURE;
}
