/*
 * Lists the wedding styles from a table, each with its price and a button to order it. The
 * constructor loads the rows into mStyles, and the table view then has fillRow() build a cell from
 * the style with the same row number. A tap on a button leads to order(), which hands the choice
 * to MarriageControl.
 */
#include "social/marriage/ChooseWeddingView.h"

#include "core/Table.h"
#include "core/Texts.h"
#include "engine/input/TableView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

const Column<WeddingStyle> kWeddingColumns[] = {{"styleDes", &WeddingStyle::description, text},
                                                {"imageName", &WeddingStyle::picture},
                                                {"costDiamond", &WeddingStyle::cost}};

}  // namespace

ChooseWeddingView::ChooseWeddingView()
    : MarriageWindow("bg_marry_styles.png", "txt_marry_wedding_hall.png"),
      mStyles(loadRows("MarryInfo.bin", kWeddingColumns)) {
    content().add(makeFrom<Sprite>(kFolder, "txt_marry_choose_style.png"), {.at = {390, 446}});
    // Rows are 96 high, so four fit into the 384 of the view, and 48 is the middle of a cell.
    content()
        .add(make<TableView>(Size{710, 384}, 96, slot<&ChooseWeddingView::fillRow>(this)), {.at = {35, 34}})
        .reload(mStyles.size());
}

void ChooseWeddingView::fillRow(TableCell& cell) {
    const ResPath images(kFolder, "UI/Pack");
    const WeddingStyle& style = mStyles[static_cast<std::size_t>(cell.row())];
    if (cell.row() % 2 == 0) cell.add(make<Sprite>("bg_marry_styles_item.png"), {.at = {355, 48}});
    cell.add(make<Sprite>(style.picture), {.at = {76, 48}});
    cell.add(make<ScrollTextView>(style.description, Size{310, 90}, TextStyle{.color = kInk, .align = Align::left}),
             {.at = {152, 3}, .anchor = {0, 0}});
    cell.add(make<Sprite>("pack_point.png"), {.at = {486, 48}}).setScale(0.375f);
    cell.add(make<SpriteText>("fontPlayerLevelUp", style.cost), {.at = {502, 48}, .anchor = {0, 0.5f}}).setScale(0.5f);
    // The tag is the style's number counted from 1: row 0 orders style 1.
    cell.add(make<Menu>())
        .addItem({"btn_marry_wedding_nor.png", "btn_marry_wedding_sel.png"}, {.at = {646, 48}, .tag = cell.row() + 1},
                 slot<&ChooseWeddingView::order>(this));
}

// The window stays open if an earlier order is still waiting.
void ChooseWeddingView::order(MenuItem& button) {
    if (MarriageControl::shared().submitWeddingRequest(button.tag())) close();
}

}  // namespace game
