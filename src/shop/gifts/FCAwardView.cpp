/*
 * Builds the popup for the first recharge: pictures, a caption, a grid of award cells and two
 * buttons. The awards are read from a table each time the popup is built, turned into cells and
 * laid out four to a row. The recharge button shows only while recharging is open; it closes the
 * popup and starts the charge.
 */
#include "shop/gifts/FCAwardView.h"

#include "bag/buying/ChargeManager.h"
#include "bag/details/AwardCell.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/scenes/Nodes.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/awards/AwardTable.h"

namespace game {

namespace {

// The awards are the cells of the table's first row from the eighth on, whatever the captions say.
std::vector<AwardProp> firstChargeAwards() {
    constexpr int kOtherCells = 7, kEnd = -1;
    const TableText table("FirstCharge.bin");
    std::string_view row = table.rows().empty() ? std::string_view() : table.rows().front();
    // Each call cuts one cell off the front of the row, so that the eighth cell is next when the
    // loop ends.
    for (int i = 0; i < kOtherCells; ++i) takePiece(row, '\t');
    std::vector<AwardProp> awards;
    while (!row.empty()) {
        const int id = toInt(takePiece(row, '\t'));
        // The list ends at -1 or with the row: cells of 12, 15, -1 and 18 append the awards of 12
        // and 15 only.
        if (id == kEnd) break;
        AwardTable::shared().append(id, awards);
    }
    return awards;
}

}  // namespace

FCAwardView::FCAwardView() : FramedPopup({.picture = "bg_award_view.png", .closeButton = {}, .folders = {"UI/Vip"}}) {
    constexpr Point kRecharge{435, 44};
    const ResPath pictures = images();
    addButton("ic_back_big_nor.png", {.at = {792, 542}}, slot<&FCAwardView::dismiss>(this));
    addButton("btn_recharge_immediately.png", {.at = kRecharge}, slot<&FCAwardView::recharge>(this))
        .setVisible(ChargeManager::isOpenCharge());
    for (const float side : {-1.f, 1.f}) {
        content()
            .add(make<Sprite>("decorate_flower.png"), {.at = kRecharge + Point{125 * side, 0}})
            .setFlipped(side > 0, false);
    }
    content().add(make<Sprite>("game_hall_fairy.png"), {.at = {150, 255}});
    content().add(make<Label>(text("TXT_GAMEMODE_SHOUCHONG_5"),
                              TextStyle{.size = 22, .color = {253, 227, 228}, .box = {260, 0}, .align = Align::left}),
                  {.at = {25, 80}, .anchor = {0, 1}});
    initAward();
}

void FCAwardView::initAward() {
    constexpr int kColumns = 4;
    constexpr Size kView{524, 309}, kStep{128, 155};
    constexpr Point kMargin{5, 3};
    const auto cells = awardCells(firstChargeAwards(), RewardItemView::Style::firstCharge);
    // Rounds up, so that a row that isn't full counts: 9 cells give (9 + 3) / 4 = 3 rows and a
    // height of 3 * 155 + 3 = 468. The view is 309 high, so one row (158) stays still and two
    // (313) already scroll.
    const int rows = (static_cast<int>(cells.size()) + kColumns - 1) / kColumns;
    const float height = kStep.height * static_cast<float>(rows) + kMargin.y;

    auto& list = content().add(make<ScrollView>(kView), {.at = {287, 92}});
    int index = 0;
    for (const auto& cell : cells)
        Utils::repositeNodeWith(list.content().add(cell), kMargin, kStep, kColumns, rows, index++);
    list.content().setSize({kView.width, height});
    list.setOffset(list.start());
    list.setScrollable(height > kView.height);
}

void FCAwardView::recharge() {
    // After this call only the shared ChargeManager is used, and no member of the popup.
    dismiss();
    ChargeManager::shared().doCharge();
}

}  // namespace game
