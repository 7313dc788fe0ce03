#pragma once

#include <optional>
#include <vector>

#include "guild/UnionTables.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class MallContextMenu;
class TableCell;
class TableView;

// The guild's shop: the buffs and items that come with each level of the guild. They cost contribution or merit.
class UnionMallView : public FramedPopup {
  public:
    UnionMallView();

  private:
    struct Row {
        int level = 1;
        std::optional<UnionGoods> buff, item;
    };

    static std::vector<Row> cellsData();

    Label& addBalance(const char* caption, float x);
    void addColumnTitles();
    void fillRow(TableCell& cell);
    void addGoods(TableCell& row, const UnionGoods& goods, bool isAvailable, float x);
    void showTips(const UnionGoods& goods, const Node& cell);

    void hearGuild();
    void hearCommon();
    void update();

    std::vector<Row> mRows;
    Label *mContribution, *mFeat;
    TableView* mTable;
    MallContextMenu* mItemTips;
};

}  // namespace game
