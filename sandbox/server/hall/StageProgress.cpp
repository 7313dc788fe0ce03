/*
 * Keeps the player's tower floor and his entries for each stage, and builds the replies that
 * report them. Sales and fights change the same counts.
 */
#include "sandbox/server/hall/StageProgress.h"

#include <algorithm>

namespace game {

namespace {

int entryPrice(std::size_t mode) {
    return 20 + 10 * static_cast<int>(mode);
}

}  // namespace

Replies StageProgress::towerRecord() const {
    return Reply{192, i16(mBestFloor), 0, i16(17), i16(mFloor), mFloor - 1};
}

Replies StageProgress::resetTower() {
    mFloor = 1;
    return {Reply{195}, {5019, "You are back at the foot of the tower."}};
}

// The floor just won counts for the record before the step up. At floor 9 the player stays there.
void StageProgress::countWin(const StageLevel& level) {
    constexpr int kTopFloor = 9;
    if (level.roomType != RoomType::tower) return;
    mBestFloor = std::max(mBestFloor, mFloor);
    mFloor = std::min(mFloor + 1, kTopFloor);
}

Replies StageProgress::entries(int stage) {
    Reply all{13007, stage};
    // The first access to a stage creates its three modes with the defaults, 2 left and 5 buyable.
    for (std::size_t mode = 0; const Entries& each : mEntries[stage])
        all.add(i16(each.left), i16(each.buyable), i16(entryPrice(mode++)));
    return all;
}

Replies StageProgress::sellEntries(Request& in, ServerPlayer& buyer) {
    const int stage = in.readInt();
    const auto mode = static_cast<std::size_t>(in.readByte() % 3);
    const int count = in.readShort();
    mEntries[stage][mode].left += count;
    mEntries[stage][mode].buyable -= count;
    return buyer.pay(BuyType::point, count * entryPrice(mode)) + entries(stage);
}

bool StageProgress::takeEntry(const StageLevel& level) {
    // Must come before the lookup: free has the value 3, beyond the array's last index.
    if (level.mode == EntryMode::free) return true;
    int& left = mEntries[level.stage][static_cast<std::size_t>(level.mode)].left;
    if (left == 0) return false;
    --left;
    return true;
}

}  // namespace game
