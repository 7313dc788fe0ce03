#include "engine/system/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/system/Files.h"

namespace game {

namespace {

int mixerVolume(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

// Zero when there is no device to try. The list of a phone may be empty although its loudspeaker can be opened.
int countDevices() {
#ifdef __ANDROID__
    constexpr int kFewest = 1;
#else
    constexpr int kFewest = 0;
#endif
    return std::max(kFewest, SDL_GetNumAudioDevices(0));
}

bool isSounding(const Mix_Chunk* effect) {
    if (!effect) return false;
    for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel) {
        if (Mix_Playing(channel) && Mix_GetChunk(channel) == effect) return true;
    }
    return false;
}

}  // namespace

void Sound::Free::operator()(Mix_Chunk* effect) const {
    Mix_FreeChunk(effect);
}

void Sound::Free::operator()(_Mix_Music* music) const {
    Mix_FreeMusic(music);
}

Sound& Sound::shared() {
    static NeverDestroyed<Sound> sound;
    return *sound;
}

bool Sound::open() {
    if (mIsOpen) return true;
    if (!std::exchange(mHasStarted, true)) {
        // Stays up when there is no device, and notices one that is plugged in later.
        SDL_InitSubSystem(SDL_INIT_AUDIO);
        if (countDevices() == 0) engineLog.debug("no sound: there is no device");
    }
    // At each try of a device that is not there, the system's library would complain on the terminal.
    const int devices = countDevices();
    const int tried = std::exchange(mTriedDevices, devices);
    if (devices == 0 || devices == tried) return false;
    constexpr int kStereo = 2, kSamples = 1024;
    if (Mix_OpenAudio(MIX_DEFAULT_FREQUENCY, MIX_DEFAULT_FORMAT, kStereo, kSamples) != 0) {
        engineLog.error("no sound: {}", Mix_GetError());
        return false;
    }
    mIsOpen = true;
    mEffects.clear();  // those that were asked for without a device have no samples
    Mix_AllocateChannels(kChannels);
    setMusicVolume(mMusicVolume);
    setEffectsVolume(mEffectsVolume);
    return true;
}

void Sound::close() {
    mMusicPlays = false;
    if (mIsOpen) Mix_HaltChannel(-1);
    mMusic = nullptr;
    mEffects.clear();
    if (std::exchange(mIsOpen, false)) Mix_CloseAudio();
    if (std::exchange(mHasStarted, false) && SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    mTriedDevices = 0;
}

void Sound::playMusic(std::string_view name, bool forEver) {
    stopMusic();
    const std::string path = Files::shared().require("sound", name);
    if (path.empty()) return;
    mMusicPlays = true;
    if (!open()) return;
    // The content tells the format, whatever the name ends in.
    mMusic.reset(Mix_LoadMUS_RW(SDL_RWFromFile(path.c_str(), "rb"), SDL_TRUE));
    mMusicPlays = mMusic && Mix_PlayMusic(mMusic.get(), forEver ? -1 : 1) == 0;
    if (!mMusicPlays) engineLog.error("cannot play {}: {}", path, Mix_GetError());
}

void Sound::stopMusic() {
    mMusic = nullptr;
    mMusicPlays = false;
}

void Sound::pauseMusic() {
    if (mMusic) Mix_PauseMusic();
}

void Sound::resumeMusic() {
    if (mMusic) Mix_ResumeMusic();
}

bool Sound::isMusicPlaying() const {
    return mMusicPlays && (!mMusic || Mix_PlayingMusic());
}

int Sound::playEffect(std::string_view name) {
    Mix_Chunk* const samples = effect(name);
    const int channel = samples ? Mix_PlayChannel(-1, samples, 0) : -1;
    if (channel < 0) return 0;
    return mSounding[static_cast<std::size_t>(channel)] = ++mLastEffect;
}

void Sound::stopEffect(int effect) {
    const auto found = std::find(mSounding.begin(), mSounding.end(), effect);
    if (effect != 0 && found != mSounding.end()) Mix_HaltChannel(static_cast<int>(found - mSounding.begin()));
}

void Sound::stopAllEffects() {
    if (mIsOpen) Mix_HaltChannel(-1);
}

void Sound::loadEffect(std::string_view name) {
    effect(name);
}

void Sound::unloadEffect(std::string_view name) {
    const auto found = mEffects.find(name);
    if (found == mEffects.end()) return;
    found->second.wanted = false;
    dropUnwanted();
}

Mix_Chunk* Sound::effect(std::string_view name) {
    const bool canPlay = open();
    if (const auto known = mEffects.find(name); known != mEffects.end()) {
        known->second.wanted = true;
        return known->second.samples.get();
    }
    const std::string path = Files::shared().require("sound", name);
    if (path.empty()) return nullptr;
    dropUnwanted();
    Effect& effect = mEffects[std::string(name)];
    // Also without a device the effect is remembered, else each play would look for its file again.
    if (!canPlay) return nullptr;
    effect.samples.reset(Mix_LoadWAV(path.c_str()));
    if (!effect.samples) engineLog.error("cannot play {}: {}", path, Mix_GetError());
    return effect.samples.get();
}

void Sound::dropUnwanted() {
    std::erase_if(mEffects,
                  [](const auto& entry) { return !entry.second.wanted && !isSounding(entry.second.samples.get()); });
}

void Sound::setMusicVolume(float volume) {
    mMusicVolume = volume;
    if (mIsOpen) Mix_VolumeMusic(mixerVolume(volume));
}

void Sound::setEffectsVolume(float volume) {
    mEffectsVolume = volume;
    if (mIsOpen) Mix_MasterVolume(mixerVolume(volume));
}

}  // namespace game
