/*
 * Gives each game page a freshly entered game with its own server and device. Building a page
 * leaves the former game, enters a new one, runs the page's function and then lets the server
 * catch up, so that its first answers are in. The surroundings live until the next page or
 * leaveGame releases them.
 */
#include "sandbox/gallery/GamePage.h"

#include <utility>

#include "app/Scenes.h"
#include "core/network/NetWork.h"
#include "engine/input/TouchDispatcher.h"
#include "hall/MenuView.h"
#include "hall/town/TownMap.h"
#include "sandbox/WorkClock.h"
#include "sandbox/device/Device.h"
#include "session/GameSession.h"

namespace game {

namespace {

struct PageSurroundings : Keeper<PageSurroundings> {
    static constexpr bool kOutlivesLogin = true;

    // Runs before the members are destroyed, so the network is released while server and device
    // still exist. The device goes before the server.
    ~PageSurroundings() override { NetWork::release(); }

    GameServer server;
    Device device;
};

GameServer& enterNewGame() {
    const Preparation login;
    GamePage::leaveGame();
    NetWork::release();
    GameServer& server = PageSurroundings::shared().server;
    enterGame(server);
    registerWindows();
    MenuView::systemMenuOffers = {};  // an earlier page may have shown the menu of another edition
    server.behave(GamePage::manners);
    return server;
}

}  // namespace

GamePage::GamePage(std::string name, std::function<void(Scene&, GameServer&)> build)
    : GalleryPage(std::move(name), [build = std::move(build)](Scene& scene) {
          constexpr int kFirstAnswers = 4;
          GameServer& server = enterNewGame();
          build(scene, server);
          catchUp(server, kFirstAnswers);
      }) {}

GameServer* GamePage::server() {
    // Only looks and never creates, so asking for the server starts no game.
    PageSurroundings* surroundings = PageSurroundings::existing();
    return surroundings ? &surroundings->server : nullptr;
}

void GamePage::leaveGame() {
    if (!PageSurroundings::existing()) return;
    // The managers are released while the server and device are still there.
    GameSession::shared().releaseStaticManager();
    PageSurroundings::release();
}

void addTownBackdrop(Scene& scene) {
    auto& town = scene.add(make<TownMap>());
    town.ignoreTouches();
    // The children are silenced one by one as well, so that taps on the backdrop do not open
    // anything.
    for (const auto& each : town.children()) each->ignoreTouches();
}

void tapOnPage(GameServer& server, Point at) {
    TouchDispatcher::shared().begin(0, at);
    TouchDispatcher::shared().end(0, at);
    catchUp(server, 3);
}

}  // namespace game
