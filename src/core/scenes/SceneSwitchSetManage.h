#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>

#include "core/Keeper.h"
#include "core/network/PackageUnit.h"
#include "core/scenes/AutoQuitScene.h"
#include "core/scenes/SceneNumbers.h"

namespace game {

// What a scene is told when it is built.
struct SceneOrder {
    PackageUnit* roomInfo = nullptr;  // for the room scenes; without one they show the room as it is kept
    bool isAtStartUp = false;         // for the download scene, which then returns to the login
    int returnTo = 0;
};

// The one place where the running scene is replaced. Each scene has a number, under which app/ registers how the scene
// is built.
//   switcher.registerScene<GameHallControl>(kHallScene);
//   switcher.switchScene(kHallScene);
class SceneSwitchSetManage : public Keeper<SceneSwitchSetManage> {
  public:
    static constexpr bool kOutlivesLogin = true;

    // Posted at each switch before the new scene runs: popups close.
    static constexpr const char* kSwitching = "sceneSwitching";

    using SceneFactory = std::function<Ref<Scene>(const SceneOrder&)>;
    void registerScene(int number, SceneFactory build) { mFactories[number] = std::move(build); }
    // For a scene that holds nothing but its controller, whose constructor may take the order. The scene ends by itself
    // at a logout.
    template <class Controller>
    void registerScene(int number) {
        registerScene(number, [](const SceneOrder& order) {
            // Nobody has logged in at the start.
            const Ref<Scene> scene = order.isAtStartUp ? make<Scene>() : make<AutoQuitScene>();
            if constexpr (std::is_constructible_v<Controller, const SceneOrder&>) {
                scene->add(make<Controller>(order));
            } else {
                scene->add(make<Controller>());
            }
            return scene;
        });
    }

    bool hasScene(int number) const;

    // An unknown number is reported and changes nothing. Nor do the numbers of the rooms and of the download, which
    // have functions of their own.
    void switchScene(int number);
    // The room (13 or 21) that the packet describes.
    void switchScene(int number, PackageUnit& roomInfo);
    // Back to the room in which the player still is, as after a fight. Other parts tell the kinds of rooms by the name.
    void switchToRoom(std::string_view name);
    void switchToDownload(bool isAtStartUp);
    // A scene that the caller has built: an AutoQuitScene, or one that answers the logout itself. If the number of the
    // running scene changes, the caller sets it before.
    void switchScene(const Ref<Scene>& scene, std::string_view name);

    // -1 before the first switch.
    int currentScene() const { return mCurrentScene; }
    void setCurrentScene(int number) { mCurrentScene = number; }
    const std::string& currentSceneName() const { return mSceneName; }

  private:
    void open(int number, const SceneOrder& order, std::string_view otherName = {});

    std::map<int, SceneFactory> mFactories;
    int mCurrentScene = -1;
    std::string mSceneName;
    unsigned mSwitches = 0;
};

}  // namespace game
