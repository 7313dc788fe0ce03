/*
 * Describes each smithy page by its cells and by the lists of items that may go into them. The
 * constructor takes the cell types from a fixed table and fills the lists from PackManage, so an
 * object is a snapshot of the bag. Cells and lists share the same entries: what is left of a stack
 * is worked out by counting the cells that point to its entry, and no count is ever changed. After
 * the bag has changed, a new object is needed, and findPackageProp() finds the matching entry in
 * it.
 */
#include "smithy/forge/SmithyPageData.h"

#include <algorithm>

#include "bag/PackManage.h"
#include "core/Log.h"
#include "items/model/PropKinds.h"

namespace game {

namespace {

const std::vector<SmithyCellType>& cellTypesOf(SmithyPage page) {
    using enum SmithyCellType;
    // Indexed by the value of SmithyPage, so the rows have to stay in the order of that enum, from
    // strengthen (0) to recast (6).
    static const std::vector<SmithyCellType> kTypes[] = {
        {strongStone, strongStone, strongStone, soulStone, godRune, luckyRune},
        {result, material, material, material, material},
        {equipment, energyStone},
        {refiningStone, soulStone},
        {equipment, soulStone},
        {gem, equipment},
        {soulStone}};
    return kTypes[static_cast<int>(page)];
}

// Which items a list takes, and for which cells.
struct ListFilter {
    bool (*takes)(const Prop&);
    SmithyCellType type;
};

template <class... Kinds>
bool isOneOf(const Prop& item) {
    return (item.as<Kinds>() || ...);
}

bool takesSoulStone(const Prop& item) {
    return item.as<Equipment>() && item.getCanAssembly();
}

bool takesGem(const Prop& item) {
    // takesSoulStone() has already established that this is equipment, so the second cast can't
    // give null.
    return takesSoulStone(item) && item.as<Equipment>()->openHoles > 0;
}

// Goes through the containers in the given order. An item gets one entry for each filter that
// takes it, so the filters of one call should not overlap.
SmithyPack listOf(std::initializer_list<PackType> containers, std::initializer_list<ListFilter> filters) {
    SmithyPack list;
    for (const PackType container : containers) {
        for (const auto& held : PackManage::shared().slots(container)) {
            for (const auto& [takes, type] : filters) {
                if (takes(*held->prop)) list.push_back(make<SmithyEntry>(*held, type));
            }
        }
    }
    return list;
}

std::array<SmithyPack, SmithyPageData::kPacks> packsOf(SmithyPage page, SmithyOwner owner) {
    using enum SmithyCellType;
    const auto soulStones = [] { return listOf({PackType::equipment}, {{isOneOf<SoulStone>, soulStone}}); };
    const auto items = [](std::initializer_list<ListFilter> filters) { return listOf({PackType::items}, filters); };
    const auto gear = [](bool (*takes)(const Prop&)) {
        return listOf({PackType::worn, PackType::equipment}, {{takes, equipment}});
    };
    // Only the upgrade page has lists of its own for pets; with any other page a pet's smithy gets
    // the player's lists below.
    if (owner == SmithyOwner::pet && page == SmithyPage::upgrade) {
        return {listOf({PackType::pet}, {{isOneOf<PetWeapon>, equipment}}),
                listOf({PackType::pet}, {{isOneOf<EnergyStone>, energyStone}})};
    }
    switch (page) {
        case SmithyPage::strengthen:
            return {soulStones(), items({{isOneOf<StrongStone>, strongStone},
                                         {isOneOf<GodRune>, godRune},
                                         {isOneOf<LuckyRune>, luckyRune}})};
        case SmithyPage::fusion:
            return {items({{isOneOf<GodRune, RefiningStone>, material}}),
                    items({{isOneOf<StrongStone, EnergyStone, Gem>, material}})};
        case SmithyPage::upgrade:
            return {gear(isOneOf<Equipment>), items({{isOneOf<EnergyStone>, energyStone}})};
        case SmithyPage::refining:
            return {soulStones(), items({{isOneOf<RefiningStone, ReforgeSuitStone>, refiningStone}})};
        case SmithyPage::install:
            return {gear(takesSoulStone), soulStones()};
        case SmithyPage::inlay:
            return {gear(takesGem), items({{isOneOf<Gem>, gem}})};
        case SmithyPage::recast:
            break;
    }
    // Recast has a single list, and it is the third one; the first two stay empty.
    return {SmithyPack{}, SmithyPack{}, soulStones()};
}

}  // namespace

SmithyPageData::SmithyPageData(SmithyPage page, SmithyOwner owner)
    : cells(cellTypesOf(page).size()), packs(packsOf(page, owner)), mPage(page), mOwner(owner) {}

SmithyCellType SmithyPageData::cellType(int cell) const {
    // The type depends on what lies in cell 0, so it has to be asked for again after each change
    // of the cells.
    const bool isTaken =
        mPage == SmithyPage::install && cell == 1 && cells[0] && cells[0]->prop->as<Equipment>()->soulStone;
    return isTaken ? SmithyCellType::unavailable : cellTypesOf(mPage)[cell];
}

int SmithyPageData::getCellIndex(SmithyCellType type) const {
    int first = -1;
    for (int cell = 0; cell < cellCount(); ++cell) {
        if (cellType(cell) != type) continue;
        // On the fusion page, where cell 0 is the result, materials in cells 1 and 2 lead to 3.
        // With all four filled the answer is 1, so the next item replaces the first material.
        if (!cells[cell]) return cell;
        if (first < 0) first = cell;
    }
    if (first < 0) gameLog.error("Warning: SmithyPageData getCellIndex return -1");
    return first;
}

SmithyEntry* SmithyPageData::entry(SmithyCellType type) const {
    const SmithyPack all = entries(type);
    return all.empty() ? nullptr : all.front().get();
}

SmithyPack SmithyPageData::entries(SmithyCellType type) const {
    SmithyPack found;
    for (int cell = 0; cell < cellCount(); ++cell) {
        if (cells[cell] && cellType(cell) == type) found.push_back(cells[cell]);
    }
    return found;
}

int SmithyPageData::countLeft(const SmithyEntry& entry) const {
    // A stack of 3 strong stones lying in two cells leaves 3 - 2 * 1 = 1. A stack of 20 energy
    // stones in one cell leaves 20 - 1 * 20 = 0.
    const auto placed = std::ranges::count_if(cells, [&](const auto& cell) { return cell.get() == &entry; });
    return entry.prop->count - static_cast<int>(placed) * entry.portion();
}

SmithyEntry* SmithyPageData::findPackageProp(const PackageProp& held) const {
    for (const auto& pack : packs) {
        for (const auto& each : pack) {
            const bool isThere = each->pack == held.pack && each->position == held.position;
            // The place alone is not enough, since another item may have moved into it by now.
            if (isThere && each->prop->sid() == held.prop->sid()) return each.get();
        }
    }
    return nullptr;
}

SmithyEntry* SmithyPageData::findUnused(int sid) const {
    for (const auto& pack : packs) {
        for (const auto& each : pack) {
            // A stack whose pieces all lie in cells is passed over, so that a second stack with
            // the same sid can be found.
            if (each->prop->sid() == sid && countLeft(*each) > 0) return each.get();
        }
    }
    return nullptr;
}

}  // namespace game
