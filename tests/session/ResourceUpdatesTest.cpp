/*
 * Plays through the update of resource files: a check asks the server what it offers, then the
 * download scene fetches what is new and leads on to another scene. ResourceOffer plays the server
 * and records the files asked for, while Device answers the question about the network.
 * switchToDownload(false) leads back to scene 1, and with true the way goes to scene 0. The tests
 * call check() before a download, which works on the list it brought.
 */
#include <optional>

#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"
#include "sandbox/device/Device.h"
#include "session/updates/ResourceUpdateCtrl.h"
#include "tests/support/ResourceOffer.h"
#include "tests/support/ServerTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

using Names = std::vector<std::string>;

// A player in the hall, while the server offers new files.
class ResourceUpdatesTest : public ServerTest {
  protected:
    static constexpr const char *kOk = "btn_popview_ok_nor.png", *kCancel = "btn_popview_cancel_nor.png";
    static constexpr int kMobile = 102, kOnDemand = ResourceUpdateManager::kOnDemand;

    ResourceUpdatesTest() {
        offers.switchOn();
        switcher().registerScene<Node>(0);
        switcher().registerScene<Node>(1);
        switcher().registerScene<ResourceUpdateCtrl>(23);
        switcher().switchScene(1);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    static ResourceUpdateManager& updates() { return ResourceUpdateManager::shared(); }
    void setNetwork(int kind) {
        // The answer comes as a notification with the kind in a box. A later call replaces it, as
        // when the network changes between two questions.
        device.answer("receiveJNICallCheckNetwork", [kind] { post("EVENT_GAME_CHECK_NETWORK", box(kind)); });
    }

    // Whether the server says which files there are.
    bool check() {
        std::optional<bool> known;
        // The slot hangs on this object and writes into a local variable, so both have to live
        // until the answer is in, which runUntil waits for.
        const auto owner = make<Object>();
        updates().checkUpdateInfo(slot(owner.get(), [&](bool success) { known = success; }));
        EXPECT_TRUE(runUntil([&] { return known.has_value(); }));
        return known.value_or(false);
    }
    bool isAt(int number) { return switcher().currentScene() == number; }
    bool runTo(int number) {
        return runUntil([&] { return isAt(number); });
    }
    // Runs the download scene until it leads back, and returns the files that it has asked for.
    Names download() {
        switcher().switchToDownload(false);
        EXPECT_TRUE(runTo(1));
        // Taking the names also empties the record, so each call tells just of its own run.
        return offers.takeAsked();
    }
    bool shows(const char* key) {
        return runUntil([&] { return find(text(key)) != nullptr; });
    }

    Device device;
    ResourceOffer offers;
};

TEST_F(ResourceUpdatesTest, OnlyWhatIsNewIsFetched) {
    const OfferedFile boss{2, "UI/Boss", "boss.png", "a boss"}, map{2, "map/", "map.png", "a map"};
    const OfferedFile newerBoss{2, "UI/Boss", "boss.png", "a new boss", 2};
    offers.offer({boss, {1, "UI", "early.png", "for all"}, map, {2, "../../evil", "evil.png", ""}});
    EXPECT_TRUE(check());
    EXPECT_TRUE(updates().checkUpdatePriority(kOnDemand));
    // Files are fetched from the end of the list to its start. The entry offered with 1 and the
    // one whose path climbs out of the folder are not asked for.
    EXPECT_EQ(download(), (Names{"map.png", "boss.png"}));
    EXPECT_EQ(Files::readPath(getResourcesPath() + "UI/Boss/boss.png"), "a boss");
    EXPECT_FALSE(updates().checkUpdatePriority(kOnDemand));

    offers.offer({newerBoss, map});
    // What is already there must now be known from what was stored. The map is unchanged, so just
    // the second version of the boss is fetched.
    ResourceUpdateManager::release();  // as after a new start
    EXPECT_TRUE(check());
    EXPECT_TRUE(updates().checkUpdatePriority(kOnDemand));
    EXPECT_EQ(download(), Names{"boss.png"});
    EXPECT_EQ(Files::readPath(getResourcesPath() + "UI/Boss/boss.png"), "a new boss");

    offers.offer({newerBoss, map});
    EXPECT_TRUE(check());
    EXPECT_FALSE(updates().checkUpdatePriority(kOnDemand));
    EXPECT_EQ(download(), Names{});

    // A version file that is absent or too short must fail the check.
    for (const WebReply& broken : {WebReply{"", 404}, WebReply{"\0\0"}}) {
        offers.web.serve("/resource_list_version.dat", broken);
        EXPECT_FALSE(check());
    }
}

TEST_F(ResourceUpdatesTest, AFileWithoutAPathLiesInTheFolderItself) {
    offers.offer({{2, "", "logo.png", "a logo"}, {2, "", "../evil.png", ""}});
    check();
    EXPECT_EQ(download(), Names{"logo.png"});
    EXPECT_EQ(Files::readPath(getResourcesPath() + "logo.png"), "a logo");
}

TEST_F(ResourceUpdatesTest, ARunThatFailedGoesOnWhereItStopped) {
    // Listed first and so fetched last. It has 512 bytes and the other file 1536, so the run stops
    // at 1536 of 2048 bytes, which is shown as 1.50K of 2.00K and later as 75.0%.
    const OfferedFile last{2, "map", "last.png", std::string(512, 'b')};
    offers.offer({last, {2, "map", "first.png", std::string(1536, 'a')}});
    offers.withdraw(last);
    check();
    switcher().switchToDownload(false);
    EXPECT_TRUE(shows("TXT_LOGIN_ANZHUO_TISHI5"));
    EXPECT_TRUE(find("Size: 1.50K / 2.00K"));
    Names asked{"first.png"};
    // A file that cannot be had is asked for eleven times before the player is told.
    asked.insert(asked.end(), 11, "last.png");
    EXPECT_EQ(offers.takeAsked(), asked);

    // Holding the answer stops the run midway, where its progress can be read. The first file is
    // not fetched again.
    offers.web.serve("/resource/2/map/last.png", {.body = last.body, .held = true});
    tap(kOk);
    EXPECT_TRUE(runUntil([&] { return offers.takeAsked() == Names{"last.png"}; }));
    EXPECT_TRUE(find("Downloading (75.0%)"));
    offers.web.answerHeld();
    EXPECT_TRUE(runTo(1));
}

TEST_F(ResourceUpdatesTest, ThePlayerDecidesAboutAMobileNetwork) {
    offers.offer({{2, "map", "map.png", "a map"}});
    check();
    setNetwork(kMobile);
    switcher().switchToDownload(false);
    EXPECT_TRUE(shows("TXT_MENU_WLAN_XIAZAI"));
    // Files on demand may be refused: the player gets back to the hall and nothing is fetched.
    tap(kCancel);
    EXPECT_TRUE(runTo(1));
    EXPECT_EQ(offers.takeAsked(), Names{});

    setNetwork(ChannelManager::kNoNetwork);
    switcher().switchToDownload(false);
    EXPECT_TRUE(shows("TXT_CHAT_WARN_NETWORK_ERROR"));
    setNetwork(kMobile);
    tap(kOk);
    EXPECT_TRUE(shows("TXT_MENU_WLAN_XIAZAI"));
    tap(kOk);
    EXPECT_TRUE(runTo(1));
    EXPECT_EQ(offers.takeAsked(), Names{"map.png"});
}

TEST_F(ResourceUpdatesTest, NobodyGetsPastTheFilesThatAllNeed) {
    offers.offer({{1, "UI", "early.png", "for all"}});
    check();
    setNetwork(kMobile);
    switcher().switchToDownload(true);
    EXPECT_TRUE(shows("TXT_MENU_WLAN_XIAZAI"));
    tap(kCancel);
    // The first question must be gone, or the next line would find it instead of the one that is
    // asked anew.
    EXPECT_FALSE(find(kOk));
    EXPECT_TRUE(shows("TXT_MENU_WLAN_XIAZAI"));
    // The player logs out here by the back key.
    PopViewManager::shared().dismissAllPopView();
    post("QuitSceneStartNotify");
    EXPECT_TRUE(shows("TXT_MENU_WLAN_XIAZAI"));
    tap(kOk);
    EXPECT_TRUE(runTo(0));
    EXPECT_EQ(offers.takeAsked(), Names{"early.png"});
    EXPECT_EQ(device.takeCalls("receiveJNICallInitSDK").size(), 1u);
}

}  // namespace
}  // namespace game
