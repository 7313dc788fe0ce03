#pragma once

#include "core/Keeper.h"

namespace game {

struct GameSettings {
    bool isMuted = false;
    bool playsMusic = true, playsEffects = true;
    int musicVolume = 50, effectsVolume = 50;  // in per cent

    bool acceptsTeams = true, acceptsFriends = true, acceptsFriendsUnasked = true;
    bool tellsFriendLogins = true;
    bool showsUltimateSkills = true;

    // Turns one of the switches over. Muting turns music and effects off; turning one of these on ends the muting.
    void toggle(bool GameSettings::*setting);
    // Gives the volumes to the engine, also those of settings that are never saved.
    void applyAudio() const;
};

// The player's settings. The server keeps a copy of those that concern other players, and its copy wins at the login.
class GameSettingManager : public Keeper<GameSettingManager> {
  public:
    static constexpr bool kOutlivesLogin = true;
    // Posted by the login when the own player's record has come, which holds the server's copy of the settings.
    static constexpr const char* kServerCopyCame = "gameSettingNotification";

    GameSettingManager();

    const GameSettings& settings() const { return mSettings; }
    void save(const GameSettings& settings);
    // Called at the login: reads what was saved on this device. When nothing ever was, the initial settings hold and
    // are sent to the server.
    void reloadData();

  private:
    // False when nothing was ever saved.
    bool readSaved();
    void parseNotification();
    void syncServers() const;

    GameSettings mSettings;
};

}  // namespace game
