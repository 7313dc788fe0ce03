#include "engine/draw/TextPicture.h"

#include <SDL_ttf.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <span>
#include <unordered_map>

#include "engine/base/NeverDestroyed.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/LineBreaks.h"

namespace game {

namespace {

// As parts of the font's size. Thai has two rows of marks above its letters and one below.
constexpr float kLineHeight = 1.2f, kThaiLineHeight = 1.6f, kCapitalHeight = 0.73f;
// A long text is drawn as several pictures: one could be too large for the device.
constexpr std::size_t kLinesOfPiece = 20;
// Pictures are kept although no label shows them any more, until all together have so many points, 4 bytes each.
constexpr std::size_t kMostPoints = 4'000'000;

struct TextCache {
    std::unordered_map<std::string, Ref<TextPicture>> pictures;
    std::size_t points = 0, limit = kMostPoints;
};

TextCache& textCache() {
    static NeverDestroyed<TextCache> cache;
    return *cache;
}

int widthOf(TTF_Font* font, std::string_view text) {
    int width = 0;
    if (!text.empty()) TTF_SizeUTF8(font, std::string(text).c_str(), &width, nullptr);
    return width;
}

// The first `size` bytes, or a few more where these would end inside a character.
std::string_view beginningOf(std::string_view text, std::size_t size) {
    const auto isInside = [text](std::size_t place) { return place < text.size() && (text[place] & 0xC0) == 0x80; };
    for (int rest = 0; rest < 3 && isInside(size); ++rest) ++size;
    return text.substr(0, size);
}

// The text's width, or that of its beginning when this is already wider than `most`: a word may fill a thousand lines.
int widthOf(TTF_Font* font, std::string_view text, int most) {
    for (std::size_t reach = 256;; reach *= 4) {
        const std::string_view beginning = beginningOf(text, reach);
        const int width = widthOf(font, beginning);
        if (width > most || beginning.size() == text.size()) return width;
    }
}

// How many bytes fit into the width, in whole letters and at least one. Little more is measured than the `likely`
// number of bytes.
std::size_t fittingLetters(TTF_Font* font, std::string_view text, int width, std::size_t likely) {
    for (std::size_t reach = likely + 8;; reach *= 2) {
        const std::string beginning(beginningOf(text, reach));
        const bool isAll = beginning.size() == text.size();
        if (isAll && widthOf(font, beginning) <= width) return text.size();
        int extent = 0, count = 0;
        TTF_MeasureUTF8(font, beginning.c_str(), width, &extent, &count);
        const std::size_t letters = lettersWithin(beginning, count);
        if (isAll || letters < beginning.size()) return letters;
    }
}

std::string_view withoutTrailing(char what, std::string_view text) {
    return text.substr(0, text.find_last_not_of(what) + 1);
}

}  // namespace

Ref<TextPicture> TextPicture::get(std::string_view text, const TextStyle& style) {
    auto& [pictures, points, limit] = textCache();
    auto key = fmt::format("{}|{}|{}|{}|{}{}|{}", style.font, style.size, style.box.width, style.box.height,
                           static_cast<int>(style.align), static_cast<int>(style.vertical), text);
    if (const auto found = pictures.find(key); found != pictures.end()) return found->second;
    if (points >= limit) dropUnused();
    auto picture = make<TextPicture>(text, style);
    points += picture->points();
    return pictures.emplace(std::move(key), std::move(picture)).first->second;
}

void TextPicture::dropUnused() {
    auto& [pictures, points, limit] = textCache();
    std::erase_if(pictures, [&points = points](const auto& entry) {
        if (entry.second->isShared()) return false;
        points -= entry.second->points();
        return true;
    });
    limit = std::max(kMostPoints, 2 * points);
}

void TextPicture::dropAll() {
    textCache() = {};
}

TextPicture::TextPicture(std::string_view text, const TextStyle& style)
    : mFont(style.font), mFontSize(style.size), mAlign(style.align), mSize(style.box) {
    TTF_Font* font = Fonts::shared().get(mFont, mFontSize);
    if (!font || text.empty()) return;
    const float lineHeight = mFontSize * (hasThai(text) ? kThaiLineHeight : kLineHeight);
    mLineHeight = static_cast<int>(evenSize({0, lineHeight}).height);
    for (std::size_t begin = 0; begin <= text.size();) {
        const std::size_t end = std::min(text.find('\n', begin), text.size());
        const auto paragraph = withoutTrailing('\r', text.substr(begin, end - begin));
        if (style.box.width > 0) {
            wrap(paragraph, static_cast<int>(style.box.width));
        } else {
            addLine(paragraph);  // a space at its end stays: another text may stand beside it
        }
        begin = end + 1;
    }
    if (style.box.height > 0) {
        // The empty part below the last line's capitals need not fit.
        const float spare = mFontSize * (kLineHeight - kCapitalHeight) / 2;
        const auto fitting = static_cast<std::size_t>((style.box.height + spare) / static_cast<float>(mLineHeight));
        if (mLines.size() > fitting) mLines.resize(std::max<std::size_t>(1, fitting));
    }
    for (const auto& line : mLines) mWidest = std::max(mWidest, line.width);

    const auto width = static_cast<float>(mWidest), height = static_cast<float>(mLineHeight * mLines.size());
    if (mSize.width == 0) mSize.width = evenSize({width, 0}).width;
    if (mSize.height == 0) mSize.height = height;
    const float rightSpace = mSize.width - width, upperSpace = mSize.height - height;
    if (mAlign == Align::centre) mCorner.x = std::floor(rightSpace / 2);
    if (mAlign == Align::right) mCorner.x = rightSpace;
    float top = mSize.height;
    if (style.vertical == AlignVertical::centre) top -= std::floor(upperSpace / 2);
    if (style.vertical == AlignVertical::bottom) top -= upperSpace;
    // Capitals stand in the middle of their line. Marks may reach beyond the line.
    const float baseline = std::round((static_cast<float>(mLineHeight) + mFontSize * kCapitalHeight) / 2);
    mCorner.y = top - baseline + static_cast<float>(TTF_FontAscent(font));
    mPieces.resize((mLines.size() + kLinesOfPiece - 1) / kLinesOfPiece);
}

std::size_t TextPicture::points() const {
    constexpr std::size_t kLayout = 2000;  // what the layout takes besides the picture
    return kLayout + mLines.size() * static_cast<std::size_t>(mLineHeight * mWidest);
}

void TextPicture::wrap(std::string_view paragraph, int width) {
    TTF_Font* font = Fonts::shared().get(mFont, mFontSize);
    std::size_t lineBegin = 0, wordBegin = 0;
    const auto lineUntil = [&](std::size_t end) {
        return withoutTrailing(' ', paragraph.substr(lineBegin, end - lineBegin));
    };
    int lineWidth = 0;  // the most that it can be: widths are rounded down, so that each word counts 1 more
    for (const std::size_t wordEnd : lineBreaks(paragraph)) {
        lineWidth += widthOf(font, paragraph.substr(wordBegin, wordEnd - wordBegin), width) + 1;
        if (lineWidth > width && widthOf(font, lineUntil(wordEnd), width) > width) {
            if (wordBegin > lineBegin) addLine(lineUntil(wordBegin));
            lineBegin = wordBegin;
            // A word that is longer than a line is broken between its letters.
            const std::string_view word = lineUntil(wordEnd);
            std::size_t parted = 0, letters = 0;
            for (;;) {
                letters = fittingLetters(font, word.substr(parted), width, letters);
                if (parted + letters == word.size()) break;
                addLine(word.substr(parted, letters));
                parted += letters;
            }
            lineBegin += parted;
            lineWidth = widthOf(font, paragraph.substr(lineBegin, wordEnd - lineBegin)) + 1;
        }
        wordBegin = wordEnd;
    }
    addLine(lineUntil(paragraph.size()));
}

void TextPicture::addLine(std::string_view text) {
    mLines.push_back({std::string(text), widthOf(Fonts::shared().get(mFont, mFontSize), text)});
}

void TextPicture::draw(Canvas& canvas, const DrawState& at) {
    const auto lineHeight = static_cast<float>(mLineHeight);
    for (std::size_t i = 0; i < mPieces.size(); ++i) {
        // What is out of sight is not drawn: long lists have many such texts. Marks may reach a little beyond the
        // lines.
        const float top = mCorner.y - static_cast<float>(i * kLinesOfPiece) * lineHeight;
        const float height = static_cast<float>(kLinesOfPiece + 2) * lineHeight;
        if (!canvas.shows({-lineHeight, top - height, mSize.width + 2 * lineHeight, height}, at.transform)) continue;
        auto& piece = mPieces[i];
        if (!piece) piece = make<Texture>([this, i] { return render(i * kLinesOfPiece); });
        const Size size = piece->size();
        canvas.drawTexture(*piece, Rect({}, size), size, at.moved({mCorner.x, top - size.height}));
    }
}

Pixels TextPicture::render(std::size_t first) const {
    TTF_Font* font = Fonts::shared().get(mFont, mFontSize);
    if (!font || mWidest == 0) return {};
    const auto lines = std::span(mLines).subspan(first, std::min(kLinesOfPiece, mLines.size() - first));
    const int height = mLineHeight * static_cast<int>(lines.size() - 1) + 2 * TTF_FontHeight(font);
    Pixels pixels{mWidest, height, std::vector<std::uint8_t>(4 * static_cast<std::size_t>(mWidest) * height, 255)};
    for (std::size_t i = 3; i < pixels.rgba.size(); i += 4) pixels.rgba[i] = 0;
    int top = 0;
    for (const auto& line : lines) {
        const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> drawn(
            TTF_RenderUTF8_Blended(font, line.text.c_str(), {255, 255, 255, 255}), SDL_FreeSurface);
        const int space = mWidest - line.width;
        const int left = mAlign == Align::left ? 0 : mAlign == Align::centre ? space / 2 : space;
        const int width = drawn ? std::min(drawn->w, mWidest - left) : 0;
        for (int y = 0; drawn && y < std::min(drawn->h, height - top); ++y) {
            const auto* from = static_cast<const std::uint8_t*>(drawn->pixels) + y * std::ptrdiff_t{drawn->pitch};
            auto* to = pixels.at(left, top + y);
            // Marks of two neighbouring lines may meet in one point.
            for (int opacity = 3; opacity < 4 * width; opacity += 4) to[opacity] = std::max(to[opacity], from[opacity]);
        }
        top += mLineHeight;
    }
    return pixels;
}

}  // namespace game
