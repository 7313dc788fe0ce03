#pragma once

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>

#include "engine/draw/Texture.h"

namespace game {

// A font whose letters are cut from pictures, described by a file in BMFont's text format.
class PictureFont : public Object {
  public:
    struct Letter {
        Ref<Texture> texture;
        Rect part;
        float left = 0, top = 0;  // where the part begins, from the pen and from the top of the line
        float advance = 0;        // how far the pen moves on
    };

    // Looks the name up in the search folders. A missing font has no letters.
    static Ref<PictureFont> load(std::string_view name);
    static void dropAll();

    explicit PictureFont(const std::string& path);

    float lineHeight() const { return mLineHeight; }
    // Null when the font lacks the character.
    const Letter* letter(char32_t character) const;
    // How much further the pen moves between these two letters.
    float kerning(char32_t first, char32_t second) const;

  private:
    float mLineHeight = 0;
    std::unordered_map<char32_t, Letter> mLetters;
    std::map<std::pair<char32_t, char32_t>, float> mKernings;
};

}  // namespace game
