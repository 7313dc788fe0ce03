#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// A picture in memory: for each pixel 4 bytes (red, green, blue, opacity), the top row first.
struct Pixels {
    int width = 0, height = 0;
    std::vector<std::uint8_t> rgba;

    bool empty() const { return rgba.empty(); }
    std::uint8_t* at(int x, int y) { return &rgba[4 * (static_cast<std::size_t>(y) * width + x)]; }
    const std::uint8_t* at(int x, int y) const { return &rgba[4 * (static_cast<std::size_t>(y) * width + x)]; }
};

// Reads PNG, JPEG and BMP; the content tells which it is. Damaged, over-large and CMYK pictures give empty pixels.
Pixels decodePicture(std::string_view bytes);
bool saveJpeg(const Pixels& pixels, const std::string& path, int quality = 90);
bool savePng(const Pixels& pixels, const std::string& path);

}  // namespace game
