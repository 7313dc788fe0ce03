/*
 * Files arriving packets into named queues by command and hands them out oldest first. The table
 * in queueRows() decides where a command goes; the constructor turns it into a map from command to
 * queues. Readers look with oldest() and then remove with dropOldest(). mLock guards the queues,
 * the byte total and the arrival counter, since filing and reading may happen on different
 * threads. findFilled(), isBehindAdmission() and dropFirst() don't lock: their callers hold it.
 */
#include "core/network/ReceiveQueues.h"

#include <algorithm>

namespace game {

namespace {

// Over all queues together, as measured by memoryOf().
constexpr std::size_t kMostWaitingBytes = 32 << 20;
// The answers to a login and to the making of a role.
constexpr int kEntry = 16, kRoleCreated = 18;

// Empty packets take memory, too.
std::size_t memoryOf(const PackageUnit& unit) {
    return sizeof unit + unit.body.size();
}

// An inclusive range. The braces in the table matter: {9018, 9020} lists two single commands,
// while {{5200, 5202}} is one range of three. The first constructor is implicit so that plain
// numbers can stand among ranges.
struct Commands {
    Commands(int one) : first(one), last(one) {}
    Commands(int from, int to) : first(from), last(to) {}

    int first, last;
};

struct QueueRow {
    std::string_view name;
    std::vector<Commands> commands;
};

// 129, which tells who has left a room, goes to two queues: the room takes it in its turn among its other news, a fight
// at once. The network client takes 51, 184, 2832 and 5038 itself.
std::vector<QueueRow> queueRows() {
    // clang-format off
    return {
        {kLoginQueue, {3, 5, 7, {9, 11}, 13, kEntry, kRoleCreated, 20, 209, 221, 260, 2010, 3015, 3655, 9010}},
        {kSceneQueue, {23, 33, 35, 36, 38, 41, 49, 64, 67, 87, 105, 120, 128, 129, 131, 133,
         134, 150, {167, 169}, 172, 174, 178, 179, 185, 190, 192, 195, 206, 214, 215, 218, 220, {4001, 4003},
         8702, 8703, {8706, 8709}, 8713, 13001, {13003, 13005}, 13007, 13100, 13102, 13410}},
        {"chatRecvBuffer", {{6008, 6016}, 6018, 6020}},
        {"unionRecvBuffer", {{8001, 8062}}},
        {"mailRecvBuffer", {{7001, 7017}}},
        {"packRecvBuffer", {{8501, 8557}, {8559, 8562}, 8741}},
        {"friendRecvBuffer", {{6501, 6517}}},
        {kFightQueue, {48, 52, 53, 55, 57, 70, 72, 73, 81, 89, 96, 97, {101, 103}, 108, {152, 154}, 157,
         {159, 161}, 170, 182, 197, 200, 201, 216, 217, 2009, 2011, {2836, 2838}, 2900, 3731, 8740, 9906, 9907,
         11010, 11033}},
        {kRevivalQueue, {107, 3734}},
        {kFightRewardQueue, {84, 86, 98, 99, 116, 118, 145}},
        {"experienceRecvBuffer", {9012, 9014, 9016}},
        {"levelRewardRecvBuffer", {9018, 9020}},
        {"firstRechargeRecvBuffer", {5091}},
        {"checkInRecvBuffer", {{5200, 5202}}},
        {"signInMedalRecvBuffer", {9027, 9029}},
        {"randRecvBuffer", {211, 213, 2003, 2004, 2007, 2008, 9002, 9004, 9006, 9008, 9031, 9033, 9910, 9912,
         11016, 11018}},
        {"taskRecvBuffer", {{7501, 7513}}},
        {"commonRecvBuffer", {129, 224, 5001, 5002, {5004, 5037}, 5039, 5040, {5042, 5054}, 5065, 5080, 5209,
         5213, 5216, {5219, 5221}, 8063, 8564, 8629, 8747}},
        {kVipQueue, {{8601, 8611}, 8619, 8620}},
        {"monthcardRecvBuffer", {5097, 5099}},
        {"TrainingRecvBuffer", {{6101, 6103}}},
        {"auctionRecvBuffer", {{8801, 8811}}},
        {"PET_RECV_BUFFER_IDENTIFY", {{10003, 10006}, 10010, 10017, 10025, 10051, 10053, 10055, 10057}},
        {"unionWarRecvBuffer", {8710, 8712}},
        {"MARRY_RECV_BUFFER_IDENTIFY", {5056, 5060, 5062, 5063, {5068, 5071}}},
        {"SOCIAL_SHARE_RECV_BUFF_IDENTIFY", {5064}},
        {"UNION_BUFF_ACTIVITY_MANAGE_BUFFER_IDENTIFY", {8064}},
        {"WORLDBOSS_RECV_BUFFER_IDENTIFY", {9901, {9903, 9905}}},
        {"INVITE_RECV_BUFF_IDENTIFY", {148, 149}},
        {"chargeRecvBuffer", {3025, 3027, 3651, 3727, 3912, 3915, 3917, 5003, 5041, 5081}},
        {"dailyLotteryRecvBuffer", {8612, 8616, 8617}},
        {"newDailyLotteryRecvBuffer", {8621, 8626, 8627}},
        {"noticeRecvBuffer", {3013}},
        {"MALL_RECV_BUFFER_IDENTIFY", {8558}},
        {"PERSONAL_QUALIFYING_RECV_BUFFER_IDENTIFY", {11001, 11003, 11005, 11012, 11014}},
        {"ANNOUNCE_RECV_BUFFER_IDENTIFY", {10014}},
        {"DAILYCHECK_RECV_BUFFER_IDENTIFY", {5093, 5095, 5102}},
        {"TREASURE_RECV_BUFFER_IDENTIFY", {8721, 8723, 8725, 8727, 8730, 8732, 8736, 8738, 8739}},
        {kTeamCupQueue, {11021, 11023, 11026, 11030, 11032, 11039, 11041}},
        {"CARD_SKILL_RECV_BUFFER_IDENTIFY", {13401, 13403, 13405, 13407, 13409, 13412, 13413}},
        {"FLEXIBLE_RECV_BUFFER_IDENTIFY", {7515, 7517}},
        {"NEW_MALL_RECV_BUFFER_IDENTIFY", {8635, 8636, 8638}},
        {"PRACTICE_RECV_BUFFER_IDENTIFY", {7521, 7523, 7525}},
    };
    // clang-format on
}

}  // namespace

// Works from its own copy of the table, so it needs no lock. For packRecvBuffer, 8558 gives false,
// as it lies between the ranges ending at 8557 and starting at 8559; an unknown queue gives false,
// too.
bool isRouted(std::string_view queue, int command) {
    static const std::vector<QueueRow> rows = queueRows();
    const auto row = std::ranges::find(rows, queue, &QueueRow::name);
    return row != rows.end() && std::ranges::any_of(row->commands, [command](const Commands& commands) {
               return commands.first <= command && command <= commands.last;
           });
}

ReceiveQueues::ReceiveQueues() {
    for (const auto& row : queueRows()) {
        // The map keeps pointers to these queues, so they must not move while later rows are
        // added.
        Queue& queue = mQueues[std::string(row.name)];
        for (const Commands& commands : row.commands) {
            for (int command = commands.first; command <= commands.last; ++command)
                mQueuesOfCommand.emplace(command, &queue);
        }
    }
}

// False when no queue takes the command; the packet is then discarded, though it has used up an
// arrival number. The lookup needs no lock because only the constructor fills the map.
bool ReceiveQueues::file(PackageUnit unit) {
    const auto [first, last] = mQueuesOfCommand.equal_range(unit.command);
    const std::lock_guard lock(mLock);
    unit.arrival = ++mArrivals;
    for (auto next = first; next != last;) {
        Queue& queue = *next++->second;
        // Measured before the push, since moving the unit may empty its body. Each copy counts.
        mBytes += memoryOf(unit);
        next == last ? queue.push_back(std::move(unit)) : queue.push_back(unit);
    }
    return first != last;
}

bool ReceiveQueues::isFlooded() {
    const std::lock_guard lock(mLock);
    return mBytes > kMostWaitingBytes;
}

bool ReceiveQueues::isEmpty() {
    const std::lock_guard lock(mLock);
    return mBytes == 0;
}

// Null for an unknown name as well as for an empty queue, so callers may use front() at once.
ReceiveQueues::Queue* ReceiveQueues::findFilled(std::string_view name) {
    const auto found = mQueues.find(name);
    return found == mQueues.end() || found->second.empty() ? nullptr : &found->second;
}

void ReceiveQueues::setPlaying(bool isPlaying) {
    const std::lock_guard lock(mLock);
    mIsPlaying = isPlaying;
}

// While not playing, an unhandled 16 or 18 in the login queue holds back what arrived after it.
// With 16 at arrival 5, a packet elsewhere with arrival 6 waits until 16 is dropped; one with
// arrival 4 doesn't.
bool ReceiveQueues::isBehindAdmission(const PackageUnit& unit) const {
    const Queue& login = mQueues.find(kLoginQueue)->second;
    return !mIsPlaying && std::ranges::any_of(login, [&](const PackageUnit& one) {
        return one.arrival < unit.arrival && (one.command == kEntry || one.command == kRoleCreated);
    });
}

std::optional<PackageUnit> ReceiveQueues::oldest(std::string_view name) {
    const std::lock_guard lock(mLock);
    const Queue* queue = findFilled(name);
    // The login queue itself is read in its order.
    if (!queue || (name != kLoginQueue && isBehindAdmission(queue->front()))) return std::nullopt;
    return queue->front();
}

// 0 when nothing waits. Unlike oldest(), this also tells of a packet that is still held back.
int ReceiveQueues::oldestCommand(std::string_view name) {
    const std::lock_guard lock(mLock);
    const Queue* queue = findFilled(name);
    return queue ? queue->front().command : 0;
}

void ReceiveQueues::dropOldest(std::string_view name) {
    const std::lock_guard lock(mLock);
    if (Queue* queue = findFilled(name)) dropFirst(*queue);
}

void ReceiveQueues::dropFirst(Queue& queue) {
    // Whatever leaves a queue must lower mBytes, as isEmpty() relies on it reaching 0.
    mBytes -= memoryOf(queue.front());
    queue.pop_front();
}

void ReceiveQueues::clear(std::string_view name) {
    const std::lock_guard lock(mLock);
    while (Queue* queue = findFilled(name)) dropFirst(*queue);
}

void ReceiveQueues::clearBefore(int command, std::initializer_list<std::string_view> names) {
    const std::lock_guard lock(mLock);
    // Higher than any number given so far: without a packet of this command, everything in the
    // named queues goes.
    std::uint64_t border = mArrivals + 1;
    // The command must be in the table. The loop runs to the end so that the latest match wins:
    // with matches at 7 and 9 the border is 9, and the packet at 9 itself stays.
    for (const PackageUnit& unit : *mQueuesOfCommand.find(command)->second) {
        if (unit.command == command) border = unit.arrival;
    }
    for (const std::string_view name : names) {
        for (Queue* queue = findFilled(name); queue && !queue->empty() && queue->front().arrival < border;)
            dropFirst(*queue);
    }
}

void ReceiveQueues::clearAll() {
    const std::lock_guard lock(mLock);
    // mArrivals isn't reset, so later packets still get higher numbers.
    for (auto& [name, queue] : mQueues) queue.clear();
    mBytes = 0;
}

}  // namespace game
