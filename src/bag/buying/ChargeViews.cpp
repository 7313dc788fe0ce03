/*
 * Builds the windows that sell diamonds out of the ProductManager's list. The grid windows share
 * one constructor, which places the cells, and differ in the function that fills a cell; the list
 * windows share productTable, which does the same for rows. A press on a product goes through
 * productBuyer to the strategy that the ChargeManager holds at that moment. The products are read
 * once, when a window is built, so an open window doesn't follow later changes of the list.
 */
#include "bag/buying/ChargeViews.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/MoneyLine.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/TableView.h"
#include "engine/scene/Sprite.h"
#include "session/ButtonConfig.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

constexpr const char* kChargeImages = "UI/experience";

TextStyle chargeStyle(float size, Color color = kWhite) {
    return {.font = "Verdana", .size = size, .color = color};
}

// The number with commas, such as 1,250,000.
std::string getNumberFormat(std::int64_t number) {
    // A negative number is shown as 0; its minus sign would otherwise be counted as a digit.
    std::string digits = std::to_string(std::max<std::int64_t>(0, number));
    // The commas go in from the right, so an insertion doesn't shift the places still to come.
    // 1250000 has 7 digits: the first comma goes in at 4, the next at 1, and there the loop ends.
    // With 100000 it ends at 3, which keeps a comma from the front.
    for (std::size_t place = digits.size(); place > 3;) digits.insert(place -= 3, ",");
    return digits;
}

// The button keeps its own product: the Java part may shorten the list while the window is open.
Callback<MenuItem&> productBuyer(Node& owner, const ProductItem& product) {
    // The strategy is looked up at the press, not when the button is made, so one that was set in
    // the meantime gets the purchase.
    return slot(&owner, [product] { ChargeManager::shared().strategy().onBuyProduct(product); });
}

void addProductImage(Node& cell, const ProductItem& product) {
    cell.add(make<Sprite>(product.image), {.at = {99, 83}});
}

// With a bonus, the plain count is struck out.
void addDiamondCount(Node& cell, const ProductItem& product) {
    constexpr Color kGold{255, 209, 136}, kGrey{166, 166, 166};
    const auto addCount = [&cell](std::int64_t count, float y, const TextStyle& style) -> Node& {
        return cell.add(make<Label>(getNumberFormat(count), style), {.at = {42, y}, .anchor = {0, 0.5f}});
    };
    if (product.presentation == 0) {
        addCount(product.count, 155, chargeStyle(24, kGold));
        return;
    }
    // The line must be as wide as the number, so the label is added first and then measured.
    const float width = addCount(product.count, 165, chargeStyle(18, kGrey)).size().width;
    cell.add(make<ColorLayer>(kGrey, 255, Size{width, 2}), {.at = {42, 164}, .anchor = {0, 0}});
    // Widened before the addition, so that the sum is done in 64 bits. A count of 500 with a bonus
    // of 50 shows 550 in gold.
    addCount(std::int64_t{product.count} + product.presentation, 146, chargeStyle(20, kGold));
}

void fillDefaultCell(Node& cell, const ProductItem& product) {
    addProductImage(cell, product);
    addDiamondCount(cell, product);
    // The bonus as a share of the plain count: 50 on top of 500 gives +10%. A count of 0 gets no
    // share, since it would be the divisor.
    if (product.presentation != 0 && product.count > 0) {
        const std::string share = fmt::format("+{:.0f}%", 100.0 * product.presentation / product.count);
        cell.add(make<Label>(share, chargeStyle(20)), {.at = {190, 155}, .anchor = {1, 0.5f}});
    }
    cell.add(make<Label>(fmt::format("{:.2f}", product.price), chargeStyle(24)), {.at = {99, 22}});
}

void fillGavroCell(Node& cell, const ProductItem& product) {
    product.sid == 0 ? addProductImage(cell, product) : fillDefaultCell(cell, product);
}

void fillZeqCell(Node& cell, const ProductItem& product) {
    constexpr int kHot = 3, kBest = 4;
    addProductImage(cell, product);
    addDiamondCount(cell, product);
    const auto [width, height] = cell.size();
    cell.add(make<Label>(product.note, TextStyle{.size = 16, .box = {80, 0}, .align = Align::right}),
             {.at = {width - 8, height - 6}, .anchor = {1, 1}});
    const auto price = make<Label>(fmt::format("{} {:.2f}", product.storeId, product.price), chargeStyle(24));
    // Without one of these two badges the price is centred, as in the default cell. A badge takes
    // the lower right corner, so the price then starts near the left edge.
    if (product.badge != kHot && product.badge != kBest) {
        cell.add(price, {.at = {99, 22}});
        return;
    }
    cell.add(make<Sprite>(product.badge == kHot ? "charge_item_hot.png" : "charge_item_best.png"),
             {.at = {width, 0}, .anchor = {1, 0}});
    cell.add(price, {.at = {15, 22}, .anchor = {0, 0.5f}});
}

std::string balanceText(int balance) {
    return fill("U: /d", {{"/d", balance}});
}

// Lists the products as they are now, `most` of them at the most.
Ref<TableView> productTable(Node& owner, Size size, float rowHeight, std::size_t most,
                            void (*fillRow)(Node& row, const ProductItem&)) {
    // A copy, which the callback captures in turn, so that the row numbers keep fitting the list
    // if the ProductManager changes its own while the window is open.
    const std::vector<ProductItem> products = ProductManager::shared().products();
    auto table = make<TableView>(size, rowHeight, slot(&owner, [products, fillRow](TableCell& row) {
                                     // Named inside the callback, because the table may fill a row
                                     // after the window's constructor has returned.
                                     const ResPath images(kChargeImages, "UI/Vip");
                                     fillRow(row, products[static_cast<std::size_t>(row.row())]);
                                 }));
    // The smaller number keeps row.row() within the copied list: with a limit of 7, 5 products
    // give 5 rows and 9 products give 7.
    table->reload(std::min(most, products.size()));
    return table;
}

void fillListRow(Node& row, const ProductItem& product) {
    row.add(makeFrom<Sprite>("UI/Mall", "mall_recharge_nor.png"), {.at = {249, 57}});
    row.add(make<Sprite>(product.image), {.at = {58, 57}});
    row.add(make<Label>(product.getProductName()), {.at = {104, 76}, .anchor = {0, 0.5f}});
    row.add(make<Label>(fmt::format("{:.2f}", product.price)), {.at = {104, 38}, .anchor = {0, 0.5f}});
    row.add(make<Menu>())
        .addItem(textButton("com_btn_normal_nor.png", "TXT_FORGE_EVENT_BUY"), {.at = {402, 57}},
                 productBuyer(row, product));
}

// Count and bonus share one label, with the bonus on a second line that is left out when it is 0.
// The price is the caption of the button that buys.
void fillTabRow(Node& row, const ProductItem& product) {
    row.add(make<Sprite>("diamante_bg.png"), {.at = {320, 60}});
    row.add(make<Sprite>(product.image), {.at = {70, 60}});
    std::string worth = fmt::format("Diamante  {}", product.count);
    if (product.presentation != 0) worth += fmt::format(" \n + {}", product.presentation);
    row.add(make<Label>(worth, TextStyle{.size = 24}), {.at = {260, 60}});
    const auto price = make<Label>(fmt::format("$ {:.2f}", product.price), TextStyle{.size = 24});
    row.add(make<Menu>()).addItem(captioned("anniu.png", price), {.at = {520, 60}}, productBuyer(row, product));
}

std::vector<std::string> otherTabsOfTH() {
    const std::string& level = ServerSwitches::getValueByKey("third_platform_pay_off");
    // The switch holds the lowest level that gets the other tabs. With 20, a player of level 19
    // gets none and one of level 20 gets both. An empty value turns them off at all levels.
    if (level.empty() || ownPlayer().level < toInt(level)) return {};
    // Names of pictures without their ending: ChargeViewLabelBase makes two pictures of each, with
    // .png and 2.png.
    return {"fenye_duandai", "fenye_kachong"};
}

}  // namespace

ChargeGridView::ChargeGridView(int columns, FillCell fillCell)
    : FramedPopup({.picture = "charge_bg.png", .closeButton = "ic_back_big_nor.png", .folders = {kChargeImages}}) {
    const ResPath images(kChargeImages);
    content().add(make<Sprite>("diamond_small.png"), {.at = {60, 50}});
    content().add(make<MoneyLabel>(BuyType::point, chargeStyle(20)), {.at = {84, 50}, .anchor = {0, 0.5f}});
    for (int index = 0; const ProductItem& product : ProductManager::shared().products()) {
        // The grid has two rows, so products beyond them are left out: 4 columns show 8, 3 columns
        // show 6.
        if (index == 2 * columns) break;
        // Cells run from left to right, then down. In 4 columns, index 5 is column 1 of row 1: x
        // is 142 + 206 = 348, and y lies 172 + 186 = 358 below the top.
        const Point at{static_cast<float>(142 + 206 * (index % columns)),
                       content().size().height - static_cast<float>(172 + 186 * (index / columns))};
        // The button itself is the cell, so fillCell places its parts within the button.
        fillCell(
            addButton({"charge_item_bg_nor.png", "charge_item_bg_sel.png"}, {.at = at}, productBuyer(*this, product)),
            product);
        ++index;
    }
}

void ChargeGridView::addOffer(const char* picture, Point at, ChargeButton button) {
    // Needed again, since the subclasses call this after the constructor of ChargeGridView, and
    // with it that constructor's ResPath, has ended.
    const ResPath images(kChargeImages);
    addButton(picture, {.at = at}, slot(this, [button] { ChargeManager::shared().strategy().onButtonClick(button); }));
}

void ChargeGridView::addOfferWall(const char* picture, Point at) {
    // Decided once, when the window is built: an icon that becomes available later doesn't add the
    // button to an open window.
    const ButtonConfig* icon = ButtonConfigManager::shared().buttonConfigWithButtonName(IconName::kFreeDiamonds);
    if (icon && icon->isCanOpen()) addOffer(picture, at, ChargeButton::offerWall);
}

ChargeViewDefault::ChargeViewDefault() : ChargeGridView(4, fillDefaultCell) {}

ChargeViewGavro::ChargeViewGavro() : ChargeGridView(4, fillGavroCell) {}

ZeqChargeView::ZeqChargeView() : ChargeGridView(3, fillZeqCell) {
    addOffer("charge_btn_live.png", {350, 54}, ChargeButton::liveChat);
    addOfferWall("btn_gem_free.png", {554, 54});
}

// The balance stays blank until updateBrevMoney brings a known one.
ChargeViewBrev::ChargeViewBrev() : mBalance(&content().add(make<Label>(), {.at = {450, 50}})) {
    addOfferWall("btn_get_free_diamond.png", {730, 54});
}

void ChargeViewBrev::updateBrevMoney(int balance) {
    // An unknown balance leaves the text as it was, which keeps -1 off the screen.
    if (balance != kUnknownBalance) mBalance->setText(balanceText(balance));
}

ChargeView::ChargeView() : FramedPopup({.size = {518, 526}, .title = "TXT_MENU_MONEY"}) {
    // SIZE_MAX sets no limit, as std::min then picks the number of products. A row is 114 high, so
    // its middle is at 57, where fillListRow puts the background.
    content().add(productTable(*this, {498, 446}, 114, SIZE_MAX, fillListRow), {.at = {10, 14}});
    // No strategy tells this window a balance.
    content().add(make<Label>(balanceText(0)), {.at = {10, 486}, .anchor = {0, 0.5f}});
}

ChargeViewLabelBase::ChargeViewLabelBase(const std::vector<std::string>& otherTabs)
    : FramedPopup({.picture = "chargeViewBg.png", .closeButton = "guanbi.png", .folders = {"UI/Vip"}}) {
    constexpr std::size_t kRows = 7;
    const ResPath images("UI/Vip");
    const float top = content().size().height;
    content().add(make<Sprite>("buyCom.png"), {.at = {30, top - 6}, .anchor = {0, 1}});
    // The table and the panel must both exist before showTab runs, since it uses the two pointers
    // and they have no initial value.
    mTable = &content().add(productTable(*this, {650, 440}, 120, kRows, fillTabRow), {.at = {250, 40}});
    mPanel = &content().add(make<Sprite>("Charge_beijing.png"), {.at = {575, 260}});
    mPanel->add(make<Menu>()).addItem("buyCom.png", {.at = {mPanel->size().width / 2, 120}}, slot(this, [] {
                                          SendablePack(2522, 3916).send();
                                      }));

    const auto tabs =
        make<MutexButtonGroup>(slot<&ChargeViewLabelBase::showTab>(this), MutexButtonGroupTypeEnum::column);
    tabs->appendButton("fenye_gp.png", "fenye_gp2.png", 0);
    // The number goes up before it is used, so the other tabs get 1, 2 and so on; 0 belongs to the
    // products.
    for (int tab = 0; const std::string& name : otherTabs)
        tabs->appendButton(fmt::format("{}.png", name), fmt::format("{}2.png", name), ++tab);
    content().add(tabs, {.at = {230, 470}});
    showTab(0);
}

// All tabs but 0 show the same panel, whose button sends the same request whichever of them is
// chosen.
void ChargeViewLabelBase::showTab(int tab) {
    mTable->setVisible(tab == 0);
    mPanel->setVisible(tab != 0);
}

ChargeViewTH::ChargeViewTH() : ChargeViewLabelBase(otherTabsOfTH()) {}

}  // namespace game
