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

// What the tables say of every item; the texts are the player's, not their keys.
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

// An item: the template of its sid, or a copy of that which somebody holds. All of them share the table's row(); the
// members are what a packet says of the single one. Kinds are told apart by as<Kind>().
class Prop : public Object {
  public:
    using Row = PropRow;

    explicit Prop(std::shared_ptr<const Row> row) : mRow(std::move(row)) {}

    // Of the same kind, with copies of what it holds.
    virtual Ref<Prop> copy() const { return make<Prop>(*this); }
    // What follows an item's sid in a packet. False when nobody can tell where it ends: the packet is cut, or an item
    // within it is unknown.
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

    // As the single item is shown, which may differ from its row.
    virtual const std::string& name() const { return mRow->name; }
    virtual std::string description() const { return mRow->description; }
    virtual int getColor() const { return mRow->color; }
    virtual int getLevel() const { return mRow->level; }
    virtual const std::string& getIcon() const { return mRow->icon; }
    std::string getRemainTime() const;

    // Of the whole stack.
    virtual int getPrice() const;
    int getDepositPrice() const;

    bool getCanUse() const { return allows(0); }
    bool getCanWear() const { return allows(1); }
    bool getCanForging() const { return allows(2); }
    bool getCanSale() const { return allows(3); }
    // Whether it stacks.
    bool getCanSuper() const { return allows(4); }
    // Whether it takes a soul stone.
    bool getCanAssembly() const { return allows(5); }
    bool getCanDecompose() const { return allows(6); }
    bool getCanQuenching() const { return allows(7); }
    // Whether it can be used up in quenching another.
    bool getCanBeQuenched() const { return allows(8); }
    bool getCanPreview() const { return allows(10); }
    bool getCanReCast() const { return allows(11); }
    bool getCanSplit() const { return count > 1; }
    bool getCanRenewal() const { return canRenewal; }

    bool isExpired() const { return remainTime == 0; }

    bool bound = false;
    int count = 1;
    int remainTime = -1;  // in seconds; below 0 without an end
    int renewalType = 0;  // the bits of the currencies that renew it
    bool canRenewal = false;

  protected:
    std::shared_ptr<const Row> mRow;

  private:
    bool allows(int bit) const { return mRow->optType >> bit & 1; }
};

// What every kind of item has to have: its row and its copies.
//   struct LuckyRune : PropKind<LuckyRune, LuckyRuneRow> { using PropKind::PropKind; };
template <class Kind, class KindRow = PropRow, class Base = Prop>
class PropKind : public Base {
  public:
    using Row = KindRow;

    explicit PropKind(std::shared_ptr<const Row> row) : Base(std::move(row)) {}

    Ref<Prop> copy() const override { return make<Kind>(static_cast<const Kind&>(*this)); }
    const Row& row() const { return static_cast<const Row&>(*this->mRow); }
};

// A copy, as the kind that it is known to be.
template <class Kind>
Ref<Kind> copyOf(const Kind& prop) {
    return static_cast<Kind*>(prop.copy().get());
}

}  // namespace game
