#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"

namespace game {

// A package of diamonds that is sold for real money.
struct ProductItem {
    int sid = 0;
    std::string storeId;              // the name that the store or payment channel has for it
    int count = 0, presentation = 0;  // diamonds, and further ones as a present
    float price = 0;
    std::string image;

    // Only some publishers' products have these.
    std::string code = {}, display = {}, googleId = {};
    std::string note = {};  // the store's own text; the storeId of such a product is the name of a currency
    int badge = 1;

    std::string getProductName() const;
};

// The packages that the edition sells, without those that the Java part reports as not available.
class ProductManager : public Keeper<ProductManager> {
  public:
    // Posted when the store's own products have been added.
    static constexpr const char* kStoreLoaded = "ZeqLoadIAPCompleted";

    ProductManager();

    // Reads the table anew.
    void loadIAPData();
    // Adds the products that the store itself describes, with seven texts for each product.
    void parseZEQData(std::string_view described);

    // In the order in which they are shown.
    const std::vector<ProductItem>& products() const { return mProducts; }
    // The first product with this id; null when there is none.
    const ProductItem* getProductByID(std::string_view storeId) const;
    // All store ids in one text, for the Java part.
    std::string getProductIdStringFormat() const;

  private:
    void onReceiveJavaInfo(Object* carried);
    void updateProductIds(std::string_view available);

    std::vector<ProductItem> mProducts;
};

}  // namespace game
