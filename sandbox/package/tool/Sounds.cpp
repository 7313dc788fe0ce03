/*
 * Plays written notes into samples and packs them as Ogg Vorbis. Each part of a recipe is read
 * into a Track at once, while playing and encoding wait in the function that the workshop gets.
 * There play() adds the tracks to the same samples, each from time 0, so that the parts sound
 * together; then the sum is limited and encoded. Times are in seconds until play() turns them into
 * samples.
 */
#include "sandbox/package/tool/Sounds.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>
#include <random>
#include <stdexcept>

namespace game {
namespace {

constexpr int kRate = 22050;
constexpr double kTurn = 2 * std::numbers::pi;
using Samples = std::vector<float>;

struct Note {
    double from = 0, to = 0;  // frequencies; 0 is a rest
    double beats = 1;
};

// An instrument's wave tells the level of a note by the number of turns that it has made, and by a random noise.
struct Instrument {
    double loudness, fadesIn, fadesOut;  // seconds to rise, and to fall to a third
    double (*wave)(double turns, double noise);
};

// The second tone is 2.76 times as high, not a whole multiple, which makes it sound like metal.
// The weights add up to 1, as in the other mixed waves, so the wave stays between -1 and 1.
double bell(double turns, double) {
    return 0.7 * std::sin(kTurn * turns) + 0.3 * std::sin(kTurn * turns * 2.76);
}
double drum(double turns, double noise) {
    return 0.75 * std::sin(kTurn * turns) + 0.25 * noise;
}
double flute(double turns, double) {
    return 0.85 * std::sin(kTurn * turns) + 0.15 * std::sin(kTurn * 2 * turns);
}
double pluck(double turns, double) {
    // The arcsine of a sine goes straight up and down, a triangle wave. The factor 2 / pi brings
    // it to the range from -1 to 1.
    return 2 / std::numbers::pi * std::asin(std::sin(kTurn * turns));
}
double rumble(double turns, double noise) {
    return noise * (0.7 + 0.3 * std::sin(kTurn * turns));
}

const std::map<std::string, Instrument> kInstruments = {{"bell", {0.35, 0.004, 0.35, bell}},
                                                        {"drum", {0.5, 0.002, 0.09, drum}},
                                                        {"flute", {0.25, 0.04, 2, flute}},
                                                        {"pluck", {0.35, 0.004, 0.18, pluck}},
                                                        {"rumble", {0.9, 0.01, 0.3, rumble}}};

struct Track {
    // Points into kInstruments, which lasts as long as the program, so copies of a track can share
    // it.
    const Instrument* instrument;
    double beat;
    std::vector<Note> notes;
};

double frequency(const Recipe& recipe, const std::string& name) {
    // The place of a letter is its number of semitones above C, with blanks where the sharps are.
    static const std::string kSteps = "C D EF G A B";
    const size_t step = kSteps.find(name[0]);
    const bool isSharp = name.size() > 1 && name[1] == '#';
    // A blank would be found in kSteps too, so it is refused separately.
    if (step == std::string::npos || name[0] == ' ' || name.size() != (isSharp ? 3u : 2u))
        recipe.fail("no such note: " + name);
    const int octave = name.back() - '0';
    // A4 has step 9 and gives 440. C4 is 9 semitones lower, about 261.6.
    return 440 * std::pow(2, (static_cast<int>(step) + isSharp - 9) / 12.0 + octave - 4);
}

Track readTrack(const Recipe& recipe, const std::vector<std::string>& words) {
    if (words.size() < 3 || !kInstruments.contains(words[0]))
        recipe.fail("an instrument, seconds and notes must follow");
    Track track{&kInstruments.at(words[0]), std::stod(words[1]), {}};
    // Stays 0 until a "[" comes, so a "]" without one repeats from the first note.
    size_t repeatFrom = 0;
    for (size_t i = 2; i < words.size(); ++i) {
        const std::string& word = words[i];
        const size_t star = word.find('*'), slide = word.find('>');
        const double count = star == std::string::npos ? 1 : std::stod(word.substr(star + 1));
        if (word == "[") {
            repeatFrom = track.notes.size();
        } else if (word[0] == ']') {
            // A copy, because inserting into the notes can move them in memory. "]*3" means three
            // times in all, so the loop adds two more.
            const std::vector<Note> again(track.notes.begin() + static_cast<std::ptrdiff_t>(repeatFrom),
                                          track.notes.end());
            for (int k = 1; k < count; ++k) track.notes.insert(track.notes.end(), again.begin(), again.end());
        } else if (word[0] == '-') {
            track.notes.push_back({0, 0, count});
        } else {
            // In "C4>G4*2" the slide is at 2 and the star at 5, which gives "C4", "G4" and 2
            // beats. Without a star the length wraps to a huge number, and substr stops at the end
            // of the word.
            const double from = frequency(recipe, word.substr(0, std::min(star, slide)));
            const double to =
                slide == std::string::npos ? from : frequency(recipe, word.substr(slide + 1, star - slide - 1));
            track.notes.push_back({from, to, count});
        }
    }
    return track;
}

void play(const Track& track, Samples& into) {
    const auto& [loudness, fadesIn, fadesOut, wave] = *track.instrument;
    // The fixed seed gives a track the same noise each time it is played.
    std::mt19937 chance(1);
    std::uniform_real_distribution<> noises(-1, 1);
    double start = 0, noise = 0;
    for (const auto& note : track.notes) {
        const double length = note.beats * track.beat, turnsPerSample = 1.0 / kRate;
        // A note rings on a little under the next one.
        const double rings = note.from > 0 ? length + std::min(fadesOut, 0.3) : 0;
        // A rest rings for 0 seconds and has no samples, which keeps its frequency of 0 out of the
        // division below. A bell's note of 0.5 seconds rings for 0.8, but the next starts at 0.5;
        // where they overlap, the samples add up.
        const size_t first = static_cast<size_t>(start * kRate), count = static_cast<size_t>(rings * kRate);
        if (into.size() < first + count) into.resize(first + count);
        double turns = 0;
        for (size_t i = 0; i < count; ++i) {
            const double time = static_cast<double>(i) / kRate, way = std::min(1.0, time / length);
            // Slides by equal ratios: from 440 to 880, it is at about 622 halfway. While the note
            // rings on, it holds the last pitch.
            const double pitch = note.from * std::pow(note.to / note.from, way);
            // Summing up the turns keeps the wave free of jumps while the pitch changes.
            turns += pitch * turnsPerSample;
            // Follows the random values more slowly for lower notes, which makes their noise
            // duller. At a pitch of 100 it goes about 0.036 of the way with each sample.
            noise += (noises(chance) - noise) * std::min(1.0, pitch * 8 / kRate);
            // A short rise, a slow decay, and a straight fade in the last 0.03 seconds, without
            // which the end could click.
            const double level =
                std::min(1.0, time / fadesIn) * std::exp(-time / fadesOut) * std::min(1.0, (rings - time) / 0.03);
            into[first + i] += static_cast<float>(loudness * level * wave(turns, noise));
        }
        start += length;
    }
}

std::string encode(const Samples& samples) {
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state stream;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 1, kRate, 0.3f) != 0) throw std::runtime_error("no encoder for sounds");
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&state, &info);
    vorbis_block_init(&state, &block);
    ogg_stream_init(&stream, 1);

    std::string bytes;
    ogg_page page;
    // A page points into memory of the stream, so its bytes are copied before the next page is
    // asked for.
    const auto takePage = [&] {
        bytes.append(reinterpret_cast<char*>(page.header), static_cast<size_t>(page.header_len));
        bytes.append(reinterpret_cast<char*>(page.body), static_cast<size_t>(page.body_len));
    };
    ogg_packet packets[3];
    vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
    // The three headers come before any sound. Flushing them makes the sound start on a new page,
    // as Vorbis in Ogg demands.
    for (auto& packet : packets) ogg_stream_packetin(&stream, &packet);
    while (ogg_stream_flush(&stream, &page) != 0) takePage();

    constexpr size_t kChunk = 4096;
    // 10000 samples go in as 4096, 4096, 1808 and 0. count starts at 1 only to enter the loop, so
    // that the closing 0 is sent even without any samples.
    for (size_t at = 0, count = 1; count > 0; at += count) {
        count = std::min(kChunk, samples.size() - at);  // 0 closes the stream
        float** buffer = vorbis_analysis_buffer(&state, kChunk);
        std::copy_n(samples.begin() + static_cast<std::ptrdiff_t>(at), count, buffer[0]);
        vorbis_analysis_wrote(&state, static_cast<int>(count));
        ogg_packet packet;
        // Takes out all the blocks that are ready, which may be none, as the encoder holds samples
        // back until it has enough.
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet) != 0) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page) != 0) takePage();
            }
        }
    }
    while (ogg_stream_flush(&stream, &page) != 0) takePage();
    // Cleared in the reverse order of the setup, with info last because the state refers to it.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return bytes;
}

}  // namespace

void addSounds(Workshop& workshop, const std::string& folder) {
    for (const auto& list : listsBelow(folder, ".txt")) {
        for (const auto& recipe : readRecipes(folder + list + ".txt")) {
            std::vector<Track> tracks{readTrack(recipe, recipe.words)};
            for (const auto& words : recipe.parts) tracks.push_back(readTrack(recipe, words));
            // Nothing is added to the name, so it has to bring its own file ending. The tracks are
            // copied, as they end with this pass of the loop.
            workshop.add(kGameFolder + list + "/" + recipe.name, recipe, recipe.text(), [tracks] {
                Samples samples;
                for (const auto& track : tracks) play(track, samples);
                // Bends loud sums instead of cutting them off: four parts at 0.35 add up to 1.4
                // and become about 0.53. Nothing gets beyond 0.6.
                for (float& sample : samples) sample = std::tanh(sample) * 0.6f;
                return encode(samples);
            });
        }
    }
}

}  // namespace game
