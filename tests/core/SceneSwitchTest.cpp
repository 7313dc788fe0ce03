/*
 * Checks which scene a number leads to, what is built for it and what the app is told. The fixture
 * registers builders that keep the order they were given, and a device that records the calls to
 * the app. A switch first announces itself so that popups can close, then builds and shows the
 * scene and reports its number. The switcher is shared, so each step in a test starts from the
 * scene that the step before left.
 */
#include "core/scenes/SceneSwitchSetManage.h"

#include "engine/base/Notifications.h"
#include "sandbox/device/Device.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

class SceneSwitchTest : public EngineTest {
  protected:
    SceneSwitchTest() {
        for (const int number : {0, 1, 13, 14, 21, 22, 23}) {
            // Rooms read their number from the packet in the order; other scenes come without one.
            switcher().registerScene(number, [this](const SceneOrder& order) {
                built = order;
                roomId = order.roomInfo ? order.roomInfo->readShort() : 0;
                return make<Scene>();
            });
        }
    }

    // The scenes that the app was told of since the last call.
    std::vector<std::string> told() { return device.takeCalls("receiveJNICallGoToScene"); }
    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }

    SceneOrder built;
    int roomId = 0;
    Device device;
};

TEST_F(SceneSwitchTest, ANumberLeadsToItsSceneOrNowhere) {
    // The rows build on each other. -1 means that no scene was entered yet, and the first five
    // leave it so, though 13 and 23 have builders. 15 leads to 14; 11 and 19 both lead to 22, so
    // the row for 19 finds its scene already shown and changes nothing.
    const struct {
        int number, kept;
        const char* name;
    } cases[] = {{4, -1, ""},
                 {13, -1, ""},
                 {23, -1, ""},
                 {33, -1, ""},
                 {2, -1, ""},  // no scene is registered under this number
                 {1, 1, "GameHall"},
                 {15, 14, "GameUnionWar"},
                 {11, 22, "NewPlayerGuideFight"},
                 {19, 22, "NewPlayerGuideFight"},
                 {0, 0, "Login"}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.number);
        const int before = switcher().currentScene();
        const Scene* old = &scene();
        switcher().switchScene(row.number);
        const bool isSwitched = row.kept != before;
        EXPECT_EQ(switcher().currentScene(), row.kept);
        EXPECT_EQ(switcher().currentSceneName(), row.name);
        EXPECT_EQ(&scene() != old, isSwitched);
        // The bool serves as the number of elements: one call after a switch, none otherwise.
        EXPECT_EQ(told(), std::vector<std::string>(isSwitched, std::to_string(row.kept)));
    }
}

TEST_F(SceneSwitchTest, RoomsAreBuiltFromTheirPacket) {
    // The length is given because the text starts with a zero byte. Its two bytes are the short 7.
    PackageUnit in(33, std::string("\0\7", 2));
    // A refused number must not read from the packet either: the switch to 21 still finds the 7.
    switcher().switchScene(7, in);
    EXPECT_EQ(switcher().currentScene(), -1);
    switcher().switchScene(21, in);
    EXPECT_EQ(switcher().currentScene(), 21);
    EXPECT_EQ(switcher().currentSceneName(), "GameRoom");
    EXPECT_EQ(roomId, 7);
}

TEST_F(SceneSwitchTest, TheDownloadReturnsToWhereItWasAskedFor) {
    switcher().switchScene(1);
    switcher().switchToDownload(false);
    EXPECT_EQ(built.returnTo, 1);
    EXPECT_EQ(switcher().currentScene(), 23);
    // At start-up the way back is the login, 0, whatever scene is shown. The download scene is
    // built anew although it is the current one.
    switcher().switchToDownload(true);
    EXPECT_TRUE(built.isAtStartUp);
    EXPECT_EQ(built.returnTo, 0);
}

// A popup whose closing leads to the login, like the message about a lost connection.
class LostLinkAlert : public Object {
  public:
    LostLinkAlert() { observe<&LostLinkAlert::dismiss>(SceneSwitchSetManage::kSwitching); }

  private:
    void dismiss() {
        // The switch below announces itself as well. Still observing, the alert would be dismissed
        // again from within its own dismissal.
        stopObserving();
        SceneSwitchSetManage::shared().switchScene(0);
    }
};

TEST_F(SceneSwitchTest, PopupsCloseFirstAndTheirAnswerMayLeadElsewhere) {
    const auto alert = make<LostLinkAlert>();
    switcher().switchScene(1);
    // The alert asks for scene 0 while the switch to 1 is being announced. The inner switch wins,
    // the outer one is given up, and the app hears of the login alone.
    EXPECT_EQ(switcher().currentSceneName(), "Login");
    EXPECT_EQ(told(), std::vector<std::string>{"0"});
}

TEST_F(SceneSwitchTest, AScreenGoesBackToTheLoginAtTheLogout) {
    class Screen : public Node {};
    class Keepers : public Object {
      public:
        Keepers() { observe<&Keepers::release>("QuitSceneEndNotify"); }
        int releases = 0;

      private:
        void release() { ++releases; }
    };
    const auto keepers = make<Keepers>();
    // A screen is a plain node, so it is put into a scene of its own as the only child.
    switcher().registerScene<Screen>(2);
    switcher().switchScene(2);
    ASSERT_EQ(scene().children().size(), 1u);
    // A weak reference, so the test itself does not keep the screen alive and can see it go.
    const Weak<Node> screen = scene().children()[0].get();
    // A second logout changes nothing: the keepers are released once and the app is told of one
    // login.
    for (int logout = 0; logout < 2; ++logout) post("QuitSceneStartNotify");
    EXPECT_EQ(keepers->releases, 1);
    EXPECT_FALSE(screen);
    EXPECT_EQ(switcher().currentSceneName(), "Login");
    EXPECT_EQ(told(), (std::vector<std::string>{"2", "0"}));
}

TEST_F(SceneSwitchTest, ACallersOwnSceneKeepsTheNumberThatItSet) {
    const auto own = make<Scene>();
    // A scene passed in directly has no number, so the one set before is what the app is told.
    switcher().setCurrentScene(10);
    switcher().switchScene(own, "FightReward");
    EXPECT_EQ(&scene(), own.get());
    EXPECT_EQ(told(), std::vector<std::string>{"10"});
    // Without a scene nothing changes, not even the name.
    switcher().switchScene(nullptr, "wedding_scene");
    EXPECT_EQ(&scene(), own.get());
    EXPECT_EQ(switcher().currentSceneName(), "FightReward");
}

}  // namespace
}  // namespace game
