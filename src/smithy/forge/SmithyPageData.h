#pragma once

#include <array>
#include <vector>

#include "items/model/PackageProp.h"

namespace game {

enum class SmithyPage { strengthen, fusion, upgrade, refining, install, inlay, recast };

// The pets' smithy upgrades what lies in their pack and has a tab for nothing else. Its other pages know no guild's
// share and no daily limit.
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
    result,       // of a fusion; the player puts nothing there
    unavailable,  // for a soul stone, while the equipment has one
};

// An item that a page offers, as it was when the lists were made. Its count stays: what is left goes by the cells.
struct SmithyEntry : PackageProp {
    SmithyEntry(const PackageProp& held, SmithyCellType type)
        : PackageProp(held.pack, held.position, held.prop->copy()), cellType(type) {}

    // How many pieces go into a cell at a time.
    int portion() const { return cellType == SmithyCellType::energyStone ? prop->count : 1; }

    SmithyCellType cellType;
};

using SmithyPack = std::vector<Ref<SmithyEntry>>;

// The cells of a page and the lists that fill them.
class SmithyPageData {
  public:
    static constexpr int kPacks = 3;

    SmithyPageData() = default;
    // With empty cells, and lists of what the player holds now.
    SmithyPageData(SmithyPage page, SmithyOwner owner);

    bool isForPets() const { return mOwner == SmithyOwner::pet; }
    int cellCount() const { return static_cast<int>(cells.size()); }
    SmithyCellType cellType(int cell) const;
    // The first empty cell of this type, or else the first of it; -1 when the page has none.
    int getCellIndex(SmithyCellType type) const;

    // What lies in the first filled cell of this type; null when all are empty.
    SmithyEntry* entry(SmithyCellType type) const;
    template <class Kind>
    const Kind* item(SmithyCellType type) const {
        return entry(type) ? entry(type)->prop->as<Kind>() : nullptr;
    }
    // In the order of their cells.
    SmithyPack entries(SmithyCellType type) const;

    // The pieces that lie in no cell.
    int countLeft(const SmithyEntry& entry) const;
    // The entry of the same item in the same place, or null.
    SmithyEntry* findPackageProp(const PackageProp& held) const;
    // The first of this sid of which something is left, or null.
    SmithyEntry* findUnused(int sid) const;

    std::vector<Ref<SmithyEntry>> cells;  // null: empty
    std::array<SmithyPack, kPacks> packs;

  private:
    SmithyPage mPage = SmithyPage::strengthen;
    SmithyOwner mOwner = SmithyOwner::player;
};

}  // namespace game
