#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/Label.h"
#include "ui/lists/ListView.h"

namespace game {

struct UnionHero;

struct UnionColumn {
    const char* caption;  // the key of a text
    float width;
};

// A striped list of guilds or players with columns. Its rows find the guild's pictures.
//   mList = &add(make<UnionList>(kColumns, 390, slot<&GameUnion::fillRow>(this)), {.at = {20, 175}});
//   add(mList->captions(), {.at = {20, 565}});
class UnionList : public ListView {
  public:
    UnionList(std::span<const UnionColumn> columns, float height, Callback<TableCell&> fill);

    // The columns' captions, to be placed above the list.
    Ref<Node> captions() const;
    // From now on the chosen row has a mark.
    void markChosenRow();

    // ---- for filling a row

    Point middleOf(std::size_t column) const;
    void write(TableCell& cell, std::size_t column, std::string_view words, const TextStyle& style = {}) const;
    // Writes a player's sex and name into the first column.
    void writeHero(TableCell& cell, const UnionHero& hero, Color color, bool isGreyed = false) const;
    void addSeparators(TableCell& cell) const;

  private:
    void fill(TableCell& cell) override;

    std::vector<UnionColumn> mColumns;
};

}  // namespace game
