#include "engine/draw/Fonts.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Missing.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/system/Files.h"

namespace game {

namespace {

// These two files serve all names. Each must have the Vietnamese and the Thai letters: none takes letters from the
// other.
constexpr const char* kRegular = "regular.ttf";
constexpr std::pair<std::string_view, const char*> kFontFiles[] = {{"Helvetica-Bold", "bold.ttf"}};

const char* fontFileOf(std::string_view name) {
    for (const auto& [font, file] : kFontFiles) {
        if (font == name) return file;
    }
    return kRegular;
}

}  // namespace

Fonts& Fonts::shared() {
    static NeverDestroyed<Fonts> fonts;
    return *fonts;
}

_TTF_Font* Fonts::get(std::string_view name, float size) {
    const char* file = fontFileOf(name);
    const int points = std::clamp(static_cast<int>(std::lround(size)), 1, 200);
    const auto [entry, isNew] = mFonts.try_emplace({file, points}, nullptr);
    if (!isNew) return entry->second;

    if (!TTF_WasInit()) TTF_Init();
    // The font is read from memory, since its letters are needed again and again.
    const std::string& bytes = bytesOf(file);
    entry->second = TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1, points);
    if (entry->second) {
        // Hinting, which moves letters to whole pixels, takes more time than all else about a text. Screens that
        // stretch the picture would undo it.
        TTF_SetFontHinting(entry->second, TTF_HINTING_NONE);
    } else {
        reportMissing("readable font", file, {"fonts/"});
    }
    return entry->second;
}

const std::string& Fonts::bytesOf(const char* file) {
    const auto [entry, isNew] = mFiles.try_emplace(file);
    if (isNew) {
        const std::string path = Files::shared().find(std::string("fonts/") + file);
        entry->second = Files::readPath(path.empty() ? mSpareFont : path).value_or("");
    }
    return entry->second;
}

void Fonts::close() {
    for (const auto& [key, font] : mFonts) {
        if (font) TTF_CloseFont(font);
    }
    mFonts.clear();
    mFiles.clear();
    if (TTF_WasInit()) TTF_Quit();
}

}  // namespace game
