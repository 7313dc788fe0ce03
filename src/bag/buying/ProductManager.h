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

    std::string getProductName() const;
};

// The edition's packages, less those that the Java part reports as not available.
class ProductManager : public Keeper<ProductManager> {
  public:
    ProductManager();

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
