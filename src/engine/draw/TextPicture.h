#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Canvas.h"
#include "engine/draw/Texture.h"

namespace game {

enum class Align { left, centre, right };
enum class AlignVertical { top, centre, bottom };

struct TextStyle {
    std::string font = "Arial";
    float size = 20;
    Color color = kWhite;
    // Width 0 does not wrap; height 0 takes what the text needs. A fixed box drops the lines that do not fit.
    Size box = {};
    Align align = Align::centre;
    AlignVertical vertical = AlignVertical::top;
};

// A text laid out in a style and drawn in white, to be tinted. All that show the same share one.
class TextPicture : public Object {
  public:
    // Laid out at once, drawn when it is first shown.
    static Ref<TextPicture> get(std::string_view text, const TextStyle& style);
    // Forgets those that no label shows.
    static void dropUnused();
    static void dropAll();

    TextPicture(std::string_view text, const TextStyle& style);

    Size size() const { return mSize; }
    // How much memory it takes when it is shown.
    std::size_t points() const;
    void draw(Canvas& canvas, const DrawState& at);

  private:
    struct Line {
        std::string text;
        int width = 0;
    };

    void wrap(std::string_view paragraph, int width);
    void addLine(std::string_view text);
    Pixels render(std::size_t firstLine) const;

    std::string mFont;
    float mFontSize;
    Align mAlign;
    std::vector<Line> mLines;
    int mLineHeight = 0;
    int mWidest = 0;
    Size mSize;
    Point mCorner;                      // the upper left one of what is drawn in the text's box
    std::vector<Ref<Texture>> mPieces;  // of some lines each, once they were shown
};

}  // namespace game
