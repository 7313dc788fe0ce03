#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/Frame.h"
#include "engine/scene/Node.h"

namespace game {

class SpriteFont;

// A text drawn with the pictures of one of the game's number fonts ("fontRoomId", "fontPropNumber" ...). It is as large
// as what it shows; a text with a character that the font lacks shows nothing.
class SpriteText : public Node {
  public:
    explicit SpriteText(std::string_view font, std::string_view text = {});

    void setText(std::string_view text);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    friend Ref<SpriteText> levelText(int level, char fill);

    struct Glyph {
        const Frame* frame;  // the font's
        Point at;
    };

    // Puts the font's badge behind the text, each centred on the larger of the two.
    void addBadge();

    Ref<const SpriteFont> mFont;
    std::vector<Glyph> mGlyphs;
};

// A font whose glyphs are the frames "A.png", "7.png" ... of a sheet in "gfx/font"; the full stop is "^.png". The first
// font of a name stays.
void addSheetFont(std::string_view name, std::string_view sheet, float spaceWidth);

// A player's level in the font of its band, with a badge above 40. One digit is filled up to two.
Ref<SpriteText> levelText(int level, char fill = '0');

}  // namespace game
