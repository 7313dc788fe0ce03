#include "engine/draw/Pixels.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <memory>
#include <string>

namespace game {

namespace {

// In pixels. No picture of the game is longer, and every device can take this much.
constexpr std::uint32_t kLongestSide = 8192;

struct SurfaceDeleter {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, SurfaceDeleter>;

// The surface refers to the pixels, which have to outlive it.
Surface surfaceOf(const Pixels& pixels) {
    return Surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels.rgba.data()), pixels.width,
                                                      pixels.height, 32, 4 * pixels.width, SDL_PIXELFORMAT_RGBA32));
}

std::uint32_t numberAt(std::string_view bytes, std::size_t place, std::size_t length) {
    std::uint32_t number = 0;
    for (const char byte : bytes.substr(std::min(place, bytes.size()), length)) {
        number = number << 8 | static_cast<std::uint8_t>(byte);
    }
    return number;
}

// The longer side of the picture as the file tells it, or 0. A small file can claim to hold a picture that fits into no
// phone's memory.
std::uint32_t longerSideOfPng(std::string_view bytes) {
    return std::max(numberAt(bytes, 16, 4), numberAt(bytes, 20, 4));
}

// Whether the file is whole. The decoder does not notice the end of a cut file, and would read on for minutes.
bool hasEnd(std::string_view png) {
    constexpr std::size_t kAroundData = 12;
    for (std::size_t place = 8; place + kAroundData <= png.size();) {
        if (png.substr(place + 4, 4) == "IEND") return true;
        const std::uint32_t length = numberAt(png, place, 4);
        if (length > png.size() - place) break;  // the sum could wrap around
        place += kAroundData + length;
    }
    return false;
}

// 0 also for a picture in the four inks of print, which the decoder would hand over as if they were red, green and
// blue.
std::uint32_t longerSideOfJpeg(std::string_view bytes) {
    // The file consists of sections, each with a marker and its length. One of them has the picture's size.
    for (std::size_t place = 2; place + 9 <= bytes.size(); place += 2 + numberAt(bytes, place + 2, 2)) {
        while (numberAt(bytes, place, 2) == 0xFFFF) ++place;  // padding
        const std::uint32_t marker = numberAt(bytes, place, 2);
        if (marker < 0xFFC0 || (marker >= 0xFFD0 && marker <= 0xFFD9)) break;  // a section without a length
        const bool hasSize = marker <= 0xFFCF && marker != 0xFFC4 && marker != 0xFFC8 && marker != 0xFFCC;
        if (!hasSize) continue;
        const bool isForPrint = numberAt(bytes, place + 9, 1) == 4;
        return isForPrint ? 0 : std::max(numberAt(bytes, place + 5, 2), numberAt(bytes, place + 7, 2));
    }
    return 0;
}

std::uint32_t longerSideOfBmp(std::string_view bytes) {
    const auto sideAt = [&](std::size_t place) {
        std::string side(bytes.substr(std::min(place, bytes.size()), 4));
        std::reverse(side.begin(), side.end());  // the lowest byte comes first
        const std::uint32_t number = numberAt(side, 0, 4);
        return std::min(number, 0 - number);  // a negative height means that the upper row comes first
    };
    return std::max(sideAt(18), sideAt(22));
}

Surface load(std::string_view bytes) {
    const std::unique_ptr<SDL_RWops, void (*)(SDL_RWops*)> from(
        SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), [](SDL_RWops* file) { SDL_RWclose(file); });
    const auto isReadable = [](std::uint32_t side) { return side > 0 && side <= kLongestSide; };
    if (IMG_isPNG(from.get()))
        return Surface(isReadable(longerSideOfPng(bytes)) && hasEnd(bytes) ? IMG_LoadPNG_RW(from.get()) : nullptr);
    if (IMG_isJPG(from.get()))
        return Surface(isReadable(longerSideOfJpeg(bytes)) ? IMG_LoadJPG_RW(from.get()) : nullptr);
    if (IMG_isBMP(from.get()))
        return Surface(isReadable(longerSideOfBmp(bytes)) ? IMG_LoadBMP_RW(from.get()) : nullptr);
    return nullptr;
}

// The decoder gives a grey PNG with a transparent shade as pairs of grey and opacity, but calls them 16-bit colours.
bool holdsGreyPairs(std::string_view bytes, const SDL_Surface& loaded) {
    return bytes.starts_with("\x89PNG") && loaded.format->BytesPerPixel == 2;
}

void copyGreyPairs(const SDL_Surface& from, Pixels& to) {
    for (int y = 0; y < to.height; ++y) {
        const auto* pair = static_cast<const std::uint8_t*>(from.pixels) + y * from.pitch;
        for (int x = 0; x < to.width; ++x, pair += 2) *std::fill_n(to.at(x, y), 3, pair[0]) = pair[1];
    }
}

}  // namespace

Pixels decodePicture(std::string_view bytes) {
    if (bytes.empty()) return {};
    const Surface loaded = load(bytes);
    if (!loaded || std::max(loaded->w, loaded->h) > static_cast<int>(kLongestSide)) return {};
    Pixels result{loaded->w, loaded->h, std::vector<std::uint8_t>(4 * static_cast<std::size_t>(loaded->w) * loaded->h)};
    if (holdsGreyPairs(bytes, *loaded)) {
        copyGreyPairs(*loaded, result);
    } else {
        SDL_SetSurfaceBlendMode(loaded.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(loaded.get(), nullptr, surfaceOf(result).get(), nullptr);
    }
    return result;
}

bool saveJpeg(const Pixels& pixels, const std::string& path, int quality) {
    return !pixels.empty() && IMG_SaveJPG(surfaceOf(pixels).get(), path.c_str(), quality) == 0;
}

bool savePng(const Pixels& pixels, const std::string& path) {
    return !pixels.empty() && IMG_SavePNG(surfaceOf(pixels).get(), path.c_str()) == 0;
}

}  // namespace game
