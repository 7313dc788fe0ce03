/*
 * Sends the player's guild requests and keeps what the replies bring. The constructor ties each
 * reply number to the method that reads it. Requests whose progress matters go through sendOnce(),
 * which files them in mPending under the reply they wait for; the others are sent and forgotten.
 * Replies also change state outside this class: the own player's guild, position and contribution,
 * the list in UnionMembers and the size of the deposit box. Most readers check isCut() before they
 * take over values, so that half a packet does not replace good data.
 */
#include "guild/UnionManage.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "social/ShownName.h"
#include "social/chat/ChattingManager.h"
#include "social/friends/FriendControl.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

SendablePack unionRequest(int number) {
    return SendablePack(8000, number);
}

// With an empty text nothing is sent, and the caller is not told.
void sendUnlessEmpty(int number, std::string_view words) {
    if (!words.empty()) unionRequest(number).writeString(words).send();
}

// Keeps the position within those that exist, because the screens decide by it what they offer.
void setOwnPosition(int position) {
    ownPlayer().guildPost = std::clamp(position, kOrdinaryMember, kChairman);
}

// Sorts by rank. These exchanges also decide the order of guilds of the same rank, so that std::sort would not do.
void sortUnionList(std::vector<Union>& guilds) {
    for (auto first = guilds.begin(); first != guilds.end(); ++first) {
        for (auto later = first + 1; later != guilds.end(); ++later) {
            // Ranks 2a, 2b, 1 become 1, 2b, 2a: the swap that brings 1 to the front carries 2a
            // behind 2b. A stable sort would give 1, 2a, 2b.
            if (later->rank < first->rank) std::iter_swap(first, later);
        }
    }
}

std::string naming(std::string_view key, std::string_view name) {
    return fill(text(key), {{"/s", shownName(name)}});
}

}  // namespace

UnionManage::UnionManage()
    : Keeper(kQueue, Polling{.takesAll = true}),
      mLevels(UnionLevel::loadFromFile("Union.bin")),
      mGoods(UnionGoods::loadFromFile("UnionGoods.bin")) {
    on<&UnionManage::getMyUnion>(kMyUnion);
    on<&UnionManage::getUnionList>(kUnionList);
    on<&UnionManage::getRecordList>(kRecords);
    on<&UnionManage::readQuitResult>(kLeft);
    on<&UnionManage::readExpulsion>(kExpelled);
    on<&UnionManage::readPositionResult>(kPositionChanged);
    on<&UnionManage::readOwnPosition>(8028);
    on<&UnionManage::readResignationResult>(kResigned);
    on<&UnionManage::getApplyRecords>(kApplicants);
    on<&UnionManage::getPositionList>(kPositions);
    on<&UnionManage::readMembersForContacts>(kMembers);
    on<&UnionManage::readAdmission>(8052);
    on<&UnionManage::readLevelUpResult>(kLevelRaised);
    on<&UnionManage::readPurchaseResult>(kBought);
    on<&UnionManage::readPartakeState>(kPartakeState);
    on<&UnionManage::getWealthList>(kWealthShares);
    // These replies need nothing beyond readResult(); the readers above that also expect a result
    // call it themselves.
    for (const int command : {kFounded, kIntroduced, kDeclared, kApplied, kInvited, 8020, kMemberExpelled,
                              kPositionRenamed, kDonated, 8045, 8046}) {
        on<&UnionManage::readResult>(command);
    }
}

// Empty for a position that the last getPositionList() did not name.
std::string UnionManage::postName(int position) const {
    const auto found = mPostNames.find(position);
    return found == mPostNames.end() ? "" : found->second;
}

std::vector<UnionGoods> UnionManage::getGoodsBylevel(int level, int goodsType) const {
    auto goods = getGoodsBeforelevel(level, goodsType);
    std::erase_if(goods, [level](const UnionGoods& row) { return row.openLevel != level; });
    return goods;
}

// Includes the level itself: of rows that open at 1, 2 and 3, level 2 gives the first two here,
// but only the second in getGoodsBylevel().
std::vector<UnionGoods> UnionManage::getGoodsBeforelevel(int level, int goodsType) const {
    std::vector<UnionGoods> goods;
    for (const UnionGoods& row : mGoods) {
        if (row.openLevel <= level && row.goodsType == goodsType) goods.push_back(row);
    }
    return goods;
}

// ---- requests

void UnionManage::sendOnce(const SendablePack& request, int reply, int sid) {
    // One PendingRequest serves each pair of reply and sid and is used again later, so that a
    // purchase of goods 5 is followed apart from one of goods 6.
    auto& pending = mPending[{reply, sid}];
    if (!pending) pending = make<PendingRequest>(reply);
    pending->send(request);
}

// False as well for a request that was never made, since it has no entry.
bool UnionManage::isPending(int reply, int sid) const {
    const auto found = mPending.find({reply, sid});
    return found != mPending.end() && found->second->isPending();
}

// The level is in doubt only while the request to raise it counts as silent, for the guild may
// have risen all the same. getMyUnion() ends the doubt by removing that request.
bool UnionManage::knowsLevel() const {
    const auto rise = mPending.find({kLevelRaised, 0});
    return rise == mPending.end() || !rise->second->wasSilent();
}

void UnionManage::createUnion(std::string_view name) {
    if (!name.empty()) sendOnce(unionRequest(8006).writeString(name), kFounded);
}

void UnionManage::sendAlterIntroduction(std::string_view introduction) {
    sendUnlessEmpty(8008, introduction);
}

void UnionManage::sendAlterDeclaration(std::string_view declaration) {
    sendUnlessEmpty(8010, declaration);
}

void UnionManage::joinUnion(int guildId) {
    unionRequest(8012).writeInt(guildId).send();
}

void UnionManage::sendRecruit(int playerId, std::string_view name) {
    unionRequest(8015).writeInt(playerId).writeString(name).send();
}

void UnionManage::sendReply(int recordId, bool agrees) {
    unionRequest(8018).writeInt(recordId).writeByte(agrees).send();
}

void UnionManage::sendRevocation(int recordId) {
    unionRequest(8019).writeInt(recordId).send();
}

// Changes nothing here; the player leaves the guild only when readQuitResult() sees success.
void UnionManage::sendQuit() {
    unionRequest(8021).send();
}

void UnionManage::sendKickOut(int playerId) {
    unionRequest(8023).writeInt(playerId).send();
}

void UnionManage::sendAlterPosition(bool up, int playerId) {
    unionRequest(8026).writeByte(up).writeInt(playerId).send();
}

void UnionManage::sendResignation() {
    unionRequest(8032).send();
}

void UnionManage::sendGetUnionList() {
    unionRequest(8034).send();
}

void UnionManage::sendGetApplyRecords() {
    unionRequest(8037).send();
}

void UnionManage::sendAlterPositionName(int position, std::string_view name) {
    unionRequest(8039).writeByte(position).writeString(name).send();
}

void UnionManage::sendDonate(int diamonds) {
    sendOnce(unionRequest(8041).writeInt(diamonds), kDonated);
}

void UnionManage::enterUnion() {
    // Until getMyUnion() or readAdmission() sets them again, the player counts as having no guild.
    // sendGetMyUnion() leaves both as they are.
    ownPlayer().guildId = 0;
    ownPlayer().guildName.clear();
    unionRequest(8001).send();
}

void UnionManage::sendGetMyUnion() {
    unionRequest(8035).send();
}

void UnionManage::sendGetPositionList() {
    unionRequest(8043).send();
}

void UnionManage::sendGetHeros() {
    unionRequest(8047).send();
}

void UnionManage::sendShiftChairman(int playerId) {
    unionRequest(8050).writeInt(playerId).send();
}

void UnionManage::sendUnionLevelUp() {
    sendOnce(unionRequest(8053), kLevelRaised);
}

void UnionManage::sendBuyUnionGoods(const UnionGoods& goods) {
    // Both kinds of purchase share this request. A first byte of 0 is followed by sid, count and
    // time, a first byte of 1 by the days alone.
    SendablePack request = unionRequest(8055).writeByte(0).writeShort(goods.sid);
    sendOnce(request.writeShort(goods.count).writeShort(goods.getUnitTime()), kBought, goods.sid);
}

void UnionManage::sendBuyAllBuffs(int days) {
    // kAllBuffs stands in the place of a sid, so it must differ from the sid of all goods.
    sendOnce(unionRequest(8055).writeByte(1).writeShort(days), kBought, kAllBuffs);
}

void UnionManage::startActivity(int sid) {
    auto& start = mPending[{kActivities, sid}];
    if (!start) start = make<PendingRequest>();  // only hearActivity() ends it: a list may have been requested before
    start->send(unionRequest(8065).writeShort(sid));
}

// Ends the wait that startActivity() began for the same sid; without one it does nothing.
void UnionManage::hearActivity(int sid) {
    const auto start = mPending.find({kActivities, sid});
    if (start != mPending.end()) start->second->answer();
}

void UnionManage::sendSetPartakeState(bool partakes) {
    sendOnce(unionRequest(8058).writeByte(partakes), kPartakeState);
}

void UnionManage::sendGetWealthList() {
    unionRequest(8060).send();
}

void UnionManage::sendWealth(const WealthShares& shares) {
    // Kept at once, before any reply; the next whole getWealthList() replaces them. Both methods
    // go through the shares in the same order.
    mWealthShares = shares;
    SendablePack request = unionRequest(8062);
    for (const int share : shares) request.writeInt(share);
    request.send();
}

// ---- lists

void UnionManage::getMyUnion(PackageUnit& in) {
    Union guild = readUnionHeader(in);
    // Up to here only the local guild has changed, so a cut header leaves everything as it was.
    if (in.isCut()) return;
    // A whole header tells the level for certain. A request that is not silent stays, because its
    // answer may still come.
    if (!knowsLevel()) mPending.erase({kLevelRaised, 0});
    mApplications.clear();
    mInvitations.clear();
    guild.unionDeclaration = in.readString();
    guild.unionEvents = readList(in, in.readSignedShort(), &PackageUnit::readString);
    // The members stand in the middle of the packet, so they have to be read here to reach the
    // position. The search for the own contribution below needs them too.
    getHeros(in);
    const int position = in.readSignedByte();
    // From here on a cut no longer stops the reply: the former position stays, partakes becomes
    // false, and the guild is taken over.
    if (!in.isCut()) setOwnPosition(position);
    // The byte is read first, because only then can isCut() tell whether it was there.
    guild.partakes = in.readByte() != 0 && !in.isCut();
    mMyUnion = std::move(guild);

    Player& player = ownPlayer();
    player.guildId = mMyUnion.id;
    player.guildName = mMyUnion.unionName;
    for (const UnionHero& member : UnionMembers::shared().unionHeros) {
        // The own contribution comes from the member list; when the player is not in it, the
        // former value stays.
        if (member.playerId == player.uid) player.contribution = member.contribution;
    }
    // Depends on the new level, so it has to follow the assignment of mMyUnion.
    PackManage::shared().depositBoxSize = mMyUnion.getUnionPackCount();
}

void UnionManage::getHeros(PackageUnit& in) {
    auto& members = UnionMembers::shared();
    members.unionHeros = readList(in, in.readSignedShort(), readUnionMember);
    members.sortUnionMembers();
}

// The friend list asks for the members when it opens, which it can do on any scene that has the menu bar.
void UnionManage::readMembersForContacts(PackageUnit& in) {
    getHeros(in);
    // Comes after getHeros(), so that whoever reacts finds the new members.
    FriendControl::shared().unionMembersUpdateCallback();
    post(FriendControl::kContactsChanged);
}

void UnionManage::getUnionList(PackageUnit& in) {
    mUnions = readList(in, in.readSignedShort(), readUnionHeader);
    sortUnionList(mUnions);
}

void UnionManage::getRecordList(PackageUnit& in) {
    // One reply carries both kinds, so both lists are emptied and then filled by isInvitation,
    // each in the order of the packet.
    mApplications.clear();
    mInvitations.clear();
    for (UnionRecord& record : readList(in, in.readSignedShort(), readUnionRecord)) {
        (record.isInvitation ? mInvitations : mApplications).push_back(std::move(record));
    }
}

void UnionManage::getApplyRecords(PackageUnit& in) {
    mApplicants = readList(in, in.readSignedShort(), readUnionApplicant);
}

void UnionManage::getPositionList(PackageUnit& in) {
    // The braces matter: they fix the order, position before name. As arguments of
    // std::make_pair() the two reads could run in either order and mix up the fields.
    const auto readPost = [](PackageUnit& post) { return std::pair{post.readSignedByte(), post.readString()}; };
    mPostNames.clear();
    // When a position comes twice, the later name wins.
    for (auto& [position, name] : readList(in, in.readSignedShort(), readPost)) mPostNames[position] = std::move(name);
}

void UnionManage::getWealthList(PackageUnit& in) {
    WealthShares shares;
    for (int& share : shares) share = in.readInt();
    // The shares are taken over together or not at all.
    if (!in.isCut()) mWealthShares = shares;
}

// ---- results

void UnionManage::readPositionResult(PackageUnit& in) {
    // Precedes the result and has to be passed over, or readResult() would start one byte too
    // early.
    in.readByte();
    readResult(in);
}

void UnionManage::readQuitResult(PackageUnit& in) {
    readResult(in);
    if (mResult == kSuccess) leaveUnion();
}

void UnionManage::readResignationResult(PackageUnit& in) {
    readResult(in);
    // The player steps down but stays in the guild, unlike after readQuitResult().
    if (mResult == kSuccess) setOwnPosition(kOrdinaryMember);
}

void UnionManage::readLevelUpResult(PackageUnit& in) {
    readResult(in);
    // Every result other than kSuccess gives the same text. The level in mMyUnion is not touched
    // here; getMyUnion() brings the new one.
    PopHintBaseView::showMessage(
        text(mResult == kSuccess ? "TXT_UNION_GUILD_LEVEL_UP_SUCCESS" : "TXT_UNION_GUILD_LEVEL_FAIL"));
}

void UnionManage::readPurchaseResult(PackageUnit& in) {
    readResult(in);
    PopHintBaseView::showMessage(
        text(mResult == kSuccess ? "TXT_UNION_GUILD_GET_SUCCESS" : "TXT_UNION_GUILD_GET_FAIL"));
}

// ---- news about the player

void UnionManage::readExpulsion(PackageUnit& in) {
    in.readInt();
    PopHintBaseView::showMessage(naming("TXT_UNION_TIPS_KICKED_UNION", in.readString()));
    leaveUnion();
}

void UnionManage::readOwnPosition(PackageUnit& in) {
    const bool isUp = in.readSignedByte() > 0;
    in.readInt();
    const std::string name = in.readString();
    if (in.isCut()) return;
    // The packet names only a direction, so the position moves by one step: up from 2 gives 3.
    // From kChairman, 4, it stays 4, because setOwnPosition() limits it.
    setOwnPosition(ownPlayer().guildPost + (isUp ? 1 : -1));
    ChattingManager::shared().recvSystemChatMsg(
        naming(isUp ? "TXT_UNION_PROMPT_POSITION_UP" : "TXT_UNION_PROMPT_POSITION_DOWN", name));
}

void UnionManage::readAdmission(PackageUnit& in) {
    const int id = in.readInt();
    const std::string name = in.readString();
    if (in.isCut()) return;
    // Only id and name are known now; mMyUnion is filled by getMyUnion().
    ownPlayer().guildId = id;
    ownPlayer().guildName = name;
    ChattingManager::shared().recvSystemChatMsg(naming("TXT_UNION_RUHUI", name));
}

void UnionManage::readPartakeState(PackageUnit& in) {
    const bool partakes = in.readByte() != 0;
    if (!in.isCut()) mMyUnion.partakes = partakes;
}

void UnionManage::leaveUnion() {
    // The other fields of mMyUnion keep their values, so the player's guildId of 0 is what tells
    // that there is no guild.
    mMyUnion.partakes = false;
    ownPlayer().guildId = 0;
    ownPlayer().guildName.clear();
    setOwnPosition(kOrdinaryMember);
}

}  // namespace game
