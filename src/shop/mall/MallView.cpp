/*
 * Lays out the mall's screen at fixed places and binds its buttons to the controller, the fitting
 * room and the charge manager. It holds no offers: the controller passes down the titles and a
 * count, and the paged list gets its tiles through MallCtrl::addTile(). The fitting room and the
 * info panel are created here, but the controller reaches them through their getters and drives
 * them.
 */
#include "shop/mall/MallView.h"

#include <fmt/core.h>

#include "bag/buying/ChargeManager.h"
#include "bag/buying/MoneyLine.h"
#include "bag/popups/MallContextMenu.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/NineSlice.h"
#include "shop/mall/FittingRoom.h"
#include "shop/mall/MallCtrl.h"
#include "shop/mall/Offers.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/buttons/SwitchButtonView.h"
#include "ui/buttons/TextRow.h"
#include "ui/tiles/PagedTiles.h"

namespace game {

namespace {

constexpr const char* kMallFont = "ui_bmfont_24_nor.fnt";
// updateGoods() measures the rows of tiles down from this height, so a change here moves them.
constexpr Size kMallListSize{786, 353};

// Other windows have wider tabs with this picture, so it is stretched to the size of these.
Look mallTabLook(const char* picture, const char* key, const char* font) {
    constexpr Size kTab{127, 48};
    const auto title = make<FontLabel>(text(key), font);
    // Leaves 12 of the tab's 127 free, so a long title is shrunk to at most 115.
    shrinkToWidth(*title, kTab.width - 12);
    return captioned(make<NineSlice>(picture, kTab), title);
}

}  // namespace

// Runs inside the controller's constructor, before that has stored its pointer to this view.
// Nothing here may therefore call a controller method that uses mView; the first list comes from
// openTab() afterwards.
MallView::MallView(MallCtrl& controller, const std::vector<const char*>& tabs, int sex) : mController(controller) {
    constexpr int kInfoPanelTouches = -130;
    const ResPath images("UI/Common", "UI/Mall");
    add(make<Sprite>("grid_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    add(make<Sprite>("mall_title.png"), {.at = {14, 714}, .anchor = {0, 1}});
    const std::string hint =
        fmt::format("{}: {}, {}", text("TXT_LOGIN_PROMPT"), text("TXT_MALL_BAG"), text("TXT_MALL_TRY"));
    add(make<FontLabel>(hint, kMallFont), {.at = {472, 694}, .anchor = {0, 0.5f}});

    // The order keeps the buttons above the pictures that the functions below add later. The info
    // panel gets 2, to lie above the buttons as well.
    auto& menu = add(make<Menu>(), {.order = 1});
    menu.addItem("ic_back_big_nor.png", {.at = {1275, 715}, .anchor = {1, 1}}, slot<&MallCtrl::leave>(&controller));
    if (ChargeManager::isOpenCharge()) {
        menu.addItem({"btn_recharge_nor.png", "btn_recharge_sel.png"}, {.at = {560, 83}},
                     slot<&ChargeManager::doCharge>(&ChargeManager::shared()));
    }
    addGoodsArea(menu, tabs);
    addSearchBar(menu);
    addRoleArea(menu, sex);
    mInfoPanel = &add(make<MallContextMenu>(kInfoPanelTouches), {.order = 2});
}

void MallView::addGoodsArea(Menu& menu, const std::vector<const char*>& tabs) {
    add(make<Sprite>("mall_goodsarea_bg.jpg"), {.at = {464, 621}, .anchor = {0, 1}});
    mTabs = &add(make<MutexButtonGroup>(slot<&MallCtrl::chooseTab>(&mController)), {.at = {472, 621}});
    for (int tab = 0; const char* key : tabs) {
        // The number handed over is the title's position, which the controller uses as an index
        // into its table of tabs. The titles have to come in that table's order.
        mTabs->appendButton(mallTabLook("mall_btn_label_nor.png", key, kMallFont),
                            mallTabLook("mall_btn_label_sel.png", key, "ui_bmfont_30_nor.fnt"), tab++);
    }
    mGoods = &add(make<PagedTiles>(kMallListSize, slot<&MallCtrl::addTile>(&mController)), {.at = {472, 205}});
    // The arrows get no action of their own here; they are handed to the paged list.
    mGoods->setArrows(
        menu.addItem({"mall_btn_left_nor.png", "mall_btn_left_sel.png", "mall_btn_left_dis.png"}, {.at = {805, 156}}),
        menu.addItem({"mall_btn_right_nor.png", "mall_btn_right_sel.png", "mall_btn_right_dis.png"},
                     {.at = {925, 156}}));
}

void MallView::addSearchBar(Menu& menu) {
    constexpr float kY = 591;
    add(make<Sprite>("mall_search_bg.png"), {.at = {1004, kY}, .anchor = {0, 0.5f}});
    add(shopLabel(text("TXT_MALL_INQUIRY"), 18, 60), {.at = {1043, kY}});
    mSearch = &add(make<EditBox>("com_editbox_bg.png", Size{130, 36}, TextStyle{.size = 18}), {.at = {1143, kY}});
    mSearch->setPlaceholder(text("TXT_MAIL_PROMPT_INPUT_GOODS"));
    // The return key and the button below run the same search, and the controller reads the text
    // itself.
    mSearch->onReturn(slot<&MallCtrl::search>(&mController));
    menu.addItem("btn_search_nor.png", {.at = {1235, kY}}, slot<&MallCtrl::search>(&mController));
}

void MallView::addRoleArea(Menu& menu, int sex) {
    // These numbers are what chooseSex() receives, and they have to match Player::sex.
    constexpr std::pair<int, const char*> kSexes[] = {{1, "TXT_LOGIN_ROLE_SEX_MALE"}, {0, "TXT_LOGIN_ROLE_SEX_FEMALE"}};
    add(make<Sprite>("mall_info_bg.png"), {.at = {14, 256}, .anchor = {0, 0}});
    add(make<Sprite>("mall_info.png"), {.at = {235, 480}});
    mFittingRoom = &add(make<FittingRoom>());

    add(make<Sprite>("mall_sex_bg.png"), {.at = {14, 132}, .anchor = {0, 0}});
    auto& sexes = add(make<MutexButtonGroup>(slot<&MallCtrl::chooseSex>(&mController)), {.at = {35, 190}});
    for (const auto& [number, key] : kSexes) {
        sexes.appendButton(textButton("btn_mall_sex_nor.png", key, "ui_bmfont_36_nor.fnt"),
                           textButton("btn_mall_sex_sel.png", key, "ui_bmfont_36_nor.fnt"), number);
    }
    // The controller holds this sex already, so chooseSex() would return at once if it were told
    // of it.
    sexes.setSelect(sex);
    add(moneyLine({BuyType::point, BuyType::gifts, BuyType::medal}, {140, 0}), {.at = {50, 160}});

    // Offers that aren't tried on fly to the same constant, so the flight follows when the button
    // is moved.
    menu.addItem(textButton("btn_shoppingcar_large_nor.png", "TXT_MALL_SHOPPINGTROLLEY", kMallFont),
                 {.at = kCartLocation}, slot<&MallCtrl::openCart>(&mController));
    // Binds to the fitting room itself, which therefore has to be created further up.
    menu.addItem(textButton("btn_revert_image_nor.png", "TXT_MALL_REVERT", kMallFont), {.at = {335, 83}},
                 slot<&FittingRoom::resetLook>(mFittingRoom));
}

void MallView::setSuperLabelIndex(int tab) {
    mTabs->setSelect(tab);
}

void MallView::setSubLabelButton(const std::vector<std::string>& titles) {
    // The row is built anew for each tab, as the number of titles differs. On the first call there
    // is none to remove.
    if (mSubTabs) mSubTabs->remove();
    mSubTabs = &add(make<SwitchButtonView>(titles, slot<&MallCtrl::chooseSubTab>(&mController)),
                    {.at = {472, 591}, .anchor = {0, 0.5f}});
}

void MallView::updateGoods(std::size_t count, bool areOnSale) {
    std::vector<Point> places;
    for (const float row : {0.0f, 1.0f, 2.0f}) {
        // Rows are 115 apart, with 9 free at the top and 106 for the tile: 353 - 9 - 106 = 238 for
        // the first, then 123 and 8.
        const float y = kMallListSize.height - (row * 115 + 9) - 106;
        places.push_back({8, y});
        // A sale tile is 771 wide and covers both columns, so its page has three places instead of
        // six.
        if (!areOnSale) places.push_back({401, y});
    }
    mGoods->showTiles(count, std::move(places));
}

const std::string& MallView::getSearchText() const {
    return mSearch->text();
}

}  // namespace game
