/*
 * Drives the shared sound player through music, effects and volumes and compares its answers with
 * SDL_mixer's own counts and levels. The fixture selects SDL's dummy driver, so no audio hardware
 * is needed, and writes two long silent recordings and one broken file into the test folder. The
 * last test instead lets the opening of the device fail and expects the same calls to go through.
 */
#include "engine/system/Sound.h"

#include <SDL_mixer.h>

#include "engine/system/Files.h"
#include "sandbox/checks/Findings.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

class SoundTest : public EngineTest {
  protected:
    SoundTest() {
        // SDL reads this variable when its audio is opened, so it has to be set before the first
        // sound is played.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        // Twenty seconds of silence, more than any test lasts, as the mixer needs it: 16-bit stereo.
        constexpr std::uint32_t kRate = 44100, kFrame = 4, kSize = 20 * kRate * kFrame;
        std::string wave = "RIFF....WAVEfmt ";
        // Appends the lowest byte first, as the wave format demands: add(kRate, 4) turns 44100,
        // which is 0xAC44, into 44 AC 00 00.
        const auto add = [&](std::uint32_t value, int bytes) {
            for (; bytes > 0; --bytes, value >>= 8) wave += static_cast<char>(value);
        };
        add(16, 4);
        add(1, 2);
        add(2, 2);
        add(kRate, 4);
        add(kRate * kFrame, 4);
        add(kFrame, 2);
        add(16, 2);
        wave += "data";
        add(kSize, 4);
        // The added bytes are zero, which is silence in signed 16-bit samples.
        wave.resize(wave.size() + kSize);
        for (const char* name : {"long.wav", "other.wav"}) Files::write(folder() + name, wave);
        Files::write(folder() + "broken.ogg", "OggS and then nothing");
    }

    Sound& sound = Sound::shared();
};

TEST_F(SoundTest, MusicPlaysFromItsStartToItsStop) {
    EXPECT_FALSE(sound.isMusicPlaying());
    sound.playMusic("long.wav");
    EXPECT_TRUE(sound.isMusicPlaying());
    sound.pauseMusic();
    EXPECT_TRUE(sound.isMusicPlaying());
    sound.playMusic("other.wav", false);
    sound.resumeMusic();
    EXPECT_TRUE(sound.isMusicPlaying());
    sound.stopMusic();
    EXPECT_FALSE(sound.isMusicPlaying());
    for (const char* name : {"missing.ogg", "broken.ogg"}) {
        // Good music is started first, so the check also shows that a file that can't be played
        // ends what was playing before.
        sound.playMusic("long.wav");
        sound.playMusic(name);
        EXPECT_FALSE(sound.isMusicPlaying()) << name;
    }
}

TEST_F(SoundTest, EffectsSoundTogetherAndStopByTheirNumber) {
    std::vector<int> effects;
    // Forty is more than the eight channels SDL_mixer begins with, so the player has to provide
    // more of them.
    for (int i = 0; i < 40; ++i) effects.push_back(sound.playEffect("long.wav"));
    EXPECT_EQ(Mix_Playing(-1), 40);
    sound.stopEffect(effects[7]);
    EXPECT_EQ(Mix_Playing(-1), 39);
    // This effect may get the channel that was just freed. Its number must still differ from the
    // old one, or the second stop would silence it and leave 39.
    sound.playEffect("other.wav");
    sound.stopEffect(effects[7]);
    EXPECT_EQ(Mix_Playing(-1), 40) << "an old number stopped a newer effect";

    sound.unloadEffect("long.wav");
    EXPECT_EQ(Mix_Playing(-1), 40) << "unloading cut off what sounds";
    sound.stopAllEffects();
    sound.unloadEffect("other.wav");
    EXPECT_EQ(sound.playEffect("missing.ogg"), 0);
    EXPECT_EQ(sound.playEffect("broken.ogg"), 0);
    EXPECT_NE(sound.playEffect("long.wav"), 0);
    EXPECT_EQ(Mix_Playing(-1), 1);
}

TEST_F(SoundTest, VolumesActAtOnceAndHoldForLaterSounds) {
    sound.setEffectsVolume(0.25f);
    sound.setMusicVolume(0.5f);
    sound.playMusic("long.wav");
    // An argument of -1 only asks for the volume and leaves it unchanged. With a maximum of 128
    // the expected values are 64 and 32.
    EXPECT_EQ(Mix_VolumeMusic(-1), MIX_MAX_VOLUME / 2);
    EXPECT_EQ(Mix_MasterVolume(-1), MIX_MAX_VOLUME / 4);
    sound.setMusicVolume(0);
    sound.setEffectsVolume(1);
    EXPECT_EQ(Mix_VolumeMusic(-1), 0);
    EXPECT_EQ(Mix_MasterVolume(-1), MIX_MAX_VOLUME);
    EXPECT_EQ(sound.musicVolume(), 0);
    sound.setMusicVolume(1);
}

TEST_F(SoundTest, WithoutADeviceTheGameRunsOnInSilence) {
    // No SDL driver has this name, so the device can't be opened. This replaces the fixture's
    // choice before anything is played.
    setenv("SDL_AUDIODRIVER", "none", 1);
    sound.playMusic("long.wav");
    EXPECT_TRUE(sound.isMusicPlaying());
    EXPECT_EQ(sound.playEffect("long.wav"), 0);
    sound.stopEffect(0);
    sound.stopAllEffects();
    sound.pauseMusic();
    sound.stopMusic();
    EXPECT_FALSE(sound.isMusicPlaying());

    Findings findings;
    Files::remove(folder() + "long.wav");
    sound.playEffect("long.wav");
    EXPECT_TRUE(findings.take().empty()) << "the file was looked for again";
}

}  // namespace
}  // namespace game
