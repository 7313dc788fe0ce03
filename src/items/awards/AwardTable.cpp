/*
 * Loads the award rows and finds them by id. append copies a row into the caller's list, so
 * changes to that list leave the table as it is.
 */
#include "items/awards/AwardTable.h"

#include "items/model/PropManage.h"

namespace game {

namespace {

const Column<AwardProp> kAwardColumns[] = {{"sid", &AwardProp::sid},
                                           {"propId", &AwardProp::propId},
                                           {"count", &AwardProp::count},
                                           {"level", &AwardProp::level}};

}  // namespace

const Prop* AwardProp::getProp() const {
    return PropManage::shared().find(propId);
}

AwardTable::AwardTable() : mAwards(loadTable("AwardProp.bin", kAwardColumns)) {}

void AwardTable::append(int sid, std::vector<AwardProp>& awards) const {
    if (sid == 0) return;
    // Returning the void call leaves the method here, so the error is logged just for ids without
    // a row.
    if (const AwardProp* award = find(sid)) return awards.push_back(*award);
    gameLog.error("AwardProp.bin has no row {}", sid);
}

}  // namespace game
