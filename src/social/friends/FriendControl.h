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

// Keeps the player's contacts, shows the requests of other players, and tells every outcome in the chat.
class FriendControl : public Keeper<FriendControl, QueueKeeper<>> {
  public:
    static constexpr const char* kContactsChanged = "NotificationFriendContactUpdate";

    FriendControl();

    // When somebody comes online or goes offline, the lists are sorted anew without a notification. So a view keeps a
    // copy of the contact that it shows, never the index.
    const std::vector<Friend>& contacts(ContactList list) const { return mLists[static_cast<std::size_t>(list)]; }
    const std::vector<Friend>& friends() const { return contacts(ContactList::friends); }
    // Returns 0 when no friend has exactly this name.
    int findFriendIdByName(std::string_view name) const;
    // The friends of the other sex who are online.
    std::vector<Friend> myDifferentInNatureFrends() const;

    // To be called after the members of the guild have changed: copies them into the list of contacts.
    void unionMembersUpdateCallback();

    void setSelectedPerson(const Hero& person) { mSelected = person; }
    const std::optional<Hero>& getSelectedProson() const { return mSelected; }

    void showFriendListView();

    // ---- requests

    void requestFriendsList();
    // To add somebody by name, pass the id 0. To add by id, pass {} as the name: for the server an empty text is
    // something else. A request is not sent again while the same one waits for its answer.
    void requestAddFriends(int playerId, std::string_view name, EPlayerRelationType type);
    void requestDeleteFriends(int playerId);
    // Asks the other player to become master or apprentice: the server sees from the levels which of the two is meant.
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
