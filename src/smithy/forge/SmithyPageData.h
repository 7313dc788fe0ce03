#pragma once

#include <array>
#include <vector>

#include "items/model/PackageProp.h"

namespace game {

enum class SmithyPage { strengthen, fusion, upgrade, refining, install, inlay, recast };

// Whose smithy it is. The pets' smithy upgrades the equipment in the pet pack, and has a tab only for that page. If it
// shows another page, the guild's bonus and the daily limits don't count there.
enum class SmithyOwner { player, pet };

enum class SmithyCellType {
    soulStone = 1,
    strongStone,
    godRune,
    luckyRune,
    refiningStone,
    equipment,
    material,
    energyStone,
    gem,
    result,       // for what a fusion makes; the player puts nothing there
    unavailable,  // the cell for a soul stone, while the equipment already has one
};

// An item in a page's list, as it was when the lists were made. Its count stays the same while pieces lie in the cells:
// SmithyPageData::countLeft() tells how many are left.
struct SmithyEntry : PackageProp {
    SmithyEntry(const PackageProp& held, SmithyCellType type)
        : PackageProp(held.pack, held.position, held.prop->copy()), cellType(type) {}

    // How many pieces go into a cell at a time.
    int portion() const { return cellType == SmithyCellType::energyStone ? prop->count : 1; }

    SmithyCellType cellType;
};

using SmithyPack = std::vector<Ref<SmithyEntry>>;

// The cells of a page, and the lists of the items that can be put into them.
class SmithyPageData {
  public:
    static constexpr int kPacks = 3;

    SmithyPageData() = default;
    // Begins with empty cells, and with lists of what the player holds now.
    SmithyPageData(SmithyPage page, SmithyOwner owner);

    bool isForPets() const { return mOwner == SmithyOwner::pet; }
    int cellCount() const { return static_cast<int>(cells.size()); }
    SmithyCellType cellType(int cell) const;
    // The first empty cell of this type, or else the first cell of this type; -1 when the page has none.
    int getCellIndex(SmithyCellType type) const;

    // The entry in the first filled cell of this type; null when all are empty.
    SmithyEntry* entry(SmithyCellType type) const;
    template <class Kind>
    const Kind* item(SmithyCellType type) const {
        return entry(type) ? entry(type)->prop->as<Kind>() : nullptr;
    }
    // The entries in all cells of this type, in the order of the cells.
    SmithyPack entries(SmithyCellType type) const;

    // How many pieces of the entry lie in no cell.
    int countLeft(const SmithyEntry& entry) const;
    // The entry with the same item in the same place of the bag, or null.
    SmithyEntry* findPackageProp(const PackageProp& held) const;
    // The first entry of this sid with a piece that lies in no cell, or null.
    SmithyEntry* findUnused(int sid) const;

    std::vector<Ref<SmithyEntry>> cells;  // null: empty
    std::array<SmithyPack, kPacks> packs;

  private:
    SmithyPage mPage = SmithyPage::strengthen;
    SmithyOwner mOwner = SmithyOwner::player;
};

}  // namespace game
