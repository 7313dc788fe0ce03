/*
 * Keeps the player's contacts in one list for each ContactList value, fills them from the server's
 * packets and sends the player's requests about them. The constructor ties commands to readers,
 * and each reader takes its fields in the packet's order. A contact is copied into every list
 * where it belongs, so a change of presence has to reach all copies as well as UnionMembers, from
 * which the guild list is rebuilt. Adding and deleting change no list here: they send a request,
 * and the answer becomes a chat line and kContactsChanged.
 */
#include "social/friends/FriendControl.h"

#include <iterator>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "session/GameSettingManager.h"
#include "social/ShownName.h"
#include "social/chat/ChattingManager.h"
#include "social/friends/ApprenticeView.h"
#include "social/friends/FriendView.h"
#include "social/friends/UnionHero.h"
#include "social/mail/MailView.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr const char* kFriendPictures = "UI/Friends";
constexpr int kFriendsModule = 6500;
constexpr int kCameOnline = 6512, kWentOffline = 6513;

EPlayerRelationType readRelation(PackageUnit& in) {
    return static_cast<EPlayerRelationType>(in.readSignedByte());
}

Friend readFriend(PackageUnit& in) {
    // Braces evaluate their initializers from left to right, so these reads follow the packet. As
    // arguments of an ordinary function call they could run in another order and mix up the
    // fields.
    Friend contact{{.playerId = in.readInt(),
                    .name = in.readString(),
                    .sex = in.readSignedByte(),
                    .level = in.readSignedShort(),
                    .vipLevel = in.readSignedByte(),
                    .vipFlag = in.readByte() == 1,
                    .might = in.readInt()}};
    contact.isOnline = in.readByte() == 1;
    contact.relationType = readRelation(in);
    in.readInt();  // not used
    contact.relationFlags = in.readByte();
    contact.isRecent = in.readByte() == 1;
    contact.recentTime = in.readInt();
    return contact;
}

// The three lists by relationType exclude each other, but the rest may overlap: a recent friend
// with relationFlags 10, which is 2 + 8, stands in recent, friends, masters and partners. The
// guild list gets nobody here, as it is filled from UnionMembers.
bool standsIn(ContactList list, const Friend& contact) {
    switch (list) {
        case ContactList::recent:
            return contact.isRecent;
        case ContactList::friends:
            return contact.relationType == EPlayerRelationType::friends;
        case ContactList::temporary:
            return contact.relationType == EPlayerRelationType::temporary;
        case ContactList::blacklist:
            return contact.relationType == EPlayerRelationType::blacklist;
        case ContactList::masters:
            return contact.relationFlags & Friend::kMaster;
        case ContactList::apprentices:
            return contact.relationFlags & Friend::kApprentice;
        case ContactList::partners:
            return contact.relationFlags & Friend::kPartner;
        default:
            return false;
    }
}

// What the server says about an attempt to add somebody.
struct AddOutcome {
    explicit AddOutcome(PackageUnit& in) {
        in.readInt();
        name = shownName(in.readString());
        type = readRelation(in);
        result = in.readByte();
    }

    std::string name;
    EPlayerRelationType type;
    int result;
};

std::string withName(std::string_view key, std::string_view name) {
    return fill(text(key), {{"/s", name}});
}

const std::string& friendshipText(EPlayerRelationType type) {
    return text(type == EPlayerRelationType::friends ? "TXT_CHAT_FRIENDS" : "TXT_CHAT_SNAPFRIENDS");
}

std::string addResultLine(const AddOutcome& added) {
    switch (added.result) {
        case kSuccess: {
            const bool isBlocked = added.type == EPlayerRelationType::blacklist;
            const std::string& list = isBlocked ? text("TXT_CHAT_BLACK") : friendshipText(added.type);
            // The name is filled in last: in which of the three pieces it stands depends on the translation.
            return fill(text("TXT_CHAT_ADD") + list + text("TXT_CHAT_SUCCESS"), {{"/s", added.name}});
        }
        case 1:
            return text("TXT_CHAT_MSG_NO_PERSON");
        case 2:
            return withName("TXT_CHAT_PLAYER_OFFLINE", added.name);
        case 10:
            return withName("TXT_CHAT_DUPLICATE_ADD_FRIEND", added.name);
        case 13:
            return withName("TXT_CHAT_REJECT_REQ", added.name);
        case 55:
            return withName("TXT_CHAT_HEIMINGDANPINGBI_01", added.name);
        default:
            return withName("TXT_CHAT_ADD_FRIEND_FAIL", added.name);
    }
}

void tellInChat(std::string_view line) {
    ChattingManager::shared().recvSystemChatMsg(line);
}

}  // namespace

FriendControl::FriendControl() : Keeper("friendRecvBuffer", {.posts = false}) {
    on<&FriendControl::readContacts>(6502);
    on<&FriendControl::readFriendRequest>(6504);
    on<&FriendControl::readAddResult>(6506);
    on<&FriendControl::readNotice>(6507);
    on<&FriendControl::readDeleteResult>(6511);
    on<&FriendControl::readPresence>(kCameOnline);
    on<&FriendControl::readPresence>(kWentOffline);
    on<&FriendControl::getAcceptApprentice>(6515);
}

// Looks through the friends only and returns 0 for nobody. The stored name is compared, not the
// shownName that messages use; of two equal names the first in the list wins.
int FriendControl::findFriendIdByName(std::string_view name) const {
    const auto found = std::ranges::find(friends(), name, &Friend::name);
    return found == friends().end() ? 0 : found->playerId;
}

std::vector<Friend> FriendControl::myDifferentInNatureFrends() const {
    std::vector<Friend> found;
    std::ranges::copy_if(friends(), std::back_inserter(found),
                         [](const Friend& one) { return one.isOnline && one.sex != ownPlayer().sex; });
    return found;
}

// Rebuilds the guild list in the order of UnionMembers, without the player. Only the Hero part of
// a member is copied, so relationType stays none and isRecent false, and presence is set on its
// own.
void FriendControl::unionMembersUpdateCallback() {
    auto& guild = listOf(ContactList::guild);
    guild.clear();
    for (const UnionHero& member : UnionMembers::shared().unionHeros) {
        if (member.playerId == ownPlayer().uid) continue;
        guild.push_back({member});
        guild.back().isOnline = member.isOnline();
    }
}

void FriendControl::showFriendListView() {
    make<FriendView>()->show();
}

void FriendControl::requestFriendsList() {
    SendablePack(kFriendsModule, 6501).send();
}

void FriendControl::requestAddFriends(int playerId, std::string_view name, EPlayerRelationType type) {
    // Finished requests are dropped before the lookup; done afterwards, this could erase the new
    // entry, which has not been sent yet, while `request` still refers to it.
    std::erase_if(mAdding, [](const auto& asked) { return !asked.second->isPending(); });
    // The key joins id, name and relation, so asking again for the same person finds the pending
    // request: {77, "", friends} by id, {0, "Ann", friends} by name.
    auto& request = mAdding[{playerId, std::string(name), type}];
    if (!request) request = make<PendingRequest>(6506);
    request->send(
        SendablePack(kFriendsModule, 6503).writeInt(playerId).writeString(name).writeByte(static_cast<int>(type)));
}

void FriendControl::requestDeleteFriends(int playerId) {
    SendablePack(kFriendsModule, 6510).writeInt(playerId).send();
}

void FriendControl::sendTakeMaster(int playerId) {
    SendablePack(kFriendsModule, 6514).writeInt(playerId).send();
}

void FriendControl::sendAcceptApprentice(int requesterId, int token, bool accept) {
    SendablePack(kFriendsModule, 6516).writeInt(requesterId).writeByte(accept).writeInt(token).send();
}

void FriendControl::sendLiftingRelationship(int playerId) {
    SendablePack(kFriendsModule, 6517).writeInt(playerId).send();
}

void FriendControl::readContacts(PackageUnit& in) {
    const auto all = readList(in, in.readSignedShort(), readFriend);
    // The index in mLists is the number of the ContactList value, and standsIn is asked for each.
    // The guild list is emptied as well and stays so until filterFriends fills it again, so the
    // two steps belong together.
    for (std::size_t list = 0; list < mLists.size(); ++list) {
        mLists[list].clear();
        std::ranges::copy_if(all, std::back_inserter(mLists[list]),
                             [list](const Friend& one) { return standsIn(static_cast<ContactList>(list), one); });
    }
    filterFriends();
    post(kContactsChanged);
}

void FriendControl::readFriendRequest(PackageUnit& in) {
    const int requester = in.readInt();
    const std::string name = shownName(in.readString());
    if (in.isCut()) return;
    const auto reply = [requester](AlertView::Answer answer) {
        // Closing the question sends nothing, so it is neither consent nor refusal; ok sends 1 and
        // any other answer 0.
        if (answer == AlertView::closed) return;
        SendablePack(kFriendsModule, 6505).writeByte(answer == AlertView::ok).writeInt(requester).send();
    };
    const ResPath images(kFriendPictures);
    AlertView::show({.message = withName("TXT_CHAT_REQEST_ADD_FRIEND", name),
                     .cancellable = true,
                     .alwaysAnswers = true,
                     .okButton = "btn_accept_nor.png",
                     .cancelButton = "btn_reject_nor.png"},
                    slot(this, reply));
}

void FriendControl::readAddResult(PackageUnit& in) {
    const std::string line = addResultLine(AddOutcome(in));
    tellInChat(line);
    // The player can't see the chat while the mailbox is open.
    if (dynamic_cast<MailView*>(PopViewManager::shared().getCurPopView())) PopHintBaseView::showMessage(line);
    post(kContactsChanged);
}

void FriendControl::readNotice(PackageUnit& in) {
    const AddOutcome added(in);
    switch (added.result) {
        case kSuccess:
            return tellInChat(withName("TXT_CHAT_BE_ADDED", added.name) + friendshipText(added.type));
        case 13:
            return tellInChat(withName("TXT_CHAT_BE_REJECT_REQ", added.name));
        case 54:
            return tellInChat(withName("TXT_CHAT_HEIMINGDANPINGBI_02", added.name));
    }
}

void FriendControl::readDeleteResult(PackageUnit& in) {
    // Both values are unused, but they have to be read to reach the result byte behind them.
    in.readInt();
    in.readString();
    if (in.readByte() == kSuccess) tellInChat(text("TXT_CHAT_DEL_SUCCESS"));
    post(kContactsChanged);
}

void FriendControl::readPresence(PackageUnit& in) {
    const int playerId = in.readInt();
    const std::string name = shownName(in.readString());
    const EPlayerRelationType type = readRelation(in);
    if (in.isCut()) return;
    // Both presence commands arrive here: 6512 gives true, 6513 false. The lists are updated
    // first, whether or not the setting lets the chat line appear.
    const bool online = in.command == kCameOnline;
    toggleFriendWithId(playerId, type, online);
    if (online && GameSettingManager::shared().settings().tellsFriendLogins) {
        tellInChat(withName("TXT_CHAT_TIPS_FRIEND_ON_LINE", name));
    }
}

void FriendControl::getAcceptApprentice(PackageUnit& in) {
    const ApprenticeRequest request{
        .requesterId = in.readInt(), .name = in.readString(), .seeksMaster = in.readByte() == 1, .token = in.readInt()};
    if (!in.isCut()) makeFrom<ApprenticeView>(kFriendPictures, request)->show();
}

// Only entries whose state really changes count. If player 7 is reported online as a friend and
// his entry is offline, isContact is true and his copies in all lists are switched; when the same
// report comes again, nothing differs and nothing is sorted anew.
void FriendControl::toggleFriendWithId(int playerId, EPlayerRelationType type, bool online) {
    const auto changes = [=](const Friend& one) { return one.playerId == playerId && one.isOnline != online; };
    const auto isMeant = [=](const Friend& one) { return changes(one) && (one.isRecent || one.relationType == type); };
    const auto holdsHim = [&](ContactList list) { return std::ranges::any_of(contacts(list), isMeant); };
    using enum ContactList;
    // This is settled before the loop, which alters the isOnline values that `changes` compares. A
    // recent contact counts whatever relation the server names.
    const bool isContact = std::ranges::any_of(std::array{recent, friends, temporary, blacklist}, holdsHim);

    for (auto& list : mLists) {
        // Somebody who is no such contact may still be a guild member, so that list alone is
        // updated.
        if (!isContact && &list != &contacts(guild)) continue;
        if (const auto found = std::ranges::find_if(list, changes); found != list.end()) found->isOnline = online;
    }
    // Members are switched before filterFriends runs, because it rebuilds the guild list from them
    // and would bring the old state back.
    for (UnionHero& member : UnionMembers::shared().unionHeros) {
        if (member.playerId != playerId || member.isOnline() == online) continue;
        member.offlineSeconds = online ? UnionHero::kOnline : 1;
    }
    if (isContact) filterFriends();
}

// Sorts the lists, except for the blacklist, the masters and the partners: those keep the server's order.
void FriendControl::filterFriends() {
    for (const auto list : {ContactList::friends, ContactList::temporary, ContactList::apprentices}) {
        sortByPresence(listOf(list), &Friend::isOnline);
    }
    auto& recent = listOf(ContactList::recent);
    std::ranges::reverse(recent);  // so that of two equal times the later entry comes first
    // Entries read as A at 5, B at 9 and C at 5 stand as C, B, A after the reversal; the stable
    // sort then gives B, C, A.
    std::ranges::stable_sort(recent, std::greater(), &Friend::recentTime);
    // The guild list copies the order of the members, so they are sorted first.
    UnionMembers::shared().sortUnionMembers();
    unionMembersUpdateCallback();
}

}  // namespace game
