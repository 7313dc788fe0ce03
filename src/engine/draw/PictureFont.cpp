/*
 * Reads a font of pictures from a text file and looks up its letters. load() keeps one font for
 * each path. The constructor cuts the file into lines, loads the page pictures and fills the
 * tables that letter() and kerning() search. FontLine holds only views, so the file's text must
 * stay in memory while a line is in use.
 */
#include "engine/draw/PictureFont.h"

#include <charconv>
#include <vector>

#include "engine/base/Characters.h"
#include "engine/base/Missing.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/system/Files.h"

namespace game {

namespace {

// A line such as: char id=65 x=10 y=0 width=8 height=12. A text may stand in quotes: page id=0 file="title 30.png"
class FontLine {
  public:
    explicit FontLine(std::string_view line) {
        if (line.ends_with('\r')) line.remove_suffix(1);
        mKind = takePiece(line, ' ');
        while (!line.empty()) {
            const auto key = takePiece(line, '=');
            const bool isQuoted = line.starts_with('"');
            if (isQuoted) line.remove_prefix(1);
            const auto value = takePiece(line, isQuoted ? '"' : ' ');
            // Extra spaces between values, or the one after a closing quote, end up before the
            // next key. A key of nothing but spaces becomes empty; without min(), substr() would
            // throw for npos.
            mValues.emplace_back(key.substr(std::min(key.find_first_not_of(' '), key.size())), value);
        }
    }

    std::string_view kind() const { return mKind; }
    std::string_view text(std::string_view key) const {
        for (const auto& [name, value] : mValues) {
            if (name == key) return value;
        }
        return {};
    }
    // 0 when the value is no number.
    int number(std::string_view key) const {
        const auto digits = text(key);
        int number = 0;
        // On failure from_chars leaves the 0 as it is, so a missing key reads as 0 too. It stops
        // at the first character that does not fit: "12.5" gives 12.
        std::from_chars(digits.data(), digits.data() + digits.size(), number);
        return number;
    }
    float length(std::string_view key) const { return static_cast<float>(number(key)); }
    char32_t character(std::string_view key) const { return static_cast<char32_t>(number(key)); }

  private:
    std::string_view mKind;
    std::vector<std::pair<std::string_view, std::string_view>> mValues;
};

std::map<std::string, Ref<PictureFont>>& pictureFonts() {
    static NeverDestroyed<std::map<std::string, Ref<PictureFont>>> fonts;
    return *fonts;
}

}  // namespace

Ref<PictureFont> PictureFont::load(std::string_view name) {
    const std::string path = Files::shared().require("font", name);
    auto& font = pictureFonts()[path];
    // A font that could not be read is kept as well, without letters, so its file is not tried
    // again before dropAll().
    if (!font) font = make<PictureFont>(path);
    return font;
}

void PictureFont::dropAll() {
    pictureFonts().clear();
}

PictureFont::PictureFont(const std::string& path) {
    const std::string file = Files::readPath(path).value_or("");
    std::map<int, Ref<Texture>> pages;
    for (std::string_view rest = file; !rest.empty();) {
        const FontLine line(takePiece(rest, '\n'));
        if (line.kind() == "common") {
            mLineHeight = line.length("lineHeight");
        } else if (line.kind() == "page") {
            const auto picture = line.text("file");
            if (!Files::staysInside(picture)) continue;
            pages[line.number("id")] =
                TextureCache::shared().loadPath(path.substr(0, path.rfind('/') + 1) + std::string(picture));
        } else if (line.kind() == "char") {
            const auto page = pages.find(line.number("page"));
            // A page line has to come before the letters that use it. Letters of an unknown page,
            // or of one passed over above, are left out.
            if (page == pages.end()) continue;
            mLetters[line.character("id")] = {
                page->second,
                {line.length("x"), line.length("y"), line.length("width"), line.length("height")},
                line.length("xoffset"),
                line.length("yoffset"),
                line.length("xadvance")};
        } else if (line.kind() == "kerning") {
            mKernings[{line.character("first"), line.character("second")}] = line.length("amount");
        }
    }
    if (mLetters.empty()) reportMissing("readable font", path);
}

// The result points into this font's table, so it must not be used after the font is gone.
const PictureFont::Letter* PictureFont::letter(char32_t character) const {
    const auto found = mLetters.find(character);
    return found == mLetters.end() ? nullptr : &found->second;
}

float PictureFont::kerning(char32_t first, char32_t second) const {
    // The order counts: an amount for A before V does not serve V before A. Pairs that are not
    // listed get 0.
    const auto found = mKernings.find({first, second});
    return found == mKernings.end() ? 0 : found->second;
}

}  // namespace game
