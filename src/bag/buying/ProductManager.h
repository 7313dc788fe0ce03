#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"

namespace game {

// A package of diamonds that is sold for real money.
struct ProductItem {
    int sid = 0;
    std::string storeId;              // by which the store or payment channel knows it
    int count = 0, presentation = 0;  // diamonds, and those given on top
    float price = 0;
    std::string image;

    // What only some publishers' products have.
    std::string code = {}, display = {}, googleId = {};
    std::string note = {};  // of the store, whose products have the currency's name for an id
    int badge = 1;

    std::string getProductName() const;
};

// The edition's packages, less those that the Java part reports as not available.
class ProductManager : public Keeper<ProductManager> {
  public:
    // Posted when the store's own products have been added.
    static constexpr const char* kStoreLoaded = "ZeqLoadIAPCompleted";

    ProductManager();

    // Reads the table anew.
    void loadIAPData();
    // Adds the products that the store itself describes, seven texts each.
    void parseZEQData(std::string_view described);

    // In the order in which they are shown.
    const std::vector<ProductItem>& products() const { return mProducts; }
    // The first one; null when there is none.
    const ProductItem* getProductByID(std::string_view storeId) const;
    // All store ids, as the Java part is told them.
    std::string getProductIdStringFormat() const;

  private:
    void onReceiveJavaInfo(Object* carried);
    void updateProductIds(std::string_view available);

    std::vector<ProductItem> mProducts;
};

}  // namespace game
