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

// As the request for a renewal numbers them.
enum class RenewalCurrency { gifts = 1, point = 2 };

// What the smithy's latest operation came to.
struct ForgeResult {
    // Kinds of operations.
    static constexpr int kStrengthening = 0, kFusion = 1;

    int kind = 0, result = 0;
    Slots items;  // copies of what it made or changed
};

// What the own player holds, and the carrier of all requests about items. Views hear of each reply by kQueue and read
// lastCommand() and result(). The containers change by replies only, never by a request.
class PackManage : public Keeper<PackManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "packRecvBuffer";
    // A result of a reply, as kSuccess is: the bag has no place left.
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

    // In the order of their reply. What pets wear is with each pet: none here.
    const Slots& slots(PackType pack) const;
    // Null when nothing is there, and for the pet pack.
    PackageProp* getPackageProp(int position, PackType pack) const;
    // Whether a request that names this slot's place would still meet the item that the player saw in it, the same
    // number of it included. To be asked when he has answered a question: the list may have been reloaded meanwhile.
    bool isStillThere(const PackageProp& slot) const;
    // The same for a request that uses only so many pieces: their stack may have grown or shrunk since.
    bool hasStill(const PackageProp& slot, int pieces) const;
    // From a request to sort it, or one that was never answered, until its next list: nobody knows what lies in which
    // place.
    bool isBeingSorted(PackType pack) const { return mBeingSorted.contains(pack); }

    // These two take the item pack for what is worn.
    int firstEmptyPositionInPack(PackType pack) const;  // -1 when it is full
    int emptyCountInpack(PackType pack) const;          // below 0 when it holds more than it may

    // These three find nothing that is worn.
    bool findProp(int sid, PackType pack) const { return findPropIndex(sid, pack) != -1; }
    int findPropCount(int sid, PackType pack) const;
    int findPropIndex(int sid, PackType pack) const;  // of its last stack; -1 without one

    int depositBoxSize = 0;  // set by the guild

    // ---- what the replies said

    // Of the latest reply that has one.
    int result() const { return mResult; }
    const ForgeResult& forgeResult() const { return mForgeResult; }
    BagLockState lockState() const { return mLockState; }

    // ---- requests: what waits for its answer

    // Whether a request that uses, sells, renews, splits or takes apart what lies there is pending. The next one is not
    // sent, and nobody is asked about it.
    bool isPending(const PackageProp& slot) const;
    // The same for an offer and its buy window.
    bool isBeingBought(const Goods& offer) const;
    // How many of these purchases have no answer yet. The server answers them in their order, and doesn't say which.
    int awaitedPurchases() const;
    // The smithy's operations, from whichever page or window: one at a time.
    const Ref<PendingRequest>& forging() const { return mForging; }
    // A request was never answered, and what lies in the bag is unknown: asks for the lists.
    void askAnew();

    // ---- requests: the bag

    void sendGetPropPack();
    void sendGetEquipmentPack();
    void sendGetWears();
    void sendGetWareHouse();
    // For a window that waits for more than the answer.
    void sendUseProp(PackType pack, int position);
    // The same for all others: false, and nothing is sent, while the last change of this place is pending.
    bool use(PackType pack, int position);
    // With what the player has typed, such as a new name.
    void sendUseProp(PackType pack, int position, const std::vector<std::string>& texts);
    void sendMoveProp(PackType pack, int position, PackType toPack, int toPosition);
    // Between the equipment pack and the player.
    void sendPutOnEquipment(int bagPosition, int wearPosition);
    void sendTakeOffEquipment(int wearPosition, int bagPosition);
    void sendHideEquipment(int hideFlags);
    // Sorts it.
    void sendCollatePack(PackType pack);
    void sendSellProp(PackType pack, int position);
    void sendRenewal(PackType pack, int position, RenewalCurrency currency, int days);
    void sendSplit(PackType pack, int position, int count);
    void sendDecompose(PackType pack, int position);

    // ---- requests: the shop. Each offer with the count and the option that the player has chosen.

    // Nothing for none. Offers of a promotion are not mixed with others.
    void sendBuyGoods(const std::vector<Goods>& offers);
    // A single one. False while the last purchase of it is pending.
    bool buy(const Goods& offer);
    void sendGiftGoods(const std::vector<Goods>& offers, int receiver, std::string_view name, std::string_view message);

    // ---- requests: the smithy

    // Fuses them.
    void sendGroupProp(int first, int second, int third, int fourth);
    // A rune that is not used is -1.
    void sendStrongthen(int position, const std::vector<int>& stones, int firstRune, int secondRune);
    // Sets a soul stone in, and takes it out.
    void sendAssembly(PackType pack, int position, int stonePosition);
    void sendDisAssembly(PackType pack, int position);
    void sendRefining(int position, int stonePosition);
    void sendRefiningSuit(int position, int stonePosition);
    void sendLevelUp(PackType pack, int position, PackType stonePack, int stonePosition);
    void sendGemInlay(PackType pack, int position, int gemPosition, int hole);
    void sendSoulStoneRecast(int position);

    // ---- requests: the lock. Its passwords are neither kept nor logged. False while the one before is pending.

    bool sendSetLockPassword(std::string_view password);
    bool sendDeleteLockPassword(std::string_view password);
    bool sendEnterLockPassword(std::string_view password);
    bool sendModifyLockPassword(std::string_view oldPassword, std::string_view newPassword);

  private:
    int capacity(PackType pack) const;
    // Without what is worn.
    const Slots& stored(PackType pack) const;
    void awaitList(PackType pack);
    void stopAwaitingLists() { mBeingSorted.clear(); }
    // For what changes the item in this place.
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
    std::map<std::pair<bool, int>, Ref<PendingRequest>> mPurchases;    // by the offer's kind and sid
    const Ref<PendingRequest> mForging = make<PendingRequest>(kForged, 8527);
    const Ref<PendingRequest> mLocking = make<PendingRequest>(kLockState);
    int mResult = 0;
    ForgeResult mForgeResult;
    BagLockState mLockState = BagLockState::noPassword;
};

}  // namespace game
