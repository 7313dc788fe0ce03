#pragma once

#include "core/Keeper.h"

namespace game {

struct GameSettings {
    bool isMuted = false;
    bool playsMusic = true, playsEffects = true;
    int musicVolume = 50, effectsVolume = 50;  // of 100

    bool acceptsTeams = true, acceptsFriends = true, acceptsFriendsUnasked = true;
    bool tellsFriendLogins = true;
    bool showsUltimateSkills = true;

    // Muting switches music and effects off; either of them ends the muting when it goes on.
    void toggle(bool GameSettings::*setting);
    // Makes them heard, whether they are kept or not.
    void applyAudio() const;
};

// The player's settings. The server keeps a copy of those that concern other players, and its copy wins at the login.
class GameSettingManager : public Keeper<GameSettingManager> {
  public:
    static constexpr bool kOutlivesLogin = true;
    // Posted by the login when the server has told the own player's record, and with it its copy of the settings.
    static constexpr const char* kServerCopyCame = "gameSettingNotification";

    GameSettingManager();

    const GameSettings& settings() const { return mSettings; }
    void save(const GameSettings& settings);
    // At the login: what was saved on this device. Before anything was, the server gets the initial settings, too.
    void reloadData();

  private:
    // False when nothing was ever saved.
    bool readSaved();
    void parseNotification();
    void syncServers() const;

    GameSettings mSettings;
};

}  // namespace game
