/*
 * Draws text as rows of pictures, one for each visible character. A listed font is built when its
 * name is first asked for, a sheet font as soon as addSheetFont names it, and texts with the same
 * font name share it. SpriteText turns a string into pointers to the font's frames with their
 * places, so painting needs no lookup, and its reference to the font keeps these pointers valid. A
 * badge has to be added after the text is set, because a new text discards all glyphs.
 */
#include "ui/text/SpriteText.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/Log.h"
#include "core/SearchPaths.h"
#include "engine/base/Missing.h"
#include "engine/draw/FrameCache.h"
#include "engine/system/Files.h"
#include "ui/animation/Asprite.h"

namespace game {

struct ListedFont {
    std::string_view name, file;
    std::string_view characters;  // one for each picture of the file
    float spaceWidth = 13;
};

// mCharacters and mGlyphs run in parallel: a character and its picture have the same index. An
// empty name marks the placeholder for an unknown font.
class SpriteFont : public Object {
  public:
    SpriteFont() = default;
    explicit SpriteFont(const ListedFont& listed);
    SpriteFont(std::string_view name, std::string_view sheet, float spaceWidth);

    const Frame* find(char character) const {
        const auto index = mCharacters.find(character);
        // The size check covers a character that is not found, since npos is larger than any size,
        // and also a font whose glyphs were dropped after a failed load.
        return index < mGlyphs.size() ? &mGlyphs[index] : nullptr;
    }
    std::string_view name() const { return mName; }
    float spaceWidth() const { return mSpaceWidth; }

  private:
    std::string mName, mCharacters;
    float mSpaceWidth = 0;
    std::vector<Frame> mGlyphs;
};

namespace {

const std::vector<std::string> kFontFolders{"gfx/font", "font"};
constexpr std::string_view kDigits = "0123456789", kDigitsAndBadge = "0123456789b", kRanks = "0123456789th";
constexpr char kBadge = 'b';
// Must agree with the bands in levelText: level 41 is the first whose font has a picture for
// kBadge.
constexpr int kHighestWithoutBadge = 40;

// The characters must stand in the order of the file's pictures, since they are matched by index.
constexpr ListedFont kFonts[] = {
    {"fontPlayerLevelDis", "font_level_1", kDigits},
    {"fontPlayerLevel1", "font_level_1", kDigits},
    {"fontPlayerLevel10", "font_level_2", kDigits},
    {"fontPlayerLevel20", "font_level_3", kDigits},
    {"fontPlayerLevel30", "font_level_4", kDigits},
    {"fontPlayerLevel40", "font_level_5", kDigitsAndBadge},
    {"fontPlayerLevel50", "font_level_6", kDigitsAndBadge},
    {"fontPlayerLevel60", "font_level_7", kDigitsAndBadge},
    {"fontPlayerLevel70", "font_level_8", kDigitsAndBadge},
    {"fontPlayerLevelUp", "font_level_up", kDigits},
    {"levelFont", "font_level_up", kDigits},
    {"fontRoomId", "font_number_1", kDigits},
    {"fontRoomPerson", "font_room_people", "/0123456789"},
    {"fontTaskRoomId", "font_number_3", kDigits},
    {"fontBettingDiamond", "font_number_2", kDigits},
    {"fontWaiting", "font_number_7", kDigits},
    {"fontPveLevel", "font_pve_level", kDigits},
    {"fontUnionLevel", "font_union_level", kDigits},
    {"fontPropNumber", "font_prop_number", kDigits},
    {"fontSysTime", "font_time", ":0123456789"},
    {"fontDamageUnion", "font_damage_union", "-0123456789"},
    {"fontRoundNum", "font_number_13", kDigits, 20},
    {"fontTimeNum", "font_daojs", kDigits, 36},
    {"fontWindNumBig", "font_number_4", "0123456789.", 15},
    {"fontWindNumSmall", "font_number_5", "0123456789.", 11},
    {"normalFont", "font_rank_1", kRanks, 15},
    {"roleRankFont", "font_rank_2", kRanks, 15},
    {"font_attribute_1", "font_attribute_1", "0123456789()MAX", 1},
    {"font_attribute_2", "font_attribute_2", "0123456789+", 1},
    {"FONT_NAME_PLAYER_ORDER_ACT", "font_order_active", kDigits},
    {"FONT_NAME_PLAYER_ORDER_NOR", "font_order_nor", kDigits},
    {"FONT_NAME_BOX_INTEGRAL", "font_integral_box", "^0123456789", 15},
};

// The fonts that have been used.
class SpriteFontManager : public Keeper<SpriteFontManager> {
  public:
    static constexpr bool kOutlivesLogin = true;

    Ref<const SpriteFont> find(std::string_view name) {
        auto& font = mFonts[std::string(name)];
        if (font) return font;
        for (const auto& listed : kFonts) {
            if (listed.name == name) return font = make<SpriteFont>(listed);
        }
        // The placeholder is stored as well, so the next request for this name finds it and
        // reports nothing.
        reportMissing("font", name);
        return font = make<SpriteFont>();
    }

    void add(std::string_view name, std::string_view sheet, float spaceWidth) {
        if (std::ranges::count(kFonts, name, &ListedFont::name) > 0) return;
        auto& font = mFonts[std::string(name)];
        // A placeholder gives way to the real font, but texts made earlier keep the placeholder
        // and still draw nothing.
        if (!font || font->name().empty()) font = make<SpriteFont>(name, sheet, spaceWidth);
    }

  private:
    std::map<std::string, Ref<SpriteFont>> mFonts;
};

}  // namespace

SpriteFont::SpriteFont(const ListedFont& listed)
    : mName(listed.name), mCharacters(listed.characters), mSpaceWidth(listed.spaceWidth) {
    const ResPath folders(kFontFolders);
    const Ref<Texture> texture = TextureCache::shared().load(std::string(listed.file) += ".png");
    const std::string path = Files::shared().require("font", std::string(listed.file) += ".bsprite");
    const std::string table = Files::readPath(path).value_or("");
    ByteReader in(table);
    for (const Rect& part : readModules(in)) mGlyphs.emplace_back(texture, part);
    if (texture->isEmpty()) {
        gameLog.debug("Error: generateString fontName: {0}, is NULL texture, the inner font name is: {0}", listed.name);
    }
    // With one picture too few or too many, characters could show the wrong picture. The font then
    // gives up all glyphs but keeps its name.
    if (in.isGood() && mGlyphs.size() == listed.characters.size()) return;
    reportMissing(fmt::format("font of {} glyphs in", listed.characters.size()), path);
    mGlyphs.clear();
}

SpriteFont::SpriteFont(std::string_view name, std::string_view sheet, float spaceWidth)
    : mName(name), mSpaceWidth(spaceWidth) {
    const ResPath folders(kFontFolders);
    // Not the shared cache, since all fonts give their frames the same names.
    FrameCache frames;
    frames.load(sheet);
    // The blank is left out, as it has a width but no picture. Both '.' and '^' look for "^.png",
    // so that frame serves either character.
    for (char character = '!'; character <= '~'; ++character) {
        const std::string frame = fmt::format("{}.png", character == '.' ? '^' : character);
        if (!frames.has(frame)) continue;
        mCharacters += character;
        mGlyphs.push_back(frames.get(frame));
    }
}

void addSheetFont(std::string_view name, std::string_view sheet, float spaceWidth) {
    SpriteFontManager::shared().add(name, sheet, spaceWidth);
}

SpriteText::SpriteText(std::string_view font, std::string_view text) : mFont(SpriteFontManager::shared().find(font)) {
    setText(text);
}

// The width so far is also the place of the next glyph. If the digits of fontRoundNum were 30
// wide, "1 2" would put them at 0 and 50, with its blank of 20 between, and end 80 wide.
void SpriteText::setText(std::string_view text) {
    mGlyphs.clear();
    Size size;
    for (const char character : text) {
        if (character == ' ') {
            size.width += mFont->spaceWidth();
            continue;
        }
        const Frame* glyph = mFont->find(character);
        if (!glyph) {
            gameLog.error("Error - Can not find character {} in font {}", character, mFont->name());
            mGlyphs.clear();
            return setSize({});
        }
        mGlyphs.push_back({glyph, {size.width, 0}});
        size.width += glyph->size.width;
        size.height = std::max(size.height, glyph->size.height);
    }
    setSize(size);
}

// A badge of 40 by 40 and a text of 24 by 20 give right 8 and up 10: the digits move by that much
// and the badge stays at the origin. For a text 50 wide right is -5, so the badge moves by 5
// instead.
void SpriteText::addBadge() {
    const Frame* badge = mFont->find(kBadge);
    if (!badge || mGlyphs.empty()) return;
    const float right = std::trunc((badge->size.width - size().width) / 2);
    const float up = std::trunc((badge->size.height - size().height) / 2);
    const Point shift{std::max(right, 0.0f), std::max(up, 0.0f)};
    for (auto& glyph : mGlyphs) glyph.at = glyph.at + shift;
    // Glyphs are painted in order, so the badge goes first to lie beneath the digits. It is
    // inserted after the loop, which would otherwise shift it too.
    mGlyphs.insert(mGlyphs.begin(), {badge, {std::max(-right, 0.0f), std::max(-up, 0.0f)}});
    setSize({right > 0 ? badge->size.width : size().width, up > 0 ? badge->size.height : size().height});
}

void SpriteText::paintSelf(Canvas& canvas, const DrawState& at) {
    for (const auto& glyph : mGlyphs) glyph.frame->draw(canvas, at.moved(glyph.at));
}

Ref<SpriteText> levelText(int level, char fill) {
    // Levels 1 to 10 give band 0, 11 to 20 band 1, and from 71 on it stays 7. Level 41 has band 4
    // and so uses fontPlayerLevel40.
    const int band = std::clamp((level - 1) / 10, 0, 7);
    auto text = make<SpriteText>(band == 0 ? "fontPlayerLevel1" : fmt::format("fontPlayerLevel{}0", band),
                                 fmt::format("{}{}", level < 10 ? std::string(1, fill) : "", level));
    if (level > kHighestWithoutBadge) text->addBadge();
    return text;
}

}  // namespace game
