/*
 * Draws picture fonts and writes the tables that tell where each letter lies in them. A recipe
 * gives a name, a size and a colour, and yields two files from the same layout: the picture and
 * its text table. The layout measures each letter, adds a border around it and lets arrange pack
 * the cells into rows. Both files are made from a layout of their own, so it must depend on the
 * size alone.
 */
#include "sandbox/package/tool/Letters.h"

#include <fmt/core.h>

#include <cmath>
#include <cstdlib>

#include "sandbox/package/tool/Layout.h"
#include "sandbox/package/tool/painting/Painter.h"

namespace game {
namespace {

// Printable ASCII and the composed letters of Vietnamese.
std::vector<std::string> alphabet() {
    std::vector<std::string> letters;
    for (char letter = ' '; letter <= '~'; ++letter) letters.emplace_back(1, letter);
    const std::string more =
        "ÀÁÂÃÈÉÊÌÍÒÓÔÕÙÚÝàáâãèéêìíòóôõùúýĂăĐđĨĩŨũƠơƯưẠạẢảẤấẦầẨẩẪẫẬậẮắẰằẲẳẴẵẶặẸẹẺẻẼẽẾếỀềỂểỄễỆệỈỉỊịỌọỎỏỐốỒồỔổỖỗỘộỚớỜờỞởỠỡ"
        "ỢợỤụỦủỨứỪừ"
        "ỬửỮữỰựỲỳỴỵỶỷỸỹ";
    // Cuts the text into whole UTF-8 letters by their first byte: below 0xe0 it opens two bytes,
    // otherwise three, so longer letters must not be listed. Without the cast a signed char would
    // be negative, and each letter would count as two bytes.
    for (size_t at = 0, length = 0; at < more.size(); at += length) {
        length = static_cast<unsigned char>(more[at]) < 0xe0 ? 2 : 3;
        letters.push_back(more.substr(at, length));
    }
    return letters;
}

// The code of a letter of one to three bytes.
int codeOf(const std::string& letter) {
    if (letter.size() == 1) return letter[0];
    // Strips the length bits from the first byte, then adds six bits from each further one. For
    // "Ạ", the bytes e1 ba a0 give 1, then 122, then 7840.
    int code = letter[0] & (letter.size() == 2 ? 0x1f : 0xf);
    for (const char byte : letter.substr(1)) code = code << 6 | (byte & 0x3f);
    return code;
}

struct Letters {
    std::vector<std::string> letters = alphabet();
    std::vector<Spot> cells;
    std::vector<int> advances;
    Spot whole;
    // Members are set in the order of declaration, so border must stay before baseline and
    // lineHeight, which use it. Size 24 gives border 4, baseline 30 and lineHeight 46.
    int size, border, baseline, lineHeight;

    // Vietnamese capitals carry two marks above each other. With as much room below, a line stands in its middle.
    explicit Letters(int fontSize)
        : size(fontSize),
          border(fontSize / 12 + 2),
          baseline(static_cast<int>(fontSize * 1.12) + border),
          lineHeight(static_cast<int>(fontSize * 1.6) + 2 * border) {
        // Serves for measuring only, so one point is enough.
        Painter ruler(1, 1);
        for (const auto& letter : letters) {
            advances.push_back(static_cast<int>(std::lround(ruler.advance(letter, size))));
            cells.push_back({advances.back() + 2 * border, lineHeight});
        }
        whole = arrange(cells);
    }

    std::string picture(Colour colour) const {
        Painter painter(whole.width, whole.height);
        for (size_t i = 0; i < letters.size(); ++i) {
            painter.write(letters[i], cells[i].x + border, cells[i].y + baseline, size, colour);
        }
        return painter.png();
    }

    std::string table(const std::string& pictureName) const {
        std::string lines = fmt::format("common lineHeight={} base={} scaleW={} scaleH={} pages=1\n", lineHeight,
                                        baseline, whole.width, whole.height);
        lines += fmt::format("page id=0 file=\"{}\"\nchars count={}\n", pictureName, letters.size());
        for (size_t i = 0; i < letters.size(); ++i) {
            // The negative xoffset moves a cell left by its border, while xadvance leaves the
            // border out. So the borders take no room in a line and neighbouring cells overlap
            // there.
            lines += fmt::format(
                "char id={} x={} y={} width={} height={} xoffset={} yoffset=0 xadvance={} page=0 chnl=15\n",
                codeOf(letters[i]), cells[i].x, cells[i].y, cells[i].width, cells[i].height, -border, advances[i]);
        }
        return lines;
    }
};

}  // namespace

void addLetters(Workshop& workshop, const std::string& list) {
    for (const auto& recipe : readRecipes(list)) {
        const int size = recipe.words.empty() ? 0 : std::atoi(recipe.words[0].c_str());
        const Colour* colour = recipe.words.size() == 2 ? findColour(recipe.words[1]) : nullptr;
        // Text that is no number becomes 0 and is refused here as well. The picture's function
        // dereferences colour, so fail must not return.
        if (size < 1 || !colour) recipe.fail("a size and a colour must follow");
        const std::string picture = recipe.name + ".png";
        // The fonts lie in the package's root, where they are found whatever folders are searched.
        workshop.add(picture, recipe, recipe.text(), [size, colour] { return Letters(size).picture(*colour); });
        workshop.add(recipe.name + ".fnt", recipe, recipe.text(),
                     [size, picture] { return Letters(size).table(picture); });
    }
}

}  // namespace game
