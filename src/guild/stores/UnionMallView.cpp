/*
 * Shows the guild's shop as a table, ordered by guild level, with buffs in one column and items in
 * the other. update() is the centre: it writes the player's balances, builds mRows through
 * cellsData() and makes the table ask fillRow() for its cells. It runs once at the start and again
 * when the guild's data or the player's merit changes. Presses in a row lead either to a purchase
 * popup or, through showTips(), to a description.
 */
#include "guild/stores/UnionMallView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/popups/MallContextMenu.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/stores/BuffBuyViews.h"
#include "guild/stores/BuffContextView.h"
#include "guild/stores/UnionGoodsCellView.h"
#include "session/CommonManage.h"
#include "ui/Layout.h"

namespace game {

namespace {

constexpr Size kShopRow{1122, 100};
// The width is split into eleven parts of 102: one for the level and five for each goods column.
// The separators thus stand at 102 and 612, and the item column ends at 1122.
constexpr float kBuffColumnX = kShopRow.width / 11, kGoodsColumnWidth = 5 * kBuffColumnX;
constexpr float kItemColumnX = kBuffColumnX + kGoodsColumnWidth;

void addColumnSeparators(Node& line, std::string_view picture) {
    for (const float x : {kBuffColumnX, kItemColumnX})
        line.add(make<Sprite>(picture), {.at = {x, line.size().height / 2}});
}

}  // namespace

UnionMallView::UnionMallView() : FramedPopup(unionFrame({1162, 680}, "union_shop_title.png", "grid_bg.png")) {
    const ResPath images(kUnionImages);
    addPanel(content(), "frame_bg.png", {{10, 10}, {1142, 598}});
    mContribution = &addBalance("TXT_UNION_PLAYERCONTRIBUTION", 300);
    mFeat = &addBalance("TXT_MENU_XUN", 790);
    addColumnTitles();
    mTable =
        &content().add(make<TableView>(Size{kShopRow.width, 464}, kShopRow.height, slot<&UnionMallView::fillRow>(this)),
                       {.at = {20, 20}});
    // This one menu is kept and refilled for each item, whereas a buff gets a new bubble each
    // time.
    mItemTips = &add(make<MallContextMenu>(menuPriority() - 1), {.order = 2});
    // The table and both balance labels must exist before this call, which writes to them.
    update();
    observe<&UnionMallView::hearGuild>(UnionManage::kQueue);
    observe<&UnionMallView::hearCommon>(CommonManage::kQueue);
}

Label& UnionMallView::addBalance(const char* caption, float x) {
    // The caption is anchored at its right edge, so a longer translation grows to the left and
    // keeps its distance of 12 from the box.
    content().add(make<FontLabel>(text(caption), "ui_bmfont_24_nor.fnt"), {.at = {x - 12, 576}, .anchor = {1, 0.5f}});
    Node& box = addPanel(content(), "shadow_background.png", {{x, 558}, {190, 36}});
    return box.add(make<Label>("", TextStyle{.size = 20}), {.at = {95, 18}});
}

void UnionMallView::addColumnTitles() {
    // The positions are relative to the bar, which starts at the same x as the table, so they line
    // up with the columns: 51, 262 and 772.
    constexpr std::pair<const char*, float> kTitles[] = {{"TXT_MENU_INVITE_PLAYER_LEVEL", kBuffColumnX / 2},
                                                         {"TXT_CHAT_SKILL", kBuffColumnX + 160},
                                                         {"TXT_MENU_WUPIN", kItemColumnX + 160}};
    Node& bar = addPanel(content(), "union_shop_title_shadow.png", {{20, 488}, {kShopRow.width, 60}});
    for (const auto& [key, x] : kTitles) bar.add(make<FontLabel>(text(key), "ui_bmfont_24_nor.fnt"), {.at = {x, 30}});
    addColumnSeparators(bar, "separator_title.png");
    // This button has a menu of its own: the popup's menu gets touches before a buff's bubble, which may lie over the
    // button.
    bar.add(make<Menu>())
        .addItem(stretchedButton("button_scaleable.png", "TXT_CHAT_ALLDUIHUAN"),
                 {.at = {kItemColumnX - 12, 30}, .anchor = {1, 0.5f}},
                 slot(this, [] { make<BuffBuyAllView>()->show(); }));
}

std::vector<UnionMallView::Row> UnionMallView::cellsData() {
    const auto& guilds = UnionManage::shared();
    std::vector<Row> rows;
    for (int level = 1; level <= static_cast<int>(guilds.unionLevelArray().size()); ++level) {
        // A number without level data gives no rows.
        if (!guilds.getUnionLevelByLevel(level)) continue;
        const auto buffs = guilds.getGoodsBylevel(level, UnionGoods::kBuff);
        const auto items = guilds.getGoodsBylevel(level, UnionGoods::kItem);
        // The longer list decides how many rows a level takes. Three buffs and one item give three
        // rows, the last two with an empty item side. A level with neither gives none.
        for (std::size_t i = 0; i < std::max(buffs.size(), items.size()); ++i) {
            Row& row = rows.emplace_back(Row{.level = level});
            if (i < buffs.size()) row.buff = buffs[i];
            if (i < items.size()) row.item = items[i];
        }
    }
    return rows;
}

void UnionMallView::fillRow(TableCell& cell) {
    const ResPath images(kUnionImages, "UI/Icon");
    const auto& guilds = UnionManage::shared();
    // The table's row number is an index into mRows, so both must come from the same update().
    const Row& row = mRows[static_cast<std::size_t>(cell.row())];
    const UnionLevel& level = guilds.unionLevelArray()[row.level];
    // A guild of level 3 can buy from the rows of levels 1 to 3. Higher rows are still shown, with
    // the other icon and a disabled button.
    const bool isAvailable = guilds.myUnion().level >= row.level;
    addPanel(cell, cell.row() % 2 == 0 ? "list_row0_bg.png" : "list_row1_bg.png", {{0, 2}, {kShopRow.width, 96}});
    if (const std::string& icon = isAvailable ? level.icon : level.disIcon; !icon.empty()) {
        cell.add(make<Sprite>(icon), {.at = {kBuffColumnX / 2, kShopRow.height / 2}});
    }
    addColumnSeparators(cell, "union_shop_cell_seperator.png");
    if (row.buff) addGoods(cell, *row.buff, isAvailable, kBuffColumnX);
    if (row.item) addGoods(cell, *row.item, isAvailable, kItemColumnX);
}

void UnionMallView::addGoods(TableCell& row, const UnionGoods& goods, bool isAvailable, float x) {
    auto& cell =
        row.add(make<UnionGoodsCellView>(goods, isAvailable, Size{kGoodsColumnWidth, kShopRow.height}), {.at = {x, 0}});
    // The goods are captured by copy, because update() replaces mRows while a popup or a cell may
    // still need them. The cell can be captured by reference below, as it holds the callback
    // itself.
    cell.onExchange = slot(this, [goods] { make<BuffBuySingleView>(goods)->show(); });
    cell.onPicture = slot(this, [this, goods, &cell] { showTips(goods, cell); });
}

void UnionMallView::showTips(const UnionGoods& goods, const Node& cell) {
    constexpr float kRoomBelow = 10;
    // Goods with neither an item nor a buff show nothing.
    if (const Prop* item = goods.getProp()) {
        mItemTips->setView(*item);
        mItemTips->placeAt(cell.toWindow({40, 40}), kRoomBelow);
    } else if (const Buff* buff = goods.getBuff()) {
        // The bubble loads its background by a bare name and sets no search path of its own, so
        // the path has to be in place while it is made.
        const ResPath images(kUnionImages);
        const Point at = cell.toWindow({80, 40});
        // The bubble is kept at least 10 above the lower edge: a row scrolled half out of the
        // table at y = -15 still gives 10.
        add(make<BuffContextView>(*buff), {.at = {at.x, std::max(at.y, kRoomBelow)}, .order = 2});
    }
}

void UnionMallView::hearGuild() {
    // The guild's level decides which rows are available, so new guild data rebuilds the table and
    // not just the balances.
    if (UnionManage::shared().lastCommand() == UnionManage::kMyUnion) update();
}

void UnionMallView::hearCommon() {
    // The queue carries other commands too, and those must not cause a reload of the table.
    if (CommonManage::shared().lastCommand() == CommonManage::kMeritChanged) update();
}

void UnionMallView::update() {
    mContribution->setText(std::to_string(ownPlayer().contribution));
    mFeat->setText(std::to_string(ownPlayer().merit));
    // The rows are replaced before the reload, since fillRow() reads them by number. In the other
    // order the table could ask for rows that the new list lacks.
    mRows = cellsData();
    mTable->reload(mRows.size());
}

}  // namespace game
