#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "core/Log.h"
#include "core/network/PackageUnit.h"

namespace game {

struct HeroProfile;
struct Invitation;

// Figures of the own player that replies change.
enum class OwnValue { level, experience, stamina, gold, gifts, medals, diamonds, merit, favor };

// An item as a reply names it.
struct HeldItem {
    int container = 0, position = 0, sid = 0;
    std::string name;
    int color = 0, count = 0;
};

struct HeldTitle {
    int sid = 0;
    std::string text;  // some titles carry a name
};

struct FavorInfo {
    std::vector<int> owned, combined;
    int firstPoints = 0, secondPoints = 0;
    int used = 0, usedCombination = 0;
};

// What the session's replies say and ask about is mostly somebody else's: the own player's record, the items, the chat.
// Each of them fills in its lines, once for the whole run; a line that nobody has filled has no effect.
//   owners().getSelfUid = [] { return PlayerManage::shared().getSelfUid(); };
struct Owners {
    static constexpr auto kNothing = [](auto&&...) {};
    static constexpr auto kNo = [](auto&&...) { return false; };
    static constexpr auto kUnknown = [] { return -1; };

    // ---- the own player's record
    std::function<int()> getSelfUid = kUnknown;
    std::function<int()> getSelfLevel = kUnknown;
    // The server's copy of the game settings; none before the record has arrived.
    std::function<std::optional<int>()> getGameSettings = [] { return std::nullopt; };
    std::function<void(OwnValue, int now, int change)> setValue = kNothing;
    std::function<void(const std::string&)> setSignature = kNothing;
    std::function<void(const HeroProfile&)> setProfile = kNothing;

    // ---- the items
    // They read what follows an item's number, which only its class knows, and say how the item is called; of a pet
    // nothing follows in an award. False gives up the rest of the reply.
    std::function<bool(PackageUnit&, HeldItem&)> readAwardItem = kNo;
    std::function<bool(PackageUnit&, HeldItem&)> readWornItem = kNo;
    std::function<bool(int buff)> isBuff = [](int) { return true; };
    // Asks for the password of a locked bag; false when it is open.
    std::function<bool()> askForBagPassword = kNo;

    // ---- the titles: alike, what follows a title's number
    std::function<bool(PackageUnit&, HeldTitle&)> readTitle = kNo;

    // ---- the chat
    std::function<void(const std::string&)> addSystemLine = kNothing;

    // ---- rooms and the new players' guide
    std::function<void(const Invitation&)> showInvitation = kNothing;
    std::function<bool()> isGuide = kNo;

    // ---- favors, events and the month card
    std::function<void(const FavorInfo&)> setFavorInfo = kNothing;
    std::function<void(int sid, int secondsLeft)> setExpedition = kNothing;
    std::function<void(int sid, bool open)> setSpeedAction = kNothing;
    // One that is owned asks for today's record.
    std::function<void(bool owned)> setMonthCard = kNothing;
};

Owners& owners();

// The entries of a list: `readHead` reads the part that all have, an owner the rest. False when it can't: then nobody
// knows where the next field begins.
template <class Entry>
bool readOwnedList(PackageUnit& in, int count, std::vector<Entry>& entries, Entry (*readHead)(PackageUnit&),
                   const std::function<bool(PackageUnit&, Entry&)>& readRest) {
    for (int i = 0; i < count && in.hasMore(); ++i) {
        Entry entry = readHead(in);
        if (!readRest(in, entry)) {
            gameLog.debug("reply {}: nobody can read what follows {}", in.command, entry.sid);
            return false;
        }
        if (in.isCut()) break;
        entries.push_back(std::move(entry));
    }
    return true;
}

}  // namespace game
