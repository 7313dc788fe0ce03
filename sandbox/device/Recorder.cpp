/*
 * Carries out the game's audio commands without a microphone. A recording is only timed; when it
 * ends, by command or by timeout, a generated WAV file of that length is written for the game to
 * pick up. Playing uses an SDL device of its own, and a timer ends it. Results go to AudioFacade
 * through the main thread's queue, after the command has returned.
 */
#include "sandbox/device/Recorder.h"

#include <SDL.h>

#include <cmath>
#include <numbers>

#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/system/Files.h"
#include "social/chat/voice/AudioFacade.h"

namespace game {

namespace {

constexpr int kVoiceRate = 8000;  // samples a second, of one byte each

// The number as so many bytes, the lowest first.
std::string waveNumber(int value, int bytes) {
    // For example, 8000 in four bytes gives 64, 31, 0, 0, since 31 * 256 + 64 = 8000.
    std::string number;
    for (int i = 0; i < bytes; ++i) number += static_cast<char>(value >> (8 * i));
    return number;
}

}  // namespace

std::string sampleRecording(int seconds) {
    constexpr double kPitches[] = {196, 220, 262, 220, 175, 196, 147};
    constexpr int kSyllable = kVoiceRate / 4;
    const int size = seconds * kVoiceRate;
    // The header has 44 bytes, and the first size leaves out the 8 bytes up to and including
    // itself, hence 36. One channel of one byte makes the byte rate equal to the sample rate.
    std::string file = "RIFF" + waveNumber(36 + size, 4) + "WAVEfmt " + waveNumber(16, 4) + waveNumber(1, 2) +
                       waveNumber(1, 2) + waveNumber(kVoiceRate, 4) + waveNumber(kVoiceRate, 4) + waveNumber(1, 2) +
                       waveNumber(8, 2) + "data" + waveNumber(size, 4);
    for (int i = 0; i < size; ++i) {
        const double turn = 2 * std::numbers::pi * i / kVoiceRate * kPitches[i / kSyllable % std::ssize(kPitches)];
        // Rises from 0 to 30 and falls back within each quarter of a second, so the pitch changes
        // in silence and does not click. The sample stays within 45 of the middle value 128 and
        // fits into a byte.
        const double loudness = 30 * std::sin(std::numbers::pi * (i % kSyllable) / kSyllable);
        file += waveNumber(static_cast<int>(128 + loudness * (std::sin(turn) + std::sin(2 * turn) / 2)), 1);
    }
    return file;
}

void Recorder::execute(int command, const std::string& argument) {
    switch (static_cast<AudioCommand>(command)) {
        case AudioCommand::play:
            return play(argument);
        case AudioCommand::stopPlaying:
            return endPlay();
        case AudioCommand::startRecording:
            mRecordsSince = Clock::milliseconds();
            return scheduleOnce<&Recorder::timeOut>(kLongestRecording);
        case AudioCommand::stopRecording:
            return endRecording();
    }
}

void Recorder::play(const std::string& path) {
    endPlay();
    // Set before loading, because endPlay reports nothing without a path: a file that cannot be
    // loaded still ends with onPlayEnd.
    mPlayed = path;
    SDL_AudioSpec format{};
    Uint8* samples = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV(path.c_str(), &format, &samples, &size)) return endPlay();
    format.samples = 64;  // a short buffer, since closing waits until a few of them are played
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
        if (SDL_GetNumAudioDevices(0) > 0) mSpeaker = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
        // Undoes the start of the audio system when no device opened, since closeSpeaker does
        // nothing then.
        if (mSpeaker == 0) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    if (mSpeaker != 0 && SDL_QueueAudio(mSpeaker, samples, size) == 0) SDL_PauseAudioDevice(mSpeaker, 0);
    SDL_FreeWAV(samples);
    // Runs with or without a speaker, so the game hears of the end either way. 16000 bytes take 2
    // seconds.
    scheduleOnce<&Recorder::endPlay>(static_cast<float>(size) / kVoiceRate);
}

void Recorder::endPlay() {
    if (mPlayed.empty()) return;
    unschedule<&Recorder::endPlay>();
    closeSpeaker();
    // Emptying the path makes a second endPlay do nothing, so each play is reported once.
    runOnMainThread([path = std::exchange(mPlayed, {})] { AudioFacade::shared().onPlayEnd(path); });
}

void Recorder::closeSpeaker() {
    if (mSpeaker == 0) return;
    SDL_CloseAudioDevice(std::exchange(mSpeaker, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Recorder::timeOut() {
    // Queued before endRecording queues its own message, so the game learns of the timeout first.
    runOnMainThread([] { AudioFacade::shared().onRecordTimeout(); });
    endRecording();
}

void Recorder::endRecording() {
    unschedule<&Recorder::timeOut>();
    const std::int64_t now = Clock::milliseconds();
    // Rounds to the nearest second: 2600 milliseconds give 3. Without a start the difference is 0
    // and the recording is empty.
    const int seconds = static_cast<int>((now - std::exchange(mRecordsSince, {}).value_or(now) + 500) / 1000);
    Files::write(AudioFacade::getTmpFilePath(), sampleRecording(seconds));
    runOnMainThread([seconds] { AudioFacade::shared().onRecordEnd(seconds); });
}

}  // namespace game
