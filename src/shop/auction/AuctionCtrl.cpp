/*
 * Runs the auction house scene: three pages share one list of lots, and each page has its own side
 * view. A change of page or shelf goes through startListing(), which shows the lots already known
 * and asks the server for new ones; a timer repeats the request. Replies land in AuctionManage,
 * whose queue wakes hearAuction() to reload the list. The scene stores no lots, but picks the
 * right list anew through getCurrentAuctionList() each time.
 */
#include "shop/auction/AuctionCtrl.h"

#include <algorithm>

#include "bag/buying/ChargeManager.h"
#include "bag/buying/MoneyLine.h"
#include "bag/details/PropDetailView.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/NineSlice.h"
#include "session/Windows.h"
#include "shop/auction/AuctionCategoryView.h"
#include "shop/auction/AuctionPackView.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/lists/ListView.h"

namespace game {

namespace {

// In the order of AuctionPage.
constexpr struct {
    const char *tab, *chosenTab, *title;
    float listX;
} kAuctionPages[] = {{"btn_auctionview_nor.png", "btn_auctionview_sel.png", "auction_view_title.png", 359},
                     {"btn_bidpage_nor.png", "btn_bidpage_sel.png", "auction_bid_title.png", 10},
                     {"btn_auctionsale_nor.png", "btn_auctionsale_sel.png", "auction_auctionsale_title.png", 10}};

constexpr float kAboveMenuBar = 100;
constexpr Size kLotListSize{AuctionCellView::kSize.width, 496};

// The server sets the pace, within limits: 0.4 becomes 1 second, so that requests do not flood the
// connection, and a value of 0 or less gives 10.
float auctionRefreshInterval() {
    const float seconds = toFloat(ServerSwitches::getValueByKey("Auction_Refresh_Time"));
    return seconds > 0 ? std::max(seconds, 1.0f) : 10;
}

}  // namespace

AuctionCtrl::AuctionCtrl() : SceneController({.interval = 0.05f}) {
    AuctionManage::shared().reset();  // lists that came after the last visit are old
    const ResPath images("UI/Common", "UI/Auction");
    add(make<Sprite>("grid_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    addTopBar();
    mCategories =
        &add(make<AuctionCategoryView>(slot<&AuctionCtrl::startListing>(this), slot<&AuctionCtrl::search>(this)),
             {.at = {14, kAboveMenuBar}});
    mList = &add(make<ListView>(kLotListSize, AuctionCellView::kSize.height, slot<&AuctionCtrl::fillRow>(this)));
    mList->add(make<NineSlice>("bg_ellipse_3.png", kLotListSize), {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
    mList->setStripes("auction_list1_bg.png", "auction_list2_bg.png");
    mPack = &add(make<AuctionPackView>(slot<&AuctionCtrl::showItem>(this)), {.at = {916, kAboveMenuBar + 31}});
    mSale = &add(make<AuctionSaleView>(slot<&AuctionCtrl::showItem>(this)), {.at = {916, kAboveMenuBar}});
    // This has to follow the creation of the list and the side views, since it places or hides
    // them. It also sends the first request, so the timer below only has to repeat it.
    showPage();

    schedule<&AuctionCtrl::onRefresh>(auctionRefreshInterval());
    observe<&AuctionCtrl::hearAuction>(AuctionManage::kQueue);
    observe<&AuctionCtrl::askForHall>(kGoBack);
}

AuctionCtrl::~AuctionCtrl() {
    // The views go first, while the lists behind them still exist, and their pictures are then
    // free to be dropped from the cache. existing() avoids creating a manager just to reset it.
    removeChildren();
    if (AuctionManage* auction = AuctionManage::existing()) auction->reset();
    TextureCache::shared().dropUnused();
}

void AuctionCtrl::onEntered() {
    windows().showMenuBar();
    keepTownMusicPlaying();
}

void AuctionCtrl::addTopBar() {
    auto& tabs = add(make<MutexButtonGroup>(slot<&AuctionCtrl::choosePage>(this)), {.at = {14, 650}});
    // The tag is the index in kAuctionPages, and choosePage() casts it back to an AuctionPage.
    // Both orders must stay the same.
    for (int tag = 0; const auto& page : kAuctionPages) tabs.appendButton(page.tab, page.chosenTab, tag++);
    add(moneyLine({BuyType::point, BuyType::gifts, BuyType::medal}, {150, 0}), {.at = {740, 678}});
    auto& menu = add(make<Menu>());
    menu.addItem("ic_back_big_nor.png", {.at = {1275, 715}, .anchor = {1, 1}}, slot<&AuctionCtrl::askForHall>(this));
    if (ChargeManager::isOpenCharge()) {
        menu.addItem("btn_addGem.png", {.at = {696, 678}}, slot<&ChargeManager::doCharge>(&ChargeManager::shared()));
    }
}

void AuctionCtrl::choosePage(int page) {
    // The new page is stored before showPage() reads it. Pressing the current tab again does
    // nothing, so it neither scrolls the list nor sends a request.
    if (std::exchange(mPage, static_cast<AuctionPage>(page)) != static_cast<AuctionPage>(page)) showPage();
}

void AuctionCtrl::showPage() {
    const auto& page = kAuctionPages[static_cast<int>(mPage)];
    mCategories->setVisible(mPage == AuctionPage::browse);
    mPack->setShown(mPage == AuctionPage::bids);
    mSale->setShown(mPage == AuctionPage::sales);
    mList->setPosition({page.listX, kAboveMenuBar});
    // The title is a picture of its own for each page, so the old one is taken out before the next
    // is added.
    if (mListTitle) mListTitle->remove();
    mListTitle = &add(makeFrom<Sprite>("UI/Auction", page.title),
                      {.at = {page.listX, kAboveMenuBar + kLotListSize.height}, .anchor = {0, 0}});
    startListing();
}

// Until the server has answered, the list shows what is already known of the new page or shelf.
void AuctionCtrl::startListing() {
    // A search belongs to the shelf it was made on, so a new page or shelf ends it.
    mIsSearching = false;
    reloadList(true);
    onRefresh();
}

// This works on the lots that are already here and sends no request. The hits are kept in the
// manager, and mIsSearching makes getCurrentAuctionList() hand them out in place of the shelf.
void AuctionCtrl::search() {
    if (!AuctionManage::shared().search(mCategories->searchText(), mCategories->shelf()).empty()) mIsSearching = true;
    reloadList(true);
}

void AuctionCtrl::onRefresh() {
    auto& auction = AuctionManage::shared();
    if (mPage == AuctionPage::bids) return auction.sendGetBidAuctionList();
    if (mPage == AuctionPage::sales) return auction.sendGetSaleAuctionList();
    auction.sendGetAuctionList(mCategories->shelf());
}

void AuctionCtrl::hearAuction() {
    auto& auction = AuctionManage::shared();
    constexpr int kLists[] = {AuctionManage::kShelfReply, AuctionManage::kSalesReply, AuctionManage::kBidsReply};
    if (std::ranges::count(kLists, auction.lastCommand()) == 0) return;
    // The hits are copies from the previous list, so the search is repeated on the new one. When
    // nothing matches any more, the search ends and the whole shelf shows again.
    if (mIsSearching) mIsSearching = !auction.search(mCategories->searchText(), mCategories->shelf()).empty();
    // The player may be reading further down, so a refresh leaves the list where he has scrolled
    // it.
    reloadList(false);
}

// The reference leads into the manager, where the next reply or search replaces the contents. Use
// it at once and do not store it.
const AuctionProps& AuctionCtrl::getCurrentAuctionList() const {
    const auto& auction = AuctionManage::shared();
    if (mPage == AuctionPage::bids) return auction.bidList();
    if (mPage == AuctionPage::sales) return auction.saleList();
    return mIsSearching ? auction.searchResult() : auction.shelfList(mCategories->shelf());
}

void AuctionCtrl::reloadList(bool toTop) {
    mList->reload(getCurrentAuctionList().size());
    if (!toTop) return;
    // A scroll that is still running would carry the list away from its start again.
    mList->stopScrolling();
    mList->setOffset(mList->start());
}

void AuctionCtrl::fillRow(TableCell& cell) {
    const AuctionProps& lots = getCurrentAuctionList();
    const auto row = static_cast<std::size_t>(cell.row());
    // The lists may be empty: when the player enters the house twice in a row, each scene resets them for the other.
    if (row < lots.size()) cell.add(make<AuctionCellView>(lots[row], mPage, slot<&AuctionCtrl::showItem>(this)));
}

void AuctionCtrl::showItem(const Prop& item) {
    // One detail window is open at a time. The pointer is weak because the player can close the
    // window himself.
    if (mDetail) mDetail->dismiss();
    mDetail = PropDetailView::open(&item).get();
}

void AuctionCtrl::askForHall() {
    requestScene(kHallScene);
}

}  // namespace game
