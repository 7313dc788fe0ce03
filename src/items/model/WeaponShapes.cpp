/*
 * Joins the lines of weapons with those of their shapes and builds the captions to match. join and
 * captionsWith must keep the same column order, weapon first and shape second, or cells would be
 * read under the wrong caption.
 */
#include "items/model/WeaponShapes.h"

#include <algorithm>

#include "core/Strings.h"

namespace game {

namespace {

TableText tableOfCaptions(const std::vector<std::string_view>& captions) {
    std::string text = "captions\n";
    for (const std::string_view caption : captions) (text += caption) += '\t';
    return TableText::parse(text + '\t');
}

}  // namespace

NumberColumn::NumberColumn(const TableText& table, std::string_view caption)
    : mPosition(static_cast<std::size_t>(std::ranges::find(table.captions(), caption) - table.captions().begin())),
      mExists(mPosition < table.captions().size()) {}

// The line is a copy of the view, so taking pieces leaves the caller's view alone. A missing
// column gives 0.
int NumberColumn::operator()(std::string_view line) const {
    if (!mExists) return 0;
    for (std::size_t i = 0; i < mPosition; ++i) takePiece(line, '\t');
    return toInt(takePiece(line, '\t'));
}

WeaponShapes::WeaponShapes() : mText("WeaponShape.bin") {
    const NumberColumn shapeOf(mText, "ShapeSID");
    // The map holds views into mText, not copies. If a shape comes twice, the first line stays.
    for (const std::string_view line : mText.rows()) mLines.try_emplace(shapeOf(line), line);
}

std::string WeaponShapes::join(const TableText& weapons, std::string_view line, int shape) const {
    std::string joined;
    // Writes one cell for each caption, even for a short line, so with 3 captions the shape always
    // starts in the fourth column.
    for (std::size_t i = 0; i < weapons.captions().size(); ++i) (joined += takePiece(line, '\t')) += '\t';
    if (const auto found = mLines.find(shape); found != mLines.end()) joined += found->second;
    return joined;
}

std::vector<std::string_view> WeaponShapes::captionsWith(const TableText& weapons) const {
    std::vector<std::string_view> captions = weapons.captions();
    // Blanks the shape's sid, or mergedCaptions would find "sid" twice and drop the weapon's own.
    for (const std::string_view caption : mText.captions()) captions.push_back(caption == "sid" ? "" : caption);
    return captions;
}

TableText WeaponShapes::joinedCaptions(const TableText& weapons) const {
    return tableOfCaptions(captionsWith(weapons));
}

TableText WeaponShapes::mergedCaptions(const TableText& weapons) const {
    const auto all = captionsWith(weapons);
    auto counted = all;
    for (std::string_view& caption : counted) {
        // Counted in `all`, because `counted` changes during the loop.
        const bool isList = std::ranges::count(all, caption) > 1;
        if (isList != (caption == "pointPrice" || caption == "giftsPrice")) caption = {};
    }
    return tableOfCaptions(counted);
}

}  // namespace game
