#include "engine/draw/PictureFont.h"

#include <map>

#include "engine/base/Characters.h"
#include "engine/draw/CellText.h"
#include "engine/system/Files.h"

namespace game {

namespace {

std::map<std::string, Ref<PictureFont>>& pictureFonts() {
    static std::map<std::string, Ref<PictureFont>> fonts;
    return fonts;
}

}  // namespace

Ref<PictureFont> PictureFont::load(std::string_view name) {
    const std::string path = Files::shared().require("font", name);
    auto& font = pictureFonts()[path];
    if (!font) font = make<PictureFont>(path);
    return font;
}

void PictureFont::dropAll() {
    pictureFonts().clear();
}

PictureFont::PictureFont(const std::string& path) {
    const std::string text = Files::readPath(path).value_or("");
    forEachCellLine(text, [&](const CellLine& line) {
        if (!mTexture) {
            if (!Files::staysInside(line.text(0))) return;
            mTexture = TextureCache::shared().loadPath(path.substr(0, path.rfind('/') + 1) + std::string(line.text(0)));
            mLineHeight = line.number(1);
        } else if (!line.text(0).empty()) {
            std::size_t place = 0;
            mLetters[nextCharacter(line.text(0), place)] = {
                {line.number(1), line.number(2), line.number(3), mLineHeight}, line.number(4), line.number(5)};
        }
    });
}

const PictureFont::Letter* PictureFont::letter(char32_t character) const {
    const auto found = mLetters.find(character);
    return found == mLetters.end() ? nullptr : &found->second;
}

}  // namespace game
