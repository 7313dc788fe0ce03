/*
 * Keeps the player's contacts and answers the requests that add, accept or remove them or change
 * the bond between master and apprentice. One ServerContacts is shared by the greeting and all
 * handlers. It stores only what concerns the two players, and takes names, levels and the like
 * from ServerPlayer::other whenever it writes the list. A change is answered with the whole list
 * from all(), in some cases after a reply with the result.
 */
#include <map>
#include <memory>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// The uids of the other players on this server. Each has a sample name that no other one has.
constexpr int kFirstNeighbour = 2001, kLastNeighbour = 2010;
constexpr int kAsBlocked = 1, kAsTemporary = 2, kAsFriend = 3;
// A bond tells what the other one is to the player: 2 for his master, 4 for his apprentice, and 0
// for neither.
constexpr int kAsMaster = 2, kAsApprentice = 4;

// Relation and bond are independent. A relation of 0 occurs when bind() meets a uid that was not
// in the map.
struct ServerContact {
    int relation = 0, bond = 0;
    int lastMet = 0;  // 0: not recently
    bool isOnline = true;
};

class ServerContacts {
  public:
    explicit ServerContacts(const ServerPlayer& player) : mPlayer(player) {}

    Replies list(Request&) { return all(); }
    Reply all() const {
        // The number of contacts comes first, and the three calls of add below write one entry
        // together, so their order is part of the format.
        Reply reply{6502, i16(sizeOf(mContacts))};
        for (const auto& [uid, contact] : mContacts) {
            const ServerPlayer other = ServerPlayer::other(uid);
            reply.add(uid, other.name, i8(other.sex), i16(other.level), i8(other.vipLevel), i8(other.vipLevel > 0));
            reply.add(other.might, i8(contact.isOnline), i8(contact.relation), 0, i8(contact.bond));
            reply.add(i8(contact.lastMet > 0), contact.lastMet);
        }
        return reply;
    }

    // The other player agrees at once.
    Replies add(Request& in) {
        int uid = in.readInt();
        const std::string name = in.readString();
        const int relation = in.readByte();
        // The client sends 0 for a player whom it knows only by name, and -1 for the friend whom the guide proposes.
        for (int other = kFirstNeighbour; uid <= 0 && other <= kLastNeighbour; ++other) {
            if (ServerPlayer::other(other).name == name) uid = other;
        }
        // Here uid is still 0 or less if no neighbour has the name. The check comes before the map
        // is touched, since indexing it would create an entry.
        if (uid <= 0 || uid == mPlayer.uid) return Reply{6506, uid, name, i8(relation), i8(1)};
        // A new entry starts with relation 0, so a first contact counts as a change too. Making
        // the temporary 2004 a friend changes 2 to 3 and succeeds; asking again finds 3 and gives
        // 10.
        const bool isNew = std::exchange(mContacts[uid].relation, relation) != relation;
        return {Reply{6506, uid, ServerPlayer::other(uid).name, i8(relation), i8(isNew ? kSuccess : 10)}, all()};
    }
    Replies answerRequest(Request& in) {
        const bool accepts = in.readByte() == 1;
        const int uid = in.readInt();
        if (accepts) mContacts[uid].relation = kAsFriend;
        return {Reply{6507, uid, ServerPlayer::other(uid).name, i8(kAsFriend), i8(accepts ? kSuccess : 13)}, all()};
    }
    Replies remove(Request& in) {
        const int uid = in.readInt();
        // Values in braces are evaluated from left to right, so the list from all() is written
        // after the erase.
        return {Reply{6511, uid, ServerPlayer::other(uid).name, i8(mContacts.erase(uid) ? kSuccess : 1)}, all()};
    }

    Replies takeMaster(Request& in) { return bind(in.readInt()); }
    Replies answerApprentice(Request& in) {
        // Here the uid comes before the decision, unlike in answerRequest.
        const int uid = in.readInt();
        const bool accepts = in.readByte() == 1;
        in.readInt();
        return accepts ? bind(uid) : Replies{};
    }
    Replies lift(Request& in) {
        mContacts[in.readInt()].bond = 0;
        return all();
    }

  private:
    // The player with the higher level becomes the master.
    Replies bind(int uid) {
        // With equal levels the other player becomes the apprentice.
        mContacts[uid].bond = ServerPlayer::other(uid).level > mPlayer.level ? kAsMaster : kAsApprentice;
        return all();
    }

    const ServerPlayer& mPlayer;
    std::map<int, ServerContact> mContacts{{2001, {.relation = kAsFriend, .bond = kAsApprentice, .lastMet = 30}},
                                           {2002, {.relation = kAsFriend, .lastMet = 20}},
                                           {2003, {.relation = kAsFriend, .bond = kAsApprentice, .isOnline = false}},
                                           {2004, {.relation = kAsTemporary, .lastMet = 10}},
                                           {2005, {.relation = kAsBlocked, .isOnline = false}},
                                           {2008, {.relation = kAsFriend, .isOnline = false}},
                                           {2010, {.relation = kAsFriend, .bond = kAsMaster}}};
};

const GameAnswers contacts([](GameServer& server) {
    const auto state = std::make_shared<ServerContacts>(server.player);
    server.greetWith([state] { return state->all(); });
    server.answerBy(state, {{6501, &ServerContacts::list},
                            {6503, &ServerContacts::add},
                            {6505, &ServerContacts::answerRequest},
                            {6510, &ServerContacts::remove},
                            {6514, &ServerContacts::takeMaster},
                            {6516, &ServerContacts::answerApprentice},
                            {6517, &ServerContacts::lift}});
});

}  // namespace
}  // namespace game
