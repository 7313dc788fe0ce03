#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "items/awards/AwardTable.h"

namespace game {

// A span of time as a VIP that can be bought.
struct VipType {
    int sid = 0;
    std::string name;
    int needDiamond = 0;
};

// A gift for having recharged, or spent, `amount` diamonds in all.
struct ConsumeGifts {
    int sid = 0, amount = 0, value = 0, canGetCount = 0;
    std::string description;
    std::vector<AwardProp> awards;
};

struct LevelGifts {
    int sid = 0, level = 0, canGetCount = 0, costPrice = 0, salePrice = 0;
    std::string name, icon, description;
    std::vector<AwardProp> awards;
};

// A gift for `time` seconds in the game. `nid` is the sid of the gift that follows.
struct OnlineGifts {
    int sid = 0, nid = 0, time = 0;
    std::vector<AwardProp> awards;
};

// The player's VIP state, which this keeper writes into his record, and his gifts. Views hear of each reply, and of
// each second of the online gift's countdown, by kQueue, and read lastCommand(). VipTable has the VIP levels.
class VipManage : public Keeper<VipManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = kVipQueue;
    // The replies that others look for in lastCommand().
    static constexpr int kVipState = 8604, kGiftState = 8609, kOnlineGift = 8619;

    VipManage();

    // ---- the tables, in their order
    const std::vector<VipType> vipTypes;
    const std::vector<ConsumeGifts> chargeGifts, consumeGifts;
    const std::vector<LevelGifts> levelGifts;
    bool isLevelInLevelGifts(int level) const;

    // ---- what the replies said

    // The result of the latest purchase, rise or weekly award.
    int resultCode() const { return mResultCode; }
    // The gifts that the server lists. One that the player has reached but that is not listed has been claimed.
    const std::vector<int>& claimableGiftSids() const { return mClaimableGiftSids; }
    // The next gift for staying in the game. 0: none, -1: none is left.
    int onlineGiftSid() const { return mOnlineGiftSid; }
    // How long it takes until this gift can be claimed.
    int onlineGiftSeconds() const { return mOnlineGiftSeconds; }
    // The row of this gift; null when there is none.
    const OnlineGifts* getCurrOnlinGifts() const { return mOnlineGifts.find(mOnlineGiftSid); }

    bool levelGiftsOpened = false;  // the hall sets it

    // ---- requests. Those that cost or claim something send nothing while the same one is pending; false tells so.
    bool sendOpenVip(int typeSid);
    bool sendVipToFriend(int typeSid, int friendId, std::string_view name, std::string_view message);
    bool isBuying() const { return mPurchase->isPending(); }
    void sendGetVipInfo();
    void sendGetVipAward();
    bool sendUpVipLevel();
    bool isRising() const { return mRise->isPending(); }
    // After a rise that was never answered, the price of the next one is unknown until the next VIP state.
    bool knowsRiseCost() const { return !mRise->wasSilent(); }
    // Claims a gift for recharging, spending, a level or staying in the game.
    void sendGetGifts(int sid);
    void sentGetGiftsInfo();
    void sendGetOnlineGiftInfo();

  private:
    void readPurchaseResult(PackageUnit& in);
    void readVipState(PackageUnit& in);
    void readLevelUpResult(PackageUnit& in);
    void readAwardResult(PackageUnit& in);
    void readResult(PackageUnit& in, const char* success, const char* failure);
    void hearGifts(PendingRequest& question, bool isOnlineGift);
    void readGiftState(PackageUnit& in);
    void readOnlineGift(PackageUnit& in);
    void countDown();
    void logStrayReply(PackageUnit& in);

    const Table<OnlineGifts> mOnlineGifts;
    const Ref<PendingRequest> mPurchase = make<PendingRequest>(8602), mAward = make<PendingRequest>(8608);
    Ref<PendingRequest> mRise = make<PendingRequest>(8607);
    std::map<int, Ref<PendingRequest>> mClaims;  // by the gift's sid
    const Ref<PendingRequest> mGiftQuestion = make<PendingRequest>(), mOnlineGiftQuestion = make<PendingRequest>();
    int mResultCode = 0;
    std::vector<int> mClaimableGiftSids;
    int mOnlineGiftSid = 0, mOnlineGiftSeconds = 0;
};

}  // namespace game
