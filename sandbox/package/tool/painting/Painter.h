#pragma once

#include <cairo.h>

#include <functional>
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Painter;
struct Recipe;

struct Colour {
    double red = 1, green = 1, blue = 1, alpha = 1;

    Colour mixed(Colour other, double share) const;
    Colour lighter(double share) const { return mixed({1, 0.98, 0.9, alpha}, share); }
    Colour darker(double share) const { return mixed({0.2, 0.08, 0.1, alpha}, share); }
    Colour faded(double opacity) const { return {red, green, blue, alpha * opacity}; }
};

// The dark edge of everything.
constexpr Colour kInk{0.23, 0.11, 0.09};

// A colour of the game's palette; none for any other word.
const Colour* findColour(const std::string& word);

struct Box {
    double x = 0, y = 0, w = 0, h = 0;

    Box inset(double by) const { return {x + by, y + by, w - 2 * by, h - 2 * by}; }
    Box inset(double left, double top, double right, double bottom) const {
        return {x + left, y + top, w - left - right, h - top - bottom};
    }
    double middleX() const { return x + w / 2; }
    double middleY() const { return y + h / 2; }
};

// Small drawings in a field of 100 by 100, made of filled shapes, one above the other.
struct Symbol {
    struct Shape {
        std::string colour;  // "tint" takes the colour that the picture asks for
        std::vector<std::pair<char, std::vector<double>>> path;
    };
    std::vector<Shape> shapes;
    std::string text;  // the line that describes it
    // A puppet has no shapes: it paints itself, as large as the picture.
    std::function<void(Painter&)> paintPuppet;
};
using Symbols = std::map<std::string, Symbol>;
Symbol readSymbol(const Recipe& recipe, std::span<const std::string> words);
Symbols readSymbols(const std::string& path);

// How a picture is put on another one of the same size.
struct Pose {
    double up = 0;     // in heights
    double turn = 0;   // clockwise, in radians
    double scale = 1;  // of 1 at most, or its edges are cut
    double opacity = 1;
    double pivotY = 0.5;  // what stays in its place: the middle, or further down
};

// Draws one picture. Lengths are pixels, y grows downwards.
class Painter {
  public:
    Painter(int width, int height);
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    cairo_t* pen() { return mPen; }
    Box whole() const { return {0, 0, mWidth, mHeight}; }
    std::string png();
    std::string jpeg();

    // These set the outline that fill, shade and stroke then use.
    Painter& rounded(Box box, double radius);
    Painter& oval(Box box);
    void trace(const Symbol::Shape& shape);

    // These keep the outline, so that they can follow one another.
    Painter& fill(Colour colour);
    Painter& shade(Colour top, Colour bottom);
    Painter& stroke(Colour colour, double width);

    // One line, as large as the box allows but not above the size, centred.
    void write(const std::string& text, Box box, double size, Colour colour);
    // A line that starts at a place on its base line.
    void write(const std::string& text, double x, double baseLine, double size, Colour colour);
    // How far the pen moves on for a text.
    double advance(const std::string& text, double size);
    void draw(const Symbol& symbol, Box box, Colour tint);

    void paste(const Painter& picture, double x, double y);
    void paste(const Painter& picture, const Pose& pose);

  private:
    cairo_text_extents_t measure(const std::string& text, double size);
    void addRounded(Box box, double radius);
    void addOval(Box box);

    double mWidth, mHeight;
    cairo_surface_t* mSurface;
    cairo_t* mPen;
};

}  // namespace game
