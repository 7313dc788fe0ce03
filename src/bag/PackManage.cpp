/*
 * Keeps the player's item containers and takes in the server's replies about them. The constructor
 * binds each reply number to a reader, which replaces a list or stores a result for the views to
 * fetch. The queries search those same lists, so they know only what the latest replies said; a
 * set of packs that are being sorted marks the lists whose places can't be relied on.
 */
#include "bag/PackManage.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/SameItem.h"
#include "core/Texts.h"
#include "engine/system/Sound.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// Up to this kind, a forge reply goes on after the result with the places of two items.
constexpr int kLastForgeKindWithItems = 4;
// Gives stored() something to refer to for packs that have no list here.
const Slots kNoSlots;

// Falls back to the item pack in the same cases as capacity() does, so that places and slots are
// always counted for the same pack.
PackType withPlaces(PackType pack) {
    const bool hasPlaces = pack == PackType::equipment || pack == PackType::depositBox || pack == PackType::pet;
    return hasPlaces ? pack : PackType::items;
}

void tellOfPurchase(int result, const char* success, const char* failure) {
    if (result == kSuccess) Sound::shared().playEffect("sfx_buy.ogg");
    PopHintBaseView::showMessage(text(result == kSuccess ? success : failure));
}

}  // namespace

PackManage::PackManage() : Keeper(kQueue, Polling{.takesAll = true}) {
    on<&PackManage::readItemPack>(kItemPack);
    on<&PackManage::readEquipmentPack>(kEquipmentPack);
    on<&PackManage::readDepositBox>(kDepositBox);
    on<&PackManage::readPetPack>(kPetPack);
    on<&PackManage::getWears>(kWears);
    on<&PackManage::getPackageGrid>(kPackSizes);
    // These replies need nothing beyond their result byte. mForging also names 8527, next to
    // kForged.
    for (const int command : {kUsed, kMoved, kSold, kRenewed, 8527}) on<&PackManage::readResult>(command);
    on<&PackManage::readWearResult>(kDressed);
    on<&PackManage::readBuyResult>(kBought);
    on<&PackManage::readGiftResult>(kGiven);
    on<&PackManage::readForgeResult>(kForged);
    on<&PackManage::readLockState>(kLockState);
    // The other replies are read in folders that this one doesn't know. app/SessionLists.cpp hands them over.
    mForging->onSilence(slot<&PackManage::askAnew>(this));
}

const Slots& PackManage::stored(PackType pack) const {
    switch (pack) {
        case PackType::items:
            return mItems;
        case PackType::equipment:
            return mEquipment;
        case PackType::depositBox:
            return mDepositBox;
        case PackType::pet:
            return mPetPack;
        default:
            return kNoSlots;
    }
}

int PackManage::capacity(PackType pack) const {
    switch (pack) {
        case PackType::equipment:
            return ownPlayer().equipmentPackSize;
        case PackType::depositBox:
            return depositBoxSize;
        case PackType::pet:
            return ownPlayer().petPackSize;
        default:
            return ownPlayer().itemPackSize;
    }
}

const Slots& PackManage::slots(PackType pack) const {
    return pack == PackType::worn ? ownPlayer().wears : stored(pack);
}

PackageProp* PackManage::getPackageProp(int position, PackType pack) const {
    return pack == PackType::pet ? nullptr : findSlot(slots(pack), position);
}

bool PackManage::isStillThere(const PackageProp& slot) const {
    const PackageProp* now = findSlot(slots(slot.pack), slot.position);
    // While a pack is being sorted, the old list would still match although the server may have
    // moved the item, so the answer is no until the flag is gone.
    return now && !isBeingSorted(slot.pack) && isSameItem(*slot.prop, *now->prop);
}

bool PackManage::hasStill(const PackageProp& slot, int pieces) const {
    const PackageProp* now = findSlot(slots(slot.pack), slot.position);
    // A count below 1 stands for a single piece, so such an item is enough for a request of one.
    if (!now || std::max(now->prop->count, 1) < pieces) return false;
    const Ref<PackageProp> seen = slot.copy();
    // Evens out the counts, so that only other differences make the comparison fail. If 10 pieces
    // were seen, 7 are left and 5 are needed, the copy is compared with a count of 7.
    seen->prop->count = now->prop->count;
    return isStillThere(*seen);
}

int PackManage::firstEmptyPositionInPack(PackType pack) const {
    if (emptyCountInpack(pack) <= 0) return -1;
    // There are fewer slots than places, so this ends within the container.
    int position = 0;
    while (findSlot(stored(withPlaces(pack)), position)) ++position;
    return position;
}

int PackManage::emptyCountInpack(PackType pack) const {
    // The cast keeps the subtraction signed: 32 slots in a pack of 30 places give -2, not a huge
    // unsigned number.
    return capacity(pack) - static_cast<int>(stored(withPlaces(pack)).size());
}

int PackManage::findPropCount(int sid, PackType pack) const {
    int count = 0;
    for (const auto& held : stored(pack)) {
        // Adds up the stacks, so 20 and 5 pieces of the same item give 25.
        if (held->prop->sid() == sid) count += held->prop->count;
    }
    return count;
}

int PackManage::findPropIndex(int sid, PackType pack) const {
    int position = -1;
    for (const auto& held : stored(pack)) {
        // There is no early exit, so the last match in the list's order wins, which need not be
        // the highest position.
        if (held->prop->sid() == sid) position = held->position;
    }
    return position;
}

void PackManage::readContainer(PackageUnit& in, PackType pack, Slots& into) {
    readSlots(in, in.readShort(), pack, into);
    // A new list shows the places again, so only this pack stops counting as being sorted.
    mBeingSorted.erase(pack);
}

void PackManage::getWears(PackageUnit& in) {
    PlayerManage::shared().getWears(in);
}

void PackManage::getPackageGrid(PackageUnit& in) {
    const int equipment = in.readSignedShort();
    const int items = in.readSignedShort();
    // Both sizes are read before either is stored, so a package that was cut short leaves the old
    // sizes in place.
    if (in.isCut()) return;
    ownPlayer().equipmentPackSize = equipment;
    ownPlayer().itemPackSize = items;
}

void PackManage::readWearResult(PackageUnit& in) {
    readResult(in);
    // The bag's window has changed the figure before this answer. It has to go back to what the player really wears.
    if (mResult == 0) post(PlayerManage::kWearsChanged);
}

void PackManage::readBuyResult(PackageUnit& in) {
    readResult(in);
    tellOfPurchase(mResult, "TXT_MALL_BUYSUC",
                   mResult == kPackFull ? "TXT_PACKAGE_WARN_PACK_FULL" : "TXT_MALL_TIPS_BUY_FAILED");
}

void PackManage::readGiftResult(PackageUnit& in) {
    readResult(in);
    tellOfPurchase(mResult, "TXT_MALL_SEND_SUCCESS", "TXT_MALL_TIPS_SEND_GIFTS_FAILED");
}

// The server sends the changed lists before this result, so the containers already hold the new items.
void PackManage::readForgeResult(PackageUnit& in) {
    // The kind comes before the result in this reply, so it must be read first.
    const int kind = in.readByte();
    readResult(in);
    // Replaces the whole struct, which also drops the items of the operation before, even for
    // kinds that bring none.
    mForgeResult = {kind, mResult};
    if (kind > kLastForgeKindWithItems) return;
    for (int i = 0; i < 2; ++i) {
        // The pack is read even when the position turns out to be negative, which means no item,
        // because the second pair follows directly. An empty place or the pet pack adds nothing
        // either, so the list may have fewer than two items.
        const auto pack = static_cast<PackType>(in.readByte());
        const int position = in.readSignedShort();
        const PackageProp* made = position < 0 ? nullptr : getPackageProp(position, pack);
        if (made) mForgeResult.items.push_back(made->copy());
    }
}

void PackManage::readLockState(PackageUnit& in) {
    const int state = in.readSignedShort();
    if (in.isCut()) return;
    // Any number other than 0 and 2 counts as open.
    mLockState = state == 0 ? BagLockState::noPassword : state == 2 ? BagLockState::locked : BagLockState::open;
}

}  // namespace game
