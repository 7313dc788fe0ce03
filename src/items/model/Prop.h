#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "core/network/PackageUnit.h"
#include "engine/base/Object.h"
#include "items/model/PropTypes.h"

namespace game {

struct DecomposeItem {
    int sid = 0, count = 0;
};

// What the tables say of every item. The texts are in the player's language; they are no text keys.
struct PropRow {
    int sid = 0;
    std::string name, typeName, description, icon;
    PropType propType = PropType::prop;
    int level = 0, needLevel = 0, color = 0, bindType = 0, optType = 0;
    int superCount = 1;  // the most that a stack holds
    int salePrice = 0, deposit = 0, shelfType = 13;
    std::vector<DecomposeItem> decomposeItems;
    std::vector<Price> giftsPrice, pointPrice;
};

// An item: either the template of a sid, or a copy of the template for an item that somebody has. All copies share the
// row of the table; the data members come from a packet and belong to the single item. as<Kind>() tells the kinds
// apart.
class Prop : public Object {
  public:
    using Row = PropRow;

    explicit Prop(std::shared_ptr<const Row> row) : mRow(std::move(row)) {}

    // A copy of the same kind. A soul stone in the item, or what a pet wears, is copied as well.
    virtual Ref<Prop> copy() const { return make<Prop>(*this); }
    // Reads what follows the item's sid in a packet. Returns false when the packet is cut or names an unknown item:
    // then nobody can tell where this record ends.
    virtual bool readPropFromUnit(PackageUnit& in);

    template <class Kind>
    const Kind* as() const {
        return dynamic_cast<const Kind*>(this);
    }
    template <class Kind>
    Kind* as() {
        return dynamic_cast<Kind*>(this);
    }

    const Row& row() const { return *mRow; }
    int sid() const { return mRow->sid; }

    // What the player sees of this single item. It may differ from the row.
    virtual const std::string& name() const { return mRow->name; }
    virtual std::string description() const { return mRow->description; }
    virtual int getColor() const { return mRow->color; }
    virtual int getLevel() const { return mRow->level; }
    virtual const std::string& getIcon() const { return mRow->icon; }
    std::string getRemainTime() const;

    // The price of the whole stack.
    virtual int getPrice() const;
    int getDepositPrice() const;

    bool getCanUse() const { return allows(0); }
    bool getCanWear() const { return allows(1); }
    bool getCanForging() const { return allows(2); }
    bool getCanSale() const { return allows(3); }
    // Whether such items form stacks.
    bool getCanSuper() const { return allows(4); }
    // Whether a soul stone can be set in the item.
    bool getCanAssembly() const { return allows(5); }
    bool getCanDecompose() const { return allows(6); }
    bool getCanQuenching() const { return allows(7); }
    // Whether the item can be used up to quench another one.
    bool getCanBeQuenched() const { return allows(8); }
    bool getCanPreview() const { return allows(10); }
    bool getCanReCast() const { return allows(11); }
    bool getCanSplit() const { return count > 1; }
    bool getCanRenewal() const { return canRenewal; }

    bool isExpired() const { return remainTime == 0; }

    bool bound = false;
    int count = 1;
    int remainTime = -1;  // in seconds; below 0: without a time limit
    int renewalType = 0;  // the BuyType bits of the currencies that can pay for a renewal
    bool canRenewal = false;

  protected:
    std::shared_ptr<const Row> mRow;

  private:
    bool allows(int bit) const { return mRow->optType >> bit & 1; }
};

// The base of each kind of item: gives it the right type of row, and copies of its own kind.
//   struct LuckyRune : PropKind<LuckyRune, LuckyRuneRow> { using PropKind::PropKind; };
template <class Kind, class KindRow = PropRow, class Base = Prop>
class PropKind : public Base {
  public:
    using Row = KindRow;

    explicit PropKind(std::shared_ptr<const Row> row) : Base(std::move(row)) {}

    Ref<Prop> copy() const override { return make<Kind>(static_cast<const Kind&>(*this)); }
    const Row& row() const { return static_cast<const Row&>(*this->mRow); }
};

// Copies an item and returns the copy as the same kind.
template <class Kind>
Ref<Kind> copyOf(const Kind& prop) {
    return static_cast<Kind*>(prop.copy().get());
}

}  // namespace game
