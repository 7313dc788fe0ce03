/*
 * Loads the VIP and gift tables, sends the requests of the VIP module and writes the replies into
 * the player's record or into this keeper. Purchases, awards and rises in level each have a
 * PendingRequest tied to the number of their reply. Claims of gifts have none of their own kind of
 * reply, so hearGifts() settles them by hand when a gift state comes in. The online gift also runs
 * a countdown here, which ends by asking the server for the state again.
 */
#include "shop/vip/VipManage.h"

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kVipModule = 8600;

// These values are sent as the kind of a purchase, come back in its reply, and index kHints. Their
// order must therefore match both the server and the rows of hints.
enum VipPurchase { opening, renewal, present };

const Column<VipType> kVipTypeColumns[] = {
    {"sid", &VipType::sid}, {"name", &VipType::name, text}, {"needDiamond", &VipType::needDiamond}};

// Used for both the recharge gifts and the spending gifts, so those two tables must have the same
// columns.
const Column<ConsumeGifts> kConsumeGiftColumns[] = {{"sid", &ConsumeGifts::sid},
                                                    {"amount", &ConsumeGifts::amount},
                                                    {"value", &ConsumeGifts::value},
                                                    {"canGetCount", &ConsumeGifts::canGetCount},
                                                    {"description", &ConsumeGifts::description, text},
                                                    awardColumns("awardId", &ConsumeGifts::awards)};

const Column<LevelGifts> kLevelGiftColumns[] = {{"sid", &LevelGifts::sid},
                                                {"level", &LevelGifts::level},
                                                {"canGetCount", &LevelGifts::canGetCount},
                                                {"costPrice", &LevelGifts::costPrice},
                                                {"salePrice", &LevelGifts::salePrice},
                                                {"name", &LevelGifts::name, text},
                                                {"icon", &LevelGifts::icon},
                                                {"description", &LevelGifts::description, text},
                                                awardColumns("awardId", &LevelGifts::awards)};

const Column<OnlineGifts> kOnlineGiftColumns[] = {{"sid", &OnlineGifts::sid},
                                                  {"nid", &OnlineGifts::nid},
                                                  {"time", &OnlineGifts::time},
                                                  awardColumns("awardId", &OnlineGifts::awards)};

// The key of the hint that tells what came of a purchase; null when there is nothing to tell.
const char* vipPurchaseHint(int kind, int result) {
    static constexpr struct {
        const char *success, *failure;
    } kHints[] = {{"TXT_VIP_VIP_OPEN_SUCCESS", "TXT_VIP_VIP_OPEN_FAIL"},
                  {"TXT_VIP_VIP_RENEW_SUCCESS", "TXT_VIP_VIP_RENEW_FAIL"},
                  {"TXT_MALL_SEND_SUCCESS", "TXT_MALL_TIPS_SEND_GIFTS_FAILED"}};
    // These two results have the same hint for each kind of purchase, so they are tested before
    // the kind.
    if (result == 1) return "TXT_CHAT_MSG_NO_PERSON";
    if (result == 2) return "TXT_VIP_VIP_OFFLINE_TIPS";
    // Keeps a larger kind from indexing past the end of kHints. For a known kind, say renewal (1)
    // with result 0, the hint is TXT_VIP_VIP_RENEW_FAIL.
    if (kind > present) return nullptr;
    if (result == kSuccess) return kHints[kind].success;
    return result == 0 ? kHints[kind].failure : nullptr;
}

}  // namespace

VipManage::VipManage()
    : Keeper(kQueue),
      vipTypes(loadRows("VipType.bin", kVipTypeColumns)),
      chargeGifts(loadRows("ChargeGifts.bin", kConsumeGiftColumns)),
      consumeGifts(loadRows("ConsumeGifts.bin", kConsumeGiftColumns)),
      levelGifts(loadRows("LevelGifts.bin", kLevelGiftColumns)),
      mOnlineGifts(loadTable("OnlineGifts.bin", kOnlineGiftColumns)) {
    on<&VipManage::readPurchaseResult>(8602);
    on<&VipManage::readVipState>(kVipState);
    on<&VipManage::readLevelUpResult>(8607);
    on<&VipManage::readAwardResult>(8608);
    on<&VipManage::readGiftState>(kGiftState);
    on<&VipManage::readOnlineGift>(kOnlineGift);
    // The numbers that requests are sent under. No reply is expected with them, so one that comes
    // is logged and otherwise ignored.
    for (const int request : {8601, 8603, 8605, 8606, 8610, 8611, 8620}) on<&VipManage::logStrayReply>(request);
}

bool VipManage::isLevelInLevelGifts(int level) const {
    return std::ranges::find(levelGifts, level, &LevelGifts::level) != levelGifts.end();
}

// ---- requests

bool VipManage::sendOpenVip(int typeSid) {
    return mPurchase->send(SendablePack(kVipModule, 8601).writeByte(typeSid).writeByte(opening));
}

bool VipManage::sendVipToFriend(int typeSid, int friendId, std::string_view name, std::string_view message) {
    // The type and the kind come first, as in sendOpenVip(). The receiver's id, his name and the
    // message follow in this order.
    SendablePack request(kVipModule, 8601);
    request.writeByte(typeSid).writeByte(present).writeInt(friendId).writeString(name).writeString(message);
    return mPurchase->send(request);
}

void VipManage::sendGetVipInfo() {
    SendablePack(kVipModule, 8603).send();
}

void VipManage::sendGetVipAward() {
    mAward->send(SendablePack(kVipModule, 8605));
}

bool VipManage::sendUpVipLevel() {
    return mRise->send(SendablePack(kVipModule, 8606));
}

void VipManage::sendGetGifts(int sid) {
    // Each sid has its own request, so a pending claim of one gift doesn't hold up the claim of
    // another. The lookup adds an empty entry for a new sid, which must be filled before it is
    // used.
    auto& claim = mClaims[sid];
    if (!claim) claim = make<PendingRequest>();
    // The last claim was never answered, but may have succeeded. So the state is asked for instead of paying twice.
    if (claim->wasSilent()) return sid == mOnlineGiftSid ? sendGetOnlineGiftInfo() : sentGetGiftsInfo();
    claim->send(SendablePack(kVipModule, 8610).writeShort(sid));
}

void VipManage::sentGetGiftsInfo() {
    // This request has no reply number either. Opening it lets hearGifts() tell the answer to this
    // question from the answer to a claim.
    mGiftQuestion->begin();
    SendablePack(kVipModule, 8611).send();
}

void VipManage::sendGetOnlineGiftInfo() {
    mOnlineGiftQuestion->begin();
    SendablePack(kVipModule, 8620).send();
}

// ---- replies

void VipManage::readPurchaseResult(PackageUnit& in) {
    const int kind = in.readByte();
    mResultCode = in.readByte();
    if (const char* hint = vipPurchaseHint(kind, mResultCode)) PopHintBaseView::showMessage(text(hint));
}

void VipManage::readVipState(PackageUnit& in) {
    Player& player = ownPlayer();
    player.vipLevel = in.readByte();
    player.vipExp = in.readInt();
    player.vipSpeed = in.readInt();
    player.vipRemainSeconds = in.readInt();
    player.vipAwardAvailable = in.readByte() != 0;
    player.vipBoxTimes = in.readSignedShort();
    // A fresh request forgets the rise that was never answered, so knowsRiseCost() is true again
    // now that the level is up to date. It needs the same reply number as the one it replaces.
    if (!knowsRiseCost()) mRise = make<PendingRequest>(8607);
}

void VipManage::readLevelUpResult(PackageUnit& in) {
    readResult(in, "TXT_VIP_VIP_LEVELUP_TIPS", "TXT_VIP_VIP_LEVELUP_FAIL");
}

void VipManage::readAwardResult(PackageUnit& in) {
    readResult(in, "TXT_VIP_VIP_RECEIVE_SUCCESS", "TXT_VIP_VIP_RECEIVE_FAIL");
}

void VipManage::readResult(PackageUnit& in, const char* success, const char* failure) {
    mResultCode = in.readByte();
    // Whatever is not kSuccess counts as a failure, unlike for purchases, where an unknown result
    // shows no hint.
    PopHintBaseView::showMessage(text(mResultCode == kSuccess ? success : failure));
}

// A claim and a question about the gifts get the same reply. It is taken for the answer to the question if one is open.
void VipManage::hearGifts(PendingRequest& question, bool isOnlineGift) {
    // Must be read before answer() below, which closes the question.
    const bool isAnswerToQuestion = question.isAwaited();
    question.answer();
    for (const auto& [sid, claim] : mClaims) {
        const bool isMeant = (sid == mOnlineGiftSid) == isOnlineGift;
        // If a question was open, claims still awaited are left for the next reply. Say claim 12
        // is awaited and claim 15 no longer is: the answer to a question settles 15 and leaves 12.
        // Without an open question both are settled. Claims of the other sort of gift are left
        // alone either way.
        if (isMeant && !(isAnswerToQuestion && claim->isAwaited())) claim->answer();
    }
}

void VipManage::readGiftState(PackageUnit& in) {
    hearGifts(*mGiftQuestion, false);
    ownPlayer().chargeTotal = in.readInt();
    ownPlayer().consumeTotal = in.readInt();
    mClaimableGiftSids = readList(in, in.readByte(), &PackageUnit::readShort);
}

// A reply without seconds to count ends a countdown that is running.
void VipManage::readOnlineGift(PackageUnit& in) {
    // Must run before the new sid is stored: hearGifts() finds the claim of the online gift by the
    // old mOnlineGiftSid.
    hearGifts(*mOnlineGiftQuestion, true);
    mOnlineGiftSid = in.readSignedShort();
    mOnlineGiftSeconds = in.readInt();
    if (mOnlineGiftSid != 0 && mOnlineGiftSeconds >= 1) {
        schedule<&VipManage::countDown>(1);
    } else {
        unschedule<&VipManage::countDown>();
    }
}

void VipManage::countDown() {
    --mOnlineGiftSeconds;
    // No reply has come, so the command is set by hand. Views that look for kOnlineGift in
    // lastCommand() then treat a tick like a reply.
    setLastCommand(kOnlineGift);
    post(kQueue);
    if (mOnlineGiftSeconds > 0) return;
    // Starting from 3 seconds, the ticks post 2, 1 and 0, and the last one gets here. The server
    // then tells whether the gift can be claimed, and readOnlineGift() starts a new countdown if
    // there are seconds left.
    sendGetOnlineGiftInfo();
    unschedule<&VipManage::countDown>();
}

void VipManage::logStrayReply(PackageUnit& in) {
    gameLog.error("Network command {} is not in case.", in.command);
}

}  // namespace game
