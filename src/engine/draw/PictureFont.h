#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/draw/Texture.h"

namespace game {

// A font whose letters are cut from a picture.
//
// The file is a text, its cells parted by tabs. The first line has the picture beside it and the height of a line;
// every other one a letter, then x, y and width of its cell in the picture, which is as high as a line, where the cell
// begins from the pen, and how far the pen moves on.
class PictureFont : public Object {
  public:
    struct Letter {
        Rect part;
        float left = 0, advance = 0;
    };

    // Looks the name up in the search folders. A missing font has no letters.
    static Ref<PictureFont> load(std::string_view name);
    static void dropAll();

    explicit PictureFont(const std::string& path);

    float lineHeight() const { return mLineHeight; }
    const Ref<Texture>& texture() const { return mTexture; }
    // Null when the font lacks it.
    const Letter* letter(char32_t character) const;

  private:
    Ref<Texture> mTexture;
    float mLineHeight = 0;
    std::unordered_map<char32_t, Letter> mLetters;
};

}  // namespace game
