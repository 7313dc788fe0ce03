#include "bag/buying/ProductManager.h"

#include "core/ChannelManager.h"
#include "core/Table.h"
#include "core/Texts.h"

namespace game {

namespace {

constexpr int kAvailableProductsInfo = 101;

const Column<ProductItem> kProductColumns[] = {
    {"sid", &ProductItem::sid},     {"id", &ProductItem::storeId},
    {"count", &ProductItem::count}, {"presentation", &ProductItem::presentation},
    {"price", &ProductItem::price}, {"image", &ProductItem::image}};

}  // namespace

std::string ProductItem::getProductName() const {
    const std::string name = text("TXT_FORGE_MONEY") + "*" + std::to_string(count);
    return presentation == 0 ? name : name + " + " + std::to_string(presentation);
}

ProductManager::ProductManager() : mProducts(loadRows("iapConfig_Android_ZoriRiza_VN.bin", kProductColumns)) {
    observe<&ProductManager::onReceiveJavaInfo>("EVENT_GAME_ENTER_INFO");
}

const ProductItem* ProductManager::getProductByID(std::string_view storeId) const {
    const auto found = std::ranges::find(mProducts, storeId, &ProductItem::storeId);
    return found == mProducts.end() ? nullptr : &*found;
}

std::string ProductManager::getProductIdStringFormat() const {
    std::string ids;
    for (const ProductItem& product : mProducts) {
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
    const auto ids = splitString(available, "|javaToVora|");
    std::erase_if(mProducts, [&ids](const ProductItem& product) {
        if (std::ranges::find(ids, product.storeId) != ids.end()) return false;
        gameLog.debug("ProductManager_updateProductIds: remove product id {}", product.storeId);
        return true;
    });
}

}  // namespace game
