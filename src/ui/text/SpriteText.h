#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/Frame.h"
#include "engine/scene/Node.h"

namespace game {

class SpriteFont;

// A text drawn with the pictures of one of the game's number fonts ("fontRoomId", "fontPropNumber" ...). The node is as
// large as its text. A text with a character that the font lacks is not shown at all.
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

    // Puts the font's badge behind the text, so that both have the same centre.
    void addBadge();

    Ref<const SpriteFont> mFont;
    std::vector<Glyph> mGlyphs;
};

// Adds a font whose glyphs are the frames "A.png", "7.png" ... of a sheet in "gfx/font" or "font"; the full stop is
// "^.png". A name that is taken keeps its first font.
void addSheetFont(std::string_view name, std::string_view sheet, float spaceWidth);

// A player's level. Every ten levels have a font of their own; above level 40 there is a badge behind the number.
// `fill` stands before a single digit.
Ref<SpriteText> levelText(int level, char fill = '0');

}  // namespace game
