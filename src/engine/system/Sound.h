#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>

struct Mix_Chunk;
struct _Mix_Music;

namespace game {

// Music, one piece at a time, and effects. Files are found like pictures; what is missing or broken stays silent.
// Without a sound device all is silent; what begins after one was plugged in is heard. Music is read while it plays, so
// there is nothing to load ahead.
class Sound {
  public:
    static Sound& shared();

    // Starts this music in place of the one that plays.
    void playMusic(std::string_view name, bool forEver = true);
    void stopMusic();
    void pauseMusic();
    void resumeMusic();
    // True from the start of the music to its stop or end, also during a pause and without a device.
    bool isMusicPlaying() const;

    // Returns a number for stopEffect(), or 0 when nothing sounds.
    int playEffect(std::string_view name);
    void stopEffect(int effect);
    void stopAllEffects();
    // Loads an effect ahead, else it is loaded when it is first played. From then on it stays in memory.
    void loadEffect(std::string_view name);
    // An effect that still sounds is not cut off.
    void unloadEffect(std::string_view name);

    // From 0 to 1.
    float musicVolume() const { return mMusicVolume; }
    float effectsVolume() const { return mEffectsVolume; }
    void setMusicVolume(float volume);
    void setEffectsVolume(float volume);

    // Opens the device, as the first sound does by itself. False while there is none.
    bool open();
    // Ends all sound and lets the device go, when the engine ends; the next sound opens it again.
    void close();

  private:
    // How many effects can sound at once. A fight alone may start some dozens.
    static constexpr int kChannels = 64;

    struct Free {
        void operator()(Mix_Chunk* effect) const;
        void operator()(_Mix_Music* music) const;
    };
    struct Effect {
        std::unique_ptr<Mix_Chunk, Free> samples;
        bool wanted = true;  // false once it is unloaded while it still sounds
    };

    Mix_Chunk* effect(std::string_view name);
    void dropUnwanted();

    bool mIsOpen = false, mHasStarted = false;
    // How many devices there were at the last try. When it failed, only another number is worth a new one.
    int mTriedDevices = 0;
    std::unique_ptr<_Mix_Music, Free> mMusic;
    bool mMusicPlays = false;
    std::map<std::string, Effect, std::less<>> mEffects;  // by name
    std::array<int, kChannels> mSounding{};               // the number of the last effect on each channel
    int mLastEffect = 0;
    float mMusicVolume = 1, mEffectsVolume = 1;
};

}  // namespace game
