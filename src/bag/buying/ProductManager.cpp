/*
 * Keeps the list of diamond packages on sale. It is filled from a table when the keeper is made,
 * can be extended by products that the store describes in one text, and is cut down when the Java
 * part reports which ids are available. Such a report works only on what the list holds at that
 * moment, so products that are loaded or added later stay until the next report.
 */
#include "bag/buying/ProductManager.h"

#include "core/Table.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "engine/base/Lookup.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

constexpr int kAvailableProductsInfo = 101;

const Column<ProductItem> kProductColumns[] = {
    {"sid", &ProductItem::sid},          {"id", &ProductItem::storeId},
    {"count", &ProductItem::count},      {"presentation", &ProductItem::presentation},
    {"price", &ProductItem::price},      {"image", &ProductItem::image},
    {"code", &ProductItem::code},        {"display", &ProductItem::display},
    {"googleid", &ProductItem::googleId}};

}  // namespace

std::string ProductItem::getProductName() const {
    // A count of 60 with a presentation of 5 ends in "*60 + 5"; without a presentation it ends in
    // "*60".
    const std::string name = text("TXT_FORGE_MONEY") + "*" + std::to_string(count);
    return presentation == 0 ? name : name + " + " + std::to_string(presentation);
}

ProductManager::ProductManager() {
    loadIAPData();
    observe<&ProductManager::onReceiveJavaInfo>(ChannelManager::kInfoCame);
}

void ProductManager::loadIAPData() {
    // Replaces the whole list: products from parseZEQData() are dropped, and table rows that a
    // report had removed come back.
    mProducts = loadRows("iapConfig_Android_ZoriRiza_VN.bin", kProductColumns);
}

void ProductManager::parseZEQData(std::string_view described) {
    constexpr std::size_t kFields = 7;
    if (described.empty()) return;
    // Empty pieces have to stay, because fields are found by position. A dropped empty note would
    // shift all fields after it.
    const auto parts = splitString(described, kJavaToVora, EmptyPieces::keep);
    // Counts products from 1, as the number also names the picture. With 15 pieces, products 1 and
    // 2 are read from pieces 0 and 7, and the incomplete rest is ignored.
    for (std::size_t number = 1; number * kFields <= parts.size(); ++number) {
        // The text has its own order: sid, count, presentation, price, storeId, note, badge. It
        // differs from the order of the struct's fields.
        const std::string* field = &parts[(number - 1) * kFields];
        const ProductItem item{.sid = toInt(field[0]),
                               .storeId = field[4],
                               .count = toInt(field[1]),
                               .presentation = toInt(field[2]),
                               .price = toFloat(field[3]),
                               .image = fmt::format("diamond_{}.png", number),
                               .note = field[5],
                               .badge = toInt(field[6])};
        gameLog.debug("Charge Item: {}: {}+{} = {} {:.2f} [{}][{}]", item.sid, item.count, item.presentation,
                      item.storeId, item.price, item.note, item.badge);
        mProducts.push_back(item);
    }
    post(kStoreLoaded);
}

// The result points into mProducts, so don't keep it across a load, an addition or a report.
const ProductItem* ProductManager::getProductByID(std::string_view storeId) const {
    return findBy(mProducts, &ProductItem::storeId, storeId);
}

std::string ProductManager::getProductIdStringFormat() const {
    std::string ids;
    for (const ProductItem& product : mProducts) {
        // Comparing addresses finds the first product even if another one has the same values, so
        // no separator leads the text.
        if (&product != &mProducts.front()) ids += kVoraToJava;
        ids += product.storeId;
    }
    gameLog.debug("[ProductManager]product ids string format: {}", ids);
    return ids;
}

void ProductManager::onReceiveJavaInfo(Object* carried) {
    const JavaInfo* info = unbox<JavaInfo>(carried);
    if (!info) return gameLog.error("IProductManager_onReceiveJavaInfo: pObj == NULL.");
    if (info->type == kAvailableProductsInfo) updateProductIds(info->text);
}

void ProductManager::updateProductIds(std::string_view available) {
    const auto ids = splitString(available, kJavaToVora);
    // Matches by storeId alone. A report that names none of the listed ids leaves the list empty.
    std::erase_if(mProducts, [&ids](const ProductItem& product) {
        if (std::ranges::find(ids, product.storeId) != ids.end()) return false;
        gameLog.debug("ProductManager_updateProductIds: remove product id {}", product.storeId);
        return true;
    });
}

}  // namespace game
