#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/Label.h"
#include "engine/scene/Look.h"
#include "ui/lists/TextDropList.h"
#include "ui/popups/FramedPopup.h"

// What the guild's screens have in common.
namespace game {

struct UnionHero;

inline constexpr const char* kUnionImages = "UI/Union";
inline constexpr Color kUnionVipColor{255, 215, 74};
inline constexpr DropListLook kUnionDropList{.mark = "item_select_bg.png", .fontSize = 16};

// The frame of the guild's popups.
PopupFrame unionFrame(Size size, std::string_view title, std::string_view picture = "alarmview_bg.png");
// One line, made smaller where it is wider than the room.
Ref<Label> fittedLabel(std::string_view words, float room, const TextStyle& style = {});
// The text of a key on a picture that is stretched to the width, or else to 60 more than the text.
Look stretchedButton(std::string_view picture, std::string_view key, float width = 0,
                     std::string_view font = "ui_bmfont_24_nor.fnt");
Look confirmButton();

// The five positions stand in rows on the left of a popup, the chairman first.
inline constexpr Size kPositionRow{210, 70};
int positionInRow(std::size_t row);
// Its middle.
Point positionRowAt(std::size_t row);
// As the guild calls them now, each in its row.
Ref<Node> positionNames();

// The number in a server switch.
int unionSwitch(std::string_view key);
// Towards zero; factors come from tables, and may be anything.
std::int64_t truncated(float number);

struct ResultHint {
    int command, result;
    const char* key;
};
// Shows the hint for the guild's last reply and its result; false when there is none.
bool showResultHint(std::span<const ResultHint> hints);

struct UnionColumn {
    const char* caption;  // the key of a text
    float width;
};

// A striped list of columns. Its rows find the guild's pictures.
//   mList = &add(make<UnionList>(kColumns, 390, slot<&GameUnion::fillRow>(this)), {.at = {20, 175}});
//   add(mList->captions(), {.at = {20, 565}});
class UnionList : public ListView {
  public:
    UnionList(std::span<const UnionColumn> columns, float height, Callback<TableCell&> fill);

    // To stand above the list.
    Ref<Node> captions() const;
    // The chosen row is marked.
    void markChosenRow();

    // What fills a row.
    Point middleOf(std::size_t column) const;
    void write(TableCell& cell, std::size_t column, std::string_view words, const TextStyle& style = {}) const;
    // His sex and his name, in the first column.
    void writeHero(TableCell& cell, const UnionHero& hero, Color color, bool isGreyed = false) const;
    void addSeparators(TableCell& cell) const;

  private:
    void fill(TableCell& cell) override;

    std::vector<UnionColumn> mColumns;
};

}  // namespace game
