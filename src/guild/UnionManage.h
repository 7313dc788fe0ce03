#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "guild/Union.h"
#include "guild/UnionTables.h"

namespace game {

// Keeps what is known about guilds, and sends all requests about them. After each reply it posts kQueue; the screens
// then ask for lastCommand() and result().
class UnionManage : public Keeper<UnionManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "unionRecvBuffer";
    // The replies that bring something to show.
    static constexpr int kMyUnion = 8002, kUnionList = 8003, kRecords = 8004, kExpelled = 8025, kApplicants = 8038,
                         kPositions = 8044, kMembers = 8048, kPartakeState = 8059, kWealthShares = 8061;
    // The replies that only say whether a request has succeeded.
    static constexpr int kIntroduced = 8009, kDeclared = 8011, kApplied = 8013, kInvited = 8016, kLeft = 8022,
                         kMemberExpelled = 8024, kPositionChanged = 8027, kResigned = 8033, kPositionRenamed = 8040;
    // The result of a request whose text has letters that the server does not allow.
    static constexpr int kForbiddenLetters = 4;
    using WealthShares = std::array<int, kUnionPositions>;  // by position

    UnionManage();

    // The result of the last reply that had one.
    int result() const { return mResult; }

    // The replies to requests that cost the player or the guild something. Such a request is not sent again, and
    // nobody is asked to agree to its price, while it is pending.
    static constexpr int kFounded = 8007, kDonated = 8042, kLevelRaised = 8054, kBought = 8056, kActivities = 8064;
    // Purchases and activities are pending one by one, by their sid; kAllBuffs stands for the purchase of all buffs at
    // once.
    static constexpr int kAllBuffs = -1;
    bool isPending(int reply, int sid = 0) const;
    // False when the server has never answered a request to raise the guild's level, until it sends the guild again.
    bool knowsLevel() const;

    // Stays as it was when the player leaves the guild. Whether the player is a member, guildId in the own record
    // tells.
    const Union& myUnion() const { return mMyUnion; }
    const std::vector<Union>& unionArray() const { return mUnions; }  // by rank
    const std::vector<UnionRecord>& applyRecordArray() const { return mApplications; }
    const std::vector<UnionRecord>& recruitRecordArray() const { return mInvitations; }
    const std::vector<UnionApplyRecord>& applyHeroArray() const { return mApplicants; }
    // The guild's name for this position; empty until the server has sent it.
    std::string postName(int position) const;
    // None until the server has sent them.
    const std::optional<WealthShares>& wealthArray() const { return mWealthShares; }

    const Table<UnionLevel>& unionLevelArray() const { return mLevels; }
    // Null when the table lacks it.
    const UnionLevel* getUnionLevelByLevel(int level) const { return mLevels.find(level); }
    // The goods of one goodsType, in the table's order: those that exactly this level brings, and those of all levels
    // up to it.
    std::vector<UnionGoods> getGoodsBylevel(int level, int goodsType) const;
    std::vector<UnionGoods> getGoodsBeforelevel(int level, int goodsType) const;

    // These three send nothing for an empty text.
    void createUnion(std::string_view name);
    void sendAlterIntroduction(std::string_view introduction);
    void sendAlterDeclaration(std::string_view declaration);

    void sendGetUnionList();
    void joinUnion(int guildId);
    // Answers an applicant, or a guild that has invited the player.
    void sendReply(int recordId, bool agrees);
    void sendRevocation(int recordId);
    void sendQuit();

    // Enters the guild's house. Until the answer has come, the player counts as without a guild.
    void enterUnion();
    void sendGetMyUnion();
    void sendGetPositionList();
    void sendGetHeros();
    void sendGetApplyRecords();
    // Invites a player. With the id 0 the server looks for the name.
    void sendRecruit(int playerId, std::string_view name);
    void sendKickOut(int playerId);
    void sendAlterPosition(bool up, int playerId);
    void sendShiftChairman(int playerId);
    void sendResignation();
    void sendAlterPositionName(int position, std::string_view name);

    void sendDonate(int diamonds);
    void sendUnionLevelUp();
    void sendSetPartakeState(bool partakes);
    void sendBuyUnionGoods(const UnionGoods& goods);
    void sendBuyAllBuffs(int days);
    void startActivity(int sid);
    // To be called when the server has said that this activity runs.
    void hearActivity(int sid);
    void sendGetWealthList();
    // Sends the shares to the server, and already keeps them as those of the guild.
    void sendWealth(const WealthShares& shares);

  private:
    void getMyUnion(PackageUnit& in);
    void getUnionList(PackageUnit& in);
    void getRecordList(PackageUnit& in);
    void getApplyRecords(PackageUnit& in);
    void getPositionList(PackageUnit& in);
    void getWealthList(PackageUnit& in);
    void getHeros(PackageUnit& in);
    void readMembersForContacts(PackageUnit& in);

    void sendOnce(const SendablePack& request, int reply, int sid = 0);

    void readResult(PackageUnit& in) { mResult = in.readByte(); }
    void readPositionResult(PackageUnit& in);
    void readQuitResult(PackageUnit& in);
    void readResignationResult(PackageUnit& in);
    void readLevelUpResult(PackageUnit& in);
    void readPurchaseResult(PackageUnit& in);
    void readExpulsion(PackageUnit& in);
    void readOwnPosition(PackageUnit& in);
    void readAdmission(PackageUnit& in);
    void readPartakeState(PackageUnit& in);
    void leaveUnion();

    std::map<std::pair<int, int>, Ref<PendingRequest>> mPending;  // by reply and sid

    Table<UnionLevel> mLevels;
    std::vector<UnionGoods> mGoods;

    int mResult = 0;
    Union mMyUnion;
    std::vector<Union> mUnions;
    std::vector<UnionRecord> mApplications, mInvitations;
    std::vector<UnionApplyRecord> mApplicants;
    std::map<int, std::string> mPostNames;
    std::optional<WealthShares> mWealthShares;
};

}  // namespace game
