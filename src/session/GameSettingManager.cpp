/*
 * Keeps the player's settings in memory, stores them as text on the device and sends four of the
 * switches to the server as bits. A save goes to both places. At the login reloadData() reads the
 * device, and parseNotification() then puts the server's four switches over what was read, in
 * memory only.
 */
#include "session/GameSettingManager.h"

#include "actors/players/PlayerManage.h"
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/network/SendablePack.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

template <class Value>
struct SavedSetting {
    const char* key;
    Value GameSettings::*value;
};

// This key also tells whether anything was ever saved, so it must stay in the table: save() writes
// "true" or "false" under it, and never an empty text.
constexpr const char* kAlwaysSaved = "allMute";
constexpr SavedSetting<bool> kSavedSwitches[] = {
    {kAlwaysSaved, &GameSettings::isMuted},           {"playBackgroundSound", &GameSettings::playsMusic},
    {"playSoundEffect", &GameSettings::playsEffects}, {"teamInvited", &GameSettings::acceptsTeams},
    {"becomeFriend", &GameSettings::acceptsFriends},  {"acceptAddFriendAuto", &GameSettings::acceptsFriendsUnasked},
    {"inPromptin", &GameSettings::tellsFriendLogins}, {"skillEffectKey", &GameSettings::showsUltimateSkills}};
constexpr SavedSetting<int> kSavedVolumes[] = {{"backgroundSound", &GameSettings::musicVolume},
                                               {"soundEffect", &GameSettings::effectsVolume}};

// The settings of which the server keeps a copy, in the order of the copy's bits.
constexpr bool GameSettings::*kServerSettings[] = {&GameSettings::acceptsTeams, &GameSettings::tellsFriendLogins,
                                                   &GameSettings::acceptsFriends, &GameSettings::acceptsFriendsUnasked};

}  // namespace

void GameSettings::toggle(bool GameSettings::*setting) {
    // Only turning a switch on affects others. After muting and unmuting, music and effects both
    // stay off; turning music on while muted ends the muting but leaves the effects off.
    const bool isOn = this->*setting = !(this->*setting);
    if (!isOn) return;
    if (setting == &GameSettings::isMuted) {
        playsMusic = playsEffects = false;
    } else if (setting == &GameSettings::playsMusic || setting == &GameSettings::playsEffects) {
        isMuted = false;
    }
}

void GameSettings::applyAudio() const {
    const auto volume = [this](bool plays, int percent) {
        // The cast comes before the division, so 50 per cent gives 0.5 and not 0.
        return plays && !isMuted ? static_cast<float>(percent) / 100 : 0;
    };
    Sound::shared().setMusicVolume(volume(playsMusic, musicVolume));
    Sound::shared().setEffectsVolume(volume(playsEffects, effectsVolume));
}

GameSettingManager::GameSettingManager() {
    observe<&GameSettingManager::parseNotification>(kServerCopyCame);
    readSaved();
    mSettings.applyAudio();
}

void GameSettingManager::reloadData() {
    if (!readSaved()) syncServers();
}

bool GameSettingManager::readSaved() {
    // Starts from the initial settings, which therefore hold when nothing was saved.
    mSettings = {};
    if (Utils::getGameData(kAlwaysSaved).empty()) return false;
    for (const auto& [key, value] : kSavedSwitches) mSettings.*value = toBool(Utils::getGameData(key));
    for (const auto& [key, value] : kSavedVolumes) mSettings.*value = toInt(Utils::getGameData(key));
    return true;
}

void GameSettingManager::save(const GameSettings& settings) {
    // Has to come first, since syncServers() and the loops below read mSettings.
    mSettings = settings;
    syncServers();
    for (const auto& [key, value] : kSavedSwitches) Utils::savaGameData(key, mSettings.*value ? "true" : "false");
    for (const auto& [key, value] : kSavedVolumes) Utils::savaGameData(key, std::to_string(mSettings.*value));
}

void GameSettingManager::syncServers() const {
    // The first setting takes the lowest bit. With only acceptsTeams and acceptsFriends on, the
    // bits are 1 + 4 = 5, and parseNotification() takes them apart in the same order.
    int bits = 0, bit = 1;
    for (const auto setting : kServerSettings) {
        if (mSettings.*setting) bits |= bit;
        bit <<= 1;
    }
    SendablePack(5000, 5040).writeShort(bits).send();
}

void GameSettingManager::parseNotification() {
    // A login that first leads to the choice of a role brings no player's record.
    if (ownPlayer().uid == 0) return;
    int bits = ownPlayer().gameSettings;
    for (const auto setting : kServerSettings) {
        mSettings.*setting = bits & 1;
        bits >>= 1;
    }
}

}  // namespace game
