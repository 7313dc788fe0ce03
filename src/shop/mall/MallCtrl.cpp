/*
 * Turns the chosen tab, sub-tab, sex and search words into one list of offers and acts on what is
 * done to their tiles. Every change of these choices ends in listGoods(), which stores the offers
 * in mListed; the view then asks for tiles by their index in it. Tile events arrive in hearTile()
 * and lead to selection, the info panel, a present, a purchase or the cart. An offer on its way to
 * the cart is first an icon in flight, and land() adds it only when the flight ends.
 */
#include "shop/mall/MallCtrl.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/buying/GoodsManage.h"
#include "bag/popups/MallContextMenu.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Sound.h"
#include "items/views/GoodsView.h"
#include "session/CommonManage.h"
#include "session/Windows.h"
#include "shop/mall/FittingRoom.h"
#include "shop/mall/MallView.h"
#include "shop/mall/Offers.h"
#include "shop/mall/PresentView.h"
#include "shop/mall/ShoppingCarView.h"
#include "social/chat/AnnounceManager.h"
#include "ui/animation/Flight.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

struct MallShelf {
    GoodsShowLabel label;
    const char* title;
};
// A tab is a shelf itself: listGoods() filters by its label together with that of the sub-tab.
struct MallTab : MallShelf {
    std::vector<MallShelf> subTabs;
};

const std::vector<MallTab>& mallTabs() {
    using enum GoodsShowLabel;
    // Tabs and sub-tabs are numbered by their position here, and the view's buttons report these
    // numbers. Tab 1 with sub-tab 3, for example, is wing.
    static const std::vector<MallTab> tabs{
        {{recomment, "TXT_MALL_SHOW"},
         {{hot, "TXT_MALL_HOT"},
          {newGoods, "TXT_MALL_NEW"},
          {limitedSale, "TXT_MALL_XIANGOU"},
          {guild, "TXT_MALL_UNION_STORE"},
          {marry, "TXT_MALL_MARRY_STORE"}}},
        {{equipment, "TXT_MALL_EQUIP"},
         {{weapon, "TXT_MALL_ARMS"},
          {clothe, "TXT_MALL_CLOTHE"},
          {hat, "TXT_MALL_HAT"},
          {wing, "TXT_MALL_WING"},
          {drt, "TXT_MALL_ACCESSORIES"}}},
        {{beauty, "TXT_MALL_BEAUTY"},
         {{hairStyle, "TXT_MALL_HAIR"},
          {expression, "TXT_MALL_PHIZ"},
          {face, "TXT_MALL_FACEACCESSORIES"},
          {glasses, "TXT_MALL_GLASSES"},
          {suit, "TXT_MALL_SUIT"}}},
        {{prop, "TXT_MALL_PROPS"}, {{forge, "TXT_MALL_FORGE"}, {function, "TXT_MALL_FUNCTION"}, {aid, "TXT_MALL_AID"}}},
        {{exchange, "TXT_MALL_CONVERT"}, {{gifts, "TXT_MALL_GIFTSROOM"}, {medal, "TXT_MALL_MEDALROOM"}}}};
    return tabs;
}

// Takes 0 to 4 only. The search tab has no entry, so callers have to rule it out first.
const MallTab& mallTab(int tab) {
    return mallTabs()[static_cast<std::size_t>(tab)];
}

GoodsShowLabel mallSubTab(int tab, int subTab) {
    return mallTab(tab).subTabs[static_cast<std::size_t>(subTab)].label;
}

// One past the last entry of mallTabs(). A new tab there needs a higher number here.
constexpr int kSearchTab = 5;
constexpr const char* kBuySound = "sfx_buy.ogg";
constexpr float kMenuBarRoom = 100;

}  // namespace

MallCtrl::MallCtrl() : SceneController({.interval = 0.1f}), mSex(ownPlayer().sex) {
    std::vector<const char*> titles;
    for (const MallTab& tab : mallTabs()) titles.push_back(tab.title);
    mView = &add(make<MallView>(*this, titles, mSex));
    mView->fittingRoom().onCellTapped = slot<&MallCtrl::showWorn>(this);
    // Not chooseTab(0): mTab is 0 already, so that would return without listing anything.
    openTab(0);

    // The observers are set up before the requests below, so that the answers find them.
    observe<&MallCtrl::hearBag>(PackManage::kQueue);
    observe<&MallCtrl::listSaleGoods>(GoodsManage::kQueue);
    observe<&MallCtrl::askForHall>(kGoBack);
    Sound::shared().loadEffect(kBuySound);
    // The countdown on sale tiles shows nothing until this time is known.
    CommonManage::shared().requestServerTime();
    GoodsManage::shared().requestSaleGoods();
}

// Drops the pictures of the many items that were only looked at.
MallCtrl::~MallCtrl() {
    // The tiles have to go first, since pictures that they still hold would count as used.
    removeChildren();
    TextureCache::shared().dropUnused();
}

void MallCtrl::onEntered() {
    // The menu bar's mall item is disabled only here: showMenuBar() enables all items.
    windows().showMenuBar();
    windows().setMenuItemEnabled(EMenuType::mall, false);
    keepTownMusicPlaying();
    AnnounceManager::shared().display();
}

// ---- what is listed

void MallCtrl::chooseTab(int tab) {
    if (tab != mTab) openTab(tab);
}

void MallCtrl::openTab(int tab) {
    // Set before the view marks the tab, so a chooseTab() with the same number would do nothing.
    mTab = tab;
    mSubTab = 0;
    std::vector<std::string> titles;
    if (tab == kSearchTab) {
        titles.push_back(text("TXT_MALL_PROMPT_SEARCH_RESULT"));
    } else {
        // The wedding shop is the last of its row, so the others keep their numbers when it is left out.
        for (const auto& [label, title] : mallTab(tab).subTabs) {
            if (label != GoodsShowLabel::marry || ServerSwitches::openMarryLevel() >= 1) titles.push_back(text(title));
        }
    }
    mView->setSuperLabelIndex(tab);
    mView->setSubLabelButton(titles);
    listGoods();
}

void MallCtrl::chooseSubTab(int subTab) {
    if (subTab == mSubTab) return;
    mSubTab = subTab;
    listGoods();
    if (showsSale()) {
        // The offers known so far are already listed. When the answer arrives, listSaleGoods()
        // lists them again, provided the sale is still open.
        LoadingPopView::showWhile(GoodsManage::shared().requestSaleGoods(), text("TXT_UNION_SHANGCHENG_01"));
    }
}

void MallCtrl::chooseSex(int sex) {
    if (sex == mSex) return;
    mSex = sex;
    mView->fittingRoom().showSex(sex);
    // In the search tab this repeats the search with the kept words for the new sex.
    listGoods();
}

void MallCtrl::search() {
    if (mView->getSearchText().empty()) return;
    // Kept apart from the edit box, whose text may have changed by the time chooseSex() repeats
    // the search.
    mSearched = mView->getSearchText();
    // Opens the tab even if it is open already, as a second search has to list anew.
    openTab(kSearchTab);
}

bool MallCtrl::showsSale() const {
    // The first test also guards the lookup, which has no entry for the search tab.
    return mTab != kSearchTab && mallSubTab(mTab, mSubTab) == GoodsShowLabel::limitedSale;
}

void MallCtrl::listGoods() {
    auto& shop = GoodsManage::shared();
    const bool isSearch = mTab == kSearchTab;
    mListed = isSearch ? shop.search(mSearched, mSex)
                       : shop.filterGoods(mallTab(mTab).label, mallSubTab(mTab, mSubTab), mSex);
    // The selection is an index into the old list and would mark an unrelated offer in the new
    // one. It is cleared before the view builds tiles, because addTile() compares with it.
    mSelected.reset();
    mView->updateGoods(mListed.size(), showsSale());
    if (isSearch && mListed.empty()) PopHintBaseView::showMessage(text("TXT_MALL_PROMPT_NOT_SEARCH_RESULT"));
}

// The player may have gone on to another list, which the sale's offers don't concern.
void MallCtrl::listSaleGoods() {
    if (showsSale()) listGoods();
}

// ---- the tiles

void MallCtrl::addTile(Node& page, std::size_t index, Point at) {
    // The index serves as the tag, which lets a tile be recognised as the selected one when its
    // page is built again.
    auto& tile = page.add(make<GoodsItemView>(mListed[index], slot<&MallCtrl::hearTile>(this)),
                          {.at = at, .tag = static_cast<int>(index)});
    // An empty mSelected equals no tag, so nothing is marked then.
    if (tile.tag() == mSelected) select(tile);
}

void MallCtrl::hearTile(GoodsItemView& tile, GoodsItemView::Event event) {
    using enum GoodsItemView::Event;
    switch (event) {
        case touched:
            return select(tile);
        case tapped:
            return showOffer(tile);
        case tappedTwice:
        case cart:
            // Both put the offer into the cart, but only the double tap asks to try it on as well.
            return addToCart(tile.goods(), tile.getGoodsViewLocationInWorld(), event == tappedTwice);
        case present:
            return make<PresentView>(tile.goods())->show();
        case buy:
            return buyOffer(tile.goods());
    }
}

void MallCtrl::select(GoodsItemView& tile) {
    // The pointer is weak because the tile may have gone with its page; then there is nothing to
    // unmark. mSelected outlives it.
    if (mSelectedTile) mSelectedTile->setSelected(false);
    mSelected = tile.tag();
    mSelectedTile = &tile;
    tile.setSelected(true);
}

void MallCtrl::showOffer(const GoodsItemView& tile) {
    const Goods& goods = tile.goods();
    const Point at = tile.getGoodsViewLocationInWorld();
    // The action holds copies of the offer and the place, so it doesn't depend on the tile while
    // the panel is open.
    mView->infoPanel().setView(*goods.getProp(),
                               goods.isCanTry() ? MallContextMenu::Button::tryOn : MallContextMenu::Button::none,
                               slot(this, [this, goods, at] { addToCart(goods, at, true); }));
    mView->infoPanel().placeAt(at, kMenuBarRoom);
}

void MallCtrl::showWorn(const Prop& item, WearType type, Point at) {
    mView->infoPanel().setView(item, MallContextMenu::Button::takeOff,
                               slot(this, [this, type] { mView->fittingRoom().takeOff(type); }));
    mView->infoPanel().placeAt(at, kMenuBarRoom);
}

// ---- the cart

void MallCtrl::addToCart(Goods goods, Point from, bool triesOn) {
    constexpr std::size_t kFullCart = 31;
    if (GoodsManage::shared().cart.size() >= kFullCart) {
        return PopHintBaseView::showMessage(text("TXT_MALL_WARN_CART_FULL"));
    }
    // Decides both where the icon flies and whether land() dresses the figure. An offer that can't
    // be tried on goes to the cart even after a double tap.
    goods.isTriedOn = triesOn && goods.isCanTry();
    const auto icon = make<GoodsView>(goods.getProp());
    icon->setWeaponViewEnabled(false);
    const Point to = goods.isTriedOn ? mView->fittingRoom().cellPosInWorld(*goods.getProp()) : MallView::kCartLocation;
    ++mFlyingIcons;
    // The sex is taken at the start of the flight. If the player switches figures meanwhile, the
    // item still lands on the one it was meant for.
    flyIcon(*mView, icon, {from, to}, slot(this, [this, goods, sex = mSex] { land(goods, sex); }));
}

void MallCtrl::land(const Goods& goods, int sex) {
    // Counted down before openCart() below, which would otherwise still wait for this icon.
    --mFlyingIcons;
    GoodsManage::shared().addGoodsIntoShoppingCar(goods);
    if (goods.isTriedOn) mView->fittingRoom().tryOn(*goods.getProp(), sex);
    // Repeats a request that came too early. With two icons in the air, the first landing finds
    // one left and keeps waiting, the second opens the cart.
    if (mWantsCart) openCart();
}

void MallCtrl::openCart() {
    // While icons still fly into the cart, it stays closed: what lands later would be bought without having been shown.
    mWantsCart = mFlyingIcons > 0;
    if (mWantsCart) return;
    if (GoodsManage::shared().cart.empty()) return PopHintBaseView::showMessage(text("TXT_MALL_WARN_CART_EMPTY"));
    make<ShoppingCarView>()->show();
}

void MallCtrl::hearBag() {
    // The queue is also heard for other changes of the bag; the sound is kept for an order that
    // succeeded.
    if (hasAnsweredOrder() && PackManage::shared().result() == kSuccess) {
        Sound::shared().playEffect(kBuySound);
    }
}

// ---- leaving

void MallCtrl::leave() {
    Sound::shared().playEffect("sfx_mail_operate.ogg");
    askForHall();
}

// Reached both by the back button, through leave() with its sound, and by kGoBack, without it.
void MallCtrl::askForHall() {
    requestScene(kHallScene);
}

}  // namespace game
