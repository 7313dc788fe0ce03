#include "sandbox/package/tool/painting/Painter.h"

#include <SDL_image.h>
#include <cairo-ft.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

#include "sandbox/package/tool/Workshop.h"

#include "sandbox/device/SystemFonts.h"

namespace game {
namespace {

constexpr double kPi = std::numbers::pi;

const std::map<std::string, Colour> kPalette = {
    {"white", {1, 1, 1}},
    {"cream", {1, 0.94, 0.78}},
    {"gold", {1, 0.77, 0.24}},
    {"orange", {0.98, 0.55, 0.16}},
    {"red", {0.88, 0.25, 0.2}},
    {"pink", {0.98, 0.52, 0.62}},
    {"purple", {0.6, 0.38, 0.8}},
    {"blue", {0.25, 0.52, 0.87}},
    {"sky", {0.45, 0.78, 0.95}},
    {"teal", {0.2, 0.68, 0.64}},
    {"green", {0.42, 0.72, 0.26}},
    {"pine", {0.1, 0.44, 0.14}},
    {"lime", {0.7, 0.85, 0.3}},
    {"wood", {0.72, 0.46, 0.24}},
    {"brown", {0.45, 0.27, 0.17}},
    {"silver", {0.8, 0.85, 0.9}},
    {"grey", {0.58, 0.56, 0.56}},
    {"dark", {0.25, 0.15, 0.12}},
    {"night", {0.16, 0.17, 0.33}},
    {"wine", {0.27, 0.08, 0.18}},
    {"ivory", {1, 0.97, 0.91}},
    {"skin", {1, 0.83, 0.68}},
    {"black", {0.08, 0.06, 0.07}},
    // Marks on the drawings of items.
    {"gleam", {1, 1, 1, 0.5}},
    {"dusk", {0.15, 0.04, 0.2, 0.25}},
    {"seam", {0.23, 0.11, 0.09, 0.75}},
    {"cutout", kInk},
};

// A font belongs to one thread: the library below keeps its state in the face.
class CaptionFont {
  public:
    CaptionFont() {
        FT_Init_FreeType(&mLibrary);
        if (FT_New_Face(mLibrary, kPath, 0, &mFace)) throw std::runtime_error(std::string("cannot read ") + kPath);
        mFont = cairo_ft_font_face_create_for_ft_face(mFace, 0);
    }
    ~CaptionFont() {
        cairo_font_face_destroy(mFont);
        FT_Done_Face(mFace);
        FT_Done_FreeType(mLibrary);
    }
    CaptionFont(const CaptionFont&) = delete;
    CaptionFont& operator=(const CaptionFont&) = delete;
    cairo_font_face_t* get() const { return mFont; }

  private:
    static constexpr const char* kPath = kSystemFont;
    FT_Library mLibrary = nullptr;
    FT_Face mFace = nullptr;
    cairo_font_face_t* mFont = nullptr;
};

size_t numbersOf(char command) {
    switch (command) {
        case 'M':
        case 'L':
            return 2;
        case 'C':
            return 6;
        case 'Z':
            return 0;
        case 'O':  // an oval: middle and half sizes
            return 4;
        case 'R':  // a box with round corners: x, y, width, height, radius
            return 5;
        default:
            return std::string::npos;
    }
}

}  // namespace

Colour Colour::mixed(Colour other, double share) const {
    const auto mix = [share](double a, double b) { return a + (b - a) * share; };
    return {mix(red, other.red), mix(green, other.green), mix(blue, other.blue), alpha};
}

const Colour* findColour(const std::string& word) {
    const auto found = kPalette.find(word);
    return found == kPalette.end() ? nullptr : &found->second;
}

Symbol readSymbol(const Recipe& recipe, std::span<const std::string> words) {
    Symbol symbol{.text = recipe.text()};
    auto& shapes = symbol.shapes;
    for (const auto& word : words) {
        if (word == "tint" || findColour(word)) {
            shapes.push_back({word, {}});
        } else if (shapes.empty()) {
            recipe.fail("a colour must come first, not " + word);
        } else if (word.size() == 1 && std::isupper(word[0])) {
            if (numbersOf(word[0]) == std::string::npos) recipe.fail("no such shape: " + word);
            shapes.back().path.push_back({word[0], {}});
        } else if (shapes.back().path.empty()) {
            recipe.fail("no such colour: " + word);
        } else {
            shapes.back().path.back().second.push_back(std::stod(word));
        }
    }
    for (const auto& shape : shapes) {
        for (const auto& [command, numbers] : shape.path) {
            if (numbers.size() != numbersOf(command)) recipe.fail("wrong count of numbers in a path");
        }
    }
    return symbol;
}

Symbols readSymbols(const std::string& path) {
    Symbols symbols;
    for (const auto& recipe : readRecipes(path)) {
        if (!symbols.try_emplace(recipe.name, readSymbol(recipe, recipe.words)).second) recipe.fail("listed twice");
    }
    return symbols;
}

Painter::Painter(int width, int height)
    : mWidth(width),
      mHeight(height),
      mSurface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      mPen(cairo_create(mSurface)) {
    cairo_set_line_join(mPen, CAIRO_LINE_JOIN_ROUND);
}

Painter::~Painter() {
    cairo_destroy(mPen);
    cairo_surface_destroy(mSurface);
}

std::string Painter::png() {
    std::string bytes;
    const auto append = [](void* to, const unsigned char* data, unsigned length) {
        static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(data), length);
        return CAIRO_STATUS_SUCCESS;
    };
    cairo_surface_write_to_png_stream(mSurface, append, &bytes);
    return bytes;
}

std::string Painter::jpeg() {
    cairo_surface_flush(mSurface);
    const int width = static_cast<int>(mWidth), height = static_cast<int>(mHeight);
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(cairo_image_surface_get_data(mSurface), width, height, 32,
                                           cairo_image_surface_get_stride(mSurface), SDL_PIXELFORMAT_RGB888);
    std::string bytes(static_cast<size_t>(width) * static_cast<size_t>(height) * 4 + 4096, '\0');
    SDL_RWops* out = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    const bool saved = IMG_SaveJPG_RW(surface, out, 0, 90) == 0;
    bytes.resize(static_cast<size_t>(SDL_RWtell(out)));
    SDL_RWclose(out);
    SDL_FreeSurface(surface);
    if (!saved) throw std::runtime_error(SDL_GetError());
    return bytes;
}

Painter& Painter::rounded(Box box, double radius) {
    cairo_new_path(mPen);
    addRounded(box, radius);
    return *this;
}

Painter& Painter::oval(Box box) {
    cairo_new_path(mPen);
    addOval(box);
    return *this;
}

void Painter::addRounded(Box box, double radius) {
    const double r = std::min({radius, box.w / 2, box.h / 2});
    cairo_new_sub_path(mPen);
    cairo_arc(mPen, box.x + box.w - r, box.y + r, r, -kPi / 2, 0);
    cairo_arc(mPen, box.x + box.w - r, box.y + box.h - r, r, 0, kPi / 2);
    cairo_arc(mPen, box.x + r, box.y + box.h - r, r, kPi / 2, kPi);
    cairo_arc(mPen, box.x + r, box.y + r, r, kPi, kPi * 3 / 2);
    cairo_close_path(mPen);
}

void Painter::addOval(Box box) {
    cairo_new_sub_path(mPen);
    cairo_save(mPen);
    cairo_translate(mPen, box.middleX(), box.middleY());
    cairo_scale(mPen, box.w / 2, box.h / 2);
    cairo_arc(mPen, 0, 0, 1, 0, 2 * kPi);
    cairo_restore(mPen);
    cairo_close_path(mPen);
}

Painter& Painter::fill(Colour colour) {
    cairo_set_source_rgba(mPen, colour.red, colour.green, colour.blue, colour.alpha);
    cairo_fill_preserve(mPen);
    return *this;
}

Painter& Painter::shade(Colour top, Colour bottom) {
    double left = 0, above = 0, right = 0, below = 0;
    cairo_fill_extents(mPen, &left, &above, &right, &below);
    cairo_pattern_t* blend = cairo_pattern_create_linear(0, above, 0, below);
    cairo_pattern_add_color_stop_rgba(blend, 0, top.red, top.green, top.blue, top.alpha);
    cairo_pattern_add_color_stop_rgba(blend, 1, bottom.red, bottom.green, bottom.blue, bottom.alpha);
    cairo_set_source(mPen, blend);
    cairo_fill_preserve(mPen);
    cairo_pattern_destroy(blend);
    return *this;
}

Painter& Painter::stroke(Colour colour, double width) {
    cairo_set_source_rgba(mPen, colour.red, colour.green, colour.blue, colour.alpha);
    cairo_set_line_width(mPen, width);
    cairo_stroke_preserve(mPen);
    return *this;
}

cairo_text_extents_t Painter::measure(const std::string& text, double size) {
    static thread_local const CaptionFont font;
    cairo_set_font_face(mPen, font.get());
    cairo_set_font_size(mPen, size);
    cairo_text_extents_t extents;
    cairo_text_extents(mPen, text.c_str(), &extents);
    return extents;
}

double Painter::advance(const std::string& text, double size) {
    return measure(text, size).x_advance;
}

void Painter::write(const std::string& text, Box box, double size, Colour colour) {
    // The letters' own height counts, so that a line without descenders stands in the middle too.
    constexpr double kCapital = 0.66;
    size = std::min(size, box.h / (kCapital + 0.24));
    cairo_text_extents_t extents = measure(text, size);
    if (const double room = box.w - size / 6; extents.width > room) {
        size *= room / extents.width;
        extents = measure(text, size);
    }
    write(text, box.middleX() - extents.x_bearing - extents.width / 2, box.middleY() + size * kCapital / 2, size,
          colour);
}

void Painter::write(const std::string& text, double x, double baseLine, double size, Colour colour) {
    measure(text, size);
    cairo_new_path(mPen);
    cairo_move_to(mPen, x, baseLine);
    cairo_text_path(mPen, text.c_str());
    // The font is a light one: made bolder, its strokes are not lost in their dark edge.
    const double bolder = size / 40;
    stroke(kInk, std::max(2.0, size / 7) + bolder).stroke(colour.lighter(0.25), bolder);
    shade(colour.lighter(0.5), colour);
    cairo_new_path(mPen);
}

void Painter::paste(const Painter& picture, double x, double y) {
    cairo_set_source_surface(mPen, picture.mSurface, x, y);
    cairo_paint(mPen);
}

void Painter::paste(const Painter& picture, const Pose& pose) {
    const double pivotX = mWidth / 2, pivotY = mHeight * pose.pivotY;
    cairo_save(mPen);
    cairo_translate(mPen, pivotX, pivotY - pose.up * mHeight);
    cairo_rotate(mPen, pose.turn);
    cairo_scale(mPen, pose.scale, pose.scale);
    cairo_set_source_surface(mPen, picture.mSurface, -pivotX, -pivotY);
    cairo_paint_with_alpha(mPen, pose.opacity);
    cairo_restore(mPen);
}

void Painter::trace(const Symbol::Shape& shape) {
    cairo_new_path(mPen);
    for (const auto& [command, n] : shape.path) {
        switch (command) {
            case 'M':
                cairo_move_to(mPen, n[0], n[1]);
                break;
            case 'L':
                cairo_line_to(mPen, n[0], n[1]);
                break;
            case 'C':
                cairo_curve_to(mPen, n[0], n[1], n[2], n[3], n[4], n[5]);
                break;
            case 'Z':
                cairo_close_path(mPen);
                break;
            case 'O':
                addOval({n[0] - n[2], n[1] - n[3], 2 * n[2], 2 * n[3]});
                break;
            case 'R':
                addRounded({n[0], n[1], n[2], n[3]}, n[4]);
                break;
        }
    }
}

void Painter::draw(const Symbol& symbol, Box box, Colour tint) {
    constexpr double kWidestEdge = 10;  // pixels
    const double size = std::min(box.w, box.h);
    cairo_save(mPen);
    cairo_translate(mPen, box.middleX() - size / 2, box.middleY() - size / 2);
    cairo_scale(mPen, size / 100, size / 100);
    for (const auto& shape : symbol.shapes) {
        trace(shape);
        stroke(kInk, std::min(9.0, kWidestEdge * 100 / size));
    }
    for (const auto& shape : symbol.shapes) {
        const Colour colour = shape.colour == "tint" ? tint : *findColour(shape.colour);
        trace(shape);
        shade(colour.lighter(0.35), colour);
    }
    cairo_restore(mPen);
    cairo_new_path(mPen);
}

}  // namespace game
