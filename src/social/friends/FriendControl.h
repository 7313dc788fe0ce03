#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "social/friends/Friend.h"

namespace game {

enum class ContactList { recent, friends, temporary, guild, blacklist, masters, apprentices, partners };

// Keeps the player's contacts, puts other players' requests before him and tells every outcome in the chat.
class FriendControl : public Keeper<FriendControl, QueueKeeper<>> {
  public:
    static constexpr const char* kContactsChanged = "NotificationFriendContactUpdate";

    FriendControl();

    // The lists are sorted anew without a notification when somebody comes or goes: a view keeps a copy of the contact
    // that it shows, never his index.
    const std::vector<Friend>& contacts(ContactList list) const { return mLists[static_cast<std::size_t>(list)]; }
    const std::vector<Friend>& friends() const { return contacts(ContactList::friends); }
    // 0 when no friend has exactly this name.
    int findFriendIdByName(std::string_view name) const;
    // The friends of the other sex who are online.
    std::vector<Friend> myDifferentInNatureFrends() const;

    // After the guild has changed its members.
    void unionMembersUpdateCallback();

    void setSelectedPerson(const Hero& person) { mSelected = person; }
    const std::optional<Hero>& getSelectedProson() const { return mSelected; }

    void showFriendListView();

    // ---- requests

    void requestFriendsList();
    // By name alone the id is 0; by id alone the name is {}, which the server tells from "". The same player is not
    // asked again until the answer is there.
    void requestAddFriends(int playerId, std::string_view name, EPlayerRelationType type);
    void requestDeleteFriends(int playerId);
    // Asks for a master as well as for an apprentice: the server tells by the levels.
    void sendTakeMaster(int playerId);
    void sendAcceptApprentice(int requesterId, int token, bool accept);
    void sendLiftingRelationship(int playerId);

  private:
    std::vector<Friend>& listOf(ContactList list) { return mLists[static_cast<std::size_t>(list)]; }

    void readContacts(PackageUnit& in);
    void readFriendRequest(PackageUnit& in);
    void readAddResult(PackageUnit& in);
    void readNotice(PackageUnit& in);
    void readDeleteResult(PackageUnit& in);
    void readPresence(PackageUnit& in);
    void getAcceptApprentice(PackageUnit& in);

    void toggleFriendWithId(int playerId, EPlayerRelationType type, bool online);
    void filterFriends();

    std::array<std::vector<Friend>, 8> mLists;
    std::map<std::tuple<int, std::string, EPlayerRelationType>, Ref<PendingRequest>> mAdding;
    std::optional<Hero> mSelected;
};

}  // namespace game
