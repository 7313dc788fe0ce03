#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

namespace game {

// The result by which most replies say that the request has succeeded.
inline constexpr int kSuccess = 125;

// A packet from a server, read field by field. A number that is no longer there reads as all ones and a text as empty;
// isCut() then tells so for good.
class PackageUnit {
  public:
    explicit PackageUnit(int number = 0, std::string bytes = {}) : command(number), body(std::move(bytes)) {}

    int readByte() { return static_cast<std::uint8_t>(readNumber(1)); }
    int readShort() { return static_cast<std::uint16_t>(readNumber(2)); }
    int readInt() { return static_cast<std::int32_t>(readNumber(4)); }
    int readSignedByte() { return static_cast<std::int8_t>(readNumber(1)); }
    int readSignedShort() { return static_cast<std::int16_t>(readNumber(2)); }
    std::string readString();
    // For another reader, who begins again with the first field.
    void rewind() {
        mPosition = 0;
        mCut = false;
    }

    // A packet that was cut has nothing more to read: a few bytes may be left, but nobody knows of what.
    bool hasMore() const { return !mCut && mPosition < body.size(); }
    bool isCut() const { return mCut; }
    bool isUnread() const { return mPosition == 0; }
    // For a packet of which nobody knows where the next field begins.
    void skipRest() { mPosition = body.size(); }

    int command;
    std::string body;
    std::uint64_t arrival = 0;  // counts the packets of all queues

  private:
    std::uint32_t readNumber(std::size_t width);
    void markCut();

    std::size_t mPosition = 0;
    bool mCut = false;
};

// A record that is to be applied as a whole: none when the packet ends before it does.
//   if (const auto position = readWhole(in, readOwnPosition)) correct(*position);
template <class Reader>
auto readWhole(PackageUnit& in, Reader reader) {
    std::optional record = std::invoke(reader, in);
    if (in.isCut()) record.reset();
    return record;
}

// The entries of a list, each read by `reader`. It ends with the packet whatever the count says; an entry that the
// packet cuts off is left out.
//   mFriends = readList(in, in.readShort(), readFriend);
//   mWinners = readList(in, in.readByte(), &PackageUnit::readInt);
template <class Reader>
auto readList(PackageUnit& in, int count, Reader reader) {
    std::vector<std::remove_cvref_t<std::invoke_result_t<Reader&, PackageUnit&>>> entries;
    for (int i = 0; i < count && in.hasMore(); ++i) {
        auto entry = std::invoke(reader, in);
        if (in.isCut()) break;
        entries.push_back(std::move(entry));
    }
    return entries;
}

// The numbers of a list by their keys.
//   mFavors = readNumbers(in, in.readInt(), &PackageUnit::readInt);
inline std::map<int, int> readNumbers(PackageUnit& in, int count, int (PackageUnit::*readKey)()) {
    std::map<int, int> numbers;
    for (int i = 0; i < count && in.hasMore(); ++i) {
        const int key = (in.*readKey)();
        const int number = in.readInt();
        if (!in.isCut()) numbers[key] = number;
    }
    return numbers;
}

}  // namespace game
