#include <zip.h>

#include "app/Game.h"
#include "core/Folders.h"
#include "core/SceneSwitchSetManage.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/UpdateConfig.h"
#include "engine/base/Notifications.h"
#include "engine/system/Base64.h"
#include "sandbox/device/Device.h"
#include "sandbox/server/WebServer.h"
#include "tests/support/ServerTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

// The program from its start, as the player sees it.
class StartTest : public ServersTest {
  protected:
    StartTest() {
        Utils::clearTextResource();
        Utils::clearResourcePath();
        startGame(engine());
        // Until the login is here.
        SceneSwitchSetManage::shared().registerScene(0, [](const SceneOrder&) { return make<Scene>(); });
    }

    bool isAtLogin() const { return SceneSwitchSetManage::shared().currentSceneName() == "Login"; }
    void expectLogin() {
        EXPECT_TRUE(runUntil([&] { return isAtLogin(); }));
    }

    Device device;
};

TEST_F(StartTest, TheLogosLeadToTheLogin) {
    EXPECT_TRUE(find("OperatorLogo_2.png"));
    expectLogin();
    EXPECT_EQ(device.takeCalls("receiveJNICallGoToScene"), (std::vector<std::string>{"1000", "0"}));
    const auto requests = centerServer().received(1033);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].body, std::string("\1\0", 2));
    EXPECT_FALSE(NetWork::shared().isConnected());
}

}  // namespace
}  // namespace game
