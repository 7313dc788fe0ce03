#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "items/model/PackageProp.h"

namespace game {

struct Goods;

enum class BagLockState { noPassword, open, locked };

// The numbers are those of the request for a renewal.
enum class RenewalCurrency { gifts = 1, point = 2 };

// The result of the smithy's latest operation.
struct ForgeResult {
    // Kinds of operations.
    static constexpr int kStrengthening = 0, kFusion = 1;

    int kind = 0, result = 0;
    Slots items;  // copies of the items that the operation made or changed
};

// The items of the logged-in player, and all requests about items. Views observe kQueue for the replies, and read
// lastCommand() and result() then. Only a reply changes the containers, never a request.
class PackManage : public Keeper<PackManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "packRecvBuffer";
    // A result(), like kSuccess: the bag has no place left.
    static constexpr int kPackFull = 26;
    // The replies that others look for in lastCommand(). First the lists of what lies in a pack or is worn:
    static constexpr int kItemPack = 8502, kEquipmentPack = 8504, kWears = 8510, kDepositBox = 8530, kPetPack = 8562,
                         kPetWear = 8741;
    // The results of requests. kDressed answers both putting on and taking off.
    static constexpr int kUsed = 8506, kMoved = 8508, kDressed = 8513, kSold = 8517, kRenewed = 8519, kBought = 8522,
                         kGiven = 8531, kForged = 8534;
    // kLocked refuses a request because the bag is locked.
    static constexpr int kPackSizes = 8539, kLockState = 8552, kLocked = 8555;

    PackManage();

    // ---- the containers

    // In the order of the server's list. Empty for what a pet wears, which stands in the Pet.
    const Slots& slots(PackType pack) const;
    // Null for an empty place, and always for the pet pack.
    PackageProp* getPackageProp(int position, PackType pack) const;
    // Whether the slot's place still holds the same item in the same number. A request only names the place, and a new
    // list may have come while the player read a question: so ask this when he has answered.
    bool isStillThere(const PackageProp& slot) const;
    // The same for a request that uses up only so many pieces: the stack may have another number of them by now.
    bool hasStill(const PackageProp& slot, int pieces) const;
    // Whether nobody knows what lies in which place. That is so after a request to sort the pack, and after one that
    // was never answered, until the pack's next list or for some seconds.
    bool isBeingSorted(PackType pack) const { return mBeingSorted.contains(pack); }

    // For what is worn, these two answer for the item pack.
    int firstEmptyPositionInPack(PackType pack) const;  // -1 when the pack is full
    int emptyCountInpack(PackType pack) const;          // below 0 when the pack holds more than it may

    // These three don't look at what is worn.
    bool findProp(int sid, PackType pack) const { return findPropIndex(sid, pack) != -1; }
    int findPropCount(int sid, PackType pack) const;
    int findPropIndex(int sid, PackType pack) const;  // position of the last stack; -1 without one

    int depositBoxSize = 0;  // places in the guild's warehouse, set by the guild

    // ---- what the replies said

    // The result of the latest reply that has one.
    int result() const { return mResult; }
    const ForgeResult& forgeResult() const { return mForgeResult; }
    BagLockState lockState() const { return mLockState; }

    // ---- requests: what waits for its answer

    // Whether a request to use, sell, renew, split or take apart the item in this slot is pending. Meanwhile no other
    // such request is sent, and no window asks the player for one.
    bool isPending(const PackageProp& slot) const;
    // Whether a purchase of this offer is pending. Meanwhile its buy window doesn't open.
    bool isBeingBought(const Goods& offer) const;
    // How many purchases by buy() are awaited. An answer names no offer, so the first one ends all these waits.
    int awaitedPurchases() const;
    // The request of the smithy's operation. Only one runs at a time, whichever page or window has started it.
    const Ref<PendingRequest>& forging() const { return mForging; }
    // Asks for the lists of the bag: a request was never answered, and may have changed the bag all the same.
    void askAnew();

    // ---- requests: the bag

    void sendGetPropPack();
    void sendGetEquipmentPack();
    void sendGetWears();
    void sendGetWareHouse();
    // Uses the item, for a window that has a PendingRequest of its own.
    void sendUseProp(PackType pack, int position);
    // Uses the item, for everybody else. False, and nothing is sent, while the last change of this place is pending.
    bool use(PackType pack, int position);
    // Uses the item with the texts that the player has typed, such as a new name.
    void sendUseProp(PackType pack, int position, const std::vector<std::string>& texts);
    void sendMoveProp(PackType pack, int position, PackType toPack, int toPosition);
    // These two move equipment between the equipment pack and the player.
    void sendPutOnEquipment(int bagPosition, int wearPosition);
    void sendTakeOffEquipment(int wearPosition, int bagPosition);
    void sendHideEquipment(int hideFlags);
    // Sorts the pack.
    void sendCollatePack(PackType pack);
    void sendSellProp(PackType pack, int position);
    void sendRenewal(PackType pack, int position, RenewalCurrency currency, int days);
    void sendSplit(PackType pack, int position, int count);
    void sendDecompose(PackType pack, int position);

    // ---- requests: the shop. Each offer holds the count and the price option that the player has chosen.

    // Sends nothing for an empty list. Offers of a promotion must not be mixed with others.
    void sendBuyGoods(const std::vector<Goods>& offers);
    // Buys a single offer. False, and nothing is sent, while the last purchase of this offer is pending.
    bool buy(const Goods& offer);
    void sendGiftGoods(const std::vector<Goods>& offers, int receiver, std::string_view name, std::string_view message);

    // ---- requests: the smithy

    // Fuses the items in these four places of the item pack.
    void sendGroupProp(int first, int second, int third, int fourth);
    // Strengthens a soul stone. All arguments are places; a rune that is not used is -1.
    void sendStrongthen(int position, const std::vector<int>& stones, int firstRune, int secondRune);
    // These two set a soul stone into a piece of equipment, and take it out.
    void sendAssembly(PackType pack, int position, int stonePosition);
    void sendDisAssembly(PackType pack, int position);
    void sendRefining(int position, int stonePosition);
    void sendRefiningSuit(int position, int stonePosition);
    void sendLevelUp(PackType pack, int position, PackType stonePack, int stonePosition);
    void sendGemInlay(PackType pack, int position, int gemPosition, int hole);
    void sendSoulStoneRecast(int position);

    // ---- requests: the lock. Passwords are neither kept nor logged. Each is false while the one before is pending.

    bool sendSetLockPassword(std::string_view password);
    bool sendDeleteLockPassword(std::string_view password);
    bool sendEnterLockPassword(std::string_view password);
    bool sendModifyLockPassword(std::string_view oldPassword, std::string_view newPassword);

  private:
    int capacity(PackType pack) const;
    // The list of a pack; empty for what is worn.
    const Slots& stored(PackType pack) const;
    void awaitList(PackType pack);
    void stopAwaitingLists() { mBeingSorted.clear(); }
    // Sends a request that changes the item in this place; `answer` is the reply to it. False while one is pending.
    bool sendChange(PackType pack, int position, int answer, const SendablePack& request);
    bool beginNext(Ref<PendingRequest>& last, int answer);

    void readContainer(PackageUnit& in, PackType pack, Slots& into);
    void readItemPack(PackageUnit& in) { readContainer(in, PackType::items, mItems); }
    void readEquipmentPack(PackageUnit& in) { readContainer(in, PackType::equipment, mEquipment); }
    void readDepositBox(PackageUnit& in) { readContainer(in, PackType::depositBox, mDepositBox); }
    void readPetPack(PackageUnit& in) { readContainer(in, PackType::pet, mPetPack); }
    void getWears(PackageUnit& in);
    void getPackageGrid(PackageUnit& in);
    void readResult(PackageUnit& in) { mResult = in.readSignedByte(); }
    void readWearResult(PackageUnit& in);
    void readBuyResult(PackageUnit& in);
    void readGiftResult(PackageUnit& in);
    void readForgeResult(PackageUnit& in);
    void readLockState(PackageUnit& in);

    Slots mItems, mEquipment, mDepositBox, mPetPack;
    std::set<PackType> mBeingSorted;
    std::map<std::pair<PackType, int>, Ref<PendingRequest>> mChanges;  // by place
    std::map<std::pair<bool, int>, Ref<PendingRequest>> mPurchases;    // by the offer's isPromotion and sid
    const Ref<PendingRequest> mForging = make<PendingRequest>(kForged, 8527);
    const Ref<PendingRequest> mLocking = make<PendingRequest>(kLockState);
    int mResult = 0;
    ForgeResult mForgeResult;
    BagLockState mLockState = BagLockState::noPassword;
};

}  // namespace game
