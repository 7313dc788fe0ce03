/*
 * Shows a search box above a tree whose sections are categories and whose rows are shelves, and
 * reports a new choice or a search through two callbacks. A static table supplies both the tree's
 * shape and the meaning of an index path, so that one path leads to a picture, a title and a shelf
 * type. The callbacks carry no values: the owner reads shelf() and searchText() when it is called.
 */
#include "shop/auction/AuctionCategoryView.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "shop/mall/Offers.h"
#include "ui/Layout.h"

namespace game {

namespace {

struct AuctionCategory {
    struct Shelf {
        AuctionShelfType type;
        const char* title;
    };
    const char* header;
    std::vector<Shelf> shelves;
};

// The order here is the order on the screen: a section number indexes this vector and a row number
// indexes its shelves. The table is built at the first call and stays, so references into it
// remain valid.
const std::vector<AuctionCategory>& auctionCategories() {
    using enum AuctionShelfType;
    static const std::vector<AuctionCategory> categories{
        {"btn_auctionprop", {{forge, "TXT_MALL_FORGE"}, {function, "TXT_MALL_FUNCTION"}, {aid, "TXT_MALL_AID"}}},
        {"btn_auctionweapon",
         {{arms, "TXT_MALL_ARMS"},
          {clothes, "TXT_MALL_CLOTHE"},
          {hats, "TXT_MALL_HAT"},
          {wings, "TXT_MALL_WING"},
          {accessories, "TXT_MALL_ACCESSORIES"}}},
        {"btn_auctionbeauty",
         {{hair, "TXT_MALL_HAIR"},
          {expressions, "TXT_MALL_PHIZ"},
          {faces, "TXT_MALL_FACEACCESSORIES"},
          {glasses, "TXT_MALL_GLASSES"},
          {suits, "TXT_MALL_SUIT"}}},
        {"btn_auctionother", {{other, "TXT_MALL_PAIMAI_QITA"}}}};
    return categories;
}

const AuctionCategory& categoryAt(IndexPath path) {
    return auctionCategories()[static_cast<std::size_t>(path.section)];
}

// The path must be that of a row. A header belongs to a category and has no shelf, which is why
// fillCell() and choose() deal with headers first.
const AuctionCategory::Shelf& shelfAt(IndexPath path) {
    return categoryAt(path).shelves[static_cast<std::size_t>(path.row)];
}

}  // namespace

AuctionCategoryView::AuctionCategoryView(Callback<> onShelfChange, Callback<> onSearch)
    : mOnShelfChange(std::move(onShelfChange)) {
    const ResPath images("UI/Common", "UI/Auction");
    addPanel(*this, "common_pop_bg.png", {0, 0, 336, 540});
    mSearch = &add(make<EditBox>("com_editbox_bg.png", Size{240, 40}), {.at = {138, 506}});
    mSearch->setPlaceholder(text("TXT_MAIL_PROMPT_INPUT_GOODS"));
    mSearch->onReturn(slot(this, onSearch));
    add(make<Menu>()).addItem("btn_searchsmall_nor.png", {.at = {294, 506}}, slot(this, onSearch));

    mTree = &add(make<TableViewAdapter>(Size{312, 464}, TableViewAdapter::Lengths{56, 44},
                                        slot<&AuctionCategoryView::fillCell>(this)),
                 {.at = {12, 10}});
    mTree->onCell(slot<&AuctionCategoryView::choose>(this));
    // The table gets its row counts, 3, 5, 5 and 1, before its sections are opened. The second
    // reload fills the cells again, now with the open sections and their "sel" headers.
    std::vector<std::size_t> rowCounts;
    for (const AuctionCategory& category : auctionCategories()) rowCounts.push_back(category.shelves.size());
    mTree->reloadData(rowCounts);
    for (int section = 0; section < std::ssize(rowCounts); ++section) mTree->setSectionState(section, true);
    mTree->reloadData();
}

AuctionShelfType AuctionCategoryView::shelf() const {
    return shelfAt(mChosen).type;
}

const std::string& AuctionCategoryView::searchText() const {
    return mSearch->text();
}

void AuctionCategoryView::fillCell(TableCell& cell, IndexPath path) {
    const ResPath images("UI/Auction");
    const Point middle = Rect({}, cell.size()).centre();
    if (path.isHeader()) {
        const char* state = mTree->isSectionOpen(path.section) ? "sel" : "nor";
        cell.add(make<Sprite>(fmt::format("{}_{}.png", categoryAt(path).header, state)), {.at = middle});
        return;
    }
    // The bar goes in before the title, so that the title lies on top of it.
    if (path == mChosen) cell.add(make<Sprite>("auction_shelf_sel.png"), {.at = middle});
    auto& title = cell.add(shopLabel(text(shelfAt(path).title), 22, 270), {.at = middle});
    if (path == mChosen) title.setColor(kWhite);
}

void AuctionCategoryView::choose(TableCell&, IndexPath path) {
    // A tap on the chosen shelf changes nothing and so starts no new listing.
    if (path.isHeader() || path == mChosen) return;
    // The choice must be stored before the callback runs, because the owner answers it by reading
    // shelf().
    mChosen = path;
    mTree->reloadData();
    mOnShelfChange();
}

}  // namespace game
