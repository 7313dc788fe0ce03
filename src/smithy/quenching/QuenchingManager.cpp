/*
 * Finds the items that can be used up for quenching, adds up their cost, sends the request and
 * reports the result to the views. The answer names only a place in a pack: parseQuenchingResult()
 * stores it, and tellViews() later looks up the item there and posts it.
 */
#include "smithy/quenching/QuenchingManager.h"

#include "bag/PackManage.h"
#include "bag/windows/PackView.h"
#include "core/Table.h"
#include "items/model/Amounts.h"
#include "items/model/Equipment.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

const Column<QuenchingConfig> kQuenchingColumns[] = {{"sid", &QuenchingConfig::sid},
                                                     {"propid", &QuenchingConfig::propId}};

}  // namespace

// An unknown propId gives an empty name.
std::string QuenchingConfig::getIcon() const {
    const Prop* item = PropManage::shared().find(propId);
    return item ? item->getIcon() : "";
}

QuenchingManager::QuenchingManager() : mStages(loadRows("QuenchingConfig.bin", kQuenchingColumns)) {
    // Without an answer it is unclear whether the materials were used up, so the pack is requested
    // again.
    mRequest->onSilence(slot(this, [] { PackManage::shared().askAnew(); }));
}

Slots QuenchingManager::filterQuenchingItems() {
    Slots materials;
    for (const PackType pack : {PackType::items, PackType::equipment}) {
        for (const auto& held : PackManage::shared().slots(pack)) {
            const auto* equipment = held->prop->as<Equipment>();
            // Equipment that carries a soul stone is left out, so the stone can't be used up along
            // with it.
            const bool hasStone = pack == PackType::equipment && equipment && equipment->soulStone;
            if (held->prop->getCanBeQuenched() && !hasStone) materials.push_back(held);
        }
    }
    return materials;
}

int QuenchingManager::costOf(const QuenchingEntries& materials) {
    double cost = 0;
    for (const auto& entry : materials) {
        if (const auto* item = entry.stack->prop->as<QuenchingProtocol>()) {
            // Base 100, current 50, ratio 2 and count 3 add 900. The sum is kept as a double and
            // converted once at the end; items without the protocol add nothing.
            cost += (static_cast<double>(item->baseExp()) + item->currentExp()) * item->costRatio() * entry.count;
        }
    }
    return toAmount(cost);
}

bool QuenchingManager::sendQuench(PackType pack, int position, const QuenchingEntries& materials) {
    SendablePack request(8500, 8560);
    // The number of materials is sent as one byte, so the list has to stay within that range.
    request.writeByte(static_cast<int>(pack)).writeShort(position).writeByte(static_cast<int>(materials.size()));
    for (const auto& entry : materials) {
        request.writeShort(static_cast<int>(entry.stack->pack))
            .writeShort(entry.stack->position)
            .writeShort(entry.count);
    }
    return mRequest->send(request);
}

void QuenchingManager::parseQuenchingResult(PackageUnit& in) {
    if (in.readByte() == 0) return;
    const auto pack = static_cast<PackType>(in.readByte());
    const int position = in.readSignedShort();
    // Tested before anything is stored, so a message that is too short leaves the last place
    // untouched.
    if (in.isCut()) return;
    mResultPack = pack;
    mResultPosition = position;
    scheduleOnce<&QuenchingManager::tellViews>();
}

void QuenchingManager::tellViews() {
    const Ref<PackageProp> quenched = PackManage::shared().getPackageProp(mResultPosition, mResultPack);
    // The place may be empty by now; then neither event is posted.
    if (!quenched) return;
    post(PackView::kItemChanged, quenched.get());
    post(kQuenched, quenched.get());
}

}  // namespace game
