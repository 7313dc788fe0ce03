#pragma once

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

// The named queues in which packets wait for the owners that poll them, and the table of which command goes to which.
// From any thread.
class ReceiveQueues {
  public:
    ReceiveQueues();

    // False when no queue takes the command: then the packet is dropped.
    bool file(PackageUnit unit);
    // Whether more waits in them than a sound server ever sends ahead.
    bool isFlooded();
    bool isEmpty();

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
    void dropFirst(Queue& queue);

    std::mutex mLock;
    std::map<std::string, Queue, std::less<>> mQueues;
    std::unordered_multimap<int, Queue*> mQueuesOfCommand;  // never changes once it is built
    std::size_t mBytes = 0;                                 // that all waiting packets take
    std::uint64_t mArrivals = 0;
};

}  // namespace game
