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
    // With a width of 0 the text is not wrapped; with a height of 0 the box is as high as the text. Lines that do not
    // fit into a given height are left out.
    Size box = {};
    Align align = Align::centre;
    AlignVertical vertical = AlignVertical::top;
};

// A text laid out in a style and drawn in white, to be tinted when it is shown. All labels with the same text and style
// share one.
class TextPicture : public Object {
  public:
    // The text is laid out at once, but drawn only when it is first shown.
    static Ref<TextPicture> get(std::string_view text, const TextStyle& style);
    // Drops the pictures that no label holds.
    static void dropUnused();
    static void dropAll();

    TextPicture(std::string_view text, const TextStyle& style);

    Size size() const { return mSize; }
    // How much memory the picture takes when it is shown, in points of 4 bytes.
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
    Point mCorner;                      // the upper left corner of what is drawn, in the text's box
    std::vector<Ref<Texture>> mPieces;  // of some lines each; null until they are shown
};

}  // namespace game
