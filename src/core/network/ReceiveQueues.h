#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <initializer_list>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "core/network/PackageUnit.h"

namespace game {

// The names of some receive queues; each of the others is named where its owner is. A queue's name is also the
// notification by which the owner tells the views of a reply.
inline constexpr const char* kLoginQueue = "logologinRecvBuffer";
inline constexpr const char* kSceneQueue = "hallArenaCounterpartRecvBuffer";
inline constexpr const char* kFightQueue = "fightRecvBuffer";
inline constexpr const char* kRevivalQueue = "game_fight_immediate_relive_identify";
inline constexpr const char* kFightRewardQueue = "fightRewardRecvBuffer";
inline constexpr const char* kVipQueue = "vipRecvBuffer";
inline constexpr const char* kTeamCupQueue = "PVP_2V2_RECV_BUFFER_IDENTIFY";

// Whether packets of this command wait in this queue.
bool isRouted(std::string_view queue, int command);

// The named queues in which packets wait for the owners that poll them, and the table of which command goes to which.
// From any thread.
class ReceiveQueues {
  public:
    ReceiveQueues();

    // False when no queue takes the command: then the packet is dropped.
    bool file(PackageUnit unit);
    // Whether more waits in the queues than a sound server ever sends ahead.
    bool isFlooded();
    bool isEmpty();

    // Until the player has entered the game, packets that came behind the one that lets him in are not seen before that
    // one has been taken: they are about a player whose record is still to be read.
    void setPlaying(bool isPlaying);

    // A copy of the oldest packet, which stays.
    std::optional<PackageUnit> oldest(std::string_view queue);
    // 0 when the queue is empty.
    int oldestCommand(std::string_view queue);
    void dropOldest(std::string_view queue);
    void clear(std::string_view queue);
    // Drops from the queues what came before the latest packet of this command, or all while there is none.
    void clearBefore(int command, std::initializer_list<std::string_view> queues);
    void clearAll();

  private:
    using Queue = std::deque<PackageUnit>;

    // Null when there is no such queue or nothing in it.
    Queue* findFilled(std::string_view name);
    bool isBehindAdmission(const PackageUnit& unit) const;
    void dropFirst(Queue& queue);

    std::mutex mLock;
    std::map<std::string, Queue, std::less<>> mQueues;
    std::unordered_multimap<int, Queue*> mQueuesOfCommand;  // never changes once it is built
    std::size_t mBytes = 0;                                 // that all waiting packets take
    std::uint64_t mArrivals = 0;
    bool mIsPlaying = false;
};

}  // namespace game
