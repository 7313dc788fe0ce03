/*
 * Converts the resource versions between memory and their file: versionA, versionB, a count, and
 * then that many versions by priority. parse() and toFile() must keep the same order, as toFile()
 * writes what parse() later reads.
 */
#include "session/updates/ResourceUpdateInfo.h"

#include <algorithm>
#include <utility>

#include "core/network/Framing.h"
#include "core/network/PackageUnit.h"

namespace game {

namespace {

// A larger count is cut down to this, so a damaged file that claims 1,000 priorities has at most
// 16 read.
constexpr int kMostPriorities = 16;

}  // namespace

std::optional<ResourceUpdateInfo> ResourceUpdateInfo::parse(std::string file) {
    // The file holds its numbers in the same form as a packet.
    PackageUnit in(0, std::move(file));
    ResourceUpdateInfo info;
    info.versionA = in.readInt();
    info.versionB = in.readInt();
    const int count = in.readInt();
    if (in.isCut()) return std::nullopt;
    info.priorities = readList(in, std::min(count, kMostPriorities), &PackageUnit::readInt);
    return info;
}

std::string ResourceUpdateInfo::toFile() const {
    std::string bytes;
    const auto write = [&bytes](int number) { appendNumber(bytes, static_cast<std::uint32_t>(number), 4); };
    write(versionA);
    write(versionB);
    write(static_cast<int>(priorities.size()));
    std::ranges::for_each(priorities, write);
    return bytes;
}

// Priority 1 has index 0. Priority 0 gives -1, which the cast turns into a huge index, so one
// comparison catches both ends.
int ResourceUpdateInfo::versionOf(int priority) const {
    const auto index = static_cast<std::size_t>(priority - 1);
    return index < priorities.size() ? priorities[index] : 0;
}

// A priority outside the list is ignored; the list does not grow.
void ResourceUpdateInfo::setVersionOf(int priority, int version) {
    const auto index = static_cast<std::size_t>(priority - 1);
    if (index < priorities.size()) priorities[index] = version;
}

}  // namespace game
