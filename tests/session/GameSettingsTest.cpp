/*
 * Drives the settings popup by taps and drags and compares the volumes being played, the settings
 * that are kept and the flags sent to the server in packet 5040. A touch changes the sound at
 * once, while the kept settings wait for a confirmation or a reset. Kept volumes are percentages,
 * so 75 is heard as 0.75.
 */
#include "actors/players/PlayerManage.h"
#include "engine/base/Notifications.h"
#include "engine/system/Sound.h"
#include "session/GameSettingCtrl.h"
#include "tests/support/ServerTest.h"

namespace game {
namespace {

// The check boxes look alike, so they are tapped by their places in the window.
constexpr Point kMute{392, 435}, kEffects{392, 350}, kMusic{392, 265}, kFirstOption = kMute;
constexpr const char *kOptions = "setting_fun.png", *kOk = "btn_popview_ok_nor.png", *kReset = "setting_reset_nor.png",
                     *kClose = "btn_back_normal_nor.png";
// Places on the music slider, whose thumb is in the middle at first.
constexpr Point kHalf{735, 265}, kThreeQuarters{813, 265};

class GameSettingsTest : public ServerTest {
  protected:
    void open() { make<GameSettingCtrl>()->show(); }
    const GameSettings& kept() { return GameSettingManager::shared().settings(); }
    // As after a new start of the game.
    const GameSettings& reloaded() {
        // Dropping the shared manager makes kept() build a new one, which knows just what was
        // stored.
        GameSettingManager::release();
        return kept();
    }
    static std::pair<float, float> volumes() {
        return {Sound::shared().musicVolume(), Sound::shared().effectsVolume()};
    }
    // The bits are 1 for acceptsTeams, 2 for tellsFriendLogins, 4 for acceptsFriends and 8 for
    // acceptsFriendsUnasked, so 14 means that just acceptsTeams is off. A packet 5040 must have
    // come before, as back() needs an element.
    int lastFlags() { return received(5040).back().readShort(); }
};

TEST_F(GameSettingsTest, EachTouchIsHeardAtOnce) {
    open();
    // The rows build on each other in one open popup. Muting switches both boxes off, and a second
    // tap on it does not bring them back. The slider stays silent while music is off, and its 0.75
    // is heard once music is on.
    struct {
        const char* why;
        Point tapped;
        std::pair<float, float> volumes;
    } cases[] = {{"mute", kMute, {0, 0}},
                 {"music ends the muting", kMusic, {0.5f, 0}},
                 {"muted again", kMute, {0, 0}},
                 {"it leaves the others off", kMute, {0, 0}},
                 {"effects", kEffects, {0, 0.5f}},
                 {"silent music", kThreeQuarters, {0, 0.5f}},
                 {"its new volume", kMusic, {0.75f, 0.5f}}};
    for (const auto& row : cases) {
        tap(row.tapped);
        EXPECT_EQ(volumes(), row.volumes) << row.why;
    }
}

TEST_F(GameSettingsTest, OnlyTheConfirmationKeepsChanges) {
    // Closing comes first: the second round drags from the middle and expects acceptsTeams to be
    // on, which fails if the first round kept anything.
    for (const bool confirms : {false, true}) {
        open();
        drag(kHalf, kThreeQuarters);
        tap(kOptions);
        tap(kFirstOption);
        EXPECT_EQ(volumes(), std::pair(0.75f, 0.5f));
        EXPECT_TRUE(kept().acceptsTeams);
        tap(confirms ? kOk : kClose);
        EXPECT_EQ(volumes(), std::pair(confirms ? 0.75f : 0.5f, 0.5f));
        EXPECT_EQ(scene().children().size(), 0u);
    }
    EXPECT_EQ(lastFlags(), 14);
    EXPECT_FALSE(reloaded().acceptsTeams);
    EXPECT_EQ(kept().musicVolume, 75);
    EXPECT_FALSE(kept().isMuted);
}

TEST_F(GameSettingsTest, AResetHoldsEvenWhenThePopupIsThenClosed) {
    GameSettingManager::shared().save({.isMuted = true, .musicVolume = 10, .tellsFriendLogins = false});
    EXPECT_EQ(lastFlags(), 13);
    open();
    tap(kReset);
    EXPECT_EQ(volumes(), std::pair(0.5f, 0.5f));
    tap(kClose);
    EXPECT_EQ(lastFlags(), 15);
    EXPECT_EQ(reloaded().musicVolume, 50);
    EXPECT_TRUE(kept().tellsFriendLogins);
}

TEST_F(GameSettingsTest, TheServersCopyWinsAtTheLogin) {
    EXPECT_TRUE(kept().acceptsTeams);
    EXPECT_TRUE(received(5040).empty());
    GameSettingManager::shared().reloadData();
    EXPECT_EQ(lastFlags(), 15);  // a device without settings
    post("gameSettingNotification");
    EXPECT_TRUE(kept().acceptsTeams);
    ownPlayer().uid = 1001;
    ownPlayer().gameSettings = 2 | 8;
    post("gameSettingNotification");
    EXPECT_FALSE(kept().acceptsTeams);
    EXPECT_TRUE(kept().tellsFriendLogins);
    EXPECT_FALSE(kept().acceptsFriends);
    EXPECT_TRUE(kept().acceptsFriendsUnasked);
}

}  // namespace
}  // namespace game
